"""The office and its safe. NOT BUILT YET: scenery only."""

from rooms.furnishing import shut_doors, stand_in, stand_on


def build(zone, room):
    stand_in(zone, "rooms/director_desk_1", room)
    shut_doors(zone, room, "rooms/room_door")


def build_safe(zone, safe):
    stand_on(zone, "rooms/office_safe_1", safe["solid"][0])
