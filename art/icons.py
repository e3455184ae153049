"""Pictures for the interface: `blender -b --python icons.py -- [NAME ...]` writes content/sprites/icons/*.png.

An icon has 256 pixels. It is drawn like a prop, about two metres wide, or takes a prop or a character as its subject.
"""
import os
import sys

sys.path.append(os.path.dirname(os.path.abspath(__file__)))
import kit
from studio import *
import characters
import props

ICONS = {}  # name -> (function that draws, where the camera stands)


def icon(draw=None, **view):
    """Decorator: the function draws the icon of the same name. `flat=True` shows it from the front, as for signs."""
    if draw is None:
        return lambda draw: icon(draw, **view)
    ICONS[draw.__name__] = draw, view
    return draw


def box(colour, at, size, bevel=.07, rot=(0, 0, 0), top=1):
    kit.box(colour, at, size, bevel, rot, top)


def cyl(colour, at, radius, height, bevel=.05, rot=(0, 0, 0), top=None, sides=16):
    kit.cyl(colour, at, radius, height, bevel, rot, top, sides)


def subject(name, size=1, rot=(0, 0, 0), only=None):
    """A model of the game as the subject of an icon, or `only` one of its parts."""
    turn = Euler([math.radians(a) for a in rot]).to_matrix()
    for node in build(name).all():
        if only in (None, node.name):
            kit._here.corners += [(turn @ (p * size), turn @ n, colour) for p, n, colour in node.corners]


def ingots(colour):
    for x, y, z in ((0, -.4, -.3), (0, .4, -.3), (0, 0, .16)):
        kit.loft(colour, [(z - .22, .8, .34), (z - .18, .83, .36), (z + .16, .70, .26), (z + .21, .65, .22)], at=(0, y, 0), square=9, sides=16)


def spool(colour):
    for z in (-.64, .64):
        cyl("wood", (0, 0, z), .88, .18)
    for i in range(8):
        torus(colour, (0, 0, -.48 + i * .137), .56, .085)
    cyl("cocoa", (0, 0, .735), .2, .03, 0)


# --- Money and progress --------------------------------------------------------------------------------------------

@icon
def Dollar():
    for i, turn in enumerate((4, -5, 2)):
        box("green", (0, 0, i * .24), (2, 1.15, .2), .05, rot=(0, 0, turn))
    box("mint", (0, 0, .5), (.46, 1.17, .225), .04, rot=(0, 0, 2))
    cyl("lime", (0, 0, .6), .34, .06, .02)
    dollar("white", (0, 0, .66), .19, lying=True)


def dollar(colour, at, size, lying=False):
    """The sign of money: two arcs and a bar."""
    points = [(.72 * c, .5 + .5 * s) for c, s in (circle(.06 + i / 12 * .69) for i in range(13))]
    points += [(.72 * c, -.5 + .5 * s) for c, s in (circle(.25 - i / 12 * .69) for i in range(13))]
    for line in (points, [(0, 1.35), (0, -1.35)]):
        tube(colour, [Vector(at) + Vector((x * size, y * size, 0) if lying else (x * size, 0, y * size)) for x, y in line], size * .2)


@icon(flat=True)
def Gem():
    loft(["purple", "violet", "lilac"], [(-1, 0, 0), (.2, 1, 1), (.62, .62, .62), (.625, .6, .6)], sides=7, sharp=5, rot=(12, -8, 10))


@icon(flat=True)
def XP():
    plate("gold", "star", (0, .1, 0), 2.2, .3, .08)
    plate("yellow", "star", (0, -.06, 0), 1.6, .2, .06)


@icon(flat=True)
def NoAds():
    box("sky", (0, 0, 0), (1.7, .2, 1.2), .09)
    plate("white", "play", (0, -.12, 0), .62, .08, .03)
    torus("red", (0, -.2, 0), 1.05, .13, rot=(90, 0, 0))
    tube("red", [(-.74, -.2, .74), (.74, -.2, -.74)], .13)


@icon(flat=True)
def ToolBoosterForever():
    subject("hammer_4", 2.9, rot=(-125, 0, 90))
    plate("lime", "arrow", (.2, -.4, .5), (.8, 1.0), .2, .05)


