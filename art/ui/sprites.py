"""Draws the interface's sprites into content/sprites/ui and lists them in sprites.json: `/usr/bin/python3 sprites.py`.

Needs Debian's python3-cairo, python3-pil, python3-numpy and pngquant. One pixel is one unit of the canvas.
"""
import glob
import json
import math
import os
import subprocess

import cairo
import numpy
from PIL import Image

from theme import COLOURS, TEXTS, rgba

ART = os.path.dirname(os.path.dirname(os.path.abspath(__file__)))
SPRITE_FOLDER = f"{os.path.dirname(ART)}/content/sprites/ui"
ICON_FOLDER = f"{os.path.dirname(ART)}/content/sprites/icons"
SHARP = 4  # drawn this much larger, then made smaller
SPRITES = {}  # name -> (function, width, height, nine-slice border)


def sprite(width, height, border=None, name=None):
    """Decorator: the function draws the sprite of the same name. The border is one number or left, top, right, bottom."""
    border = [border] * 4 if isinstance(border, int) else border

    def add(draw):
        SPRITES[name or draw.__name__] = draw, width, height, border
        return draw

    return add


# --- Shapes --------------------------------------------------------------------------------------------------------


def paint(c, colour, alpha=1):
    """Fills the path. Two colours make a run from top to bottom of the path."""
    if isinstance(colour, tuple):
        _, top, _, bottom = c.path_extents()
        run = cairo.LinearGradient(0, top, 0, bottom)
        for i, one in enumerate(colour):
            run.add_color_stop_rgba(i / (len(colour) - 1), *rgba(one, alpha))
        c.set_source(run)
    else:
        c.set_source_rgba(*rgba(colour, alpha))
    c.fill()


def rounded(c, x, y, w, h, r):
    r = min(r, w / 2, h / 2)
    c.new_sub_path()
    for cx, cy, start in (
        (x + w - r, y + r, -0.5),
        (x + w - r, y + h - r, 0),
        (x + r, y + h - r, 0.5),
        (x + r, y + r, 1),
    ):
        c.arc(cx, cy, r, start * math.pi, (start + 0.5) * math.pi)
    c.close_path()


def slab(c, x, y, w, h, r, face, edge, light=None, depth=10, rim=4):
    """The kit's one shape: a thick plate seen from above, with a dark lower edge and light on the upper one."""
    rounded(c, x, y, w, h, r)
    paint(c, edge)
    rounded(c, x, y, w, h - depth, r)
    paint(c, light or face)
    if light:
        c.save()
        rounded(c, x, y, w, h - depth, r)
        c.clip()
        rounded(c, x, y + rim, w, h - depth + r, r)
        paint(c, face)
        c.restore()


def well(c, x, y, w, h, r, face, shade, depth=5):
    """The opposite of a slab: a hollow with a shadow under its upper edge."""
    rounded(c, x, y, w, h, r)
    paint(c, shade)
    c.save()
    rounded(c, x, y, w, h, r)
    c.clip()
    rounded(c, x, y + depth, w, h + r, r)
    paint(c, face)
    c.restore()


def circle(c, x, y, r):
    c.new_sub_path()
    c.arc(x, y, r, 0, 2 * math.pi)


def polygon(c, points, x=0, y=0, size=1, soft=0):
    """A shape with corners rounded by `soft`."""
    points = [(x + px * size, y + py * size) for px, py in points]
    count = len(points)
    for i, (px, py) in enumerate(points):
        (ax, ay), (bx, by) = points[i - 1], points[(i + 1) % count]
        a, b = math.hypot(ax - px, ay - py), math.hypot(bx - px, by - py)
        cut = min(soft, a / 2, b / 2)
        start, end = (px + (ax - px) * cut / a, py + (ay - py) * cut / a), (
            px + (bx - px) * cut / b,
            py + (by - py) * cut / b,
        )
        (c.line_to if i else c.move_to)(*start)
        c.curve_to(
            *[(s * 1 + q * 2) / 3 for s, q in zip(start, (px, py))],
            *[(e + q * 2) / 3 for e, q in zip(end, (px, py))],
            *end,
        )
    c.close_path()


