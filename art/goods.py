"""Everything one can own or carry: `blender -b --python goods.py -- [NAME ...]` writes content/models/goods.

An item stands on the floor, fits a square of half a metre and a shelf, and has few triangles: hundreds may lie about.
"""
import os
import sys

sys.path.append(os.path.dirname(os.path.abspath(__file__)))
from kit import *
import characters
import props
import studio

LEAN = (48, 0, 0)  # leans a lying picture back, so that it faces the camera
SQUARE = [(-1, -1), (1, -1), (1, 1), (-1, 1)]


def decal(colour, outline, at, size=1, rot=(0, 0, 0), sides=8):
    """A flat picture without thickness that lies just above another shape: a name from OUTLINES, points or "disc"."""
    size = size if isinstance(size, tuple) else (size, size)
    if outline == "disc":
        outline = [circle((i + .5) / sides) for i in range(sides)]
    shape = OUTLINES[outline] if isinstance(outline, str) else outline
    rim = [(x * size[0] / 2, y * size[1] / 2, 0) for x, y in shape]
    if sum(a[0] * b[1] - b[0] * a[1] for a, b in zip(rim, rim[1:] + rim[:1])) < 0:
        rim.reverse()
    centre = sum((Vector(p) for p in rim), Vector()) / len(rim)
    add(colour, rim + [centre], [(i, (i + 1) % len(rim), len(rim)) for i in range(len(rim))], at, rot)


def roll(side, end, core, at, radius, length, sides=9):
    """A lying log or roll whose cut end looks forward."""
    half = length / 2
    loft([core, end, side, end], [(-half, radius * .5, radius * .5), (-half, radius * .5, radius * .5), (-half, radius, radius), (half, radius, radius), (half, radius, radius)],
         at, (-90, 0, 0), sides)


def lump(colour, at, size, rot):
    box(colour, at, (size,) * 3, size * .13, rot)


def spool(wire, dark, flange):
    loft([flange, flange, wire, dark, wire, flange, flange],
         [(0, .21, .21), (.05, .21, .21), (.05, .15, .15), (.12, .16, .16), (.20, .16, .16), (.27, .15, .15), (.27, .21, .21), (.32, .21, .21)], sides=10)


# --- Money, gems and experience --------------------------------------------------------------------------------------

@model
def dollar(): props.money_bill()


def bundle():
    """A brick of notes with a paper band."""
    box("green", (0, 0, .065), (.42, .24, .13), 0)
    box("mint", (0, 0, .068), (.12, .25, .136), 0)


@model
def money_bundle():
    bundle()
    decal("lime", "disc", (0, 0, .138), .09)


def money(heights, size=1):
    """Columns of bundles, as high as each number says; a row for each list, the back one first."""
    for row, columns in enumerate(heights):
        for column, high in enumerate(columns):
            for z in range(high):
                with moved(((column - (len(columns) - 1) / 2) * .44 * size, ((len(heights) - 1) / 2 - row) * .26 * size, z * .13 * size), (0, 0, (row * 37 + column * 53 + z * 31) % 9 - 4), size):
                    bundle()


@model
def money_pile_1(): money([[2], [1]])


@model
def money_pile_2(): money([[2, 3], [1, 2]])


@model
def money_pile_3(): money([[3, 4], [2, 3], [1, 2]], 1.15)


@model
def money_pile_4(): money([[3, 5, 3], [1, 3, 1]], 1.25)


@model
def money_pile_5():  # a whole pallet
    box("wood", (0, 0, .05), (1.6, 1.3, .1), 0)
    z = .1
    for wide, deep, high, bands in ((1.44, 1.14, .46, (-.44, 0, .44)), (1.06, .82, .42, (-.24, .24)), (.62, .52, .38, (0,))):
        box("green", (0, 0, z + high / 2), (wide, deep, high), .03)
        for x in bands:
            box("mint", (x, 0, z + high / 2), (.15, deep + .02, high + .02), 0)
        for part in (1 / 3, 2 / 3):
            box("forest", (0, 0, z + high * part), (wide + .006, deep + .006, .018), 0)
        z += high
    plate("gold", "star", (0, 0, z + .24), .54, .12, .025)
    decal("yellow", "star", (0, -.062, z + .24), .34, FRONT)


