"""The people of the prison: `blender -b --python characters.py -- [NAME ...]` writes content/models/characters."""
import os
import sys

sys.path.append(os.path.dirname(os.path.abspath(__file__)))
from contextlib import contextmanager
from kit import OUTLINES, add, ball, box, circle, cyl, joint, loft, model, plate, puppet, torus, trim, tube
from clips import add_clips
import studio


@contextmanager
def person(size=1):
    with puppet(size):
        yield
    add_clips()


def face(skin, brows="ink", smile=True, lashes=False):
    ball(skin, (0, 0, 1.27), (0.275, 0.255, 0.262), square=2.3, rings=7)
    ball(skin, (0, -0.258, 1.222), (0.038, 0.038, 0.032), sides=6, rings=4)
    for side in (-1, 1):
        ball(skin, (side * 0.275, 0.01, 1.24), (0.035, 0.05, 0.06), sides=6, rings=3)
        ball("ink", (side * 0.108, -0.234, 1.285), (0.042, 0.02, 0.062), rot=(-4, 0, side * 16), sides=8, rings=3)
        ball("white", (side * 0.108 + 0.014, -0.253, 1.31), (0.015, 0.008, 0.019), sides=4, rings=2)
        box(
            brows,
            (side * 0.112, -0.230, 1.392),
            (0.085, 0.03, 0.022 if lashes else 0.028),
            0,
            rot=(8, side * 7, side * 20),
        )
        if lashes:
            box("ink", (side * 0.158, -0.222, 1.325), (0.05, 0.02, 0.016), 0, rot=(0, side * -35, side * 26))
    if smile:
        tube(
            "maroon",
            [(x, -0.247 + abs(x) * 0.16, 1.15 + x * x * 5) for x in (-0.075, -0.03, 0.03, 0.075)],
            0.011,
            sides=3,
        )


def body(top, trousers, shoes="black", skin="peach", belt=None, cuff=None, wide=1, belly=0, sleeves=True, gloves=None):
    """Everything below the head. `wide` is 1 for the middle build, `belly` adds a round one."""
    w, front = wide, belly
    sleeve = top if sleeves else skin
    with joint("hips"):
        loft(
            [trousers, trousers, belt or top],
            [
                (0.40, 0.14 * w, 0.12),
                (0.44, 0.19 * w, 0.155 + front * 0.3, -front * 0.2),
                (0.525, 0.207 * w, 0.168 + front * 0.8, -front * 0.7),
                (0.575, 0.207 * w, 0.17 + front * 0.8, -front * 0.7),
            ],
            square=2.6,
            ends=False,
        )
    with joint("torso"):
        loft(
            top,
            [
                (0.52, 0.188 * w, 0.15 + front * 0.8, -front * 0.7),
                (0.63, 0.208 * w, 0.172 + front, -front),
                (0.76, 0.222 * w, 0.178 + front * 0.7, -front * 0.7),
                (0.91, 0.225 * w, 0.165),
                (1.0, 0.15 * w, 0.12),
            ],
            square=2.6,
        )
    with joint("arm_l"):
        cuff_at = (
            [(0.13, 0.075, 0.077), (0.21, 0.062, 0.064)] if sleeves else [(0.12, 0.08, 0.082), (0.121, 0.066, 0.068)]
        )
        loft(
            [top, top, sleeve],
            [(-0.05, 0.06, 0.062), (0.0, 0.084, 0.088), *cuff_at, (0.235, 0.045, 0.045)],
            at=(0.235 * w - 0.01, 0, 0.95),
            rot=(0, 163, 0),
            sides=8,
        )
    with joint("hand_l"):
        loft(
            [sleeve, cuff or sleeve],
            [(-0.045, 0.035, 0.035), (-0.01, 0.06, 0.062), (0.075, 0.064, 0.066), (0.125, 0.068, 0.07)],
            at=(0.30, 0, 0.735),
            rot=(0, 172, 0),
            sides=8,
            ends=False,
        )
        ball(gloves or skin, (0.322, -0.005, 0.57), (0.064, 0.072, 0.078), sides=8, rings=5)
        ball(gloves or skin, (0.285, -0.058, 0.59), (0.028, 0.035, 0.04), sides=5, rings=3)
    with joint("leg_l"):
        loft(
            trousers,
            [(0.06, 0.084, 0.09), (0.1, 0.095, 0.1), (0.3, 0.098, 0.105), (0.46, 0.1, 0.12), (0.5, 0.07, 0.08)],
            at=(0.115, 0, 0),
            sides=8,
            ends=False,
        )
        loft(
            shoes,
            [
                (0, 0.088, 0.13, -0.035),
                (0.03, 0.104, 0.146, -0.035),
                (0.075, 0.098, 0.134, -0.03),
                (0.125, 0.07, 0.08, 0.01),
            ],
            at=(0.12, 0, 0),
            sides=10,
            square=2.6,
        )


