"""Everything one can own or carry: `blender -b --python goods.py -- [NAME ...]` writes content/models/goods.

An item stands on the floor, fits a square of half a metre and a shelf, and has few triangles: hundreds may lie about.
"""
import os
import sys

from mathutils import Vector

sys.path.append(os.path.dirname(os.path.abspath(__file__)))
from kit import (
    BOTH,
    FRONT,
    OUTLINES,
    add,
    ball,
    box,
    build,
    circle,
    clip,
    cyl,
    loft,
    model,
    moved,
    node,
    plate,
    tube,
    wave,
)
import characters
import props
import studio

LEAN = (48, 0, 0)  # leans a lying picture back, so that it faces the camera
SQUARE = [(-1, -1), (1, -1), (1, 1), (-1, 1)]


def decal(colour, outline, at, size=1, rot=(0, 0, 0), sides=8):
    """A flat picture without thickness that lies just above another shape: a name from OUTLINES, points or "disc"."""
    size = size if isinstance(size, tuple) else (size, size)
    if outline == "disc":
        outline = [circle((i + 0.5) / sides) for i in range(sides)]
    shape = OUTLINES[outline] if isinstance(outline, str) else outline
    rim = [(x * size[0] / 2, y * size[1] / 2, 0) for x, y in shape]
    if sum(a[0] * b[1] - b[0] * a[1] for a, b in zip(rim, rim[1:] + rim[:1])) < 0:
        rim.reverse()
    centre = sum((Vector(p) for p in rim), Vector()) / len(rim)
    add(colour, rim + [centre], [(i, (i + 1) % len(rim), len(rim)) for i in range(len(rim))], at, rot)


def roll(side, end, core, at, radius, length, sides=9):
    """A lying log or roll whose cut end looks forward."""
    half = length / 2
    loft(
        [core, end, side, end],
        [
            (-half, radius * 0.5, radius * 0.5),
            (-half, radius * 0.5, radius * 0.5),
            (-half, radius, radius),
            (half, radius, radius),
            (half, radius, radius),
        ],
        at,
        (-90, 0, 0),
        sides,
    )


def lump(colour, at, size, rot):
    box(colour, at, (size,) * 3, size * 0.13, rot)


def spool(wire, dark, flange):
    loft(
        [flange, flange, wire, dark, wire, flange, flange],
        [
            (0, 0.21, 0.21),
            (0.05, 0.21, 0.21),
            (0.05, 0.15, 0.15),
            (0.12, 0.16, 0.16),
            (0.20, 0.16, 0.16),
            (0.27, 0.15, 0.15),
            (0.27, 0.21, 0.21),
            (0.32, 0.21, 0.21),
        ],
        sides=10,
    )


# --- Money, gems and experience --------------------------------------------------------------------------------------


@model
def dollar():
    props.money_bill()


def bundle():
    """A brick of notes with a paper band."""
    box("green", (0, 0, 0.065), (0.42, 0.24, 0.13), 0)
    box("mint", (0, 0, 0.068), (0.12, 0.25, 0.136), 0)


@model
def money_bundle():
    bundle()
    decal("lime", "disc", (0, 0, 0.138), 0.09)


def money(heights, size=1):
    """Columns of bundles, as high as each number says; a row for each list, the back one first."""
    for row, columns in enumerate(heights):
        for column, high in enumerate(columns):
            for z in range(high):
                with moved(
                    (
                        (column - (len(columns) - 1) / 2) * 0.44 * size,
                        ((len(heights) - 1) / 2 - row) * 0.26 * size,
                        z * 0.13 * size,
                    ),
                    (0, 0, (row * 37 + column * 53 + z * 31) % 9 - 4),
                    size,
                ):
                    bundle()


@model
def money_pile_1():
    money([[2], [1]])


@model
def money_pile_3():
    money([[3, 4], [2, 3], [1, 2]], 1.15)


# --- Resources -------------------------------------------------------------------------------------------------------


@model
def res_log():
    roll("bark", "plank", "wood", (0, 0, 0.16), 0.16, 0.48)
    cyl("bark", (0.12, 0.06, 0.30), 0.035, 0.12, 0, rot=(0, 35, 0), sides=5)


@model
def res_plank():
    for i, colour in enumerate(("wood", "plank", "wood")):
        box(colour, (0, 0, 0.03 + i * 0.065), (0.48, 0.2, 0.055), 0, rot=(0, 0, (i - 1) * 9))


