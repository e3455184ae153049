"""Plays the plan with a simple player and prints when things open, how long he waits, and what he owns.

python3 tools/content/simulate.py          the curve, one line a chapter
python3 tools/content/simulate.py steps    every step of the main line
python3 tools/content/simulate.py players  whether other kinds of player get through as well
python3 tools/content/simulate.py gifts    each chapter's figures, beside those of who takes every free gift
python3 tools/content/simulate.py chapters the figures of each chapter as JSON, for the test that plays the whole game
"""
import json
import random
import sys
from collections import namedtuple
from dataclasses import dataclass
from heapq import heappop, heappush
from math import ceil

from dump import dumps
from plan import Plan
from upgrades import spare_after

UNLOCKS = (
    "pay",
    "build",
    "craft",
    "finish",
    "photo",
    "safe",
    "rescue",
    "worker",
    "expedition",
    "airdrop",
)
NEEDS_ON, FIRST_AID_ON = "SendPrisonerToNeeds", "SendPrisonerToFirstAidStation"
# idle: the longest such time since the step before; walked: the seconds
Done = namedtuple("Done", "step played clock beds earned idle walked given")
Bed = namedtuple("Bed", "cell zone pay")  # pay: the factor of the cell stage that brought the bed


@dataclass(eq=False)
class Guest:
    bed: Bed
    row: dict  # the rewards of the prison level at which he came; they stay
    pays: float
    length: float
    left: float  # seconds of rest
    needs: list  # seconds of rest after which a need arises
    satisfaction: float
    since: float  # until when left and satisfaction are up to date
    state: str = "walks"
    turn: int = 0  # counts changes of state, so that an outdated event is known


