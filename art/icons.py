"""Pictures for the interface: `blender -b --python icons.py -- [NAME ...]` writes content/sprites/icons/*.png.

An icon has 256 pixels. It is drawn like a prop, about two metres wide, or takes a prop or a character as its subject.
"""
import math
import os
import sys

from mathutils import Euler, Vector

sys.path.append(os.path.dirname(os.path.abspath(__file__)))
import kit
from kit import ICON_FOLDER, Node, arguments, ball, build, circle, inside, loft, plate, torus, tube
from studio import clear, picture, show, soft_light
import characters
import props

ICONS = {}  # name -> (function that draws, where the camera stands)


def icon(draw=None, **view):
    """Decorator: the function draws the icon of the same name. `flat=True` shows it from the front, as for signs."""
    if draw is None:
        return lambda draw: icon(draw, **view)
    ICONS[draw.__name__] = draw, view
    return draw


def box(colour, at, size, bevel=0.07, rot=(0, 0, 0), top=1):
    kit.box(colour, at, size, bevel, rot, top)


def cyl(colour, at, radius, height, bevel=0.05, rot=(0, 0, 0), top=None, sides=16):
    kit.cyl(colour, at, radius, height, bevel, rot, top, sides)


def subject(name, size=1, rot=(0, 0, 0), only=None):
    """A model of the game as the subject of an icon, or `only` one of its parts."""
    turn = Euler([math.radians(a) for a in rot]).to_matrix()
    for node in build(name).all():
        if only in (None, node.name):
            kit._here.corners += [(turn @ (p * size), turn @ n, colour) for p, n, colour in node.corners]


def ingots(colour):
    for x, y, z in ((0, -0.4, -0.3), (0, 0.4, -0.3), (0, 0, 0.16)):
        kit.loft(
            colour,
            [(z - 0.22, 0.8, 0.34), (z - 0.18, 0.83, 0.36), (z + 0.16, 0.70, 0.26), (z + 0.21, 0.65, 0.22)],
            at=(0, y, 0),
            square=9,
            sides=16,
        )


def spool(colour):
    for z in (-0.64, 0.64):
        cyl("wood", (0, 0, z), 0.88, 0.18)
    for i in range(8):
        torus(colour, (0, 0, -0.48 + i * 0.137), 0.56, 0.085)
    cyl("cocoa", (0, 0, 0.735), 0.2, 0.03, 0)


# --- Money and progress --------------------------------------------------------------------------------------------


@icon
def Dollar():
    for i, turn in enumerate((4, -5, 2)):
        box("green", (0, 0, i * 0.24), (2, 1.15, 0.2), 0.05, rot=(0, 0, turn))
    box("mint", (0, 0, 0.5), (0.46, 1.17, 0.225), 0.04, rot=(0, 0, 2))
    cyl("lime", (0, 0, 0.6), 0.34, 0.06, 0.02)
    dollar("white", (0, 0, 0.66), 0.19, lying=True)


def dollar(colour, at, size, lying=False):
    """The sign of money: two arcs and a bar."""
    points = [(0.72 * c, 0.5 + 0.5 * s) for c, s in (circle(0.06 + i / 12 * 0.69) for i in range(13))]
    points += [(0.72 * c, -0.5 + 0.5 * s) for c, s in (circle(0.25 - i / 12 * 0.69) for i in range(13))]
    for line in (points, [(0, 1.35), (0, -1.35)]):
        tube(
            colour,
            [Vector(at) + Vector((x * size, y * size, 0) if lying else (x * size, 0, y * size)) for x, y in line],
            size * 0.2,
        )


@icon(flat=True)
def Gem():
    loft(
        ["purple", "violet", "lilac"],
        [(-1, 0, 0), (0.2, 1, 1), (0.62, 0.62, 0.62), (0.625, 0.6, 0.6)],
        sides=7,
        sharp=5,
        rot=(12, -8, 10),
    )


@icon(flat=True)
def XP():
    plate("gold", "star", (0, 0.1, 0), 2.2, 0.3, 0.08)
    plate("yellow", "star", (0, -0.06, 0), 1.6, 0.2, 0.06)


@icon(flat=True)
def NoAds():
    box("sky", (0, 0, 0), (1.7, 0.2, 1.2), 0.09)
    plate("white", "play", (0, -0.12, 0), 0.62, 0.08, 0.03)
    torus("red", (0, -0.2, 0), 1.05, 0.13, rot=(90, 0, 0))
    tube("red", [(-0.74, -0.2, 0.74), (0.74, -0.2, -0.74)], 0.13)


@icon(flat=True)
def ToolBoosterForever():
    subject("hammer_4", 2.9, rot=(-125, 0, 90))
    plate("lime", "arrow", (0.2, -0.4, 0.5), (0.8, 1.0), 0.2, 0.05)


@icon(flat=True)
def FlamethrowerBoosterForever():
    flame()
    plate("lime", "arrow", (0.75, -0.3, -0.45), (0.8, 1.0), 0.2, 0.05)