@model
def gem_pile():
    for x, y, turn, size in ((-.24, .06, 10, .9), (.25, .10, 40, .95), (.02, -.2, 70, .85)):
        copy("gem", (x, y, 0), (0, 0, turn), size)
    copy("gem", (.02, .04, .34), (0, 14, 25), .9)


@model
def xp():
    plate("gold", "star", (0, 0, .24), .52, .14, .03)
    for turn in (0, 180):
        with moved((0, 0, .24), (90, 0, turn)):
            decal("yellow", "star", (0, 0, .073), .42)
    clip("Turn", 2, lambda t: dict(xp=(0, 0, t * 360)))


# --- Resources -------------------------------------------------------------------------------------------------------

@model
def res_log():
    roll("bark", "plank", "wood", (0, 0, .16), .16, .48)
    cyl("bark", (.12, .06, .30), .035, .12, 0, rot=(0, 35, 0), sides=5)


@model
def res_plank():
    for i, colour in enumerate(("wood", "plank", "wood")):
        box(colour, (0, 0, .03 + i * .065), (.48, .2, .055), 0, rot=(0, 0, (i - 1) * 9))


def ingot(colour, stamp):
    box(colour, (0, 0, .09), (.48, .28, .18), .025, top=.76)
    decal(stamp, SQUARE, (0, 0, .182), (.22, .08))


@model
def res_ingot(): ingot("grey", "white")


@model
def res_copper(): ingot("orange", "rust")


@model
def res_sheet():
    for i, colour in enumerate(("steel", "silver", "white")):
        box(colour, (0, 0, .02 + i * .045), (.46, .34, .03), 0, rot=(0, 0, i * 7 - 7))


@model
def res_pillar():  # lies, because a standing one is only a square from above
    with moved((0, 0, .13), (0, 0, 14)):
        for x in BOTH:
            box("slate", (x * .205, 0, 0), (.07, .26, .26), 0)
            box("silver", (x * .155, 0, 0), (.04, .22, .22), 0)
        loft("white", [(-.14, .095, .095), (.14, .095, .095)], rot=(0, 90, 0), sides=8, sharp=5, ends=False)


@model
def res_electronics():
    box("green", (0, 0, .025), (.48, .36, .05), 0)
    for y in BOTH:
        decal("yellow", SQUARE, (.02, y * .11, .052), (.17, .05))
    box("ink", (.02, 0, .075), (.19, .19, .06), 0)
    for y in BOTH:
        cyl("blue", (-.17, y * .08, .1), .045, .12, 0, sides=6)
    box("red", (.18, -.08, .08), (.08, .12, .07), 0)
    box("yellow", (.18, .10, .07), (.08, .08, .05), 0)


@model
def res_fabric():
    for x, z, colour in ((-.12, .115, "pink"), (.12, .115, "blue"), (0, .32, "yellow")):
        roll(colour, "white", colour, (x, 0, z), .115, .44, sides=7)


@model
def res_plastic():
    box("sky", (0, 0, .16), (.36, .22, .32), .05)
    decal("white", SQUARE, (0, -.112, .15), (.2, .16), FRONT)
    cyl("white", (.10, 0, .36), .055, .08, 0, sides=7)
    tube("sky", [(-.13, 0, .31), (-.12, 0, .39), (.0, 0, .39), (.01, 0, .31)], .028, sides=4)


@model
def res_rubber():
    loft(["ink", "black", "ink", "ink", "iron"], [(0, .18, .18), (.035, .23, .23), (.125, .23, .23), (.16, .19, .19), (.16, .13, .13), (.10, .12, .12)], sides=12, ends=False)
    decal("silver", "disc", (0, 0, .12), .25, sides=10)
    decal("steel", "disc", (0, 0, .125), .10, sides=6)