def hair(colour, front=1.40, back=1.12, size=1.06):
    """A shell round the head. Its edge runs from the forehead, `front` metres high, down to the neck."""
    with trim((0, -0.25, front), (0, -(front - back), -0.5)):
        ball(colour, (0, 0.008, 1.275), (0.275 * size, 0.258 * size, 0.262 * size), square=2.3)


def beard(colour, top=1.2, size=1.05):
    with trim((0, 0, top), (0, 0.35, 1)):
        ball(colour, (0, -0.006, 1.262), (0.275 * size, 0.257 * size, 0.262 * size), square=2.3)


# --- Staff ---------------------------------------------------------------------------------------------------------


@model
def warden():
    with person(1.1):
        body("royal", "navy", "black", "peach", belt="white", cuff="gold", wide=1.12)
        with joint("hips"):
            box("gold", (0, -0.175, 0.55), (0.1, 0.03, 0.07), 0)
        with joint("head"):
            with trim((0, 0.035, 1.42), (0, 0.29, 0.96)):  # the cap hides the rest
                face("peach", "chestnut", smile=False)
                hair("chestnut", front=1.42, back=1.16, size=1.03)
            for side in (-1, 1):  # the moustache
                loft(
                    "chestnut",
                    [(-0.13, 0.012, 0.012), (-0.05, 0.04, 0.034), (0.03, 0.046, 0.04), (0.06, 0.02, 0.02)],
                    at=(side * 0.07, -0.262, 1.16),
                    rot=(0, side * -66, side * 12),
                    sides=5,
                )
            # He is mostly seen from above and behind: the white top with its star is his sign. The cap leans back to show
            # his face.
            lean = dict(at=(0, 0.035, 1.42), rot=(-17, 0, 0))
            loft(
                ["navy", "gold", "royal", "royal", "gold", "white"],
                [
                    (-0.03, 0.28, 0.266),
                    (0.05, 0.286, 0.27),
                    (0.1, 0.3, 0.286),
                    (0.17, 0.355, 0.34),
                    (0.21, 0.36, 0.345),
                    (0.24, 0.305, 0.29),
                    (0.245, 0.3, 0.285),
                ],
                **lean
            )
            for colour, size, high in (("royal", 0.265, 0.25), ("gold", 0.18, 0.255)):
                points = [(-x * size, -y * size, high) for x, y in OUTLINES["star"]]
                add(colour, points + [(0, 0, high)], [(i, (i + 1) % 10, 10) for i in range(10)], **lean)
            loft("ink", [(0, 0.20, 0.085), (0.03, 0.21, 0.095), (0.045, 0.17, 0.075)], at=(0, -0.235, 1.455), sides=10)
            plate("gold", "badge", (0, -0.262, 1.575), 0.17, 0.05, 0, rot=(56, 0, 0))
        with joint("torso"):
            for side in (-1, 1):  # the belts that cross on his back
                tube(
                    "white",
                    [(side * 0.16, 0.13, 1.0), (side * 0.09, 0.19, 0.88), (-side * 0.13, 0.185, 0.6)],
                    0.03,
                    sides=3,
                )
            for side in (-1, 1):
                box("gold", (side * 0.205, 0, 0.995), (0.17, 0.2, 0.04), 0, rot=(0, side * 20, 0))
            plate("gold", "star", (0.115, -0.192, 0.83), 0.13, 0.03, 0)
            plate(
                "red",
                [(-0.35, 1), (0.35, 1), (0.2, 0.55), (0.5, -0.7), (0, -1), (-0.5, -0.7), (-0.2, 0.55)],
                (0, -0.185, 0.85),
                (0.11, 0.26),
                0.03,
                0,
                rot=(86, 0, 0),
            )


@model
def cleaner():
    with person(0.98):
        body("white", "teal", "yellow", "tan", belt="teal", sleeves=False, gloves="yellow", belly=0.03)
        with joint("torso"):  # the bib of the dungarees
            loft(
                "teal", [(0.57, 0.216, 0.212, -0.02), (0.70, 0.230, 0.216, -0.02), (0.72, 0.2, 0.2, -0.02)], square=2.6
            )
            box("teal", (0, -0.175, 0.80), (0.24, 0.05, 0.18), 0.015, rot=(-5, 0, 0))
            for side in (-1, 1):
                tube(
                    "teal",
                    [
                        (side * 0.11, -0.185, 0.86),
                        (side * 0.12, -0.11, 1.0),
                        (side * 0.12, 0.1, 1.0),
                        (side * 0.11, 0.185, 0.72),
                    ],
                    0.02,
                    sides=4,
                )
        with joint("head"):
            face("tan", "cocoa", lashes=True)
            hair("cocoa", front=1.42, back=1.08)
            with trim((0, 0, 1.40), (0, -0.25, -1)):  # a headscarf
                ball("yellow", (0, 0.008, 1.28), (0.305, 0.288, 0.29), square=2.3)
            for side in (-1, 1):
                loft(
                    "yellow",
                    [(0, 0.015, 0.02), (0.07, 0.05, 0.03), (0.12, 0.03, 0.02)],
                    at=(0, -0.27, 1.47),
                    rot=(0, side * 62, 0),
                    sides=6,
                )


