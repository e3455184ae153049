"""Cells, rooms and the streets between them: `blender -b --python rooms.py -- [NAME ...]` writes content/models/rooms.

A cell takes five things, one a stage: two beds, a washroom, a table, a television. Each has three looks; the third is the premium one.
Empty nodes mark places: `person` where a prisoner stands, sits or lies, `slot_1` to `slot_8` where goods lie on a shelf.
"""
import math
import os
import sys

from mathutils import Vector

sys.path.append(os.path.dirname(os.path.abspath(__file__)))
from kit import (
    BOTH,
    FRONT,
    MODELS,
    Node,
    add,
    ball,
    box,
    build,
    circle,
    clip,
    copy,
    cyl,
    inside,
    loft,
    mark,
    model,
    moved,
    node,
    paler,
    plate,
    stages,
    torus,
    trim,
    tube,
    wave,
)
from props import WALL, patch, post, railing, room_wall
import characters
import goods
import studio


def stroke(colour, line, at, size, wide=0.34, thick=0.05, rot=FRONT):
    """A thick line through the points of a picture about two units wide. It stands and faces forward, if not turned."""
    line = [Vector(p) for p in line]
    points, count = [], len(line)
    for i, p in enumerate(line):
        before, after = (p - line[i - 1]).normalized() if i else None, (
            line[i + 1] - p
        ).normalized() if i < count - 1 else None
        along = ((before or after) + (after or before)).normalized()
        out = Vector((-along.y, along.x)) * wide / 2 / max(along.dot(after or before), 0.5)
        points += [((p + out * side) * size / 2).to_3d() + Vector((0, 0, z)) for z in (0, thick) for side in BOTH]
    faces = [(0, 2, 3, 1), (-3 % len(points), -1 % len(points), -2 % len(points), -4 % len(points))]
    for a in range(0, (count - 1) * 4, 4):
        b = a + 4
        faces += [(a + 2, b + 2, b + 3, a + 3), (a, b, b + 2, a + 2), (a + 3, b + 3, b + 1, a + 1)]
    add(colour, points, faces, at, rot)


# --- Cells: beds -----------------------------------------------------------------------------------------------------
# 1 by 2 metres, the head to the back, so that two fit behind each other along the wall.


def bedding(sheet, blanket, pillow="white", long=1.72, wide=0.84, z=0.45):
    box(sheet, (0, 0, z - 0.10), (wide - 0.02, long - 0.04, 0.18), 0.04)
    box(blanket, (0, -0.18 * long, z - 0.06), (wide + 0.04, 0.64 * long, 0.17), 0.04)
    box(sheet, (0, 0.16 * long, z - 0.035), (wide + 0.05, 0.18, 0.15), 0.04)
    box(pillow, (0, 0.38 * long, z + 0.03), (wide * 0.7, 0.34, 0.14), 0.06)


def steel_bed(sheet, blanket):
    for y, z in ((-0.93, 0.54), (0.93, 0.76)):
        tube("white", [(-0.46, y, 0), (-0.46, y, z), (0.46, y, z), (0.46, y, 0)], 0.04)
    for x in BOTH:
        box("white", (x * 0.46, 0, 0.26), (0.06, 1.86, 0.08), 0)
    bedding(sheet, blanket, long=1.78)


def wooden_bed(blanket, pillow):
    box("wood", (0, 0, 0.2), (0.96, 1.86, 0.24), 0.03)
    for x in BOTH:
        for y in BOTH:
            high = (0.60, 0.86)[y > 0]
            box("bark", (x * 0.43, y * 0.90, high / 2), (0.12, 0.12, high), 0.03)
            ball("gold", (x * 0.43, y * 0.90, high + 0.02), 0.075, sides=8, rings=5)
    box("wood", (0, 0.91, 0.62), (0.78, 0.08, 0.62), 0.03)
    bedding("white", blanket, pillow, long=1.68)


@stages(3)
def first_bed(look):
    mark("person", (0, 0, 0))
    if look == 1:
        steel_bed("white", "blue")
    elif look == 2:
        wooden_bed("purple", "yellow")
        plate("gold", "star", (0, 0.85, 0.76), 0.28, 0.05, 0)
    else:  # a racing car
        box("red", (0, -0.02, 0.26), (0.90, 1.9, 0.30), 0.08)
        box("red", (0, -0.80, 0.38), (0.86, 0.32, 0.28), 0.1)
        bedding("white", "white", "yellow", long=1.62, wide=0.80, z=0.47)
        box("red", (0, -0.32, 0.50), (0.30, 1.06, 0.13), 0.02)
        cyl("white", (0, -0.30, 0.57), 0.25, 0.03, 0)
        stroke("ink", [(-0.3, 0.5), (0.05, 0.9), (0.05, -0.9)], (0, -0.30, 0.585), 0.28, 0.4, 0.012, (0, 0, 0))
        for x in BOTH:
            for y in (-0.62, 0.60):
                cyl("ink", (x * 0.42, y, 0.21), 0.21, 0.15, 0.03, rot=(0, 90, 0))
                cyl("yellow", (x * 0.49, y, 0.21), 0.10, 0.02, 0, rot=(0, 90, 0), sides=8)
            ball("yellow", (x * 0.28, -0.94, 0.38), (0.11, 0.05, 0.10), sides=8, rings=5)
            box("ink", (x * 0.30, 0.88, 0.66), (0.07, 0.10, 0.40), 0)
        box("red", (0, 0.86, 0.90), (1.0, 0.24, 0.08), 0.03)


@stages(3)
def second_bed(look):
    mark("person", (0, 0, 0))
    if look == 1:
        steel_bed("white", "teal")
    elif look == 2:
        wooden_bed("pink", "white")
        plate(
            "pink",
            [(0, -1), (1, 0.1), (0.95, 0.65), (0.5, 0.9), (0, 0.55), (-0.5, 0.9), (-0.95, 0.65), (-1, 0.1)],
            (0, 0.85, 0.74),
            0.28,
            0.05,
            0,
        )
    else:  # a ship
        hull = [
            (-0.30, 0.95),
            (0.30, 0.95),
            (0.48, 0.6),
            (0.48, -0.35),
            (0.30, -0.75),
            (0, -0.97),
            (-0.30, -0.75),
            (-0.48, -0.35),
            (-0.48, 0.6),
        ]
        plate("wood", hull, (0, 0, 0.26), 2, 0.36, 0.03, (0, 0, 0))
        plate("white", [(x * 0.96, y * 0.97) for x, y in hull], (0, 0, 0.455), 2, 0.04, 0, (0, 0, 0))
        plate("sky", [(x * 0.74, y * 0.80) for x, y in hull], (0, 0, 0.48), 2, 0.03, 0, (0, 0, 0))
        box("navy", (0, -0.18, 0.46), (0.78, 0.80, 0.12), 0.04)
        box("red", (0, 0.56, 0.53), (0.54, 0.30, 0.14), 0.06)
        tube("bark", [(0, 0.88, 0.3), (0, 0.88, 1.80)], 0.035)
        box("white", (0, 0.83, 1.18), (0.94, 0.05, 0.66), 0.02, rot=(8, 0, 0), top=0.75)
        box("red", (0, 0.80, 1.14), (0.86, 0.03, 0.18), 0, rot=(8, 0, 0))
        box("yellow", (0.16, 0.88, 1.70), (0.32, 0.03, 0.18), 0)
        ball("gold", (0, -0.92, 0.52), 0.08, sides=8, rings=5)


@model
def bed_light():
    """A bedside table with a lamp. The game shows one of three."""
    box("bark", (0, 0, 0.18), (0.34, 0.34, 0.36), 0)
    box("cream", (0, 0, 0.38), (0.40, 0.40, 0.05), 0)
    for name, colour in (("available", "green"), ("occupied", "purple"), ("dirty", "red")):
        with node(name, (0, 0, 0.56)), moved((0, 0, 0.56), (42, 0, 0), 0.72):
            cyl("white", (0, 0, 0), 0.29, 0.08, 0)
            cyl(colour, (0, 0, 0.05), 0.24, 0.04, 0)
            if name == "available":
                stroke(
                    "white", [(-0.65, 0.05), (-0.2, -0.42), (0.68, 0.5)], (0, 0, 0.07), 0.36, thick=0.02, rot=(0, 0, 0)
                )
            elif name == "occupied":  # asleep
                stroke(
                    "white",
                    [(-0.55, 0.6), (0.5, 0.6), (-0.5, -0.6), (0.55, -0.6)],
                    (0, 0, 0.07),
                    0.34,
                    thick=0.02,
                    rot=(0, 0, 0),
                )
            else:
                stroke("white", [(0, 0.85), (0, -0.20)], (0, 0, 0.07), 0.36, 0.42, 0.02, (0, 0, 0))
                stroke("white", [(0, -0.45), (0, -0.87)], (0, 0, 0.07), 0.36, 0.42, 0.02, (0, 0, 0))


# --- Cells: furniture ------------------------------------------------------------------------------------------------
# Each fills one square metre of a corner.