def ingot(colour, stamp):
    box(colour, (0, 0, 0.09), (0.48, 0.28, 0.18), 0.025, top=0.76)
    decal(stamp, SQUARE, (0, 0, 0.182), (0.22, 0.08))


@model
def res_ingot():
    ingot("grey", "white")


@model
def res_copper():
    ingot("orange", "rust")


@model
def res_sheet():
    for i, colour in enumerate(("steel", "silver", "white")):
        box(colour, (0, 0, 0.02 + i * 0.045), (0.46, 0.34, 0.03), 0, rot=(0, 0, i * 7 - 7))


@model
def res_pillar():  # lies, because a standing one is only a square from above
    with moved((0, 0, 0.13), (0, 0, 14)):
        for x in BOTH:
            box("wood", (x * 0.205, 0, 0), (0.07, 0.26, 0.26), 0)
            box("plank", (x * 0.155, 0, 0), (0.04, 0.22, 0.22), 0)
        loft("birch", [(-0.14, 0.095, 0.095), (0.14, 0.095, 0.095)], rot=(0, 90, 0), sides=8, sharp=5, ends=False)


@model
def res_electronics():
    box("green", (0, 0, 0.025), (0.48, 0.36, 0.05), 0)
    for y in BOTH:
        decal("yellow", SQUARE, (0.02, y * 0.11, 0.052), (0.17, 0.05))
    box("ink", (0.02, 0, 0.075), (0.19, 0.19, 0.06), 0)
    for y in BOTH:
        cyl("blue", (-0.17, y * 0.08, 0.1), 0.045, 0.12, 0, sides=6)
    box("red", (0.18, -0.08, 0.08), (0.08, 0.12, 0.07), 0)
    box("yellow", (0.18, 0.10, 0.07), (0.08, 0.08, 0.05), 0)


@model
def res_fabric():
    for x, z, colour in ((-0.12, 0.115, "pink"), (0.12, 0.115, "blue"), (0, 0.32, "yellow")):
        roll(colour, "white", colour, (x, 0, z), 0.115, 0.44, sides=7)


@model
def res_plastic():
    box("sky", (0, 0, 0.16), (0.36, 0.22, 0.32), 0.05)
    decal("white", SQUARE, (0, -0.112, 0.15), (0.2, 0.16), FRONT)
    cyl("white", (0.10, 0, 0.36), 0.055, 0.08, 0, sides=7)
    tube("sky", [(-0.13, 0, 0.31), (-0.12, 0, 0.39), (0.0, 0, 0.39), (0.01, 0, 0.31)], 0.028, sides=4)


@model
def res_rubber():
    loft(
        ["ink", "black", "ink", "ink", "iron"],
        [
            (0, 0.18, 0.18),
            (0.035, 0.23, 0.23),
            (0.125, 0.23, 0.23),
            (0.16, 0.19, 0.19),
            (0.16, 0.13, 0.13),
            (0.10, 0.12, 0.12),
        ],
        sides=12,
        ends=False,
    )
    decal("silver", "disc", (0, 0, 0.12), 0.25, sides=10)
    decal("steel", "disc", (0, 0, 0.125), 0.10, sides=6)


@model
def res_scrap():
    box("iron", (0, 0.02, 0.03), (0.42, 0.34, 0.05), 0, rot=(0, 0, 12))
    box("orange", (0.10, 0.06, 0.11), (0.30, 0.18, 0.035), 0, rot=(-14, 16, -30))
    box("silver", (-0.13, 0.04, 0.13), (0.26, 0.20, 0.035), 0, rot=(22, 14, 24))
    cyl("brass", (0.08, -0.11, 0.14), 0.085, 0.06, 0, rot=(38, 12, 0), sides=6)
    tube("sky", [(-0.18, -0.12, 0.08), (0.06, 0.02, 0.27)], 0.035, sides=6)


@model
def res_cork():
    loft(["wood", "wood", "plank"], [(0, 0.13, 0.13), (0.26, 0.18, 0.18), (0.30, 0.16, 0.16)], sides=10)
    for x, y in ((-0.06, 0.04), (0.07, 0.02), (0, -0.08)):
        decal("bark", "disc", (x, y, 0.302), 0.045, sides=5)


