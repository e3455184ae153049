import tempfile
import unittest
from pathlib import Path

from check_floors import faults


class FloorsTest(unittest.TestCase):
    def test_only_tests_may_look_upward_and_look_up_a_service_in_a_function(self):
        wine, tile = '#include "Game/Cellar/Wine.h"', '#include "Game/Roof/Tile.h"'
        cases = [
            ("Game/Roof/Tile.cpp", wine, []),
            ("Game/Cellar/Racks/Rack.h", wine, []),
            ("Game/Cellar/WineTest.cpp", tile, []),
            ("Game/Cellar/FakeWine.h", tile, []),
            (
                "Game/Cellar/Wine.h",
                tile,
                ["src/Game/Cellar/Wine.h includes Game/Roof/Tile.h, but Game/Roof lies above Game/Cellar."],
            ),
            ("Game/Roofs/Tile.h", wine, ["src/Game/Roofs/Tile.h lies in no room."]),
            ("Game/Roof/Tile.cpp", "Inject<Wine> _wine;\nRef<Wine> _own = *Inject<Wine>();", []),
            ("Game/Roof/TileTest.cpp", "Inject<Wine>()->Pour();", []),
            (
                "Game/Roof/Tile.cpp",
                "void Drip() { RootInject<Wine>()->Pour(); }",
                ["src/Game/Roof/Tile.cpp has RootInject<Wine>()-> in a function."],
            ),
        ]
        for path, code, expected in cases:
            with self.subTest(path), tempfile.TemporaryDirectory() as folder:
                source = Path(folder)
                (source / "floors.txt").write_text("# From the bottom.\nGame/Cellar\n\nGame/Roof\n")
                (source / path).parent.mkdir(parents=True)
                (source / path).write_text(code + "\n")

                self.assertEqual(list(faults(source)), expected)
