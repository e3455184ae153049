"""Machines and facilities: `blender -b --python stations.py -- [NAME ...]` writes content/models/stations.

A machine stands on 2 by 2 metres: goods go into the blue funnel on the left and pop out of the yellow box on the right,
like toast. The empty nodes `in` and `out` mark both places.
"""
import math
import os
import sys

from mathutils import Vector

sys.path.append(os.path.dirname(os.path.abspath(__file__)))
from contextlib import contextmanager
from kit import (
    BOTH,
    FRONT,
    ball,
    box,
    circle,
    clip,
    copy,
    cyl,
    loft,
    mark,
    model,
    node,
    paler,
    plate,
    sign,
    stages,
    torus,
    tube,
    tween,
    wave,
)
import characters
import props
import studio


# --- Shared parts of machines ----------------------------------------------------------------------------------------

LEFT, RIGHT, NEAR = -0.67, 0.68, -0.60  # x of the way in, x of the way out, y of both


def foot():
    """The plate below a machine."""
    box("steel", (0, 0, 0.05), (2, 2, 0.10), 0.03)
    box("slate", (0, 0, 0.09), (1.84, 1.84, 0.04), 0)


def body(colour, deep, high, rim="white"):
    """The housing at the back, up to the wall behind it."""
    y = 1 - deep / 2 - 0.06
    box(colour, (0, y, high / 2 + 0.08), (1.86, deep, high), 0.08)
    box(rim, (0, y, high + 0.07), (1.92, deep + 0.06, 0.10), 0.03)
    box(colour, (0, y, high + 0.08), (1.68, deep - 0.18, 0.10), 0)


def funnel():
    loft(
        ["blue", "blue", "white", "white", "navy"],
        [
            (0.1, 0.20, 0.20),
            (0.34, 0.20, 0.20),
            (0.70, 0.44, 0.44),
            (0.80, 0.44, 0.44),
            (0.80, 0.35, 0.35),
            (0.64, 0.30, 0.30),
        ],
        at=(LEFT, NEAR, 0),
        sides=4,
        sharp=20,
    )
    mark("in", (LEFT, NEAR, 0.9))


def lumps(colour, size=0.13):
    """What lies in the funnel."""
    for x, y, z, turn in ((-0.10, -0.08, 0.74, 10), (0.11, -0.04, 0.76, 50), (0, 0.12, 0.80, 30)):
        box(colour, (LEFT + x, NEAR + y, z), (size * 1.6, size * 1.4, size * 1.3), 0.03, rot=(turn, 20, turn))


def logs():
    for x, y, tall in ((-0.11, -0.08, 0.46), (0.12, -0.05, 0.38), (0, 0.13, 0.56)):
        cyl("bark", (LEFT + x, NEAR + y, 0.66 + tall / 2), 0.105, tall, 0, sides=8)
        cyl("plank", (LEFT + x, NEAR + y, 0.66 + tall), 0.085, 0.03, 0, sides=8)


POP = tween(
    {
        0: dict(product_at=(0, 0, 0)),
        0.62: dict(product_at=(0, 0, 0)),
        0.72: dict(product_at=(0, 0, 0.56)),
        0.82: dict(product_at=(0, 0, 0.36)),
        1: dict(product_at=(0, 0, 0.36)),
    }
)


@contextmanager
def toaster():
    """The way out. What is drawn inside, at height 0, waits in the box and pops up with the clip `Work`."""
    box("yellow", (RIGHT, NEAR, 0.30), (0.60, 0.60, 0.44), 0.06)
    box("ink", (RIGHT, NEAR, 0.525), (0.46, 0.42, 0.02), 0)
    plate("white", "arrow", (RIGHT, NEAR - 0.30, 0.30), 0.28, 0.03, 0, rot=(90, 90, 0))
    mark("out", (RIGHT, NEAR, 0.8))
    with node("product", (RIGHT, NEAR, 0.18)):
        yield RIGHT, NEAR, 0.18


def work(seconds, pose):
    """The machine runs: `pose` moves its own parts, one product pops up."""
    clip("Work", seconds, lambda t: dict(pose(t), **POP(t)))


def chimney(x, y, z, height, colour="iron", band="red"):
    with node("chimney", (x, y, z)):
        cyl(colour, (x, y, z + height / 2), 0.15, height, 0, sides=10)
        cyl(band, (x, y, z + height * 0.62), 0.165, height * 0.2, 0, sides=10)
        cyl(colour, (x, y, z + height), 0.20, 0.12, 0.03, sides=10)
        mark("smoke", (x, y, z + height + 0.1))


def eyes(at, size=0.12, apart=0.17, look=(0, 0)):
    """Some machines look at you."""
    x, y, z = at
    for side in BOTH:
        ball("white", (x + side * apart, y, z), (size, size * 0.6, size), sides=10, rings=5)
        ball(
            "ink",
            (x + side * apart + look[0], y - size * 0.45, z + look[1]),
            (size * 0.5, size * 0.3, size * 0.5),
            sides=8,
            rings=4,
        )


def ingot(colour, at, turn=0):
    loft(colour, [(0, 0.25, 0.16), (0.15, 0.19, 0.11)], at, (0, 0, turn), 4)


SAW = [(c * r, s * r) for i in range(30) for r in [(1, 0.84)[i % 2]] for c, s in [circle((i + i % 2 * 0.7) / 30)]]
ARCH = [(-1, -1), (1, -1)] + [(c, s) for c, s in [circle(i / 16) for i in range(9)]]
FLAME = [
    (0, 1),
    (0.22, 0.45),
    (0.46, 0.62),
    (0.62, 0.05),
    (0.50, -0.65),
    (0.20, -1),
    (-0.20, -1),
    (-0.50, -0.65),
    (-0.60, 0),
    (-0.30, 0.25),
]


# --- Wood ------------------------------------------------------------------------------------------------------------


@model
def sawmill_1():  # logs become planks
    foot()
    body("red", 0.78, 0.92)
    box("maroon", (0, -0.44, 0.36), (0.58, 0.96, 0.52), 0.04)
    box("silver", (0, -0.38, 0.64), (0.64, 1.16, 0.07), 0.02)
    size = 1.2
    with node("blade", (0, -0.10, 0.95)):
        plate("silver", SAW, (0, -0.10, 0.95), size, 0.07, 0)
        cyl("red", (0, -0.10, 0.95), 0.2, 0.14, 0.02, rot=FRONT)
        for turn in range(3):
            c, s = circle(turn / 3)
            cyl("steel", (c * size * 0.32, -0.14, 0.95 + s * size * 0.32), 0.07, 0.03, 0, rot=FRONT, sides=6)
    with node("log", (0, -0.42, 0.80)):
        cyl("bark", (0, -0.42, 0.80), 0.14, 0.62, 0, rot=(0, 90, 0), sides=8)
        for side in BOTH:
            cyl("plank", (side * 0.31, -0.42, 0.80), 0.115, 0.03, 0, rot=(0, 90, 0), sides=8)
    chimney(0.62, 0.55, 1.0, 0.45, "silver", "iron")
    funnel()
    logs()
    with toaster() as (x, y, z):
        for i in range(3):
            box(("wood", "plank")[i % 2], (x, y - 0.13 + i * 0.13, z + 0.18), (0.40, 0.09, 0.36 - i % 2 * 0.04), 0.015)
    work(2, lambda t: dict(blade=(0, t * 720, 0), log_at=(0.10 * wave(t), 0, 0), chimney=(0, 3 * wave(t, 4), 0)))


@model
def debarker_1():  # logs become pillars
    foot()
    metal = "silver"
    high = 1.22
    body("green", 1.0, 0.76)
    for side in BOTH:
        box("forest", (side * 0.82, 0.44, high - 0.04), (0.26, 0.60, 0.74), 0.06)
        cyl(metal, (side * 0.66, 0.44, high), 0.27, 0.12, 0.02, rot=(0, 90, 0), sides=8)
    with node("log", (0, 0.44, high)):
        cyl("bark", (-0.32, 0.44, high), 0.24, 0.60, 0, rot=(0, 90, 0), sides=8)
        for x in (-0.5, -0.25):
            box("cocoa", (x, 0.44, high), (0.12, 0.47, 0.07), 0, rot=(x * 90, 0, 0))
        loft(
            "birch",
            [(0, 0.15, 0.15), (0.44, 0.15, 0.15), (0.48, 0.24, 0.24), (0.62, 0.24, 0.24)],
            (0, 0.44, high),
            (0, 90, 0),
            8,
        )
    with node("plane", (0, 0.1, high)):
        box("yellow", (0, 0.08, high - 0.10), (0.26, 0.20, 0.60), 0.04)
        box(metal, (0, 0.20, high), (0.34, 0.12, 0.12), 0)
    loft(
        ["forest", "forest", "white", "white", "forest"],
        [(0.1, 0.36, 0.36), (0.40, 0.42, 0.42), (0.46, 0.42, 0.42), (0.46, 0.35, 0.35), (0.36, 0.33, 0.33)],
        (0, -0.50, 0),
        sides=4,
        sharp=20,
    )
    with node("chips", (0, -0.50, 0.36)):
        loft(["sand", "plank"], [(0.34, 0.30, 0.30), (0.50, 0.20, 0.20), (0.62, 0.03, 0.03)], (0, -0.50, 0), sides=7)
    funnel()
    logs()
    with toaster() as (x, y, z):
        loft(
            "white",
            [
                (0, 0.19, 0.19),
                (0.07, 0.19, 0.19),
                (0.08, 0.12, 0.12),
                (0.32, 0.12, 0.12),
                (0.33, 0.19, 0.19),
                (0.40, 0.19, 0.19),
            ],
            (x, y, z - 0.04),
            sides=4,
        )
    work(2, lambda t: dict(log=(t * 720, 0, 0), plane_at=(0.28 * wave(t), 0, 0), chips_at=(0, 0, 0.03 * wave(t, 4))))


