"""What stands in the prison's rooms as scenery, and the fog over closed ground."""

from scenery import FACING, Scenery, middle, model_file, point
from walls import THICKNESS, interior_of

S = FACING["S"]

# What the rooms of needs hold: their sign, shelf and places.
NEEDS = {
    "ShowerRoom": ("shower", "shelf_robes", ["rooms/shower_place_1"]),
    "Canteen": ("canteen", "shelf_pots", ["rooms/canteen_place_1"]),
    "Gym": ("gym", "shelf_towels", ["props/gym_bench", "rooms/gym_boards", "rooms/gym_hoop", "props/gym_bar"]),
    "FirstAidStation": ("aid", "shelf_medkits", ["rooms/aid_place_1"]),
}
# The sign and the shelves of the supply rooms, and the machine for each need.
SUPPLIES = {
    "1_Laundry_1": ("laundry", ["shelf_robes", "shelf_towels"]),
    "1_Kitchen_1": ("kitchen", ["shelf_pots"]),
    "MedkitLaboratory": ("laboratory", ["shelf_medkits"]),
}
UNITS = {"ShowerRoom": "robe_washer_1", "Gym": "towel_press_1", "Canteen": "stove_1", "FirstAidStation": "lab_bench_1"}

# What stands on the solid of a room: by id, else by kind.
FIXTURES = {
    "office": "rooms/director_desk_1",
    "safe": "rooms/office_safe_1",
    "workbench": "stations/workbench_1",
    "tool": "stations/tool_point_1",
    "station": "stations/site_ground",
    "mine": "stations/mine_1",
    "workshop": "stations/workshop_1",
    "radio": "stations/radio_tower_1",
    "car": "vehicles/expedition_car_1",
    "1_ExpeditionStand_1": "rooms/expedition_stand_1",
    "1_CleanersStand_1": "rooms/cleaners_stand_1",
    "CaravanCar_Truck": "vehicles/caravan_truck_1",
    "CaravanCar_Tank": "vehicles/caravan_tank_1",
    "CaravanCar_SuppliesTrailer": "vehicles/caravan_supplies_1",
    "CaravanCar_CargoTrailer": "vehicles/caravan_cargo_1",
    "CaravanCar_CommunicationCar": "vehicles/caravan_radio_1",
}
RUBBLE = ["wild/rubble_crate_1", "wild/rubble_barrel_1", "wild/rubble_tyre_stack_1", "wild/rubble_crate_1"]

FOG_HEIGHT = 0.9
# Blue, so that white cards stand out against it. Grey clouds look like rocks.
FOG_TINT = "#D6E6FF"


def furnish(scenery, room, grounds, walls):
    """The registration, and the rooms that only stand there so far, behind shut doors."""
    kind = room["kind"]
    if kind == "registration":
        _furnish_registration(scenery, room)
    elif kind == "needs":
        _furnish_needs_room(scenery, room)
    elif kind == "supply":
        sign, shelves = SUPPLIES[room["id"]]
        _hang_sign(scenery, room, sign)
        for shelf, solid in zip(shelves, room["solid"]):
            _stand_on(scenery, f"rooms/{shelf}", solid, grounds)
    elif kind == "production":
        _leave_stock(scenery, room)
    elif kind == "station" and "room" in room:
        _stand_on(scenery, FIXTURES[kind], room["solid"][0], grounds)
    elif kind == "unit":
        _stand_on(scenery, f"rooms/{UNITS[room['need']]}", room["solid"][0], grounds)
    elif model := FIXTURES.get(room["id"]) or FIXTURES.get(kind):
        _stand_on(
            scenery,
            model,
            room["solid"][0],
            grounds,
            None if kind in ("safe", "workbench", "tool") else room.get("face", "S"),
        )

    if kind == "workbench":
        _leave_stock(scenery, room)
    if interior_of(room) and kind in ("needs", "supply", "office", "workbench", "production"):
        _shut_doors(scenery, room, walls)


def _furnish_registration(scenery, room):
    x0, z0, x1, z1 = room["rect"]
    scenery.put_solid("rooms/lockers", x1 - 2.7, z1 - 0.5, (1.8, 0.5))
    scenery.put_solid("props/registration_desk", x1 - 1.5, z1 - 2.6, (2, 0.8))
    scenery.put_solid("props/lamp", x1 - 1.4, z1 - 0.55, (0.4, 0.4))
    for x, z in ((x1 - 0.65, z1 - 0.65), (x1 - 0.6, z0 + 0.9), (x0 + 4.5, z0 + 0.7)):
        scenery.put_solid("rooms/house_plant", x, z, (0.5, 0.5), scale=1.2)
    scenery.put_solid("props/bench", x1 - 0.55, z0 + 2.6, (1.7, 0.5), FACING["W"])
    scenery.put_solid("props/bench", x0 + 3.1, z0 + 0.6, (1.7, 0.5))
    scenery.put("rooms/cell_rug_3", x1 - 2.3, z0 + 2.9, S, [1.35, 0.3, 1.35])
    for x, z in room["spots"]["queue"]:
        scenery.put("rooms/runner", x, z)


