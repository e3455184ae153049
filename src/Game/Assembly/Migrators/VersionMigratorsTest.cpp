#include "Game/Assembly/Migrators/VersionMigrators.h"

#include "Engine/Records/Json.h"
#include "Game/Assembly/MigrationService.h"
#include "Game/Data/Map/LevelConfig.h"
#include "Game/Data/Map/ZoneConfig.h"
#include "Game/Data/Sections/LevelsContent.h"
#include "Game/Services/Saves/SavesFixture.h"

#include <fmt/format.h>

namespace Game {
namespace {

using testing::HasSubstr;
using testing::Not;

struct VersionMigratorsTest : SavesFixture {
    VersionMigratorsTest()
    {
        const auto prison = std::make_shared<LevelConfig>();
        auto& objects = prison->Zones.emplace_back().ZoneStages.emplace_back().DestructibleObjectConfigs;
        for (const auto& [id, bit] : {std::pair("Crate", 1), {"Rock", 9}, {"Tree", 2}}) {
            objects.emplace_back().ID = id;
            objects.back().BitIndex = bit;
        }
        levels.Groups = {{.Id = LevelGroups::Main, .Levels = {prison}}};
    }

    /// Runs the migrator of 1.minor.0 on just these keys. A number is saved as an integer, all else as its JSON.
    void Migrate(int minor, std::string_view saves)
    {
        prefs.DeleteAll();
        const auto keys = FromJson<JsonValue>(saves, "the test's saves");
        for (const auto& [key, value] : keys.AsObject()) {
            if (value.IsInteger())
                prefs.SetInt(key, static_cast<int>(value.AsInteger()));
            else
                prefs.SetString(key, ToJson(value));
        }
        for (const auto& migrator : MigrationService::VersionMigrators(levels))
            if (migrator->ActualVersion().Minor == minor)
                migrator->MigrateSavesToNextVersion(prefs);
    }

    LevelsContent levels;
};

TEST_F(VersionMigratorsTest, EachWritesAndDeletesOnlyWhereItHasSomethingToMove)
{
    const struct {
        int minor;
        const char* saves;
        const char* keysAfter;
    } cases[] = {
        {7, R"({"TutorialsState": {"TutorialStates": {"Other": {}}}})", "UpgradesSave_v2"},
        {8, R"({"LevelScene": {}, "ApplicationVersion": 1})", "ShouldShowProgressWipePopup"},
        {11, R"({"RewardItemsSave": {}, "OfferServiceOffersShownCounter": {}})", "InventorySave_v2 RewardItemsSave"},
        {12, R"({"1_1_Cell_4_CellPlace_1": 1, "CleaningRequired_1_1_Cell_4_CellPlace_1": 1})",
         "1_1_Cell_4_CellPlace_1 AccumulatorsSave CellPlacesSave CleaningRequired_1_1_Cell_4_CellPlace_1 "
         "FogOfDestructibleSave ProgressWipe Safe ShelvesSave StackOfMoney Tools UpgradesSave_v2"},
        {13, R"({"TutorialsState_v2": {"SegmentStates": {}}, "Game_Timers": [{"ID": "Craft_1"}]})",
         "Game_Timers LevelScene"},
        {15, R"({"SavedMaxCost": {}})", "SavedMaxCost"},
        {16, R"({"ExpeditionWorkers": {"FirstTryTimeLeft": 60}, "GroupWorkers": {}})",
         "ExpeditionWorkers GroupWorkers"},
        {16, R"({"ExpeditionWorkers": {"FirstTryTimeLeft": 5, "ItemsSavedInBox": null}})",
         "ExpeditionWorkersBox GroupWorkers"},
        {18, "{}", ""},
    };
    for (const auto& [minor, saves, keysAfter] : cases) {
        Migrate(minor, saves);
        EXPECT_EQ(fmt::format("{}", fmt::join(preferences.Keys(), " ")), keysAfter) << saves;
    }
}

TEST_F(VersionMigratorsTest, TheFirstOneTakesThePrisonsShareOfEachRecord)
{
    Migrate(7, R"({"UpgradesSave": {"Other": {"Tower": 1}, "Prison_1": {"Gate": 2}},
                   "OptionsSave": {"Prison_1": ["Rug", "Lamp", "Rug"]},
                   "TutorialsState": {"TutorialStates": {"Start": {"SegmentStates": {"walk": 2}}}}})");

