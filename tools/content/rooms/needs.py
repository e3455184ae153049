"""Shower, canteen, gym and first aid. NOT BUILT YET: scenery only."""

from rooms.furnishing import hang_sign, holds_rubble, shut_doors
from scenery import FACING, middle
from walls import THICKNESS

# What the rooms of needs hold: their sign, shelf and places.
NEEDS = {
    "ShowerRoom": ("shower", "shelf_robes", ["rooms/shower_place_1"]),
    "Canteen": ("canteen", "shelf_pots", ["rooms/canteen_place_1"]),
    "Gym": (
        "gym",
        "shelf_towels",
        ["props/gym_bench", "rooms/gym_boards", "rooms/gym_hoop", "props/gym_bar"],
    ),
    "FirstAidStation": ("aid", "shelf_medkits", ["rooms/aid_place_1"]),
}


def build(zone, room):
    sign, shelf, places = NEEDS[room["need"]]
    hang_sign(zone, room, sign)
    shut_doors(zone, room, "rooms/room_door")
    if holds_rubble(zone, room):
        return
    x, z = middle(room["solid"][0])
    zone.scenery.put(f"rooms/{shelf}", x + THICKNESS / 2, z, FACING["E"])
    _, _, x1, z1 = room["rect"]
    for index, (x, z) in enumerate(room["spots"]["places"]):
        at_east_wall = x1 - x < 1
        zone.scenery.put(
            places[index % len(places)],
            min(x, x1 - 0.67),
            min(z, z1 - 0.67),
            FACING["W" if at_east_wall else "S"],
        )
