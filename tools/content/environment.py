"""The prison's environment: all floors and walls, the streets, the road with its bus, and the land around them."""

import random

from plan import inside
from scenery import FACING, Scenery, around, distance_to, middle, point
from walls import OUTER_FENCE, THICKNESS, TILE, YARD_FENCE, Walls, interior_of, sides, tiles

# How far the land reaches beyond the fence: further than the camera sees, in a wide window too.
LAND_MARGIN = 36
LAND_TILE = 4
ROAD_PIECE = 4
TREES = ["props/tree"] * 4 + ["wild/tree_pine"] * 2 + ["wild/tree_birch", "wild/tree_poplar", "wild/tree_blossom"]
UNDERGROWTH = ["props/bush"] * 3 + ["props/rock"]
GRASS, SAND, CONCRETE = "props/floor_grass", "props/floor_yard", "props/floor_concrete"
ASPHALT, EARTH, GRAVEL, PAVING = (f"yards/floor_{name}" for name in ("asphalt", "earth", "gravel", "paving"))
# All other yards are lawns.
PAVED_YARDS = {
    "Yard_Parking": ASPHALT,
    "Yard_Caravan": ASPHALT,
    "Yard_Coal": GRAVEL,
    "Yard_Workshop": PAVING,
    "Yard_Mine": EARTH,
    "Yard_Oil": GRAVEL,
}
# Their tiles are turned at random, so that the specks make no pattern.
NATURAL = (GRASS, EARTH, GRAVEL)

# Decor keeps this far from every spot and door.
ELBOW_ROOM = 0.7


def _apron(station):
    """On a lawn, the whole tiles under it and before it are paved."""
    x0, z0, x1, z1 = station["rect"]
    return [x0 - x0 % TILE, z0 - z0 % TILE, x1 + x1 % TILE, z1 - z1 % TILE]


