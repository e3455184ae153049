"""Cars and trailers: `blender -b --python vehicles.py -- [NAME ...]` writes content/models/vehicles.

A car of the caravan is 2 metres wide and 3 long, with its nose to the front. The expedition car is 4 metres long and
stands across: its nose points to the model's left.
"""
import os
import sys

sys.path.append(os.path.dirname(os.path.abspath(__file__)))
from kit import *
import characters
import studio


# --- Parts that many have --------------------------------------------------------------------------------------------

def axle(number, y, radius=.40, rim="silver", sides=12):
    """Two wheels, 2 metres apart from side to side."""
    with node(f"axle_{number}", (0, y, radius)):
        for x in BOTH:
            cyl("ink", (x * .84, y, radius), radius, .29, .06, (0, 90, 0), sides=sides)
            cyl(rim, (x * .98, y, radius), radius * .58, .04, 0, (0, 90, 0), sides=6)


def trailer_axles(gold):
    for number, y in ((1, -.42), (2, .86)):
        axle(number, y, .38, "gold" if gold else "silver")


def wheel(at, radius=.36, rot=(0, 0, 0), rim="silver"):
    """A wheel that lies about."""
    with moved(at, rot):
        cyl("ink", (0, 0, 0), radius, .25, .05, sides=11)
        for z in BOTH:
            cyl(rim, (0, 0, z * .12), radius * .55, .03, 0, sides=6)


def flag(number, at, colour, high=1.0, turn=0):
    with moved(at, (0, 0, turn)):
        tube("gold", [(0, 0, 0), (0, 0, high)], .032, sides=5)
        ball("yellow", (0, 0, high), .08, sides=6, rings=4)
        with node(f"flag_{number}", (0, 0, high - .28)):
            plate(colour, [(-1, 1), (1, 0), (-1, -1)], (.31, 0, high - .28), (.60, .42), .04, 0)


def lamp(x, y, z, size=.16):
    ball("yellow", (x, y, z), (size, .06, size), sides=8, rings=5)


def chassis(trailer=True, colour="iron"):
    if trailer:
        box(colour, (0, .25, .56), (1.3, 2.4, .16), .02)
        for x in BOTH:
            tube(colour, [(x * .5, -.9, .56), (0, -1.38, .5)], .06, sides=5)
        torus("gold", (0, -1.42, .5), .06, .03, sides=6)
    else:
        box(colour, (0, .05, .52), (1.3, 2.7, .18), .02)


def blocks(x, y, high=.44):
    """What a car without wheels stands on."""
    box("wood", (x, y, high * .25), (.42, .46, high * .5), 0)
    box("plank", (x, y, high * .75), (.34, .40, high * .5), 0, rot=(0, 0, 12))


@contextmanager
def skeleton(colour):
    """The first stage of every car: a bare frame, waiting for parts. What is drawn inside lies on it."""
    with node("body", (0, 0, 0)):
        for x in BOTH:
            box(colour, (x * .52, 0, .54), (.15, 2.9, .17), .02)
            blocks(x * .74, -1.05)
        for y in (-1.34, -.3, .8, 1.36):
            box("steel", (0, y, .54), (1.2, .15, .13), 0)
        yield
    axle(1, .85, .38)


def clips(forward=(1, 0, 0), **turning):
    """`Drive`, and what a car does while people build it: it shakes, then it jumps into its next stage.

    `forward` is the axis about which the wheels turn. `turning` names other nodes with their turn in a whole `Drive`.
    """
    axles, flags = ([name for name in node_names() if name.startswith(kind)] for kind in ("axle", "flag"))

    def drive(t):
        pose = {name: tuple(t * 360 * part for part in forward) for name in axles}
        pose.update({name: (0, 0, 18 * wave(t, 2, -i / 3)) for i, name in enumerate(flags)})
        pose.update({name: move(t) for name, move in turning.items()})
        return dict(pose, body_at=(0, 0, .03 * abs(wave(t))))

    def shake(t):
        lean = 1.8 * wave(t, 2)
        return dict(body=tuple(lean * part for part in (forward[1], forward[0], 0)), body_at=(0, 0, .05 * abs(wave(t, 2))))
    clip("Drive", 1, drive)
    clip("Car_Idle", 1, shake)
    clip("Car_Transition", .6, {0: dict(body_at=(0, 0, 0)), .25: dict(body_at=(0, 0, -.08)), .65: dict(body_at=(0, 0, .5)), 1: dict(body_at=(0, 0, 0))})


