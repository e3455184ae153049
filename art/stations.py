"""Machines and facilities: `blender -b --python stations.py -- [NAME ...]` writes content/models/stations.

A machine stands on 2 by 2 metres: goods go into the blue funnel on the left and pop out of the yellow box on the right,
like toast. The empty nodes `in` and `out` mark both places.
"""
import os
import sys

sys.path.append(os.path.dirname(os.path.abspath(__file__)))
from kit import *
import characters
import props
import studio


# --- Shared parts of machines ----------------------------------------------------------------------------------------

LEFT, RIGHT, NEAR = -.67, .68, -.60  # x of the way in, x of the way out, y of both


def foot(stage):
    """The plate below a machine. Improved machines stand on blue with a gold edge."""
    box(("steel", "gold")[stage - 1], (0, 0, .05), (2, 2, .10), .03)
    box(("slate", "royal")[stage - 1], (0, 0, .09), (1.84, 1.84, .04), 0)


def body(colour, deep, high, rim="white"):
    """The housing at the back, up to the wall behind it."""
    y = 1 - deep / 2 - .06
    box(colour, (0, y, high / 2 + .08), (1.86, deep, high), .08)
    box(rim, (0, y, high + .07), (1.92, deep + .06, .10), .03)
    box(colour, (0, y, high + .08), (1.68, deep - .18, .10), 0)


def funnel():
    loft(["blue", "blue", "white", "white", "navy"], [(.1, .20, .20), (.34, .20, .20), (.70, .44, .44), (.80, .44, .44), (.80, .35, .35), (.64, .30, .30)],
         at=(LEFT, NEAR, 0), sides=4, sharp=20)
    mark("in", (LEFT, NEAR, .9))


def lumps(colour, size=.13):
    """What lies in the funnel."""
    for x, y, z, turn in ((-.10, -.08, .74, 10), (.11, -.04, .76, 50), (0, .12, .80, 30)):
        box(colour, (LEFT + x, NEAR + y, z), (size * 1.6, size * 1.4, size * 1.3), .03, rot=(turn, 20, turn))


def logs():
    for x, y, tall in ((-.11, -.08, .46), (.12, -.05, .38), (0, .13, .56)):
        cyl("bark", (LEFT + x, NEAR + y, .66 + tall / 2), .105, tall, 0, sides=8)
        cyl("plank", (LEFT + x, NEAR + y, .66 + tall), .085, .03, 0, sides=8)


POP = tween({0: dict(product_at=(0, 0, 0)), .62: dict(product_at=(0, 0, 0)), .72: dict(product_at=(0, 0, .56)), .82: dict(product_at=(0, 0, .36)), 1: dict(product_at=(0, 0, .36))})


@contextmanager
def toaster():
    """The way out. What is drawn inside, at height 0, waits in the box and pops up with the clip `Work`."""
    box("yellow", (RIGHT, NEAR, .30), (.60, .60, .44), .06)
    box("ink", (RIGHT, NEAR, .525), (.46, .42, .02), 0)
    plate("white", "arrow", (RIGHT, NEAR - .30, .30), .28, .03, 0, rot=(90, 90, 0))
    mark("out", (RIGHT, NEAR, .8))
    with node("product", (RIGHT, NEAR, .18)):
        yield RIGHT, NEAR, .18


def work(seconds, pose):
    """The machine runs: `pose` moves its own parts, one product pops up."""
    clip("Work", seconds, lambda t: dict(pose(t), **POP(t)))


def chimney(x, y, z, height, colour="iron", band="red"):
    with node("chimney", (x, y, z)):
        cyl(colour, (x, y, z + height / 2), .15, height, 0, sides=10)
        cyl(band, (x, y, z + height * .62), .165, height * .2, 0, sides=10)
        cyl(colour, (x, y, z + height), .20, .12, .03, sides=10)
        mark("smoke", (x, y, z + height + .1))


def eyes(at, size=.12, apart=.17, look=(0, 0)):
    """Some machines look at you."""
    x, y, z = at
    for side in BOTH:
        ball("white", (x + side * apart, y, z), (size, size * .6, size), sides=10, rings=5)
        ball("ink", (x + side * apart + look[0], y - size * .45, z + look[1]), (size * .5, size * .3, size * .5), sides=8, rings=4)


def ingot(colour, at, turn=0):
    loft(colour, [(0, .25, .16), (.15, .19, .11)], at, (0, 0, turn), 4)


SAW = [(c * r, s * r) for i in range(30) for r in [(1, .84)[i % 2]] for c, s in [circle((i + i % 2 * .7) / 30)]]
ARCH = [(-1, -1), (1, -1)] + [(c, s) for c, s in [circle(i / 16) for i in range(9)]]
FLAME = [(0, 1), (.22, .45), (.46, .62), (.62, .05), (.50, -.65), (.20, -1), (-.20, -1), (-.50, -.65), (-.60, 0), (-.30, .25)]


# --- Wood ------------------------------------------------------------------------------------------------------------

@stages(2)
def sawmill(stage):  # logs become planks
    foot(stage)
    body("red", .78, .92)
    box("maroon", (0, -.44, .36), (.58, .96, .52), .04)
    box("silver", (0, -.38, .64), (.64, 1.16, .07), .02)
    size = (1.2, 1.5)[stage - 1]
    with node("blade", (0, -.10, .95)):
        plate(("silver", "yellow")[stage - 1], SAW, (0, -.10, .95), size, .07, 0)
        cyl("red", (0, -.10, .95), .2, .14, .02, rot=FRONT)
        for turn in range(3):
            c, s = circle(turn / 3)
            cyl("steel", (c * size * .32, -.14, .95 + s * size * .32), .07, .03, 0, rot=FRONT, sides=6)
    with node("log", (0, -.42, .80)):
        cyl("bark", (0, -.42, .80), .14, .62, 0, rot=(0, 90, 0), sides=8)
        for side in BOTH:
            cyl("plank", (side * .31, -.42, .80), .115, .03, 0, rot=(0, 90, 0), sides=8)
    chimney(.62, .55, 1.0, (.45, .7)[stage - 1], ("silver", "gold")[stage - 1], ("iron", "white")[stage - 1])
    funnel()
    logs()
    with toaster() as (x, y, z):
        for i in range(3):
            box(("wood", "plank")[i % 2], (x, y - .13 + i * .13, z + .18), (.40, .09, .36 - i % 2 * .04), .015)
    work(2, lambda t: dict(blade=(0, t * 720, 0), log_at=(.10 * wave(t), 0, 0), chimney=(0, 3 * wave(t, 4), 0)))


@stages(2)
def debarker(stage):  # logs become pillars
    foot(stage)
    metal = ("silver", "gold")[stage - 1]
    high, thick = (1.22, 1.34)[stage - 1], (1, 1.25)[stage - 1]
    body("green", 1.0, .76)
    for side in BOTH:
        box("forest", (side * .82, .44, high - .04), (.26, .60, .74), .06)
        cyl(metal, (side * .66, .44, high), .27 * thick, .12, .02, rot=(0, 90, 0), sides=8)
    with node("log", (0, .44, high)):
        cyl("bark", (-.32, .44, high), .24 * thick, .60, 0, rot=(0, 90, 0), sides=8)
        for x in (-.5, -.25):
            box("cocoa", (x, .44, high), (.12, .47 * thick, .07), 0, rot=(x * 90, 0, 0))
        loft("white", [(0, .15, .15), (.44, .15, .15), (.48, .24, .24), (.62, .24, .24)], (0, .44, high), (0, 90, 0), 8)
    with node("plane", (0, .1, high)):
        box("yellow", (0, .08, high - .10), (.26, .20, .60), .04)
        box(metal, (0, .20, high), (.34, .12, .12), 0)
    loft(["forest", "forest", "white", "white", "forest"], [(.1, .36, .36), (.40, .42, .42), (.46, .42, .42), (.46, .35, .35), (.36, .33, .33)], (0, -.50, 0), sides=4, sharp=20)
    with node("chips", (0, -.50, .36)):
        loft(["sand", "plank"], [(.34, .30, .30), (.50, .20, .20), (.62, .03, .03)], (0, -.50, 0), sides=7)
    funnel()
    logs()
    with toaster() as (x, y, z):
        loft("white", [(0, .19, .19), (.07, .19, .19), (.08, .12, .12), (.32, .12, .12), (.33, .19, .19), (.40, .19, .19)], (x, y, z - .04), sides=4)
    work(2, lambda t: dict(log=(t * 720, 0, 0), plane_at=(.28 * wave(t), 0, 0), chips_at=(0, 0, .03 * wave(t, 4))))


