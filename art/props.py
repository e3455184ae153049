"""Things of the prison: `blender -b --python props.py -- [NAME ...]` writes content/models/props.

Floors and walls fit a grid of 2 metres. Walls are low, so that the camera sees into the rooms.
"""
import math
import os
import sys

sys.path.append(os.path.dirname(os.path.abspath(__file__)))
from kit import BOTH, add, ball, box, clip, cyl, extra, loft, model, node, plate, torus, trim, tube
import studio

WALL = 1.35


# --- Floors and walls ----------------------------------------------------------------------------------------------


def patch(colour, x, y, wide, deep, z=0):
    """A flat piece of floor, from its corner."""
    add(colour, [(x, y, z), (x + wide, y, z), (x + wide, y + deep, z), (x, y + deep, z)], [(0, 1, 2, 3)])


def slabs(joint, first, second, count, gap=0.05):
    """A tile of 2 metres. It lies in one plane, and nothing in it overlaps: cheap, for there are hundreds."""
    side = 2 / count
    for i in range(count * count):
        column, row = i % count, i // count
        x, y = column * side - 1, row * side - 1
        patch((first, second)[(column + row) % 2], x, y, side - gap, side - gap)
        patch(joint, x + side - gap, y, gap, side)
        patch(joint, x, y + side - gap, side - gap, gap)


@model
def floor_yard():
    slabs("dune", "sand", "sand", 1, 0.07)


@model
def floor_concrete():
    slabs("cement", "concrete", "concrete", 2)


@model
def floor_cell():
    slabs("steel", "slate", "slate", 2)  # of a store room: a cell that opens gets rooms/cell_floor


@model
def floor_grass():
    box("green", (0, 0, -0.05), (2, 2, 0.10), 0)
    for x, y, size in ((-0.5, 0.4, 0.34), (0.42, -0.5, 0.42), (0.62, 0.62, 0.18), (-0.62, -0.66, 0.16)):
        cyl("meadow", (x, y, 0), size, 0.008, 0, sides=9)


@extra
def floor_road():
    box("steel", (0, 0, -0.05), (2, 2, 0.10), 0)
    box("cream", (0, 0, 0), (0.16, 1.1, 0.012), 0)


def coping(wide):
    """Hardly wider than its wall: from above it is most of what one sees of it, and must hide nothing."""
    box("white", (0, 0, WALL), (wide, 0.24, 0.08), 0)


def room_wall(main, foot, wide=2):
    box(main, (0, 0, WALL / 2 + 0.13), (wide, 0.20, WALL - 0.26), 0)
    box(foot, (0, 0, 0.13), (wide, 0.24, 0.26), 0)
    coping(wide)


def post(main, foot):
    box(main, (0, 0, WALL / 2), (0.28, 0.28, WALL), 0)
    box(foot, (0, 0, 0.14), (0.32, 0.32, 0.28), 0)
    box("white", (0, 0, WALL + 0.03), (0.34, 0.34, 0.12), 0.03)


@model
def wall():
    room_wall("sky", "royal")


@model
def wall_corner():
    post("sky", "royal")  # for every place where walls meet or end


def bars(first, last, count, top=WALL - 0.05, bottom=0.14):
    for i in range(count):
        x = first + (last - first) * i / (count - 1)
        loft("steel", [(bottom, 0.036), (top, 0.036)], (x, 0, 0), sides=5, sharp=80, ends=False)


def railing(wide, count):
    bars(-wide / 2 + 0.17, wide / 2 - 0.17, count)
    box("royal", (0, 0, 0.09), (wide, 0.24, 0.18), 0)
    box("blue", (0, 0, WALL - 0.02), (wide, 0.16, 0.08), 0)


@model
def barred_wall():
    railing(2, 6)


@model
def barred_door():
    for side in BOTH:
        box("royal", (side * 0.9, 0, WALL / 2), (0.16, 0.16, WALL), 0)
    box("blue", (0, 0, WALL), (2, 0.12, 0.08), 0)
    with node("door", (-0.78, 0, 0)):
        bars(-0.72, 0.72, 6, WALL - 0.1, 0.1)
        for z in (0.1, 0.68, WALL - 0.12):
            box("steel", (0, 0, z), (1.54, 0.07, 0.08), 0)
        box("gold", (0.6, 0, 0.68), (0.24, 0.16, 0.24), 0.03)
        cyl("ink", (0.6, -0.085, 0.70), 0.035, 0.02, 0, rot=(90, 0, 0), sides=8)
    # It slides along the bars. A leaf that swings would stand before what is in the cell.
    clip("Open", 0.5, {0: dict(door_at=(0, 0, 0)), 0.8: dict(door_at=(-1.25, 0.1, 0)), 1: dict(door_at=(-1.2, 0.1, 0))})