def _furnish_needs_room(scenery, room):
    sign, shelf, places = NEEDS[room["need"]]
    _hang_sign(scenery, room, sign)
    x, z = middle(room["solid"][0])
    scenery.put(f"rooms/{shelf}", x + THICKNESS / 2, z, FACING["E"])
    _, _, x1, z1 = room["rect"]
    for index, (x, z) in enumerate(room["spots"]["places"]):
        at_east_wall = x1 - x < 1
        scenery.put(
            places[index % len(places)], min(x, x1 - 0.67), min(z, z1 - 0.67), FACING["W" if at_east_wall else "S"]
        )


def _leave_stock(scenery, hall):
    """In the south corners, away from the machines."""
    x0, z0, x1, _ = hall["rect"]
    scenery.put_solid("stations/site_planks", x0 + 1.3, z0 + 1.2, (1.6, 0.9))
    scenery.put_solid("props/crate", x0 + 0.8, z0 + 2.3, (0.9, 0.9))
    for x, z in ((x1 - 0.7, z0 + 1), (x1 - 1.5, z0 + 0.9), (x1 - 0.7, z0 + 1.8)):
        scenery.put_solid("props/barrel", x, z, (0.7, 0.7))


def _hang_sign(scenery, room, name):
    _, _, x1, z1 = room["rect"]
    scenery.put(f"rooms/room_sign_{name}", x1 - 1, z1, S)


def _stand_on(scenery, model, solid, grounds, face=None):
    """Without a `face`, it stands with its back to the wall that it touches."""
    x, z = middle(solid)
    if face is None:
        x0, z0, x1, z1 = grounds.room_at(x, z)["rect"]
        face = "E" if solid[0] == x0 else "W" if solid[2] == x1 else "S"
        x += {"E": 1, "W": -1, "S": 0}[face] * THICKNESS / 2
        z -= THICKNESS / 2 if face == "S" else 0
    scenery.put(model, x, z, FACING["S" if face == "N" else face])
    scenery.block(solid)


def _shut_doors(scenery, room, walls):
    model = "rooms/room_door" if room["kind"] in ("needs", "supply", "office") else "rooms/hall_door"
    for door in room["doors"]:
        x0, z0, x1, z1 = door
        # A door between two rooms belongs to the western one.
        if not x0 == x1 == room["rect"][0]:
            scenery.put_solid(
                model, *middle(door), (2, THICKNESS), S if z0 == z1 else FACING["E"], [1, walls.height_at(door), 1]
            )


def closed_block(block):
    """A building site, shut at both ends."""
    scenery = Scenery()
    x, z = middle(block["rect"])
    for door in block["doors"]:
        door_x, door_z = middle(door)
        inward = 0.3 if door_z < z else -0.3
        for dx in (-0.9, 0.9):
            scenery.put_solid("stations/site_barrier", door_x + dx, door_z + inward, (2, 0.5))
    scenery.put("stations/site_planks", x - 0.7, z - 1.4, 100)
    scenery.put("stations/site_cement", x + 0.7, z + 0.6, S)
    scenery.put("stations/site_cone", x + 1, z - 2.2)
    scenery.put("stations/site_cone", x - 0.9, z + 2)
    return scenery


def open_block(block):
    """Its letter lies on the street before it."""
    scenery = Scenery()
    x, z = middle(block["doors"][0])
    scenery.put(f"rooms/block_sign_{block['name'].lower()}", x, z - 1.3, S)
    return scenery


def fog_template(rect, rubble):
    """Clouds over a rectangle, and a wall around them. `rubble` is the rectangle of what bars the way in, or None."""
    x0, z0, x1, z1 = rect
    width, depth = x1 - x0, z1 - z0
    cloud_width, cloud_depth = (12, 4) if depth <= 4 else (6, 8) if width <= 6 else (12, 8)
    count = max(1, round(width / cloud_width))
    clouds = {}
    for index in range(count):
        clouds[f"Cloud{index}"] = {
            "position": point(width * ((index + 0.5) / count - 0.5), 0),
            "rotation": 180 * (index % 2),
            "scale": [round(width / count / cloud_width, 3), FOG_HEIGHT, depth / cloud_depth],
            "ModelView": {
                "model": model_file(f"wild/fog_{cloud_width}x{cloud_depth}"),
                "tint": FOG_TINT,
                "castsShadow": False,
                "inSurroundings": False,
            },
        }

    scenery = Scenery()
    scenery.block_player(rect)
    if rubble:
        scenery.block_player(rubble)
        squares = [(x + 0.5, z + 0.5) for x in range(rubble[0], rubble[2]) for z in range(rubble[1], rubble[3])]
        for index, (x, z) in enumerate(squares):
            scenery.put(RUBBLE[index % len(RUBBLE)], x, z, S + 9 * (index % 3 - 1), 0.85)
    return {
        "FogOfDestructibleView": {"stageRenderers": list(clouds)},
        "children": {**clouds, "Wall": scenery.as_object(parent_at=middle(rect))},
    }
