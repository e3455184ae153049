"""Rubble, expeditions and the land round the prison: `blender -b --python wild.py -- [NAME ...]` writes content/models/wild.

Rubble fills whole metres (width x depth): crate, barrel, tyre_stack and chest 1 x 1, log_pile, sofa, rack and thorns 2 x 1,
scrap_heap 2 x 2, wrecked_car and container 4 x 2. Grounds are 2 x 2 m, borders 2 m wide. Roads are 6 m deep, as the road is.
"""
import functools
import os
import sys

sys.path.append(os.path.dirname(os.path.abspath(__file__)))
from kit import *
import characters
import props
import studio


def larger(size):
    """Decorator: like `model`, but larger than its numbers say."""
    def register(draw):
        @functools.wraps(draw)
        def one():
            with moved(size=size):
                draw()
        return model(one)
    return register


# --- Shapes that many things share -----------------------------------------------------------------------------------

def patch(colour, x, y, wide, deep=None, turn=0, z=.006, sides=9):
    """A flat spot on the ground."""
    deep = wide if deep is None else deep
    around = [circle(i / sides) for i in range(sides)]
    add(colour, [(c * wide / 2, s * deep / 2, 0) for c, s in around], [range(sides)], (x, y, z), (0, 0, turn))


def strip(colour, x, y, wide, deep, turn=0, z=.006):
    add(colour, [(a * wide / 2, b * deep / 2, 0) for a, b in ((-1, -1), (1, -1), (1, 1), (-1, 1))], [range(4)], (x, y, z), (0, 0, turn))


def line(colour, points, wide, z=.006):
    """A flat path on the ground."""
    for (a, b), (c, d) in zip(points, points[1:]):
        strip(colour, (a + c) / 2, (b + d) / 2, math.hypot(c - a, d - b) + wide * .5, wide, math.degrees(math.atan2(d - b, c - a)), z)


def ground(colour, *patches):
    """A tile of 2 metres with its surface at height 0. The game turns it by quarters, so that it never repeats."""
    box(colour, (0, 0, -.05), (2, 2, .10), 0)
    for i, spot in enumerate(patches):  # later ones lie on top
        patch(*spot, z=.006 + i * .003)


def dome(colour, at, wide, deep, high, sides=10):
    loft(colour, [(high * s, wide / 2 * c, deep / 2 * c) for c, s in (circle(i / 12) for i in range(4))], at, sides=sides, sharp=80, ends=False)


def mound(colour, wide, deep, high, at=(0, 0, 0), sides=10, square=2.3):
    """A heap. `spread` finds places on it."""
    loft(colour, [(high * (1 - r ** 2.6), wide / 2 * r, deep / 2 * r) for r in (1, .84, .55, .2)], at, sides=sides, square=square, sharp=60)


def spread(count, wide, deep, high, start=0):
    """Places all over a heap from its foot to its top, each with a turn of its own."""
    for i in range(count):
        r, (c, s) = .95 * (1 - i / count) ** .5, circle(start + i * .382)
        yield (c * wide / 2 * r, s * deep / 2 * r, high * (1 - r ** 2.6)), (i * 47 % 50 - 25, i * 31 % 50 - 25, i * 137)


def log(at, length, radius=.17, rot=(0, 0, 0), bark="bark", end="plank", sides=8):
    """A trunk that lies from left to right."""
    with moved(at, rot):
        loft([end, bark, end], [(-length / 2, 0), (-length / 2, radius), (length / 2, radius), (length / 2, 0)], rot=(0, 90, 0), sides=sides, ends=False)
        if end == "plank":
            for x in BOTH:
                with moved((x * length / 2, 0, 0), (0, x * 90, 0)):
                    patch("wood", 0, 0, radius * 1.1, z=.006, sides=6)


def tyre(at, radius=.44, width=.24, rot=(0, 0, 0), colour="black", hub=None, sides=12):
    """A lying tyre."""
    h, side = width / 2, "iron" if colour == "black" else colour
    rings = [(-h, radius * .55), (-h, radius * .88), (-h * .5, radius), (h * .5, radius), (h, radius * .88), (h, radius * .55), (-h * .6, radius * .5)]
    loft([side, colour, colour, colour, side, "ink"], rings, at, rot, sides, ends=False)
    if hub:
        with moved(at, rot):
            cyl(hub, (0, 0, 0), radius * .56, width * .8, 0, sides=8)


def drum(colour, stripe, at=(0, 0, 0), radius=.46, height=1.1, rot=(0, 0, 0), top="white"):
    r, h = radius, height
    loft([colour, stripe, colour, stripe, colour, top], [(0, r * .92), (h * .28, r), (h * .38, r), (h * .62, r), (h * .72, r), (h, r * .9), (h, 0)], at, rot, ends=False)


def bottle(colour, at, height=1, radius=.17, rot=(0, 0, 0), cap="gold", label=None, sides=8):
    h, r = height, radius
    with moved(at, rot):
        loft([colour, label or colour, colour, colour, colour, cap], [(0, r * .9), (h * .16, r), (h * .42, r), (h * .58, r), (h * .74, r * .38), (h * .92, r * .36), (h, r * .42), (h, 0)], sides=sides, ends=False)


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
        x, y = (i / waves / 2 - .5) * wide, (.035, -.035)[i % 2]
        points += [(x, y, 0), (x, y, high)]
    for a in range(0, waves * 4, 2):
        faces.append((a, a + 2, a + 3, a + 1))
    two_sided(colour, points, faces, (0, .01, 0), at, rot)


def spring(at, radius=.09, high=.24, rot=(0, 0, 0)):
    loft(["silver", "steel"] * 3, [(high * i / 6, radius * (1, .62)[i % 2]) for i in range(7)], at, rot, sides=6, sharp=5, ends=False)


def gear(colour, at, size, rot=FRONT, thick=.14):
    plate(colour, "gear", at, size, thick, 0, rot)
    with moved(at, rot):
        cyl("ink", (0, 0, thick / 2), size * .16, .02, 0, sides=8)


def flames(at, size=1):
    """A fire that looks the same from all sides."""
    with moved(at, size=size):
        loft(["red", "orange", "orange"], [(0, .3), (.24, .42), (.62, .24), (1.15, 0)], sides=7, sharp=70, ends=False)
        for i in range(4):
            c, s = circle(i / 4 + .13)
            loft(["orange", "yellow"], [(0, .16), (.2, .2), (.62 + i % 2 * .14, 0)], (c * .3, s * .3, 0), (-s * 10, c * 10, 0), sides=6, sharp=70, ends=False)


def bare_tree(bark, height, reach=1, tips=None, radius=.15):
    """A trunk with five bare branches."""
    h = height
    loft(bark, [(0, radius * 2), (h * .12, radius), (h * .6, radius * .7), (h, radius * .25)], sides=7, ends=False)
    for at, turn, long in ((.36, 0, .75), (.46, .45, .7), (.56, .72, .6), (.64, .16, .55), (.74, .6, .45)):
        (c, s), long = circle(turn), long * reach
        tip = c * long, s * long, h * at + long * 1.1
        tube(bark, [(0, 0, h * at), (c * long * .6, s * long * .6, h * at + long * .3), tip], radius * .42, sides=5)
        if tips:
            ball(tips, tip, radius * .75, sides=6, rings=4)


def cone(at=(0, 0, 0), size=1):
    with moved(at, size=size):
        box("iron", (0, 0, .03), (.42, .42, .06), 0)
        loft(["orange", "white", "orange"], [(.06, .17), (.26, .12), (.42, .08), (.66, .03)], sides=8)


def picture_sign(colour, picture, ink="white", height=1.5, size=.8):
    """A sign on a post, tilted towards the camera."""
    tube("steel", [(0, .05, 0), (0, .05, height)], .045)
    sign(colour, (0, -.03, height), size, picture, ink, rot=(62, 0, 0))


HAMMER = [(.77 * x + .64 * y, .77 * y - .64 * x) for x, y in (
    (-.16, -1.1), (.16, -1.1), (.16, .3), (.5, .3), (.5, .16), (.85, .16), (.85, 1), (.5, 1), (.5, .86), (-.3, .86), (-.95, .45), (-.3, .3), (-.16, .3))]


def car(colour, glass="water", wheels=True, roof=True, bonnet=True):
    """A small car of 3.9 x 1.8 m; its front is on the left of the picture."""
    floor = .34 if wheels else .2
    with moved((0, 0, floor)):
        box(colour, (.1, 0, .22), (3.7, 1.76, .44), .1)
        box("steel", (-1.85, 0, .08), (.16, 1.7, .16), .04)
        box("steel", (1.9, 0, .08), (.14, 1.7, .16), .04)
        for y in BOTH:
            ball("yellow", (-1.76, y * .6, .28), (.07, .17, .13), sides=8, rings=4)
        if bonnet:
            box(colour, (-1.15, 0, .46), (1.2, 1.5, .14), .05)
        else:
            box("ink", (-1.15, 0, .44), (1.0, 1.2, .03), 0)
            box("steel", (-1.15, 0, .52), (.6, .7, .2), .03)
        if roof:
            box(glass, (.42, 0, .70), (1.9, 1.5, .56), 0, top=.84)
            box(colour, (.42, 0, 1.0), (1.66, 1.36, .12), .05)
            for y in BOTH:
                box(colour, (.42, y * .69, .70), (.14, .14, .58), 0, rot=(y * 12, 0, 0))
        else:
            box("ink", (.42, 0, .44), (1.8, 1.4, .03), 0)
            for y in BOTH:
                box("tan", (.6, y * .36, .62), (.5, .56, .36), .08)
    if wheels:
        for x in (-1.15, 1.2):
            for y in BOTH:
                tyre((x, y * .80, .36), .36, .24, (y * -90, 0, 0), hub="silver", sides=10)


def ribs(colour, at, size, shade, count=6):
    """A freight container."""
    x, y, z = at
    wide, deep, high = size
    box(colour, (x, y, z + high / 2), (wide - .08, deep - .08, high - .06), 0)
    for a in BOTH:
        for b in BOTH:
            box(shade, (x + a * (wide / 2 - .075), y + b * (deep / 2 - .075), z + high / 2), (.15, .15, high + .02), 0)
        box(shade, (x, y + a * (deep / 2 - .06), z + .07), (wide - .3, .12, .14), 0)
        box(shade, (x, y + a * (deep / 2 - .06), z + high - .06), (wide - .3, .12, .12), 0)
        box(shade, (x + a * (wide / 2 - .06), y, z + high - .06), (.11, deep - .28, .12), 0)
    for i in range(count):
        at_x = x + ((i + .5) / count - .5) * (wide - .3)
        box(shade, (at_x, y - deep / 2 + .03, z + high / 2), (.08, .06, high - .2), 0)
        box(shade, (at_x, y, z + high - .03), (.08, deep - .24, .05), 0)


# --- Rubble: stage 1 is whole, the last one nearly gone --------------------------------------------------------------

@stages(3)
def rubble_crate(n):
    tall = (.90, .62, .30)[n - 1]
    box("wood", (0, 0, tall / 2), (.82, .82, tall - .04), 0)
    box("cocoa", (0, 0, tall - .015), (.74, .74, .02), 0)
    for x in BOTH:
        for y in BOTH:
            high = tall + (.04, (x - y) * .07, .05 * x)[n - 1]
            box("bark", (x * .41, y * .41, high / 2), (.15, .15, high), .02)
        box("bark", (0, x * .43, .08), (.7, .1, .14), 0)
        box("plank", (0, x * .42, tall / 2), ((1.0, .8, .5)[n - 1], .05, .12), 0, rot=(0, (42, 30, 0)[n - 1], 0))
    for i, (x, y) in enumerate(((-.16, .12), (.17, .14), (.0, -.18))[:4 - n]):
        log((x, y, tall + .02), .5, .13, (0, 76 + i * 7, i * 70), sides=7)
    if n == 1:
        for y in (-.26, .30):
            box("plank", (0, y, .93), (.94, .16, .05), 0, rot=(0, 0, y * 14))
    else:
        box("plank", (-.1, -.40, .06 + .2 * (n == 2)), (.7, .16, .05), 0, rot=(0, (38, 4)[n - 2], 12))


@stages(3)
def rubble_log_pile(n):
    rows = [((-.72, .24), (-.24, .24), (.24, .24), (.72, .24), (-.48, .65), (0, .65), (.48, .65), (-.24, 1.06), (.24, 1.06)),
            ((-.72, .24), (-.24, .24), (.24, .24), (.72, .24), (.02, .65)), ((-.55, .24), (.2, .24))][n - 1]
    for i, (x, z) in enumerate(rows):
        log((x, i % 3 * .03 - .03, z), .94 if n == 1 or i < 2 else .7, .24, (0, 0, 90 + (n - 1) * (i % 3 - 1) * 9))
    if n == 1:
        tube("yellow", [(-.97, -.1, .1), (-.97, -.1, .35), (-.5, -.1, 1.2), (-.24, -.1, 1.32), (.24, -.1, 1.32), (.5, -.1, 1.2), (.97, -.1, .35), (.97, -.1, .1)], .035, sides=4)
    else:
        for i in range(4):
            box("plank", (-.75 + i * .5, -.40 + i % 2 * .06, .05), (.3, .1, .05), 0, rot=(0, 8, i * 50))


