"""The radio tower. NOT BUILT YET: scenery only."""

from rooms.furnishing import stand_in


def build(zone, room):
    stand_in(zone, "stations/radio_tower_1", room)