# --- Metal -----------------------------------------------------------------------------------------------------------


@model
def furnace_1():  # scrap becomes ingots
    foot()
    high, wide = 1.20, 0.80
    rim = "iron"
    loft(
        ["rust", "maroon", "rust", rim, rim, "orange"],
        [
            (0.1, wide, wide),
            (0.45, wide * 1.02, wide * 1.02),
            (0.58, wide * 1.02, wide * 1.02),
            (high, wide * 0.92, wide * 0.92),
            (high + 0.14, wide * 0.96, wide * 0.96),
            (high + 0.14, wide * 0.78, wide * 0.78),
            (high + 0.06, wide * 0.76, wide * 0.76),
        ],
        at=(0, 0.10, 0),
        sides=14,
    )
    with node("melt", (0, 0.1, high)):
        for x, y, size in ((-0.22, 0.12, 0.26), (0.24, -0.12, 0.20), (0.16, 0.30, 0.14)):
            cyl("yellow", (x, 0.1 + y, high + 0.07), size, 0.03, 0, sides=8)
    with node("bubble", (-0.1, 0, high)):
        ball("yellow", (-0.04, -0.12, high + 0.06), 0.13, sides=8, rings=5)
    plate(rim, ARCH, (0, -0.68, 0.52), (0.72, 0.80), 0.20, 0.03)
    plate("yellow", ARCH, (0, -0.77, 0.46), (0.50, 0.62), 0.06, 0)
    for name, x, size, colour in (("flame_1", -0.09, 0.46, "orange"), ("flame_2", 0.10, 0.36, "red")):
        with node(name, (x, -0.82, 0.18)):
            plate(colour, FLAME, (x, -0.82, 0.17 + size / 2), (size * 0.8, size), 0.04, 0)
    chimney(0.62, 0.72, 0.1, high + 0.7, "iron", "red")
    funnel()
    lumps("grey")
    with toaster() as (x, y, z):
        for i in range(2):
            ingot("ash", (x, y - 0.10 + i * 0.20, z))
        ingot("white", (x, y, z + 0.16))
    work(
        2,
        lambda t: dict(
            flame_1=(0, 12 * wave(t, 3), 0),
            flame_2=(0, 14 * wave(t, 4), 0),
            chimney=(0, 2 * wave(t, 4), 0),
            bubble_at=(0, 0, 0.07 * wave(t, 2)),
            melt=(0, 0, 20 * wave(t)),
        ),
    )


@model
def press_1():  # ingots become sheets
    foot()
    metal = "silver"
    high = 1.62
    box("blue", (0, 0.16, 0.34), (1.80, 1.40, 0.50), 0.06)
    box("silver", (0, 0.0, 0.62), (1.30, 0.96, 0.08), 0.02)
    for side in BOTH:
        box("royal", (side * 0.78, 0.44, high / 2 + 0.1), (0.30, 0.62, high), 0.05)
    box("royal", (0, 0.48, high + 0.04), (1.94, 0.84, 0.42), 0.08)
    for i in range(7):
        box(("yellow", "ink")[i % 2], (-0.72 + i * 0.24, 0.05, high + 0.04), (0.24, 0.04, 0.26), 0)
    with node("wheel", (0, 0.48, high + 0.28)):
        plate(metal, "gear", (0, 0.48, high + 0.32), 0.72, 0.12, 0.02, rot=(0, 0, 0))
        cyl("red", (0, 0.48, high + 0.40), 0.13, 0.08, 0.02, sides=8)
    with node("ram", (0, 0.2, 1.2)):
        cyl("silver", (0, 0.30, 1.45), 0.17, 0.6, 0, sides=10)
        box("yellow", (0, 0.08, 1.12), (1.08, 0.80, 0.28), 0.05)
        box("ink", (0, 0.08, 0.98), (1.00, 0.72, 0.06), 0)
    funnel()
    for i in BOTH:
        ingot("ash", (LEFT, NEAR + i * 0.11, 0.68), i * 6)
    ingot("white", (LEFT, NEAR, 0.83), 20)
    with toaster() as (x, y, z):
        for i in range(3):
            box(("silver", "white")[i % 2], (x, y - 0.12 + i * 0.12, z + 0.18), (0.42, 0.05, 0.36 - i % 2 * 0.04), 0)
    ram = tween(
        {
            0: dict(ram_at=(0, 0, 0)),
            0.3: dict(ram_at=(0, 0, 0)),
            0.42: dict(ram_at=(0, 0, -0.28)),
            0.55: dict(ram_at=(0, 0, -0.28)),
            1: dict(ram_at=(0, 0, 0)),
        }
    )
    work(1.6, lambda t: dict(ram(t), wheel=(0, 0, t * 90)))


# --- Plastics --------------------------------------------------------------------------------------------------------


def cork(at, size=1.0, sides=8):
    x, y, z = at
    loft(
        ["tan", "peach", "peach"],
        [
            (0, 0.11 * size, 0.11 * size),
            (0.24 * size, 0.15 * size, 0.15 * size),
            (0.26 * size, 0.13 * size, 0.13 * size),
        ],
        (x, y, z),
        sides=sides,
    )