@icon(flat=True)
def FlamethrowerBoosterForever():
    flame()
    plate("lime", "arrow", (.75, -.3, -.45), (.8, 1.0), .2, .05)


def flame():
    shape = [(0, 1.25), (.34, .72), (.42, .38), (.62, .62), (.84, .0), (.70, -.56), (.36, -.9), (0, -1), (-.36, -.9), (-.72, -.54), (-.82, 0), (-.55, .5), (-.28, .62)]
    for colour, size, y, z in (("red", 2, 0, 0), ("orange", 1.4, -.14, -.22), ("yellow", .8, -.26, -.45)):
        plate(colour, shape, (0, y, z), size, .22, .07)


# --- Resources -----------------------------------------------------------------------------------------------------

@icon
def ResLog():
    for y, z in ((-.42, -.35), (.42, -.35), (0, .36)):
        cyl("bark", (0, y, z), .4, 1.9, .04, rot=(0, 90, 0))
        for radius, colour in ((.34, "plank"), (.2, "wood"), (.12, "plank")):
            cyl(colour, (.95 + (.4 - radius) * .05, y, z), radius, .04, .01, rot=(0, 90, 0))


@icon
def ResIngot(): ingots("grey")


@icon
def ResCopper(): ingots("orange")


@icon
def ResPlank():
    for i, colour in enumerate(("wood", "plank", "wood")):
        box(colour, (0, -.1 + i * .12, -.36 + i * .3), (2, .62, .22), .05, rot=(0, 0, (i - 1) * 9))


@icon
def ResSheet():
    for i, colour in enumerate(("steel", "grey", "silver")):
        box(colour, (i * .06, i * .04, -.3 + i * .22), (1.7, 1.25, .12), .04, rot=(0, 0, i * 7 - 7))


@icon
def ResElectronics():
    box("green", (0, 0, 0), (1.7, 1.3, .14), .05)
    box("ink", (0, 0, .16), (.66, .66, .18), .04)
    for i in range(4):
        for y in (-.42, .42):
            box("yellow", (-.24 + i * .16, y, .1), (.07, .2, .07), .02)
    for y in (.38, .08):
        cyl("blue", (-.6, y, .24), .13, .34)
    box("red", (.6, -.3, .16), (.24, .4, .18), .04)
    box("yellow", (.6, .35, .14), (.3, .22, .12), .03)


@icon
def ResFabric():
    for y, z, colour in ((-.42, -.3, "pink"), (.42, -.3, "blue"), (0, .42, "yellow")):
        cyl(colour, (0, y, z), .4, 1.8, .06, rot=(0, 90, 0))
        cyl("white", (.91, y, z), .27, .04, .01, rot=(0, 90, 0))
        cyl(colour, (.93, y, z), .21, .04, .01, rot=(0, 90, 0))
        cyl("cream", (.95, y, z), .12, .05, .01, rot=(0, 90, 0))


@icon
def ResPillar():
    for z in (-.85, .85):
        box("grey", (0, 0, z), (1.1, 1.1, .28), .06)
    box("silver", (0, 0, 0), (.7, .7, 1.5), .08)


@icon
def ResPlastic():
    box("sky", (0, 0, -.1), (1.15, .7, 1.3), .17)
    cyl("white", (.3, 0, .68), .18, .3)
    torus("sky", (-.22, 0, .58), .26, .1, rot=(90, 0, 0))
    box("white", (0, -.36, -.15), (.65, .04, .6), .015)


@icon
def ResRubber():
    torus("black", (0, 0, 0), .74, .32, rot=(78, 0, 25))
    cyl("silver", (0, 0, 0), .45, .36, rot=(78, 0, 25))
    cyl("steel", (0, 0, 0), .2, .46, rot=(78, 0, 25))
    turn = Euler((math.radians(78), 0, math.radians(25))).to_matrix()
    for c, s in (circle(i / 16) for i in range(16)):
        tube("ink", [turn @ Vector((c * 1.05, s * 1.05, z)) for z in (-.2, .2)], .07)