def bunch(x, y, z, size=1):
    """Leaves with a flower."""
    for dx, dy, big, colour in ((-.16, .03, .22, "green"), (.15, .05, .24, "meadow"), (0, -.10, .20, "lime")):
        ball(colour, (x + dx * size, y + dy * size, z + big * .5 * size), big * size, sides=7, rings=4)
    for dx, dy, colour in ((-.12, -.12, "pink"), (.14, -.10, "white")):
        ball(colour, (x + dx * size, y + dy * size, z + .27 * size), .07 * size, sides=6, rings=3)


# --- The expedition car ----------------------------------------------------------------------------------------------

def pickup(paint, roof, door, glass, bed):
    """The shape that all three stages share, 2 metres wide and 4 long."""
    box("ink", (0, 0, .54), (1.4, 3.7, .2), .02)
    box(paint, (0, -1.34, .94), (1.66, 1.10, .58), .12)  # bonnet
    box(paint, (0, -.34, .98), (1.84, 1.06, .66), .08)  # cab
    box(glass, (0, -.26, 1.50), (1.56, .90, .50), .05, top=.94)
    box(roof, (0, -.24, 1.80), (1.66, 1.02, .16), .06)
    for x in BOTH:
        box(door, (x * .90, -.28, .99), (.08, .72, .52), .02)
        box(paint, (x * .70, .26, 1.50), (.14, .14, .56), 0)
        box(paint, (x * .84, 1.10, 1.00), (.14, 1.62, .48), .04)
    box(paint, (0, 1.86, 1.00), (1.82, .14, .48), .04)
    box(bed, (0, 1.08, .78), (1.60, 1.56, .08), 0)


@stages(3)
def expedition_car(stage):
    with moved(rot=(0, 0, 90)):
        if stage == 1:  # a wreck, with a garden where the engine was
            with node("body", (0, 0, 0)):
                with moved((0, 0, -.39), (0, 3, 0)):
                    pickup("rust", "brown", "orange", "ink", "bark")
                    box("cocoa", (0, -1.34, 1.23), (1.10, .74, .05), 0)
                    for x, y, size in ((-.45, -.45, .28), (.32, -.2, .42)):
                        cyl("meadow", (x, y, 1.88), size, .02, 0, sides=7)
                    lamp(.52, -1.90, .98, .14)
                    ball("ink", (-.52, -1.88, .98), (.14, .05, .14), sides=8, rings=4)
                bunch(0, -1.30, .83, 1.5)
                bunch(-.36, 1.40, .43, 1.2)
            wheel((.40, .96, .59), .40, (14, 10, 0), "grey")
        else:
            proud = stage == 3
            axle(1, -1.22, .46, "gold" if proud else "grey")
            axle(2, 1.12, .46, "gold" if proud else "orange")
            with node("body", (0, 0, 0)):
                pickup(*("teal", "white", "teal", "water", "plank") if proud else ("slate", "grey", "orange", "water", "plank"))
                for x in BOTH:
                    lamp(x * .56, -1.90, 1.0)
                if proud:
                    expedition_pride()
                else:
                    box("teal", (0, -1.34, 1.235), (1.30, .84, .03), 0)  # the first panel in its new colour
                    for i in range(2):  # a plaster
                        box("cream", (.28, -1.36, 1.26 + i * .01), (.56, .17, .03), 0, rot=(0, 0, 35 + i * 90))
                    box("steel", (0, -1.90, .62), (1.80, .14, .18), .03)
                    box("wood", (-.30, 1.05, 1.0), (.62, .62, .40), .03)
    clips((0, 1, 0))