@model
def cork_forming_1():  # plastic becomes caps
    foot()
    metal = "silver"
    size = 2.1
    body("purple", 0.80, 0.98)
    with node("big_cork", (0, 0.55, 1.1)):
        cork((0, 0.55, 1.08), size, 12)
        for x, y in ((-0.05, 0.04), (0.06, -0.02), (-0.01, -0.07)):
            cyl("brown", (x * size, 0.55 + y * size, 1.08 + 0.26 * size), 0.015 * size, 0.02, 0, sides=5)
    cyl("violet", (0, -0.34, 0.30), 0.36, 0.42, 0.04)
    with node("table", (0, -0.34, 0.54)):
        cyl("white", (0, -0.34, 0.56), 0.40, 0.08, 0.02, sides=14)
        for i in range(6):
            c, s = circle(i / 6)
            cork((c * 0.27, s * 0.27 - 0.34, 0.60), 0.8)
    with node("stamp", (0, -0.05, 1.06)):
        cyl(metal, (0, -0.07, 1.02), 0.12, 0.26, 0.03, sides=10)
        box("yellow", (0, 0.05, 1.16), (0.30, 0.36, 0.14), 0.03)
    funnel()
    lumps("sky")
    with toaster() as (x, y, z):
        for i in BOTH:
            cork((x + i * 0.12, y + i * 0.04, z), 1.0)

    def run(t):
        beat = t * 3 % 1  # three strokes a round: the table turns on while the stamp is up
        return dict(
            table=(0, 0, (t * 3 // 1 + min(beat * 2, 1)) * 60),
            stamp_at=(0, 0, -0.12 * max(wave(beat - 0.5), 0)),
            big_cork_at=(0, 0, 0.10 * abs(wave(t))),
        )

    work(2.4, run)


@model
def tape_forming_1():  # rubber becomes tape
    foot()
    body("pink", 0.86, 0.78)
    size = 0.60
    for side in BOTH:
        box("iron", (side * 0.16, 0.66, 1.0), (0.12, 0.30, 0.70), 0.03)
    middle = (0, 0.26, 0.68 + size)
    with node("roll", middle):
        cyl("yellow", middle, size, 0.40, 0.05, rot=FRONT, sides=16)
        cyl("gold", (0, 0.05, middle[2]), size * 0.84, 0.04, 0, rot=FRONT, sides=16)
        cyl("brown", (0, 0.03, middle[2]), size * 0.52, 0.06, 0, rot=FRONT)
        cyl("cocoa", (0, 0.0, middle[2]), size * 0.36, 0.06, 0, rot=FRONT, sides=10)
        for turn in range(3):
            c, s = circle(turn / 3)
            box(
                "white",
                (c * size * 0.68, 0.025, middle[2] + s * size * 0.68),
                (size * 0.30, 0.03, 0.07),
                0,
                rot=(0, -turn * 120, 0),
            )
    box("maroon", (0, -0.46, 0.28), (0.56, 0.80, 0.36), 0.05)
    with node("roller", (0, -0.46, 0.56)):
        cyl("silver", (0, -0.46, 0.56), 0.17, 0.66, 0.02, rot=FRONT, sides=8)
        box("red", (0, -0.46, 0.56), (0.10, 0.60, 0.35), 0)
    funnel()
    for turn, z in ((12, 0.74), (-14, 0.84)):
        torus("ink", (LEFT, NEAR, z), 0.19, 0.085, rot=(turn, turn, 0), sides=10)
    with toaster() as (x, y, z):
        cyl("yellow", (x, y, z + 0.19), 0.20, 0.20, 0.03, rot=FRONT, sides=10)
        cyl("brown", (x, y, z + 0.19), 0.10, 0.22, 0, rot=FRONT, sides=8)
    work(2, lambda t: dict(roll=(0, t * 360, 0), roller=(0, t * 720, 0)))


# --- Water and ice ---------------------------------------------------------------------------------------------------


def hand_pump():
    """Where the warden pumps: the lever moves with the clip `Pump`."""
    cyl("red", (LEFT, NEAR, 0.42), 0.16, 0.62, 0.03, sides=10)
    cyl("white", (LEFT, NEAR, 0.76), 0.20, 0.10, 0.02, sides=10)
    with node("lever", (LEFT, NEAR, 0.84)):
        tube("iron", [(LEFT + 0.14, NEAR, 0.80), (LEFT, NEAR, 0.90), (LEFT - 0.24, NEAR, 1.06)], 0.045, sides=5)
        ball("yellow", (LEFT - 0.23, NEAR, 1.05), 0.085, sides=8, rings=5)
    mark("in", (LEFT, NEAR, 0.9))
    clip("Pump", 0.8, lambda t: dict(lever=(0, 25 - 25 * math.cos(t * math.tau), 0)))


@model
def water_tower_1():  # pumps water
    foot()
    low, high, wide = 2.1, 3.4, 0.80
    leg, band = "royal", "white"
    back = 0.11
    for x in BOTH:
        for y in (-0.22, 0.88):
            tube(leg, [(x * 0.86, y, 0.1), (x * 0.52, back + (y - back) * 0.6, low)], 0.085)
    for side in BOTH:
        tube("steel", [(side * 0.80, -0.20, 0.75), (-side * 0.60, -0.10, 1.8)], 0.035, sides=4)
    tube("sky", [(0, back, 0.1), (0, back, low)], 0.12)
    loft(
        ["sky", band, "sky", band, "blue"],
        [
            (low - 0.12, wide * 0.84, wide * 0.84),
            (low + 0.12, wide, wide),
            (low + 0.24, wide, wide),
            (high - 0.2, wide, wide),
            (high, wide, wide),
            (high + 0.02, wide * 0.9, wide * 0.9),
        ],
        at=(0, back, 0),
        sides=14,
    )
    with node("roof", (0, back, high)):
        cyl("red", (0, back, high + 0.30), wide * 1.02, 0.60, 0.05, top=0.12, sides=14)
        ball("yellow", (0, back, high + 0.68), 0.14, sides=8, rings=5)
    size, z = 0.66, (low + high) / 2 - 0.02
    plate("white", "drop", (0, back - wide, z), (size, size * 1.5), 0.12, 0)
    plate("blue", "drop", (0, back - wide - 0.07, z), (size * 0.70, size * 1.05), 0.05, 0)
    hand_pump()
    tube("steel", [(0.2, NEAR + 0.1, 0.1), (0.2, NEAR + 0.1, 0.78), (0.52, NEAR, 0.80), (RIGHT, NEAR, 0.68)], 0.06)
    with node("tap", (0.2, NEAR + 0.1, 0.82)):
        torus("red", (0.2, NEAR + 0.1, 0.88), 0.15, 0.04, sides=8)
    loft(
        ["yellow", "white", "white", "blue"],
        [(0.1, 0.18, 0.18), (0.40, 0.25, 0.25), (0.44, 0.25, 0.25), (0.44, 0.20, 0.20), (0.37, 0.19, 0.19)],
        (RIGHT, NEAR, 0),
        sides=10,
    )
    with node("drop", (RIGHT, NEAR, 0.6)):
        ball("water", (RIGHT, NEAR, 0.58), (0.05, 0.05, 0.08), sides=6, rings=4)
    mark("out", (RIGHT, NEAR, 0.6))
    clip(
        "Work",
        1.5,
        lambda t: dict(roof_at=(0, 0, 0.05 * abs(wave(t))), tap=(0, 0, t * 360), drop_at=(0, 0, -0.3 * (t * 3 % 1))),
    )


def penguin(at):
    x, y, z = at
    ball("navy", (x, y, z + 0.26), (0.20, 0.18, 0.28), sides=10, rings=6)
    ball("white", (x, y - 0.07, z + 0.21), (0.14, 0.13, 0.20), sides=8, rings=5)
    eyes((x, y - 0.13, z + 0.40), 0.05, 0.07)
    cyl("orange", (x, y - 0.20, z + 0.34), 0.05, 0.10, 0, rot=FRONT, top=0, sides=5)
    for side in BOTH:
        ball("navy", (x + side * 0.20, y, z + 0.24), (0.04, 0.08, 0.14), rot=(0, side * -24, 0), sides=6, rings=4)
        ball("orange", (x + side * 0.08, y - 0.10, z + 0.02), (0.07, 0.10, 0.03), sides=6, rings=3)


@model
def refrigerator_1():  # water becomes ice
    foot()
    high = 1.25
    edge = "sky"
    box("white", (0, 0.40, high / 2 + 0.1), (1.80, 1.08, high), 0.12)
    box(edge, (0, 0.40, high + 0.06), (1.86, 1.14, 0.12), 0.04)
    box("white", (0, 0.40, high + 0.09), (1.64, 0.92, 0.10), 0)
    with node("door", (-0.50, -0.16, 0.8)):
        box("sky", (0, -0.18, high / 2 + 0.20), (1.0, 0.10, high - 0.30), 0.05)
        for i, turn in enumerate((0, 60, 120)):
            box("white", (0, -0.235 - i * 0.006, high / 2 + 0.25), (0.56, 0.03, 0.09), 0, rot=(0, turn, 0))
        tube("steel", [(0.40, -0.26, high / 2), (0.40, -0.26, high / 2 + 0.4)], 0.035, sides=5)
    with node("fan", (0.46, 0.40, high + 0.1)):
        cyl("blue", (0.46, 0.40, high + 0.16), 0.34, 0.08, 0.02)
        for turn in range(3):
            c, s = circle(turn / 3)
            box(
                "white", (0.46 + c * 0.16, 0.40 + s * 0.16, high + 0.22), (0.24, 0.15, 0.04), 0, rot=(20, 0, turn * 120)
            )
    with node("penguin", (-0.45, 0.38, high + 0.12)):
        penguin((-0.45, 0.38, high + 0.13))
    funnel()
    loft("blue", [(0.6, 0.29, 0.29), (0.74, 0.33, 0.33)], (LEFT, NEAR, 0), sides=4)
    with toaster() as (x, y, z):
        for i in BOTH:
            box("water", (x + i * 0.11, y + i * 0.04, z + 0.13), (0.24, 0.24, 0.24), 0.04, rot=(0, 0, i * 12))
        box("white", (x, y, z + 0.34), (0.22, 0.22, 0.20), 0.04, rot=(0, 0, 30))
    work(2.4, lambda t: dict(fan=(0, 0, t * 720), penguin_at=(0, 0, 0.14 * abs(wave(t))), penguin=(0, 8 * wave(t), 0)))
    clip("Open", 0.5, {0: dict(door=(0, 0, 0)), 1: dict(door=(0, 0, -100))})


# --- Oil and coal ----------------------------------------------------------------------------------------------------

NECK = [
    (-0.95, 0.10),
    (-0.55, 0.62),
    (0, 1),
    (0.55, 0.95),
    (1, 0.55),
    (1, -0.10),
    (0.45, -0.15),
    (0.15, -1),
    (-0.25, -1),
    (-0.35, -0.20),
]


@model
def pumpjack_1():  # pumps oil and nods like a bird
    foot()
    paint, metal = "orange", "silver"
    top = 1.50
    for y in (0.02, 0.66):
        for x in (-0.46, 0.50):
            tube("iron", [(x, y, 0.1), (0.04, 0.34, top)], 0.075)
    with node("beam", (0.04, 0.34, top)):
        box(paint, (0.16, 0.34, top + 0.10), (1.50, 0.34, 0.30), 0.05)
        cyl(metal, (0.04, 0.34, top), 0.15, 0.62, 0.02, rot=FRONT, sides=10)
        plate(paint, NECK, (-0.62, 0.34, top + 0.06), (0.74, 0.98), 0.40, 0.04)
        for side in BOTH:
            ball("white", (-0.60, 0.34 + side * 0.21, top + 0.30), (0.15, 0.05, 0.15), sides=10, rings=5)
            ball("ink", (-0.64, 0.34 + side * 0.25, top + 0.28), (0.07, 0.03, 0.07), sides=8, rings=4)
        box("iron", (0.86, 0.34, top + 0.02), (0.26, 0.44, 0.36), 0.05)
    with node("rod", (-0.64, 0.34, 0.6)):
        tube("steel", [(-0.64, 0.34, 0.36), (-0.64, 0.34, top - 0.30)], 0.04, sides=5)
    cyl("iron", (-0.64, 0.34, 0.26), 0.18, 0.34, 0.03, sides=10)
    cyl(metal, (-0.64, 0.34, 0.46), 0.12, 0.08, 0.02, sides=10)
    box("navy", (0.62, 0.40, 0.38), (0.60, 0.80, 0.56), 0.06)
    with node("crank", (0.62, -0.02, 0.70)):
        cyl(metal, (0.62, -0.04, 0.70), 0.36, 0.12, 0.02, rot=FRONT, sides=12)
        box(paint, (0.62, -0.12, 0.88), (0.26, 0.08, 0.28), 0.02)
    with node("arm", (0.80, 0.34, 0.8)):
        tube("steel", [(0.80, 0.34, 0.6), (0.80, 0.34, top)], 0.05, sides=5)
    hand_pump()
    loft(
        ["red", "white", "red", "ink"],
        [(0.1, 0.22, 0.22), (0.32, 0.24, 0.24), (0.40, 0.24, 0.24), (0.62, 0.22, 0.22), (0.63, 0.17, 0.17)],
        (RIGHT, NEAR, 0),
        sides=10,
    )
    mark("out", (RIGHT, NEAR, 0.8))
    clip(
        "Work",
        2.4,
        lambda t: dict(
            beam=(0, 12 * wave(t), 0),
            rod_at=(0, 0, 0.14 * wave(t)),
            arm_at=(0, 0, -0.15 * wave(t)),
            crank=(0, t * 360, 0),
        ),
    )


@model
def coal_station_1():  # ashes become coal
    foot()
    metal = "yellow"
    wide = 0.46
    z = 0.62 + wide
    box("steel", (0, 0.38, 0.36), (1.9, 1.10, 0.54), 0.06)
    for side in BOTH:
        box("steel", (side * 0.80, 0.38, z * 0.55), (0.24, 0.70, z * 0.9), 0.05)
    plate("yellow", ARCH, (0, -0.20, 0.40), (0.56, 0.50), 0.08, 0)
    for name, x, size, colour in (("flame_1", -0.10, 0.40, "orange"), ("flame_2", 0.10, 0.30, "red")):
        with node(name, (x, -0.26, 0.18)):
            plate(colour, FLAME, (x, -0.26, 0.17 + size / 2), (size * 0.8, size), 0.04, 0)
    with node("drum", (0, 0.38, z)):
        loft(
            ["ink", metal, "ink", metal, "ink"],
            [
                (-0.68, wide, wide),
                (-0.52, wide, wide),
                (-0.40, wide, wide),
                (0.40, wide, wide),
                (0.52, wide, wide),
                (0.68, wide, wide),
            ],
            (0, 0.38, z),
            (0, 90, 0),
            12,
        )
        for turn in range(6):
            c, s = circle(turn / 6)
            box(
                "orange", (0, 0.38 + c * wide * 0.97, z + s * wide * 0.97), (0.50, 0.08, 0.10), 0, rot=(turn * 60, 0, 0)
            )
    chimney(0.78, 0.76, 0.5, z, "iron", "yellow")
    funnel()
    loft("grey", [(0.62, 0.32, 0.32), (0.80, 0.24, 0.24), (0.94, 0.05, 0.05)], (LEFT, NEAR, 0), sides=8)
    with toaster() as (x, y, z):
        for i, (dx, dy, dz) in enumerate(((-0.11, -0.07, 0.1), (0.11, -0.06, 0.1), (0, 0.10, 0.1), (0, 0, 0.27))):
            box("ink", (x + dx, y + dy, z + dz), (0.20, 0.19, 0.18), 0.04, rot=(i * 20, 10, i * 50))
    work(
        2.4,
        lambda t: dict(
            drum=(t * 360, 0, 0),
            chimney=(0, 2 * wave(t, 4), 0),
            flame_1=(0, 12 * wave(t, 3), 0),
            flame_2=(0, 14 * wave(t, 4), 0),
        ),
    )


# --- Mine, copper and wire -------------------------------------------------------------------------------------------


def ore(at, size=1.0, turn=0):
    x, y, z = at
    ball("slate", (x, y, z), (0.16 * size, 0.14 * size, 0.12 * size), rot=(0, 0, turn), sides=7, rings=4, square=2.6)
    ball("orange", (x - 0.03 * size, y - 0.07 * size, z + 0.06 * size), 0.075 * size, sides=6, rings=4)


@model
def crusher_1():  # ore becomes copper; a hungry one
    foot()
    lip = "white"
    box("orange", (0, 0.24, 0.52), (1.5, 1.16, 0.84), 0.08)
    for side in BOTH:
        box("orange", (side * 0.80, 0.32, 1.10), (0.14, 1.20, 0.62), 0.03, rot=(0, side * 16, 0))
        box(lip, (side * 0.89, 0.32, 1.42), (0.20, 1.26, 0.10), 0.03)
    box("orange", (0, 0.88, 1.10), (1.56, 0.12, 0.60), 0.03)
    box(lip, (0, 0.90, 1.42), (1.7, 0.18, 0.10), 0.03)
    for name, side in (("jaw_1", -1), ("jaw_2", 1)):
        with node(name, (side * 0.34, 0.32, 1.0)):
            plate("silver", "gear", (side * 0.34, 0.32, 1.0), 0.78, 1.0, 0)
    eyes((0, -0.37, 0.76), 0.17, 0.24, (0.02, 0.03))
    with node("ore", (0, 0.3, 1.4)):
        ore((0, 0.30, 1.42), 1.5)
    box("ink", (0, -0.36, 0.42), (0.7, 0.05, 0.18), 0)
    for i in range(5):
        plate("white", [(-1, 1), (0, -1), (1, 1)], (-0.26 + i * 0.13, -0.39, 0.44), (0.12, 0.14), 0.03, 0)
    funnel()
    for x, y, z in ((-0.08, -0.06, 0.76), (0.10, 0.02, 0.80), (-0.02, 0.12, 0.84)):
        ore((LEFT + x, NEAR + y, z), 0.9, x * 400)
    with toaster() as (x, y, z):
        for i in BOTH:
            ingot("orange", (x, y + i * 0.10, z))
        ingot("orange", (x, y, z + 0.16))
    work(
        2,
        lambda t: dict(
            jaw_1=(0, t * 360, 0),
            jaw_2=(0, 22.5 - t * 360, 0),
            ore_at=(0.05 * wave(t, 3), 0, 0.06 * wave(t, 4)),
            ore=(0, 30 * wave(t), 0),
        ),
    )


@model
def wire_spooler_1():  # copper becomes wire
    foot()
    size = 0.52
    z = 0.58 + size
    box("teal", (0, 0.42, 0.34), (1.8, 1.0, 0.50), 0.08)
    for side in BOTH:
        box("teal", (side * 0.80, 0.42, z * 0.6), (0.16, 0.50, z * 1.2 - 0.1), 0.05)
        cyl("yellow", (side * 0.90, 0.42, z), 0.13, 0.08, 0.02, rot=(0, 90, 0), sides=8)
    with node("spool", (0, 0.42, z)):
        for side in BOTH:
            cyl("white", (side * 0.62, 0.42, z), size, 0.10, 0.02, rot=(0, 90, 0), sides=12)
        loft(
            ["orange", "rust"] * 4,
            [(-0.56 + i * 0.14, *(size * (0.82, 0.74)[i % 2],) * 2) for i in range(9)],
            (0, 0.42, z),
            (0, 90, 0),
            10,
        )
        box("yellow", (0, 0.42, z + size * 0.80), (1.12, 0.10, 0.05), 0)
    tube("silver", [(-0.70, -0.22, 0.74), (0.70, -0.22, 0.74)], 0.04, sides=6)
    with node("guide", (0, -0.24, 0.8)):
        box("royal", (0, -0.22, 0.78), (0.24, 0.20, 0.30), 0.04)
        torus("yellow", (0, -0.24, 1.00), 0.10, 0.04, rot=FRONT, sides=8)
    funnel()
    for i in BOTH:
        ingot("orange", (LEFT, NEAR + i * 0.11, 0.68), i * 6)
    ingot("orange", (LEFT, NEAR, 0.83), 20)
    with toaster() as (x, y, z):
        for i in (0, 1):
            cyl("wood", (x, y, z + 0.03 + i * 0.30), 0.19, 0.06, 0, sides=10)
        cyl("orange", (x, y, z + 0.18), 0.15, 0.26, 0, sides=10)
    work(2, lambda t: dict(spool=(t * 360, 0, 0), guide_at=(0.42 * wave(t), 0, 0)))


def rails(x, first, last):
    for side in BOTH:
        box("steel", (x + side * 0.34, (first + last) / 2, 0.10), (0.08, last - first, 0.08), 0)
    for i in range(4):
        box("bark", (x, first + 0.2 + i * 0.34, 0.04), (1.0, 0.16, 0.08), 0)


@stages(2)
def mine(stage):  # 6 by 3 metres; the cart hangs in the node `cart`
    metal = ("wood", "gold")[stage - 1]
    loft(
        ["steel", "slate", "slate", "green", "meadow"],
        [
            (0, 3.0, 0.92, 0.58),
            (0.5, 2.96, 0.90, 0.59),
            (1.5, 2.75, 0.76, 0.66),
            (1.9, 2.70, 0.72, 0.68),
            (2.02, 2.74, 0.74, 0.68),
            (2.3, 2.3, 0.46, 0.72),
        ],
        sides=14,
        square=4,
        sharp=40,
    )
    loft(
        ["steel", "slate", "green", "meadow"],
        [(0, 1.95, 1.0), (0.75, 1.75, 0.86), (0.95, 1.60, 0.74), (1.05, 1.64, 0.78), (1.25, 1.25, 0.50)],
        (-1.04, -0.50, 0),
        sides=11,
        square=3,
        sharp=40,
    )
    for x, y, z, size in (
        (-2.2, -1.26, 0.50, 0.20),
        (-0.9, -1.42, 0.42, 0.26),
        (-1.5, -1.36, 0.70, 0.15),
        (0.2, -1.24, 0.55, 0.17),
        (0.70, -0.34, 1.35, 0.22),
        (-2.4, -0.12, 1.55, 0.20),
        (2.85, -0.14, 0.9, 0.14),
    ):
        ball("orange", (x, y, z), size, rot=(x * 50, 0, 30), sides=6, rings=4, square=2.6)
    copy("tree", (-0.1, 0.75, 2.1), size=0.6)
    if stage == 1:
        copy("bush", (-1.6, 0.75, 2.15), size=0.9)
    else:  # a winding tower
        for side in BOTH:
            for y in (0.35, 1.1):
                tube("royal", [(-1.7 + side * 0.55, y, 2.1), (-1.7 + side * 0.12, 0.72, 3.5)], 0.07, sides=5)
        with node("wheel", (-1.7, 0.50, 3.35)):
            torus("gold", (-1.7, 0.50, 3.35), 0.52, 0.09, rot=FRONT)
            for turn in (0, 60, 120):
                box("red", (-1.7, 0.50, 3.35), (1.0, 0.08, 0.09), 0, rot=(0, turn, 0))
            cyl("yellow", (-1.7, 0.46, 3.35), 0.15, 0.20, 0.02, rot=FRONT, sides=8)
    plate("ink", ARCH, (2, -0.40, 0.70), (1.36, 1.40), 0.10, 0)
    for side in BOTH:
        box(metal, (2 + side * 0.76, -0.44, 0.68), (0.22, 0.30, 1.36), 0.03)
    box(metal, (2, -0.44, 1.46), (1.96, 0.34, 0.26), 0.04)
    ball("yellow", (2, -0.46, 1.58), (0.32, 0.30, 0.30), sides=10, rings=6)
    cyl("yellow", (2, -0.48, 1.62), 0.40, 0.05, 0.01)
    cyl("white", (2, -0.76, 1.72), 0.10, 0.08, 0.02, rot=(80, 0, 0), sides=8)
    if stage > 1:
        for side in BOTH:
            cyl("royal", (2 + side * 0.76, -0.62, 1.1), 0.04, 0.3, 0, sides=5)
            ball("yellow", (2 + side * 0.76, -0.66, 1.0), 0.12, sides=8, rings=5)
        copy("gem", (-2.3, -1.2, 0.62), size=1.1)
        copy("gem", (-0.3, -1.36, 0.48), size=0.9)
    rails(2, -1.5, -0.2)
    mark("cart", (2, -0.92, 0.14))
    if stage > 1:
        clip("Work", 3, lambda t: dict(wheel=(0, t * 360, 0)))
    clip("Leave", 1.6, {0: dict(cart_at=(0, 0, 0)), 1: dict(cart_at=(0, 1.72, 0))})


@model
def mine_cart():  # `Fill` shows it empty at its start and full at its end
    loft(
        ["iron", "blue", "white", "white", "navy"],
        [
            (0.08, 0.44, 0.48),
            (0.24, 0.54, 0.60),
            (0.66, 0.66, 0.72),
            (0.74, 0.66, 0.72),
            (0.74, 0.57, 0.63),
            (0.55, 0.52, 0.58),
        ],
        sides=4,
        sharp=20,
    )
    for name, y in (("wheels_1", -0.28), ("wheels_2", 0.28)):
        with node(name, (0, y, 0.14)):
            for side in BOTH:
                cyl("ink", (side * 0.34, y, 0.14), 0.14, 0.08, 0.02, rot=(0, 90, 0), sides=8)
                cyl("yellow", (side * 0.39, y, 0.14), 0.06, 0.03, 0, rot=(0, 90, 0), sides=6)
    with node("ore", (0, 0, 0)):
        for i, (x, y, z) in enumerate(
            ((-0.16, -0.22, 0.74), (0.16, -0.20, 0.76), (-0.17, 0.18, 0.78), (0.17, 0.20, 0.74), (0, 0, 0.84))
        ):
            ore((x, y, z), 1.35, i * 70)
    clip("Fill", 1, {0: dict(ore_at=(0, 0, -0.48)), 1: dict(ore_at=(0, 0, 0))})
    clip("Drive", 1, lambda t: dict(wheels_1=(t * 360, 0, 0), wheels_2=(t * 360, 0, 0)))


# --- Tools -----------------------------------------------------------------------------------------------------------


@model
def workbench_2():  # 3 by 1 metres
    wood, leg = "wood", "royal"
    for x in (-1.3, 1.3):
        box(leg, (x, 0, 0.35), (0.20, 0.84, 0.70), 0.03)
    box(wood, (0, 0, 0.77), (3.0, 1.0, 0.14), 0.03)
    box(leg, (0, 0, 0.22), (2.5, 0.6, 0.08), 0)
    box("royal", (0, 0.44, 1.30), (2.9, 0.10, 0.92), 0.03)
    box("white", (0, 0.44, 1.80), (3.0, 0.16, 0.10), 0.03)
    plate("silver", "gear", (-1.05, 0.36, 1.32), 0.56, 0.05, 0)
    tube("orange", [(-0.45, 0.36, 1.02), (-0.45, 0.36, 1.35)], 0.05, sides=6)
    tube("silver", [(-0.45, 0.36, 1.32), (-0.45, 0.36, 1.60)], 0.03, sides=5)
    plate("silver", [(-1, 0.5), (1, 0.15), (1, -0.15), (-1, -0.5)], (0.25, 0.37, 1.42), (0.80, 0.40), 0.04, 0)
    box("red", (0.72, 0.36, 1.42), (0.2, 0.07, 0.22), 0.02)
    box("red", (0.85, -0.02, 0.42), (0.76, 0.78, 0.52), 0.04)
    for z in (0.32, 0.54):
        box("yellow", (0.85, -0.42, z), (0.36, 0.04, 0.06), 0)
    box("red", (1.08, 0.06, 0.95), (0.52, 0.34, 0.24), 0.04)  # the toolbox
    tube("iron", [(0.92, 0.06, 1.05), (0.96, 0.06, 1.16), (1.20, 0.06, 1.16), (1.24, 0.06, 1.05)], 0.03, sides=5)
    box("blue", (-1.12, -0.24, 0.94), (0.34, 0.28, 0.20), 0.03)  # the vice
    for y in (-0.46, -0.20):
        box("steel", (-1.12, y, 1.04), (0.36, 0.09, 0.26), 0.02)
    tube("steel", [(-1.12, -0.2, 0.96), (-1.12, -0.62, 0.96)], 0.035, sides=5)
    box("iron", (0.05, -0.08, 0.90), (0.56, 0.38, 0.12), 0.03)
    box("orange", (0.05, -0.10, 0.99), (0.34, 0.16, 0.07), 0.015)
    with node("hammer", (0.72, 0.02, 1.02)):
        tube("plank", [(0.78, 0.0, 1.08), (0.05, -0.10, 1.24)], 0.035, sides=6)
        cyl("steel", (0.05, -0.10, 1.24), 0.11, 0.30, 0.03, rot=(0, 8, 0), sides=8)
    clip(
        "Work",
        0.9,
        {
            0: dict(hammer=(0, 26, 0)),
            0.35: dict(hammer=(0, -3, 0)),
            0.45: dict(hammer=(0, 2, 0)),
            1: dict(hammer=(0, 26, 0)),
        },
    )


@stages(4)
def tool_point(stage):  # 3 by 1 metres; the node `tool` shows the hammer to come
    edge, mat = (("bark", "wood"), ("steel", "silver"), ("navy", "blue"), ("gold", "purple"))[stage - 1]
    box(edge, (0, 0, 0.06), (3, 1, 0.12), 0.03)
    box(mat, (0, 0, 0.12), (2.8, 0.82, 0.04), 0)
    loft("wood", [(0.1, 0.36, 0.36), (0.48, 0.30, 0.30)], sides=10)
    for z in (0.2, 0.38):
        cyl("iron", (0, 0, z), 0.355, 0.05, 0, sides=10)
    box("iron", (0, 0, 0.56), (0.54, 0.42, 0.16), 0.04)
    box("iron", (0, 0, 0.70), (0.36, 0.28, 0.16), 0)
    box("steel", (-0.04, 0, 0.86), (0.96, 0.42, 0.20), 0.05)
    loft("steel", [(0, 0.18, 0.08), (0.34, 0.02, 0.03)], (0.42, 0, 0.88), (0, 90, 0), 8)
    if stage > 1:  # a forge
        box("rust", (-1.12, 0, 0.42), (0.66, 0.78, 0.62), 0.04)
        box("iron", (-1.12, 0, 0.75), (0.72, 0.84, 0.08), 0.02)
        with node("fire", (-1.12, 0, 0.78)):
            for x, y, size, colour in (
                (-0.10, 0.08, 0.18, "red"),
                (0.10, 0.0, 0.16, "orange"),
                (0, -0.10, 0.13, "yellow"),
            ):
                cyl(colour, (x - 1.12, y, 0.78 + size), size, size * 2.4, 0, top=0, sides=6)
    if stage > 2:  # a grindstone
        for side in BOTH:
            box("bark", (1.06 + side * 0.18, 0.05, 0.42), (0.08, 0.34, 0.62), 0.02)
        with node("stone", (1.06, 0.05, 0.78)):
            cyl("ash", (1.06, 0.05, 0.78), 0.36, 0.18, 0.03, rot=(0, 90, 0), sides=12)
            for turn in range(3):
                c, s = circle(turn / 3)
                box("slate", (1.06, 0.05 + c * 0.36, 0.78 + s * 0.36), (0.19, 0.06, 0.06), 0)
    if stage > 3:
        for x in (-1.42, 1.42):
            cyl("gold", (x, 0.40, 0.7), 0.05, 1.2, 0, sides=6)
            ball("yellow", (x, 0.40, 1.36), 0.13, sides=8, rings=5)
        tube("pink", [(-1.42, 0.40, 1.26), (-0.7, 0.42, 1.06), (0.7, 0.42, 1.06), (1.42, 0.40, 1.26)], 0.05, sides=5)
    with node("turntable", (0, 0, 1.35)):
        mark("tool", (0, 0.34, 1.35))
    clip(
        "Work",
        4,
        lambda t: dict(
            turntable=(0, 0, t * 360),
            turntable_at=(0, 0, 0.06 * wave(t, 2)),
            stone=(t * 1440, 0, 0),
            fire=(0, 6 * wave(t, 5), 0),
        ),
    )


# --- Buildings -------------------------------------------------------------------------------------------------------


def awning(x, y, z, wide, colours=("red", "white")):
    count = round(wide / 0.34)
    for i in range(count):
        box(
            colours[i % 2],
            (x + (i + 0.5 - count / 2) * wide / count, y, z),
            (wide / count, 0.56, 0.07),
            0,
            rot=(24, 0, 0),
        )


def cog(name, colour, at, size, thick=0.14):
    x, y, z = at
    with node(name, at):
        plate(colour, "gear", at, size, thick, 0.02, rot=(0, 0, 0))
        cyl("white", (x, y, z + thick * 0.6), size * 0.18, 0.06, 0.01, sides=10)


@model
def workshop_2():  # 4 by 3 metres
    wall, roof = "white", "orange"
    high = 1.6
    box("steel", (0, 0, 0.05), (4, 3, 0.10), 0.03)
    box(wall, (0, 0.16, high / 2 + 0.05), (3.7, 2.5, high), 0.05)
    box("royal", (0, 0.16, 0.24), (3.76, 2.56, 0.30), 0.02)
    box(roof, (0, 0.16, high + 0.10), (3.9, 2.66, 0.18), 0.05)
    box("white", (0, 0.16, high + 0.16), (3.5, 2.26, 0.10), 0)
    with node("door", (0.65, -1.1, high)):
        for i in range(5):
            box(("sky", "blue")[i % 2], (0.65, -1.14, 0.24 + i * (high - 0.35) / 5), (1.7, 0.07, (high - 0.35) / 5), 0)
    box("ink", (0.65, -1.08, high / 2), (1.74, 0.06, high - 0.14), 0)
    awning(0.65, -1.30, high - 0.02, 2.0)
    box("water", (-1.1, -1.10, high * 0.60), (0.80, 0.06, 0.48), 0.02)
    box("wood", (-1.1, -1.20, high * 0.60 - 0.30), (0.94, 0.20, 0.08), 0)
    cog("cog_1", "silver", (0.55, 0.10, high + 0.36), 1.7)
    chimney(1.45, 0.95, high + 0.1, 0.7, "iron")
    cog("cog_2", "orange", (-0.62, -0.42, high + 0.36), 0.96)
    sign("royal", (-0.62, 0.80, high + 0.30), 0.8, "gear", "yellow", rot=(35, 0, 0))
    clip("Work", 3, lambda t: dict(cog_1=(0, 0, t * 90), cog_2=(0, 0, 22.5 - t * 180), chimney=(0, 3 * wave(t, 5), 0)))
    clip("Open", 0.6, {0: dict(door_at=(0, 0, 0)), 1: dict(door_at=(0, 0.1, high * 0.72))})


def mast(heights, wide, narrow, colours, crosses="silver"):
    """A lattice tower: four legs with a ring and crosses on each floor."""
    top = heights[-1]
    size = lambda z: wide + (narrow - wide) * z / top
    for number, (low, high) in enumerate(zip(heights, heights[1:])):
        a, b, colour = size(low), size(high), colours[number % len(colours)]
        for x in BOTH:
            for y in BOTH:
                tube(colour, [(x * a, y * a, low), (x * b, y * b, high)], 0.075, sides=4)
        for x in BOTH:
            tube(crosses, [(x * a, -a, low), (-x * b, -b, high)], 0.03, sides=3)
        tube(crosses, [(a, -a, low), (b, b, high)], 0.03, sides=3)
        tube(crosses, [(-a, -a, low), (-b, b, high)], 0.03, sides=3)
        tube(colour, [(-b, -b, high), (b, -b, high), (b, b, high), (-b, b, high)], 0.045, sides=4, closed=True)


def dish(at, size, colour="white"):
    x, y, z = at
    loft(
        [colour, "silver", "silver"],
        [
            (0, size * 0.2, size * 0.2),
            (size * 0.42, size, size),
            (size * 0.40, size * 0.9, size * 0.9),
            (0.06, size * 0.12, size * 0.12),
        ],
        at,
        (60, 0, 0),
        12,
    )
    end = Vector(at) + Vector((0, -0.87, 0.5)) * size * 0.75
    tube("steel", [at, end], 0.03, sides=4)
    ball("red", end, size * 0.13, sides=8, rings=5)


@stages(2)
def radio_tower(stage):  # a ruin, and repaired
    box("steel", (0, 0, 0.08), (2, 2, 0.16), 0.04)
    box(("slate", "concrete")[stage - 1], (0, 0, 0.15), (1.8, 1.8, 0.06), 0)
    box(("rust", "white")[stage - 1], (0.42, -0.56, 0.50), (0.72, 0.56, 0.66), 0.05)
    box(("brown", "red")[stage - 1], (0.42, -0.56, 0.86), (0.82, 0.66, 0.10), 0.03)
    if stage == 1:
        mast((0.15, 1.2), 0.78, 0.62, ("rust",), "brown")
        tube("brown", [(-0.62, -0.62, 1.2), (-0.56, -0.56, 2.0), (-0.30, -0.60, 2.2)], 0.07, sides=4)
        tube("rust", [(0.62, 0.62, 1.2), (0.52, 0.54, 2.3)], 0.07, sides=4)
        tube("brown", [(-0.62, 0.62, 1.2), (-0.95, 0.70, 0.5), (-0.9, 0.2, 0.2)], 0.07, sides=4)
        with node("dish", (0.52, 0.50, 2.2)):
            loft(
                ["grey", "brown", "slate"],
                [(0, 0.12, 0.12), (0.24, 0.58, 0.58), (0.23, 0.50, 0.50), (0.04, 0.07, 0.07)],
                (0.35, 0.30, 1.75),
                (115, 20, 0),
                10,
            )
            box("white", (0.30, 0.02, 1.70), (0.42, 0.05, 0.10), 0, rot=(20, 40, 0))
            box("white", (0.30, 0.01, 1.70), (0.42, 0.05, 0.10), 0, rot=(20, -40, 0))
        tube("yellow", [(-0.30, -0.60, 2.2), (-0.1, -0.62, 1.7), (0.1, -0.60, 1.3)], 0.025, sides=4)
        clip("Work", 1.6, lambda t: dict(dish=(0, 5 * wave(t), 6 * wave(t))))
        return
    heights = (0.15, 1.5, 2.7, 3.8)
    mast(heights, 0.80, 0.34, ("red", "white"))
    top = heights[-1]
    box("steel", (0, 0, top + 0.05), (0.9, 0.9, 0.12), 0.03)
    with node("dish", (0, 0, top + 0.1)):
        cyl("royal", (0, 0, top + 0.30), 0.12, 0.4, 0, sides=8)
        dish((0, -0.08, top + 0.60), 0.70)
    tube("silver", [(0, 0.25, top), (0, 0.25, top + 1.5)], 0.04, sides=5)
    with node("lamp", (0, 0.25, top + 1.55)):
        ball("red", (0, 0.25, top + 1.55), 0.15, sides=8, rings=5)
    clip("Work", 4, lambda t: dict(dish=(0, 0, 50 * wave(t)), lamp_at=(0, 0, 0.06 * wave(t, 4))))


@model
def air_drop():  # sinks from the sky, then the canopy slips off into the ground
    def crate():
        box("white", (0, 0, 0.42), (0.84, 0.84, 0.76), 0.05)
        for side in BOTH:
            box("red", (side * 0.26, 0, 0.42), (0.14, 0.88, 0.80), 0.03)
        box("royal", (0, 0, 0.08), (0.94, 0.94, 0.14), 0.03)
        plate("yellow", "star", (0, -0.43, 0.44), 0.36, 0.04, 0)

    with node("crate", (0, 0, 0)):
        crate()
        with node("lid", (0, 0.42, 0.80)):
            box("white", (0, 0, 0.84), (0.90, 0.90, 0.12), 0.03)
            for side in BOTH:
                box("red", (side * 0.26, 0, 0.85), (0.14, 0.94, 0.14), 0.03)
            plate("yellow", "star", (0, 0, 0.93), 0.46, 0.05, 0, rot=(0, 0, 0))
        with node("canopy", (0, 0, 0.9)):
            loft(
                ["white", "red", "white", "red", "yellow"],
                [
                    (2.5, 1.42, 1.42),
                    (2.72, 1.40, 1.40),
                    (3.0, 1.20, 1.20),
                    (3.24, 0.86, 0.86),
                    (3.38, 0.42, 0.42),
                    (3.42, 0.12, 0.12),
                ],
                sides=12,
                sharp=60,
            )
            for i in range(4):
                c, s = circle((i + 0.5) / 4)
                tube("cream", [(c * 0.56, s * 0.56, 0.86), (c * 1.36, s * 1.36, 2.52)], 0.02, sides=3)
    fall = lambda t: min(t / 0.85, 1)
    clip(
        "Parachute",
        6,
        lambda t: dict(
            crate_at=(0, 0, 11 * (1 - fall(t)) ** 1.2),
            crate=(0, 9 * wave(t, 3) * (1 - fall(t)), 0),
            canopy_at=(0, 0, -3.6 * max(t - 0.87, 0) / 0.13),
        ),
    )
    clip(
        "Open", 0.5, {0: dict(lid=(0, 0, 0), canopy_at=(0, 0, -3.6)), 1: dict(lid=(-105, 0, 0), canopy_at=(0, 0, -3.6))}
    )


@model
def gas_station():  # fills the flamethrower
    box("iron", (0, 0, 0.06), (2, 1.3, 0.12), 0.03)
    for i in range(6):
        box(("yellow", "ink")[i % 2], (-0.83 + i * 0.333, -0.56, 0.125), (0.333, 0.16, 0.02), 0)
    box("red", (0.32, 0.12, 0.76), (0.92, 0.66, 1.28), 0.08)
    box("white", (0.32, 0.12, 1.44), (1.02, 0.76, 0.14), 0.04)
    with node("flame", (0.32, 0.12, 1.5)):
        plate("orange", FLAME, (0.32, 0.12, 2.04), (1.0, 1.14), 0.22, 0.03)
        plate("yellow", FLAME, (0.32, -0.01, 1.86), (0.52, 0.66), 0.08, 0)
    box("white", (0.32, -0.22, 0.92), (0.64, 0.04, 0.40), 0.015)
    with node("needle", (0.32, -0.25, 0.78)):
        box("red", (0.32, -0.26, 0.90), (0.07, 0.03, 0.28), 0)
    box("ink", (0.32, -0.22, 0.48), (0.54, 0.04, 0.24), 0)
    cyl("orange", (-0.58, 0.14, 0.68), 0.32, 1.05, 0.10)
    cyl("white", (-0.58, 0.14, 0.70), 0.33, 0.22, 0)
    cyl("iron", (-0.58, 0.14, 1.26), 0.10, 0.14, 0.02, sides=8)
    tube("steel", [(-0.58, 0.14, 1.3), (-0.1, 0.14, 1.34), (0.0, 0.14, 1.2)], 0.05)
    with node("hose", (0.82, 0.0, 1.1)):
        tube("ink", [(0.78, 0.06, 1.1), (0.96, -0.04, 0.85), (0.92, -0.18, 0.42), (0.84, -0.30, 0.68)], 0.055, sides=6)
        box("yellow", (0.84, -0.34, 0.80), (0.12, 0.32, 0.15), 0.02, rot=(25, 0, 0))
    clip(
        "Work", 0.8, lambda t: dict(needle=(0, 50 * wave(t), 0), hose=(0, 0, 5 * wave(t, 2)), flame=(0, 5 * wave(t), 0))
    )


def booster(colour, light, tool, at, size):
    """Step onto the ring and the tool hits harder. The middle stays free."""
    cyl(colour, (0, 0, 0.02), 1, 0.04, 0.01, sides=20)
    cyl(light, (0, 0, 0.035), 0.84, 0.02, 0, sides=20)
    cyl("white", (0, 0, 0.042), 0.60, 0.02, 0, sides=20)
    for side in BOTH:
        cyl(colour, (side * 0.62, 0.74, 0.80), 0.08, 1.5, 0, sides=8)
        ball("yellow", (side * 0.62, 0.74, 1.60), 0.14, sides=8, rings=5)
    with node("arrow", (0, 0.8, 0.7)):
        plate("white", "arrow", (0, 0.82, 0.74), (0.98, 1.18), 0.06, 0)
        plate("lime", "arrow", (0, 0.77, 0.73), (0.78, 0.94), 0.10, 0.01)
    with node("tool", (0, 0.74, 1.85)):
        copy(tool, at, (0, 0, -90), size)
    clip(
        "Work",
        2,
        lambda t: dict(tool=(0, 0, t * 360), tool_at=(0, 0, 0.08 * wave(t)), arrow_at=(0, 0, 0.07 * wave(t, 2))),
    )


@model
def booster_hammer():
    booster("purple", "violet", "hammer_4", (0.52, 0.74, 1.95), 1.4)


@model
def booster_flamethrower():
    booster("rust", "orange", "flamethrower", (0.42, 0.74, 1.95), 1.8)


@model
def gate_2():  # takes the place of `gate`
    for side in BOTH:
        box("royal", (side * 2.2, 0, 1.35), (0.52, 0.52, 2.7), 0.05)
        box("gold", (side * 2.2, 0, 0.16), (0.66, 0.66, 0.32), 0.05)
        box("white", (side * 2.2, 0, 2.74), (0.68, 0.68, 0.16), 0.04)
        ball("yellow", (side * 2.2, 0, 3.0), 0.20, sides=10, rings=6)
        plate("gold", "star", (side * 2.2, -0.29, 1.7), 0.40, 0.06, 0)
    tube("white", [(-2.0, 0, 2.72), (-1.1, 0, 3.10), (0, 0, 3.24), (1.1, 0, 3.10), (2.0, 0, 2.72)], 0.11, sides=6)
    plate("gold", "badge", (0, -0.10, 3.26), 1.0, 0.14, 0.03)
    plate("royal", "star", (0, -0.20, 3.26), 0.56, 0.06, 0)
    with node("door", (0, 0.1, 0)):
        for z in (0.2, 1.7):
            box("gold", (0, 0.1, z), (4, 0.12, 0.16), 0.02)
        for i in range(9):
            x = -1.84 + i * 0.46
            tube("white", [(x, 0.1, 0.2), (x, 0.1, 1.95)], 0.05, sides=6)
            cyl("gold", (x, 0.1, 2.04), 0.08, 0.18, 0, top=0, sides=5)
        cyl("royal", (0, 0.03, 0.95), 0.50, 0.10, 0.02, rot=FRONT, sides=14)
        plate("yellow", "star", (0, -0.04, 0.95), 0.62, 0.05, 0)
    clip("Open", 1.2, {0: dict(door_at=(0, 0, 0)), 1: dict(door_at=(-3.7, 0, 0))})


# --- Halls -----------------------------------------------------------------------------------------------------------


@model
def floor_hall_wood():
    box("brown", (0, 0, -0.06), (2, 2, 0.10), 0)
    for i in range(4):
        box("plank", (-0.75 + i * 0.5, 0, -0.03), (0.46, 2, 0.06), 0.012)


@model
def floor_hall_metal():
    box("iron", (0, 0, -0.06), (2, 2, 0.10), 0)
    for x in BOTH:
        for y in BOTH:
            box("slate", (x * 0.5, y * 0.5, -0.03), (0.96, 0.96, 0.06), 0.012)
            box("grey", (x * 0.5, y * 0.5, 0.002), (0.30, 0.30, 0.006), 0, rot=(0, 0, 45))


@model
def floor_hall_plastics():
    box("teal", (0, 0, -0.06), (2, 2, 0.10), 0)
    box(paler("teal", 0.4), (0, 0, -0.03), (1.94, 1.94, 0.06), 0.012)


@model
def floor_stripe():  # lies on a hall's floor along the way
    for i in range(5):
        plate(
            ("yellow", "ink")[i % 2],
            [(-0.6, -1), (1, -1), (0.6, 1), (-1, 1)],
            (-0.8 + i * 0.4, 0, 0.004),
            (0.5, 0.24),
            0.008,
            0,
            rot=(0, 0, 0),
        )


@model
def pipe_valve():  # hangs on the front of `wall`
    for z, colour in ((1.08, "red"), (0.82, "yellow")):
        cyl(colour, (0, -0.26, z), 0.085, 2, 0, rot=(0, 90, 0), sides=8)
        cyl("white", (0, -0.26, z), 0.12, 0.12, 0.02, rot=(0, 90, 0), sides=8)
    with node("wheel", (0.5, -0.42, 1.08)):
        torus("royal", (0.5, -0.42, 1.08), 0.18, 0.04, rot=FRONT, sides=10)
        box("royal", (0.5, -0.42, 1.08), (0.34, 0.05, 0.06), 0)
    cyl("steel", (0.5, -0.34, 1.08), 0.05, 0.16, 0, rot=FRONT, sides=6)
    clip("Work", 2, lambda t: dict(wheel=(0, t * 360, 0)))


# --- Building sites --------------------------------------------------------------------------------------------------


@model
def site_ground():  # 2 by 2 metres, put together to the size of what is built
    box("dune", (0, 0, 0.02), (2, 2, 0.06), 0.02)
    for x, y, size in ((-0.4, 0.3, 0.34), (0.45, -0.35, 0.28), (0.5, 0.55, 0.16)):
        cyl("tan", (x, y, 0.05), size, 0.01, 0, sides=8)
    for x in BOTH:
        for y in BOTH:
            cyl("wood", (x * 0.92, y * 0.92, 0.20), 0.05, 0.40, 0, sides=5)
            ball("red", (x * 0.92, y * 0.92, 0.42), 0.07, sides=6, rings=4)
    tube(
        "white",
        [(-0.92, -0.92, 0.34), (0.92, -0.92, 0.34), (0.92, 0.92, 0.34), (-0.92, 0.92, 0.34)],
        0.018,
        sides=3,
        closed=True,
    )


@model
def site_planks():
    for z in range(3):
        for i in range(3 - (z == 2)):
            box(
                ("wood", "plank")[(z + i) % 2],
                (0, -0.30 + i * 0.30 + (z == 2) * 0.12, 0.14 + z * 0.12),
                (1.6, 0.27, 0.11),
                0.015,
                rot=(0, 0, (z * 2 + i) % 3 - 1),
            )
    for x in (-0.5, 0.5):
        box("bark", (x, 0, 0.04), (0.12, 0.86, 0.08), 0)


@model
def site_scaffold():  # 2 by 1 metres
    for x in BOTH:
        for y in BOTH:
            tube("steel", [(x * 0.92, y * 0.40, 0), (x * 0.92, y * 0.40, 2.3)], 0.045, sides=6)
        tube("red", [(x * 0.92, -0.40, 0.2), (x * 0.92, 0.40, 1.1)], 0.03, sides=4)
    for z in (1.1, 2.0):
        for i in BOTH:
            box(("plank", "wood")[i > 0], (0, i * 0.21, z), (2, 0.39, 0.07), 0.015)
    for x in BOTH:
        tube("red", [(x * 0.92, 0.40, 1.1), (-x * 0.92, 0.40, 2.0)], 0.03, sides=4)
    for x in (-0.30, -0.02):
        tube("yellow", [(x, -0.74, 0), (x, -0.42, 1.25)], 0.03, sides=5)
    for i in range(4):
        tube(
            "yellow",
            [(-0.30, -0.68 + i * 0.08, 0.26 + i * 0.28), (-0.02, -0.68 + i * 0.08, 0.26 + i * 0.28)],
            0.025,
            sides=4,
        )


@model
def site_crane():  # 1 by 1 metre, its arm reaches 2 metres to the front
    box("slate", (0, 0, 0.14), (1, 1, 0.28), 0.05)
    cyl("yellow", (0, 0, 1.5), 0.14, 2.6, 0, sides=8)
    for z in (0.7, 1.5):
        cyl("ink", (0, 0, z), 0.15, 0.22, 0, sides=8)
    with node("arm", (0, 0, 2.8)):
        box("yellow", (0, -0.70, 2.92), (0.22, 2.7, 0.22), 0.04)
        box("red", (0, 0.62, 2.76), (0.50, 0.44, 0.50), 0.05)
        cyl("yellow", (0, 0, 3.08), 0.20, 0.16, 0.03, sides=8)
        with node("hook", (0, -1.8, 2.8)):
            tube("ink", [(0, -1.8, 2.82), (0, -1.8, 1.95)], 0.022, sides=4)
            box("red", (0, -1.8, 1.90), (0.20, 0.16, 0.20), 0.03)
            torus("silver", (0, -1.8, 1.66), 0.12, 0.045, rot=(90, 90, 0), sides=10, part=0.7)
    clip("Work", 4, lambda t: dict(arm=(0, 0, 24 * wave(t)), hook=(0, 10 * wave(t + 0.1), 0)))


@model
def site_barrier():
    for x in BOTH:
        for y in BOTH:
            tube("steel", [(x * 0.72, y * 0.24, 0), (x * 0.72, 0, 0.92)], 0.035, sides=5)
    for z in (0.50, 0.80):
        for i in range(5):
            box(("red", "white")[i % 2], (-0.72 + i * 0.36, -0.02, z), (0.36, 0.08, 0.20), 0)
    for x in BOTH:
        ball("yellow", (x * 0.72, 0, 1.0), 0.10, sides=8, rings=5)


@model
def site_cement():
    def bag(x, y, z, turn):
        box("cream", (x, y, z), (0.66, 0.42, 0.20), 0.07, rot=(0, 0, turn))
        box("blue", (x, y, z + 0.005), (0.24, 0.425, 0.20), 0.05, rot=(0, 0, turn))

    bag(-0.20, -0.24, 0.11, 4)
    bag(-0.16, 0.22, 0.11, -5)
    bag(-0.18, 0, 0.30, 12)
    loft(
        ["royal", "white", "white", "ash"],
        [(0, 0.22, 0.22), (0.30, 0.28, 0.28), (0.34, 0.30, 0.30), (0.34, 0.25, 0.25), (0.26, 0.24, 0.24)],
        (0.48, 0.02, 0),
        sides=10,
    )
    tube("wood", [(0.48, 0, 0.26), (0.66, 0.14, 0.92)], 0.03, sides=5)


@model
def site_cone():
    box("ink", (0, 0, 0.03), (0.44, 0.44, 0.06), 0.02)
    loft(
        ["orange", "white", "orange"],
        [(0.05, 0.17, 0.17), (0.24, 0.12, 0.12), (0.40, 0.08, 0.08), (0.58, 0.03, 0.03)],
        sides=10,
    )


# --- The sheet -------------------------------------------------------------------------------------------------------

SHEET = """
    sawmill_* debarker_* furnace_* press_* cork_forming_* tape_forming_* crusher_* wire_spooler_* coal_station_*
    refrigerator_* pumpjack_* water_tower_* radio_tower_*
    workbench_* tool_point_*
    workshop_* gate_2 warden
    mine_* air_drop gas_station booster_*
    site_* pipe*
"""
HOLDING = dict(
    mine_1=dict(cart="mine_cart"),
    mine_2=dict(cart="mine_cart"),
    **{f"tool_point_{i}": dict(tool=f"hammer_{i}") for i in range(1, 5)},
)


def exhibit(name):
    return studio.at_work(name, **HOLDING.get(name, {}))


if __name__ == "__main__":
    studio.make("stations", SHEET, exhibit, wide=27)