@model
def fence():
    for side in BOTH:
        cyl("steel", (side * 0.97, 0, 0.85), 0.05, 1.7, 0.02, sides=8)
        ball("gold", (side * 0.97, 0, 1.74), 0.07, sides=8, rings=5)
    for z in (0.15, 1.55):
        tube("steel", [(-1, 0, z), (1, 0, z)], 0.035)
    with trim((0.95, 0, 0), (1, 0, 0)), trim((-0.95, 0, 0), (-1, 0, 0)):
        for i in range(-4, 5):
            for lean in BOTH:
                tube("grey", [(i * 0.35 - lean * 0.7, 0, 0.15), (i * 0.35 + lean * 0.7, 0, 1.55)], 0.014, sides=3)


@model
def gate():  # 4 metres wide: the bus must pass
    for side in BOTH:
        box("royal", (side * 2.2, 0, 1), (0.42, 0.42, 2), 0.05)
        box("white", (side * 2.2, 0, 2.04), (0.54, 0.54, 0.14), 0.04)
        ball("yellow", (side * 2.2, 0, 2.24), 0.15, sides=10, rings=6)
    with node("door", (0, 0.1, 0)):
        for z in (0.2, 1.5):
            box("steel", (0, 0.1, z), (4, 0.1, 0.14), 0.02)
        for i in range(13):
            tube("steel", [(-1.86 + i * 0.31, 0.1, 0.2), (-1.86 + i * 0.31, 0.1, 1.5)], 0.035)
        for i in range(5):
            box(("yellow", "ink")[i % 2], (-1.6 + i * 0.8, 0.1, 0.85), (0.8, 0.12, 0.24), 0)
    clip("Open", 1.2, {0: dict(door_at=(0, 0, 0)), 1: dict(door_at=(-3.7, 0, 0))})


# --- Cells ---------------------------------------------------------------------------------------------------------


def mattress(sheet, blanket, pillow="white", height=0.45):
    box(sheet, (0, 0, height - 0.09), (0.88, 1.9, 0.18), 0.06)
    box(blanket, (0, -0.32, height - 0.06), (0.94, 1.28, 0.17), 0.05)
    box(sheet, (0, 0.30, height - 0.035), (0.95, 0.2, 0.15), 0.04)
    box(pillow, (0, 0.70, height + 0.03), (0.62, 0.36, 0.14), 0.06)


@model
def cell_bed():
    for x in BOTH:
        for y in BOTH:
            tube("steel", [(x * 0.44, y * 0.95, 0), (x * 0.44, y * 0.95, (0.52, 0.72)[y > 0])], 0.035)
        box("steel", (x * 0.44, 0, 0.24), (0.06, 1.9, 0.08), 0.015)
    for y, z in ((-0.95, 0.52), (0.95, 0.72), (0.95, 0.5)):
        tube("steel", [(-0.44, y, z), (0.44, y, z)], 0.035)
    mattress("cream", "slate")


@model
def cell_bed_2():
    box("wood", (0, 0, 0.2), (1.06, 2.04, 0.22), 0.04)
    for x in BOTH:
        for y in BOTH:
            box("bark", (x * 0.46, y * 0.95, 0.3), (0.13, 0.13, (0.6, 1.1)[y > 0]), 0.03)
            ball("gold", (x * 0.46, y * 0.95, (0.64, 0.90)[y > 0]), 0.075, sides=8, rings=5)
    box("wood", (0, 0.98, 0.56), (0.92, 0.1, 0.56), 0.05)
    plate("gold", "star", (0, 0.92, 0.70), 0.24, 0.05, 0)
    mattress("white", "purple", "yellow")


