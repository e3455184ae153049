"""The stand of a booster."""

from scenery import FACING, point


def build(zone, stand):
    zone.add(
        "BoosterPlaces",
        {
            "ID": stand["id"],
            "BoosterPlaceType": "Hammer",
            "InGamePointType": "Static",
            "Position": point(*stand["spots"]["action"]),
            "Rotation": FACING["S"],
        },
    )
