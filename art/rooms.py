"""Cells, rooms and the streets between them: `blender -b --python rooms.py -- [NAME ...]` writes content/models/rooms.

A cell takes five things, one a stage: two beds, a washroom, a table, a television. Each has three looks; the third is the premium one.
Empty nodes mark places: `person` where a prisoner stands, sits or lies, `slot_1` to `slot_8` where goods lie on a shelf.
"""
import os
import sys

sys.path.append(os.path.dirname(os.path.abspath(__file__)))
from kit import *
from props import WALL
import characters
import goods
import studio


def stroke(colour, line, at, size, wide=.34, thick=.05, rot=FRONT):
    """A thick line through the points of a picture about two units wide. It stands and faces forward, if not turned."""
    line = [Vector(p) for p in line]
    points, count = [], len(line)
    for i, p in enumerate(line):
        before, after = (p - line[i - 1]).normalized() if i else None, (line[i + 1] - p).normalized() if i < count - 1 else None
        along = ((before or after) + (after or before)).normalized()
        out = Vector((-along.y, along.x)) * wide / 2 / max(along.dot(after or before), .5)
        points += [((p + out * side) * size / 2).to_3d() + Vector((0, 0, z)) for z in (0, thick) for side in BOTH]
    faces = [(0, 2, 3, 1), (-3 % len(points), -1 % len(points), -2 % len(points), -4 % len(points))]
    for a in range(0, (count - 1) * 4, 4):
        b = a + 4
        faces += [(a + 2, b + 2, b + 3, a + 3), (a, b, b + 2, a + 2), (a + 3, b + 3, b + 1, a + 1)]
    add(colour, points, faces, at, rot)


# --- Cells: beds -----------------------------------------------------------------------------------------------------
# 1 by 2 metres, the head to the back, so that two fit behind each other along the wall.

def bedding(sheet, blanket, pillow="white", long=1.72, wide=.84, z=.45):
    box(sheet, (0, 0, z - .10), (wide - .02, long - .04, .18), .04)
    box(blanket, (0, -.18 * long, z - .06), (wide + .04, .64 * long, .17), .04)
    box(sheet, (0, .16 * long, z - .035), (wide + .05, .18, .15), .04)
    box(pillow, (0, .38 * long, z + .03), (wide * .7, .34, .14), .06)


def steel_bed(sheet, blanket):
    for y, z in ((-.93, .54), (.93, .76)):
        tube("steel", [(-.46, y, 0), (-.46, y, z), (.46, y, z), (.46, y, 0)], .035)
    for x in BOTH:
        box("steel", (x * .46, 0, .26), (.06, 1.86, .08), 0)
    bedding(sheet, blanket, long=1.78)


def wooden_bed(blanket, pillow):
    box("wood", (0, 0, .2), (.96, 1.86, .24), .03)
    for x in BOTH:
        for y in BOTH:
            high = (.60, .86)[y > 0]
            box("bark", (x * .43, y * .90, high / 2), (.12, .12, high), .03)
            ball("gold", (x * .43, y * .90, high + .02), .075, sides=8, rings=5)
    box("wood", (0, .91, .62), (.78, .08, .62), .03)
    bedding("white", blanket, pillow, long=1.68)


@stages(3)
def first_bed(look):
    mark("person", (0, 0, 0))
    if look == 1:
        steel_bed("cream", "blue")
    elif look == 2:
        wooden_bed("purple", "yellow")
        plate("gold", "star", (0, .85, .76), .28, .05, 0)
    else:  # a racing car
        box("red", (0, -.02, .26), (.90, 1.9, .30), .08)
        box("red", (0, -.80, .38), (.86, .32, .28), .1)
        bedding("white", "white", "yellow", long=1.62, wide=.80, z=.47)
        box("red", (0, -.32, .50), (.30, 1.06, .13), .02)
        cyl("white", (0, -.30, .57), .25, .03, 0)
        stroke("ink", [(-.3, .5), (.05, .9), (.05, -.9)], (0, -.30, .585), .28, .4, .012, (0, 0, 0))
        for x in BOTH:
            for y in (-.62, .60):
                cyl("ink", (x * .42, y, .21), .21, .15, .03, rot=(0, 90, 0))
                cyl("yellow", (x * .49, y, .21), .10, .02, 0, rot=(0, 90, 0), sides=8)
            ball("yellow", (x * .28, -.94, .38), (.11, .05, .10), sides=8, rings=5)
            box("ink", (x * .30, .88, .66), (.07, .10, .40), 0)
        box("red", (0, .86, .90), (1.0, .24, .08), .03)


@stages(3)
def second_bed(look):
    mark("person", (0, 0, 0))
    if look == 1:
        steel_bed("cream", "green")
    elif look == 2:
        wooden_bed("pink", "white")
        plate("pink", [(0, -1), (1, .1), (.95, .65), (.5, .9), (0, .55), (-.5, .9), (-.95, .65), (-1, .1)], (0, .85, .74), .28, .05, 0)
    else:  # a ship
        hull = [(-.30, .95), (.30, .95), (.48, .6), (.48, -.35), (.30, -.75), (0, -.97), (-.30, -.75), (-.48, -.35), (-.48, .6)]
        plate("wood", hull, (0, 0, .26), 2, .36, .03, (0, 0, 0))
        plate("white", [(x * .96, y * .97) for x, y in hull], (0, 0, .455), 2, .04, 0, (0, 0, 0))
        plate("sky", [(x * .74, y * .80) for x, y in hull], (0, 0, .48), 2, .03, 0, (0, 0, 0))
        box("navy", (0, -.18, .46), (.78, .80, .12), .04)
        box("red", (0, .56, .53), (.54, .30, .14), .06)
        tube("bark", [(0, .88, .3), (0, .88, 1.80)], .035)
        box("white", (0, .83, 1.18), (.94, .05, .66), .02, rot=(8, 0, 0), top=.75)
        box("red", (0, .80, 1.14), (.86, .03, .18), 0, rot=(8, 0, 0))
        box("yellow", (.16, .88, 1.70), (.32, .03, .18), 0)
        ball("gold", (0, -.92, .52), .08, sides=8, rings=5)


@model
def bed_light():
    """Stands at the wall over the bed. The game shows one of three lamps."""
    tube("steel", [(0, 0, 1.2), (0, 0, 1.62)], .035)
    for name, colour in (("available", "green"), ("occupied", "purple"), ("dirty", "red")):
        with node(name, (0, 0, 1.78)), moved((0, 0, 1.78), (42, 0, 0)):
            cyl("white", (0, 0, 0), .29, .08, 0)
            cyl(colour, (0, 0, .05), .24, .04, 0)
            if name == "available":
                stroke("white", [(-.65, .05), (-.2, -.42), (.68, .5)], (0, 0, .07), .36, thick=.02, rot=(0, 0, 0))
            elif name == "occupied":  # asleep
                stroke("white", [(-.55, .6), (.5, .6), (-.5, -.6), (.55, -.6)], (0, 0, .07), .34, thick=.02, rot=(0, 0, 0))
            else:
                stroke("white", [(0, .85), (0, -.20)], (0, 0, .07), .36, .42, .02, (0, 0, 0))
                stroke("white", [(0, -.45), (0, -.87)], (0, 0, .07), .36, .42, .02, (0, 0, 0))


# --- Cells: furniture ------------------------------------------------------------------------------------------------
# Each fills one square metre of a corner.

def loo(x, body, lid, knob="gold"):
    loft(body, [(0, .13, .15), (.06, .13, .15), (.2, .12, .14), (.36, .20, .25, -.04), (.42, .21, .26, -.04)], at=(x, 0, 0), sides=10)
    loft(lid, [(.42, .22, .27, -.04), (.455, .22, .27, -.04), (.47, .19, .24, -.04)], at=(x, 0, 0), sides=10)
    loft("water", [(.47, .13, .17, -.05), (.476, .13, .17, -.05)], at=(x, 0, 0), sides=10)
    box(body, (x, .31, .52), (.42, .2, .44), .04)
    box(lid, (x, .31, .76), (.46, .24, .07), .02)
    cyl(knob, (x, .31, .81), .045, .04, .01, sides=8)


def basin(x, body, tap="steel"):
    cyl(body, (x, .18, .34), .08, .68, 0, top=.10, sides=8)
    loft(body, [(.62, .12, .12), (.78, .22, .22), (.80, .22, .22)], at=(x, .18, 0), sides=10)
    cyl("water", (x, .17, .80), .16, .02, 0, sides=10)
    tube(tap, [(x, .42, .78), (x, .42, .98), (x, .26, .98), (x, .26, .92)], .025, sides=5)


