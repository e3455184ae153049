"""The office and its safe."""

from rooms.furnishing import S
from rooms.records import action_point, link, pay_spot, placed, stages, usual_view
from scenery import middle
from walls import THICKNESS


def build(zone, room):
    centre = middle(room["rect"])
    (desk,) = room["solid"]
    zone.scenery.put("rooms/director_desk_1", *middle(desk), S)
    zone.scenery.block(desk)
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
        "ActionPointConfig": action_point(
            f"{safe['id']}_ActionPoint", "Safe", safe["spots"]["action"], TemplateLink=link("SafeActionPoint")
        ),
        "CurrencyReceiverPlace": pay_spot(safe),
    }
