"""Cars and trailers: `blender -b --python vehicles.py -- [NAME ...]` writes content/models/vehicles.

A car of the caravan is 2 metres wide and 3 long, with its nose to the front. The expedition car is 4 metres long and
stands across: its nose points to the model's left.
"""
import os
import sys

sys.path.append(os.path.dirname(os.path.abspath(__file__)))
from contextlib import contextmanager
from kit import (
    BOTH,
    FRONT,
    ball,
    box,
    circle,
    clip,
    cyl,
    loft,
    model,
    moved,
    node,
    node_names,
    plate,
    stages,
    torus,
    trim,
    tube,
    wave,
)
import characters
import studio


# --- Parts that many have --------------------------------------------------------------------------------------------


def axle(number, y, radius=0.40, rim="silver", sides=12):
    """Two wheels, 2 metres apart from side to side."""
    with node(f"axle_{number}", (0, y, radius)):
        for x in BOTH:
            cyl("ink", (x * 0.84, y, radius), radius, 0.29, 0.06, (0, 90, 0), sides=sides)
            cyl(rim, (x * 0.98, y, radius), radius * 0.58, 0.04, 0, (0, 90, 0), sides=6)


def trailer_axles(gold):
    for number, y in ((1, -0.42), (2, 0.86)):
        axle(number, y, 0.38, "gold" if gold else "silver")


def wheel(at, radius=0.36, rot=(0, 0, 0), rim="silver"):
    """A wheel that lies about."""
    with moved(at, rot):
        cyl("ink", (0, 0, 0), radius, 0.25, 0.05, sides=11)
        for z in BOTH:
            cyl(rim, (0, 0, z * 0.12), radius * 0.55, 0.03, 0, sides=6)


def flag(number, at, colour, high=1.0, turn=0):
    with moved(at, (0, 0, turn)):
        tube("gold", [(0, 0, 0), (0, 0, high)], 0.032, sides=5)
        ball("yellow", (0, 0, high), 0.08, sides=6, rings=4)
        with node(f"flag_{number}", (0, 0, high - 0.28)):
            plate(colour, [(-1, 1), (1, 0), (-1, -1)], (0.31, 0, high - 0.28), (0.60, 0.42), 0.04, 0)


def lamp(x, y, z, size=0.16):
    ball("yellow", (x, y, z), (size, 0.06, size), sides=8, rings=5)


def chassis(trailer=True, colour="iron"):
    if trailer:
        box(colour, (0, 0.25, 0.56), (1.3, 2.4, 0.16), 0.02)
        for x in BOTH:
            tube(colour, [(x * 0.5, -0.9, 0.56), (0, -1.38, 0.5)], 0.06, sides=5)
        torus("gold", (0, -1.42, 0.5), 0.06, 0.03, sides=6)
    else:
        box(colour, (0, 0.05, 0.52), (1.3, 2.7, 0.18), 0.02)


def blocks(x, y, high=0.44):
    """What a car without wheels stands on."""
    box("wood", (x, y, high * 0.25), (0.42, 0.46, high * 0.5), 0)
    box("plank", (x, y, high * 0.75), (0.34, 0.40, high * 0.5), 0, rot=(0, 0, 12))


@contextmanager
def skeleton(colour):
    """The first stage of every car: a bare frame, waiting for parts. What is drawn inside lies on it."""
    with node("body", (0, 0, 0)):
        for x in BOTH:
            box(colour, (x * 0.52, 0, 0.54), (0.15, 2.9, 0.17), 0.02)
            blocks(x * 0.74, -1.05)
        for y in (-1.34, -0.3, 0.8, 1.36):
            box("steel", (0, y, 0.54), (1.2, 0.15, 0.13), 0)
        yield
    axle(1, 0.85, 0.38)


def clips(forward=(1, 0, 0), **turning):
    """`Drive`, and what a car does while people build it: it shakes, then it jumps into its next stage.

    `forward` is the axis about which the wheels turn. `turning` names other nodes with their turn in a whole `Drive`.
    """
    axles, flags = ([name for name in node_names() if name.startswith(kind)] for kind in ("axle", "flag"))

    def drive(t):
        pose = {name: tuple(t * 360 * part for part in forward) for name in axles}
        pose.update({name: (0, 0, 18 * wave(t, 2, -i / 3)) for i, name in enumerate(flags)})
        pose.update({name: move(t) for name, move in turning.items()})
        return dict(pose, body_at=(0, 0, 0.03 * abs(wave(t))))

    def shake(t):
        lean = 1.8 * wave(t, 2)
        return dict(
            body=tuple(lean * part for part in (forward[1], forward[0], 0)), body_at=(0, 0, 0.05 * abs(wave(t, 2)))
        )

    clip("Drive", 1, drive)
    clip("Car_Idle", 1, shake)
    clip(
        "Car_Transition",
        0.6,
        {
            0: dict(body_at=(0, 0, 0)),
            0.25: dict(body_at=(0, 0, -0.08)),
            0.65: dict(body_at=(0, 0, 0.5)),
            1: dict(body_at=(0, 0, 0)),
        },
    )