def flame():
    shape = [
        (0, 1.25),
        (0.34, 0.72),
        (0.42, 0.38),
        (0.62, 0.62),
        (0.84, 0.0),
        (0.70, -0.56),
        (0.36, -0.9),
        (0, -1),
        (-0.36, -0.9),
        (-0.72, -0.54),
        (-0.82, 0),
        (-0.55, 0.5),
        (-0.28, 0.62),
    ]
    for colour, size, y, z in (("red", 2, 0, 0), ("orange", 1.4, -0.14, -0.22), ("yellow", 0.8, -0.26, -0.45)):
        plate(colour, shape, (0, y, z), size, 0.22, 0.07)


# --- Resources -----------------------------------------------------------------------------------------------------


@icon
def ResLog():
    for y, z in ((-0.42, -0.35), (0.42, -0.35), (0, 0.36)):
        cyl("bark", (0, y, z), 0.4, 1.9, 0.04, rot=(0, 90, 0))
        for radius, colour in ((0.34, "plank"), (0.2, "wood"), (0.12, "plank")):
            cyl(colour, (0.95 + (0.4 - radius) * 0.05, y, z), radius, 0.04, 0.01, rot=(0, 90, 0))


@icon
def ResIngot():
    ingots("grey")


@icon
def ResCopper():
    ingots("orange")


@icon
def ResPlank():
    for i, colour in enumerate(("wood", "plank", "wood")):
        box(colour, (0, -0.1 + i * 0.12, -0.36 + i * 0.3), (2, 0.62, 0.22), 0.05, rot=(0, 0, (i - 1) * 9))


@icon
def ResSheet():
    for i, colour in enumerate(("steel", "grey", "silver")):
        box(colour, (i * 0.06, i * 0.04, -0.3 + i * 0.22), (1.7, 1.25, 0.12), 0.04, rot=(0, 0, i * 7 - 7))


@icon
def ResElectronics():
    box("green", (0, 0, 0), (1.7, 1.3, 0.14), 0.05)
    box("ink", (0, 0, 0.16), (0.66, 0.66, 0.18), 0.04)
    for i in range(4):
        for y in (-0.42, 0.42):
            box("yellow", (-0.24 + i * 0.16, y, 0.1), (0.07, 0.2, 0.07), 0.02)
    for y in (0.38, 0.08):
        cyl("blue", (-0.6, y, 0.24), 0.13, 0.34)
    box("red", (0.6, -0.3, 0.16), (0.24, 0.4, 0.18), 0.04)
    box("yellow", (0.6, 0.35, 0.14), (0.3, 0.22, 0.12), 0.03)


@icon
def ResFabric():
    for y, z, colour in ((-0.42, -0.3, "pink"), (0.42, -0.3, "blue"), (0, 0.42, "yellow")):
        cyl(colour, (0, y, z), 0.4, 1.8, 0.06, rot=(0, 90, 0))
        cyl("white", (0.91, y, z), 0.27, 0.04, 0.01, rot=(0, 90, 0))
        cyl(colour, (0.93, y, z), 0.21, 0.04, 0.01, rot=(0, 90, 0))
        cyl("cream", (0.95, y, z), 0.12, 0.05, 0.01, rot=(0, 90, 0))


@icon
def ResPillar():
    for z in (-1, 1):
        box("wood", (0, 0, z * 0.88), (1.1, 1.1, 0.24), 0.06)
        cyl("plank", (0, 0, z * 0.68), 0.46, 0.18)
    cyl("birch", (0, 0, 0), 0.35, 1.5)


@icon
def ResPlastic():
    box("sky", (0, 0, -0.1), (1.15, 0.7, 1.3), 0.17)
    cyl("white", (0.3, 0, 0.68), 0.18, 0.3)
    torus("sky", (-0.22, 0, 0.58), 0.26, 0.1, rot=(90, 0, 0))
    box("white", (0, -0.36, -0.15), (0.65, 0.04, 0.6), 0.015)


@icon
def ResRubber():
    torus("black", (0, 0, 0), 0.74, 0.32, rot=(78, 0, 25))
    cyl("silver", (0, 0, 0), 0.45, 0.36, rot=(78, 0, 25))
    cyl("steel", (0, 0, 0), 0.2, 0.46, rot=(78, 0, 25))
    turn = Euler((math.radians(78), 0, math.radians(25))).to_matrix()
    for c, s in (circle(i / 16) for i in range(16)):
        tube("ink", [turn @ Vector((c * 1.05, s * 1.05, z)) for z in (-0.2, 0.2)], 0.07)


