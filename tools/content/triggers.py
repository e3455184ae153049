"""How far the spots on the floor reach, as their templates say."""

from functools import cache
from math import hypot

TEMPLATES = {
    "pay": "Prison/Templates/Level/CurrencyReceiver",
    "action": "Shared/Templates/ActionPoint",
    "in": "Shared/Templates/ItemsAccumulator",
    "put": "Shared/Templates/ItemReceiver",
    "shelf": "Shared/Templates/ItemsProvider",
    "parcel": "Shared/Templates/InstantOfferActionPoint",
}
WARDEN = "Shared/Templates/PlayerCharacter"


def _read(content, template):
    return content.read(f"templates/{template}.json")


def _triggers(node):
    for kind in ("BoxCollider", "SphereCollider"):
        if node.get(kind, {}).get("isTrigger"):
            yield node[kind]
    for child in node.get("children", {}).values():
        yield from _triggers(child)


@cache
def _shape(content, name):
    """Its middle, half its width and depth, and how far the warden's middle may be from that rectangle."""
    # Any others only show things.
    trigger = next(_triggers(_read(content, TEMPLATES[name])))
    width, _, depth = trigger.get("size", (0, 0, 0))
    body = _read(content, WARDEN)["CharacterController"]["radius"]
    x, _, z = trigger["center"]
    return (x, z), (width / 2, depth / 2), trigger.get("radius", 0) + body


def touches(content, name, spot, place):
    """Whether the warden sets off the spot of that name when he stands at `place`."""
    middle, half, reach = _shape(content, name)
    gaps = (max(abs(place[axis] - spot[axis] - middle[axis]) - half[axis], 0) for axis in (0, 1))
    return hypot(*gaps) < reach


def meet(content, name, spot, name2, spot2):
    """Whether he can set off both at once."""
    (middle, half, reach), (middle2, half2, reach2) = _shape(content, name), _shape(content, name2)
    gaps = (
        max(abs(spot[axis] + middle[axis] - spot2[axis] - middle2[axis]) - half[axis] - half2[axis], 0)
        for axis in (0, 1)
    )
    return hypot(*gaps) < reach + reach2