@stages(3)
def rubble_scrap_heap(n):
    size, high = (1.8, 1.6, 1.3)[n - 1], (.95, .55, .22)[n - 1]
    mound("iron", size, size, high, square=3)
    for i, (x, y, turn) in enumerate(((-.5, -.72, -14), (.42, -.74, 12), (.86, .1, 80), (-.84, .15, -82))[:5 - n]):
        box(("orange", "silver", "sky", "yellow")[i], (x, y, high * .36), (.84, .07, high * .62 + .2), 0, rot=(-32, 0, turn))
    for i, (at, turn) in enumerate(spread((12, 9, 5)[n - 1], size * .94, size * .94, high, .1)):
        kind = i % 5
        if kind == 0:
            box(("orange", "silver")[i % 2], at, (.66, .5, .07), 0, rot=turn)
        elif kind == 1:
            gear("yellow", at, .56, turn, .1)
        elif kind == 2:
            cyl("silver", at, .08, .8, 0, rot=(70, turn[1], turn[2]), sides=7)
        elif kind == 3:
            box(("red", "sky")[i // 5 % 2], at, (.42, .34, .3), .03, rot=turn)
        else:
            spring(at, .13, .4, turn)
    if n == 1:  # an old tap on top
        tube("silver", [(0, 0, .8), (0, 0, 1.3), (.14, 0, 1.4), (.3, 0, 1.34), (.3, 0, 1.22)], .07)
        box("red", (0, 0, 1.42), (.28, .28, .06), 0, rot=(0, 0, 20))


@stages(3)
def rubble_barrel(n):
    if n == 1:
        drum("blue", "white", top="sky")
        cyl("white", (.16, -.1, 1.12), .1, .07, 0, sides=8)
    elif n == 2:
        patch("lime", -.05, -.05, .92, .86, 20, .01)
        with moved((.02, .02, .02), (9, -9, 0), .92), trim((0, 0, .86), (.45, -.2, 1)):
            drum("blue", "white", top="lime")
            cyl("lime", (0, 0, .70), .42, .04, 0)
        box("sky", (-.30, -.40, .05), (.3, .16, .05), 0, rot=(0, 10, 30))
    else:
        patch("lime", 0, 0, .98, .9, 0, .01)
        with moved((.04, .06, 0), (4, -4, 0), .92), trim((0, 0, .36), (-.3, .35, 1)):
            drum("blue", "white")
            cyl("lime", (0, 0, .24), .42, .04, 0)
        for i, (x, y) in enumerate(((-.34, -.30), (.30, -.38))):
            box(("blue", "white")[i], (x, y, .05), (.3, .14, .05), 0, rot=(0, 12, i * 70 + 20))


@stages(3)
def rubble_sofa(n):
    box("maroon", (0, 0, .2), (1.8, .9, .22), .05)
    for x in BOTH:
        for y in BOTH:
            cyl("bark", (x * .76, y * .34, .05), .06, .10, 0, sides=6)
    if n < 3:
        box("pink", (0, .34, (.62, .5)[n - 1]), (1.6, .26, (.74, .46)[n - 1]), .1, rot=(-6, 0, 0))
    for x in BOTH:
        if n == 1 or (n == 2 and x < 0):
            box("pink", (x * .83, -.02, .40), (.28, .94, .52), .11)
        cushion = ("yellow", "sky")[x > 0] if n == 1 else "pink"
        if n < 3 or x > 0:
            box("peach" if n > 1 else "pink", (x * .35, -.10, .38), (.68, .66, .2), .07, rot=(0, (n - 1) * x * 7, 0))
        if n == 1:
            box(cushion, (x * .46, .10, .60), (.36, .14, .34), .06, rot=(-22, x * 12, 0))
    if n > 1:  # springs and stuffing
        for i, x in enumerate((.66, .1, -.5)[:n]):
            spring((x, .1, .3), .11, .34, (i * 9 - 5, 8, 0))
            ball("white", (x - .2, -.2 + i * .2, .40), (.16, .13, .10), sides=7, rings=4)


@stages(3)
def rubble_tyre_stack(n):
    for i, (x, y, tilt) in enumerate(((0, 0, 0), (.03, .02, 3), (-.03, .0, -3), (.02, -.02, 4))[:(4, 2, 0)[n - 1]]):
        tyre((x, y, .14 + i * .27), .46, .27, (tilt, tilt, i * 20))
    if n == 2:
        tyre((.04, -.02, .68), .42, .24, (16, 22, 0))
    if n == 3:
        with trim((.12, 0, 0), (1, .5, 0)):
            tyre((-.02, 0, .14), .46, .26)
        for x, y, turn in ((.30, .14, 20), (.26, -.30, -50)):
            box("black", (x, y, .07), (.32, .16, .12), .03, rot=(0, 0, turn))


@stages(3)
def rubble_rack(n):
    high = (1.75, 1.2, .6)[n - 1]
    with moved(rot=(0, (0, 5, 0)[n - 1], 0)):
        box("ink", (0, .04, high / 2), (1.78, .82, high), .04)
        for row in range(int(high / .42)):
            z = .26 + row * .42
            box(("teal", "green", "teal", "green")[row], (0, -.38, z), (1.5, .06, .30), 0)
            for i in range(4):
                box(("red", "yellow", "lime", "sky")[(i + row) % 4], (-.56 + i * .2, -.42, z), (.1, .03, .1), 0)
            box("silver", (.44, -.42, z), (.44, .03, .16), 0)
        if n == 1:
            box("steel", (0, .04, high + .02), (1.86, .9, .08), .02)
            for x in BOTH:
                cyl("silver", (x * .45, .04, high + .07), .26, .05, 0)
                box("ink", (x * .45, .04, high + .10), (.4, .07, .02), 0, rot=(0, 0, 45))
        else:
            box("green", (.1, 0, high + .02), (1.3, .5, .05), 0, rot=(6, 8, 12))
            box("yellow", (.1, -.04, high + .08), (.3, .26, .08), 0, rot=(6, 8, 12))
    if n > 1:
        for i, colour in enumerate(("red", "yellow", "blue")):
            x = -.6 + i * .2
            tube(colour, [(x, 0, high - .04), (x - .06, -.22, high + .24), (x - .12, -.42, high - .1)], .03, sides=5)
        box("steel", (.3, -.40, .06), (.9, .16, .05), 0, rot=(0, 4, 5))


@stages(4)
def rubble_wrecked_car(n):
    for x in (-1.2, 1.2):
        for y in BOTH:
            box("brown", (x, y * .6, .1), (.42, .26, .2), 0)
    if n == 4:  # the frame
        for y in BOTH:
            box("iron", (0, y * .5, .28), (3.5, .16, .16), 0)
        for x in (-1.5, -.2, 1.3):
            box("iron", (x, 0, .28), (.16, 1.3, .14), 0)
        box("steel", (-1.1, 0, .46), (.7, .6, .34), .04)
        box("tan", (.5, .34, .5), (.5, .5, .3), .08)
        spring((.5, -.36, .3), .14, .4, (10, 6, 0))
        tyre((1.2, -.5, .42), .34, .2, (8, 12, 0), hub="silver", sides=9)
        box("teal", (-.6, -.84, .1), (1.2, .2, .1), 0, rot=(0, 4, 5))
        return
    car("teal", wheels=False, roof=n < 3, bonnet=n == 1, glass=("water", "ink")[n > 1])
    if n < 3:
        for x, y, z, size in ((.55, -.2, 1.265, .6), (1.65, .3, .645, .4), (-.95, .35, .735, .5))[:4 - n]:
            patch("orange", x, y, size, size * .7, 30, z)
    if n == 1:  # something grows on the boot
        for x in (1.45, 1.62, 1.8):
            spike("lime", (x, -.5, .62), .34, .07, (0, (x - 1.62) * 150, 0))
        ball("pink", (1.62, -.5, .98), .1, sides=7, rings=4)
    if n > 1:  # the bonnet and a door lie beside it
        box("teal", (-1.35, -.84, .34), (1.1, .06, .62), 0, rot=(-26, 0, 4))
    if n > 2:
        box("teal", (.95, -.82, .3), (.9, .06, .55), 0, rot=(-30, 0, -5))
        tyre((1.45, .2, .76), .3, .2, (12, 10, 0), hub="silver", sides=9)
        torus("ink", (-.26, .36, .86), .18, .035, rot=(0, 60, 0), sides=8)


@stages(4)
def rubble_container(n):
    if n < 3:
        ribs("orange", (0, 0, 0), (3.96, 1.96, 1.9), "rust")
        if n == 1:
            plate("white", "arrow", (0, 0, 1.93), (.9, 1.2), .05, 0, rot=(0, 0, 90))
    else:
        high = (1.1, .5)[n - 3]
        box("rust", (0, 0, .07), (3.96, 1.96, .14), 0)
        for y in BOTH:
            box("orange", (-.2 * y, y * .92, high / 2), (3.2 if n == 3 else 2.2, .08, high - (y < 0) * .2), 0, rot=(y * 5, 0, 0))
        box("orange", (1.9, 0, high / 2), (.08, 1.8, high), 0, rot=(0, 6, 0))
        for i, (x, y) in enumerate(((-1.2, .2), (-.5, -.3), (.3, .25), (1.1, -.2))[:6 - n]):
            box(("sky", "white", "green", "sky")[i], (x, y, .42), (.66, .6, .56), .08, rot=(0, 0, i * 35))
    if n == 2:  # dents, and one door has fallen off
        for x, y in ((-1.2, -.3), (.2, .3), (1.2, -.4)):
            patch("ink", x, y, .8, .5, x * 40, 1.915, sides=7)
        for i, x in enumerate((-.9, .2)):
            plate("ink", "badge", (x, -.975, 1.0 - i * .3), .8, .05, 0)
            ball("sky", (x, -.92, .9 - i * .3), .2, sides=7, rings=4)
    if n > 1:
        box("orange", (-1.2, -.93, .14), (1.3, .08, .3), 0, rot=(-20, 0, 3))


@stages(3)
def rubble_thorns(n):  # burns
    wide, high = (1.7, 1.5, 1.2)[n - 1], (.62, .42, .16)[n - 1]
    mound(("forest", "black", "iron")[n - 1], wide, .86, high)
    for i, (at, _) in enumerate(spread((26, 17, 8)[n - 1], wide, .8, high, .2)):
        tilt = math.degrees(math.atan2(math.hypot(at[0] * .8, at[1] * 1.6), .55))
        around = math.degrees(math.atan2(at[1], at[0]))
        length = (.40, .34, .26)[n - 1] * (1, .75)[i % 2]
        tip = (("red", "lime"), ("orange", "ink"), ("ink", "ink"))[n - 1][i % 2]
        with moved(at, (0, tilt * .8, around)):
            loft([("green", "ink", "ink")[n - 1], tip], [(-.03, .09), (length * .55, .055), (length, 0)], sides=4, ends=False)
    if n > 1:
        for i, (at, _) in enumerate(spread(5, wide, .7, high, .5)):
            ball(("yellow", "orange")[i % 2], at, (.07, .07, .05), sides=6, rings=3)


@stages(3)
def rubble_chest(n):  # gems for whoever looks behind the rubble
    box("purple", (0, .04, .27), (.86, .66, .46), .04)
    for x in BOTH:
        box("gold", (x * .34, .04, .28), (.12, .70, .50), .02)
    with moved((0, .37, .52), ((0, 0, 0), (-12, 0, 6), (-78, 0, 0))[n - 1]):
        with trim((0, 0, 0), (0, 0, -1)):
            cyl("violet", (0, -.33, 0), .33, .86, 0, rot=(0, 90, 0))
            for x in BOTH:
                cyl("gold", (x * .34, -.33, 0), .36, .12, 0, rot=(0, 90, 0))
        box("gold", (0, -.33, .0), (.9, .7, .06), 0)
    if n < 3:
        plate("yellow", "shield", (0, -.34, .46), .26, .08, .01)
        box("ink", (0, -.39, .46), (.05, .02, .09), 0)
    if n == 1:  # still under boards
        box("wood", (-.05, -.06, .92), (1.0, .2, .06), 0, rot=(4, 12, 24))
        box("plank", (.30, -.36, .42), (.18, .06, .90), 0, rot=(-18, -14, 0))
    if n == 2:
        box("wood", (0, -.42, .05), (.8, .14, .06), 0, rot=(0, 0, 8))
    if n == 3:
        box("navy", (0, .04, .505), (.74, .54, .02), 0)
        for i, (x, y) in enumerate(((-.22, .12), (.22, .14), (0, -.06), (-.24, -.14), (.24, -.12))):
            loft(["purple", "violet", "lilac"], [(0, 0), (.15, .16), (.24, .10), (.24, 0)], (x, y, .48), (i * 14 - 26, i * 9 - 16, i * 30), sides=7, sharp=5, ends=False)


@stages(3)
def shard_wood(n): box(("wood", "plank", "bark")[n - 1], (0, 0, .04), ((.30, .10, .06), (.20, .12, .05), (.24, .07, .07))[n - 1], 0, top=(.7, 1, .8)[n - 1])


@stages(3)
def shard_metal(n):
    if n == 1:
        box("silver", (0, 0, .03), (.24, .18, .05), 0, top=.8)
    elif n == 2:
        cyl("gold", (0, 0, .04), .1, .08, 0, sides=6)
    else:
        tube("orange", [(-.12, 0, .04), (.04, 0, .06), (.12, .06, .04)], .035, sides=5)


@model
def shard_plastic(): box("sky", (0, 0, .03), (.22, .16, .05), 0, rot=(0, 0, 20), top=.6)


@model
def shard_goo(): ball("lime", (0, 0, .07), (.09, .09, .07), sides=6, rings=4)


@model
def shard_fabric(): box("pink", (0, 0, .05), (.22, .2, .08), .03, rot=(0, 0, 20))


@model
def shard_stuffing(): ball("white", (0, 0, .08), (.12, .1, .08), sides=6, rings=4)


@model
def shard_rubber(): box("black", (0, 0, .05), (.2, .12, .09), .02, top=.7)


@model
def shard_circuit():
    box("green", (0, 0, .02), (.2, .16, .03), 0)
    box("yellow", (.02, 0, .05), (.08, .08, .04), 0)


@model
def shard_glass(): loft("water", [(0, .02), (.1, .09), (.24, 0)], sides=4, sharp=5)


@model
def shard_ash(): loft("iron", [(0, .05), (.05, .09), (.12, .03)], sides=5, sharp=5)


@model
def shard_ember(): loft(["orange", "yellow"], [(0, .02), (.05, .07), (.14, 0)], sides=5, sharp=5)


@model
def shard_gold(): cyl("gold", (0, 0, .03), .1, .05, 0, sides=8)


@model
def fire():  # on everything that burns
    with node("flame", (0, 0, 0)):
        flames((0, 0, 0))
    clip("Idle", .7, lambda t: dict(flame=(6 * wave(t), 7 * math.cos(t * math.tau), 40 * wave(t)), flame_at=(0, 0, .04 * wave(t, 2))))


# --- Ways that are closed --------------------------------------------------------------------------------------------

@model
def blocker_boards():  # opens with a better hammer
    for x in BOTH:
        box("bark", (x * .9, 0, .65), (.18, .2, 1.3), .03)
    for z, turn, colour in ((.3, 4, "wood"), (.66, -6, "plank"), (1.04, 3, "wood")):
        box(colour, (0, -.08, z), (1.96, .08, .26), .02, rot=(0, turn, 0))
    sign("royal", (0, -.2, .9), .74, HAMMER, rot=(70, 0, 0))


@model
def blocker_barrier():
    for x in BOTH:
        box("steel", (x * .7, 0, .4), (.12, .5, .8), 0, top=.5)
        cyl("gold", (x * .7, 0, .99), .1, .14, 0, sides=8)
    for i in range(5):
        box(("red", "white")[i % 2], (-.78 + i * .39, 0, .72), (.39, .14, .34), 0)
        box(("white", "red")[i % 2], (-.78 + i * .39, 0, .3), (.39, .1, .2), 0)


@model
def blocker_rocks():
    for x, y, size, colour, turn in ((-.55, .05, .42, "slate", 10), (.45, .02, .50, "grey", 50), (-.05, -.22, .27, "concrete", 80), (-.1, .18, .36, "grey", 20)):
        ball(colour, (x, y, size * .62), (size, size * .85, size * .8), rot=(8, 6, turn), sides=7, rings=5, square=2.6)
    sign("royal", (.35, -.42, .62), .6, HAMMER, rot=(62, 0, 0))


# --- Closed ground: soft clouds over it ------------------------------------------------------------------------------

def cloud(wide, deep):
    """A bank of cloud that fills its place and hides the walls below."""
    box("white", (0, 0, .7), (wide - 1.4, deep - 1.4, 1.4), 0)
    across, along = round(wide / 1.6), round(deep / 1.5)
    for i in range(across):
        for k in range(along):
            rim = min(i, k, across - 1 - i, along - 1 - k) == 0
            r = (1.05, 1.3, 1.15)[(i + k * 2) % 3] + (not rim) * .15
            x, y = ((at + .5) / count * size - size / 2 for at, count, size in ((i, across, wide), (k, along, deep)))
            x, y = (min(max(v, r - size / 2), size / 2 - r) for v, size in ((x + (k % 2 - .5) * .5, wide), (y + (i % 2 - .5) * .3, deep)))
            middle = (.75, .95, .85)[(i * 2 + k) % 3] + (not rim) * .35
            rings = [(middle + s * r * .8, c * r) for c, s in (circle(part / 12) for part in range(-1 if rim else 0, 3))]
            loft("white", rings + [(middle + r * .8, 0)], (x, y, 0), sides=12, sharp=80, ends=False)


@model
def fog_4x8(): cloud(4, 8)


@model
def fog_6x8(): cloud(6, 8)


@model
def fog_12x8(): cloud(12, 8)


@model
def fog_12x4(): cloud(12, 4)


@model
def fog_star():  # over the fog that lifts next
    with node("star", (0, 0, 2.6)):
        plate("yellow", "star", (0, 0, 2.6), 1.1, .24, .05, rot=(62, 0, 0))
        plate("gold", "badge", (0, .1, 2.55), 1.5, .12, .02, rot=(62, 0, 0))
    clip("Idle", 2, lambda t: dict(star=(0, 10 * wave(t), 0), star_at=(0, 0, .12 * wave(t))))


# --- Expeditions: what stands in every one ---------------------------------------------------------------------------

@model
def workers_box():  # 2 x 2 m; what lies in it is workers_box_fill
    box("brown", (0, 0, .06), (1.9, 1.5, .12), .02)
    for x in BOTH:
        box("royal", (x * .93, 0, .42), (.12, 1.5, .66), .03)
        box("royal", (0, x * .72, .42), (1.8, .12, .66), .03)
        box("white", (x * .91, 0, .78), (.18, 1.30, .09), 0)
        box("white", (0, x * .74, .78), (2.0, .18, .10), .03)
        for y in BOTH:
            cyl("ink", (x * .7, y * .74, .12), .12, .1, 0, rot=FRONT, sides=8)
    plate("yellow", "badge", (0, -.80, .42), .5, .05, .01)


@stages(4)
def workers_box_fill(n):  # a quarter, half, three quarters, full
    high = (.30, .52, .74, .80)[n - 1]
    box("cocoa", (0, 0, high / 2 + .06), (1.76, 1.34, high), 0)
    top = high + .06
    log((-.3, .36, top + .06), 1.1, .15, (0, 0, 6))
    box("silver", (.5, -.2, top + .05), (.6, .44, .08), 0, rot=(0, 0, 18))
    if n > 1:
        log((-.4, .05, top + .08), .95, .15, (0, 0, -12))
        box("sky", (-.45, -.36, top + .14), (.42, .3, .36), .06, rot=(0, 0, 12))
    if n > 2:
        tyre((.52, .30, top + .12), .36, .2, (10, -8, 0))
        box("pink", (.05, -.36, top + .1), (.44, .36, .2), .05, rot=(0, 0, -14))
    if n > 3:
        log((-.2, .2, top + .34), 1.2, .15, (0, 4, 14))
        box("green", (.42, .22, top + .30), (.5, .4, .07), 0, rot=(5, 5, 30))
        box("yellow", (.42, .22, top + .36), (.2, .18, .08), 0, rot=(5, 5, 30))
        box("gold", (-.32, -.1, top + .52), (.42, .3, .24), .05, rot=(0, 0, -20))
        box("orange", (.2, -.2, top + .28), (.5, .36, .1), 0, rot=(-14, 8, 10))


@model
def expedition_exit():  # 4 m wide; the way home
    box("green", (0, -.3, .03), (3.2, 1.8, .06), .02)
    for i in range(3):
        plate("white", [(-1, .2), (0, -.9), (1, .2), (1, .75), (0, -.35), (-1, .75)], ((i - 1) * .95, -.3, .065), .62, .02, 0, rot=(0, 0, 0))
    for x in BOTH:
        box("royal", (x * 1.8, .4, 1.1), (.36, .36, 2.2), .05)
        ball("yellow", (x * 1.8, .4, 2.62), .18, sides=8, rings=5)
    box("white", (0, .4, 2.3), (4.0, .5, .3), .06)
    with node("sign", (0, .2, 2.7)):
        sign("royal", (0, .1, 2.75), 1.3, "house", "yellow", rot=(62, 0, 0))
    clip("Idle", 1.6, lambda t: dict(sign_at=(0, 0, .06 * wave(t))))


def pedestal():
    loft(["royal", "royal", "white", "white", "gold", "white"], [(0, .78), (.12, .78), (.12, .6), (.34, .52), (.34, .58), (.44, .58), (.44, 0)], ends=False)


@contextmanager
def treasure(size=.62, tilt=14, high=1.36):
    """What stands on a pedestal, drawn about two metres wide round its middle. It turns."""
    pedestal()
    with node("part", (0, 0, high)), moved((0, 0, high), (tilt, 0, 0), size):
        yield
    clip("Turn", 3, lambda t: dict(part=(0, 0, t * 360), part_at=(0, 0, .07 * wave(t))))


@model
def part_manometer():
    with treasure():
        cyl("gold", (0, 0, .1), .9, .36, .06, rot=FRONT, sides=16)
        for y in BOTH:  # both sides, for it turns
            cyl("white", (0, y * .18, .1), .74, .04, 0, rot=FRONT)
            for i in range(7):
                c, s = circle(-.08 + i * .11)
                box("red" if i < 2 else "ink", (c * .56, y * .22, .1 + s * .56), (.18, .04, .08), 0, rot=(0, -math.degrees(math.atan2(s, c)), 0))
            tube("red", [(0, y * .24, .1), (.32, y * .24, .48)], .06, sides=4)
        cyl("brass", (0, 0, -.92), .22, .4, 0, sides=6)


@model
def part_capacitor():
    with treasure():
        for x, colour in ((-.42, "blue"), (.42, "royal")):
            cyl(colour, (x, 0, .15), .38, 1.15, .05)
            cyl("silver", (x, 0, .74), .30, .04, 0, sides=10)
            for y in BOTH:
                box("white", (x, y * .37, .15), (.14, .05, .9), 0)
            for k in (-.13, .13):
                tube("silver", [(x + k, 0, -.4), (x + k, 0, -1)], .05, sides=4)


@model
def part_pumpjack():
    with treasure():
        cyl("orange", (0, 0, -.1), .5, 1.1, .05)
        for z in (-.7, .5):
            cyl("rust", (0, 0, z), .78, .22, .04)
        cyl("silver", (0, 0, .85), .17, .8, .03, sides=8)
        for c, s in (circle(i / 6) for i in range(6)):
            cyl("silver", (.6 * c, .6 * s, .64), .09, .1, 0, sides=6)
        cyl("orange", (.5, -.32, -.1), .25, .7, .03, rot=(0, 90, -30), sides=8)


@model
def part_crusher():
    with treasure():
        plate("steel", "gear", (0, 0, 0), 2.1, .5, .05)
        for y in BOTH:
            cyl("silver", (0, y * .26, 0), .62, .08, .02, rot=FRONT)
            cyl("ink", (0, y * .30, 0), .26, .04, 0, rot=FRONT, sides=8)


@model
def part_wire_machine():
    with treasure():
        box("teal", (0, 0, -.7), (1.8, 1, .3), .06)
        for x in BOTH:
            box("teal", (x * .78, 0, 0), (.18, .85, 1.25), .04)
            cyl("yellow", (x * .92, 0, .1), .22, .14, .02, rot=(0, 90, 0), sides=8)
        for i in range(6):
            cyl(("orange", "rust")[i % 2], (-.56 + i * .224, 0, .1), (.48, .42)[i % 2], .224, 0, rot=(0, 90, 0))


@model
def part_bolt():
    with treasure():
        cyl("steel", (0, 0, .6), .62, .4, .06, sides=6)
        loft(["silver", "grey"] * 5, [(-.9 + i * .13, (.3, .36)[i % 2]) for i in range(11)], sides=8, sharp=5)
        cyl("gold", (0, 0, .05), .56, .32, .05, sides=6)


@model
def part_flamethrower():
    with treasure(1.7, 0):
        copy("flamethrower", (0, .25, .06), (0, 0, 0))


# --- Creatures that live out there -----------------------------------------------------------------------------------

def eyes(at, apart, size=.05, white=None):
    """Two round eyes that look at the camera."""
    x, y, z = at
    for side in BOTH:
        if white:
            ball(white, (x + side * apart, y, z), size * 1.7, sides=7, rings=4)
        ball("ink", (x + side * apart, y - size * (1.3 if white else .3), z + size * .4), size, sides=6, rings=4)


def beak(at, size=.12, colour="orange"):
    loft(colour, [(0, size), (size * 1.8, 0)], at, rot=(100, 0, 0), sides=5, ends=False)


# --- Scrapyard gate --------------------------------------------------------------------------------------------------

@model
def scrapyard_ground(): ground("dune", ("sand", -.35, .35, 1.0, .7, 20), ("sand", .55, -.5, .6, .4, 70))


@model
def scrapyard_ground_2():
    ground("dune", ("sand", -.6, .6, .6, .4))
    strip("slate", 0, 0, 1.3, 1.0, 12)
    strip("grey", 0, 0, 1.14, .84, 12, .012)


@model
def scrapyard_border():
    for x, colour, high, lean in ((-.66, "orange", 1.35, 2), (0, "teal", 1.15, -2), (.66, "silver", 1.45, 1)):
        sheet(colour, (x, x * .05, 0), .72, high, (0, lean, 0))
    box("bark", (0, .1, .95), (2, .1, .12), 0)
    box("bark", (0, .1, .35), (2, .1, .12), 0)
    box("yellow", (-.36, -.07, .62), (.5, .05, .3), 0, rot=(0, 9, 0))


@model
def scrapyard_gate():  # 7 m wide, 4 m between the towers
    for x in BOTH:
        for i, colour in enumerate(("red", "yellow", "teal")):
            drum(colour, "white", (x * 2.75, 0, i * 1.0), .66, 1.0, top="iron")
        tyre((x * 2.75, 0, 3.12), .7, .3, hub="silver")
    for y in BOTH:
        tube("rust", [(-3.3, y * .22, 3.4), (3.3, y * .22, 3.4)], .11, sides=5)
    for i in range(9):
        tube("orange", [(-2.8 + i * .7, -.22, 3.4), (-2.45 + i * .7, .22, 3.4)], .06, sides=4)
    gear("silver", (0, -.1, 3.7), 1.9, (62, 0, 0), .3)
    sign("royal", (0, -.30, 3.82), 1.1, HAMMER, "yellow", rot=(62, 0, 0))
    for x in BOTH:
        ball("yellow", (x * 1.5, 0, 3.62), .2, sides=8, rings=5)


@larger(1.2)
def scrapyard_robot():  # waves
    for x in BOTH:
        box("iron", (x * .22, -.04, .12), (.30, .42, .24), .04)
        tube("steel", [(x * .22, 0, .2), (x * .22, 0, .5)], .07)
    box("teal", (0, 0, .86), (.92, .62, .78), .07)
    plate("yellow", "star", (0, -.33, .86), .36, .04, 0)
    box("silver", (0, 0, 1.56), (.76, .56, .50), .08)
    box("ink", (0, -.275, 1.58), (.58, .03, .24), 0)
    for x in BOTH:
        cyl("yellow", (x * .14, -.30, 1.60), .08, .04, 0, rot=FRONT, sides=8)
    tube("steel", [(0, 0, 1.8), (0, 0, 2.02)], .03)
    ball("red", (0, 0, 2.06), .08, sides=7, rings=4)
    tube("steel", [(-.46, 0, 1.08), (-.72, -.02, .84), (-.70, -.14, .58)], .07)
    with node("arm", (.46, 0, 1.1)):
        tube("steel", [(.46, 0, 1.1), (.78, -.04, 1.22), (.84, -.08, 1.62)], .07)
        torus("yellow", (.84, -.08, 1.74), .12, .05, rot=(90, 125, 0), sides=8, part=.75)
    clip("Idle", 1.4, lambda t: dict(arm=(0, 14 * wave(t), 0)))


@larger(1.2)
def scrapyard_fridge():  # somebody keeps cool
    box("white", (0, .1, .85), (1.0, .7, 1.7), .07)
    box("water", (0, -.24, .86), (.82, .04, 1.46), 0)
    box("white", (.76, -.56, .85), (.1, .74, 1.66), .04, rot=(0, 0, 16))
    ball("ink", (0, -.34, .56), (.28, .22, .42), sides=9, rings=6)
    ball("white", (0, -.44, .50), (.20, .16, .32), sides=8, rings=5)
    eyes((0, -.52, .84), .09, .035, "white")
    beak((0, -.54, .76), .06)
    for x in BOTH:
        ball("orange", (x * .13, -.50, .15), (.12, .16, .04), sides=6, rings=3)


@model
def scrapyard_bathtub():
    loft(["white", "white", "white", "forest"], [(.1, .7, .3), (.3, .92, .42), (.66, 1.0, .5), (.66, .86, .38), (.5, .84, .36), (.5, 0, 0)], square=3, sides=14, ends=False)
    for x in BOTH:
        for y in BOTH:
            ball("gold", (x * .6, y * .26, .09), .1, sides=6, rings=4)
    for i, (x, y) in enumerate(((-.55, .05), (-.15, -.14), (.2, .12), (.55, -.05))):
        tube("green", [(x, y, .5), (x, y, .88 + i % 2 * .14)], .03, sides=4)
        ball(("red", "yellow", "pink", "yellow")[i], (x, y, .92 + i % 2 * .14), (.13, .13, .08), sides=7, rings=4)
    tube("gold", [(.94, 0, .66), (.94, 0, .95), (.76, 0, .95)], .04)


@model
def scrapyard_pipes():
    for x, z, colour in ((-.52, .26, "orange"), (0, .26, "silver"), (.52, .26, "teal"), (-.26, .71, "silver"), (.26, .71, "yellow"), (0, 1.16, "teal")):
        with moved((x, 0, z), (90, 0, 0)):
            loft([colour, colour, "ink"], [(-.7, .25), (.7, .25), (.7, .18), (.3, .17), (.3, 0)], sides=9, ends=False)


@larger(1.25)
def scrapyard_stove():  # breakfast is ready
    box("cream", (0, 0, .46), (.94, .8, .92), .05)
    box("ink", (0, -.41, .40), (.68, .04, .42), 0)
    tube("silver", [(-.3, -.46, .68), (.3, -.46, .68)], .03, sides=5)
    for x in BOTH:
        cyl("red", (x * .3, -.42, .81), .06, .06, 0, rot=FRONT, sides=7)
    cyl("ink", (-.05, 0, .96), .3, .07, 0)
    tube("ink", [(.2, 0, .98), (.66, -.1, 1.02)], .04, sides=5)
    patch("white", -.05, 0, .42, .38, 10, 1.0, 8)
    dome("yellow", (-.03, .02, 1.0), .18, .18, .07, 7)


@larger(1.4)
def scrapyard_bin():  # a tenant looks out
    loft(["steel", "grey", "steel", "grey", "ink"], [(0, .30), (.3, .34), (.42, .35), (.74, .38), (.80, .40), (.80, .0)], sides=10, ends=False)
    ball("slate", (0, -.02, .88), (.24, .22, .20), sides=9, rings=5)
    box("ink", (0, -.22, .90), (.34, .05, .10), 0)
    eyes((0, -.24, .90), .08, .025, "white")
    ball("ink", (0, -.26, .82), .035, sides=6, rings=3)
    for x in BOTH:
        spike("slate", (x * .16, 0, 1.0), .16, .08)
    cyl("silver", (.04, .08, 1.12), .40, .05, 0, rot=(-14, 8, 0), sides=10)


@larger(1.25)
def scrapyard_bicycle():
    with moved((0, 0, 0), (-14, 0, 0)):
        for x in BOTH:
            torus("black", (x * .62, 0, .40), .38, .04, rot=FRONT, sides=12)
            torus("silver", (x * .62, 0, .40), .07, .05, rot=FRONT, sides=6)
        for path in ([(-.62, 0, .4), (-.46, 0, .95), (-.6, 0, 1.05)], [(-.48, 0, .86), (.14, 0, .88), (.0, 0, .36), (-.48, 0, .86)], [(.14, 0, .88), (.62, 0, .4), (0, 0, .36)]):
            tube("red", path, .04, sides=5)
        box("ink", (.16, 0, .96), (.3, .16, .07), 0)
        tube("ink", [(-.6, -.24, 1.05), (-.6, .24, 1.05)], .035, sides=5)


@larger(1.25)
def scrapyard_sign(): picture_sign("orange", "gear")


# --- Timber yard -----------------------------------------------------------------------------------------------------

@model
def timber_ground():
    ground("plank", ("peach", -.3, .4, 1.0, .6, 30), ("peach", .5, -.5, .6, .4, 100))
    strip("wood", -.6, -.5, .26, .09, 30)
    strip("wood", .62, .45, .26, .09, 110)


@model
def timber_ground_2():  # a path of boards
    ground("plank")
    for i in range(5):
        strip(("wood", "tan")[i % 2], -.8 + i * .4, 0, .36, 1.96, 0)


@model
def timber_border():
    for i, high in enumerate((1.3, 1.5, 1.2, 1.45, 1.35)):
        loft(["bark", "plank"], [(0, .2), (high - .2, .19), (high, .03)], (-.8 + i * .4, 0, 0), sides=7, sharp=40)
    for z in (.4, .95):
        box("wood", (0, -.2, z), (2, .08, .13), 0)


def saw_blade(at, size, rot=FRONT):
    teeth = [(c * r, s * r) for i in range(28) for r in [(1, .84)[i % 2]] for c, s in [circle((i + (i % 2) * .6) / 28)]]
    plate("silver", teeth, at, size, .07, 0, rot)


@model
def timber_saw():  # the blade turns
    for x in BOTH:
        box("royal", (x * 1.2, 0, .45), (.2, 1.2, .9), .03)
    for y in BOTH:
        box("wood", (0, y * .38, .95), (3.2, .62, .12), .02)
    with node("blade", (0, 0, 1.05)):
        saw_blade((0, 0, 1.05), 1.9)
        for y in BOTH:
            cyl("red", (0, y * .05, 1.05), .26, .04, 0, rot=FRONT)
            plate("yellow", "plus", (0, y * .08, 1.05), .3, .02, 0)
    log((-1.0, -.36, 1.2), 1.5, .2)
    clip("Work", .8, lambda t: dict(blade=(0, t * 360, 0)))


@model
def timber_crane():
    for x in BOTH:
        for y in BOTH:
            log((x * 1.45, y * .45, 1.6), 3.3, .13, (0, 90 + x * 8, y * x * 14), "wood")
    log((0, 0, 3.2), 3.8, .17, bark="wood")
    with node("load", (0, 0, 3.2)):
        for x in BOTH:
            tube("cream", [(0, 0, 3.1), (x * .6, 0, 1.9), (x * .6, 0, 1.3)], .03, sides=4)
        log((0, 0, 1.5), 2.3, .3)
        for x in BOTH:
            cyl("cream", (x * .6, 0, 1.5), .325, .1, 0, rot=(0, 90, 0), sides=8)
    cyl("yellow", (0, 0, 3.2), .28, .3, .03, rot=(0, 90, 0), sides=10)
    clip("Idle", 3, lambda t: dict(load=(3 * wave(t), 5 * wave(t), 0)))


@model
def timber_boards():  # under a little roof
    for i in range(3):
        for k in range(3):
            box(("plank", "wood", "sand")[(i + k) % 3], (-.5 + k * .5, 0, .16 + i * .2), (.46, 1.3, .14), 0)
    for x in BOTH:
        for y in BOTH:
            box("bark", (x * .86, y * .6, .62), (.1, .1, 1.24), 0)
    for y in BOTH:
        box("red", (0, y * .42, 1.40), (2.0, .98, .07), .02, rot=(y * -24, 0, 0))


def stump(at=(0, 0, 0), radius=.4, high=.42, bark="bark", top="plank", ring="wood"):
    x, y, z = at
    loft([bark, bark, top], [(z, radius * 1.2), (z + high * .35, radius), (z + high, radius * .96), (z + high, 0)], (x, y, 0), sides=9, ends=False)
    for part, colour in ((.62, ring), (.36, top)):
        patch(colour, x, y, radius * 2 * part, z=z + high + .012 - part * .01, sides=8)


@larger(1.35)
def timber_axe():
    stump()
    with moved((.04, 0, .46), (0, -34, 14)):
        tube("red", [(0, 0, 0), (0, 0, .85)], .035, sides=6)
        box("silver", (-.1, 0, .05), (.34, .06, .24), 0, top=.7)


@model
def timber_sawdust():
    mound("sand", 1.7, 1.4, .72)
    mound("plank", .8, .7, .3, (.6, -.4, 0), sides=8)
    tube("wood", [(-.1, .05, .55), (-.5, -.1, 1.5)], .035, sides=5)
    tube("red", [(-.62, -.1, 1.5), (-.38, -.1, 1.54)], .04, sides=5)


@larger(1.15)
def timber_cart():
    box("red", (0, 0, .55), (1.5, .84, .12), .02)
    for x in BOTH:
        box("red", (x * .72, 0, .76), (.08, .84, .36), 0)
    for y in BOTH:
        with moved((.1, y * .5, .38), (90, 0, 0)):
            cyl("yellow", (0, 0, 0), .38, .09, 0, sides=10)
            cyl("bark", (0, 0, 0), .12, .14, 0, sides=7)
        tube("bark", [(-.7, y * .3, .55), (-1.3, y * .26, .34)], .04, sides=5)
    for y, z in ((-.22, .8), (.22, .8), (0, 1.16)):
        log((0, y, z), 1.3, .2)


@larger(1.4)
def timber_beaver():  # the foreman
    ball("brown", (0, 0, .42), (.36, .32, .44), sides=10, rings=6)
    ball("plank", (0, -.12, .36), (.26, .24, .32), sides=9, rings=5)
    ball("cocoa", (.42, .34, .12), (.34, .20, .06), rot=(0, -12, 20), sides=8, rings=4)
    ball("brown", (0, -.06, .98), (.32, .29, .27), sides=10, rings=6)
    ball("plank", (0, -.30, .92), (.17, .10, .11), sides=8, rings=4)
    ball("ink", (0, -.40, .97), .05, sides=6, rings=4)
    box("white", (0, -.37, .81), (.12, .04, .13), 0)
    eyes((0, -.30, 1.06), .14, .045)
    dome("yellow", (0, -.04, 1.10), .72, .70, .26)
    cyl("yellow", (0, -.10, 1.11), .40, .04, 0)
    for x in BOTH:
        ball("brown", (x * .34, -.2, .5), (.10, .16, .09), sides=7, rings=4)
        ball("cocoa", (x * .18, -.22, .05), (.13, .2, .06), sides=7, rings=3)
    log((0, -.42, .52), .9, .09, sides=6)


@larger(1.2)
def timber_horse():  # a sawhorse
    for x in BOTH:
        for lean in BOTH:
            box("wood", (x * .5, lean * .14, .42), (.1, .1, 1.0), 0, rot=(lean * 32, 0, 0))
    log((0, 0, .72), 1.9, .2)
    with moved((.2, 0, .95), (0, 8, 90)):
        box("silver", (0, 0, 0), (.9, .03, .16), 0)
        box("red", (.52, 0, .02), (.2, .07, .24), .02)


@larger(1.3)
def timber_birdhouse():
    tube("bark", [(0, 0, 0), (0, 0, 1.3)], .06)
    box("sky", (0, 0, 1.56), (.46, .42, .5), .02)
    for x in BOTH:
        box("red", (x * .17, -.02, 1.9), (.52, .6, .06), 0, rot=(0, x * 42, 0))
    cyl("ink", (0, -.215, 1.6), .1, .02, 0, rot=FRONT, sides=8)
    ball("yellow", (0, -.26, 1.58), .08, sides=7, rings=4)
    beak((0, -.33, 1.58), .03)


@larger(1.3)
def timber_stumps():
    stump((-.4, .1, 0), .34, .5)
    stump((.32, .2, 0), .27, .32)
    stump((.05, -.34, 0), .2, .22)
    for x, y, z in ((.6, -.2, 0), (.46, -.38, 0), (-.5, -.32, 0)):
        tube("cream", [(x, y, z), (x, y, z + .14)], .035, sides=5)
        dome("red", (x, y, z + .12), .2, .2, .1, 8)


# --- Bottle dump -----------------------------------------------------------------------------------------------------

@model
def bottles_ground(): ground("mint", ("ash", -.4, .4, .8, .5, 20), ("ash", .5, -.5, .5, .34, 70), ("teal", .5, .55, .12))


@model
def bottles_ground_2():  # broken glass, worn smooth
    ground("mint", ("ash", 0, 0, 1.6, 1.3))
    for i, colour in enumerate(("teal", "green", "sky", "white", "lime", "teal", "blue")):
        c, s = circle(i * .382)
        patch(colour, c * (.2 + i * .075), s * (.2 + i * .075), .34, .22, i * 70, .012, 4 + i % 2)


@model
def bottles_border():
    strip("teal", 0, 0, 2, .5)
    for i, (colour, high) in enumerate((("green", 1.5), ("sky", 1.25), ("orange", 1.6), ("teal", 1.35))):
        bottle(colour, (-.75 + i * .5, 0, 0), high, .235, cap=("gold", "red", "white", "gold")[i], label=("white", None, "cream", None)[i])


@model
def bottles_ship():  # a ship in a bottle, 4 m long
    with trim((0, 0, .92), (0, 0, 1)):
        with moved((0, 0, .78), (0, 90, 0)):
            loft(["sky", "water", "water", "sky", "sky", "wood"], [(-1.7, 0), (-1.7, .7), (-1.5, .8), (.7, .8), (1.15, .34), (1.7, .32), (1.7, .27), (2.1, .24), (2.1, 0)], sides=12, ends=False)
    box("blue", (-.4, 0, .84), (2.1, 1.36, .1), .04)
    loft(["cocoa", "red", "plank"], [(.86, .5, .2), (1.05, .72, .3), (1.2, .8, .34), (1.2, 0, 0)], (-.45, 0, 0), square=2.4, ends=False)
    for x, high in ((-.8, 1.0), (-.15, 1.25)):
        tube("bark", [(x, 0, 1.2), (x, 0, 1.3 + high)], .04, sides=5)
        box("white", (x + .04, -.02, 1.25 + high * .55), (.5, .06, high * .62), 0, rot=(-12, 0, 10), top=.7)
    box("red", (-.02, 0, 2.5), (.26, .03, .16), 0)
    for x in (-1.2, .5):
        box("bark", (x, 0, .09), (.2, 1.2, .18), .03)


@larger(1.3)
def bottles_crates():
    for x, y, z, colour, turn in ((-.4, .0, 0, "red", 4), (.42, .08, 0, "yellow", -8), (0, .05, .46, "red", 14)):
        with moved((x, y, z), (0, 0, turn)):
            box(colour, (0, 0, .22), (.76, .62, .44), .03)
            box("ink", (0, 0, .445), (.66, .52, .01), 0)
            if z or y > .05:
                for i in range(6):
                    at = -.21 + i % 3 * .21, -.12 + i // 3 * .25, .36
                    loft(["green", "green", "gold"], [(0, .08), (.12, .075), (.24, .035), (.3, .04), (.3, 0)], at, sides=6, ends=False)


@model
def bottles_igloo():  # where the bottles should have gone
    loft(["forest", "green", "green", "green", "lime"], [(0, .78), (.16, .8), (.9, .76), (1.3, .58), (1.55, .26), (1.6, 0)], sides=12, sharp=60, ends=False)
    for x in BOTH:
        with moved((x * .40, -.64, .98), (74, 0, x * 32)):
            cyl("white", (0, 0, 0), .21, .1, 0, sides=10)
            cyl("ink", (0, 0, .05), .15, .02, 0, sides=10)
    plate("white", "drop", (0, -.79, .5), .42, .04, 0, rot=(86, 0, 0))
    torus("iron", (0, 0, 1.66), .12, .03, rot=FRONT, sides=8)


@larger(1.5)
def bottles_letter():
    patch("teal", 0, 0, 1.1, .8)
    bottle("green", (-.06, .02, -.14), 1.7, .34, (8, 18, 0), cap="wood")
    box("cream", (-.02, -.36, .52), (.34, .05, .46), 0, rot=(0, 18, 0))
    plate("red", "drop", (.02, -.40, .54), .17, .03, 0, rot=(90, 18, 180))


def cap(colour, at, radius=.3, rot=(0, 0, 0)):
    loft([colour, colour, "white"], [(0, radius * 1.1), (.07, radius), (.13, radius * .86), (.13, 0)], at, rot, sides=9, sharp=20, ends=False)


@larger(1.3)
def bottles_caps():
    for i, (x, y, z) in enumerate(((-.36, .1, 0), (.36, .16, 0), (.02, -.30, 0), (0, .1, .12), (-.6, -.34, 0), (.66, -.30, 0))):
        cap(("red", "gold", "blue", "orange", "teal", "pink")[i], (x, y, z), .32 - i * .015, (i * 7 % 11 - 4, i * 5 % 13 - 6, 0))


@larger(1.3)
def bottles_crystals():
    for i, (x, y, high, colour) in enumerate(((0, .1, 1.5, "teal"), (-.35, 0, 1.0, "sky"), (.34, .05, 1.15, "green"), (.1, -.3, .7, "water"), (-.22, -.34, .5, "lime"))):
        loft([colour, "white"], [(0, .19), (high * .72, .22), (high, .02)], (x, y, 0), (-y * 30, x * 30, i * 20), sides=5, sharp=5)


@larger(1.35)
def bottles_fish():  # a tenant
    with trim((0, 0, .84), (0, 0, 1)):
        ball("water", (0, 0, .5), .56, sides=12, rings=8)
    patch("sky", 0, 0, .88, z=.845, sides=12)
    torus("white", (0, 0, .85), .45, .04, sides=12)
    with moved((.02, -.04, .96), (0, -20, -18)):
        ball("orange", (0, 0, 0), (.23, .12, .15), sides=9, rings=5)
        spike("orange", (.38, 0, 0), .2, .15, (0, -90, 0))
        eyes((-.15, 0, .06), .0, .001)
        for y in BOTH:
            ball("ink", (-.13, y * .1, .05), .035, sides=5, rings=3)


@larger(1.3)
def bottles_ketchup():
    patch("red", .35, -.35, 1.3, .8, 20)
    with moved((0, .1, .34), (0, -74, 0)):
        loft(["red", "red", "white", "red", "red", "white"], [(-.6, .26), (-.56, .32), (-.2, .33), (.26, .33), (.5, .3), (.66, .16), (.72, .17), (.92, .05)], sides=10, sharp=40)


# --- Tyre hills: painted ones stay, black ones break -----------------------------------------------------------------

@model
def tyres_ground(): ground("meadow", ("green", -.5, .45, .8, .56, 30), ("green", .55, -.5, .5, .36, 80))


@model
def tyres_ground_2():  # the start line
    ground("steel")
    for i in range(12):
        strip(("white", "black")[(i + i // 6) % 2], -.83 + i % 6 * .333, .17 - i // 6 * .333, .333, .333)
    for y in BOTH:
        for i in range(4):
            strip(("red", "white")[i % 2], -.75 + i * .5, y * .9, .5, .2)


@model
def tyres_border():
    for x, colours in ((-.5, ("red", "white", "red")), (.5, ("white", "red", "white"))):
        rings, paint = [], []
        for i, colour in enumerate(colours):
            rings += [(i * .32, .42), (i * .32 + .06, .48), (i * .32 + .25, .48), (i * .32 + .32, .42)]
            paint += [colour] * 3 + ["black"]
        loft(paint[:-1] + [colours[2], "ink"], [*rings, (.94, .24), (.6, .2), (.6, 0)], (x, 0, 0), sides=10, ends=False)


@model
def tyres_hill():  # 5 x 4 m
    mound("black", 4.9, 3.9, 1.9, sides=12)
    for i, (at, turn) in enumerate(spread(20, 4.8, 3.8, 1.9, .05)):
        tyre(at, .62, .34, (-at[1] * 26, at[0] * 20, 0), ("black", "black", "yellow", "black", "red", "black", "white")[i % 7], sides=9)
    tube("white", [(0, 0, 1.8), (0, 0, 3.5)], .06, sides=6)
    for i in range(6):
        box(("white", "ink")[(i + i // 3) % 2], (.2 + i % 3 * .3, 0, 3.32 - i // 3 * .28), (.3, .05, .28), 0)


@model
def tyres_arch():  # one walks through
    with trim((0, 0, 0), (0, 0, -1)):
        tyre((0, 0, 1.0), 2.1, 1.0, (90, 0, 0), "black", sides=16)
        for i in range(16):
            c, s = circle((i + .5) / 16)
            box("yellow" if i % 2 else "iron", (c * 2.08, 0, 1.0 + s * 2.08), (.14, .9, .42), 0, rot=(0, -math.degrees(math.atan2(s, c)), 0))


@model
def tyres_swing():
    for x in BOTH:
        for y in BOTH:
            tube("red", [(x * 1.0, 0, 2.3), (x * 1.25, y * .6, 0)], .07)
    tube("yellow", [(-1.15, 0, 2.3), (1.15, 0, 2.3)], .08)
    with node("seat", (0, 0, 2.3)):
        for x in BOTH:
            tube("cream", [(x * .34, 0, 2.3), (x * .34, 0, .62)], .03, sides=4)
        tyre((0, 0, .55), .46, .24, (0, 0, 0), "sky", sides=10)
    clip("Idle", 2.2, lambda t: dict(seat=(22 * wave(t), 0, 0)))


@larger(1.2)
def tyres_caterpillar():
    for i, colour in enumerate(("lime", "yellow", "lime", "yellow")):
        tyre((-.5 + i * .55, .05 * (i % 2), .30), .50 - i * .05, .36, (90, 0, 90), colour, sides=10)
    ball("red", (-1.05, 0, .62), .46, sides=10, rings=7)
    eyes((-1.05, -.36, .74), .16, .07, "white")
    torus("ink", (-1.05, -.34, .54), .13, .025, rot=(90, 180, 0), sides=8, part=.5)
    for x in BOTH:
        tube("ink", [(-1.05 + x * .14, 0, 1.02), (-1.05 + x * .26, 0, 1.32)], .025, sides=4)
        ball("yellow", (-1.05 + x * .26, 0, 1.34), .08, sides=6, rings=4)


@larger(1.2)
def tyres_planter():
    tyre((0, 0, .18), .58, .36, colour="white", sides=12)
    patch("cocoa", 0, 0, .78, z=.28)
    for i in range(5):
        c, s = circle(i / 5)
        dome(("red", "yellow", "pink", "yellow", "red")[i], (c * .2, s * .2, .42), .24, .24, .12, 7)
        tube("green", [(c * .2, s * .2, .26), (c * .2, s * .2, .44)], .04, sides=4)


@model
def tyres_podium():
    for x, count, colour in ((0, 3, "yellow"), (-1.02, 2, "silver"), (1.02, 1, "orange")):
        for i in range(count):
            tyre((x, 0, .16 + i * .32), .5, .32, colour=(colour, "white")[i % 2], sides=10)
        cyl(colour, (x, 0, .33 * count), .3, .04, 0)
    loft(["gold", "gold", "yellow"], [(1.0, .2), (1.06, .06), (1.2, .06), (1.32, .2), (1.56, .24), (1.56, .18), (1.4, 0)], sides=9, ends=False)
    for x in BOTH:
        torus("gold", (x * .25, 0, 1.42), .09, .025, rot=FRONT, sides=8)


@larger(1.3)
def tyres_cones():
    cone((-.45, .1, 0), 1.1)
    cone((.05, -.18, 0), 1.1)
    with moved((.55, .1, .2), (0, 84, 30)):
        cone(size=1.1)


@larger(1.2)
def tyres_kart():  # ready to race
    box("red", (0, 0, .3), (1.7, .6, .16), .04)
    box("white", (-.62, 0, .42), (.5, .6, .12), .04, top=.8)
    plate("ink", "star", (-.62, 0, .49), .3, .02, 0, rot=(0, 0, 90))
    box("ink", (.35, 0, .62), (.12, .5, .56), .04, rot=(0, 12, 0))
    torus("ink", (-.16, 0, .66), .16, .03, rot=(0, -50, 0), sides=8)
    box("silver", (.7, 0, .48), (.34, .4, .24), .03)
    for x in BOTH:
        for y in BOTH:
            tyre((x * .6, y * .5, .26), .26, .24, (90, 0, 0), hub="yellow", sides=9)


# --- Old laundry -----------------------------------------------------------------------------------------------------

@model
def laundry_ground():
    ground("water")
    for x in BOTH:
        strip("sky", x * .5, x * .5, 1, 1)


@model
def laundry_ground_2():
    laundry_ground()
    patch("ash", 0, 0, 1.5, 1.1, 20, .012)
    for x, y, size in ((-.3, .1, .5), (.1, -.15, .6), (.4, .2, .4)):
        dome("white", (x, y, 0), size, size, size * .3, 8)


def shirt(colour, at, size=1, star=None, rot=FRONT):
    shape = [(-.32, .5), (-.12, .42), (.12, .42), (.32, .5), (.62, .2), (.42, .0), (.32, .1), (.32, -.55), (-.32, -.55), (-.32, .1), (-.42, .0), (-.62, .2)]
    plate(colour, shape, at, size * 2, .05, 0, rot)
    if star:
        plate(star, "star", (at[0], at[1] - .05, at[2]), size * .3, .02, 0, rot)


@model
def laundry_border():
    box("white", (0, .1, .28), (2, .2, .56), 0)
    box("blue", (0, .1, .6), (2, .28, .1), .02)
    tube("steel", [(-.98, .1, 0), (-.98, .1, 1.75)], .05)
    tube("cream", [(-1, .1, 1.7), (-.4, .1, 1.6), (.4, .1, 1.6), (1, .1, 1.7)], .02, sides=4)
    shirt("red", (-.5, .08, 1.28), .5, "white")
    box("yellow", (.08, .08, 1.26), (.46, .04, .66), 0)
    shirt("purple", (.62, .08, 1.30), .46)


@model
def laundry_giant():  # the foam is its own idea
    box("white", (0, -.05, 1.2), (2.3, 1.3, 2.4), .1)
    box("blue", (0, 0, 2.42), (2.0, 1.0, .06), .02)
    plate("white", "drop", (0, 0, 2.46), .7, .04, 0, rot=(0, 0, 0))
    box("blue", (0, -.7, 2.15), (2.1, .06, .36), .02)
    for x, colour in ((-.7, "yellow"), (-.35, "red"), (.6, "white")):
        cyl(colour, (x, -.76, 2.15), .12, .08, 0, rot=FRONT, sides=8)
    torus("silver", (0, -.74, 1.15), .74, .1, rot=FRONT, sides=14)
    with node("drum", (0, -.70, 1.15)):
        cyl("sky", (0, -.71, 1.15), .72, .06, 0, rot=FRONT, sides=12)
        for i, colour in enumerate(("red", "yellow", "purple", "white")):
            c, s = circle(i / 4)
            ball(colour, (c * .38, -.74, 1.15 + s * .38), (.28, .08, .24), sides=7, rings=4)
    for x, y, size in ((-.8, -1.1, .9), (0, -1.3, 1.1), (.85, -1.05, .8), (.35, -1.7, .6)):
        dome("white" if x else "water", (x, y, 0), size, size, size * .45, 9)
    clip("Work", 1.2, lambda t: dict(drum=(0, t * 360, 0)))


@larger(1.4)
def laundry_basket():
    loft(["wood", "plank", "wood", "cocoa"], [(0, .44, .34), (.2, .48, .38), (.36, .52, .42), (.52, .56, .45), (.52, 0, 0)], square=2.6, ends=False)
    for i, (x, y) in enumerate(((-.24, .08), (.22, .12), (0, -.14))):
        ball(("red", "white", "purple")[i], (x, y, .56), (.27, .22, .2), rot=(0, 0, i * 40), sides=8, rings=5)
    for x in BOTH:
        torus("wood", (x * .56, 0, .5), .13, .03, rot=FRONT, sides=8)


@larger(1.1)
def laundry_powder():
    box("orange", (0, 0, .8), (1.0, .6, 1.6), .04)
    plate("yellow", "badge", (0, -.31, .86), .8, .03, 0)
    plate("white", "star", (0, -.34, .86), .44, .03, 0)
    box("white", (0, -.01, 1.4), (1.02, .62, .12), 0)
    mound("white", .8, .6, .3, (.5, -.5, 0), sides=8)


@model
def laundry_iron():  # 2 m long
    loft(["silver", "blue", "blue"], [(0, .95, .5), (.12, .95, .5), (.14, .9, .46), (.5, .6, .36)], square=2, sides=10)
    tube("ink", [(.5, 0, .5), (.55, 0, .95), (-.35, 0, .95), (-.5, 0, .5)], .11, sides=7)
    cyl("yellow", (-.1, 0, .53), .16, .07, 0, sides=8)
    tube("white", [(.5, 0, .95), (.95, .1, 1.1), (1.1, .2, .4), (.9, .4, .05)], .04, sides=5)


@larger(1.1)
def laundry_foam():
    for x, y, size in ((-.4, .05, 1.0), (.35, .12, .85), (0, -.28, .8)):
        dome("white", (x, y, 0), size, size, size * .6, 9)
    for x, y, z, size in ((-.2, -.3, .66, .14), (.4, -.1, .74, .2), (.05, .1, .86, .12)):
        ball("water", (x, y, z), size, sides=8, rings=5)


@larger(1.2)
def laundry_socks():  # none has a partner
    mound("lilac", 1.7, 1.3, .6, sides=9)
    for i, (at, turn) in enumerate(spread(9, 1.5, 1.1, .66, .1)):
        with moved(at, (0, 0, i * 100)):
            main, toe = (("red", "white"), ("blue", "yellow"), ("green", "pink"), ("purple", "lime"), ("orange", "sky"))[i % 5]
            box(main, (0, 0, .05), (.2, .5, .1), .03)
            box(toe, (.13, -.22, .05), (.3, .2, .11), .03)
            box(toe, (0, .24, .05), (.22, .09, .12), 0)


@larger(1.4)
def laundry_board():  # forgot the iron
    for y in BOTH:
        tube("steel", [(-.45, y * .2, .02), (.35, y * .2, .8)], .03, sides=5)
        tube("steel", [(.45, y * .2, .02), (-.35, y * .2, .8)], .03, sides=5)
    loft(["steel", "pink"], [(.80, .9, .27), (.84, .9, .27), (.9, .88, .25)], square=2.6)
    patch("cocoa", .12, 0, .5, .3, 0, .912)
    with moved((-.45, 0, .92), size=.22):
        laundry_iron()


@larger(1.3)
def laundry_pegs():
    for x, colour, turn in ((-.4, "yellow", -12), (.1, "red", 8), (.55, "sky", 24)):
        with moved((x, 0, 0), (0, turn, turn * 2)):
            for side in BOTH:
                box(colour, (side * .1, 0, .62), (.13, .2, 1.24), .03, rot=(0, side * 4, 0))
            torus("silver", (0, 0, .74), .15, .035, rot=(0, 0, 0), sides=8)


@model
def laundry_flag():  # flies over the place
    cyl("steel", (0, 0, .1), .3, .2, .03)
    tube("steel", [(0, 0, .1), (0, 0, 3.0)], .06)
    ball("gold", (0, 0, 3.06), .12, sides=8, rings=5)
    with node("cloth", (0, 0, 2.5)):
        plate("white", [(-1, .6), (1, .6), (1, -.7), (.2, -.7), (0, -.1), (-.2, -.7), (-1, -.7)], (.76, 0, 2.4), 1.4, .08, 0)
        box("red", (.76, 0, 2.76), (1.42, .12, .14), 0)
        for x, z in ((.3, 2.4), (.74, 2.5), (1.2, 2.38), (.4, 2.1), (1.12, 2.08)):
            plate("red", "drop", (x, -.05, z), .16, .02, 0, rot=(90, 180, 0))
    clip("Idle", 1.5, lambda t: dict(cloth=(0, 0, 12 * wave(t))))


# --- Burnt meadow ----------------------------------------------------------------------------------------------------

def tuft(colour, at=(0, 0, 0), high=.4, count=5):
    for i in range(count):
        c, s = circle(i / count)
        spike(colour, (at[0] + c * .05, at[1] + s * .05, at[2]), high * (1, .7)[i % 2], .05, (-s * 24, c * 24, 0), sides=3)


@model
def meadow_ground(): ground("lime", ("blond", -.4, .4, .8, .5, 20))


@model
def meadow_ground_2(): ground("lime", ("brown", 0, 0, 1.9, 1.6, 10), ("black", -.05, .05, 1.55, 1.25, 30), ("iron", -.15, .15, .8, .55), ("lime", .45, -.3, .26, .2), ("lime", .2, -.44, .14))


@model
def meadow_border():
    for i, (high, lean) in enumerate(((1.0, 0), (.7, 8), (1.05, -3), (.45, 0), (.95, 5))):
        loft(["wood" if i % 3 == 0 else "brown", "black"], [(0, .14, .04), (high * .55, .14, .04), (high, .09, .03)], (-.8 + i * .4, 0, 0), (0, lean, 0), sides=4, square=9)
    box("brown", (-.2, .06, .5), (1.6, .06, .12), 0, rot=(0, 3, 0))
    for x in (-.95, -.2, .62):
        tuft("yellow", (x, -.2, 0), .5)


@model
def meadow_windmill():  # only half of it burnt
    loft(["plank", "cream", "cream", "black"], [(0, 1.1), (.3, 1.0), (1.6, .84), (2.6, .72), (2.9, .7)], sides=8, sharp=30)
    loft("ink", [(2.9, .86), (3.6, .1)], sides=8, sharp=30)
    box("bark", (0, -1.0, .5), (.56, .14, 1.0), .02)
    cyl("water", (0, -.82, 1.75), .22, .08, 0, rot=(86, 0, 0), sides=8)
    with node("sails", (0, -.95, 2.7)):
        cyl("red", (0, -1.0, 2.7), .18, .3, .03, rot=FRONT, sides=8)
        for i in range(4):
            with moved((0, -1.05, 2.7), (0, i * 90 + 20, 0)):
                box("bark", (0, 0, .95), (.09, .07, 1.7), 0)
                box(("white", "white", "black", "cream")[i], (.2, 0, 1.1), (.36, .03, (1.2, 1.2, .5, .9)[i]), 0)
    clip("Work", 5, lambda t: dict(sails=(0, t * 360, 0)))


@larger(1.3)
def meadow_scarecrow():
    tube("bark", [(0, 0, 0), (0, 0, 1.5)], .06)
    tube("bark", [(-.8, 0, 1.2), (.8, 0, 1.2)], .05)
    shirt("blue", (0, -.04, 1.0), .64)
    for x in BOTH:
        tuft("yellow", (x * .74, 0, 1.14), .24, 4)
    ball("sand", (0, -.02, 1.66), .28, sides=9, rings=6)
    eyes((0, -.24, 1.72), .1, .04)
    cyl("black", (0, 0, 1.84), .42, .04, 0, rot=(6, 4, 0), sides=9)
    loft("black", [(0, .24), (.34, .12)], (0, 0, 1.86), (6, 4, 0), sides=8)
    ball("ink", (.66, 0, 1.42), (.2, .12, .13), sides=8, rings=5)
    ball("ink", (.52, -.02, 1.55), .1, sides=7, rings=4)
    beak((.46, -.1, 1.55), .03, "yellow")


@larger(1.2)
def meadow_hay():
    with moved((0, 0, .62), (90, 0, 10)):
        loft(["yellow", "gold", "gold", "black"], [(-.55, 0), (-.55, .6), (0, .62), (.3, .62), (.55, .58), (.55, 0)], sides=12, ends=False)
        for i, (size, colour) in enumerate(((.9, "gold"), (.62, "yellow"), (.32, "gold"))):
            patch(colour, 0, 0, size, z=.556 + i * .006, sides=10)
    tuft("yellow", (.66, -.3, 0), .34)


@larger(1.3)
def meadow_grass():
    for x, y, high in ((-.3, .1, .6), (.26, .14, .48), (0, -.22, .5)):
        tuft("yellow", (x, y, 0), high, 6)


@larger(1.4)
def meadow_sprouts():  # it grows again
    patch("black", 0, 0, 1.1, .8, 10)
    for i, (x, y) in enumerate(((-.3, .08), (.06, .18), (.3, -.06), (-.06, -.18))):
        tube("green", [(x, y, 0), (x, y, .3)], .03, sides=4)
        for side in BOTH:
            ball("lime", (x + side * .1, y, .3), (.12, .06, .04), rot=(0, side * -24, 0), sides=6, rings=3)
        if i % 2:
            ball(("red", "pink")[i // 2], (x, y, .4), (.1, .1, .08), sides=7, rings=4)


@model
def meadow_tree():  # one branch did not give up
    bare_tree("black", 2.5, 1.05)
    ball("green", (.78, 0, 1.72), (.36, .32, .28), sides=8, rings=5)
    patch("iron", 0, 0, 1.2, .9)


@larger(1.7)
def meadow_mole():
    mound("cocoa", 1.0, .9, .36, sides=9)
    ball("slate", (0, -.04, .42), (.22, .2, .28), sides=9, rings=6)
    ball("pink", (0, -.25, .46), .06, sides=6, rings=4)
    eyes((0, -.2, .56), .08, .028)
    dome("red", (0, -.02, .58), .5, .48, .2, 9)
    cyl("yellow", (0, -.22, .66), .05, .05, 0, rot=(70, 0, 0), sides=7)
    for x in BOTH:
        ball("pink", (x * .24, -.2, .34), (.1, .12, .05), sides=6, rings=3)


@larger(1.15)
def meadow_can():  # a little late
    loft(["sky", "blue", "sky", "ink"], [(0, .42), (.5, .46), (.6, .46), (.86, .44), (.86, 0)], sides=12, ends=False)
    tube("sky", [(-.4, 0, .25), (-.85, 0, .7), (-1.0, 0, 1.0)], .09)
    cyl("yellow", (-1.04, 0, 1.08), .2, .08, 0, rot=(0, -36, 0), sides=9)
    torus("blue", (.42, 0, .55), .3, .06, rot=FRONT, sides=10)


@larger(1.25)
def meadow_sign(): picture_sign("red", [(0, 1), (.35, .35), (.5, .55), (.75, -.1), (.5, -.75), (0, -1), (-.5, -.75), (-.75, -.1), (-.45, .4), (-.25, .2)], "yellow")


# --- Car graveyard ---------------------------------------------------------------------------------------------------

@model
def cars_ground(): ground("steel", ("slate", -.4, -.4, .7, .4, 80))


@model
def cars_ground_3():  # a parking space; keep its direction
    ground("steel")
    strip("white", -.94, 0, .12, 2)


@model
def cars_ground_2():
    ground("steel", ("ink", 0, 0, 1.4, 1.1, 20), ("violet", .05, .05, .9, .65, 20), ("sky", .08, .08, .6, .4, 20), ("lime", .1, .1, .3, .18, 20))


def cube(colour, at, turn=0, size=.96):
    """A car after the press."""
    with moved(at, (0, 0, turn), size):
        box(colour, (0, 0, .5), (1, 1, 1), .06)
        box("ink", (0, -.5, .68), (.7, .04, .16), 0, rot=(0, 4, 0))
        ball("yellow", (-.26, -.5, .36), (.12, .05, .12), sides=7, rings=4)
        box("silver", (.2, -.5, .2), (.5, .05, .1), 0, rot=(0, -9, 0))
        strip("ink", .05, .1, .6, .3, 14, 1.006)


@model
def cars_border():
    cube("sky", (-.5, 0, 0))
    cube("red", (.5, 0, 0))
    cube("yellow", (-.06, .02, .96), 5, .8)


@model
def cars_magnet():  # its arm swings
    box("iron", (0, 0, .2), (2.2, 2.2, .4), .06)
    box("yellow", (0, 0, 1.0), (1.5, 1.5, 1.2), .08)
    box("water", (-.3, -.76, 1.15), (.7, .04, .6), 0)
    for i in range(3):
        box("ink", (.3 + i * .2, -.76, .62), (.09, .04, .3), 0, rot=(0, 24, 0))
    with node("arm", (0, 0, 1.6)):
        tube("yellow", [(0, 0, 1.6), (-1.6, 0, 3.7), (-3.0, 0, 3.7)], .16)
        tube("ink", [(-3.0, 0, 3.7), (-3.0, 0, 2.6)], .04, sides=5)
        cyl("red", (-3.0, 0, 2.5), .62, .26, .05)
        cyl("silver", (-3.0, 0, 2.34), .62, .1, 0)
        with moved((-3.0, 0, 1.16), (6, -8, 10), .78):
            car("pink")
    clip("Work", 6, lambda t: dict(arm=(0, 0, 16 * wave(t))))


@model
def cars_tower():
    for z, turn, colour in ((0, 0, "slate"), (1.2, 9, "violet"), (2.4, -7, "peach")):
        with moved((0, 0, z), (0, 0, turn)):
            car(colour, "ink", wheels=False)


@model
def cars_upright():  # parked badly
    with trim((0, 0, 0), (0, 0, -1)), moved((.62, 0, 1.25), (0, -74, 12)):
        car("lime", "ink")
    mound("brown", 2.2, 1.8, .3)


@larger(1.15)
def cars_grave():  # rest in pieces
    mound("green", 1.3, 1.7, .2, (0, -.5, 0), sides=9, square=3)
    loft("grey", [(0, .5, .14), (.9, .5, .14), (1.2, .38, .13), (1.32, .1, .1)], (0, .3, 0), square=5, sides=12)
    torus("ink", (0, .12, .82), .24, .045, rot=FRONT, sides=10)
    for turn in (0, 120, 240):
        with moved((0, .12, .82), (0, turn, 0)):
            box("ink", (0, 0, .11), (.05, .04, .22), 0)
    for i, x in enumerate((-.3, 0, .3)):
        ball(("red", "yellow", "pink")[i], (x, -.3, .26), .11, sides=7, rings=4)


@larger(1.25)
def cars_light():  # has nobody to stop
    with moved((0, 0, 0), (0, 9, 0)):
        tube("iron", [(0, 0, 0), (0, 0, 1.6)], .07)
        box("ink", (0, -.04, 2.1), (.46, .34, 1.1), .06)
        for i, colour in enumerate(("green", "yellow", "red")):
            ball(colour, (0, -.22, 1.76 + i * .34), (.14, .07, .14), sides=9, rings=4)
            box("ink", (0, -.28, 1.92 + i * .34), (.34, .2, .03), 0, rot=(8, 0, 0))


@model
def cars_camper():  # somebody stayed
    loft(["white", "teal", "white"], [(.4, 1.3, .74), (.9, 1.42, .78), (1.1, 1.42, .78), (1.7, 1.3, .72), (1.95, 1.0, .55)], square=4, sides=16, sharp=40)
    for x in (-.75, .1):
        box("water", (x, -.79, 1.35), (.56, .06, .44), .02)
        box("red", (x, -.84, 1.06), (.62, .14, .1), 0)
        for i in BOTH:
            ball(("yellow", "pink")[i > 0], (x + i * .16, -.86, 1.16), .09, sides=6, rings=4)
    box("orange", (.88, -.78, 1.0), (.5, .06, 1.1), .03)
    tyre((0, -.7, .34), .34, .2, (90, 0, 0), hub="silver", sides=10)
    tube("steel", [(-1.3, 0, .45), (-1.85, 0, .4)], .06)
    cyl("iron", (.5, .2, 2.05), .09, .4, 0, sides=7)


@larger(1.35)
def cars_doors():
    for i, (x, colour) in enumerate(((-.55, "red"), (.0, "sky"), (.55, "yellow"))):
        with moved((x, .1 - i % 2 * .12, 0), (-14, 0, (i - 1) * -14)):
            plate(colour, [(-1, -1), (1, -1), (1, .1), (.6, 1), (-1, 1)], (0, 0, .56), (.9, 1.1), .1, .02)
            plate("water", [(-1, -1), (1, -1), (.62, 1), (-1, 1)], (-.03, -.055, .85), (.66, .36), .02, 0)
            box("silver", (-.28, -.07, .56), (.18, .04, .05), 0)


@larger(1.25)
def cars_sign(): picture_sign("royal", [(-1, -.4), (1, -.4), (1, .1), (.6, .2), (.35, .7), (-.45, .7), (-.65, .2), (-1, .05)])


# --- Charred wood ----------------------------------------------------------------------------------------------------

@model
def charred_ground(): ground("ash", ("white", -.4, .4, .9, .6, 30), ("silver", .5, -.5, .7, .45, 70))


@model
def charred_ground_2():  # still hot
    ground("ash", ("grey", 0, 0, 1.9, 1.6), ("black", 0, 0, 1.6, 1.3))
    for colour, wide, z in (("orange", .16, .018), ("yellow", .06, .024)):
        line(colour, [(-.55, -.2), (-.25, .12), (.12, -.04), (.5, .24)], wide, z)
        line(colour, [(.12, -.04), (.2, -.42)], wide, z)


@model
def charred_border():
    for i, (x, high, size) in enumerate(((-.74, 1.5, .24), (-.22, 1.05, .2), (.28, 1.75, .26), (.78, 1.25, .2))):
        loft([("ink", "black")[i % 2], ("ink", "black")[i % 2], ("orange", "iron")[i % 2]], [(0, size * 1.35), (.25, size), (high, size * .8), (high + .14, size * .3)], (x, (i % 2 - .5) * .2, 0), (0, (i - 1.5) * 3, 0), sides=7, sharp=40)
    tube("ink", [(.3, 0, 1.1), (.62, -.05, 1.5)], .06, sides=5)
    tube("black", [(-.75, 0, .9), (-.42, -.05, 1.3)], .06, sides=5)


@model
def charred_giant():  # somebody is at home
    loft(["ink", "black", "black", "black", "iron", "orange"], [(0, 1.3, 1.15), (.35, 1.0, .92), (1.2, .85, .8), (2.6, .8, .74), (3.0, .9, .82), (3.0, .66, .6), (2.6, 0, 0)], sides=10, sharp=40, ends=False)
    for a, b in (((-.6, 0, 2.2), (-1.7, -.2, 3.2)), ((.6, .1, 2.5), (1.6, 0, 3.5)), ((1.1, 0, 3.0), (1.2, -.2, 3.7))):
        tube("black", [a, b], .15, sides=6)
        ball("orange", b, .14, sides=6, rings=4)
    loft("ink", [(0, .42, .55), (.1, .42, .55)], (0, -.78, 1.75), (84, 0, 0), sides=10)
    ball("purple", (0, -.78, 1.6), (.30, .2, .36), sides=9, rings=6)
    eyes((0, -.94, 1.78), .14, .07, "yellow")
    beak((0, -1.0, 1.64), .05)


@model
def charred_tree(): bare_tree("ink", 2.8, 1.1, "orange", .17)


@larger(1.15)
def charred_log():
    log((0, 0, .26), 2.2, .26, bark="ink", end="orange")
    for i, x in enumerate((-.7, -.1, .55)):
        box("orange", (x, -.16, .46), (.4, .05, .06), 0, rot=(-40, 0, 10 * i))
    with node("flame", (.3, 0, .46)):
        flames((.3, 0, .46), .6)
    clip("Idle", .8, lambda t: dict(flame=(6 * wave(t), 6 * math.cos(t * math.tau), 0)))


@larger(1.4)
def charred_stump():
    stump((0, 0, 0), .42, .5, "ink", "iron", "orange")


@larger(1.5)
def charred_mushrooms():
    for x, y, size in ((-.3, .1, 1), (.18, .16, 1.35), (.02, -.26, .7), (.48, -.16, .6)):
        tube("lilac", [(x, y, 0), (x, y, .4 * size)], .07 * size, sides=6)
        dome("teal", (x, y, .34 * size), .5 * size, .5 * size, .26 * size, 9)
        for c, s in (circle(i / 3 + size) for i in range(3)):
            ball("mint", (x + c * .14 * size, y + s * .14 * size, .53 * size), .04 * size, sides=5, rings=3)


@larger(1.15)
def charred_rock():
    ball("ink", (0, 0, .36), (.72, .55, .5), rot=(5, 8, 20), sides=8, rings=5, square=2.6)
    for x, z, turn in ((-.2, .62, 40), (.08, .50, -35), (.3, .62, 30)):
        box("orange", (x, -.42, z), (.36, .14, .05), 0, rot=(30, turn, 0))
    ball("black", (.66, -.3, .16), (.28, .24, .2), sides=7, rings=4, square=2.6)


@larger(1.3)
def charred_campfire():  # one must make the best of it
    for i in range(7):
        c, s = circle(i / 7)
        ball("steel", (c * .5, s * .5, .08), (.15, .13, .11), sides=6, rings=4)
    for turn in (20, 80, 140):
        log((0, 0, .12), .8, .07, (0, 0, turn), "bark", "wood", 6)
    with node("flame", (0, 0, .1)):
        flames((0, 0, .12), .85)
    tube("wood", [(.95, -.1, .05), (.3, -.06, .95)], .025, sides=4)
    cyl("white", (.28, -.06, .99), .09, .16, .03, rot=(0, -36, 0), sides=8)
    clip("Idle", .8, lambda t: dict(flame=(6 * wave(t), 6 * math.cos(t * math.tau), 0)))


@larger(1.35)
def charred_nest():  # a warm egg
    torus("cocoa", (0, 0, .16), .46, .16, sides=10)
    torus("bark", (0, 0, .30), .42, .11, sides=9)
    loft(["red", "orange", "yellow", "orange"], [(.16, .2), (.34, .32), (.52, .33), (.76, .25), (.92, .1), (.95, 0)], sides=10, sharp=80, ends=False)


# --- Container row ---------------------------------------------------------------------------------------------------

@model
def containers_ground():
    ground("concrete", ("grey", .4, -.3, .5, .34, 70))
    for x in BOTH:
        strip("yellow", x * .97, 0, .06, 2)


@model
def containers_ground_2():  # keep clear
    ground("concrete")
    for i in range(6):
        strip(("yellow", "ink")[i % 2], -.62 + i * .25, 0, .2, 1.1, -20)
    for y in BOTH:
        strip("white", 0, y * .72, 1.96, .16, 0, .012)


@model
def containers_border():
    for z, x, colour, shade in ((0, 0, "royal", "navy"), (1.12, 0, "yellow", "gold")):
        box(colour, (x, 0, z + .55), (1.98, .9, 1.08), 0)
        for i in range(5):
            box(shade, (-.8 + i * .4, -.46, z + .55), (.1, .05, .94), 0)
        for k in (.06, 1.05):
            box(shade, (0, -.45, z + k), (1.98, .08, .1), 0)
        box(shade, (0, 0, z + 1.10), (1.98, .12, .03), 0)


@model
def containers_border_2():
    for z, colour, shade in ((0, "red", "maroon"), (1.12, "teal", "forest")):
        box(colour, (0, 0, z + .55), (1.98, .9, 1.08), 0)
        for x in BOTH:
            box(shade, (x * .48, -.46, z + .55), (.84, .03, .9), 0)
            tube("silver", [(x * .16, -.5, z + .1), (x * .16, -.5, z + 1.0)], .025, sides=4)
        box(shade, (0, 0, z + 1.10), (1.98, .12, .03), 0)


@model
def containers_crane():  # 7 m wide
    for x in BOTH:
        for y in BOTH:
            tube("yellow", [(x * 3.2, y * 1.1, 0), (x * 3.0, y * .5, 4.2)], .15)
            cyl("ink", (x * 3.2, y * 1.1, .16), .24, .2, 0, rot=FRONT, sides=8)
        tube("yellow", [(x * 3.15, -1.0, 1.1), (x * 3.15, 1.0, 1.1)], .1)
    for y in BOTH:
        box("yellow", (0, y * .5, 4.25), (7.0, .26, .34), 0)
    for i in range(8):
        box("ink", (-2.8 + i * .8, -.64, 4.25), (.24, .02, .34), 0, rot=(0, 30, 0))
    with node("load", (0, 0, 4.2)):
        box("red", (0, 0, 4.5), (1.0, 1.2, .4), .05)
        for x in BOTH:
            tube("ink", [(x * .3, 0, 4.2), (x * 1.0, 0, 3.0)], .035, sides=4)
        ribs("teal", (0, 0, 1.7), (2.8, 1.3, 1.3), "forest", 5)
    clip("Work", 8, lambda t: dict(load_at=(1.3 * wave(t), 0, 0)))


@model
def containers_stack():
    ribs("royal", (0, .7, 0), (3.9, 1.3, 1.3), "navy")
    ribs("red", (.1, -.68, 0), (3.9, 1.3, 1.3), "maroon")
    with moved((-.2, .3, 1.3), (0, 0, 6)):
        ribs("white", (0, 0, 0), (3.6, 1.3, 1.3), "grey")


@model
def containers_home():  # a room with a view
    for y, high in ((.66, 1.5), (-.66, .12)):
        box("teal", (0, y, high / 2), (3.0, .1, high), 0)
    for x in BOTH:
        box("teal", (x * 1.48, 0, .75), (.1, 1.36, 1.5), 0)
    box("wood", (0, 0, .06), (2.9, 1.3, .1), 0)
    box("teal", (0, .35, 1.52), (3.06, .8, .08), 0)
    box("red", (-.7, .2, .42), (.9, .66, .3), .08)
    box("red", (-.7, .46, .7), (.9, .2, .6), .08)
    tube("gold", [(.2, .3, .1), (.2, .3, 1.0)], .03, sides=5)
    loft("yellow", [(0, .2), (.22, .1)], (.2, .3, 1.0), sides=8)
    cyl("orange", (.95, .1, .26), .17, .3, 0, top=.2, sides=8)
    for i in range(5):
        c, s = circle(i / 5)
        spike("green", (.95 + c * .06, .1 + s * .06, .4), .5, .08, (-s * 30, c * 30, 0), 3)
    patch("pink", .2, -.25, 1.0, .5, 0, .12)


@larger(1.15)
def containers_forklift():
    box("yellow", (.2, 0, .46), (1.3, .9, .5), .07)
    box("ink", (.72, 0, .74), (.3, .86, .24), .05)
    for x in (-.34, .56):
        for y in BOTH:
            tube("iron", [(x, y * .38, .7), (x + .06, y * .36, 1.5)], .04, sides=5)
            tyre((x, y * .44, .22), .22, .18, (90, 0, 0), hub="silver", sides=8)
    box("yellow", (.14, 0, 1.54), (1.1, .9, .08), .02)
    box("ink", (.16, 0, .84), (.4, .44, .14), .03)
    for y in BOTH:
        tube("iron", [(-.56, y * .26, .1), (-.56, y * .26, 1.7)], .05, sides=5)
        box("silver", (-.95, y * .26, .12), (.76, .12, .05), 0)


@larger(1.3)
def containers_pallet():
    for y in (-.38, 0, .38):
        box("wood", (0, y, .08), (1.1, .16, .14), 0)
    for i, (x, y, z, colour) in enumerate(((-.26, -.22, 0, "plank"), (.28, -.22, 0, "sand"), (-.26, .24, 0, "sand"), (.28, .24, 0, "plank"), (0, 0, .44, "plank"))):
        box(colour, (x, y, .37 + z), (.5, .42, .42), .02, rot=(0, 0, (i == 4) * 14))
        box("red", (x, y, .585 + z), (.1, .424, .01), 0, rot=(0, 0, (i == 4) * 14))


@larger(1.4)
def containers_bollard():
    loft(["navy", "navy", "yellow"], [(0, .34), (.1, .2), (.5, .18), (.56, .3), (.7, .28), (.74, .1)], sides=10)
    torus("sand", (0, 0, .2), .28, .06, sides=10)
    torus("cream", (.02, 0, .31), .26, .06, sides=10)
    tube("sand", [(.28, 0, .2), (.6, -.2, .05), (1.0, -.1, .05)], .05, sides=5)


@larger(1.35)
def containers_gull():  # the harbour master
    cyl("bark", (0, 0, .5), .17, 1.0, .02, sides=8)
    cyl("white", (0, 0, .85), .18, .2, 0, sides=8)
    ball("white", (0, .04, 1.28), (.24, .34, .22), sides=9, rings=6)
    ball("white", (0, -.22, 1.58), .18, sides=9, rings=6)
    for x in BOTH:
        ball("grey", (x * .2, .1, 1.3), (.08, .32, .16), sides=7, rings=4)
        tube("orange", [(x * .08, 0, 1.12), (x * .08, 0, 1.0)], .025, sides=4)
    eyes((0, -.38, 1.62), .08, .03)
    beak((0, -.38, 1.54), .05)
    cyl("navy", (0, -.2, 1.74), .17, .08, 0, sides=9)
    cyl("white", (0, -.2, 1.81), .21, .08, .02, sides=9)


@model
def containers_mast():
    cyl("concrete", (0, 0, .15), .34, .3, .04, sides=8)
    tube("iron", [(0, 0, .2), (0, 0, 3.8)], .08)
    box("iron", (0, 0, 3.8), (1.5, .1, .1), 0)
    for x in (-.55, 0, .55):
        box("ink", (x, -.08, 3.98), (.46, .2, .36), .04, rot=(-30, 0, 0))
        box("yellow", (x, -.20, 3.92), (.36, .05, .26), 0, rot=(-30, 0, 0))


@model
def containers_anchor():
    with moved((0, 0, .1), (-12, 0, 0)):
        tube("red", [(0, 0, .2), (0, 0, 1.7)], .11)
        torus("red", (0, 0, 1.88), .18, .06, rot=FRONT, sides=9)
        tube("white", [(-.46, 0, 1.42), (.46, 0, 1.42)], .08)
        torus("red", (0, 0, .82), .66, .11, rot=(90, 180, 0), sides=12, part=.5)
        for x in BOTH:
            spike("red", (x * .66, 0, .78), .4, .2)


# --- Rubber pit ------------------------------------------------------------------------------------------------------

@model
def rubber_ground(): ground("violet", ("lilac", -.5, .45, .34), ("lilac", .5, -.45, .24), ("purple", .45, .5, .18))


@model
def rubber_ground_2():
    ground("violet", ("purple", 0, 0, 1.8, 1.5, 20), ("pink", 0, 0, 1.5, 1.2, 20), ("peach", -.2, .15, .5, .3, 20))
    for x, y, size in ((.3, -.2, .24), (-.4, -.15, .16)):
        dome("pink", (x, y, 0), size, size, size * .5, 8)


@model
def rubber_border():  # a bouncy wall
    for z, colour in ((.24, "pink"), (.68, "yellow")):
        cyl(colour, (0, 0, z), .26, 2, 0, rot=(0, 90, 0), sides=10)
    for x, colour in ((-.5, "sky"), (.5, "lime")):
        loft([colour, colour, "white"], [(0, .24), (1.1, .24), (1.3, .16), (1.4, 0)], (x, -.06, 0), sides=9, sharp=80, ends=False)


@model
def rubber_duck():  # 3 m high
    loft("yellow", [(0, .9, .8), (.3, 1.45, 1.15), (.8, 1.6, 1.25), (1.25, 1.2, 1.0), (1.45, .5, .5)], (.2, 0, 0), sides=14, sharp=80)
    spike("yellow", (1.5, 0, 1.0), .9, .5, (0, 38, 0), 8)
    ball("yellow", (-.55, 0, 2.1), .88, sides=14, rings=9)
    loft(["rust", "orange"], [(0, .40, .16), (.3, .34, .14), (.5, .2, .08)], (-.85, -.72, 1.95), (80, 0, -24), sides=9)
    box("ink", (-.86, -.74, 2.36), (1.1, .2, .1), 0, rot=(0, 0, -18))
    for x in BOTH:  # sunglasses
        box("ink", (-.86 + x * .3, -.80 + x * -.1, 2.30), (.46, .14, .3), .05, rot=(-8, 0, -18))
    for y in BOTH:
        ball("gold", (.5, y * 1.1, .85), (.75, .3, .42), rot=(0, -14, 0), sides=9, rings=5)


@model
def rubber_goo():  # it blubbers
    loft(["purple", "violet", "pink"], [(0, 1.3, 1.0), (.2, 1.25, .95), (.24, 1.1, .82), (.16, 1.05, .78), (.16, 0, 0)], sides=12, ends=False)
    for i, (x, y, size) in enumerate(((-.5, .1, .5), (.2, .3, .4), (.5, -.25, .56), (-.1, -.4, .34))):
        with node(f"bubble_{i + 1}", (x, y, .1)):
            ball(("pink", "peach")[i % 2], (x, y, .16), size * .5, sides=8, rings=5)
    clip("Work", 2.4, lambda t: {f"bubble_{i + 1}_at": (0, 0, .22 * wave(t, 1, -i / 4) - .08) for i in range(4)})


@larger(1.35)
def rubber_boots():
    for x, turn in ((-.26, 8), (.28, -14)):
        with moved((x, 0, 0), (0, 0, turn)):
            box("maroon", (0, -.14, .05), (.34, .74, .1), .03)
            box("red", (0, -.16, .2), (.32, .7, .26), .1)
            loft(["red", "white", "ink"], [(.2, .16, .18), (.8, .18, .2), (.92, .19, .21), (.92, 0, 0)], (0, .1, 0), sides=9, ends=False)


@larger(1.2)
def rubber_ball():
    with moved((0, 0, .6), (20, 24, 0)):
        sectors, rings = 12, 7
        points = [(.6 * c * k, .6 * s * k, .6 * z) for z, k in ((math.sin(a), math.cos(a)) for a in (math.pi * (i / (rings - 1) - .5) for i in range(rings))) for c, s in (circle(j / sectors) for j in range(sectors))]
        faces, paint = [], []
        for i in range(rings - 1):
            for j in range(sectors):
                a, b, c, d = i * sectors + j, i * sectors + (j + 1) % sectors, (i + 1) * sectors + (j + 1) % sectors, (i + 1) * sectors + j
                faces.append((a, c, d) if i == 0 else (a, b, c) if i == rings - 2 else (a, b, c, d))
                paint.append(("red", "red", "white", "white", "blue", "blue", "white", "white", "yellow", "yellow", "white", "white")[j])
        add(paint, points, faces, sharp=80)


@larger(1.25)
def rubber_rings():
    for z, colours in ((.18, ("red", "white")), (.52, ("sky", "yellow"))):
        for i in range(6):
            torus(colours[i % 2], (z * .1, 0, z), .5, .17, rot=(0, 0, i * 60), sides=12, part=1 / 6)


@larger(1.2)
def rubber_glove():  # says hello
    with node("glove", (0, 0, 0)):
        loft(["gold", "yellow"], [(0, .36, .26), (.12, .38, .28), (.14, .3, .2), (.5, .3, .2), (.9, .5, .24), (1.3, .46, .22)], sides=10, sharp=60)
        for i, high in enumerate((.5, .66, .6, .42)):
            x = -.36 + i * .24
            ball("yellow", (x, 0, 1.25 + high / 2), (.13, .14, high / 2 + .12), rot=(0, (i - 1.5) * 7, 0), sides=7, rings=5)
        ball("yellow", (.62, 0, 1.0), (.14, .15, .34), rot=(0, 46, 0), sides=7, rings=5)
    clip("Idle", 1.6, lambda t: dict(glove=(0, 9 * wave(t), 0)))


@larger(1.2)
def rubber_plunger():
    loft(["red", "maroon", "red", "red"], [(0, .52), (.1, .54), (.2, .48), (.45, .36), (.56, .12)], sides=12, sharp=50)
    tube("plank", [(0, 0, .5), (0, 0, 1.9)], .07)
    ball("wood", (0, 0, 1.92), .1, sides=7, rings=4)


@model
def rubber_mats():
    for x, z, colour in ((-.5, .26, "teal"), (.04, .26, "pink"), (.58, .26, "orange"), (-.23, .72, "sky")):
        with moved((x, 0, z), (90, 0, 0)):
            loft([colour, colour, "white"], [(-.8, .26), (.8, .26), (.8, .2), (.74, .14)], sides=10)
            patch(colour, 0, 0, .26, z=.806, sides=8)


@larger(1.15)
def rubber_cactus():  # full of air
    loft("green", [(0, .32), (.2, .4), (1.4, .36), (1.8, .2), (1.9, 0)], sides=10, sharp=80, ends=False)
    for x, z in ((-1, .7), (1, 1.0)):
        tube("green", [(x * .3, 0, z), (x * .68, 0, z + .08), (x * .76, 0, z + .5)], .15, sides=8)
        ball("green", (x * .76, 0, z + .5), .15, sides=8, rings=5)
    dome("pink", (0, 0, 1.84), .42, .42, .2, 8)
    eyes((0, -.38, 1.3), .12, .05)
    ball("white", (.3, -.2, .4), .07, sides=6, rings=4)


# --- Great heap ------------------------------------------------------------------------------------------------------

JUNK = "red yellow teal pink sky orange white lime violet silver".split()


def junk(count, wide, deep, high, size=.5, start=0, base=0):
    """Odd things all over a heap."""
    for i, ((x, y, z), turn) in enumerate(spread(count, wide, deep, high, start)):
        colour, s, at = JUNK[i * 3 % 10], size * (1, .8, 1.2)[i % 3], (x, y, z + base)
        if i % 4 == 0:
            box(colour, at, (s * 1.1, s * .8, s * .6), .03, rot=turn)
        elif i % 4 == 1:
            cyl(colour, at, s * .34, s * .9, 0, rot=(60 + turn[0], turn[1], turn[2]), sides=9)
        elif i % 4 == 2:
            tyre(at, s * .62, s * .34, turn, "black", sides=9)
        else:
            ball(colour, at, s * .42, sides=8, rings=5)


@model
def heap_ground():
    ground("brown", ("bark", .4, -.4, .8, .5, 70))
    for i, (x, y) in enumerate(((-.6, -.5), (.6, .45))):
        strip(("yellow", "sky")[i], x, y, .2, .13, i * 50 + 20)


@model
def heap_ground_2():
    ground("brown", ("bark", 0, 0, 1.7, 1.4, 20))
    for i in range(11):
        c, s = circle(i * .382)
        patch(JUNK[i % 10], c * (.15 + i * .06), s * (.15 + i * .06), .24, .16, i * 70, .012, 4 + i % 3)


@model
def heap_border():
    mound("cocoa", 2.1, 1.2, .9, sides=10, square=4)
    junk(12, 2.0, 1.15, .9, .5)


@model
def heap_mountain():  # 7 x 6 m, with a flag on the summit
    mound("cocoa", 6.8, 5.6, 3.4, sides=14)
    junk(44, 6.8, 5.6, 3.4, .92)
    tube("white", [(0, 0, 3.3), (0, 0, 5.0)], .07)
    with node("flag", (0, 0, 4.6)):
        plate("purple", [(-1, 1), (1, .6), (.55, 0), (1, -.6), (-1, -1)], (.62, 0, 4.62), (1.2, .8), .06, 0)
        plate("yellow", "star", (.42, -.05, 4.62), .44, .03, 0)
    clip("Idle", 1.5, lambda t: dict(flag=(0, 0, 14 * wave(t))))


@model
def heap_throne():
    box("iron", (0, 0, .2), (1.7, 1.3, .4), .05)
    box("steel", (0, .1, .5), (1.3, 1.0, .3), .05)
    box("purple", (0, 0, .84), (.9, .8, .4), .08)
    box("purple", (0, .38, 1.4), (.9, .2, 1.2), .08)
    for x in BOTH:
        box("gold", (x * .52, .0, 1.1), (.2, .84, .16), .05)
        ball("gold", (x * .42, .38, 2.06), .12, sides=7, rings=5)
    loft(["gold", "yellow"], [(0, .2), (.14, .21), (.14, .15)], (0, -.1, 1.05), sides=10)
    for c, s in (circle(i / 5) for i in range(5)):
        spike("gold", (c * .18, -.1 + s * .18, 1.17), .16, .06)


@larger(1.2)
def heap_tvs():  # always the same programme
    for x, y, z, size, colour, turn in ((-.5, 0, 0, 1.0, "red", 6), (.52, .05, 0, .9, "teal", -8), (0, .04, .9, .96, "yellow", 3)):
        with moved((x, y, z), (0, 0, turn), size):
            box(colour, (0, .08, .44), (.96, .7, .86), .07)
            box("ink", (-.1, -.275, .46), (.66, .03, .6), 0)
            for i in range(5):
                box(("white", "yellow", "sky", "green", "pink")[i], (-.34 + i * .12, -.30, .46), (.12, .02, .5), 0)
            for k in BOTH:
                cyl("white", (.35, -.29, .46 + k * .14), .05, .05, 0, rot=FRONT, sides=6)
    for x in BOTH:
        tube("silver", [(0, .1, 1.74), (x * .3, .1, 2.25)], .02, sides=4)


@larger(1.2)
def heap_piano():
    box("ink", (0, .2, .66), (1.7, .5, 1.32), .05)
    box("ink", (0, -.18, .6), (1.7, .42, .12), .02)
    box("white", (0, -.22, .68), (1.54, .32, .05), 0)
    for i in range(7):
        box("ink", (-.62 + i * .2, -.14, .72), (.09, .18, .05), 0)
    for i, (x, z) in enumerate(((-.3, 1.0), (.2, .9))):
        box("white", (x, -.30, z), (.18, .05, .1), 0, rot=(20, 30 - i * 70, 0))
    ball("orange", (.4, .2, 1.48), (.28, .2, .17), sides=8, rings=5)
    ball("orange", (.16, .1, 1.58), .15, sides=8, rings=5)
    for x in BOTH:
        spike("orange", (.16 + x * .09, .1, 1.68), .12, .06)
    eyes((.16, -.03, 1.6), .06, .02)


@model
def heap_bear():  # 2 m high, one button lost
    ball("tan", (0, .1, .74), (.78, .64, .76), sides=12, rings=8)
    ball("peach", (0, -.3, .74), (.48, .3, .5), sides=10, rings=6)
    ball("tan", (0, 0, 1.82), (.64, .56, .54), sides=12, rings=8)
    ball("peach", (0, -.48, 1.68), (.26, .16, .2), sides=9, rings=5)
    ball("cocoa", (0, -.64, 1.76), (.1, .06, .07), sides=7, rings=4)
    for x in BOTH:
        ball("tan", (x * .5, .04, 2.24), (.22, .14, .22), sides=9, rings=5)
        ball("tan", (x * .84, -.2, .96), (.24, .42, .24), rot=(-20, 0, x * 20), sides=8, rings=5)
        ball("tan", (x * .5, -.62, .26), (.27, .42, .26), rot=(0, 0, x * 14), sides=8, rings=5)
        ball("peach", (x * .58, -1.02, .28), (.17, .06, .17), sides=8, rings=4)
    cyl("ink", (-.24, -.50, 1.94), .09, .05, 0, rot=(76, 0, 0), sides=8)
    plate("red", "plus", (.24, -.53, 1.94), .2, .03, 0, rot=(76, 45, 0))
    for x in BOTH:
        ball("red", (x * .18, -.52, 1.30), (.17, .07, .12), sides=7, rings=4)


@model
def heap_rocket():  # countdown broke off
    for i in range(3):
        with moved((0, 0, 0), (0, 0, i * 120 + 30)):
            box("red", (.62, 0, .5), (.6, .1, .8), .02, rot=(0, -20, 0))
    loft(["steel", "silver", "white", "silver", "red"], [(.3, .4), (.5, .48), (1.2, .54), (1.9, .5), (2.3, .4), (3.0, .04)], sides=10, sharp=40)
    cyl("gold", (0, -.5, 1.6), .24, .12, .02, rot=(86, 0, 0), sides=10)
    cyl("sky", (0, -.56, 1.6), .17, .06, 0, rot=(86, 0, 0), sides=10)
    cyl("ink", (0, 0, .22), .3, .2, 0, top=.2, sides=9)


@model
def heap_clock():
    cyl("red", (0, 0, 1.0), .84, .5, .06, rot=FRONT, sides=16)
    cyl("white", (0, -.26, 1.0), .7, .04, 0, rot=FRONT, sides=16)
    box("ink", (0, -.30, 1.18), (.08, .03, .44), 0)
    box("ink", (.14, -.30, .94), (.34, .03, .08), 0, rot=(0, 24, 0))
    for i in range(4):
        c, s = circle(i / 4)
        box("ink", (c * .56, -.29, 1.0 + s * .56), (.1, .02, .1), 0)
    for x in BOTH:
        tube("iron", [(x * .45, 0, .45), (x * .62, 0, 0)], .08, sides=6)
        dome("yellow", (x * .5, 0, 1.74), .5, .46, .26, 9)
    tube("gold", [(-.2, 0, 1.95), (0, 0, 2.14), (.2, 0, 1.95)], .04, sides=5)


@larger(1.4)
def heap_gramophone():
    box("wood", (0, 0, .3), (.9, .8, .6), .04)
    cyl("ink", (0, 0, .63), .34, .04, 0, sides=12)
    cyl("red", (0, 0, .66), .11, .02, 0, sides=8)
    tube("brass", [(.2, .3, .6), (.2, .42, 1.0), (.05, .2, 1.2)], .05, sides=6)
    loft(["gold", "gold", "yellow", "brass"], [(0, .06), (.35, .16), (.6, .36), (.7, .56), (.66, .5), (.3, .1)], (.1, .24, 1.12), (62, 0, 10), sides=10, sharp=40, ends=False)


@larger(1.2)
def heap_umbrella():  # Sunday on the heap
    tube("white", [(0, .3, 0), (0, .3, 2.1)], .04)
    colours = ["red", "white"]
    for i in range(8):
        a, b = circle(i / 8), circle((i + 1) / 8)
        two_sided(colours[i % 2], [(0, .3, 2.2), (a[0] * 1.2, .3 + a[1] * 1.2, 1.76), (b[0] * 1.2, .3 + b[1] * 1.2, 1.76)], [(0, 1, 2)], (0, 0, -.01))
    box("wood", (.1, -.3, .22), (1.5, .5, .07), 0)
    box("sky", (.3, -.3, .3), (1.1, .46, .1), .03)
    box("sky", (-.52, -.3, .5), (.72, .46, .1), .03, rot=(0, 42, 0))
    box("white", (-.68, -.3, .74), (.2, .4, .12), .03, rot=(0, 42, 0))


# --- Round the prison ------------------------------------------------------------------------------------------------

@model
def tree_pine():
    loft("bark", [(0, .2), (.5, .13)], sides=7)
    for z, size, colour in ((.45, .86, "forest"), (1.05, .70, "green"), (1.65, .52, "forest"), (2.2, .34, "green")):
        loft(colour, [(z, size * .8), (z + .08, size), (z + .85, 0)], sides=9, sharp=50)


@model
def tree_birch():
    loft(["white", "ink", "white", "ink", "white"], [(0, .14), (.35, .11), (.42, .11), (.8, .1), (.86, .1), (1.7, .07)], sides=7, ends=False)
    for x, y, z, size in ((0, 0, 1.9, .56), (.3, -.12, 1.5, .4), (-.3, .06, 1.62, .42), (.04, 0, 2.4, .36)):
        ball("lime", (x, y, z), (size, size, size * .95), sides=9, rings=6)


@model
def tree_poplar():
    loft("bark", [(0, .2), (.5, .12)], sides=7)
    loft(["forest", "green", "green", "lime"], [(.35, .2), (.6, .5), (1.4, .56), (2.4, .36), (3.1, .0)], sides=9, sharp=80, ends=False)


@model
def tree_blossom():
    tube("bark", [(0, 0, 0), (.06, 0, .6), (-.05, 0, 1.2)], .13, sides=7)
    for x, y, z, size, colour in ((0, 0, 1.5, .66, "pink"), (.48, -.06, 1.35, .42, "pink"), (-.46, .08, 1.4, .44, "lilac"), (.06, -.1, 1.95, .42, "lilac")):
        ball(colour, (x, y, z), (size, size, size * .8), sides=10, rings=6)
    for x, y in ((.5, -.4), (-.4, -.5), (.1, -.66)):
        patch("pink", x, y, .14, sides=6)


def hill(wide, deep, high, colour="green", top="meadow"):
    mound(colour, wide, deep, high, sides=16, square=2)
    mound(top, wide * .5, deep * .46, high * .42, (wide * .06, 0, high * .66), sides=12, square=2)


@model
def hill_1(): hill(14, 9, 2.6)


@model
def hill_2():
    hill(22, 12, 4.6)
    hill(12, 8, 2.6, "meadow", "lime")


@model
def hill_3():  # with snow
    loft(["forest", "slate", "slate", "white"], [(0, 11, 8), (3.2, 7, 5), (6.0, 3.6, 2.6), (7.2, 2.2, 1.6), (9.0, .2, .2)], sides=9, sharp=25)
    loft(["forest", "slate", "white"], [(0, 7, 6), (3.0, 3.4, 3), (4.4, 1.7, 1.4), (5.6, .1, .1)], (8, 1, 0), sides=8, sharp=25)


def road(wide=4):
    """The road of 6 m with its kerbs."""
    box("steel", (0, 0, -.05), (wide, 6, .10), 0)
    for y in BOTH:
        box("ash", (0, y * 2.88, .02), (wide, .24, .16), 0)
        strip("white", 0, y * 2.5, wide, .1)


@model
def road_straight():
    road()
    for x in BOTH:
        strip("cream", x, 0, 1.2, .16)


@model
def road_crossing():
    road()
    for i in range(7):
        strip("white", 0, -2.1 + i * .7, 2.4, .4)


@model
def road_bay():  # the bus stops here
    road()
    for x in BOTH:
        strip("cream", x, 0, 1.2, .16)
    for i in range(4):
        strip("yellow", -1.5 + i, 1.2, .5, .14, 0)
    strip("yellow", 0, 2.3, 4, .14)


@model
def road_tunnel():  # where the road ends; it leads to the left
    with trim((-1.2, 0, 0), (-1, 0, 0)):
        mound("green", 13, 15, 4.8, (3, 0, 0), sides=18, square=2.6)
    with trim((0, 0, 0), (0, 0, -1)), moved((0, 0, 0), (0, -90, 0)):
        loft(["concrete", "white", "white", "ink"], [(2.2, 3.9), (2.2, 4.15), (2.7, 4.15), (2.7, 3.4), (.6, 3.3), (.6, 0)], sides=20, ends=False)
        loft("concrete", [(-1, 3.9), (2.2, 3.9)], sides=20, ends=False)
    for i in range(3):
        box("yellow", (-1.7, (i - 1) * 1.4, 3.95 - abs(i - 1) * .28), (.5, .5, .2), .04, rot=((1 - i) * 22, 0, 0))


@model
def sign_prison(): picture_sign("royal", "star", "yellow", 1.9, 1.0)


@model
def sign_bus(): picture_sign("yellow", [(-1, -.55), (-.7, -.55), (-.7, -.8), (-.4, -.8), (-.4, -.55), (.4, -.55), (.4, -.8), (.7, -.8), (.7, -.55), (1, -.55), (1, .7), (-1, .7)], "ink", 1.9, .8)


@model
def sign_slow():
    tube("steel", [(0, .05, 0), (0, .05, 1.7)], .045)
    for size, colour, lift in ((1.0, "red", 0), (.68, "white", .05)):
        plate(colour, [(0, 1), (.95, -.7), (-.95, -.7)], (0, -lift, 1.75 + lift * .4), size, .05, 0, rot=(66, 0, 0))
    box("ink", (0, -.1, 1.79), (.07, .04, .2), 0, rot=(-24, 0, 0))


@model
def sign_ways():  # every way leads here
    tube("bark", [(0, 0, 0), (0, 0, 2.1)], .07)
    for z, turn, colour in ((1.85, 8, "yellow"), (1.5, 172, "teal"), (1.15, 20, "red")):
        with moved((0, -.08, z), (0, 0, turn)):
            plate(colour, [(-.5, 1), (.7, 1), (1, 0), (.7, -1), (-.5, -1)], (.2, 0, 0), (1.3, .28), .07, .01)


@model
def billboard():  # holidays that nobody here takes
    for x in BOTH:
        tube("iron", [(x * 1.3, .1, 0), (x * 1.3, .1, 1.6)], .09)
    with moved((0, 0, 2.1), (-24, 0, 0)):
        box("white", (0, 0, 0), (3.8, .14, 2.0), .03)
        box("sky", (0, -.08, .2), (3.6, .02, 1.4), 0)
        box("blue", (0, -.09, -.45), (3.6, .02, .5), 0)
        box("sand", (0, -.10, -.78), (3.6, .02, .2), 0)
        cyl("yellow", (-1.1, -.10, .4), .34, .03, 0, rot=FRONT, sides=12)
        tube("bark", [(.9, -.12, -.7), (1.0, -.12, -.1), (.9, -.12, .35)], .07, sides=5)
        for turn in (20, 75, 135, 190, -25):
            c, s = circle(turn / 360)
            ball("green", (.9 + c * .3, -.13, .4 + s * .2), (.32, .04, .09), rot=(0, -turn, 0), sides=7, rings=3)


def house(colour, roof, at, wide, high, windows=2):
    x, y, z = at
    box(colour, (x, y, high / 2), (wide, wide * .8, high), 0)
    for row in range(int(high / 1.5)):
        for i in range(windows):
            box("yellow" if (row + i) % 3 == 0 else "white", (x + ((i + .5) / windows - .5) * wide * .84, y - wide * .4, .9 + row * 1.5), (wide * .5 / windows, .06, .8), 0)
    if roof:
        loft(roof, [(0, wide * .72, wide * .6), (wide * .36, wide * .3, .05)], (x, y, high), sides=4, square=2, rot=(0, 0, 0))
    else:
        box("ash", (x, y, high + .1), (wide + .3, wide * .8 + .3, .2), 0)


@model
def town_1():  # seen only from far away: pale
    for x, wide, high, colour, roof in ((-6.5, 3.4, 4.5, "lilac", None), (-2.8, 3.0, 7.5, "ash", None), (.6, 3.2, 3.2, "peach", "tan"), (4.0, 3.0, 6.0, "mint", None), (7.2, 2.8, 3.2, "cream", "tan")):
        house(colour, roof, (x, 0, 0), wide, high)


@model
def town_2():  # with a church
    for x, wide, high, colour in ((-6, 3, 3.2, "cream"), (-2.6, 3, 4.6, "peach"), (4.4, 3.2, 3.2, "lilac"), (7.8, 3, 4.6, "mint")):
        house(colour, "tan", (x, 0, 0), wide, high)
    house("white", None, (1, 0, 0), 2.4, 6.2, 1)
    loft("sky", [(6.3, 1.5, 1.3), (10, 0, 0)], (1, 0, 0), sides=8, sharp=20, ends=False)
    ball("yellow", (1, 0, 10.1), .3, sides=7, rings=4)


@model
def town_3():  # with a factory
    house("ash", None, (-3, 0, 0), 6, 3.2, 4)
    for i in range(3):
        box("lilac", (-5 + i * 2, 0, 3.9), (1.9, 4.6, 1.2), 0, top=.4)
    for x, high in ((2, 8), (3.8, 6.6)):
        loft(["peach", "peach", "white", "peach"], [(0, .7), (high * .7, .54), (high * .82, .52), (high * .92, .52), (high, .5)], (x, 0, 0), sides=9)
        for i in range(3):
            ball("white", (x + .5 + i * .9, 0, high + .5 + i * .6), .6 + i * .25, sides=8, rings=5)
    house("cream", "tan", (6.8, 0, 0), 3, 3.2)


# --- The sheet -------------------------------------------------------------------------------------------------------

SHEET = """
    rubble_* warden
    shard_* fire blocker_* part_* workers_box* expedition_exit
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
    tree_* sign_* billboard road_straight road_crossing road_bay fog_star
"""
HUGE = ("fog_4", "fog_6", "fog_12", "hill_", "town_", "road_tunnel")  # shown at a quarter of their size


def exhibit(name):
    if name.startswith(HUGE):
        return [studio.show(build(name), size=.25)]
    if name.startswith("workers_box_fill"):
        return studio.at_work("workers_box") + studio.at_work(name)
    return studio.at_work(name)


if __name__ == "__main__":
    studio.make("wild", SHEET, exhibit, wide=38, gap=.5)
