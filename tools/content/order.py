"""Whether the steps of the plan can be done in their order: what each needs must be there by then."""

import re
from fnmatch import fnmatchcase
from itertools import takewhile
from pathlib import Path

from files import ContentError, suggest

# By the kind of a step: how the game will name its quest, with * for what the plan chooses, and what else it needs.
# A second one of the same name ends in "(1)".
KINDS = {
    "story": ("show_chapter_{chapter}", "title card"),
    "dialog": ("show_chapter_{chapter}", "title"),
    "pay": ("unlock_{at}_{stage}", "title price"),
    "build": ("upgrade_*_{stage}", "at title price sec"),
    "craft": ("craft_{item}", "at title price sec"),
    "airdrop": ("start_order_{at}", "title price sec"),
    "finish": ("*", "at of"),
    "photo": ("register_*", "at title"),
    "clean": ("clear_{at}", "title"),
    "receive": ("receive_{item}", "title amount"),
    "clear": ("clear_*", "at title drops"),
    "supply": ("supply_PutOnShelfFromPlayer_*", "at title amount"),
    "produce": ("produce_{at}", "title amount"),
    "rescue": ("save_*", "at title"),
    "safe": ("interact_safe", "at title"),
    "mine": ("wait_timer_{at}", "title"),
    "worker": ("reach_*", "at title"),
    "expedition": ("goto_*_first", "at title drops segments"),
    "end": ("caravan_endgame", "at"),
}
ANY_STEP = "chapter quest kind get level feature part feed early"
# Which members name what.
REFERENCES = (("of", "step"), ("early", "step"), ("at", "place"))

ORE = "CopperOre"
# It comes with the caravan's hub. The others stand there as wrecks from the start.
HUBS_CAR = "CaravanCar_Truck"
# The first guests come with the one, the truck's first trip with the other.
NEEDED_KINDS = ("photo", "expedition")
# They come to a place before it is bought or improved.
BEFORE_BUYING = ("clear", "safe", "finish")

FEATURES = Path(__file__).resolve().parents[2] / "src/Game/Data/Values/FeatureType.h"
# It is on as soon as there is a cleaner: see RepeatCleanUpgradeCondition.
FEATURE_WITHOUT_STEP = "CellRepeatingCleaning"


def check_forms(steps):
    """Refuses a step that lacks a member, has one that nothing reads, or has a name by which the game won't know it."""

    def refuse(step, what):
        raise ContentError(f"world/plan.json: The step '{step.get('quest', step)}' {what}.")

    for step in steps:
        if step.get("kind") not in KINDS:
            refuse(step, f"has the kind '{step.get('kind')}'. There is: {', '.join(KINDS)}")
        name, others = KINDS[step["kind"]]
        needed = {"chapter", "quest", *others.split(), *re.findall(r"{(\w+)}", name)}
        if lacks := needed - step.keys():
            refuse(step, f"lacks {', '.join(sorted(lacks))}")
        if unknown := step.keys() - needed - {*ANY_STEP.split()}:
            refuse(step, f"has {', '.join(sorted(unknown))}, which a '{step['kind']}' does not know")
        if not fnmatchcase(re.sub(r"\(\d+\)$", "", step["quest"]), name := name.format(**step)):
            refuse(step, f"is {name} by its members. Correct its name or these")


def known_features(plan):
    plan.content.inputs.add(FEATURES)
    return re.findall(r"^    (\w+) = \d+", FEATURES.read_text("utf-8"), re.MULTILINE)


def features_of(step):
    return step.get("feature", "").split()


def check_names(plan):
    """Refuses a step, place or feature that the plan names and nothing has."""
    known = {"step": plan.number_of, "place": {*plan.rooms, *plan.areas}, "feature": known_features(plan)}
    names = [("'cells.after' in numbers.json", "step", quest) for quest in plan.numbers["cells"]["after"]]
    names += [(f"The fog of '{id}'", "step", area["after"]) for id, area in plan.areas.items() if "after" in area]
    for extra in plan.data["side"]:
        names += [("An entry of 'side'", "step", extra["after"]), ("An entry of 'side'", "place", extra["at"])]
    for step in plan.order:
        who = f"The step '{step['quest']}'"
        names += [(who, kind, step[member]) for member, kind in REFERENCES if member in step]
        names += [(who, "feature", feature) for feature in features_of(step)]
    for who, kind, name in names:
        if name not in known[kind]:
            raise ContentError(
                f"world/plan.json: {who} names the {kind} '{name}', which does not exist. {suggest(name, known[kind])}"
            )


def faults(plan):
    yield from never_opened(plan)
    yield from asked_too_early(plan)
    yield from scarce_goods(plan)