def bunch(x, y, z, size=1):
    """Leaves with a flower."""
    for dx, dy, big, colour in ((-0.16, 0.03, 0.22, "green"), (0.15, 0.05, 0.24, "meadow"), (0, -0.10, 0.20, "lime")):
        ball(colour, (x + dx * size, y + dy * size, z + big * 0.5 * size), big * size, sides=7, rings=4)
    for dx, dy, colour in ((-0.12, -0.12, "pink"), (0.14, -0.10, "white")):
        ball(colour, (x + dx * size, y + dy * size, z + 0.27 * size), 0.07 * size, sides=6, rings=3)


# --- The expedition car ----------------------------------------------------------------------------------------------


def pickup(paint, roof, door, glass, bed):
    """The shape that all three stages share, 2 metres wide and 4 long."""
    box("ink", (0, 0, 0.54), (1.4, 3.7, 0.2), 0.02)
    box(paint, (0, -1.34, 0.94), (1.66, 1.10, 0.58), 0.12)  # bonnet
    box(paint, (0, -0.34, 0.98), (1.84, 1.06, 0.66), 0.08)  # cab
    box(glass, (0, -0.26, 1.50), (1.56, 0.90, 0.50), 0.05, top=0.94)
    box(roof, (0, -0.24, 1.80), (1.66, 1.02, 0.16), 0.06)
    for x in BOTH:
        box(door, (x * 0.90, -0.28, 0.99), (0.08, 0.72, 0.52), 0.02)
        box(paint, (x * 0.70, 0.26, 1.50), (0.14, 0.14, 0.56), 0)
        box(paint, (x * 0.84, 1.10, 1.00), (0.14, 1.62, 0.48), 0.04)
    box(paint, (0, 1.86, 1.00), (1.82, 0.14, 0.48), 0.04)
    box(bed, (0, 1.08, 0.78), (1.60, 1.56, 0.08), 0)


@stages(2)
def expedition_car(stage):
    with moved(rot=(0, 0, 90)):
        if stage == 1:  # a wreck, with a garden where the engine was
            with node("body", (0, 0, 0)):
                with moved((0, 0, -0.39), (0, 3, 0)):
                    pickup("rust", "brown", "orange", "ink", "bark")
                    box("cocoa", (0, -1.34, 1.23), (1.10, 0.74, 0.05), 0)
                    for x, y, size in ((-0.45, -0.45, 0.28), (0.32, -0.2, 0.42)):
                        cyl("meadow", (x, y, 1.88), size, 0.02, 0, sides=7)
                    lamp(0.52, -1.90, 0.98, 0.14)
                    ball("ink", (-0.52, -1.88, 0.98), (0.14, 0.05, 0.14), sides=8, rings=4)
                bunch(0, -1.30, 0.83, 1.5)
                bunch(-0.36, 1.40, 0.43, 1.2)
            wheel((0.40, 0.96, 0.59), 0.40, (14, 10, 0), "grey")
        else:
            axle(1, -1.22, 0.46, "gold")
            axle(2, 1.12, 0.46, "gold")
            with node("body", (0, 0, 0)):
                pickup("teal", "white", "teal", "water", "plank")
                for x in BOTH:
                    lamp(x * 0.56, -1.90, 1.0)
                expedition_pride()
    clips((0, 1, 0))


