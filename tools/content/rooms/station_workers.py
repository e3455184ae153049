"""The paid workers of the stations. See docs/production.md."""

from rooms.records import drop_template
from scenery import FACING, point

CHARACTERS = "Prison/Templates/Characters"
HANDS = "Model/hips/torso/carry"

# His model, by what the station makes.
TRADES = {
    "ResPlank": "lumberjack",
    "ResIngot": "blacksmith",
    "ResSheet": "metal_worker",
    "ResCork": "cork_maker",
    "ResTape": "tape_maker",
    "ResWater": "pipe_fitter",
    "ResIce": "courier",
    "ResOil": "driller",
    "ResCoal": "loader",
    "ResCopper": "pit_miner",
    "ResCopperWire": "winder",
}


def record(station, recipe):
    spots = station["spots"]
    return {
        "ID": station["worker"],
        "Worker": station["worker"],
        "SpawnPosition": point(*spots["worker"]),
        "SpawnRotation": FACING["S"],
        "PickupPosition": point(*spots["pickup"]),
        "PickupRotation": FACING["W" if "stock" in spots else "N"],
        "DropoffPosition": point(*spots["dropoff"]),
        "DropoffRotation": FACING["N" if "pump" in recipe else "E"],
    }


def template(plan, recipe, logic):
    """His body, with the load that his logic shows. `logic` is his record in the section "Workers"."""
    model = f"models/characters/{TRADES[recipe['item']]}.glb"
    body = {"children": {"Model": {"ModelView": {"model": model}}}}
    if "pump" in recipe:
        return {"base": f"{CHARACTERS}/PumpWorker", **body}

    if "BackpackSize" in logic:
        pieces = _pieces(plan, recipe, logic["BackpackSize"], 0.62)
        body["ItemCollectorWorkerView"] = {"items": list(pieces)}
        base = "CollectorWorker"
    else:
        pieces = _pieces(plan, recipe, logic["MaxCarryItems"], 0.9)
        base = "CarryWorker"
    body["children"][f"{HANDS}/Load"] = {"children": pieces}
    return {"base": f"{CHARACTERS}/{base}", **body}


def _pieces(plan, recipe, count, scale):
    """Two side by side, floor upon floor."""
    if "from" in recipe:
        drop = drop_template(plan, recipe["from"])
        model, (width, height, _) = drop["ModelView"]["model"], drop["BoxCollider"]["size"]
    else:
        model, width, height = "models/goods/copper_ore.glb", 0.42, 0.3
    return {
        f"Piece{index}": {
            "position": point((index % 2 - 0.5) * width * scale, 0, index // 2 * height * scale),
            "scale": scale,
            "ModelView": {"model": model, "inSurroundings": False},
        }
        for index in range(count)
    }
