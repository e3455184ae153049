"""The scenery that many rooms have."""

from scenery import FACING, middle
from walls import THICKNESS, interior_of

S = FACING["S"]


def hang_sign(zone, room, name):
    _, _, x1, z1 = room["rect"]
    zone.scenery.put_alone(f"rooms/room_sign_{name}", x1 - 1.6, z1, fades=True)


def back_to_wall(zone, solid):
    """Where and how a piece of furniture stands, with its back to the wall that its solid touches."""
    x, z = middle(solid)
    x0, _, x1, _ = zone.grounds.room_at(x, z)["rect"]
    face = "E" if solid[0] == x0 else "W" if solid[2] == x1 else "S"
    x += {"E": 1, "W": -1, "S": 0}[face] * THICKNESS / 2
    z -= THICKNESS / 2 if face == "S" else 0
    return (x, z), FACING[face]


def holds_rubble(zone, room):
    return any(heap.place is room for heap in zone.grounds.heaps)


def shut_doors(zone, room, model, scenery=None):
    """For good, unless they go into the `scenery` of a stage.

    The first door of a room with rubble stays open: the player clears it before he buys it."""
    if not interior_of(room):
        return
    for door in room["doors"][1 if holds_rubble(zone, room) else 0 :]:
        x0, z0, x1, z1 = door
        # A door between two rooms belongs to the western one.
        if not x0 == x1 == room["rect"][0]:
            (scenery or zone.scenery).put_solid(
                model,
                *middle(door),
                (2, THICKNESS),
                S if z0 == z1 else FACING["E"],
                [1, zone.walls.height_at(door), 1],
                wall=True,
            )
