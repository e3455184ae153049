"""Laundry, kitchen and laboratory, and their machines. NOT BUILT YET: scenery only."""

from rooms.furnishing import hang_sign, shut_doors, stand_on

# The sign and the shelves of the supply rooms, and the machine for each need.
SUPPLIES = {
    "1_Laundry_1": ("laundry", ["shelf_robes", "shelf_towels"]),
    "1_Kitchen_1": ("kitchen", ["shelf_pots"]),
    "MedkitLaboratory": ("laboratory", ["shelf_medkits"]),
}
UNITS = {
    "ShowerRoom": "robe_washer_1",
    "Gym": "towel_press_1",
    "Canteen": "stove_1",
    "FirstAidStation": "lab_bench_1",
}


def build(zone, room):
    sign, shelves = SUPPLIES[room["id"]]
    hang_sign(zone, room, sign)
    for shelf, solid in zip(shelves, room["solid"]):
        stand_on(zone, f"rooms/{shelf}", solid)
    shut_doors(zone, room, "rooms/room_door")


def build_unit(zone, unit):
    stand_on(zone, f"rooms/{UNITS[unit['need']]}", unit["solid"][0])
