"""The plan as objects: reads plan.json and numbers.json, puts every spot into the world, measures ways, finds faults.

Run it to check the plan: python3 tools/content/plan.py
"""
from functools import cached_property
from heapq import heappop, heappush
from math import dist, inf

import order
from files import Content
from triggers import meet, touches

PRISON = "Prison_1"
EXPEDITION_COAL_STATION = "Expedition_StationCoal_1"
TURN = {
    "S": lambda x, z: (x, z),
    "N": lambda x, z: (-x, -z),
    "E": lambda x, z: (-z, x),
    "W": lambda x, z: (z, -x),
}
BUILT = (
    "workshop",
    "radio",
    "car",
    "mine",
    "hub",
    "caravan",
    "gates",
)  # only by delivering goods and waiting
PAID = (
    "block",
    "cell",
    "cleaner",
    "desk",
    "unit",
    "safe",
    "workbench",
    "production",
    "busstop",
)  # only at a pay spot
TOUCHED = (
    "pay",
    "action",
    "in",
    "put",
    "shelf",
)  # spots that do something when the player stops on them
CLEAR_OF_MONEY = 2.5  # metres: who comes to fetch money must not pay it away
CLEAR_OF_OFFERS = 3  # metres: who saves for a goal must not lose his money beside it
CLEAR_OF_THE_MIDDLE = 1  # metres: one walks along the middle of a street


def inside(rect, point):
    return rect[0] <= point[0] <= rect[2] and rect[1] <= point[1] <= rect[3]


def overlap(a, b):
    return a[0] < b[2] and b[0] < a[2] and a[1] < b[3] and b[1] < a[3]


