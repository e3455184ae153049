/*
 * Plays a short game, keeps the texts it saved, then starts the game up to 400 times with a few of
 * those texts and a few remote sections damaged at random. Each start has to load, keep the music
 * off and keep the timer if its save was spared. The settings are left out of the damage, so the
 * music switch tells a loaded game from a fresh one. The generator has a fixed seed, and the first
 * failure ends the loop with the damaged texts in its trace.
 */
#include "Engine/Core/Files.h"
#include "Engine/Records/Json.h"
#include "Engine/Storage/Preferences.h"
#include "Game/Content/DirIziri.h"
#include "Game/Saves/PrefsKeys.h"
#include "Game/Settings/SettingsService.h"
#include "Game/Timers/TimerService.h"
#include "GamePlayTest.h"

#include <random>

namespace Game {
namespace {

using Texts = std::map<std::string, std::string>;

class BootLongTest : public GamePlayTest {
protected:
    static constexpr int Starts = 400;
    static constexpr int TextsAStart = 3;

    // The count must not be zero, since it is the divisor.
    size_t Below(size_t count) { return _random() % count; }

    /// It may or may not be readable afterwards.
    std::string Mutated(std::string text)
    {
        constexpr std::string_view Pieces[] = {"null",       "[", "}",  "\"",   "-", "1e99",
                                               "9999999999", ",", "\\", "\xff", ""};
        // Half of the draws or more remove nothing and only insert; the others overwrite up to 11
        // characters. The text must not be empty.
        return text.replace(Below(text.size()), Below(2) * Below(12), Pieces[Below(std::size(Pieces))]);
    }

    // The last brace is always lost and one character always stays: for `{"a":1}` the lengths run
    // from 1 to 6.
    std::string CutShort(const std::string& json) { return json.substr(0, 1 + Below(json.rfind('}'))); }

    /// The saves of a short play, but for the settings.
    Texts PlayAndTakeSaves()
    {
        StartAndLoad();
        Resolve<SettingsService>().Switch(SettingsType::Music);
        Resolve<TimerService>().CreateTimer("Offline", 600, TimerMode::Offline);
        Resolve<TimerService>().CreateTimer("Gameplay", 600, TimerMode::Gameplay);
        RunSeconds(5);

        Texts saves;
        EditPreferences([&](Preferences& preferences) {
            for (const std::string_view key : PrefsKeys::Keys)
                if (key != PrefsKeys::SETTINGS && !preferences.GetString(key).empty())
                    saves.emplace(key, preferences.GetString(key));
        });
        return saves;
    }

private:
    std::mt19937 _random{1};
};

TEST_F(BootLongTest, NoDamagedSaveOrRemoteTextKeepsThePlayerOut)
{
    const Texts goodSaves = PlayAndTakeSaves();
    ASSERT_GE(goodSaves.size(), 3u);

    for (int start = 0; start < Starts && !HasFailure(); ++start) {
        Texts damaged;
        Texts remote;
        // A key can be drawn twice. The later text then replaces the earlier one, so one to three
        // saves are damaged.
        for (int count = 0; count < TextsAStart; ++count) {
            const auto& [key, save] = *std::next(goodSaves.begin(), Below(goodSaves.size()));
            damaged[key] = Mutated(save);
            const std::string section = AllSections()[Below(AllSections().size())].name;
            remote[section] = CutShort(Content::Read("sections/" + section + ".json"));
        }
        SCOPED_TRACE(testing::PrintToString(damaged));
        // All good saves are written again, so damage does not pile up from start to start.
        EditPreferences([&](Preferences& preferences) {
            for (const auto& [key, save] : goodSaves)
                preferences.SetString(key, damaged.contains(key) ? damaged.at(key) : save);
        });
        SetRemoteConfig(R"({"game_settings": )" + ToJson(remote) + "}");

        StartAndLoad();
        RunFrames(5);

        EXPECT_FALSE(Resolve<SettingsService>().IsOn(SettingsType::Music));
        // A damaged timer save may lose its timers, so nothing is expected of them then.
        if (!damaged.contains(std::string(PrefsKeys::TIMERS))) {
            EXPECT_TRUE(Resolve<TimerService>().IsTimerExists("Gameplay"));
        }
        for (const auto& [section, text] : remote)
            EXPECT_GE(log.Take("The remote section '" + section + "'"), 1) << section;
        // The result is ignored, because a damaged text may still be readable and then need not be
        // logged.
        for (const auto& [key, save] : damaged)
            log.Take(key);
    }
}

} // namespace
} // namespace Game
