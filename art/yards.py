"""What furnishes halls and yards: `blender -b --python yards.py -- [NAME ...]` writes content/models/yards.

None of it does anything. So none of it looks like rubble, like goods to pick up, or like a spot to stand on.
"""
import os
import sys

sys.path.append(os.path.dirname(os.path.abspath(__file__)))
from kit import BOTH, FRONT, ball, box, circle, clip, cyl, loft, model, moved, node, plate, torus, tube, wave
from props import patch, slabs
import studio

ACROSS = (0, 90, 0)  # lays a cylinder from left to right
PAINT = 0.004  # above the floor


def legs(colour, wide, deep, high, thick=0.08):
    for x in BOTH:
        for y in BOTH:
            box(colour, (x * wide / 2, y * deep / 2, high / 2), (thick, thick, high), 0)


def duck(at, colour="yellow"):
    with moved(at):
        ball(colour, (0, 0, 0.10), (0.17, 0.12, 0.11), sides=7, rings=4)
        ball(colour, (-0.11, 0, 0.25), 0.09, sides=6, rings=4)
        box("orange", (-0.22, 0, 0.24), (0.08, 0.08, 0.03), 0)


# --- Floors and what is painted on them ------------------------------------------------------------------------------


@model
def floor_asphalt():
    patch("slate", -1, -1, 2, 2)


def speckled(ground, specks):
    patch(ground, -1, -1, 2, 2)
    for x, y, size in ((-0.5, 0.45, 0.24), (0.45, -0.5, 0.15), (0.55, 0.6, 0.08), (-0.35, -0.55, 0.07)):
        loft(specks, [(0.002, size), (0.003, 0)], (x, y, 0), sides=6, ends=False)


@model
def floor_earth():
    speckled("tan", "wood")


@model
def floor_gravel():
    speckled("cement", "grey")


@model
def floor_paving():
    slabs("dune", "cream", "sand", 2)


@model
def bay():  # 3.4 x 4.6, open to the front
    for x in (-1.7, 1.58):
        patch("white", x, -2.3, 0.12, 4.48, PAINT)
    patch("white", -1.7, 2.18, 3.4, 0.12, PAINT)


@model
def lane():  # 4 metres of a broken line
    for x in (-1.6, 0.4):
        patch("white", x, -0.07, 1.2, 0.14, PAINT)


@model
def ramp():  # across the pavement, 4 x 2
    patch("slate", -2, -1, 4, 2, PAINT)
    for x in (-2, 1.86):
        patch("yellow", x, -1, 0.14, 2, PAINT * 2)


@model
def gym_mat():
    patch("white", -0.95, -1.05, 1.9, 2.1, PAINT)
    patch("sky", -0.85, -0.95, 1.7, 1.9, PAINT * 2)


# --- The fence -------------------------------------------------------------------------------------------------------


@model
def watchtower():
    for x in BOTH:
        for y in BOTH:
            tube("white", [(x * 0.9, y * 0.9, 0), (x * 0.65, y * 0.65, 2.8)], 0.1, sides=4)
            box("cement", (x * 0.9, y * 0.9, 0.1), (0.4, 0.4, 0.2), 0)
            box("white", (x * 0.8, y * 0.8, 3.9), (0.1, 0.1, 1.2), 0)
    for turn in range(0, 360, 90):
        with moved(rot=(0, 0, turn)):
            for x in BOTH:
                tube("royal", [(x * 0.86, -0.86, 0.4), (-x * 0.68, -0.68, 2.5)], 0.045, sides=4)
            box("sky", (0, -0.9, 3.2), (1.9, 0.1, 0.6), 0)
            box("white", (0, -0.9, 3.53), (2, 0.18, 0.08), 0)
    box("royal", (0, 0, 2.85), (2.05, 2.05, 0.16), 0.03)
    plate("gold", "star", (0, -0.97, 3.2), 0.5, 0.05, 0)
    box("blue", (0, 0, 4.8), (2.2, 2.2, 0.6), 0, top=0.25)
    with node("light", (0, 0, 5.1)):
        cyl("navy", (0, 0, 5.2), 0.08, 0.25, 0, sides=6)
        loft(["navy", "white", "yellow"], [(-0.25, 0.16), (0.2, 0.28), (0.28, 0.28), (0.36, 0)], (0, 0, 5.5), FRONT, 8)
    clip("Work", 10, lambda t: dict(light=(0, 0, 80 * wave(t))))


