"""Things of the prison: `blender -b --python props.py -- [NAME ...]` writes content/models/props.

Floors and walls fit a grid of 2 metres. Walls are low, so that the camera sees into the rooms.
"""
import os
import sys

sys.path.append(os.path.dirname(os.path.abspath(__file__)))
from kit import *
import studio

WALL = 1.35


# --- Floors and walls ----------------------------------------------------------------------------------------------

def slabs(base, first, second, count, gap=.03):
    """A tile of 2 metres with its surface at height 0."""
    box(base, (0, 0, -.06), (2, 2, .10), 0)
    side = 2 / count
    for i in range(count * count):
        x, y = i % count, i // count
        box((first, second)[(x + y) % 2], ((x + .5) * side - 1, (y + .5) * side - 1, -.03), (side - gap, side - gap, .06), .012)


@model
def floor_yard(): slabs("dune", "sand", "sand", 1, .04)


@model
def floor_concrete(): slabs("grey", "concrete", "concrete", 2, .025)


@model
def floor_cell(): slabs("steel", "grey", "concrete", 4, .015)


@model
def floor_grass():
    box("green", (0, 0, -.05), (2, 2, .10), 0)
    for x, y, size in ((-.5, .4, .34), (.42, -.5, .42), (.62, .62, .18), (-.62, -.66, .16)):
        cyl("meadow", (x, y, 0), size, .008, 0, sides=9)


@model
def floor_road():
    box("steel", (0, 0, -.05), (2, 2, .10), 0)
    box("cream", (0, 0, 0), (.16, 1.1, .012), 0)


@model
def wall():
    box("sky", (0, 0, WALL / 2), (2, .22, WALL), 0)
    box("royal", (0, 0, .13), (2, .27, .26), .02)
    box("white", (0, 0, WALL), (2, .32, .12), .03)


@model
def wall_corner():  # a post, for every place where walls meet or end
    box("sky", (0, 0, WALL / 2), (.34, .34, WALL), .03)
    box("royal", (0, 0, .14), (.40, .40, .28), .03)
    box("white", (0, 0, WALL + .03), (.44, .44, .16), .04)


def bars(first, last, count, top=WALL - .05, bottom=.14):
    for i in range(count):
        x = first + (last - first) * i / (count - 1)
        tube("steel", [(x, 0, bottom), (x, 0, top)], .034)


@model
def barred_wall():
    bars(-.85, .85, 7)
    box("royal", (0, 0, .09), (2, .24, .18), .02)
    box("white", (0, 0, WALL), (2, .24, .12), .03)


@model
def barred_door():
    for side in BOTH:
        box("royal", (side * .9, 0, WALL / 2), (.2, .26, WALL), .03)
    box("white", (0, 0, WALL + .02), (2.02, .28, .14), .04)
    with node("door", (-.78, 0, 0)):
        bars(-.72, .72, 6, WALL - .1, .1)
        for z in (.1, .68, WALL - .12):
            box("steel", (0, 0, z), (1.54, .09, .1), .02)
        box("gold", (.6, 0, .68), (.24, .16, .24), .03)
        cyl("ink", (.6, -.085, .70), .035, .02, 0, rot=(90, 0, 0), sides=8)
    clip("Open", .5, {0: dict(door=(0, 0, 0)), .8: dict(door=(0, 0, 100)), 1: dict(door=(0, 0, 95))})


@model
def fence():
    for side in BOTH:
        cyl("steel", (side * .97, 0, .85), .05, 1.7, .02, sides=8)
        ball("gold", (side * .97, 0, 1.74), .07, sides=8, rings=5)
    for z in (.15, 1.55):
        tube("steel", [(-1, 0, z), (1, 0, z)], .035)
    with trim((.95, 0, 0), (1, 0, 0)), trim((-.95, 0, 0), (-1, 0, 0)):
        for i in range(-4, 5):
            for lean in BOTH:
                tube("grey", [(i * .35 - lean * .7, 0, .15), (i * .35 + lean * .7, 0, 1.55)], .014, sides=3)


