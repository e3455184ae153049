"""Pictures of people, props and icons: `blender -b --python preview.py -- [characters clips props icons]`."""
import os
import sys

import bpy
import numpy

sys.path.append(os.path.dirname(os.path.abspath(__file__)))
from kit import ICON_FOLDER, MODELS, Node, PREVIEW_FOLDER, arguments, box, build, inside
from studio import clear, daylight, picture, show
import characters as people
import goods  # for its models
import props

CAST = (
    "warden prisoner_1 prisoner_2 prisoner_3 prisoner_4 prisoner_5 prisoner_6 cleaner registrator worker nurse".split()
)


def put(name, x=0, y=0, turn=0, clip=None, time=0, z=0, **holding):
    show(build(name), (x, y, z), turn, clip, time, **{node: build(held) for node, held in holding.items()})


def floor(colour, wide, deep, x=0, y=0):
    ground = Node("ground")
    with inside(ground):
        box(colour, (x, y, -0.1), (wide, deep, 0.16), 0)
    show(ground)


def characters():
    """The cast from the game's camera and, larger, from the front."""
    clear()
    for i, name in enumerate(CAST):
        put(name, (i % 6 + i // 6 * 0.5) * 1.15, -(i // 6) * 2.2, 14, "Idle", i * 0.09)
    floor("slate", 40, 40)
    daylight()
    picture(f"{PREVIEW_FOLDER}/characters.jpg", 1600, 900, 42, focus=(3.0, -1.3, 0.75), span=7.6)


def clips():
    """Every clip, with the thing it is made for."""
    clear()
    acts = [
        ("warden", "Idle", 0, {}, None),
        ("warden", "Walk", 0.0, {}, None),
        ("warden", "Walk", 0.25, {}, None),
        ("warden", "Run", 0.02, {}, None),
        ("worker", "CarryIdle", 0, dict(carry="pot"), None),
        ("warden", "CarryWalk", 0.1, dict(carry="towel"), None),
        ("warden", "Hammer", 0.25, dict(grip="hammer_2"), None),
        ("warden", "Hammer", 0.45, dict(grip="hammer_2"), "boards_pile"),
        ("warden", "Flamethrower", 0.2, dict(grip="flamethrower"), None),
        ("prisoner_3", "Photo", 0, dict(carry="number_board"), None),
        ("prisoner_1", "Rest", 0, {}, "cell_bed"),
        ("prisoner_4", "Sit", 0, {}, "bench"),
        ("prisoner_5", "Eat", 0.5, dict(grip="spoon"), "bench"),
        ("prisoner_6", "Shower", 0.1, {}, "shower_cabin"),
        ("prisoner_2", "TrainBar", 0.1, {}, "gym_bar"),
        ("prisoner_2", "TrainBar", 0.5, {}, "gym_bar"),
        ("prisoner_5", "TrainBench", 0.5, {}, "gym_bench"),
        ("nurse", "MedAid", 0.1, {}, None),
        ("prisoner_4", "Sick", 0.3, {}, None),
        ("cleaner", "Clean", 0.2, dict(grip="mop"), None),
        ("worker", "Work", 0.2, dict(grip="hammer_1"), None),
        ("prisoner_3", "Cheer", 0.18, {}, None),
        ("prisoner_3", "Cheer", 0.42, {}, None),
        ("registrator", "Idle", 0, {}, None),
        ("registrator", "Walk", 0.5, {}, None),
    ]
    for i, (who, clip, time, holding, thing) in enumerate(acts):
        x, y, turn = i % 5 * 2.3, -(i // 5) * 3, 30
        put(who, x, y, turn, clip, time, **holding)
        if thing == "boards_pile":
            put(thing, x + 0.45, y - 0.85, 20)
        elif thing:
            put(thing, x, y, turn, "Press" if thing == "gym_bench" else None, time)
    floor("slate", 60, 60)
    daylight()
    picture(f"{PREVIEW_FOLDER}/clips.jpg", 1500, 1500, 50, focus=(4.6, -6.0, 0.6), span=12.8)


def things():
    """Every prop at its true size."""
    clear()
    small = "hammer_1 hammer_2 hammer_3 hammer_4 mop flamethrower number_board spoon money_pile gem arrow".split()
    own = [name for name, draw in MODELS.items() if draw.__module__ == "props"]
    large = [name for name in own if name not in (*small, "bus", "gate")]
    for i, name in enumerate(large):
        put(name, i % 9 * 2.7, -(i // 9) * 3.2, 22)
    rows = (len(large) + 8) // 9
    for i, name in enumerate(small):
        put(name, i * 1.55, -rows * 3.2 + 0.3, 25, z=0.3)
    put("gate", 3, -rows * 3.2 - 4, 12)
    put("bus", 12, -rows * 3.2 - 4, 70)
    floor("slate", 90, 90)
    daylight()
    picture(f"{PREVIEW_FOLDER}/props.jpg", 1800, 1500, 50, focus=(10.8, -rows * 1.6 - 2.6, 0), span=24.5)


def icons():
    """All icons on one sheet."""
    files = sorted(os.listdir(f"{ICON_FOLDER}"))
    columns, cell = 12, 140
    rows = -(-len(files) // columns)
    sheet = numpy.ones((rows * cell, columns * cell, 4), "f")
    sheet[..., :3] = 0.20, 0.42, 0.78
    for i, name in enumerate(files):
        image = bpy.data.images.load(f"{ICON_FOLDER}/{name}")
        image.scale(cell - 16, cell - 16)
        pixels = numpy.array(image.pixels[:], "f").reshape(cell - 16, cell - 16, 4)
        top, left = (rows - 1 - i // columns) * cell + 8, i % columns * cell + 8
        place, alpha = sheet[top : top + cell - 16, left : left + cell - 16], pixels[..., 3:]
        place[..., :3] = place[..., :3] * (1 - alpha) + pixels[..., :3] * alpha
    image = bpy.data.images.new("icons", columns * cell, rows * cell)
    image.pixels = sheet.ravel().tolist()
    image.filepath_raw, image.file_format = f"{PREVIEW_FOLDER}/icons.jpg", "JPEG"
    os.makedirs(PREVIEW_FOLDER, exist_ok=True)
    image.save()


if __name__ == "__main__":
    for name, draw in dict(characters=characters, clips=clips, props=things, icons=icons).items():
        if name in arguments() or not arguments():
            draw()