def expedition_pride():
    box("gold", (0, -1.90, .60), (1.96, .18, .22), .04)
    for x in BOTH:
        tube("gold", [(x * .34, -1.93, .66), (x * .34, -1.93, 1.22), (x * .34, -1.72, 1.34)], .045, sides=5)
        box("white", (x * .84, 1.10, 1.25), (.18, 1.66, .07), .02)
        tube("iron", [(x * .70, .22, 1.80), (x * .70, .22, 2.08), (x * .70, -.68, 2.08), (x * .70, -.68, 1.84)], .035, sides=4)
    tube("gold", [(-.34, -1.93, 1.0), (.34, -1.93, 1.0)], .04, sides=5)
    plate("yellow", "star", (0, -1.34, 1.25), .74, .05, .01, rot=(0, 0, 180))
    for i in range(4):
        ball("yellow", (-.54 + i * .36, -.74, 1.98), (.13, .09, .13), sides=7, rings=4)
    # Luggage on the roof, fuel and a spare wheel behind.
    box("orange", (-.34, -.20, 2.08), (.60, .66, .34), .05)
    box("plank", (.34, -.22, 2.02), (.58, .60, .22), .04)
    cyl("purple", (.34, -.22, 2.22), .13, .62, .03, (0, 90, 0), sides=8)
    for x in (-.52, -.16):
        box("red", (x, .66, 1.12), (.30, .42, .58), .05)
        cyl("yellow", (x, .54, 1.46), .05, .10, 0, sides=6)
    wheel((.34, 1.34, 1.10), .42, (0, 0, 0), "gold")
    box("wood", (-.40, 1.36, 1.08), (.56, .60, .52), .03)
    flag(1, (.78, .50, 1.2), "orange", 1.5, 90)


# --- The caravan: each car has its own colour and, at the end, its own joke ------------------------------------------