def expedition_pride():
    box("gold", (0, -1.90, 0.60), (1.96, 0.18, 0.22), 0.04)
    for x in BOTH:
        tube("gold", [(x * 0.34, -1.93, 0.66), (x * 0.34, -1.93, 1.22), (x * 0.34, -1.72, 1.34)], 0.045, sides=5)
        box("white", (x * 0.84, 1.10, 1.25), (0.18, 1.66, 0.07), 0.02)
        tube(
            "iron",
            [(x * 0.70, 0.22, 1.80), (x * 0.70, 0.22, 2.08), (x * 0.70, -0.68, 2.08), (x * 0.70, -0.68, 1.84)],
            0.035,
            sides=4,
        )
    tube("gold", [(-0.34, -1.93, 1.0), (0.34, -1.93, 1.0)], 0.04, sides=5)
    plate("yellow", "star", (0, -1.34, 1.25), 0.74, 0.05, 0.01, rot=(0, 0, 180))
    for i in range(4):
        ball("yellow", (-0.54 + i * 0.36, -0.74, 1.98), (0.13, 0.09, 0.13), sides=7, rings=4)
    # Luggage on the roof, fuel and a spare wheel behind.
    box("orange", (-0.34, -0.20, 2.08), (0.60, 0.66, 0.34), 0.05)
    box("plank", (0.34, -0.22, 2.02), (0.58, 0.60, 0.22), 0.04)
    cyl("purple", (0.34, -0.22, 2.22), 0.13, 0.62, 0.03, (0, 90, 0), sides=8)
    for x in (-0.52, -0.16):
        box("red", (x, 0.66, 1.12), (0.30, 0.42, 0.58), 0.05)
        cyl("yellow", (x, 0.54, 1.46), 0.05, 0.10, 0, sides=6)
    wheel((0.34, 1.34, 1.10), 0.42, (0, 0, 0), "gold")
    box("wood", (-0.40, 1.36, 1.08), (0.56, 0.60, 0.52), 0.03)
    flag(1, (0.78, 0.50, 1.2), "orange", 1.5, 90)


# --- The caravan: each car has its own colour and, at the end, its own joke ------------------------------------------


@stages(4)
def caravan_truck(stage):
    if stage == 1:
        with skeleton("maroon"):
            box("steel", (0, -0.95, 0.86), (0.66, 0.72, 0.50), 0.06)
            box("red", (0, -0.95, 1.14), (0.50, 0.56, 0.12), 0.03)
            tube("ink", [(0, -0.34, 0.6), (0, -0.22, 1.06)], 0.035, sides=5)
            torus("ink", (0, -0.22, 1.08), 0.20, 0.035, (24, 0, 0), 9)
            box("tan", (0, 0.34, 0.74), (0.56, 0.48, 0.20), 0.05)
            box("tan", (0, 0.58, 1.02), (0.56, 0.14, 0.50), 0.05)
        return clips()
    gold = stage == 4
    metal, paint = "gold" if gold else "silver", ("grey", "red", "red")[stage - 2]
    axle(1, -0.90, 0.42, metal)
    axle(2, 0.92, 0.42, metal)
    with node("body", (0, 0, 0)):
        chassis(trailer=False)
        box(metal, (0, -1.40, 0.42), (1.92, 0.18, 0.24), 0.05)
        box("red", (0, -0.88, 1.02), (1.50, 0.86, 0.70), 0.13)
        for x in BOTH:
            box(paint, (x * 0.82, -0.86, 0.94), (0.34, 1.00, 0.14), 0.04)
            lamp(x * 0.50, -1.33, 1.20, 0.18)
        if not gold:
            box(metal, (0, -1.33, 0.88), (0.66, 0.06, 0.30), 0.02)
        if stage == 2:  # no roof yet
            box(paint, (0, 0.00, 1.00), (1.80, 1.00, 0.70), 0.08)
            box("ink", (0, 0.06, 1.36), (1.48, 0.70, 0.03), 0)
            box("tan", (0, 0.34, 1.50), (1.30, 0.16, 0.46), 0.05)
            torus("ink", (0.36, -0.10, 1.50), 0.18, 0.03, (40, 0, 0), 9)
            for x in BOTH:
                tube("steel", [(x * 0.74, -0.44, 1.32), (x * 0.70, -0.36, 1.86)], 0.04, sides=4)
            tube("steel", [(-0.70, -0.36, 1.86), (0.70, -0.36, 1.86)], 0.04, sides=4)
            box("plank", (0, 1.00, 0.72), (1.60, 0.94, 0.14), 0.02)
        else:
            box(paint, (0, 0.02, 1.38), (1.82, 1.04, 1.46), 0.13, top=0.95)
            box("water", (0, -0.50, 1.72), (1.50, 0.08, 0.52), 0.03, rot=(-3, 0, 0))
            for x in BOTH:
                box("water", (x * 0.89, 0.02, 1.72), (0.06, 0.62, 0.46), 0)
            box("maroon", (0, 1.02, 0.94), (1.80, 0.92, 0.60), 0.06)
            box("white", (0, -0.88, 1.38), (0.40, 0.78, 0.03), 0)
        if stage == 3:
            box("white", (0, 0.02, 2.13), (1.78, 1.02, 0.12), 0.05)
            cyl("silver", (0, 1.06, 1.27), 0.34, 0.10, 0.02)
            wheel((0, 1.06, 1.42), 0.34)
        if gold:  # the boss among cars: cap, moustache and all
            cap((0, 0.14, 2.14))
            for x in BOTH:
                loft(
                    "chestnut",
                    [(-0.46, 0.03, 0.03), (-0.18, 0.13, 0.10), (0.08, 0.17, 0.11), (0.22, 0.06, 0.05)],
                    (x * 0.22, -1.38, 1.00),
                    (0, x * -66, 0),
                    7,
                )
                tube("gold", [(x * 0.78, 0.74, 0.8), (x * 0.78, 0.74, 2.66)], 0.09, sides=7)
                cyl("ink", (x * 0.78, 0.74, 2.67), 0.06, 0.02, 0, sides=7)
                ball("white", (x * 0.78, 0.80, 2.86), (0.15, 0.15, 0.13), sides=7, rings=4)
            box("white", (0, 1.04, 1.27), (1.70, 0.82, 0.08), 0.02)
            plate("gold", "star", (0, 1.06, 1.34), 0.70, 0.07, 0.01, rot=(0, 0, 180))
    clips()