@model
def res_scrap():
    box("iron", (0, .02, .03), (.42, .34, .05), 0, rot=(0, 0, 12))
    box("orange", (.10, .06, .11), (.30, .18, .035), 0, rot=(-14, 16, -30))
    box("silver", (-.13, .04, .13), (.26, .20, .035), 0, rot=(22, 14, 24))
    cyl("brass", (.08, -.11, .14), .085, .06, 0, rot=(38, 12, 0), sides=6)
    tube("sky", [(-.18, -.12, .08), (.06, .02, .27)], .035, sides=6)


@model
def res_cork():
    loft(["wood", "wood", "plank"], [(0, .13, .13), (.26, .18, .18), (.30, .16, .16)], sides=10)
    for x, y in ((-.06, .04), (.07, .02), (0, -.08)):
        decal("bark", "disc", (x, y, .302), .045, sides=5)


@model
def res_tape():
    loft(["yellow", "yellow", "brass", "cocoa"], [(0, .21, .21), (.15, .21, .21), (.15, .135, .135), (.15, .105, .105), (.03, .10, .10)], sides=12, ends=False)
    decal("cocoa", "disc", (0, 0, .03), .22, sides=6)
    box("yellow", (.12, -.205, .075), (.24, .02, .15), 0, rot=(0, 0, -8))


@model
def res_water():
    loft("blue", [(0, .08, .08), (.04, .16, .16), (.13, .19, .19), (.22, .15, .15), (.33, .05, .05), (.42, 0, 0)], sides=9, sharp=80)
    decal("water", "disc", (-.09, -.155, .17), (.05, .11), (64, 0, -30))


@model
def res_ice():
    lump("water", (-.05, .02, .15), .30, (0, 0, 10))
    lump("white", (-.03, .05, .35), .17, (0, 0, 36))
    lump("sky", (.15, -.11, .09), .18, (0, 0, -24))


@model
def res_oil():
    loft(["red", "silver", "red", "silver", "red", "maroon"], [(0, .15, .15), (.10, .17, .17), (.14, .17, .17), (.26, .17, .17), (.30, .17, .17), (.40, .15, .15), (.40, .12, .12)], sides=10)
    decal("ink", "drop", (0, -.01, .403), .17)


@model
def res_ashes():
    loft(["grey", "grey", "silver"], [(0, .23, .20), (.04, .21, .18), (.15, .12, .10), (.22, .03, .03)], sides=9, sharp=30)
    for x, y, z, colour in ((-.09, -.10, .11, "iron"), (.12, -.05, .12, "iron"), (.02, -.13, .07, "orange"), (-.02, -.05, .17, "steel")):
        box(colour, (x, y, z), (.055,) * 3, 0, rot=(30, 20, 10))


@model
def res_coal():
    for x, y, size, turn, colour in ((-.10, .05, .24, 20, "ink"), (.12, .06, .20, 50, "black"), (0, -.12, .17, 75, "iron")):
        lump(colour, (x, y, size * .60), size, (12, 8, turn))


@model
def res_copper_wire():
    spool("orange", "rust", "wood")
    decal("cocoa", "disc", (0, 0, .322), .12, sides=7)


# --- From the air, the workshop and expeditions ----------------------------------------------------------------------

@model
def air_drop_brick():
    for x, z in ((-.125, .07), (.125, .07), (0, .21)):
        box("rust", (x, 0, z), (.235, .27, .13), .016)
    for y in BOTH:
        decal("maroon", "disc", (0, y * .06, .277), .08)