def line(c, points, width, colour, alpha=1):
    c.set_line_width(width)
    c.set_line_cap(cairo.LINE_CAP_ROUND)
    c.set_line_join(cairo.LINE_JOIN_ROUND)
    for i, point in enumerate(points):
        (c.line_to if i else c.move_to)(*point)
    c.set_source_rgba(*rgba(colour, alpha))
    c.stroke()


def star(inner=0.52, points=5):
    return [
        (math.sin(i * math.pi / points) * (1, inner)[i % 2], -math.cos(i * math.pi / points) * (1, inner)[i % 2])
        for i in range(points * 2)
    ]


def blurred(width, height, r, spread, colour, strength):
    """A soft spot of one colour, as pixels."""
    y, x = numpy.mgrid[0:height, 0:width] + 0.5
    dx = numpy.maximum(numpy.abs(x - width / 2) - (width / 2 - spread - r), 0)
    dy = numpy.maximum(numpy.abs(y - height / 2) - (height / 2 - spread - r), 0)
    far = numpy.clip((numpy.hypot(dx, dy) - r + spread) / (2 * spread), 0, 1)
    alpha = (1 - far * far * (3 - 2 * far)) * strength * 255
    pixels = numpy.zeros((height, width, 4), "uint8")
    pixels[..., :3] = [round(f * 255) for f in rgba(colour)[:3]]
    pixels[..., 3] = alpha
    return Image.fromarray(pixels, "RGBA")


# --- Buttons -------------------------------------------------------------------------------------------------------

BUTTONS = dict(  # face from top to bottom, lower edge, light
    green=(("57D163", "3DBE4C"), "1F8A45", "9BF08D"),
    yellow=(("FFD43B", "FFC01F"), "D98209", "FFF0A0"),
    blue=(("45A2FF", "2C82F0"), "1A55BE", "9AD2FF"),
    red=(("FF6058", "F0433F"), "AE2530", "FFA99D"),
    purple=(("8F5CF5", "7440DD"), "47269C", "C4A5FF"),
    grey=(("B9C5D6", "A3B1C6"), "73839F", "DFE7F1"),
    white=(("FFFFFF", "F3F7FD"), "B7C6DE", None),
)

for colour, (face, edge, light) in BUTTONS.items():

    @sprite(104, 104, [44, 42, 44, 50], f"button_{colour}")
    def button(c, face=face, edge=edge, light=light):
        slab(c, 1, 1, 102, 102, 34, face, edge, light, 11, 5)

    if colour in ("red", "grey"):
        continue

    @sprite(104, 108, None, f"round_{colour}")
    def round_button(c, face=face, edge=edge, light=light):
        slab(c, 1, 1, 102, 106, 53, face, edge, light, 10, 5)


@sprite(92, 96)
def close(c):
    slab(c, 1, 1, 90, 94, 30, ("FF6058", "F0433F"), "AE2530", "FFA99D", 10, 5)
    for colour, width, y in (("8E1B28", 21, 46), ("white", 13, 43)):
        for side in (-1, 1):
            line(c, [(46 - 15 * side, y - 15), (46 + 15 * side, y + 15)], width, colour)


# --- Panels --------------------------------------------------------------------------------------------------------


@sprite(160, 160, [66, 66, 66, 76])
def panel(c):
    """The frame of a popup. Its title lies on the upper 120 units."""
    slab(c, 1, 1, 158, 158, 58, "2F80ED", "173F94", "7CC0FF", 16, 6)


@sprite(96, 96, 42)
def panel_inner(c):
    well(c, 1, 1, 94, 94, 38, "E6F0FF", "1E5FC4", 5)


@sprite(96, 96, [40, 40, 40, 46])
def card(c):
    slab(c, 1, 1, 94, 94, 30, "white", "B4C8E6", None, 8)


@sprite(96, 96, [40, 40, 40, 46])
def card_gold(c):
    slab(c, 1, 1, 94, 94, 30, ("FFE784", "FFD248"), "D98209", "FFF7CF", 8, 5)


@sprite(96, 96, [40, 40, 40, 46])
def card_blue(c):
    slab(c, 1, 1, 94, 94, 30, ("D5E9FF", "BBDBFF"), "7FAAE0", "F4FAFF", 8, 4)


