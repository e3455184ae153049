"""Completes each authored NAME.base.json to NAME.json, with what follows from the plan and from other files.

Each function below takes what is authored and fills in the rest. Members of a base that begin with "$" are for these
functions and for the reader, and are left out of the result.
"""
import re

import levels
import tutorial
import upgrades
from files import ContentError, suggest
from plan import EXPEDITION_COAL_STATION, PRISON, Plan
from rooms import station_workers
from rooms.block import OPTIONS_PER_STAGE
from zone import add_template
from upgrades import prices

BASE = ".base.json"
COMPLETIONS = {}


def completes(name):
    def register(function):
        COMPLETIONS[name] = function
        return function

    return register


def fill(record, **values):
    """Refuses to overwrite: a number that stood in two places would soon differ."""
    for name, value in values.items():
        if name in record:
            raise ContentError(f"'{name}' is derived by the build. Take it out here, and change it in content/world.")
        record[name] = value


def entry(table, key):
    if key not in table:
        raise ContentError(f"There is no entry for '{key}'. {suggest(key, table)}")
    return table[key]


def side_by_side(*lists):
    if len({len(each) for each in lists}) > 1:
        counts = " and ".join(str(len(each)) for each in lists)
        raise ContentError(f"Lists that belong together, here and in world/numbers.json, have {counts} entries.")
    return zip(*lists)


def check_stages(plan, id, entries):
    """Whoever pays for a stage must get something."""
    if len(entries) != (needed := max(upgrades.purchases(plan)[id]) + 1):
        raise ContentError(f"The stages of '{id}' need {needed} entries in world/numbers.json, not {len(entries)}.")


def steps_of_kind(plan, kind):
    return [step for step in plan.order if step["kind"] == kind]


@completes("sections/AirDrop")
def air_drop(section, plan):
    usual = plan.numbers["air_drop"]
    orders = [(step["price"], step["sec"]) for step in steps_of_kind(plan, "airdrop")]
    orders.append(({usual["item"]: usual["amount"]}, usual["seconds"]))
    rewards = [
        {"RewardId": item, "MinCount": mean - usual["spread"], "MaxCount": mean + usual["spread"]}
        for item, mean in usual["gives"].items()
    ]
    fill(
        section,
        Orders=[
            {
                "Cost": {"Price": prices(price)},
                "AirDropDuration": seconds,
                "Rewards": rewards,
            }
            for price, seconds in orders
        ],
    )


@completes("sections/Audio")
def audio(section, plan):
    """The clips of a key are the files KEY.ogg, or KEY_1.ogg, KEY_2.ogg and so on."""
    for group, folder in (
        ("Music", "sounds/music/"),
        ("Sounds", "sounds/effects/"),
        ("Ambient", "sounds/ambience/"),
    ):
        files = plan.content.list(folder)
        for key, sound in section[group].items():
            clips = list(
                filter(
                    re.compile(re.escape(folder + key) + r"(_\d+)?\.ogg").fullmatch,
                    files,
                )
            )
            if not clips:
                raise ContentError(f"{group}.{key} has no clip in {folder}. {suggest(folder + key + '.ogg', files)}")
            fill(sound, Clips=clips)


@completes("sections/Cells")
def cells(section, plan):
    numbers = plan.numbers["cells"]
    for stage, pay, premium in side_by_side(section["PayByLevel"], numbers["pay"], numbers["pay_premium"]):
        fill(stage, PayMultiplier=pay, PayMultiplierRv=premium)
    for number, stage in enumerate(section["PayByLevel"], 1):
        has_looks = f"option{number}" in plan.data["patterns"]["cell"]["spots"]
        if len(stage["Options"]) != (looks := OPTIONS_PER_STAGE if has_looks else 0):
            raise ContentError(
                f"PayByLevel[{number - 1}] has {len(stage['Options'])} Options, and must have {looks}: "
                "saves hold their numbers. Replace one, but add and remove none."
            )