def loo(x, body, lid, knob="gold"):
    loft(
        body,
        [(0, 0.13, 0.15), (0.06, 0.13, 0.15), (0.2, 0.12, 0.14), (0.36, 0.20, 0.25, -0.04), (0.42, 0.21, 0.26, -0.04)],
        at=(x, 0, 0),
        sides=10,
    )
    loft(
        lid, [(0.42, 0.22, 0.27, -0.04), (0.455, 0.22, 0.27, -0.04), (0.47, 0.19, 0.24, -0.04)], at=(x, 0, 0), sides=10
    )
    loft("water", [(0.47, 0.13, 0.17, -0.05), (0.476, 0.13, 0.17, -0.05)], at=(x, 0, 0), sides=10)
    box(body, (x, 0.31, 0.52), (0.42, 0.2, 0.44), 0.04)
    box(lid, (x, 0.31, 0.76), (0.46, 0.24, 0.07), 0.02)
    cyl(knob, (x, 0.31, 0.81), 0.045, 0.04, 0.01, sides=8)


def basin(x, body, tap="steel"):
    cyl(body, (x, 0.18, 0.34), 0.08, 0.68, 0, top=0.10, sides=8)
    loft(body, [(0.62, 0.12, 0.12), (0.78, 0.22, 0.22), (0.80, 0.22, 0.22)], at=(x, 0.18, 0), sides=10)
    cyl("water", (x, 0.17, 0.80), 0.16, 0.02, 0, sides=10)
    tube(tap, [(x, 0.42, 0.78), (x, 0.42, 0.98), (x, 0.26, 0.98), (x, 0.26, 0.92)], 0.025, sides=5)


@stages(3)
def washroom(look):
    if look == 1:
        loo(-0.24, "silver", "steel", "ink")
        basin(0.26, "silver")
    elif look == 2:
        box("pink", (0, -0.02, 0.008), (0.96, 0.90, 0.016), 0)
        loo(-0.24, "white", "pink")
        basin(0.26, "white", "gold")
        tube("gold", [(0.26, 0.45, 0.7), (0.26, 0.45, 1.2)], 0.03)
        cyl("gold", (0.26, 0.44, 1.26), 0.23, 0.05, 0.01, rot=(80, 0, 0))
        cyl("water", (0.26, 0.405, 1.265), 0.18, 0.04, 0, rot=(80, 0, 0))
    else:  # a throne
        cyl("maroon", (0, 0, 0.04), 0.50, 0.08, 0.02, sides=16)
        cyl("red", (0, 0, 0.09), 0.42, 0.03, 0, sides=16)
        loo(0, "gold", "yellow", "red")
        box("maroon", (0, 0.42, 0.95), (0.62, 0.10, 0.72), 0.04)
        plate(
            "gold",
            [(-1, -0.7), (1, -0.7), (1.1, 0.6), (0.5, 0), (0, 0.9), (-0.5, 0), (-1.1, 0.6)],
            (0, 0.40, 1.46),
            (0.62, 0.40),
            0.12,
            0.02,
        )
        for x in BOTH:
            box("gold", (x * 0.36, 0.14, 0.34), (0.11, 0.56, 0.52), 0.02)
            ball("red", (x * 0.34, 0.38, 1.66), 0.05, sides=6, rings=4)


def stool(x, y, colour, high=0.42):
    cyl(colour, (x, y, high), 0.16, 0.08, 0.02, sides=10)
    cyl("steel", (x, y, high / 2), 0.05, high, 0, sides=6)


@stages(3)
def table_corner(look):
    if look == 1:
        box("plank", (0, 0.14, 0.62), (0.92, 0.60, 0.08), 0.02)
        for x in BOTH:
            box("wood", (x * 0.38, 0.14, 0.29), (0.08, 0.48, 0.58), 0)
        stool(0, -0.32, "blue")
        cyl("white", (-0.24, 0.12, 0.70), 0.07, 0.10, 0.01, sides=8)
        box("sky", (0.16, 0.12, 0.675), (0.26, 0.34, 0.03), 0, rot=(0, 0, 12))
    elif look == 2:
        box("teal", (0, 0.18, 0.36), (0.94, 0.58, 0.64), 0.03)
        box("white", (0, 0.18, 0.70), (0.98, 0.64, 0.07), 0.02)
        for x, colour, high in (
            (-0.38, "red", 0.30),
            (-0.29, "yellow", 0.36),
            (-0.20, "blue", 0.28),
            (-0.11, "purple", 0.33),
        ):
            box(colour, (x, 0.34, 0.73 + high / 2), (0.08, 0.24, high), 0)
        cactus(0.26, 0.26, 0.74)
        stool(0, -0.32, "orange")
    else:  # a winner's armchair
        box("navy", (0, 0.06, 0.24), (0.94, 0.74, 0.30), 0.06)
        box("purple", (0, -0.02, 0.42), (0.60, 0.62, 0.14), 0.05)
        box("purple", (0, 0.38, 0.72), (0.86, 0.18, 0.72), 0.07)
        plate("gold", "star", (0, 0.28, 0.82), 0.34, 0.05, 0)
        for x in BOTH:
            box("purple", (x * 0.40, 0.02, 0.50), (0.17, 0.76, 0.26), 0.06)
            cyl("gold", (x * 0.40, -0.37, 0.52), 0.07, 0.03, 0.01, rot=FRONT, sides=8)
            ball("gold", (x * 0.38, 0.38, 1.11), 0.07, sides=8, rings=5)


def cactus(x, y, z=0, size=1):
    cyl("rust", (x, y, z + 0.09 * size), 0.09 * size, 0.18 * size, 0, top=0.13 * size, sides=8)
    ball("green", (x, y, z + 0.34 * size), (0.09 * size, 0.09 * size, 0.20 * size), sides=8, rings=5)
    tube(
        "green",
        [(x, y, z + 0.30 * size), (x + 0.16 * size, y, z + 0.32 * size), (x + 0.16 * size, y, z + 0.46 * size)],
        0.04 * size,
        sides=5,
    )
    ball("pink", (x, y, z + 0.55 * size), 0.055 * size, sides=6, rings=4)


@stages(3)
def television(look):
    """Stands at the wall between the beds and rises above it. It leans back, so that the camera sees the picture from the side too."""
    tube("iron", [(0, 0, 0), (0, 0, 1.6)], 0.035)
    if look == 1:
        with moved((0, 0, 1.68), (-35, 0, 0)):
            box("wood", (0, 0, 0), (0.74, 0.40, 0.52), 0.05)
            box("ink", (-0.08, -0.20, 0), (0.50, 0.04, 0.40), 0.02)
            box("silver", (-0.08, -0.225, 0), (0.42, 0.02, 0.32), 0)
            for z, colour in ((0.10, "red"), (-0.04, "yellow")):
                cyl(colour, (0.27, -0.21, z), 0.05, 0.04, 0, rot=FRONT, sides=8)
        for x in BOTH:
            tube("silver", [(0, 0.10, 1.88), (x * 0.26, 0.14, 2.20)], 0.02, sides=4)
            ball("red", (x * 0.26, 0.14, 2.20), 0.045, sides=6, rings=4)
        return
    wide, high, frame = ((1.0, 0.66, "blue"), (1.24, 0.82, "gold"))[look - 2]
    with moved((0, 0, 1.50 + high * 0.42), (-35, 0, 0)):
        box(frame, (0, 0, 0), (wide, 0.12, high), 0.03)
        plate("sky", [(-1, -1), (1, -1), (1, 1), (-1, 1)], (0, -0.065, 0), (wide - 0.14, high - 0.14), 0.02, 0)
        plate(
            "green",
            [(-1, -1), (1, -1), (1, -0.4), (0.3, 0.1), (-0.3, -0.45), (-1, -0.1)],
            (0, -0.078, 0),
            (wide - 0.14, high - 0.14),
            0.02,
            0,
        )
        cyl("yellow", (wide * 0.25, -0.085, high * 0.2), high * 0.13, 0.02, 0, rot=FRONT, sides=10)
        if look == 3:
            plate("red", "star", (0, 0, high / 2 + 0.12), 0.40, 0.10, 0.01)
            box("navy", (0, -0.06, -high / 2 - 0.03), (1.10, 0.20, 0.20), 0.03)
            for i in range(4):
                cyl("yellow", (-0.39 + i * 0.26, -0.17, -high / 2 - 0.03), 0.075, 0.03, 0, rot=FRONT, sides=10)


@model
def cell_floor():
    """Boards, laid over the floor of a store room."""
    for row in range(8):
        cuts = (-2, -0.7, 0.9, 2) if row % 2 else (-2, -1.3, 0.2, 1.5, 2)
        for i, (start, end) in enumerate(zip(cuts, cuts[1:])):
            patch(("plank", "birch")[(row + i) % 2], start, row / 2 - 2, end - start, 0.45, 0.002)
        patch("wood", -2, row / 2 - 1.55, 4, 0.05, 0.002)


@stages(3)
def cell_rug(look):
    """Woven, with a fringe. Nothing round and no sign: that is how the spots look on which one stands."""
    main, edge = (("sky", "blue"), ("lilac", "violet"), ("mint", "teal"))[look - 1]
    for i in range(9):
        patch((edge, main, main)[min(i, 8 - i) % 3], i * 0.19 - 0.855, -0.55, 0.19, 1.1, 0.02)
    for x in (-0.955, 0.855):
        for i in range(6):
            patch("cream", x, i * 0.2 - 0.55, 0.1, 0.1, 0.02)


