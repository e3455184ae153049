import tempfile
import unittest
from pathlib import Path

from check_floors import faults


class FloorsTest(unittest.TestCase):
    def test_only_tests_may_look_upward(self):
        cases = [
            ("Game/Roof/Tile.cpp", "Game/Cellar/Wine.h", []),
            ("Game/Cellar/Racks/Rack.h", "Game/Cellar/Wine.h", []),
            ("Game/Cellar/WineTest.cpp", "Game/Roof/Tile.h", []),
            ("Game/Cellar/FakeWine.h", "Game/Roof/Tile.h", []),
            (
                "Game/Cellar/Wine.h",
                "Game/Roof/Tile.h",
                ["src/Game/Cellar/Wine.h includes Game/Roof/Tile.h, but Game/Roof lies above Game/Cellar."],
            ),
            (
                "Game/Roofs/Tile.h",
                "Game/Cellar/Wine.h",
                ["src/Game/Roofs/Tile.h lies in no room."],
            ),
        ]
        for path, included, expected in cases:
            with self.subTest(path), tempfile.TemporaryDirectory() as folder:
                source = Path(folder)
                (source / "floors.txt").write_text("# From the bottom.\nGame/Cellar\n\nGame/Roof\n")
                (source / path).parent.mkdir(parents=True)
                (source / path).write_text(f'#include "{included}"\n')

                self.assertEqual(list(faults(source)), expected)