@model
def gate():  # 4 metres wide: the bus must pass
    for side in BOTH:
        box("royal", (side * 2.2, 0, 1), (.42, .42, 2), .05)
        box("white", (side * 2.2, 0, 2.04), (.54, .54, .14), .04)
        ball("yellow", (side * 2.2, 0, 2.24), .15, sides=10, rings=6)
    with node("door", (0, .1, 0)):
        for z in (.2, 1.5):
            box("steel", (0, .1, z), (4, .1, .14), .02)
        for i in range(13):
            tube("steel", [(-1.86 + i * .31, .1, .2), (-1.86 + i * .31, .1, 1.5)], .035)
        for i in range(5):
            box(("yellow", "ink")[i % 2], (-1.6 + i * .8, .1, .85), (.8, .12, .24), 0)
    clip("Open", 1.2, {0: dict(door_at=(0, 0, 0)), 1: dict(door_at=(-3.7, 0, 0))})


# --- Cells ---------------------------------------------------------------------------------------------------------

def mattress(sheet, blanket, pillow="white", height=.45):
    box(sheet, (0, 0, height - .09), (.88, 1.9, .18), .06)
    box(blanket, (0, -.32, height - .06), (.94, 1.28, .17), .05)
    box(sheet, (0, .30, height - .035), (.95, .2, .15), .04)
    box(pillow, (0, .70, height + .03), (.62, .36, .14), .06)


@model
def cell_bed():
    for x in BOTH:
        for y in BOTH:
            tube("steel", [(x * .44, y * .95, 0), (x * .44, y * .95, (.52, .72)[y > 0])], .035)
        box("steel", (x * .44, 0, .24), (.06, 1.9, .08), .015)
    for y, z in ((-.95, .52), (.95, .72), (.95, .5)):
        tube("steel", [(-.44, y, z), (.44, y, z)], .035)
    mattress("cream", "slate")


@model
def cell_bed_2():
    box("wood", (0, 0, .2), (1.06, 2.04, .22), .04)
    for x in BOTH:
        for y in BOTH:
            box("bark", (x * .46, y * .95, .3), (.13, .13, (.6, 1.1)[y > 0]), .03)
            ball("gold", (x * .46, y * .95, (.64, .90)[y > 0]), .075, sides=8, rings=5)
    box("wood", (0, .98, .56), (.92, .1, .56), .05)
    plate("gold", "star", (0, .92, .70), .24, .05, 0)
    mattress("white", "purple", "yellow")


@model
def toilet():
    loft("white", [(0, .15, .18, .02), (.06, .14, .17, .02), (.2, .13, .15, .02), (.36, .22, .27, -.04), (.42, .23, .28, -.04)])
    loft("sky", [(.42, .24, .29, -.04), (.455, .24, .29, -.04), (.47, .21, .26, -.04)])
    loft("water", [(.47, .15, .19, -.05), (.476, .14, .18, -.05)])
    box("white", (0, .30, .52), (.46, .2, .44), .05)
    box("sky", (0, .30, .76), (.50, .24, .07), .025)
    cyl("gold", (0, .30, .81), .04, .04, .01, sides=8)


@model
def table():
    cyl("wood", (0, 0, .72), .62, .1, .03, sides=16)
    cyl("steel", (0, 0, .36), .08, .66, 0, sides=8)
    cyl("steel", (0, 0, .03), .32, .06, .02)
    for x in BOTH:
        cyl("blue", (x * .95, 0, .41), .22, .1, .03)
        cyl("steel", (x * .95, 0, .19), .05, .38, 0, sides=6)
        cyl("steel", (x * .95, 0, .02), .16, .04, .01, sides=8)


@model
def lamp():
    cyl("royal", (0, 0, .04), .2, .08, .03)
    cyl("royal", (0, 0, .65), .03, 1.2, 0, sides=6)
    cyl("yellow", (0, 0, 1.36), .3, .34, .03, top=.18)
    ball("white", (0, 0, 1.22), .1, sides=8, rings=5)


@model
def shower_cabin():
    box("white", (0, 0, .05), (1.2, 1.2, .10), .03)
    box("water", (0, 0, .105), (1.0, 1.0, .01), 0)
    box("sky", (0, .56, .9), (1.2, .1, 1.7), .03)
    for side in BOTH:
        box("water", (side * .56, 0, .66), (.08, 1.1, 1.2), .03)
        box("white", (side * .56, 0, 1.27), (.12, 1.16, .08), .02)
    tube("steel", [(0, .50, .8), (0, .46, 1.9), (0, .38, 1.99), (0, .20, 1.99)], .035)
    cyl("steel", (0, .18, 1.94), .16, .07, .02, top=.08)
    for side, colour in zip(BOTH, ("red", "blue")):
        cyl(colour, (side * .14, .48, .95), .07, .08, .02, rot=(90, 0, 0), sides=8)