@model
def toilet():
    loft(
        "white",
        [
            (0, 0.15, 0.18, 0.02),
            (0.06, 0.14, 0.17, 0.02),
            (0.2, 0.13, 0.15, 0.02),
            (0.36, 0.22, 0.27, -0.04),
            (0.42, 0.23, 0.28, -0.04),
        ],
    )
    loft("sky", [(0.42, 0.24, 0.29, -0.04), (0.455, 0.24, 0.29, -0.04), (0.47, 0.21, 0.26, -0.04)])
    loft("water", [(0.47, 0.15, 0.19, -0.05), (0.476, 0.14, 0.18, -0.05)])
    box("white", (0, 0.30, 0.52), (0.46, 0.2, 0.44), 0.05)
    box("sky", (0, 0.30, 0.76), (0.50, 0.24, 0.07), 0.025)
    cyl("gold", (0, 0.30, 0.81), 0.04, 0.04, 0.01, sides=8)


@model
def lamp():
    cyl("royal", (0, 0, 0.04), 0.2, 0.08, 0.03)
    cyl("royal", (0, 0, 0.65), 0.03, 1.2, 0, sides=6)
    cyl("yellow", (0, 0, 1.36), 0.3, 0.34, 0.03, top=0.18)
    ball("white", (0, 0, 1.22), 0.1, sides=8, rings=5)


@extra
def shower_cabin():
    box("white", (0, 0, 0.05), (1.2, 1.2, 0.10), 0.03)
    box("water", (0, 0, 0.105), (1.0, 1.0, 0.01), 0)
    box("sky", (0, 0.56, 0.9), (1.2, 0.1, 1.7), 0.03)
    for side in BOTH:
        box("water", (side * 0.56, 0, 0.66), (0.08, 1.1, 1.2), 0.03)
        box("white", (side * 0.56, 0, 1.27), (0.12, 1.16, 0.08), 0.02)
    tube("steel", [(0, 0.50, 0.8), (0, 0.46, 1.9), (0, 0.38, 1.99), (0, 0.20, 1.99)], 0.035)
    cyl("steel", (0, 0.18, 1.94), 0.16, 0.07, 0.02, top=0.08)
    for side, colour in zip(BOTH, ("red", "blue")):
        cyl(colour, (side * 0.14, 0.48, 0.95), 0.07, 0.08, 0.02, rot=(90, 0, 0), sides=8)


# --- Registration and office ---------------------------------------------------------------------------------------


@model
def registration_desk():
    box("wood", (0, 0, 0.42), (1.8, 0.62, 0.84), 0.03)
    box("royal", (0, -0.31, 0.42), (1.6, 0.05, 0.56), 0.02)
    plate("gold", "badge", (0, -0.35, 0.42), 0.42, 0.05, 0.01)
    box("white", (0, 0, 0.88), (1.96, 0.80, 0.10), 0.035)
    box("ink", (-0.5, 0.0, 1.18), (0.52, 0.07, 0.36), 0.03, rot=(0, 0, 180))
    box("sky", (-0.5, 0.042, 1.18), (0.44, 0.01, 0.28), 0)
    box("steel", (-0.5, 0, 0.97), (0.10, 0.08, 0.10), 0)
    for i, colour in enumerate(("cream", "white", "cream")):
        box(colour, (0.15, -0.02, 0.945 + i * 0.025), (0.30, 0.38, 0.022), 0, rot=(0, 0, i * 9 - 6))
    cyl("red", (0.62, -0.06, 0.97), 0.075, 0.08, 0.02, sides=10)
    cyl("wood", (0.62, -0.06, 1.07), 0.035, 0.14, 0.01, sides=8)


@model
def photo_camera():
    for i in range(3):
        c, s = math.cos(i * math.tau / 3 + math.pi / 2), math.sin(i * math.tau / 3 + math.pi / 2)
        tube("bark", [(c * 0.05, s * 0.05, 1.08), (c * 0.34, s * 0.34, 0)], 0.03)
    cyl("gold", (0, 0, 1.09), 0.09, 0.08, 0.02, sides=8)
    box("ink", (0, 0, 1.30), (0.46, 0.28, 0.34), 0.05)
    cyl("steel", (0, -0.20, 1.29), 0.13, 0.16, 0.02, rot=(90, 0, 0))
    cyl("water", (0, -0.285, 1.29), 0.095, 0.02, 0, rot=(90, 0, 0))
    cyl("red", (0.15, 0, 1.485), 0.04, 0.05, 0.01, sides=8)
    tube("steel", [(-0.16, 0, 1.45), (-0.16, 0, 1.58)], 0.025)
    loft("silver", [(0, 0.06, 0.06), (0.12, 0.17, 0.17)], at=(-0.16, 0.0, 1.66), rot=(90, 0, 0), sides=10)
    ball("yellow", (-0.16, -0.06, 1.66), 0.07, sides=8, rings=5)


