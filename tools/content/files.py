"""Reading the content and writing what is made from it."""
import json
import os
from difflib import get_close_matches
from pathlib import Path

AUTHORED = Path(__file__).resolve().parents[2] / "content"


class ContentError(Exception):
    """A fault of the content. Its text names the file, the place, and what would fit."""


def suggest(unknown, known):
    known = sorted(known)
    if len(known) <= 6:
        return f"There is: {', '.join(known) or 'nothing'}."
    return f"Closest: {', '.join(get_close_matches(unknown, known, n=3, cutoff=0))}."


def refuse_repeated_members(pairs):
    members = {}
    for name, value in pairs:
        if name in members:
            raise ValueError(f"'{name}' stands twice in one object")
        members[name] = value
    return members


class Content:
    """The authored files, and those derived so far, by their paths inside the content, as the game will see them."""

    def __init__(self, folder=AUTHORED):
        self.folder = Path(folder)
        self.authored = set()
        self.derived = {}
        self.inputs = set()  # what the build must watch: a new or removed file changes its folder
        for below, _, names in os.walk(self.folder):
            self.inputs.add(Path(below))
            self.authored.update((Path(below) / name).relative_to(self.folder).as_posix() for name in names)

    def exists(self, path):
        return path in self.authored or path in self.derived

    def list(self, prefix):
        return sorted(path for path in (*self.authored, *self.derived) if path.startswith(prefix))

    def read(self, path):
        if path in self.derived:
            return self.derived[path]
        if path not in self.authored:
            raise ContentError(f"The content has no file '{path}'. {suggest(path, self.authored)}")
        self.inputs.add(self.folder / path)
        try:
            return json.loads(
                (self.folder / path).read_text("utf-8"),
                object_pairs_hook=refuse_repeated_members,
            )
        except ValueError as error:
            raise ContentError(f"{path}: {error}") from None

    def add(self, path, data):
        if path in self.authored:
            raise ContentError(f"{path}: The build derives this file, and an authored one would hide it.")
        self.derived[path] = data


def write_files(folder, texts, record):
    """Touches only the files that change, and removes those that the last run wrote and this one does not.

    The file `record` remembers them, for other tools write into the same folder.
    """
    for name in record.read_text().splitlines() if record.exists() else []:
        if name not in texts:
            (folder / name).unlink(missing_ok=True)
    for name, text in texts.items():
        file = folder / name
        if not file.exists() or file.read_text("utf-8") != text:
            file.parent.mkdir(parents=True, exist_ok=True)
            file.write_text(text, "utf-8")
    record.write_text("".join(name + "\n" for name in sorted(texts)))