@stages(4)
def caravan_truck(stage):
    if stage == 1:
        with skeleton("maroon"):
            box("steel", (0, -.95, .86), (.66, .72, .50), .06)
            box("red", (0, -.95, 1.14), (.50, .56, .12), .03)
            tube("ink", [(0, -.34, .6), (0, -.22, 1.06)], .035, sides=5)
            torus("ink", (0, -.22, 1.08), .20, .035, (24, 0, 0), 9)
            box("tan", (0, .34, .74), (.56, .48, .20), .05)
            box("tan", (0, .58, 1.02), (.56, .14, .50), .05)
        return clips()
    gold = stage == 4
    metal, paint = "gold" if gold else "silver", ("grey", "red", "red")[stage - 2]
    axle(1, -.90, .42, metal)
    axle(2, .92, .42, metal)
    with node("body", (0, 0, 0)):
        chassis(trailer=False)
        box(metal, (0, -1.40, .42), (1.92, .18, .24), .05)
        box("red", (0, -.88, 1.02), (1.50, .86, .70), .13)
        for x in BOTH:
            box(paint, (x * .82, -.86, .94), (.34, 1.00, .14), .04)
            lamp(x * .50, -1.33, 1.20, .18)
        if not gold:
            box(metal, (0, -1.33, .88), (.66, .06, .30), .02)
        if stage == 2:  # no roof yet
            box(paint, (0, .00, 1.00), (1.80, 1.00, .70), .08)
            box("ink", (0, .06, 1.36), (1.48, .70, .03), 0)
            box("tan", (0, .34, 1.50), (1.30, .16, .46), .05)
            torus("ink", (.36, -.10, 1.50), .18, .03, (40, 0, 0), 9)
            for x in BOTH:
                tube("steel", [(x * .74, -.44, 1.32), (x * .70, -.36, 1.86)], .04, sides=4)
            tube("steel", [(-.70, -.36, 1.86), (.70, -.36, 1.86)], .04, sides=4)
            box("plank", (0, 1.00, .72), (1.60, .94, .14), .02)
        else:
            box(paint, (0, .02, 1.38), (1.82, 1.04, 1.46), .13, top=.95)
            box("water", (0, -.50, 1.72), (1.50, .08, .52), .03, rot=(-3, 0, 0))
            for x in BOTH:
                box("water", (x * .89, .02, 1.72), (.06, .62, .46), 0)
            box("maroon", (0, 1.02, .94), (1.80, .92, .60), .06)
            box("white", (0, -.88, 1.38), (.40, .78, .03), 0)
        if stage == 3:
            box("white", (0, .02, 2.13), (1.78, 1.02, .12), .05)
            cyl("silver", (0, 1.06, 1.27), .34, .10, .02)
            wheel((0, 1.06, 1.42), .34)
        if gold:  # the boss among cars: cap, moustache and all
            cap((0, .14, 2.14))
            for x in BOTH:
                loft("chestnut", [(-.46, .03, .03), (-.18, .13, .10), (.08, .17, .11), (.22, .06, .05)], (x * .22, -1.38, 1.00), (0, x * -66, 0), 7)
                tube("gold", [(x * .78, .74, .8), (x * .78, .74, 2.66)], .09, sides=7)
                cyl("ink", (x * .78, .74, 2.67), .06, .02, 0, sides=7)
                ball("white", (x * .78, .80, 2.86), (.15, .15, .13), sides=7, rings=4)
            box("white", (0, 1.04, 1.27), (1.70, .82, .08), .02)
            plate("gold", "star", (0, 1.06, 1.34), .70, .07, .01, rot=(0, 0, 180))
    clips()


def cap(at):
    """The warden's cap, wide enough for a roof."""
    with moved(at, (-14, 0, 0), 2.5):
        loft(["navy", "royal", "gold", "royal"], [(-.02, .28, .22), (.05, .288, .225), (.13, .345, .275), (.165, .345, .275), (.20, .27, .21)], sides=14)
        loft("ink", [(0, .22, .075), (.03, .23, .085), (.045, .19, .06)], at=(0, -.22, .0), sides=9)
        plate("gold", "badge", (0, -.27, .12), .19, .04, 0, rot=(66, 0, 0))


@stages(4)
def caravan_tank(stage):
    if stage == 1:
        with skeleton("rust"):
            for y in (-.6, .5):
                for x in BOTH:
                    box("orange", (x * .42, y, .78), (.62, .22, .16), .03, rot=(0, x * -32, 0))
            cyl("silver", (-.05, -.05, .78), .13, 1.7, .02, FRONT, sides=8)
        return clips()
    gold = stage == 4
    trailer_axles(gold)
    size, high = ((.60, 1.24), (.82, 1.48), (.94, 1.56))[stage - 2]
    with node("body", (0, 0, 0)):
        chassis()
        for y in (-.5, .9):
            box("iron", (0, y, .74), (1.3, .24, .30), .03)
        band = ("orange", "white", "gold")[stage - 2]
        paint = ("grey", "orange", "orange")[stage - 2]
        loft([paint, paint, band, paint, paint, band, paint, paint], [(-1.22, size * .60, size * .60), (-1.12, size * .88, size * .88), (-.92, size, size), (-.72, size, size), (0, size, size), (.55, size, size), (.75, size, size), (1.0, size * .98, size * .98), (1.22, size * .70, size * .70)],
             (0, .26, high), (-90, 0, 0), 14, 2.3)
        plate("royal", "drop", (0, -.95, high + size * .90), size * .62, .10, .02, (45, 0, 0))
        if stage == 2:
            cyl("steel", (0, .30, high + size), .20, .14, .03)
        if stage == 3:
            for y in (-.30, .86):
                cyl("silver", (0, y, high + size), .26, .16, .04)
            torus("red", (0, .28, high + size + .14), .18, .04, sides=9)
            cyl("red", (0, .28, high + size + .04), .04, .2, 0, sides=5)
            ladder(-.72, .30)
        if gold:  # the crew has turned it into a pool
            box("white", (0, .30, high + .90), (1.50, 1.66, .34), .08)
            box("water", (0, .30, high + 1.065), (1.22, 1.38, .03), 0)
            duck((.14, .20, high + 1.08))
            ladder(-.72, .30)
            tube("gold", [(0, -.90, 1.06), (0, -1.28, 1.06), (0, -1.28, .82)], .11, sides=7)
            torus("red", (0, -1.14, 1.26), .19, .045, sides=8)
            flag(1, (-.84, 1.30, high + .4), "yellow", 1.6)
    clips()


