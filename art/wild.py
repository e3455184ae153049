"""Rubble, expeditions and the land round the prison: `blender -b --python wild.py -- [NAME ...]` writes content/models/wild.

Rubble fills whole metres (width x depth): crate, barrel, tyre_stack and chest 1 x 1, log_pile, sofa, rack and thorns 2 x 1,
scrap_heap 2 x 2, wrecked_car and container 4 x 2. Grounds are 2 x 2 m, borders 2 m wide. Roads are 6 m deep, as the road is.
"""
import functools
import math
import os
import sys

from mathutils import Vector

sys.path.append(os.path.dirname(os.path.abspath(__file__)))
from contextlib import contextmanager
from kit import (
    BOTH,
    FRONT,
    add,
    ball,
    box,
    build,
    calm,
    circle,
    clip,
    copy,
    cyl,
    extra,
    faded,
    loft,
    model,
    moved,
    node,
    plate,
    shaded,
    sign,
    stages,
    torus,
    trim,
    tube,
    wave,
)
import characters
import props
import studio


def backdrop(draw):
    """In place of `@model`: what can't be broken steps back, so that the rubble before it shines."""

    @functools.wraps(draw)
    def drawn():
        with faded(0.22, 0.95):
            draw()

    return model(drawn)


def larger(size):
    """Decorator: like `backdrop`, but larger than its numbers say."""

    def register(draw):
        @functools.wraps(draw)
        def one():
            with moved(size=size):
                draw()

        return backdrop(one)

    return register


# --- Shapes that many things share -----------------------------------------------------------------------------------


def patch(colour, x, y, wide, deep=None, turn=0, z=0.006, sides=9):
    """A flat spot on the ground."""
    deep = wide if deep is None else deep
    around = [circle(i / sides) for i in range(sides)]
    add(colour, [(c * wide / 2, s * deep / 2, 0) for c, s in around], [range(sides)], (x, y, z), (0, 0, turn))


def strip(colour, x, y, wide, deep, turn=0, z=0.006):
    add(
        colour,
        [(a * wide / 2, b * deep / 2, 0) for a, b in ((-1, -1), (1, -1), (1, 1), (-1, 1))],
        [range(4)],
        (x, y, z),
        (0, 0, turn),
    )


def line(colour, points, wide, z=0.006):
    """A flat path on the ground."""
    for (a, b), (c, d) in zip(points, points[1:]):
        strip(
            colour,
            (a + c) / 2,
            (b + d) / 2,
            math.hypot(c - a, d - b) + wide * 0.5,
            wide,
            math.degrees(math.atan2(d - b, c - a)),
            z,
        )


def ground(colour, *patches):
    """A tile of 2 metres with its surface at height 0. The game turns it by quarters, so that it never repeats."""
    box(colour, (0, 0, -0.05), (2, 2, 0.10), 0)
    for i, spot in enumerate(patches):  # later ones lie on top
        patch(*spot, z=0.006 + i * 0.003)


def dome(colour, at, wide, deep, high, sides=10):
    loft(
        colour,
        [(high * s, wide / 2 * c, deep / 2 * c) for c, s in (circle(i / 12) for i in range(4))],
        at,
        sides=sides,
        sharp=80,
        ends=False,
    )


def mound(colour, wide, deep, high, at=(0, 0, 0), sides=10, square=2.3):
    """A heap. `spread` finds places on it."""
    loft(
        colour,
        [(high * (1 - r**2.6), wide / 2 * r, deep / 2 * r) for r in (1, 0.84, 0.55, 0.2)],
        at,
        sides=sides,
        square=square,
        sharp=60,
    )


def spread(count, wide, deep, high, start=0):
    """Places all over a heap from its foot to its top, each with a turn of its own."""
    for i in range(count):
        r, (c, s) = 0.95 * (1 - i / count) ** 0.5, circle(start + i * 0.382)
        yield (c * wide / 2 * r, s * deep / 2 * r, high * (1 - r**2.6)), (i * 47 % 50 - 25, i * 31 % 50 - 25, i * 137)


def log(at, length, radius=0.17, rot=(0, 0, 0), bark="bark", end="plank", sides=8):
    """A trunk that lies from left to right."""
    with moved(at, rot):
        loft(
            [end, bark, end],
            [(-length / 2, 0), (-length / 2, radius), (length / 2, radius), (length / 2, 0)],
            rot=(0, 90, 0),
            sides=sides,
            ends=False,
        )
        if end == "plank":
            for x in BOTH:
                with moved((x * length / 2, 0, 0), (0, x * 90, 0)):
                    patch("wood", 0, 0, radius * 1.1, z=0.006, sides=6)


def tyre(at, radius=0.44, width=0.24, rot=(0, 0, 0), colour="black", hub=None, sides=12):
    """A lying tyre."""
    h, side = width / 2, "iron" if colour == "black" else colour
    rings = [
        (-h, radius * 0.55),
        (-h, radius * 0.88),
        (-h * 0.5, radius),
        (h * 0.5, radius),
        (h, radius * 0.88),
        (h, radius * 0.55),
        (-h * 0.6, radius * 0.5),
    ]
    loft([side, colour, colour, colour, side, "ink"], rings, at, rot, sides, ends=False)
    if hub:
        with moved(at, rot):
            cyl(hub, (0, 0, 0), radius * 0.56, width * 0.8, 0, sides=8)


def drum(colour, stripe, at=(0, 0, 0), radius=0.46, height=1.1, rot=(0, 0, 0), top="white"):
    r, h = radius, height
    loft(
        [colour, stripe, colour, stripe, colour, top],
        [(0, r * 0.92), (h * 0.28, r), (h * 0.38, r), (h * 0.62, r), (h * 0.72, r), (h, r * 0.9), (h, 0)],
        at,
        rot,
        ends=False,
    )


def bottle(colour, at, height=1, radius=0.17, rot=(0, 0, 0), cap="gold", label=None, sides=8):
    h, r = height, radius
    with moved(at, rot):
        loft(
            [colour, label or colour, colour, colour, colour, cap],
            [
                (0, r * 0.9),
                (h * 0.16, r),
                (h * 0.42, r),
                (h * 0.58, r),
                (h * 0.74, r * 0.38),
                (h * 0.92, r * 0.36),
                (h, r * 0.42),
                (h, 0),
            ],
            sides=sides,
            ends=False,
        )


def spike(colour, at, length, radius, rot=(0, 0, 0), sides=4):
    loft(colour, [(0, radius), (length, 0)], at, rot, sides=sides, ends=False)


def two_sided(colour, points, faces, behind, at=(0, 0, 0), rot=(0, 0, 0)):
    """Thin faces with a back. It lies a little `behind` them, or the two would flicker."""
    add(colour, points, faces, at, rot, sharp=20)
    add(colour, [Vector(p) + Vector(behind) for p in points], [face[::-1] for face in faces], at, rot, sharp=20)


def sheet(colour, at, wide, high, rot=(0, 0, 0), waves=4):
    """A corrugated sheet that stands and faces forward."""
    points, faces = [], []
    for i in range(waves * 2 + 1):
        x, y = (i / waves / 2 - 0.5) * wide, (0.035, -0.035)[i % 2]
        points += [(x, y, 0), (x, y, high)]
    for a in range(0, waves * 4, 2):
        faces.append((a, a + 2, a + 3, a + 1))
    two_sided(colour, points, faces, (0, 0.01, 0), at, rot)


def spring(at, radius=0.09, high=0.24, rot=(0, 0, 0)):
    loft(
        ["silver", "steel"] * 3,
        [(high * i / 6, radius * (1, 0.62)[i % 2]) for i in range(7)],
        at,
        rot,
        sides=6,
        sharp=5,
        ends=False,
    )


def gear(colour, at, size, rot=FRONT, thick=0.14):
    plate(colour, "gear", at, size, thick, 0, rot)
    with moved(at, rot):
        cyl("ink", (0, 0, thick / 2), size * 0.16, 0.02, 0, sides=8)


def flames(at, size=1):
    """A fire that looks the same from all sides."""
    with moved(at, size=size):
        loft(
            ["red", "orange", "orange"],
            [(0, 0.3), (0.24, 0.42), (0.62, 0.24), (1.15, 0)],
            sides=7,
            sharp=70,
            ends=False,
        )
        for i in range(4):
            c, s = circle(i / 4 + 0.13)
            loft(
                ["orange", "yellow"],
                [(0, 0.16), (0.2, 0.2), (0.62 + i % 2 * 0.14, 0)],
                (c * 0.3, s * 0.3, 0),
                (-s * 10, c * 10, 0),
                sides=6,
                sharp=70,
                ends=False,
            )


def bare_tree(bark, height, reach=1, tips=None, radius=0.15):
    """A trunk with five bare branches."""
    h = height
    loft(bark, [(0, radius * 2), (h * 0.12, radius), (h * 0.6, radius * 0.7), (h, radius * 0.25)], sides=7, ends=False)
    for at, turn, long in (
        (0.36, 0, 0.75),
        (0.46, 0.45, 0.7),
        (0.56, 0.72, 0.6),
        (0.64, 0.16, 0.55),
        (0.74, 0.6, 0.45),
    ):
        (c, s), long = circle(turn), long * reach
        tip = c * long, s * long, h * at + long * 1.1
        tube(bark, [(0, 0, h * at), (c * long * 0.6, s * long * 0.6, h * at + long * 0.3), tip], radius * 0.42, sides=5)
        if tips:
            ball(tips, tip, radius * 0.75, sides=6, rings=4)


def cone(at=(0, 0, 0), size=1):
    with moved(at, size=size):
        box("iron", (0, 0, 0.03), (0.42, 0.42, 0.06), 0)
        loft(["orange", "white", "orange"], [(0.06, 0.17), (0.26, 0.12), (0.42, 0.08), (0.66, 0.03)], sides=8)


def picture_sign(colour, picture, ink="white", height=1.5, size=0.8):
    """A sign on a post, tilted towards the camera."""
    tube("steel", [(0, 0.05, 0), (0, 0.05, height)], 0.045)
    sign(colour, (0, -0.03, height), size, picture, ink, rot=(62, 0, 0))


HAMMER = [
    (0.77 * x + 0.64 * y, 0.77 * y - 0.64 * x)
    for x, y in (
        (-0.16, -1.1),
        (0.16, -1.1),
        (0.16, 0.3),
        (0.5, 0.3),
        (0.5, 0.16),
        (0.85, 0.16),
        (0.85, 1),
        (0.5, 1),
        (0.5, 0.86),
        (-0.3, 0.86),
        (-0.95, 0.45),
        (-0.3, 0.3),
        (-0.16, 0.3),
    )
]


def car(colour, glass="water", wheels=True, roof=True, bonnet=True):
    """A small car of 3.9 x 1.8 m; its front is on the left of the picture."""
    floor = 0.34 if wheels else 0.2
    with moved((0, 0, floor)):
        box(colour, (0.1, 0, 0.22), (3.7, 1.76, 0.44), 0.1)
        box("steel", (-1.85, 0, 0.08), (0.16, 1.7, 0.16), 0.04)
        box("steel", (1.9, 0, 0.08), (0.14, 1.7, 0.16), 0.04)
        for y in BOTH:
            ball("yellow", (-1.76, y * 0.6, 0.28), (0.07, 0.17, 0.13), sides=8, rings=4)
        if bonnet:
            box(colour, (-1.15, 0, 0.46), (1.2, 1.5, 0.14), 0.05)
        else:
            box("ink", (-1.15, 0, 0.44), (1.0, 1.2, 0.03), 0)
            box("steel", (-1.15, 0, 0.52), (0.6, 0.7, 0.2), 0.03)
        if roof:
            box(glass, (0.42, 0, 0.70), (1.9, 1.5, 0.56), 0, top=0.84)
            box(colour, (0.42, 0, 1.0), (1.66, 1.36, 0.12), 0.05)
            for y in BOTH:
                box(colour, (0.42, y * 0.69, 0.70), (0.14, 0.14, 0.58), 0, rot=(y * 12, 0, 0))
        else:
            box("ink", (0.42, 0, 0.44), (1.8, 1.4, 0.03), 0)
            for y in BOTH:
                box("tan", (0.6, y * 0.36, 0.62), (0.5, 0.56, 0.36), 0.08)
    if wheels:
        for x in (-1.15, 1.2):
            for y in BOTH:
                tyre((x, y * 0.80, 0.36), 0.36, 0.24, (y * -90, 0, 0), hub="silver", sides=10)


def ribs(colour, at, size, shade, count=6):
    """A freight container."""
    x, y, z = at
    wide, deep, high = size
    box(colour, (x, y, z + high / 2), (wide - 0.08, deep - 0.08, high - 0.06), 0)
    for a in BOTH:
        for b in BOTH:
            box(
                shade,
                (x + a * (wide / 2 - 0.075), y + b * (deep / 2 - 0.075), z + high / 2),
                (0.15, 0.15, high + 0.02),
                0,
            )
        box(shade, (x, y + a * (deep / 2 - 0.06), z + 0.07), (wide - 0.3, 0.12, 0.14), 0)
        box(shade, (x, y + a * (deep / 2 - 0.06), z + high - 0.06), (wide - 0.3, 0.12, 0.12), 0)
        box(shade, (x + a * (wide / 2 - 0.06), y, z + high - 0.06), (0.11, deep - 0.28, 0.12), 0)
    for i in range(count):
        at_x = x + ((i + 0.5) / count - 0.5) * (wide - 0.3)
        box(shade, (at_x, y - deep / 2 + 0.03, z + high / 2), (0.08, 0.06, high - 0.2), 0)
        box(shade, (at_x, y, z + high - 0.03), (0.08, deep - 0.24, 0.05), 0)


# --- Rubble: stage 1 is whole, the last one nearly gone --------------------------------------------------------------


@stages(3)
def rubble_crate(n):
    tall = (0.90, 0.62, 0.30)[n - 1]
    box("wood", (0, 0, tall / 2), (0.82, 0.82, tall - 0.04), 0)
    box("cocoa", (0, 0, tall - 0.015), (0.74, 0.74, 0.02), 0)
    for x in BOTH:
        for y in BOTH:
            high = tall + (0.04, (x - y) * 0.07, 0.05 * x)[n - 1]
            box("bark", (x * 0.41, y * 0.41, high / 2), (0.15, 0.15, high), 0.02)
        box("bark", (0, x * 0.43, 0.08), (0.7, 0.1, 0.14), 0)
        box("plank", (0, x * 0.42, tall / 2), ((1.0, 0.8, 0.5)[n - 1], 0.05, 0.12), 0, rot=(0, (42, 30, 0)[n - 1], 0))
    for i, (x, y) in enumerate(((-0.16, 0.12), (0.17, 0.14), (0.0, -0.18))[: 4 - n]):
        log((x, y, tall + 0.02), 0.5, 0.13, (0, 76 + i * 7, i * 70), sides=7)
    if n == 1:
        for y in (-0.26, 0.30):
            box("plank", (0, y, 0.93), (0.94, 0.16, 0.05), 0, rot=(0, 0, y * 14))
    else:
        box("plank", (-0.1, -0.40, 0.06 + 0.2 * (n == 2)), (0.7, 0.16, 0.05), 0, rot=(0, (38, 4)[n - 2], 12))


@stages(3)
def rubble_log_pile(n):
    rows = [
        (
            (-0.72, 0.24),
            (-0.24, 0.24),
            (0.24, 0.24),
            (0.72, 0.24),
            (-0.48, 0.65),
            (0, 0.65),
            (0.48, 0.65),
            (-0.24, 1.06),
            (0.24, 1.06),
        ),
        ((-0.72, 0.24), (-0.24, 0.24), (0.24, 0.24), (0.72, 0.24), (0.02, 0.65)),
        ((-0.55, 0.24), (0.2, 0.24)),
    ][n - 1]
    for i, (x, z) in enumerate(rows):
        log((x, i % 3 * 0.03 - 0.03, z), 0.94 if n == 1 or i < 2 else 0.7, 0.24, (0, 0, 90 + (n - 1) * (i % 3 - 1) * 9))
    if n == 1:
        tube(
            "yellow",
            [
                (-0.97, -0.1, 0.1),
                (-0.97, -0.1, 0.35),
                (-0.5, -0.1, 1.2),
                (-0.24, -0.1, 1.32),
                (0.24, -0.1, 1.32),
                (0.5, -0.1, 1.2),
                (0.97, -0.1, 0.35),
                (0.97, -0.1, 0.1),
            ],
            0.035,
            sides=4,
        )
    else:
        for i in range(4):
            box("plank", (-0.75 + i * 0.5, -0.40 + i % 2 * 0.06, 0.05), (0.3, 0.1, 0.05), 0, rot=(0, 8, i * 50))