@model
def queue_mark():  # shoe prints
    for x in BOTH:
        for y, size in ((-0.07, (0.15, 0.25)), (0.15, (0.12, 0.12))):
            plate("white", [circle(i / 10) for i in range(10)], (x * 0.12, y, 0.022), size, 0.012, 0, (0, 0, 0))


@model
def runner():  # one metre of a carpet that runs from front to back
    box("gold", (0, 0, 0.005), (1.5, 1, 0.01), 0)
    box("blue", (0, 0, 0.008), (1.3, 1, 0.016), 0)


@model
def lockers():  # 1.8 x 0.5, its back to a wall
    for x, colour in ((-0.6, "orange"), (0, "yellow"), (0.6, "orange")):
        box(colour, (x, 0, 0.68), (0.58, 0.5, 1.24), 0.04)
        box("white", (x + 0.17, -0.26, 0.62), (0.06, 0.05, 0.2), 0.01)
        for z in (0.96, 1.08):
            box("rust", (x, -0.25, z), (0.32, 0.02, 0.05), 0)
    box("navy", (0, 0, 0.05), (1.8, 0.46, 0.1), 0)


@model
def house_plant():
    cyl("yellow", (0, 0, 0.17), 0.17, 0.34, 0.02, top=0.23, sides=10)
    cyl("cocoa", (0, 0, 0.335), 0.19, 0.02, 0, sides=10)
    for i in range(7):
        low = i % 2
        c, s = circle(i / 7)
        plate(
            ("green", "lime")[low],
            [(0, -1), (0.5, -0.1), (0, 1), (-0.5, -0.1)],
            (c * (0.14 + low * 0.08), s * (0.14 + low * 0.08), 0.62 - low * 0.10),
            (0.34, 0.60),
            0.03,
            0,
            (62 - low * 30, 0, i / 7 * 360 - 90),
        )


# --- Blocks ----------------------------------------------------------------------------------------------------------

LETTERS = dict(
    a=("blue", [(-0.66, -1), (-0.12, 0.84), (0.12, 0.84), (0.66, -1)], [(-0.42, -0.34), (0.42, -0.34)]),
    b=(
        "rust",
        [(-0.5, -1), (-0.5, 0.83), (0.18, 0.83), (0.46, 0.6), (0.46, 0.26), (0.18, 0.02), (-0.32, 0.02)],
        [(0.1, 0.02), (0.26, 0.02), (0.54, -0.22), (0.54, -0.6), (0.24, -0.83), (-0.32, -0.83)],
    ),
    c=(
        "forest",
        [
            (0.58, 0.42),
            (0.28, 0.83),
            (-0.22, 0.83),
            (-0.56, 0.45),
            (-0.56, -0.45),
            (-0.22, -0.83),
            (0.28, -0.83),
            (0.58, -0.42),
        ],
    ),
    d=("purple", [(-0.5, -1), (-0.5, 0.83), (0.08, 0.83), (0.52, 0.42), (0.52, -0.42), (0.08, -0.83), (-0.32, -0.83)]),
    e=("red", [(0.5, 0.83), (-0.45, 0.83), (-0.45, -0.83), (0.5, -0.83)], [(-0.45, 0), (0.36, 0)]),
    f=("teal", [(0.5, 0.83), (-0.45, 0.83), (-0.45, -1)], [(-0.45, -0.02), (0.36, -0.02)]),
    g=(
        "pink",
        [
            (0.54, 0.46),
            (0.26, 0.83),
            (-0.22, 0.83),
            (-0.56, 0.45),
            (-0.56, -0.45),
            (-0.22, -0.83),
            (0.24, -0.83),
            (0.54, -0.55),
            (0.54, -0.04),
            (0.04, -0.04),
        ],
    ),
    h=("brass", [(-0.5, -1), (-0.5, 1)], [(0.5, -1), (0.5, 1)], [(-0.5, 0), (0.5, 0)]),
    i=("sky", [(0, -0.83), (0, 0.83)], [(-0.42, 0.83), (0.42, 0.83)], [(-0.42, -0.83), (0.42, -0.83)]),
    j=("green", [(0.34, 1), (0.34, -0.45), (0.06, -0.83), (-0.22, -0.83), (-0.5, -0.42)]),
    k=("navy", [(-0.48, -1), (-0.48, 1)], [(0.56, 1), (-0.34, -0.08)], [(-0.14, 0.12), (0.60, -1)]),
)


def block_sign(letter):
    """Painted on the ground before the entrance, where it hides nobody. Behind it the block's floor has its colour."""
    colour, *lines = LETTERS[letter]
    for i in range(24):
        column, row = i % 3, i // 3
        patch(paler(colour, (0.62, 0.72)[(column + row) % 2]), column * 1.1 - 1.65, 1.3 + row, 1.1, 1, 0.002)
    for x in (-2, 1.65):
        patch(paler(colour, 0.2), x, 1.3, 0.35, 8, 0.002)
    cyl("white", (0, 0, 0.004), 0.85, 0.008, 0, sides=32)
    cyl(colour, (0, 0, 0.008), 0.75, 0.016, 0, sides=32)
    for i, line in enumerate(lines):  # each a little higher than the last, for they cross
        stroke("white", line, (0, 0, 0.016), 0.95, 0.40, 0.008 + i * 0.002, (0, 0, 0))


for letter in LETTERS:
    MODELS[f"block_sign_{letter}"] = lambda letter=letter: block_sign(letter)


# --- Cleaners --------------------------------------------------------------------------------------------------------


def spray(x, y, z, colour):
    cyl(colour, (x, y, z + 0.10), 0.065, 0.20, 0.02, sides=8)
    box("white", (x, y - 0.03, z + 0.24), (0.05, 0.12, 0.07), 0)


@stages(2)
def cleaner_cart(stage):  # one square metre beside the entrance of a block
    if stage == 1:
        box("teal", (0, 0.05, 0.24), (0.80, 0.76, 0.14), 0.03)
        loft(
            "yellow",
            [(0.30, 0.24, 0.24), (0.62, 0.30, 0.30), (0.66, 0.31, 0.31)],
            at=(-0.12, -0.05, 0),
            sides=10,
            square=3,
        )
        loft("water", [(0.64, 0.26, 0.26), (0.665, 0.26, 0.26)], at=(-0.12, -0.05, 0), sides=10, square=3)
        tube("teal", [(-0.38, 0.42, 0.3), (-0.38, 0.42, 0.95), (0.38, 0.42, 0.95), (0.38, 0.42, 0.3)], 0.035)
        spray(0.30, -0.16, 0.31, "pink")
        tube("wood", [(-0.15, 0, 0.5), (0.12, 0.34, 1.4)], 0.025, sides=5)
        loft("white", [(0.60, 0.14, 0.12), (0.74, 0.07, 0.06)], at=(-0.15, 0, 0), sides=8)
    else:  # a scrubbing machine to ride on
        box("yellow", (0, 0.10, 0.42), (0.74, 0.78, 0.42), 0.10)
        box("teal", (0, 0.30, 0.76), (0.60, 0.34, 0.34), 0.08)
        box("ink", (0, 0.02, 0.68), (0.46, 0.30, 0.10), 0.04)
        tube("ink", [(0, -0.20, 0.6), (0, -0.26, 0.92)], 0.03)
        torus("ink", (0, -0.27, 0.94), 0.15, 0.03, rot=(-25, 0, 0), sides=10)
        plate("gold", "star", (0, 0.30, 0.94), 0.28, 0.03, 0, (0, 0, 0))
        for x in BOTH:
            with node(f"brush_{'lr'[x < 0]}", (x * 0.24, -0.32, 0.10)):
                cyl("sky", (x * 0.24, -0.32, 0.10), 0.17, 0.14, 0, top=0.12, sides=8)
                cyl("white", (x * 0.24, -0.32, 0.18), 0.08, 0.04, 0, sides=5)
            cyl("ink", (x * 0.36, 0.28, 0.16), 0.16, 0.12, 0.03, rot=(0, 90, 0), sides=10)
        clip("Work", 0.6, lambda t: dict(brush_l=(0, 0, t * 360), brush_r=(0, 0, -t * 360)))


@model
def cleaner_closet_1():  # 2 by 1 metres, at the wall of the cleaner's room
    box("teal", (0, 0.08, 0.55), (1.92, 0.80, 1.06), 0.04)
    box("white", (0, 0.08, 1.10), (2.0, 0.90, 0.08), 0.02)
    for x, colour in ((-0.64, "yellow"), (0, "white"), (0.64, "yellow")):
        box(colour, (x, -0.33, 0.54), (0.56, 0.04, 0.90), 0.015)
        ball("gold", (x + 0.18, -0.37, 0.58), 0.035, sides=6, rings=4)
    box("sky", (-0.62, 0.06, 1.20), (0.46, 0.40, 0.12), 0.04)
    box("white", (-0.62, 0.06, 1.31), (0.44, 0.38, 0.10), 0.04)
    spray(-0.12, 0.0, 1.14, "pink")
    spray(0.10, 0.12, 1.14, "green")
    loft("yellow", [(1.14, 0.18, 0.18), (1.36, 0.24, 0.24)], at=(0.58, 0.08, 0), sides=10)
    loft("water", [(1.35, 0.20, 0.20), (1.37, 0.20, 0.20)], at=(0.58, 0.08, 0), sides=10)