def cap(at):
    """The warden's cap, wide enough for a roof."""
    with moved(at, (-14, 0, 0), 2.5):
        loft(
            ["navy", "royal", "gold", "royal"],
            [
                (-0.02, 0.28, 0.22),
                (0.05, 0.288, 0.225),
                (0.13, 0.345, 0.275),
                (0.165, 0.345, 0.275),
                (0.20, 0.27, 0.21),
            ],
            sides=14,
        )
        loft("ink", [(0, 0.22, 0.075), (0.03, 0.23, 0.085), (0.045, 0.19, 0.06)], at=(0, -0.22, 0.0), sides=9)
        plate("gold", "badge", (0, -0.27, 0.12), 0.19, 0.04, 0, rot=(66, 0, 0))


@stages(4)
def caravan_tank(stage):
    if stage == 1:
        with skeleton("rust"):
            for y in (-0.6, 0.5):
                for x in BOTH:
                    box("orange", (x * 0.42, y, 0.78), (0.62, 0.22, 0.16), 0.03, rot=(0, x * -32, 0))
            cyl("silver", (-0.05, -0.05, 0.78), 0.13, 1.7, 0.02, FRONT, sides=8)
        return clips()
    gold = stage == 4
    trailer_axles(gold)
    size, high = ((0.60, 1.24), (0.82, 1.48), (0.94, 1.56))[stage - 2]
    with node("body", (0, 0, 0)):
        chassis()
        for y in (-0.5, 0.9):
            box("iron", (0, y, 0.74), (1.3, 0.24, 0.30), 0.03)
        band = ("orange", "white", "gold")[stage - 2]
        paint = ("grey", "orange", "orange")[stage - 2]
        loft(
            [paint, paint, band, paint, paint, band, paint, paint],
            [
                (-1.22, size * 0.60, size * 0.60),
                (-1.12, size * 0.88, size * 0.88),
                (-0.92, size, size),
                (-0.72, size, size),
                (0, size, size),
                (0.55, size, size),
                (0.75, size, size),
                (1.0, size * 0.98, size * 0.98),
                (1.22, size * 0.70, size * 0.70),
            ],
            (0, 0.26, high),
            (-90, 0, 0),
            14,
            2.3,
        )
        plate("royal", "drop", (0, -0.95, high + size * 0.90), size * 0.62, 0.10, 0.02, (45, 0, 0))
        if stage == 2:
            cyl("steel", (0, 0.30, high + size), 0.20, 0.14, 0.03)
        if stage == 3:
            for y in (-0.30, 0.86):
                cyl("silver", (0, y, high + size), 0.26, 0.16, 0.04)
            torus("red", (0, 0.28, high + size + 0.14), 0.18, 0.04, sides=9)
            cyl("red", (0, 0.28, high + size + 0.04), 0.04, 0.2, 0, sides=5)
            ladder(-0.72, 0.30)
        if gold:  # the crew has turned it into a pool
            box("white", (0, 0.30, high + 0.90), (1.50, 1.66, 0.34), 0.08)
            box("water", (0, 0.30, high + 1.065), (1.22, 1.38, 0.03), 0)
            duck((0.14, 0.20, high + 1.08))
            ladder(-0.72, 0.30)
            tube("gold", [(0, -0.90, 1.06), (0, -1.28, 1.06), (0, -1.28, 0.82)], 0.11, sides=7)
            torus("red", (0, -1.14, 1.26), 0.19, 0.045, sides=8)
            flag(1, (-0.84, 1.30, high + 0.4), "yellow", 1.6)
    clips()


