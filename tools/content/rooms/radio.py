"""The radio tower. See docs/workshop-and-drops.md."""

from rooms.records import building_effect, placed, stages, zone_around
from scenery import middle, point


def build(zone, room):
    centre = middle(room["solid"][0])
    zone.add(
        "RadioTowers",
        {
            "ID": room["id"],
            **placed("RadioTower", centre),
            "Stages": stages(centre, {"DisposeOnUpgrade": True}, {}),
            "BoxPositionConfig": {"Position": point(*room["spots"]["drop"])},
            "BuildingProcessVfx": building_effect(0.9),
            "InteractionTooltipZone": zone_around(room, 2.7),
        },
    )