    EXPECT_THAT(prefs.GetString("UpgradesSave_v2"),
                HasSubstr(R"({"Stages":{"Gate":2},"Spent":{},"Options":["Rug","Lamp"],)"));
    EXPECT_EQ(prefs.GetString("TutorialsState_v2"), R"({"SegmentStates":{"walk":2}})");
    EXPECT_EQ(preferences.Keys().size(), 2u);
}

TEST_F(VersionMigratorsTest, WhatWasLeftToPayOnlyCountsForAKnownStageThatTheTutorialHadOpened)
{
    const std::string one = R"({"Price": [{"id": "Dollar", "value": 1}]})";
    Migrate(12, fmt::format(R"({{"UpgradesSave_v2": {{"Stages": {{"1_1_Cell_3": 99}},
        "Spent": {{"1_1_Cell_1": {0}}},
        "Cost": {{"1_1_Cell_1": {0}, "1_1_Cell_2": {0}, "1_1_Cell_3": {0}, "Gone": {0}, "1_RegistrationPlace_1": null}},
        "StagesUnlockedByTutorial": [{{"ID": "1_1_Cell_1"}}, {{"ID": "1_1_Cell_2", "StageIndex": 1}},
            {{"ID": "1_1_Cell_3", "StageIndex": 99}}, {{"ID": "Gone"}}, {{"ID": "1_RegistrationPlace_1"}}]}}}})",
                            one));

    const std::string upgrades = prefs.GetString("UpgradesSave_v2");
    EXPECT_THAT(upgrades, HasSubstr(R"("Spent":{"1_1_Cell_1":{"Price":[{"id":"Dollar","value":1.0}]}},)"));
    EXPECT_THAT(upgrades, HasSubstr(R"("Cost":{})"));
}

TEST_F(VersionMigratorsTest, TheFirstFourCraftsGetSlots)
{
    Migrate(13, R"({"Game_Timers": [{"ID": "Craft_7"}, {"ID": "CraftA"}, {"ID": "Drop"}, {"ID": "CraftB"},
                                    {"ID": "CraftC"}, {"ID": "CraftD"}, {"ID": "CraftE"}]})");

    std::vector<std::string> ids;
    for (const JsonValue& timer : prefs.GetObject<JsonValue::Array>("Game_Timers"))
        ids.push_back(timer["ID"].AsText());
    EXPECT_THAT(ids, testing::ElementsAre("Craft_7", "Craft_0", "Drop", "Craft_1", "Craft_2", "Craft_3", "CraftE"));
    EXPECT_THAT(prefs.GetString("WorskhopSlots"), testing::EndsWith(R"({"SlotIndex":3,"ResultResource":"CraftD"}]})"));
}

TEST_F(VersionMigratorsTest, DestroyedObjectsThatTheLevelStillHasBecomeTheirBits)
{
    Migrate(12,
            R"({"DestructibleObjectSaveData": [{"ObjectID": "Rock"}, {"ObjectID": "Gone"}, {"ObjectID": "Crate"}]})");
    VersionMigrator_1_13_0(levels).MigrateSavesToNextVersion(prefs);
    EXPECT_EQ(prefs.GetString("LevelScene"), R"({"DestroyedObjectsMask":"AgI="})");

    Migrate(13, "{}");
    EXPECT_EQ(prefs.GetString("LevelScene"), R"({"DestroyedObjectsMask":"AAA="})");
}

TEST_F(VersionMigratorsTest, TheFlamethrowerIsOnlyAddedForWhoHasJustItsBooster)
{
    for (const auto& [before, after] : {std::pair("[14,1]", "[14,1,15]"), {"[15,14]", "[15,14]"}, {"[1]", "[1]"}}) {
        Migrate(18, fmt::format(R"({{"GameSaveData": {{"UnlockedFeatureTypes": {}}}}})", before));
        EXPECT_THAT(prefs.GetString("GameSaveData"), HasSubstr(after));
    }
}

TEST_F(VersionMigratorsTest, WhatCannotBeReadIsKeptAsideAndCountsAsMissing)
{
    Migrate(12, R"({"StackOfMoney_WaterTower_1_MoneyStack": "none", "BlackoutZoneA_Hidden": "yes",
                    "StackOfMoney_Pumpjack_1_MoneyStack": {"0": 3e38, "1": 3e38}})");

    EXPECT_EQ(log.Take("can't be read"), 2);
    EXPECT_EQ(prefs.GetString("Unreadable_StackOfMoney_WaterTower_1_MoneyStack"), R"("none")");
    EXPECT_EQ(prefs.GetString("Unreadable_BlackoutZoneA_Hidden"), R"("yes")");
    EXPECT_EQ(prefs.GetString("FogOfDestructibleSave"), R"({"FogsState":{}})");
    EXPECT_THAT(prefs.GetString("StackOfMoney"),
                testing::AllOf(Not(HasSubstr("WaterTower")), HasSubstr(R"("SavedMoneyAmount":2147483647)")));
}

} // namespace
} // namespace Game
