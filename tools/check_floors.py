"""Checks that no file includes a room above its own, and that none looks up a service in the middle of a function.

The rooms stand in order in src/floors.txt.

Usage: python3 tools/check_floors.py SOURCE_FOLDER [STAMP_FILE]
"""

import re
import sys
from pathlib import Path

INCLUDE = re.compile(r'^#include "([^"]+)"', re.MULTILINE)
LOOK_UP = re.compile(r"\w*Inject<[^;()]*>\(\)\s*->")
FOR_TESTS = re.compile(r"Fake.*|.*(Test|Fixture)")

WAYS_OUT = """A file includes only its own room and those that stand before it in src/floors.txt. The ways out:
  - move the class to the room where it belongs;
  - declare a small interface in the lower room, and let the container fill it;
  - make two rooms that truly need each other one.
A service is found when its user is made, or a fault in the wiring would show only in play. Make the Inject a member."""


def read_rooms(source):
    lines = (source / "floors.txt").read_text().splitlines()
    return [line for line in lines if line and not line.startswith("#")]


def code_files(source):
    return sorted(file for file in source.rglob("*") if file.suffix in (".h", ".cpp"))


def faults(source):
    rooms = read_rooms(source)

    def height(path):
        return next(
            (index for index, room in enumerate(rooms) if path.startswith(room + "/")),
            None,
        )

    for file in code_files(source):
        path = file.relative_to(source).as_posix()
        own = height(path)
        if own is None:
            yield f"src/{path} lies in no room."
        elif not FOR_TESTS.fullmatch(file.stem):
            code = file.read_text()
            for included in INCLUDE.findall(code):
                if (other := height(included)) is not None and other > own:
                    yield f"src/{path} includes {included}, but {rooms[other]} lies above {rooms[own]}."
            for look_up in LOOK_UP.findall(code):
                yield f"src/{path} has {look_up} in a function."


def write_stamp(stamp, source):
    """Beside it lies a makefile that tells the build when to check again. The folders stand for files that are new."""
    files = code_files(source)
    inputs = [source / "floors.txt", *files, *sorted({file.parent for file in files})]
    paths = [str(path).replace(" ", "\\ ") for path in (stamp, *inputs)]
    stamp.with_suffix(".d").write_text(f"{paths[0]}: {' '.join(paths[1:])}\n")
    stamp.touch()


if __name__ == "__main__":
    if len(sys.argv) not in (2, 3):
        sys.exit(__doc__)
    source, *stamps = (Path(argument).absolute() for argument in sys.argv[1:])
    if found := list(faults(source)):
        sys.exit("\n".join([*found, WAYS_OUT]))
    for stamp in stamps:
        write_stamp(stamp, source)
