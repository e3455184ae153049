"""The workshop. NOT BUILT YET: scenery only."""

from rooms.furnishing import stand_in


def build(zone, room):
    stand_in(zone, "stations/workshop_1", room)