# --- Registration and office ---------------------------------------------------------------------------------------

@model
def registration_desk():
    box("wood", (0, 0, .42), (1.8, .62, .84), .03)
    box("royal", (0, -.31, .42), (1.6, .05, .56), .02)
    plate("gold", "badge", (0, -.35, .42), .42, .05, .01)
    box("white", (0, 0, .88), (1.96, .80, .10), .035)
    box("ink", (-.5, .0, 1.18), (.52, .07, .36), .03, rot=(0, 0, 180))
    box("sky", (-.5, .042, 1.18), (.44, .01, .28), 0)
    box("steel", (-.5, 0, .97), (.10, .08, .10), 0)
    for i, colour in enumerate(("cream", "white", "cream")):
        box(colour, (.15, -.02, .945 + i * .025), (.30, .38, .022), 0, rot=(0, 0, i * 9 - 6))
    cyl("red", (.62, -.06, .97), .075, .08, .02, sides=10)
    cyl("wood", (.62, -.06, 1.07), .035, .14, .01, sides=8)


@model
def photo_camera():
    for i in range(3):
        c, s = math.cos(i * math.tau / 3 + math.pi / 2), math.sin(i * math.tau / 3 + math.pi / 2)
        tube("bark", [(c * .05, s * .05, 1.08), (c * .34, s * .34, 0)], .03)
    cyl("gold", (0, 0, 1.09), .09, .08, .02, sides=8)
    box("ink", (0, 0, 1.30), (.46, .28, .34), .05)
    cyl("steel", (0, -.20, 1.29), .13, .16, .02, rot=(90, 0, 0))
    cyl("water", (0, -.285, 1.29), .095, .02, 0, rot=(90, 0, 0))
    cyl("red", (.15, 0, 1.485), .04, .05, .01, sides=8)
    tube("steel", [(-.16, 0, 1.45), (-.16, 0, 1.58)], .025)
    loft("silver", [(0, .06, .06), (.12, .17, .17)], at=(-.16, .0, 1.66), rot=(90, 0, 0), sides=10)
    ball("yellow", (-.16, -.06, 1.66), .07, sides=8, rings=5)


@model
def height_chart():
    box("steel", (0, .06, .95), (1.36, .06, 1.9), .02)
    box("white", (0, .02, .98), (1.24, .05, 1.76), .015)
    for i in range(9):
        box(("ink", "blue")[i % 2 == 0], (-.40 if i % 2 else 0, -.008, .26 + i * .18), (.36 if i % 2 else 1.16, .012, .03), 0)
    plate("red", [(-1, 1), (-1, -1), (1, 0)], (-.54, -.02, 1.34), .14, .03, 0)


@model
def office_desk():
    box("bark", (0, 0, .76), (1.8, .86, .09), .03)
    box("forest", (0, -.05, .81), (1.1, .55, .015), 0)
    for x in BOTH:
        box("wood", (x * .64, 0, .36), (.44, .76, .72), .03)
        for z in (.2, .5):
            box("plank", (x * .64, .39, z), (.34, .04, .22), .012)
            ball("gold", (x * .64, .43, z), .03, sides=6, rings=4)
    cyl("gold", (-.65, .1, .83), .12, .04, .01)
    tube("gold", [(-.65, .1, .84), (-.65, .1, 1.1), (-.55, .1, 1.18)], .022)
    cyl("green", (-.5, .1, 1.17), .15, .13, .02, top=.07, rot=(0, -12, 0))
    box("white", (.1, -.05, .83), (.3, .38, .02), 0, rot=(0, 0, 8))
    loft("red", [(0, .07, .07), (.14, .08, .08)], at=(.62, -.1, .8), sides=10)


@model
def safe():
    box("iron", (0, .02, .52), (.92, .80, .96), .06)
    for x in BOTH:
        box("ink", (x * .34, 0, .04), (.16, .6, .08), 0)
    box("gold", (0, -.375, .52), (.74, .02, .78), 0)
    with node("door", (-.36, -.40, .52)):
        box("steel", (0, -.42, .52), (.74, .08, .78), .035)
        torus("gold", (.12, -.50, .54), .13, .03, rot=(90, 0, 0), sides=10)
        for turn in (0, 60, 120):
            box("gold", (.12, -.49, .54), (.26, .035, .04), 0, rot=(0, turn, 0))
        cyl("white", (-.2, -.47, .54), .075, .03, 0, rot=(90, 0, 0), sides=10)
        box("red", (-.2, -.49, .575), (.018, .02, .05), 0)
    clip("Open", .6, {0: dict(door=(0, 0, 0)), 1: dict(door=(0, 0, -115))})