@icon
def ResScrap():
    box("grey", (-.35, .1, -.35), (1.1, .8, .16), .04, rot=(18, 8, 20))
    box("orange", (.35, .2, -.2), (.95, .55, .14), .04, rot=(-14, 16, -30))
    torus("steel", (.35, -.32, .02), .34, .14, rot=(60, 20, 0))
    tube("silver", [(-.75, -.3, -.25), (.0, -.2, .55)], .14)
    cyl("brass", (.05, .25, .32), .3, .16, rot=(30, 25, 0), sides=6)
    box("iron", (0, -.1, -.5), (1.5, 1.1, .18), .06, rot=(0, 0, 10))


@icon
def ResCork():
    cyl("wood", (0, 0, -.1), .5, 1.1, .09, top=.62)
    cyl("plank", (0, 0, .47), .57, .06, .02)
    for turn, z in ((-1.2, .1), (-1.9, -.2), (-.7, -.3), (-1.6, .3), (-2.4, .05)):
        ball("bark", (.54 * math.cos(turn), .54 * math.sin(turn), z), .06)


@icon
def ResTape():
    loft("yellow", [(-.28, .86, .86), (-.24, .9, .9), (.24, .9, .9), (.28, .86, .86)], rot=(70, 0, 20), sides=16)
    cyl("brass", (0, 0, 0), .55, .6, .02, rot=(70, 0, 20))
    cyl("cocoa", (0, 0, 0), .43, .62, .01, rot=(70, 0, 20))
    box("yellow", (.5, -.5, -.82), (.95, .52, .06), .02, rot=(0, 12, 20))


@icon(flat=True)
def ResWater():
    loft("blue", [(-.95, 0, 0), (-.88, .35, .35), (-.66, .66, .66), (-.34, .8, .8), (-.02, .74, .74), (.3, .52, .52), (.62, .27, .27), (.95, .08, .08), (1.05, 0, 0)], sides=14)
    ball("water", (-.36, -.58, -.32), (.14, .12, .26), rot=(0, 18, 0))


@icon
def ResIce():
    box("water", (-.3, -.1, -.3), (1.05, 1.05, 1.05), .15, rot=(0, 0, 10))
    box("sky", (.55, -.3, -.5), (.66, .66, .66), .12, rot=(0, 0, -24))
    box("white", (-.2, .05, .42), (.62, .62, .6), .12, rot=(0, 0, 34))


@icon
def ResOil():
    subject("barrel", 2.1)
    ball("ink", (.35, -1.05, .72), (.34, .12, .34))
    loft("ink", [(0, .34, .12), (.35, .18, .1), (.62, 0, 0)], at=(.35, -1.05, .86), sides=14)


@icon
def ResAshes():
    loft("grey", [(-1, 1.1, 1.1), (-.85, 1.05, 1.05), (-.35, .62, .62), (0, .22, .22), (.08, .08, .08)])
    for x, y, z, colour in ((-.5, -.72, -.6, "iron"), (.45, -.7, -.55, "steel"), (.05, -.6, -.3, "silver"), (.2, -.95, -.8, "iron"), (-.15, -.3, -.05, "steel")):
        ball(colour, (x, y, z), .13)


@icon
def ResCoal():
    for i, (x, y, z, size) in enumerate(((-.5, 0, -.35, .56), (.52, .1, -.38, .54), (0, -.5, -.45, .44), (.05, .1, .3, .5))):
        kit.box(("ink", "black")[i % 2], (x, y, z), (size * 1.7,) * 3, .2, rot=(i * 50, i * 80 + 20, i * 30))


@icon
def ResCopperWire(): spool("orange")


# --- From the air, the workshop and expeditions --------------------------------------------------------------------

@icon
def AirDropBrick():
    for x, y, z, turn in ((-.52, 0, -.35, 0), (.52, 0, -.35, 0), (0, 0, .2, 6)):
        box("rust", (x, y, z), (.98, .62, .5), .07, rot=(0, 0, turn))
        for k in (-.22, .22):
            cyl("maroon", (x + k, y, z + .25), .12, .02, 0)


@icon
def AirDropGlass():
    for i, colour in enumerate(("sky", "water", "sky")):
        box(colour, (0, -.35 + i * .35, .05 * i), (1.5, .12, 1.6), .04)
    for x, wide in ((-.25, .14), (.05, .07)):
        box("white", (x, -.42, .05), (wide, .02, 1.1), .005, rot=(0, 32, 0))
    box("wood", (0, 0, -.85), (1.8, 1.2, .2), .05)