@model
def registrator():
    with person(1):
        body("white", "black", "cocoa", "peach", wide=0.94, belt="cocoa")
        with joint("torso"):
            loft(
                "purple",
                [(0.54, 0.196, 0.175), (0.76, 0.218, 0.187), (0.90, 0.222, 0.176), (0.93, 0.19, 0.16)],
                square=2.6,
            )
            plate("white", [(-1, 1), (1, 1), (0, -1)], (0, -0.176, 0.89), (0.14, 0.17), 0.03, 0, rot=(84, 0, 0))
            plate(
                "yellow",
                [(-0.5, 1), (0.5, 1), (0.3, -0.8), (0, -1), (-0.3, -0.8)],
                (0, -0.192, 0.88),
                (0.06, 0.16),
                0.02,
                0,
                rot=(84, 0, 0),
            )
        with joint("head"):
            face("peach", "ginger", lashes=True)
            hair("ginger", front=1.44)
            ball("ginger", (0, 0.1, 1.62), 0.12, sides=8, rings=6)

            for side in (-1, 1):
                tube(
                    "ink",
                    [
                        (side * 0.108 + c * 0.078, -0.258 + side * c * 0.022, 1.285 + s * 0.084)
                        for c, s in (circle(i / 9) for i in range(9))
                    ],
                    0.011,
                    sides=3,
                    closed=True,
                )


@model
def worker():
    with person(1.04):
        body("steel", "navy", "brown", "tan", wide=1.1, gloves="brown")
        with joint("torso"):
            loft(
                ["lime", "white", "lime"],
                [(0.575, 0.24, 0.19), (0.65, 0.246, 0.199), (0.71, 0.25, 0.2), (0.90, 0.254, 0.186), (0.96, 0.2, 0.15)],
                square=2.6,
            )
        with joint("head"):
            face("tan", "ink")
            beard("ink", 1.17)
            hard_hat = dict(at=(0, 0.02, 1.43), rot=(-9, 0, 0))
            loft(
                "yellow",
                [
                    (0, 0.335, 0.36, -0.02),
                    (0.03, 0.335, 0.36, -0.02),
                    (0.04, 0.295, 0.285),
                    (0.13, 0.275, 0.265),
                    (0.2, 0.19, 0.18),
                    (0.225, 0.08, 0.07),
                ],
                **hard_hat
            )
            box("gold", (0, 0.01, 1.64), (0.08, 0.34, 0.06), 0.02, rot=(-9, 0, 0))


@model
def nurse():
    with person(0.98):
        body("mint", "mint", "white", "cocoa", wide=0.94, sleeves=False)
        with joint("torso"):
            plate("red", "plus", (0.1, -0.186, 0.84), 0.09, 0.02, 0)
            loft("white", [(0.95, 0.14, 0.12), (1.0, 0.135, 0.115)])
        with joint("head"):
            face("cocoa", "ink", lashes=True)
            hair("ink", front=1.42, back=1.08)
            ball("ink", (0, 0.29, 1.36), 0.11, sides=8, rings=6)
            loft(
                "white",
                [(0, 0.19, 0.12), (0.12, 0.235, 0.14), (0.155, 0.20, 0.11)],
                at=(0, -0.06, 1.47),
                rot=(-16, 0, 0),
                square=3,
                sides=10,
            )
            plate("red", "plus", (0, -0.172, 1.585), 0.13, 0.04, 0, rot=(70, 0, 0))


@model
def chef():
    with person(1):
        body("white", "iron", "black", "peach", belt="red", wide=1.1, belly=0.05)
        with joint("torso"):
            loft("red", [(0.94, 0.17, 0.15), (1.01, 0.15, 0.13)])  # a neckerchief
            plate("red", [(-1, 1), (1, 1), (0, -1)], (0, -0.18, 0.9), (0.16, 0.13), 0.03, 0, rot=(80, 0, 0))
        with joint("head"):
            face("peach", "chestnut")
            hair("chestnut", front=1.44)
            moustache("chestnut")
            loft("white", [(0, 0.25, 0.24), (0.13, 0.24, 0.23)], at=(0, 0.02, 1.43), rot=(-7, 0, 0))
            for c, s in (circle(i / 5) for i in range(5)):
                ball("white", (0.14 * c, 0.04 + 0.14 * s, 1.64), 0.16, sides=7, rings=4)


@model
def pharmacist():
    with person(0.98):
        body("white", "royal", "cocoa", "brown", cuff="blue", wide=0.96, gloves="sky")
        with joint("torso"):  # the lab coat is open at the neck
            plate("blue", [(-1, 1), (1, 1), (0, -1)], (0, -0.17, 0.87), (0.15, 0.22), 0.03, 0, rot=(84, 0, 0))
            plate("green", "plus", (0.12, -0.178, 0.78), 0.08, 0.02, 0)
        with joint("head"):
            face("brown", "ash")
            hair("ash", front=1.45)
            for side in (-1, 1):
                ball("ash", (side * 0.24, 0.05, 1.44), 0.12, sides=7, rings=4)
            glasses("royal")