@model
def res_tape():
    loft(
        ["yellow", "yellow", "brass", "cocoa"],
        [(0, 0.21, 0.21), (0.15, 0.21, 0.21), (0.15, 0.135, 0.135), (0.15, 0.105, 0.105), (0.03, 0.10, 0.10)],
        sides=12,
        ends=False,
    )
    decal("cocoa", "disc", (0, 0, 0.03), 0.22, sides=6)
    box("yellow", (0.12, -0.205, 0.075), (0.24, 0.02, 0.15), 0, rot=(0, 0, -8))


@model
def res_water():
    loft(
        "blue",
        [(0, 0.08, 0.08), (0.04, 0.16, 0.16), (0.13, 0.19, 0.19), (0.22, 0.15, 0.15), (0.33, 0.05, 0.05), (0.42, 0, 0)],
        sides=9,
        sharp=80,
    )
    decal("water", "disc", (-0.09, -0.155, 0.17), (0.05, 0.11), (64, 0, -30))


@model
def res_ice():
    lump("water", (-0.05, 0.02, 0.15), 0.30, (0, 0, 10))
    lump("white", (-0.03, 0.05, 0.35), 0.17, (0, 0, 36))
    lump("sky", (0.15, -0.11, 0.09), 0.18, (0, 0, -24))


@model
def res_oil():
    loft(
        ["black", "steel", "black", "steel", "black", "iron"],
        [
            (0, 0.15, 0.15),
            (0.10, 0.17, 0.17),
            (0.14, 0.17, 0.17),
            (0.26, 0.17, 0.17),
            (0.30, 0.17, 0.17),
            (0.40, 0.15, 0.15),
            (0.40, 0.12, 0.12),
        ],
        sides=10,
    )
    decal("yellow", "drop", (0, -0.01, 0.403), 0.17)


@model
def res_ashes():
    loft(
        ["grey", "grey", "silver"],
        [(0, 0.23, 0.20), (0.04, 0.21, 0.18), (0.15, 0.12, 0.10), (0.22, 0.03, 0.03)],
        sides=9,
        sharp=30,
    )
    for x, y, z, colour in (
        (-0.09, -0.10, 0.11, "iron"),
        (0.12, -0.05, 0.12, "iron"),
        (0.02, -0.13, 0.07, "orange"),
        (-0.02, -0.05, 0.17, "steel"),
    ):
        box(colour, (x, y, z), (0.055,) * 3, 0, rot=(30, 20, 10))


@model
def res_coal():
    for x, y, size, turn, colour in (
        (-0.10, 0.05, 0.24, 20, "ink"),
        (0.12, 0.06, 0.20, 50, "black"),
        (0, -0.12, 0.17, 75, "iron"),
    ):
        lump(colour, (x, y, size * 0.60), size, (12, 8, turn))


@model
def res_copper_wire():
    spool("orange", "rust", "wood")
    decal("cocoa", "disc", (0, 0, 0.322), 0.12, sides=7)


# --- From the air, the workshop and expeditions ----------------------------------------------------------------------


@model
def air_drop_brick():
    for x, z in ((-0.125, 0.07), (0.125, 0.07), (0, 0.21)):
        box("rust", (x, 0, z), (0.235, 0.27, 0.13), 0.016)
    for y in BOTH:
        decal("maroon", "disc", (0, y * 0.06, 0.277), 0.08)


@model
def air_drop_glass():
    box("wood", (0, 0, 0.03), (0.46, 0.28, 0.06), 0)
    for i, colour in enumerate(("sky", "water", "sky")):
        box(colour, (0, -0.08 + i * 0.08, 0.21), (0.38, 0.03, 0.32), 0)
    for x, wide in ((-0.06, 0.05), (0.04, 0.025)):
        decal(
            "white", [(-1 - 5 * wide, -1), (1, -1), (1 + 5 * wide, 1), (-1, 1)], (x, -0.097, 0.21), (wide, 0.22), FRONT
        )


@model
def air_drop_wires():
    loft(
        ["red", "red", "yellow", "yellow", "blue", "blue", "royal"],
        [
            (0, 0.17, 0.17),
            (0.055, 0.22, 0.22),
            (0.11, 0.175, 0.175),
            (0.16, 0.21, 0.21),
            (0.21, 0.17, 0.17),
            (0.26, 0.20, 0.20),
            (0.31, 0.15, 0.15),
            (0.20, 0.10, 0.10),
        ],
        sides=10,
        ends=False,
    )
    decal("ink", "disc", (0, 0, 0.20), 0.22, sides=6)
    box("ink", (0.15, -0.08, 0.16), (0.06, 0.12, 0.32), 0, rot=(0, 0, -28))