@model
def height_chart():
    box("steel", (0, 0.06, 0.95), (1.36, 0.06, 1.9), 0.02)
    box("white", (0, 0.02, 0.98), (1.24, 0.05, 1.76), 0.015)
    for i in range(9):
        box(
            ("ink", "blue")[i % 2 == 0],
            (-0.40 if i % 2 else 0, -0.008, 0.26 + i * 0.18),
            (0.36 if i % 2 else 1.16, 0.012, 0.03),
            0,
        )
    plate("red", [(-1, 1), (-1, -1), (1, 0)], (-0.54, -0.02, 1.34), 0.14, 0.03, 0)


@extra
def safe():
    box("iron", (0, 0.02, 0.52), (0.92, 0.80, 0.96), 0.06)
    for x in BOTH:
        box("ink", (x * 0.34, 0, 0.04), (0.16, 0.6, 0.08), 0)
    box("gold", (0, -0.375, 0.52), (0.74, 0.02, 0.78), 0)
    with node("door", (-0.36, -0.40, 0.52)):
        box("steel", (0, -0.42, 0.52), (0.74, 0.08, 0.78), 0.035)
        torus("gold", (0.12, -0.50, 0.54), 0.13, 0.03, rot=(90, 0, 0), sides=10)
        for turn in (0, 60, 120):
            box("gold", (0.12, -0.49, 0.54), (0.26, 0.035, 0.04), 0, rot=(0, turn, 0))
        cyl("white", (-0.2, -0.47, 0.54), 0.075, 0.03, 0, rot=(90, 0, 0), sides=10)
        box("red", (-0.2, -0.49, 0.575), (0.018, 0.02, 0.05), 0)
    clip("Open", 0.6, {0: dict(door=(0, 0, 0)), 1: dict(door=(0, 0, -115))})


# --- Rooms ---------------------------------------------------------------------------------------------------------


@model
def canteen_counter():
    box("silver", (0, 0, 0.44), (2, 0.72, 0.88), 0.03)
    for i in range(4):
        box(("red", "white")[i % 2], (-0.75 + i * 0.5, -0.36, 0.5), (0.5, 0.03, 0.5), 0)
    box("steel", (0, 0, 0.90), (2.06, 0.84, 0.08), 0.025)
    for x, food in ((-0.66, "green"), (0, "orange"), (0.66, "gold")):
        box("ink", (x, 0.02, 0.945), (0.54, 0.50, 0.03), 0)
        for i in range(5):
            ball(
                food,
                (x + (-0.14, 0.13, 0, -0.13, 0.15)[i], (0.13, 0.12, 0, -0.10, -0.12)[i] + 0.02, 0.97),
                0.10,
                sides=7,
                rings=4,
            )


@model
def bench():
    for x in BOTH:
        box("iron", (x * 0.68, 0.02, 0.2), (0.1, 0.42, 0.4), 0.02)
        box("iron", (x * 0.68, 0.21, 0.60), (0.08, 0.07, 0.5), 0.02, rot=(-10, 0, 0))
    for y in (-0.14, 0.04):
        box("wood", (0, y, 0.42), (1.7, 0.16, 0.07), 0.02)
    for z in (0.60, 0.78):
        box("wood", (0, 0.20 + (z - 0.6) * 0.18, z), (1.7, 0.06, 0.14), 0.02, rot=(-10, 0, 0))


def barbell(height, y):
    tube("silver", [(-0.86, y, height), (0.86, y, height)], 0.025)
    for side in BOTH:
        for x, radius, colour in ((0.62, 0.22, "red"), (0.70, 0.18, "yellow"), (0.77, 0.13, "blue")):
            cyl(colour, (side * x, y, height), radius, 0.07, 0.015, rot=(0, 90, 0), sides=14)