@model
def shelf():
    for x in BOTH:
        box("steel", (x * .72, 0, .75), (.07, .5, 1.5), .015)
    for z in (.18, .66, 1.14):
        box("plank", (0, 0, z), (1.42, .52, .07), .02)


# --- Rooms ---------------------------------------------------------------------------------------------------------

@model
def canteen_counter():
    box("silver", (0, 0, .44), (2, .72, .88), .03)
    for i in range(4):
        box(("red", "white")[i % 2], (-.75 + i * .5, -.36, .5), (.5, .03, .5), 0)
    box("steel", (0, 0, .90), (2.06, .84, .08), .025)
    for x, food in ((-.66, "green"), (0, "orange"), (.66, "gold")):
        box("ink", (x, .02, .945), (.54, .50, .03), 0)
        for i in range(5):
            ball(food, (x + (-.14, .13, 0, -.13, .15)[i], (.13, .12, 0, -.10, -.12)[i] + .02, .97), .10, sides=7, rings=4)


@model
def bench():
    for x in BOTH:
        box("iron", (x * .68, .02, .2), (.1, .42, .4), .02)
        box("iron", (x * .68, .21, .60), (.08, .07, .5), .02, rot=(-10, 0, 0))
    for y in (-.14, .04):
        box("wood", (0, y, .42), (1.7, .16, .07), .02)
    for z in (.60, .78):
        box("wood", (0, .20 + (z - .6) * .18, z), (1.7, .06, .14), .02, rot=(-10, 0, 0))


def barbell(height, y):
    tube("silver", [(-.86, y, height), (.86, y, height)], .025)
    for side in BOTH:
        for x, radius, colour in ((.62, .22, "red"), (.70, .18, "yellow"), (.77, .13, "blue")):
            cyl(colour, (side * x, y, height), radius, .07, .015, rot=(0, 90, 0), sides=14)


@model
def gym_bench():
    box("red", (0, -.05, .41), (.44, 1.5, .10), .04)
    for y in (-.6, .5):
        box("steel", (0, y, .18), (.5, .1, .36), .02)
    for x in BOTH:
        tube("steel", [(x * .45, .42, 0), (x * .45, .42, 1.0)], .035)
        box("steel", (x * .45, .36, .98), (.07, .16, .05), .01)
        box("steel", (x * .28, .42, .12), (.4, .07, .07), 0)
    with node("barbell", (0, .15, .87)):
        barbell(.87, .15)
    clip("Press", 1.6, lambda t: dict(barbell_at=(0, 0, .22 * (.5 - .5 * math.cos(t * math.tau)))))  # with the clip TrainBench


@model
def gym_bar():
    for x in BOTH:
        tube("iron", [(x * .75, -.30, 0), (x * .75, -.30, 1.65)], .05)
        box("iron", (x * .75, -.1, .05), (.14, .9, .1), .03)
        ball("yellow", (x * .75, -.30, 1.68), .08, sides=8, rings=5)
    tube("red", [(-.75, -.30, 1.65), (.75, -.30, 1.65)], .032)


# --- Yard ----------------------------------------------------------------------------------------------------------