@icon
def ResScrap():
    box("grey", (-0.35, 0.1, -0.35), (1.1, 0.8, 0.16), 0.04, rot=(18, 8, 20))
    box("orange", (0.35, 0.2, -0.2), (0.95, 0.55, 0.14), 0.04, rot=(-14, 16, -30))
    torus("steel", (0.35, -0.32, 0.02), 0.34, 0.14, rot=(60, 20, 0))
    tube("silver", [(-0.75, -0.3, -0.25), (0.0, -0.2, 0.55)], 0.14)
    cyl("brass", (0.05, 0.25, 0.32), 0.3, 0.16, rot=(30, 25, 0), sides=6)
    box("iron", (0, -0.1, -0.5), (1.5, 1.1, 0.18), 0.06, rot=(0, 0, 10))


@icon
def ResCork():
    cyl("wood", (0, 0, -0.1), 0.5, 1.1, 0.09, top=0.62)
    cyl("plank", (0, 0, 0.47), 0.57, 0.06, 0.02)
    for turn, z in ((-1.2, 0.1), (-1.9, -0.2), (-0.7, -0.3), (-1.6, 0.3), (-2.4, 0.05)):
        ball("bark", (0.54 * math.cos(turn), 0.54 * math.sin(turn), z), 0.06)


@icon
def ResTape():
    loft(
        "yellow",
        [(-0.28, 0.86, 0.86), (-0.24, 0.9, 0.9), (0.24, 0.9, 0.9), (0.28, 0.86, 0.86)],
        rot=(70, 0, 20),
        sides=16,
    )
    cyl("brass", (0, 0, 0), 0.55, 0.6, 0.02, rot=(70, 0, 20))
    cyl("cocoa", (0, 0, 0), 0.43, 0.62, 0.01, rot=(70, 0, 20))
    box("yellow", (0.5, -0.5, -0.82), (0.95, 0.52, 0.06), 0.02, rot=(0, 12, 20))


@icon(flat=True)
def ResWater():
    loft(
        "blue",
        [
            (-0.95, 0, 0),
            (-0.88, 0.35, 0.35),
            (-0.66, 0.66, 0.66),
            (-0.34, 0.8, 0.8),
            (-0.02, 0.74, 0.74),
            (0.3, 0.52, 0.52),
            (0.62, 0.27, 0.27),
            (0.95, 0.08, 0.08),
            (1.05, 0, 0),
        ],
        sides=14,
    )
    ball("water", (-0.36, -0.58, -0.32), (0.14, 0.12, 0.26), rot=(0, 18, 0))


@icon
def ResIce():
    box("water", (-0.3, -0.1, -0.3), (1.05, 1.05, 1.05), 0.15, rot=(0, 0, 10))
    box("sky", (0.55, -0.3, -0.5), (0.66, 0.66, 0.66), 0.12, rot=(0, 0, -24))
    box("white", (-0.2, 0.05, 0.42), (0.62, 0.62, 0.6), 0.12, rot=(0, 0, 34))


@icon
def ResOil():
    """Black, for the red can is fuel."""
    loft(
        ["black", "steel", "black", "steel", "black"],
        [(0, 0.61), (0.3, 0.68), (0.42, 0.69), (1.48, 0.69), (1.6, 0.68), (1.9, 0.61)],
        sides=16,
    )
    cyl("iron", (0, 0, 1.9), 0.52, 0.06, 0)
    cyl("yellow", (0.25, 0, 1.96), 0.11, 0.1, 0.02)
    ball("yellow", (0.35, -1.05, 0.98), (0.34, 0.12, 0.34))
    loft("yellow", [(0, 0.34, 0.12), (0.35, 0.18, 0.1), (0.62, 0, 0)], at=(0.35, -1.05, 1.08), sides=14)


@icon
def ResAshes():
    loft("grey", [(-1, 1.1, 1.1), (-0.85, 1.05, 1.05), (-0.35, 0.62, 0.62), (0, 0.22, 0.22), (0.08, 0.08, 0.08)])
    for x, y, z, colour in (
        (-0.5, -0.72, -0.6, "iron"),
        (0.45, -0.7, -0.55, "steel"),
        (0.05, -0.6, -0.3, "silver"),
        (0.2, -0.95, -0.8, "iron"),
        (-0.15, -0.3, -0.05, "steel"),
    ):
        ball(colour, (x, y, z), 0.13)


@icon
def ResCoal():
    for i, (x, y, z, size) in enumerate(
        ((-0.5, 0, -0.35, 0.56), (0.52, 0.1, -0.38, 0.54), (0, -0.5, -0.45, 0.44), (0.05, 0.1, 0.3, 0.5))
    ):
        kit.box(("ink", "black")[i % 2], (x, y, z), (size * 1.7,) * 3, 0.2, rot=(i * 50, i * 80 + 20, i * 30))


@icon
def CopperOre():
    kit.box("slate", (-0.1, 0.1, 0), (1.35,) * 3, 0.18, rot=(10, 14, 25))
    kit.box("steel", (0.65, -0.4, -0.25), (0.85,) * 3, 0.11, rot=(20, 0, 50))
    for x, y, z, size in (
        (-0.4, -0.55, 0.15, 0.45),
        (0.15, 0.1, 0.65, 0.5),
        (0.75, -0.7, 0, 0.35),
        (-0.7, 0.3, 0.35, 0.35),
    ):
        kit.box("orange", (x, y, z), (size,) * 3, 0.03, rot=(40, 30, x * 60))