@icon
def AirDropWires():
    for i, colour in enumerate(("red", "yellow", "blue")):
        torus(colour, (0, 0, -.3 + i * .26), .74 - i * .03, .14)
    box("ink", (.72, -.25, 0), (.22, .5, .85), .06, rot=(0, 0, -15))


@icon
def CraftAccumulator():
    box("black", (0, 0, -.1), (1.6, 1, 1), .09)
    box("red", (0, 0, .42), (1.66, 1.06, .22), .06)
    for x in (-.5, .5):
        cyl("silver", (x, 0, .62), .16, .24)
        box("white", (x * .9, -.51, -.1), (.34, .04, .1), .015)
    box("white", (.45, -.515, -.1), (.1, .04, .34), .015)


@icon
def CraftBattery():
    cyl("green", (0, 0, -.2), .5, 1.3, .06)
    cyl("gold", (0, 0, .6), .5, .36, .06)
    cyl("silver", (0, 0, .86), .2, .2, .04)
    plate("yellow", "bolt", (0, -.52, -.2), .8, .08, .02)


@icon
def CraftEngine():
    box("steel", (0, 0, -.2), (1.5, .9, .9), .09)
    box("red", (0, 0, .42), (1.3, .62, .36), .09)
    for i in range(3):
        cyl("silver", (-.45 + i * .45, 0, .68), .14, .22)
        cyl("iron", (-.4 + i * .4, -.5, -.15), .13, .26, rot=(90, 0, 0))
    cyl("black", (-.82, -.1, -.2), .35, .18, rot=(0, 90, 0))
    box("iron", (0, 0, -.72), (1.2, .7, .2), .06)


@icon
def CraftAnvil():
    box("iron", (0, 0, -.75), (1.3, .9, .26), .07)
    box("iron", (0, 0, -.35), (.6, .55, .7), .1)
    box("steel", (.1, 0, .25), (1.3, .7, .5), .08)
    cyl("steel", (-.85, 0, .3), .3, .75, .03, rot=(0, -90, 0), top=.05)


@icon
def CraftTrowel():
    plate("silver", [(-1, 0), (-.75, .14), (.42, .62), (.55, .5), (.55, -.5), (.42, -.62), (-.75, -.14)], (-.5, 0, 0), 1.9, .1, .03, rot=(0, 0, 0))
    tube("steel", [(-.1, 0, .05), (.35, 0, .3), (.62, 0, .34), (.8, 0, .34)], .07)
    cyl("orange", (1.15, 0, .34), .17, .85, .08, rot=(0, 90, 0))


@icon(flat=True)
def CraftLightbulb():
    loft("yellow", [(-.42, .3, .3), (-.2, .38, .38), (.1, .66, .66), (.42, .76, .76), (.74, .66, .66), (.98, .38, .38), (1.08, 0, 0)], sides=14)
    for i in range(3):
        cyl("silver", (0, 0, -.52 - i * .15), .31 - i * .02, .13)
    ball("ink", (0, 0, -.96), (.16, .16, .1))
    ball("white", (-.34, -.56, .56), (.12, .1, .2), rot=(0, 24, 0))


@icon
def CraftLaptop():
    box("silver", (0, -.3, -.5), (1.9, 1.25, .12), .05)
    box("ink", (0, -.16, -.435), (1.6, .62, .03), .01)
    box("grey", (0, -.72, -.435), (.5, .26, .03), .01)
    box("silver", (0, .42, .18), (1.9, .12, 1.3), .05, rot=(-14, 0, 0))
    box("blue", (0, .345, .19), (1.68, .05, 1.08), .02, rot=(-14, 0, 0))
    plate("yellow", "star", (0, .30, .2), .6, .04, .01, rot=(76, 0, 0))


