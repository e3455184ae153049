"""The truck that drives to the expeditions."""

from rooms.furnishing import stand_in
from scenery import middle, point


def build(zone, room):
    """NOT BUILT YET: only its place, which is the way to every other level."""
    stand_in(zone, "vehicles/expedition_car_1", room)
    zone.add(
        "ExpeditionCars",
        {
            "ID": room["id"],
            "Position": point(*middle(room["solid"][0])),
            "TemplateLink": "",
        },
    )