@model
def air_drop_glass():
    box("wood", (0, 0, .03), (.46, .28, .06), 0)
    for i, colour in enumerate(("sky", "water", "sky")):
        box(colour, (0, -.08 + i * .08, .21), (.38, .03, .32), 0)
    for x, wide in ((-.06, .05), (.04, .025)):
        decal("white", [(-1 - 5 * wide, -1), (1, -1), (1 + 5 * wide, 1), (-1, 1)], (x, -.097, .21), (wide, .22), FRONT)


@model
def air_drop_wires():
    loft(["red", "red", "yellow", "yellow", "blue", "blue", "royal"], [(0, .17, .17), (.055, .22, .22), (.11, .175, .175), (.16, .21, .21), (.21, .17, .17), (.26, .20, .20), (.31, .15, .15), (.20, .10, .10)], sides=10, ends=False)
    decal("ink", "disc", (0, 0, .20), .22, sides=6)
    box("ink", (.15, -.08, .16), (.06, .12, .32), 0, rot=(0, 0, -28))


@model
def craft_accumulator():
    box("black", (0, 0, .12), (.44, .28, .24), .02)
    box("red", (0, 0, .26), (.46, .30, .06), 0)
    for x in BOTH:
        cyl("silver", (x * .14, 0, .31), .045, .06, 0, sides=6)
        decal("white", "plus" if x > 0 else SQUARE, (x * .11, -.142, .12), .10 if x > 0 else (.10, .03), FRONT)


@model
def craft_engine():
    box("steel", (0, 0, .14), (.38, .26, .22), .03)
    box("iron", (0, 0, .02), (.32, .20, .04), 0)
    box("red", (0, 0, .29), (.34, .17, .09), .02)
    for x in (-.11, 0, .11):
        decal("white", "disc", (x, 0, .337), .07, sides=6)
    cyl("ink", (-.21, 0, .14), .10, .05, 0, rot=(0, 90, 0), sides=8)


@model
def craft_anvil():
    box("iron", (.03, 0, .035), (.30, .22, .07), 0)
    box("iron", (.03, 0, .12), (.16, .14, .12), 0)
    box("steel", (.06, 0, .23), (.32, .18, .13), .02)
    cyl("steel", (-.17, 0, .25), .075, .16, 0, rot=(0, -90, 0), top=.0, sides=8)


@model
def craft_trowel():
    plate("silver", [(-1, 0), (-.72, .22), (.55, .95), (.7, .7), (.7, -.7), (.55, -.95), (-.72, -.22)], (-.10, 0, .03), (.34, .26), .03, 0, rot=(0, 0, 0))
    tube("steel", [(.0, 0, .04), (.05, 0, .12), (.12, 0, .12)], .022, sides=4)
    cyl("orange", (.17, 0, .12), .045, .17, .012, rot=(0, 90, 0), sides=7)


@model
def craft_lightbulb():
    loft(["ink", "silver", "grey", "yellow"], [(0, .05, .05), (.03, .08, .08), (.08, .085, .085), (.13, .085, .085), (.22, .17, .17), (.32, .17, .17), (.40, .09, .09), (.42, 0, 0)], sides=9, sharp=75)
    decal("white", "disc", (-.06, -.135, .31), (.05, .08), (66, 0, -22))


@model
def craft_hydrogen():
    loft(["red", "white", "red", "maroon", "silver"], [(0, .105, .105), (.09, .105, .105), (.22, .105, .105), (.31, .105, .105), (.36, .045, .045), (.42, .045, .045)], sides=10)
    box("ink", (0, 0, .43), (.18, .05, .035), 0)


@model
def craft_battery():
    loft(["green", "gold", "gold", "silver", "white"], [(0, .14, .14), (.26, .14, .14), (.35, .14, .14), (.35, .055, .055), (.40, .055, .055), (.40, .04, .04)], sides=10)
    decal("yellow", "bolt", (0, -.142, .14), (.15, .20), FRONT)