def never_opened(plan):
    for kind in NEEDED_KINDS:
        if not any(step["kind"] == kind for step in plan.order):
            yield f"there is no step of the kind '{kind}'"
    freed = {step["at"] for step in plan.order if step["kind"] == "rescue"}
    bought = {(step["at"], step["stage"]) for step in plan.order if "stage" in step}
    workers = plan.content.read("sections/Workers.base.json")["ProductionWorkers"]
    for id, room in plan.rooms.items():
        if "rescue" in room and id not in freed:
            yield f"no step of the kind 'rescue' frees the worker of {id}"
        if room["kind"] == "unit":
            # The last stage makes the machine its worker's. A free one comes only with stage 2.
            stage = 2 if workers[room["worker"]].get("IsFree") else 1
            if (id, stage) not in bought:
                yield f"no step asks for stage {stage} of {id}, which its worker needs"
    switched_on = {feature for step in plan.order for feature in features_of(step)}
    for feature in known_features(plan):
        if feature not in (*switched_on, FEATURE_WITHOUT_STEP):
            yield f"no step has the feature '{feature}'"
    raising = [step for step in plan.order if "level" in step]
    for level, step in enumerate(raising, 2):
        if step["level"] != level:
            yield f"'{step['quest']}' raises the prison to level {step['level']}, but no step before it to {level}"
            break


class Progress:
    """What the player has after some steps."""

    def __init__(self, plan):
        self._plan, self._numbers = plan, plan.numbers
        self._goods, self._freed = {*plan.numbers["start"]}, set()
        self.stages = {}

    def add(self, step):
        room = self._plan.rooms.get(step.get("at"), {})
        if "stage" in step:
            self.stages[room["id"]] = step["stage"]
        if step["kind"] == "rescue":
            self._freed.add(room["id"])
        if step["kind"] == "airdrop":
            self._goods.update(self._numbers["air_drop"]["gives"])
        if step["kind"] == "expedition":
            self._goods.update(*self._numbers["expeditions"]["levels"])
        self._goods.update(step.get("drops", ()))
        if "item" in step:
            self._goods.add(step["item"])

    def works(self, id):
        return id in self.stages and ("rescue" not in self._plan.rooms[id] or id in self._freed)

    def can_have(self, item):
        if item == ORE:
            return any(room["kind"] == "mine" and self.works(id) for id, room in self._plan.rooms.items())
        return item in self._goods or any(
            recipe["item"] == item
            and self.works(id)
            and ("pump" in recipe or self.can_have(ORE if "mine" in recipe else recipe["from"]))
            for id, recipe in self._numbers["stations"].items()
        )


def asked_goods(plan, step):
    yield from step.get("price", ())
    if step["kind"] == "receive" and "part" not in step:  # a part is found while the step lasts
        yield step["item"]
    if step["kind"] == "produce":
        yield plan.numbers["stations"][step["at"]]["item"]


def holders(plan, id):
    """What a thing stands in or comes with, and so must be bought before it."""
    if id == HUBS_CAR:
        yield from (other for other, room in plan.rooms.items() if room["kind"] == "hub")
    if id not in plan.rooms:
        return
    x0, z0, x1, z1 = plan.rooms[id]["rect"]
    for other, room in plan.rooms.items():
        west, south, east, north = room["rect"]
        if other != id and "doors" in room and west <= x0 and south <= z0 and x1 <= east and z1 <= north:
            yield other


def asked_too_early(plan):
    bought = {step["at"] for step in plan.order if "stage" in step}
    progress = Progress(plan)
    for step in plan.order:
        id = step.get("at")
        stage = progress.stages.get(id, 0)
        if "stage" in step and step["stage"] != stage + 1:
            yield f"'{step['quest']}' asks for stage {step['stage']} of {id}, which is at stage {stage} by then"
        if id in bought and not stage and "stage" not in step and step["kind"] not in BEFORE_BUYING:
            yield f"'{step['quest']}' needs {id}, which is not bought by then"
        for holder in holders(plan, id):
            if holder in bought and holder not in progress.stages:
                yield f"'{step['quest']}' needs {holder}, which is not bought by then"
        for item in asked_goods(plan, step):
            if not progress.can_have(item):
                yield f"'{step['quest']}' asks for {item}, which nothing gives by then"
        if done := plan.done_with(step):
            progress.add(done)


def scarce_goods(plan):
    """Steps that could become impossible, whatever the player did with his goods, before expeditions bring new ones."""
    stations, built, supply, need = plan.numbers["stations"], set(), {}, {}
    by_item = {recipe["item"]: recipe for recipe in stations.values()}
    before_income = takewhile(lambda step: step["kind"] != "photo", plan.order)
    if sum(step.get("price", {}).get("Dollar", 0) for step in before_income) > plan.numbers["start"]["Dollar"]:
        yield "what comes before the first photo costs more than the player starts with"
    for step in plan.order:
        if step["kind"] == "expedition":
            return
        for item, amount in step.get("price", {}).items():
            if item == "Dollar":
                continue
            if any(stations[id].get("from") == item for id in built):
                yield f"'{step['quest']}': {item} may all have gone into a station"
            while "from" in by_item.get(item, ()):
                item, amount = (
                    by_item[item]["from"],
                    amount * by_item[item]["takes"] / by_item[item]["makes"],
                )
            need[item] = need.get(item, 0) + amount
            if need[item] > supply.get(item, 0):
                yield f"'{step['quest']}': {need[item]:.0f} {item} needed so far, {supply.get(item, 0)} found"
        for item, amount in step.get("drops", {}).items():
            supply[item] = supply.get(item, 0) + amount
        if step.get("at") in stations:
            built.add(step["at"])