def ladder(x, y, high=2.1):
    for side in BOTH:
        tube("white", [(x - .22, y + side * .16, .8), (x - .02, y + side * .16, high)], .03, sides=4)
    for i in range(4):
        tube("white", [(x - .20 + i * .045, y - .16, 1.0 + i * .27), (x - .20 + i * .045, y + .16, 1.0 + i * .27)], .025, sides=4)


def duck(at):
    with moved(at, (0, 0, 20)):
        ball("yellow", (0, .06, .12), (.24, .32, .19), sides=9, rings=5)
        ball("yellow", (0, -.13, .40), .18, sides=9, rings=5)
        box("orange", (0, -.32, .37), (.14, .12, .06), .02)
        for x in BOTH:
            ball("ink", (x * .09, -.27, .45), .03, sides=5, rings=3)


@stages(4)
def caravan_supplies(stage):
    if stage == 1:
        with skeleton("forest"):
            for i, colour in enumerate(("plank", "wood", "plank")):
                box(colour, (-.40 + i * .30, .1, .66), (.26, 1.7, .07), 0, rot=(0, 0, (2, -3, 1)[i]))
            ball("sand", (.34, .50, .86), (.28, .26, .24), sides=8, rings=5)
        return clips()
    gold = stage == 4
    trailer_axles(gold)
    with node("body", (0, 0, 0)):
        chassis()
        side = "green" if stage > 2 else "wood"
        for x in BOTH:
            box(side, (x * .88, .26, .98), (.16, 2.44, .56), .04)
        for y in (-.92, 1.42):
            box(side, (0, y, .98), (1.80, .16, .56), .04)
        box("plank", (0, .25, .74), (1.7, 2.3, .10), 0)
        if stage == 2:
            box("green", (0, -1.01, .98), (1.3, .04, .30), 0)
            for x, y, size, colour in ((-.42, -.42, .34, "sand"), (.38, -.36, .38, "sand"), (-.36, .36, .36, "sand")):
                ball(colour, (x, y, 1.08), (size, size, size * .9), sides=9, rings=5, square=2.5)
            apples((.34, .62, .95))
        else:
            high = .92 if stage == 3 else 1.14
            cloth = ["cream", "green"] * 4 if stage == 3 else ["white", "green"] * 4
            with trim((0, 0, 1.12), (0, 0, -1)):
                loft(cloth[:7], [(-1.14 + i * .326, .98, high) for i in range(8)], (0, .26, 1.16), (-90, 0, 0), 14, 2.4)
        if stage > 2:
            plate("cocoa", [(c, max(s, -.1)) for c, s in (circle(i / 14 - .02) for i in range(9))], (0, -.90, 1.22), (1.4, 1.56), .03, 0)
            for x, z, size, colour in ((-.42, 1.36, .24, "orange"), (.04, 1.38, .26, "lime"), (.46, 1.34, .22, "red")):
                ball(colour, (x, -.96, z), (size, size * .8, size), sides=9, rings=5)
        if gold:
            for y in (-.92, 1.46):
                tube("gold", [(c * .95, y, 1.18 + s * 1.22) for c, s in (circle(i / 20) for i in range(11))], .06, sides=5)
            hen((.0, .12, 2.28))
            tube("iron", [(.52, .94, 1.9), (.52, .94, 2.66)], .10, sides=7)
            cyl("iron", (.52, .94, 2.72), .17, .08, 0, top=.06, sides=7)
            flag(1, (-.72, 1.2, 1.8), "yellow", 1.2)
    clips()