@model
def craft_gloves():
    hand = [(-.55, -1), (.55, -1), (.55, -.2), (1, .1), (.8, .4), (.5, .25), (.55, .9), (.3, .95), (.22, .4), (.12, 1.05), (-.14, 1.05), (-.18, .4), (-.34, .95), (-.58, .86)]
    for x, colour in zip(BOTH, ("orange", "yellow")):
        plate(colour, hand if x < 0 else [(-a, b) for a, b in hand[::-1]], (x * .125, .03, .05), (.22, .34), .08, 0, rot=(0, 0, 0))
        box("royal", (x * .125, -.17, .05), (.17, .09, .10), 0)


@model
def craft_laptop():
    box("silver", (0, -.05, .02), (.46, .30, .035), 0)
    decal("ink", SQUARE, (0, -.03, .04), (.38, .15))
    box("silver", (0, .13, .18), (.46, .03, .31), 0, rot=(-14, 0, 0))
    decal("blue", SQUARE, (0, .112, .18), (.40, .25), (76, 0, 0))
    decal("yellow", "star", (0, .108, .18), .15, (76, 0, 0))


@model
def craft_carbon_fiber():
    box("black", (0, -.10, .012), (.42, .26, .024), 0)
    for i in range(5):
        decal("grey", SQUARE, (-.16 + i * .08, -.13, .026), (.014, .18))
    for i in range(2):
        decal("grey", SQUARE, (0, -.12 - i * .06, .027), (.40, .014))
    loft(["silver", "ink", "iron", "ink", "silver"], [(-.22, .11, .11), (-.22, .11, .11), (-.07, .11, .11), (.07, .11, .11), (.22, .11, .11), (.22, .11, .11)], (0, .08, .11), (0, 90, 0), 9)


