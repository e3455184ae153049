"""The workshop. See docs/workshop-and-drops.md."""

from rooms.records import placed, stages, zone_around
from scenery import middle


def build(zone, room):
    centre = middle(room["solid"][0])
    zone.add(
        "WorkshopConfigs",
        {
            "ID": room["id"],
            **placed("Workshop", centre),
            "Stages": stages(centre, {"DisposeOnUpgrade": True}, {}),
            "KeyUpgradeInteractionTooltipZone": zone_around(room, 3.1),
            "CraftInteractionTooltipZone": zone_around(room, 3.1),
        },
    )