def apples(at):
    x, y, z = at
    box("bark", (x, y, z), (.60, .52, .36), .03)
    for dx, dy in ((-.14, -.10), (.14, -.08), (0, .12)):
        ball("red", (x + dx, y + dy, z + .20), .13, sides=7, rings=4)


def hen(at):
    with moved(at, (0, 0, 38), 1.25):
        box("wood", (0, 0, .05), (.56, .56, .12), .03)
        ball("white", (0, .03, .26), (.22, .28, .20), sides=9, rings=5)
        ball("white", (0, -.17, .50), (.13, .13, .16), sides=8, rings=5)
        ball("white", (0, .30, .40), (.06, .10, .15), rot=(-30, 0, 0), sides=6, rings=4)
        box("red", (0, -.16, .68), (.05, .17, .12), .01)
        box("orange", (0, -.32, .50), (.07, .10, .05), 0)
        for x in BOTH:
            ball("ink", (x * .10, -.25, .55), .025, sides=5, rings=3)


@stages(4)
def caravan_cargo(stage):
    if stage == 1:
        with skeleton("navy"):
            for x in BOTH:
                box("blue", (x * .52, 1.2, .95), (.14, .14, .70), 0)
            box("wood", (-.10, .1, .88), (.62, .62, .50), .03, rot=(0, 0, 14))
            box("plank", (-.10, .1, 1.14), (.46, .62, .03), 0, rot=(0, 0, 14))
        return clips()
    gold = stage == 4
    trailer_axles(gold)
    with node("body", (0, 0, 0)):
        chassis()
        box("steel" if stage == 2 else "navy", (0, .26, .76), (1.92, 2.44, .16), .03)
        if stage == 2:
            for x, y, z, size, turn, colour in ((-.42, -.34, 1.18, .70, 6, "wood"), (.42, -.40, 1.12, .58, -8, "plank"), (-.36, .60, 1.14, .62, -4, "plank"), (.44, .50, 1.20, .74, 5, "wood"), (.02, .06, 1.76, .58, 20, "blue")):
                box(colour, (x, y, z), (size,) * 3, .03, rot=(0, 0, turn))
        else:
            container("blue", "royal", (0, .26, 1.44), (1.86, 2.36, 1.2), gold)
        if stage == 3:
            plate("white", "star", (0, .26, 2.06), .96, .05, 0, rot=(0, 0, 180))
        if gold:
            box("royal", (0, .30, 2.16), (1.50, 1.90, .20), .04)
            throne((0, .48, 2.26))
            plate("yellow", "star", (0, -.34, 2.28), .56, .06, 0, rot=(0, 0, 180))
            for x in BOTH:
                box("wood", (x * .52, .98, 2.44), (.42, .42, .38), .03, rot=(0, 0, x * 8))
            flag(1, (-.80, 1.34, 2.0), "yellow", 1.7)
    clips()


def container(paint, dark, at, size, gold=False):
    (x, y, z), (wide, deep, high) = at, size
    box(paint, at, size, .03)
    for i in range(5):
        for side in BOTH:
            box(dark, (side * (wide / 2 + .01), y - deep * .36 + i * deep * .18, z), (.05, .16, high * .74), 0)
    for side in BOTH:
        box(dark, (side * wide * .23, y - deep / 2 - .01, z), (wide * .36, .04, high * .74), 0)
        box("white", (side * .10, y - deep / 2 - .05, z), (.05, .05, high * .80), 0)
    if gold:
        for i in BOTH:
            for k in BOTH:
                box("gold", (i * (wide / 2 - .02), y + k * (deep / 2 - .02), z), (.16, .16, high + .06), .02)