@icon
def ResCopperWire():
    spool("orange")


# --- From the air, the workshop and expeditions --------------------------------------------------------------------


@icon
def AirDropBrick():
    for x, y, z, turn in ((-0.52, 0, -0.35, 0), (0.52, 0, -0.35, 0), (0, 0, 0.2, 6)):
        box("rust", (x, y, z), (0.98, 0.62, 0.5), 0.07, rot=(0, 0, turn))
        for k in (-0.22, 0.22):
            cyl("maroon", (x + k, y, z + 0.25), 0.12, 0.02, 0)


@icon
def AirDropGlass():
    for i, colour in enumerate(("sky", "water", "sky")):
        box(colour, (0, -0.35 + i * 0.35, 0.05 * i), (1.5, 0.12, 1.6), 0.04)
    for x, wide in ((-0.25, 0.14), (0.05, 0.07)):
        box("white", (x, -0.42, 0.05), (wide, 0.02, 1.1), 0.005, rot=(0, 32, 0))
    box("wood", (0, 0, -0.85), (1.8, 1.2, 0.2), 0.05)


@icon
def AirDropWires():
    for i, colour in enumerate(("red", "yellow", "blue")):
        torus(colour, (0, 0, -0.3 + i * 0.26), 0.74 - i * 0.03, 0.14)
    box("ink", (0.72, -0.25, 0), (0.22, 0.5, 0.85), 0.06, rot=(0, 0, -15))


@icon
def CraftAccumulator():
    box("black", (0, 0, -0.1), (1.6, 1, 1), 0.09)
    box("red", (0, 0, 0.42), (1.66, 1.06, 0.22), 0.06)
    for x in (-0.5, 0.5):
        cyl("silver", (x, 0, 0.62), 0.16, 0.24)
        box("white", (x * 0.9, -0.51, -0.1), (0.34, 0.04, 0.1), 0.015)
    box("white", (0.45, -0.515, -0.1), (0.1, 0.04, 0.34), 0.015)


@icon
def CraftBattery():
    cyl("green", (0, 0, -0.2), 0.5, 1.3, 0.06)
    cyl("gold", (0, 0, 0.6), 0.5, 0.36, 0.06)
    cyl("silver", (0, 0, 0.86), 0.2, 0.2, 0.04)
    plate("yellow", "bolt", (0, -0.52, -0.2), 0.8, 0.08, 0.02)


@icon
def CraftEngine():
    box("steel", (0, 0, -0.2), (1.5, 0.9, 0.9), 0.09)
    box("red", (0, 0, 0.42), (1.3, 0.62, 0.36), 0.09)
    for i in range(3):
        cyl("silver", (-0.45 + i * 0.45, 0, 0.68), 0.14, 0.22)
        cyl("iron", (-0.4 + i * 0.4, -0.5, -0.15), 0.13, 0.26, rot=(90, 0, 0))
    cyl("black", (-0.82, -0.1, -0.2), 0.35, 0.18, rot=(0, 90, 0))
    box("iron", (0, 0, -0.72), (1.2, 0.7, 0.2), 0.06)


@icon
def CraftAnvil():
    box("iron", (0, 0, -0.75), (1.3, 0.9, 0.26), 0.07)
    box("iron", (0, 0, -0.35), (0.6, 0.55, 0.7), 0.1)
    box("steel", (0.1, 0, 0.25), (1.3, 0.7, 0.5), 0.08)
    cyl("steel", (-0.85, 0, 0.3), 0.3, 0.75, 0.03, rot=(0, -90, 0), top=0.05)


@icon
def CraftTrowel():
    plate(
        "silver",
        [(-1, 0), (-0.75, 0.14), (0.42, 0.62), (0.55, 0.5), (0.55, -0.5), (0.42, -0.62), (-0.75, -0.14)],
        (-0.5, 0, 0),
        1.9,
        0.1,
        0.03,
        rot=(0, 0, 0),
    )
    tube("steel", [(-0.1, 0, 0.05), (0.35, 0, 0.3), (0.62, 0, 0.34), (0.8, 0, 0.34)], 0.07)
    cyl("orange", (1.15, 0, 0.34), 0.17, 0.85, 0.08, rot=(0, 90, 0))


@icon(flat=True)
def CraftLightbulb():
    loft(
        "yellow",
        [
            (-0.42, 0.3, 0.3),
            (-0.2, 0.38, 0.38),
            (0.1, 0.66, 0.66),
            (0.42, 0.76, 0.76),
            (0.74, 0.66, 0.66),
            (0.98, 0.38, 0.38),
            (1.08, 0, 0),
        ],
        sides=14,
    )
    for i in range(3):
        cyl("silver", (0, 0, -0.52 - i * 0.15), 0.31 - i * 0.02, 0.13)
    ball("ink", (0, 0, -0.96), (0.16, 0.16, 0.1))
    ball("white", (-0.34, -0.56, 0.56), (0.12, 0.1, 0.2), rot=(0, 24, 0))


