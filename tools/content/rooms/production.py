"""The halls and the stations. See docs/production.md."""

import math

from rooms import station_workers
from rooms.records import (
    action_point,
    drop_template,
    link,
    pay_spot,
    placed,
    rescuable_worker,
    stages,
    tooltip_zone,
    usual_view,
)
from scenery import FACING, Scenery, around, middle, model_file, point
from zone import SURROUNDINGS, add_template

# By what a station makes: its model, and the height at which its tooltip hangs.
MACHINES = {
    "ResPlank": ("sawmill", 2.7),
    "ResPillar": ("debarker", 2.7),
    "ResIngot": ("furnace", 2.7),
    "ResSheet": ("press", 2.7),
    "ResCork": ("cork_forming", 2.7),
    "ResTape": ("tape_forming", 2.7),
    "ResWater": ("water_tower", 4.2),
    "ResIce": ("refrigerator", 2.7),
    "ResOil": ("pumpjack", 2.7),
    "ResCoal": ("coal_station", 2.7),
    "ResCopper": ("crusher", 2.7),
    "ResCopperWire": ("wire_spooler", 2.7),
}
BUILDING_EFFECT = "templates/Shared/VFX/Level1StreetKeyObjectsBuildigProcessStage.json"

PILE_ROWS, PILE_COLUMNS, PILE_GAP = 3, 2, 0.02


def build_hall(zone, hall):
    centre = middle(hall["rect"])
    door = hall["doors"][0]  # another one leads out to the yard, and is open from the start
    x, z = middle(door)
    place = {"position": point(x - centre[0], z - centre[1])}
    shut = place | {"scale": [1, zone.walls.height_at(door), 1]}
    # A hall that is cleared of rubble before it is bought must let the player in.
    is_open = any(step["kind"] == "clear" and step["at"] == hall["id"] for step in zone.plan.order)
    template = {
        "base": link("ProductionRoom"),
        "children": {
            "Stage0/Door": None if is_open else shut,
            "Stage1/Door": place,
            "Stage1/Furniture": zone.furniture_of(hall["id"], centre),
        },
    }
    zone.add(
        "ProductionRooms",
        {
            "ID": hall["id"],
            "Position": point(*centre),
            "TemplateLink": add_template(zone.plan, f"{SURROUNDINGS}/Halls/{hall['id']}", template),
            "ProductionRoomStageConfigs": stages(centre, {"DisposeOnUpgrade": True}, {}),
            "CurrencyReceiverPlace": pay_spot(hall),
            "CameraViewChanger": usual_view(hall),
        },
    )


def build_station(zone, station):
    recipe = zone.plan.numbers["stations"][station["id"]]
    furniture = zone.furniture_of(station["id"], middle(station["solid"][0]))
    zone.add("ProductionStations", station_record(zone.plan, station, recipe, furniture))


def station_record(plan, station, recipe, furniture=None):
    """`station` is a room of the pattern "station" that looks south, `recipe` an entry of the numbers' "stations"."""
    x, z = centre = middle(station["solid"][0])
    spots = station["spots"]
    _, height = MACHINES[recipe["item"]]
    record = {
        "ID": station["id"],
        "Position": point(*centre),
        "TemplateLink": add_template(
            plan,
            f"{SURROUNDINGS}/Stations/{station['id']}",
            _template(plan, station, recipe, furniture),
        ),
        "BuildingProcessVfx": {"VfxTemplate": BUILDING_EFFECT, "Scale": 0.8},
        "ItemsSpawnPosition": point(x + 0.68, z - 0.6, 0.8),
        "TooltipSpawnPosition": point(*centre, height),
        "CapacityInfoSpawnPosition": point(spots["out"][0] + 0.3, spots["out"][1], 1.3),
        "CurrencyReceiverPlace": pay_spot(station),
        # Round the machine and before it, but not behind the wall at its back.
        "InteractionTooltipZone": tooltip_zone(spots["pay"], 2.2) | {"Center": point(0, 1.1)},
        "Stages": stages(centre, {"DisposeOnUpgrade": True}, {}),
        "Accumulator": _accumulator(station, recipe),
        "ItemStack": _pile(plan, station, recipe),
    }
    if "pump" in recipe:
        record["PlayerInteractionPosition"] = point(*spots["in"])
        record["PlayerInteractionRotation"] = FACING["E"]
    if "rescued" in station:
        rescue = station["rescue"]
        record["RescuableWorker"] = rescuable_worker(
            station["rescued"], rescue, (rescue[0] - 1.1, rescue[1] + 0.4), spots["post"], FACING["N"]
        )
    if "worker" in station:
        record["ProductionWorker"] = station_workers.record(station, recipe)
    return record


def _template(plan, station, recipe, furniture):
    model, _ = MACHINES[recipe["item"]]
    children = {"Stage1/Model": {"ModelView": {"model": model_file(f"stations/{model}_1")}}}
    if furniture:
        children["Stage1/Furniture"] = furniture
    if "stock" in station["spots"]:
        stock = _stock(plan, recipe["from"], *station["spots"]["stock"])
        children["Stage1/Stock"] = stock.as_object(middle(station["solid"][0]))
    base = recipe.get("base", "PumpStation" if "pump" in recipe else "ProductionStation")
    return {"base": link(base), "children": children}


def _stock(plan, item, x, z):
    """Where the station's worker fetches his loads: a pallet, stacked too neatly to be taken for rubble."""
    drop = drop_template(plan, item)
    model = drop["ModelView"]["model"].removeprefix("models/").removesuffix(".glb")
    height = drop["BoxCollider"]["size"][1]
    scenery = Scenery()
    scenery.put("stations/site_planks", x, z, scale=[1, 0.4, 1.2])
    scenery.block(around(x, z, 1.6, 1.1))
    for floor, columns in enumerate(((-0.5, 0, 0.5), (-0.25, 0.25))):
        for dx in columns:
            for dz in (-0.25, 0.25):
                scenery.put(model, x + dx, z + dz, y=0.17 + floor * height * 0.85)
    return scenery


def _accumulator(station, recipe):
    id, spot = station["input"], station["spots"]["in"]
    record = {"ID": id, "Position": point(*spot)}
    if "pump" in recipe:
        record["ActionPointConfig"] = action_point(
            f"{id}_ActionPoint",
            "ProductionStation",
            spot,
            InteractOnStop=True,
            KeepOnComplete=True,
        )
    if "mine" in recipe:
        record["ItemReceiverConfig"] = {
            "ID": f"{id}_ItemReceiver",
            "Position": point(*spot),
            "Cooldown": 0.2,
            "CarrierTypes": ["Player"],
            "CarryType": "CopperOre",
        }
    return record


def _pile(plan, station, recipe):
    x, z = station["spots"]["out"]
    width, _, depth = drop_template(plan, recipe["item"])["BoxCollider"]["size"]
    floor = PILE_ROWS * PILE_COLUMNS
    return {
        "ID": station["stack"],
        **placed("GoodsPile", (x, z)),
        "FirstMoneyPosition": point(
            x - (width + PILE_GAP) * (PILE_COLUMNS - 1) / 2,
            z - (depth + PILE_GAP) * (PILE_ROWS - 1) / 2,
            0.02,
        ),
        "AnimationType": "Arch",
        "Rows": PILE_ROWS,
        "Cols": PILE_COLUMNS,
        # A collector counts a piece as one unit, so no two may merge, also if a batch ends on a full pile.
        "MaxCountOfMoney": floor * math.ceil((recipe["holds"] + 2) / floor),
        "DistanceBtwRows": PILE_GAP,
        "DistanceBtwCols": PILE_GAP,
    }