@stages(3)
def washroom(look):
    if look == 1:
        loo(-.24, "silver", "steel", "ink")
        basin(.26, "silver")
    elif look == 2:
        box("pink", (0, -.02, .008), (.96, .90, .016), 0)
        loo(-.24, "white", "pink")
        basin(.26, "white", "gold")
        tube("gold", [(.26, .45, .7), (.26, .45, 1.2)], .03)
        cyl("gold", (.26, .44, 1.26), .23, .05, .01, rot=(80, 0, 0))
        cyl("water", (.26, .405, 1.265), .18, .04, 0, rot=(80, 0, 0))
    else:  # a throne
        cyl("maroon", (0, 0, .04), .50, .08, .02, sides=16)
        cyl("red", (0, 0, .09), .42, .03, 0, sides=16)
        loo(0, "gold", "yellow", "red")
        box("maroon", (0, .42, .95), (.62, .10, .72), .04)
        plate("gold", [(-1, -.7), (1, -.7), (1.1, .6), (.5, 0), (0, .9), (-.5, 0), (-1.1, .6)], (0, .40, 1.46), (.62, .40), .12, .02)
        for x in BOTH:
            box("gold", (x * .36, .14, .34), (.11, .56, .52), .02)
            ball("red", (x * .34, .38, 1.66), .05, sides=6, rings=4)


def stool(x, y, colour, high=.42):
    cyl(colour, (x, y, high), .16, .08, .02, sides=10)
    cyl("steel", (x, y, high / 2), .05, high, 0, sides=6)


@stages(3)
def table_corner(look):
    if look == 1:
        box("plank", (0, .14, .62), (.92, .60, .08), .02)
        for x in BOTH:
            box("wood", (x * .38, .14, .29), (.08, .48, .58), 0)
        stool(0, -.32, "blue")
        cyl("white", (-.24, .12, .70), .07, .10, .01, sides=8)
        box("sky", (.16, .12, .675), (.26, .34, .03), 0, rot=(0, 0, 12))
    elif look == 2:
        box("teal", (0, .18, .36), (.94, .58, .64), .03)
        box("white", (0, .18, .70), (.98, .64, .07), .02)
        for x, colour, high in ((-.38, "red", .30), (-.29, "yellow", .36), (-.20, "blue", .28), (-.11, "purple", .33)):
            box(colour, (x, .34, .73 + high / 2), (.08, .24, high), 0)
        cactus(.26, .26, .74)
        stool(0, -.32, "orange")
    else:  # a winner's armchair
        box("navy", (0, .06, .24), (.94, .74, .30), .06)
        box("purple", (0, -.02, .42), (.60, .62, .14), .05)
        box("purple", (0, .38, .72), (.86, .18, .72), .07)
        plate("gold", "star", (0, .28, .82), .34, .05, 0)
        for x in BOTH:
            box("purple", (x * .40, .02, .50), (.17, .76, .26), .06)
            cyl("gold", (x * .40, -.37, .52), .07, .03, .01, rot=FRONT, sides=8)
            ball("gold", (x * .38, .38, 1.11), .07, sides=8, rings=5)


def cactus(x, y, z=0, size=1):
    cyl("rust", (x, y, z + .09 * size), .09 * size, .18 * size, 0, top=.13 * size, sides=8)
    ball("green", (x, y, z + .34 * size), (.09 * size, .09 * size, .20 * size), sides=8, rings=5)
    tube("green", [(x, y, z + .30 * size), (x + .16 * size, y, z + .32 * size), (x + .16 * size, y, z + .46 * size)], .04 * size, sides=5)
    ball("pink", (x, y, z + .55 * size), .055 * size, sides=6, rings=4)


@stages(3)
def television(look):
    """Stands at the wall between the beds and rises above it. It leans back, so that the camera sees the picture from the side too."""
    tube("iron", [(0, 0, 0), (0, 0, 1.6)], .035)
    if look == 1:
        with moved((0, 0, 1.68), (-35, 0, 0)):
            box("wood", (0, 0, 0), (.74, .40, .52), .05)
            box("ink", (-.08, -.20, 0), (.50, .04, .40), .02)
            box("silver", (-.08, -.225, 0), (.42, .02, .32), 0)
            for z, colour in ((.10, "red"), (-.04, "yellow")):
                cyl(colour, (.27, -.21, z), .05, .04, 0, rot=FRONT, sides=8)
        for x in BOTH:
            tube("silver", [(0, .10, 1.88), (x * .26, .14, 2.20)], .02, sides=4)
            ball("red", (x * .26, .14, 2.20), .045, sides=6, rings=4)
        return
    wide, high, frame = ((1.0, .66, "blue"), (1.24, .82, "gold"))[look - 2]
    with moved((0, 0, 1.50 + high * .42), (-35, 0, 0)):
        box(frame, (0, 0, 0), (wide, .12, high), .03)
        plate("sky", [(-1, -1), (1, -1), (1, 1), (-1, 1)], (0, -.065, 0), (wide - .14, high - .14), .02, 0)
        plate("green", [(-1, -1), (1, -1), (1, -.4), (.3, .1), (-.3, -.45), (-1, -.1)], (0, -.078, 0), (wide - .14, high - .14), .02, 0)
        cyl("yellow", (wide * .25, -.085, high * .2), high * .13, .02, 0, rot=FRONT, sides=10)
        if look == 3:
            plate("red", "star", (0, 0, high / 2 + .12), .40, .10, .01)
            box("navy", (0, -.06, -high / 2 - .03), (1.10, .20, .20), .03)
            for i in range(4):
                cyl("yellow", (-.39 + i * .26, -.17, -high / 2 - .03), .075, .03, 0, rot=FRONT, sides=10)


@stages(3)
def cell_rug(look):
    main, edge = (("sky", "blue"), ("violet", "purple"), ("red", "gold"))[look - 1]
    if look == 1:
        box(edge, (0, 0, .008), (1.9, 1.1, .016), 0)
        for x in (-1, 0, 1):
            box(main, (x * .56, 0, .012), (.34, 1.1, .02), 0)
    else:
        cyl(edge, (0, 0, .008), .80, .016, 0, sides=20)
        cyl(main, (0, 0, .014), .66, .02, 0, sides=20)
        plate("yellow", "star", (0, 0, .022), .95, .016, 0, (0, 0, 0))


@model
def queue_mark():  # shoe prints
    for x in BOTH:
        for y, size in ((-.07, (.15, .25)), (.15, (.12, .12))):
            plate("white", [circle(i / 10) for i in range(10)], (x * .12, y, .022), size, .012, 0, (0, 0, 0))


@model
def runner():  # one metre of a carpet that runs from front to back
    box("gold", (0, 0, .005), (1.5, 1, .01), 0)
    box("blue", (0, 0, .008), (1.3, 1, .016), 0)


@model
def lockers():  # 1.8 x 0.5, its back to a wall
    for x, colour in ((-.6, "orange"), (0, "yellow"), (.6, "orange")):
        box(colour, (x, 0, .68), (.58, .5, 1.24), .04)
        box("white", (x + .17, -.26, .62), (.06, .05, .2), .01)
        for z in (.96, 1.08):
            box("rust", (x, -.25, z), (.32, .02, .05), 0)
    box("navy", (0, 0, .05), (1.8, .46, .1), 0)


@model
def wall_shelf():  # hangs at the wall behind it
    box("plank", (0, -.10, 1.02), (1.0, .22, .06), .015)
    for x, colour, high in ((-.40, "red", .24), (-.31, "teal", .28), (-.22, "yellow", .22), (-.12, "blue", .26)):
        box(colour, (x, -.10, 1.05 + high / 2), (.075, .17, high), 0)
    cactus(.28, -.10, 1.05, .6)


@model
def house_plant():
    cyl("yellow", (0, 0, .17), .17, .34, .02, top=.23, sides=10)
    cyl("cocoa", (0, 0, .335), .19, .02, 0, sides=10)
    for i in range(7):
        low = i % 2
        c, s = circle(i / 7)
        plate(("green", "lime")[low], [(0, -1), (.5, -.1), (0, 1), (-.5, -.1)], (c * (.14 + low * .08), s * (.14 + low * .08), .62 - low * .10),
              (.34, .60), .03, 0, (62 - low * 30, 0, i / 7 * 360 - 90))


# --- Blocks ----------------------------------------------------------------------------------------------------------