@completes("sections/Craft")
def craft(section, plan):
    fill(
        section,
        RecipeConfigs=[
            {
                "ResultResource": step["item"],
                "CraftTime": step["sec"],
                "IsDisposable": True,
                "RequiredResources": prices(step["price"]),
            }
            for step in steps_of_kind(plan, "craft")
        ],
    )


@completes("sections/Expeditions")
def expeditions(section, plan):
    fill(
        section,
        EnterPrice={
            "id": "EnergyGasoline",
            "value": plan.numbers["expeditions"]["fuel"],
        },
    )


@completes("sections/General")
def general(section, plan):
    fill(
        section,
        InitialMoneyAmount=prices(plan.numbers["start"]),
        PrisonerRestPaymentGap=plan.numbers["safe"]["gap"],
    )


@completes("sections/Inventory")
def inventory(section, plan):
    """Goods can be searched for and bought once the player has a way to get them."""
    items = {item["ItemId"]: item for item in section["Items"]}
    for item in items.values():
        cell = "RewardClaimCellForever" if item["Type"] == "IAP" else "RewardClaimCell"
        fill(item, RewardCellTemplateLink=f"templates/Shared/UI/{cell}.json")

    fuel = plan.numbers["expeditions"]
    fill(
        entry(items, "EnergyGasoline"),
        MaxAmount=fuel["fuel_max"],
        Energy={"RestoreSeconds": fuel["fuel_seconds"]},
    )

    def available_after(item, step):
        segment = plan.last_segment(step)
        fill(entry(items, item), SearchableAfter=segment, ConvertableAfter=segment)

    built_by = {step["at"]: step for step in plan.order if step.get("stage") == 1}
    for id, station in plan.numbers["stations"].items():
        available_after(station["item"], entry(built_by, id))
    for item in plan.numbers["air_drop"]["gives"]:
        available_after(item, built_by["RadioTower_1"])
    for step in steps_of_kind(plan, "craft"):
        before = plan.order[step["n"] - 2]
        if step["chapter"] >= plan.numbers["all_recipes_from_chapter"]:  # so that further slots are of use
            before = next(first for first in plan.order if first["chapter"] == step["chapter"])
        fill(
            entry(items, step["item"]),
            CraftableAfter=before["quest"],
            SearchableAfter=before["quest"],
            ConvertableAfter=plan.last_segment(step),
        )


@completes("sections/UpgradesV2")
def upgrades_v2(section, plan):
    fill(section, Buildings=upgrades.buildings(plan, section["$looks"]))


@completes("sections/LevelUp")
def level_up(section, plan):
    level_ups, icons = upgrades.level_ups(plan, plan.content.read("sections/UpgradesV2.json")["Buildings"])
    fill(section, LevelUps=level_ups, ResultIcons=icons)


@completes("sections/Mine")
def mine(section, plan):
    numbers = plan.numbers["mine"]
    fill(
        section,
        MineWorkDuration=numbers["seconds"],
        StonesInCart=numbers["stones"],
        MaxStonesInHands=numbers["in_hands"],
    )


@completes("sections/NeedsRooms")
def needs_rooms(section, plan):
    uses = plan.numbers["needs"]["uses_per_item"]
    fill(
        section,
        AmountOfProvidesPerItem={room["Type"]: uses for room in section["NeedsRooms"]},
    )


@completes("sections/Player")
def player(section, plan):
    numbers = plan.numbers["player"]
    # The section counts the speed in hundredths of a metre.
    fill(
        section,
        Speed=numbers["speed"] * 100,
        MaxHoldingItems=numbers["carry"],
        CleaningTime=numbers["cleaning"],
        RegistrationTime=numbers["registration"],
        SupplyProductionTime=numbers["supply"],
        RescueWorkerTime=numbers["rescue"],
    )


