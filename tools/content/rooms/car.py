"""The truck that drives to the expeditions."""

from rooms.records import action_point, placed
from scenery import middle, point

# From its middle: whoever touches it, on any side, is well inside.
REACH = 3.6


def build(zone, room):
    centre = middle(room["solid"][0])
    zone.add(
        "ExpeditionCars",
        {
            "ID": room["id"],
            **placed("ExpeditionCar", centre),
            "ActionPointConfig": action_point(
                f"{room['id']}_ActionPoint",
                "ExpeditionsTravel",
                room["spots"]["action"],
                TriggerEnterRequired=True,
                InteractOnStop=True,
                KeepOnComplete=True,
            ),
            "BuildingProcessVfx": {
                "VfxTemplate": "templates/Shared/VFX/Level1StreetKeyObjectsBuildigProcessStage_ParkingHub.json",
                "Scale": [0.95, 0.8, 0.75],
            },
            "InteractionTooltipZone": {
                "Position": point(*centre),
                "Radius": REACH,
                "Template": "templates/Shared/Templates/TooltipInteractionZone.json",
            },
        },
    )