@model
def bus():
    box("ink", (0, 0, .48), (1.86, 5.0, .3), .05)
    box("royal", (0, 0, 1.0), (2.04, 5.2, .86), .12)
    box("white", (0, .02, 1.72), (1.96, 5.0, .98), .16, top=.95)
    box("orange", (0, 0, 1.28), (2.08, 5.22, .14), .02)
    cyl("royal", (0, .2, 2.21), .62, .04, .01, sides=16)  # seen from above, the roof is all there is
    plate("yellow", "star", (0, .2, 2.25), .98, .05, .01, rot=(0, 0, 180))
    for y in (-.85, 1.3, 1.75):
        box("silver", (0, y, 2.21), (1.2, .22, .07), .02)
    for x in BOTH:
        for i in range(5):
            if x > 0 or i:  # the door is in front on the right
                box("water", (x * .97, -1.55 + i * .86, 1.74), (.06, .66, .46), 0)
                for k in BOTH:
                    tube("iron", [(x * 1.01, -1.55 + i * .86 + k * .14, 1.5), (x * 1.0, -1.55 + i * .86 + k * .14, 1.98)], .02, sides=4)
        ball("yellow", (x * .72, -2.60, .92), (.16, .06, .13), sides=8, rings=5)
        ball("red", (x * .80, 2.60, .92), (.10, .05, .13), sides=8, rings=5)
        box("red" if x < 0 else "blue", (x * .28, -1.7, 2.27), (.4, .3, .16), .05)
    box("water", (0, -2.475, 1.76), (1.66, .07, .60), .03, rot=(-3, 0, 0))
    box("silver", (0, -2.62, .52), (2.0, .14, .22), .05)
    plate("gold", "badge", (0, -2.62, 1.02), .44, .06, .01)
    with node("door", (-1.0, -2.45, .5)):
        box("orange", (-1.03, -2.07, 1.22), (.07, .76, 1.54), .03)
        box("water", (-1.07, -2.07, 1.62), (.03, .52, .56), 0)
    for name, x, y in (("wheel_fl", 1, -1), ("wheel_fr", -1, -1), ("wheel_bl", 1, 1), ("wheel_br", -1, 1)):
        with node(name, (x * .88, y * 1.42 + .25, .42)):
            cyl("ink", (x * .88, y * 1.42 + .25, .42), .42, .34, .06, rot=(0, 90, 0), sides=14)
            cyl("silver", (x * 1.06, y * 1.42 + .25, .42), .20, .04, .01, rot=(0, 90, 0), sides=6)
    clip("Open", .5, {0: dict(door=(0, 0, 0)), 1: dict(door=(0, 0, 85))})
    clip("Drive", .8, lambda t: {f"wheel_{at}": (t * 360, 0, 0) for at in ("fl", "fr", "bl", "br")})


@model
def street_lamp():
    cyl("iron", (0, 0, .1), .18, .2, .04, sides=10)
    tube("iron", [(0, 0, .1), (0, 0, 2.5), (0, -.14, 2.74), (0, -.45, 2.82)], .055, sides=8)
    cyl("iron", (0, -.52, 2.80), .25, .12, .03, top=.12)
    ball("yellow", (0, -.52, 2.74), (.19, .19, .11), sides=10, rings=5)


@model
def tree():
    loft("bark", [(0, .2, .2), (.12, .13, .13), (1.0, .10, .10)], sides=8)
    for x, y, z, size, colour in ((0, 0, 1.35, .72, "green"), (.34, -.18, 1.68, .48, "lime"), (-.34, .10, 1.78, .50, "green"), (0, 0, 2.1, .46, "lime")):
        ball(colour, (x, y, z), (size, size, size * .82), sides=10, rings=6)


@model
def bush():
    for x, y, size, colour in ((-.28, .04, .32, "green"), (.26, .08, .36, "green"), (0, -.12, .34, "lime")):
        ball(colour, (x, y, size * .62), (size, size, size * .85), sides=10, rings=6)
    for x, y, z in ((-.30, -.2, .34), (.1, -.36, .40), (.36, -.18, .42), (0, -.1, .51)):
        ball("pink", (x, y, z), .055, sides=6, rings=4)


@model
def rock():
    ball("slate", (0, 0, .26), (.52, .42, .36), rot=(4, 10, 15), sides=8, rings=5, square=2.6)
    ball("grey", (.38, -.22, .14), (.25, .23, .18), rot=(8, 0, 40), sides=7, rings=4, square=2.6)
    ball("grey", (-.38, -.16, .11), (.19, .19, .15), sides=7, rings=4, square=2.6)


@model
def crate():
    box("wood", (0, 0, .4), (.74, .74, .74), 0)
    for x in BOTH:
        for y in BOTH:
            box("bark", (x * .36, y * .36, .4), (.13, .13, .80), .02)
        for z in (.06, .74):
            box("bark", (0, x * .36, z), (.62, .12, .12), .015)
            box("bark", (x * .36, 0, z), (.12, .62, .12), .015)
        box("plank", (0, x * .375, .4), (.86, .05, .11), 0, rot=(0, 45, 0))
    box("plank", (0, 0, .78), (.40, .60, .03), 0)


@model
def barrel():
    loft(["red", "silver", "red", "silver", "red"], [(0, .29, .29), (.26, .33, .33), (.34, .335, .335), (.58, .335, .335), (.66, .33, .33), (.90, .29, .29)], sides=14)
    cyl("maroon", (0, 0, .90), .25, .03, 0, sides=14)
    cyl("silver", (.12, 0, .93), .05, .05, .01, sides=8)


