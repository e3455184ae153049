"""The workshop. See docs/workshop-and-drops.md."""

from rooms.records import placed, stages, tooltip_zone, zone_around
from scenery import middle


def build(zone, room):
    centre = middle(room["solid"][0])
    zone.add(
        "WorkshopConfigs",
        {
            "ID": room["id"],
            **placed("Workshop", centre),
            "Stages": stages(centre, {"DisposeOnUpgrade": True}, {}),
            "KeyUpgradeInteractionTooltipZone": tooltip_zone(room["spots"]["pay"], 1.8),
            "CraftInteractionTooltipZone": zone_around(room, 3.1),
        },
    )
