"""Laundry, kitchen and laboratory, with their shelves, machines and workers."""

from rooms.furnishing import S, back_to_wall, hang_sign
from rooms.records import action_point, pay_spot, placed, stages, usual_view
from rooms.shelves import supply_shelf, trash_box
from scenery import middle, point

SIGNS = {
    "1_Laundry_1": "laundry",
    "1_Kitchen_1": "kitchen",
    "MedkitLaboratory": "laboratory",
}


def build(zone, room):
    hang_sign(zone, room, SIGNS[room["id"]])
    zone.add("SupplyRooms", _record(zone, room))


def _record(zone, room):
    centre = middle(room["rect"])
    units = [unit for unit in zone.rooms_of_kind("unit") if unit["room"] == room["id"]]
    # One shelf for each need that its machines serve, in their order.
    needs = dict.fromkeys(unit["need"] for unit in units)
    shelves = [
        supply_shelf(zone, id, need, solid, shelf["spot"])
        for (id, shelf), need, solid in zip(room["shelves"].items(), needs, room["solid"], strict=True)
    ]
    return {
        "ID": room["id"],
        **placed("OpenRoom", centre),
        "CameraViewChanger": usual_view(room),
        "Stages": stages(
            centre,
            {
                "Shelves": shelves,
                "SupplyUnits": [_unit(zone, unit) for unit in units],
                "TrashBoxConfig": [trash_box(room)],
            },
        ),
    }


def _unit(zone, unit):
    """Its stages are those that the plan sells: a unit with a paid worker lacks the one that brings a free worker."""
    id, spots = unit["id"], unit["spots"]
    spot, turn = back_to_wall(zone, unit["solid"][0])
    last = max(step.get("stage", 0) for step in zone.plan.order if step.get("at") == id)
    return {
        "ID": id,
        "NeedsType": unit["need"],
        **placed(f"SupplyUnits/{unit['need']}", spot, turn),
        "Stages": stages(spot, *[{}] * (last + 1)),
        "CurrencyReceiverPlace": pay_spot(unit),
        "ActionPoint": action_point(f"{id}_ActionPoint", "SupplyUnit", spots["action"], KeepOnComplete=True),
        "ProductionWorker": {
            "ID": unit["worker"],
            "Worker": unit["worker"],
            "SpawnPosition": point(*spots["wait"]),
            "SpawnRotation": S,
        },
    }