def pail(x, y, z, colour, size=1):
    loft(
        [colour, colour, "white"],
        [
            (0, 0.26 * size, 0.26 * size),
            (0.40 * size, 0.34 * size, 0.34 * size),
            (0.401 * size, 0.37 * size, 0.37 * size),
            (0.48 * size, 0.37 * size, 0.37 * size),
        ],
        at=(x, y, z),
        sides=12,
    )
    for dx, dy, bubble in ((-0.12, -0.06, 0.20), (0.13, -0.02, 0.17), (0, 0.13, 0.19)):
        ball(
            ("water", "white")[dx > 0], (x + dx * size, y + dy * size, z + 0.50 * size), bubble * size, sides=7, rings=5
        )


def helmet(x, y, z, colour, size=1):
    cyl(colour, (x, y - 0.05 * size, z + 0.03 * size), 0.42 * size, 0.06 * size, 0.01, sides=14)
    ball(colour, (x, y, z + 0.04 * size), (0.34 * size, 0.36 * size, 0.34 * size), sides=12, rings=6)
    ball("white", (x, y, z + 0.05 * size), (0.07 * size, 0.39 * size, 0.38 * size), sides=8, rings=8)


def crew_stand(wide, deep, body, colours, emblem):
    """A booth to hire a crew."""
    front = -deep / 2
    box(body, (0, front + 0.36, 0.42), (wide - 0.16, 0.50, 0.84), 0.03)
    for i in range(3):
        box(colours[0], ((i - 1) * (wide - 0.2) / 3, front + 0.10, 0.42), ((wide - 0.2) / 3 - 0.14, 0.04, 0.56), 0.02)
    box("white", (0, front + 0.32, 0.88), (wide, 0.62, 0.09), 0.03)
    for x in BOTH:
        tube(
            "white", [(x * (wide / 2 - 0.08), deep / 2 - 0.08, 0), (x * (wide / 2 - 0.08), deep / 2 - 0.08, 1.84)], 0.05
        )
    stripe = wide / 8
    with moved((0, 0.12, 1.86), (8, 0, 0)):
        for i in range(8):
            box((colours[0], "white")[i % 2], ((i - 3.5) * stripe, 0, 0), (stripe, deep - 0.26, 0.08), 0)
        for y in BOTH:
            box("gold", (0, y * (deep / 2 - 0.13), 0), (wide, 0.08, 0.13), 0.02)
    for i in range(3):
        emblem((i - 1) * wide * 0.31, 0.12, 1.90, colours[i], deep * 0.25 + 0.75)


@model
def cleaners_stand_3():
    crew_stand(3, 1, "teal", ("yellow", "pink", "lime"), pail)


@model
def expedition_stand_3():
    crew_stand(4, 2, "navy", ("red", "yellow", "blue"), helmet)


# --- Registration ----------------------------------------------------------------------------------------------------


@stages(2)
def photo_desk(stage):
    """One square metre. The warden stands in front of it and photographs over it."""
    if stage == 1:
        box("plank", (0, 0, 0.70), (0.92, 0.80, 0.08), 0.02)
        for x in BOTH:
            box("wood", (x * 0.38, 0, 0.33), (0.10, 0.70, 0.66), 0)
        box("blue", (0, -0.34, 0.48), (0.66, 0.04, 0.34), 0.01)
    else:
        box("wood", (0, 0, 0.36), (0.90, 0.80, 0.72), 0.03)
        box("royal", (0, -0.40, 0.38), (0.80, 0.05, 0.52), 0.02)
        plate("gold", "badge", (0, -0.44, 0.38), 0.42, 0.05, 0.01)
        box("white", (0, 0, 0.76), (1.0, 0.94, 0.09), 0.03)
        box("ink", (-0.30, -0.10, 1.0), (0.34, 0.06, 0.28), 0.02, rot=(-10, 0, 180))
        box("steel", (-0.30, -0.10, 0.84), (0.08, 0.08, 0.08), 0)
        cyl("red", (0.34, -0.28, 0.85), 0.07, 0.08, 0.02, sides=8)
        ball("wood", (0.34, -0.28, 0.95), 0.05, sides=6, rings=4)
    with node("camera", (0.08, 0.16, 0.8)):
        cyl("iron", (0.08, 0.16, 0.86), 0.10, 0.20, 0, top=0.05, sides=8)
        box("ink", (0.08, 0.14, 1.08), (0.44, 0.26, 0.30), 0.04)
        cyl("steel", (0.08, 0.32, 1.08), 0.12, 0.14, 0.02, rot=FRONT)
        cyl("red", (0.22, 0.14, 1.25), 0.045, 0.05, 0.01, sides=8)
        box("yellow", (-0.03, 0.16, 1.31), (0.18, 0.16, 0.16), 0.03)
        box("white", (-0.03, 0.245, 1.31), (0.14, 0.02, 0.12), 0)
    clip("Flash", 0.4, {0: dict(camera=(0, 0, 0)), 0.2: dict(camera=(10, 0, 0)), 1: dict(camera=(0, 0, 0))})


@stages(2)
def photo_corner(stage):
    """One square metre at the wall, where the prisoner is photographed."""
    mark("person", (0, -0.05, 0))
    box("steel", (0, 0.46, 0.95), (1.0, 0.05, 1.9), 0.01)
    box("white", (0, 0.43, 0.98), (0.92, 0.05, 1.76), 0.01)
    for i in range(8):
        wide = (0.86, 0.30)[i % 2]
        box(("blue", "ink")[i % 2], ((0.86 - wide) / -2, 0.40, 0.30 + i * 0.20), (wide, 0.012, 0.035), 0)
    for x in BOTH:
        ball("yellow", (x * 0.12, -0.06, 0.01), (0.075, 0.14, 0.02), sides=8, rings=4)
    if stage == 2:
        cyl("royal", (0, -0.05, 0.006), 0.46, 0.012, 0, sides=16)
        box("gold", (0, 0.46, 1.93), (1.0, 0.12, 0.10), 0.02)
        plate("yellow", "star", (0, 0.42, 2.06), 0.40, 0.10, 0.02)
        for x in BOTH:
            tube("ink", [(x * 0.44, 0.40, 0), (x * 0.44, 0.40, 1.66)], 0.025, sides=5)
            box("ink", (x * 0.42, 0.33, 1.72), (0.26, 0.12, 0.30), 0.02, rot=(-20, 0, x * -25))
            box("yellow", (x * 0.40, 0.26, 1.70), (0.20, 0.02, 0.24), 0, rot=(-20, 0, x * -25))


# --- Places in the rooms of needs ------------------------------------------------------------------------------------
# One square metre each, two for the gym.


@model
def shower_place_1():
    tray, wall_colour, metal = "white", "mint", "steel"
    mark("person", (0, 0, 0))
    box(tray, (0, 0, 0.03), (0.98, 0.98, 0.06), 0.02)
    box("water", (0, 0, 0.062), (0.82, 0.82, 0.008), 0)
    box(wall_colour, (0, 0.46, 0.80), (0.98, 0.07, 1.48), 0.02)
    for side in BOTH:
        box("water", (side * 0.46, 0.04, 0.50), (0.05, 0.84, 0.88), 0)
        box("white", (side * 0.46, 0.02, 0.96), (0.07, 0.92, 0.06), 0.01)
    tube(metal, [(0, 0.41, 0.8), (0, 0.40, 1.86), (0, 0.34, 1.94), (0, 0.12, 1.94)], 0.035)
    cyl(metal, (0, 0.08, 1.90), 0.16, 0.08, 0.02, top=0.08)
    for side, colour in zip(BOTH, ("red", "blue")):
        cyl(colour, (side * 0.13, 0.40, 0.95), 0.06, 0.07, 0.01, rot=FRONT, sides=8)
    for k in range(2):  # at rest the drops hide in the shower head
        with node(f"drops_{k + 1}", (0, 0.08, 1.9)):
            for i in range(5):
                c, s = circle((i + k / 2) / 5)
                ball("water", (c * 0.08, 0.08 + s * 0.08, 1.9), (0.018, 0.018, 0.035), sides=4, rings=3)
    clip("Work", 0.6, lambda t: {f"drops_{k + 1}_at": (0, 0, -1.8 * ((t + k / 2) % 1)) for k in range(2)})


@model
def canteen_place_1():
    mark("person", (0, 0.24, 0))
    cyl("blue", (0, 0.24, 0.41), 0.19, 0.09, 0.03, sides=10)
    cyl("steel", (0, 0.24, 0.19), 0.05, 0.38, 0, sides=6)
    box("plank", (0, -0.26, 0.66), (0.94, 0.42, 0.07), 0.02)
    for x in BOTH:
        box("wood", (x * 0.38, -0.26, 0.31), (0.08, 0.34, 0.62), 0)
    box("sky", (0, -0.26, 0.705), (0.44, 0.30, 0.03), 0.01)
    dinner(0, -0.26, 0.72, "green")


