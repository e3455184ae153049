"""Finds content that nothing names, so that the game does not ship it and load it, and components that nothing has.

It reads all the code, so the tests run it and not the build.
"""
import json
import re
from fnmatch import fnmatch

import key_tables
from files import AUTHORED

ASSET_FOLDERS = ("animators/", "models/", "sounds/", "sprites/", "templates/")
FILE = re.compile(r"(?:animators|models|sounds|sprites|templates)/[\w/-]+\.\w+")
# A template may also be named without its first folder and its ending.
SHORT_TEMPLATE = re.compile(r'"([A-Z]\w*/[\w/]+)"')
TEST_FILE = re.compile(r"^Fake|(Test|Fixture)\.\w+$")

KEPT = (
    # The builders take these when the plan has a wall of an odd length.
    "models/rooms/*wall*_half.glb",
    # `Theme` and the map's popup put these names together.
    "sprites/ui/sprites.json",
    "sprites/ui/Expedition_*.png",
    # Only phones show it.
    "templates/System/UI/WarningInstructionSetPopup.json",
)

# Sections from the server may still name these.
KEPT_TEXTS = ("place_safe",)

# Whoever needs a new component may find that one of these does it.
KEPT_COMPONENTS = (
    # The prison has no night. tests/Yard shows one.
    "CityLight",
    "CityLightMask",
    "NightLightZone",
    "NightZoneExclude",
    # For the tutorial's PlayEntityBlinkAnimationStep, which no segment has.
    "BlinkAnimationBehaviour",
    # For a level that closes a needs room. In the prison they only open.
    "NeedsRoomBlockedMarkerView",
    # For pooled things that their users turn, or hang onto others by themselves. Today's are placed anew each time.
    "PoolableResetParent",
    "PoolableResetTransform",
)


def read_code(root=AUTHORED.parent):
    """That of the game, and the engine's small level, which is built of the game's content."""
    files = [file for file in (root / "src").rglob("*.[hc]*") if not TEST_FILE.search(file.name)]
    return "\n".join(file.read_text("utf-8") for file in (*files, *(root / "tests/Yard/content").rglob("*.json")))


def _follow_names(content, plan, code):
    """The files that the code and the data lead to, and the words in all of these."""
    data = [
        path
        for path in content.list("")
        if path.endswith(".json") and not path.startswith((*ASSET_FOLDERS, "texts/", "world/"))
    ]
    included = [path for (group, key), path in key_tables.resources(content).items() if f"/{group}/{key}.h" in code]

    found, words = set(), set()
    texts = [code, json.dumps(included)] + [json.dumps(content.read(path)) for path in data]
    while texts:
        text = texts.pop()
        words.update(re.findall(r"\w+", text))
        for path in (*FILE.findall(text), *(f"templates/{name}.json" for name in SHORT_TEMPLATE.findall(text))):
            if path not in found and content.exists(path):
                found.add(path)
                if path.endswith(".json"):
                    texts.append(json.dumps(content.read(path)))
    return found, words


def _used_components(content, code):
    yield from re.findall(r"AddComponent<(\w+)>", code)
    for path in content.list("templates/"):
        yield from re.findall(r'"([A-Z]\w*)(?:#\d+)?":', json.dumps(content.read(path)))


def faults(content, plan, code):
    found, words = _follow_names(content, plan, code)
    for path in sorted(content.authored - found):
        if path.startswith(ASSET_FOLDERS) and not any(fnmatch(path, pattern) for pattern in KEPT):
            yield f"{path}: Nothing names this file. Remove it, and what makes it in art/."

    # Those before are the table `LocalizationKeys`, whose members stay.
    keys = list(content.read("texts/en.json"))
    own_keys = keys[keys.index(content.read("keys.json")["LastTextOfLocalizationKeys"]) + 1 :]
    words.update(f"level_{id}" for id in plan.level_ids())
    for key in own_keys:
        if key not in words and key not in KEPT_TEXTS:
            yield f"texts/en.json: Nothing names the text '{key}'."

    registered = re.findall(r"\w+", " ".join(re.findall(r"^ *RegisterComponent<([^()]*)>\(\)", code, re.MULTILINE)))
    for component in sorted({*registered} - {*_used_components(content, code), *KEPT_COMPONENTS}):
        yield f"No template has a {component}, and no code adds one. Use it, remove it, or list it in unused.py with the reason."