# --- Trades at the machines ----------------------------------------------------------------------------------------
# The camera looks down on them, so each has a hat of his own shape and colour.


def apron(colour, wide=1, belly=0):
    loft(
        colour,
        [(0.5, 0.2 * wide, 0.15 + belly, -0.04 - belly), (0.72, 0.2 * wide, 0.16 + belly, -0.04 - belly)],
        square=2.6,
    )
    box(colour, (0, -0.18 - belly, 0.82), (0.25, 0.06, 0.22), 0, rot=(-6, 0, 0))
    straps(colour, belly)


def straps(colour, belly=0):
    for side in (-1, 1):
        path = (-0.185 - belly * 2, 0.6), (-0.18 - belly, 0.88), (-0.1, 1.0), (0.1, 1.0), (0.185, 0.86), (0.18, 0.58)
        tube(colour, [(side * 0.115, y, z) for y, z in path], 0.024, sides=4)


def peak(colour):
    loft(colour, [(0, 0.2, 0.17), (0.03, 0.2, 0.17)], at=(0, -0.23, 1.49), rot=(-18, 0, 0), sides=10)


def hat(colours, *rings):
    loft(colours, rings, at=(0, 0.03, 1.44), rot=(-13, 0, 0))


@model
def lumberjack():  # a checked shirt, a ginger beard and a woollen cap
    with person(1.08):
        body("red", "navy", "brown", "peach", belt="cocoa", cuff="black", wide=1.16)
        with joint("torso"):
            for z, across, deep in ((0.66, 0.252, 0.18), (0.82, 0.265, 0.18)):
                loft("maroon", [(z - 0.03, across, deep), (z + 0.03, across, deep)], square=2.6, ends=False)
            straps("black")
        with joint("head"):
            face("peach", "ginger", smile=False)
            beard("ginger", 1.19, 1.1)
            moustache("ginger")
            hat(["meadow", "forest"], (-0.02, 0.305, 0.29), (0.07, 0.3, 0.285), (0.19, 0.22, 0.21), (0.25, 0.07, 0.07))


@model
def blacksmith():  # bare arms, a leather apron and a red headband
    with person(1.08):
        body("cream", "iron", "black", "brown", wide=1.2, belly=0.03, sleeves=False, gloves="iron")
        with joint("torso"):
            apron("bark", 1.2, 0.02)
        with joint("head"):
            face("brown", "ink", smile=False)
            moustache("ink", -50)
            loft("red", [(-0.035, 0.272, 0.254), (0.035, 0.24, 0.225)], at=(0, 0.008, 1.45), rot=(-8, 0, 0), square=2.3)
            for side in (-1, 1):
                ball("red", (side * 0.07, 0.29, 1.36), (0.045, 0.04, 0.1), rot=(0, side * -30, 0), sides=5, rings=4)


@model
def metal_worker():  # a welder's mask, pushed up
    with person(1):
        body("steel", "steel", "black", "tan", belt="yellow", cuff="yellow", gloves="yellow")
        with joint("torso"):
            loft("yellow", [(0.78, 0.23, 0.185), (0.85, 0.232, 0.18)], square=2.6, ends=False)
        with joint("head"):
            face("tan", "maroon", lashes=True)
            hair("maroon", front=1.43, back=1.08)
            box("silver", (0, -0.1, 1.56), (0.52, 0.5, 0.16), 0.05, rot=(12, 0, 0), top=0.85)
            box("navy", (0, -0.17, 1.63), (0.3, 0.14, 0.03), 0, rot=(12, 0, 0))
            for side in (-1, 1):
                cyl("iron", (side * 0.29, 0.03, 1.45), 0.07, 0.05, 0, rot=(0, 90, 0), sides=6)


@model
def cork_maker():  # a straw hat and a wine-red apron
    with person(0.97):
        body("white", "cocoa", "cocoa", "peach", belly=0.05)
        with joint("torso"):
            apron("maroon", 1, 0.035)
        with joint("head"):
            face("peach", "white")
            hair("ash", front=1.46, back=1.16, size=1.03)
            moustache("white", -100)
            hat(
                ["sand", "sand", "maroon", "sand"],
                (0, 0.43, 0.41),
                (0.03, 0.43, 0.41),
                (0.031, 0.25, 0.24),
                (0.11, 0.25, 0.24),
                (0.18, 0.24, 0.23),
            )


@model
def tape_maker():  # all in purple, a roll of tape round her bun
    with person(0.96):
        body("lilac", "purple", "white", "cocoa", belt="purple", wide=0.94, sleeves=False)
        with joint("torso"):
            apron("purple", 0.94)
        with joint("head"):
            face("cocoa", "ink", lashes=True)
            hair("ink", front=1.42, back=1.08)
            skullcap("violet", 1.46)
            ball("ink", (0, 0.06, 1.68), 0.13, sides=8, rings=5)
            cyl("yellow", (0, 0.05, 1.6), 0.17, 0.09, 0, sides=10)


