#include "Engine/Records/Json.h"
#include "Game/Data/Saved/GroupWorkersAllSaveData.h"
#include "Game/Data/Saved/LinkClicksSaveData.h"
#include "Game/Data/Saved/PrisonersSaveData.h"
#include "Game/Data/Saved/ProductionWorkersSaveData.h"
#include "Game/Data/Saved/ShelvesSaveData.h"
#include "Game/Data/Saved/ToolSaveData.h"
#include "Game/Data/Saved/WorkshopSlotsSaveData.h"
#include "Game/Services/Saves/SavesFixture.h"

namespace Game {
namespace {

using testing::ElementsAre;

using CustomPrefsTest = SavesFixture;
using GlobalSaveServiceTest = SavesFixture;

TEST_F(CustomPrefsTest, OnlyRecordsOfTheCloudsKeysBecomeDirty)
{
    prefs.SetObject("Local", 1);
    prefs.SetString(PrefsKeys::SAFE, "{}");
    prefs.DeleteKey(PrefsKeys::QUESTS);
    EXPECT_FALSE(WasSaved());

    prefs.SetObject(PrefsKeys::TOOLS, ToolSaveData());
    prefs.SetObject(PrefsKeys::TOOLS, ToolSaveData());
    prefs.MarkKeysDirty(std::vector<std::string>{"Any"});
    prefs.DeleteAll();
    EXPECT_THAT(prefs.GetDirtyKeysAndClear(), ElementsAre("Any", "Tools"));
    EXPECT_FALSE(WasSaved());
}

TEST_F(CustomPrefsTest, AnUnreadableRecordIsLoggedKeptAsideAndReadAsMissing)
{
    const struct {
        const char* text;
        const char* logged;
    } cases[] = {
        {" null\n", "Tools: found null"},
        {R"({"HammerLevel": 3)", "Tools"},
        {"[3]", "Tools"},
    };
    for (const auto& [text, logged] : cases) {
        SCOPED_TRACE(text);
        prefs.SetString("Tools", text);

        EXPECT_EQ(prefs.GetObject<ToolSaveData>("Tools").HammerLevel, 0);
        EXPECT_FALSE(prefs.GetObjectOrNull<ToolSaveData>("Tools"));

        EXPECT_EQ(log.Take(logged), 1);
        EXPECT_EQ(prefs.GetString(CustomPrefs::UnreadableKey("Tools")), text);
        EXPECT_FALSE(WasSaved());
    }
}

TEST_F(CustomPrefsTest, DamageCostsTheInnermostEntryOrElseItsMember)
{
    const auto read = [this]<class T>(std::string_view key, const std::string& text, const T&) {
        prefs.SetString(key, text);
        const std::string sound = ToJson(prefs.GetObject<T>(key));
        EXPECT_EQ(log.Take("can't be read"), 1);
        EXPECT_EQ(prefs.GetString(CustomPrefs::UnreadableKey(key)), text);
        EXPECT_EQ(ToJson(prefs.GetObject<T>(key)), sound) << "and nothing is logged again";
        return FromJson<JsonValue>(sound, key);
    };

    const JsonValue prison = read(PrefsKeys::PRISONERS, R"({"AutoSpawnEnabled": true, "PrisonersReleased": [],
        "Prisoners": {"Al": {"Satisfaction": 3}, "Bo": {"Satisfaction": 4, "RestingTimeLeft": null}, "Cy": {}}})",
                                  PrisonersSaveData());
    EXPECT_EQ(prison["AutoSpawnEnabled"], JsonValue(true));
    EXPECT_EQ(prison["PrisonersReleased"], JsonValue(0));
    EXPECT_EQ(prison["Prisoners"]["Al"]["Satisfaction"], JsonValue(3.0));
    EXPECT_TRUE(prison["Prisoners"]["Bo"].IsNull());
    EXPECT_FALSE(prison["Prisoners"]["Cy"].IsNull());

    EXPECT_EQ(ToJson(read(PrefsKeys::WORKSHOP_SLOTS, R"({"UnlockedSlots": [0, "one", 2]})",
                          WorkshopSlotsSaveData())["UnlockedSlots"]),
              "[0,2]");
    EXPECT_EQ(ToJson(read(PrefsKeys::TOOLS, R"({"HammerLevel": 3, "HammerBoost": {"TimeLeft": "soon"}})",
                          ToolSaveData())["HammerLevel"]),
              "3");
}

TEST_F(GlobalSaveServiceTest, ARecordIsReadAtFirstUseAndWrittenWhole)
{
    prefs.SetString("Tools", R"({"HammerBoost": {"LastUseType": 1}})");
    saves.Edit<ToolSaveData>().HammerBoost.TimeLeft = 37;
    prefs.SetString("Tools", "{}");

    saves.UpgradeHammerLevel(2);

    EXPECT_EQ(prefs.GetString("Tools"),
              R"({"HammerLevel":2,"HammerBoost":{"LastUseType":1,"TimeLeft":37.0,"WasFreeBoosterUsed":false},)"
              R"("FlamethrowerBoost":{"LastUseType":0,"TimeLeft":0.0,"WasFreeBoosterUsed":false}})");
}

TEST_F(GlobalSaveServiceTest, AskingForAStateKeepsNothingButAskingForAWorkerDoes)
{
    EXPECT_EQ(saves.GetShelfState("towels").StoredValue, -1);
    saves.GetGroupWorkersSaveData("Expedition");
    saves.GetGroupWorkersSaveData("Cleaner");
    EXPECT_FALSE(WasSaved());

    saves.SetShelfState("soap", {4});
    saves.Edit<GroupWorkersAllSaveData>().Groups["Expedition"] = {2, true};

    EXPECT_EQ(prefs.GetString("ShelvesSave"), R"({"ShelvesState":{"soap":{"StoredValue":4}}})");
    EXPECT_EQ(prefs.GetString("GroupWorkers"), R"({"Groups":{"Expedition":{"WorkersLevel":2,"WasFirstTryUsed":true},)"
                                               R"("Cleaner":{"WorkersLevel":0,"WasFirstTryUsed":false}}})");
}

TEST_F(GlobalSaveServiceTest, AWorkersIdAndTypeShareOneRecord)
{
    prefs.SetString("ProductionWorkers", R"({"Workers": {"Miner_1": null}, "WorkerTypes": null})");
    const auto worker = saves.GetProductionWorkerData("Miner_1");
    saves.GetProductionWorkerTypeData("Miner");
    EXPECT_FALSE(WasSaved()) << "asking is no change";

    saves.SetProductionWorkerData("Miner", worker);
    worker->BackpackItemsAmount = 5;
    saves.SetProductionWorkerTypeData("Miner", {.IsPurchased = true});

    GlobalSaveService nextRun(prefs);
    EXPECT_EQ(nextRun.GetProductionWorkerData("Miner_1")->BackpackItemsAmount, 5);
    EXPECT_EQ(nextRun.GetProductionWorkerData("Miner")->BackpackItemsAmount, 5);
    EXPECT_TRUE(nextRun.GetProductionWorkerTypeData("Miner").IsPurchased);
}

TEST_F(GlobalSaveServiceTest, ClicksAreCountedUnderTheLinksNames)
{
    EXPECT_EQ(saves.IncrementLinkClickCount(LinkType::Discord), 1);
    EXPECT_EQ(saves.IncrementLinkClickCount(LinkType::Discord), 2);
    EXPECT_EQ(prefs.GetString("LinkClicks"), R"({"Clicks":{"Discord":2}})");
}

} // namespace
} // namespace Game
