#include "Debug/DebugFixture.h"

#include "Engine/Storage/Preferences.h"
#include "Game/Debug/Saves/CloudSaveDebugService.h"
#include "Game/Services/Saves/CustomPrefs.h"

namespace Game {
namespace {

using testing::ElementsAre;

constexpr const char* CreateMessage = "DebugSaveCreatePopup/Panel/MessageText";
constexpr const char* LoadMessage = "DebugLoadSavePopup/Panel/Message";

class NamedSavesPlayTest : public DebugFixture {
protected:
    CloudSaveDebugService& Library() const { return Resolve<CloudSaveDebugService>(); }
    Saves HeldBy(const std::string& id)
    {
        return server.ObjectsOf(server.UserIdOf("custom", id), cloudFeatures.Collection);
    }
    void Put(const std::string& id, Saves objects)
    {
        server.SetObjects(server.UserIdOf("custom", id), cloudFeatures.Collection, std::move(objects));
    }

    template <class T>
    T Finish(const Task<T>& task)
    {
        RunUntil("the server has answered", [&] { return task.IsDone(); });
        return task.Result();
    }

    void RunUntilMessage(const char* label, const std::string& message)
    {
        RunUntil(message, [&] { return FindObjectOrNull(label) && TextOf(label) == message; });
    }

    void BeginSaving(const std::string& name)
    {
        TapOption("CreateCustomSave");
        Type(name);
        Tap("SaveButton");
    }
};

TEST_F(NamedSavesPlayTest, AGameGoesToAnotherDeviceAndNothingIsWrittenOverIt)
{
    StartAndLoad();
    SetBalance(777);
    BeginSaving("bug 12");
    RunUntilMessage(CreateMessage, "Saved to cloud successfully");
    EXPECT_EQ(HeldBy(LibraryId), (Saves{{"bug 12", R"({"FullSaveName":"custom_save_bug 12"})"}}));
    const Saves saved = HeldBy("custom_save_bug 12");
    EXPECT_EQ(BalanceIn(saved), 777);

    ChangeTo(Device::B);
    for (const bool isKilled : {false, true}) {
        StartAndLoad();
        AllowUploads();
        TapOption("LoadCustomSave");
        Tap("bug 12/ApplyButton");
        RunUntilMessage(LoadMessage, "Custom saves applied, please restart the game");
        Type("5"); // no shortcut makes time go on
        EXPECT_EQ(Clock::TimeScale(), 0);
        EXPECT_FALSE(FindObjectOrNull("DebugLoadSavePopup/Panel/CloseButton"));

        const int uploads = server.Count(Route::WriteObjects);
        Clock::SetTimeScale(1);
        SetBalance(5);
        RunRounds(1);
        EXPECT_EQ(server.Count(Route::WriteObjects), uploads);
        if (isKilled)
            Kill();
        EditPreferences([&](Preferences&) { EXPECT_EQ(LocalSaves(), saved); });
        server.SetObjects(UserId(), cloudFeatures.Collection, {});
    }
}

TEST_F(NamedSavesPlayTest, SavingOverANameAsksAndThenReplacesThatGameWhole)
{
    const Saves old{{"SavedMaxCost", "{}"}};
    Put(LibraryId, {{"mine", R"({"FullSaveName":"custom_save_mine"})"}});
    Put("custom_save_mine", old);
    StartAndLoad();
    auto& prefs = Resolve<CustomPrefs>();

    BeginSaving("mine");
    Tap("NoButton");
    RunSeconds(0.2);
    EXPECT_FALSE(FindObjectOrNull(CreateMessage));
    EXPECT_EQ(HeldBy("custom_save_mine"), old);

    prefs.GetDirtyKeysAndClear();
    SetBalance(31);
    Tap("SaveButton");
    Tap("YesButton");
    RunUntilMessage(CreateMessage, "Saved to cloud successfully");
    EXPECT_EQ(HeldBy("custom_save_mine").size(), LocalSaves().size());
    EXPECT_FALSE(HeldBy("custom_save_mine").contains("SavedMaxCost"));
    EXPECT_THAT(prefs.GetDirtyKeysAndClear(), testing::Contains("InventorySave_v2"));
}

TEST_F(NamedSavesPlayTest, FailuresAreToldAndChangeNothing)
{
    const Saves index{{"broken", "[1"}, {"empty", R"({"FullSaveName":"custom_save_empty"})"}};
    Put(LibraryId, index);
    StartAndLoad();
    SetBalance(31);

    server.Fail(Route::ListObjects);
    BeginSaving("new");
    RunUntilMessage(CreateMessage, "Error while saving to cloud");
    Tap("CloseButton");
    server.Mend();

    TapOption("LoadCustomSave");
    Tap("empty/ApplyButton");
    RunUntilMessage(LoadMessage, "Error applying custom save");
    EXPECT_EQ(BalanceIn(LocalSaves()), 31);
    EXPECT_FALSE(Preferences::Current().IsFrozen());
    EXPECT_EQ(log.Take("'broken'"), 1);

    server.Fail(Route::DeleteObjects);
    Tap("empty/ClearButton");
    Tap("YesButton");
    RunUntilMessage(LoadMessage, "Error deleting custom save");
    EXPECT_EQ(HeldBy(LibraryId), index);
    EXPECT_TRUE(server.FindAccount("custom", "custom_save_empty"));

    server.Mend();
    Tap("empty/ClearButton");
    Tap("YesButton");
    RunUntilMessage(LoadMessage, "Custom save deleted");
    EXPECT_THAT(HeldBy(LibraryId), ElementsAre(testing::Key("broken")));
    EXPECT_FALSE(server.FindAccount("custom", "custom_save_empty"));
}

TEST_F(NamedSavesPlayTest, TheBenchmarksGameIsLoadedAlsoAfterTheSessionHasExpired)
{
    StartAndLoad();
    SetBalance(777);
    ASSERT_TRUE(Finish(Library().UploadCustomSaveToCloud("benchmark_lategame", {})));
    SetBalance(5);
    Clock::SetUtcNow(Clock::UtcNow() + std::chrono::hours(2));

    TapOption("LoadBenchmarkSave");

    RunUntil(
        "time stands still", [] { return Clock::TimeScale() == 0; }, 5);
    EXPECT_EQ(BalanceIn(LocalSaves()), 777);
}

TEST_F(NamedSavesPlayTest, WithoutTheLibrarysIdItSaysSoAndSendsNothing)
{
    UseSettings({});
    StartAndLoad();
    const int signIns = server.Count(Route::SignIn);

    TapOption("LoadCustomSave");

    RunUntilMessage(LoadMessage, "No saves found");
    EXPECT_EQ(log.Take("WARDEN_SAVE_LIBRARY"), 1);
    EXPECT_EQ(server.Count(Route::SignIn), signIns);
}

} // namespace
} // namespace Game