def dinner(x, y, z, food):
    cyl("white", (x, y, z + 0.015), 0.14, 0.03, 0, top=0.17)
    for i in range(3):
        c, s = circle(i / 3)
        ball(food, (x + c * 0.06, y + s * 0.06, z + 0.05), 0.06, sides=6, rings=4)


@model
def gym_boards():
    """A treadmill of planks: a prisoner runs on the spot."""
    mark("person", (0, 0.05, 0.16))
    for x in BOTH:
        box("purple", (x * 0.46, 0.05, 0.13), (0.12, 1.60, 0.20), 0.03)
        tube("yellow", [(x * 0.46, -0.60, 0.2), (x * 0.46, -0.78, 0.84), (x * 0.46, -0.30, 0.84)], 0.04)
    tube("yellow", [(-0.46, -0.78, 0.84), (0.46, -0.78, 0.84)], 0.04)
    box("ink", (0, -0.78, 0.88), (0.40, 0.10, 0.20), 0.03, rot=(-30, 0, 0))
    cyl("ink", (0, -0.70, 0.09), 0.07, 0.80, 0, rot=(0, 90, 0), sides=8)
    with node("belt", (0, 0, 0.11)):
        for i in range(8):
            box(("plank", "wood")[i % 2], (0, -0.56 + i * 0.18, 0.11), (0.80, 0.15, 0.06), 0)
    clip("Work", 0.25, lambda t: dict(belt_at=(0, 0.36 * t, 0)))


@model
def gym_hoop():
    """A hoop that swings round whoever stands inside."""
    mark("person", (0, 0, 0))
    cyl("purple", (0, 0, 0.008), 0.80, 0.016, 0, sides=20)
    cyl("yellow", (0, 0, 0.014), 0.62, 0.02, 0, sides=20)
    with node("hoop", (0, 0, 0.62)):
        for i, colour in enumerate(("pink", "white", "pink", "white", "pink", "white")):
            around = [circle((i + k / 3) / 6) for k in range(4)]
            tube(colour, [(c * 0.56, s * 0.56, 0.62) for c, s in around], 0.04, sides=6)
    clip(
        "Work",
        0.7,
        lambda t: dict(
            hoop=(9 * math.cos(t * math.tau), 9 * wave(t), 0),
            hoop_at=(0.15 * math.cos(t * math.tau), 0.15 * wave(t), 0.03),
        ),
    )


@model
def gym_rack():  # 2 by 1 metres, at a wall
    for x in BOTH:
        box("purple", (x * 0.92, 0.1, 0.42), (0.10, 0.60, 0.84), 0.02)
    for y, z in ((-0.06, 0.40), (0.26, 0.78)):
        box("iron", (0, y, z), (1.80, 0.30, 0.06), 0)
        for i, colour in enumerate(("red", "yellow", "blue", "lime")):
            x, size = -0.64 + i * 0.43, 0.10 + (z < 0.5) * 0.03
            for side in BOTH:
                cyl(colour, (x, y + side * 0.10, z + 0.03 + size), size, 0.09, 0, rot=FRONT, sides=8)
            cyl("silver", (x, y, z + 0.03 + size), 0.03, 0.14, 0, rot=FRONT, sides=6)


@model
def aid_place_1():
    mark("person", (0, 0.08, 0))
    body, seat = "white", "mint"
    box("silver", (0, 0.05, 0.16), (0.44, 0.50, 0.28), 0.03)
    box(seat, (0, 0.04, 0.38), (0.60, 0.66, 0.14), 0.05)
    box(body, (0, 0.38, 0.68), (0.60, 0.14, 0.60), 0.05, rot=(-12, 0, 0))
    plate("red", "plus", (0, 0.36, 0.84), 0.26, 0.06, 0, rot=(78, 0, 0))
    tube("steel", [(-0.42, 0.36, 0), (-0.42, 0.36, 1.55), (-0.26, 0.36, 1.62)], 0.03, sides=5)
    ball("pink", (-0.28, 0.36, 1.42), (0.09, 0.06, 0.15), sides=8, rings=5)


# --- Supplies --------------------------------------------------------------------------------------------------------
# Machines of 2 by 1 metres. They mostly show their side to the camera, so their tops tell what they are.


def drum(name, x, ring, cloths):
    """A round window in the top with the washing turning under it."""
    cyl(ring, (x, -0.06, 0.92), 0.41, 0.10, 0.02, sides=16)
    cyl("water", (x, -0.06, 0.965), 0.33, 0.02, 0, sides=16)
    with node(name, (x, -0.06, 0.97)):
        for i, colour in enumerate(cloths):
            c, s = circle(i / len(cloths))
            ball(
                colour,
                (x + c * 0.17, -0.06 + s * 0.17, 0.97),
                (0.14, 0.09, 0.05),
                rot=(0, 0, i * 360 / len(cloths) + 60),
                sides=8,
                rings=4,
            )


@model
def robe_washer_1():
    box("white", (0, 0, 0.46), (1.96, 0.94, 0.92), 0.05)
    box("royal", (0, 0, 0.08), (1.98, 0.96, 0.16), 0.02)
    ring = "steel"
    drum("drum_l", 0.48, ring, ("blue", "white", "sky"))
    drum("drum_r", -0.48, ring, ("white", "blue", "white"))
    box("sky", (0, 0.41, 1.08), (1.96, 0.12, 0.36), 0.02)
    for x, colour in ((-0.78, "red"), (-0.58, "yellow"), (0.70, "green")):
        cyl(colour, (x, 0.34, 1.10), 0.06, 0.05, 0.01, rot=FRONT, sides=8)
    clip("Work", 1.2, lambda t: dict(drum_l=(0, 0, t * 360), drum_r=(0, 0, -t * 360)))


def robe(x, y, z):  # folded
    box("white", (x, y, z + 0.06), (0.42, 0.22, 0.12), 0.03)
    box("blue", (x, y, z + 0.06), (0.10, 0.23, 0.13), 0)


@model
def towel_press_1():
    """Two rollers squeeze a long towel dry."""
    body, ends = "violet", "purple"
    box(body, (0, 0, 0.30), (1.70, 0.94, 0.60), 0.05)
    for x in BOTH:
        box(ends, (x * 0.90, 0, 0.56), (0.18, 0.96, 1.12), 0.05)
        cyl("yellow", (x * 0.995, 0.08, 0.80), 0.12, 0.02, 0, rot=(0, 90, 0), sides=8)
    for name, y, z in (("roller_front", -0.02, 0.72), ("roller_back", 0.18, 1.02)):
        with node(name, (0, y, z)):
            cyl("white", (0, y, z), 0.17, 1.62, 0, rot=(0, 90, 0), sides=10)
            for k in BOTH:
                cyl("silver", (k * 0.72, y, z), 0.19, 0.08, 0, rot=(0, 90, 0), sides=10)
    for i in range(5):
        box(("sky", "white")[i % 2], (-0.48 + i * 0.24, -0.34, 0.64), (0.24, 0.30, 0.06), 0, rot=(12, 0, 0))
        box(("sky", "white")[i % 2], (-0.48 + i * 0.24, 0.40, 1.02), (0.24, 0.22, 0.06), 0, rot=(-20, 0, 0))
    clip("Work", 1, lambda t: dict(roller_front=(t * 360, 0, 0), roller_back=(-t * 360, 0, 0)))


def cooking_pot(name, x, y, z, colour, size=1):
    cyl(colour, (x, y, z + 0.15 * size), 0.23 * size, 0.30 * size, 0.02)
    for side in BOTH:
        ball(
            "ink",
            (x + side * 0.26 * size, y, z + 0.22 * size),
            (0.06 * size, 0.05 * size, 0.03 * size),
            sides=6,
            rings=4,
        )
    with node(name, (x, y, z + 0.32 * size)):
        cyl("silver", (x, y, z + 0.32 * size), 0.25 * size, 0.05, 0.015)
        ball("ink", (x, y, z + 0.32 * size + 0.05), 0.05 * size, sides=6, rings=4)


@model
def stove_1():
    box("silver", (0, 0, 0.42), (1.96, 0.94, 0.84), 0.04)
    box("ink", (0, 0, 0.87), (1.98, 0.96, 0.07), 0.02)
    for x in BOTH:
        box("iron", (x * 0.46, -0.47, 0.40), (0.70, 0.03, 0.46), 0.01)
        tube(
            "white",
            [(x * 0.46 - 0.28, -0.51, 0.70), (x * 0.46 + 0.28, -0.51, 0.70)],
            0.025,
            sides=5,
        )
    cooking_pot("lid_l", 0.60, 0.04, 0.91, "red", 1.15)
    cooking_pot("lid_r", 0.04, 0.10, 0.91, "blue")
    cyl("iron", (-0.58, 0.0, 0.93), 0.30, 0.06, 0.01, top=0.34)  # a fried egg, sunny side up
    cyl("white", (-0.58, 0.0, 0.965), 0.23, 0.02, 0, sides=9)
    ball("yellow", (-0.55, 0.02, 0.98), (0.09, 0.09, 0.05), sides=8, rings=4)
    tube("ink", [(-0.58, -0.30, 0.95), (-0.58, -0.50, 0.98)], 0.035)
    clip(
        "Work",
        0.5,
        lambda t: dict(
            lid_l_at=(0, 0, 0.05 * abs(wave(t))),
            lid_l=(6 * wave(t), 0, 0),
            lid_r_at=(0, 0, 0.05 * abs(math.cos(t * math.tau))),
            lid_r=(0, 6 * math.cos(t * math.tau), 0),
        ),
    )