class Plan:
    def __init__(self, content=None):
        self.content = content or Content()
        self.data = self.content.read("world/plan.json")
        self.numbers = self.content.read("world/numbers.json")
        self.areas = {area["id"]: area for area in self.data["areas"]}
        self.rooms = {room["id"]: self.place(dict(room)) for room in self.data["rooms"]}
        order.check_forms(self.data["order"])
        self.order = [step | {"n": number} for number, step in enumerate(self.data["order"], 1)]
        self.number_of = {step["quest"]: step["n"] for step in self.order}
        order.check_names(self)
        for step in self.order:
            if "at" in step and step["at"] in self.rooms:
                self.rooms[step["at"]].setdefault("opens", step["n"])
        for extra in self.data["side"]:
            self.rooms[extra["at"]].setdefault("opens", self.number_of[extra["after"]])
        for room in self.rooms.values():  # a room that no step names opens with the first thing in it
            things = [
                thing["opens"]
                for thing in self.rooms.values()
                if "opens" in thing
                and inside(room["rect"], thing["rect"][:2])
                and inside(room["rect"], thing["rect"][2:])
            ]
            if "doors" in room and things:
                room.setdefault("opens", min(things))
        self.ways = {}

    def last_segment(self, step):
        """The id of the tutorial segment with which the work of a step is done, waiting time included."""
        for later in self.order:
            if later.get("of") == step["quest"]:
                return later["quest"]
        if step["kind"] == "build":
            return step["quest"].replace("upgrade_", "unlock_", 1)
        if step["kind"] == "craft":
            return "collect_" + step["item"]
        return step["quest"]

    def done_with(self, step):
        """What is done when this step is: itself, or what it finishes. None if a later step does that."""
        if any(later.get("of") == step["quest"] for later in self.order):
            return None
        return self.order[self.number_of[step["of"]] - 1] if "of" in step else step

    def level_ids(self):
        return [PRISON] + [level["id"] for level in self.data["expedition"]["levels"]]

    def place(self, room):
        """Turns the local points of a pattern into world points."""
        room.setdefault("spots", {})
        if "pattern" not in room:
            return room
        pattern, turn = self.data["patterns"][room["pattern"]], TURN[room["face"]]
        x0, z0, x1, z1 = room["rect"]
        centre = (x0 + x1) / 2, (z0 + z1) / 2

        def world(point):
            x, z = turn(*point)
            return [centre[0] + x, centre[1] + z]

        def box(rect):
            a, b = world(rect[:2]), world(rect[2:])
            return [min(a[0], b[0]), min(a[1], b[1]), max(a[0], b[0]), max(a[1], b[1])]

        room["spots"] = {name: world(point) for name, point in pattern["spots"].items()} | room["spots"]
        room["solid"] = [box(rect) for rect in pattern["solid"]]
        if "doors" in pattern:
            room["doors"] = [box(rect) for rect in pattern["doors"]]
        return room

    @cached_property
    def grid(self):
        """For each square metre on which one can walk: the walled room it lies in, or None under the open sky."""
        grid = {}

        def fill(rect, owner):
            for x in range(int(rect[0]), int(rect[2])):
                for z in range(int(rect[1]), int(rect[3])):
                    grid[x, z] = owner

        for area in self.areas.values():
            if area["kind"] != "road":
                fill(area["rect"], None)
        for room in self.rooms.values():
            if "doors" in room:
                fill(room["rect"], room["id"])
        for room in self.rooms.values():
            for rect in room.get("solid", []):
                for x in range(int(rect[0]), int(rect[2])):
                    for z in range(int(rect[1]), int(rect[3])):
                        grid.pop((x, z), None)
        return grid

    def passable(self, a, b):
        """Whether one can step from one square to the next: same room, or a door between them, and no wall."""
        x, z = max(a[0], b[0]), max(a[1], b[1])
        edge = [x, z, x, z + 1] if a[1] == b[1] else [x, z, x + 1, z]
        on = lambda line: line[0] <= edge[0] and edge[2] <= line[2] and line[1] <= edge[1] and edge[3] <= line[3]
        if any(on(wall) for wall in self.data["walls"]):
            return False
        owners = self.grid[a], self.grid[b]
        return owners[0] == owners[1] or any(
            on(door) for owner in owners if owner for door in self.rooms[owner]["doors"]
        )

    @cached_property
    def steps(self):
        """For each square: where one can step from it, how far that is, and which squares a diagonal step brushes."""
        steps = {}
        for here in self.grid:
            x, z = here
            near = {
                (dx, dz): (x + dx, z + dz)
                for dx, dz in ((1, 0), (-1, 0), (0, 1), (0, -1))
                if (x + dx, z + dz) in self.grid and self.passable(here, (x + dx, z + dz))
            }
            steps[here] = [(there, 1.0, ()) for there in near.values()]
            for dx, dz in ((1, 1), (1, -1), (-1, 1), (-1, -1)):
                there, sides = (x + dx, z + dz), (near.get((dx, 0)), near.get((0, dz)))
                if there in self.grid and all(side and self.passable(side, there) for side in sides):
                    steps[here].append((there, 1.414, sides))
        return steps

    def ways_from(self, start, closed=frozenset()):
        """Metres from a square to every square that can be reached."""
        found, todo = {}, [(0.0, start)]
        while todo:
            metres, here = heappop(todo)
            if here in found:
                continue
            found[here] = metres
            for there, length, sides in self.steps[here]:
                if there not in found and there not in closed and closed.isdisjoint(sides):
                    heappush(todo, (metres + length, there))
        return found

    def way(self, a, b):
        """Walking distance between two points."""
        start, end = square(a), square(b)
        if start not in self.ways:
            self.ways[start] = self.ways_from(start)
        return self.ways[start].get(end, inf)

    def spot(self, id, *names):
        """The first of these spots that the object has, else any. An area is met at the rubble that closes it."""
        if id in self.areas:
            x0, z0, x1, z1 = self.areas[id].get("rubble") or self.areas[id]["rect"]
            return [(x0 + x1) / 2, (z0 + z1) / 2]
        spots = self.rooms[id]["spots"]
        return next((spots[name] for name in names if name in spots), None) or next(iter(spots.values()))

    def closed_at(self, n):
        """Squares that are still closed while step n is the current one."""
        closed = set()
        for area in self.areas.values():
            if area.get("after") and self.number_of[area["after"]] > n:
                closed |= squares(area["rect"])
        for room in self.rooms.values():
            if room["kind"] == "block" and room.get("opens", 0) >= n:
                closed |= squares(room["rect"])
        return closed

    def straight_ahead(self, room):
        """Places in the room to which one comes by running straight on from a door."""
        x0, z0, x1, z1 = room["rect"]
        for door in room["doors"]:
            x, z = (door[0] + door[2]) / 2, (door[1] + door[3]) / 2
            for aside in (-0.5, 0, 0.5):
                if door[0] == door[2]:
                    yield from ((x0 + step / 2, z + aside) for step in range(int(2 * (x1 - x0))))
                else:
                    yield from ((x + aside, z0 + step / 2) for step in range(int(2 * (z1 - z0))))

    def dearer_than_beside(self):
        """Second beds that the line asks for while the same block has a cheaper one."""
        asked = {step["at"]: step for step in self.order if step.get("stage") == 2 and "_Cell_" in step["at"]}
        for block, price in enumerate(self.numbers["cells"]["second_bed"], 1):
            cells = [id for id in self.rooms if id.startswith(f"1_{block}_Cell_")]
            if all(id in asked for id in cells):
                continue
            for id in cells:
                if id in asked and asked[id]["price"]["Dollar"] > price:
                    yield f"'{asked[id]['quest']}': the bed of {id} costs more than one beside it, for {price}"

    def offers_beside_goals(self):
        """Offers that open while the line has yet to ask for something right beside them."""
        pads = {id: room["spots"]["pay"] for id, room in self.rooms.items() if "pay" in room["spots"]}
        for extra in self.data["side"]:
            for step in self.order[self.number_of[extra["after"]] :]:
                id = step.get("at")
                if step["kind"] == "pay" and id != extra["at"] and dist(pads[id], pads[extra["at"]]) < CLEAR_OF_OFFERS:
                    yield f"{extra['at']} stage {extra['stage']} opens beside {id} before '{step['quest']}' is done"

    def offers_in_the_way(self):
        """Offers on which he stops though he only walks by: in the middle of a street, or with another one before him."""
        streets = [area["rect"] for area in self.areas.values() if area["kind"] == "street"]
        streets += [room["rect"] for room in self.rooms.values() if room["kind"] == "block"]
        cells = {id: room["spots"]["pay"] for id, room in self.rooms.items() if room["kind"] == "cell"}  # furniture
        offers = {extra["at"]: self.rooms[extra["at"]]["spots"]["pay"] for extra in self.data["side"]}
        for id, pad in offers.items():
            for x0, z0, x1, z1 in (street for street in streets if inside(street, pad)):
                across = pad[0] - (x0 + x1) / 2 if x1 - x0 < z1 - z0 else pad[1] - (z0 + z1) / 2
                if abs(across) < CLEAR_OF_THE_MIDDLE:
                    yield f"{id} is offered in the middle of a street"
            for other, place in (cells | offers).items():
                if other != id and dist(pad, place) < CLEAR_OF_OFFERS:
                    yield f"{id} and {other} are both offered where he walks between them"

    def paid_in_passing(self, pads, money):
        """Pay spots on which he comes to a halt behind a room's money, or waits at somebody else's door."""
        for room in (room for room in self.rooms.values() if "doors" in room):
            if any(inside(room["rect"], place) for _, place in money):
                ahead = list(self.straight_ahead(room))
                for id, pad in pads.items():
                    if inside(room["rect"], pad) and any(touches(self.content, "pay", pad, place) for place in ahead):
                        yield f"{room['id']}: who runs past the money stops on the pay spot of {id}"
            if room["kind"] in ("block", "cell"):
                continue  # their own pay spots lie in the way in
            waiting = [step for door in room["doors"] for step in doorsteps(door)]
            for id, pad in pads.items():
                if id != room["id"] and any(touches(self.content, "pay", pad, place) for place in waiting):
                    yield f"{room['id']}: who waits at its door pays for {id}"

    def crowded_crafts(self):
        """All but one of the workshop's slots cost gems."""
        crafting = None
        for step in self.order:
            if step["kind"] == "craft":
                if crafting:
                    yield f"'{step['quest']}' begins a craft while {crafting} is still in the only free slot"
                crafting = step["quest"] if any(later.get("of") == step["quest"] for later in self.order) else None
            elif step.get("of") == crafting:
                crafting = None

    def faults(self):
        rooms = list(self.rooms.values())
        for step in self.order:
            if self.number_of.get(step.get("of"), 0) > step["n"]:
                yield f"'{step['quest']}' finishes what no step before it began"
        for before, step in zip(self.order, self.order[1:]):
            if before.get("part") and step.get("part"):
                yield f"'{step['quest']}' asks for a second part on the same trip, which holds only one"
            if before.get("part") and self.number_of.get(step.get("of")) == before["n"] - 1:
                yield f"'{step['quest']}': who has found the part would wait on the dump for what he has just begun"
            if step["chapter"] != before["chapter"] and step["kind"] != "story":
                yield f"'{step['quest']}' stands in chapter {before['chapter']}, and says {step['chapter']}"
            if step["kind"] == "worker" and before["kind"] in ("build", "finish") and before["at"] == step["at"]:
                yield f"'{step['quest']}': {step['at']} is still rising from its scaffold, and has no worker yet"
        for step in self.order + self.data["side"]:
            kind = self.rooms.get(step.get("at"), {}).get("kind")
            if "stage" in step and kind in (PAID if step.get("sec") else BUILT):
                yield f"{step['at']} stage {step['stage']}: a {kind} cannot be {'built over time' if step.get('sec') else 'bought at a pay spot'}"
        yield from self.dearer_than_beside()
        yield from self.crowded_crafts()
        yield from self.offers_beside_goals()
        yield from self.offers_in_the_way()
        yield from order.faults(self)
        lifts = {}  # a story step lifts all fogs of a zone at once, except those that rubble holds
        for place in [area | {"zone": area["id"]} for area in self.areas.values() if "rubble" not in area] + rooms:
            if "fog" in place:
                lifts.setdefault(place["zone"], set()).add(
                    self.number_of.get(place.get("after"), max(place.get("opens", 0), 2))
                )
        yield from (f"{zone}: its fogs lift at different steps" for zone, steps in lifts.items() if len(steps) > 1)
        walled = [room for room in rooms if "doors" in room]
        for i, a in enumerate(walled):
            for b in walled[i + 1 :]:
                if overlap(a["rect"], b["rect"]):
                    yield f"{a['id']} and {b['id']} overlap"
            for area in self.areas.values():
                if overlap(a["rect"], area["rect"]):
                    yield f"{a['id']} stands on {area['id']}"
            for door in a["doors"]:
                x0, z0, x1, z1 = a["rect"]
                if not (door[0] == door[2] in (x0, x1) or door[1] == door[3] in (z0, z1)):
                    yield f"{a['id']}: door {door} is not in a wall"
        # A block's has gone when its cells have theirs.
        pads = {room["id"] for room in rooms if room["kind"] in PAID and room["kind"] != "block"}
        touched, money = [], []
        for room in rooms:
            for name, spot in room["spots"].items():
                if name == "pile" or room["kind"] == "safe" and name == "action":
                    money.append((room["id"], spot))
                for point in spot if isinstance(spot[0], list) else [spot]:
                    if square(point) not in self.grid and not name.startswith("option"):
                        yield f"{room['id']}: {name} {point} cannot be stood on"
                    if name in TOUCHED and not (room["kind"] == "needs" and name == "shelf"):  # for prisoners only
                        touched.append((room["id"], name, point))
        for i, (room, name, point) in enumerate(touched):
            for other, name2, point2 in touched[i + 1 :]:
                if touches(self.content, name2, point2, point) or touches(self.content, name, point, point2):
                    yield f"{room} {name} and {other} {name2} are only {dist(point, point2):.1f} m apart: who stands on one touches the other"
                elif name == name2 == "pay" and {room, other} <= pads and meet(self.content, name, point, name, point2):
                    yield f"{room} and {other}: between their pay spots, he pays at both"
        for holder, place in money:
            for room, name, point in touched:
                if name == "pay" and dist(place, point) < CLEAR_OF_MONEY:
                    yield f"{room} pay is only {dist(place, point):.1f} m from the money of {holder}"
        yield from self.paid_in_passing({room: point for room, name, point in touched if name == "pay"}, money)
        whole = self.ways_from(square(self.data["start"]["tutorial"]))
        for room, name, point in touched:
            if square(point) not in whole:
                yield f"{room}: nobody can reach {name} {point}"
        closed, reach = None, {}
        for step in self.order:
            now = self.closed_at(step["n"])
            if now != closed:
                closed, reach = now, self.ways_from(square(self.data["start"]["tutorial"]), now)
            if "at" in step:
                point = self.spot(step["at"], "pay", "action", "in")
                if square(point) not in reach:
                    yield f"'{step['quest']}': {step['at']} is still behind closed ground"


def doorsteps(door):
    """A door's middle, and a step to each side of it."""
    x, z = (door[0] + door[2]) / 2, (door[1] + door[3]) / 2
    along_x, along_z = (0.6, 0) if door[0] == door[2] else (0, 0.6)
    return (x - along_x, z - along_z), (x, z), (x + along_x, z + along_z)


def square(point):
    return int(point[0] // 1), int(point[1] // 1)


def squares(rect):
    return {(x, z) for x in range(int(rect[0]), int(rect[2])) for z in range(int(rect[1]), int(rect[3]))}


if __name__ == "__main__":
    found = list(Plan().faults())
    print("\n".join(found) or "no faults")
    raise SystemExit(bool(found))
