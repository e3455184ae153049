#include "Engine/Core/Files.h"
#include "Engine/Records/Json.h"
#include "Engine/Records/SoundParts.h"
#include "Engine/Storage/Preferences.h"
#include "Game/Assembly/DirIziri.h"
#include "Game/Assembly/MigrationService.h"
#include "Game/Data/Saved/SessionMetaSave.h"
#include "Game/Economy/Purchases/PurchaseService.h"
#include "Game/Services/Saves/CustomPrefs.h"
#include "Game/Services/Saves/DeviceKeys.h"
#include "Lumeno/Local/LocalRemoteConfig.h"
#include "Start/LastChapterFixture.h"
#include "Support/JsonMutator.h"
#include "Support/OldSaves.h"

#include <sstream>

namespace Game {
namespace {

using testing::HasSubstr;
using Texts = std::map<std::string, std::string>;

constexpr int Starts = 4000;

// They run side by side, each with all tests.
constexpr int Shards = 4;

// How often each shard damages each text of the last chapter.
constexpr int LateRounds = 2;

// No save of today has them.
constexpr std::array MigratedKeys = {PrefsKeys::TUTORIALS_OLD, PrefsKeys::MAX_COST, PrefsKeys::OFFER_ANALYTICS,
                                     PrefsKeys::EXPEDITION_WORKERS};

struct GoodRecord {
    std::string key;
    std::string text;
    /// What the game has no reason to change in it.
    std::string progress;
};

/// The file is named after the key. Its lines are joined, but for comments (#) and the one that starts with "Keeps: ".
GoodRecord ReadSample(const std::filesystem::path& file)
{
    constexpr std::string_view Keeps = "Keeps: ";
    GoodRecord record{file.stem().string(), "", ""};
    std::istringstream lines(ReadFile(file));
    for (std::string line; std::getline(lines, line);) {
        if (line.starts_with(Keeps))
            record.progress = line.substr(Keeps.size());
        else if (!line.starts_with('#'))
            record.text += line;
    }
    if (std::ranges::count(PrefsKeys::Keys, record.key) == 0 || record.progress.empty())
        throw std::runtime_error(file.string() + " must be named after a key, and have a line 'Keeps: '");
    return record;
}

/// A player's progress. What else the game writes at its first start is mutated too.
std::vector<GoodRecord> ReadSamples()
{
    std::vector<GoodRecord> records;
    for (const auto& file : std::filesystem::directory_iterator(ProgramFolder() / "sample-saves"))
        records.push_back(ReadSample(file));
    return records;
}

bool IsJson(std::string_view text)
{
    try {
        FromJson<JsonValue>(text, "");
        return true;
    } catch (const JsonError&) {
        return false;
    }
}

/// Damage may turn the stamp into that of an older version, whose saves are rightly migrated or wiped.
bool ClaimsAnOlderVersion(const Texts& saves)
{
    using namespace ApplicationVersionCheckTool;
    const auto session = saves.find(std::string(PrefsKeys::SESSION));
    if (session == saves.end())
        return false;
    try {
        SessionMetaSave save;
        ReadSoundParts(session->second, "", TypeOf<SessionMetaSave>(), &save, ReadSettings::Saves());
        const Version stamp = save.ApplicationVersion.value_or(EmptyVersion);
        return stamp != EmptyVersion && stamp < GetCurrentVersion();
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

/// For each damaged text, the place where it begins to differ.
std::string Differences(const Texts& good, const Texts& mutated)
{
    std::string lines;
    for (const auto& [name, text] : mutated) {
        const std::string tight = ToJson(FromJson<JsonValue>(good.at(name), name));
        const auto sameUpTo = [&](const std::string& other) {
            return std::ranges::mismatch(text, other).in1 - text.begin();
        };
        const auto same = std::max(sameUpTo(good.at(name)), sameUpTo(tight));
        lines += fmt::format("\n{}: …{}", name, text.substr(same - std::min<ptrdiff_t>(same, 200), 400));
    }
    return lines;
}

class MutatedStartsTest : public LastChapterFixture, public testing::WithParamInterface<int> {
protected:
    void SetUp() override
    {
        for (const GoodRecord& record : _samples)
            _goodSaves.emplace(record.key, record.text);
        StartWith({}, {});
        TakeSavesAsGood();
    }

    void TakeSavesAsGood()
    {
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
            App::JsonMutator mutator(Seed(start));
            Texts mutated;
            for (size_t count = 1 + mutator.Below(3); count > 0; --count) {
                const auto& [name, text] = *std::next(good.begin(), mutator.Below(good.size()));
                mutated[name] = mutator.Mutate(text);
            }
            SCOPED_TRACE(fmt::format("start {}{}", start, Differences(good, mutated)));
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
        for (const GoodRecord& record : _samples) {
            if (!mutatedSaves.contains(record.key)) {
                EXPECT_THAT(preferences.GetString(record.key), HasSubstr(record.progress));
            }
        }
    }

    void CheckDamagedSaves(const Texts& mutated)
    {
        StartWith(mutated, {});
        if (ClaimsAnOlderVersion(mutated)) {
            log.Take("can't be read");
            return;
        }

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
        ExpectNoError();
    }

    void CheckDamagedRemoteTexts(const Texts& mutated)
    {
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
    }

    void ExpectNoError() const
    {
        for (const LogMessage& message : log.Messages())
            EXPECT_NE(message.level, LogLevel::Error) << message.text;
    }

    static constexpr int Limits[Shards] = {0, -1, std::numeric_limits<int>::max(), std::numeric_limits<int>::min()};

    std::vector<GoodRecord> _samples = ReadSamples();
    Texts _goodSaves;
};

TEST_P(MutatedStartsTest, DamagedSavesAreReportedAndKeptAndTheRestGoesOn)
{
    ForEachStart(_goodSaves, [this](const Texts& mutated) { CheckDamagedSaves(mutated); });
}

TEST_P(MutatedStartsTest, DamagedRemoteTextsAreReportedAndCostNoProgress)
{
    ForEachStart(GoodRemoteTexts(), [this](const Texts& mutated) { CheckDamagedRemoteTexts(mutated); });
}

// Chance seldom hits the one count that a loop runs up to.
TEST_P(MutatedStartsTest, EveryNumberMayBeAtItsLimit)
{
    StartWith(WithEveryNumber(_goodSaves, Limits[GetParam()]), {});

    StartWith({}, WithEveryNumber(GoodRemoteTexts(), Limits[GetParam()]));
    ExpectNoGoodRecordLost({});
    Quit();
    log.Take("");
}

TEST_P(MutatedStartsTest, DamageToWhatOnlyAMigrationReadsStopsNoStart)
{
    App::JsonMutator mutator(Seed(GetParam()));
    for (const std::string_view key : MigratedKeys) {
        const auto hasKey = [&](const char* version) { return !OldSave(version)[key].IsNull(); };
        const auto version = std::ranges::find_if(OldVersions, hasKey);
        ASSERT_NE(version, OldVersions.end()) << "No old save has " << key;

        for (int start = 0; start < 8 && !HasFailure(); ++start) {
            const std::string text = mutator.Mutate(ToJson(OldSave(*version)[key]));
            SCOPED_TRACE(fmt::format("{}: {}", key, text));
            EditPreferences([&](Preferences& preferences) {
                SaveOldVersion(preferences, *version);
                preferences.SetString(key, text);
            });
            StartAndLoad();
            RunSeconds(1.5);
            log.Take("can't be read");
            ExpectNoError();
        }
    }
}

TEST_P(MutatedStartsTest, DamageToWhatStaysOnTheDeviceCostsNoProgress)
{
    App::JsonMutator mutator(Seed(GetParam()));
    for (int start = 0; start < 8 && !HasFailure(); ++start) {
        const std::string text = mutator.Mutate(R"(["1.7.0", "en"])");
        SCOPED_TRACE(text);
        EditPreferences([&](Preferences& preferences) {
            preferences.SetString(PurchaseService::GrantedKey, text);
            preferences.SetString(MigrationService::APP_VERSION_SAVE_KEY, text);
            for (const std::string_view key : PrefsKeys::DeviceKeys)
                preferences.SetString(key, text);
            preferences.SetInt("LoadedGameOnTrial", 1);
            preferences.SetString("ReplacedGame", text);
            preferences.SetString("LUMENO_ENGINE_OVERRIDE_SYSTEM_LANGUAGES", text);
        });
        StartAndLoad();
        RunSeconds(1.5);
        log.Take("can't be read");
        ExpectNoGoodRecordLost({});
        ExpectNoError();
    }
}

INSTANTIATE_TEST_SUITE_P(Shard, MutatedStartsTest, testing::Range(0, Shards));

/// These starts cost more, so they are few, and leave it not to chance which texts are damaged. Half of the shards
/// start on an expedition.
class LateMutatedStartsTest : public MutatedStartsTest {
protected:
    void SetUp() override
    {
        StartInLastChapter(GetParam() % 2 == 0 ? GameMode::Level : GameMode::Expeditions);
        TakeSavesAsGood();

        // The samples stand in for what he has had no reason to save.
        std::erase_if(_samples, [this](const GoodRecord& each) { return _goodSaves.contains(each.key); });
        for (const GoodRecord& record : _samples)
            _goodSaves.emplace(record.key, record.text);
        _samples.push_back({std::string(PrefsKeys::INVENTORY), "", fmt::format(R"("Gem":{{"Amount":{},)", Gems)});
        _samples.push_back({std::string(PrefsKeys::UPGRADES), "", R"("CaravanHub_1":1)"});
    }

    /// Each start has two damaged texts. After the first round they can be read, which takes the damage further.
    void ForEachText(const Texts& good, const std::function<void(const Texts& mutated)>& check)
    {
        App::JsonMutator mutator(Seed(GetParam()));
        for (int round = 0; round < LateRounds; ++round) {
            for (Texts left = good; !left.empty() && !HasFailure();) {
                Texts mutated;
                while (mutated.size() < 2 && !left.empty()) {
                    const auto next = left.extract(std::next(left.begin(), mutator.Below(left.size())));
                    mutated[next.key()] = round == 0 ? mutator.Mutate(next.mapped()) : mutator.Distort(next.mapped());
                }
                SCOPED_TRACE(Differences(good, mutated));
                ASSERT_NO_THROW(check(mutated));
            }
        }
    }
};

TEST_P(LateMutatedStartsTest, EverySaveKeyMayBeDamaged)
{
    for (const std::string_view key : PrefsKeys::Keys) {
        EXPECT_NE(_goodSaves.contains(std::string(key)), std::ranges::count(MigratedKeys, key) > 0)
            << "Let the LastChapterFixture save something under " << key << ", or add a sample.";
    }
    ForEachText(_goodSaves, [this](const Texts& mutated) { CheckDamagedSaves(mutated); });

    // What other seeds have found.
    const std::string key(PrefsKeys::UPGRADES);
    auto upgrades = FromJson<JsonValue>(_goodSaves.at(key), key);
    upgrades.Set("CurrentExpeditionItem", "Gone");
    CheckDamagedSaves({{key, ToJson(upgrades)}, {std::string(PrefsKeys::PLAYER), R"({"PlayerSpawnPosition":3})"}});
}

TEST_P(LateMutatedStartsTest, EverySectionMayBeDamaged)
{
    const Texts good = GoodRemoteTexts();
    const auto settings = FromJson<JsonValue>(ToJson(Lumeno::LumenoGameConfig()), "the game's remote settings");
    for (const auto& [name, value] : settings.AsObject()) {
        const bool isRead = name != "ExpeditionWorkers"; // a section of older versions
        EXPECT_EQ(good.contains(name), value.IsText() && isRead) << name;
    }
    ForEachText(good, [this](const Texts& mutated) { CheckDamagedRemoteTexts(mutated); });
}

TEST_P(LateMutatedStartsTest, EveryNumberMayBeAtItsLimit)
{
    for (const int limit : {Limits[GetParam() / 2], Limits[GetParam() / 2 + 2]}) {
        Texts atLimit = WithEveryNumber(_goodSaves, limit);
        // These go singly: with them, he would no longer be in the last chapter.
        for (const std::string_view key : {PrefsKeys::UPGRADES, PrefsKeys::TUTORIALS, PrefsKeys::FEATURES}) {
            const auto record = atLimit.extract(std::string(key));
            SCOPED_TRACE(fmt::format("{} at {}", key, limit));
            CheckDamagedSaves({{record.key(), record.mapped()}});
        }
        SCOPED_TRACE(fmt::format("All others at {}", limit));
        CheckDamagedSaves(atLimit);
    }
}

INSTANTIATE_TEST_SUITE_P(Shard, LateMutatedStartsTest, testing::Range(0, Shards));

} // namespace
} // namespace Game