@model
def loader():  # a flat cap and braces over a vest
    with person(1.06):
        body("white", "black", "cocoa", "tan", belt="black", wide=1.18, belly=0.06, sleeves=False, gloves="black")
        with joint("torso"):
            straps("red", 0.035)
        with joint("head"):
            face("tan", "chestnut")
            hair("chestnut", front=1.46, back=1.16, size=1.03)
            hat("wood", (0, 0.28, 0.27), (0.08, 0.32, 0.33, -0.03), (0.15, 0.26, 0.26, -0.02), (0.17, 0.05, 0.05))
            peak("bark")


@model
def driller():  # a red boiler suit and a white helmet with a wide brim
    with person(1.04):
        body("red", "red", "black", "cocoa", belt="black", cuff="silver", wide=1.06, gloves="black")
        with joint("torso"):
            loft("silver", [(0.78, 0.243, 0.185), (0.85, 0.245, 0.18)], square=2.6, ends=False)
        with joint("head"):
            face("cocoa", "ink")
            glasses("gold", "ink")
            hat(
                ["white", "white", "red", "white"],
                (0, 0.39, 0.39),
                (0.025, 0.39, 0.39),
                (0.04, 0.29, 0.28),
                (0.1, 0.28, 0.27),
                (0.2, 0.19, 0.18),
                (0.23, 0.07, 0.07),
            )


@model
def pipe_fitter():  # yellow oilskins and a rain hat
    with person(0.98):
        body("yellow", "blue", "teal", "peach", belt="yellow", cuff="blue", gloves="teal")
        with joint("torso"):
            apron("blue")
        with joint("head"):
            face("peach", "chestnut", lashes=True)
            hair("chestnut", front=1.42, back=1.06, size=1.08)
            hat(
                ["sky", "blue", "sky"],
                (-0.03, 0.38, 0.4, 0.05),
                (0.06, 0.28, 0.27),
                (0.11, 0.27, 0.26),
                (0.22, 0.21, 0.2),
            )


@model
def courier():  # a peaked cap and a satchel
    with person(0.98):
        body("teal", "navy", "white", "tan", belt="navy", wide=0.9, sleeves=False)
        with joint("torso"):
            box("white", (0, 0.25, 0.78), (0.36, 0.18, 0.36), 0.03)
            box("teal", (0, 0.25, 0.95), (0.38, 0.2, 0.07), 0)
            straps("white")
        with joint("head"):
            face("tan", "brass")
            hair("blond", front=1.44, back=1.14)
            skullcap("teal", 1.46)
            peak("white")
            ball("white", (0, 0.01, 1.58), 0.04, sides=6, rings=3)


@model
def pit_miner():  # a black helmet with a lamp
    with person(1.02):
        body("brass", "cocoa", "black", "peach", belt="black", wide=1.12, gloves="iron")
        with joint("torso"):
            loft("red", [(0.94, 0.18, 0.15), (1.01, 0.15, 0.13)])
            straps("cocoa")
        with joint("head"):
            face("peach", "chestnut")
            beard("chestnut", 1.14)
            hat(
                "black", (0, 0.32, 0.32), (0.04, 0.29, 0.28), (0.13, 0.27, 0.26), (0.21, 0.18, 0.17), (0.23, 0.06, 0.06)
            )
            cyl("gold", (0, -0.23, 1.6), 0.105, 0.12, 0, rot=(68, 0, 0), sides=8)
            ball("cream", (0, -0.285, 1.622), (0.085, 0.085, 0.04), rot=(68, 0, 0), sides=8, rings=3)


@model
def winder():  # copper curls under green ear muffs
    with person(0.97):
        body("green", "forest", "brown", "peach", belt="brown", cuff="white", wide=0.94, gloves="plank")
        with joint("torso"):
            for z in (0.6, 0.66):  # spare wire round her waist
                torus("rust", (0, 0, z), 0.205, 0.028, sides=10)
        with joint("head"):
            face("peach", "ginger", lashes=True)
            hair("ginger", front=1.42, back=1.06, size=1.1)
            ball("ginger", (0, 0.3, 1.36), 0.14, sides=7, rings=4)
            tube(
                "white", [(c * 0.33, 0, 1.29 + s * 0.31) for c, s in (circle(i / 12) for i in range(7))], 0.035, sides=4
            )
            for side in (-1, 1):
                ball("green", (side * 0.32, 0, 1.26), (0.075, 0.12, 0.13), sides=7, rings=4)


# --- Prisoners -----------------------------------------------------------------------------------------------------


@contextmanager
def prisoner(skin, size=1, top="orange", stripes=None, **build):
    """Orange clothes and a blank number on chest and back. Some wear another top: the trousers tell what they are."""
    with person(size):
        body(top, "orange", "white", skin, belt="rust", **build)
        with joint("torso"):
            wide, belly = build.get("wide", 1), build.get("belly", 0)
            loft("white", [(0.94, 0.155, 0.125), (1.01, 0.13, 0.11)])
            if stripes:
                for z, across, deep, out in (
                    (0.62, 0.214, 0.18, 1),
                    (0.74, 0.228, 0.186, 0.75),
                    (0.86, 0.231, 0.177, 0.25),
                ):
                    ring = across * wide, deep + belly * out, -belly * out
                    loft(stripes, [(z - 0.03, *ring), (z + 0.03, *ring)], square=2.6, ends=False)
            else:
                number = "white" if top == "orange" else "orange"
                box(number, (0.0, -0.18 - belly * 0.8, 0.84), (0.19, 0.03, 0.085), 0, rot=(-3, 0, 0))
                box(number, (0.0, 0.172, 0.84), (0.24, 0.03, 0.11), 0, rot=(3, 0, 0))
        yield


