"""Portraits and other 3D pictures for the interface: `blender -b --python pictures.py -- [NAME ...]`.

They wait in preview/pictures until sprites.py finishes them and moves them into content/sprites/ui.
"""
import json
import os
import sys

sys.path.append(os.path.dirname(os.path.dirname(os.path.abspath(__file__))))
import kit
import rooms  # for its models
import stations  # for its models
import vehicles  # for its models
import wild  # for its models
from kit import Node, PREVIEW_FOLDER, arguments, build, inside
from studio import clear, picture, show, soft_light
from icons import flame, subject
from preview import put

PICTURES = {}  # name -> (function that draws, size, where the camera stands)


def picture_of(size, **camera):
    """Decorator: the function builds the subject of a transparent picture."""

    def add(draw):
        PICTURES[draw.__name__] = draw, size, camera
        return draw

    return add


@picture_of((900, 800), tilt=9, turn=0, focus=(0, 0, 1.04), span=3.62)
def title_cast():
    """The warden and his guests, for the loading screen."""
    put("warden", 0, -0.9, 6, "Idle", 0.2)
    put("prisoner_2", -0.76, -0.3, 16, "Idle", 0.5)
    put("prisoner_6", 0.78, -0.3, -16, "Idle", 0.3)
    put("prisoner_1", -1.42, 0.35, 24, "Cheer", 0.16)
    put("prisoner_4", 1.42, 0.35, -22, "Cheer", 0.16)
    put("prisoner_3", -0.62, 1.3, 8, "Cheer", 0.4)
    put("prisoner_5", 0.66, 1.3, -8, "Cheer", 0.4)


@picture_of((960, 400), tilt=34, turn=18, focus=(0.1, 0, 0.8), span=9.8)
def expedition():
    """The truck on its way, for the head of the expedition popup."""
    for x in range(-14, 15, 2):
        for y in range(-8, 17, 2):
            put("floor_road" if y == 0 else "floor_yard", x, y, 90 if y == 0 else 0)
    put("expedition_car_2", 0, 0, 0)
    for x, y, name in (
        (-4.2, 2.8, "rock"),
        (4.4, 3.1, "rock"),
        (-2.6, 4.4, "barrel"),
        (-2.0, 4.0, "barrel"),
        (3.1, 4.6, "crate"),
        (2.3, 4.2, "crate"),
        (0.2, 4.6, "boards_pile"),
        (-5.6, 5, "tree"),
        (5.6, 5.4, "tree"),
        (-4, -2.6, "bush"),
        (4.6, -2.4, "rock"),
        (-7, 2, "rock"),
        (7, 1.9, "bush"),
    ):
        put(name, x, y, x * 40)