@stages(3)
def rubble_scrap_heap(n):
    size, high = (1.8, 1.6, 1.3)[n - 1], (0.95, 0.55, 0.22)[n - 1]
    mound("iron", size, size, high, square=3)
    for i, (x, y, turn) in enumerate(
        ((-0.5, -0.72, -14), (0.42, -0.74, 12), (0.86, 0.1, 80), (-0.84, 0.15, -82))[: 5 - n]
    ):
        box(
            ("orange", "silver", "sky", "yellow")[i],
            (x, y, high * 0.36),
            (0.84, 0.07, high * 0.62 + 0.2),
            0,
            rot=(-32, 0, turn),
        )
    for i, (at, turn) in enumerate(spread((12, 9, 5)[n - 1], size * 0.94, size * 0.94, high, 0.1)):
        kind = i % 5
        if kind == 0:
            box(("orange", "silver")[i % 2], at, (0.66, 0.5, 0.07), 0, rot=turn)
        elif kind == 1:
            gear("yellow", at, 0.56, turn, 0.1)
        elif kind == 2:
            cyl("silver", at, 0.08, 0.8, 0, rot=(70, turn[1], turn[2]), sides=7)
        elif kind == 3:
            box(("red", "sky")[i // 5 % 2], at, (0.42, 0.34, 0.3), 0.03, rot=turn)
        else:
            spring(at, 0.13, 0.4, turn)
    if n == 1:  # an old tap on top
        tube("silver", [(0, 0, 0.8), (0, 0, 1.3), (0.14, 0, 1.4), (0.3, 0, 1.34), (0.3, 0, 1.22)], 0.07)
        box("red", (0, 0, 1.42), (0.28, 0.28, 0.06), 0, rot=(0, 0, 20))


@stages(3)
def rubble_barrel(n):
    if n == 1:
        drum("blue", "white", top="sky")
        cyl("white", (0.16, -0.1, 1.12), 0.1, 0.07, 0, sides=8)
    elif n == 2:
        patch("lime", -0.05, -0.05, 0.92, 0.86, 20, 0.01)
        with moved((0.02, 0.02, 0.02), (9, -9, 0), 0.92), trim((0, 0, 0.86), (0.45, -0.2, 1)):
            drum("blue", "white", top="lime")
            cyl("lime", (0, 0, 0.70), 0.42, 0.04, 0)
        box("sky", (-0.30, -0.40, 0.05), (0.3, 0.16, 0.05), 0, rot=(0, 10, 30))
    else:
        patch("lime", 0, 0, 0.98, 0.9, 0, 0.01)
        with moved((0.04, 0.06, 0), (4, -4, 0), 0.92), trim((0, 0, 0.36), (-0.3, 0.35, 1)):
            drum("blue", "white")
            cyl("lime", (0, 0, 0.24), 0.42, 0.04, 0)
        for i, (x, y) in enumerate(((-0.34, -0.30), (0.30, -0.38))):
            box(("blue", "white")[i], (x, y, 0.05), (0.3, 0.14, 0.05), 0, rot=(0, 12, i * 70 + 20))


@stages(3)
def rubble_sofa(n):
    box("maroon", (0, 0, 0.2), (1.8, 0.9, 0.22), 0.05)
    for x in BOTH:
        for y in BOTH:
            cyl("bark", (x * 0.76, y * 0.34, 0.05), 0.06, 0.10, 0, sides=6)
    if n < 3:
        box("pink", (0, 0.34, (0.62, 0.5)[n - 1]), (1.6, 0.26, (0.74, 0.46)[n - 1]), 0.1, rot=(-6, 0, 0))
    for x in BOTH:
        if n == 1 or (n == 2 and x < 0):
            box("pink", (x * 0.83, -0.02, 0.40), (0.28, 0.94, 0.52), 0.11)
        cushion = ("yellow", "sky")[x > 0] if n == 1 else "pink"
        if n < 3 or x > 0:
            box(
                "peach" if n > 1 else "pink",
                (x * 0.35, -0.10, 0.38),
                (0.68, 0.66, 0.2),
                0.07,
                rot=(0, (n - 1) * x * 7, 0),
            )
        if n == 1:
            box(cushion, (x * 0.46, 0.10, 0.60), (0.36, 0.14, 0.34), 0.06, rot=(-22, x * 12, 0))
    if n > 1:  # springs and stuffing
        for i, x in enumerate((0.66, 0.1, -0.5)[:n]):
            spring((x, 0.1, 0.3), 0.11, 0.34, (i * 9 - 5, 8, 0))
            ball("white", (x - 0.2, -0.2 + i * 0.2, 0.40), (0.16, 0.13, 0.10), sides=7, rings=4)


@stages(3)
def rubble_tyre_stack(n):
    for i, (x, y, tilt) in enumerate(
        ((0, 0, 0), (0.03, 0.02, 3), (-0.03, 0.0, -3), (0.02, -0.02, 4))[: (4, 2, 0)[n - 1]]
    ):
        tyre((x, y, 0.14 + i * 0.27), 0.46, 0.27, (tilt, tilt, i * 20))
    if n == 2:
        tyre((0.04, -0.02, 0.68), 0.42, 0.24, (16, 22, 0))
    if n == 3:
        with trim((0.12, 0, 0), (1, 0.5, 0)):
            tyre((-0.02, 0, 0.14), 0.46, 0.26)
        for x, y, turn in ((0.30, 0.14, 20), (0.26, -0.30, -50)):
            box("black", (x, y, 0.07), (0.32, 0.16, 0.12), 0.03, rot=(0, 0, turn))


@stages(3)
def rubble_rack(n):
    high = (1.75, 1.2, 0.6)[n - 1]
    with moved(rot=(0, (0, 5, 0)[n - 1], 0)):
        box("ink", (0, 0.04, high / 2), (1.78, 0.82, high), 0.04)
        for row in range(int(high / 0.42)):
            z = 0.26 + row * 0.42
            box(("teal", "green", "teal", "green")[row], (0, -0.38, z), (1.5, 0.06, 0.30), 0)
            for i in range(4):
                box(("red", "yellow", "lime", "sky")[(i + row) % 4], (-0.56 + i * 0.2, -0.42, z), (0.1, 0.03, 0.1), 0)
            box("silver", (0.44, -0.42, z), (0.44, 0.03, 0.16), 0)
        if n == 1:
            box("steel", (0, 0.04, high + 0.02), (1.86, 0.9, 0.08), 0.02)
            for x in BOTH:
                cyl("silver", (x * 0.45, 0.04, high + 0.07), 0.26, 0.05, 0)
                box("ink", (x * 0.45, 0.04, high + 0.10), (0.4, 0.07, 0.02), 0, rot=(0, 0, 45))
        else:
            box("green", (0.1, 0, high + 0.02), (1.3, 0.5, 0.05), 0, rot=(6, 8, 12))
            box("yellow", (0.1, -0.04, high + 0.08), (0.3, 0.26, 0.08), 0, rot=(6, 8, 12))
    if n > 1:
        for i, colour in enumerate(("red", "yellow", "blue")):
            x = -0.6 + i * 0.2
            tube(
                colour,
                [(x, 0, high - 0.04), (x - 0.06, -0.22, high + 0.24), (x - 0.12, -0.42, high - 0.1)],
                0.03,
                sides=5,
            )
        box("steel", (0.3, -0.40, 0.06), (0.9, 0.16, 0.05), 0, rot=(0, 4, 5))


@stages(4)
def rubble_wrecked_car(n):
    for x in (-1.2, 1.2):
        for y in BOTH:
            box("brown", (x, y * 0.6, 0.1), (0.42, 0.26, 0.2), 0)
    if n == 4:  # the frame
        for y in BOTH:
            box("iron", (0, y * 0.5, 0.28), (3.5, 0.16, 0.16), 0)
        for x in (-1.5, -0.2, 1.3):
            box("iron", (x, 0, 0.28), (0.16, 1.3, 0.14), 0)
        box("steel", (-1.1, 0, 0.46), (0.7, 0.6, 0.34), 0.04)
        box("tan", (0.5, 0.34, 0.5), (0.5, 0.5, 0.3), 0.08)
        spring((0.5, -0.36, 0.3), 0.14, 0.4, (10, 6, 0))
        tyre((1.2, -0.5, 0.42), 0.34, 0.2, (8, 12, 0), hub="silver", sides=9)
        box("teal", (-0.6, -0.84, 0.1), (1.2, 0.2, 0.1), 0, rot=(0, 4, 5))
        return
    car("teal", wheels=False, roof=n < 3, bonnet=n == 1, glass=("water", "ink")[n > 1])
    if n < 3:
        for x, y, z, size in ((0.55, -0.2, 1.265, 0.6), (1.65, 0.3, 0.645, 0.4), (-0.95, 0.35, 0.735, 0.5))[: 4 - n]:
            patch("orange", x, y, size, size * 0.7, 30, z)
    if n == 1:  # something grows on the boot
        for x in (1.45, 1.62, 1.8):
            spike("lime", (x, -0.5, 0.62), 0.34, 0.07, (0, (x - 1.62) * 150, 0))
        ball("pink", (1.62, -0.5, 0.98), 0.1, sides=7, rings=4)
    if n > 1:  # the bonnet and a door lie beside it
        box("teal", (-1.35, -0.84, 0.34), (1.1, 0.06, 0.62), 0, rot=(-26, 0, 4))
    if n > 2:
        box("teal", (0.95, -0.82, 0.3), (0.9, 0.06, 0.55), 0, rot=(-30, 0, -5))
        tyre((1.45, 0.2, 0.76), 0.3, 0.2, (12, 10, 0), hub="silver", sides=9)
        torus("ink", (-0.26, 0.36, 0.86), 0.18, 0.035, rot=(0, 60, 0), sides=8)


@stages(4)
def rubble_container(n):
    if n < 3:
        ribs("orange", (0, 0, 0), (3.96, 1.96, 1.9), "rust")
        if n == 1:
            plate("white", "arrow", (0, 0, 1.93), (0.9, 1.2), 0.05, 0, rot=(0, 0, 90))
    else:
        high = (1.1, 0.5)[n - 3]
        box("rust", (0, 0, 0.07), (3.96, 1.96, 0.14), 0)
        for y in BOTH:
            box(
                "orange",
                (-0.2 * y, y * 0.92, high / 2),
                (3.2 if n == 3 else 2.2, 0.08, high - (y < 0) * 0.2),
                0,
                rot=(y * 5, 0, 0),
            )
        box("orange", (1.9, 0, high / 2), (0.08, 1.8, high), 0, rot=(0, 6, 0))
        for i, (x, y) in enumerate(((-1.2, 0.2), (-0.5, -0.3), (0.3, 0.25), (1.1, -0.2))[: 6 - n]):
            box(("sky", "white", "green", "sky")[i], (x, y, 0.42), (0.66, 0.6, 0.56), 0.08, rot=(0, 0, i * 35))
    if n == 2:  # dents, and one door has fallen off
        for x, y in ((-1.2, -0.3), (0.2, 0.3), (1.2, -0.4)):
            patch("ink", x, y, 0.8, 0.5, x * 40, 1.915, sides=7)
        for i, x in enumerate((-0.9, 0.2)):
            plate("ink", "badge", (x, -0.975, 1.0 - i * 0.3), 0.8, 0.05, 0)
            ball("sky", (x, -0.92, 0.9 - i * 0.3), 0.2, sides=7, rings=4)
    if n > 1:
        box("orange", (-1.2, -0.93, 0.14), (1.3, 0.08, 0.3), 0, rot=(-20, 0, 3))


@stages(3)
def rubble_thorns(n):  # burns, and stays a bush until the end: a black one would look done
    wide, high = (1.7, 1.6, 1.5)[n - 1], (0.62, 0.52, 0.42)[n - 1]
    mound(("forest", "cocoa", "black")[n - 1], wide, 0.86, high)
    for i, (at, _) in enumerate(spread((26, 22, 17)[n - 1], wide, 0.8, high, 0.2)):
        tilt = math.degrees(math.atan2(math.hypot(at[0] * 0.8, at[1] * 1.6), 0.55))
        around = math.degrees(math.atan2(at[1], at[0]))
        length = (0.40, 0.37, 0.34)[n - 1] * (1, 0.75)[i % 2]
        twig = (("green", "green"), ("green", "brown"), ("ink", "ink"))[n - 1][i % 2]
        tip = (("red", "lime"), ("orange", "yellow"), ("orange", "ink"))[n - 1][i % 2]
        with moved(at, (0, tilt * 0.8, around)):
            loft([twig, tip], [(-0.03, 0.09), (length * 0.55, 0.055), (length, 0)], sides=4, ends=False)
    if n > 1:
        for i, (at, _) in enumerate(spread((5, 9)[n - 2], wide, 0.7, high, 0.5)):
            ball(("yellow", "orange")[i % 2], at, (0.07, 0.07, 0.05), sides=6, rings=3)


@stages(3)
def rubble_chest(n):  # gems for whoever looks behind the rubble
    box("purple", (0, 0.04, 0.27), (0.86, 0.66, 0.46), 0.04)
    for x in BOTH:
        box("gold", (x * 0.34, 0.04, 0.28), (0.12, 0.70, 0.50), 0.02)
    with moved((0, 0.37, 0.52), ((0, 0, 0), (-12, 0, 6), (-78, 0, 0))[n - 1]):
        with trim((0, 0, 0), (0, 0, -1)):
            cyl("violet", (0, -0.33, 0), 0.33, 0.86, 0, rot=(0, 90, 0))
            for x in BOTH:
                cyl("gold", (x * 0.34, -0.33, 0), 0.36, 0.12, 0, rot=(0, 90, 0))
        box("gold", (0, -0.33, 0.0), (0.9, 0.7, 0.06), 0)
    if n < 3:
        plate("yellow", "shield", (0, -0.34, 0.46), 0.26, 0.08, 0.01)
        box("ink", (0, -0.39, 0.46), (0.05, 0.02, 0.09), 0)
    if n == 1:  # still under boards
        box("wood", (-0.05, -0.06, 0.92), (1.0, 0.2, 0.06), 0, rot=(4, 12, 24))
        box("plank", (0.30, -0.36, 0.42), (0.18, 0.06, 0.90), 0, rot=(-18, -14, 0))
    if n == 2:
        box("wood", (0, -0.42, 0.05), (0.8, 0.14, 0.06), 0, rot=(0, 0, 8))
    if n == 3:
        box("navy", (0, 0.04, 0.505), (0.74, 0.54, 0.02), 0)
        for i, (x, y) in enumerate(((-0.22, 0.12), (0.22, 0.14), (0, -0.06), (-0.24, -0.14), (0.24, -0.12))):
            loft(
                ["purple", "violet", "lilac"],
                [(0, 0), (0.15, 0.16), (0.24, 0.10), (0.24, 0)],
                (x, y, 0.48),
                (i * 14 - 26, i * 9 - 16, i * 30),
                sides=7,
                sharp=5,
                ends=False,
            )


@stages(3)
def shard_wood(n):
    box(
        ("wood", "plank", "bark")[n - 1],
        (0, 0, 0.04),
        ((0.30, 0.10, 0.06), (0.20, 0.12, 0.05), (0.24, 0.07, 0.07))[n - 1],
        0,
        top=(0.7, 1, 0.8)[n - 1],
    )


@stages(3)
def shard_metal(n):
    if n == 1:
        box("silver", (0, 0, 0.03), (0.24, 0.18, 0.05), 0, top=0.8)
    elif n == 2:
        cyl("gold", (0, 0, 0.04), 0.1, 0.08, 0, sides=6)
    else:
        tube("orange", [(-0.12, 0, 0.04), (0.04, 0, 0.06), (0.12, 0.06, 0.04)], 0.035, sides=5)


@model
def shard_plastic():
    box("sky", (0, 0, 0.03), (0.22, 0.16, 0.05), 0, rot=(0, 0, 20), top=0.6)


@model
def shard_goo():
    ball("lime", (0, 0, 0.07), (0.09, 0.09, 0.07), sides=6, rings=4)


@model
def shard_fabric():
    box("pink", (0, 0, 0.05), (0.22, 0.2, 0.08), 0.03, rot=(0, 0, 20))


@model
def shard_stuffing():
    ball("white", (0, 0, 0.08), (0.12, 0.1, 0.08), sides=6, rings=4)


@model
def shard_rubber():
    box("black", (0, 0, 0.05), (0.2, 0.12, 0.09), 0.02, top=0.7)


@model
def shard_circuit():
    box("green", (0, 0, 0.02), (0.2, 0.16, 0.03), 0)
    box("yellow", (0.02, 0, 0.05), (0.08, 0.08, 0.04), 0)


@model
def shard_glass():
    loft("water", [(0, 0.02), (0.1, 0.09), (0.24, 0)], sides=4, sharp=5)


@model
def shard_ash():
    loft("iron", [(0, 0.05), (0.05, 0.09), (0.12, 0.03)], sides=5, sharp=5)


@model
def shard_ember():
    loft(["orange", "yellow"], [(0, 0.02), (0.05, 0.07), (0.14, 0)], sides=5, sharp=5)


@model
def shard_gold():
    cyl("gold", (0, 0, 0.03), 0.1, 0.05, 0, sides=8)


@extra
def fire():  # on everything that burns
    with node("flame", (0, 0, 0)):
        flames((0, 0, 0))
    clip(
        "Idle",
        0.7,
        lambda t: dict(
            flame=(6 * wave(t), 7 * math.cos(t * math.tau), 40 * wave(t)), flame_at=(0, 0, 0.04 * wave(t, 2))
        ),
    )


# --- Closed ground: soft clouds over it ------------------------------------------------------------------------------


# Signs for tools/content/fog.py, which paints each cloud: it knows where open ground begins.
VALLEY, SLOPE, TOP = "400000", "900000", "FF0000"


def rim_colour(north, east, south, west):
    return f"FF{255 - 16 * (north + 2 * east + 4 * south + 8 * west):02X}FF"


def cloud(wide, deep):
    """A bank of cloud that fills its place and hides the walls below. Its middle drifts."""
    with calm(0.9):
        box(VALLEY, (0, 0, 0.25), (wide - 0.1, deep - 0.1, 0.5), 0)
        box(VALLEY, (0, 0, 0.7), (wide - 1.4, deep - 1.4, 1.4), 0)
        puffs(wide, deep, of_rim=True)
    with node("middle", (0, 0, 0)), calm(0.9):
        puffs(wide, deep, of_rim=False)
    clip("Drift", 12, lambda t: dict(middle_at=(0.24 * wave(t), 0.16 * wave(t + 0.25), 0.1 * wave(t, 2))))


def puffs(wide, deep, of_rim):
    across, along = round(wide / 1.6), round(deep / 1.5)
    for i in range(across):
        for k in range(along):
            # The game looks at it from behind, and mirrors it.
            sides = k == 0, i == 0, k == along - 1, i == across - 1
            rim = any(sides)
            if rim != of_rim:
                continue
            r = (1.05, 1.3, 1.15)[(i + k * 2) % 3] + (not rim) * 0.3
            x, y = ((at + 0.5) / count * size - size / 2 for at, count, size in ((i, across, wide), (k, along, deep)))
            x, y = (
                min(max(v, r - size / 2), size / 2 - r)
                for v, size in ((x + (k % 2 - 0.5) * 0.5, wide), (y + (i % 2 - 0.5) * 0.3, deep))
            )
            middle = (0.75, 0.95, 0.85)[(i * 2 + k) % 3] + (not rim) * 0.35
            rings = [
                (middle + s * r * 0.8, c * r) for c, s in (circle(part / 12) for part in range(-1 if rim else 0, 3))
            ]
            # Inside the bank, little more than the tips shows.
            if rim:
                colours = (middle, VALLEY), (middle + r * 0.45, SLOPE), (middle + r, rim_colour(*sides))
            else:
                colours = (middle + r * 0.45, VALLEY), (middle + r * 0.72, SLOPE), (middle + r, TOP)
            with shaded(colours):
                loft(VALLEY, rings + [(middle + r * 0.8, 0)], (x, y, 0), sides=12, sharp=80, ends=False)


@model
def fog_6x8():
    cloud(6, 8)


@model
def fog_12x8():
    cloud(12, 8)


@model
def fog_12x4():
    cloud(12, 4)


# --- Expeditions: what stands in every one ---------------------------------------------------------------------------


@model
def workers_box():  # 2 x 2 m; what lies in it is workers_box_fill
    box("brown", (0, 0, 0.06), (1.9, 1.5, 0.12), 0.02)
    for x in BOTH:
        box("royal", (x * 0.93, 0, 0.42), (0.12, 1.5, 0.66), 0.03)
        box("royal", (0, x * 0.72, 0.42), (1.8, 0.12, 0.66), 0.03)
        box("white", (x * 0.91, 0, 0.78), (0.18, 1.30, 0.09), 0)
        box("white", (0, x * 0.74, 0.78), (2.0, 0.18, 0.10), 0.03)
        for y in BOTH:
            cyl("ink", (x * 0.7, y * 0.74, 0.12), 0.12, 0.1, 0, rot=FRONT, sides=8)
    plate("yellow", "badge", (0, -0.80, 0.42), 0.5, 0.05, 0.01)


@stages(4)
def workers_box_fill(n):  # a quarter, half, three quarters, full
    high = (0.30, 0.52, 0.74, 0.80)[n - 1]
    box("cocoa", (0, 0, high / 2 + 0.06), (1.76, 1.34, high), 0)
    top = high + 0.06
    log((-0.3, 0.36, top + 0.06), 1.1, 0.15, (0, 0, 6))
    box("silver", (0.5, -0.2, top + 0.05), (0.6, 0.44, 0.08), 0, rot=(0, 0, 18))
    if n > 1:
        log((-0.4, 0.05, top + 0.08), 0.95, 0.15, (0, 0, -12))
        box("sky", (-0.45, -0.36, top + 0.14), (0.42, 0.3, 0.36), 0.06, rot=(0, 0, 12))
    if n > 2:
        tyre((0.52, 0.30, top + 0.12), 0.36, 0.2, (10, -8, 0))
        box("pink", (0.05, -0.36, top + 0.1), (0.44, 0.36, 0.2), 0.05, rot=(0, 0, -14))
    if n > 3:
        log((-0.2, 0.2, top + 0.34), 1.2, 0.15, (0, 4, 14))
        box("green", (0.42, 0.22, top + 0.30), (0.5, 0.4, 0.07), 0, rot=(5, 5, 30))
        box("yellow", (0.42, 0.22, top + 0.36), (0.2, 0.18, 0.08), 0, rot=(5, 5, 30))
        box("gold", (-0.32, -0.1, top + 0.52), (0.42, 0.3, 0.24), 0.05, rot=(0, 0, -20))
        box("orange", (0.2, -0.2, top + 0.28), (0.5, 0.36, 0.1), 0, rot=(-14, 8, 10))


@model
def expedition_exit():  # 4 m wide; the way home
    box("green", (0, -0.3, 0.03), (3.2, 1.8, 0.06), 0.02)
    for i in range(3):
        plate(
            "white",
            [(-1, 0.2), (0, -0.9), (1, 0.2), (1, 0.75), (0, -0.35), (-1, 0.75)],
            ((i - 1) * 0.95, -0.3, 0.065),
            0.62,
            0.02,
            0,
            rot=(0, 0, 0),
        )
    for x in BOTH:
        box("royal", (x * 1.8, 0.4, 1.1), (0.36, 0.36, 2.2), 0.05)
        ball("yellow", (x * 1.8, 0.4, 2.62), 0.18, sides=8, rings=5)
    box("white", (0, 0.4, 2.3), (4.0, 0.5, 0.3), 0.06)
    with node("sign", (0, 0.2, 2.7)):
        sign("royal", (0, 0.1, 2.75), 1.3, "house", "yellow", rot=(62, 0, 0))
    clip("Idle", 1.6, lambda t: dict(sign_at=(0, 0, 0.06 * wave(t))))


def pedestal():
    loft(
        ["royal", "royal", "white", "white", "gold", "white"],
        [(0, 0.78), (0.12, 0.78), (0.12, 0.6), (0.34, 0.52), (0.34, 0.58), (0.44, 0.58), (0.44, 0)],
        ends=False,
    )


@contextmanager
def treasure(size=0.62, tilt=14, high=1.36):
    """What stands on a pedestal, drawn about two metres wide round its middle. It turns."""
    pedestal()
    with node("part", (0, 0, high)), moved((0, 0, high), (tilt, 0, 0), size):
        yield
    clip("Turn", 3, lambda t: dict(part=(0, 0, t * 360), part_at=(0, 0, 0.07 * wave(t))))


@model
def part_flamethrower():
    with treasure(1.7, 0):
        copy("flamethrower", (0, 0.25, 0.06), (0, 0, 0))


# --- Creatures that live out there -----------------------------------------------------------------------------------


def eyes(at, apart, size=0.05, white=None):
    """Two round eyes that look at the camera."""
    x, y, z = at
    for side in BOTH:
        if white:
            ball(white, (x + side * apart, y, z), size * 1.7, sides=7, rings=4)
        ball("ink", (x + side * apart, y - size * (1.3 if white else 0.3), z + size * 0.4), size, sides=6, rings=4)


def beak(at, size=0.12, colour="orange"):
    loft(colour, [(0, size), (size * 1.8, 0)], at, rot=(100, 0, 0), sides=5, ends=False)


# --- Scrapyard gate --------------------------------------------------------------------------------------------------


@backdrop
def scrapyard_ground():
    ground("dune", ("sand", -0.35, 0.35, 1.0, 0.7, 20))


@backdrop
def scrapyard_ground_2():
    ground("dune", ("sand", -0.6, 0.6, 0.6, 0.4))
    strip("slate", 0, 0, 1.3, 1.0, 12)
    strip("grey", 0, 0, 1.14, 0.84, 12, 0.012)


@backdrop
def scrapyard_border():
    for x, colour, high, lean in ((-0.66, "orange", 1.35, 2), (0, "teal", 1.15, -2), (0.66, "silver", 1.45, 1)):
        sheet(colour, (x, x * 0.05, 0), 0.72, high, (0, lean, 0))
        box(colour, (x, x * 0.05, high), (0.62, 0.3, 0.1), 0, rot=(0, lean, 0))  # or from above it would be a mere line
    box("bark", (0, 0.1, 0.95), (2, 0.1, 0.12), 0)
    box("bark", (0, 0.1, 0.35), (2, 0.1, 0.12), 0)
    box("yellow", (-0.36, -0.07, 0.62), (0.5, 0.05, 0.3), 0, rot=(0, 9, 0))


@backdrop
def scrapyard_gate():  # 7 m wide, 4 m between the towers
    for x in BOTH:
        for i, colour in enumerate(("red", "yellow", "teal")):
            drum(colour, "white", (x * 2.75, 0, i * 1.0), 0.66, 1.0, top="iron")
        tyre((x * 2.75, 0, 3.12), 0.7, 0.3, hub="silver")
    for y in BOTH:
        tube("rust", [(-3.3, y * 0.22, 3.4), (3.3, y * 0.22, 3.4)], 0.11, sides=5)
    for i in range(9):
        tube("orange", [(-2.8 + i * 0.7, -0.22, 3.4), (-2.45 + i * 0.7, 0.22, 3.4)], 0.06, sides=4)
    gear("silver", (0, -0.1, 3.7), 1.9, (62, 0, 0), 0.3)
    sign("royal", (0, -0.30, 3.82), 1.1, HAMMER, "yellow", rot=(62, 0, 0))
    for x in BOTH:
        ball("yellow", (x * 1.5, 0, 3.62), 0.2, sides=8, rings=5)


@larger(1.2)
def scrapyard_robot():  # waves
    for x in BOTH:
        box("iron", (x * 0.22, -0.04, 0.12), (0.30, 0.42, 0.24), 0.04)
        tube("steel", [(x * 0.22, 0, 0.2), (x * 0.22, 0, 0.5)], 0.07)
    box("teal", (0, 0, 0.86), (0.92, 0.62, 0.78), 0.07)
    plate("yellow", "star", (0, -0.33, 0.86), 0.36, 0.04, 0)
    box("silver", (0, 0, 1.56), (0.76, 0.56, 0.50), 0.08)
    box("ink", (0, -0.275, 1.58), (0.58, 0.03, 0.24), 0)
    for x in BOTH:
        cyl("yellow", (x * 0.14, -0.30, 1.60), 0.08, 0.04, 0, rot=FRONT, sides=8)
    tube("steel", [(0, 0, 1.8), (0, 0, 2.02)], 0.03)
    ball("red", (0, 0, 2.06), 0.08, sides=7, rings=4)
    tube("steel", [(-0.46, 0, 1.08), (-0.72, -0.02, 0.84), (-0.70, -0.14, 0.58)], 0.07)
    with node("arm", (0.46, 0, 1.1)):
        tube("steel", [(0.46, 0, 1.1), (0.78, -0.04, 1.22), (0.84, -0.08, 1.62)], 0.07)
        torus("yellow", (0.84, -0.08, 1.74), 0.12, 0.05, rot=(90, 125, 0), sides=8, part=0.75)
    clip("Idle", 1.4, lambda t: dict(arm=(0, 14 * wave(t), 0)))


@larger(1.2)
def scrapyard_fridge():  # somebody keeps cool
    box("white", (0, 0.1, 0.85), (1.0, 0.7, 1.7), 0.07)
    box("water", (0, -0.24, 0.86), (0.82, 0.04, 1.46), 0)
    box("white", (0.76, -0.56, 0.85), (0.1, 0.74, 1.66), 0.04, rot=(0, 0, 16))
    ball("ink", (0, -0.34, 0.56), (0.28, 0.22, 0.42), sides=9, rings=6)
    ball("white", (0, -0.44, 0.50), (0.20, 0.16, 0.32), sides=8, rings=5)
    eyes((0, -0.52, 0.84), 0.09, 0.035, "white")
    beak((0, -0.54, 0.76), 0.06)
    for x in BOTH:
        ball("orange", (x * 0.13, -0.50, 0.15), (0.12, 0.16, 0.04), sides=6, rings=3)


@backdrop
def scrapyard_bathtub():
    loft(
        ["white", "white", "white", "forest"],
        [(0.1, 0.7, 0.3), (0.3, 0.92, 0.42), (0.66, 1.0, 0.5), (0.66, 0.86, 0.38), (0.5, 0.84, 0.36), (0.5, 0, 0)],
        square=3,
        sides=14,
        ends=False,
    )
    for x in BOTH:
        for y in BOTH:
            ball("gold", (x * 0.6, y * 0.26, 0.09), 0.1, sides=6, rings=4)
    for i, (x, y) in enumerate(((-0.55, 0.05), (-0.15, -0.14), (0.2, 0.12), (0.55, -0.05))):
        tube("green", [(x, y, 0.5), (x, y, 0.88 + i % 2 * 0.14)], 0.03, sides=4)
        ball(("red", "yellow", "pink", "yellow")[i], (x, y, 0.92 + i % 2 * 0.14), (0.13, 0.13, 0.08), sides=7, rings=4)
    tube("gold", [(0.94, 0, 0.66), (0.94, 0, 0.95), (0.76, 0, 0.95)], 0.04)


@backdrop
def scrapyard_pipes():
    for x, z, colour in (
        (-0.52, 0.26, "orange"),
        (0, 0.26, "silver"),
        (0.52, 0.26, "teal"),
        (-0.26, 0.71, "silver"),
        (0.26, 0.71, "yellow"),
        (0, 1.16, "teal"),
    ):
        with moved((x, 0, z), (90, 0, 0)):
            loft(
                [colour, colour, "ink"],
                [(-0.7, 0.25), (0.7, 0.25), (0.7, 0.18), (0.3, 0.17), (0.3, 0)],
                sides=9,
                ends=False,
            )


@larger(1.25)
def scrapyard_stove():  # breakfast is ready
    box("cream", (0, 0, 0.46), (0.94, 0.8, 0.92), 0.05)
    box("ink", (0, -0.41, 0.40), (0.68, 0.04, 0.42), 0)
    tube("silver", [(-0.3, -0.46, 0.68), (0.3, -0.46, 0.68)], 0.03, sides=5)
    for x in BOTH:
        cyl("red", (x * 0.3, -0.42, 0.81), 0.06, 0.06, 0, rot=FRONT, sides=7)
    cyl("ink", (-0.05, 0, 0.96), 0.3, 0.07, 0)
    tube("ink", [(0.2, 0, 0.98), (0.66, -0.1, 1.02)], 0.04, sides=5)
    patch("white", -0.05, 0, 0.42, 0.38, 10, 1.0, 8)
    dome("yellow", (-0.03, 0.02, 1.0), 0.18, 0.18, 0.07, 7)


@larger(1.4)
def scrapyard_bin():  # a tenant looks out
    loft(
        ["steel", "grey", "steel", "grey", "ink"],
        [(0, 0.30), (0.3, 0.34), (0.42, 0.35), (0.74, 0.38), (0.80, 0.40), (0.80, 0.0)],
        sides=10,
        ends=False,
    )
    ball("slate", (0, -0.02, 0.88), (0.24, 0.22, 0.20), sides=9, rings=5)
    box("ink", (0, -0.22, 0.90), (0.34, 0.05, 0.10), 0)
    eyes((0, -0.24, 0.90), 0.08, 0.025, "white")
    ball("ink", (0, -0.26, 0.82), 0.035, sides=6, rings=3)
    for x in BOTH:
        spike("slate", (x * 0.16, 0, 1.0), 0.16, 0.08)
    cyl("silver", (0.04, 0.08, 1.12), 0.40, 0.05, 0, rot=(-14, 8, 0), sides=10)


@larger(1.25)
def scrapyard_bicycle():
    with moved((0, 0, 0), (-14, 0, 0)):
        for x in BOTH:
            torus("black", (x * 0.62, 0, 0.40), 0.38, 0.04, rot=FRONT, sides=12)
            torus("silver", (x * 0.62, 0, 0.40), 0.07, 0.05, rot=FRONT, sides=6)
        for path in (
            [(-0.62, 0, 0.4), (-0.46, 0, 0.95), (-0.6, 0, 1.05)],
            [(-0.48, 0, 0.86), (0.14, 0, 0.88), (0.0, 0, 0.36), (-0.48, 0, 0.86)],
            [(0.14, 0, 0.88), (0.62, 0, 0.4), (0, 0, 0.36)],
        ):
            tube("red", path, 0.04, sides=5)
        box("ink", (0.16, 0, 0.96), (0.3, 0.16, 0.07), 0)
        tube("ink", [(-0.6, -0.24, 1.05), (-0.6, 0.24, 1.05)], 0.035, sides=5)


@larger(1.25)
def scrapyard_sign():
    picture_sign("orange", "gear")


# --- Timber yard -----------------------------------------------------------------------------------------------------


@backdrop
def timber_ground():
    ground("plank", ("peach", -0.3, 0.4, 1.0, 0.6, 30))
    strip("wood", -0.6, -0.5, 0.26, 0.09, 30)


@backdrop
def timber_ground_2():  # a path of boards
    ground("plank")
    for i in range(5):
        strip(("wood", "tan")[i % 2], -0.8 + i * 0.4, 0, 0.36, 1.96, 0)


@backdrop
def timber_border():
    for i, high in enumerate((1.3, 1.5, 1.2, 1.45, 1.35)):
        loft(["bark", "plank"], [(0, 0.2), (high - 0.2, 0.19), (high, 0.03)], (-0.8 + i * 0.4, 0, 0), sides=7, sharp=40)
    for z in (0.4, 0.95):
        box("wood", (0, -0.2, z), (2, 0.08, 0.13), 0)


def saw_blade(at, size, rot=FRONT):
    teeth = [
        (c * r, s * r) for i in range(28) for r in [(1, 0.84)[i % 2]] for c, s in [circle((i + (i % 2) * 0.6) / 28)]
    ]
    plate("silver", teeth, at, size, 0.07, 0, rot)


@backdrop
def timber_saw():  # the blade turns
    for x in BOTH:
        box("royal", (x * 1.2, 0, 0.45), (0.2, 1.2, 0.9), 0.03)
    for y in BOTH:
        box("wood", (0, y * 0.38, 0.95), (3.2, 0.62, 0.12), 0.02)
    with node("blade", (0, 0, 1.05)):
        saw_blade((0, 0, 1.05), 1.9)
        for y in BOTH:
            cyl("red", (0, y * 0.05, 1.05), 0.26, 0.04, 0, rot=FRONT)
            plate("yellow", "plus", (0, y * 0.08, 1.05), 0.3, 0.02, 0)
    log((-1.0, -0.36, 1.2), 1.5, 0.2)
    clip("Work", 0.8, lambda t: dict(blade=(0, t * 360, 0)))


@backdrop
def timber_crane():
    for x in BOTH:
        for y in BOTH:
            log((x * 1.45, y * 0.45, 1.6), 3.3, 0.13, (0, 90 + x * 8, y * x * 14), "wood")
    log((0, 0, 3.2), 3.8, 0.17, bark="wood")
    with node("load", (0, 0, 3.2)):
        for x in BOTH:
            tube("cream", [(0, 0, 3.1), (x * 0.6, 0, 1.9), (x * 0.6, 0, 1.3)], 0.03, sides=4)
        log((0, 0, 1.5), 2.3, 0.3)
        for x in BOTH:
            cyl("cream", (x * 0.6, 0, 1.5), 0.325, 0.1, 0, rot=(0, 90, 0), sides=8)
    cyl("yellow", (0, 0, 3.2), 0.28, 0.3, 0.03, rot=(0, 90, 0), sides=10)
    clip("Idle", 3, lambda t: dict(load=(3 * wave(t), 5 * wave(t), 0)))


@backdrop
def timber_boards():  # under a little roof
    for i in range(3):
        for k in range(3):
            box(("plank", "wood", "sand")[(i + k) % 3], (-0.5 + k * 0.5, 0, 0.16 + i * 0.2), (0.46, 1.3, 0.14), 0)
    for x in BOTH:
        for y in BOTH:
            box("bark", (x * 0.86, y * 0.6, 0.62), (0.1, 0.1, 1.24), 0)
    for y in BOTH:
        box("red", (0, y * 0.42, 1.40), (2.0, 0.98, 0.07), 0.02, rot=(y * -24, 0, 0))


def stump(at=(0, 0, 0), radius=0.4, high=0.42, bark="bark", top="plank", ring="wood"):
    x, y, z = at
    loft(
        [bark, bark, top],
        [(z, radius * 1.2), (z + high * 0.35, radius), (z + high, radius * 0.96), (z + high, 0)],
        (x, y, 0),
        sides=9,
        ends=False,
    )
    for part, colour in ((0.62, ring), (0.36, top)):
        patch(colour, x, y, radius * 2 * part, z=z + high + 0.012 - part * 0.01, sides=8)


@larger(1.35)
def timber_axe():
    stump()
    with moved((0.04, 0, 0.46), (0, -34, 14)):
        tube("red", [(0, 0, 0), (0, 0, 0.85)], 0.035, sides=6)
        box("silver", (-0.1, 0, 0.05), (0.34, 0.06, 0.24), 0, top=0.7)


@backdrop
def timber_sawdust():
    mound("sand", 1.7, 1.4, 0.72)
    mound("plank", 0.8, 0.7, 0.3, (0.6, -0.4, 0), sides=8)
    tube("wood", [(-0.1, 0.05, 0.55), (-0.5, -0.1, 1.5)], 0.035, sides=5)
    tube("red", [(-0.62, -0.1, 1.5), (-0.38, -0.1, 1.54)], 0.04, sides=5)


@larger(1.15)
def timber_cart():
    box("red", (0, 0, 0.55), (1.5, 0.84, 0.12), 0.02)
    for x in BOTH:
        box("red", (x * 0.72, 0, 0.76), (0.08, 0.84, 0.36), 0)
    for y in BOTH:
        with moved((0.1, y * 0.5, 0.38), (90, 0, 0)):
            cyl("yellow", (0, 0, 0), 0.38, 0.09, 0, sides=10)
            cyl("bark", (0, 0, 0), 0.12, 0.14, 0, sides=7)
        tube("bark", [(-0.7, y * 0.3, 0.55), (-1.3, y * 0.26, 0.34)], 0.04, sides=5)
    for y, z in ((-0.22, 0.8), (0.22, 0.8), (0, 1.16)):
        log((0, y, z), 1.3, 0.2)


@larger(1.4)
def timber_beaver():  # the foreman
    ball("brown", (0, 0, 0.42), (0.36, 0.32, 0.44), sides=10, rings=6)
    ball("plank", (0, -0.12, 0.36), (0.26, 0.24, 0.32), sides=9, rings=5)
    ball("cocoa", (0.42, 0.34, 0.12), (0.34, 0.20, 0.06), rot=(0, -12, 20), sides=8, rings=4)
    ball("brown", (0, -0.06, 0.98), (0.32, 0.29, 0.27), sides=10, rings=6)
    ball("plank", (0, -0.30, 0.92), (0.17, 0.10, 0.11), sides=8, rings=4)
    ball("ink", (0, -0.40, 0.97), 0.05, sides=6, rings=4)
    box("white", (0, -0.37, 0.81), (0.12, 0.04, 0.13), 0)
    eyes((0, -0.30, 1.06), 0.14, 0.045)
    dome("yellow", (0, -0.04, 1.10), 0.72, 0.70, 0.26)
    cyl("yellow", (0, -0.10, 1.11), 0.40, 0.04, 0)
    for x in BOTH:
        ball("brown", (x * 0.34, -0.2, 0.5), (0.10, 0.16, 0.09), sides=7, rings=4)
        ball("cocoa", (x * 0.18, -0.22, 0.05), (0.13, 0.2, 0.06), sides=7, rings=3)
    log((0, -0.42, 0.52), 0.9, 0.09, sides=6)


@larger(1.2)
def timber_horse():  # a sawhorse
    for x in BOTH:
        for lean in BOTH:
            box("wood", (x * 0.5, lean * 0.14, 0.42), (0.1, 0.1, 1.0), 0, rot=(lean * 32, 0, 0))
    log((0, 0, 0.72), 1.9, 0.2)
    with moved((0.2, 0, 0.95), (0, 8, 90)):
        box("silver", (0, 0, 0), (0.9, 0.03, 0.16), 0)
        box("red", (0.52, 0, 0.02), (0.2, 0.07, 0.24), 0.02)


@larger(1.3)
def timber_birdhouse():
    tube("bark", [(0, 0, 0), (0, 0, 1.3)], 0.06)
    box("sky", (0, 0, 1.56), (0.46, 0.42, 0.5), 0.02)
    for x in BOTH:
        box("red", (x * 0.17, -0.02, 1.9), (0.52, 0.6, 0.06), 0, rot=(0, x * 42, 0))
    cyl("ink", (0, -0.215, 1.6), 0.1, 0.02, 0, rot=FRONT, sides=8)
    ball("yellow", (0, -0.26, 1.58), 0.08, sides=7, rings=4)
    beak((0, -0.33, 1.58), 0.03)


@larger(1.3)
def timber_stumps():
    stump((-0.4, 0.1, 0), 0.34, 0.5)
    stump((0.32, 0.2, 0), 0.27, 0.32)
    stump((0.05, -0.34, 0), 0.2, 0.22)
    for x, y, z in ((0.6, -0.2, 0), (0.46, -0.38, 0), (-0.5, -0.32, 0)):
        tube("cream", [(x, y, z), (x, y, z + 0.14)], 0.035, sides=5)
        dome("red", (x, y, z + 0.12), 0.2, 0.2, 0.1, 8)


# --- Bottle dump -----------------------------------------------------------------------------------------------------


@backdrop
def bottles_ground():
    ground("mint", ("ash", -0.4, 0.4, 0.8, 0.5, 20))


@backdrop
def bottles_ground_2():  # broken glass, worn smooth
    ground("mint", ("ash", 0, 0, 1.6, 1.3))
    for i, colour in enumerate(("teal", "green", "sky", "white", "lime", "teal", "blue")):
        c, s = circle(i * 0.382)
        patch(colour, c * (0.2 + i * 0.075), s * (0.2 + i * 0.075), 0.34, 0.22, i * 70, 0.012, 4 + i % 2)


@backdrop
def bottles_border():
    strip("teal", 0, 0, 2, 0.5)
    for i, (colour, high) in enumerate((("green", 1.5), ("sky", 1.25), ("orange", 1.6), ("teal", 1.35))):
        bottle(
            colour,
            (-0.75 + i * 0.5, 0, 0),
            high,
            0.235,
            cap=("gold", "red", "white", "gold")[i],
            label=("white", None, "cream", None)[i],
        )


@backdrop
def bottles_ship():  # a ship in a bottle, 4 m long
    with trim((0, 0, 0.92), (0, 0, 1)):
        with moved((0, 0, 0.78), (0, 90, 0)):
            loft(
                ["sky", "water", "water", "sky", "sky", "wood"],
                [
                    (-1.7, 0),
                    (-1.7, 0.7),
                    (-1.5, 0.8),
                    (0.7, 0.8),
                    (1.15, 0.34),
                    (1.7, 0.32),
                    (1.7, 0.27),
                    (2.1, 0.24),
                    (2.1, 0),
                ],
                sides=12,
                ends=False,
            )
    box("blue", (-0.4, 0, 0.84), (2.1, 1.36, 0.1), 0.04)
    loft(
        ["cocoa", "red", "plank"],
        [(0.86, 0.5, 0.2), (1.05, 0.72, 0.3), (1.2, 0.8, 0.34), (1.2, 0, 0)],
        (-0.45, 0, 0),
        square=2.4,
        ends=False,
    )
    for x, high in ((-0.8, 1.0), (-0.15, 1.25)):
        tube("bark", [(x, 0, 1.2), (x, 0, 1.3 + high)], 0.04, sides=5)
        box("white", (x + 0.04, -0.02, 1.25 + high * 0.55), (0.5, 0.06, high * 0.62), 0, rot=(-12, 0, 10), top=0.7)
    box("red", (-0.02, 0, 2.5), (0.26, 0.03, 0.16), 0)
    for x in (-1.2, 0.5):
        box("bark", (x, 0, 0.09), (0.2, 1.2, 0.18), 0.03)


@larger(1.3)
def bottles_crates():
    for x, y, z, colour, turn in ((-0.4, 0.0, 0, "red", 4), (0.42, 0.08, 0, "yellow", -8), (0, 0.05, 0.46, "red", 14)):
        with moved((x, y, z), (0, 0, turn)):
            box(colour, (0, 0, 0.22), (0.76, 0.62, 0.44), 0.03)
            box("ink", (0, 0, 0.445), (0.66, 0.52, 0.01), 0)
            if z or y > 0.05:
                for i in range(6):
                    at = -0.21 + i % 3 * 0.21, -0.12 + i // 3 * 0.25, 0.36
                    loft(
                        ["green", "green", "gold"],
                        [(0, 0.08), (0.12, 0.075), (0.24, 0.035), (0.3, 0.04), (0.3, 0)],
                        at,
                        sides=6,
                        ends=False,
                    )


@backdrop
def bottles_igloo():  # where the bottles should have gone
    loft(
        ["forest", "green", "green", "green", "lime"],
        [(0, 0.78), (0.16, 0.8), (0.9, 0.76), (1.3, 0.58), (1.55, 0.26), (1.6, 0)],
        sides=12,
        sharp=60,
        ends=False,
    )
    for x in BOTH:
        with moved((x * 0.40, -0.64, 0.98), (74, 0, x * 32)):
            cyl("white", (0, 0, 0), 0.21, 0.1, 0, sides=10)
            cyl("ink", (0, 0, 0.05), 0.15, 0.02, 0, sides=10)
    plate("white", "drop", (0, -0.79, 0.5), 0.42, 0.04, 0, rot=(86, 0, 0))
    torus("iron", (0, 0, 1.66), 0.12, 0.03, rot=FRONT, sides=8)


@larger(1.5)
def bottles_letter():
    patch("teal", 0, 0, 1.1, 0.8)
    bottle("green", (-0.06, 0.02, -0.14), 1.7, 0.34, (8, 18, 0), cap="wood")
    box("cream", (-0.02, -0.36, 0.52), (0.34, 0.05, 0.46), 0, rot=(0, 18, 0))
    plate("red", "drop", (0.02, -0.40, 0.54), 0.17, 0.03, 0, rot=(90, 18, 180))


def cap(colour, at, radius=0.3, rot=(0, 0, 0)):
    loft(
        [colour, colour, "white"],
        [(0, radius * 1.1), (0.07, radius), (0.13, radius * 0.86), (0.13, 0)],
        at,
        rot,
        sides=9,
        sharp=20,
        ends=False,
    )


@larger(1.3)
def bottles_caps():
    for i, (x, y, z) in enumerate(
        ((-0.36, 0.1, 0), (0.36, 0.16, 0), (0.02, -0.30, 0), (0, 0.1, 0.12), (-0.6, -0.34, 0), (0.66, -0.30, 0))
    ):
        cap(
            ("red", "gold", "blue", "orange", "teal", "pink")[i],
            (x, y, z),
            0.32 - i * 0.015,
            (i * 7 % 11 - 4, i * 5 % 13 - 6, 0),
        )


@larger(1.3)
def bottles_crystals():
    for i, (x, y, high, colour) in enumerate(
        (
            (0, 0.1, 1.5, "teal"),
            (-0.35, 0, 1.0, "sky"),
            (0.34, 0.05, 1.15, "green"),
            (0.1, -0.3, 0.7, "water"),
            (-0.22, -0.34, 0.5, "lime"),
        )
    ):
        loft(
            [colour, "white"],
            [(0, 0.19), (high * 0.72, 0.22), (high, 0.02)],
            (x, y, 0),
            (-y * 30, x * 30, i * 20),
            sides=5,
            sharp=5,
        )


@larger(1.35)
def bottles_fish():  # a tenant
    with trim((0, 0, 0.84), (0, 0, 1)):
        ball("water", (0, 0, 0.5), 0.56, sides=12, rings=8)
    patch("sky", 0, 0, 0.88, z=0.845, sides=12)
    torus("white", (0, 0, 0.85), 0.45, 0.04, sides=12)
    with moved((0.02, -0.04, 0.96), (0, -20, -18)):
        ball("orange", (0, 0, 0), (0.23, 0.12, 0.15), sides=9, rings=5)
        spike("orange", (0.38, 0, 0), 0.2, 0.15, (0, -90, 0))
        eyes((-0.15, 0, 0.06), 0.0, 0.001)
        for y in BOTH:
            ball("ink", (-0.13, y * 0.1, 0.05), 0.035, sides=5, rings=3)


@larger(1.3)
def bottles_ketchup():
    patch("red", 0.35, -0.35, 1.3, 0.8, 20)
    with moved((0, 0.1, 0.34), (0, -74, 0)):
        loft(
            ["red", "red", "white", "red", "red", "white"],
            [
                (-0.6, 0.26),
                (-0.56, 0.32),
                (-0.2, 0.33),
                (0.26, 0.33),
                (0.5, 0.3),
                (0.66, 0.16),
                (0.72, 0.17),
                (0.92, 0.05),
            ],
            sides=10,
            sharp=40,
        )


# --- Tyre hills: painted ones stay, black ones break -----------------------------------------------------------------


@backdrop
def tyres_ground():
    ground("meadow", ("green", -0.5, 0.45, 0.8, 0.56, 30))


@backdrop
def tyres_ground_2():  # the start line
    ground("steel")
    for i in range(12):
        strip(("white", "black")[(i + i // 6) % 2], -0.83 + i % 6 * 0.333, 0.17 - i // 6 * 0.333, 0.333, 0.333)
    for y in BOTH:
        for i in range(4):
            strip(("red", "white")[i % 2], -0.75 + i * 0.5, y * 0.9, 0.5, 0.2)


@backdrop
def tyres_border():
    for x, colours in ((-0.5, ("red", "white", "red")), (0.5, ("white", "red", "white"))):
        rings, paint = [], []
        for i, colour in enumerate(colours):
            rings += [(i * 0.32, 0.42), (i * 0.32 + 0.06, 0.48), (i * 0.32 + 0.25, 0.48), (i * 0.32 + 0.32, 0.42)]
            paint += [colour] * 3 + ["black"]
        loft(
            paint[:-1] + [colours[2], "ink"],
            [*rings, (0.94, 0.24), (0.6, 0.2), (0.6, 0)],
            (x, 0, 0),
            sides=10,
            ends=False,
        )


@backdrop
def tyres_hill():  # 5 x 4 m
    mound("black", 4.9, 3.9, 1.9, sides=12)
    for i, (at, turn) in enumerate(spread(20, 4.8, 3.8, 1.9, 0.05)):
        tyre(
            at,
            0.62,
            0.34,
            (-at[1] * 26, at[0] * 20, 0),
            ("black", "black", "yellow", "black", "red", "black", "white")[i % 7],
            sides=9,
        )
    tube("white", [(0, 0, 1.8), (0, 0, 3.5)], 0.06, sides=6)
    for i in range(6):
        box(("white", "ink")[(i + i // 3) % 2], (0.2 + i % 3 * 0.3, 0, 3.32 - i // 3 * 0.28), (0.3, 0.05, 0.28), 0)


@backdrop
def tyres_arch():  # one walks through
    with trim((0, 0, 0), (0, 0, -1)):
        tyre((0, 0, 1.0), 2.1, 1.0, (90, 0, 0), "black", sides=16)
        for i in range(16):
            c, s = circle((i + 0.5) / 16)
            box(
                "yellow" if i % 2 else "iron",
                (c * 2.08, 0, 1.0 + s * 2.08),
                (0.14, 0.9, 0.42),
                0,
                rot=(0, -math.degrees(math.atan2(s, c)), 0),
            )


@backdrop
def tyres_swing():
    for x in BOTH:
        for y in BOTH:
            tube("red", [(x * 1.0, 0, 2.3), (x * 1.25, y * 0.6, 0)], 0.07)
    tube("yellow", [(-1.15, 0, 2.3), (1.15, 0, 2.3)], 0.08)
    with node("seat", (0, 0, 2.3)):
        for x in BOTH:
            tube("cream", [(x * 0.34, 0, 2.3), (x * 0.34, 0, 0.62)], 0.03, sides=4)
        tyre((0, 0, 0.55), 0.46, 0.24, (0, 0, 0), "sky", sides=10)
    clip("Idle", 2.2, lambda t: dict(seat=(22 * wave(t), 0, 0)))


@larger(1.2)
def tyres_caterpillar():
    for i, colour in enumerate(("lime", "yellow", "lime", "yellow")):
        tyre((-0.5 + i * 0.55, 0.05 * (i % 2), 0.30), 0.50 - i * 0.05, 0.36, (90, 0, 90), colour, sides=10)
    ball("red", (-1.05, 0, 0.62), 0.46, sides=10, rings=7)
    eyes((-1.05, -0.36, 0.74), 0.16, 0.07, "white")
    torus("ink", (-1.05, -0.34, 0.54), 0.13, 0.025, rot=(90, 180, 0), sides=8, part=0.5)
    for x in BOTH:
        tube("ink", [(-1.05 + x * 0.14, 0, 1.02), (-1.05 + x * 0.26, 0, 1.32)], 0.025, sides=4)
        ball("yellow", (-1.05 + x * 0.26, 0, 1.34), 0.08, sides=6, rings=4)


@larger(1.2)
def tyres_planter():
    tyre((0, 0, 0.18), 0.58, 0.36, colour="white", sides=12)
    patch("cocoa", 0, 0, 0.78, z=0.28)
    for i in range(5):
        c, s = circle(i / 5)
        dome(("red", "yellow", "pink", "yellow", "red")[i], (c * 0.2, s * 0.2, 0.42), 0.24, 0.24, 0.12, 7)
        tube("green", [(c * 0.2, s * 0.2, 0.26), (c * 0.2, s * 0.2, 0.44)], 0.04, sides=4)


@backdrop
def tyres_podium():
    for x, count, colour in ((0, 3, "yellow"), (-1.02, 2, "silver"), (1.02, 1, "orange")):
        for i in range(count):
            tyre((x, 0, 0.16 + i * 0.32), 0.5, 0.32, colour=(colour, "white")[i % 2], sides=10)
        cyl(colour, (x, 0, 0.33 * count), 0.3, 0.04, 0)
    loft(
        ["gold", "gold", "yellow"],
        [(1.0, 0.2), (1.06, 0.06), (1.2, 0.06), (1.32, 0.2), (1.56, 0.24), (1.56, 0.18), (1.4, 0)],
        sides=9,
        ends=False,
    )
    for x in BOTH:
        torus("gold", (x * 0.25, 0, 1.42), 0.09, 0.025, rot=FRONT, sides=8)


@larger(1.3)
def tyres_cones():
    cone((-0.45, 0.1, 0), 1.1)
    cone((0.05, -0.18, 0), 1.1)
    with moved((0.55, 0.1, 0.2), (0, 84, 30)):
        cone(size=1.1)


@larger(1.2)
def tyres_kart():  # ready to race
    box("red", (0, 0, 0.3), (1.7, 0.6, 0.16), 0.04)
    box("white", (-0.62, 0, 0.42), (0.5, 0.6, 0.12), 0.04, top=0.8)
    plate("ink", "star", (-0.62, 0, 0.49), 0.3, 0.02, 0, rot=(0, 0, 90))
    box("ink", (0.35, 0, 0.62), (0.12, 0.5, 0.56), 0.04, rot=(0, 12, 0))
    torus("ink", (-0.16, 0, 0.66), 0.16, 0.03, rot=(0, -50, 0), sides=8)
    box("silver", (0.7, 0, 0.48), (0.34, 0.4, 0.24), 0.03)
    for x in BOTH:
        for y in BOTH:
            tyre((x * 0.6, y * 0.5, 0.26), 0.26, 0.24, (90, 0, 0), hub="yellow", sides=9)


# --- Old laundry -----------------------------------------------------------------------------------------------------


@backdrop
def laundry_ground():
    ground("water")
    for x in BOTH:
        strip("sky", x * 0.5, x * 0.5, 1, 1)


@backdrop
def laundry_ground_2():
    laundry_ground()
    patch("ash", 0, 0, 1.5, 1.1, 20, 0.012)
    for x, y, size in ((-0.3, 0.1, 0.5), (0.1, -0.15, 0.6), (0.4, 0.2, 0.4)):
        dome("white", (x, y, 0), size, size, size * 0.3, 8)


def shirt(colour, at, size=1, star=None, rot=FRONT):
    shape = [
        (-0.32, 0.5),
        (-0.12, 0.42),
        (0.12, 0.42),
        (0.32, 0.5),
        (0.62, 0.2),
        (0.42, 0.0),
        (0.32, 0.1),
        (0.32, -0.55),
        (-0.32, -0.55),
        (-0.32, 0.1),
        (-0.42, 0.0),
        (-0.62, 0.2),
    ]
    plate(colour, shape, at, size * 2, 0.05, 0, rot)
    if star:
        plate(star, "star", (at[0], at[1] - 0.05, at[2]), size * 0.3, 0.02, 0, rot)


@backdrop
def laundry_border():
    box("white", (0, 0.1, 0.28), (2, 0.2, 0.56), 0)
    box("blue", (0, 0.1, 0.6), (2, 0.28, 0.1), 0.02)
    tube("steel", [(-0.98, 0.1, 0), (-0.98, 0.1, 1.75)], 0.05)
    tube("cream", [(-1, 0.1, 1.7), (-0.4, 0.1, 1.6), (0.4, 0.1, 1.6), (1, 0.1, 1.7)], 0.02, sides=4)
    shirt("red", (-0.5, 0.08, 1.28), 0.5, "white")
    box("yellow", (0.08, 0.08, 1.26), (0.46, 0.04, 0.66), 0)
    shirt("purple", (0.62, 0.08, 1.30), 0.46)


@backdrop
def laundry_giant():  # the foam is its own idea
    box("white", (0, -0.05, 1.2), (2.3, 1.3, 2.4), 0.1)
    box("blue", (0, 0, 2.42), (2.0, 1.0, 0.06), 0.02)
    plate("white", "drop", (0, 0, 2.46), 0.7, 0.04, 0, rot=(0, 0, 0))
    box("blue", (0, -0.7, 2.15), (2.1, 0.06, 0.36), 0.02)
    for x, colour in ((-0.7, "yellow"), (-0.35, "red"), (0.6, "white")):
        cyl(colour, (x, -0.76, 2.15), 0.12, 0.08, 0, rot=FRONT, sides=8)
    torus("silver", (0, -0.74, 1.15), 0.74, 0.1, rot=FRONT, sides=14)
    with node("drum", (0, -0.70, 1.15)):
        cyl("sky", (0, -0.71, 1.15), 0.72, 0.06, 0, rot=FRONT, sides=12)
        for i, colour in enumerate(("red", "yellow", "purple", "white")):
            c, s = circle(i / 4)
            ball(colour, (c * 0.38, -0.74, 1.15 + s * 0.38), (0.28, 0.08, 0.24), sides=7, rings=4)
    for x, y, size in ((-0.8, -1.1, 0.9), (0, -1.3, 1.1), (0.85, -1.05, 0.8), (0.35, -1.7, 0.6)):
        dome("white" if x else "water", (x, y, 0), size, size, size * 0.45, 9)
    clip("Work", 1.2, lambda t: dict(drum=(0, t * 360, 0)))


@larger(1.4)
def laundry_basket():
    loft(
        ["wood", "plank", "wood", "cocoa"],
        [(0, 0.44, 0.34), (0.2, 0.48, 0.38), (0.36, 0.52, 0.42), (0.52, 0.56, 0.45), (0.52, 0, 0)],
        square=2.6,
        ends=False,
    )
    for i, (x, y) in enumerate(((-0.24, 0.08), (0.22, 0.12), (0, -0.14))):
        ball(("red", "white", "purple")[i], (x, y, 0.56), (0.27, 0.22, 0.2), rot=(0, 0, i * 40), sides=8, rings=5)
    for x in BOTH:
        torus("wood", (x * 0.56, 0, 0.5), 0.13, 0.03, rot=FRONT, sides=8)


@larger(1.1)
def laundry_powder():
    box("orange", (0, 0, 0.8), (1.0, 0.6, 1.6), 0.04)
    plate("yellow", "badge", (0, -0.31, 0.86), 0.8, 0.03, 0)
    plate("white", "star", (0, -0.34, 0.86), 0.44, 0.03, 0)
    box("white", (0, -0.01, 1.4), (1.02, 0.62, 0.12), 0)
    mound("white", 0.8, 0.6, 0.3, (0.5, -0.5, 0), sides=8)


@backdrop
def laundry_iron():  # 2 m long
    loft(
        ["silver", "blue", "blue"],
        [(0, 0.95, 0.5), (0.12, 0.95, 0.5), (0.14, 0.9, 0.46), (0.5, 0.6, 0.36)],
        square=2,
        sides=10,
    )
    tube("ink", [(0.5, 0, 0.5), (0.55, 0, 0.95), (-0.35, 0, 0.95), (-0.5, 0, 0.5)], 0.11, sides=7)
    cyl("yellow", (-0.1, 0, 0.53), 0.16, 0.07, 0, sides=8)
    tube("white", [(0.5, 0, 0.95), (0.95, 0.1, 1.1), (1.1, 0.2, 0.4), (0.9, 0.4, 0.05)], 0.04, sides=5)


@larger(1.1)
def laundry_foam():
    for x, y, size in ((-0.4, 0.05, 1.0), (0.35, 0.12, 0.85), (0, -0.28, 0.8)):
        dome("white", (x, y, 0), size, size, size * 0.6, 9)
    for x, y, z, size in ((-0.2, -0.3, 0.66, 0.14), (0.4, -0.1, 0.74, 0.2), (0.05, 0.1, 0.86, 0.12)):
        ball("water", (x, y, z), size, sides=8, rings=5)


@larger(1.2)
def laundry_socks():  # none has a partner
    mound("lilac", 1.7, 1.3, 0.6, sides=9)
    for i, (at, turn) in enumerate(spread(9, 1.5, 1.1, 0.66, 0.1)):
        with moved(at, (0, 0, i * 100)):
            main, toe = (
                ("red", "white"),
                ("blue", "yellow"),
                ("green", "pink"),
                ("purple", "lime"),
                ("orange", "sky"),
            )[i % 5]
            box(main, (0, 0, 0.05), (0.2, 0.5, 0.1), 0.03)
            box(toe, (0.13, -0.22, 0.05), (0.3, 0.2, 0.11), 0.03)
            box(toe, (0, 0.24, 0.05), (0.22, 0.09, 0.12), 0)


@larger(1.4)
def laundry_board():  # forgot the iron
    for y in BOTH:
        tube("steel", [(-0.45, y * 0.2, 0.02), (0.35, y * 0.2, 0.8)], 0.03, sides=5)
        tube("steel", [(0.45, y * 0.2, 0.02), (-0.35, y * 0.2, 0.8)], 0.03, sides=5)
    loft(["steel", "pink"], [(0.80, 0.9, 0.27), (0.84, 0.9, 0.27), (0.9, 0.88, 0.25)], square=2.6)
    patch("cocoa", 0.12, 0, 0.5, 0.3, 0, 0.912)
    with moved((-0.45, 0, 0.92), size=0.22):
        laundry_iron()


@larger(1.3)
def laundry_pegs():
    for x, colour, turn in ((-0.4, "yellow", -12), (0.1, "red", 8), (0.55, "sky", 24)):
        with moved((x, 0, 0), (0, turn, turn * 2)):
            for side in BOTH:
                box(colour, (side * 0.1, 0, 0.62), (0.13, 0.2, 1.24), 0.03, rot=(0, side * 4, 0))
            torus("silver", (0, 0, 0.74), 0.15, 0.035, rot=(0, 0, 0), sides=8)


@backdrop
def laundry_flag():  # flies over the place
    cyl("steel", (0, 0, 0.1), 0.3, 0.2, 0.03)
    tube("steel", [(0, 0, 0.1), (0, 0, 3.0)], 0.06)
    ball("gold", (0, 0, 3.06), 0.12, sides=8, rings=5)
    with node("cloth", (0, 0, 2.5)):
        plate(
            "white",
            [(-1, 0.6), (1, 0.6), (1, -0.7), (0.2, -0.7), (0, -0.1), (-0.2, -0.7), (-1, -0.7)],
            (0.76, 0, 2.4),
            1.4,
            0.08,
            0,
        )
        box("red", (0.76, 0, 2.76), (1.42, 0.12, 0.14), 0)
        for x, z in ((0.3, 2.4), (0.74, 2.5), (1.2, 2.38), (0.4, 2.1), (1.12, 2.08)):
            plate("red", "drop", (x, -0.05, z), 0.16, 0.02, 0, rot=(90, 180, 0))
    clip("Idle", 1.5, lambda t: dict(cloth=(0, 0, 12 * wave(t))))


# --- Burnt meadow ----------------------------------------------------------------------------------------------------


def tuft(colour, at=(0, 0, 0), high=0.4, count=5):
    for i in range(count):
        c, s = circle(i / count)
        spike(
            colour,
            (at[0] + c * 0.05, at[1] + s * 0.05, at[2]),
            high * (1, 0.7)[i % 2],
            0.05,
            (-s * 24, c * 24, 0),
            sides=3,
        )


@backdrop
def meadow_ground():
    ground("lime", ("blond", -0.4, 0.4, 0.8, 0.5, 20))


@backdrop
def meadow_ground_2():
    ground(
        "lime",
        ("brown", 0, 0, 1.9, 1.6, 10),
        ("black", -0.05, 0.05, 1.55, 1.25, 30),
        ("iron", -0.15, 0.15, 0.8, 0.55),
        ("lime", 0.45, -0.3, 0.26, 0.2),
        ("lime", 0.2, -0.44, 0.14),
    )


@backdrop
def meadow_border():
    for i, (high, lean) in enumerate(((1.0, 0), (0.7, 8), (1.05, -3), (0.45, 0), (0.95, 5))):
        loft(
            ["wood" if i % 3 == 0 else "brown", "black"],
            [(0, 0.14, 0.04), (high * 0.55, 0.14, 0.04), (high, 0.09, 0.03)],
            (-0.8 + i * 0.4, 0, 0),
            (0, lean, 0),
            sides=4,
            square=9,
        )
    box("brown", (-0.2, 0.06, 0.5), (1.6, 0.06, 0.12), 0, rot=(0, 3, 0))
    for x in (-0.95, -0.2, 0.62):
        tuft("yellow", (x, -0.2, 0), 0.5)


@backdrop
def meadow_windmill():  # only half of it burnt
    loft(
        ["plank", "cream", "cream", "black"],
        [(0, 1.1), (0.3, 1.0), (1.6, 0.84), (2.6, 0.72), (2.9, 0.7)],
        sides=8,
        sharp=30,
    )
    loft("ink", [(2.9, 0.86), (3.6, 0.1)], sides=8, sharp=30)
    box("bark", (0, -1.0, 0.5), (0.56, 0.14, 1.0), 0.02)
    cyl("water", (0, -0.82, 1.75), 0.22, 0.08, 0, rot=(86, 0, 0), sides=8)
    with node("sails", (0, -0.95, 2.7)):
        cyl("red", (0, -1.0, 2.7), 0.18, 0.3, 0.03, rot=FRONT, sides=8)
        for i in range(4):
            with moved((0, -1.05, 2.7), (0, i * 90 + 20, 0)):
                box("bark", (0, 0, 0.95), (0.09, 0.07, 1.7), 0)
                box(("white", "white", "black", "cream")[i], (0.2, 0, 1.1), (0.36, 0.03, (1.2, 1.2, 0.5, 0.9)[i]), 0)
    clip("Work", 5, lambda t: dict(sails=(0, t * 360, 0)))


@larger(1.3)
def meadow_scarecrow():
    tube("bark", [(0, 0, 0), (0, 0, 1.5)], 0.06)
    tube("bark", [(-0.8, 0, 1.2), (0.8, 0, 1.2)], 0.05)
    shirt("blue", (0, -0.04, 1.0), 0.64)
    for x in BOTH:
        tuft("yellow", (x * 0.74, 0, 1.14), 0.24, 4)
    ball("sand", (0, -0.02, 1.66), 0.28, sides=9, rings=6)
    eyes((0, -0.24, 1.72), 0.1, 0.04)
    cyl("black", (0, 0, 1.84), 0.42, 0.04, 0, rot=(6, 4, 0), sides=9)
    loft("black", [(0, 0.24), (0.34, 0.12)], (0, 0, 1.86), (6, 4, 0), sides=8)
    ball("ink", (0.66, 0, 1.42), (0.2, 0.12, 0.13), sides=8, rings=5)
    ball("ink", (0.52, -0.02, 1.55), 0.1, sides=7, rings=4)
    beak((0.46, -0.1, 1.55), 0.03, "yellow")


@larger(1.2)
def meadow_hay():
    with moved((0, 0, 0.62), (90, 0, 10)):
        loft(
            ["yellow", "gold", "gold", "black"],
            [(-0.55, 0), (-0.55, 0.6), (0, 0.62), (0.3, 0.62), (0.55, 0.58), (0.55, 0)],
            sides=12,
            ends=False,
        )
        for i, (size, colour) in enumerate(((0.9, "gold"), (0.62, "yellow"), (0.32, "gold"))):
            patch(colour, 0, 0, size, z=0.556 + i * 0.006, sides=10)
    tuft("yellow", (0.66, -0.3, 0), 0.34)


@larger(1.3)
def meadow_grass():
    for x, y, high in ((-0.3, 0.1, 0.6), (0.26, 0.14, 0.48), (0, -0.22, 0.5)):
        tuft("yellow", (x, y, 0), high, 6)


@larger(1.4)
def meadow_sprouts():  # it grows again
    patch("black", 0, 0, 1.1, 0.8, 10)
    for i, (x, y) in enumerate(((-0.3, 0.08), (0.06, 0.18), (0.3, -0.06), (-0.06, -0.18))):
        tube("green", [(x, y, 0), (x, y, 0.3)], 0.03, sides=4)
        for side in BOTH:
            ball("lime", (x + side * 0.1, y, 0.3), (0.12, 0.06, 0.04), rot=(0, side * -24, 0), sides=6, rings=3)
        if i % 2:
            ball(("red", "pink")[i // 2], (x, y, 0.4), (0.1, 0.1, 0.08), sides=7, rings=4)


@backdrop
def meadow_tree():  # one branch did not give up
    bare_tree("black", 2.5, 1.05)
    ball("green", (0.78, 0, 1.72), (0.36, 0.32, 0.28), sides=8, rings=5)
    patch("iron", 0, 0, 1.2, 0.9)


@larger(1.7)
def meadow_mole():
    mound("cocoa", 1.0, 0.9, 0.36, sides=9)
    ball("slate", (0, -0.04, 0.42), (0.22, 0.2, 0.28), sides=9, rings=6)
    ball("pink", (0, -0.25, 0.46), 0.06, sides=6, rings=4)
    eyes((0, -0.2, 0.56), 0.08, 0.028)
    dome("red", (0, -0.02, 0.58), 0.5, 0.48, 0.2, 9)
    cyl("yellow", (0, -0.22, 0.66), 0.05, 0.05, 0, rot=(70, 0, 0), sides=7)
    for x in BOTH:
        ball("pink", (x * 0.24, -0.2, 0.34), (0.1, 0.12, 0.05), sides=6, rings=3)


@larger(1.15)
def meadow_can():  # a little late
    loft(
        ["sky", "blue", "sky", "ink"],
        [(0, 0.42), (0.5, 0.46), (0.6, 0.46), (0.86, 0.44), (0.86, 0)],
        sides=12,
        ends=False,
    )
    tube("sky", [(-0.4, 0, 0.25), (-0.85, 0, 0.7), (-1.0, 0, 1.0)], 0.09)
    cyl("yellow", (-1.04, 0, 1.08), 0.2, 0.08, 0, rot=(0, -36, 0), sides=9)
    torus("blue", (0.42, 0, 0.55), 0.3, 0.06, rot=FRONT, sides=10)


@larger(1.25)
def meadow_sign():
    picture_sign(
        "red",
        [
            (0, 1),
            (0.35, 0.35),
            (0.5, 0.55),
            (0.75, -0.1),
            (0.5, -0.75),
            (0, -1),
            (-0.5, -0.75),
            (-0.75, -0.1),
            (-0.45, 0.4),
            (-0.25, 0.2),
        ],
        "yellow",
    )


# --- Car graveyard ---------------------------------------------------------------------------------------------------


@backdrop
def cars_ground():
    ground("steel", ("slate", -0.4, -0.4, 0.7, 0.4, 80))


@backdrop
def cars_ground_2():
    ground(
        "steel",
        ("ink", 0, 0, 1.4, 1.1, 20),
        ("violet", 0.05, 0.05, 0.9, 0.65, 20),
        ("sky", 0.08, 0.08, 0.6, 0.4, 20),
        ("lime", 0.1, 0.1, 0.3, 0.18, 20),
    )


def cube(colour, at, turn=0, size=0.96):
    """A car after the press."""
    with moved(at, (0, 0, turn), size):
        box(colour, (0, 0, 0.5), (1, 1, 1), 0.06)
        box("ink", (0, -0.5, 0.68), (0.7, 0.04, 0.16), 0, rot=(0, 4, 0))
        ball("yellow", (-0.26, -0.5, 0.36), (0.12, 0.05, 0.12), sides=7, rings=4)
        box("silver", (0.2, -0.5, 0.2), (0.5, 0.05, 0.1), 0, rot=(0, -9, 0))
        strip("ink", 0.05, 0.1, 0.6, 0.3, 14, 1.006)


@backdrop
def cars_border():
    cube("sky", (-0.5, 0, 0))
    cube("red", (0.5, 0, 0))
    cube("yellow", (-0.06, 0.02, 0.96), 5, 0.8)


@backdrop
def cars_magnet():  # its arm swings
    box("iron", (0, 0, 0.2), (2.2, 2.2, 0.4), 0.06)
    box("yellow", (0, 0, 1.0), (1.5, 1.5, 1.2), 0.08)
    box("water", (-0.3, -0.76, 1.15), (0.7, 0.04, 0.6), 0)
    for i in range(3):
        box("ink", (0.3 + i * 0.2, -0.76, 0.62), (0.09, 0.04, 0.3), 0, rot=(0, 24, 0))
    with node("arm", (0, 0, 1.6)):
        tube("yellow", [(0, 0, 1.6), (-1.6, 0, 3.7), (-3.0, 0, 3.7)], 0.16)
        tube("ink", [(-3.0, 0, 3.7), (-3.0, 0, 2.6)], 0.04, sides=5)
        cyl("red", (-3.0, 0, 2.5), 0.62, 0.26, 0.05)
        cyl("silver", (-3.0, 0, 2.34), 0.62, 0.1, 0)
        with moved((-3.0, 0, 1.16), (6, -8, 10), 0.78):
            car("pink")
    clip("Work", 6, lambda t: dict(arm=(0, 0, 16 * wave(t))))


@backdrop
def cars_tower():
    for z, turn, colour in ((0, 0, "slate"), (1.2, 9, "violet"), (2.4, -7, "peach")):
        with moved((0, 0, z), (0, 0, turn)):
            car(colour, "ink", wheels=False)


@backdrop
def cars_upright():  # parked badly
    with trim((0, 0, 0), (0, 0, -1)), moved((0.62, 0, 1.25), (0, -74, 12)):
        car("lime", "ink")
    mound("brown", 2.2, 1.8, 0.3)


@larger(1.15)
def cars_grave():  # rest in pieces
    mound("green", 1.3, 1.7, 0.2, (0, -0.5, 0), sides=9, square=3)
    loft(
        "grey", [(0, 0.5, 0.14), (0.9, 0.5, 0.14), (1.2, 0.38, 0.13), (1.32, 0.1, 0.1)], (0, 0.3, 0), square=5, sides=12
    )
    torus("ink", (0, 0.12, 0.82), 0.24, 0.045, rot=FRONT, sides=10)
    for turn in (0, 120, 240):
        with moved((0, 0.12, 0.82), (0, turn, 0)):
            box("ink", (0, 0, 0.11), (0.05, 0.04, 0.22), 0)
    for i, x in enumerate((-0.3, 0, 0.3)):
        ball(("red", "yellow", "pink")[i], (x, -0.3, 0.26), 0.11, sides=7, rings=4)


@larger(1.25)
def cars_light():  # has nobody to stop
    with moved((0, 0, 0), (0, 9, 0)):
        tube("iron", [(0, 0, 0), (0, 0, 1.6)], 0.07)
        box("ink", (0, -0.04, 2.1), (0.46, 0.34, 1.1), 0.06)
        for i, colour in enumerate(("green", "yellow", "red")):
            ball(colour, (0, -0.22, 1.76 + i * 0.34), (0.14, 0.07, 0.14), sides=9, rings=4)
            box("ink", (0, -0.28, 1.92 + i * 0.34), (0.34, 0.2, 0.03), 0, rot=(8, 0, 0))


@backdrop
def cars_camper():  # somebody stayed
    loft(
        ["white", "teal", "white"],
        [(0.4, 1.3, 0.74), (0.9, 1.42, 0.78), (1.1, 1.42, 0.78), (1.7, 1.3, 0.72), (1.95, 1.0, 0.55)],
        square=4,
        sides=16,
        sharp=40,
    )
    for x in (-0.75, 0.1):
        box("water", (x, -0.79, 1.35), (0.56, 0.06, 0.44), 0.02)
        box("red", (x, -0.84, 1.06), (0.62, 0.14, 0.1), 0)
        for i in BOTH:
            ball(("yellow", "pink")[i > 0], (x + i * 0.16, -0.86, 1.16), 0.09, sides=6, rings=4)
    box("orange", (0.88, -0.78, 1.0), (0.5, 0.06, 1.1), 0.03)
    tyre((0, -0.7, 0.34), 0.34, 0.2, (90, 0, 0), hub="silver", sides=10)
    tube("steel", [(-1.3, 0, 0.45), (-1.85, 0, 0.4)], 0.06)
    cyl("iron", (0.5, 0.2, 2.05), 0.09, 0.4, 0, sides=7)


@larger(1.35)
def cars_doors():
    for i, (x, colour) in enumerate(((-0.55, "red"), (0.0, "sky"), (0.55, "yellow"))):
        with moved((x, 0.1 - i % 2 * 0.12, 0), (-14, 0, (i - 1) * -14)):
            plate(colour, [(-1, -1), (1, -1), (1, 0.1), (0.6, 1), (-1, 1)], (0, 0, 0.56), (0.9, 1.1), 0.1, 0.02)
            plate("water", [(-1, -1), (1, -1), (0.62, 1), (-1, 1)], (-0.03, -0.055, 0.85), (0.66, 0.36), 0.02, 0)
            box("silver", (-0.28, -0.07, 0.56), (0.18, 0.04, 0.05), 0)


@larger(1.25)
def cars_sign():
    picture_sign(
        "royal", [(-1, -0.4), (1, -0.4), (1, 0.1), (0.6, 0.2), (0.35, 0.7), (-0.45, 0.7), (-0.65, 0.2), (-1, 0.05)]
    )


# --- Charred wood ----------------------------------------------------------------------------------------------------


@backdrop
def charred_ground():
    ground("ash", ("white", -0.4, 0.4, 0.9, 0.6, 30))


@backdrop
def charred_ground_2():  # still hot
    ground("ash", ("grey", 0, 0, 1.9, 1.6), ("black", 0, 0, 1.6, 1.3))
    for colour, wide, z in (("orange", 0.16, 0.018), ("yellow", 0.06, 0.024)):
        line(colour, [(-0.55, -0.2), (-0.25, 0.12), (0.12, -0.04), (0.5, 0.24)], wide, z)
        line(colour, [(0.12, -0.04), (0.2, -0.42)], wide, z)


@backdrop
def charred_border():
    for i, (x, high, size) in enumerate(
        ((-0.74, 1.5, 0.24), (-0.22, 1.05, 0.2), (0.28, 1.75, 0.26), (0.78, 1.25, 0.2))
    ):
        loft(
            [("ink", "black")[i % 2], ("ink", "black")[i % 2], ("orange", "iron")[i % 2]],
            [(0, size * 1.35), (0.25, size), (high, size * 0.8), (high + 0.14, size * 0.3)],
            (x, (i % 2 - 0.5) * 0.2, 0),
            (0, (i - 1.5) * 3, 0),
            sides=7,
            sharp=40,
        )
    tube("ink", [(0.3, 0, 1.1), (0.62, -0.05, 1.5)], 0.06, sides=5)
    tube("black", [(-0.75, 0, 0.9), (-0.42, -0.05, 1.3)], 0.06, sides=5)


@backdrop
def charred_giant():  # somebody is at home
    loft(
        ["ink", "black", "black", "black", "iron", "orange"],
        [
            (0, 1.3, 1.15),
            (0.35, 1.0, 0.92),
            (1.2, 0.85, 0.8),
            (2.6, 0.8, 0.74),
            (3.0, 0.9, 0.82),
            (3.0, 0.66, 0.6),
            (2.6, 0, 0),
        ],
        sides=10,
        sharp=40,
        ends=False,
    )
    for a, b in (
        ((-0.6, 0, 2.2), (-1.7, -0.2, 3.2)),
        ((0.6, 0.1, 2.5), (1.6, 0, 3.5)),
        ((1.1, 0, 3.0), (1.2, -0.2, 3.7)),
    ):
        tube("black", [a, b], 0.15, sides=6)
        ball("orange", b, 0.14, sides=6, rings=4)
    loft("ink", [(0, 0.42, 0.55), (0.1, 0.42, 0.55)], (0, -0.78, 1.75), (84, 0, 0), sides=10)
    ball("purple", (0, -0.78, 1.6), (0.30, 0.2, 0.36), sides=9, rings=6)
    eyes((0, -0.94, 1.78), 0.14, 0.07, "yellow")
    beak((0, -1.0, 1.64), 0.05)


@backdrop
def charred_tree():
    bare_tree("ink", 2.8, 1.1, "orange", 0.17)


@larger(1.15)
def charred_log():
    log((0, 0, 0.26), 2.2, 0.26, bark="ink", end="orange")
    for i, x in enumerate((-0.7, -0.1, 0.55)):
        box("orange", (x, -0.16, 0.46), (0.4, 0.05, 0.06), 0, rot=(-40, 0, 10 * i))
    with node("flame", (0.3, 0, 0.46)):
        flames((0.3, 0, 0.46), 0.6)
    clip("Idle", 0.8, lambda t: dict(flame=(6 * wave(t), 6 * math.cos(t * math.tau), 0)))


@larger(1.4)
def charred_stump():
    stump((0, 0, 0), 0.42, 0.5, "ink", "iron", "orange")


@larger(1.5)
def charred_mushrooms():
    for x, y, size in ((-0.3, 0.1, 1), (0.18, 0.16, 1.35), (0.02, -0.26, 0.7), (0.48, -0.16, 0.6)):
        tube("lilac", [(x, y, 0), (x, y, 0.4 * size)], 0.07 * size, sides=6)
        dome("teal", (x, y, 0.34 * size), 0.5 * size, 0.5 * size, 0.26 * size, 9)
        for c, s in (circle(i / 3 + size) for i in range(3)):
            ball("mint", (x + c * 0.14 * size, y + s * 0.14 * size, 0.53 * size), 0.04 * size, sides=5, rings=3)


@larger(1.15)
def charred_rock():
    ball("ink", (0, 0, 0.36), (0.72, 0.55, 0.5), rot=(5, 8, 20), sides=8, rings=5, square=2.6)
    for x, z, turn in ((-0.2, 0.62, 40), (0.08, 0.50, -35), (0.3, 0.62, 30)):
        box("orange", (x, -0.42, z), (0.36, 0.14, 0.05), 0, rot=(30, turn, 0))
    ball("black", (0.66, -0.3, 0.16), (0.28, 0.24, 0.2), sides=7, rings=4, square=2.6)


@larger(1.3)
def charred_campfire():  # one must make the best of it
    for i in range(7):
        c, s = circle(i / 7)
        ball("steel", (c * 0.5, s * 0.5, 0.08), (0.15, 0.13, 0.11), sides=6, rings=4)
    for turn in (20, 80, 140):
        log((0, 0, 0.12), 0.8, 0.07, (0, 0, turn), "bark", "wood", 6)
    with node("flame", (0, 0, 0.1)):
        flames((0, 0, 0.12), 0.85)
    tube("wood", [(0.95, -0.1, 0.05), (0.3, -0.06, 0.95)], 0.025, sides=4)
    cyl("white", (0.28, -0.06, 0.99), 0.09, 0.16, 0.03, rot=(0, -36, 0), sides=8)
    clip("Idle", 0.8, lambda t: dict(flame=(6 * wave(t), 6 * math.cos(t * math.tau), 0)))


@larger(1.35)
def charred_nest():  # a warm egg
    torus("cocoa", (0, 0, 0.16), 0.46, 0.16, sides=10)
    torus("bark", (0, 0, 0.30), 0.42, 0.11, sides=9)
    loft(
        ["red", "orange", "yellow", "orange"],
        [(0.16, 0.2), (0.34, 0.32), (0.52, 0.33), (0.76, 0.25), (0.92, 0.1), (0.95, 0)],
        sides=10,
        sharp=80,
        ends=False,
    )


# --- Container row ---------------------------------------------------------------------------------------------------


@backdrop
def containers_ground():
    ground("concrete", ("grey", 0.4, -0.3, 0.5, 0.34, 70))
    for x in BOTH:
        strip("yellow", x * 0.97, 0, 0.06, 2)


@backdrop
def containers_ground_2():  # keep clear
    ground("concrete")
    for i in range(6):
        strip(("yellow", "ink")[i % 2], -0.62 + i * 0.25, 0, 0.2, 1.1, -20)
    for y in BOTH:
        strip("white", 0, y * 0.72, 1.96, 0.16, 0, 0.012)


@backdrop
def containers_border():
    for z, x, colour, shade in ((0, 0, "royal", "navy"), (1.12, 0, "yellow", "gold")):
        box(colour, (x, 0, z + 0.55), (1.98, 0.9, 1.08), 0)
        for i in range(5):
            box(shade, (-0.8 + i * 0.4, -0.46, z + 0.55), (0.1, 0.05, 0.94), 0)
        for k in (0.06, 1.05):
            box(shade, (0, -0.45, z + k), (1.98, 0.08, 0.1), 0)
        box(shade, (0, 0, z + 1.10), (1.98, 0.12, 0.03), 0)


@backdrop
def containers_crane():  # 7 m wide
    for x in BOTH:
        for y in BOTH:
            tube("yellow", [(x * 3.2, y * 1.1, 0), (x * 3.0, y * 0.5, 4.2)], 0.15)
            cyl("ink", (x * 3.2, y * 1.1, 0.16), 0.24, 0.2, 0, rot=FRONT, sides=8)
        tube("yellow", [(x * 3.15, -1.0, 1.1), (x * 3.15, 1.0, 1.1)], 0.1)
    for y in BOTH:
        box("yellow", (0, y * 0.5, 4.25), (7.0, 0.26, 0.34), 0)
    for i in range(8):
        box("ink", (-2.8 + i * 0.8, -0.64, 4.25), (0.24, 0.02, 0.34), 0, rot=(0, 30, 0))
    with node("load", (0, 0, 4.2)):
        box("red", (0, 0, 4.5), (1.0, 1.2, 0.4), 0.05)
        for x in BOTH:
            tube("ink", [(x * 0.3, 0, 4.2), (x * 1.0, 0, 3.0)], 0.035, sides=4)
        ribs("teal", (0, 0, 1.7), (2.8, 1.3, 1.3), "forest", 5)
    clip("Work", 8, lambda t: dict(load_at=(1.3 * wave(t), 0, 0)))


@backdrop
def containers_stack():
    ribs("royal", (0, 0.7, 0), (3.9, 1.3, 1.3), "navy")
    ribs("red", (0.1, -0.68, 0), (3.9, 1.3, 1.3), "maroon")
    with moved((-0.2, 0.3, 1.3), (0, 0, 6)):
        ribs("white", (0, 0, 0), (3.6, 1.3, 1.3), "grey")


@backdrop
def containers_home():  # a room with a view
    for y, high in ((0.66, 1.5), (-0.66, 0.12)):
        box("teal", (0, y, high / 2), (3.0, 0.1, high), 0)
    for x in BOTH:
        box("teal", (x * 1.48, 0, 0.75), (0.1, 1.36, 1.5), 0)
    box("wood", (0, 0, 0.06), (2.9, 1.3, 0.1), 0)
    box("teal", (0, 0.35, 1.52), (3.06, 0.8, 0.08), 0)
    box("red", (-0.7, 0.2, 0.42), (0.9, 0.66, 0.3), 0.08)
    box("red", (-0.7, 0.46, 0.7), (0.9, 0.2, 0.6), 0.08)
    tube("gold", [(0.2, 0.3, 0.1), (0.2, 0.3, 1.0)], 0.03, sides=5)
    loft("yellow", [(0, 0.2), (0.22, 0.1)], (0.2, 0.3, 1.0), sides=8)
    cyl("orange", (0.95, 0.1, 0.26), 0.17, 0.3, 0, top=0.2, sides=8)
    for i in range(5):
        c, s = circle(i / 5)
        spike("green", (0.95 + c * 0.06, 0.1 + s * 0.06, 0.4), 0.5, 0.08, (-s * 30, c * 30, 0), 3)
    patch("pink", 0.2, -0.25, 1.0, 0.5, 0, 0.12)


@larger(1.15)
def containers_forklift():
    box("yellow", (0.2, 0, 0.46), (1.3, 0.9, 0.5), 0.07)
    box("ink", (0.72, 0, 0.74), (0.3, 0.86, 0.24), 0.05)
    for x in (-0.34, 0.56):
        for y in BOTH:
            tube("iron", [(x, y * 0.38, 0.7), (x + 0.06, y * 0.36, 1.5)], 0.04, sides=5)
            tyre((x, y * 0.44, 0.22), 0.22, 0.18, (90, 0, 0), hub="silver", sides=8)
    box("yellow", (0.14, 0, 1.54), (1.1, 0.9, 0.08), 0.02)
    box("ink", (0.16, 0, 0.84), (0.4, 0.44, 0.14), 0.03)
    for y in BOTH:
        tube("iron", [(-0.56, y * 0.26, 0.1), (-0.56, y * 0.26, 1.7)], 0.05, sides=5)
        box("silver", (-0.95, y * 0.26, 0.12), (0.76, 0.12, 0.05), 0)


@larger(1.3)
def containers_pallet():
    for y in (-0.38, 0, 0.38):
        box("wood", (0, y, 0.08), (1.1, 0.16, 0.14), 0)
    for i, (x, y, z, colour) in enumerate(
        (
            (-0.26, -0.22, 0, "plank"),
            (0.28, -0.22, 0, "sand"),
            (-0.26, 0.24, 0, "sand"),
            (0.28, 0.24, 0, "plank"),
            (0, 0, 0.44, "plank"),
        )
    ):
        box(colour, (x, y, 0.37 + z), (0.5, 0.42, 0.42), 0.02, rot=(0, 0, (i == 4) * 14))
        box("red", (x, y, 0.585 + z), (0.1, 0.424, 0.01), 0, rot=(0, 0, (i == 4) * 14))


@larger(1.4)
def containers_bollard():
    loft(
        ["navy", "navy", "yellow"],
        [(0, 0.34), (0.1, 0.2), (0.5, 0.18), (0.56, 0.3), (0.7, 0.28), (0.74, 0.1)],
        sides=10,
    )
    torus("sand", (0, 0, 0.2), 0.28, 0.06, sides=10)
    torus("cream", (0.02, 0, 0.31), 0.26, 0.06, sides=10)
    tube("sand", [(0.28, 0, 0.2), (0.6, -0.2, 0.05), (1.0, -0.1, 0.05)], 0.05, sides=5)


@larger(1.35)
def containers_gull():  # the harbour master
    cyl("bark", (0, 0, 0.5), 0.17, 1.0, 0.02, sides=8)
    cyl("white", (0, 0, 0.85), 0.18, 0.2, 0, sides=8)
    ball("white", (0, 0.04, 1.28), (0.24, 0.34, 0.22), sides=9, rings=6)
    ball("white", (0, -0.22, 1.58), 0.18, sides=9, rings=6)
    for x in BOTH:
        ball("grey", (x * 0.2, 0.1, 1.3), (0.08, 0.32, 0.16), sides=7, rings=4)
        tube("orange", [(x * 0.08, 0, 1.12), (x * 0.08, 0, 1.0)], 0.025, sides=4)
    eyes((0, -0.38, 1.62), 0.08, 0.03)
    beak((0, -0.38, 1.54), 0.05)
    cyl("navy", (0, -0.2, 1.74), 0.17, 0.08, 0, sides=9)
    cyl("white", (0, -0.2, 1.81), 0.21, 0.08, 0.02, sides=9)


@backdrop
def containers_mast():
    cyl("concrete", (0, 0, 0.15), 0.34, 0.3, 0.04, sides=8)
    tube("iron", [(0, 0, 0.2), (0, 0, 3.8)], 0.08)
    box("iron", (0, 0, 3.8), (1.5, 0.1, 0.1), 0)
    for x in (-0.55, 0, 0.55):
        box("ink", (x, -0.08, 3.98), (0.46, 0.2, 0.36), 0.04, rot=(-30, 0, 0))
        box("yellow", (x, -0.20, 3.92), (0.36, 0.05, 0.26), 0, rot=(-30, 0, 0))


@backdrop
def containers_anchor():
    with moved((0, 0, 0.1), (-12, 0, 0)):
        tube("red", [(0, 0, 0.2), (0, 0, 1.7)], 0.11)
        torus("red", (0, 0, 1.88), 0.18, 0.06, rot=FRONT, sides=9)
        tube("white", [(-0.46, 0, 1.42), (0.46, 0, 1.42)], 0.08)
        torus("red", (0, 0, 0.82), 0.66, 0.11, rot=(90, 180, 0), sides=12, part=0.5)
        for x in BOTH:
            spike("red", (x * 0.66, 0, 0.78), 0.4, 0.2)


# --- Rubber pit ------------------------------------------------------------------------------------------------------


@backdrop
def rubber_ground():
    ground("violet", ("lilac", -0.5, 0.45, 0.34))


@backdrop
def rubber_ground_2():
    ground("violet", ("purple", 0, 0, 1.8, 1.5, 20), ("pink", 0, 0, 1.5, 1.2, 20), ("peach", -0.2, 0.15, 0.5, 0.3, 20))
    for x, y, size in ((0.3, -0.2, 0.24), (-0.4, -0.15, 0.16)):
        dome("pink", (x, y, 0), size, size, size * 0.5, 8)


@backdrop
def rubber_border():  # a bouncy wall
    for z, colour in ((0.24, "pink"), (0.68, "yellow")):
        cyl(colour, (0, 0, z), 0.26, 2, 0, rot=(0, 90, 0), sides=10)
    for x, colour in ((-0.5, "sky"), (0.5, "lime")):
        loft(
            [colour, colour, "white"],
            [(0, 0.24), (1.1, 0.24), (1.3, 0.16), (1.4, 0)],
            (x, -0.06, 0),
            sides=9,
            sharp=80,
            ends=False,
        )


@backdrop
def rubber_duck():  # 3 m high
    loft(
        "yellow",
        [(0, 0.9, 0.8), (0.3, 1.45, 1.15), (0.8, 1.6, 1.25), (1.25, 1.2, 1.0), (1.45, 0.5, 0.5)],
        (0.2, 0, 0),
        sides=14,
        sharp=80,
    )
    spike("yellow", (1.5, 0, 1.0), 0.9, 0.5, (0, 38, 0), 8)
    ball("yellow", (-0.55, 0, 2.1), 0.88, sides=14, rings=9)
    loft(
        ["rust", "orange"],
        [(0, 0.40, 0.16), (0.3, 0.34, 0.14), (0.5, 0.2, 0.08)],
        (-0.85, -0.72, 1.95),
        (80, 0, -24),
        sides=9,
    )
    box("ink", (-0.86, -0.74, 2.36), (1.1, 0.2, 0.1), 0, rot=(0, 0, -18))
    for x in BOTH:  # sunglasses
        box("ink", (-0.86 + x * 0.3, -0.80 + x * -0.1, 2.30), (0.46, 0.14, 0.3), 0.05, rot=(-8, 0, -18))
    for y in BOTH:
        ball("gold", (0.5, y * 1.1, 0.85), (0.75, 0.3, 0.42), rot=(0, -14, 0), sides=9, rings=5)


@backdrop
def rubber_goo():  # it blubbers
    loft(
        ["purple", "violet", "pink"],
        [(0, 1.3, 1.0), (0.2, 1.25, 0.95), (0.24, 1.1, 0.82), (0.16, 1.05, 0.78), (0.16, 0, 0)],
        sides=12,
        ends=False,
    )
    for i, (x, y, size) in enumerate(((-0.5, 0.1, 0.5), (0.2, 0.3, 0.4), (0.5, -0.25, 0.56), (-0.1, -0.4, 0.34))):
        with node(f"bubble_{i + 1}", (x, y, 0.1)):
            ball(("pink", "peach")[i % 2], (x, y, 0.16), size * 0.5, sides=8, rings=5)
    clip("Work", 2.4, lambda t: {f"bubble_{i + 1}_at": (0, 0, 0.22 * wave(t, 1, -i / 4) - 0.08) for i in range(4)})


@larger(1.35)
def rubber_boots():
    for x, turn in ((-0.26, 8), (0.28, -14)):
        with moved((x, 0, 0), (0, 0, turn)):
            box("maroon", (0, -0.14, 0.05), (0.34, 0.74, 0.1), 0.03)
            box("red", (0, -0.16, 0.2), (0.32, 0.7, 0.26), 0.1)
            loft(
                ["red", "white", "ink"],
                [(0.2, 0.16, 0.18), (0.8, 0.18, 0.2), (0.92, 0.19, 0.21), (0.92, 0, 0)],
                (0, 0.1, 0),
                sides=9,
                ends=False,
            )


@larger(1.2)
def rubber_ball():
    with moved((0, 0, 0.6), (20, 24, 0)):
        sectors, rings = 12, 7
        points = [
            (0.6 * c * k, 0.6 * s * k, 0.6 * z)
            for z, k in ((math.sin(a), math.cos(a)) for a in (math.pi * (i / (rings - 1) - 0.5) for i in range(rings)))
            for c, s in (circle(j / sectors) for j in range(sectors))
        ]
        faces, paint = [], []
        for i in range(rings - 1):
            for j in range(sectors):
                a, b, c, d = (
                    i * sectors + j,
                    i * sectors + (j + 1) % sectors,
                    (i + 1) * sectors + (j + 1) % sectors,
                    (i + 1) * sectors + j,
                )
                faces.append((a, c, d) if i == 0 else (a, b, c) if i == rings - 2 else (a, b, c, d))
                paint.append(
                    (
                        "red",
                        "red",
                        "white",
                        "white",
                        "blue",
                        "blue",
                        "white",
                        "white",
                        "yellow",
                        "yellow",
                        "white",
                        "white",
                    )[j]
                )
        add(paint, points, faces, sharp=80)


@larger(1.25)
def rubber_rings():
    for z, colours in ((0.18, ("red", "white")), (0.52, ("sky", "yellow"))):
        for i in range(6):
            torus(colours[i % 2], (z * 0.1, 0, z), 0.5, 0.17, rot=(0, 0, i * 60), sides=12, part=1 / 6)


@larger(1.2)
def rubber_glove():  # says hello
    with node("glove", (0, 0, 0)):
        loft(
            ["gold", "yellow"],
            [
                (0, 0.36, 0.26),
                (0.12, 0.38, 0.28),
                (0.14, 0.3, 0.2),
                (0.5, 0.3, 0.2),
                (0.9, 0.5, 0.24),
                (1.3, 0.46, 0.22),
            ],
            sides=10,
            sharp=60,
        )
        for i, high in enumerate((0.5, 0.66, 0.6, 0.42)):
            x = -0.36 + i * 0.24
            ball(
                "yellow",
                (x, 0, 1.25 + high / 2),
                (0.13, 0.14, high / 2 + 0.12),
                rot=(0, (i - 1.5) * 7, 0),
                sides=7,
                rings=5,
            )
        ball("yellow", (0.62, 0, 1.0), (0.14, 0.15, 0.34), rot=(0, 46, 0), sides=7, rings=5)
    clip("Idle", 1.6, lambda t: dict(glove=(0, 9 * wave(t), 0)))


@larger(1.2)
def rubber_plunger():
    loft(
        ["red", "maroon", "red", "red"],
        [(0, 0.52), (0.1, 0.54), (0.2, 0.48), (0.45, 0.36), (0.56, 0.12)],
        sides=12,
        sharp=50,
    )
    tube("plank", [(0, 0, 0.5), (0, 0, 1.9)], 0.07)
    ball("wood", (0, 0, 1.92), 0.1, sides=7, rings=4)


@backdrop
def rubber_mats():
    for x, z, colour in ((-0.5, 0.26, "teal"), (0.04, 0.26, "pink"), (0.58, 0.26, "orange"), (-0.23, 0.72, "sky")):
        with moved((x, 0, z), (90, 0, 0)):
            loft([colour, colour, "white"], [(-0.8, 0.26), (0.8, 0.26), (0.8, 0.2), (0.74, 0.14)], sides=10)
            patch(colour, 0, 0, 0.26, z=0.806, sides=8)


@larger(1.15)
def rubber_cactus():  # full of air
    loft("green", [(0, 0.32), (0.2, 0.4), (1.4, 0.36), (1.8, 0.2), (1.9, 0)], sides=10, sharp=80, ends=False)
    for x, z in ((-1, 0.7), (1, 1.0)):
        tube("green", [(x * 0.3, 0, z), (x * 0.68, 0, z + 0.08), (x * 0.76, 0, z + 0.5)], 0.15, sides=8)
        ball("green", (x * 0.76, 0, z + 0.5), 0.15, sides=8, rings=5)
    dome("pink", (0, 0, 1.84), 0.42, 0.42, 0.2, 8)
    eyes((0, -0.38, 1.3), 0.12, 0.05)
    ball("white", (0.3, -0.2, 0.4), 0.07, sides=6, rings=4)


# --- Great heap ------------------------------------------------------------------------------------------------------

JUNK = "red yellow teal pink sky orange white lime violet silver".split()


def junk(count, wide, deep, high, size=0.5, start=0, base=0):
    """Odd things all over a heap."""
    for i, ((x, y, z), turn) in enumerate(spread(count, wide, deep, high, start)):
        colour, s, at = JUNK[i * 3 % 10], size * (1, 0.8, 1.2)[i % 3], (x, y, z + base)
        if i % 4 == 0:
            box(colour, at, (s * 1.1, s * 0.8, s * 0.6), 0.03, rot=turn)
        elif i % 4 == 1:
            cyl(colour, at, s * 0.34, s * 0.9, 0, rot=(60 + turn[0], turn[1], turn[2]), sides=9)
        elif i % 4 == 2:
            tyre(at, s * 0.62, s * 0.34, turn, "black", sides=9)
        else:
            ball(colour, at, s * 0.42, sides=8, rings=5)


@backdrop
def heap_ground():
    ground("brown", ("bark", 0.4, -0.4, 0.8, 0.5, 70))
    for i, (x, y) in enumerate(((-0.6, -0.5), (0.6, 0.45))):
        strip(("yellow", "sky")[i], x, y, 0.2, 0.13, i * 50 + 20)


@backdrop
def heap_ground_2():
    ground("brown", ("bark", 0, 0, 1.7, 1.4, 20))
    for i in range(11):
        c, s = circle(i * 0.382)
        patch(JUNK[i % 10], c * (0.15 + i * 0.06), s * (0.15 + i * 0.06), 0.24, 0.16, i * 70, 0.012, 4 + i % 3)


@backdrop
def heap_border():
    mound("cocoa", 2.1, 1.2, 0.9, sides=10, square=4)
    junk(12, 2.0, 1.15, 0.9, 0.5)


@backdrop
def heap_mountain():  # 7 x 6 m, with a flag on the summit
    mound("cocoa", 6.8, 5.6, 3.4, sides=14)
    junk(44, 6.8, 5.6, 3.4, 0.92)
    tube("white", [(0, 0, 3.3), (0, 0, 5.0)], 0.07)
    with node("flag", (0, 0, 4.6)):
        plate("purple", [(-1, 1), (1, 0.6), (0.55, 0), (1, -0.6), (-1, -1)], (0.62, 0, 4.62), (1.2, 0.8), 0.06, 0)
        plate("yellow", "star", (0.42, -0.05, 4.62), 0.44, 0.03, 0)
    clip("Idle", 1.5, lambda t: dict(flag=(0, 0, 14 * wave(t))))


@backdrop
def heap_throne():
    box("iron", (0, 0, 0.2), (1.7, 1.3, 0.4), 0.05)
    box("steel", (0, 0.1, 0.5), (1.3, 1.0, 0.3), 0.05)
    box("purple", (0, 0, 0.84), (0.9, 0.8, 0.4), 0.08)
    box("purple", (0, 0.38, 1.4), (0.9, 0.2, 1.2), 0.08)
    for x in BOTH:
        box("gold", (x * 0.52, 0.0, 1.1), (0.2, 0.84, 0.16), 0.05)
        ball("gold", (x * 0.42, 0.38, 2.06), 0.12, sides=7, rings=5)
    loft(["gold", "yellow"], [(0, 0.2), (0.14, 0.21), (0.14, 0.15)], (0, -0.1, 1.05), sides=10)
    for c, s in (circle(i / 5) for i in range(5)):
        spike("gold", (c * 0.18, -0.1 + s * 0.18, 1.17), 0.16, 0.06)


@larger(1.2)
def heap_tvs():  # always the same programme
    for x, y, z, size, colour, turn in (
        (-0.5, 0, 0, 1.0, "red", 6),
        (0.52, 0.05, 0, 0.9, "teal", -8),
        (0, 0.04, 0.9, 0.96, "yellow", 3),
    ):
        with moved((x, y, z), (0, 0, turn), size):
            box(colour, (0, 0.08, 0.44), (0.96, 0.7, 0.86), 0.07)
            box("ink", (-0.1, -0.275, 0.46), (0.66, 0.03, 0.6), 0)
            for i in range(5):
                box(
                    ("white", "yellow", "sky", "green", "pink")[i],
                    (-0.34 + i * 0.12, -0.30, 0.46),
                    (0.12, 0.02, 0.5),
                    0,
                )
            for k in BOTH:
                cyl("white", (0.35, -0.29, 0.46 + k * 0.14), 0.05, 0.05, 0, rot=FRONT, sides=6)
    for x in BOTH:
        tube("silver", [(0, 0.1, 1.74), (x * 0.3, 0.1, 2.25)], 0.02, sides=4)


@larger(1.2)
def heap_piano():
    box("ink", (0, 0.2, 0.66), (1.7, 0.5, 1.32), 0.05)
    box("ink", (0, -0.18, 0.6), (1.7, 0.42, 0.12), 0.02)
    box("white", (0, -0.22, 0.68), (1.54, 0.32, 0.05), 0)
    for i in range(7):
        box("ink", (-0.62 + i * 0.2, -0.14, 0.72), (0.09, 0.18, 0.05), 0)
    for i, (x, z) in enumerate(((-0.3, 1.0), (0.2, 0.9))):
        box("white", (x, -0.30, z), (0.18, 0.05, 0.1), 0, rot=(20, 30 - i * 70, 0))
    ball("orange", (0.4, 0.2, 1.48), (0.28, 0.2, 0.17), sides=8, rings=5)
    ball("orange", (0.16, 0.1, 1.58), 0.15, sides=8, rings=5)
    for x in BOTH:
        spike("orange", (0.16 + x * 0.09, 0.1, 1.68), 0.12, 0.06)
    eyes((0.16, -0.03, 1.6), 0.06, 0.02)


@backdrop
def heap_bear():  # 2 m high, one button lost
    ball("tan", (0, 0.1, 0.74), (0.78, 0.64, 0.76), sides=12, rings=8)
    ball("peach", (0, -0.3, 0.74), (0.48, 0.3, 0.5), sides=10, rings=6)
    ball("tan", (0, 0, 1.82), (0.64, 0.56, 0.54), sides=12, rings=8)
    ball("peach", (0, -0.48, 1.68), (0.26, 0.16, 0.2), sides=9, rings=5)
    ball("cocoa", (0, -0.64, 1.76), (0.1, 0.06, 0.07), sides=7, rings=4)
    for x in BOTH:
        ball("tan", (x * 0.5, 0.04, 2.24), (0.22, 0.14, 0.22), sides=9, rings=5)
        ball("tan", (x * 0.84, -0.2, 0.96), (0.24, 0.42, 0.24), rot=(-20, 0, x * 20), sides=8, rings=5)
        ball("tan", (x * 0.5, -0.62, 0.26), (0.27, 0.42, 0.26), rot=(0, 0, x * 14), sides=8, rings=5)
        ball("peach", (x * 0.58, -1.02, 0.28), (0.17, 0.06, 0.17), sides=8, rings=4)
    cyl("ink", (-0.24, -0.50, 1.94), 0.09, 0.05, 0, rot=(76, 0, 0), sides=8)
    plate("red", "plus", (0.24, -0.53, 1.94), 0.2, 0.03, 0, rot=(76, 45, 0))
    for x in BOTH:
        ball("red", (x * 0.18, -0.52, 1.30), (0.17, 0.07, 0.12), sides=7, rings=4)


@backdrop
def heap_rocket():  # countdown broke off
    for i in range(3):
        with moved((0, 0, 0), (0, 0, i * 120 + 30)):
            box("red", (0.62, 0, 0.5), (0.6, 0.1, 0.8), 0.02, rot=(0, -20, 0))
    loft(
        ["steel", "silver", "white", "silver", "red"],
        [(0.3, 0.4), (0.5, 0.48), (1.2, 0.54), (1.9, 0.5), (2.3, 0.4), (3.0, 0.04)],
        sides=10,
        sharp=40,
    )
    cyl("gold", (0, -0.5, 1.6), 0.24, 0.12, 0.02, rot=(86, 0, 0), sides=10)
    cyl("sky", (0, -0.56, 1.6), 0.17, 0.06, 0, rot=(86, 0, 0), sides=10)
    cyl("ink", (0, 0, 0.22), 0.3, 0.2, 0, top=0.2, sides=9)


@backdrop
def heap_clock():
    cyl("red", (0, 0, 1.0), 0.84, 0.5, 0.06, rot=FRONT, sides=16)
    cyl("white", (0, -0.26, 1.0), 0.7, 0.04, 0, rot=FRONT, sides=16)
    box("ink", (0, -0.30, 1.18), (0.08, 0.03, 0.44), 0)
    box("ink", (0.14, -0.30, 0.94), (0.34, 0.03, 0.08), 0, rot=(0, 24, 0))
    for i in range(4):
        c, s = circle(i / 4)
        box("ink", (c * 0.56, -0.29, 1.0 + s * 0.56), (0.1, 0.02, 0.1), 0)
    for x in BOTH:
        tube("iron", [(x * 0.45, 0, 0.45), (x * 0.62, 0, 0)], 0.08, sides=6)
        dome("yellow", (x * 0.5, 0, 1.74), 0.5, 0.46, 0.26, 9)
    tube("gold", [(-0.2, 0, 1.95), (0, 0, 2.14), (0.2, 0, 1.95)], 0.04, sides=5)


@larger(1.4)
def heap_gramophone():
    box("wood", (0, 0, 0.3), (0.9, 0.8, 0.6), 0.04)
    cyl("ink", (0, 0, 0.63), 0.34, 0.04, 0, sides=12)
    cyl("red", (0, 0, 0.66), 0.11, 0.02, 0, sides=8)
    tube("brass", [(0.2, 0.3, 0.6), (0.2, 0.42, 1.0), (0.05, 0.2, 1.2)], 0.05, sides=6)
    loft(
        ["gold", "gold", "yellow", "brass"],
        [(0, 0.06), (0.35, 0.16), (0.6, 0.36), (0.7, 0.56), (0.66, 0.5), (0.3, 0.1)],
        (0.1, 0.24, 1.12),
        (62, 0, 10),
        sides=10,
        sharp=40,
        ends=False,
    )


@larger(1.2)
def heap_umbrella():  # Sunday on the heap
    tube("white", [(0, 0.3, 0), (0, 0.3, 2.1)], 0.04)
    colours = ["red", "white"]
    for i in range(8):
        a, b = circle(i / 8), circle((i + 1) / 8)
        two_sided(
            colours[i % 2],
            [(0, 0.3, 2.2), (a[0] * 1.2, 0.3 + a[1] * 1.2, 1.76), (b[0] * 1.2, 0.3 + b[1] * 1.2, 1.76)],
            [(0, 1, 2)],
            (0, 0, -0.01),
        )
    box("wood", (0.1, -0.3, 0.22), (1.5, 0.5, 0.07), 0)
    box("sky", (0.3, -0.3, 0.3), (1.1, 0.46, 0.1), 0.03)
    box("sky", (-0.52, -0.3, 0.5), (0.72, 0.46, 0.1), 0.03, rot=(0, 42, 0))
    box("white", (-0.68, -0.3, 0.74), (0.2, 0.4, 0.12), 0.03, rot=(0, 42, 0))


# --- Round the prison ------------------------------------------------------------------------------------------------


@model
def tree_pine():
    loft("bark", [(0, 0.2), (0.5, 0.13)], sides=7)
    for z, size, colour in (
        (0.45, 0.86, "forest"),
        (1.05, 0.70, "green"),
        (1.65, 0.52, "forest"),
        (2.2, 0.34, "green"),
    ):
        loft(colour, [(z, size * 0.8), (z + 0.08, size), (z + 0.85, 0)], sides=9, sharp=50)


@model
def tree_birch():
    loft(
        ["white", "ink", "white", "ink", "white"],
        [(0, 0.14), (0.35, 0.11), (0.42, 0.11), (0.8, 0.1), (0.86, 0.1), (1.7, 0.07)],
        sides=7,
        ends=False,
    )
    for x, y, z, size in ((0, 0, 1.9, 0.56), (0.3, -0.12, 1.5, 0.4), (-0.3, 0.06, 1.62, 0.42), (0.04, 0, 2.4, 0.36)):
        ball("lime", (x, y, z), (size, size, size * 0.95), sides=9, rings=6)


@model
def tree_poplar():
    loft("bark", [(0, 0.2), (0.5, 0.12)], sides=7)
    loft(
        ["forest", "green", "green", "lime"],
        [(0.35, 0.2), (0.6, 0.5), (1.4, 0.56), (2.4, 0.36), (3.1, 0.0)],
        sides=9,
        sharp=80,
        ends=False,
    )


@model
def tree_blossom():
    tube("bark", [(0, 0, 0), (0.06, 0, 0.6), (-0.05, 0, 1.2)], 0.13, sides=7)
    for x, y, z, size, colour in (
        (0, 0, 1.5, 0.66, "pink"),
        (0.48, -0.06, 1.35, 0.42, "pink"),
        (-0.46, 0.08, 1.4, 0.44, "lilac"),
        (0.06, -0.1, 1.95, 0.42, "lilac"),
    ):
        ball(colour, (x, y, z), (size, size, size * 0.8), sides=10, rings=6)
    for x, y in ((0.5, -0.4), (-0.4, -0.5), (0.1, -0.66)):
        patch("pink", x, y, 0.14, sides=6)


def hill(wide, deep, high, colour="green", top="meadow"):
    mound(colour, wide, deep, high, sides=16, square=2)
    mound(top, wide * 0.5, deep * 0.46, high * 0.42, (wide * 0.06, 0, high * 0.66), sides=12, square=2)


@model
def hill_1():
    hill(14, 9, 2.6)


@model
def hill_2():
    hill(22, 12, 4.6)
    hill(12, 8, 2.6, "meadow", "lime")


@model
def hill_3():  # with snow
    loft(
        ["forest", "slate", "slate", "white"],
        [(0, 11, 8), (3.2, 7, 5), (6.0, 3.6, 2.6), (7.2, 2.2, 1.6), (9.0, 0.2, 0.2)],
        sides=9,
        sharp=25,
    )
    loft(
        ["forest", "slate", "white"],
        [(0, 7, 6), (3.0, 3.4, 3), (4.4, 1.7, 1.4), (5.6, 0.1, 0.1)],
        (8, 1, 0),
        sides=8,
        sharp=25,
    )


def road(wide=4):
    """The road of 6 m with its kerbs."""
    box("steel", (0, 0, -0.05), (wide, 6, 0.10), 0)
    for y in BOTH:
        box("ash", (0, y * 2.88, 0.02), (wide, 0.24, 0.16), 0)
        strip("white", 0, y * 2.5, wide, 0.1)


@model
def road_straight():
    road()
    for x in BOTH:
        strip("cream", x, 0, 1.2, 0.16)


@model
def road_crossing():
    road()
    for i in range(7):
        strip("white", 0, -2.1 + i * 0.7, 2.4, 0.4)


@model
def road_bay():  # the bus stops here
    road()
    for x in BOTH:
        strip("cream", x, 0, 1.2, 0.16)
    for i in range(4):
        strip("yellow", -1.5 + i, 1.2, 0.5, 0.14, 0)
    strip("yellow", 0, 2.3, 4, 0.14)


@model
def road_tunnel():  # where the road ends; it leads to the left
    with trim((-1.2, 0, 0), (-1, 0, 0)):
        mound("green", 13, 15, 4.8, (3, 0, 0), sides=18, square=2.6)
    with trim((0, 0, 0), (0, 0, -1)), moved((0, 0, 0), (0, -90, 0)):
        loft(
            ["concrete", "white", "white", "ink"],
            [(2.2, 3.9), (2.2, 4.15), (2.7, 4.15), (2.7, 3.4), (0.6, 3.3), (0.6, 0)],
            sides=20,
            ends=False,
        )
        loft("concrete", [(-1, 3.9), (2.2, 3.9)], sides=20, ends=False)
    for i in range(3):
        box("yellow", (-1.7, (i - 1) * 1.4, 3.95 - abs(i - 1) * 0.28), (0.5, 0.5, 0.2), 0.04, rot=((1 - i) * 22, 0, 0))


@model
def sign_prison():
    picture_sign("royal", "star", "yellow", 1.9, 1.0)


@model
def sign_slow():
    tube("steel", [(0, 0.05, 0), (0, 0.05, 1.7)], 0.045)
    for size, colour, lift in ((1.0, "red", 0), (0.68, "white", 0.05)):
        plate(
            colour, [(0, 1), (0.95, -0.7), (-0.95, -0.7)], (0, -lift, 1.75 + lift * 0.4), size, 0.05, 0, rot=(66, 0, 0)
        )
    box("ink", (0, -0.1, 1.79), (0.07, 0.04, 0.2), 0, rot=(-24, 0, 0))


@model
def billboard():  # holidays that nobody here takes
    for x in BOTH:
        tube("iron", [(x * 1.3, 0.1, 0), (x * 1.3, 0.1, 1.6)], 0.09)
    with moved((0, 0, 2.1), (-24, 0, 0)):
        box("white", (0, 0, 0), (3.8, 0.14, 2.0), 0.03)
        box("sky", (0, -0.08, 0.2), (3.6, 0.02, 1.4), 0)
        box("blue", (0, -0.09, -0.45), (3.6, 0.02, 0.5), 0)
        box("sand", (0, -0.10, -0.78), (3.6, 0.02, 0.2), 0)
        cyl("yellow", (-1.1, -0.10, 0.4), 0.34, 0.03, 0, rot=FRONT, sides=12)
        tube("bark", [(0.9, -0.12, -0.7), (1.0, -0.12, -0.1), (0.9, -0.12, 0.35)], 0.07, sides=5)
        for turn in (20, 75, 135, 190, -25):
            c, s = circle(turn / 360)
            ball(
                "green", (0.9 + c * 0.3, -0.13, 0.4 + s * 0.2), (0.32, 0.04, 0.09), rot=(0, -turn, 0), sides=7, rings=3
            )


def house(colour, roof, at, wide, high, windows=2):
    x, y, z = at
    box(colour, (x, y, high / 2), (wide, wide * 0.8, high), 0)
    for row in range(int(high / 1.5)):
        for i in range(windows):
            box(
                "yellow" if (row + i) % 3 == 0 else "white",
                (x + ((i + 0.5) / windows - 0.5) * wide * 0.84, y - wide * 0.4, 0.9 + row * 1.5),
                (wide * 0.5 / windows, 0.06, 0.8),
                0,
            )
    if roof:
        loft(
            roof,
            [(0, wide * 0.72, wide * 0.6), (wide * 0.36, wide * 0.3, 0.05)],
            (x, y, high),
            sides=4,
            square=2,
            rot=(0, 0, 0),
        )
    else:
        box("ash", (x, y, high + 0.1), (wide + 0.3, wide * 0.8 + 0.3, 0.2), 0)


@model
def town_1():  # seen only from far away: pale
    for x, wide, high, colour, roof in (
        (-6.5, 3.4, 4.5, "lilac", None),
        (-2.8, 3.0, 7.5, "ash", None),
        (0.6, 3.2, 3.2, "peach", "tan"),
        (4.0, 3.0, 6.0, "mint", None),
        (7.2, 2.8, 3.2, "cream", "tan"),
    ):
        house(colour, roof, (x, 0, 0), wide, high)


@model
def town_2():  # with a church
    for x, wide, high, colour in (
        (-6, 3, 3.2, "cream"),
        (-2.6, 3, 4.6, "peach"),
        (4.4, 3.2, 3.2, "lilac"),
        (7.8, 3, 4.6, "mint"),
    ):
        house(colour, "tan", (x, 0, 0), wide, high)
    house("white", None, (1, 0, 0), 2.4, 6.2, 1)
    loft("sky", [(6.3, 1.5, 1.3), (10, 0, 0)], (1, 0, 0), sides=8, sharp=20, ends=False)
    ball("yellow", (1, 0, 10.1), 0.3, sides=7, rings=4)


@model
def town_3():  # with a factory
    house("ash", None, (-3, 0, 0), 6, 3.2, 4)
    for i in range(3):
        box("lilac", (-5 + i * 2, 0, 3.9), (1.9, 4.6, 1.2), 0, top=0.4)
    for x, high in ((2, 8), (3.8, 6.6)):
        loft(
            ["peach", "peach", "white", "peach"],
            [(0, 0.7), (high * 0.7, 0.54), (high * 0.82, 0.52), (high * 0.92, 0.52), (high, 0.5)],
            (x, 0, 0),
            sides=9,
        )
        for i in range(3):
            ball("white", (x + 0.5 + i * 0.9, 0, high + 0.5 + i * 0.6), 0.6 + i * 0.25, sides=8, rings=5)
    house("cream", "tan", (6.8, 0, 0), 3, 3.2)


# --- The sheet -------------------------------------------------------------------------------------------------------

SHEET = """
    rubble_* warden
    shard_* fire workers_box* expedition_exit
    scrapyard_*
    timber_*
    bottles_*
    tyres_*
    laundry_*
    meadow_*
    cars_*
    charred_*
    containers_*
    rubber_*
    heap_*
    tree_* sign_* billboard road_straight road_crossing road_bay
"""
HUGE = ("fog_6", "fog_12", "hill_", "town_", "road_tunnel")  # shown at a quarter of their size


def exhibit(name):
    if name.startswith(HUGE):
        return [studio.show(build(name), size=0.25)]
    if name.startswith("workers_box_fill"):
        return studio.at_work("workers_box") + studio.at_work(name)
    return studio.at_work(name)


if __name__ == "__main__":
    studio.make("wild", SHEET, exhibit, wide=38, gap=0.5)