def moustache(colour, curl=-70):
    for side in (-1, 1):
        loft(
            colour,
            [(-0.10, 0.015, 0.012), (-0.03, 0.036, 0.03), (0.05, 0.025, 0.02)],
            at=(side * 0.06, -0.262, 1.18),
            rot=(0, side * curl, side * 10),
            sides=6,
        )


def glasses(frame, shades=None):
    for side in (-1, 1):
        tube(
            frame,
            [
                (side * 0.108 + c * 0.078, -0.262 + side * c * 0.022, 1.285 + s * 0.084)
                for c, s in (circle(i / 9) for i in range(9))
            ],
            0.013,
            sides=3,
            closed=True,
        )
        if shades:
            ball(shades, (side * 0.108, -0.256, 1.285), (0.08, 0.022, 0.084), rot=(0, 0, side * 16), sides=8, rings=3)


def skullcap(colour, front=1.42):
    with trim((0, 0, front - 0.04), (0, -0.2, -1)):
        ball(colour, (0, 0.008, 1.28), (0.305, 0.288, 0.295), square=2.3)


@model
def prisoner_1():  # the big one: bald, with a full beard
    with prisoner("peach", 1.1, wide=1.2, belly=0.07), joint("head"):
        face("peach", "cocoa")
        beard("cocoa", 1.19, 1.08)
        moustache("cocoa")


@model
def prisoner_2():  # the thin one with the crest
    with prisoner("tan", 1.04, wide=0.88), joint("head"):
        face("tan", "lime")
        for i, (y, z, tall) in enumerate(
            ((-0.20, 1.47, 0.10), (-0.10, 1.53, 0.14), (0.02, 1.545, 0.16), (0.13, 1.50, 0.15), (0.22, 1.41, 0.13))
        ):
            loft(
                "lime",
                [(-0.05, 0.05, 0.07), (0.02, 0.055, 0.075), (tall, 0.02, 0.03)],
                at=(0, y, z),
                rot=(-62 * (y - 0.02) / 0.22, 0, 0),
                sides=6,
            )


@model
def prisoner_3():  # fair hair in a long tail
    with prisoner("peach", 0.97, wide=0.92, sleeves=False), joint("head"):
        face("peach", "brass", lashes=True)
        hair("blond", front=1.43, back=1.10)
        ball("blond", (0.11, -0.19, 1.46), (0.16, 0.09, 0.07), rot=(0, 24, 0), sides=8, rings=5)
        ball("red", (0, 0.29, 1.47), 0.075, sides=6, rings=4)
        loft(
            "blond",
            [(-0.34, 0.02, 0.02, 0.02), (-0.22, 0.075, 0.07, 0.02), (-0.06, 0.095, 0.085), (0.06, 0.05, 0.05, -0.04)],
            at=(0, 0.36, 1.42),
            rot=(16, 0, 0),
            sides=8,
        )


@model
def prisoner_4():  # a cloud of black hair
    with prisoner("cocoa", 1, wide=0.96, sleeves=False), joint("head"):
        face("cocoa", "ink", lashes=True)
        for x, y, z, r in (
            (0, 0.08, 1.52, 0.23),
            (0.2, 0.07, 1.42, 0.19),
            (-0.2, 0.07, 1.42, 0.19),
            (0, 0.2, 1.36, 0.22),
            (0.12, -0.08, 1.53, 0.15),
            (-0.12, -0.08, 1.53, 0.15),
        ):
            ball("ink", (x, y, z), r, sides=8, rings=5)
        loft("yellow", [(-0.03, 0.287, 0.264), (0.025, 0.283, 0.26)], at=(0, 0, 1.42), rot=(-6, 0, 0))


@model
def prisoner_5():  # short flat hair, broad shoulders
    with prisoner("brown", 1.08, wide=1.14, sleeves=False), joint("head"):
        face("brown", "ink")
        loft(
            "ink",
            [
                (1.24, 0.272, 0.15, 0.105),
                (1.39, 0.288, 0.262, 0.012),
                (1.48, 0.286, 0.258),
                (1.555, 0.265, 0.235),
                (1.58, 0.22, 0.19),
            ],
            square=2.9,
        )


@model
def prisoner_6():  # two buns
    with prisoner("tan", 0.96, wide=0.94, belly=0.03), joint("head"):
        face("tan", "maroon", lashes=True)
        hair("maroon", front=1.42, back=1.10)
        for side in (-1, 1):
            ball("maroon", (side * 0.21, 0.06, 1.57), 0.12, sides=8, rings=6)
            cyl("sky", (side * 0.165, 0.055, 1.51), 0.09, 0.04, 0, rot=(0, side * 38, 0), sides=8)