@model
def gym_bench():
    box("red", (0, -0.05, 0.41), (0.44, 1.5, 0.10), 0.04)
    for y in (-0.6, 0.5):
        box("steel", (0, y, 0.18), (0.5, 0.1, 0.36), 0.02)
    for x in BOTH:
        tube("steel", [(x * 0.45, 0.42, 0), (x * 0.45, 0.42, 1.0)], 0.035)
        box("steel", (x * 0.45, 0.36, 0.98), (0.07, 0.16, 0.05), 0.01)
        box("steel", (x * 0.28, 0.42, 0.12), (0.4, 0.07, 0.07), 0)
    with node("barbell", (0, 0.15, 0.87)):
        barbell(0.87, 0.15)
    clip(
        "Press", 1.6, lambda t: dict(barbell_at=(0, 0, 0.22 * (0.5 - 0.5 * math.cos(t * math.tau))))
    )  # with the clip TrainBench


@model
def gym_bar():
    for x in BOTH:
        tube("iron", [(x * 0.75, -0.30, 0), (x * 0.75, -0.30, 1.65)], 0.05)
        box("iron", (x * 0.75, -0.1, 0.05), (0.14, 0.9, 0.1), 0.03)
        ball("yellow", (x * 0.75, -0.30, 1.68), 0.08, sides=8, rings=5)
    tube("red", [(-0.75, -0.30, 1.65), (0.75, -0.30, 1.65)], 0.032)


# --- Yard ----------------------------------------------------------------------------------------------------------


@model
def bus():
    box("ink", (0, 0, 0.48), (1.86, 5.0, 0.3), 0.05)
    box("royal", (0, 0, 1.0), (2.04, 5.2, 0.86), 0.12)
    box("white", (0, 0.02, 1.72), (1.96, 5.0, 0.98), 0.16, top=0.95)
    box("orange", (0, 0, 1.28), (2.08, 5.22, 0.14), 0.02)
    cyl("royal", (0, 0.2, 2.21), 0.62, 0.04, 0.01, sides=16)  # seen from above, the roof is all there is
    plate("yellow", "star", (0, 0.2, 2.25), 0.98, 0.05, 0.01, rot=(0, 0, 180))
    for y in (-0.85, 1.3, 1.75):
        box("silver", (0, y, 2.21), (1.2, 0.22, 0.07), 0.02)
    for x in BOTH:
        for i in range(5):
            if x > 0 or i:  # the door is in front on the right
                box("water", (x * 0.97, -1.55 + i * 0.86, 1.74), (0.06, 0.66, 0.46), 0)
                for k in BOTH:
                    tube(
                        "iron",
                        [(x * 1.01, -1.55 + i * 0.86 + k * 0.14, 1.5), (x * 1.0, -1.55 + i * 0.86 + k * 0.14, 1.98)],
                        0.02,
                        sides=4,
                    )
        ball("yellow", (x * 0.72, -2.60, 0.92), (0.16, 0.06, 0.13), sides=8, rings=5)
        ball("red", (x * 0.80, 2.60, 0.92), (0.10, 0.05, 0.13), sides=8, rings=5)
        box("red" if x < 0 else "blue", (x * 0.28, -1.7, 2.27), (0.4, 0.3, 0.16), 0.05)
    box("water", (0, -2.475, 1.76), (1.66, 0.07, 0.60), 0.03, rot=(-3, 0, 0))
    box("silver", (0, -2.62, 0.52), (2.0, 0.14, 0.22), 0.05)
    plate("gold", "badge", (0, -2.62, 1.02), 0.44, 0.06, 0.01)
    with node("door", (-1.0, -2.45, 0.5)):
        box("orange", (-1.03, -2.07, 1.22), (0.07, 0.76, 1.54), 0.03)
        box("water", (-1.07, -2.07, 1.62), (0.03, 0.52, 0.56), 0)
    for name, x, y in (("wheel_fl", 1, -1), ("wheel_fr", -1, -1), ("wheel_bl", 1, 1), ("wheel_br", -1, 1)):
        with node(name, (x * 0.88, y * 1.42 + 0.25, 0.42)):
            cyl("ink", (x * 0.88, y * 1.42 + 0.25, 0.42), 0.42, 0.34, 0.06, rot=(0, 90, 0), sides=14)
            cyl("silver", (x * 1.06, y * 1.42 + 0.25, 0.42), 0.20, 0.04, 0.01, rot=(0, 90, 0), sides=6)
    clip("Open", 0.5, {0: dict(door=(0, 0, 0)), 1: dict(door=(0, 0, 85))})
    clip("Drive", 0.8, lambda t: {f"wheel_{at}": (t * 360, 0, 0) for at in ("fl", "fr", "bl", "br")})


