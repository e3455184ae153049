"""The mine. NOT BUILT YET: scenery only."""

from rooms.furnishing import stand_in


def build(zone, room):
    stand_in(zone, "stations/mine_1", room)
