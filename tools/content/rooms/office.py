"""The office and its safe."""

from rooms.furnishing import S, stand_in
from rooms.records import action_point, pay_spot, placed, stages, usual_view
from scenery import middle
from walls import THICKNESS


def build(zone, room):
    centre = middle(room["rect"])
    _furnish(zone, room)
    (safe,) = zone.rooms_of_kind("safe")
    zone.add(
        "OfficeRooms",
        {
            "ID": room["id"],
            **placed("OpenRoom", centre),
            "Stages": stages(centre, {}),
            "CameraViewChanger": usual_view(room),
            "SafeConfig": _safe(safe),
        },
    )


def _safe(safe):
    x, z = middle(safe["solid"][0])
    return {
        "ID": safe["id"],
        **placed("Safe", (x - THICKNESS / 2, z), S),
        "ActionPointConfig": action_point(f"{safe['id']}_ActionPoint", "Safe", safe["spots"]["action"]),
        "CurrencyReceiverPlace": pay_spot(safe),
    }


def _furnish(zone, room):
    x0, z0, x1, z1 = room["rect"]
    stand_in(zone, "rooms/director_desk_1", room)
    zone.scenery.put("rooms/cell_rug_3", x0 + 2, z0 + 4.6, S, [1.3, 0.3, 1.3])
    for x, z in ((x0 + 0.65, z1 - 0.65), (x0 + 0.65, z0 + 1), (x1 - 0.65, z0 + 1)):
        zone.scenery.put_solid("rooms/house_plant", x, z, (0.5, 0.5), scale=1.2)