@icon
def CraftLaptop():
    box("silver", (0, -0.3, -0.5), (1.9, 1.25, 0.12), 0.05)
    box("ink", (0, -0.16, -0.435), (1.6, 0.62, 0.03), 0.01)
    box("grey", (0, -0.72, -0.435), (0.5, 0.26, 0.03), 0.01)
    box("silver", (0, 0.42, 0.18), (1.9, 0.12, 1.3), 0.05, rot=(-14, 0, 0))
    box("blue", (0, 0.345, 0.19), (1.68, 0.05, 1.08), 0.02, rot=(-14, 0, 0))
    plate("yellow", "star", (0, 0.30, 0.2), 0.6, 0.04, 0.01, rot=(76, 0, 0))


@icon(flat=True)
def CraftGloves():
    for side, colour in ((-1, "orange"), (1, "yellow")):
        x, y = side * 0.5, side * 0.2
        box(colour, (x, y, -0.1), (0.74, 0.34, 0.8), 0.15)
        for i in range(4):
            tube(colour, [(x - 0.27 + i * 0.18, y, 0.2), (x - 0.29 + i * 0.195, y, (0.62, 0.76, 0.74, 0.56)[i])], 0.1)
            ball(colour, (x - 0.29 + i * 0.195, y, (0.62, 0.76, 0.74, 0.56)[i]), 0.1)
        tube(colour, [(x - side * 0.2, y, -0.25), (x - side * 0.5, y, 0.12)], 0.12)
        ball(colour, (x - side * 0.5, y, 0.12), 0.12)
        box("royal", (x, y, -0.62), (0.84, 0.44, 0.34), 0.09)


@icon
def CraftHydrogen():
    loft(
        "teal",
        [(-0.85, 0.36, 0.36), (-0.78, 0.48, 0.48), (0.4, 0.48, 0.48), (0.68, 0.36, 0.36), (0.8, 0.14, 0.14)],
        sides=16,
    )
    loft("white", [(-0.3, 0.492, 0.492), (0.1, 0.492, 0.492)], sides=16)
    cyl("silver", (0, 0, 0.9), 0.14, 0.3)
    torus("ink", (0, 0, 1.05), 0.22, 0.07)


@icon
def CraftCarbonFiber():
    cyl("ink", (0, 0, 0), 0.5, 1.9, 0.04, rot=(0, 90, 0))
    cyl("silver", (0.93, 0, 0), 0.22, 0.1, rot=(0, 90, 0))
    box("black", (0, -0.5, -0.47), (1.8, 1.1, 0.08), 0.03)
    for i in range(8):
        box("steel", (-0.78 + i * 0.22, -0.6, -0.425), (0.06, 0.9, 0.02), 0)
    for i in range(3):
        box("steel", (0, -0.55 - i * 0.2, -0.42), (1.78, 0.05, 0.02), 0)