def throne(at):
    """The seat of gold that nobody wanted to leave behind."""
    with moved(at, (0, 0, 0), 1.25):
        loft("gold", [(0, .17, .20, .02), (.06, .15, .18, .02), (.18, .14, .16, .02), (.34, .23, .28, -.04), (.40, .23, .28, -.04)], sides=10)
        loft("yellow", [(.40, .25, .30, -.04), (.44, .25, .30, -.04)], sides=10)
        loft("white", [(.441, .15, .19, -.05), (.446, .14, .18, -.05)], sides=10)
        box("gold", (0, .32, .52), (.48, .20, .46), .05)
        box("yellow", (0, .32, .77), (.52, .24, .07), .02)


@stages(4)
def caravan_radio(stage):
    if stage == 1:
        with skeleton("purple"):
            tube("steel", [(0, .2, .6), (0, .2, 1.7)], .04, sides=5)
            for z, wide in ((1.24, .40), (1.46, .30), (1.68, .18)):
                tube("silver", [(-wide, .2, z), (wide, .2, z)], .025, sides=4)
            box("wood", (0, -.66, .78), (.62, .46, .34), .03)
            cyl("red", (0, -.66, 1.02), .12, .14, .02, sides=8)
        return clips()
    gold = stage == 4
    metal = "gold" if gold else "silver"
    paint = "grey" if stage == 2 else "purple"
    axle(1, -.88, .40, metal)
    axle(2, .92, .40, metal)
    with node("body", (0, 0, 0)):
        chassis(trailer=False)
        box(metal, (0, -1.42, .50), (1.90, .14, .24), .04)
        box(paint, (0, -.02, 1.04), (1.92, 2.80, .76), .14)
        for x in BOTH:
            lamp(x * .62, -1.40, 1.02)
        if stage == 2:
            box("purple", (0, -.70, 1.43), (1.60, 1.20, .04), 0)
            box("ink", (0, .55, 1.43), (1.54, 1.24, .04), 0)
            box("silver", (0, .20, 1.56), (.74, .46, .05), .01)
            box("silver", (0, .42, 1.80), (.74, .05, .46), .01, rot=(-14, 0, 0))
            box("sky", (0, .385, 1.80), (.62, .03, .36), 0, rot=(-14, 0, 0))
            tube("steel", [(.64, 1.1, 1.4), (.64, 1.1, 2.3)], .03, sides=4)
        else:
            box("purple", (0, .06, 1.78), (1.80, 2.56, .84), .15, top=.94)
            box("water", (0, -1.20, 1.80), (1.50, .08, .50), .03, rot=(-5, 0, 0))
            for x in BOTH:
                for y in (-.62, .20, 1.0):
                    box("water", (x * .89, y, 1.80), (.06, .56, .42), 0)
            box("white", (0, -.02, 1.42), (1.95, 2.82, .12), .02)
        if stage == 3:
            solar(-.44, 2.24)
            dish((0, .66, 2.20), .50, "silver")
        if gold:
            solar(-.56, 2.24)
            for x in BOTH:
                cyl("gold", (x * .60, -1.02, 2.30), .07, .26, 0, FRONT, top=.15, sides=8)
                tube("gold", [(x * .72, 1.16, 2.1), (x * .10, 1.16, 3.7)], .04, sides=4)
            for z, wide in ((2.5, .56), (2.9, .40), (3.3, .25)):
                tube("gold", [(-wide, 1.16, z), (wide, 1.16, z)], .03, sides=4)
            ball("red", (0, 1.16, 3.78), .14, sides=8, rings=5)
            dish((0, .52, 2.20), .80, "gold")
    clips(**(dict(dish=lambda t: (0, 0, 30 * wave(t))) if stage > 2 else {}))


