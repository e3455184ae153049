"""The prison's floors, walls, bars and fences. Neighbours share their walls, so all are worked out together."""

import math
from dataclasses import dataclass, replace

from scenery import around

TILE = 2
THICKNESS = 0.32
HEIGHT = 1.4

# The camera looks north and down, so a wall hides the floor north of it. One that would hide something is cut down.
CAMERA_PITCH = 50
# Of the floor south of a spot, this much must be in sight.
CLEAR_VIEW = 0.45


@dataclass(frozen=True)
class Wall:
    model: str
    post: str
    # Without a model of half the length, the whole one is squeezed.
    half: str = None
    height: float = 1
    see_through: bool = False
    # Shares of the usual wall: its height when it is cut down, and its thickness.
    low: float = 0.5
    slim: float = 1

    def hidden_depth(self):
        return THICKNESS / 2 + HEIGHT * self.height / math.tan(math.radians(CAMERA_PITCH))


def painted(name):
    return Wall(f"rooms/wall_{name}", "rooms/wall_post", f"rooms/wall_{name}_half")


BLUE = Wall("props/wall", "props/wall_corner", "rooms/wall_half")
BARS = Wall(
    "props/barred_wall",
    "props/wall_corner",
    "rooms/barred_wall_half",
    see_through=True,
    low=0.55,
    slim=0.5,
)
YARD_FENCE = Wall("rooms/yard_fence", "rooms/yard_post", see_through=True)
OUTER_FENCE = Wall("props/fence", "rooms/yard_post", see_through=True)

# The wall and floor of each room that has its own: by id, else by need, else by kind.
INTERIORS = {
    "cell": (BLUE, "props/floor_cell"),
    "cleaner": (BLUE, "rooms/floor_shower"),
    "registration": (BLUE, "props/floor_concrete"),
    "block": (BLUE, "props/floor_concrete"),
    "office": (painted("office"), "rooms/floor_office"),
    "workbench": (painted("hall"), "stations/floor_hall_wood"),
    "ShowerRoom": (painted("shower"), "rooms/floor_shower"),
    "Canteen": (painted("canteen"), "rooms/floor_canteen"),
    "Gym": (painted("gym"), "rooms/floor_gym"),
    "FirstAidStation": (painted("aid"), "rooms/floor_aid"),
    "1_Laundry_1": (painted("shower"), "rooms/floor_shower"),
    "1_Kitchen_1": (painted("canteen"), "rooms/floor_canteen"),
    "MedkitLaboratory": (painted("aid"), "rooms/floor_aid"),
    "1_ProductionRoom_1": (painted("hall"), "stations/floor_hall_wood"),
    "1_ProductionRoom_2": (painted("hall"), "stations/floor_hall_metal"),
    "1_ProductionRoom_3": (painted("hall"), "stations/floor_hall_plastics"),
}


def interior_of(room):
    """None for what stands in the open, or inside another room."""
    if not room.get("doors"):
        return None
    return INTERIORS.get(room["id"]) or INTERIORS.get(room.get("need")) or INTERIORS[room["kind"]]


def metres(line):
    """A line along an axis, cut into pieces of one metre."""
    x0, z0, x1, z1 = (round(value) for value in line)
    if z0 == z1:
        return [(x, z0, x + 1, z0) for x in range(min(x0, x1), max(x0, x1))]
    return [(x0, z, x0, z + 1) for z in range(min(z0, z1), max(z0, z1))]


def sides(rect):
    x0, z0, x1, z1 = rect
    return {
        "S": (x0, z0, x1, z0),
        "N": (x0, z1, x1, z1),
        "W": (x0, z0, x0, z1),
        "E": (x1, z0, x1, z1),
    }


def tiles(rect, size=TILE):
    """The middles of the squares that cover it."""
    x0, z0, x1, z1 = rect
    return [(x + size / 2, z + size / 2) for z in range(z0, z1, size) for x in range(x0, x1, size)]


def hides(wall, line, x, z):
    x0, z0, x1, z1 = line
    return z0 == z1 and not wall.see_through and x0 <= x <= x1 and 0 < z - z0 < wall.hidden_depth() + CLEAR_VIEW


class Walls:
    """The wall on each metre of the grid. `spots` are the places that the player must see."""

    def __init__(self, spots):
        self._spots = spots
        self._walls = {}
        self._doors = set()
        self._gate_posts = set()

    def add_room(self, room):
        wall, _ = interior_of(room)
        for door in room["doors"]:
            self.open(door)
        for side, line in sides(room["rect"]).items():
            has_bars = room["kind"] == "cell" and side in ("S", room["face"])
            # The beds stand along the outer wall, and are seen from both sides of it.
            is_low = side == "S" or (room["kind"] == "cell" and side != "N")
            self.add(BARS if has_bars else wall, line, cut_down=is_low)

    def add(self, wall, line, cut_down=False):
        """What stands there already stays, but is cut down for the sake of the newcomer."""
        cut_down = cut_down or any(hides(wall, line, *spot) for spot in self._spots)
        for metre in metres(line):
            standing = self._walls.setdefault(metre, wall)
            if cut_down:
                self._walls[metre] = replace(standing, height=standing.low)

    def open(self, line):
        self._doors.update(metres(line))

    def open_for_gate(self, line):
        """A gate brings its own posts."""
        self.open(line)
        self._gate_posts.update((line[:2], line[2:]))

    def height_at(self, line):
        return self._walls[metres(line)[0]].height

    def hidden_spots(self):
        return [spot for spot in self._spots if any(hides(wall, line, *spot) for wall, line in self._runs())]

    def build(self, scenery):
        posts = {}
        for wall, line in self._runs():
            self._build_run(scenery, wall, line)
            for end in (line[:2], line[2:]):
                posts[end] = max(
                    posts.get(end, wall),
                    wall,
                    key=lambda w: (w.height * w.slim, not w.see_through),
                )
        for (x, z), wall in posts.items():
            width = (1 + wall.slim) / 2
            if (x, z) not in self._gate_posts:
                scenery.put(wall.post, x, z, scale=[width, wall.height, width])

    def _runs(self):
        """Straight stretches of one wall. They end wherever another wall meets them."""
        standing = {metre: wall for metre, wall in self._walls.items() if metre not in self._doors}
        meeting = {}
        for metre in standing:
            for end in (metre[:2], metre[2:]):
                meeting[end] = meeting.get(end, 0) + 1

        ending_at = {}
        for metre, wall in sorted(standing.items(), key=lambda item: item[0]):
            start, end, along_x = metre[:2], metre[2:], metre[1] == metre[3]
            if meeting[start] == 2:
                start = ending_at.pop((start, along_x, wall), start)
            ending_at[end, along_x, wall] = start
        return [(wall, start + end) for (end, _, wall), start in ending_at.items()]

    @staticmethod
    def _build_run(scenery, wall, line):
        x0, z0, x1, z1 = line
        along_x = z0 == z1
        length = x1 - x0 + z1 - z0
        for start in range(0, length, TILE):
            piece = min(TILE, length - start)
            model = wall.half if piece < TILE and wall.half else wall.model
            squeeze = piece / TILE if model == wall.model else 1
            along = start + piece / 2
            x, z = (x0 + along, z0) if along_x else (x0, z0 + along)
            scenery.put(model, x, z, 180 if along_x else 90, [squeeze, wall.height, wall.slim])
        # As far as the middles of the posts, and round there: nothing sticks out where walls meet.
        size = (length + THICKNESS, THICKNESS) if along_x else (THICKNESS, length + THICKNESS)
        scenery.block(around((x0 + x1) / 2, (z0 + z1) / 2, *size), wall=True)
