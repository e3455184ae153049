"""How far the spots on the floor reach, as their templates say."""

from functools import cache
from math import hypot, radians, tan

import models
from walls import CAMERA_PITCH

TEMPLATES = {
    "pay": "Prison/Templates/Level/CurrencyReceiver",
    "action": "Shared/Templates/ActionPoint",
    "in": "Shared/Templates/ItemsAccumulator",
    "put": "Shared/Templates/ItemReceiver",
    "shelf": "Shared/Templates/ItemsProvider",
    "parcel": "Shared/Templates/InstantOfferActionPoint",
}
WARDEN = "Shared/Templates/PlayerCharacter"

# The camera looks north and down, so the warden seems to stand where his cap lies: at least so far north of his feet.
LOOKS_NORTH = 1
# Those that would hand him goods or open a popup in passing want his middle there.
LOOKS_NORTH_IN_PASSING = dict.fromkeys(("put", "shelf", "parcel"), 0.7)

# What opens a bubble about a spot, that spot, and how far north of it the former stands. Who sees the one is served by
# the other. Shelves, carts and plates need no line, for they have one trigger for both.
BUBBLES = (
    ("Shared/Templates/TimeAccumulator", "Shared/Templates/ActionPoint", 0),
    ("Expedition/Templates/GasStation", "Shared/Templates/GasStationActionPoint", 1.35),
)


def _read(content, template):
    return content.read(f"templates/{template}.json")


def _triggers(node):
    for kind in ("BoxCollider", "SphereCollider"):
        if node.get(kind, {}).get("isTrigger"):
            yield node[kind]
    for child in node.get("children", {}).values():
        yield from _triggers(child)


@cache
def _shape(content, template):
    """Its middle, half its width and depth, and how far the warden's middle may be from that rectangle."""
    # Any others only show things.
    trigger = next(_triggers(_read(content, template)))
    width, _, depth = trigger.get("size", (0, 0, 0))
    body = _read(content, WARDEN)["CharacterController"]["radius"]
    x, _, z = trigger["center"]
    return (x, z), (width / 2, depth / 2), trigger.get("radius", 0) + body


def touches(content, name, spot, place):
    """Whether the warden sets off the spot of that name when he stands at `place`."""
    middle, half, reach = _shape(content, TEMPLATES[name])
    gaps = (max(abs(place[axis] - spot[axis] - middle[axis]) - half[axis], 0) for axis in (0, 1))
    return hypot(*gaps) < reach


def meet(content, name, spot, name2, spot2):
    """Whether he can set off both at once."""
    (middle, half, reach), (middle2, half2, reach2) = (_shape(content, TEMPLATES[each]) for each in (name, name2))
    gaps = (
        max(abs(spot[axis] + middle[axis] - spot2[axis] - middle2[axis]) - half[axis] - half2[axis], 0)
        for axis in (0, 1)
    )
    return hypot(*gaps) < reach + reach2


def _drawn(node):
    """The middle and half the width and depth of what lies on the floor, if anything does."""
    if "Canvas" in node and node.get("rotation") == [90, 0, 0]:
        sizes = [
            [side * part.get("scale", 1) for side in part["RectTransform"]["sizeDelta"]]
            for part in (node | {"scale": 1}, *node["children"].values())
            if "sizeDelta" in part.get("RectTransform", {})
        ]
        x, _, z = node["position"]
        return (x, z), [max(sides) * node["scale"] / 2 for sides in zip(*sizes)]
    if node.get("Animator", {}).get("clip") == "Shine":
        rays = models.read(node["ModelView"]["model"].removeprefix("models/").removesuffix(".glb"))
        x, _, z = node["position"]
        return (x, z), [side * node["scale"] / 2 for side in (rays.width, rays.depth)]
    return next(filter(None, map(_drawn, node.get("children", {}).values())), None)


def _signs(node):
    """Where on the floor each sign seems to stand that faces the camera from above it."""
    if "Canvas" in node and node.get("rotation") == [CAMERA_PITCH, 0, 0]:
        x, y, z = node["position"]
        yield x, z + y / tan(radians(CAMERA_PITCH))
    for child in node.get("children", {}).values():
        yield from _signs(child)


def faults(content):
    """Spots that look larger than they are, and bubbles that open for whom nobody serves."""
    for name, template in TEMPLATES.items():
        if drawn := _drawn(_read(content, template)):
            (x, z), (width, depth) = drawn
            for end, place in (
                ("west", (x - width, z)),
                ("east", (x + width, z)),
                ("north", (x, z + depth)),
                ("south", (x, z - depth - LOOKS_NORTH_IN_PASSING.get(name, LOOKS_NORTH))),
            ):
                if not touches(content, name, (0, 0), place):
                    yield f"templates/{template}.json: The trigger misses who stands at the {end} end of what is drawn."
        for place in _signs(_read(content, template)):
            if not touches(content, name, (0, 0), place):
                yield f"templates/{template}.json: The trigger misses who stands where its sign seems to be."
    for bubble, spot, north in BUBBLES:
        (middle, _, reach), (middle2, _, reach2) = _shape(content, bubble), _shape(content, spot)
        if hypot(middle[0] - middle2[0], middle[1] + north - middle2[1]) + reach > reach2 + 0.01:
            yield f"templates/{bubble}.json: Its bubble opens where {spot} does not reach."
