#include "Engine/Core/Files.h"
#include "Engine/Records/Json.h"
#include "Engine/Storage/Preferences.h"
#include "Game/Assembly/DirIziri.h"
#include "Game/Services/Saves/CustomPrefs.h"
#include "Lumeno/Local/LocalRemoteConfig.h"
#include "Support/GameFixture.h"
#include "Support/JsonMutator.h"

namespace Game {
namespace {

using testing::HasSubstr;
using Texts = std::map<std::string, std::string>;

constexpr int Starts = 4000;

// They run side by side, each with all tests.
constexpr int Shards = 4;

struct GoodRecord {
    std::string_view key;
    const char* text;
    /// What the game has no reason to change in it.
    const char* progress;
};

// A player's progress. What else the game writes at its first start is mutated too.
constexpr GoodRecord GoodRecords[] = {
    {PrefsKeys::INVENTORY,
     R"({"Items":{"Dollar":{"Amount":4711,"TimeStampLastRestore":1898000000},)"
     R"("Gem":{"Amount":815,"TimeStampLastRestore":1898000000}}})",
     R"("Gem":{"Amount":815,)"},
    {PrefsKeys::UPGRADES,
     R"({"Stages":{"1_RegistrationPlace_1":1,"Level1_Zone1":1,"1_1_Cell_1":2,"1_1_Cell_3":3,)"
     R"("1_1_CleanerStation_1":1,"Gone":2},)"
     R"("Spent":{"1_1_Cell_2":{"Price":[{"id":"Dollar","value":3.0}]}},)"
     R"("Options":["Gone","1_1_Cell_3_Stage3_Option_3"],)"
     R"("StagesUnlockedByTutorial":[{"ID":"1_1_Cell_2","StageIndex":0}],"CurrentExpeditionItem":"ResLog"})",
     R"("1_1_Cell_1":2)"},
    {PrefsKeys::TIMERS,
     R"([{"ID":"Drop","Duration":900,"RemainingTime":600,"StartTime":"2030-03-04T11:55:00+00:00","Mode":0},)"
     R"({"ID":"Fuel","Duration":90,"RemainingTime":9,"StartTime":"2030-03-04","Skipped":5,"Mode":4},)"
     R"({"ID":"Trial","Duration":77,"RemainingTime":66,"Mode":3}])",
     R"("ID":"Trial","Duration":77,)"},
    {PrefsKeys::TUTORIALS, R"({"LineStates":{"Main":{"SegmentStates":{"show_chapter_1":2,"Gone":1}}}})",
     R"("show_chapter_1":2)"},
    {PrefsKeys::SETTINGS, R"({"Music":false,"Sounds":true,"Haptic":true})", R"("Music":false)"},
    {PrefsKeys::FEATURES, R"({"UnlockedFeatureTypes":[4,10,1]})", "[4,10"},
    {PrefsKeys::LEVEL_SCENE, R"({"DestroyedObjectsMask":"AQIE"})", "AQIE"},
    {PrefsKeys::TOOLS, R"({"HammerLevel":2,"HammerBoost":{"LastUseType":1,"TimeLeft":37.0}})", R"("HammerLevel":2)"},
    {PrefsKeys::ANALYTICS_CONTEXT, R"({"upgrade_n":1,"currencies":{"Gem":815},"expedition":"Dump_3"})", "Dump_3"},
    {PrefsKeys::COST_HISTORY, R"({"MaxCosts":{"Gem":40.0},"LastQuestCost":{"Price":[]}})", R"("Gem":40.0)"},
    {PrefsKeys::LINK_CLICKS, R"({"Clicks":{"Discord":2}})", R"("Discord":2)"},
    {PrefsKeys::QUESTS, R"({"Quests":[{"ID":"receive_ResLog","RewardGranted":true,"TimeSpend":14.0}]})",
     "receive_ResLog"},
    {PrefsKeys::PROGRESS_WIPE, R"({"ShouldShowProgressWipePopup":false})", "false"},
    {PrefsKeys::STACK_OF_MONEY,
     R"({"StacksState":{"Registration_Level1_Zone1_RegistrationRoom1_MoneyStack_1":)"
     R"({"VisualItemsCount":3,"SavedMoneyAmount":30}}})",
     R"("SavedMoneyAmount":30)"},
    {PrefsKeys::CELL_PLACE,
     R"({"CellPlacesState":{"Gone":{"CleaningRequired":true},"1_1_Cell_1_CellPlace_1":{"CleaningRequired":false},)"
     R"("1_1_Cell_3_CellPlace_2":{"CleaningRequired":true}}})",
     R"("Gone")"},
    {PrefsKeys::DESTRUCTIBLE_FOG, R"({"FogsState":{"BlackoutZoneBOutdoor":{"IsHidden":true}}})",
     R"("BlackoutZoneBOutdoor":{"IsHidden":true})"},
    // One at the end of his rest, one on his way to a room, and one who is sick.
    {PrefsKeys::PRISONERS,
     R"({"Prisoners":{"Prisoner_1":{"RestingTimeLeft":0.2,"TotalRestingTime":15.0,"Satisfaction":61.5,)"
     R"("Name":"x","Surname":"y","SkinID":"Prisoner_7",)"
     R"("PrisonLevelWhenArrived":1,"XPosition":-4.0,"ZPosition":14.0,"CellID":"1_1_Cell_1","PrisonerType":1,)"
     R"("RequirementType":0,"LastSavedStateTarget":"1_1_Cell_1_CellPlace_1","LastSavedState":5},)"
     R"("Prisoner_2":{"RestingTimeLeft":40.0,"TotalRestingTime":70.0,"Satisfaction":20.0,)"
     R"("PrisonLevelWhenArrived":5,"XPosition":0.0,"ZPosition":14.0,"CellID":"1_1_Cell_1","PrisonerType":1,)"
     R"("RequirementType":2,"LastSavedStateTarget":"1_1_Cell_1_CellPlace_2","LastSavedState":9,)"
     R"("NeedsCompletedCount":1},)"
     R"("Prisoner_7":{"RestingTimeLeft":9.0,"TotalRestingTime":20.0,"Satisfaction":0.0,)"
     R"("PrisonLevelWhenArrived":2,"XPosition":0.0,"ZPosition":13.0,"CellID":"1_1_Cell_3","PrisonerType":1,)"
     R"("RequirementType":4,"LastSavedStateTarget":"1_1_Cell_3_CellPlace_1","LastSavedState":19}},)"
     R"("PrisonersReleased":4700,"AutoSpawnEnabled":true})",
     R"("PrisonersReleased":470)"},
};

bool IsJson(std::string_view text)
{
    try {
        FromJson<JsonValue>(text, "");
        return true;
    } catch (const JsonError&) {
        return false;
    }
}

Texts GoodRemoteTexts()
{
    Texts good;
    for (const SectionInfo& section : AllSections())
        good[section.name] = Content::Read(fmt::format("sections/{}.json", section.name));
    const Lumeno::LumenoGameConfig shipped = Lumeno::LocalRemoteConfig::ReadShipped().game_settings;
    for (const char* name : {"OffersAvailability", "DestructibleObjectSettings"})
        good[name] = *Lumeno::FindTextOrNull(shipped, name);
    return good;
}

Texts WithEveryNumber(Texts texts, int number)
{
    for (auto& [name, text] : texts)
        text = App::JsonMutator::ReplaceNumbers(text, number);
    return texts;
}

class MutatedStartsTest : public GameFixture, public testing::WithParamInterface<int> {
protected:
    void SetUp() override
    {
        for (const GoodRecord& record : GoodRecords)
            _goodSaves.emplace(record.key, record.text);
        StartWith({}, {});
        Quit();
        EditPreferences([this](Preferences& preferences) {
            for (const std::string_view key : PrefsKeys::Keys) {
                if (preferences.HasKey(key))
                    _goodSaves[std::string(key)] = preferences.GetString(key);
            }
        });
    }