@model
def street_lamp():
    cyl("iron", (0, 0, 0.1), 0.18, 0.2, 0.04, sides=10)
    tube("iron", [(0, 0, 0.1), (0, 0, 2.5), (0, -0.14, 2.74), (0, -0.45, 2.82)], 0.055, sides=8)
    cyl("iron", (0, -0.52, 2.80), 0.25, 0.12, 0.03, top=0.12)
    ball("yellow", (0, -0.52, 2.74), (0.19, 0.19, 0.11), sides=10, rings=5)


@model
def tree():
    loft("bark", [(0, 0.2, 0.2), (0.12, 0.13, 0.13), (1.0, 0.10, 0.10)], sides=8)
    for x, y, z, size, colour in (
        (0, 0, 1.35, 0.72, "green"),
        (0.34, -0.18, 1.68, 0.48, "lime"),
        (-0.34, 0.10, 1.78, 0.50, "green"),
        (0, 0, 2.1, 0.46, "lime"),
    ):
        ball(colour, (x, y, z), (size, size, size * 0.82), sides=10, rings=6)


@model
def bush():
    for x, y, size, colour in ((-0.28, 0.04, 0.32, "green"), (0.26, 0.08, 0.36, "green"), (0, -0.12, 0.34, "lime")):
        ball(colour, (x, y, size * 0.62), (size, size, size * 0.85), sides=10, rings=6)
    for x, y, z in ((-0.30, -0.2, 0.34), (0.1, -0.36, 0.40), (0.36, -0.18, 0.42), (0, -0.1, 0.51)):
        ball("pink", (x, y, z), 0.055, sides=6, rings=4)


@model
def rock():
    ball("slate", (0, 0, 0.26), (0.52, 0.42, 0.36), rot=(4, 10, 15), sides=8, rings=5, square=2.6)
    ball("grey", (0.38, -0.22, 0.14), (0.25, 0.23, 0.18), rot=(8, 0, 40), sides=7, rings=4, square=2.6)
    ball("grey", (-0.38, -0.16, 0.11), (0.19, 0.19, 0.15), sides=7, rings=4, square=2.6)


@extra
def crate():
    box("wood", (0, 0, 0.4), (0.74, 0.74, 0.74), 0)
    for x in BOTH:
        for y in BOTH:
            box("bark", (x * 0.36, y * 0.36, 0.4), (0.13, 0.13, 0.80), 0.02)
        for z in (0.06, 0.74):
            box("bark", (0, x * 0.36, z), (0.62, 0.12, 0.12), 0.015)
            box("bark", (x * 0.36, 0, z), (0.12, 0.62, 0.12), 0.015)
        box("plank", (0, x * 0.375, 0.4), (0.86, 0.05, 0.11), 0, rot=(0, 45, 0))
    box("plank", (0, 0, 0.78), (0.40, 0.60, 0.03), 0)


@model
def barrel():
    loft(
        ["red", "silver", "red", "silver", "red"],
        [
            (0, 0.29, 0.29),
            (0.26, 0.33, 0.33),
            (0.34, 0.335, 0.335),
            (0.58, 0.335, 0.335),
            (0.66, 0.33, 0.33),
            (0.90, 0.29, 0.29),
        ],
        sides=14,
    )
    cyl("maroon", (0, 0, 0.90), 0.25, 0.03, 0, sides=14)
    cyl("silver", (0.12, 0, 0.93), 0.05, 0.05, 0.01, sides=8)


@extra
def boards_pile():  # to smash
    for i, (x, y, turn, colour) in enumerate(
        (
            (0, -0.22, 4, "wood"),
            (0.04, 0.22, -5, "plank"),
            (-0.05, 0, 38, "wood"),
            (0.05, 0.04, -34, "plank"),
            (0, 0, 8, "wood"),
        )
    ):
        box(
            colour,
            (x, y, 0.07 + (i > 1) * 0.12 * (i - 1)),
            (1.5, 0.30, 0.11),
            0.02,
            rot=((0, 5, -4)[i % 3], (0, 3, -5)[i % 3], turn),
        )
    for side in BOTH:
        box("plank", (side * 0.22, -0.06, 0.50), (0.20, 0.09, 1.0), 0.02, rot=(side * 12, side * 42, 10))
    for x, y in ((-0.5, -0.2), (0.5, -0.25), (0.1, 0.1)):
        ball("steel", (x, y, 0.48 if x == 0.1 else 0.14), 0.035, sides=6, rings=3)