def ladder(x, y, high=2.1):
    for side in BOTH:
        tube("white", [(x - 0.22, y + side * 0.16, 0.8), (x - 0.02, y + side * 0.16, high)], 0.03, sides=4)
    for i in range(4):
        tube(
            "white",
            [(x - 0.20 + i * 0.045, y - 0.16, 1.0 + i * 0.27), (x - 0.20 + i * 0.045, y + 0.16, 1.0 + i * 0.27)],
            0.025,
            sides=4,
        )


def duck(at):
    with moved(at, (0, 0, 20)):
        ball("yellow", (0, 0.06, 0.12), (0.24, 0.32, 0.19), sides=9, rings=5)
        ball("yellow", (0, -0.13, 0.40), 0.18, sides=9, rings=5)
        box("orange", (0, -0.32, 0.37), (0.14, 0.12, 0.06), 0.02)
        for x in BOTH:
            ball("ink", (x * 0.09, -0.27, 0.45), 0.03, sides=5, rings=3)


@stages(4)
def caravan_supplies(stage):
    if stage == 1:
        with skeleton("forest"):
            for i, colour in enumerate(("plank", "wood", "plank")):
                box(colour, (-0.40 + i * 0.30, 0.1, 0.66), (0.26, 1.7, 0.07), 0, rot=(0, 0, (2, -3, 1)[i]))
            ball("sand", (0.34, 0.50, 0.86), (0.28, 0.26, 0.24), sides=8, rings=5)
        return clips()
    gold = stage == 4
    trailer_axles(gold)
    with node("body", (0, 0, 0)):
        chassis()
        side = "green" if stage > 2 else "wood"
        for x in BOTH:
            box(side, (x * 0.88, 0.26, 0.98), (0.16, 2.44, 0.56), 0.04)
        for y in (-0.92, 1.42):
            box(side, (0, y, 0.98), (1.80, 0.16, 0.56), 0.04)
        box("plank", (0, 0.25, 0.74), (1.7, 2.3, 0.10), 0)
        if stage == 2:
            box("green", (0, -1.01, 0.98), (1.3, 0.04, 0.30), 0)
            for x, y, size, colour in (
                (-0.42, -0.42, 0.34, "sand"),
                (0.38, -0.36, 0.38, "sand"),
                (-0.36, 0.36, 0.36, "sand"),
            ):
                ball(colour, (x, y, 1.08), (size, size, size * 0.9), sides=9, rings=5, square=2.5)
            apples((0.34, 0.62, 0.95))
        else:
            high = 0.92 if stage == 3 else 1.14
            cloth = ["cream", "green"] * 4 if stage == 3 else ["white", "green"] * 4
            with trim((0, 0, 1.12), (0, 0, -1)):
                loft(
                    cloth[:7],
                    [(-1.14 + i * 0.326, 0.98, high) for i in range(8)],
                    (0, 0.26, 1.16),
                    (-90, 0, 0),
                    14,
                    2.4,
                )
        if stage > 2:
            plate(
                "cocoa",
                [(c, max(s, -0.1)) for c, s in (circle(i / 14 - 0.02) for i in range(9))],
                (0, -0.90, 1.22),
                (1.4, 1.56),
                0.03,
                0,
            )
            for x, z, size, colour in (
                (-0.42, 1.36, 0.24, "orange"),
                (0.04, 1.38, 0.26, "lime"),
                (0.46, 1.34, 0.22, "red"),
            ):
                ball(colour, (x, -0.96, z), (size, size * 0.8, size), sides=9, rings=5)
        if gold:
            for y in (-0.92, 1.46):
                tube(
                    "gold",
                    [(c * 0.95, y, 1.18 + s * 1.22) for c, s in (circle(i / 20) for i in range(11))],
                    0.06,
                    sides=5,
                )
            hen((0.0, 0.12, 2.28))
            tube("iron", [(0.52, 0.94, 1.9), (0.52, 0.94, 2.66)], 0.10, sides=7)
            cyl("iron", (0.52, 0.94, 2.72), 0.17, 0.08, 0, top=0.06, sides=7)
            flag(1, (-0.72, 1.2, 1.8), "yellow", 1.2)
    clips()


