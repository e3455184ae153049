"""Faults of the content are found and named, and the build is not woken without need."""
import os
import re
import tempfile
import unittest
from pathlib import Path

import checks
import key_tables
import sections
import tutorial
import unused
from dump import Dump, dumps
from files import Content, ContentError, write_files
from plan import Plan
from upgrades import conditions_of_cars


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
        sections.derive_all(content)
        return "\n".join(checks.faults(content))
    except ContentError as error:
        return str(error)


def step(plan, quest):
    return next(step for step in plan["order"] if step["quest"] == quest)


class ContentToolTest(unittest.TestCase):
    def test_the_plan_can_be_walked_and_played(self):
        self.assertEqual(list(Plan().faults()), [])

    def test_an_order_that_nobody_could_play_is_refused(self):
        for quest, fault in (
            ("register_first", "there is no step of the kind 'photo'"),
            ("unlock_Level1_Zone3_1", "No step lifts the fog of 'Level1_Zone3'"),
            ("unlock_1_Washingmachine_1", "'unlock_1_Washingmachine_2' asks for stage 2 of 1_Washingmachine"),
            ("unlock_1_3_CanteenRoom_1_1", "needs 1_3_CanteenRoom_1, which is not bought by then"),
            ("receive_ExpeditionBolt", "'upgrade_CaravanHub_1_1' asks for ExpeditionBolt, which nothing gives by then"),
            ("save_Miner_1", "no step of the kind 'rescue' frees the worker of 1_Mine_1"),
            ("unlock_2_CookingPlace_2", "no step asks for stage 2 of 2_CookingPlace, which its worker needs"),
            ("unlock_6_Laboratory_1", "no step asks for stage 1 of 6_Laboratory, which its worker needs"),
            ("reach_1_CleanersStand_1", "no step has the feature 'CleanerWorkers'"),
            ("unlock_1_StationBrickmaker_1_1", "raises the prison to level 10, but no step before it to 9"),
            ("show_chapter_2", "The fog of 'Street1_East' names the step 'show_chapter_2', which does not exist."),
        ):

            def delete(plan):
                plan["order"] = [step for step in plan["order"] if step["quest"] != quest]

            with self.subTest(quest):
                self.assertIn(fault, faults_of(ChangedContent("world/plan.json", delete)))

    def test_what_stands_in_a_room_or_comes_with_it_is_bought_after_it(self):
        for quest, behind, fault in (
            (
                "unlock_1_ProductionRoom_1_1",
                "receive_ResPlank",
                "'unlock_1_StationSawmill_1_1' needs 1_ProductionRoom_1",
            ),
            ("unlock_CaravanHub_1_1", "unlock_CaravanCar_Truck_1", "'upgrade_CaravanCar_Truck_1' needs CaravanHub_1"),
        ):

            def move(plan):
                names = [step["quest"] for step in plan["order"]]
                plan["order"].insert(names.index(behind), plan["order"].pop(names.index(quest)))

            with self.subTest(quest):
                self.assertIn(fault, faults_of(ChangedContent("world/plan.json", move)))

    def test_all_others_keep_their_place_when_a_step_is_deleted(self):
        def delete_a_dialog(plan):
            plan["order"] = [step for step in plan["order"] if step["quest"] != "show_chapter_4(1)"]

        def recipes(content):
            self.assertEqual(faults_of(content), "")
            return [item for item in content.read("sections/Inventory.json")["Items"] if "CraftableAfter" in item]

        self.assertEqual(recipes(ChangedContent("world/plan.json", delete_a_dialog)), recipes(Content()))

    def test_a_spot_that_even_a_low_wall_hides_is_refused(self):
        def move_the_pile(plan):
            plan["rooms"][0]["spots"]["pile"] = [5, 0.6]

        self.assertIn(
            "hides the spots [(5, 0.6)]",
            faults_of(ChangedContent("world/plan.json", move_the_pile)),
        )

    def test_a_pay_spot_where_one_stops_for_something_else_is_refused(self):
        def room(plan, id):
            return next(room for room in plan["rooms"] if room["id"] == id)

        def before_the_smithy(plan):
            room(plan, "1_2_CleanerStation_1")["spots"]["pay"] = [-8.5, 9.9]

        def past_the_safe(plan):
            room(plan, "1_Safe_1")["spots"]["pay"] = [10, 1.9]

        def in_mid_street(plan):
            room(plan, "1_7_CleanerStation_1")["spots"]["pay"] = [3.5, 33.9]

        def opposite_a_cell(plan):
            room(plan, "1_1_CleanerStation_1")["spots"]["pay"] = [1.05, 16.6]

        def beside_the_next_bed(plan):
            opposite_a_cell(plan)
            next(extra for extra in plan["side"] if extra["at"] == "1_1_CleanerStation_1")["after"] = "show_chapter_4"

        for change, fault in (
            (in_mid_street, "1_7_CleanerStation_1 is offered in the middle of a street"),
            (
                opposite_a_cell,
                "1_1_CleanerStation_1 and 1_1_Cell_3 are both offered where he walks between them",
            ),
            (before_the_smithy, "1_Workbench_1: who waits at its door pays for 1_2_CleanerStation_1"),
            (past_the_safe, "1_Office_1: who runs past the money stops on the pay spot of 1_Safe_1"),
            (
                beside_the_next_bed,
                "1_1_CleanerStation_1 stage 2 opens beside 1_1_Cell_3 before 'unlock_1_1_Cell_3_2' is done",
            ),
        ):
            with self.subTest(fault):
                self.assertIn(fault, [*Plan(ChangedContent("world/plan.json", change)).faults()])

    def test_furniture_that_is_in_the_way_is_refused(self):
        for heading, id, model, at, fault in (
            ("standing", "Office", "yards/globe", [10.5, 5.8], "leaves no room to stand at [10.5, 5.5]"),
            ("standing", "Office", "yards/globe", [9, 7.6], "stands in a door"),
            ("standing", "Office", "yards/oil_tank", [12, -10.2], "hides the spot [12, -8.3]"),
            ("standing", "Office", "yards/globe", [-18, 3], "stands in something else"),
            ("standing", "Office", "yards/glob", [8, 1], "Closest: models/yards/globe.glb"),
            ("brought", "1_Safe_1", "yards/globe", [8, 1], "'1_Safe_1' is nothing that can bring furniture"),
        ):

            def add(furniture):
                furniture[heading][id] = [{"model": model, "at": at}]

            with self.subTest(fault):
                self.assertIn(fault, faults_of(ChangedContent("world/furniture.json", add)))

    def test_a_dump_that_would_strand_hammer_three_is_refused(self):
        for old, new, fault in (
            ("+", "K", "does not let hammer 3 get to the gas station"),
            ("+", "*", "get to the gas station without gas"),
            ("C . # . . !", "! . # . . C", "does not let hammer 3 get to the part"),
            ("G", ".", "needs one 'G', but has 0"),
            ("o", "?", "has the unknown sign '?'"),
            (". . . # . . . . o", ". C . # . . . . o", "can be struck over the rubble before it"),
        ):

            def redraw(plan):
                level = plan["expedition"]["levels"][1]
                level["map"] = [row.replace(old, new) for row in level["map"]]

            with self.subTest(fault), self.assertRaisesRegex(ContentError, re.escape(fault)):
                Dump(Plan(ChangedContent("world/plan.json", redraw)), 2)

    def test_what_a_locked_car_asks_for_is_the_last_thing_before_its_part(self):
        plan = Plan()
        numbers = {step["quest"]: number for number, step in enumerate(plan.order)}
        raised = {step["level"]: number for number, step in enumerate(plan.order) if "level" in step}
        for car, stage, condition in conditions_of_cars(plan):
            wanted = f"{condition.get('ID')}_{condition['Level']}"
            asked = raised[condition["Level"]] if "ID" not in condition else numbers[f"upgrade_{wanted}"]
            if wanted == "CaravanHub_1_1":  # it brings the truck once it stands
                asked = numbers[f"unlock_{wanted}"]
            between = plan.order[asked + 1 : numbers[f"upgrade_{car}_{stage}"]]
            self.assertLessEqual({step["at"] for step in between}, {car}, f"{car}, stage {stage}")

    def test_every_dump_holds_work_for_a_whole_trip(self):
        plan = Plan()
        for dump in dumps(plan)[1:]:
            self.assertAlmostEqual(
                dump.seconds(hammer=3), plan.numbers["expeditions"]["seconds"], delta=40, msg=dump.id
            )

    def test_a_fault_is_named_with_its_place_and_what_would_fit(self):
        cases = [
            (
                "world/plan.json",
                lambda plan: plan["instant_offers"].append([4, 22]),
                "The parcel at [4, 22] is too close to the spot",
            ),
            (
                "sections/Inventory.base.json",
                lambda inventory: inventory["Items"][0]["OfferInfo"].pop("IngameTemplateLink"),
                "'Dollar' is offered in parcels, and needs OfferInfo.IngameTemplateLink.",
            ),
            (
                "world/rubble.json",
                lambda rubble: rubble["pieces"].pop(0),
                "The rubble of 'clear_1_1_Shower' holds 6 ResLog, but the plan wants 8.",
            ),
            (
                "world/rubble.json",
                lambda rubble: rubble["pieces"][0].update(kind="LogPile"),
                "has a LogPile, which needs hammer 1, but the player has only 0.",
            ),
            (
                "marks.json",
                lambda marks: marks["LocalizationSelectorAttribute"].update({"InventoryItem.ItemId": {}}),
                "sections/Inventory.json: Items[0].ItemId: 'Dollar' is no text.",
            ),
            (
                "templates/Base/Label.json",
                lambda label: label["LocalizedText"].update(localizationString="button_yess"),
                "templates/Base/Label.json: LocalizedText.localizationString: 'button_yess' is no text. Closest: button_yes",
            ),
            (
                "templates/Shared/UI/ChapterPopup.json",
                lambda popup: popup["ChapterPopup"].update(popupShowSound="PopupShw"),
                "ChapterPopup.popupShowSound: 'PopupShw' is no sound. Closest: PopupShow",
            ),
            (
                "sections/Mine.base.json",
                lambda mine: mine.update(IconLink="sprites/icons/ResCoper.png"),
                "sections/Mine.json: IconLink: There is no file 'sprites/icons/ResCoper.png'. "
                "Closest: sprites/icons/ResCopper.png",
            ),
            (
                "sections/Products.json",
                lambda shop: shop["Products"][0]["Rewards"][0].update(ID="Gems"),
                "Products[0].Rewards[0].ID: 'Gems' is no item. Closest: Gem",
            ),
            (
                "sections/Offers.json",
                lambda offers: offers["Offers"][2].update(ForceShowConditions={}),
                "'booster_hammer' has no ForceShowConditions",
            ),
            (
                "sections/Workers.base.json",
                lambda workers: workers["ProductionWorkers"]["WaterWorker"].update(OfferId="gems_1"),
                "WaterWorker is not free, and no offer has his OfferId 'gems_1'",
            ),
            (
                "sections/Products.json",
                lambda shop: shop["Products"][6]["Rewards"].pop(),
                "'no_ads' needs a consumable reward",
            ),
            (
                "sections/ResourcesGet.json",
                lambda popups: popups.update(ProductID="gems_2"),
                "'gems_2' has a Discount, but the shop sells it at the same price",
            ),
            ("publisher/store-prices.json", lambda prices: prices.pop("gems_1"), "'gems_1' has no price"),
            (
                "sections/Bank.json",
                lambda bank: bank["ShopCards"].pop(1),
                "'booster_hammer' has rewards that the shop does not grant",
            ),
            (
                "sections/General.base.json",
                lambda general: general.update(NotEnoughTooltipVisibleAfter="chapter_4"),
                "'chapter_4' is no tutorial segment. Closest: show_chapter_4",
            ),
            (
                "sections/Player.base.json",
                lambda player: player.update(Speed=9),
                "sections/Player.base.json: 'Speed' is derived by the build.",
            ),
            (
                "sections/Mine.base.json",
                lambda mine: mine.update(IconLink="sprits/icons/ResCopper.png"),
                "There is no file 'sprits/icons/ResCopper.png'. Closest: sprites/icons/ResCopper.png",
            ),
            (
                "sections/Tutorials.base.json",
                lambda section: section["$lessons"].update(
                    show_chapter_1={"after": [{"$type": "WaitTimeStep", "AlarmSound": "Yodel"}]}
                ),
                "'Yodel' is no sound.",
            ),
            (
                "sections/Audio.base.json",
                lambda audio: audio["Sounds"].update(Yodel={}),
                "Sounds.Yodel has no clip in sounds/effects/.",
            ),
            (
                "levels/Prison_1.json",
                lambda level: level["Zones"].append({"ID": "Attic", "ZoneStages": [{}, {}]}),
                "'Attic' has 2 stages in levels/Prison_1.json, but the plan's prices lead to only 1.",
            ),
            (
                "world/plan.json",
                lambda plan: plan["order"].insert(34, step(plan, "show_chapter_4(1)")),
                "The tutorial segment 'show_chapter_4(1)' is listed 2 times.",
            ),
            (
                "world/plan.json",
                lambda plan: step(plan, "unlock_1_1_Cell_2_1").update(quest="unlock_the_cell"),
                "The step 'unlock_the_cell' is unlock_1_1_Cell_2_1 by its members.",
            ),
            (
                "world/plan.json",
                lambda plan: step(plan, "upgrade_Hammer_1").pop("sec"),
                "The step 'upgrade_Hammer_1' lacks sec.",
            ),
            (
                "sections/Tutorials.base.json",
                lambda section: section["$lessons"].update(interact_save={}),
                "$lessons: The plan has no step 'interact_save'. Closest: interact_safe",
            ),
            (
                "sections/Offers.json",
                lambda offers: offers["Offers"].append(offers["Offers"][0]),
                "The offer 'no_ads' is listed 2 times.",
            ),
            (
                "sections/Cells.base.json",
                lambda cells: cells["PayByLevel"][2]["Options"].pop(),
                "PayByLevel[2] has 2 Options, and must have 3",
            ),
            (
                "sections/Tutorials.base.json",
                lambda section: section["$lessons"].update(register_first={"during": []}),
                "register_first: No step asks for 'during'.",
            ),
            (
                "publisher/remote-config.base.json",
                lambda config: config["game_settings"]["OffersAvailability"].clear(),
                "OffersAvailability lacks 'no_ads'.",
            ),
        ]
        for path, change, fault in cases:
            with self.subTest(path):
                self.assertIn(fault, faults_of(ChangedContent(path, change)))

    def test_a_segment_whose_target_is_not_in_the_level_is_a_fault(self):
        def lift_a_fog_too_many(section):
            section["$lessons"]["show_chapter_1"] = {"after": [{"$type": "ShowZoneUnblockedStep", "ZoneID": "Attic"}]}

        content = ChangedContent("sections/Tutorials.base.json", lift_a_fog_too_many)
        self.assertIn("The segment 'show_chapter_1' names 'Attic', which no level has.", faults_of(content))

    def test_a_step_without_a_processor_is_a_fault(self):
        def juggle(section):
            section["$lessons"]["show_chapter_1"] = {"after": [{"$type": "JuggleStep"}]}

        content = ChangedContent("sections/Tutorials.base.json", juggle)
        self.assertIn("The segment 'show_chapter_1' has a JuggleStep, which has no processor.", faults_of(content))

    def test_every_stage_that_has_a_price_is_opened_by_some_step(self):
        content = Content()
        sections.derive_all(content)
        line = content.read("sections/Tutorials.json")["Lines"]["Main"]
        opened = {
            (step["Target"]["EntityId"], step["TargetStage"])
            for segment in tutorial.segments_of(line)
            for step in segment["Steps"]
            if step["$type"] in ("SpawnCurrencyReceiverStep", "UnlockUpgradeStageStep")
        }
        priced = {
            (id, int(index) + 1)
            for id, building in content.read("sections/UpgradesV2.json")["Buildings"].items()
            for index, stage in building["Stages"].items()
            if "UpgradePrice" in stage
        }
        self.assertEqual(opened, priced)

    def test_nothing_is_shipped_that_nothing_names(self):
        content = ChangedContent("texts/en.json", lambda texts: texts.update(ui_rent="Rent"))
        plan = sections.derive_all(content)
        content.authored.add("models/props/piano.glb")
        code = unused.read_code() + "\nRegisterComponent<RentSign, RentDoor>(); object.AddComponent<RentDoor>();"
        self.assertEqual(
            list(unused.faults(content, plan, code)),
            [
                "models/props/piano.glb: Nothing names this file. Remove it, and what makes it in art/.",
                "texts/en.json: Nothing names the text 'ui_rent'.",
                "No template has a RentSign, and no code adds one. Use it, remove it, or list it in unused.py with the reason.",
            ],
        )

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
            self.assertEqual(
                {file.name for file in folder.iterdir()},
                {"same", "changed", "foreign", "list"},
            )