LETTERS = dict(
    a=("blue", [(-.66, -1), (-.12, .84), (.12, .84), (.66, -1)], [(-.42, -.34), (.42, -.34)]),
    b=("rust", [(-.5, -1), (-.5, .83), (.18, .83), (.46, .6), (.46, .26), (.18, .02), (-.32, .02)], [(.1, .02), (.26, .02), (.54, -.22), (.54, -.6), (.24, -.83), (-.32, -.83)]),
    c=("forest", [(.58, .42), (.28, .83), (-.22, .83), (-.56, .45), (-.56, -.45), (-.22, -.83), (.28, -.83), (.58, -.42)]),
    d=("purple", [(-.5, -1), (-.5, .83), (.08, .83), (.52, .42), (.52, -.42), (.08, -.83), (-.32, -.83)]),
    e=("red", [(.5, .83), (-.45, .83), (-.45, -.83), (.5, -.83)], [(-.45, 0), (.36, 0)]),
    f=("teal", [(.5, .83), (-.45, .83), (-.45, -1)], [(-.45, -.02), (.36, -.02)]),
    g=("pink", [(.54, .46), (.26, .83), (-.22, .83), (-.56, .45), (-.56, -.45), (-.22, -.83), (.24, -.83), (.54, -.55), (.54, -.04), (.04, -.04)]),
    h=("brass", [(-.5, -1), (-.5, 1)], [(.5, -1), (.5, 1)], [(-.5, 0), (.5, 0)]),
    i=("sky", [(0, -.83), (0, .83)], [(-.42, .83), (.42, .83)], [(-.42, -.83), (.42, -.83)]),
    j=("green", [(.34, 1), (.34, -.45), (.06, -.83), (-.22, -.83), (-.5, -.42)]),
    k=("navy", [(-.48, -1), (-.48, 1)], [(.56, 1), (-.34, -.08)], [(-.14, .12), (.60, -1)]),
)


def block_sign(letter):
    """Painted on the ground before the entrance, where it hides nobody."""
    colour, *lines = LETTERS[letter]
    cyl("white", (0, 0, .004), .85, .008, 0, sides=32)
    cyl(colour, (0, 0, .008), .75, .016, 0, sides=32)
    for i, line in enumerate(lines):  # each a little higher than the last, for they cross
        stroke("white", line, (0, 0, .016), .95, .40, .008 + i * .002, (0, 0, 0))


for letter in LETTERS:
    MODELS[f"block_sign_{letter}"] = lambda letter=letter: block_sign(letter)


# --- Cleaners --------------------------------------------------------------------------------------------------------

def spray(x, y, z, colour):
    cyl(colour, (x, y, z + .10), .065, .20, .02, sides=8)
    box("white", (x, y - .03, z + .24), (.05, .12, .07), 0)


@stages(2)
def cleaner_cart(stage):  # one square metre beside the entrance of a block
    if stage == 1:
        box("teal", (0, .05, .24), (.80, .76, .14), .03)
        loft("yellow", [(.30, .24, .24), (.62, .30, .30), (.66, .31, .31)], at=(-.12, -.05, 0), sides=10, square=3)
        loft("water", [(.64, .26, .26), (.665, .26, .26)], at=(-.12, -.05, 0), sides=10, square=3)
        tube("teal", [(-.38, .42, .3), (-.38, .42, .95), (.38, .42, .95), (.38, .42, .3)], .035)
        spray(.30, -.16, .31, "pink")
        tube("wood", [(-.15, 0, .5), (.12, .34, 1.4)], .025, sides=5)
        loft("white", [(.60, .14, .12), (.74, .07, .06)], at=(-.15, 0, 0), sides=8)
    else:  # a scrubbing machine to ride on
        box("yellow", (0, .10, .42), (.74, .78, .42), .10)
        box("teal", (0, .30, .76), (.60, .34, .34), .08)
        box("ink", (0, .02, .68), (.46, .30, .10), .04)
        tube("ink", [(0, -.20, .6), (0, -.26, .92)], .03)
        torus("ink", (0, -.27, .94), .15, .03, rot=(-25, 0, 0), sides=10)
        plate("gold", "star", (0, .30, .94), .28, .03, 0, (0, 0, 0))
        for x in BOTH:
            with node(f"brush_{'lr'[x < 0]}", (x * .24, -.32, .10)):
                cyl("sky", (x * .24, -.32, .10), .17, .14, 0, top=.12, sides=8)
                cyl("white", (x * .24, -.32, .18), .08, .04, 0, sides=5)
            cyl("ink", (x * .36, .28, .16), .16, .12, .03, rot=(0, 90, 0), sides=10)
        clip("Work", .6, lambda t: dict(brush_l=(0, 0, t * 360), brush_r=(0, 0, -t * 360)))


@stages(2)
def cleaner_closet(stage):  # 2 by 1 metres, at the wall of the cleaner's room
    box("teal", (0, .08, .55), (1.92, .80, 1.06), .04)
    box("white", (0, .08, 1.10), (2.0, .90, .08), .02)
    for x, colour in ((-.64, "yellow"), (0, "white"), (.64, "yellow")):
        box(colour, (x, -.33, .54), (.56, .04, .90), .015)
        ball("gold", (x + .18, -.37, .58), .035, sides=6, rings=4)
    box("sky", (-.62, .06, 1.20), (.46, .40, .12), .04)
    box("white", (-.62, .06, 1.31), (.44, .38, .10), .04)
    spray(-.12, .0, 1.14, "pink")
    spray(.10, .12, 1.14, "green")
    if stage == 1:
        loft("yellow", [(1.14, .18, .18), (1.36, .24, .24)], at=(.58, .08, 0), sides=10)
        loft("water", [(1.35, .20, .20), (1.37, .20, .20)], at=(.58, .08, 0), sides=10)
    else:
        cyl("gold", (.58, .08, 1.20), .34, .12, .03, top=.28)
        plate("yellow", "star", (.58, .08, 1.30), .66, .12, .03, (0, 0, 90))
        for x in BOTH:
            box("gold", (x * .97, .08, .56), (.08, .86, 1.0), .02)


def pail(x, y, z, colour, size=1):
    loft([colour, colour, "white"], [(0, .26 * size, .26 * size), (.40 * size, .34 * size, .34 * size), (.401 * size, .37 * size, .37 * size), (.48 * size, .37 * size, .37 * size)], at=(x, y, z), sides=12)
    for dx, dy, bubble in ((-.12, -.06, .20), (.13, -.02, .17), (0, .13, .19)):
        ball(("water", "white")[dx > 0], (x + dx * size, y + dy * size, z + .50 * size), bubble * size, sides=7, rings=5)


def helmet(x, y, z, colour, size=1):
    cyl(colour, (x, y - .05 * size, z + .03 * size), .42 * size, .06 * size, .01, sides=14)
    ball(colour, (x, y, z + .04 * size), (.34 * size, .36 * size, .34 * size), sides=12, rings=6)
    ball("white", (x, y, z + .05 * size), (.07 * size, .39 * size, .38 * size), sides=8, rings=8)


def crew_stand(level, wide, deep, body, colours, emblem):
    """A booth to hire a crew. What stands on its roof counts the level."""
    front = -deep / 2
    box(body, (0, front + .36, .42), (wide - .16, .50, .84), .03)
    for i in range(3):
        box(colours[0], ((i - 1) * (wide - .2) / 3, front + .10, .42), ((wide - .2) / 3 - .14, .04, .56), .02)
    box("white", (0, front + .32, .88), (wide, .62, .09), .03)
    for x in BOTH:
        tube("white", [(x * (wide / 2 - .08), deep / 2 - .08, 0), (x * (wide / 2 - .08), deep / 2 - .08, 1.84)], .05)
    stripe = wide / 8
    with moved((0, .12, 1.86), (8, 0, 0)):
        for i in range(8):
            box((colours[0], "white")[i % 2], ((i - 3.5) * stripe, 0, 0), (stripe, deep - .26, .08), 0)
        if level == 3:
            for y in BOTH:
                box("gold", (0, y * (deep / 2 - .13), 0), (wide, .08, .13), .02)
    for i in range(level):
        emblem((i - (level - 1) / 2) * wide * .31, .12, 1.90, colours[i], deep * .25 + .75)


@stages(3)
def cleaners_stand(level): crew_stand(level, 3, 1, "teal", ("yellow", "pink", "lime"), pail)


@stages(3)
def expedition_stand(level): crew_stand(level, 4, 2, "navy", ("red", "yellow", "blue"), helmet)


# --- Registration ----------------------------------------------------------------------------------------------------