@model
def craft_accumulator():
    box("black", (0, 0, 0.12), (0.44, 0.28, 0.24), 0.02)
    box("red", (0, 0, 0.26), (0.46, 0.30, 0.06), 0)
    for x in BOTH:
        cyl("silver", (x * 0.14, 0, 0.31), 0.045, 0.06, 0, sides=6)
        decal("white", "plus" if x > 0 else SQUARE, (x * 0.11, -0.142, 0.12), 0.10 if x > 0 else (0.10, 0.03), FRONT)


@model
def craft_engine():
    box("steel", (0, 0, 0.14), (0.38, 0.26, 0.22), 0.03)
    box("iron", (0, 0, 0.02), (0.32, 0.20, 0.04), 0)
    box("red", (0, 0, 0.29), (0.34, 0.17, 0.09), 0.02)
    for x in (-0.11, 0, 0.11):
        decal("white", "disc", (x, 0, 0.337), 0.07, sides=6)
    cyl("ink", (-0.21, 0, 0.14), 0.10, 0.05, 0, rot=(0, 90, 0), sides=8)


@model
def craft_anvil():
    box("iron", (0.03, 0, 0.035), (0.30, 0.22, 0.07), 0)
    box("iron", (0.03, 0, 0.12), (0.16, 0.14, 0.12), 0)
    box("steel", (0.06, 0, 0.23), (0.32, 0.18, 0.13), 0.02)
    cyl("steel", (-0.17, 0, 0.25), 0.075, 0.16, 0, rot=(0, -90, 0), top=0.0, sides=8)


@model
def craft_trowel():
    plate(
        "silver",
        [(-1, 0), (-0.72, 0.22), (0.55, 0.95), (0.7, 0.7), (0.7, -0.7), (0.55, -0.95), (-0.72, -0.22)],
        (-0.10, 0, 0.03),
        (0.34, 0.26),
        0.03,
        0,
        rot=(0, 0, 0),
    )
    tube("steel", [(0.0, 0, 0.04), (0.05, 0, 0.12), (0.12, 0, 0.12)], 0.022, sides=4)
    cyl("orange", (0.17, 0, 0.12), 0.045, 0.17, 0.012, rot=(0, 90, 0), sides=7)


@model
def craft_lightbulb():
    loft(
        ["ink", "silver", "grey", "yellow"],
        [
            (0, 0.05, 0.05),
            (0.03, 0.08, 0.08),
            (0.08, 0.085, 0.085),
            (0.13, 0.085, 0.085),
            (0.22, 0.17, 0.17),
            (0.32, 0.17, 0.17),
            (0.40, 0.09, 0.09),
            (0.42, 0, 0),
        ],
        sides=9,
        sharp=75,
    )
    decal("white", "disc", (-0.06, -0.135, 0.31), (0.05, 0.08), (66, 0, -22))


@model
def craft_hydrogen():
    loft(
        ["teal", "white", "teal", "teal", "silver"],
        [
            (0, 0.105, 0.105),
            (0.09, 0.105, 0.105),
            (0.22, 0.105, 0.105),
            (0.31, 0.105, 0.105),
            (0.36, 0.045, 0.045),
            (0.42, 0.045, 0.045),
        ],
        sides=10,
    )
    box("ink", (0, 0, 0.43), (0.18, 0.05, 0.035), 0)


@model
def craft_battery():
    loft(
        ["green", "gold", "gold", "silver", "white"],
        [
            (0, 0.14, 0.14),
            (0.26, 0.14, 0.14),
            (0.35, 0.14, 0.14),
            (0.35, 0.055, 0.055),
            (0.40, 0.055, 0.055),
            (0.40, 0.04, 0.04),
        ],
        sides=10,
    )
    decal("yellow", "bolt", (0, -0.142, 0.14), (0.15, 0.20), FRONT)


