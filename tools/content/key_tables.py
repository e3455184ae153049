"""Headers that give the keys of the content a name in the code.

Each table is a header of its own, and so is each entry of the `ResourceMap`: new content recompiles only its readers.
"""
import re
from itertools import takewhile
from pathlib import PurePosixPath

import marks
from files import ContentError

NOTICE = "// Written by tools/content. Change the content, not this file.\n#pragma once\n"
ASSET_TYPES = {"templates": "Template", "sprites": "Sprite", "sounds": "AudioMixer"}


def identifier(name, table):
    if not re.fullmatch(r"[A-Za-z]\w*", name, re.ASCII):
        raise ContentError(
            f"'{name}' becomes a constant of {table}: begin with a letter, go on with letters, digits, _."
        )
    return name


def constants(table, values, name_of=str, array="All"):
    names = [identifier(name_of(value), table) for value in values]
    lines = [f'inline constexpr const char* {name} = "{value}";' for name, value in zip(names, values)]
    if array:
        lines.append(f"\ninline constexpr std::array<const char*, {len(names)}> {array}{{{', '.join(names)}}};")
    return f"\nnamespace Game::{table} {{\n\n" + "\n".join(lines) + f"\n\n}} // namespace Game::{table}\n"


def tables(content, plan):
    keys = content.read("keys.json")
    last_text = keys["LastTextOfLocalizationKeys"]
    labels = sorted(content.read("catalogue.json"))
    load_labels = [label for label in labels if label.startswith("Load_")]
    plain = marks.key_tables(content) | {"TutorialLines": content.read("sections/Tutorials.json")["Lines"]}
    return {table: constants(table, values) for table, values in plain.items()} | {
        "AdsPlacements": "".join(
            constants(
                "AdsPlacements",
                values,
                lambda value: value.removeprefix("ad_").upper(),
                array,
            )
            for array, values in keys["AdsPlacements"].items()
        ),
        "LevelIds": constants("LevelIds", plan.level_ids() + ["Any_Expedition"], str.upper),
        "LabelMap": constants(
            "LabelMap",
            [label for label in labels if label not in load_labels],
            array=None,
        )
        + constants("LabelMap::Load", load_labels, lambda label: label.removeprefix("Load_")),
        "LocalizationKeys": constants(
            "LocalizationKeys",
            [
                *takewhile(lambda key: key != last_text, content.read("texts/en.json")),
                last_text,
            ],
            array=None,
        ),
    }


def resources(content):
    """By group and key the path of each template that lies right in a folder of a label, and of what keys.json names."""
    found = {}
    for label, folders in content.read("catalogue.json").items():
        for path in content.list("templates/"):
            file = PurePosixPath(path)
            if file.suffix == ".json" and f"{file.parent}/" in folders and label.startswith("Load_"):
                found[label.removeprefix("Load_"), file.stem] = path
    for group, entries in content.read("keys.json")["ResourceMap"].items():
        found |= {(group, key): path for key, path in entries.items()}
    return found


def resource_header(group, key, path):
    asset = ASSET_TYPES[path.partition("/")[0]]
    return f"""{NOTICE}
#include "Toolkit/AssetResources/AssetLink.h"

namespace Engine {{
class {asset};
}}

namespace Game::ResourceMap::{group} {{
inline const AssetResources::AssetLink<Engine::{asset}> {identifier(key, f"ResourceMap ({path})")}{{"{path}"}};
}}
"""


def headers(content, plan):
    """Their texts, by the paths under which they are included."""
    found = {
        f"Game/Keys/{table}.h": f"{NOTICE}\n#include <array>\n{text}" for table, text in tables(content, plan).items()
    }
    for (group, key), path in resources(content).items():
        found[f"Game/ResourceMap/{group}/{key}.h"] = resource_header(group, key, path)
    return found