@stages(2)
def photo_desk(stage):
    """One square metre. The warden stands in front of it and photographs over it."""
    if stage == 1:
        box("plank", (0, 0, .70), (.92, .80, .08), .02)
        for x in BOTH:
            box("wood", (x * .38, 0, .33), (.10, .70, .66), 0)
        box("blue", (0, -.34, .48), (.66, .04, .34), .01)
    else:
        box("wood", (0, 0, .36), (.90, .80, .72), .03)
        box("royal", (0, -.40, .38), (.80, .05, .52), .02)
        plate("gold", "badge", (0, -.44, .38), .42, .05, .01)
        box("white", (0, 0, .76), (1.0, .94, .09), .03)
        box("ink", (-.30, -.10, 1.0), (.34, .06, .28), .02, rot=(-10, 0, 180))
        box("steel", (-.30, -.10, .84), (.08, .08, .08), 0)
        cyl("red", (.34, -.28, .85), .07, .08, .02, sides=8)
        ball("wood", (.34, -.28, .95), .05, sides=6, rings=4)
    with node("camera", (.08, .16, .8)):
        cyl("iron", (.08, .16, .86), .10, .20, 0, top=.05, sides=8)
        box("ink", (.08, .14, 1.08), (.44, .26, .30), .04)
        cyl("steel", (.08, .32, 1.08), .12, .14, .02, rot=FRONT)
        cyl("red", (.22, .14, 1.25), .045, .05, .01, sides=8)
        box("yellow", (-.03, .16, 1.31), (.18, .16, .16), .03)
        box("white", (-.03, .245, 1.31), (.14, .02, .12), 0)
    clip("Flash", .4, {0: dict(camera=(0, 0, 0)), .2: dict(camera=(10, 0, 0)), 1: dict(camera=(0, 0, 0))})


@stages(2)
def photo_corner(stage):
    """One square metre at the wall, where the prisoner is photographed."""
    mark("person", (0, -.05, 0))
    box("steel", (0, .46, .95), (1.0, .05, 1.9), .01)
    box("white", (0, .43, .98), (.92, .05, 1.76), .01)
    for i in range(8):
        wide = (.86, .30)[i % 2]
        box(("blue", "ink")[i % 2], ((.86 - wide) / -2, .40, .30 + i * .20), (wide, .012, .035), 0)
    for x in BOTH:
        ball("yellow", (x * .12, -.06, .01), (.075, .14, .02), sides=8, rings=4)
    if stage == 2:
        cyl("royal", (0, -.05, .006), .46, .012, 0, sides=16)
        box("gold", (0, .46, 1.93), (1.0, .12, .10), .02)
        plate("yellow", "star", (0, .42, 2.06), .40, .10, .02)
        for x in BOTH:
            tube("ink", [(x * .44, .40, 0), (x * .44, .40, 1.66)], .025, sides=5)
            box("ink", (x * .42, .33, 1.72), (.26, .12, .30), .02, rot=(-20, 0, x * -25))
            box("yellow", (x * .40, .26, 1.70), (.20, .02, .24), 0, rot=(-20, 0, x * -25))


# --- Places in the rooms of needs ------------------------------------------------------------------------------------
# One square metre each, two for the gym.

@stages(2)
def shower_place(stage):
    tray, wall_colour, metal = (("white", "mint", "steel"), ("white", "teal", "gold"))[stage - 1]
    mark("person", (0, 0, 0))
    box(tray, (0, 0, .03), (.98, .98, .06), .02)
    box("water", (0, 0, .062), (.82, .82, .008), 0)
    box(wall_colour, (0, .46, .80), (.98, .07, 1.48), .02)
    for side in BOTH:
        box("water", (side * .46, .04, .50), (.05, .84, .88), 0)
        box("white", (side * .46, .02, .96), (.07, .92, .06), .01)
    tube(metal, [(0, .41, .8), (0, .40, 1.86), (0, .34, 1.94), (0, .12, 1.94)], .035)
    cyl(metal, (0, .08, 1.90), (.16, .24)[stage - 1], .08, .02, top=.08)
    for side, colour in zip(BOTH, ("red", "blue")):
        cyl(colour, (side * .13, .40, .95), .06, .07, .01, rot=FRONT, sides=8)
    if stage == 2:
        box("gold", (0, .46, 1.56), (1.0, .10, .07), .01)
        ball("yellow", (.30, .36, 1.22), (.10, .07, .07), sides=8, rings=5)  # a rubber duck
        ball("yellow", (.24, .33, 1.31), .05, sides=6, rings=4)
        ball("orange", (.19, .31, 1.31), (.03, .02, .015), sides=5, rings=3)
        box("white", (.30, .37, 1.15), (.26, .14, .03), 0)
    for k in range(2):  # at rest the drops hide in the shower head
        with node(f"drops_{k + 1}", (0, .08, 1.9)):
            for i in range(5):
                c, s = circle((i + k / 2) / 5)
                ball("water", (c * .08, .08 + s * .08, 1.9), (.018, .018, .035), sides=4, rings=3)
    clip("Work", .6, lambda t: {f"drops_{k + 1}_at": (0, 0, -1.8 * ((t + k / 2) % 1)) for k in range(2)})


