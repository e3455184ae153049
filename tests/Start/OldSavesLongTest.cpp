#include "Engine/Records/Json.h"
#include "Support/OldSavesFixture.h"

#include <regex>

namespace Game {
namespace {

struct OldSavesLongTest : OldSavesFixture {
    /// Without what tells when and how often the game was started.
    static Texts Timeless(Texts saved)
    {
        static const std::regex time(R"re("StartTime":"[^"]*"|"Sessions":\d+)re");
        for (auto& [key, text] : saved)
            text = std::regex_replace(text, time, "");
        return saved;
    }
};

TEST_F(OldSavesLongTest, AKillInAnyFrameUpToTheMigrationChangesNothing)
{
    for (const char* version : OldVersions) {
        SaveAs(version);
        const Texts undisturbed = Timeless(StartAndMigrate());
        Quit();

        Texts saved;
        for (int frames = 0;; ++frames) {
            SaveAs(version);
            Start();
            RunFrames(frames);
            const bool wasThrough = Preferences::Current().GetString("ApplicationVersion") != version;
            Kill();
            saved = Timeless(StartAndMigrate());
            Quit();
            if (wasThrough)
                break;
            EXPECT_EQ(saved, undisturbed) << version << ", killed after " << frames << " frames";
        }

        // In the frame of the migration the game begins to play, and changes records itself.
        const JsonValue old = OldSave(version);
        for (const auto& [key, value] : old.AsObject())
            EXPECT_EQ(saved.contains(key), undisturbed.contains(key)) << version << ": " << key;
        for (const auto& [key, text] : undisturbed)
            EXPECT_TRUE(saved.contains(key)) << version << ": " << key;
    }
}

TEST_F(OldSavesLongTest, ABrokenTextUnderAnOldKeyNeverStopsTheStart)
{
    const char* const brokenTexts[] = {"{\"cut\":", "null", "[null]", "{\"a\":null}", "1e99", "\"text\"", "\xFF"};
    for (const char* version : OldVersions) {
        const JsonValue save = OldSave(version);
        for (const char* text : brokenTexts) {
            SCOPED_TRACE(fmt::format("{} with {}", version, text));
            EditPreferences([&](Preferences& preferences) {
                SaveOldVersion(preferences, version);
                for (const auto& [key, value] : save.AsObject())
                    preferences.SetString(key, text);
            });
            StartAndLoad();
            RunSeconds(0.5);
            Quit();
            log.Take("can't be read");
        }
    }
}

} // namespace
} // namespace Game
