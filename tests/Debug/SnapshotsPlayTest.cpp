#include "Debug/DebugFixture.h"

#include "Engine/Core/Files.h"
#include "Engine/Storage/Preferences.h"
#include "Game/Debug/Saves/DebugPrefs.h"
#include "Game/Services/Settings/SettingsService.h"

namespace Game {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

class SnapshotsPlayTest : public DebugFixture {
protected:
    using Entries = std::map<std::string, std::variant<int, std::string>>;

    static Entries Stored()
    {
        Entries entries;
        for (const auto& [key, value] : Preferences::Current().Values())
            entries[key] = *value;
        return entries;
    }

    /// What the store holds when a start has done nothing but load the snapshot.
    Entries LoadedAtNextStart()
    {
        Entries loaded;
        EditPreferences([&](Preferences&) {
            Make<DebugPrefs>()->Initialize();
            loaded = Stored();
        });
        return loaded;
    }

    std::vector<std::string> Listed() const
    {
        std::vector<std::string> names = TextsOf("SavesListRoot/List");
        std::erase(names, "Delete");
        return names;
    }
};

TEST_F(SnapshotsPlayTest, TheNextStartFindsExactlyWhatWasSaved)
{
    EditPreferences([](Preferences& preferences) { preferences.SetInt("FromBefore", 12); });
    StartAndLoad();
    SetBalance(777);
    Resolve<SettingsService>().Switch(SettingsType::Music);
    {
        const Preferences::Transaction undone(Preferences::Current());
        Preferences::Current().SetString("FromBefore", "undone");
    }
    TapOption("CreateSave");
    Type("Rich один");
    Clock::SetTimeScale(0);
    Tap("SaveButton");
    const Entries saved = Stored();
    TakePicture("create");
    Tap("CloseButton");

    const auto spoilAndApply = [&] {
        SetBalance(5);
        Resolve<SettingsService>().Switch(SettingsType::Music);
        Preferences::Current().SetInt("Later", 1);
        TapOption("LoadSave");
        Tap("Rich один/ApplyButton");
        EXPECT_EQ(TextOf("Panel/Message"), "Custom saves applied, please restart the game");
    };
    spoilAndApply();
    Kill();
    EXPECT_EQ(LoadedAtNextStart(), saved);

    StartAndLoad();
    spoilAndApply();
    Restart();
    EXPECT_EQ(Balance(), 777);
    EXPECT_FALSE(Resolve<SettingsService>().IsOn(SettingsType::Music));
}

TEST_F(SnapshotsPlayTest, OneThatIsBrokenChangesNothingAndIsNotTriedAgain)
{
    const std::string good = R"({"Key": "A", "Type": "string", "Value": "new"})";
    struct {
        std::string name, text;
        int errors;
    } const cases[] = {
        {"missing", "", 0},
        {"cut", R"({"_entries": [)" + good, 1},
        {"late", R"({"_entries": [)" + good + R"(, {"Key": "B", "Type": "int", "Value": "1.5"}]})", 1},
        {"empty", "{}", 1},
        {"../outside", R"({"_entries": [)" + good + "]}", 1},
    };
    for (const auto& [name, text, errors] : cases) {
        SCOPED_TRACE(name);
        if (!text.empty())
            WriteFile(Data() / "CustomPrefs" / (name + ".json"), text);
        EditPreferences([marked = name](Preferences& preferences) {
            preferences.SetString("A", "old");
            preferences.SetString("SaveToLoad", marked);
        });

        EXPECT_EQ(LoadedAtNextStart(), (Entries{{"A", "old"}}));
        EXPECT_EQ(log.Take("Loading the snapshot"), errors);
    }
}

TEST_F(SnapshotsPlayTest, NamesAreCheckedFoundAndDeletedForGood)
{
    PlayTutorial();
    StartAndLoad();
    for (const char* name : {"late game", "Early Game", "bug"})
        Resolve<DebugPrefs>().CreateSaveFile(name);
    WriteFile(Data() / "CustomPrefs/notes.txt", "no snapshot");
    TapOption("CreateSave");
    Type("../escape");
    Tap("SaveButton");
    EXPECT_THAT(TextOf("DebugSaveCreatePopup/Panel/MessageText"), HasSubstr("slash"));
    EXPECT_FALSE(std::filesystem::exists(Data() / "escape.json"));
    Tap("DebugSaveCreatePopup/Panel/CloseButton");

    TapOption("LoadSave");
    EXPECT_THAT(Listed(), ElementsAre("bug", "Early Game", "late game"));
    TakePicture("list");
    Tap("SearchInputText");
    Type(" GAME ");
    Tap("FindButton");
    EXPECT_THAT(Listed(), ElementsAre("Early Game", "late game"));

    Tap("late game/ClearButton");
    TakePicture("question");
    Tap("YesButton");
    Tap("SavesListRoot/ClearButton");
    EXPECT_THAT(Listed(), ElementsAre("bug", "Early Game"));
    EXPECT_FALSE(std::filesystem::exists(Data() / "CustomPrefs/late game.json"));
}

} // namespace
} // namespace Game