def flask(x, y, z, colour, size=1):
    ball("water", (x, y, z + 0.17 * size), 0.19 * size, sides=10, rings=6)
    loft(
        colour,
        [
            (0, 0.12 * size, 0.12 * size),
            (0.10 * size, 0.195 * size, 0.195 * size),
            (0.19 * size, 0.20 * size, 0.20 * size),
        ],
        at=(x, y, z + 0.01),
        sides=10,
    )
    cyl("water", (x, y, z + 0.40 * size), 0.06 * size, 0.20 * size, 0, sides=8)
    cyl("white", (x, y, z + 0.50 * size), 0.08 * size, 0.04 * size, 0, sides=8)


@model
def lab_bench_1():
    box("mint", (0, 0, 0.40), (1.92, 0.88, 0.80), 0.03)
    box("white", (0, 0, 0.84), (2.0, 0.98, 0.09), 0.03)
    for x in BOTH:
        plate("red", "plus", (x * 0.48, -0.46, 0.42), 0.34, 0.05, 0)
    flask(0.62, 0.06, 0.88, "pink", 1.25)
    flask(0.16, 0.20, 0.88, "lime", 0.85)
    with node("spinner", (-0.52, 0.02, 0.98)):
        cyl("purple", (-0.52, 0.02, 1.02), 0.30, 0.10, 0.02, sides=12)
        for i in range(4):
            c, s = circle(i / 4)
            cyl(("red", "yellow")[i % 2], (-0.52 + c * 0.18, 0.02 + s * 0.18, 1.10), 0.06, 0.12, 0, sides=6)
    cyl("silver", (-0.52, 0.02, 0.92), 0.34, 0.10, 0.02, sides=12)
    with node("bubbles", (0.62, 0.06, 1.2)):
        for x, y, size in ((0.05, 0, 0.045), (-0.05, 0.04, 0.035), (0, -0.06, 0.03)):
            ball("white", (0.62 + x, 0.06 + y, 1.50), size, sides=6, rings=4)
    clip("Work", 1, lambda t: dict(spinner=(0, 0, t * 360), bubbles_at=(0, 0, 0.07 * wave(t))))