class Environment:
    def __init__(self, grounds, spots_in_sight):
        self._grounds = grounds
        self._scenery = Scenery()
        self._random = random.Random(1)
        self.walls = self._plan_walls(spots_in_sight)

    def template(self):
        self._lay_floors()
        self.walls.build(self._scenery)
        self._furnish_streets()
        self._grounds.furniture.put_standing(self._scenery)
        self._lay_road()
        self._grow_land()
        return {
            "base": "Prison/Templates/LevelEnvironment/Environment",
            "Timeline": {"moves": [{"Target": "Bus", "Keys": self._bus_keys()}]},
            "children": {"Scenery": self._scenery.as_object()},
        }

    def _plan_walls(self, spots_in_sight):
        grounds = self._grounds
        walls = Walls(spots_in_sight)
        for room in filter(interior_of, grounds.rooms):
            walls.add_room(room)
        x0, _, x1, _ = grounds.gates["rect"]
        walls.open_for_gate((x0, grounds.rect[1], x1, grounds.rect[1]))
        for line in grounds.data["drives"]:
            walls.open_for_gate(tuple(line))
        for line in sides(grounds.rect).values():
            walls.add(OUTER_FENCE, line)
        for line in grounds.data["walls"]:
            walls.add(YARD_FENCE, line)
        return walls

    def _lay_floors(self):
        grounds = self._grounds
        floors = {}
        for area in grounds.areas.values():
            if area["kind"] != "road":
                floor = PAVED_YARDS.get(area["id"], GRASS) if area["kind"] == "yard" else SAND
                floors |= dict.fromkeys(tiles(area["rect"]), floor)
        gate_x0, _, gate_x1, _ = grounds.gates["rect"]
        _, yard_z0, _, yard_z1 = grounds.areas["Forecourt"]["rect"]
        floors |= dict.fromkeys(tiles([gate_x0, yard_z0, gate_x1, yard_z1]), SAND)
        for room in grounds.rooms:
            if room["kind"] == "station" and floors.get(tiles(_apron(room))[0]) == GRASS:
                floors |= dict.fromkeys(tiles(_apron(room)), PAVING)
        floors |= dict.fromkeys(tiles(self._pavement()), CONCRETE)
        for room in filter(interior_of, grounds.rooms):
            floors |= dict.fromkeys(tiles(room["rect"]), interior_of(room)[1])
        for (x, z), model in floors.items():
            self._scenery.put(model, x, z, self._any_quarter() if model in NATURAL else 0)

        x0, _, x1, z1 = grounds.rect
        curb = self._pavement()[1]
        self._scenery.lay_ground([x0, curb, x1, z1])
        # The player may step out of the gate, as far as the bus stop.
        west, _, east, _ = grounds.areas["Forecourt"]["rect"]
        for rect in (
            [west, curb - 1, east, curb],
            [west - 1, curb - 1, west, yard_z0],
            [east, curb - 1, east + 1, yard_z0],
        ):
            self._scenery.block_player(rect)

    def _pavement(self):
        x0, _, x1, _ = self._grounds.areas["Road"]["rect"]
        _, z0, _, z1 = self._grounds.areas["Pavement"]["rect"]
        return [x0, z0, x1, z1]

    def _furnish_streets(self):
        """What is low stands on the north side, where no wall hides it. Lanterns come with the blocks."""
        furniture = [
            ("rooms/flower_box", (2, 0.7)),
            ("rooms/street_bench", (2.4, 0.6)),
            ("rooms/hedge", (2, 0.55)),
        ]
        west, _, east, _ = self._grounds.rect
        cells = [room["rect"] for room in self._grounds.rooms if room["kind"] == "cell"]
        rows = sorted({area["rect"][3] for area in self._grounds.areas.values() if area["id"].startswith("Street")})
        for row, z in enumerate(rows):
            for lot, x in enumerate(range(west, east, 12)):
                for along in (2, 10):
                    model, size = furniture[(row + lot + 1) % len(furniture)]
                    # Before bars it would look like part of the cell.
                    if not any(inside(cell, (x + along, z + 1)) for cell in cells):
                        self._put_if_free(model, x + along, z - 0.2 - size[1] / 2, size)

    def _put_if_free(self, model, x, z, size):
        if self._grounds.is_free(around(x, z, *size), ELBOW_ROOM):
            self._scenery.put_solid(model, x, z, size)

    def _lay_road(self):
        scenery = self._scenery
        road = self._grounds.areas["Road"]["rect"]
        x0, z0, x1, z1 = road
        z = middle(road)[1]
        stop_x = self._grounds.data["bus"]["stop"][0]
        for x in range(x0 + ROAD_PIECE // 2, x1, ROAD_PIECE):
            piece = "bay" if abs(x - stop_x) < ROAD_PIECE else "crossing" if x == -ROAD_PIECE // 2 else "straight"
            scenery.put(f"wild/road_{piece}", x, z, FACING["S"])
        scenery.put("wild/road_tunnel", x0, z, 0)
        scenery.put("wild/road_tunnel", x1, z, 180)

        for line in self._grounds.data["drives"]:
            scenery.put_solid("yards/drive_gate", *middle(line), (4.4, THICKNESS), wall=True)
        for x in (*range(-9, x0 + 6, -12), *range(9, x1 - 6, 12)):
            scenery.put("rooms/lantern", x, z1 + 0.4, FACING["S"])
        scenery.put_alone("wild/sign_prison", -5.6, z1 + 0.5, fades=True)
        scenery.block(around(-5.6, z1 + 0.5, 0.2, 0.2))
        scenery.put_solid("rooms/flower_box", -3.9, z1 + 1.35, (2, 0.7))
        for x in range(x0 + 5, x1 - 4, 3):
            scenery.put(
                self._random.choice(UNDERGROWTH),
                x + self._random.uniform(-1, 1),
                z0 - self._random.uniform(0.9, 1.8),
                self._random.randrange(360),
            )
        scenery.put("wild/sign_slow", 15, z1 + 0.5, FACING["S"])
        scenery.put("wild/billboard", 36, z1 + 3.5, FACING["S"])

    def _bus_keys(self):
        """It comes at an even speed, and brakes on the last stretch."""
        *way, stop = self._grounds.data["bus"]["path"]
        keys = [
            {"At": 0, "Position": point(*way[0])},
            {"At": 0.6, "Position": point(*way[-1])},
        ]
        return keys + [{"At": 1.6, "Position": point(*stop), "Ease": "OutQuad"}]

    def _grow_land(self):
        x0, z0, x1, z1 = self._grounds.rect
        road = self._grounds.areas["Road"]["rect"]
        built = [self._grounds.rect, [road[0], road[1], road[2], z0]]
        land = [
            x0 - LAND_MARGIN,
            road[1] - LAND_MARGIN // 3 * 2,
            x1 + LAND_MARGIN,
            z1 + LAND_MARGIN // 3 * 2,
        ]

        landmarks = [
            ("wild/town_1", -17, z1 + 10, 17, 4),
            ("wild/town_2", 1, z1 + 10, 17, 4),
            ("wild/town_3", 19, z1 + 11, 16, 6),
            ("wild/hill_2", x0 - 19, 10, 22, 12),
            ("wild/hill_1", x0 - 12, 40, 14, 9),
            ("wild/hill_2", x1 + 18, 44, 22, 12),
            ("wild/hill_1", x1 + 12, 14, 14, 9),
            ("wild/hill_3", x0 - 18, z1 + 12, 26, 16),
        ]
        for model, x, z, *_ in landmarks:
            self._scenery.put(model, x, z, FACING["S"])
        taken = built + [around(*landmark[1:]) for landmark in landmarks]
        taken += [around(x, middle(road)[1], 20, 15) for x in (road[0], road[2])]
        taken += self._grounds.furniture.solids
        # Trees right south of the road would hide it, and those north of it the billboard.
        taken += [[road[0], road[1] - 1.5, road[2], z0 + 2]]

        for x, z in tiles(land, LAND_TILE):
            if all(distance_to(rect, x, z) > 0 for rect in built):
                self._scenery.put(GRASS, x, z, self._any_quarter(), [2, 1, 2])
                self._plant(TREES, x, z, taken, 0.7)
                self._plant(UNDERGROWTH, x + 2, z + 2, taken, 0.4)

    def _plant(self, models, x, z, taken, chance):
        dice = self._random
        x, z = x + dice.uniform(-1, 1), z + dice.uniform(-1, 1)
        if dice.random() < chance and all(distance_to(rect, x, z) > 1 for rect in taken):
            self._scenery.put(
                dice.choice(models),
                x,
                z,
                dice.randrange(360),
                round(dice.uniform(0.9, 1.3), 2),
            )

    def _any_quarter(self):
        return 90 * self._random.randrange(4)