@model
def drive_gate():  # 4 metres of the fence, where vehicles leave
    for x in BOTH:
        box("royal", (x * 2, 0, 0.7), (0.36, 0.36, 1.4), 0.04)
        ball("orange", (x * 2, 0, 1.5), 0.15, sides=8, rings=4)
    for z in (0.45, 1):
        for i in range(8):
            box(("red", "white")[i % 2], (i * 0.46 - 1.61, 0, z), (0.46, 0.12, 0.2), 0)


@model
def flagpole():
    cyl("white", (0, 0, 0.1), 0.28, 0.2, 0.04, sides=8)
    tube("white", [(0, 0, 0.2), (0, 0, 3.4)], 0.045)
    ball("gold", (0, 0, 3.46), 0.1, sides=8, rings=4)
    with node("flag", (0, 0, 3)):
        box("blue", (0.6, 0, 2.9), (1.15, 0.04, 0.8), 0)
        plate("yellow", "star", (0.6, -0.03, 2.9), 0.55, 0.03, 0)
    clip("Work", 3, lambda t: dict(flag=(0, 0, 12 * wave(t) + 4 * wave(t, 3))))


# --- Halls -----------------------------------------------------------------------------------------------------------


@model
def joiners_table():
    """With a rocking horse that is nearly done."""
    legs("forest", 1.7, 0.7, 0.6, 0.12)
    box("cream", (0, 0, 0.65), (2, 0.95, 0.12), 0.03)
    with node("horse", (-0.3, 0, 1.2)), moved((-0.3, 0, 0.71)):
        for y in BOTH:
            tube("red", [(x * 0.25, y * 0.15, 0.03 + x * x * 0.03) for x in range(-2, 3)], 0.035, sides=4)
            for x in BOTH:
                tube("white", [(x * 0.28, y * 0.15, 0.07), (x * 0.18, y * 0.05, 0.35)], 0.04, sides=4)
        box("white", (0, 0, 0.4), (0.56, 0.2, 0.2), 0.05)
        box("blue", (-0.02, 0, 0.49), (0.22, 0.24, 0.08), 0)
        box("white", (0.26, 0, 0.56), (0.14, 0.14, 0.3), 0, rot=(0, 20, 0))
        box("white", (0.38, 0, 0.7), (0.3, 0.15, 0.14), 0.03, rot=(0, 20, 0))
        box("orange", (0.2, 0, 0.66), (0.08, 0.07, 0.3), 0, rot=(0, 20, 0))
    for x, y, colour in ((0.55, -0.2, "red"), (0.78, 0.12, "blue"), (0.48, 0.22, "yellow")):
        loft(["silver", colour], [(0, 0.11), (0.2, 0.11), (0.2, 0)], (x, y, 0.71), sides=8)
    clip("Work", 2, lambda t: dict(horse=(0, 8 * wave(t), 0)))


@model
def new_chairs():
    for x, colour in ((-0.6, "teal"), (0, "yellow"), (0.6, "red")):
        with moved((x, 0, 0)):
            legs("cream", 0.38, 0.38, 0.4, 0.06)
            box(colour, (0, 0, 0.43), (0.48, 0.48, 0.07), 0)
            box(colour, (0, 0.22, 0.75), (0.48, 0.06, 0.3), 0)
            for side in BOTH:
                box("cream", (side * 0.19, 0.22, 0.55), (0.06, 0.05, 0.2), 0)