def solar(y, z):
    with moved((0, y, z), (6, 0, 0)):
        box("white", (0, 0, 0), (1.50, .82, .06), 0)
        for i in range(8):
            box(("royal", "blue")[(i + i // 4) % 2], (i % 4 * .36 - .54, i // 4 * .38 - .19, .035), (.33, .35, .02), 0)


def dish(at, size, middle):
    """It looks around while the car drives."""
    x, y, z = at
    cyl("iron", (x, y, z + .12), .12, .30, 0, sides=8)
    with node("dish", at):
        with moved((x, y, z + .30 + size * .62), (52, 0, 0)):
            loft(["white", "silver", "silver"], [(-size * .30, size * .25, size * .25), (.0, size, size), (.03, size * .92, size * .92), (-size * .20, size * .24, size * .24)], sides=14, ends=False)
            cyl("silver", (0, 0, -size * .22), size * .26, .03, 0, sides=8)
            tube("iron", [(0, 0, -size * .2), (0, 0, size * .34)], .03, sides=5)
            ball(middle, (0, 0, size * .40), size * .16, sides=8, rings=5)


# --- The hub ---------------------------------------------------------------------------------------------------------

@model
def caravan_hub():
    """The station house of the caravan. Its clock runs."""
    box("slate", (0, 0, .08), (2, 3, .16), .03)
    box("white", (0, .20, 1.05), (1.76, 2.40, 1.80), .06)
    box("royal", (0, .20, .34), (1.82, 2.46, .40), .03)
    box("orange", (0, -1.00, .86), (.66, .08, 1.30), .03)
    box("water", (0, -1.05, 1.12), (.46, .04, .50), 0)
    for x in BOTH:
        box("water", (x * .62, -1.00, 1.10), (.34, .08, .56), .02)
    for i in range(6):  # awning
        box(("red", "white")[i % 2], (-.80 + i * .32, -1.16, 1.72), (.32, .62, .08), 0, rot=(24, 0, 0))
    box("royal", (0, .20, 2.00), (1.98, 2.60, .16), .04)
    # The room with a view.
    box("water", (0, .34, 2.46), (1.40, 1.60, .80), .03)
    for x in BOTH:
        for y in (-.44, 1.12):
            box("white", (x * .70, y, 2.46), (.16, .16, .84), 0)
    loft(["gold", "orange", "rust"], [(2.84, 1.25, 1.38), (2.94, 1.25, 1.38), (3.50, .50, .56), (3.52, .45, .5)], (0, .34, 0), (0, 0, 0), 4, 2)
    with moved((0, -.62, 3.0)):
        cyl("gold", (0, 0, 0), .50, .18, .04, FRONT, sides=16)
        cyl("white", (0, -.10, 0), .41, .03, 0, FRONT, sides=16)
        for i in range(4):
            c, s = circle(i / 4)
            box("ink", (c * .32, -.12, s * .32), (.08, .03, .08), 0)
        with node("hour", (0, -.13, 0)):
            box("ink", (.08, -.13, 0), (.22, .02, .07), 0)
        with node("minute", (0, -.15, 0)):
            box("red", (0, -.15, .13), (.05, .02, .32), 0)
    flag(1, (0, .40, 3.45), "yellow", 1.0)
    clip("Work", 4, lambda t: dict(minute=(0, t * 360, 0), hour=(0, t * 360, 0), flag_1=(0, 0, 18 * wave(t, 3))))


# --- The sheet -------------------------------------------------------------------------------------------------------

SHEET = """
    caravan_*_1 expedition_car_1
    caravan_*_2 expedition_car_2
    caravan_*_3 expedition_car_3
    caravan_*_4 caravan_hub warden
"""

if __name__ == "__main__":
    studio.make("vehicles", SHEET, wide=20)
