"""Faults of the content are found and named, and the build is not woken without need."""
import os
import tempfile
import unittest
from pathlib import Path

import checks
import key_tables
import sections
from files import Content, ContentError, write_files
from plan import Plan


class ChangedContent(Content):
    """The shipped content, with one file read differently."""

    def __init__(self, changed, change):
        super().__init__()
        self.changed, self.change = changed, change

    def read(self, path):
        data = super().read(path)
        if path == self.changed:
            self.change(data)
        return data


def faults_of(content):
    try:
        return "\n".join(checks.faults(content, sections.derive_all(content)))
    except ContentError as error:
        return str(error)


class ContentToolTest(unittest.TestCase):
    def test_the_plan_can_be_walked_and_played(self):
        self.assertEqual(list(Plan().faults()), [])

    def test_a_spot_that_even_a_low_wall_hides_is_refused(self):
        def move_the_pile(plan):
            plan["rooms"][0]["spots"]["pile"] = [-4, 0.6]

        self.assertIn("hides the spots [(-4, 0.6)]", faults_of(ChangedContent("world/plan.json", move_the_pile)))

    def test_a_fault_is_named_with_its_place_and_what_would_fit(self):
        cases = [
            ("sections/Mine.base.json", lambda mine: mine.update(IconLink="sprites/icons/ResCoper.png"),
             "sections/Mine.json: IconLink: There is no file 'sprites/icons/ResCoper.png'. "
             "Closest: sprites/icons/ResCopper.png"),
            ("sections/Products.json", lambda shop: shop["Products"][0]["Rewards"][0].update(ID="Gems"),
             "Products[0].Rewards[0].ID: 'Gems' is no item. Closest: Gem"),
            ("sections/General.base.json", lambda general: general.update(NotEnoughTooltipVisibleAfter="chapter_4"),
             "'chapter_4' is no tutorial segment. Closest: show_chapter_4"),
            ("sections/Player.base.json", lambda player: player.update(Speed=9),
             "sections/Player.base.json: 'Speed' is derived by the build."),
            ("sections/Audio.base.json", lambda audio: audio["Sounds"].update(Yodel={}),
             "Sounds.Yodel has no clip in sounds/effects/."),
            ("levels/Prison_1.json", lambda level: level["Zones"].append({"ID": "Attic", "ZoneStages": [{}, {}]}),
             "'Attic' has 2 stages in levels/Prison_1.json, but the plan's prices lead to only 1."),
            ("sections/Offers.json", lambda offers: offers["Offers"].append(offers["Offers"][0]),
             "The offer 'no_ads' is listed 2 times."),
            ("publisher/remote-config.base.json", lambda config: config["game_settings"]["OffersAvailability"].clear(),
             "OffersAvailability lacks 'no_ads'."),
        ]
        for path, change, fault in cases:
            with self.subTest(path):
                self.assertIn(fault, faults_of(ChangedContent(path, change)))

    def test_a_new_template_changes_no_header_but_its_own(self):
        content = Content()
        plan = sections.derive_all(content)
        before = key_tables.headers(content, plan)
        content.authored.add("templates/Shared/UI/RentPopup.json")
        changed = dict(key_tables.headers(content, plan).items() - before.items())
        self.assertEqual(list(changed), ["Game/ResourceMap/Shared_UI/RentPopup.h"])

    def test_only_what_changes_is_written_and_nothing_stale_stays(self):
        with tempfile.TemporaryDirectory() as name:
            folder = Path(name)
            (folder / "foreign").write_text("of another tool")
            write_files(folder, {"same": "1", "changed": "1", "gone": "1"}, folder / "list")
            os.utime(folder / "same", (0, 0))

            write_files(folder, {"same": "1", "changed": "2"}, folder / "list")

            self.assertEqual((folder / "same").stat().st_mtime, 0)
            self.assertEqual((folder / "changed").read_text(), "2")
            self.assertEqual({file.name for file in folder.iterdir()}, {"same", "changed", "foreign", "list"})