# --- Metal -----------------------------------------------------------------------------------------------------------

@stages(2)
def furnace(stage):  # scrap becomes ingots
    foot(stage)
    high, wide = (1.20, 1.42)[stage - 1], (.80, .88)[stage - 1]
    rim = ("iron", "gold")[stage - 1]
    loft(["rust", "maroon", "rust", rim, rim, "orange"], [(.1, wide, wide), (.45, wide * 1.02, wide * 1.02), (.58, wide * 1.02, wide * 1.02), (high, wide * .92, wide * .92),
         (high + .14, wide * .96, wide * .96), (high + .14, wide * .78, wide * .78), (high + .06, wide * .76, wide * .76)], at=(0, .10, 0), sides=14)
    with node("melt", (0, .1, high)):
        for x, y, size in ((-.22, .12, .26), (.24, -.12, .20), (.16, .30, .14)):
            cyl("yellow", (x, .1 + y, high + .07), size, .03, 0, sides=8)
    with node("bubble", (-.1, 0, high)):
        ball("yellow", (-.04, -.12, high + .06), .13, sides=8, rings=5)
    plate(rim, ARCH, (0, -.68, .52), (.72, .80), .20, .03)
    plate("yellow", ARCH, (0, -.77, .46), (.50, .62), .06, 0)
    for name, x, size, colour in (("flame_1", -.09, .46, "orange"), ("flame_2", .10, .36, "red")):
        with node(name, (x, -.82, .18)):
            plate(colour, FLAME, (x, -.82, .17 + size / 2), (size * .8, size), .04, 0)
    chimney(.62, .72, .1, high + (.7, 1.0)[stage - 1], ("iron", "royal")[stage - 1], ("red", "gold")[stage - 1])
    funnel()
    lumps("grey")
    with toaster() as (x, y, z):
        for i in range(2):
            ingot("ash", (x, y - .10 + i * .20, z))
        ingot("white", (x, y, z + .16))
    work(2, lambda t: dict(flame_1=(0, 12 * wave(t, 3), 0), flame_2=(0, 14 * wave(t, 4), 0), chimney=(0, 2 * wave(t, 4), 0),
                           bubble_at=(0, 0, .07 * wave(t, 2)), melt=(0, 0, 20 * wave(t))))


@stages(2)
def press(stage):  # ingots become sheets
    foot(stage)
    metal = ("silver", "gold")[stage - 1]
    high = (1.62, 1.86)[stage - 1]
    box("blue", (0, .16, .34), (1.80, 1.40, .50), .06)
    box("silver", (0, .0, .62), (1.30, .96, .08), .02)
    for side in BOTH:
        box("royal", (side * .78, .44, high / 2 + .1), (.30, .62, high), .05)
    box("royal", (0, .48, high + .04), (1.94, .84, .42), .08)
    for i in range(7):
        box(("yellow", "ink")[i % 2], (-.72 + i * .24, .05, high + .04), (.24, .04, .26), 0)
    with node("wheel", (0, .48, high + .28)):
        plate(metal, "gear", (0, .48, high + .32), .72, .12, .02, rot=(0, 0, 0))
        cyl("red", (0, .48, high + .40), .13, .08, .02, sides=8)
    with node("ram", (0, .2, 1.2)):
        cyl("silver", (0, .30, 1.45), .17, .6, 0, sides=10)
        box(metal if stage > 1 else "yellow", (0, .08, 1.12), (1.08, .80, .28), .05)
        box("ink", (0, .08, .98), (1.00, .72, .06), 0)
    funnel()
    for i in BOTH:
        ingot("ash", (LEFT, NEAR + i * .11, .68), i * 6)
    ingot("white", (LEFT, NEAR, .83), 20)
    with toaster() as (x, y, z):
        for i in range(3):
            box(("silver", "white")[i % 2], (x, y - .12 + i * .12, z + .18), (.42, .05, .36 - i % 2 * .04), 0)
    ram = tween({0: dict(ram_at=(0, 0, 0)), .3: dict(ram_at=(0, 0, 0)), .42: dict(ram_at=(0, 0, -.28)), .55: dict(ram_at=(0, 0, -.28)), 1: dict(ram_at=(0, 0, 0))})
    work(1.6, lambda t: dict(ram(t), wheel=(0, 0, t * 90)))


# --- Plastics --------------------------------------------------------------------------------------------------------

def cork(at, size=1.0, sides=8):
    x, y, z = at
    loft(["tan", "peach", "peach"], [(0, .11 * size, .11 * size), (.24 * size, .15 * size, .15 * size), (.26 * size, .13 * size, .13 * size)], (x, y, z), sides=sides)