def apples(at):
    x, y, z = at
    box("bark", (x, y, z), (0.60, 0.52, 0.36), 0.03)
    for dx, dy in ((-0.14, -0.10), (0.14, -0.08), (0, 0.12)):
        ball("red", (x + dx, y + dy, z + 0.20), 0.13, sides=7, rings=4)


def hen(at):
    with moved(at, (0, 0, 38), 1.25):
        box("wood", (0, 0, 0.05), (0.56, 0.56, 0.12), 0.03)
        ball("white", (0, 0.03, 0.26), (0.22, 0.28, 0.20), sides=9, rings=5)
        ball("white", (0, -0.17, 0.50), (0.13, 0.13, 0.16), sides=8, rings=5)
        ball("white", (0, 0.30, 0.40), (0.06, 0.10, 0.15), rot=(-30, 0, 0), sides=6, rings=4)
        box("red", (0, -0.16, 0.68), (0.05, 0.17, 0.12), 0.01)
        box("orange", (0, -0.32, 0.50), (0.07, 0.10, 0.05), 0)
        for x in BOTH:
            ball("ink", (x * 0.10, -0.25, 0.55), 0.025, sides=5, rings=3)


@stages(4)
def caravan_cargo(stage):
    if stage == 1:
        with skeleton("navy"):
            for x in BOTH:
                box("blue", (x * 0.52, 1.2, 0.95), (0.14, 0.14, 0.70), 0)
            box("wood", (-0.10, 0.1, 0.88), (0.62, 0.62, 0.50), 0.03, rot=(0, 0, 14))
            box("plank", (-0.10, 0.1, 1.14), (0.46, 0.62, 0.03), 0, rot=(0, 0, 14))
        return clips()
    gold = stage == 4
    trailer_axles(gold)
    with node("body", (0, 0, 0)):
        chassis()
        box("steel" if stage == 2 else "navy", (0, 0.26, 0.76), (1.92, 2.44, 0.16), 0.03)
        if stage == 2:
            for x, y, z, size, turn, colour in (
                (-0.42, -0.34, 1.18, 0.70, 6, "wood"),
                (0.42, -0.40, 1.12, 0.58, -8, "plank"),
                (-0.36, 0.60, 1.14, 0.62, -4, "plank"),
                (0.44, 0.50, 1.20, 0.74, 5, "wood"),
                (0.02, 0.06, 1.76, 0.58, 20, "blue"),
            ):
                box(colour, (x, y, z), (size,) * 3, 0.03, rot=(0, 0, turn))
        else:
            container("blue", "royal", (0, 0.26, 1.44), (1.86, 2.36, 1.2), gold)
        if stage == 3:
            plate("white", "star", (0, 0.26, 2.06), 0.96, 0.05, 0, rot=(0, 0, 180))
        if gold:
            box("royal", (0, 0.30, 2.16), (1.50, 1.90, 0.20), 0.04)
            throne((0, 0.48, 2.26))
            plate("yellow", "star", (0, -0.34, 2.28), 0.56, 0.06, 0, rot=(0, 0, 180))
            for x in BOTH:
                box("wood", (x * 0.52, 0.98, 2.44), (0.42, 0.42, 0.38), 0.03, rot=(0, 0, x * 8))
            flag(1, (-0.80, 1.34, 2.0), "yellow", 1.7)
    clips()


def container(paint, dark, at, size, gold=False):
    (x, y, z), (wide, deep, high) = at, size
    box(paint, at, size, 0.03)
    for i in range(5):
        for side in BOTH:
            box(dark, (side * (wide / 2 + 0.01), y - deep * 0.36 + i * deep * 0.18, z), (0.05, 0.16, high * 0.74), 0)
    for side in BOTH:
        box(dark, (side * wide * 0.23, y - deep / 2 - 0.01, z), (wide * 0.36, 0.04, high * 0.74), 0)
        box("white", (side * 0.10, y - deep / 2 - 0.05, z), (0.05, 0.05, high * 0.80), 0)
    if gold:
        for i in BOTH:
            for k in BOTH:
                box("gold", (i * (wide / 2 - 0.02), y + k * (deep / 2 - 0.02), z), (0.16, 0.16, high + 0.06), 0.02)