@model
def trash_pile():
    loft(
        "iron",
        [(0, 0.26, 0.24), (0.18, 0.32, 0.30), (0.36, 0.20, 0.19), (0.44, 0.05, 0.05), (0.52, 0.10, 0.09)],
        at=(-0.12, 0.08, 0),
        sides=9,
    )
    for i, (x, y) in enumerate(((0.30, 0.12), (0.22, -0.24), (-0.32, -0.30))):
        ball(("white", "cream", "white")[i], (x, y, 0.08), 0.11, rot=(i * 40, 20, 0), sides=6, rings=4, square=3)
    cyl("red", (0.42, -0.12, 0.06), 0.06, 0.17, 0.01, rot=(90, 0, 50), sides=8)
    tube("yellow", [(-0.02, -0.42, 0.04), (0.04, -0.36, 0.12), (0.12, -0.38, 0.05)], 0.035, sides=5)
    tube("lime", [(-0.44, 0.02, 0.04), (-0.36, -0.06, 0.10), (-0.30, -0.02, 0.04)], 0.03, sides=5)


@model
def mop_bucket():
    loft("yellow", [(0.08, 0.20, 0.17), (0.44, 0.27, 0.23), (0.48, 0.29, 0.25)], sides=12, square=2.6)
    loft("water", [(0.47, 0.24, 0.20), (0.485, 0.24, 0.20)], sides=12, square=2.6)
    for x in BOTH:
        for y in BOTH:
            ball("ink", (x * 0.16, y * 0.13, 0.05), 0.05, sides=6, rings=4)
    tube("steel", [(-0.28, 0, 0.46), (-0.20, -0.16, 0.62), (0.20, -0.16, 0.62), (0.28, 0, 0.46)], 0.018, sides=5)
    tube("wood", [(0.05, 0.02, 0.40), (0.24, 0.20, 1.45)], 0.028)
    loft("white", [(0, 0.14, 0.12), (0.12, 0.07, 0.06)], at=(0.04, 0, 0.44), sides=8)


# --- Money and signs -----------------------------------------------------------------------------------------------


def bill(at, turn=0, size=1):
    x, y, z = at
    box("green", at, (0.42 * size, 0.24 * size, 0.06 * size), 0.012, rot=(0, 0, turn))
    box("mint", (x, y, z + 0.031 * size), (0.12 * size, 0.245 * size, 0.012), 0, rot=(0, 0, turn))


@model
def money_pile():
    for x in BOTH:
        for y in (-1, 0, 1):
            for z in range((3, 5, 4)[y + 1] - (x < 0)):
                bill((x * 0.23, y * 0.27, 0.03 + z * 0.064), (z * 37 + y * 11) % 7 - 3)


@model
def gem():
    loft(
        ["purple", "violet", "lilac"],
        [(0, 0, 0), (0.34, 0.30, 0.30), (0.48, 0.19, 0.19), (0.481, 0.18, 0.18)],
        sides=7,
        sharp=5,
    )
    clip("Turn", 2, lambda t: dict(gem=(0, 0, t * 360)))


@model
def pay_spot():  # the game writes the price inside
    for x, y, wide, deep in [(side * 0.78, k * 0.52, 0.12, 0.34) for side in BOTH for k in (-0.5, 0.5)] + [
        (k * 0.52, side * 0.78, 0.34, 0.12) for side in BOTH for k in (-0.5, 0.5)
    ]:
        box("white", (x, y, 0.02), (wide, deep, 0.04), 0.015)
    for x in BOTH:
        for y in BOTH:
            tube(
                "white",
                [
                    (x * 0.78, y * 0.58, 0.012),
                    (x * 0.775, y * 0.70, 0.012),
                    (x * 0.70, y * 0.775, 0.012),
                    (x * 0.58, y * 0.78, 0.012),
                ],
                0.06,
                sides=6,
            )