def prisoner(kind, level, plan):
    numbers = plan.numbers
    shortest, longest, step = level["rest"]
    needs = [room["need"] for room in plan.rooms.values() if room["kind"] == "needs"]
    return {
        "Type": kind["type"],
        "Weight": kind["weight"],
        "MinTime": round(shortest * kind["rest"]),
        "MaxTime": round(longest * kind["rest"]),
        "TimeStep": step,
        "SatisfactionDec": numbers["satisfaction"]["loss_a_second"],
        "SatisfactionActiveNeedDecrease": numbers["satisfaction"]["loss_with_need"],
        "RewardRest": round(level["rest_minute"] * kind["reward"]),
        "RewardRelease": round(level["release"] * kind["reward"]),
        "MinTimeNeedsTrigger": numbers["need_after"],
        "MaxTimeNeedsTrigger": [seconds + numbers["need_spread"] for seconds in numbers["need_after"]],
        "RewardForNeedsRooms": [
            {"NeedsRoomType": need, "Price": round(level[need] * kind["reward"])} for need in needs
        ],
    }


@completes("sections/Prisoners")
def prisoners(section, plan):
    numbers = plan.numbers
    by_level = {
        str(level["level"]): [
            prisoner(kind, level, plan) for kind in numbers["kinds"] if kind["level"] <= level["level"]
        ]
        for level in numbers["prisoners"]
    }
    if list(by_level) != (levels := [str(level) for level in range(1, len(numbers["level_up_dollars"]) + 2)]):
        raise ContentError(f"'prisoners' in world/numbers.json must have the levels 1 to {levels[-1]}, in order.")
    # The first guests leave early, for the quest to clean up after them is open by then.
    short_rest = dict.fromkeys(("MinTime", "MaxTime"), numbers["first_guests_rest"])
    by_level["1"].append(by_level["1"][0] | {"Type": "Tutorial", "Weight": 0} | short_rest)
    fill(
        section,
        Speed=numbers["prisoner_speed"],
        StartSatisfaction=numbers["satisfaction"]["start"],
        MinimumSatisfactionValueForPayment=numbers["satisfaction"]["minimum_to_pay"],
        PrisonersByPrisonLevel=by_level,
    )

    texts = plan.content.read("texts/en.json")

    def names(kind):
        return [
            {
                "Gender": gender,
                "AvailableNames": [key for key in texts if key.startswith(f"popup_prisoners_{gender.lower()}_{kind}_")],
            }
            for gender in ("Male", "Female")
        ]

    fill(
        section["Skins"],
        PrisonersNames=names("name"),
        PrisonersSurnames=names("surname"),
    )


@completes("sections/ProductionStations")
def production_stations(section, plan):
    stations = plan.numbers["stations"]
    # The crew stands idle while it is full.
    crews_own = stations["Level_StationCoal_1"] | {"capacity": plan.numbers["expeditions"]["ashes"]}
    for id, numbers in (stations | {EXPEDITION_COAL_STATION: crews_own}).items():
        station = entry(section["Stations"], id)
        if "pump" in numbers:
            fill(station, Type="Timed", InputTime=numbers["pump"])
        elif "mine" in numbers:
            fill(station, Type="Carry", InputItemId="CopperOre")
        else:
            fill(station, Type="Items", InputItemId=numbers["from"])
        fill(
            station,
            InputCapacity=numbers["capacity"],
            InputItemsCount=numbers["takes"],
            OutputCapacity=numbers["holds"],
            OutputItemsCount=numbers["makes"],
            OutputItemId=numbers["item"],
            CraftTime=numbers["seconds"],
        )


@completes("sections/Safe")
def safe(section, plan):
    check_stages(plan, "1_Safe_1", plan.numbers["safe"]["capacity"])
    fill(
        section,
        SafeLevels=[
            {"Level": stage, "SafeMaxCapacity": capacity}
            for stage, capacity in enumerate(plan.numbers["safe"]["capacity"])
        ],
    )


