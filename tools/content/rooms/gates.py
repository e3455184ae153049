"""The entrance gates."""

from rooms.records import placed, stages
from scenery import FACING, point


def build(zone, room):
    zone.add("GatesConfig", _record(room))


def _record(room):
    x0, _, x1, z = room["rect"]
    spot = (x0 + x1) / 2, z
    return {
        "ID": room["id"],
        **placed("Gates", spot, FACING["S"]),
        "Stages": stages(spot, {"DisposeOnUpgrade": True}, {}),
        "InteractionTooltipZone": {
            "Position": point(spot[0], z + 1.5),
            "Radius": 2,
            "Template": "templates/Shared/Templates/TooltipInteractionZone.json",
        },
    }