@icon(flat=True)
def CraftGloves():
    for side, colour in ((-1, "orange"), (1, "yellow")):
        x, y = side * .5, side * .2
        box(colour, (x, y, -.1), (.74, .34, .8), .15)
        for i in range(4):
            tube(colour, [(x - .27 + i * .18, y, .2), (x - .29 + i * .195, y, (.62, .76, .74, .56)[i])], .1)
            ball(colour, (x - .29 + i * .195, y, (.62, .76, .74, .56)[i]), .1)
        tube(colour, [(x - side * .2, y, -.25), (x - side * .5, y, .12)], .12)
        ball(colour, (x - side * .5, y, .12), .12)
        box("royal", (x, y, -.62), (.84, .44, .34), .09)


@icon
def CraftHydrogen():
    loft("red", [(-.85, .36, .36), (-.78, .48, .48), (.4, .48, .48), (.68, .36, .36), (.8, .14, .14)], sides=16)
    loft("white", [(-.3, .492, .492), (.1, .492, .492)], sides=16)
    cyl("silver", (0, 0, .9), .14, .3)
    torus("ink", (0, 0, 1.05), .22, .07)


@icon
def CraftCarbonFiber():
    cyl("ink", (0, 0, 0), .5, 1.9, .04, rot=(0, 90, 0))
    cyl("silver", (.93, 0, 0), .22, .1, rot=(0, 90, 0))
    box("black", (0, -.5, -.47), (1.8, 1.1, .08), .03)
    for i in range(8):
        box("steel", (-.78 + i * .22, -.6, -.425), (.06, .9, .02), 0)
    for i in range(3):
        box("steel", (0, -.55 - i * .2, -.42), (1.78, .05, .02), 0)