@model
def prisoner_7():  # the burglar: a mask and a woollen cap
    with prisoner("peach", 1, "white", "black"), joint("head"):
        face("peach", "ink")
        loft("black", [(1.225, 0.286, 0.262), (1.29, 0.288, 0.265), (1.36, 0.278, 0.254)], square=2.3, ends=False)
        for side in (-1, 1):
            ball("white", (side * 0.108, -0.25, 1.292), (0.058, 0.018, 0.052), rot=(0, 0, side * 16), sides=8, rings=3)
            ball("ink", (side * 0.105, -0.266, 1.292), (0.028, 0.012, 0.038), rot=(0, 0, side * 16), sides=6, rings=3)
        skullcap("black", 1.45)
        loft("iron", [(-0.035, 0.3, 0.282), (0.035, 0.292, 0.274)], at=(0, 0.012, 1.43), rot=(-11, 0, 0), square=2.3)


@model
def prisoner_8():  # grandmother: a grey bun and glasses
    with prisoner("peach", 0.92, belly=0.05), joint("head"):
        face("peach", "grey", lashes=True)
        hair("ash", front=1.44)
        ball("ash", (0, 0.06, 1.64), 0.14, sides=8, rings=6)
        cyl("purple", (0, 0.05, 1.555), 0.12, 0.04, 0, sides=8)
        glasses("purple")


@model
def prisoner_9():  # the pirate: a red scarf and an eye patch
    with prisoner("tan", 1.05, "white", "red", wide=1.08, sleeves=False), joint("head"):
        face("tan", "ink")
        beard("ink", 1.13)
        skullcap("red")
        for side in (-1, 1):
            loft(
                "red",
                [(0, 0.02, 0.025), (0.09, 0.06, 0.035), (0.18, 0.03, 0.02)],
                at=(0.24, 0.14, 1.38),
                rot=(side * 30, 112, 0),
                sides=6,
            )
        ball("ink", (-0.108, -0.245, 1.285), (0.075, 0.024, 0.078), rot=(0, 0, -16), sides=8, rings=3)
        torus("gold", (0.3, 0.01, 1.15), 0.045, 0.012, rot=(90, 0, 0), sides=8)


@model
def prisoner_10():  # pink plaits that stick out
    with prisoner("peach", 0.94, "white", wide=0.9, sleeves=False), joint("head"):
        face("peach", "maroon", lashes=True)
        hair("pink", front=1.41, back=1.10)
        for side in (-1, 1):
            ball("yellow", (side * 0.3, 0.04, 1.42), 0.06, sides=6, rings=4)
            loft(
                "pink",
                [(0, 0.05, 0.05), (0.1, 0.1, 0.1), (0.22, 0.075, 0.075), (0.32, 0.015, 0.015)],
                at=(side * 0.31, 0.04, 1.42),
                rot=(0, side * 128, 0),
                sides=8,
            )


@model
def prisoner_11():  # the swindler in his top hat
    with prisoner("peach", 1, wide=0.9), joint("head"):
        face("peach", "ink", smile=False)
        moustache("ink", -105)
        hair("ink", front=1.46, back=1.18, size=1.03)
        loft(
            ["black", "black", "black", "purple", "black"],
            [
                (0, 0.36, 0.35),
                (0.035, 0.36, 0.35),
                (0.036, 0.235, 0.225),
                (0.05, 0.235, 0.225),
                (0.12, 0.24, 0.23),
                (0.33, 0.265, 0.255),
            ],
            at=(0, 0.04, 1.46),
            rot=(-14, 0, 0),
        )
        torus("gold", (0.108, -0.262, 1.285), 0.075, 0.012, rot=(90, 0, 16), sides=9)


@model
def prisoner_12():  # a blue bob
    with prisoner("tan", 0.98, "white", "black", wide=0.92), joint("head"):
        face("tan", "navy", lashes=True)
        hair("blue", front=1.39, back=1.04, size=1.1)
        for side in (-1, 1):
            ball("blue", (side * 0.265, 0.03, 1.22), (0.085, 0.2, 0.19), sides=8, rings=5)
        ball("yellow", (0.19, -0.19, 1.47), (0.07, 0.03, 0.035), rot=(0, 30, 25), sides=6, rings=3)


@model
def prisoner_13():  # the old one, with a long white beard
    with prisoner("tan", 0.95, wide=0.94), joint("head"):
        face("tan", "white", smile=False)
        beard("white", 1.18, 1.07)
        moustache("white")
        loft(
            "white", [(0.80, 0.02, 0.02, -0.03), (0.95, 0.12, 0.06), (1.1, 0.17, 0.09, 0.03)], at=(0, -0.22, 0), sides=8
        )
        for side in (-1, 1):
            ball("white", (side * 0.26, 0.08, 1.36), (0.09, 0.14, 0.09), sides=8, rings=5)