@model
def tool_chest():
    box("red", (0, 0, 0.5), (1.2, 0.55, 0.8), 0.04)
    box("black", (0, 0, 0.92), (1.24, 0.6, 0.05), 0)
    legs("black", 1, 0.4, 0.12, 0.12)
    for z in (0.28, 0.5, 0.72):
        box("maroon", (0, -0.275, z - 0.1), (1.1, 0.02, 0.02), 0)
        box("white", (0, -0.29, z), (0.6, 0.04, 0.05), 0)
    box("yellow", (-0.3, 0, 1.03), (0.42, 0.24, 0.18), 0.03)
    tube("silver", [(0.1, -0.14, 0.97), (0.42, 0.08, 0.97)], 0.035, sides=4)
    torus("silver", (0.46, 0.11, 0.97), 0.07, 0.03, sides=6)


@model
def drawing_table():
    legs("cocoa", 1.2, 0.6, 0.72)
    with moved((0, 0, 0.82), (18, 0, 0)):
        box("forest", (0, 0, 0), (1.5, 0.95, 0.07), 0.02)
        patch("cream", -0.62, -0.38, 1.24, 0.76, 0.04)
        patch("brown", -0.45, -0.03, 0.62, 0.07, 0.045)
        patch("steel", 0.17, -0.22, 0.26, 0.44, 0.045)


@model
def welding_table():
    """Where the bars of the cells come from."""
    legs("orange", 1.7, 0.8, 0.55, 0.12)
    box("black", (0, 0, 0.6), (2, 1.05, 0.1), 0.02)
    for y in BOTH:
        box("sky", (-0.1, y * 0.36, 0.7), (1.5, 0.1, 0.09), 0)
    for i in range(6):
        box("white", (i * 0.26 - 0.75, 0, 0.69), (0.06, 0.7, 0.06), 0)
    box("red", (0.82, -0.2, 0.76), (0.24, 0.26, 0.22), 0.06)
    box("water", (0.82, -0.33, 0.79), (0.16, 0.02, 0.07), 0)


@model
def gas_bottles():
    box("yellow", (0, 0, 0.04), (1.15, 0.5, 0.08), 0)
    for x, colour in ((-0.36, "teal"), (0, "orange"), (0.36, "teal")):
        rings = [(0.08, 0.16), (0.8, 0.16), (0.95, 0.13), (1.02, 0.05), (1.14, 0.05)]
        loft([colour, "white", "white", "gold"], rings, (x, 0, 0), sides=8)
    box("yellow", (0, -0.18, 0.55), (1.15, 0.04, 0.07), 0)


@model
def duck_belt():
    """The ducks come out of one hood and go into the other."""
    legs("steel", 2.2, 0.5, 0.45)
    box("purple", (0, 0, 0.48), (2.8, 0.72, 0.16), 0.03)
    box("black", (0, 0, 0.56), (2.7, 0.52, 0.03), 0)
    for x in BOTH:
        box("pink", (x * 1.25, 0, 0.8), (0.62, 0.76, 0.56), 0.08)
        ball("white", (x * 1.25, 0, 1.1), 0.09, sides=6, rings=4)
    with node("ducks", (0, 0, 0.58)):
        for i in range(4):
            duck((1.25 - i * 0.62, 0, 0.58))
    clip("Work", 1.5, lambda t: dict(ducks_at=(-0.62 * t, 0, 0)))


@model
def paint_vats():
    for x, colour in ((-0.42, "pink"), (0.42, "lime")):
        rings = [(0, 0.34), (0.62, 0.38), (0.68, 0.4), (0.68, 0.32), (0.62, 0.32), (0.62, 0)]
        loft(["silver", "white", "white", "white", colour], rings, (x, 0, 0), sides=10)
        tube("wood", [(x, 0, 0.6), (x + 0.2, 0.22, 1.05)], 0.03, sides=4)


# --- Rooms -----------------------------------------------------------------------------------------------------------