@model
def boards_pile():  # to smash
    for i, (x, y, turn, colour) in enumerate(((0, -.22, 4, "wood"), (.04, .22, -5, "plank"), (-.05, 0, 38, "wood"), (.05, .04, -34, "plank"), (0, 0, 8, "wood"))):
        box(colour, (x, y, .07 + (i > 1) * .12 * (i - 1)), (1.5, .30, .11), .02, rot=((0, 5, -4)[i % 3], (0, 3, -5)[i % 3], turn))
    for side in BOTH:
        box("plank", (side * .22, -.06, .50), (.20, .09, 1.0), .02, rot=(side * 12, side * 42, 10))
    for x, y in ((-.5, -.2), (.5, -.25), (.1, .1)):
        ball("steel", (x, y, .48 if x == .1 else .14), .035, sides=6, rings=3)


@model
def trash_pile():
    loft("iron", [(0, .26, .24), (.18, .32, .30), (.36, .20, .19), (.44, .05, .05), (.52, .10, .09)], at=(-.12, .08, 0), sides=9)
    for i, (x, y) in enumerate(((.30, .12), (.22, -.24), (-.32, -.30))):
        ball(("white", "cream", "white")[i], (x, y, .08), .11, rot=(i * 40, 20, 0), sides=6, rings=4, square=3)
    cyl("red", (.42, -.12, .06), .06, .17, .01, rot=(90, 0, 50), sides=8)
    tube("yellow", [(-.02, -.42, .04), (.04, -.36, .12), (.12, -.38, .05)], .035, sides=5)
    tube("lime", [(-.44, .02, .04), (-.36, -.06, .10), (-.30, -.02, .04)], .03, sides=5)


@model
def mop_bucket():
    loft("yellow", [(.08, .20, .17), (.44, .27, .23), (.48, .29, .25)], sides=12, square=2.6)
    loft("water", [(.47, .24, .20), (.485, .24, .20)], sides=12, square=2.6)
    for x in BOTH:
        for y in BOTH:
            ball("ink", (x * .16, y * .13, .05), .05, sides=6, rings=4)
    tube("steel", [(-.28, 0, .46), (-.20, -.16, .62), (.20, -.16, .62), (.28, 0, .46)], .018, sides=5)
    tube("wood", [(.05, .02, .40), (.24, .20, 1.45)], .028)
    loft("white", [(0, .14, .12), (.12, .07, .06)], at=(.04, 0, .44), sides=8)


# --- Money and signs -----------------------------------------------------------------------------------------------

def bill(at, turn=0, size=1):
    x, y, z = at
    box("green", at, (.42 * size, .24 * size, .06 * size), .012, rot=(0, 0, turn))
    box("mint", (x, y, z + .031 * size), (.12 * size, .245 * size, .012), 0, rot=(0, 0, turn))


@model
def money_bill():
    bill((0, 0, .03))
    cyl("lime", (0, 0, .068), .05, .012, 0, sides=8)


@model
def money_pile():
    for x in BOTH:
        for y in (-1, 0, 1):
            for z in range((3, 5, 4)[y + 1] - (x < 0)):
                bill((x * .23, y * .27, .03 + z * .064), (z * 37 + y * 11) % 7 - 3)


@model
def gem():
    loft(["purple", "violet", "lilac"], [(0, 0, 0), (.34, .30, .30), (.48, .19, .19), (.481, .18, .18)], sides=7, sharp=5)
    clip("Turn", 2, lambda t: dict(gem=(0, 0, t * 360)))


@model
def pay_spot():  # the game writes the price inside
    for x, y, wide, deep in [(side * .78, k * .52, .12, .34) for side in BOTH for k in (-.5, .5)] + [(k * .52, side * .78, .34, .12) for side in BOTH for k in (-.5, .5)]:
        box("white", (x, y, .02), (wide, deep, .04), .015)
    for x in BOTH:
        for y in BOTH:
            tube("white", [(x * .78, y * .58, .012), (x * .775, y * .70, .012), (x * .70, y * .775, .012), (x * .58, y * .78, .012)], .06, sides=6)