@model
def prisoner_14():  # long red hair, a flower in it
    with prisoner("peach", 1, wide=0.92), joint("head"):
        face("peach", "ginger", lashes=True)
        hair("red", front=1.43, back=1.04, size=1.08)
        for side in (-1, 1):
            loft(
                "red",
                [(0.86, 0.03, 0.03, -0.1), (1.0, 0.09, 0.1, -0.06), (1.2, 0.085, 0.17), (1.42, 0.05, 0.12)],
                at=(side * 0.275, 0.04, 0),
                sides=8,
            )
        for c, s in (circle(i / 5) for i in range(5)):
            ball("white", (-0.19 + c * 0.06, -0.16 + s * 0.04, 1.52 + s * 0.045), 0.045, sides=6, rings=3)
        ball("yellow", (-0.19, -0.18, 1.54), 0.04, sides=6, rings=3)


@model
def prisoner_15():  # a green cap and a gold chain
    with prisoner("cocoa", 1.05, "white", wide=1.08, sleeves=False):
        with joint("torso"):
            tube(
                "gold",
                [(-0.14, -0.1, 1.0), (-0.1, -0.185, 0.93), (0, -0.2, 0.89), (0.1, -0.185, 0.93), (0.14, -0.1, 1.0)],
                0.02,
                sides=4,
            )
        with joint("head"):
            face("cocoa", "ink")
            skullcap("green", 1.45)
            loft("forest", [(0, 0.2, 0.17), (0.03, 0.2, 0.17)], at=(0.24, -0.17, 1.45), rot=(0, 0, 55), sides=10)
            ball("white", (0, 0.01, 1.58), 0.04, sides=6, rings=3)


@model
def prisoner_16():  # violet spikes
    with prisoner("brown", 0.98, "black", wide=0.92, sleeves=False), joint("head"):
        face("brown", "purple", lashes=True)
        hair("purple", front=1.43, back=1.16)
        for lean, turn in ((0, 0), *((42, 60 * i) for i in range(6)), *((78, 90 + 45 * i) for i in range(5))):
            loft(
                "violet", [(0.24, 0.085, 0.085), (0.45, 0.012, 0.012)], at=(0, 0.02, 1.29), rot=(lean, 0, turn), sides=5
            )


@model
def prisoner_17():  # the cowboy
    with prisoner("tan", 1.06, wide=1.04), joint("head"):
        face("tan", "blond", smile=False)
        moustache("blond", -45)
        hair("blond", front=1.46, back=1.14, size=1.03)
        loft(
            ["plank", "plank", "plank", "cocoa", "plank", "plank"],
            [
                (0, 0.27, 0.26),
                (0.05, 0.45, 0.37),
                (0.075, 0.45, 0.37),
                (0.045, 0.255, 0.245),
                (0.1, 0.245, 0.235),
                (0.22, 0.2, 0.21),
                (0.25, 0.1, 0.16),
            ],
            at=(0, 0.05, 1.45),
            rot=(-18, 0, 0),
        )


@model
def prisoner_18():  # a turquoise head wrap and big earrings
    with prisoner("cocoa", 1, wide=1.08, belly=0.05), joint("head"):
        face("cocoa", "ink", lashes=True)
        skullcap("teal", 1.44)
        loft(
            ["teal", "mint", "teal"],
            [(0, 0.25, 0.24), (0.1, 0.28, 0.27), (0.15, 0.27, 0.26), (0.25, 0.14, 0.14)],
            at=(0, 0.05, 1.47),
            rot=(-14, 0, 0),
        )
        ball("yellow", (0, -0.24, 1.52), 0.06, sides=6, rings=4)
        for side in (-1, 1):
            torus("gold", (side * 0.31, 0.01, 1.13), 0.065, 0.015, rot=(90, 0, 0), sides=8)


@model
def prisoner_19():  # the rocker: a ginger quiff and sunglasses
    with prisoner("peach", 1.04, "black", wide=1.04), joint("head"):
        face("peach", "ginger")
        hair("ginger", front=1.45, back=1.15)
        ball("ginger", (0, -0.17, 1.57), (0.17, 0.24, 0.12), rot=(-20, 0, 0), sides=8, rings=6)
        glasses("gold", "ink")


@model
def prisoner_20():  # a yellow bobble hat over two braids
    with prisoner("brown", 0.95, "white", "blue", wide=0.94), joint("head"):
        face("brown", "chestnut", lashes=True)
        hair("chestnut", front=1.42, back=1.08)
        for side in (-1, 1):
            for z, radius in ((1.15, 0.075), (1.04, 0.065), (0.95, 0.05)):
                ball("chestnut", (side * 0.28, -0.06 - (1.15 - z) * 0.4, z), radius, sides=6, rings=4)
        loft(
            ["white", "yellow", "yellow"],
            [(-0.03, 0.305, 0.29), (0.05, 0.3, 0.285), (0.17, 0.23, 0.22), (0.24, 0.08, 0.08)],
            at=(0, 0.02, 1.43),
            rot=(-11, 0, 0),
        )
        ball("white", (0, 0.08, 1.73), 0.095, sides=8, rings=5)


if __name__ == "__main__":
    studio.make("characters")