@model
def arrow():  # hovers over the next goal
    plate("yellow", "arrow", (0, 0, 0.45), (0.8, 0.9), 0.22, 0.05, rot=(-90, 0, 0))
    clip("Bounce", 0.8, lambda t: dict(arrow_at=(0, 0, 0.18 * abs(math.sin(t * math.pi)))))


# --- Tools: the origin is the grip, they point forward -----------------------------------------------------------


def handle(colour, length, radius=0.028, wrap=None):
    tube(colour, [(0, 0.12, 0), (0, -length, 0)], radius, sides=8)
    if wrap:
        tube(wrap, [(0, 0.09, 0), (0, -0.08, 0)], radius * 1.35, sides=8)


@model
def baton():
    tube("black", [(0, 0.10, 0), (0, -0.46, 0)], 0.042, sides=8)
    ball("black", (0, -0.46, 0), (0.05, 0.05, 0.05), sides=8, rings=4)
    cyl("gold", (0, -0.11, 0), 0.06, 0.04, 0.01, rot=(90, 0, 0), sides=8)


@model
def hammer_1():  # wood
    handle("plank", 0.5, 0.036)
    cyl("wood", (0, -0.52, 0), 0.16, 0.44, 0.04, sides=10)
    for z in BOTH:
        cyl("bark", (0, -0.52, z * 0.14), 0.17, 0.05, 0, sides=10)


@model
def hammer_2():  # stone
    handle("wood", 0.54, 0.038, wrap="red")
    box("slate", (0, -0.58, 0), (0.30, 0.32, 0.54), 0.07)
    box("brass", (0, -0.58, 0), (0.32, 0.34, 0.10), 0.01)


@model
def hammer_3():  # steel
    handle("royal", 0.58, 0.042, wrap="ink")
    box("steel", (0, -0.62, 0), (0.26, 0.28, 0.34), 0.04)
    for z in BOTH:
        cyl("silver", (0, -0.62, z * 0.25), 0.20, 0.18, 0.04, sides=8)


@model
def hammer_4():  # gold, with a gem
    handle("purple", 0.62, 0.044, wrap="gold")
    box("gold", (0, -0.68, 0), (0.30, 0.32, 0.38), 0.05)
    for z in BOTH:
        cyl("yellow", (0, -0.68, z * 0.29), 0.24, 0.20, 0.05, sides=8)
    for x in BOTH:
        ball("pink", (x * 0.15, -0.68, 0), (0.07, 0.10, 0.10), sides=6, rings=4)


@model
def mop():
    tube("wood", [(0, 0.62, 0), (0, -0.44, 0)], 0.025)
    loft("sky", [(0, 0.09, 0.07), (0.06, 0.07, 0.06)], at=(0, -0.47, 0), rot=(-90, 0, 0), sides=8)
    loft(
        "white", [(0, 0.19, 0.13), (0.06, 0.18, 0.12), (0.20, 0.08, 0.07)], at=(0, -0.66, 0), rot=(-90, 0, 0), sides=10
    )


@model
def flamethrower():
    tube("iron", [(0, -0.1, 0), (0, -0.62, 0)], 0.045, sides=8)
    box("orange", (0, 0.04, 0.02), (0.14, 0.42, 0.16), 0.04)
    cyl("red", (0, 0.02, -0.15), 0.09, 0.34, 0.04, rot=(90, 0, 0), sides=10)
    cyl("gold", (0, -0.66, 0), 0.08, 0.12, 0.02, rot=(90, 0, 0), top=0.05, sides=10)
    box("ink", (0.22, -0.22, -0.04), (0.34, 0.06, 0.06), 0.02)


@extra
def spoon():
    tube("silver", [(0, 0.08, 0), (0, -0.16, 0)], 0.016, sides=5)
    ball("silver", (0, -0.20, 0), (0.04, 0.055, 0.015), sides=8, rings=4)


@model
def number_board():  # for the node `carry`: the prisoner holds it for his photo
    box("ink", (0, 0.04, 0.02), (0.40, 0.04, 0.26), 0.015)
    box("white", (0, 0.015, 0.02), (0.34, 0.01, 0.20), 0)
    for i in range(4):
        box("ink", (-0.105 + i * 0.07, 0.008, 0.02), (0.04, 0.01, 0.12), 0)


if __name__ == "__main__":
    studio.make("props")