@model
def arrow():  # hovers over the next goal
    plate("yellow", "arrow", (0, 0, .45), (.8, .9), .22, .05, rot=(-90, 0, 0))
    clip("Bounce", .8, lambda t: dict(arrow_at=(0, 0, .18 * abs(math.sin(t * math.pi)))))


# --- Tools: the origin is the grip, they point forward -----------------------------------------------------------

def handle(colour, length, radius=.028, wrap=None):
    tube(colour, [(0, .12, 0), (0, -length, 0)], radius, sides=8)
    if wrap:
        tube(wrap, [(0, .09, 0), (0, -.08, 0)], radius * 1.35, sides=8)


@model
def baton():
    tube("black", [(0, .10, 0), (0, -.46, 0)], .042, sides=8)
    ball("black", (0, -.46, 0), (.05, .05, .05), sides=8, rings=4)
    cyl("gold", (0, -.11, 0), .06, .04, .01, rot=(90, 0, 0), sides=8)


@model
def hammer_1():  # wood
    handle("plank", .5, .036)
    cyl("wood", (0, -.52, 0), .16, .44, .04, sides=10)
    for z in BOTH:
        cyl("bark", (0, -.52, z * .14), .17, .05, 0, sides=10)


@model
def hammer_2():  # stone
    handle("wood", .54, .038, wrap="red")
    box("slate", (0, -.58, 0), (.30, .32, .54), .07)
    box("brass", (0, -.58, 0), (.32, .34, .10), .01)


@model
def hammer_3():  # steel
    handle("royal", .58, .042, wrap="ink")
    box("steel", (0, -.62, 0), (.26, .28, .34), .04)
    for z in BOTH:
        cyl("silver", (0, -.62, z * .25), .20, .18, .04, sides=8)


@model
def hammer_4():  # gold, with a gem
    handle("purple", .62, .044, wrap="gold")
    box("gold", (0, -.68, 0), (.30, .32, .38), .05)
    for z in BOTH:
        cyl("yellow", (0, -.68, z * .29), .24, .20, .05, sides=8)
    for x in BOTH:
        ball("pink", (x * .15, -.68, 0), (.07, .10, .10), sides=6, rings=4)


@model
def mop():
    tube("wood", [(0, .62, 0), (0, -.44, 0)], .025)
    loft("sky", [(0, .09, .07), (.06, .07, .06)], at=(0, -.47, 0), rot=(-90, 0, 0), sides=8)
    loft("white", [(0, .19, .13), (.06, .18, .12), (.20, .08, .07)], at=(0, -.66, 0), rot=(-90, 0, 0), sides=10)


@model
def flamethrower():
    tube("iron", [(0, -.1, 0), (0, -.62, 0)], .045, sides=8)
    box("orange", (0, .04, .02), (.14, .42, .16), .04)
    cyl("red", (0, .02, -.15), .09, .34, .04, rot=(90, 0, 0), sides=10)
    cyl("gold", (0, -.66, 0), .08, .12, .02, rot=(90, 0, 0), top=.05, sides=10)
    box("ink", (.22, -.22, -.04), (.34, .06, .06), .02)


@model
def towel():
    for i, colour in enumerate(("sky", "white", "sky")):
        box(colour, (0, 0, .06 + i * .11), (.46, .34, .11), .04)


@model
def pot():
    cyl("grey", (0, 0, .12), .20, .24, .04)
    cyl("silver", (0, 0, .26), .22, .05, .02)
    ball("red", (0, 0, .31), .045, sides=8, rings=5)
    for side in BOTH:
        ball("ink", (side * .23, 0, .18), (.06, .05, .03), sides=6, rings=4)


@model
def medkit():
    box("white", (0, 0, .16), (.46, .24, .32), .05)
    plate("red", "plus", (0, -.125, .16), .2, .03, 0)
    tube("red", [(-.09, 0, .31), (-.08, 0, .38), (.08, 0, .38), (.09, 0, .31)], .022)


@model
def spoon():
    tube("silver", [(0, .08, 0), (0, -.16, 0)], .016, sides=5)
    ball("silver", (0, -.20, 0), (.04, .055, .015), sides=8, rings=4)


@model
def number_board():  # for the node `carry`: the prisoner holds it for his photo
    box("ink", (0, .04, .02), (.40, .04, .26), .015)
    box("white", (0, .015, .02), (.34, .01, .20), 0)
    for i in range(4):
        box("ink", (-.105 + i * .07, .008, .02), (.04, .01, .12), 0)


if __name__ == "__main__":
    studio.make("props")