@model
def craft_solar_battery():
    with moved((0, 0, .18), (30, 0, 0)):
        box("white", (0, 0, 0), (.48, .38, .03), 0)
        for i in range(6):
            decal(("royal", "blue")[(i + i // 3) % 2], SQUARE, (i % 3 * .15 - .15, i // 3 * .17 - .085, .017), (.135, .155))
    box("steel", (0, .06, .09), (.05, .05, .18), 0)
    box("iron", (0, .06, .015), (.22, .16, .03), 0)


@model
def energy_gasoline():
    box("red", (0, 0, .15), (.34, .18, .30), .04)
    decal("maroon", "plus", (0, -.092, .15), .2, (90, 45, 0))
    tube("red", [(-.13, 0, .28), (-.11, 0, .37), (.03, 0, .37), (.05, 0, .28)], .026, sides=4)
    cyl("yellow", (.13, 0, .34), .04, .12, 0, rot=(0, 25, 0), sides=6)


@model
def expedition_bolt():
    with moved((0, 0, .15), (0, 90, 24)):
        cyl("steel", (0, 0, -.17), .17, .10, .02, sides=6)
        cyl("gold", (0, 0, .01), .14, .08, .01, sides=6)
        loft(["silver", "grey"] * 3 + ["silver", "white"], [(-.12 + i * .06, .08, .08) for i in range(7)] + [(.25, .08, .08), (.27, .06, .06)], sides=8)


@model
def expedition_manometr():
    with moved((0, .02, .20), LEAN):
        loft(["brass", "gold", "gold", "white"], [(-.06, .17, .17), (-.03, .21, .21), (.04, .21, .21), (.05, .17, .17), (.045, .165, .165)])
        for i in range(5):
            c, s = circle(i * .135 - .02)
            decal("red" if i < 2 else "ink", SQUARE, (c * .125, s * .125, .05), (.05, .022), (0, 0, i * 49 - 7))
        decal("red", [(-1, -1), (1, 0), (-1, 1)], (.04, .03, .053), (.15, .05), (0, 0, 37))
        decal("ink", "disc", (0, 0, .055), .05, sides=6)
    cyl("brass", (0, 0, .05), .06, .10, 0, sides=6)


@model
def expedition_capacitor():
    for x, colour in ((-.11, "blue"), (.11, "royal")):
        loft([colour, colour, "silver"], [(.08, .10, .10), (.38, .10, .10), (.40, .085, .085)], at=(x, 0, 0), sides=9)
        decal("white", SQUARE, (x, -.103, .23), (.035, .26), FRONT)
        for k in BOTH:
            tube("silver", [(x + k * .04, 0, 0), (x + k * .04, 0, .09)], .014, sides=3)


@model
def expedition_pumpjack_detail():
    loft(["rust", "rust", "orange", "orange", "rust", "rust"],
         [(0, .18, .18), (.05, .18, .18), (.05, .12, .12), (.24, .12, .12), (.24, .18, .18), (.29, .18, .18)], sides=8)
    cyl("silver", (0, 0, .34), .045, .10, 0, sides=5)
    for i in range(5):
        c, s = circle(i / 5 + .05)
        decal("white", "disc", (c * .125, s * .125, .293), .05, sides=4)
    cyl("orange", (.14, -.11, .15), .065, .14, 0, rot=(90, 0, 52), sides=6)


@model
def expedition_crusher_detail():
    teeth = [(c * r, s * r) for i in range(28) for r in [(1, 1, .76, .76)[i % 4]] for c, s in [circle((i + .5) / 28)]]
    plate("steel", teeth, (0, 0, .06), .48, .12, 0, rot=(0, 0, 0))
    decal("white", "disc", (0, 0, .122), .27, sides=10)
    decal("ink", "disc", (0, 0, .124), .11, sides=7)


@model
def expedition_copper_wire_machine_unit():
    box("teal", (0, 0, .03), (.46, .26, .06), 0)
    for x in BOTH:
        box("teal", (x * .2, 0, .19), (.05, .22, .30), 0)
    loft(["orange", "rust", "orange", "rust", "orange"], [(-.175, .12, .12), (-.10, .13, .13), (-.04, .13, .13), (.04, .13, .13), (.10, .13, .13), (.175, .12, .12)], (0, 0, .22), (0, 90, 0), 8, ends=False)
    cyl("yellow", (.235, 0, .22), .05, .03, 0, rot=(0, 90, 0), sides=6)


# --- Bought for ever -------------------------------------------------------------------------------------------------

@model
def no_ads():
    with moved((0, 0, .19), LEAN):
        box("sky", (0, 0, 0), (.38, .28, .04), 0)
        decal("white", "play", (.01, 0, .021), .15)
        loft("red", [(0, .23, .23), (.06, .23, .23), (.06, .18, .18), (0, .18, .18)], sides=14, ends=False)
        box("red", (0, 0, .045), (.40, .05, .03), 0, rot=(0, 0, -40))


def for_ever():
    """The arrow that marks a lasting gain."""
    plate("lime", "arrow", (.16, -.12, .12), (.17, .22), .05, 0, rot=LEAN)


@model
def tool_booster_forever():
    with moved((-.03, 0, .19), LEAN):
        tube("purple", [(.02, -.02, .02), (.15, -.19, .02)], .03, sides=6)
        with moved((-.03, .05, .02), (0, 0, 38)):
            box("gold", (0, 0, 0), (.20, .15, .14), .02)
            for x in BOTH:
                box("yellow", (x * .13, 0, 0), (.08, .20, .18), .02)
    for_ever()


@model
def flamethrower_booster_forever():
    flame = [(0, 1.25), (.34, .72), (.42, .38), (.62, .62), (.84, .0), (.70, -.56), (.36, -1), (-.36, -1), (-.72, -.54), (-.82, 0), (-.55, .5), (-.28, .62)]
    for colour, size, y, z in (("red", .38, .04, .19), ("orange", .27, 0, .135), ("yellow", .16, -.04, .08)):
        plate(colour, flame, (0, y, z), size, .05, 0)
    for_ever()


# --- Carried in the arms ---------------------------------------------------------------------------------------------

@model
def shower_robe():  # folded, with collar and belt on top
    box("sky", (0, 0, .065), (.46, .36, .13), .04)
    for x in BOTH:
        decal("white", [(x * -1, 1), (x * .2, 1), (x * -1, -1), (x * -1.5, -1)], (x * .08, .04, .132), (.12, .26))
    box("blue", (0, -.09, .065), (.47, .06, .14), 0)
    box("blue", (0, -.09, .14), (.09, .09, .03), 0, rot=(0, 0, 45))


@model
def towel():
    for i, colour in enumerate(("white", "sky", "white")):
        box(colour, (0, 0, .027 + i * .053), (.44, .32, .053), .02)
    for x in BOTH:
        decal("sky", SQUARE, (x * .12, 0, .161), (.05, .28))


@model
def pot():
    loft(["grey", "grey", "silver", "silver", "white"], [(0, .16, .16), (.03, .19, .19), (.15, .19, .19), (.15, .21, .21), (.18, .21, .21), (.21, .09, .09)], sides=10)
    ball("red", (0, 0, .22), .04, sides=6, rings=3)
    for x in BOTH:
        box("ink", (x * .22, 0, .12), (.07, .10, .035), 0)


@model
def medkit():
    box("white", (0, 0, .10), (.42, .30, .20), .04)
    decal("red", "plus", (0, -.152, .10), .13, FRONT)
    decal("red", "plus", (0, 0, .202), .19)


@model
def copper_ore():
    lump("slate", (-.02, .02, .16), .27, (10, 14, 25))
    lump("steel", (.13, -.08, .11), .17, (20, 0, 50))
    for x, y, z, size in ((-.09, -.10, .19, .09), (.03, .03, .29, .10), (.15, -.14, .16, .07), (-.14, .07, .23, .07)):
        box("orange", (x, y, z), (size,) * 3, 0, rot=(40, 30, x * 300))


def armful(name, count, step):
    """A pile as one carries it before the chest: a little crooked, with its middle at the hands."""
    for i in range(count):
        copy(name, ((.02, -.02, .01, -.01)[i % 4], 0, i * step), (0, 0, (0, 6, -5, 4)[i % 4]))


@model
def shower_robe_pile(): armful("shower_robe", 4, .135)


@model
def towel_pile(): armful("towel", 4, .16)


@model
def pot_pile(): armful("pot", 4, .18)


@model
def medkit_pile(): armful("medkit", 4, .20)


@model
def copper_ore_pile():
    for x, y, z, turn in ((-.14, .05, 0, 0), (.15, .06, 0, 130), (0, -.12, .02, 250), (.0, .02, .24, 60)):
        copy("copper_ore", (x, y, z), (0, 0, turn), .85)


# --- Rewards ---------------------------------------------------------------------------------------------------------

def shake(name):
    """A reward rattles before it opens."""
    clip("Shake", .8, lambda t: {name: (0, 5 * wave(t, 3) * (1 - t), 0), f"{name}_at": (0, 0, .07 * abs(wave(t, 1.5)) * (1 - t))})


@model
def reward_chest():
    box("bark", (0, 0, .22), (.84, .56, .40), .03)
    for x in (-.40, .40):
        box("gold", (x, 0, .22), (.10, .60, .44), .02)
    box("brass", (0, 0, .40), (.80, .52, .05), 0)
    for i, (x, y) in enumerate(((-.24, -.10), (.02, -.12), (.26, -.08), (-.12, .10), (.16, .12))):
        cyl("yellow", (x, y, .43), .10, .04, 0, rot=((12, -10, 16, -14, 8)[i], (-14, 10, 6, 12, -10)[i], 0), sides=7)
    for x, y, colour in ((-.08, -.02, "purple"), (.16, -.02, "red"), (-.28, .08, "sky")):
        lump(colour, (x, y, .47), .10, (30, 40, 0))
    with node("lid", (0, .28, .42)):
        rings = [(-.42, .30, .22), (.42, .30, .22)]
        with trim((0, 0, .42), (0, 0, -1)):
            loft("brown", rings, (0, 0, .42), (0, 90, 0), 12)
            for x in (-.40, .40):
                loft("gold", [(-.05, .33, .25), (.05, .33, .25)], (x, 0, .42), (0, 90, 0), 12)
        box("gold", (0, -.30, .40), (.18, .06, .20), .02)
        decal("cocoa", "disc", (0, -.332, .41), .07, FRONT, 6)
    clip("Open", .5, {0: dict(lid=(0, 0, 0)), .7: dict(lid=(-112, 0, 0)), 1: dict(lid=(-102, 0, 0))})
    shake("reward_chest")


@model
def reward_gift():
    box("red", (0, 0, .22), (.56, .56, .44), .03)
    for i in range(2):
        box("yellow", (0, 0, .215), (.13, .575, .43), 0, rot=(0, 0, i * 90))
    box("maroon", (0, 0, .44), (.46, .46, .012), 0)
    for x, y, colour in ((-.10, .06, "yellow"), (.11, .08, "sky"), (.02, -.11, "lime")):
        ball(colour, (x, y, .45), .11, sides=7, rings=4)
    with node("lid", (0, .30, .44)):
        box("red", (0, 0, .49), (.64, .64, .12), .025)
        for i in range(2):
            box("yellow", (0, 0, .49), (.13, .655, .135 + i * .004), 0, rot=(0, 0, i * 90))
        for x in BOTH:
            ball("yellow", (x * .11, 0, .62), (.13, .07, .08), rot=(0, x * -28, 0), sides=7, rings=5)
        ball("gold", (0, 0, .59), .06, sides=6, rings=4)
    clip("Open", .5, {0: dict(lid=(0, 0, 0)), .7: dict(lid=(-120, 0, 0)), 1: dict(lid=(-108, 0, 0))})
    shake("reward_gift")


@model
def reward_shine():  # under an open chest or gift, with stars that rise from it
    with node("rays", (0, 0, .01)):
        for i in range(12):  # each a little higher than the last, for they cross
            decal(("yellow", "cream")[i % 2], [(-.3, 0), (.3, 0), (1, 1), (-1, 1)], (0, 0, .01 + i * .001), (.44, (2.5, 2.0)[i % 2]), (0, 0, i * 30))
    for i, (x, y, z, size) in enumerate(((-.42, 0, .95, .20), (.38, .05, 1.12, .26), (0, .1, 1.4, .17))):
        with node(f"star_{i + 1}", (x, y, z)):
            plate("yellow", "star", (x, y, z), size, .05, 0)
    clip("Shine", 4, lambda t: dict(rays=(0, 0, t * 360), **{f"star_{i + 1}_at": (0, 0, .1 * wave(t, 2, -i / 3)) for i in range(3)}))


# --- The sheet -------------------------------------------------------------------------------------------------------

SHEET = """
    dollar xp energy_gasoline res_* air_drop_* craft_* expedition_* no_ads *_forever
    shower_robe towel pot medkit copper_ore shower_robe_pile towel_pile pot_pile medkit_pile copper_ore_pile
    money_* gem_pile
    reward_chest reward_chest/open reward_gift reward_gift/open reward_shine
"""
CARRIERS = dict(shower_robe_pile="prisoner_1", towel_pile="prisoner_2", pot_pile="prisoner_3", medkit_pile="prisoner_4", copper_ore_pile="prisoner_5")


def exhibit(name):
    if name in CARRIERS:
        return [studio.show(build(CARRIERS[name]), turn=30, clip="CarryIdle", carry=build(name))]
    if name.endswith("/open"):
        return [studio.show(build(name.removesuffix("/open")), clip="Open", time=1)]
    return studio.at_work(name)


if __name__ == "__main__":
    studio.make("goods", SHEET, exhibit, wide=10, gap=.25)