@sprite(96, 96, [40, 40, 40, 46])
def card_dark(c):
    """A card that lies over the world."""
    slab(c, 1, 1, 94, 94, 30, "233A7D", "142350", "4A6CC4", 8, 4)


@sprite(104, 104, 46)
def card_frame(c):
    """Lies behind the chosen card, 9 units larger on each side. To tint."""
    c.set_fill_rule(cairo.FILL_RULE_EVEN_ODD)
    rounded(c, 0, 0, 104, 104, 38)
    rounded(c, 16, 16, 72, 72, 24)
    paint(c, "white")


@sprite(112, 112, 50)
def picture_frame(c):
    """Over a picture: rounds its corners. Lies 8 units outside it."""
    c.set_fill_rule(cairo.FILL_RULE_EVEN_ODD)
    c.rectangle(4, 4, 104, 104)
    rounded(c, 14, 14, 84, 84, 32)
    paint(c, "ground")
    rounded(c, 8, 8, 96, 96, 38)
    rounded(c, 16, 16, 80, 80, 30)
    paint(c, "white")


@sprite(72, 72, 30)
def slot(c):
    """Holds an item on a light ground."""
    well(c, 1, 1, 70, 70, 22, "CFE0F7", "9FBCE3", 5)


@sprite(72, 72, 30)
def slot_gold(c):
    """Holds an item on a golden card."""
    well(c, 1, 1, 70, 70, 22, "FFF4CC", "E3A62F", 5)


@sprite(64, 64, 30)
def fill(c):
    """A plain rounded plate to tint."""
    rounded(c, 0, 0, 64, 64, 28)
    paint(c, "white")


@sprite(8, 8, 2)
def white(c):
    c.rectangle(0, 0, 8, 8)
    paint(c, "white")


@sprite(104, 72, [36, 34, 36, 36])
def plate(c):
    """Behind counters over the world. The pill ends are round at 72 units of height."""
    rounded(c, 0, 0, 104, 72, 36)
    paint(c, "142350", 0.78)


@sprite(96, 80, [36, 34, 36, 42])
def price(c):
    """Behind a price in a card."""
    slab(c, 1, 1, 94, 78, 26, "233A7D", "142350", None, 7)


@sprite(300, 132, [112, 60, 112, 60])
def ribbon(c):
    """Behind a big title. Only its middle stretches."""
    for side in (0, 1):
        c.save()
        if side:
            c.translate(300, 0)
            c.scale(-1, 1)
        polygon(c, [(2, 34), (84, 34), (84, 130), (2, 130), (30, 82)], soft=7)
        paint(c, "C41F33")
        polygon(c, [(50, 104), (84, 104), (84, 130)], soft=1)
        paint(c, "6E0F22")
        c.restore()
    slab(c, 48, 2, 204, 112, 22, ("FF6058", "F0433F"), "AE2530", "FFA99D", 10, 5)


# --- Progress and switches -----------------------------------------------------------------------------------------


@sprite(72, 48, [24, 22, 24, 24])
def bar(c):
    """The trough. The fill lies 6 units inside it."""
    rounded(c, 0, 0, 72, 48, 24)
    paint(c, "142350")
    rounded(c, 5, 5, 62, 38, 19)
    paint(c, ("1B2E66", "2A458F"))


@sprite(60, 36, [18, 17, 18, 17])
def bar_fill(c):
    """To tint, and to fill from the left."""
    rounded(c, 0, 0, 60, 36, 18)
    paint(c, "D6DCE6")
    rounded(c, 0, 0, 60, 31, 15.5)
    paint(c, "white")


@sprite(60, 36, [18, 17, 18, 17])
def bar_shine(c):
    """Over the fill, never tinted."""
    rounded(c, 10, 6, 40, 8, 4)
    paint(c, "white", 0.55)


@sprite(128, 128)
def ring(c):
    """The trough of a round timer."""
    circle(c, 64, 64, 64)
    paint(c, "142350")
    circle(c, 64, 64, 46)
    paint(c, ("3A5BB0", "2C4893"))


@sprite(128, 128)
def ring_fill(c):
    """To tint, and to fill round from the top."""
    c.set_fill_rule(cairo.FILL_RULE_EVEN_ODD)
    circle(c, 64, 64, 58)
    circle(c, 64, 64, 45)
    paint(c, "white")