class Game:
    def __init__(self, plan, seed=1):
        self.plan, self.n = plan, plan.numbers
        self.random = random.Random(seed)
        self.played = self.prison = self.clock = 0.0  # seconds played, seconds in the prison, seconds of the real day
        self.events, self.tick = [], 0
        self.money, self.level, self.step = self.n["start"]["Dollar"], 1, 0
        self.items, self.stage, self.features, self.timers = {}, {}, set(), {}
        self.beds, self.free, self.dirty, self.guests = [], [], {}, []
        self.piles, self.shelves, self.waiting = {"registration": 0.0}, {}, {}
        self.places, self.coming, self.shelf_busy = {}, {}, {}
        self.desk_busy, self.cleaner_busy, self.camera, self.queue_ready = (
            {},
            {},
            {},
            0.0,
        )
        self.safe, self.fuel, self.trips = 0.0, self.n["expeditions"]["fuel_max"], 0
        self.first_dump, *self.dumps = dumps(plan)
        self.stations, self.hammer, self.shown = {}, 0, -1
        self.at = plan.data["start"]["tutorial"]
        (
            self.idle,
            self.longest_idle,
            self.idle_now,
            self.log,
            self.sides,
            self.earned,
        ) = (0.0, 0.0, 0.0, [], 0, 0.0)
        self.idle_in_step = self.walked_in_step = 0.0
        self.finished_later = {step["of"] for step in plan.order if step["kind"] == "finish"}
        self.content = {
            name: plan.content.read(f"sections/{name}.json")
            for name in ("InstantOffers", "Bank", "Ads", "Inventory.base")
        }
        self.gifts, self.gift_due, self.highest_price = 0.0, {}, 0
        self.starts = 0

    # time ---------------------------------------------------------------------------------------
    def after(self, seconds, what, *about):
        self.tick += 1
        heappush(self.events, (self.prison + seconds, self.tick, what, about))

    def pass_time(self, seconds, in_prison=True, idle=False):
        self.idle_now = self.idle_now + seconds if idle else 0.0
        self.longest_idle = max(self.longest_idle, self.idle_now)
        self.idle_in_step = max(self.idle_in_step, self.idle_now)
        self.idle += seconds if idle else 0
        self.played += seconds
        self.clock += seconds
        self.refuel(seconds)
        if in_prison:
            until = self.prison + seconds
            while self.events and self.events[0][0] <= until:
                self.prison, _, what, about = heappop(self.events)
                what(*about)
            self.prison = until

    def refuel(self, seconds):
        e = self.n["expeditions"]
        self.fuel = min(e["fuel_max"], self.fuel + seconds / e["fuel_seconds"])

    def go(self, spot, seconds=0.0):
        walk = self.plan.way(self.at, spot) / self.n["player"]["speed"]
        self.pass_time(self.n["player"]["look"] + walk + seconds)
        self.walked_in_step += walk
        self.at = spot

    # prisoners ------------------------------------------------------------------------------------
    @property
    def reward(self):
        return self.n["prisoners"][min(self.level, len(self.n["prisoners"])) - 1]

    def walk(self, a, b):
        return self.plan.way(a, b) / self.n["prisoner_speed"]

    def add_bed(self, cell, stage):
        self.beds.append(Bed(cell, self.plan.rooms[cell]["zone"], self.n["cells"]["pay"][stage - 1]))
        self.free.append(self.beds[-1])
        self.call_next()

    def photo(self, desk, seconds):
        """Someone photographs the next prisoner as soon as he stands at the desk. Returns when that is done."""
        done = max(self.prison, self.camera.get(desk, 0.0)) + seconds
        leaves_queue = max(done, self.queue_ready)
        self.queue_ready = leaves_queue + self.n["registration"]["queue"]
        self.camera[desk] = leaves_queue + self.n["registration"]["walk"]
        self.after(done - self.prison, self.admit, self.free.pop(0), desk)
        return done

    def call_next(self):
        """Clerks photograph whoever stands at their desk, as long as a bed is free."""
        for desk in ("1_RegistrationPlace_1", "1_RegistrationPlace_2"):
            if self.stage.get(desk, 0) >= 2 and self.free and self.desk_busy.get(desk, 0) <= self.prison:
                self.desk_busy[desk] = self.photo(desk, self.n["workers"]["clerk_seconds"]) - 0.01

    def admit(self, bed, desk):
        kinds = [kind for kind in self.n["kinds"] if kind["level"] <= self.level]
        kind = self.random.choices(kinds, [kind["weight"] for kind in kinds])[0]
        low, high, step = self.reward["rest"]
        length = kind["rest"] * (low + step * self.random.randint(0, (high - low) // step))
        guest = Guest(
            bed,
            self.reward,
            kind["reward"],
            length,
            length,
            list(self.n["need_after"]),
            self.n["satisfaction"]["start"],
            self.prison,
        )
        self.guests.append(guest)
        self.piles["registration"] += self.reward["release"] * kind["reward"] * bed.pay
        self.after(
            self.walk(self.plan.spot(desk, "prisoner"), self.plan.spot(bed.cell, "exit")) + 0.4,
            self.lie_down,
            guest,
        )
        self.call_next()

    def touch(self, guest):
        """Brings what rest and waiting do to a guest up to date."""
        seconds, guest.since = self.prison - guest.since, self.prison
        if guest.state == "rests":
            guest.left -= seconds
        if guest.state != "walks":
            loss = self.n["satisfaction"]["loss_a_second" if guest.state == "rests" else "loss_with_need"]
            guest.satisfaction = max(0.0, guest.satisfaction - loss * seconds)

    def change(self, guest, state):
        self.touch(guest)
        guest.state = state
        guest.turn += 1

    def lie_down(self, guest):
        self.change(guest, "rests")
        self.rest_on(guest)

    def rest_on(self, guest):
        until_need = (
            guest.needs[0] - (guest.length - guest.left) if guest.needs and NEEDS_ON in self.features else guest.left
        )
        self.after(max(1.5, min(until_need, guest.left)), self.look_up, guest, guest.turn)

    def look_up(self, guest, turn):
        """A need arises or the rest is over."""
        if guest.turn != turn:
            return
        self.touch(guest)
        if guest.left <= 0.01:
            self.guests.remove(guest)
            self.dirty.setdefault(guest.bed.zone, []).append(guest.bed)
            self.clean_next(guest.bed.zone)
        elif not self.go_for_need(guest):
            self.after(guest.left, self.look_up, guest, guest.turn)  # rests on; leave() calls him when a room has space

    def go_for_need(self, guest):
        """A room takes as many prisoners as its queue has places, those on their way and inside included."""
        if not guest.needs or guest.length - guest.left < guest.needs[0] or NEEDS_ON not in self.features:
            return False
        rooms = [
            room
            for room in self.plan.rooms.values()
            if room["kind"] == "needs"
            and self.stage.get(room["id"], 0)
            and (room["need"] != "FirstAidStation" or FIRST_AID_ON in self.features)
            and self.coming.get(room["id"], 0) < self.n["needs"]["queue"][self.stage[room["id"]] - 1]
        ]
        if not rooms:
            return False
        room = self.random.choice(rooms)
        self.coming[room["id"]] = self.coming.get(room["id"], 0) + 1
        self.change(guest, "walks")
        self.after(
            2 + self.walk(self.plan.spot(guest.bed.cell, "exit"), room["spots"]["queue"][0]),
            self.queue_up,
            room,
            guest,
        )
        return True

    def queue_up(self, room, guest):
        self.change(guest, "waits")
        self.waiting.setdefault(room["id"], []).append(guest)
        self.serve(room)

    def serve(self, room):
        """One prisoner at a time takes an item from the shelf and pays."""
        id, queue = room["id"], self.waiting.get(room["id"], [])
        places = 3 if self.stage.get(id, 0) < 2 else len(room["spots"]["places"])
        if (
            queue
            and self.shelves.get(id, 0) >= 1
            and self.places.get(id, 0) < places
            and self.shelf_busy.get(id, 0) <= self.prison
        ):
            guest = queue.pop(0)
            self.change(guest, "walks")
            self.shelves[id] -= 1
            self.places[id] = self.places.get(id, 0) + 1
            self.piles[id] = self.piles.get(id, 0) + guest.row[room["need"]] * guest.pays
            self.shelf_busy[id] = self.prison + 2.5
            self.after(2.51, self.serve, room)
            self.after(12, self.leave, room, guest)

    def leave(self, room, guest):
        self.places[room["id"]] -= 1
        self.coming[room["id"]] -= 1
        self.touch(guest)
        guest.satisfaction = min(100, guest.satisfaction + self.n["satisfaction"]["start"])
        guest.needs.pop(0)
        self.after(
            self.walk(self.plan.spot(guest.bed.cell, "exit"), room["spots"]["queue"][0]) + 1,
            self.lie_down,
            guest,
        )
        self.serve(room)
        for other in self.guests:
            if other.state == "rests":
                self.touch(other)
                if self.go_for_need(other):
                    break

    def clean_next(self, zone):
        station = next(r["id"] for r in self.plan.rooms.values() if r["kind"] == "cleaner" and r["zone"] == zone)
        if self.stage.get(station, 0) and self.dirty.get(zone) and self.cleaner_busy.get(zone, 0) <= self.prison:
            bed = self.dirty[zone].pop(0)
            seconds = 3 + self.n["workers"]["cleaner_seconds"][self.stage[station] - 1]
            self.cleaner_busy[zone] = self.prison + seconds - 0.01
            self.after(seconds, self.cleaned, bed)

    def cleaned(self, bed):
        self.free.append(bed)
        self.call_next()
        self.clean_next(bed.zone)

    def start_rent(self):
        """The safe collects a second after each start of the prison, and every gap from then on."""
        self.starts += 1
        if "Safe" in self.features:
            self.after(1, self.pay_rest, self.starts)

    def pay_rest(self, start):
        if start != self.starts:
            return
        gap = self.n["safe"]["gap"]
        for guest in self.guests:
            self.touch(guest)
        income = (
            sum(
                guest.row["rest_minute"] * guest.pays
                for guest in self.guests
                if guest.left > 0 and guest.satisfaction > self.n["satisfaction"]["minimum_to_pay"]
            )
            * gap
            / 60
        )
        room = self.n["safe"]["capacity"][min(self.stage.get("1_Safe_1", 0), len(self.n["safe"]["capacity"]) - 1)]
        self.safe = min(room, int(self.safe + income))
        self.after(gap, self.pay_rest, start)

    # goods ------------------------------------------------------------------------------------------
    def produce(self, id):
        """What a station has made since it was last looked at."""
        s, recipe = (
            self.stations.setdefault(id, {"in": 0, "out": 0, "since": self.prison}),
            self.n["stations"][id],
        )
        cycles = int((self.prison - s["since"]) / recipe["seconds"])
        cycles = max(
            0,
            min(
                cycles,
                s["in"] // recipe["takes"],
                (recipe["holds"] - s["out"]) // recipe["makes"],
            ),
        )
        s["in"] -= cycles * recipe["takes"]
        s["out"] += cycles * recipe["makes"]
        s["since"] = self.prison if not s["in"] // recipe["takes"] else s["since"] + cycles * recipe["seconds"]
        return s

    def wanted(self, ahead=14):
        """Items that the next steps ask for and that are missing, down to what stations need."""
        want = {}
        for step in self.plan.order[self.step : self.step + ahead]:
            paid = step["quest"] in self.timers
            for item, amount in step.get("price", {}).items():
                if item != "Dollar" and not paid:
                    want[item] = want.get(item, 0) + amount
            if step["kind"] == "receive":
                want[step["item"]] = max(want.get(step["item"], 0), step["amount"])
        a = self.n["air_drop"]
        if any(self.items.get(item, 0) < want.get(item, 0) for item in a["gives"]) and "drop" not in self.timers:
            want[a["item"]] = want.get(a["item"], 0) + a["amount"]
        missing, todo = {}, list(want.items())
        while todo:
            item, amount = todo.pop()
            short = amount - self.items.get(item, 0)
            if short <= 0:
                continue
            missing[item] = missing.get(item, 0) + short
            for id, recipe in self.n["stations"].items():
                if recipe["item"] == item and recipe.get("from") and self.stage.get(id, 0):
                    s = self.produce(id)
                    inside = s["in"] + s["out"] * recipe["takes"] // recipe["makes"]
                    todo.append(
                        (
                            recipe["from"],
                            ceil(short / recipe["makes"]) * recipe["takes"] - inside,
                        )
                    )
        return missing

    def goods_job(self):
        """Serve a station that makes something wanted. Returns whether there was one to serve."""
        want, step = self.wanted(), self.plan.order[self.step]
        keep = {} if step["quest"] in self.timers else step.get("price", {})
        for id, recipe in self.n["stations"].items():
            if not self.stage.get(id, 0) or recipe["item"] not in want:
                continue
            s = self.produce(id)
            if s["out"] >= min(want[recipe["item"]], recipe["holds"]) or s["out"] and not s["in"] // recipe["takes"]:
                self.go(self.plan.spot(id, "out"), 1)
                self.items[recipe["item"]] = self.items.get(recipe["item"], 0) + s["out"]
                s["out"] = 0
                return True
            room = recipe["capacity"] - s["in"]
            if s["in"] >= recipe["capacity"] / 2:
                continue
            if recipe.get("pump"):
                amount = min(room, want[recipe["item"]])
                self.go(self.plan.spot(id, "in"), amount * recipe["pump"])
            elif recipe.get("mine"):
                if self.clock < self.timers.get("mine", 0):
                    continue
                amount = min(room, self.n["mine"]["stones"])
                self.timers["mine"] = self.clock + self.n["mine"]["seconds"]
                self.go(self.plan.spot(id, "in"), amount * 1.2)
            else:
                spare = self.items.get(recipe["from"], 0) - keep.get(recipe["from"], 0)
                amount = min(
                    room,
                    spare,
                    ceil(want[recipe["item"]] / recipe["makes"]) * recipe["takes"],
                )
                if amount < 1 or s["in"] + amount < recipe["takes"]:
                    continue
                self.items[recipe["from"]] -= amount
                self.go(self.plan.spot(id, "in"), 1 + amount * 4.5 / recipe["capacity"])
            if not s["in"] // recipe["takes"]:
                s["since"] = self.prison
            s["in"] += amount
            return True
        return False

    def expedition(self):
        e = self.n["expeditions"]
        raw = {item for level in e["levels"] for item in level}
        parts = any(step.get("part") for step in self.plan.order[self.step : self.step + 1])
        if "Expeditions" not in self.features or self.fuel < e["fuel"] or not (parts or raw & set(self.wanted())):
            return False
        self.fuel -= e["fuel"]
        self.go(self.plan.spot("ExpeditionCar", "action"), 6)
        dump = self.dumps[self.trips % len(self.dumps)]
        self.pass_time(dump.seconds(self.hammer), in_prison=False)
        for item, amount in dump.haul(self.hammer).items():
            self.items[item] = self.items.get(item, 0) + amount
        self.trips += 1
        self.start_rent()
        if parts:
            part = self.plan.order[self.step]["item"]
            self.items[part] = self.items.get(part, 0) + 1
        return True

    def air_drop(self):
        a = self.n["air_drop"]
        taught = next(step["n"] for step in self.plan.order if step.get("of", "").startswith("start_order"))
        if self.step < taught or not any(item in self.wanted(50) for item in a["gives"]):
            return False
        if "drop" in self.timers:
            if self.clock < self.timers["drop"]:
                return False
            del self.timers["drop"]
            self.go(self.plan.spot("RadioTower_1", "pay"), 3)
            for item, amount in a["gives"].items():
                self.items[item] = self.items.get(item, 0) + amount
            return True
        if self.items.get(a["item"], 0) < a["amount"]:
            return False
        self.items[a["item"]] -= a["amount"]
        self.go(self.plan.spot("RadioTower_1", "pay"), 3)
        self.timers["drop"] = self.clock + a["seconds"]
        return True

    # the player ---------------------------------------------------------------------------------------
    def earn(self, dollars):
        self.money += dollars
        self.earned += dollars

    def take(self, pile):
        amount, self.piles[pile] = self.piles[pile], 0.0
        self.earn(amount)

    def chores(self):
        """The most worthwhile small job: (money a second, what to do)."""
        p, jobs = self.n["player"], []
        cycle = self.reward["release"]
        for pile, amount in self.piles.items():
            if amount >= 1:
                spot = self.plan.spot(
                    "Registration_Level1_Zone1_RegistrationRoom1" if pile == "registration" else pile,
                    "pile",
                )
                jobs.append((amount, spot, 1, self.take, pile))
        if self.safe >= 1:
            jobs.append((self.safe, self.plan.spot("1_Safe_1", "action"), 1, self.empty_safe))
        for beds in self.dirty.values():
            if beds:
                jobs.append(
                    (
                        cycle,
                        self.plan.spot(beds[0].cell, "dirt1"),
                        p["cleaning"],
                        self.clean,
                        beds,
                    )
                )
        if self.stage.get("1_RegistrationPlace_1", 0) == 1 and self.free:
            wait = max(0.0, self.camera.get("1_RegistrationPlace_1", 0) - self.prison)
            jobs.append(
                (
                    cycle * 2,
                    self.plan.spot("1_RegistrationPlace_1", "action"),
                    wait,
                    self.take_photo,
                )
            )
        for room in self.plan.rooms.values():
            if room["kind"] == "needs" and self.stage.get(room["id"], 0) and NEEDS_ON in self.features:
                unit = next(u for u in self.plan.rooms.values() if u["kind"] == "unit" and u["need"] == room["need"])
                if self.stage.get(unit["id"], 0) >= 2:
                    self.fill(room, p["carry"])  # its worker carries
                elif self.stage.get(unit["id"], 0) and self.shelves.get(room["id"], 0) <= 2:
                    worth = self.reward[room["need"]] * self.n["needs"]["uses_per_item"] * p["carry"]
                    seconds = (
                        p["carry"] * (p["supply"] + 0.6)
                        + self.plan.way(self.plan.spot(unit["id"], "action"), room["spots"]["put"]) / p["speed"]
                    )
                    jobs.append(
                        (
                            worth,
                            self.plan.spot(unit["id"], "action"),
                            seconds,
                            self.fill,
                            room,
                            p["carry"],
                        )
                    )
        if not jobs:
            return None
        return max(
            (
                (
                    worth / (self.plan.way(self.at, spot) / p["speed"] + seconds),
                    (spot, seconds, what, *about),
                )
                for worth, spot, seconds, what, *about in jobs
            ),
            key=lambda job: job[0],
        )

    def fill(self, room, items):
        self.shelves[room["id"]] = min(
            self.shelves.get(room["id"], 0) + items * self.n["needs"]["uses_per_item"],
            self.n["needs"]["shelf"] * self.n["needs"]["uses_per_item"],
        )
        self.serve(room)

    def empty_safe(self):
        self.earn(self.safe)
        self.safe = 0.0

    def clean(self, beds):
        if beds:
            self.cleaned(beds.pop(0))

    def take_photo(self):
        if self.free:
            self.pass_time(self.photo("1_RegistrationPlace_1", self.n["player"]["registration"]) - self.prison)

    def do(self, job):
        spot, seconds, what, *about = job
        self.go(spot, seconds)
        what(*about)

    def side_price(self, cell):
        cells, stage, block = (
            self.n["cells"],
            self.stage.get(cell, 0),
            int(cell.split("_")[1]),
        )
        if stage == 5 or spare_after(self.plan, cell, stage + 1) > self.step:
            return None
        return cells["second_bed"][block - 1] if stage == 1 else cells["furniture"][block - 1]

    def side_upgrade(self):
        """Buys the cheapest thing beside the main line when it costs little of what he holds."""
        ahead = {(s["at"], s["stage"]) for s in self.plan.order[self.step :] if s["kind"] == "pay"}
        offers = [
            (price, cell)
            for cell in {bed.cell for bed in self.beds}
            if (price := self.side_price(cell)) and (cell, self.stage[cell] + 1) not in ahead
        ]
        offers += [
            (extra["price"]["Dollar"], extra["at"])
            for extra in self.plan.data["side"]
            if self.plan.number_of[extra["after"]] <= self.step and self.stage.get(extra["at"], 0) == extra["stage"] - 1
        ]
        if not offers:
            return False
        price, id = min(offers)
        if price > self.money * self.n["player"]["side_share"]:
            return False
        self.money -= price
        self.go(self.plan.spot(id, "pay"), 1.5)
        self.raise_stage(id, self.stage.get(id, 0) + 1)
        self.sides += 1
        return True

    def raise_stage(self, id, stage):
        self.stage[id] = stage
        self.gift_due = {"": self.gift_due.get("", 0)}  # every upgrade renews the parcels that have a place
        kind = self.plan.rooms[id]["kind"]
        if kind == "cell" and stage <= 2:
            self.add_bed(id, stage)
        if kind == "tool":
            self.hammer = stage
        self.call_next()
        if kind == "cleaner":
            self.clean_next(self.plan.rooms[id]["zone"])

    # gifts ------------------------------------------------------------------------------------------------
    def take_gifts(self):
        """Takes the parcels that a video pays for, and buys dollars for every gem that he has."""
        offers, step = self.content["InstantOffers"], self.plan.order[self.step]
        lacks_dollars = self.money < step.get("price", {}).get("Dollar", 0)
        # One follows him, and holds goods unless he lacks dollars. The others lie at their places.
        parcels = {"": ("Dollar", offers["ShowAfterTutorialStep"])} if lacks_dollars else {}
        for place, offer in offers["StaticConditions"].items():
            parcels[place] = offer["RewardType"], offer["ShowAfterTutorialStep"]
        for place, (item, quest) in parcels.items():
            if self.step <= self.plan.number_of[quest] or self.played < self.gift_due.get(place, 0):
                continue
            self.gift_due[place] = self.played + offers["TimeBeforeRespawnInstantOffer"]
            self.pass_time(self.n["player"]["gift"])
            if item == "Dollar":
                self.give(offers["PriceMultiplier"] * self.highest_price)
            else:
                worth = next(
                    other["CostInGems"] for other in self.content["Inventory.base"]["Items"] if other["ItemId"] == item
                )
                self.items[item] = self.items.get(item, 0) + self.content["Ads"]["SkipRewardAdsPriceInGems"] / worth
        card = next(card for card in self.content["Bank"]["ShopCards"] if "Soft" in card["$type"])["NestedCards"][0]
        if lacks_dollars and self.items.get("Gem", 0) >= card["Price"]["value"]:
            self.items["Gem"] -= card["Price"]["value"]
            self.give(card["Reward"]["CoefficientValue"] * self.highest_price)

    def give(self, dollars):
        self.money += dollars
        self.gifts += dollars

    # the main line ---------------------------------------------------------------------------------------
    def price(self, step):
        return step.get("price", {})

    def can_pay(self, step):
        price = self.price(step)
        return self.money >= price.get("Dollar", 0) and all(
            self.items.get(i, 0) >= a for i, a in price.items() if i != "Dollar"
        )

    def spend(self, step):
        for item, amount in self.price(step).items():
            if item == "Dollar":
                self.money -= amount
            else:
                self.items[item] -= amount

    def smash(self, goods):
        """Seconds to break the rubble that holds these goods."""
        hammer, seconds = self.n["hammer"], 0.0
        for item, amount in goods.items():
            kind = [kind for kind in self.n["rubble"] if item in kind["drops"] and kind["hammer"] <= self.hammer][-1]
            health, hits = kind["health"], 0
            while health > 0:
                health -= (
                    hammer["damage"][self.hammer] * hammer["multipliers"][min(hits, len(hammer["multipliers"]) - 1)]
                )
                hits += 1
            seconds += amount / kind["drops"][item] * (0.8 + hits * hammer["hit_seconds"])
        return seconds

    def look_at(self, spot):
        """The camera shows what lies out of view before the player goes there."""
        width, height = self.plan.data["view"]
        if abs(spot[0] - self.at[0]) > width / 2 or not -height * 0.4 < spot[1] - self.at[1] < height * 0.6:
            self.pass_time(2)

    def finish(self, step, spot):
        """Takes what was built, made or ordered, once its time has passed."""
        if self.clock < self.timers[step["quest"]]:
            return False
        self.go(spot, 2)
        if step["kind"] == "craft":
            self.items[step["item"]] = self.items.get(step["item"], 0) + 1
        if step["kind"] == "airdrop":
            for item, amount in self.n["air_drop"]["gives"].items():
                self.items[item] = self.items.get(item, 0) + amount
        if "stage" in step:
            self.raise_stage(step["at"], step["stage"])
        return True

    def main_line(self):
        """One attempt at the current step. Returns whether something was done."""
        step = self.plan.order[self.step]
        kind, at = step["kind"], step.get("at")
        spot = self.plan.spot(at, "pay", "action") if at else None
        if spot and self.shown < self.step:
            self.shown = self.step
            self.look_at(spot)
        if kind in ("build", "craft", "airdrop"):
            if step["quest"] not in self.timers:
                if not self.can_pay(step):
                    return False
                self.spend(step)
                self.go(spot, 3)
                self.timers[step["quest"]] = self.clock + step["sec"]
                if step["quest"] not in self.finished_later:
                    return True
            elif not self.finish(step, spot):
                return False
        elif kind == "finish":
            started = self.plan.order[self.plan.number_of[step["of"]] - 1]
            if not self.finish(started, spot):
                return False
        elif kind == "mine":
            if self.clock < self.timers["mine"]:
                return False
        elif kind == "pay":
            if not self.can_pay(step):
                return False
            self.spend(step)
            self.highest_price = max(self.highest_price, step["price"].get("Dollar", 0))
            self.go(spot, 1.3)
        elif kind == "receive":
            if self.items.get(step["item"], 0) < step["amount"]:
                return False
        elif kind == "photo":
            self.pass_time(9)  # the camera follows the first prisoner in
            self.go(self.plan.spot(at, "action"))
            self.take_photo()
        elif kind == "clean":
            if not any(self.dirty.values()):
                return False
            beds = next(beds for beds in self.dirty.values() if beds)
            self.go(self.plan.spot(beds[0].cell, "dirt1"), self.n["player"]["cleaning"])
            self.clean(beds)
        elif kind == "expedition":
            self.go(spot, 6)
            self.pass_time(self.first_dump.seconds(self.hammer), in_prison=False)
        else:
            seconds = dict(
                story=8,
                dialog=5,
                clear=self.smash(step.get("drops", {})),
                supply=12,
                produce=4,
                rescue=6,
                worker=8,
                safe=3,
                end=5,
            )[kind]
            if spot:
                self.go(spot)
            self.pass_time(seconds)
            if kind == "supply":
                self.fill(self.plan.rooms[at], step["amount"])
            if kind == "produce":
                self.produce(at)["in"] += step["amount"]
                if source := self.n["stations"][at].get("from"):
                    self.items[source] -= step["amount"]
        for item, amount in step.get("drops", {}).items():
            self.items[item] = self.items.get(item, 0) + amount
        self.features |= set(step.get("feature", "").split())
        if kind in ("safe", "expedition"):
            self.start_rent()
        if kind == "pay":
            self.raise_stage(at, step["stage"])
        if kind == "rescue" and self.plan.rooms[at]["kind"] == "mine":
            self.timers["mine"] = self.clock + self.n["mine"]["seconds"]
        if "level" in step:
            self.earn(self.n["level_up_dollars"][self.level - 1])
            self.level = step["level"]
            self.pass_time(3)  # the reward of the level
        self.log.append(
            Done(
                step,
                self.played,
                self.clock,
                len(self.beds),
                self.earned,
                self.idle_in_step,
                self.walked_in_step,
                self.gifts,
            )
        )
        self.idle_in_step = self.walked_in_step = 0.0
        self.step += 1
        return True

    def turn(self):
        """What the player does next. The main line first, then whatever pays best."""
        if self.n["player"].get("takes_gifts"):
            self.take_gifts()
        if self.main_line():
            return
        if self.side_upgrade():
            return
        has_money = self.money >= self.price(self.plan.order[self.step]).get("Dollar", 0)
        if has_money and (self.goods_job() or self.air_drop() or self.expedition()):
            return
        chore = self.chores()
        if chore and chore[0] > self.reward["release"] * 0.05:
            self.do(chore[1])
        elif not (self.goods_job() or self.air_drop()):
            self.pass_time(1, idle=True)

    def is_unlock(self, step):
        return step["kind"] in UNLOCKS and step["quest"] not in self.finished_later

    def play(self, days=21):
        for day in range(days):
            for hour, minutes in self.n["sessions"]["first_day" if day == 0 else "other_days"]:
                gap = max(0.0, (day * 24 + hour) * 3600 - self.clock)
                self.clock += gap
                self.refuel(gap)
                self.start_rent()
                end = self.played + minutes * 60
                self.gift_due = {"": self.played + self.content["InstantOffers"]["TimeBeforeSpawnDynamicInstantOffer"]}
                while self.played < end and self.step < len(self.plan.order):
                    self.turn()
                if self.step == len(self.plan.order):
                    return


def report(game, every_step):
    print(" step  day   played    $/min  beds  quest")
    for i, done in enumerate(game.log):
        if every_step or done.step["kind"] == "story":
            before = game.log[max(0, i - 8)]
            income = (done.earned - before.earned) / max((done.played - before.played) / 60, 0.1)
            price = done.step.get("price") if every_step else None
            print(
                f"{done.step['n']:5} {done.clock / 86400 + 1:4.1f} {done.played / 60:7.1f}m {income:8.0f} {done.beds:5}  {done.step['quest']} {price or ''}"
            )
    times = [0.0] + [done.played for done in game.log if game.is_unlock(done.step)]
    print("\nseconds between unlocks (mean, longest):")
    for start, end in (
        (0, 10),
        (10, 20),
        (20, 60),
        (60, 120),
        (120, 240),
        (240, 480),
        (480, 2000),
    ):
        if gaps := [b - a for a, b in zip(times, times[1:]) if start * 60 <= a < end * 60]:
            print(
                f"  minutes {start:4} to {end:4}: {sum(gaps) / len(gaps):5.0f} {max(gaps):6.0f}   ({len(gaps)} unlocks)"
            )
    print(f"first unlock after {times[1]:.0f} s; {game.sides} things bought besides; {game.trips} expeditions")
    print(f"nothing to do: {game.idle:.0f} s in all, {game.longest_idle:.0f} s at most at a time")
    print(
        f"done: step {game.step} of {len(game.plan.order)}, day {game.clock / 86400 + 1:.1f}, {game.played / 3600:.1f} h played, level {game.level}"
    )
    print(
        "left over:",
        {item: amount for item, amount in sorted(game.items.items()) if amount},
    )


def chapters(game):
    figures, played, last_unlock = {}, 0.0, 0.0
    for done in game.log:
        chapter = figures.setdefault(done.step["chapter"], {"Minutes": 0.0, "Idle": 0.0, "WithoutUnlock": 0.0})
        chapter["Minutes"] += (done.played - played) / 60
        chapter["Day"] = int(done.clock // 86400) + 1
        chapter["Idle"] = max(chapter["Idle"], done.idle)
        played = done.played
        if game.is_unlock(done.step):
            chapter["WithoutUnlock"] = max(chapter["WithoutUnlock"], played - last_unlock)
            last_unlock = played
    return list(figures.values())


def compare_with_gifts():
    """Where gifts make work pointless, he is through much earlier, or is given more than he earns."""
    games = []
    for takes_gifts in (False, True):
        plan = Plan()
        plan.numbers["player"]["takes_gifts"] = takes_gifts
        games.append(Game(plan))
        games[-1].play()
    print("| Chapter | Minutes played | Ends on day | Worked for | Given |\n|---|---|---|---|---|")
    earned = given = 0
    for number, (usual, gifted) in enumerate(zip(*map(chapters, games)), 1):
        done = [done for done in games[1].log if done.step["chapter"] == number][-1]
        print(
            f"| {number} | {usual['Minutes']:.1f}, {gifted['Minutes']:.1f} | {usual['Day']}, {gifted['Day']} "
            f"| {done.earned - earned:,.0f} | {done.given - given:,.0f} |"
        )
        earned, given = done.earned, done.given
    print(f"hours: {games[0].played / 3600:.1f}, {games[1].played / 3600:.1f}")


def other_players():
    for name, changes in (
        ("spends all he has on cells", {"side_share": 1}),
        ("never improves a cell", {"side_share": 0}),
        ("slow", {"look": 2.5, "speed": 4}),
    ):
        plan = Plan()
        plan.numbers["player"] |= changes
        game = Game(plan, seed=2)
        game.play(days=60)
        print(
            f"{name}: step {game.step} of {len(plan.order)}, day {game.clock / 86400 + 1:.1f}, {game.played / 3600:.1f} h played"
        )


if __name__ == "__main__":
    if "players" in sys.argv:
        other_players()
    elif "gifts" in sys.argv:
        compare_with_gifts()
    else:
        game = Game(Plan())
        game.play()
        if "chapters" in sys.argv:
            print(json.dumps(chapters(game)))
        else:
            report(game, "steps" in sys.argv)