def goods_shelf(main, edge, picture, ink="white"):
    """2 by 1 metres, two steps, so that the camera sees all that lies on it."""
    box(main, (0, -0.24, 0.22), (1.96, 0.48, 0.44), 0.03)
    box(main, (0, 0.24, 0.41), (1.96, 0.48, 0.82), 0.03)
    for y, z in ((-0.25, 0.45), (0.24, 0.83)):
        box("white", (0, y, z), (2.0, 0.48, 0.05), 0.015)
    for x in BOTH:
        tube(edge, [(x * 0.96, 0.44, 0.4), (x * 0.96, 0.44, 1.40)], 0.04)
    box(edge, (0, 0.46, 1.38), (2.0, 0.07, 0.30), 0.02)
    with moved((0, 0.32, 1.50), (60, 0, 0)):
        cyl(edge, (0, 0, 0), 0.34, 0.08, 0.02, sides=14)
        plate(ink, PICTURES.get(picture, picture), (0, 0, 0.05), 0.42, 0.04, 0, (0, 0, 0))
    for i in range(8):
        mark(f"slot_{i + 1}", (-0.72 + i % 4 * 0.48, (-0.25, 0.22)[i // 4], (0.475, 0.855)[i // 4]))


@model
def shelf_robes():
    goods_shelf("sky", "royal", "robe")


@model
def shelf_towels():
    goods_shelf("violet", "purple", "towel")


@model
def shelf_pots():
    goods_shelf("red", "maroon", "pot")


@model
def shelf_medkits():
    goods_shelf("mint", "white", "plus", "red")


@model
def trash_box():
    box("forest", (0, 0, 0.40), (0.74, 0.66, 0.76), 0.05, top=1.08)
    for x in BOTH:
        cyl("ink", (x * 0.34, 0.28, 0.10), 0.10, 0.08, 0, rot=(0, 90, 0), sides=8)
    plate("white", "arrow", (0, -0.35, 0.44), 0.30, 0.03, 0, (84, 0, 180))
    with node("lid", (0, 0.36, 0.80)):
        box("lime", (0, 0, 0.83), (0.88, 0.80, 0.09), 0.03)
        tube(
            "forest",
            [(-0.16, -0.40, 0.84), (-0.16, -0.47, 0.84), (0.16, -0.47, 0.84), (0.16, -0.40, 0.84)],
            0.025,
            sides=5,
        )
        for i in range(3):  # a banana skin
            c, s = circle(i / 3 + 0.1)
            tube(
                "yellow",
                [
                    (0.18, -0.08, 0.92),
                    (0.18 + c * 0.10, -0.08 + s * 0.10, 0.92),
                    (0.18 + c * 0.19, -0.08 + s * 0.19, 0.885),
                ],
                0.03,
                sides=5,
            )
    clip("Open", 0.4, {0: dict(lid=(0, 0, 0)), 1: dict(lid=(-75, 0, 0))})


# --- Office ----------------------------------------------------------------------------------------------------------


@model
def director_desk_1():  # 2 by 1 metres
    box("plank", (0, 0, 0.72), (1.9, 0.90, 0.09), 0.03)
    for x in BOTH:
        box("wood", (x * 0.80, 0, 0.34), (0.14, 0.78, 0.68), 0.02)
    for i in range(4):
        box(
            ("white", "cream")[i % 2],
            (0.45, 0.05, 0.79 + i * 0.045),
            (0.36, 0.46, 0.04),
            0,
            rot=(0, 0, i * 11 - 12),
        )
    cyl("red", (-0.62, 0.06, 0.84), 0.12, 0.08, 0.02, top=0.08, sides=8)  # the telephone
    tube("red", [(-0.80, 0.06, 0.90), (-0.74, 0.06, 0.94), (-0.50, 0.06, 0.94), (-0.44, 0.06, 0.90)], 0.04)
    cyl("white", (-0.20, -0.20, 0.86), 0.06, 0.11, 0.01, sides=8)


def strongbox(high, deep, body, door, metal):
    """A safe, one metre wide, with its door at the front."""
    front, middle = -deep / 2 + 0.1, high / 2 + 0.04
    box(body, (0, 0.05, middle), (0.94, deep - 0.1, high), 0.06)
    box("yellow", (0, front - 0.005, middle), (0.76, 0.02, high - 0.18), 0)
    with node("door", (-0.40, front - 0.02, 0.5)):
        box(door, (0, front - 0.04, middle), (0.80, 0.08, high - 0.14), 0.03)
        torus(metal, (0.08, front - 0.10, middle), 0.19, 0.035, rot=FRONT, sides=10)
        for turn in (0, 60, 120):
            box(metal, (0.08, front - 0.09, middle), (0.40, 0.03, 0.045), 0, rot=(0, turn, 0))
    clip("Open", 0.6, {0: dict(door=(0, 0, 0)), 1: dict(door=(0, 0, -115))})


@stages(6)
def office_safe(stage):
    """1 by 2 metres."""
    high, deep, *colours = (
        (0.62, 0.66, "royal", "blue", "white"),
        (0.74, 0.84, "steel", "silver", "ink"),
        (0.88, 1.14, "royal", "blue", "white"),
        (1.02, 1.42, "forest", "green", "yellow"),
        (1.16, 1.70, "purple", "violet", "gold"),
        (1.30, 1.98, "gold", "yellow", "red"),
    )[stage - 1]
    strongbox(high, deep, *colours)
    if stage < 6:  # what did not fit in
        for i in range(stage - 1):
            for k in range(2):
                at = 0, 0.05 + (i - (stage - 2) / 2) * 0.30, high + 0.09 + k * 0.09
                box("green", at, (0.46, 0.24, 0.09), 0.01, rot=(0, 0, k * 8 - 4))
                box("mint", at, (0.12, 0.25, 0.10), 0, rot=(0, 0, k * 8 - 4))
    else:
        loft(
            ["purple", "violet", "lilac"],
            [(0, 0, 0), (0.42, 0.38, 0.38), (0.58, 0.25, 0.25), (0.581, 0.24, 0.24)],
            at=(0, 0.1, high),
            sides=7,
            sharp=5,
        )
        for y in (-0.62, 0.78):
            cyl("red", (0, y, high + 0.05), 0.20, 0.06, 0.01, sides=12)
            plate("white", "star", (0, y, high + 0.09), 0.32, 0.03, 0, (0, 0, 0))


# --- Signs of the rooms ----------------------------------------------------------------------------------------------

PICTURES = dict(
    shower=[(0, 1)]
    + [
        (x * side, z)
        for side in (-1, 1)
        for x, z in ((0.34, 0.40), (0.64, -0.12), (0.64, -0.50), (0.40, -0.84), (0.02, -0.95))[::-side]
    ],
    robe=[
        (-0.35, 1),
        (0.35, 1),
        (1, 0.3),
        (0.7, 0),
        (0.5, 0.2),
        (0.6, -1),
        (-0.6, -1),
        (-0.5, 0.2),
        (-0.7, 0),
        (-1, 0.3),
    ],
    towel=[(-1, 0.8), (1, 0.8), (1, 0.3), (-1, 0.3), (-1, 0.05), (1, 0.05), (1, -0.75), (-1, -0.75)],
    pot=[
        (-0.15, 1),
        (0.15, 1),
        (0.15, 0.75),
        (0.75, 0.6),
        (0.75, 0.2),
        (1, 0.2),
        (1, -0.1),
        (0.75, -0.1),
        (0.65, -0.8),
        (-0.65, -0.8),
        (-0.75, -0.1),
        (-1, -0.1),
        (-1, 0.2),
        (-0.75, 0.2),
        (-0.75, 0.6),
        (-0.15, 0.75),
    ],
    flask=[
        (-0.35, 1),
        (0.35, 1),
        (0.35, 0.75),
        (0.22, 0.75),
        (0.22, 0.15),
        (0.85, -0.65),
        (0.65, -0.95),
        (-0.65, -0.95),
        (-0.85, -0.65),
        (-0.22, 0.15),
        (-0.22, 0.75),
        (-0.35, 0.75),
    ],
    weight=[
        (-1, 0.35),
        (-0.8, 0.35),
        (-0.8, 0.7),
        (-0.42, 0.7),
        (-0.42, 0.15),
        (0.42, 0.15),
        (0.42, 0.7),
        (0.8, 0.7),
        (0.8, 0.35),
        (1, 0.35),
        (1, -0.35),
        (0.8, -0.35),
        (0.8, -0.7),
        (0.42, -0.7),
        (0.42, -0.15),
        (-0.42, -0.15),
        (-0.42, -0.7),
        (-0.8, -0.7),
        (-0.8, -0.35),
        (-1, -0.35),
    ],
)
SIGNS = dict(
    shower=("teal", "shower"),
    laundry=("blue", "robe"),
    canteen=("orange", None),
    kitchen=("maroon", "pot"),
    gym=("purple", "weight"),
    aid=("red", "plus"),
    laboratory=("forest", "flask"),
)


def room_sign(room):
    """Stands on the frame of a door."""
    colour, picture = SIGNS[room]
    for x in BOTH:
        tube("white", [(x * 0.22, 0, 1.3), (x * 0.22, 0, 1.75)], 0.04)
    with moved((0, -0.04, 1.86), (46, 0, 0)):
        cyl("white", (0, 0, 0), 0.50, 0.10, 0.02, sides=18)
        cyl(colour, (0, 0, 0.05), 0.43, 0.06, 0.02, sides=18)
        if picture:
            plate("white", PICTURES.get(picture, picture), (0, 0, 0.09), 0.56, 0.04, 0, (0, 0, 0))
        else:  # knife and fork
            flat = dict(at=(0, 0, 0.08), size=0.60, thick=0.03, rot=(0, 0, 0))
            stroke("white", [(0.42, -0.9), (0.42, 0.9)], wide=0.26, **flat)
            stroke("white", [(-0.40, -0.9), (-0.40, 0.2)], wide=0.20, **flat)
            for x in (-0.66, -0.40, -0.14):
                stroke("white", [(x, 0.15), (x, 0.9)], wide=0.13, **flat | dict(thick=0.036))
            stroke("white", [(-0.72, 0.2), (-0.08, 0.2)], wide=0.2, **flat | dict(thick=0.042))


for room in SIGNS:
    MODELS[f"room_sign_{room}"] = lambda room=room: room_sign(room)


# --- Floors, walls and doors -----------------------------------------------------------------------------------------
# Each room has its own colours, so that one knows it at a glance. Walls are as low as those of the cells.

ROOMS = dict(  # floor: two colours and the number of tiles; wall and its foot
    shower=("water", "white", 4, "mint", "teal"),
    canteen=("cream", "peach", 2, "yellow", "orange"),
    gym=("lilac", "white", 1, "violet", "purple"),
    aid=("white", "mint", 2, "white", "red"),
    office=("plank", "tan", 0, "green", "forest"),
)


def tiles(first, second, count):
    """A floor of 2 metres in one plane: cheap, for there are hundreds."""
    if count:
        side = 2 / count
        squares = [
            (i % count * side - 1, i // count * side - 1, side, side, (i % count + i // count) % 2)
            for i in range(count * count)
        ]
    else:  # boards
        squares = [(x - 1, i * 0.5 - 1, 1, 0.5, (i + x) % 2) for i in range(4) for x in (0, 1)]
    for x, y, wide, deep, other in squares:
        patch((first, second)[other], x, y, wide, deep)


for room, (first, second, count, main, foot) in ROOMS.items():
    MODELS[f"floor_{room}"] = lambda args=(first, second, count): tiles(*args)
    MODELS[f"wall_{room}"] = lambda args=(main, foot): room_wall(*args)
    MODELS[f"wall_{room}_half"] = lambda args=(main, foot, 1): room_wall(*args)


def hall_wall(wide):
    room_wall("silver", "iron", wide)
    for i in range(wide * 2):
        box("grey", ((i - wide + 0.5) * 0.5, -0.12, 0.80), (0.20, 0.05, 0.92), 0)


@model
def wall_hall():
    hall_wall(2)


@model
def wall_hall_half():
    hall_wall(1)


@model
def wall_half():  # one metre of `wall`, for doors in the middle of a cell
    room_wall("sky", "royal", 1)


@model
def barred_wall_half():
    railing(1, 3)


@model
def wall_post():
    post("white", "silver")  # fits the walls of all rooms


def door_frame(colour):
    for side in BOTH:
        box(colour, (side * 0.93, 0, WALL / 2), (0.14, 0.30, WALL), 0.02)
    box("white", (0, 0, WALL + 0.02), (2.02, 0.34, 0.14), 0.04)


@model
def room_door():
    """Two glass wings that slide into the walls."""
    door_frame("royal")
    for side, name in zip(BOTH, ("wing_r", "wing_l")):
        with node(name, (side * 0.43, 0, 0)):
            box("white", (side * 0.43, 0, 0.66), (0.86, 0.07, 1.26), 0.02)
            box("water", (side * 0.43, 0, 0.78), (0.66, 0.09, 0.82), 0)
            box("gold", (side * 0.08, 0, 0.62), (0.05, 0.13, 0.26), 0.01)
    clip(
        "Open",
        0.35,
        {0: dict(wing_r_at=(0, 0, 0), wing_l_at=(0, 0, 0)), 1: dict(wing_r_at=(-0.80, 0, 0), wing_l_at=(0.80, 0, 0))},
    )


@model
def hall_door():
    """A heavy gate on wheels. It slides to the right, before the wall."""
    door_frame("iron")
    with node("door", (0, -0.20, 0)):
        box("steel", (0, -0.20, 0.68), (1.9, 0.08, 1.26), 0.02)
        with trim((0.94, 0, 0), (1, 0, 0)), trim((-0.94, 0, 0), (-1, 0, 0)):
            for i in range(7):
                plate(
                    ("yellow", "ink")[i % 2],
                    [(-1.2, -1), (0.2, -1), (1.2, 1), (-0.2, 1)],
                    (-0.93 + i * 0.31, -0.25, 0.66),
                    (0.44, 0.52),
                    0.02,
                    0,
                )
        for side in BOTH:
            cyl("ink", (side * 0.70, -0.20, 0.10), 0.12, 0.12, 0.02, rot=FRONT, sides=10)
    clip("Open", 0.6, {0: dict(door_at=(0, 0, 0)), 1: dict(door_at=(-1.75, 0, 0))})


@model
def yard_fence():  # 2 metres, round the yards
    box("concrete", (0, 0, 0.14), (2, 0.24, 0.28), 0.03)
    for i in range(6):
        x = -0.83 + i * 0.333
        tube("blue", [(x, 0, 0.2), (x, 0, 1.26)], 0.035, sides=5)
        ball("yellow", (x, 0, 1.30), 0.06, sides=6, rings=4)
    box("blue", (0, 0, 1.02), (2, 0.07, 0.08), 0)


@model
def yard_post():
    box("concrete", (0, 0, 0.62), (0.30, 0.30, 1.24), 0.03)
    box("white", (0, 0, 1.28), (0.40, 0.40, 0.14), 0.04)
    ball("yellow", (0, 0, 1.44), 0.13, sides=8, rings=5)


# --- Streets ---------------------------------------------------------------------------------------------------------


def tulips(places, colours):
    for i, (x, y, z) in enumerate(places):
        colour = colours[i % len(colours)]
        loft(
            [colour, colour, colour, "rust" if colour == "yellow" else "yellow"],
            [(0, 0.04, 0.04), (0.10, 0.14, 0.14), (0.17, 0.14, 0.14), (0.20, 0.07, 0.07), (0.21, 0, 0)],
            at=(x, y, z),
            sides=6,
        )


@model
def flower_box():  # 2 by .7 metres
    box("white", (0, 0, 0.17), (1.96, 0.68, 0.34), 0.04)
    box("green", (0, 0, 0.36), (1.80, 0.54, 0.12), 0.05)
    tulips([(-0.78 + i * 0.195, (-0.15, 0.14)[i % 2], 0.38) for i in range(9)], ("red", "yellow"))


@model
def flower_ring():
    cyl("white", (0, 0, 0.13), 0.74, 0.26, 0.04, sides=16)
    cyl("green", (0, 0, 0.27), 0.62, 0.08, 0.03, sides=16)
    tulips([(c * 0.46, s * 0.46, 0.27) for c, s in (circle(i / 8) for i in range(8))], ("pink", "white"))
    cyl("bark", (0, 0, 0.45), 0.05, 0.5, 0, sides=6)
    for z, size in ((0.74, 0.28), (1.08, 0.20)):
        ball("lime", (0, 0, z), size, sides=10, rings=6)


@model
def hedge():  # 2 metres
    box("forest", (0, 0, 0.06), (1.9, 0.46, 0.12), 0.02)
    for i in range(4):
        ball(("green", "meadow")[i % 2], (-0.73 + i * 0.487, 0, 0.40), (0.34, 0.30, 0.36), sides=8, rings=5, square=2.8)


@model
def street_bench():  # with a place for plants at each end
    for y in (-0.20, 0.0, 0.20):
        box("plank", (0, y, 0.43), (1.5, 0.17, 0.07), 0.02)
    for x in BOTH:
        box("white", (x * 0.90, 0, 0.28), (0.52, 0.60, 0.56), 0.05)
        ball("green", (x * 0.90, 0, 0.62), (0.25, 0.27, 0.22), sides=8, rings=5)
        tulips([(x * 0.90 - 0.10, -0.10, 0.72), (x * 0.90 + 0.10, 0.04, 0.78)], ("pink", "yellow"))


@model
def lantern():
    cyl("royal", (0, 0, 0.12), 0.20, 0.24, 0.04, top=0.13, sides=10)
    tube("royal", [(0, 0, 0.2), (0, 0, 2.12)], 0.05)
    tube("royal", [(-0.40, 0, 1.98), (-0.40, 0, 1.80), (0.40, 0, 1.80), (0.40, 0, 1.98)], 0.035)
    for x, z in ((-0.40, 2.10), (0.40, 2.10), (0, 2.30)):
        ball("yellow", (x, 0, z), 0.17, sides=8, rings=5)
        cyl("royal", (x, 0, z + 0.15), 0.10, 0.05, 0, top=0.05, sides=8)


@model
def fountain():
    """3 metres wide, with a duck."""
    cyl("white", (0, 0, 0.20), 1.5, 0.40, 0.06, sides=20)
    cyl("water", (0, 0, 0.40), 1.30, 0.02, 0, sides=20)
    cyl("white", (0, 0, 0.65), 0.16, 0.60, 0, top=0.12, sides=8)
    loft("white", [(0.86, 0.14, 0.14), (1.06, 0.62, 0.62), (1.12, 0.62, 0.62)], sides=14)
    cyl("water", (0, 0, 1.115), 0.54, 0.02, 0, sides=14)
    loft(
        ["white", "water"],
        [(1.1, 0.34, 0.34), (1.2, 0.16, 0.16), (1.65, 0.13, 0.13), (1.85, 0.26, 0.26), (2.0, 0.20, 0.20), (2.08, 0, 0)],
        sides=10,
    )
    for k in range(2):  # at rest the drops lie in the upper bowl
        with node(f"drops_{k + 1}", (0, 0, 1.1)):
            for i in range(6):
                c, s = circle((i + k / 2) / 6)
                ball("white", (c * 0.64, s * 0.64, 1.06), (0.07, 0.07, 0.10), sides=6, rings=4)
    with node("duck", (0, 0, 0.4)):
        ball("yellow", (0.95, -0.55, 0.48), (0.17, 0.12, 0.11), sides=8, rings=5)
        ball("yellow", (0.82, -0.55, 0.64), 0.09, sides=8, rings=5)
        ball("orange", (0.72, -0.55, 0.63), (0.05, 0.04, 0.02), sides=6, rings=3)
    clip(
        "Work",
        8,
        lambda t: dict(duck=(0, 0, -t * 360))
        | {f"drops_{k + 1}_at": (0, 0, -0.75 * ((t * 8 + k / 2) % 1) ** 2) for k in range(2)},
    )


@stages(2)
def bus_stop(stage):  # 3 by 1 metres at the street
    for x in (-0.9, 0.1):
        box("iron", (x, 0.16, 0.20), (0.10, 0.40, 0.40), 0.02)
    for y in (0.06, 0.26):
        box("wood", (-0.4, y, 0.42), (1.7, 0.17, 0.07), 0.02)
    tube("white", [(1.24, -0.1, 0), (1.24, -0.1, 2.0)], 0.045)
    with moved((1.24, -0.16, 2.15), (60, 0, 0)):  # a bus from the front
        plate("royal", [(-1, -1), (1, -1), (1, 1), (-1, 1)], (0, 0, 0), 0.50, 0.06, 0.02, (0, 0, 0))
        box("white", (0, 0.01, 0.04), (0.34, 0.34, 0.03), 0)
        box("ink", (0, 0.06, 0.06), (0.27, 0.14, 0.02), 0)
        for x in BOTH:
            cyl("yellow", (x * 0.10, -0.09, 0.06), 0.035, 0.02, 0, sides=6)
            box("white", (x * 0.11, -0.19, 0.04), (0.07, 0.06, 0.03), 0)
    if stage == 2:
        for x in (-1.44, 0.84):
            tube("royal", [(x, 0.42, 0), (x, 0.42, 2.0)], 0.05)
        box("water", (-0.30, 0.44, 0.95), (2.24, 0.04, 1.1), 0)
        with moved((-0.30, 0.10, 2.04), (6, 0, 0)):
            box("orange", (0, 0, 0), (2.38, 0.80, 0.10), 0.04)
            for x in (-0.7, 0, 0.7):
                box("white", (x, 0, 0.045), (0.22, 0.76, 0.03), 0)


# --- The sheet -------------------------------------------------------------------------------------------------------

SHEET = """
    cell/1 cell/2 cell/3 cell/4 cell/5
    first_bed_* second_bed_* cell_rug_* bed_light bed_light/occupied bed_light/dirty house_plant
    washroom_* table_corner_* television_* cleaner_cart_* trash_box cleaner_closet_*
    queue_mark runner lockers photo_* *_place_* gym_*
    block_sign_* room_sign_*
    robe_washer_* towel_press_* stove_* lab_bench_* shelf_* office_safe_* director_desk_*
    cleaners_stand_* expedition_stand_*
    bus_stop_* lantern flower_* street_bench fountain hedge
"""
GUESTS = dict(
    first_bed_2=("prisoner_4", "Rest"),
    second_bed_3=("prisoner_1", "Rest"),
    photo_corner_2=("prisoner_3", "Photo"),
    shower_place_1=("prisoner_6", "Shower"),
    canteen_place_1=("prisoner_5", "Eat"),
    aid_place_1=("prisoner_2", "Sit"),
    gym_boards=("prisoner_2", "Run"),
    gym_hoop=("prisoner_6", "Idle"),
)
STOCK = dict(
    shelf_robes=("shower_robe", 2), shelf_towels=("towel", 3), shelf_pots=("pot", 6), shelf_medkits=("medkit", 8)
)


def cell(stage):
    """A cell west of its street, as the prison builds it from these models."""
    for x in (-1, 1):
        for y in (-1, 1):
            copy("floor_cell", (x, y, 0))
        copy("wall", (x, 2, 0))
        copy("wall", (-2, x, 0), (0, 0, 90))
        copy("barred_wall", (x, -2, 0))
        copy("barred_wall_half", (2, x * 1.5, 0), (0, 0, 90))
        copy("wall_corner", (-2, x * 2, 0))
        copy("wall_corner", (2, x * 2, 0))
    copy("barred_door", (2, 0, 0), (0, 0, 90))
    things = [
        (f"first_bed_{min(stage, 3)}", -1.4, -0.98, 0),
        (f"second_bed_{min(stage - 1, 3)}", -1.4, 0.96, 0),
        (f"washroom_{min(stage - 2, 3)}", 1.36, -1.36, -90),
        (f"table_corner_{stage - 2}", 1.36, 1.36, 0),
        (f"television_{stage - 2}", -1.9, 0, 62),
    ][:stage]
    for name, x, y, turn in things + [(f"cell_rug_{stage - 2}", 0.05, 0, 90)] * (stage > 2):
        copy(name, (x, y, 0), (0, 0, turn))


def exhibit(name):
    """`cell/3` is a whole cell at that stage, `bed_light/dirty` the light with that lamp."""
    name, _, variant = name.partition("/")
    if name == "cell":
        with inside(Node(name)) as root:
            cell(int(variant))
        return [studio.show(root)]
    if name == "bed_light":
        root = build(name)
        root.children = [lamp for lamp in root.children if lamp.name == (variant or "available")]
        return [studio.show(root)]
    good, count = STOCK.get(name, (None, 0))
    things = studio.at_work(name, **{f"slot_{i + 1}": good for i in range(count)})
    if name in GUESTS:
        who, act = GUESTS[name]
        place = next(part.at for part in build(name).all() if part.name == "person")
        things.append(studio.show(build(who), place, clip=act, time=0.3))
    return things


if __name__ == "__main__":
    studio.make("rooms", SHEET, exhibit, wide=27, gap=0.5)