@sprite(400, 408)
def dial(c):
    """The face of a pump's dial. Its scale leaves 30 degrees out at the bottom."""
    slab(c, 1, 1, 398, 406, 199, ("45A2FF", "2C82F0"), "1A55BE", "9AD2FF", 9, 5)
    well(c, 20, 20, 360, 360, 180, "white", "C5D5EE")
    for step in range(30):
        begin = math.radians(105 + 11 * step)
        c.arc(200, 200, 155, begin, begin + math.radians(11.6))
        c.set_line_width(26)
        c.set_source_rgba(*rgba(("8AD2FF", "3FA9F5", "3DBE4C", "FFC01F", "F0433F")[step // 6]))
        c.stroke()


@sprite(340, 340)
def dial_cover(c):
    """To tint, and to lay over the part of the scale that is not reached."""
    c.set_fill_rule(cairo.FILL_RULE_EVEN_ODD)
    circle(c, 170, 170, 169)
    circle(c, 170, 170, 141)
    paint(c, "white")


@sprite(64, 240)
def dial_needle(c):
    """It turns about its middle."""
    polygon(c, [(32, 0), (46, 150), (18, 150)], soft=6)
    paint(c, "F0433F")
    circle(c, 32, 120, 24)
    paint(c, "14234F")
    circle(c, 32, 120, 9)
    paint(c, "white")


@sprite(156, 84)
def toggle_on(c):
    well(c, 1, 1, 154, 82, 41, "3DBE4C", "1F8A45", 7)


@sprite(156, 84)
def toggle_off(c):
    well(c, 1, 1, 154, 82, 41, "A3B1C6", "73839F", 7)


@sprite(80, 84)
def toggle_knob(c):
    slab(c, 2, 1, 76, 82, 38, ("white", "EEF3FB"), "9FB3D1", None, 9)


# --- Over the world ------------------------------------------------------------------------------------------------


@sprite(96, 96, 42)
def bubble(c):
    """What people think and say. The tail is a sprite of its own, 8 units over the lower edge."""
    slab(c, 1, 1, 94, 94, 36, "white", "B4C8E6", None, 7)


@sprite(48, 34)
def bubble_tail(c):
    polygon(c, [(0, 0), (48, 0), (24, 34)], soft=7)
    paint(c, "B4C8E6")
    polygon(c, [(0, -8), (48, -8), (24, 25)], soft=7)
    paint(c, "white")


@sprite(96, 96, 46)
def spot(c):
    """Lies on a pay spot and fills from below."""
    rounded(c, 0, 0, 96, 96, 34)
    paint(c, "white")


@sprite(128, 128)
def disc(c):
    """Under the ring of a spot to stand on. To tint."""
    circle(c, 64, 64, 63)
    paint(c, "white")


@sprite(96, 96)
def footprints(c):
    """Says: stand here."""
    for x, y in ((28, 10), (68, 0)):
        rounded(c, x - 15, y + 6, 30, 50, 15)
        rounded(c, x - 12, y + 61, 24, 22, 10)
        paint(c, "white")


@sprite(96, 96, name="bin")
def waste_bin(c):
    """Says: throw it away here."""
    rounded(c, 37, 6, 22, 14, 6)
    rounded(c, 14, 15, 68, 14, 7)
    paint(c, "white")
    c.move_to(20, 35)
    c.line_to(76, 35)
    c.line_to(70, 84)
    c.curve_to(69, 90, 66, 92, 61, 92)
    c.line_to(35, 92)
    c.curve_to(30, 92, 27, 90, 26, 84)
    c.close_path()
    paint(c, "white")
    c.set_operator(cairo.OPERATOR_CLEAR)
    for x in (36, 48, 60):
        rounded(c, x - 3, 45, 6, 36, 3)
        paint(c, "white")
    c.set_operator(cairo.OPERATOR_OVER)


@sprite(320, 320)
def joystick(c):
    circle(c, 160, 160, 158)
    paint(c, "142350", 0.30)
    c.set_fill_rule(cairo.FILL_RULE_EVEN_ODD)
    circle(c, 160, 160, 158)
    circle(c, 160, 160, 147)
    paint(c, "white", 0.75)
    c.set_fill_rule(cairo.FILL_RULE_WINDING)
    for turn in range(4):
        c.save()
        c.translate(160, 160)
        c.rotate(turn * math.pi / 2)
        polygon(c, [(-17, -112), (0, -132), (17, -112)], soft=6)
        paint(c, "white", 0.8)
        c.restore()


@sprite(144, 152)
def joystick_knob(c):
    slab(c, 2, 2, 140, 148, 74, ("white", "E3ECF8"), "9FB3D1", None, 12)
    circle(c, 72, 70, 42)
    paint(c, ("C9D8EE", "DFE9F7"))


# --- Particles, all to tint -----------------------------------------------------------------------------------------


@sprite(128, 128)
def puff(c):
    """Dust, smoke or flame."""
    balls = ((64, 66, 40), (36, 56, 27), (66, 34, 28), (94, 58, 27), (84, 90, 26), (44, 90, 25))
    for colour, shift, shrink in (("DDE3EE", 0, 0), ("white", -3, 5)):
        for x, y, r in balls:
            circle(c, x + shift, y + shift, r - shrink)
            paint(c, colour)


@sprite(128, 128)
def sparkle(c):
    polygon(c, star(0.36, 4), 64, 64, 60, soft=5)
    paint(c, "white")


@sprite(256, 256)
def wave(c):
    """Spreads from a blow."""
    c.set_fill_rule(cairo.FILL_RULE_EVEN_ODD)
    circle(c, 128, 128, 126)
    circle(c, 128, 128, 112)
    paint(c, "white")


@sprite(128, 128)
def rest(c):
    """The clock over a sleeper. It is dark, plain and small, so that who wants something stands out."""
    circle(c, 64, 64, 48)
    paint(c, ("3A5BB0", "2C4893"))
    c.set_line_cap(cairo.LINE_CAP_ROUND)
    c.set_line_join(cairo.LINE_JOIN_ROUND)
    for x, y in ((64, 34), (64, 64), (82, 76)):
        c.line_to(x, y)
    c.set_line_width(12)
    c.set_source_rgba(*rgba("white"))
    c.stroke()


@sprite(96, 96)
def snore(c):
    letter = [(22, 20), (74, 20), (22, 76), (74, 76)]
    c.set_line_cap(cairo.LINE_CAP_ROUND)
    c.set_line_join(cairo.LINE_JOIN_ROUND)
    for colour, width in (("142350", 28), ("white", 16)):
        for x, y in letter:
            c.line_to(x, y)
        c.set_line_width(width)
        c.set_source_rgba(*rgba(colour))
        c.stroke()


# --- Marks ---------------------------------------------------------------------------------------------------------


@sprite(56, 56, [27, 27, 27, 27])
def badge(c):
    """With a number or a mark, on the upper right corner of a button."""
    rounded(c, 0, 0, 56, 56, 28)
    paint(c, "white")
    rounded(c, 5, 5, 46, 46, 23)
    paint(c, ("FF6058", "E83A38"))


@sprite(96, 60, [30, 28, 30, 30])
def tag(c):
    """ "Best offer" on a card. To tint."""
    rounded(c, 0, 0, 96, 60, 20)
    paint(c, "BFC7D4")
    rounded(c, 0, 0, 96, 53, 20)
    paint(c, "white")


@sprite(140, 140)
def burst(c):
    """Behind a bonus such as +20%. To tint."""
    polygon(c, star(0.84, 14), 70, 72, 67, soft=9)
    paint(c, "BFC7D4")
    polygon(c, star(0.84, 14), 70, 67, 67, soft=9)
    paint(c, "white")


@sprite(72, 76)
def check(c):
    slab(c, 1, 1, 70, 74, 36, ("57D163", "3DBE4C"), "1F8A45", "9BF08D", 8, 4)
    for colour, width, y in (("1F8A45", 17, 3), ("white", 11, 0)):
        line(c, [(21, 35 + y), (32, 46 + y), (52, 24 + y)], width, colour)


@sprite(72, 76)
def warning(c):
    slab(c, 1, 1, 70, 74, 36, ("FF6058", "F0433F"), "AE2530", "FFA99D", 8, 4)
    for colour, wide, y in (("8E1B28", 7, 3), ("white", 0, 0)):
        polygon(
            c,
            [(29 - wide / 2, 15 + y), (43 + wide / 2, 15 + y), (40 + wide / 2, 41 + y), (32 - wide / 2, 41 + y)],
            soft=5,
        )
        circle(c, 36, 51 + y, 6 + wide / 2)
        paint(c, colour)


@sprite(72, 72, None, "star")
def star_on(c):
    polygon(c, star(), 36, 39, 35, soft=8)
    paint(c, "D98209")
    polygon(c, star(), 36, 35, 34, soft=8)
    paint(c, ("FFE062", "FFC01F"))


@sprite(96, 96)
def upgrade(c):
    """Green, for it stands on the yellow sign of a pay spot."""
    arrow = [(0, -1), (0.95, 0.1), (0.42, 0.1), (0.42, 0.9), (-0.42, 0.9), (-0.42, 0.1), (-0.95, 0.1)]
    polygon(c, arrow, 48, 48, 42, soft=12)
    paint(c, "1B6B38")
    polygon(c, arrow, 48, 47, 34, soft=5)
    paint(c, ("6BE06F", "2FAF48"))


for name, rim in dict(tool_plate=None, tool_plate_gold="xp").items():

    @sprite(140, 140, None, name)
    def tool_plate(c, rim=rim):
        """It answers no tap, so it is as flat and dark as the counters' plates. Gold: boosted."""
        circle(c, 70, 70, 66)
        paint(c, "142350", 0.78)
        if rim:
            circle(c, 70, 70, 63)
            c.set_line_width(5)
            c.set_source_rgba(*rgba(rim))
            c.stroke()


SHIELD = [(0, -0.95), (0.8, -0.7), (0.76, 0.25), (0, 0.95), (-0.76, 0.25), (-0.8, -0.7)]

# How closely a prisoner is guarded. Stars are for the prison's level.
for name, (face, edge) in dict(danger=(("FFA040", "FF7A1F"), "B8480C"), danger_off=("A9BCDD", "7F97C2")).items():

    @sprite(72, 72, None, name)
    def shield(c, face=face, edge=edge):
        polygon(c, SHIELD, 36, 38, 34, soft=8)
        paint(c, edge)
        polygon(c, SHIELD, 36, 34, 33, soft=8)
        paint(c, face)


FACES = dict(good=("57D163", "1F8A45", 10), calm=("FFD43B", "D98209", 0), bad=("FF6058", "AE2530", -10))

for mood, (face, edge, smile) in FACES.items():

    @sprite(72, 76, None, f"mood_{mood}")
    def mood_face(c, face=face, edge=edge, smile=smile):
        slab(c, 1, 1, 70, 74, 36, face, edge, None, 7)
        for side in (-1, 1):
            c.save()
            c.translate(36 + side * 12, 27)
            c.scale(1, 1.35)
            circle(c, 0, 0, 5)
            c.restore()
            paint(c, "2A2433")
        y = 46 if smile >= 0 else 50
        c.move_to(22, y)
        c.curve_to(28, y + smile, 44, y + smile, 50, y)
        c.set_line_width(6)
        c.set_line_cap(cairo.LINE_CAP_ROUND)
        c.set_source_rgba(*rgba("2A2433"))
        c.stroke()


# Signs: white, 64 units, to tint. On buttons they wear the outline of the text.
def sign(draw):
    @sprite(72, 72, None, f"sign_{draw.__name__}")
    def outlined(c):
        outline = cairo.RecordingSurface(cairo.CONTENT_COLOR_ALPHA, None)
        shape = cairo.Context(outline)
        draw(shape)
        for i in range(24):  # the outline: the shape again, moved round
            turn = i / 24 * 2 * math.pi
            c.push_group()
            c.set_source_surface(outline, 4 + math.cos(turn) * 4, 4 + math.sin(turn) * 4)
            c.paint()
            mask = c.pop_group()
            c.set_source_rgba(*rgba("outline"))
            c.mask(mask)
        c.set_source_surface(outline, 4, 4)
        c.paint()

    return draw


@sign
def plus(c):
    for points in ([(32, 12), (32, 52)], [(12, 32), (52, 32)]):
        line(c, points, 15, "white")


@sign
def search(c):
    line(c, [(40, 40), (54, 54)], 13, "white")
    c.set_line_width(9)
    circle(c, 27, 27, 17)
    c.set_source_rgba(*rgba("white"))
    c.stroke()


@sign
def infinity(c):
    turns = [i / 48 * 2 * math.pi for i in range(49)]
    line(c, [(32 + 25 * math.cos(t), 32 + 12 * math.sin(2 * t)) for t in turns], 9, "white")


@sign
def play(c):
    polygon(c, [(14, 8), (58, 32), (14, 56)], soft=8)
    paint(c, "white")


@sign
def info(c):
    circle(c, 32, 12, 8)
    rounded(c, 25, 25, 14, 34, 6)
    paint(c, "white")


@sign
def down(c):
    line(c, [(12, 22), (32, 42), (52, 22)], 14, "white")


@sign
def right(c):
    line(c, [(22, 12), (42, 32), (22, 52)], 14, "white")


@sign
def talk(c):
    rounded(c, 4, 8, 56, 38, 14)
    polygon(c, [(16, 40), (34, 40), (18, 60)], soft=3)
    paint(c, "white")
    for x in (20, 32, 44):
        circle(c, x, 27, 4)
    paint(c, "outline")


@sign
def cloud(c):
    for x, y, r in ((20, 38, 14), (34, 27, 17), (48, 39, 13)):
        circle(c, x, y, r)
    rounded(c, 12, 36, 46, 16, 8)
    paint(c, "white")


@sign
def people(c):
    for x, size in ((46, 0.82), (21, 1)):
        circle(c, x, 58 - 41 * size, 10.5 * size)
        rounded(c, x - 16 * size, 58 - 26 * size, 32 * size, 26 * size, 11 * size)
    paint(c, "white")


# --- Light ---------------------------------------------------------------------------------------------------------


@sprite(128, 128, 62)
def shadow():
    """Under panels: 24 units larger on each side, 14 lower."""
    return blurred(128, 128, 36, 24, "142350", 0.45)


@sprite(128, 128, 62)
def glow():
    """Behind what asks for a tap, 22 units larger on each side. To tint."""
    return blurred(128, 128, 40, 22, "white", 0.9)


@sprite(256, 256)
def halo():
    """Behind a reward. To tint."""
    return blurred(256, 256, 20, 106, "white", 0.95)


@sprite(512, 512)
def rays():
    """Turn slowly behind a reward. To tint."""
    y, x = numpy.mgrid[0:1024, 0:1024] / 512 - 1 + 1 / 1024
    far, turn = numpy.hypot(x, y), numpy.arctan2(y, x) / (2 * math.pi) * 14 % 1
    beam = numpy.clip((0.25 - numpy.abs(turn - 0.5)) * far * 90 + 0.5, 0, 1)
    alpha = beam * numpy.clip(1 - far, 0, 1) ** 0.8 * numpy.clip(far * 6, 0, 1)
    image = Image.fromarray((alpha * 235).astype("uint8"), "L").resize((512, 512), Image.LANCZOS)
    return Image.merge("RGBA", [Image.new("L", (512, 512), 255)] * 3 + [image])


@sprite(256, 256)
def tile(c):
    """Repeats and drifts behind the loading screen."""
    for x, y, turn in ((64, 64, 0.2), (192, 192, -0.2)):
        polygon(c, star(0.8, 7), x, y, 46, soft=6)
        paint(c, "white", 0.16)
        c.set_operator(cairo.OPERATOR_CLEAR)
        circle(c, x, y, 28)
        paint(c, "white")
        c.set_operator(cairo.OPERATOR_OVER)
        polygon(c, star(), x, y, 22, soft=4)
        paint(c, "white", 0.16)
    for x, y in ((192, 64), (64, 192)):
        for i in range(4):
            rounded(c, x - 32 + i * 18, y - 32, 9, 64, 4.5)
        paint(c, "white", 0.13)


@sprite(8, 512)
def sky(c):
    """The ground of the loading screen. Stretches both ways."""
    c.rectangle(0, 0, 8, 512)
    paint(c, ("1D4FBE", "2F80ED", "63C7FF"))


@sprite(8, 64)
def fade_down():
    """Over the lower end of a list that goes on. To tint."""
    image = Image.new("RGBA", (8, 64), "white")
    image.putalpha(Image.linear_gradient("L").resize(image.size))
    return image


def outlined(image, width):
    """The picture in the outline of the text."""
    alpha = numpy.asarray(image)[..., 3]
    wide = numpy.zeros_like(alpha)
    for i in range(40):
        turn = i / 40 * 2 * math.pi
        wide = numpy.maximum(
            wide, numpy.roll(alpha, (round(math.sin(turn) * width), round(math.cos(turn) * width)), (0, 1))
        )
    back = Image.new("RGBA", image.size, tuple(round(f * 255) for f in rgba("outline")[:3]) + (0,))
    back.putalpha(Image.fromarray(wide))
    back.alpha_composite(image)
    return back


def price(name):
    """An icon with an outline, for coloured buttons."""

    def draw():
        canvas = Image.new("RGBA", (256, 256))
        canvas.paste(
            Image.open(f"{ICON_FOLDER}/{name}.png").convert("RGBA").resize((236, 236), Image.LANCZOS), (10, 10)
        )
        return outlined(canvas, 9).resize((128, 128), Image.LANCZOS)

    SPRITES[f"price_{name}"] = draw, 128, 128, None


for name in ("Gem", "Dollar", "EnergyGasoline"):
    price(name)


# --- Writing -------------------------------------------------------------------------------------------------------


def drawn(draw, width, height):
    if not draw.__code__.co_argcount:
        return draw()
    surface = cairo.ImageSurface(cairo.FORMAT_ARGB32, width * SHARP, height * SHARP)
    c = cairo.Context(surface)
    c.scale(SHARP, SHARP)
    draw(c)
    surface.flush()
    pixels = numpy.ndarray((height, SHARP, width, SHARP, 4), "uint8", surface.get_data()).astype("f").mean(axis=(1, 3))
    alpha = pixels[..., 3:]
    colour = numpy.divide(
        pixels[..., 2::-1] * 255, alpha, out=numpy.full((height, width, 3), 255, "f"), where=alpha > 0
    )
    return Image.fromarray(numpy.concatenate([colour, alpha], 2).round().clip(0, 255).astype("uint8"), "RGBA")


def save(image, name):
    path = f"{SPRITE_FOLDER}/{name}.png"
    image.save(path, optimize=True)
    colours = len(image.getcolors(1 << 20) or range(1 << 20))
    if colours > 256:
        subprocess.run(
            ["pngquant", "--force", "--quality", "50-92", "--speed", "1", "--strip", "--output", path, path],
            check=False,
        )


def main():
    os.makedirs(SPRITE_FOLDER, exist_ok=True)
    for name, (draw, width, height, border) in SPRITES.items():
        save(drawn(draw, width, height), name)
    for path in glob.glob(f"{ART}/preview/pictures/*.png"):  # what pictures.py has just taken
        name, image = os.path.basename(path)[:-4], Image.open(path).convert("RGBA")
        save(outlined(image, 6) if name == "finger" else image, name)
        os.remove(path)

    listed = {
        name: dict(size=[width, height], **(dict(border=border) if border else {}))
        for name, (_, width, height, border) in SPRITES.items()
    }
    for path in sorted(glob.glob(f"{SPRITE_FOLDER}/*.png")):
        name = os.path.basename(path)[:-4]
        listed.setdefault(name, dict(size=list(Image.open(path).size)))

    def table(entries):
        return (
            "{\n" + ",\n".join(f"  {json.dumps(key)}: {json.dumps(value)}" for key, value in entries.items()) + "\n }"
        )

    with open(f"{SPRITE_FOLDER}/sprites.json", "w") as file:
        file.write(
            "{\n"
            + ",\n".join(
                f' "{key}": {table(value)}' for key, value in dict(colours=COLOURS, texts=TEXTS, sprites=listed).items()
            )
            + "\n}\n"
        )
    print(
        len(listed),
        "sprites,",
        sum(os.path.getsize(path) for path in glob.glob(f"{SPRITE_FOLDER}/*.png")) // 1024,
        "KB",
    )


if __name__ == "__main__":
    main()