def throne(at):
    """The seat of gold that nobody wanted to leave behind."""
    with moved(at, (0, 0, 0), 1.25):
        loft(
            "gold",
            [
                (0, 0.17, 0.20, 0.02),
                (0.06, 0.15, 0.18, 0.02),
                (0.18, 0.14, 0.16, 0.02),
                (0.34, 0.23, 0.28, -0.04),
                (0.40, 0.23, 0.28, -0.04),
            ],
            sides=10,
        )
        loft("yellow", [(0.40, 0.25, 0.30, -0.04), (0.44, 0.25, 0.30, -0.04)], sides=10)
        loft("white", [(0.441, 0.15, 0.19, -0.05), (0.446, 0.14, 0.18, -0.05)], sides=10)
        box("gold", (0, 0.32, 0.52), (0.48, 0.20, 0.46), 0.05)
        box("yellow", (0, 0.32, 0.77), (0.52, 0.24, 0.07), 0.02)


@stages(4)
def caravan_radio(stage):
    if stage == 1:
        with skeleton("purple"):
            tube("steel", [(0, 0.2, 0.6), (0, 0.2, 1.7)], 0.04, sides=5)
            for z, wide in ((1.24, 0.40), (1.46, 0.30), (1.68, 0.18)):
                tube("silver", [(-wide, 0.2, z), (wide, 0.2, z)], 0.025, sides=4)
            box("wood", (0, -0.66, 0.78), (0.62, 0.46, 0.34), 0.03)
            cyl("red", (0, -0.66, 1.02), 0.12, 0.14, 0.02, sides=8)
        return clips()
    gold = stage == 4
    metal = "gold" if gold else "silver"
    paint = "grey" if stage == 2 else "purple"
    axle(1, -0.88, 0.40, metal)
    axle(2, 0.92, 0.40, metal)
    with node("body", (0, 0, 0)):
        chassis(trailer=False)
        box(metal, (0, -1.42, 0.50), (1.90, 0.14, 0.24), 0.04)
        box(paint, (0, -0.02, 1.04), (1.92, 2.80, 0.76), 0.14)
        for x in BOTH:
            lamp(x * 0.62, -1.40, 1.02)
        if stage == 2:
            box("purple", (0, -0.70, 1.43), (1.60, 1.20, 0.04), 0)
            box("ink", (0, 0.55, 1.43), (1.54, 1.24, 0.04), 0)
            box("silver", (0, 0.20, 1.56), (0.74, 0.46, 0.05), 0.01)
            box("silver", (0, 0.42, 1.80), (0.74, 0.05, 0.46), 0.01, rot=(-14, 0, 0))
            box("sky", (0, 0.385, 1.80), (0.62, 0.03, 0.36), 0, rot=(-14, 0, 0))
            tube("steel", [(0.64, 1.1, 1.4), (0.64, 1.1, 2.3)], 0.03, sides=4)
        else:
            box("purple", (0, 0.06, 1.78), (1.80, 2.56, 0.84), 0.15, top=0.94)
            box("water", (0, -1.20, 1.80), (1.50, 0.08, 0.50), 0.03, rot=(-5, 0, 0))
            for x in BOTH:
                for y in (-0.62, 0.20, 1.0):
                    box("water", (x * 0.89, y, 1.80), (0.06, 0.56, 0.42), 0)
            box("white", (0, -0.02, 1.42), (1.95, 2.82, 0.12), 0.02)
        if stage == 3:
            solar(-0.44, 2.24)
            dish((0, 0.66, 2.20), 0.50, "silver")
        if gold:
            solar(-0.56, 2.24)
            for x in BOTH:
                cyl("gold", (x * 0.60, -1.02, 2.30), 0.07, 0.26, 0, FRONT, top=0.15, sides=8)
                tube("gold", [(x * 0.72, 1.16, 2.1), (x * 0.10, 1.16, 3.7)], 0.04, sides=4)
            for z, wide in ((2.5, 0.56), (2.9, 0.40), (3.3, 0.25)):
                tube("gold", [(-wide, 1.16, z), (wide, 1.16, z)], 0.03, sides=4)
            ball("red", (0, 1.16, 3.78), 0.14, sides=8, rings=5)
            dish((0, 0.52, 2.20), 0.80, "gold")
    clips(**(dict(dish=lambda t: (0, 0, 30 * wave(t))) if stage > 2 else {}))