@completes("sections/ToolsContent")
def tools(section, plan):
    hammer, numbers = section["HammerContent"], plan.numbers["hammer"]
    check_stages(plan, "1_ToolUpgradePoint_1", numbers["damage"])
    for level, damage in side_by_side(hammer["Levels"], numbers["damage"]):
        fill(level, Damage=damage)
    fill(hammer, MultipliersForHitNumber=numbers["multipliers"])
    fill(
        hammer["Booster"],
        ToolBoosterActiveTime=numbers["booster"]["seconds"],
        ToolBoosterDamageScaler=numbers["booster"]["factor"],
    )


@completes("sections/Tutorials")
def tutorials(section, plan):
    fill(section["Lines"]["Main"], Chapters=tutorial.MainLine(plan, section).chapters())
    tutorial.complete(section["Lines"], plan.content)


@completes("sections/Workers")
def workers(section, plan):
    numbers = plan.numbers["workers"]
    slow, fast = numbers["cleaner_seconds"]
    fill(section, RegistrationTime=numbers["clerk_seconds"])
    fill(section["FreeCleaners"], InitialCleaningTime=slow)
    fill(section["FreeCleaners"]["Upgrades"][-1], DecreaseCleaningTime=slow - fast)
    for id, recipe in plan.numbers["stations"].items():
        if name := plan.rooms[id].get("worker"):
            worker = entry(section["ProductionWorkers"], name)
            if "BackpackSize" in worker["Logic"]:
                fill(worker["Logic"], InventoryItem=recipe["from"])
            body = station_workers.template(plan, recipe, worker["Logic"])
            path = f"{station_workers.CHARACTERS}/StationWorkers/{name}"
            fill(worker, TemplateLink=add_template(plan, path, body))


@completes("provider/LevelsContent")
def levels_content(provided, plan):
    built = [id for id in plan.level_ids() if plan.content.exists(f"levels/{id}.json")]
    for group in provided["Groups"]:
        fill(
            group,
            Levels=[f"levels/{id}.json" for id in built if (id == PRISON) == (group["Id"] == "Main")],
        )


@completes("publisher/remote-config")
def remote_config(config, plan):
    fill(
        config["game_settings"],
        DestructibleObjectSettings=[
            {
                "ID": rubble["kind"],
                "MaxHealth": rubble["health"],
                "RewardForStage": [],
                "RewardForDestroy": [{"ResourceItem": item, "Count": count} for item, count in rubble["drops"].items()],
                "MinLevelTool": rubble["hammer"],
                "IconGroup": rubble["kind"],
                "IsChest": rubble.get("chest", False),
                "IsFlammable": rubble.get("burns", False),
                "PlayerSpeedMultiplier": rubble.get("speed", 1),
            }
            for rubble in plan.numbers["rubble"]
        ],
    )


def derive_all(content):
    """Adds all derived files to the content. Returns the plan."""
    try:
        plan = Plan(content)
        if faults := [f"world/plan.json: {fault}." for fault in plan.faults()]:
            raise ContentError("\n".join(faults))
        for id, level in levels.build(plan).items():
            content.add(f"levels/{id}.json", level)
    except KeyError as error:
        raise ContentError(f"content/world: {error} is missing or misspelt.") from error

    for path in content.authored:
        if path.endswith(BASE) and path.removesuffix(BASE) not in COMPLETIONS:
            raise ContentError(f"{path}: Nothing in tools/content/sections.py completes it. Name it without '.base'.")
    for name, complete in COMPLETIONS.items():
        record = content.read(name + BASE)
        try:
            complete(record, plan)
        except (ContentError, ValueError) as error:
            raise ContentError(f"{name}{BASE}: {error}") from None
        except KeyError as error:
            raise ContentError(f"{name}{BASE}: {error} is missing, here or in content/world.") from None
        except IndexError:
            raise ContentError(f"{name}{BASE}: A list is too short, here or in world/numbers.json.") from None
        content.add(
            name + ".json",
            {member: value for member, value in record.items() if not member.startswith("$")},
        )
    return plan