@model
def bookcase():
    box("cocoa", (0, 0.14, 0.65), (1.5, 0.12, 1.3), 0)
    for x in BOTH:
        box("bark", (x * 0.75, 0, 0.65), (0.08, 0.42, 1.3), 0)
    for z in (0.06, 0.66, 1.28):
        box("bark", (0, 0, z), (1.5, 0.42, 0.07), 0)
    colours = "red", "cream", "blue", "yellow", "forest"
    for i in range(14):
        high = 0.34 + i * 5 % 3 * 0.05
        box(colours[i * 3 % 5], (i % 7 * 0.19 - 0.57, -0.06, 0.1 + i // 7 * 0.6 + high / 2), (0.16, 0.26, high), 0)
    loft("gold", [(0, 0.11), (0.05, 0.04), (0.14, 0.04), (0.2, 0.13), (0.36, 0.16)], (0.35, 0, 1.31), sides=8)


@model
def globe():
    cyl("cocoa", (0, 0, 0.04), 0.24, 0.08, 0, sides=8)
    tube("gold", [(0, 0, 0), (0, 0, 1.15)], 0.03, sides=4)
    with node("earth", (0, 0, 0.78)):
        ball("sky", (0, 0, 0.78), 0.3, sides=10, rings=6)
        for part, z in ((0, 0.88), (0.3, 0.74), (0.62, 0.86)):
            c, s = circle(part)
            ball("lime", (c * 0.14, s * 0.14, z), 0.18, sides=6, rings=4)
    clip("Work", 12, lambda t: dict(earth=(0, 0, t * 360)))


@model
def water_cooler():
    box("white", (0, 0, 0.38), (0.45, 0.42, 0.76), 0.04)
    box("navy", (0, -0.21, 0.52), (0.28, 0.02, 0.22), 0)
    loft("sky", [(0.76, 0.08), (0.86, 0.19), (1.2, 0.19), (1.25, 0.13)], sides=8)


@model
def punching_bag():
    box("navy", (0, 0.1, 0.04), (0.7, 0.7, 0.08), 0)
    tube("white", [(0, 0.38, 0), (0, 0.38, 1.65), (0, -0.08, 1.65)], 0.045)
    with node("bag", (0, -0.05, 1.62)):
        rings = [(0.45, 0.14), (0.52, 0.22), (0.85, 0.22), (1, 0.22), (1.3, 0.22), (1.38, 0.03), (1.62, 0.02)]
        loft(["red", "red", "white", "red"], rings, (0, -0.05, 0), sides=8)
    clip("Work", 2, lambda t: dict(bag=(0, 5 * wave(t), 0)))


@model
def ball_rack():
    legs("purple", 1.4, 0.4, 0.4)
    box("purple", (0, 0, 0.36), (1.5, 0.5, 0.07), 0)
    for x, colour in ((-0.48, "orange"), (0, "lime"), (0.48, "red")):
        ball(colour, (x, 0, 0.6), 0.22, sides=8, rings=5)


@model
def sickbed():  # 0.9 x 1.8
    legs("steel", 0.7, 1.6, 0.4)
    box("white", (0, 0, 0.46), (0.85, 1.8, 0.16), 0.04)
    box("teal", (0, -0.28, 0.5), (0.89, 1.2, 0.16), 0.04)
    box("cream", (0, 0.6, 0.58), (0.55, 0.35, 0.12), 0.05)
    tube("steel", [(0.38, 0.85, 0), (0.38, 0.85, 1.35), (0.18, 0.85, 1.35)], 0.025, sides=4)
    box("pink", (0.18, 0.85, 1.18), (0.18, 0.08, 0.28), 0.03)


@model
def herb_table():
    """What the laboratory makes its medicine of."""
    box("teal", (0, 0, 0.33), (1.7, 0.6, 0.66), 0.03)
    box("white", (0, 0, 0.69), (1.8, 0.7, 0.07), 0.02)
    for x, colour in ((-0.6, "pink"), (-0.2, "yellow"), (0.2, "violet"), (0.6, "red")):
        cyl("rust", (x, 0, 0.81), 0.11, 0.18, 0, top=0.15, sides=6)
        ball("green", (x, 0, 1.0), 0.17, sides=6, rings=4)
        ball(colour, (x, -0.05, 1.16), 0.08, sides=5, rings=3)


# --- Yards -----------------------------------------------------------------------------------------------------------


def garden_bed(plant):
    box("plank", (0, 0, 0.1), (1.8, 1.1, 0.2), 0.02)
    box("cocoa", (0, 0, 0.2), (1.62, 0.92, 0.04), 0)
    for i in range(6):
        with moved((i % 3 * 0.54 - 0.54, i // 3 * 0.46 - 0.23, 0.22)):
            plant()


@model
def cabbage_bed():
    def cabbage():
        loft("forest", [(0, 0.1), (0.12, 0.23)], sides=6)
        ball("lime", (0, 0, 0.17), 0.15, sides=6, rings=4)

    garden_bed(cabbage)


@model
def pumpkin_bed():
    def pumpkin():
        ball("orange", (0, 0, 0.13), (0.2, 0.2, 0.15), sides=7, rings=4)
        box("forest", (0, 0, 0.3), (0.05, 0.05, 0.1), 0)

    garden_bed(pumpkin)


@model
def snowman():
    cyl("white", (0, 0, 0.02), 0.55, 0.04, 0, sides=9)
    ball("white", (0, 0, 0.32), 0.38, sides=10, rings=6)
    ball("white", (0, 0, 0.85), 0.27, sides=10, rings=6)
    torus("red", (0, 0, 0.65), 0.22, 0.06, sides=8)
    cyl("orange", (0, -0.36, 0.87), 0.05, 0.24, 0, rot=FRONT, top=0, sides=5)
    cyl("navy", (0, 0.06, 1.14), 0.15, 0.16, 0, top=0.2, sides=8)
    for x in BOTH:
        ball("ink", (x * 0.1, -0.22, 0.97), 0.04, sides=5, rings=3)
        tube("bark", [(x * 0.3, 0, 0.5), (x * 0.58, 0, 0.78)], 0.025, sides=4)


@model
def oil_tank():
    cyl("steel", (0, 0, 0.08), 1.05, 0.16, 0, sides=14)
    rings = [(0.16, 0.95), (0.8, 0.95), (1.25, 0.95), (1.7, 0.95), (1.76, 1), (2.1, 0.2), (2.22, 0.2)]
    loft(["white", "red", "white", "silver", "silver", "red"], rings, sides=14)
    plate("ink", "drop", (0, -0.96, 0.98), 0.55, 0.06, 0)
    with moved(rot=(0, 0, 50)):
        for x in BOTH:
            tube("yellow", [(x * 0.16, -1.02, 0), (x * 0.16, -1.02, 1.95)], 0.03, sides=4)
        for i in range(5):
            box("yellow", (0, -1.02, 0.35 + i * 0.33), (0.32, 0.04, 0.04), 0)


@model
def pipeline():  # 3 metres
    cyl("yellow", (0, 0, 0.35), 0.13, 3, 0, rot=ACROSS, sides=8)
    for x in (-1.1, 1.1):
        box("steel", (x, 0, 0.22), (0.16, 0.36, 0.44), 0)
    tube("steel", [(0, 0, 0.4), (0, 0, 0.62)], 0.04, sides=4)
    torus("red", (0, 0, 0.64), 0.16, 0.04, sides=8)


@model
def wind_turbine():
    box("cement", (0, 0, 0.1), (0.9, 0.9, 0.2), 0.03)
    loft(["teal", "white"], [(0.2, 0.22), (0.8, 0.2), (3.4, 0.1)], sides=8)
    box("teal", (0, 0.05, 3.45), (0.3, 0.6, 0.3), 0.08)
    with node("rotor", (0, -0.32, 3.45)):
        ball("red", (0, -0.34, 3.45), 0.14, sides=6, rings=4)
        for turn in (0, 120, 240):
            with moved((0, -0.32, 3.45), (0, turn, 0)):
                box("white", (0, 0, 0.6), (0.28, 0.04, 1), 0, top=0.6)
                box("red", (0, 0, 1.22), (0.168, 0.024, 0.24), 0, top=0.5)
    clip("Work", 4, lambda t: dict(rotor=(0, t * 360, 0)))


@model
def solar_panel():
    legs("steel", 1.4, 0.5, 0.4)
    with moved((0, 0, 0.55), (22, 0, 0)):
        box("white", (0, 0, 0), (1.8, 1.1, 0.06), 0)
        for i in range(8):
            patch("royal", i % 4 * 0.43 - 0.84, i // 4 * 0.51 - 0.49, 0.39, 0.47, 0.035)


@model
def transformer():
    box("cement", (0, 0, 0.06), (1.3, 0.95, 0.12), 0)
    box("teal", (0, 0, 0.55), (1.1, 0.75, 0.9), 0.05)
    plate("yellow", "bolt", (0, -0.39, 0.55), 0.55, 0.03, 0)
    for x in (-0.33, 0, 0.33):
        rings = [(1, 0.11), (1.1, 0.05), (1.12, 0.11), (1.22, 0.05), (1.34, 0.04)]
        loft(["white", "white", "white", "rust"], rings, (x, 0, 0), sides=6)


@model
def wheelbarrow():
    box("green", (0, 0, 0.48), (0.6, 0.42, 0.32), 0, top=1.5)
    box("forest", (0, 0, 0.64), (0.78, 0.52, 0.02), 0)
    cyl("black", (0.5, 0, 0.18), 0.18, 0.1, 0, rot=FRONT, sides=8)
    for y in BOTH:
        tube("wood", [(0.5, y * 0.08, 0.18), (-0.75, y * 0.26, 0.55)], 0.03, sides=4)
        box("iron", (-0.28, y * 0.2, 0.2), (0.05, 0.05, 0.4), 0)


@model
def tent():
    plate("orange", [(-1, 0), (1, 0), (0, 1.35)], (0, 0, 0), 1.8, 1.6, 0.03)
    plate("cocoa", [(-0.4, 0), (0.4, 0), (0, 0.95)], (0, -0.8, 0), 1.8, 0.03, 0)
    tube("cream", [(0, -0.86, 1.22), (0, 0.86, 1.22)], 0.05, sides=4)


@model
def picnic_table():
    legs("white", 1.2, 0.5, 0.6)
    box("plank", (0, 0, 0.62), (1.6, 0.72, 0.08), 0.02)
    box("red", (0, 0, 0.665), (0.5, 0.74, 0.01), 0)
    for side in BOTH:
        box("wood", (0, side * 0.62, 0.36), (1.6, 0.26, 0.07), 0.02)
        box("white", (side * 0.6, 0, 0.16), (0.08, 1.4, 0.32), 0)
        cyl("white", (side * 0.52, 0, 0.68), 0.14, 0.03, 0, sides=8)


@model
def luggage():
    for at, size, colour, turn in (
        ((-0.2, 0, 0.16), (0.95, 0.65, 0.32), "teal", 0),
        ((-0.2, 0, 0.45), (0.72, 0.5, 0.26), "yellow", 14),
        ((0.52, 0, 0.33), (0.3, 0.55, 0.66), "pink", -8),
    ):
        box(colour, at, size, 0.06, (0, 0, turn))
        box("cocoa", at, (0.08, size[1] + 0.02, size[2] + 0.02), 0, (0, 0, turn))


@model
def bunting():  # 4 metres
    for x in BOTH:
        tube("white", [(x * 2, 0, 0), (x * 2, 0, 2.7)], 0.05)
        ball("gold", (x * 2, 0, 2.75), 0.1, sides=6, rings=4)
    line = [(i * 0.5 - 2, 0, 2.25 + (i - 4) ** 2 * 0.025) for i in range(9)]
    tube("white", line, 0.015, sides=3)
    for i, (a, b) in enumerate(zip(line, line[1:])):
        corners = [(a[0] + 0.04, a[2]), ((a[0] + b[0]) / 2, a[2] - 0.55), (b[0] - 0.04, b[2])]
        plate(("red", "yellow", "blue", "lime")[i % 4], corners, (0, 0, 0), 2, 0.02, 0)


if __name__ == "__main__":
    studio.make("yards", "floor_*", wide=22, gap=0.5)