def solar(y, z):
    with moved((0, y, z), (6, 0, 0)):
        box("white", (0, 0, 0), (1.50, 0.82, 0.06), 0)
        for i in range(8):
            box(
                ("royal", "blue")[(i + i // 4) % 2],
                (i % 4 * 0.36 - 0.54, i // 4 * 0.38 - 0.19, 0.035),
                (0.33, 0.35, 0.02),
                0,
            )


def dish(at, size, middle):
    """It looks around while the car drives."""
    x, y, z = at
    cyl("iron", (x, y, z + 0.12), 0.12, 0.30, 0, sides=8)
    with node("dish", at):
        with moved((x, y, z + 0.30 + size * 0.62), (52, 0, 0)):
            loft(
                ["white", "silver", "silver"],
                [
                    (-size * 0.30, size * 0.25, size * 0.25),
                    (0.0, size, size),
                    (0.03, size * 0.92, size * 0.92),
                    (-size * 0.20, size * 0.24, size * 0.24),
                ],
                sides=14,
                ends=False,
            )
            cyl("silver", (0, 0, -size * 0.22), size * 0.26, 0.03, 0, sides=8)
            tube("iron", [(0, 0, -size * 0.2), (0, 0, size * 0.34)], 0.03, sides=5)
            ball(middle, (0, 0, size * 0.40), size * 0.16, sides=8, rings=5)


# --- The hub ---------------------------------------------------------------------------------------------------------


@model
def caravan_hub():
    """The station house of the caravan. Its clock runs."""
    box("slate", (0, 0, 0.08), (2, 3, 0.16), 0.03)
    box("white", (0, 0.20, 1.05), (1.76, 2.40, 1.80), 0.06)
    box("royal", (0, 0.20, 0.34), (1.82, 2.46, 0.40), 0.03)
    box("orange", (0, -1.00, 0.86), (0.66, 0.08, 1.30), 0.03)
    box("water", (0, -1.05, 1.12), (0.46, 0.04, 0.50), 0)
    for x in BOTH:
        box("water", (x * 0.62, -1.00, 1.10), (0.34, 0.08, 0.56), 0.02)
    for i in range(6):  # awning
        box(("red", "white")[i % 2], (-0.80 + i * 0.32, -1.16, 1.72), (0.32, 0.62, 0.08), 0, rot=(24, 0, 0))
    box("royal", (0, 0.20, 2.00), (1.98, 2.60, 0.16), 0.04)
    # The room with a view.
    box("water", (0, 0.34, 2.46), (1.40, 1.60, 0.80), 0.03)
    for x in BOTH:
        for y in (-0.44, 1.12):
            box("white", (x * 0.70, y, 2.46), (0.16, 0.16, 0.84), 0)
    loft(
        ["gold", "orange", "rust"],
        [(2.84, 1.25, 1.38), (2.94, 1.25, 1.38), (3.50, 0.50, 0.56), (3.52, 0.45, 0.5)],
        (0, 0.34, 0),
        (0, 0, 0),
        4,
        2,
    )
    with moved((0, -0.62, 3.0)):
        cyl("gold", (0, 0, 0), 0.50, 0.18, 0.04, FRONT, sides=16)
        cyl("white", (0, -0.10, 0), 0.41, 0.03, 0, FRONT, sides=16)
        for i in range(4):
            c, s = circle(i / 4)
            box("ink", (c * 0.32, -0.12, s * 0.32), (0.08, 0.03, 0.08), 0)
        with node("hour", (0, -0.13, 0)):
            box("ink", (0.08, -0.13, 0), (0.22, 0.02, 0.07), 0)
        with node("minute", (0, -0.15, 0)):
            box("red", (0, -0.15, 0.13), (0.05, 0.02, 0.32), 0)
    flag(1, (0, 0.40, 3.45), "yellow", 1.0)
    clip("Work", 4, lambda t: dict(minute=(0, t * 360, 0), hour=(0, t * 360, 0), flag_1=(0, 0, 18 * wave(t, 3))))


# --- The sheet -------------------------------------------------------------------------------------------------------

SHEET = """
    caravan_*_1 expedition_car_1
    caravan_*_2 expedition_car_2
    caravan_*_3
    caravan_*_4 caravan_hub warden
"""

if __name__ == "__main__":
    studio.make("vehicles", SHEET, wide=20)