@stages(2)
def canteen_place(stage):
    mark("person", (0, .24, 0))
    cyl(("blue", "red")[stage - 1], (0, .24, .41), .19, .09, .03, sides=10)
    cyl("steel", (0, .24, .19), .05, .38, 0, sides=6)
    if stage == 1:
        box("plank", (0, -.26, .66), (.94, .42, .07), .02)
        for x in BOTH:
            box("wood", (x * .38, -.26, .31), (.08, .34, .62), 0)
        box("sky", (0, -.26, .705), (.44, .30, .03), .01)
        dinner(0, -.26, .72, "green")
    else:
        cyl("steel", (0, -.26, .32), .07, .62, 0, sides=8)
        box("white", (0, -.26, .66), (.98, .46, .08), .03)
        for i in range(8):
            box("red", (-.36 + i % 4 * .24 + i // 4 * .12 - .06, -.15 - i // 4 * .22, .702), (.12, .22, .012), 0)
        dinner(-.08, -.26, .71, "orange")
        cyl("red", (.34, -.18, .80), .05, .18, .02, top=.03, sides=8)
        box("red", (0, .45, .66), (.60, .08, .44), .03)


def dinner(x, y, z, food):
    cyl("white", (x, y, z + .015), .14, .03, 0, top=.17)
    for i in range(3):
        c, s = circle(i / 3)
        ball(food, (x + c * .06, y + s * .06, z + .05), .06, sides=6, rings=4)


@model
def gym_boards():
    """A treadmill of planks: a prisoner runs on the spot."""
    mark("person", (0, .05, .16))
    for x in BOTH:
        box("purple", (x * .46, .05, .13), (.12, 1.60, .20), .03)
        tube("yellow", [(x * .46, -.60, .2), (x * .46, -.78, .84), (x * .46, -.30, .84)], .04)
    tube("yellow", [(-.46, -.78, .84), (.46, -.78, .84)], .04)
    box("ink", (0, -.78, .88), (.40, .10, .20), .03, rot=(-30, 0, 0))
    cyl("ink", (0, -.70, .09), .07, .80, 0, rot=(0, 90, 0), sides=8)
    with node("belt", (0, 0, .11)):
        for i in range(8):
            box(("plank", "wood")[i % 2], (0, -.56 + i * .18, .11), (.80, .15, .06), 0)
    clip("Work", .25, lambda t: dict(belt_at=(0, .36 * t, 0)))


@model
def gym_hoop():
    """A hoop that swings round whoever stands inside."""
    mark("person", (0, 0, 0))
    cyl("purple", (0, 0, .008), .80, .016, 0, sides=20)
    cyl("yellow", (0, 0, .014), .62, .02, 0, sides=20)
    with node("hoop", (0, 0, .62)):
        for i, colour in enumerate(("pink", "white", "pink", "white", "pink", "white")):
            around = [circle((i + k / 3) / 6) for k in range(4)]
            tube(colour, [(c * .56, s * .56, .62) for c, s in around], .04, sides=6)
    clip("Work", .7, lambda t: dict(hoop=(9 * math.cos(t * math.tau), 9 * wave(t), 0),
                                    hoop_at=(.15 * math.cos(t * math.tau), .15 * wave(t), .03)))


@model
def gym_rack():  # 2 by 1 metres, at a wall
    for x in BOTH:
        box("purple", (x * .92, .1, .42), (.10, .60, .84), .02)
    for y, z in ((-.06, .40), (.26, .78)):
        box("iron", (0, y, z), (1.80, .30, .06), 0)
        for i, colour in enumerate(("red", "yellow", "blue", "lime")):
            x, size = -.64 + i * .43, .10 + (z < .5) * .03
            for side in BOTH:
                cyl(colour, (x, y + side * .10, z + .03 + size), size, .09, 0, rot=FRONT, sides=8)
            cyl("silver", (x, y, z + .03 + size), .03, .14, 0, rot=FRONT, sides=6)


@stages(2)
def aid_place(stage):
    mark("person", (0, .08, 0))
    body, seat = (("white", "mint"), ("teal", "white"))[stage - 1]
    box("silver", (0, .05, .16), (.44, .50, .28), .03)
    box(seat, (0, .04, .38), (.60, .66, .14), .05)
    box(body, (0, .38, .68), (.60, .14, .60), .05, rot=(-12, 0, 0))
    plate(("red", "white")[stage - 1], "plus", (0, .36, .84), .26, .06, 0, rot=(78, 0, 0))
    tube("steel", [(-.42, .36, 0), (-.42, .36, 1.55), (-.26, .36, 1.62)], .03, sides=5)
    ball("pink", (-.28, .36, 1.42), (.09, .06, .15), sides=8, rings=5)
    if stage == 2:
        tube("steel", [(.42, .34, 0), (.42, .34, 1.1)], .03, sides=5)
        box("white", (.36, .30, 1.26), (.32, .22, .34), .04, rot=(-15, 0, 0))
        box("ink", (.36, .18, 1.28), (.25, .02, .24), 0, rot=(-15, 0, 0))
        stroke("lime", [(-.9, -.1), (-.35, -.1), (-.1, .7), (.2, -.7), (.4, -.1), (.9, -.1)], (.36, .165, 1.28), .23, .24, .01, (75, 0, 0))
        box("gold", (0, -.32, .20), (.50, .10, .06), .02)


# --- Supplies --------------------------------------------------------------------------------------------------------
# Machines of 2 by 1 metres. They mostly show their side to the camera, so their tops tell what they are.

def drum(name, x, ring, cloths):
    """A round window in the top with the washing turning under it."""
    cyl(ring, (x, -.06, .92), .41, .10, .02, sides=16)
    cyl("water", (x, -.06, .965), .33, .02, 0, sides=16)
    with node(name, (x, -.06, .97)):
        for i, colour in enumerate(cloths):
            c, s = circle(i / len(cloths))
            ball(colour, (x + c * .17, -.06 + s * .17, .97), (.14, .09, .05), rot=(0, 0, i * 360 / len(cloths) + 60), sides=8, rings=4)


@stages(2)
def robe_washer(stage):
    box(("white", "sky")[stage - 1], (0, 0, .46), (1.96, .94, .92), .05)
    box("royal", (0, 0, .08), (1.98, .96, .16), .02)
    ring = ("steel", "gold")[stage - 1]
    drum("drum_l", .48, ring, ("blue", "white", "sky"))
    drum("drum_r", -.48, ring, ("white", "blue", "white"))
    box(("sky", "white")[stage - 1], (0, .41, 1.08), (1.96, .12, .36), .02)
    for x, colour in ((-.78, "red"), (-.58, "yellow"), (.70, "green")):
        cyl(colour, (x, .34, 1.10), .06, .05, .01, rot=FRONT, sides=8)
    if stage == 2:  # the clean robes hang over it
        box("gold", (0, .39, 1.28), (2.0, .22, .07), .02)
        for i, high in enumerate((2, 3, 1)):
            for k in range(high):
                robe((1 - i) * .58, .38, 1.32 + k * .13)
    clip("Work", 1.2, lambda t: dict(drum_l=(0, 0, t * 360), drum_r=(0, 0, -t * 360)))


def robe(x, y, z):  # folded
    box("white", (x, y, z + .06), (.42, .22, .12), .03)
    box("blue", (x, y, z + .06), (.10, .23, .13), 0)


@stages(2)
def towel_press(stage):
    """Two rollers squeeze a long towel dry."""
    body, ends = (("violet", "purple"), ("purple", "gold"))[stage - 1]
    box(body, (0, 0, .30), (1.70, .94, .60), .05)
    for x in BOTH:
        box(ends, (x * .90, 0, .56), (.18, .96, 1.12), .05)
        cyl("yellow", (x * .995, .08, .80), .12, .02, 0, rot=(0, 90, 0), sides=8)
    for name, y, z in (("roller_front", -.02, .72), ("roller_back", .18, 1.02)):
        with node(name, (0, y, z)):
            cyl("white", (0, y, z), .17, 1.62, 0, rot=(0, 90, 0), sides=10)
            for k in BOTH:
                cyl("silver", (k * .72, y, z), .19, .08, 0, rot=(0, 90, 0), sides=10)
    for i in range(5):
        box(("sky", "white")[i % 2], (-.48 + i * .24, -.34, .64), (.24, .30, .06), 0, rot=(12, 0, 0))
        box(("sky", "white")[i % 2], (-.48 + i * .24, .40, 1.02), (.24, .22, .06), 0, rot=(-20, 0, 0))
    if stage == 2:
        for x in BOTH:
            box("gold", (x * .90, 0, 1.14), (.24, 1.0, .08), .02)
            for i in range(2):
                box(("sky", "white")[i], (x * .90, .05, 1.23 + i * .10), (.26, .40, .10), .03)
    clip("Work", 1, lambda t: dict(roller_front=(t * 360, 0, 0), roller_back=(-t * 360, 0, 0)))


def cooking_pot(name, x, y, z, colour, size=1):
    cyl(colour, (x, y, z + .15 * size), .23 * size, .30 * size, .02)
    for side in BOTH:
        ball("ink", (x + side * .26 * size, y, z + .22 * size), (.06 * size, .05 * size, .03 * size), sides=6, rings=4)
    with node(name, (x, y, z + .32 * size)):
        cyl("silver", (x, y, z + .32 * size), .25 * size, .05, .015)
        ball("ink", (x, y, z + .32 * size + .05), .05 * size, sides=6, rings=4)


@stages(2)
def stove(stage):
    box(("silver", "red")[stage - 1], (0, 0, .42), (1.96, .94, .84), .04)
    box("ink", (0, 0, .87), (1.98, .96, .07), .02)
    for x in BOTH:
        box("iron", (x * .46, -.47, .40), (.70, .03, .46), .01)
        tube("gold" if stage == 2 else "white", [(x * .46 - .28, -.51, .70), (x * .46 + .28, -.51, .70)], .025, sides=5)
    cooking_pot("lid_l", .60, .04, .91, ("red", "gold")[stage - 1], 1.15)
    cooking_pot("lid_r", .04, .10, .91, ("blue", "gold")[stage - 1])
    cyl("iron", (-.58, .0, .93), .30, .06, .01, top=.34)  # a fried egg, sunny side up
    cyl("white", (-.58, .0, .965), .23, .02, 0, sides=9)
    ball("yellow", (-.55, .02, .98), (.09, .09, .05), sides=8, rings=4)
    tube("ink", [(-.58, -.30, .95), (-.58, -.50, .98)], .035)
    if stage == 2:
        box("white", (0, .43, 1.16), (1.96, .10, .50), .02)
        for x, colour in ((-.75, "green"), (-.52, "yellow"), (-.29, "orange")):
            cyl(colour, (x, .32, 1.46), .07, .22, .02, top=.04, sides=8)
        box("white", (0, .36, 1.38), (1.96, .24, .05), 0)
        plate("gold", "star", (.55, .36, 1.62), .42, .10, .02)
    clip("Work", .5, lambda t: dict(lid_l_at=(0, 0, .05 * abs(wave(t))), lid_l=(6 * wave(t), 0, 0),
                                    lid_r_at=(0, 0, .05 * abs(math.cos(t * math.tau))), lid_r=(0, 6 * math.cos(t * math.tau), 0)))


def flask(x, y, z, colour, size=1):
    ball("water", (x, y, z + .17 * size), .19 * size, sides=10, rings=6)
    loft(colour, [(0, .12 * size, .12 * size), (.10 * size, .195 * size, .195 * size), (.19 * size, .20 * size, .20 * size)], at=(x, y, z + .01), sides=10)
    cyl("water", (x, y, z + .40 * size), .06 * size, .20 * size, 0, sides=8)
    cyl("white", (x, y, z + .50 * size), .08 * size, .04 * size, 0, sides=8)


@stages(2)
def lab_bench(stage):
    box(("mint", "teal")[stage - 1], (0, 0, .40), (1.92, .88, .80), .03)
    box("white", (0, 0, .84), (2.0, .98, .09), .03)
    for x in BOTH:
        plate(("red", "white")[stage - 1], "plus", (x * .48, -.46, .42), .34, .05, 0)
    flask(.62, .06, .88, "pink", 1.25)
    flask(.16, .20, .88, "lime", .85)
    with node("spinner", (-.52, .02, .98)):
        cyl("purple", (-.52, .02, 1.02), .30, .10, .02, sides=12)
        for i in range(4):
            c, s = circle(i / 4)
            cyl(("red", "yellow")[i % 2], (-.52 + c * .18, .02 + s * .18, 1.10), .06, .12, 0, sides=6)
    cyl("silver", (-.52, .02, .92), .34, .10, .02, sides=12)
    with node("bubbles", (.62, .06, 1.2)):
        for x, y, size in ((.05, 0, .045), (-.05, .04, .035), (0, -.06, .03)):
            ball("white", (.62 + x, .06 + y, 1.50), size, sides=6, rings=4)
    if stage == 2:
        tube("gold", [(.62, .06, 1.52), (.62, .28, 1.70), (-.10, .34, 1.70), (-.52, .34, 1.56), (-.52, .28, 1.36)], .04)
        cyl("gold", (-.52, .26, 1.34), .09, .10, .01, top=.05, sides=8)
        box("gold", (0, .46, .95), (1.98, .05, .16), .01)
    clip("Work", 1, lambda t: dict(spinner=(0, 0, t * 360), bubbles_at=(0, 0, .07 * wave(t))))


def goods_shelf(main, edge, picture, ink="white"):
    """2 by 1 metres, two steps, so that the camera sees all that lies on it."""
    box(main, (0, -.24, .22), (1.96, .48, .44), .03)
    box(main, (0, .24, .41), (1.96, .48, .82), .03)
    for y, z in ((-.25, .45), (.24, .83)):
        box("white", (0, y, z), (2.0, .48, .05), .015)
    for x in BOTH:
        tube(edge, [(x * .96, .44, .4), (x * .96, .44, 1.40)], .04)
    box(edge, (0, .46, 1.38), (2.0, .07, .30), .02)
    with moved((0, .32, 1.50), (60, 0, 0)):
        cyl(edge, (0, 0, 0), .34, .08, .02, sides=14)
        plate(ink, PICTURES.get(picture, picture), (0, 0, .05), .42, .04, 0, (0, 0, 0))
    for i in range(8):
        mark(f"slot_{i + 1}", (-.72 + i % 4 * .48, (-.25, .22)[i // 4], (.475, .855)[i // 4]))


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
    box("forest", (0, 0, .40), (.74, .66, .76), .05, top=1.08)
    for x in BOTH:
        cyl("ink", (x * .34, .28, .10), .10, .08, 0, rot=(0, 90, 0), sides=8)
    plate("white", "arrow", (0, -.35, .44), .30, .03, 0, (84, 0, 180))
    with node("lid", (0, .36, .80)):
        box("lime", (0, 0, .83), (.88, .80, .09), .03)
        tube("forest", [(-.16, -.40, .84), (-.16, -.47, .84), (.16, -.47, .84), (.16, -.40, .84)], .025, sides=5)
        for i in range(3):  # a banana skin
            c, s = circle(i / 3 + .1)
            tube("yellow", [(.18, -.08, .92), (.18 + c * .10, -.08 + s * .10, .92), (.18 + c * .19, -.08 + s * .19, .885)], .03, sides=5)
    clip("Open", .4, {0: dict(lid=(0, 0, 0)), 1: dict(lid=(-75, 0, 0))})


# --- Office ----------------------------------------------------------------------------------------------------------

@stages(3)
def director_desk(stage):  # 2 by 1 metres
    if stage == 1:
        box("plank", (0, 0, .72), (1.9, .90, .09), .03)
        for x in BOTH:
            box("wood", (x * .80, 0, .34), (.14, .78, .68), .02)
        for i in range(4):
            box(("white", "cream")[i % 2], (.45, .05, .79 + i * .045), (.36, .46, .04), 0, rot=(0, 0, i * 11 - 12))
    else:
        box(("wood", "navy")[stage - 2], (0, 0, .36), (1.84, .84, .72), .03)
        box(("bark", "gold")[stage - 2], (0, 0, .76), (2.0, .98, .09), .03)
        box(("forest", "purple")[stage - 2], (0, -.04, .81), (1.5, .66, .02), 0)
        plate("gold", "badge", (0, -.44, .38), .46, .06, .01)
        for x in BOTH:
            for z in (.22, .52):
                box(("plank", "royal")[stage - 2], (x * .62, .42, z), (.44, .04, .25), .01)
                ball("gold", (x * .62, .46, z), .035, sides=6, rings=4)
        with moved((.42, -.22, 1.06), (10, 0, 0)):
            box("ink", (0, 0, 0), (.62, .06, .40), .02)
            box("sky", (0, .035, 0), (.52, .02, .31), 0)
    cyl("red", (-.62, .06, .84), .12, .08, .02, top=.08, sides=8)  # the telephone
    tube("red", [(-.80, .06, .90), (-.74, .06, .94), (-.50, .06, .94), (-.44, .06, .90)], .04)
    cyl("white", (-.20, -.20, .86), .06, .11, .01, sides=8)
    if stage == 3:
        ball("sky", (-.16, .24, 1.10), .18, sides=10, rings=7)
        for x, z, size in ((-.10, 1.16, .10), (-.24, 1.06, .08)):
            ball("green", (x, .13, z), (size, .05, size * .8), sides=7, rings=4)
        cyl("gold", (-.16, .24, .86), .13, .10, .01, top=.05, sides=8)
        for x in BOTH:
            box("gold", (x * .92, 0, .36), (.08, .90, .70), .02)


def strongbox(high, deep, body, door, metal):
    """A safe, one metre wide, with its door at the front."""
    front, middle = -deep / 2 + .1, high / 2 + .04
    box(body, (0, .05, middle), (.94, deep - .1, high), .06)
    box("yellow", (0, front - .005, middle), (.76, .02, high - .18), 0)
    with node("door", (-.40, front - .02, .5)):
        box(door, (0, front - .04, middle), (.80, .08, high - .14), .03)
        torus(metal, (.08, front - .10, middle), .19, .035, rot=FRONT, sides=10)
        for turn in (0, 60, 120):
            box(metal, (.08, front - .09, middle), (.40, .03, .045), 0, rot=(0, turn, 0))
    clip("Open", .6, {0: dict(door=(0, 0, 0)), 1: dict(door=(0, 0, -115))})


@stages(6)
def office_safe(stage):
    """1 by 2 metres. It begins with a piggy bank."""
    if stage == 1:
        box("wood", (0, 0, .20), (.74, .86, .40), .03)
        ball("pink", (0, 0, .76), (.29, .38, .29), sides=12, rings=7)
        cyl("peach", (0, -.38, .78), .12, .10, .02, rot=FRONT, sides=10)
        for x in BOTH:
            ball("pink", (x * .17, -.20, 1.04), (.06, .08, .11), sides=6, rings=4)
            ball("ink", (x * .13, -.33, .89), .035, sides=6, rings=4)
            ball("maroon", (x * .045, -.43, .79), .025, sides=5, rings=3)
            for y in BOTH:
                cyl("pink", (x * .14, y * .18, .48), .07, .16, 0, sides=6)
        with node("coin", (0, .06, 1.08)):
            cyl("gold", (0, .06, 1.12), .14, .05, .01, rot=FRONT, sides=10)
        clip("Open", .6, {0: dict(coin_at=(0, 0, 0)), .4: dict(coin_at=(0, 0, .35)), 1: dict(coin_at=(0, 0, 0))})
        return
    high, deep, *colours = ((.74, .84, "steel", "silver", "ink"), (.88, 1.14, "royal", "blue", "white"), (1.02, 1.42, "forest", "green", "yellow"),
                            (1.16, 1.70, "purple", "violet", "gold"), (1.30, 1.98, "gold", "yellow", "red"))[stage - 2]
    strongbox(high, deep, *colours)
    if stage < 6:  # what did not fit in
        for i in range(stage - 1):
            for k in range(2):
                at = 0, .05 + (i - (stage - 2) / 2) * .30, high + .09 + k * .09
                box("green", at, (.46, .24, .09), .01, rot=(0, 0, k * 8 - 4))
                box("mint", at, (.12, .25, .10), 0, rot=(0, 0, k * 8 - 4))
    else:
        loft(["purple", "violet", "lilac"], [(0, 0, 0), (.42, .38, .38), (.58, .25, .25), (.581, .24, .24)], at=(0, .1, high), sides=7, sharp=5)
        for y in (-.62, .78):
            cyl("red", (0, y, high + .05), .20, .06, .01, sides=12)
            plate("white", "star", (0, y, high + .09), .32, .03, 0, (0, 0, 0))


# --- Signs of the rooms ----------------------------------------------------------------------------------------------

PICTURES = dict(
    shower=[(0, 1)] + [(x * side, z) for side in (-1, 1) for x, z in ((.34, .40), (.64, -.12), (.64, -.50), (.40, -.84), (.02, -.95))[::-side]],
    robe=[(-.35, 1), (.35, 1), (1, .3), (.7, 0), (.5, .2), (.6, -1), (-.6, -1), (-.5, .2), (-.7, 0), (-1, .3)],
    towel=[(-1, .8), (1, .8), (1, .3), (-1, .3), (-1, .05), (1, .05), (1, -.75), (-1, -.75)],
    pot=[(-.15, 1), (.15, 1), (.15, .75), (.75, .6), (.75, .2), (1, .2), (1, -.1), (.75, -.1), (.65, -.8), (-.65, -.8), (-.75, -.1), (-1, -.1), (-1, .2), (-.75, .2), (-.75, .6), (-.15, .75)],
    flask=[(-.35, 1), (.35, 1), (.35, .75), (.22, .75), (.22, .15), (.85, -.65), (.65, -.95), (-.65, -.95), (-.85, -.65), (-.22, .15), (-.22, .75), (-.35, .75)],
    weight=[(-1, .35), (-.8, .35), (-.8, .7), (-.42, .7), (-.42, .15), (.42, .15), (.42, .7), (.8, .7), (.8, .35), (1, .35), (1, -.35), (.8, -.35), (.8, -.7), (.42, -.7), (.42, -.15),
            (-.42, -.15), (-.42, -.7), (-.8, -.7), (-.8, -.35), (-1, -.35)],
)
SIGNS = dict(shower=("teal", "shower"), laundry=("blue", "robe"), canteen=("orange", None), kitchen=("maroon", "pot"), gym=("purple", "weight"),
             aid=("red", "plus"), laboratory=("forest", "flask"), office=("navy", "star"))


def room_sign(room):
    """Stands on the frame of a door."""
    colour, picture = SIGNS[room]
    for x in BOTH:
        tube("white", [(x * .22, 0, 1.3), (x * .22, 0, 1.75)], .04)
    with moved((0, -.04, 1.86), (46, 0, 0)):
        cyl("white", (0, 0, 0), .50, .10, .02, sides=18)
        cyl(colour, (0, 0, .05), .43, .06, .02, sides=18)
        if picture:
            plate("white", PICTURES.get(picture, picture), (0, 0, .09), .56, .04, 0, (0, 0, 0))
        else:  # knife and fork
            flat = dict(at=(0, 0, .08), size=.60, thick=.03, rot=(0, 0, 0))
            stroke("white", [(.42, -.9), (.42, .9)], wide=.26, **flat)
            stroke("white", [(-.40, -.9), (-.40, .2)], wide=.20, **flat)
            for x in (-.66, -.40, -.14):
                stroke("white", [(x, .15), (x, .9)], wide=.13, **flat | dict(thick=.036))
            stroke("white", [(-.72, .2), (-.08, .2)], wide=.2, **flat | dict(thick=.042))


for room in SIGNS:
    MODELS[f"room_sign_{room}"] = lambda room=room: room_sign(room)


# --- Floors, walls and doors -----------------------------------------------------------------------------------------
# Each room has its own colours, so that one knows it at a glance. Walls are as low as those of the cells.

ROOMS = dict(  # floor: two colours and the number of tiles; wall and its foot
    shower=("water", "white", 4, "mint", "teal"), canteen=("cream", "peach", 2, "yellow", "orange"), gym=("lilac", "white", 1, "violet", "purple"),
    aid=("white", "mint", 2, "white", "red"), office=("plank", "tan", 0, "green", "forest"),
)


def tiles(first, second, count):
    """A floor of 2 metres in one plane: cheap, for there are hundreds."""
    if count:
        side = 2 / count
        squares = [(i % count * side - 1, i // count * side - 1, side, side, (i % count + i // count) % 2) for i in range(count * count)]
    else:  # boards
        squares = [(x - 1, i * .5 - 1, 1, .5, (i + x) % 2) for i in range(4) for x in (0, 1)]
    for x, y, wide, deep, other in squares:
        add((first, second)[other], [(x, y, 0), (x + wide, y, 0), (x + wide, y + deep, 0), (x, y + deep, 0)], [(0, 1, 2, 3)])


def room_wall(main, foot, wide=2):
    box(main, (0, 0, WALL / 2 + .13), (wide, .22, WALL - .26), 0)
    box(foot, (0, 0, .13), (wide, .27, .26), .02)
    box("white", (0, 0, WALL), (wide, .32, .12), .03)


for room, (first, second, count, main, foot) in ROOMS.items():
    MODELS[f"floor_{room}"] = lambda args=(first, second, count): tiles(*args)
    MODELS[f"wall_{room}"] = lambda args=(main, foot): room_wall(*args)
    MODELS[f"wall_{room}_half"] = lambda args=(main, foot, 1): room_wall(*args)


def hall_wall(wide):
    room_wall("silver", "iron", wide)
    for i in range(wide * 2):
        box("grey", ((i - wide + .5) * .5, -.12, .80), (.20, .05, .92), 0)


@model
def wall_hall(): hall_wall(2)


@model
def wall_hall_half(): hall_wall(1)


@model
def wall_half():  # one metre of `wall`, for doors in the middle of a cell
    room_wall("sky", "royal", 1)


@model
def barred_wall_half():
    for x in (-.35, -.07, .21):
        tube("steel", [(x + .07, 0, .14), (x + .07, 0, WALL - .05)], .034)
    box("royal", (0, 0, .09), (1, .24, .18), .02)
    box("white", (0, 0, WALL), (1, .24, .12), .03)


@model
def wall_post():  # fits the walls of all rooms
    box("white", (0, 0, WALL / 2), (.34, .34, WALL), .03)
    box("silver", (0, 0, .14), (.40, .40, .28), .03)
    box("white", (0, 0, WALL + .03), (.44, .44, .16), .04)


def door_frame(colour):
    for side in BOTH:
        box(colour, (side * .93, 0, WALL / 2), (.14, .30, WALL), .02)
    box("white", (0, 0, WALL + .02), (2.02, .34, .14), .04)


@model
def room_door():
    """Two glass wings that slide into the walls."""
    door_frame("royal")
    for side, name in zip(BOTH, ("wing_r", "wing_l")):
        with node(name, (side * .43, 0, 0)):
            box("white", (side * .43, 0, .66), (.86, .07, 1.26), .02)
            box("water", (side * .43, 0, .78), (.66, .09, .82), 0)
            box("gold", (side * .08, 0, .62), (.05, .13, .26), .01)
    clip("Open", .35, {0: dict(wing_r_at=(0, 0, 0), wing_l_at=(0, 0, 0)), 1: dict(wing_r_at=(-.80, 0, 0), wing_l_at=(.80, 0, 0))})


@model
def hall_door():
    """A heavy gate on wheels. It slides to the right, before the wall."""
    door_frame("iron")
    with node("door", (0, -.20, 0)):
        box("steel", (0, -.20, .68), (1.9, .08, 1.26), .02)
        with trim((.94, 0, 0), (1, 0, 0)), trim((-.94, 0, 0), (-1, 0, 0)):
            for i in range(7):
                plate(("yellow", "ink")[i % 2], [(-1.2, -1), (.2, -1), (1.2, 1), (-.2, 1)], (-.93 + i * .31, -.25, .66), (.44, .52), .02, 0)
        for side in BOTH:
            cyl("ink", (side * .70, -.20, .10), .12, .12, .02, rot=FRONT, sides=10)
    clip("Open", .6, {0: dict(door_at=(0, 0, 0)), 1: dict(door_at=(-1.75, 0, 0))})


@model
def yard_fence():  # 2 metres, round the yards
    box("concrete", (0, 0, .14), (2, .24, .28), .03)
    for i in range(6):
        x = -.83 + i * .333
        tube("blue", [(x, 0, .2), (x, 0, 1.26)], .035, sides=5)
        ball("yellow", (x, 0, 1.30), .06, sides=6, rings=4)
    box("blue", (0, 0, 1.02), (2, .07, .08), 0)


@model
def yard_post():
    box("concrete", (0, 0, .62), (.30, .30, 1.24), .03)
    box("white", (0, 0, 1.28), (.40, .40, .14), .04)
    ball("yellow", (0, 0, 1.44), .13, sides=8, rings=5)


@model
def garden_fence():
    for i in range(6):
        plate("white", [(-1, -1), (1, -1), (1, .75), (0, 1), (-1, .75)], (-.83 + i * .333, -.03, .36), (.20, .72), .05, 0)
    for z in (.22, .50):
        box("cream", (0, .02, z), (2, .05, .08), 0)


# --- Streets ---------------------------------------------------------------------------------------------------------

def tulips(places, colours):
    for i, (x, y, z) in enumerate(places):
        colour = colours[i % len(colours)]
        loft([colour, colour, colour, "rust" if colour == "yellow" else "yellow"], [(0, .04, .04), (.10, .14, .14), (.17, .14, .14), (.20, .07, .07), (.21, 0, 0)], at=(x, y, z), sides=6)


@model
def flower_box():  # 2 by .7 metres
    box("white", (0, 0, .17), (1.96, .68, .34), .04)
    box("green", (0, 0, .36), (1.80, .54, .12), .05)
    tulips([(-.78 + i * .195, (-.15, .14)[i % 2], .38) for i in range(9)], ("red", "yellow"))


@model
def flower_ring():
    cyl("white", (0, 0, .13), .74, .26, .04, sides=16)
    cyl("green", (0, 0, .27), .62, .08, .03, sides=16)
    tulips([(c * .46, s * .46, .27) for c, s in (circle(i / 8) for i in range(8))], ("pink", "white"))
    cyl("bark", (0, 0, .45), .05, .5, 0, sides=6)
    for z, size in ((.74, .28), (1.08, .20)):
        ball("lime", (0, 0, z), size, sides=10, rings=6)


@model
def flower_star():  # 3 metres wide, for the garden: a badge of flowers
    cyl("white", (0, 0, .07), 1.5, .14, .04, sides=20)
    cyl("green", (0, 0, .13), 1.36, .06, .02, sides=20)
    plate("yellow", "star", (0, 0, .20), 2.35, .12, .03, (0, 0, 0))
    tulips([(c * r, s * r, .25) for i in range(10) for r in [(.98, .50)[i % 2]] for c, s in [circle(.25 + i / 10)]], ("orange", "red"))
    cyl("royal", (0, 0, .28), .34, .08, .02, sides=12)


@model
def hedge():  # 2 metres
    box("forest", (0, 0, .06), (1.9, .46, .12), .02)
    for i in range(4):
        ball(("green", "meadow")[i % 2], (-.73 + i * .487, 0, .40), (.34, .30, .36), sides=8, rings=5, square=2.8)


@model
def street_bench():  # with a place for plants at each end
    for y in (-.20, .0, .20):
        box("plank", (0, y, .43), (1.5, .17, .07), .02)
    for x in BOTH:
        box("white", (x * .90, 0, .28), (.52, .60, .56), .05)
        ball("green", (x * .90, 0, .62), (.25, .27, .22), sides=8, rings=5)
        tulips([(x * .90 - .10, -.10, .72), (x * .90 + .10, .04, .78)], ("pink", "yellow"))


@model
def lantern():
    cyl("royal", (0, 0, .12), .20, .24, .04, top=.13, sides=10)
    tube("royal", [(0, 0, .2), (0, 0, 2.12)], .05)
    tube("royal", [(-.40, 0, 1.98), (-.40, 0, 1.80), (.40, 0, 1.80), (.40, 0, 1.98)], .035)
    for x, z in ((-.40, 2.10), (.40, 2.10), (0, 2.30)):
        ball("yellow", (x, 0, z), .17, sides=8, rings=5)
        cyl("royal", (x, 0, z + .15), .10, .05, 0, top=.05, sides=8)


@model
def fountain():
    """3 metres wide, with a duck."""
    cyl("white", (0, 0, .20), 1.5, .40, .06, sides=20)
    cyl("water", (0, 0, .40), 1.30, .02, 0, sides=20)
    cyl("white", (0, 0, .65), .16, .60, 0, top=.12, sides=8)
    loft("white", [(.86, .14, .14), (1.06, .62, .62), (1.12, .62, .62)], sides=14)
    cyl("water", (0, 0, 1.115), .54, .02, 0, sides=14)
    loft(["white", "water"], [(1.1, .34, .34), (1.2, .16, .16), (1.65, .13, .13), (1.85, .26, .26), (2.0, .20, .20), (2.08, 0, 0)], sides=10)
    for k in range(2):  # at rest the drops lie in the upper bowl
        with node(f"drops_{k + 1}", (0, 0, 1.1)):
            for i in range(6):
                c, s = circle((i + k / 2) / 6)
                ball("white", (c * .64, s * .64, 1.06), (.07, .07, .10), sides=6, rings=4)
    with node("duck", (0, 0, .4)):
        ball("yellow", (.95, -.55, .48), (.17, .12, .11), sides=8, rings=5)
        ball("yellow", (.82, -.55, .64), .09, sides=8, rings=5)
        ball("orange", (.72, -.55, .63), (.05, .04, .02), sides=6, rings=3)
    clip("Work", 8, lambda t: dict(duck=(0, 0, -t * 360)) | {f"drops_{k + 1}_at": (0, 0, -.75 * ((t * 8 + k / 2) % 1) ** 2) for k in range(2)})


@stages(2)
def bus_stop(stage):  # 3 by 1 metres at the street
    for x in (-.9, .1):
        box("iron", (x, .16, .20), (.10, .40, .40), .02)
    for y in (.06, .26):
        box("wood", (-.4, y, .42), (1.7, .17, .07), .02)
    tube("white", [(1.24, -.1, 0), (1.24, -.1, 2.0)], .045)
    with moved((1.24, -.16, 2.15), (60, 0, 0)):  # a bus from the front
        plate("royal", [(-1, -1), (1, -1), (1, 1), (-1, 1)], (0, 0, 0), .50, .06, .02, (0, 0, 0))
        box("white", (0, .01, .04), (.34, .34, .03), 0)
        box("ink", (0, .06, .06), (.27, .14, .02), 0)
        for x in BOTH:
            cyl("yellow", (x * .10, -.09, .06), .035, .02, 0, sides=6)
            box("white", (x * .11, -.19, .04), (.07, .06, .03), 0)
    if stage == 2:
        for x in (-1.44, .84):
            tube("royal", [(x, .42, 0), (x, .42, 2.0)], .05)
        box("water", (-.30, .44, .95), (2.24, .04, 1.1), 0)
        with moved((-.30, .10, 2.04), (6, 0, 0)):
            box("orange", (0, 0, 0), (2.38, .80, .10), .04)
            for x in (-.7, 0, .7):
                box("white", (x, 0, .045), (.22, .76, .03), 0)


# --- The sheet -------------------------------------------------------------------------------------------------------

SHEET = """
    cell/1 cell/2 cell/3 cell/4 cell/5
    first_bed_* second_bed_* cell_rug_* bed_light bed_light/occupied bed_light/dirty wall_shelf house_plant
    washroom_* table_corner_* television_* cleaner_cart_* trash_box cleaner_closet_*
    queue_mark runner lockers photo_* *_place_* gym_*
    block_sign_* room_sign_*
    robe_washer_* towel_press_* stove_* lab_bench_* shelf_* office_safe_* director_desk_*
    cleaners_stand_* expedition_stand_*
    bus_stop_* lantern flower_* street_bench fountain hedge
"""
GUESTS = dict(
    first_bed_2=("prisoner_4", "Rest"), second_bed_3=("prisoner_1", "Rest"), photo_corner_2=("prisoner_3", "Photo"), shower_place_1=("prisoner_6", "Shower"),
    canteen_place_2=("prisoner_5", "Eat"), aid_place_2=("prisoner_2", "Sit"), gym_boards=("prisoner_2", "Run"), gym_hoop=("prisoner_6", "Idle"))
STOCK = dict(shelf_robes=("shower_robe", 2), shelf_towels=("towel", 3), shelf_pots=("pot", 6), shelf_medkits=("medkit", 8))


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
    things = [(f"first_bed_{min(stage, 3)}", -1.4, -.98, 0), (f"second_bed_{min(stage - 1, 3)}", -1.4, .96, 0), (f"washroom_{min(stage - 2, 3)}", 1.36, -1.36, -90),
              (f"table_corner_{stage - 2}", 1.36, 1.36, 0), (f"television_{stage - 2}", -1.9, 0, 62)][:stage]
    for name, x, y, turn in things + [(f"cell_rug_{stage - 2}", .05, 0, 90)] * (stage > 2):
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
        things.append(studio.show(build(who), place, clip=act, time=.3))
    return things


if __name__ == "__main__":
    studio.make("rooms", SHEET, exhibit, wide=27, gap=.5)