def dump(level, theme, *props):
    """A look at the dump of that id, for the map's card: its ground and fence, and what tells it from the others."""

    @picture_of((645, 269), tilt=36, turn=12, focus=(0.2, 0.6, 0.9), span=12.6)
    def draw():
        for x in range(-14, 15, 2):
            for y in range(-8, 17, 2):
                put(f"{theme}_ground", x, y, (x * 3 + y) // 2 % 4 * 90)
            put(f"{theme}_border", x, 4.4)
        for x, y, turn, name in props:
            own = f"{theme}_{name}"
            put(own if own in kit.MODELS else name, x, y, turn)

    PICTURES[level] = PICTURES.pop("draw")


dump(
    "Expedition_1",
    "scrapyard",
    (-3.4, 1, 14, "robot"),
    (0, 1.6, 0, "bathtub"),
    (3.2, 1.2, -14, "fridge"),
    (-1.5, -1.6, 30, "bicycle"),
    (2.2, -1.5, 0, "rubble_crate_1"),
    (5.6, 0.6, 0, "stove"),
    (-5.8, 0.8, 0, "bin"),
)
dump(
    "Expedition_2",
    "timber",
    (-3.2, 1, 12, "beaver"),
    (0.6, 1.4, 0, "saw"),
    (4, 0.8, -14, "horse"),
    (-1, -1.6, 0, "rubble_log_pile_1"),
    (-5.9, 0.4, 0, "stumps"),
)
dump(
    "Expedition_3",
    "bottles",
    (-2.8, 0.8, 10, "ship"),
    (2.6, 1, -10, "igloo"),
    (0.4, -1.6, 0, "rubble_crate_1"),
    (5.6, 0.6, 0, "ketchup"),
)
dump(
    "Expedition_4",
    "tyres",
    (-3, 0.8, 10, "caterpillar"),
    (2.4, 1, -10, "kart"),
    (0, -1.6, 0, "rubble_tyre_stack_1"),
    (5.4, 0.8, 0, "podium"),
)
dump(
    "Expedition_5",
    "laundry",
    (-3, 1, 10, "giant"),
    (0.4, 1.2, 0, "iron"),
    (3.4, 0.8, -10, "socks"),
    (-0.4, -1.6, 0, "basket"),
)
dump(
    "Expedition_6",
    "meadow",
    (-3.2, 1.4, 10, "windmill"),
    (0.2, 1, 0, "scarecrow"),
    (3, 0.8, -10, "hay"),
    (1, -1.6, 0, "mole"),
    (5.6, 0.8, 0, "tree"),
)
dump(
    "Expedition_7",
    "cars",
    (-3.2, 0.8, 10, "camper"),
    (1.4, 1.2, -8, "upright"),
    (4.6, 0.8, -10, "tower"),
    (0, -1.6, 0, "doors"),
)
dump(
    "Expedition_8",
    "charred",
    (-3, 1.2, 10, "giant"),
    (0.4, 0.4, 0, "campfire"),
    (3.2, 1, -10, "nest"),
    (5.6, 0.6, 0, "tree"),
    (1.6, -1.6, 0, "log"),
)
dump(
    "Expedition_9",
    "containers",
    (-3, 1, 10, "home"),
    (1.8, 1, -8, "forklift"),
    (4.8, 0.8, -10, "gull"),
    (-0.2, -1.6, 0, "anchor"),
)
dump(
    "Expedition_10",
    "rubber",
    (-2.6, 0.8, 10, "duck"),
    (1.4, 1, -8, "cactus"),
    (3.8, 0.8, -10, "boots"),
    (0.6, -1.5, 0, "ball"),
    (5.8, 0.8, 0, "plunger"),
)
dump(
    "Expedition_11",
    "heap",
    (-3, 1.2, 10, "throne"),
    (0.2, 1.2, 0, "piano"),
    (3.4, 1, -10, "bear"),
    (5.8, 0.8, 0, "rocket"),
    (0.4, -1.6, 0, "rubble_scrap_heap_1"),
)


@picture_of((420, 420), tilt=10, turn=0)
def level_badge():
    """The text of the level lies on its blue middle."""
    badge = Node("badge")
    with inside(badge):
        kit.plate("gold", "badge", (0, 0.05, 0), 2.2, 0.3, 0.07)
        kit.cyl("yellow", (0, -0.1, 0), 0.8, 0.1, 0.03, rot=(90, 0, 0), sides=16)
        kit.cyl("royal", (0, -0.14, 0), 0.68, 0.1, 0.02, rot=(90, 0, 0), sides=16)
    show(badge)


@picture_of((256, 256), tilt=10, turn=24, focus=(0, 0, 1.44), span=0.8)
def photo_camera():
    """Without most of its tripod, to be read in a small ring."""
    put("photo_camera")


def swaps_of(view):
    """The colours that a template's `ModelView` swaps, as names of the palette."""
    swaps = {swap["From"][1:]: swap["To"][1:] for swap in view.get("colorSwaps", [])}
    kit.PALETTE.update({code: code for code in swaps.values()})
    return swaps


def recolour(node, swaps):
    for part in node.all():
        part.corners = [(p, n, swaps.get(kit.PALETTE[colour], colour)) for p, n, colour in part.corners]
    return node


def template(path):
    with open(f"{os.path.dirname(kit.ART)}/content/templates/{path}.json") as file:
        return json.load(file)


TRADES = "lumberjack blacksmith metal_worker cork_maker tape_maker loader driller pipe_fitter courier pit_miner winder".split()


def portrait(name, model=None, skin=None):
    """`skin` is the template whose colours the model wears."""
    tall = name in ("warden", "chef", "prisoner_11", "prisoner_19", "tape_maker")  # their hats and hair

    @picture_of((256, 256), tilt=7, turn=10, focus=(0, 0, 1.34 if tall else 1.2), span=1.5 if tall else 1.3)
    def draw():
        swaps = swaps_of(template(skin)["children"]["Model"]["ModelView"]) if skin else {}
        show(recolour(build(model or name), swaps), (0, 0, 0), 0, "Idle", 0.1)

    PICTURES[f"portrait_{name}"] = PICTURES.pop("draw")


for name in "warden worker cleaner nurse registrator chef pharmacist".split() + TRADES:
    portrait(name)
for number in range(1, 21):
    portrait(f"prisoner_{number}")
for name in ("Plumber", "Oilman", "Miner"):
    portrait(name.lower(), "worker", f"Prison/Templates/Characters/{name}")


def thing(name, *parts):
    """A group of props, seen as the icons are."""

    def draw():
        for part, x, y, z, turn in parts:
            put(part, x, y, turn, z=z)

    PICTURES[name] = draw, (256, 256), dict(tilt=30, turn=24)


thing("shower", ("shower_cabin", 0, 0, 0, 0))
thing("gym", ("gym_bench", 0, 0, 0, 0))
thing("canteen", ("canteen_counter", 0, 0, 0, 0))
thing("washer", ("robe_washer_1", 0, 0, 0, 0))
thing("robe_shelf", ("shelf_robes", 0, 0, 0, 0))
thing("safe", ("office_safe_3", 0, 0, 0, 0))
thing("bed_1", ("cell_bed", 0, 0, 0, 0))
for furniture in ("washroom", "table_corner", "television"):
    for look in (1, 2, 3):
        thing(f"{furniture}_{look}", (f"{furniture}_{look}", 0, 0, 0, 0))
for building, model in (
    ("workshop", "workshop_2"),
    ("radio_tower", "radio_tower_2"),
    ("air_drop", "air_drop"),
    ("mine", "mine_2"),
    ("workbench", "workbench_2"),
    ("expedition_car", "expedition_car_2"),
    ("caravan_hub", "caravan_hub"),
):
    thing(building, (model, 0, 0, 0, 0))
for car in ("truck", "tank", "supplies", "cargo", "radio"):
    for part in (1, 2, 3):  # its first model is the wreck
        thing(f"caravan_{car}_{part}", (f"caravan_{car}_{part + 1}", 0, 0, 0, -25))

for level in (1, 2, 4):

    def hammer(level=level):
        node = Node("hammer")
        with inside(node):
            subject(f"hammer_{level}", 2.9, rot=(-125, 0, 90))
        show(node)

    PICTURES[f"hammer_{level}"] = hammer, (256, 256), dict(tilt=10, turn=14)


def tool_of(name):
    """The model of a tool's template in the game, in the colours that the template swaps in."""
    view = template(f"Shared/Templates/CharactersPlayerTools{name}")["ModelView"]
    return os.path.basename(view["model"])[:-4], swaps_of(view)


def tool(model, swaps={}, size=2.9, rot=(-125, 0, 90)):
    node = Node("tool")
    with inside(node):
        subject(model, size, rot=rot)
    show(recolour(node, swaps))


PICTURES["tool_0"] = lambda: tool("baton"), (256, 256), dict(tilt=10, turn=14)
for level in range(1, 14):
    PICTURES[f"tool_{level}"] = lambda level=level: tool(*tool_of(f"Hammer{level}")), (256, 256), dict(tilt=10, turn=14)
PICTURES["tool_flamethrower"] = lambda: tool("flamethrower", rot=(-25, 0, 90)), (256, 256), dict(tilt=14, turn=14)

for kind in "crate log_pile scrap_heap barrel sofa tyre_stack rack wrecked_car container thorns chest".split():
    PICTURES[f"rubble_{kind}"] = lambda kind=kind: put(f"rubble_{kind}_1"), (192, 192), dict(tilt=28, turn=24)

for name, colours in dict(red={}, blue=dict(red="blue", orange="sky", yellow="white")).items():

    def fire(colours=colours):
        node = Node("fire")
        with inside(node):
            flame()
        node.corners = [(p, n, colours.get(colour, colour)) for p, n, colour in node.corners]
        show(node)

    PICTURES[f"fire_{name}"] = fire, (128, 128), dict(tilt=10, turn=14)


@picture_of((720, 440), tilt=16, turn=0)
def booster_hammer():
    """The warden breaks a crate with the golden hammer."""
    show(build("warden"), (-0.9, 0, 0), 58, "Hammer", 0.2, grip=build("hammer_4"))
    put("rubble_crate_2", 0.75, -0.1, 24)
    put("rubble_log_pile_1", 1.7, 1.1, -14)
    put("rubble_barrel_1", -2.1, 0.9, 10)
    for index, (x, z, turn) in enumerate(((0.45, 1.3, 30), (1.05, 1.55, 120), (1.5, 1.15, 75), (0.75, 1.8, 160))):
        show(build(f"shard_wood_{index % 3 + 1}"), (x, -0.5, z), turn, size=1.7)


@picture_of((720, 440), tilt=16, turn=0)
def booster_flamethrower():
    """The warden burns a hedge."""
    put("warden", -1.3, 0, 62, "Flamethrower", 0.2, grip="flamethrower")
    put("rubble_thorns_2", 1, -0.5, 10)
    put("rubble_thorns_1", 1.5, 0.7, -8)
    for x, y, z, size in ((0.15, -0.8, 0.55, 0.6), (0.75, -0.7, 0.4, 1.1), (1.45, -0.4, 0.35, 1.4)):
        show(build("fire"), (x, y, z), x * 70, size=size)


@picture_of((256, 256), tilt=10, turn=-12)
def finger():
    """A glove that points up, for the tutorial."""
    hand = Node("finger")
    with inside(hand):
        kit.box("ash", (0, 0, 0), (0.92, 0.44, 0.86), 0.17)
        kit.tube("ash", [(-0.29, -0.02, 0.2), (-0.29, -0.04, 1.12)], 0.165, sides=8)
        kit.ball("ash", (-0.29, -0.04, 1.12), 0.165)
        for i in range(3):
            kit.ball("ash", (-0.02 + i * 0.235, -0.1, 0.42 - i * 0.06), (0.135, 0.2, 0.2))
        kit.tube("ash", [(-0.3, -0.12, -0.2), (-0.62, -0.2, 0.22)], 0.14, sides=8)
        kit.ball("ash", (-0.62, -0.2, 0.22), 0.14)
        kit.box("royal", (0, 0, -0.6), (1.06, 0.56, 0.4), 0.1)
        kit.box("gold", (0, 0, -0.42), (1.09, 0.59, 0.1), 0.03)
    show(hand)


thing("gems_1", *[("gem", x, y, 0, x * 90) for x, y in ((-0.3, 0), (0.3, 0.1), (0, -0.38))])
thing(
    "gems_2",
    *[
        ("gem", x, y, z, x * 90)
        for x, y, z in (
            (-0.62, 0.1, 0),
            (0, 0.2, 0),
            (0.62, 0.1, 0),
            (-0.32, -0.34, 0),
            (0.32, -0.34, 0),
            (-0.28, 0.05, 0.36),
            (0.3, 0.05, 0.36),
        )
    ],
)
thing(
    "gems_3",
    ("crate", 0, 0, 0, 0),
    *[
        ("gem", x, y, z, x * 90)
        for x, y, z in (
            (-0.3, 0.22, 0.62),
            (0.3, 0.22, 0.62),
            (-0.26, -0.22, 0.62),
            (0.28, -0.22, 0.62),
            (0, 0, 0.9),
            (-0.85, -0.5, 0),
            (-0.4, -0.8, 0),
            (0.8, -0.6, 0),
        )
    ],
)
thing("money_1", ("money_pile", 0, 0, 0, 0))
thing("money_2", *(("money_pile", 0, 0, z, turn) for z, turn in ((0, 0), (0.19, 180), (0.38, 8))))
thing("money_3", ("safe", 0, 0.35, 0, 0), ("money_pile", -0.5, -0.55, 0, 6), ("money_pile", 0.46, -0.6, 0, -8))


def figure(name, model, clip):
    """A whole person, who looks to the right, for the tutorial's little scenes."""

    @picture_of((256, 256), tilt=12, turn=0, focus=(0, 0, 0.9), span=2.05)
    def draw():
        put(model, 0, 0, 48, clip, 0.2)

    PICTURES[name] = PICTURES.pop("draw")


figure("figure_warden", "warden", "CarryWalk")
figure("figure_worker", "worker", "CarryWalk")


@picture_of((320, 320), tilt=30, turn=24)
def sleeper():
    put("cell_bed")
    put("prisoner_2", 0, 0, 0, "Rest", 0.2)


def render(name):
    draw, size, camera = PICTURES[name]
    clear()
    draw()
    soft_light()
    is_view = name.lower().startswith("expedition")
    picture(f"{PREVIEW_FOLDER}/pictures/{name}.png", *size, samples=64, clear_sky=not is_view, **camera)


if __name__ == "__main__":
    kit.detail = 4
    for name in arguments() or PICTURES:
        render(name)
