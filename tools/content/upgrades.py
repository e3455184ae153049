"""The stages of all objects and the prison levels, from the order of unlocking."""
from fnmatch import fnmatchcase
from functools import cache
from pathlib import Path

from files import ContentError
from plan import EXPEDITION_COAL_STATION

LAST_CELL_STAGE = 5
ICONS_A_LEVEL = 3
SHORT_WAIT = 15  # seconds: the popup that saves time sells nothing in the last 10


def prices(amounts):
    return [{"id": item, "value": amount} for item, amount in amounts.items()]


@cache
def spare_after(plan, cell, stage):
    """The step that releases a cell's stage which no step names. A spare bed waits until the main line has asked for the
    others of its block: it is cheaper, and would make fun of the goal beside it."""
    block = plan.rooms[cell]["block"]
    asked = [
        plan.number_of[step["quest"]]
        for step in plan.order
        if step.get("stage") == stage == 2 and plan.rooms[step["at"]].get("block") == block
    ]
    return max([plan.number_of[plan.numbers["cells"]["after"][stage - 2]], *asked])


def purchases(plan):
    """By each object's id and the stage that is reached: what says its price and, for a building, its seconds."""
    found = {id: {} for id in (*plan.rooms, EXPEDITION_COAL_STATION)}
    cells = plan.numbers["cells"]
    for id, room in plan.rooms.items():
        if room["kind"] == "cell":
            block = int(room["block"].removeprefix("Level1_Zone")) - 1
            for stage in range(2, LAST_CELL_STAGE + 1):
                found[id][stage] = {"price": {"Dollar": cells["second_bed" if stage == 2 else "furniture"][block]}}
    for step in plan.order + plan.data["side"]:
        if "stage" in step:
            found[step["at"]][step["stage"]] = step
    return found


def look_of(looks, id, stage):
    """Title and icon of a stage, from the first pattern that fits. Of a list, later stages take the last entry."""
    for pattern, look in looks.items():
        if fnmatchcase(id, pattern):
            return {
                name: value[min(stage, len(value)) - 1] if isinstance(value, list) else value
                for name, value in look.items()
            }
    raise ContentError(f"No pattern of \"$looks\" fits '{id}'.")


def stages_of(id, bought, looks):
    if not bought:
        return [
            {},
            {},
        ]  # what is there from the start, or comes with its fog, passes its first stage for nothing
    stages = []
    for stage in range(1, max(bought) + 1):
        if stage not in bought:
            raise ContentError(f"The plan has a price for stage {max(bought)} of '{id}', but none for stage {stage}.")
        stages.append(
            {
                "CurrencyReceiverAnalyticsPlacement": f"{id}_{stage}",
                "ConditionForUpgrade": {"UpgradeType": "Tutorial"},
                **look_of(looks, id, stage),
                "UpgradePrice": {"Price": prices(bought[stage]["price"])},
                "UpgradeDuration": bought[stage].get("sec", 0),
            }
        )
    return stages + [{}]


def staged_objects(record):
    """The id and the number of stages of each object that has some, at any depth of a level's record."""
    if isinstance(record, dict):
        for name, member in record.items():
            if "Stage" in name and isinstance(member, list) and member and record.get("ID"):
                yield record["ID"], len(member)
            yield from staged_objects(member)
    elif isinstance(record, list):
        for element in record:
            yield from staged_objects(element)


def conditions_of_cars(plan):
    """What he reads at a car of the caravan before its next part is released: what the main line begins or finishes just
    before it, its own car apart. Beds have no names of their own. Where one comes last, it is the prison level."""
    by_quest = {step["quest"]: step for step in plan.order}
    last_stage, level = {}, 0
    for step in plan.order:
        done = by_quest[step.get("of", step["quest"])]
        if "stage" in step and plan.rooms[step["at"]]["kind"] == "caravan":
            before = next(s for id, s in reversed(last_stage.items()) if id != step["at"])
            if plan.rooms[before["at"]]["kind"] == "cell":
                condition = {"UpgradeType": "PrisonLevel", "Level": level}
            else:
                condition = {"UpgradeType": "Stage", "ID": before["at"], "Level": before["stage"]}
            yield step["at"], step["stage"], condition
        if "stage" in done:
            last_stage.pop(done["at"], None)
            last_stage[done["at"]] = done
        level = step.get("level", level)


def buildings(plan, looks):
    stages = {id: stages_of(id, bought, looks) for id, bought in purchases(plan).items()}
    # The tutorial's finger points at the skip button of the first building.
    builds = [step for step in plan.order if step["kind"] == "build"]
    for step in builds:
        if step is builds[0] or step["sec"] <= SHORT_WAIT:
            stages[step["at"]][step["stage"] - 1]["IsFreeSkip"] = True
    for car, stage, condition in conditions_of_cars(plan):
        stages[car][stage - 1]["TooltipCondition"] = condition
    for level in plan.content.list("levels/"):
        for id, count in staged_objects(plan.content.read(level)):
            listed = len(stages.setdefault(id, [{}]))  # yards, streets and the like have one stage, and no price
            if count > listed:
                raise ContentError(
                    f"'{id}' has {count} stages in {level}, but the plan's prices lead to only {listed}."
                )
    return {id: {"Stages": {str(index): stage for index, stage in enumerate(own)}} for id, own in stages.items()}


def level_ups(plan, buildings):
    """The levels, and the icons of what is new among that which the player will build during each."""
    levels, built, known = {}, {}, set()
    for step in plan.order:
        if "stage" in step:
            stage = buildings[step["at"]]["Stages"][str(step["stage"] - 1)]
            look = stage["Title"], stage["IconLink"]
            if levels and look not in known:
                built[list(levels)[-1]].setdefault(*look)
            known.add(look)
        if "level" in step:
            built[str(step["level"])] = {}
            levels[str(step["level"])] = {
                "QuestId": plan.last_segment(step),
                "Reward": {
                    "id": "Dollar",
                    "value": plan.numbers["level_up_dollars"][step["level"] - 2],
                },
            }

    icons = {}
    for level, pictures in built.items():
        chosen = list(pictures.items())[:ICONS_A_LEVEL]
        shown = {f"{title}_{Path(picture).stem}": {"Title": title, "Icon": picture} for title, picture in chosen}
        levels[level]["ResultIcons"] = list(shown)
        icons.update(shown)
    return levels, icons