@stages(2)
def cork_forming(stage):  # plastic becomes caps
    foot(stage)
    metal = ("silver", "gold")[stage - 1]
    size = (2.1, 2.9)[stage - 1]
    body("purple", .80, .98)
    with node("big_cork", (0, .55, 1.1)):
        cork((0, .55, 1.08), size, 12)
        for x, y in ((-.05, .04), (.06, -.02), (-.01, -.07)):
            cyl("brown", (x * size, .55 + y * size, 1.08 + .26 * size), .015 * size, .02, 0, sides=5)
    cyl("violet", (0, -.34, .30), .36, .42, .04)
    with node("table", (0, -.34, .54)):
        cyl("white", (0, -.34, .56), .40, .08, .02, sides=14)
        for i in range(6):
            c, s = circle(i / 6)
            cork((c * .27, s * .27 - .34, .60), .8)
    with node("stamp", (0, -.05, 1.06)):
        cyl(metal, (0, -.07, 1.02), .12, .26, .03, sides=10)
        box("yellow", (0, .05, 1.16), (.30, .36, .14), .03)
    funnel()
    lumps("sky")
    with toaster() as (x, y, z):
        for i in BOTH:
            cork((x + i * .12, y + i * .04, z), 1.0)
    def run(t):
        beat = t * 3 % 1  # three strokes a round: the table turns on while the stamp is up
        return dict(table=(0, 0, (t * 3 // 1 + min(beat * 2, 1)) * 60), stamp_at=(0, 0, -.12 * max(wave(beat - .5), 0)), big_cork_at=(0, 0, .10 * abs(wave(t))))
    work(2.4, run)


@stages(2)
def tape_forming(stage):  # rubber becomes tape
    foot(stage)
    body("pink", .86, .78)
    size = (.60, .78)[stage - 1]
    for side in BOTH:
        box(("iron", "royal")[stage - 1], (side * .16, .66, 1.0), (.12, .30, .70), .03)
    middle = (0, .26, .68 + size)
    with node("roll", middle):
        cyl("yellow", middle, size, .40, .05, rot=FRONT, sides=16)
        cyl("gold", (0, .05, middle[2]), size * .84, .04, 0, rot=FRONT, sides=16)
        cyl("brown", (0, .03, middle[2]), size * .52, .06, 0, rot=FRONT)
        cyl("cocoa", (0, .0, middle[2]), size * .36, .06, 0, rot=FRONT, sides=10)
        for turn in range(3):
            c, s = circle(turn / 3)
            box("white", (c * size * .68, .025, middle[2] + s * size * .68), (size * .30, .03, .07), 0, rot=(0, -turn * 120, 0))
    box("maroon", (0, -.46, .28), (.56, .80, .36), .05)
    with node("roller", (0, -.46, .56)):
        cyl("silver", (0, -.46, .56), .17, .66, .02, rot=FRONT, sides=8)
        box("red", (0, -.46, .56), (.10, .60, .35), 0)
    funnel()
    for turn, z in ((12, .74), (-14, .84)):
        torus("ink", (LEFT, NEAR, z), .19, .085, rot=(turn, turn, 0), sides=10)
    with toaster() as (x, y, z):
        cyl("yellow", (x, y, z + .19), .20, .20, .03, rot=FRONT, sides=10)
        cyl("brown", (x, y, z + .19), .10, .22, 0, rot=FRONT, sides=8)
    work(2, lambda t: dict(roll=(0, t * 360, 0), roller=(0, t * 720, 0)))


# --- Water and ice ---------------------------------------------------------------------------------------------------

def hand_pump():
    """Where the warden pumps: the lever moves with the clip `Pump`."""
    cyl("red", (LEFT, NEAR, .42), .16, .62, .03, sides=10)
    cyl("white", (LEFT, NEAR, .76), .20, .10, .02, sides=10)
    with node("lever", (LEFT, NEAR, .84)):
        tube("iron", [(LEFT + .14, NEAR, .80), (LEFT, NEAR, .90), (LEFT - .24, NEAR, 1.06)], .045, sides=5)
        ball("yellow", (LEFT - .23, NEAR, 1.05), .085, sides=8, rings=5)
    mark("in", (LEFT, NEAR, .9))
    clip("Pump", .8, lambda t: dict(lever=(0, 25 - 25 * math.cos(t * math.tau), 0)))


@stages(2)
def water_tower(stage):  # pumps water
    foot(stage)
    low, high, wide = ((2.1, 3.4, .80), (2.6, 4.5, .88))[stage - 1]
    leg, band = (("royal", "white"), ("white", "gold"))[stage - 1]
    back = .11
    for x in BOTH:
        for y in (-.22, .88):
            tube(leg, [(x * .86, y, .1), (x * .52, back + (y - back) * .6, low)], .085)
    for side in BOTH:
        tube("steel", [(side * .80, -.20, .75), (-side * .60, -.10, 1.8)], .035, sides=4)
    tube("sky", [(0, back, .1), (0, back, low)], .12)
    loft(["sky", band, "sky", band, "blue"], [(low - .12, wide * .84, wide * .84), (low + .12, wide, wide), (low + .24, wide, wide), (high - .2, wide, wide), (high, wide, wide), (high + .02, wide * .9, wide * .9)], at=(0, back, 0), sides=14)
    with node("roof", (0, back, high)):
        cyl("red", (0, back, high + .30), wide * 1.02, .60, .05, top=.12, sides=14)
        ball("yellow", (0, back, high + .68), .14, sides=8, rings=5)
    size, z = (.66, .90)[stage - 1], (low + high) / 2 - .02
    plate("white", "drop", (0, back - wide, z), (size, size * 1.5), .12, 0)
    plate("blue", "drop", (0, back - wide - .07, z), (size * .70, size * 1.05), .05, 0)
    hand_pump()
    tube("steel", [(.2, NEAR + .1, .1), (.2, NEAR + .1, .78), (.52, NEAR, .80), (RIGHT, NEAR, .68)], .06)
    with node("tap", (.2, NEAR + .1, .82)):
        torus("red", (.2, NEAR + .1, .88), .15, .04, sides=8)
    loft(["yellow", "white", "white", "blue"], [(.1, .18, .18), (.40, .25, .25), (.44, .25, .25), (.44, .20, .20), (.37, .19, .19)], (RIGHT, NEAR, 0), sides=10)
    with node("drop", (RIGHT, NEAR, .6)):
        ball("water", (RIGHT, NEAR, .58), (.05, .05, .08), sides=6, rings=4)
    mark("out", (RIGHT, NEAR, .6))
    clip("Work", 1.5, lambda t: dict(roof_at=(0, 0, .05 * abs(wave(t))), tap=(0, 0, t * 360), drop_at=(0, 0, -.3 * (t * 3 % 1))))


def penguin(at):
    x, y, z = at
    ball("navy", (x, y, z + .26), (.20, .18, .28), sides=10, rings=6)
    ball("white", (x, y - .07, z + .21), (.14, .13, .20), sides=8, rings=5)
    eyes((x, y - .13, z + .40), .05, .07)
    cyl("orange", (x, y - .20, z + .34), .05, .10, 0, rot=FRONT, top=0, sides=5)
    for side in BOTH:
        ball("navy", (x + side * .20, y, z + .24), (.04, .08, .14), rot=(0, side * -24, 0), sides=6, rings=4)
        ball("orange", (x + side * .08, y - .10, z + .02), (.07, .10, .03), sides=6, rings=3)


@stages(2)
def refrigerator(stage):  # water becomes ice
    foot(stage)
    high = (1.25, 1.65)[stage - 1]
    edge = ("sky", "gold")[stage - 1]
    box("white", (0, .40, high / 2 + .1), (1.80, 1.08, high), .12)
    box(edge, (0, .40, high + .06), (1.86, 1.14, .12), .04)
    box("white", (0, .40, high + .09), (1.64, .92, .10), 0)
    with node("door", (-.50, -.16, .8)):
        box("sky", (0, -.18, high / 2 + .20), (1.0, .10, high - .30), .05)
        for i, turn in enumerate((0, 60, 120)):
            box("white", (0, -.235 - i * .006, high / 2 + .25), (.56, .03, .09), 0, rot=(0, turn, 0))
        tube("steel", [(.40, -.26, high / 2), (.40, -.26, high / 2 + .4)], .035, sides=5)
    with node("fan", (.46, .40, high + .1)):
        cyl("blue", (.46, .40, high + .16), .34, .08, .02)
        for turn in range(3):
            c, s = circle(turn / 3)
            box("white", (.46 + c * .16, .40 + s * .16, high + .22), (.24, .15, .04), 0, rot=(20, 0, turn * 120))
    with node("penguin", (-.45, .38, high + .12)):
        penguin((-.45, .38, high + .13))
    if stage > 1:
        for x, y, z in ((-.02, .66, .12), (-.08, .34, .12), (-.04, .50, .34)):
            box("water", (x, y, high + z + .10), (.24, .24, .24), .04, rot=(0, 0, x * 300))
    funnel()
    loft("blue", [(.6, .29, .29), (.74, .33, .33)], (LEFT, NEAR, 0), sides=4)
    with toaster() as (x, y, z):
        for i in BOTH:
            box("water", (x + i * .11, y + i * .04, z + .13), (.24, .24, .24), .04, rot=(0, 0, i * 12))
        box("white", (x, y, z + .34), (.22, .22, .20), .04, rot=(0, 0, 30))
    work(2.4, lambda t: dict(fan=(0, 0, t * 720), penguin_at=(0, 0, .14 * abs(wave(t))), penguin=(0, 8 * wave(t), 0)))
    clip("Open", .5, {0: dict(door=(0, 0, 0)), 1: dict(door=(0, 0, -100))})


# --- Oil and coal ----------------------------------------------------------------------------------------------------

NECK = [(-.95, .10), (-.55, .62), (0, 1), (.55, .95), (1, .55), (1, -.10), (.45, -.15), (.15, -1), (-.25, -1), (-.35, -.20)]


@stages(2)
def pumpjack(stage):  # pumps oil and nods like a bird
    foot(stage)
    paint, metal = (("orange", "silver"), ("red", "gold"))[stage - 1]
    top, big = (1.50, 1.90)[stage - 1], (1, 1.2)[stage - 1]
    for y in (.02, .66):
        for x in (-.46, .50):
            tube("iron", [(x, y, .1), (.04, .34, top)], .075)
    with node("beam", (.04, .34, top)):
        box(paint, (.16, .34, top + .10), (1.50, .34 * big, .30 * big), .05)
        cyl(metal, (.04, .34, top), .15, .62, .02, rot=FRONT, sides=10)
        plate(paint, NECK, (-.62, .34, top + .06), (.74, .98 * big), .40 * big, .04)
        for side in BOTH:
            ball("white", (-.60, .34 + side * .21 * big, top + .30 * big), (.15, .05, .15), sides=10, rings=5)
            ball("ink", (-.64, .34 + side * .25 * big, top + .28 * big), (.07, .03, .07), sides=8, rings=4)
        box("iron", (.86, .34, top + .02), (.26, .44 * big, .36 * big), .05)
    with node("rod", (-.64, .34, .6)):
        tube("steel", [(-.64, .34, .36), (-.64, .34, top - .30)], .04, sides=5)
    cyl("iron", (-.64, .34, .26), .18, .34, .03, sides=10)
    cyl(metal, (-.64, .34, .46), .12, .08, .02, sides=10)
    box("navy", (.62, .40, .38), (.60, .80, .56), .06)
    with node("crank", (.62, -.02, .70)):
        cyl(metal, (.62, -.04, .70), .36, .12, .02, rot=FRONT, sides=12)
        box(paint, (.62, -.12, .88), (.26, .08, .28), .02)
    with node("arm", (.80, .34, .8)):
        tube("steel", [(.80, .34, .6), (.80, .34, top)], .05, sides=5)
    hand_pump()
    loft(["red", "white", "red", "ink"], [(.1, .22, .22), (.32, .24, .24), (.40, .24, .24), (.62, .22, .22), (.63, .17, .17)], (RIGHT, NEAR, 0), sides=10)
    mark("out", (RIGHT, NEAR, .8))
    clip("Work", 2.4, lambda t: dict(beam=(0, 12 * wave(t), 0), rod_at=(0, 0, .14 * wave(t)), arm_at=(0, 0, -.15 * wave(t)), crank=(0, t * 360, 0)))


@stages(2)
def coal_station(stage):  # ashes become coal
    foot(stage)
    metal = ("yellow", "gold")[stage - 1]
    wide = (.46, .58)[stage - 1]
    z = .62 + wide
    box("steel", (0, .38, .36), (1.9, 1.10, .54), .06)
    for side in BOTH:
        box("steel", (side * .80, .38, z * .55), (.24, .70, z * .9), .05)
    plate("yellow", ARCH, (0, -.20, .40), (.56, .50), .08, 0)
    for name, x, size, colour in (("flame_1", -.10, .40, "orange"), ("flame_2", .10, .30, "red")):
        with node(name, (x, -.26, .18)):
            plate(colour, FLAME, (x, -.26, .17 + size / 2), (size * .8, size), .04, 0)
    with node("drum", (0, .38, z)):
        loft(["ink", metal, "ink", metal, "ink"], [(-.68, wide, wide), (-.52, wide, wide), (-.40, wide, wide), (.40, wide, wide), (.52, wide, wide), (.68, wide, wide)], (0, .38, z), (0, 90, 0), 12)
        for turn in range(6):
            c, s = circle(turn / 6)
            box("orange", (0, .38 + c * wide * .97, z + s * wide * .97), (.50, .08, .10), 0, rot=(turn * 60, 0, 0))
    chimney(.78, .76, .5, z, ("iron", "royal")[stage - 1], ("yellow", "gold")[stage - 1])
    funnel()
    loft("grey", [(.62, .32, .32), (.80, .24, .24), (.94, .05, .05)], (LEFT, NEAR, 0), sides=8)
    with toaster() as (x, y, z):
        for i, (dx, dy, dz) in enumerate(((-.11, -.07, .1), (.11, -.06, .1), (0, .10, .1), (0, 0, .27))):
            box("ink", (x + dx, y + dy, z + dz), (.20, .19, .18), .04, rot=(i * 20, 10, i * 50))
    work(2.4, lambda t: dict(drum=(t * 360, 0, 0), chimney=(0, 2 * wave(t, 4), 0), flame_1=(0, 12 * wave(t, 3), 0), flame_2=(0, 14 * wave(t, 4), 0)))


# --- Mine, copper and wire -------------------------------------------------------------------------------------------

def ore(at, size=1.0, turn=0):
    x, y, z = at
    ball("slate", (x, y, z), (.16 * size, .14 * size, .12 * size), rot=(0, 0, turn), sides=7, rings=4, square=2.6)
    ball("orange", (x - .03 * size, y - .07 * size, z + .06 * size), .075 * size, sides=6, rings=4)


@stages(2)
def crusher(stage):  # ore becomes copper; a hungry one
    foot(stage)
    lip = ("white", "gold")[stage - 1]
    up = (0, .22)[stage - 1]
    box("orange", (0, .24, .52 + up / 2), (1.5, 1.16, .84 + up), .08)
    for side in BOTH:
        box("orange", (side * .80, .32, 1.10 + up), (.14, 1.20, .62), .03, rot=(0, side * 16, 0))
        box(lip, (side * .89, .32, 1.42 + up), (.20, 1.26, .10), .03)
    box("orange", (0, .88, 1.10 + up), (1.56, .12, .60), .03)
    box(lip, (0, .90, 1.42 + up), (1.7, .18, .10), .03)
    for name, side in (("jaw_1", -1), ("jaw_2", 1)):
        with node(name, (side * .34, .32, 1.0 + up)):
            plate("silver", "gear", (side * .34, .32, 1.0 + up), .78, 1.0, 0)
    eyes((0, -.37, .76 + up), (.17, .20)[stage - 1], .24, (.02, .03))
    with node("ore", (0, .3, 1.4 + up)):
        ore((0, .30, 1.42 + up), 1.5)
    box("ink", (0, -.36, .42), (.7, .05, .18), 0)
    for i in range(5):
        plate("white", [(-1, 1), (0, -1), (1, 1)], (-.26 + i * .13, -.39, .44), (.12, .14), .03, 0)
    funnel()
    for x, y, z in ((-.08, -.06, .76), (.10, .02, .80), (-.02, .12, .84)):
        ore((LEFT + x, NEAR + y, z), .9, x * 400)
    with toaster() as (x, y, z):
        for i in BOTH:
            ingot("orange", (x, y + i * .10, z))
        ingot("orange", (x, y, z + .16))
    work(2, lambda t: dict(jaw_1=(0, t * 360, 0), jaw_2=(0, 22.5 - t * 360, 0), ore_at=(.05 * wave(t, 3), 0, .06 * wave(t, 4)), ore=(0, 30 * wave(t), 0)))


@stages(2)
def wire_spooler(stage):  # copper becomes wire
    foot(stage)
    size = (.52, .70)[stage - 1]
    z = .58 + size
    box("teal", (0, .42, .34), (1.8, 1.0, .50), .08)
    for side in BOTH:
        box("teal", (side * .80, .42, z * .6), (.16, .50, z * 1.2 - .1), .05)
        cyl("yellow", (side * .90, .42, z), .13, .08, .02, rot=(0, 90, 0), sides=8)
    with node("spool", (0, .42, z)):
        for side in BOTH:
            cyl(("white", "gold")[stage - 1], (side * .62, .42, z), size, .10, .02, rot=(0, 90, 0), sides=12)
        loft(["orange", "rust"] * 4, [(-.56 + i * .14, *(size * (.82, .74)[i % 2],) * 2) for i in range(9)], (0, .42, z), (0, 90, 0), 10)
        box("yellow", (0, .42, z + size * .80), (1.12, .10, .05), 0)
    tube("silver", [(-.70, -.22, .74), (.70, -.22, .74)], .04, sides=6)
    with node("guide", (0, -.24, .8)):
        box("royal", (0, -.22, .78), (.24, .20, .30), .04)
        torus("yellow", (0, -.24, 1.00), .10, .04, rot=FRONT, sides=8)
    funnel()
    for i in BOTH:
        ingot("orange", (LEFT, NEAR + i * .11, .68), i * 6)
    ingot("orange", (LEFT, NEAR, .83), 20)
    with toaster() as (x, y, z):
        for i in (0, 1):
            cyl("wood", (x, y, z + .03 + i * .30), .19, .06, 0, sides=10)
        cyl("orange", (x, y, z + .18), .15, .26, 0, sides=10)
    work(2, lambda t: dict(spool=(t * 360, 0, 0), guide_at=(.42 * wave(t), 0, 0)))


def rails(x, first, last):
    for side in BOTH:
        box("steel", (x + side * .34, (first + last) / 2, .10), (.08, last - first, .08), 0)
    for i in range(4):
        box("bark", (x, first + .2 + i * .34, .04), (1.0, .16, .08), 0)


@stages(2)
def mine(stage):  # 6 by 3 metres; the cart hangs in the node `cart`
    metal = ("wood", "gold")[stage - 1]
    loft(["steel", "slate", "slate", "green", "meadow"], [(0, 3.0, .92, .58), (.5, 2.96, .90, .59), (1.5, 2.75, .76, .66), (1.9, 2.70, .72, .68), (2.02, 2.74, .74, .68), (2.3, 2.3, .46, .72)], sides=14, square=4, sharp=40)
    loft(["steel", "slate", "green", "meadow"], [(0, 1.95, 1.0), (.75, 1.75, .86), (.95, 1.60, .74), (1.05, 1.64, .78), (1.25, 1.25, .50)], (-1.04, -.50, 0), sides=11, square=3, sharp=40)
    for x, y, z, size in ((-2.2, -1.26, .50, .20), (-.9, -1.42, .42, .26), (-1.5, -1.36, .70, .15), (.2, -1.24, .55, .17), (.70, -.34, 1.35, .22), (-2.4, -.12, 1.55, .20), (2.85, -.14, .9, .14)):
        ball("orange", (x, y, z), size, rot=(x * 50, 0, 30), sides=6, rings=4, square=2.6)
    copy("tree", (-.1, .75, 2.1), size=.6)
    if stage == 1:
        copy("bush", (-1.6, .75, 2.15), size=.9)
    else:  # a winding tower
        for side in BOTH:
            for y in (.35, 1.1):
                tube("royal", [(-1.7 + side * .55, y, 2.1), (-1.7 + side * .12, .72, 3.5)], .07, sides=5)
        with node("wheel", (-1.7, .50, 3.35)):
            torus("gold", (-1.7, .50, 3.35), .52, .09, rot=FRONT)
            for turn in (0, 60, 120):
                box("red", (-1.7, .50, 3.35), (1.0, .08, .09), 0, rot=(0, turn, 0))
            cyl("yellow", (-1.7, .46, 3.35), .15, .20, .02, rot=FRONT, sides=8)
    plate("ink", ARCH, (2, -.40, .70), (1.36, 1.40), .10, 0)
    for side in BOTH:
        box(metal, (2 + side * .76, -.44, .68), (.22, .30, 1.36), .03)
    box(metal, (2, -.44, 1.46), (1.96, .34, .26), .04)
    ball("yellow", (2, -.46, 1.58), (.32, .30, .30), sides=10, rings=6)
    cyl("yellow", (2, -.48, 1.62), .40, .05, .01)
    cyl("white", (2, -.76, 1.72), .10, .08, .02, rot=(80, 0, 0), sides=8)
    if stage > 1:
        for side in BOTH:
            cyl("royal", (2 + side * .76, -.62, 1.1), .04, .3, 0, sides=5)
            ball("yellow", (2 + side * .76, -.66, 1.0), .12, sides=8, rings=5)
        copy("gem", (-2.3, -1.2, .62), size=1.1)
        copy("gem", (-.3, -1.36, .48), size=.9)
    rails(2, -1.5, -.2)
    mark("cart", (2, -.92, .14))
    if stage > 1:
        clip("Work", 3, lambda t: dict(wheel=(0, t * 360, 0)))
    clip("Leave", 1.6, {0: dict(cart_at=(0, 0, 0)), 1: dict(cart_at=(0, 1.72, 0))})


@model
def mine_cart():  # `Fill` shows it empty at its start and full at its end
    loft(["iron", "blue", "white", "white", "navy"], [(.08, .44, .48), (.24, .54, .60), (.66, .66, .72), (.74, .66, .72), (.74, .57, .63), (.55, .52, .58)], sides=4, sharp=20)
    for name, y in (("wheels_1", -.28), ("wheels_2", .28)):
        with node(name, (0, y, .14)):
            for side in BOTH:
                cyl("ink", (side * .34, y, .14), .14, .08, .02, rot=(0, 90, 0), sides=8)
                cyl("yellow", (side * .39, y, .14), .06, .03, 0, rot=(0, 90, 0), sides=6)
    with node("ore", (0, 0, 0)):
        for i, (x, y, z) in enumerate(((-.16, -.22, .74), (.16, -.20, .76), (-.17, .18, .78), (.17, .20, .74), (0, 0, .84))):
            ore((x, y, z), 1.35, i * 70)
    clip("Fill", 1, {0: dict(ore_at=(0, 0, -.48)), 1: dict(ore_at=(0, 0, 0))})
    clip("Drive", 1, lambda t: dict(wheels_1=(t * 360, 0, 0), wheels_2=(t * 360, 0, 0)))


# --- Tools -----------------------------------------------------------------------------------------------------------

@stages(3)
def workbench(stage):  # 3 by 1 metres
    wood, leg = (("plank", "bark"), ("wood", "royal"), ("wood", "gold"))[stage - 1]
    for x in (-1.3, 1.3):
        box(leg, (x, 0, .35), (.20, .84, .70), .03)
    box(wood, (0, 0, .77), (3.0, 1.0, .14), .03)
    box(leg, (0, 0, .22), (2.5, .6, .08), 0)
    if stage > 1:
        box("royal", (0, .44, 1.30), (2.9, .10, .92), .03)
        box(("white", "gold")[stage > 2], (0, .44, 1.80), (3.0, .16, .10), .03)
        plate("silver", "gear", (-1.05, .36, 1.32), .56, .05, 0)
        tube("orange", [(-.45, .36, 1.02), (-.45, .36, 1.35)], .05, sides=6)
        tube("silver", [(-.45, .36, 1.32), (-.45, .36, 1.60)], .03, sides=5)
        plate("silver", [(-1, .5), (1, .15), (1, -.15), (-1, -.5)], (.25, .37, 1.42), (.80, .40), .04, 0)
        box("red", (.72, .36, 1.42), (.2, .07, .22), .02)
        box("red", (.85, -.02, .42), (.76, .78, .52), .04)
        for z in (.32, .54):
            box("yellow", (.85, -.42, z), (.36, .04, .06), 0)
    if stage > 2:
        for x in (-1.40, 1.40):
            ball("yellow", (x, .42, 1.92), .13, sides=8, rings=5)
        tube("gold", [(.55, .38, 1.78), (.55, .1, 2.0), (.55, -.12, 1.92)], .035)
        cyl("red", (.55, -.16, 1.86), .20, .16, .02, top=.08)
    box("red", (1.08, .06, .95), (.52, .34, .24), .04)  # the toolbox
    tube("iron", [(.92, .06, 1.05), (.96, .06, 1.16), (1.20, .06, 1.16), (1.24, .06, 1.05)], .03, sides=5)
    box("blue", (-1.12, -.24, .94), (.34, .28, .20), .03)  # the vice
    for y in (-.46, -.20):
        box("steel", (-1.12, y, 1.04), (.36, .09, .26), .02)
    tube("steel", [(-1.12, -.2, .96), (-1.12, -.62, .96)], .035, sides=5)
    box("iron", (.05, -.08, .90), (.56, .38, .12), .03)
    box("orange", (.05, -.10, .99), (.34, .16, .07), .015)
    with node("hammer", (.72, .02, 1.02)):
        tube("plank", [(.78, .0, 1.08), (.05, -.10, 1.24)], .035, sides=6)
        cyl("steel", (.05, -.10, 1.24), .11, .30, .03, rot=(0, 8, 0), sides=8)
    clip("Work", .9, {0: dict(hammer=(0, 26, 0)), .35: dict(hammer=(0, -3, 0)), .45: dict(hammer=(0, 2, 0)), 1: dict(hammer=(0, 26, 0))})


@stages(4)
def tool_point(stage):  # 3 by 1 metres; the node `tool` shows the hammer to come
    edge, mat = (("bark", "wood"), ("steel", "silver"), ("navy", "blue"), ("gold", "purple"))[stage - 1]
    box(edge, (0, 0, .06), (3, 1, .12), .03)
    box(mat, (0, 0, .12), (2.8, .82, .04), 0)
    loft("wood", [(.1, .36, .36), (.48, .30, .30)], sides=10)
    for z in (.2, .38):
        cyl("iron", (0, 0, z), .355, .05, 0, sides=10)
    box("iron", (0, 0, .56), (.54, .42, .16), .04)
    box("iron", (0, 0, .70), (.36, .28, .16), 0)
    box("steel", (-.04, 0, .86), (.96, .42, .20), .05)
    loft("steel", [(0, .18, .08), (.34, .02, .03)], (.42, 0, .88), (0, 90, 0), 8)
    if stage > 1:  # a forge
        box("rust", (-1.12, 0, .42), (.66, .78, .62), .04)
        box("iron", (-1.12, 0, .75), (.72, .84, .08), .02)
        with node("fire", (-1.12, 0, .78)):
            for x, y, size, colour in ((-.10, .08, .18, "red"), (.10, .0, .16, "orange"), (0, -.10, .13, "yellow")):
                cyl(colour, (x - 1.12, y, .78 + size), size, size * 2.4, 0, top=0, sides=6)
    if stage > 2:  # a grindstone
        for side in BOTH:
            box("bark", (1.06 + side * .18, .05, .42), (.08, .34, .62), .02)
        with node("stone", (1.06, .05, .78)):
            cyl("ash", (1.06, .05, .78), .36, .18, .03, rot=(0, 90, 0), sides=12)
            for turn in range(3):
                c, s = circle(turn / 3)
                box("slate", (1.06, .05 + c * .36, .78 + s * .36), (.19, .06, .06), 0)
    if stage > 3:
        for x in (-1.42, 1.42):
            cyl("gold", (x, .40, .7), .05, 1.2, 0, sides=6)
            ball("yellow", (x, .40, 1.36), .13, sides=8, rings=5)
        tube("pink", [(-1.42, .40, 1.26), (-.7, .42, 1.06), (.7, .42, 1.06), (1.42, .40, 1.26)], .05, sides=5)
    with node("turntable", (0, 0, 1.35)):
        mark("tool", (0, .34, 1.35))
    clip("Work", 4, lambda t: dict(turntable=(0, 0, t * 360), turntable_at=(0, 0, .06 * wave(t, 2)), stone=(t * 1440, 0, 0), fire=(0, 6 * wave(t, 5), 0)))


# --- Buildings -------------------------------------------------------------------------------------------------------

def awning(x, y, z, wide, colours=("red", "white")):
    count = round(wide / .34)
    for i in range(count):
        box(colours[i % 2], (x + (i + .5 - count / 2) * wide / count, y, z), (wide / count, .56, .07), 0, rot=(24, 0, 0))


def cog(name, colour, at, size, thick=.14):
    x, y, z = at
    with node(name, at):
        plate(colour, "gear", at, size, thick, .02, rot=(0, 0, 0))
        cyl("white", (x, y, z + thick * .6), size * .18, .06, .01, sides=10)


@stages(3)
def workshop(stage):  # 4 by 3 metres
    wall, roof = (("cream", "orange"), ("white", "orange"), ("white", "royal"))[stage - 1]
    high = (1.35, 1.6, 1.6)[stage - 1]
    box(("steel", "steel", "gold")[stage - 1], (0, 0, .05), (4, 3, .10), .03)
    box(wall, (0, .16, high / 2 + .05), (3.7, 2.5, high), .05)
    box("royal", (0, .16, .24), (3.76, 2.56, .30), .02)
    box(roof, (0, .16, high + .10), (3.9, 2.66, .18), .05)
    box("white" if stage > 1 else "cream", (0, .16, high + .16), (3.5, 2.26, .10), 0)
    with node("door", (.65, -1.1, high)):
        for i in range(5):
            box(("sky", "blue")[i % 2], (.65, -1.14, .24 + i * (high - .35) / 5), (1.7, .07, (high - .35) / 5), 0)
    box("ink", (.65, -1.08, high / 2), (1.74, .06, high - .14), 0)
    awning(.65, -1.30, high - .02, 2.0)
    box("water", (-1.1, -1.10, high * .60), (.80, .06, .48), .02)
    box("wood", (-1.1, -1.20, high * .60 - .30), (.94, .20, .08), 0)
    cog("cog_1", ("steel", "silver", "gold")[stage - 1], (.55, .10, high + .36), (1.5, 1.7, 1.7)[stage - 1])
    chimney(1.45, .95, high + .1, .7, "iron" if stage < 3 else "gold")
    if stage > 1:
        cog("cog_2", "orange" if stage == 2 else "red", (-.62, -.42, high + .36), .96)
    if stage > 2:  # a tower with a lamp
        box("white", (-1.25, .75, high + .65), (1.1, 1.1, 1.0), .05)
        box("royal", (-1.25, .75, high + 1.20), (1.3, 1.3, .16), .05)
        cyl("yellow", (-1.25, .75, high + 1.44), .30, .36, .04, sides=10)
        cyl("gold", (-1.25, .75, high + 1.70), .40, .22, .02, top=.05, sides=10)
        sign("purple", (-1.25, .17, high + .70), .66, "star", "yellow")
    else:
        sign("royal", (-.62, .80, high + .30), .8, "gear", "yellow", rot=(35, 0, 0))
    clip("Work", 3, lambda t: dict(cog_1=(0, 0, t * 90), cog_2=(0, 0, 22.5 - t * 180), chimney=(0, 3 * wave(t, 5), 0)))
    clip("Open", .6, {0: dict(door_at=(0, 0, 0)), 1: dict(door_at=(0, .1, high * .72))})


def mast(heights, wide, narrow, colours, crosses="silver"):
    """A lattice tower: four legs with a ring and crosses on each floor."""
    top = heights[-1]
    size = lambda z: wide + (narrow - wide) * z / top
    for number, (low, high) in enumerate(zip(heights, heights[1:])):
        a, b, colour = size(low), size(high), colours[number % len(colours)]
        for x in BOTH:
            for y in BOTH:
                tube(colour, [(x * a, y * a, low), (x * b, y * b, high)], .075, sides=4)
        for x in BOTH:
            tube(crosses, [(x * a, -a, low), (-x * b, -b, high)], .03, sides=3)
        tube(crosses, [(a, -a, low), (b, b, high)], .03, sides=3)
        tube(crosses, [(-a, -a, low), (-b, b, high)], .03, sides=3)
        tube(colour, [(-b, -b, high), (b, -b, high), (b, b, high), (-b, b, high)], .045, sides=4, closed=True)


def dish(at, size, colour="white"):
    x, y, z = at
    loft([colour, "silver", "silver"], [(0, size * .2, size * .2), (size * .42, size, size), (size * .40, size * .9, size * .9), (.06, size * .12, size * .12)], at, (60, 0, 0), 12)
    end = Vector(at) + Vector((0, -.87, .5)) * size * .75
    tube("steel", [at, end], .03, sides=4)
    ball("red", end, size * .13, sides=8, rings=5)


@stages(3)
def radio_tower(stage):  # a ruin, repaired, the pride of the yard
    box(("steel", "steel", "gold")[stage - 1], (0, 0, .08), (2, 2, .16), .04)
    box(("slate", "concrete", "royal")[stage - 1], (0, 0, .15), (1.8, 1.8, .06), 0)
    box(("rust", "white", "white")[stage - 1], (.42, -.56, .50), (.72, .56, .66), .05)
    box(("brown", "red", "red")[stage - 1], (.42, -.56, .86), (.82, .66, .10), .03)
    if stage == 1:
        mast((.15, 1.2), .78, .62, ("rust",), "brown")
        tube("brown", [(-.62, -.62, 1.2), (-.56, -.56, 2.0), (-.30, -.60, 2.2)], .07, sides=4)
        tube("rust", [(.62, .62, 1.2), (.52, .54, 2.3)], .07, sides=4)
        tube("brown", [(-.62, .62, 1.2), (-.95, .70, .5), (-.9, .2, .2)], .07, sides=4)
        with node("dish", (.52, .50, 2.2)):
            loft(["grey", "brown", "slate"], [(0, .12, .12), (.24, .58, .58), (.23, .50, .50), (.04, .07, .07)], (.35, .30, 1.75), (115, 20, 0), 10)
            box("white", (.30, .02, 1.70), (.42, .05, .10), 0, rot=(20, 40, 0))
            box("white", (.30, .01, 1.70), (.42, .05, .10), 0, rot=(20, -40, 0))
        tube("yellow", [(-.30, -.60, 2.2), (-.1, -.62, 1.7), (.1, -.60, 1.3)], .025, sides=4)
        clip("Work", 1.6, lambda t: dict(dish=(0, 5 * wave(t), 6 * wave(t))))
        return
    heights = (.15, 1.5, 2.7, 3.8) if stage == 2 else (.15, 1.6, 3.0, 4.3, 5.5)
    mast(heights, .80, (.34, .28)[stage - 2], ("red", "white"))
    top = heights[-1]
    box(("steel", "gold")[stage - 2], (0, 0, top + .05), (.9, .9, .12), .03)
    with node("dish", (0, 0, top + .1)):
        cyl("royal", (0, 0, top + .30), .12, .4, 0, sides=8)
        dish((0, -.08, top + .60), (.70, .86)[stage - 2])
    tube("silver", [(0, .25, top), (0, .25, top + 1.5)], .04, sides=5)
    with node("lamp", (0, .25, top + 1.55)):
        ball("red", (0, .25, top + 1.55), .15, sides=8, rings=5)
    if stage > 2:
        dish((-.60, -.46, 2.5), .40, "sky")
        plate("gold", "star", (0, -.52, 3.6), .8, .10, .02)
    clip("Work", 4, lambda t: dict(dish=(0, 0, 50 * wave(t)), lamp_at=(0, 0, .06 * wave(t, 4))))


@model
def air_drop():  # sinks from the sky, then the canopy slips off into the ground
    def crate():
        box("white", (0, 0, .42), (.84, .84, .76), .05)
        for side in BOTH:
            box("red", (side * .26, 0, .42), (.14, .88, .80), .03)
        box("royal", (0, 0, .08), (.94, .94, .14), .03)
        plate("yellow", "star", (0, -.43, .44), .36, .04, 0)
    with node("crate", (0, 0, 0)):
        crate()
        with node("lid", (0, .42, .80)):
            box("white", (0, 0, .84), (.90, .90, .12), .03)
            for side in BOTH:
                box("red", (side * .26, 0, .85), (.14, .94, .14), .03)
            plate("yellow", "star", (0, 0, .93), .46, .05, 0, rot=(0, 0, 0))
        with node("canopy", (0, 0, .9)):
            loft(["white", "red", "white", "red", "yellow"], [(2.5, 1.42, 1.42), (2.72, 1.40, 1.40), (3.0, 1.20, 1.20), (3.24, .86, .86), (3.38, .42, .42), (3.42, .12, .12)], sides=12, sharp=60)
            for i in range(4):
                c, s = circle((i + .5) / 4)
                tube("cream", [(c * .56, s * .56, .86), (c * 1.36, s * 1.36, 2.52)], .02, sides=3)
    fall = lambda t: min(t / .85, 1)
    clip("Parachute", 6, lambda t: dict(
        crate_at=(0, 0, 11 * (1 - fall(t)) ** 1.2), crate=(0, 9 * wave(t, 3) * (1 - fall(t)), 0),
        canopy_at=(0, 0, -3.6 * max(t - .87, 0) / .13)))
    clip("Open", .5, {0: dict(lid=(0, 0, 0), canopy_at=(0, 0, -3.6)), 1: dict(lid=(-105, 0, 0), canopy_at=(0, 0, -3.6))})


@model
def gas_station():  # fills the flamethrower
    box("iron", (0, 0, .06), (2, 1.3, .12), .03)
    for i in range(6):
        box(("yellow", "ink")[i % 2], (-.83 + i * .333, -.56, .125), (.333, .16, .02), 0)
    box("red", (.32, .12, .76), (.92, .66, 1.28), .08)
    box("white", (.32, .12, 1.44), (1.02, .76, .14), .04)
    with node("flame", (.32, .12, 1.5)):
        plate("orange", FLAME, (.32, .12, 2.04), (1.0, 1.14), .22, .03)
        plate("yellow", FLAME, (.32, -.01, 1.86), (.52, .66), .08, 0)
    box("white", (.32, -.22, .92), (.64, .04, .40), .015)
    with node("needle", (.32, -.25, .78)):
        box("red", (.32, -.26, .90), (.07, .03, .28), 0)
    box("ink", (.32, -.22, .48), (.54, .04, .24), 0)
    cyl("orange", (-.58, .14, .68), .32, 1.05, .10)
    cyl("white", (-.58, .14, .70), .33, .22, 0)
    cyl("iron", (-.58, .14, 1.26), .10, .14, .02, sides=8)
    tube("steel", [(-.58, .14, 1.3), (-.1, .14, 1.34), (.0, .14, 1.2)], .05)
    with node("hose", (.82, .0, 1.1)):
        tube("ink", [(.78, .06, 1.1), (.96, -.04, .85), (.92, -.18, .42), (.84, -.30, .68)], .055, sides=6)
        box("yellow", (.84, -.34, .80), (.12, .32, .15), .02, rot=(25, 0, 0))
    clip("Work", .8, lambda t: dict(needle=(0, 50 * wave(t), 0), hose=(0, 0, 5 * wave(t, 2)), flame=(0, 5 * wave(t), 0)))


def booster(colour, light, tool, at, size):
    """Step onto the ring and the tool hits harder. The middle stays free."""
    cyl(colour, (0, 0, .02), 1, .04, .01, sides=20)
    cyl(light, (0, 0, .035), .84, .02, 0, sides=20)
    cyl("white", (0, 0, .042), .60, .02, 0, sides=20)
    for side in BOTH:
        cyl(colour, (side * .62, .74, .80), .08, 1.5, 0, sides=8)
        ball("yellow", (side * .62, .74, 1.60), .14, sides=8, rings=5)
    with node("arrow", (0, .8, .7)):
        plate("white", "arrow", (0, .82, .74), (.98, 1.18), .06, 0)
        plate("lime", "arrow", (0, .77, .73), (.78, .94), .10, .01)
    with node("tool", (0, .74, 1.85)):
        copy(tool, at, (0, 0, -90), size)
    clip("Work", 2, lambda t: dict(tool=(0, 0, t * 360), tool_at=(0, 0, .08 * wave(t)), arrow_at=(0, 0, .07 * wave(t, 2))))


@model
def booster_hammer():
    booster("purple", "violet", "hammer_4", (.52, .74, 1.95), 1.4)


@model
def booster_flamethrower():
    booster("rust", "orange", "flamethrower", (.42, .74, 1.95), 1.8)


@model
def gate_2():  # takes the place of `gate`
    for side in BOTH:
        box("royal", (side * 2.2, 0, 1.35), (.52, .52, 2.7), .05)
        box("gold", (side * 2.2, 0, .16), (.66, .66, .32), .05)
        box("white", (side * 2.2, 0, 2.74), (.68, .68, .16), .04)
        ball("yellow", (side * 2.2, 0, 3.0), .20, sides=10, rings=6)
        plate("gold", "star", (side * 2.2, -.29, 1.7), .40, .06, 0)
    tube("white", [(-2.0, 0, 2.72), (-1.1, 0, 3.10), (0, 0, 3.24), (1.1, 0, 3.10), (2.0, 0, 2.72)], .11, sides=6)
    plate("gold", "badge", (0, -.10, 3.26), 1.0, .14, .03)
    plate("royal", "star", (0, -.20, 3.26), .56, .06, 0)
    with node("door", (0, .1, 0)):
        for z in (.2, 1.7):
            box("gold", (0, .1, z), (4, .12, .16), .02)
        for i in range(9):
            x = -1.84 + i * .46
            tube("white", [(x, .1, .2), (x, .1, 1.95)], .05, sides=6)
            cyl("gold", (x, .1, 2.04), .08, .18, 0, top=0, sides=5)
        cyl("royal", (0, .03, .95), .50, .10, .02, rot=FRONT, sides=14)
        plate("yellow", "star", (0, -.04, .95), .62, .05, 0)
    clip("Open", 1.2, {0: dict(door_at=(0, 0, 0)), 1: dict(door_at=(-3.7, 0, 0))})


# --- Halls -----------------------------------------------------------------------------------------------------------

@model
def floor_hall_wood():
    box("brown", (0, 0, -.06), (2, 2, .10), 0)
    for i in range(4):
        box("plank", (-.75 + i * .5, 0, -.03), (.46, 2, .06), .012)


@model
def floor_hall_metal():
    box("iron", (0, 0, -.06), (2, 2, .10), 0)
    for x in BOTH:
        for y in BOTH:
            box("slate", (x * .5, y * .5, -.03), (.96, .96, .06), .012)
            box("grey", (x * .5, y * .5, .002), (.30, .30, .006), 0, rot=(0, 0, 45))


@model
def floor_hall_plastics():
    box("grey", (0, 0, -.06), (2, 2, .10), 0)
    for x in BOTH:
        for y in BOTH:
            box(("white", "mint")[x == y], (x * .5, y * .5, -.03), (.97, .97, .06), .012)


@model
def floor_stripe():  # lies on a hall's floor along the way
    for i in range(5):
        plate(("yellow", "ink")[i % 2], [(-.6, -1), (1, -1), (.6, 1), (-1, 1)], (-.8 + i * .4, 0, .004), (.5, .24), .008, 0, rot=(0, 0, 0))


PIPES = ((1.08, "red"), (.82, "yellow"))


@model
def pipe():  # hangs on the front of `wall`
    for z, colour in PIPES:
        cyl(colour, (0, -.26, z), .085, 2, 0, rot=(0, 90, 0), sides=8)
        cyl("white", (0, -.26, z), .12, .12, .02, rot=(0, 90, 0), sides=8)


@model
def pipe_valve():
    pipe()
    with node("wheel", (.5, -.42, 1.08)):
        torus("royal", (.5, -.42, 1.08), .18, .04, rot=FRONT, sides=10)
        box("royal", (.5, -.42, 1.08), (.34, .05, .06), 0)
    cyl("steel", (.5, -.34, 1.08), .05, .16, 0, rot=FRONT, sides=6)
    clip("Work", 2, lambda t: dict(wheel=(0, t * 360, 0)))


@model
def pipe_end():  # goes down into the ground
    for z, colour in PIPES:
        x = .3 if colour == "red" else 0
        tube(colour, [(-1, -.26, z), (x - .12, -.26, z), (x, -.26, z - .12), (x, -.26, 0)], .085, sides=8)
        cyl("white", (x, -.26, .06), .14, .12, .02, sides=8)


# --- Building sites --------------------------------------------------------------------------------------------------

@model
def site_ground():  # 2 by 2 metres, put together to the size of what is built
    box("dune", (0, 0, .02), (2, 2, .06), .02)
    for x, y, size in ((-.4, .3, .34), (.45, -.35, .28), (.5, .55, .16)):
        cyl("tan", (x, y, .05), size, .01, 0, sides=8)
    for x in BOTH:
        for y in BOTH:
            cyl("wood", (x * .92, y * .92, .20), .05, .40, 0, sides=5)
            ball("red", (x * .92, y * .92, .42), .07, sides=6, rings=4)
    tube("white", [(-.92, -.92, .34), (.92, -.92, .34), (.92, .92, .34), (-.92, .92, .34)], .018, sides=3, closed=True)


@model
def site_planks():
    for z in range(3):
        for i in range(3 - (z == 2)):
            box(("wood", "plank")[(z + i) % 2], (0, -.30 + i * .30 + (z == 2) * .12, .14 + z * .12), (1.6, .27, .11), .015, rot=(0, 0, (z * 2 + i) % 3 - 1))
    for x in (-.5, .5):
        box("bark", (x, 0, .04), (.12, .86, .08), 0)


@model
def site_scaffold():  # 2 by 1 metres
    for x in BOTH:
        for y in BOTH:
            tube("steel", [(x * .92, y * .40, 0), (x * .92, y * .40, 2.3)], .045, sides=6)
        tube("red", [(x * .92, -.40, .2), (x * .92, .40, 1.1)], .03, sides=4)
    for z in (1.1, 2.0):
        for i in BOTH:
            box(("plank", "wood")[i > 0], (0, i * .21, z), (2, .39, .07), .015)
    for x in BOTH:
        tube("red", [(x * .92, .40, 1.1), (-x * .92, .40, 2.0)], .03, sides=4)
    for x in (-.30, -.02):
        tube("yellow", [(x, -.74, 0), (x, -.42, 1.25)], .03, sides=5)
    for i in range(4):
        tube("yellow", [(-.30, -.68 + i * .08, .26 + i * .28), (-.02, -.68 + i * .08, .26 + i * .28)], .025, sides=4)


@model
def site_crane():  # 1 by 1 metre, its arm reaches 2 metres to the front
    box("slate", (0, 0, .14), (1, 1, .28), .05)
    cyl("yellow", (0, 0, 1.5), .14, 2.6, 0, sides=8)
    for z in (.7, 1.5):
        cyl("ink", (0, 0, z), .15, .22, 0, sides=8)
    with node("arm", (0, 0, 2.8)):
        box("yellow", (0, -.70, 2.92), (.22, 2.7, .22), .04)
        box("red", (0, .62, 2.76), (.50, .44, .50), .05)
        cyl("yellow", (0, 0, 3.08), .20, .16, .03, sides=8)
        with node("hook", (0, -1.8, 2.8)):
            tube("ink", [(0, -1.8, 2.82), (0, -1.8, 1.95)], .022, sides=4)
            box("red", (0, -1.8, 1.90), (.20, .16, .20), .03)
            torus("silver", (0, -1.8, 1.66), .12, .045, rot=(90, 90, 0), sides=10, part=.7)
    clip("Work", 4, lambda t: dict(arm=(0, 0, 24 * wave(t)), hook=(0, 10 * wave(t + .1), 0)))


@model
def site_barrier():
    for x in BOTH:
        for y in BOTH:
            tube("steel", [(x * .72, y * .24, 0), (x * .72, 0, .92)], .035, sides=5)
    for z in (.50, .80):
        for i in range(5):
            box(("red", "white")[i % 2], (-.72 + i * .36, -.02, z), (.36, .08, .20), 0)
    for x in BOTH:
        ball("yellow", (x * .72, 0, 1.0), .10, sides=8, rings=5)


@model
def site_cement():
    def bag(x, y, z, turn):
        box("cream", (x, y, z), (.66, .42, .20), .07, rot=(0, 0, turn))
        box("blue", (x, y, z + .005), (.24, .425, .20), .05, rot=(0, 0, turn))
    bag(-.20, -.24, .11, 4)
    bag(-.16, .22, .11, -5)
    bag(-.18, 0, .30, 12)
    loft(["royal", "white", "white", "ash"], [(0, .22, .22), (.30, .28, .28), (.34, .30, .30), (.34, .25, .25), (.26, .24, .24)], (.48, .02, 0), sides=10)
    tube("wood", [(.48, 0, .26), (.66, .14, .92)], .03, sides=5)


@model
def site_cone():
    box("ink", (0, 0, .03), (.44, .44, .06), .02)
    loft(["orange", "white", "orange"], [(.05, .17, .17), (.24, .12, .12), (.40, .08, .08), (.58, .03, .03)], sides=10)


# --- The sheet -------------------------------------------------------------------------------------------------------

SHEET = """
    sawmill_* debarker_* furnace_* press_* cork_forming_* tape_forming_* crusher_* wire_spooler_* coal_station_*
    refrigerator_* pumpjack_* water_tower_* radio_tower_*
    workbench_* tool_point_*
    workshop_* gate_2 warden
    mine_* air_drop gas_station booster_*
    site_* pipe*
"""
HOLDING = dict(mine_1=dict(cart="mine_cart"), mine_2=dict(cart="mine_cart"),
               **{f"tool_point_{i}": dict(tool=f"hammer_{i}") for i in range(1, 5)})


def exhibit(name):
    return studio.at_work(name, **HOLDING.get(name, {}))


if __name__ == "__main__":
    studio.make("stations", SHEET, exhibit, wide=27)