@model
def craft_gloves():
    hand = [
        (-0.55, -1),
        (0.55, -1),
        (0.55, -0.2),
        (1, 0.1),
        (0.8, 0.4),
        (0.5, 0.25),
        (0.55, 0.9),
        (0.3, 0.95),
        (0.22, 0.4),
        (0.12, 1.05),
        (-0.14, 1.05),
        (-0.18, 0.4),
        (-0.34, 0.95),
        (-0.58, 0.86),
    ]
    for x, colour in zip(BOTH, ("orange", "yellow")):
        plate(
            colour,
            hand if x < 0 else [(-a, b) for a, b in hand[::-1]],
            (x * 0.125, 0.03, 0.05),
            (0.22, 0.34),
            0.08,
            0,
            rot=(0, 0, 0),
        )
        box("royal", (x * 0.125, -0.17, 0.05), (0.17, 0.09, 0.10), 0)


@model
def craft_laptop():
    box("silver", (0, -0.05, 0.02), (0.46, 0.30, 0.035), 0)
    decal("ink", SQUARE, (0, -0.03, 0.04), (0.38, 0.15))
    box("silver", (0, 0.13, 0.18), (0.46, 0.03, 0.31), 0, rot=(-14, 0, 0))
    decal("blue", SQUARE, (0, 0.112, 0.18), (0.40, 0.25), (76, 0, 0))
    decal("yellow", "star", (0, 0.108, 0.18), 0.15, (76, 0, 0))


@model
def craft_carbon_fiber():
    box("black", (0, -0.10, 0.012), (0.42, 0.26, 0.024), 0)
    for i in range(5):
        decal("grey", SQUARE, (-0.16 + i * 0.08, -0.13, 0.026), (0.014, 0.18))
    for i in range(2):
        decal("grey", SQUARE, (0, -0.12 - i * 0.06, 0.027), (0.40, 0.014))
    loft(
        ["silver", "ink", "iron", "ink", "silver"],
        [
            (-0.22, 0.11, 0.11),
            (-0.22, 0.11, 0.11),
            (-0.07, 0.11, 0.11),
            (0.07, 0.11, 0.11),
            (0.22, 0.11, 0.11),
            (0.22, 0.11, 0.11),
        ],
        (0, 0.08, 0.11),
        (0, 90, 0),
        9,
    )


