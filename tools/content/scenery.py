"""Collects what stands still, and writes it as an object of a template. See docs/world.md."""

import math
from collections import defaultdict

# The way a model's front looks, in degrees about y. The camera sees the fronts that look south.
FACING = {"N": 0, "E": 90, "S": 180, "W": 270}

# High enough that nobody steps onto it.
SOLID_HEIGHT = 2
# What is at most so deep is walked past. Before what is larger somebody may want to stand.
ROUND_UP_TO = 1

# What is higher could hide the warden.
TALL = 1.5

# Models with these words in their names would leave dark spots on the ground below.
OVERHEAD = ("tree", "sign", "lamp", "lantern")


def point(x, z, y=0):
    return [round(x, 3), round(y, 3), round(z, 3)]


def middle(rect):
    x0, z0, x1, z1 = rect
    return (x0 + x1) / 2, (z0 + z1) / 2


def around(x, z, width, depth):
    return [x - width / 2, z - depth / 2, x + width / 2, z + depth / 2]


def distance_to(rect, x, z):
    x0, z0, x1, z1 = rect
    return math.hypot(max(x0 - x, 0, x - x1), max(z0 - z, 0, z - z1))


def enclosing(rects):
    return [pick(rect[index] for rect in rects) for index, pick in enumerate((min, min, max, max))]


def model_file(name):
    return f"models/{name}.glb"


def box_collider(rect):
    x0, z0, x1, z1 = rect
    return {
        "center": point(*middle(rect), SOLID_HEIGHT / 2),
        "size": point(x1 - x0, z1 - z0, SOLID_HEIGHT),
    }


def _solid(rect, wall):
    return {"BoxCollider": box_collider(rect)} | ({"layer": "Walls"} if wall else {})


def _post(x, z, radius, wall):
    size = {"radius": round(radius, 3), "height": round(SOLID_HEIGHT + 2 * radius, 3)}
    return {"CapsuleCollider": {"center": point(x, z, SOLID_HEIGHT / 2)} | size} | ({"layer": "Walls"} if wall else {})


def _rounded(rect, wall):
    """The colliders of what stands there: round at its narrow ends, so that whoever walks into one slides past."""
    x0, z0, x1, z1 = rect
    x, z = middle(rect)
    width, depth = x1 - x0, z1 - z0
    radius = min(width, depth) / 2
    if radius > ROUND_UP_TO / 2:
        return [_solid(rect, wall)]
    if abs(width - depth) < radius:
        return [_post(x, z, (width + depth) / 4, wall)]
    if width > depth:
        core, ends = [x0 + radius, z0, x1 - radius, z1], ((x0 + radius, z), (x1 - radius, z))
    else:
        core, ends = [x0, z0 + radius, x1, z1 - radius], ((x, z0 + radius), (x, z1 - radius))
    return [_solid(core, wall)] + [_post(*end, radius, wall) for end in ends]


def ambient(sound, rect):
    x0, z0, x1, z1 = rect
    return {
        "Sound": sound,
        "Triggers": [{"Position": point(*middle(rect)), "BoxSize": [x1 - x0, 4, z1 - z0]}],
    }


class Scenery:
    """Models and solids, placed in the coordinates of the world."""

    def __init__(self):
        self._places = defaultdict(list)
        self._children = {}

    def put(self, model, x, z, turn=0, scale=1, y=0):
        place = {"Position": point(x, z, y)}
        if turn % 360:
            place["Rotation"] = round(turn % 360)
        if scale != 1:
            place["Scale"] = scale
        self._places[model].append(place)

    def put_solid(self, model, x, z, size, turn=FACING["S"], scale=1, wall=False):
        """`size` is the width and depth of the model before it is turned."""
        self.put(model, x, z, turn, scale)
        self.block(around(x, z, *(size[::-1] if turn % 180 == 90 else size)), wall)

    def put_alone(self, model, x, z, turn=FACING["S"], scale=1, clip=None, fades=False):
        """As an object of its own: it can play a clip, and fade before whom it would hide."""
        thing = {"position": point(x, z), "rotation": turn, "ModelView": {"model": model_file(model)}}
        if scale != 1:
            thing["scale"] = scale
        if clip:
            thing["Animator"] = {"clip": clip}
        if fades:
            thing["MeshDissolveBehaviour"] = {}
        self._add("Thing", thing)

    def block(self, rect, wall=False):
        """Nobody walks here. Through a `wall`, no tool reaches either."""
        first, *others = _rounded(rect, wall)
        self._add("Solid", {**first, "NavObstacle": box_collider(rect)})
        for other in others:
            self._add("End", other)

    def block_player(self, rect, wall=False):
        """The player does not walk here. All others go only where they have something to do."""
        self._add("Barrier", _solid(rect, wall))

    def lay_ground(self, rect):
        """People can stand and find their ways here."""
        x0, z0, x1, z1 = rect
        self._children["Ground"] = {
            "position": point(*middle(rect)),
            "NavGround": {"size": [x1 - x0, 0, z1 - z0]},
            "BoxCollider": {"center": [0, -0.5, 0], "size": [x1 - x0, 1, z1 - z0]},
        }

    def as_object(self, parent_at=(0, 0)):
        groups = [
            {
                "Model": model_file(model),
                "InSurroundings": not any(word in model for word in OVERHEAD),
                "Places": places,
            }
            for model, places in self._places.items()
        ]
        return {
            "position": point(-parent_at[0], -parent_at[1]),
            "ModelCopies": {"groups": groups},
            "children": dict(self._children),
        }

    def _add(self, kind, child):
        self._children[f"{kind}{len(self._children)}"] = child