    /// The seed of each start is its number.
    void ForEachStart(const Texts& good, const std::function<void(const Texts& mutated)>& check)
    {
        for (int start = GetParam(); start < Starts / 2 && !HasFailure(); start += Shards) {
            App::JsonMutator mutator(start);
            Texts mutated;
            std::string trace = fmt::format("start {}", start);
            for (size_t count = 1 + mutator.Below(3); count > 0; --count) {
                const auto& [name, text] = *std::next(good.begin(), mutator.Below(good.size()));
                mutated[name] = mutator.Mutate(text);
                trace += fmt::format("\n{}: {:.400}", name, mutated[name]);
            }
            SCOPED_TRACE(trace);
            ASSERT_NO_THROW(check(mutated));
        }
    }

    void StartWith(const Texts& mutatedSaves, const Texts& remoteTexts)
    {
        EditPreferences([&](Preferences& preferences) {
            preferences.DeleteAll();
            for (const auto& [key, text] : _goodSaves)
                preferences.SetString(key, mutatedSaves.contains(key) ? mutatedSaves.at(key) : text);
        });
        SetRemoteConfig(R"({"game_settings":)" + ToJson(remoteTexts) + "}");
        StartAndLoad();
        RunSeconds(1.5); // past the timers' first tick
    }

    void ExpectNoGoodRecordLost(const Texts& mutatedSaves)
    {
        const Preferences& preferences = Preferences::Current();
        for (const auto& [key, text] : _goodSaves)
            EXPECT_TRUE(mutatedSaves.contains(key) || !preferences.HasKey(CustomPrefs::UnreadableKey(key))) << key;
        for (const GoodRecord& record : GoodRecords) {
            if (!mutatedSaves.contains(std::string(record.key))) {
                EXPECT_THAT(preferences.GetString(record.key), HasSubstr(record.progress));
            }
        }
    }