@model
def craft_solar_battery():
    with moved((0, 0, 0.18), (30, 0, 0)):
        box("white", (0, 0, 0), (0.48, 0.38, 0.03), 0)
        for i in range(6):
            decal(
                ("royal", "blue")[(i + i // 3) % 2],
                SQUARE,
                (i % 3 * 0.15 - 0.15, i // 3 * 0.17 - 0.085, 0.017),
                (0.135, 0.155),
            )
    box("steel", (0, 0.06, 0.09), (0.05, 0.05, 0.18), 0)
    box("iron", (0, 0.06, 0.015), (0.22, 0.16, 0.03), 0)


@model
def expedition_bolt():
    with moved((0, 0, 0.15), (0, 90, 24)):
        cyl("steel", (0, 0, -0.17), 0.17, 0.10, 0.02, sides=6)
        cyl("gold", (0, 0, 0.01), 0.14, 0.08, 0.01, sides=6)
        loft(
            ["silver", "grey"] * 3 + ["silver", "white"],
            [(-0.12 + i * 0.06, 0.08, 0.08) for i in range(7)] + [(0.25, 0.08, 0.08), (0.27, 0.06, 0.06)],
            sides=8,
        )


@model
def expedition_manometr():
    with moved((0, 0.02, 0.20), LEAN):
        loft(
            ["brass", "gold", "gold", "white"],
            [(-0.06, 0.17, 0.17), (-0.03, 0.21, 0.21), (0.04, 0.21, 0.21), (0.05, 0.17, 0.17), (0.045, 0.165, 0.165)],
        )
        for i in range(5):
            c, s = circle(i * 0.135 - 0.02)
            decal("red" if i < 2 else "ink", SQUARE, (c * 0.125, s * 0.125, 0.05), (0.05, 0.022), (0, 0, i * 49 - 7))
        decal("red", [(-1, -1), (1, 0), (-1, 1)], (0.04, 0.03, 0.053), (0.15, 0.05), (0, 0, 37))
        decal("ink", "disc", (0, 0, 0.055), 0.05, sides=6)
    cyl("brass", (0, 0, 0.05), 0.06, 0.10, 0, sides=6)


@model
def expedition_capacitor():
    for x, colour in ((-0.11, "blue"), (0.11, "royal")):
        loft(
            [colour, colour, "silver"],
            [(0.08, 0.10, 0.10), (0.38, 0.10, 0.10), (0.40, 0.085, 0.085)],
            at=(x, 0, 0),
            sides=9,
        )
        decal("white", SQUARE, (x, -0.103, 0.23), (0.035, 0.26), FRONT)
        for k in BOTH:
            tube("silver", [(x + k * 0.04, 0, 0), (x + k * 0.04, 0, 0.09)], 0.014, sides=3)


@model
def expedition_pumpjack_detail():
    loft(
        ["rust", "rust", "orange", "orange", "rust", "rust"],
        [
            (0, 0.18, 0.18),
            (0.05, 0.18, 0.18),
            (0.05, 0.12, 0.12),
            (0.24, 0.12, 0.12),
            (0.24, 0.18, 0.18),
            (0.29, 0.18, 0.18),
        ],
        sides=8,
    )
    cyl("silver", (0, 0, 0.34), 0.045, 0.10, 0, sides=5)
    for i in range(5):
        c, s = circle(i / 5 + 0.05)
        decal("white", "disc", (c * 0.125, s * 0.125, 0.293), 0.05, sides=4)
    cyl("orange", (0.14, -0.11, 0.15), 0.065, 0.14, 0, rot=(90, 0, 52), sides=6)


@model
def expedition_crusher_detail():
    teeth = [
        (c * r, s * r) for i in range(28) for r in [(1, 1, 0.76, 0.76)[i % 4]] for c, s in [circle((i + 0.5) / 28)]
    ]
    plate("gold", teeth, (0, 0, 0.06), 0.48, 0.12, 0, rot=(0, 0, 0))
    decal("brass", "disc", (0, 0, 0.122), 0.27, sides=10)
    decal("ink", "disc", (0, 0, 0.124), 0.11, sides=7)


@model
def expedition_copper_wire_machine_unit():
    box("teal", (0, 0, 0.03), (0.46, 0.26, 0.06), 0)
    for x in BOTH:
        box("teal", (x * 0.2, 0, 0.19), (0.05, 0.22, 0.30), 0)
    loft(
        ["silver", "steel", "silver", "steel", "silver"],
        [
            (-0.175, 0.12, 0.12),
            (-0.10, 0.13, 0.13),
            (-0.04, 0.13, 0.13),
            (0.04, 0.13, 0.13),
            (0.10, 0.13, 0.13),
            (0.175, 0.12, 0.12),
        ],
        (0, 0, 0.22),
        (0, 90, 0),
        8,
        ends=False,
    )
    cyl("yellow", (0.235, 0, 0.22), 0.05, 0.03, 0, rot=(0, 90, 0), sides=6)


# --- Bought for ever -------------------------------------------------------------------------------------------------


# --- Carried in the arms ---------------------------------------------------------------------------------------------


@model
def shower_robe():  # folded, with collar and belt on top
    box("sky", (0, 0, 0.065), (0.46, 0.36, 0.13), 0.04)
    for x in BOTH:
        decal("white", [(x * -1, 1), (x * 0.2, 1), (x * -1, -1), (x * -1.5, -1)], (x * 0.08, 0.04, 0.132), (0.12, 0.26))
    box("blue", (0, -0.09, 0.065), (0.47, 0.06, 0.14), 0)
    box("blue", (0, -0.09, 0.14), (0.09, 0.09, 0.03), 0, rot=(0, 0, 45))


@model
def towel():
    for i, colour in enumerate(("white", "sky", "white")):
        box(colour, (0, 0, 0.027 + i * 0.053), (0.44, 0.32, 0.053), 0.02)
    for x in BOTH:
        decal("sky", SQUARE, (x * 0.12, 0, 0.161), (0.05, 0.28))


@model
def pot():
    loft(
        ["grey", "grey", "silver", "silver", "white"],
        [
            (0, 0.16, 0.16),
            (0.03, 0.19, 0.19),
            (0.15, 0.19, 0.19),
            (0.15, 0.21, 0.21),
            (0.18, 0.21, 0.21),
            (0.21, 0.09, 0.09),
        ],
        sides=10,
    )
    ball("red", (0, 0, 0.22), 0.04, sides=6, rings=3)
    for x in BOTH:
        box("ink", (x * 0.22, 0, 0.12), (0.07, 0.10, 0.035), 0)


@model
def medkit():
    box("white", (0, 0, 0.10), (0.42, 0.30, 0.20), 0.04)
    decal("red", "plus", (0, -0.152, 0.10), 0.13, FRONT)
    decal("red", "plus", (0, 0, 0.202), 0.19)


@model
def copper_ore():
    lump("slate", (-0.02, 0.02, 0.16), 0.27, (10, 14, 25))
    lump("steel", (0.13, -0.08, 0.11), 0.17, (20, 0, 50))
    for x, y, z, size in (
        (-0.09, -0.10, 0.19, 0.09),
        (0.03, 0.03, 0.29, 0.10),
        (0.15, -0.14, 0.16, 0.07),
        (-0.14, 0.07, 0.23, 0.07),
    ):
        box("orange", (x, y, z), (size,) * 3, 0, rot=(40, 30, x * 300))


# --- Rewards ---------------------------------------------------------------------------------------------------------


def shake(name):
    """A reward rattles before it opens."""
    clip(
        "Shake",
        0.8,
        lambda t: {name: (0, 5 * wave(t, 3) * (1 - t), 0), f"{name}_at": (0, 0, 0.07 * abs(wave(t, 1.5)) * (1 - t))},
    )


@model
def reward_gift():
    box("red", (0, 0, 0.22), (0.56, 0.56, 0.44), 0.03)
    for i in range(2):
        box("yellow", (0, 0, 0.215), (0.13, 0.575, 0.43), 0, rot=(0, 0, i * 90))
    box("maroon", (0, 0, 0.44), (0.46, 0.46, 0.012), 0)
    for x, y, colour in ((-0.10, 0.06, "yellow"), (0.11, 0.08, "sky"), (0.02, -0.11, "lime")):
        ball(colour, (x, y, 0.45), 0.11, sides=7, rings=4)
    with node("lid", (0, 0.30, 0.44)):
        box("red", (0, 0, 0.49), (0.64, 0.64, 0.12), 0.025)
        for i in range(2):
            box("yellow", (0, 0, 0.49), (0.13, 0.655, 0.135 + i * 0.004), 0, rot=(0, 0, i * 90))
        for x in BOTH:
            ball("yellow", (x * 0.11, 0, 0.62), (0.13, 0.07, 0.08), rot=(0, x * -28, 0), sides=7, rings=5)
        ball("gold", (0, 0, 0.59), 0.06, sides=6, rings=4)
    clip("Open", 0.5, {0: dict(lid=(0, 0, 0)), 0.7: dict(lid=(-120, 0, 0)), 1: dict(lid=(-108, 0, 0))})
    shake("reward_gift")


@model
def reward_shine():  # under an open chest or gift, with stars that rise from it
    with node("rays", (0, 0, 0.01)):
        for i in range(12):  # each a little higher than the last, for they cross
            decal(
                ("yellow", "cream")[i % 2],
                [(-0.3, 0), (0.3, 0), (1, 1), (-1, 1)],
                (0, 0, 0.01 + i * 0.001),
                (0.44, (2.5, 2.0)[i % 2]),
                (0, 0, i * 30),
            )
    for i, (x, y, z, size) in enumerate(((-0.42, 0, 0.95, 0.20), (0.38, 0.05, 1.12, 0.26), (0, 0.1, 1.4, 0.17))):
        with node(f"star_{i + 1}", (x, y, z)):
            plate("yellow", "star", (x, y, z), size, 0.05, 0)
    clip(
        "Shine",
        4,
        lambda t: dict(
            rays=(0, 0, t * 360), **{f"star_{i + 1}_at": (0, 0, 0.1 * wave(t, 2, -i / 3)) for i in range(3)}
        ),
    )


# --- The sheet -------------------------------------------------------------------------------------------------------

SHEET = """
    dollar res_* air_drop_* craft_* expedition_*
    shower_robe towel pot medkit copper_ore
    money_*
    reward_gift reward_gift/open reward_shine
"""


def exhibit(name):
    if name.endswith("/open"):
        return [studio.show(build(name.removesuffix("/open")), clip="Open", time=1)]
    return studio.at_work(name)


if __name__ == "__main__":
    studio.make("goods", SHEET, exhibit, wide=10, gap=0.25)
