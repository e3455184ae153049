#include "Engine/Records/Json.h"
#include "Game/Data/Map/LevelConfig.h"
#include "Game/Data/Map/ZoneConfig.h"
#include "Game/Data/Sections/UpgradesV2Content.h"
#include "Game/Economy/Inventory/InventoryService.h"
#include "Game/Prison/Expeditions/Crew/ExpeditionWorkersBoxSaveService.h"
#include "Game/Prison/Workers/Crews/GroupWorkersService.h"
#include "Game/Prison/Workers/Crews/GroupWorkersServiceLocator.h"
#include "Game/Prison/Workshop/WorkshopCraftService.h"
#include "Game/Services/Modes/GameModeService.h"
#include "Game/Services/Screens/ProgressWipePopup.h"
#include "Game/Services/Screens/UIService.h"
#include "Game/Services/Timers/GameTimer.h"
#include "Game/Story/Tutorial/ChapterPopups.h"
#include "Game/World/Destruction/DestructibleObjectsTrackerService.h"
#include "Support/OldSavesFixture.h"

namespace Game {
namespace {

using testing::AllOf;
using testing::HasSubstr;
using testing::Not;

struct OldSavesPlayTest : OldSavesFixture {
    /// Those of the version's keys that the migration has left.
    static std::string LeftOf(std::string_view version, const Texts& saved)
    {
        std::string keys;
        const JsonValue old = OldSave(version);
        for (const auto& [key, value] : old.AsObject())
            keys += saved.contains(key) ? key + " " : "";
        return keys;
    }

    /// All the saves that are kept have come as far as the first cell.
    void ExpectHeGoesOnWithHisMoney()
    {
        RunUntilGameplay();
        EXPECT_EQ(Resolve<InventoryService>().GetBalance("Dollar"), 4711);
        ASSERT_EQ(OpenSegments().at(0), "unlock_1_1_Cell_1_1");
        RunFrames(2);
        EXPECT_FALSE(IsWipeTold());
        player.PlayUntil(
            "the first cell is bought",
            [this] { return Resolve<TutorialSaveService>().IsTutorialSegmentCompleted("Main", "unlock_1_1_Cell_1_1"); },
            40);
    }

