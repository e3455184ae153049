"""Derives sections, levels and key tables from the content, and checks them. See docs/content.md.

Usage: python3 tools/content BUILD_FOLDER
"""
import json
import sys
from pathlib import Path

import checks
import key_tables
import sections
from files import Content, ContentError, write_files


def write_dependencies(file, target, content):
    """Tells the build when to run this again, in the form of a makefile."""
    inputs = sorted(content.inputs) + sorted(Path(__file__).resolve().parent.rglob("*.py"))
    paths = [str(path).replace(" ", "\\ ") for path in (target, *inputs)]
    file.write_text(f"{paths[0]}: {' '.join(paths[1:])}\n")


def run(build):
    content = Content()
    plan = sections.derive_all(content)
    if faults := checks.faults(content):
        raise ContentError("\n".join(faults))

    derived = {path: json.dumps(data, ensure_ascii=False, indent=1) + "\n" for path, data in content.derived.items()}
    files = {"generated/" + path: text for path, text in derived.items()}
    files |= {"include/" + path: text for path, text in key_tables.headers(content, plan).items()}

    build.mkdir(parents=True, exist_ok=True)
    write_files(build, files, build / "content.list")
    write_dependencies(build / "content.d", build / "content.list", content)


if __name__ == "__main__":
    if len(sys.argv) != 2 or sys.argv[1].startswith("-"):
        sys.exit(__doc__)
    try:
        run(Path(sys.argv[1]).absolute())
    except ContentError as error:
        sys.exit(f"The content has faults:\n{error}")
