#include "Engine/Core/Files.h"
#include "Engine/Records/Json.h"
#include "Engine/Storage/Preferences.h"
#include "Game/Assembly/DirIziri.h"
#include "Game/Data/Saved/SessionMetaSave.h"
#include "Game/Services/Saves/CustomPrefs.h"
#include "Lumeno/Local/LocalRemoteConfig.h"
#include "Support/GameFixture.h"
#include "Support/JsonMutator.h"

#include <sstream>

namespace Game {
namespace {

using testing::HasSubstr;
using Texts = std::map<std::string, std::string>;

constexpr int Starts = 4000;

// They run side by side, each with all tests.
constexpr int Shards = 4;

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
        const Version stamp = FromJson<SessionMetaSave>(session->second, "").ApplicationVersion.value_or(EmptyVersion);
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

class MutatedStartsTest : public GameFixture, public testing::WithParamInterface<int> {
protected:
    void SetUp() override
    {
        for (const GoodRecord& record : _samples)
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
        for (const GoodRecord& record : _samples) {
            if (!mutatedSaves.contains(record.key)) {
                EXPECT_THAT(preferences.GetString(record.key), HasSubstr(record.progress));
            }
        }
    }

    const std::vector<GoodRecord> _samples = ReadSamples();
    Texts _goodSaves;
};

TEST_P(MutatedStartsTest, DamagedSavesAreReportedAndKeptAndTheRestGoesOn)
{
    ForEachStart(_goodSaves, [this](const Texts& mutated) {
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