    bool IsWipeTold() const { return Resolve<UIService>().HasOpenedOrQueuedScreen(UIScreenType::ProgressWipePopup); }
};

TEST_F(OldSavesPlayTest, AWipeIsToldOnceAndBeforeTheFirstChapter)
{
    SaveAs("1.6.2");
    EXPECT_EQ(LeftOf("1.6.2", StartAndMigrate()), "");
    WaitFor<ProgressWipePopup>();
    RunSeconds(0.3);

    KillAndRestart();
    RunSeconds(5);
    TakePicture("told");
    EXPECT_EQ(Resolve<UIService>().GetTopOpenedScreen().second, UIScreenType::ProgressWipePopup);
    EXPECT_EQ(FindOrNull<ChapterPopup>(), nullptr);
    EXPECT_NE(Resolve<InventoryService>().GetBalance("Dollar"), 4711);
    Tap("OkButton");
    player.PlayUntil(
        "the chapter's card is shown", [this] { return FindOrNull<ChapterPopup>() != nullptr; }, 20);

    KillAndRestart();
    EXPECT_FALSE(IsWipeTold());
}

TEST_F(OldSavesPlayTest, WhileThePopupIsSwitchedOffTheWipeWaitsToBeTold)
{
    SaveAs("1.6.2");
    SetRemoteConfig(R"({"game_settings": {"EnableWipeWindow": false}})");
    StartAndLoad();
    RunSeconds(1);
    EXPECT_FALSE(IsWipeTold());

    SetRemoteConfig("{}");
    Restart();
    EXPECT_TRUE(IsWipeTold());
}

TEST_F(OldSavesPlayTest, KeysOfSingleObjectsBecomeRecords)
{
    SaveAs("1.8.0");
    Texts saved = StartAndMigrate();

    EXPECT_EQ(LeftOf("1.8.0", saved), "RewardItemsSave UpgradesSave_v2 PrisonersSaveData_v2 ");
    const Texts records = {
        {"InventorySave_v2", R"({"Items":{"Dollar":{"Amount":4711,"TimeStampLastRestore":1},)"
                             R"("Gem":{"Amount":15,"TimeStampLastRestore":1}}})"},
        {"ads_service_save", R"({"InterstitialsWatched":7,"WasAdsChoosePopupShown":false})"},
        {"DisableInterstitialSaveID",
         R"({"TotalSecondsSinceFirstLaunch":3600,"TotalSecondsSinceLastInApp":0,"SecondsSinceLastInAppRequired":0})"},
        {"StackOfMoney", R"({"StacksState":{"Registration_Level1_Zone1_RegistrationRoom1_MoneyStack_1":)"
                         R"({"VisualItemsCount":3,"SavedMoneyAmount":31}}})"},
        {"FogOfDestructibleSave",
         R"({"FogsState":{"BlackoutZoneBOutdoor":{"IsHidden":true},"BlackoutZoneA":{"IsHidden":false}}})"},
        {"CellPlacesSave", R"({"CellPlacesState":{"1_11_Cell_4_CellPlace_2":{"CleaningRequired":true}}})"},
        {"AccumulatorsSave",
         R"({"AccumulatorsState":{"WaterTower_1_TimeAccum_1":{"StoredValue":4,"TotalReceived":0}}})"},
        {"ShelvesSave", R"({"ShelvesState":{"1_1_Shower_1_Shelf_1":{"StoredValue":3}}})"},
        {"Tools", R"({"HammerLevel":2,"HammerBoost":{"LastUseType":2,"TimeLeft":37.0,"WasFreeBoosterUsed":true},)"
                  R"("FlamethrowerBoost":{"LastUseType":0,"TimeLeft":0.0,"WasFreeBoosterUsed":false}})"},
        {"ProgressWipe", R"({"ShouldShowProgressWipePopup":false})"},
        {"Safe", R"({"Amount":120})"},
    };
    for (const auto& [key, text] : records)
        EXPECT_EQ(saved[key], text);
    EXPECT_THAT(saved["PrisonersSaveData_v2"],
                AllOf(HasSubstr(R"("LastSavedState":5,)"), HasSubstr(R"("LastSavedState":19,)")));

    RunUntilGameplay();
    const int price = Resolve<UpgradesV2Content>().GetStage("1_1_Cell_1", 0).UpgradePrice->GetValueByIdOrZero("Dollar");
    EXPECT_THAT(
        saved["UpgradesSave_v2"],
        HasSubstr(fmt::format(R"("Spent":{{"1_1_Cell_1":{{"Price":[{{"id":"Dollar","value":{}.0}})", price - 10)));
    ExpectHeGoesOnWithHisMoney();
    EXPECT_EQ(Resolve<InventoryService>().GetBalance("Gem"), 15);
}

TEST_F(OldSavesPlayTest, RubbleThatWasSmashedStaysAway)
{
    StartAndLoad();
    const auto rubble = Resolve<LevelConfig>().Zones.back().GetDestructibleObjectConfigs();
    ASSERT_GE(rubble.size(), 2u);
    const std::string smashed = rubble.back()->ID, standing = rubble.front()->ID;

    SaveAs("1.8.0");
    EditPreferences([&](Preferences& preferences) {
        preferences.SetString("DestructibleObjectSaveData", R"([{"ObjectID": ")" + smashed + R"("}])");
    });
    StartAndLoad();

    const auto& tracker = Resolve<DestructibleObjectsTrackerService>();
    EXPECT_TRUE(tracker.IsDestroyed(smashed));
    EXPECT_FALSE(tracker.IsDestroyed(standing));
}

TEST_F(OldSavesPlayTest, CraftsGetSlotsAndTimersTheirModes)
{
    SaveAs("1.12.0");
    Texts saved = StartAndMigrate();

    EXPECT_EQ(LeftOf("1.12.0", saved), "InventorySave_v2 UpgradesSave_v2 Game_Timers LevelScene ");
    EXPECT_EQ(saved["WorskhopSlots"],
              R"({"UnlockedSlots":[],"SlotsWithRecipe":[{"SlotIndex":0,"ResultResource":"CraftAnvil"}]})");
    EXPECT_THAT(saved["Game_Timers"],
                AllOf(testing::MatchesRegex(R"(.*"Craft_0".*"Mode":0.*"demo_worker_SawmillWorker".*"Mode":2.*)"),
                      Not(HasSubstr("LevelOnly"))));
    EXPECT_THAT(saved["LevelScene"], testing::MatchesRegex(R"(\{"DestroyedObjectsMask":"A*=*"\})"));
    EXPECT_THAT(saved["CostHistory"], HasSubstr(R"({"MaxCosts":{"Dollar":900.0})"));

    ExpectHeGoesOnWithHisMoney();
    const auto anvil = Resolve<WorkshopCraftService>().GetRunningCraftByResource("CraftAnvil");
    ASSERT_TRUE(anvil);
    EXPECT_EQ(anvil->Duration(), 9000) << "It was begun anew.";
    EXPECT_THAT(Preferences::Current().GetString("CostHistory"), HasSubstr(R"("Dollar":900.0)"));
}

TEST_F(OldSavesPlayTest, TheExpeditionsWorkersKeepTheirGoodsAndTheirDemo)
{
    SaveAs("1.15.0");
    Texts saved = StartAndMigrate();

    EXPECT_EQ(LeftOf("1.15.0", saved), "InventorySave_v2 UpgradesSave_v2 TutorialsState_v3 GameModeSave GameSaveData ");
    EXPECT_EQ(saved["GroupWorkers"], R"({"Groups":{"Expedition":{"WorkersLevel":2,"WasFirstTryUsed":true}}})");
    EXPECT_EQ(saved["ExpeditionWorkersBox"],
              R"({"ItemsSavedInBox":{"ResLog":12},"ItemsSavedByWorker":{"Worker_1":{"ResScrap":3}}})");
    EXPECT_THAT(saved["Offers"], AllOf(HasSubstr(R"("no_ads":2)"), HasSubstr(R"(["soft_offer"])")));
    EXPECT_EQ(saved["GameSaveData"], R"({"UnlockedFeatureTypes":[14,15]})");
    EXPECT_THAT(saved["Game_Timers"],
                AllOf(HasSubstr(R"("ID":"group_workers_demo_Expedition","Duration":95,"RemainingTime":95,)"),
                      HasSubstr(R"("Mode":1})")));
    ExpectHeGoesOnWithHisMoney();

    Resolve<GameModeService>().SwitchToExpedition();
    RunUntilGameplay();
    const GroupWorkersService& crew = Resolve<GroupWorkersServiceLocator>().Resolve("Expedition");
    EXPECT_EQ(crew.WorkersLevel(), 2);
    EXPECT_EQ(Resolve<ExpeditionWorkersBoxSaveService>().ItemsInBox(), (ItemCounts{{"ResLog", 12}}));
}

} // namespace
} // namespace Game