    Texts _goodSaves;
};

TEST_P(MutatedStartsTest, DamagedSavesAreReportedAndKeptAndTheRestGoesOn)
{
    ForEachStart(_goodSaves, [this](const Texts& mutated) {
        StartWith(mutated, {});

        const Preferences& preferences = Preferences::Current();
        for (const auto& [key, text] : mutated) {
            const std::string aside = CustomPrefs::UnreadableKey(key);
            if (preferences.HasKey(aside)) {
                EXPECT_EQ(preferences.GetString(aside), text);
                EXPECT_EQ(log.Take(fmt::format("'{}'. {}", aside, key)), 1);
            } else if (!IsJson(text)) {
                EXPECT_EQ(preferences.GetString(key), text) << "It was neither left unread nor kept aside.";
            }
        }
        if (mutated.contains(std::string(PrefsKeys::GAME_MODE)))
            log.Take("Entering the expedition failed");
        ExpectNoGoodRecordLost(mutated);

        for (const LogMessage& message : log.Messages())
            EXPECT_NE(message.level, LogLevel::Error) << message.text;
    });
}

TEST_P(MutatedStartsTest, DamagedRemoteTextsAreReportedAndCostNoProgress)
{
    ForEachStart(GoodRemoteTexts(), [this](const Texts& mutated) {
        StartWith({}, mutated);

        for (const auto& [name, text] : mutated) {
            // Writing the file has replaced the bytes that are no UTF-8.
            const auto sent = FromJson<std::string>(ToJson(text), name);
            EXPECT_TRUE(IsJson(sent) || log.Take(fmt::format("'{}'", name)) > 0) << name << " was not reported.";
        }
        ExpectNoGoodRecordLost({});

        // What reads well and is wrong, such as a link to nothing, is logged by whoever meets it.
        Quit();
        log.Take("");
    });
}

// Chance seldom hits the one count that a loop runs up to.
TEST_P(MutatedStartsTest, EveryNumberMayBeAtItsLimit)
{
    constexpr int limits[Shards] = {0, -1, std::numeric_limits<int>::max(), std::numeric_limits<int>::min()};

    StartWith(WithEveryNumber(_goodSaves, limits[GetParam()]), {});

    StartWith({}, WithEveryNumber(GoodRemoteTexts(), limits[GetParam()]));
    ExpectNoGoodRecordLost({});
    Quit();
    log.Take("");
}

INSTANTIATE_TEST_SUITE_P(Shard, MutatedStartsTest, testing::Range(0, Shards));

} // namespace
} // namespace Game