@icon
def CraftSolarBattery():
    lean = Euler((math.radians(28), 0, 0)).to_matrix()
    box("silver", (0, 0, 0), (2.06, 1.5, .14), .05, rot=(28, 0, 0))
    for i in range(12):
        box(("royal", "blue")[(i + i // 4) % 2], lean @ Vector((-.72 + i % 4 * .48, -.45 + i // 4 * .45, .08)), (.43, .40, .05), .015, rot=(28, 0, 0))
    cyl("steel", (0, .25, -.55), .1, .8)
    box("iron", (0, .25, -.95), (.8, .6, .12), .04)


@icon
def EnergyGasoline():
    box("red", (0, 0, -.15), (1.25, .6, 1.35), .14)
    plate("maroon", "plus", (0, -.31, -.15), .9, .06, .015, rot=(90, 45, 0))
    tube("red", [(-.48, 0, .5), (-.42, 0, .78), (.1, 0, .78), (.16, 0, .5)], .1)
    cyl("yellow", (.46, 0, .66), .15, .38, rot=(0, 25, 0))


@icon
def ExpeditionBolt():
    cyl("steel", (0, 0, .6), .62, .4, .07, sides=6)
    cyl("silver", (0, 0, -.2), .3, 1.4, .06)
    for i in range(5):
        torus("grey", (0, 0, -.75 + i * .17), .3, .06)
    cyl("gold", (0, 0, .05), .56, .32, .06, sides=6)


@icon(flat=True)
def ExpeditionManometr():
    cyl("gold", (0, 0, .1), .9, .36, .08, rot=(90, 0, 0))
    cyl("white", (0, -.19, .1), .74, .04, .01, rot=(90, 0, 0))
    for i in range(7):
        c, s = circle(-.08 + i * .11)
        box("red" if i < 2 else "ink", (c * .56, -.22, .1 + s * .56), (.16, .04, .07), .01, rot=(0, -math.degrees(math.atan2(s, c)), 0))
    tube("red", [(0, -.25, .1), (.3, -.25, .46)], .05)
    ball("ink", (0, -.25, .1), .11)
    cyl("brass", (0, 0, -.92), .22, .4, sides=6)


@icon
def ExpeditionCapacitor():
    for x, colour in ((-.42, "blue"), (.42, "royal")):
        cyl(colour, (x, 0, .15), .38, 1.15, .06)
        cyl("silver", (x, 0, .73), .32, .04, .01)
        box("white", (x - .1, -.37, .15), (.12, .05, .9), .02)
        for k in (-.13, .13):
            tube("silver", [(x + k, 0, -.4), (x + k, 0, -1)], .045)


@icon
def ExpeditionPumpjackDetail():
    cyl("orange", (0, 0, -.1), .5, 1.1, .07)
    for z in (-.7, .5):
        cyl("rust", (0, 0, z), .78, .22)
    cyl("silver", (0, 0, .85), .17, .8)
    for c, s in (circle(i / 6) for i in range(6)):
        cyl("silver", (.6 * c, .6 * s, .64), .09, .1, .02, sides=6)
    cyl("orange", (.5, -.32, -.1), .25, .7, rot=(0, 90, -30))


@icon(flat=True)
def ExpeditionCrusherDetail():
    plate("steel", "gear", (0, 0, 0), 2.1, .5, .06)
    cyl("silver", (0, -.26, 0), .62, .08, .03, rot=(90, 0, 0))
    cyl("ink", (0, -.3, 0), .26, .08, .01, rot=(90, 0, 0))


@icon
def ExpeditionCopperWireMachineUnit():
    box("teal", (0, 0, -.7), (1.8, 1, .3), .07)
    for x in (-.78, .78):
        box("teal", (x, 0, 0), (.18, .85, 1.25), .05)
    for i in range(8):
        torus("orange", (-.49 + i * .14, 0, .1), .4, .085, rot=(0, 90, 0))
    cyl("rust", (0, 0, .1), .38, 1.3, 0, rot=(0, 90, 0))
    cyl("yellow", (.92, 0, .1), .22, .14, rot=(0, 90, 0))


# --- Things for prisoners ------------------------------------------------------------------------------------------

@icon
def Towel():
    for i, colour in enumerate(("sky", "white", "sky")):
        box(colour, (0, 0, -.45 + i * .34), (1.6, 1.05, .34), .16)
    box("blue", (0, 0, -.11), (.3, 1.12, 1.08), .14)


@icon(flat=True)
def ShowerRobe():
    plate("sky", [(-.3, 1), (.3, 1), (.62, .84), (1.06, .0), (.74, -.16), (.56, .16), (.66, -1), (-.66, -1), (-.56, .16), (-.74, -.16), (-1.06, 0), (-.62, .84)], (0, 0, 0), 2, .42, .12)
    plate("white", [(-.34, 1.02), (-.12, 1.02), (.06, .1), (.3, 1.02), (.36, 1.02), (.14, -.1), (.12, -1), (-.04, -1), (-.06, -.1)], (0, -.22, 0), 2, .12, .03)
    box("blue", (0, -.2, -.12), (1.14, .2, .2), .05)
    for side in (-1, 1):
        box("blue", (side * .1, -.32, -.36), (.11, .08, .4), .03, rot=(0, side * 14, 0))


@icon
def Soap():
    box("pink", (0, 0, -.2), (1.7, 1.1, .56), .22)
    box("white", (0, 0, .085), (.9, .46, .03), .012)
    for x, y, z, size in ((-.5, -.2, .42, .3), (.0, .25, .38, .22), (-.75, -.4, .1, .17), (.5, .1, .3, .16)):
        ball("water", (x, y, z), size)
        ball("white", (x - size * .25, y - size * .7, z + size * .5), size * .22)


@icon
def Pot():
    cyl("grey", (0, 0, -.2), .8, .9, .12)
    cyl("silver", (0, 0, .28), .86, .12)
    loft("silver", [(.34, .8, .8), (.5, .62, .62), (.6, .3, .3), (.62, 0, 0)], sides=16)
    ball("red", (0, 0, .7), .15)
    for side in (-1, 1):
        torus("ink", (side * .9, 0, 0), .18, .075, rot=(90, 0, 0))


@icon
def Medkit():
    box("white", (0, 0, -.1), (1.75, .75, 1.2), .16)
    plate("red", "plus", (0, -.39, -.1), .76, .06, .015)
    tube("red", [(-.34, 0, .45), (-.3, 0, .74), (.3, 0, .74), (.34, 0, .45)], .09)


@icon(flat=True)
def Handcuffs():
    for side in (-1, 1):
        torus("grey", (side * .62, 0, -.2), .46, .12, rot=(90, 0, 0))
        box("steel", (side * .46, 0, .34), (.48, .28, .3), .06, rot=(0, side * 24, 0))
        cyl("ink", (side * .46, -.145, .34), .05, .02, 0, rot=(90, 0, 0))
    for i in range(3):
        torus("silver", (-.17 + i * .17, 0, .56), .11, .04, rot=(90 * (i % 2), 0, 0))


# --- Signs of the interface ----------------------------------------------------------------------------------------

@icon(flat=True)
def Key():
    torus("gold", (0, 0, .62), .36, .14, rot=(90, 0, 0))
    tube("gold", [(0, 0, .26), (0, 0, -1.05)], .13)
    for z, wide in ((-.92, .46), (-.58, .34)):
        box("gold", (wide / 2 + .05, 0, z), (wide, .2, .2), .05)


@icon(flat=True)
def Clock():
    for side in (-1, 1):
        ball("red", (side * .62, .05, .84), (.3, .2, .22), rot=(0, side * 38, 0))
        tube("iron", [(side * .5, 0, -.7), (side * .72, 0, -1.0)], .1)
    cyl("red", (0, 0, 0), .98, .4, .1, rot=(90, 0, 0))
    cyl("white", (0, -.2, 0), .78, .05, .01, rot=(90, 0, 0))
    tube("ink", [(0, -.25, .5), (0, -.25, 0), (.34, -.25, -.12)], .06)
    ball("red", (0, -.27, 0), .1)


@icon(flat=True)
def Settings():
    plate("steel", "gear", (0, 0, 0), 2.1, .4, .08)
    cyl("white", (0, -.2, 0), .42, .08, .02, rot=(90, 0, 0))
    cyl("sky", (0, -.24, 0), .3, .06, .01, rot=(90, 0, 0))


@icon(flat=True)
def Lock():
    tube("silver", [(.5 * c, 0, .3 + .55 * max(s, -.6)) for c, s in (circle(-.1 + i / 16 * .7) for i in range(17))], .13)
    box("gold", (0, 0, -.38), (1.5, .56, 1.2), .16)
    cyl("cocoa", (0, -.285, -.28), .17, .03, .005, rot=(90, 0, 0))
    box("cocoa", (0, -.285, -.52), (.14, .03, .4), .01)


@icon(flat=True)
def Mail():
    box("white", (0, 0, 0), (2, .24, 1.36), .09)
    plate("grey", [(-1, 1), (1, 1), (.08, -.9), (-.08, -.9)], (0, -.13, .32), (1.86, .7), .05, .01)
    plate("cream", [(-1, 1), (1, 1), (.08, -.9), (-.08, -.9)], (0, -.16, .37), (1.84, .62), .05, .01)
    cyl("red", (0, -.2, .06), .2, .08, .02, rot=(90, 0, 0))


@icon
def Shop():
    loft("blue", [(-.3, .66, .44), (.42, .94, .62)], square=6)
    loft("sky", [(.4, .98, .66), (.54, .98, .66)], square=6)
    loft("royal", [(.545, .86, .54), (.55, .85, .53)], square=6)
    for x, size, colour in ((-.4, .36, "red"), (.1, .4, "yellow"), (.5, .3, "lime")):
        ball(colour, (x, 0, .62), size)
    tube("silver", [(.9, 0, .48), (1.3, 0, .72), (1.55, 0, .72)], .08)
    tube("silver", [(-.6, 0, -.5), (.7, 0, -.5), (.95, 0, .4)], .07)
    for x in (-.45, .55):
        for y in (-.3, .3):
            cyl("ink", (x, y, -.74), .19, .14, rot=(90, 0, 0))


def speaker():
    box("white", (-.78, 0, 0), (.5, .5, .66), .1)
    loft("sky", [(0, .3, .3), (.55, .74, .74), (.64, .74, .74)], at=(-.72, 0, 0), rot=(0, 90, 0), sides=14)


@icon(flat=True)
def Sound():
    speaker()
    for size in (.42, .82):
        tube("yellow", [(.1 + size * c, 0, size * s) for c, s in (circle(-.13 + i / 10 * .26) for i in range(11))], .1)


@icon(flat=True)
def Music():
    for x, z in ((-.55, -.72), (.6, -.52)):
        ball("purple", (x, 0, z), (.38, .24, .29), rot=(0, -18, 0))
        tube("purple", [(x + .29, 0, z), (x + .29, 0, z + 1.45)], .09)
    tube("pink", [(-.26, 0, .72), (.89, 0, .92)], .16)


@icon(flat=True)
def Vibration():
    box("ink", (0, 0, 0), (.96, .26, 1.8), .12)
    box("sky", (0, -.13, .08), (.78, .03, 1.36), .01)
    cyl("white", (0, -.14, -.76), .07, .02, 0, rot=(90, 0, 0))
    for side in (-1, 1):
        for x, tall in ((.78, .5), (1.08, .28)):
            tube("yellow", [(side * x, 0, -tall), (side * (x + .12), 0, -tall / 3), (side * x, 0, tall / 3), (side * (x + .12), 0, tall)], .07)


@icon(flat=True)
def Play():
    box("red", (0, .1, 0), (2.1, .3, 1.6), .14)
    plate("white", "play", (.04, -.12, 0), .86, .16, .05)


@icon(flat=True)
def Check(): plate("green", "check", (0, 0, 0), 2, .4, .1)


@icon(flat=True)
def Cross(): plate("red", "plus", (0, 0, 0), 2, .4, .1, rot=(90, 45, 0))


@icon(flat=True)
def Arrow(): plate("yellow", "arrow", (0, 0, 0), 2, .4, .1)


@icon(flat=True)
def Prisoner(): subject("prisoner_2", 2, only="head")


@icon(flat=True)
def Warden(): subject("warden", 2, only="head")


@icon
def Cell():
    box("slate", (0, 0, -.9), (2, 1.2, .22), .06)
    box("iron", (0, .52, 0), (1.8, .14, 1.7), .04)
    box("sky", (0, 0, .9), (2, 1.2, .24), .07)
    for i in range(5):
        tube("silver", [(-.76 + i * .38, -.46, -.85), (-.76 + i * .38, -.46, .85)], .085)
    box("gold", (.38, -.5, 0), (.42, .2, .42), .07)
    cyl("ink", (.38, -.605, .02), .07, .02, 0, rot=(90, 0, 0))


@icon(flat=True)
def WardenStar():
    plate("gold", "badge", (0, .05, 0), 2.2, .3, .07)
    cyl("royal", (0, -.1, 0), .72, .12, .03, rot=(90, 0, 0))
    plate("yellow", "star", (0, -.2, 0), 1.06, .14, .04)


@icon
def Home():
    box("cream", (0, 0, -.4), (1.4, 1.1, 1.0), .07)
    plate("red", [(0, .62), (1.08, -.42), (.86, -.62), (0, .12), (-.86, -.62), (-1.08, -.42)], (0, 0, .5), 2, 1.4, .06)
    plate("cream", [(0, .5), (.66, -.22), (-.66, -.22)], (0, 0, .32), 2, 1.06, 0)
    box("royal", (0, -.56, -.55), (.42, .08, .7), .03)
    box("maroon", (.5, .2, .85), (.26, .26, .6), .04)


@icon
def Map():
    for i, colour in enumerate(("lime", "sand", "lime")):
        box(colour, (-.66 + i * .66, 0, 0), (.7, 1.4, .09), .03, rot=(0, (14, -14, 14)[i], 0))
    for i in range(4):
        box("white", (-.7 + i * .28, -.42 + i * .12, .16 - .03 * (i % 3)), (.15, .08, .07), .02, rot=(0, 0, 24))
    loft("red", [(0, 0, 0), (.5, .26, .26), (.72, .33, .33), (.95, .28, .28), (1.08, 0, 0)], at=(.5, .2, .1))
    ball("white", (.5, -.05, .84), .13)


def render(name):
    draw, view = ICONS[name]
    clear()
    subject_node = Node(name)
    with inside(subject_node):
        draw()
    show(subject_node)
    soft_light()
    tilt, turn = (10, 14) if view.get("flat") else (30, 24)
    picture(f"{ICON_FOLDER}/{name}.png", 256, 256, tilt, turn, samples=64, clear_sky=True)


if __name__ == "__main__":
    kit.detail = 4
    for name in arguments() or ICONS:
        render(name)