@icon
def CraftSolarBattery():
    lean = Euler((math.radians(28), 0, 0)).to_matrix()
    box("silver", (0, 0, 0), (2.06, 1.5, 0.14), 0.05, rot=(28, 0, 0))
    for i in range(12):
        box(
            ("royal", "blue")[(i + i // 4) % 2],
            lean @ Vector((-0.72 + i % 4 * 0.48, -0.45 + i // 4 * 0.45, 0.08)),
            (0.43, 0.40, 0.05),
            0.015,
            rot=(28, 0, 0),
        )
    cyl("steel", (0, 0.25, -0.55), 0.1, 0.8)
    box("iron", (0, 0.25, -0.95), (0.8, 0.6, 0.12), 0.04)


@icon
def EnergyGasoline():
    box("red", (0, 0, -0.15), (1.25, 0.6, 1.35), 0.14)
    plate("maroon", "plus", (0, -0.31, -0.15), 0.9, 0.06, 0.015, rot=(90, 45, 0))
    tube("red", [(-0.48, 0, 0.5), (-0.42, 0, 0.78), (0.1, 0, 0.78), (0.16, 0, 0.5)], 0.1)
    cyl("yellow", (0.46, 0, 0.66), 0.15, 0.38, rot=(0, 25, 0))


@icon
def ExpeditionBolt():
    cyl("steel", (0, 0, 0.6), 0.62, 0.4, 0.07, sides=6)
    cyl("silver", (0, 0, -0.2), 0.3, 1.4, 0.06)
    for i in range(5):
        torus("grey", (0, 0, -0.75 + i * 0.17), 0.3, 0.06)
    cyl("gold", (0, 0, 0.05), 0.56, 0.32, 0.06, sides=6)


@icon(flat=True)
def ExpeditionManometr():
    cyl("gold", (0, 0, 0.1), 0.9, 0.36, 0.08, rot=(90, 0, 0))
    cyl("white", (0, -0.19, 0.1), 0.74, 0.04, 0.01, rot=(90, 0, 0))
    for i in range(7):
        c, s = circle(-0.08 + i * 0.11)
        box(
            "red" if i < 2 else "ink",
            (c * 0.56, -0.22, 0.1 + s * 0.56),
            (0.16, 0.04, 0.07),
            0.01,
            rot=(0, -math.degrees(math.atan2(s, c)), 0),
        )
    tube("red", [(0, -0.25, 0.1), (0.3, -0.25, 0.46)], 0.05)
    ball("ink", (0, -0.25, 0.1), 0.11)
    cyl("brass", (0, 0, -0.92), 0.22, 0.4, sides=6)


@icon
def ExpeditionCapacitor():
    for x, colour in ((-0.42, "blue"), (0.42, "royal")):
        cyl(colour, (x, 0, 0.15), 0.38, 1.15, 0.06)
        cyl("silver", (x, 0, 0.73), 0.32, 0.04, 0.01)
        box("white", (x - 0.1, -0.37, 0.15), (0.12, 0.05, 0.9), 0.02)
        for k in (-0.13, 0.13):
            tube("silver", [(x + k, 0, -0.4), (x + k, 0, -1)], 0.045)


@icon
def ExpeditionPumpjackDetail():
    cyl("orange", (0, 0, -0.1), 0.5, 1.1, 0.07)
    for z in (-0.7, 0.5):
        cyl("rust", (0, 0, z), 0.78, 0.22)
    cyl("silver", (0, 0, 0.85), 0.17, 0.8)
    for c, s in (circle(i / 6) for i in range(6)):
        cyl("silver", (0.6 * c, 0.6 * s, 0.64), 0.09, 0.1, 0.02, sides=6)
    cyl("orange", (0.5, -0.32, -0.1), 0.25, 0.7, rot=(0, 90, -30))


@icon(flat=True)
def ExpeditionCrusherDetail():
    plate("gold", "gear", (0, 0, 0), 2.1, 0.5, 0.06)
    cyl("brass", (0, -0.26, 0), 0.62, 0.08, 0.03, rot=(90, 0, 0))
    cyl("ink", (0, -0.3, 0), 0.26, 0.08, 0.01, rot=(90, 0, 0))


@icon
def ExpeditionCopperWireMachineUnit():
    box("teal", (0, 0, -0.7), (1.8, 1, 0.3), 0.07)
    for x in (-0.78, 0.78):
        box("teal", (x, 0, 0), (0.18, 0.85, 1.25), 0.05)
    for i in range(8):
        torus("silver", (-0.49 + i * 0.14, 0, 0.1), 0.4, 0.085, rot=(0, 90, 0))
    cyl("steel", (0, 0, 0.1), 0.38, 1.3, 0, rot=(0, 90, 0))
    cyl("yellow", (0.92, 0, 0.1), 0.22, 0.14, rot=(0, 90, 0))


# --- Things for prisoners ------------------------------------------------------------------------------------------


@icon
def Towel():
    for i, colour in enumerate(("sky", "white", "sky")):
        box(colour, (0, 0, -0.45 + i * 0.34), (1.6, 1.05, 0.34), 0.16)
    box("blue", (0, 0, -0.11), (0.3, 1.12, 1.08), 0.14)


@icon(flat=True)
def ShowerRobe():
    plate(
        "sky",
        [
            (-0.3, 1),
            (0.3, 1),
            (0.62, 0.84),
            (1.06, 0.0),
            (0.74, -0.16),
            (0.56, 0.16),
            (0.66, -1),
            (-0.66, -1),
            (-0.56, 0.16),
            (-0.74, -0.16),
            (-1.06, 0),
            (-0.62, 0.84),
        ],
        (0, 0, 0),
        2,
        0.42,
        0.12,
    )
    plate(
        "white",
        [
            (-0.34, 1.02),
            (-0.12, 1.02),
            (0.06, 0.1),
            (0.3, 1.02),
            (0.36, 1.02),
            (0.14, -0.1),
            (0.12, -1),
            (-0.04, -1),
            (-0.06, -0.1),
        ],
        (0, -0.22, 0),
        2,
        0.12,
        0.03,
    )
    box("blue", (0, -0.2, -0.12), (1.14, 0.2, 0.2), 0.05)
    for side in (-1, 1):
        box("blue", (side * 0.1, -0.32, -0.36), (0.11, 0.08, 0.4), 0.03, rot=(0, side * 14, 0))


@icon
def Soap():
    box("pink", (0, 0, -0.2), (1.7, 1.1, 0.56), 0.22)
    box("white", (0, 0, 0.085), (0.9, 0.46, 0.03), 0.012)
    for x, y, z, size in (
        (-0.5, -0.2, 0.42, 0.3),
        (0.0, 0.25, 0.38, 0.22),
        (-0.75, -0.4, 0.1, 0.17),
        (0.5, 0.1, 0.3, 0.16),
    ):
        ball("water", (x, y, z), size)
        ball("white", (x - size * 0.25, y - size * 0.7, z + size * 0.5), size * 0.22)


@icon
def Pot():
    cyl("grey", (0, 0, -0.2), 0.8, 0.9, 0.12)
    cyl("silver", (0, 0, 0.28), 0.86, 0.12)
    loft("silver", [(0.34, 0.8, 0.8), (0.5, 0.62, 0.62), (0.6, 0.3, 0.3), (0.62, 0, 0)], sides=16)
    ball("red", (0, 0, 0.7), 0.15)
    for side in (-1, 1):
        torus("ink", (side * 0.9, 0, 0), 0.18, 0.075, rot=(90, 0, 0))


@icon
def Medkit():
    box("white", (0, 0, -0.1), (1.75, 0.75, 1.2), 0.16)
    plate("red", "plus", (0, -0.39, -0.1), 0.76, 0.06, 0.015)
    tube("red", [(-0.34, 0, 0.45), (-0.3, 0, 0.74), (0.3, 0, 0.74), (0.34, 0, 0.45)], 0.09)


@icon(flat=True)
def Handcuffs():
    for side in (-1, 1):
        torus("grey", (side * 0.62, 0, -0.2), 0.46, 0.12, rot=(90, 0, 0))
        box("steel", (side * 0.46, 0, 0.34), (0.48, 0.28, 0.3), 0.06, rot=(0, side * 24, 0))
        cyl("ink", (side * 0.46, -0.145, 0.34), 0.05, 0.02, 0, rot=(90, 0, 0))
    for i in range(3):
        torus("silver", (-0.17 + i * 0.17, 0, 0.56), 0.11, 0.04, rot=(90 * (i % 2), 0, 0))


# --- Signs of the interface ----------------------------------------------------------------------------------------


@icon(flat=True)
def Key():
    torus("gold", (0, 0, 0.62), 0.36, 0.14, rot=(90, 0, 0))
    tube("gold", [(0, 0, 0.26), (0, 0, -1.05)], 0.13)
    for z, wide in ((-0.92, 0.46), (-0.58, 0.34)):
        box("gold", (wide / 2 + 0.05, 0, z), (wide, 0.2, 0.2), 0.05)


@icon(flat=True)
def Clock():
    for side in (-1, 1):
        ball("red", (side * 0.62, 0.05, 0.84), (0.3, 0.2, 0.22), rot=(0, side * 38, 0))
        tube("iron", [(side * 0.5, 0, -0.7), (side * 0.72, 0, -1.0)], 0.1)
    cyl("red", (0, 0, 0), 0.98, 0.4, 0.1, rot=(90, 0, 0))
    cyl("white", (0, -0.2, 0), 0.78, 0.05, 0.01, rot=(90, 0, 0))
    tube("ink", [(0, -0.25, 0.5), (0, -0.25, 0), (0.34, -0.25, -0.12)], 0.06)
    ball("red", (0, -0.27, 0), 0.1)


@icon(flat=True)
def Settings():
    plate("white", "gear", (0, 0, 0), 2.1, 0.4, 0.08)
    cyl("silver", (0, -0.2, 0), 0.48, 0.08, 0.02, rot=(90, 0, 0))
    cyl("royal", (0, -0.24, 0), 0.3, 0.06, 0.01, rot=(90, 0, 0))


@icon(flat=True)
def Crafting():
    """Turns while the workshop is busy."""
    plate("steel", "gear", (0, 0, 0), 2.1, 0.4, 0.08)
    cyl("iron", (0, -0.2, 0), 0.5, 0.08, 0.02, rot=(90, 0, 0), sides=6)
    cyl("silver", (0, -0.26, 0), 0.32, 0.12, 0.02, rot=(90, 0, 0), sides=6)


@icon(flat=True)
def Lock():
    tube(
        "silver",
        [(0.5 * c, 0, 0.3 + 0.55 * max(s, -0.6)) for c, s in (circle(-0.1 + i / 16 * 0.7) for i in range(17))],
        0.13,
    )
    box("gold", (0, 0, -0.38), (1.5, 0.56, 1.2), 0.16)
    cyl("cocoa", (0, -0.285, -0.28), 0.17, 0.03, 0.005, rot=(90, 0, 0))
    box("cocoa", (0, -0.285, -0.52), (0.14, 0.03, 0.4), 0.01)


@icon(flat=True)
def Mail():
    box("white", (0, 0, 0), (2, 0.24, 1.36), 0.09)
    plate("grey", [(-1, 1), (1, 1), (0.08, -0.9), (-0.08, -0.9)], (0, -0.13, 0.32), (1.86, 0.7), 0.05, 0.01)
    plate("cream", [(-1, 1), (1, 1), (0.08, -0.9), (-0.08, -0.9)], (0, -0.16, 0.37), (1.84, 0.62), 0.05, 0.01)
    cyl("red", (0, -0.2, 0.06), 0.2, 0.08, 0.02, rot=(90, 0, 0))


@icon
def Shop():
    loft("red", [(-0.3, 0.66, 0.44), (0.42, 0.94, 0.62)], square=6)
    loft("white", [(0.4, 0.98, 0.66), (0.54, 0.98, 0.66)], square=6)
    loft("maroon", [(0.545, 0.86, 0.54), (0.55, 0.85, 0.53)], square=6)
    for x, size, colour in ((-0.4, 0.36, "violet"), (0.1, 0.4, "yellow"), (0.5, 0.3, "lime")):
        ball(colour, (x, 0, 0.62), size)
    tube("silver", [(0.9, 0, 0.48), (1.3, 0, 0.72), (1.55, 0, 0.72)], 0.08)
    tube("silver", [(-0.6, 0, -0.5), (0.7, 0, -0.5), (0.95, 0, 0.4)], 0.07)
    for x in (-0.45, 0.55):
        for y in (-0.3, 0.3):
            cyl("ink", (x, y, -0.74), 0.19, 0.14, rot=(90, 0, 0))


def speaker():
    box("white", (-0.78, 0, 0), (0.5, 0.5, 0.66), 0.1)
    loft("sky", [(0, 0.3, 0.3), (0.55, 0.74, 0.74), (0.64, 0.74, 0.74)], at=(-0.72, 0, 0), rot=(0, 90, 0), sides=14)


@icon(flat=True)
def Sound():
    speaker()
    for size in (0.42, 0.82):
        tube(
            "yellow",
            [(0.1 + size * c, 0, size * s) for c, s in (circle(-0.13 + i / 10 * 0.26) for i in range(11))],
            0.1,
        )


@icon(flat=True)
def Music():
    for x, z in ((-0.55, -0.72), (0.6, -0.52)):
        ball("purple", (x, 0, z), (0.38, 0.24, 0.29), rot=(0, -18, 0))
        tube("purple", [(x + 0.29, 0, z), (x + 0.29, 0, z + 1.45)], 0.09)
    tube("pink", [(-0.26, 0, 0.72), (0.89, 0, 0.92)], 0.16)


@icon(flat=True)
def Play():
    """The screen that `NoAds` strikes out."""
    box("royal", (0, 0.14, 0), (2.1, 0.3, 1.56), 0.14)
    box("sky", (0, 0.04, 0), (1.82, 0.2, 1.28), 0.09)
    plate("white", "play", (0.04, -0.12, 0), 0.76, 0.16, 0.05)


@icon(flat=True)
def Prisoner():
    subject("prisoner_2", 2, only="head")


@icon(flat=True)
def Warden():
    subject("warden", 2, only="head")


@icon
def Cell():
    box("slate", (0, 0, -0.9), (2, 1.2, 0.22), 0.06)
    box("iron", (0, 0.52, 0), (1.8, 0.14, 1.7), 0.04)
    box("sky", (0, 0, 0.9), (2, 1.2, 0.24), 0.07)
    for i in range(5):
        tube("silver", [(-0.76 + i * 0.38, -0.46, -0.85), (-0.76 + i * 0.38, -0.46, 0.85)], 0.085)
    box("gold", (0.38, -0.5, 0), (0.42, 0.2, 0.42), 0.07)
    cyl("ink", (0.38, -0.605, 0.02), 0.07, 0.02, 0, rot=(90, 0, 0))


@icon
def Home():
    box("cream", (0, 0, -0.4), (1.4, 1.1, 1.0), 0.07)
    plate(
        "red",
        [(0, 0.62), (1.08, -0.42), (0.86, -0.62), (0, 0.12), (-0.86, -0.62), (-1.08, -0.42)],
        (0, 0, 0.5),
        2,
        1.4,
        0.06,
    )
    plate("cream", [(0, 0.5), (0.66, -0.22), (-0.66, -0.22)], (0, 0, 0.32), 2, 1.06, 0)
    box("royal", (0, -0.56, -0.55), (0.42, 0.08, 0.7), 0.03)
    box("maroon", (0.5, 0.2, 0.85), (0.26, 0.26, 0.6), 0.04)


@icon
def Map():
    for i, colour in enumerate(("lime", "sand", "lime")):
        box(colour, (-0.66 + i * 0.66, 0, 0), (0.7, 1.4, 0.09), 0.03, rot=(0, (14, -14, 14)[i], 0))
    for i in range(4):
        box(
            "white",
            (-0.7 + i * 0.28, -0.42 + i * 0.12, 0.16 - 0.03 * (i % 3)),
            (0.15, 0.08, 0.07),
            0.02,
            rot=(0, 0, 24),
        )
    loft(
        "red", [(0, 0, 0), (0.5, 0.26, 0.26), (0.72, 0.33, 0.33), (0.95, 0.28, 0.28), (1.08, 0, 0)], at=(0.5, 0.2, 0.1)
    )
    ball("white", (0.5, -0.05, 0.84), 0.13)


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
