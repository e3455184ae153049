#include "Engine/Storage/Preferences.h"

#include "Engine/Core/EngineTest.h"
#include "Engine/Core/Files.h"
#include "Engine/Records/Dates.h"
#include "Engine/Storage/DataFolder.h"

#include <sqlite3.h>
#include <sys/wait.h>
#include <unistd.h>

#include <csignal>
#include <fstream>
#include <thread>

namespace Engine {
namespace {

using namespace std::chrono_literals;
using testing::ElementsAre;
using testing::HasSubstr;

/// Looks at the file as another program would.
class Outsider {
public:
    explicit Outsider(const std::filesystem::path& file) { sqlite3_open(file.c_str(), &_database); }
    ~Outsider() { sqlite3_close(_database); }

    /// The first column of each row, a blank between them.
    std::string Run(const char* sql)
    {
        std::string rows;
        const auto add = [](void* target, int, char** columns, char**) {
            auto& text = *static_cast<std::string*>(target);
            text += (text.empty() ? "" : " ") + std::string(columns[0]);
            return 0;
        };
        sqlite3_busy_timeout(_database, 10'000);
        EXPECT_EQ(sqlite3_exec(_database, sql, add, &rows, nullptr), SQLITE_OK) << sqlite3_errmsg(_database);
        return rows;
    }

private:
    sqlite3* _database = nullptr;
};

class PreferencesTest : public EngineTest {
protected:
    ~PreferencesTest() override { End(); }

    void Restart()
    {
        End();
        folder = Make<DataFolder>(Folder());
        preferences = Make<Preferences>(*folder);
    }

    void End()
    {
        preferences.Reset();
        folder.Reset();
    }

    std::filesystem::path File() { return Folder() / "preferences.sqlite"; }

    std::string InFile()
    {
        return Outsider(File()).Run("SELECT key || '=' || quote(value) FROM preferences ORDER BY key");
    }

    /// For what the writing thread does by itself.
    std::string InFileOnceItIs(std::string_view expected)
    {
        for (int attempt = 0; attempt < 3000 && InFile() != expected; ++attempt)
            std::this_thread::sleep_for(10ms);
        return InFile();
    }

    /// Moves money from one key to another, frame after frame, and says so once that is under way.
    [[noreturn]] void SaveUntilKilled(int pipe)
    {
        alarm(120);
        Restart();
        for (int frame = 0;; ++frame) {
            const int spent = preferences->GetInt("spent") + 1;
            preferences->SetInt("spent", spent);
            preferences->SetString("receipt", std::string(50'000, 'a' + spent % 26));
            preferences->SetInt("wallet", -spent);
            loop.RunFrame(FrameSeconds);
            if (frame == 0 && !(preferences->Flush() && write(pipe, "!", 1) == 1))
                _exit(1);
        }
    }

    Owned<DataFolder> folder;
    Owned<Preferences> preferences;
};

TEST_F(PreferencesTest, ValuesKeepTheirKindOverARestart)
{
    const std::string odd("it's \0 \xff тюрьма", 21);
    Restart();
    preferences->SetInt("number", -7);
    preferences->SetString("digits", "12");
    preferences->SetString("empty", "");
    preferences->SetString("odd", odd);
    preferences->SetInt("gone", 1);
    preferences->Flush();
    preferences->DeleteKey("gone");

    Restart();

    EXPECT_THAT(preferences->Keys(), ElementsAre("digits", "empty", "number", "odd"));
    EXPECT_EQ(preferences->GetInt("number"), -7);
    EXPECT_EQ(preferences->GetString("odd"), odd);
    EXPECT_EQ(preferences->GetString("empty", "fallback"), "");
    EXPECT_EQ(preferences->GetInt("digits", 5), 5);
    EXPECT_EQ(preferences->GetString("number", "fallback"), "fallback");
    EXPECT_THAT(InFile(), HasSubstr("digits='12' empty='' number=-7"));

    preferences->DeleteAll();
    preferences->SetInt("number", 1);
    EXPECT_FALSE(preferences->HasKey("odd"));
    End();
    EXPECT_EQ(InFile(), "number=1");
}

TEST_F(PreferencesTest, ChangesAreWrittenAfterTheFrameAndOnPause)
{
    Restart();
    preferences->SetInt("a", 1);
    EXPECT_EQ(InFile(), "");
    RunFrames();
    EXPECT_EQ(InFileOnceItIs("a=1"), "a=1");

    FrameLoop::OnPause().Subscribe(owner, [&](bool) { preferences->SetInt("savedOnPause", 2); });
    loop.SetPaused(true);
    EXPECT_EQ(InFile(), "a=1 savedOnPause=2");
}

TEST_F(PreferencesTest, ATransactionCountsAsAWholeOrNotAtAll)
{
    Restart();
    preferences->SetInt("old", 1);
    {
        Preferences::Transaction failed(*preferences);
        preferences->DeleteAll();
        preferences->SetInt("half", 2);
        RunFrames();
        preferences->Flush();
        EXPECT_THAT(preferences->Keys(), ElementsAre("half"));
        EXPECT_EQ(InFile(), "old=1");
    }
    EXPECT_THAT(preferences->Keys(), ElementsAre("old"));

    preferences->SetInt("before", 3);
    Preferences::Transaction outer(*preferences);
    preferences->SetInt("old", 4);
    Preferences::Transaction inner(*preferences);
    preferences->SetInt("old", 5);
    inner.RollBack();
    outer.Commit();

    Preferences::Transaction openAtTheEnd(*preferences);
    preferences->SetInt("half", 6);
    End();
    EXPECT_EQ(InFile(), "before=3 old=4");
}

TEST_F(PreferencesTest, WhatTheSealsCanMendCostsNothing)
{
    Restart();
    preferences->SetString("gems", "one");
    End();
    const std::filesystem::path copy = File().string() + ".copy";
    const std::string olderCopy = ReadFile(copy);
    Restart();
    preferences->SetString("gems", "two");
    End();
    const std::string sound = ReadFile(File());

    for (const size_t place : {sound.find("two"), sound.find("TRIGGER"), size_t(18)}) { // that write-protects it
        SCOPED_TRACE(place);
        std::string flipped = sound;
        flipped[place] ^= 4;
        WriteFile(File(), flipped);
        WriteFile(copy, olderCopy);

        Restart();

        EXPECT_THAT(preferences->Keys(), ElementsAre("gems")) << "nothing to be told";
        EXPECT_EQ(preferences->GetString("gems"), "two");
        EXPECT_EQ(log.Take("is kept as"), 1);
        End();
    }
}

TEST_F(PreferencesTest, ADamagedFileIsKeptAsideAndItsNewestSoundCopyTakesItsPlace)
{
    Restart();
    preferences->SetString("long", std::string(50'000, 'x'));
    preferences->SetString("gems", "one");
    End();
    const std::string sound = ReadFile(File());
    std::string changed = sound; // a text that SQLite reads without complaint
    changed.replace(changed.find("one"), 3, "two");

    int number = 0;
    for (const std::string& bytes :
         {std::string(), std::string("?"), std::string(5000, 'x'), sound.substr(0, 10'000), changed}) {
        SCOPED_TRACE(++number);
        WriteFile(File(), bytes);

        Restart();

        const std::string aside = fmt::format("preferences.sqlite.kept-{}", number);
        EXPECT_EQ(log.Take(aside), 1);
        EXPECT_TRUE(ReadFile(Folder() / aside) == bytes);
        EXPECT_EQ(preferences->GetString("gems"), "one");
        EXPECT_EQ(preferences->GetString(Preferences::RestoredCopyKey), FormatIsoTime(Clock::UtcNow()));
        preferences->DeleteKey(Preferences::RestoredCopyKey);
        End();
    }

    for (const char* change : {"DELETE FROM preferences", "DROP TABLE preferences; CREATE TABLE music(title)"}) {
        Outsider(File()).Run(change);
        Restart();
        EXPECT_EQ(preferences->GetString("gems"), "one") << change;
        End();
    }

    WriteFile(File(), "?");
    WriteFile(File().string() + ".copy", "?");
    Restart();
    EXPECT_EQ(preferences->GetString("gems"), "one") << "from the older copy";
    log.Take("");
}

TEST_F(PreferencesTest, WithoutASoundCopyAllThatStillReadsIsKept)
{
    Restart();
    for (int number = 0; number < 40; ++number)
        preferences->SetString(fmt::format("{:02}", number), std::string(500, 'x') + "needle");
    End();
    const std::string sound = ReadFile(File());
    std::string lostPage = sound; // one with a part of the values
    const size_t page = sound.find("needle") / 4096 * 4096;
    lostPage.replace(page, 4096, 4096, '?');
    std::string alsoFlipped = lostPage;
    alsoFlipped[alsoFlipped.find("needle")] ^= 1;
    alsoFlipped[alsoFlipped.find("TRIGGER")] ^= 1;

    struct {
        const char* name;
        const std::string& bytes;
        std::string_view note;
        size_t atLeast;
    } const cases[] = {
        {"a lost page", lostPage, Preferences::DamagedFileKey, 30},
        {"flipped bits too", alsoFlipped, Preferences::DamagedFileKey, 30},
        {"nothing is left", "?", Preferences::DamagedFileKey, 0},
    };
    for (const auto& [name, bytes, note, atLeast] : cases) {
        SCOPED_TRACE(name);
        WriteFile(File(), bytes);
        for (const char* copy : {".copy", ".older-copy"})
            WriteFile(File().string() + copy, "?");

        Restart();

        const std::string aside = preferences->GetString(note);
        EXPECT_TRUE(std::filesystem::exists(aside) && ReadFile(aside) == bytes) << aside;
        preferences->DeleteKey(note);
        EXPECT_GE(preferences->Keys().size(), atLeast);
        for (const std::string& key : preferences->Keys())
            EXPECT_THAT(preferences->GetString(key), testing::EndsWith("xneedle"));
        End();
    }
    log.Take("");
}

TEST_F(PreferencesTest, AKillWhileADamagedFileIsReplacedLosesNeither)
{
    Restart();
    preferences->SetString("gems", "one");
    End();
    std::filesystem::rename(File().string() + ".copy", File().string() + ".successor");
    for (const bool isMovedAside : {false, true}) {
        SCOPED_TRACE(isMovedAside);
        if (isMovedAside)
            std::filesystem::remove(File());
        else
            WriteFile(File(), "?");
        Restart();
        EXPECT_EQ(preferences->GetString("gems"), "one");
        EXPECT_TRUE(preferences->HasKey(Preferences::RestoredCopyKey)) << "he hears of it";
        End();
        std::filesystem::copy(File(), File().string() + ".successor");
    }
    EXPECT_EQ(log.Take("is kept as"), 1);
}

TEST_F(PreferencesTest, AKillWhileANewGameBeginsCostsNeitherTheMessageNorTheCopies)
{
    Restart();
    preferences->SetInt("gems", 1);
    End();
    const std::filesystem::path copy = File().string() + ".copy";
    std::filesystem::remove(File());
    Restart();
    const std::filesystem::path kept = preferences->GetString(Preferences::LostFileKey);
    End();
    // As it was before the copies were moved.
    std::filesystem::rename(File(), File().string() + ".successor");
    std::filesystem::rename(kept, copy);

    Restart();

    EXPECT_THAT(preferences->Keys(), ElementsAre(Preferences::LostFileKey));
    EXPECT_EQ(preferences->GetString(Preferences::LostFileKey), kept);
    EXPECT_TRUE(std::filesystem::exists(kept));
    EXPECT_FALSE(std::filesystem::exists(copy)) << "the new game could turn into the old one";
    log.Take("is kept as");
}

TEST_F(PreferencesTest, ACopyThatFindsNoPlaceIsTriedAgainAtTheNextStart)
{
    Restart();
    preferences->SetString("gems", "one");
    End();
    WriteFile(File(), "?");
    const std::filesystem::path inTheWay = File().string() + ".new-copy";
    std::filesystem::create_directories(inTheWay / "x");
    EXPECT_THROW(Restart(), std::exception);

    std::filesystem::remove_all(inTheWay);
    Restart();
    EXPECT_EQ(preferences->GetString("gems"), "one");
    log.Take("can't be read");
}

TEST_F(PreferencesTest, ALinkWhoseDiskIsMissingBeginsNoOtherGame)
{
    const auto expectFailure = [this](const std::filesystem::path& target) {
        std::filesystem::create_symlink(target, File());
        EXPECT_THAT(ErrorOf([&] { Restart(); }), HasSubstr("No such file"));
        End();
        EXPECT_TRUE(std::filesystem::is_symlink(File()));
        std::filesystem::remove(File());
    };
    expectFailure(Folder() / "unmounted.sqlite");

    Restart();
    preferences->SetInt("gems", 1);
    End();
    std::filesystem::rename(File(), File().string() + ".successor"); // beside copies too
    expectFailure(Folder() / "unmounted.sqlite");
    expectFailure("/missing-disk/preferences.sqlite");
}

TEST_F(PreferencesTest, OnlyDamageBringsACopyBack)
{
    Restart();
    preferences->SetInt("gems", 1);
    End();

    Outsider(File()).Run("UPDATE preferences SET value = 2");
    Restart();
    EXPECT_EQ(preferences->GetInt("gems"), 2) << "changed by hand";
    End();

    {
        Outsider holder(File());
        holder.Run("PRAGMA locking_mode = EXCLUSIVE; BEGIN EXCLUSIVE; UPDATE preferences SET value = 2; COMMIT");
        EXPECT_THAT(ErrorOf([&] { Restart(); }), HasSubstr("locked"));
    }
    End();

    std::filesystem::remove(File());
    Restart();
    EXPECT_THAT(preferences->Keys(), ElementsAre(Preferences::LostFileKey));
    const std::filesystem::path kept = preferences->GetString(Preferences::LostFileKey);
    End();
    std::filesystem::rename(kept, File());
    Restart();
    EXPECT_EQ(preferences->GetInt("gems"), 2) << "the new game has left the copies alone";
    log.Take("is kept as");
}

TEST_F(PreferencesTest, ADeletedGameStaysDeleted)
{
    Restart();
    preferences->SetInt("gems", 1);
    End();
    const pid_t game = fork();
    ASSERT_GE(game, 0);
    if (game == 0) {
        alarm(120);
        Restart();
        preferences->DeleteAll();
        _exit(preferences->Flush() ? 0 : 1);
    }
    waitpid(game, nullptr, 0);

    for (const char* end : {"killed", "in good order"}) {
        Restart();
        EXPECT_THAT(preferences->Keys(), testing::IsEmpty()) << end;
    }
}

TEST_F(PreferencesTest, AFileThatGoesDuringTheRunIsWrittenAnew)
{
    const std::filesystem::path elsewhere = Folder() / "elsewhere";
    Restart();
    preferences->SetInt("a", 1);
    preferences->Flush();
    std::filesystem::rename(File(), elsewhere);
    preferences->SetInt("b", 2);
    EXPECT_TRUE(preferences->Flush());
    EXPECT_EQ(InFile(), "a=1 b=2");

    std::filesystem::rename(elsewhere, File()); // a sync program brings an older one
    EXPECT_TRUE(preferences->Flush());
    const std::string kept = File().string() + ".kept-1";
    EXPECT_EQ(InFile(), fmt::format("ReplacedFile='{}' a=1 b=2", kept)) << "he may look for it";
    EXPECT_EQ(Outsider(kept).Run("SELECT key FROM preferences"), "a");

    std::filesystem::rename(kept, File().string() + ".successor"); // he has found it, but does not quit first
    std::filesystem::remove(File());
    EXPECT_TRUE(preferences->Flush());
    const std::string keptAgain = File().string() + ".successor.kept-1";
    EXPECT_EQ(InFile(), fmt::format("ReplacedFile='{}' a=1 b=2", keptAgain));
    EXPECT_EQ(Outsider(keptAgain).Run("SELECT key FROM preferences"), "a");

    Outsider(File()).Run("DELETE FROM preferences WHERE key = 'ReplacedFile'; PRAGMA wal_checkpoint(TRUNCATE)");
    std::fstream(File(), std::ios::in | std::ios::out | std::ios::binary) << std::string(8192, '?');
    preferences->SetInt("c", 3);
    EXPECT_TRUE(preferences->Flush()) << "damage costs nothing while memory holds all";
    EXPECT_THAT(InFile(), HasSubstr("a=1 b=2 c=3"));
    RunFrames();
    EXPECT_EQ(log.Take("is written anew"), 3);
    EXPECT_EQ(log.Take("go from memory into a new file"), 1);
}

TEST_F(PreferencesTest, AMissingFolderIsAFailureUntilItIsBack)
{
    Restart();
    const std::filesystem::path elsewhere = Folder().string() + "-elsewhere";
    const std::filesystem::path place = Folder();
    std::filesystem::rename(place, elsewhere);
    preferences->SetInt("a", 1);
    EXPECT_FALSE(preferences->Flush());
    EXPECT_TRUE(preferences->IsFailing());
    RunFrames();
    EXPECT_EQ(log.Take("No such file or directory"), 1);

    std::filesystem::rename(elsewhere, place);
    EXPECT_TRUE(preferences->Flush());
    EXPECT_FALSE(preferences->IsFailing());
    EXPECT_EQ(InFile(), "a=1");
}

TEST_F(PreferencesTest, AFailedWriteIsLoggedOnceAndTriedAgain)
{
    Restart();
    Outsider(File()).Run("CREATE TRIGGER full BEFORE INSERT ON preferences WHEN NEW.key = 'b' "
                         "BEGIN SELECT RAISE(FAIL, 'the disk is full'); END");
    preferences->SetInt("a", 1);
    preferences->SetInt("b", 1);
    EXPECT_FALSE(preferences->Flush());
    preferences->SetInt("a", 2);
    EXPECT_FALSE(preferences->Flush());
    RunFrames();
    EXPECT_EQ(log.Take("the disk is full"), 1);
    EXPECT_EQ(InFile(), "");

    Outsider(File()).Run("DROP TRIGGER full");
    EXPECT_EQ(InFileOnceItIs("a=2 b=1"), "a=2 b=1");
}

TEST_F(PreferencesTest, AKillWhileSavingLeavesAFinishedFrameAndFreesTheFolder)
{
    Folder();
    int spentBefore = 0;
    for (int round = 0; round < 12; ++round) {
        End();
        int ends[2];
        ASSERT_EQ(pipe(ends), 0);
        const pid_t game = fork();
        ASSERT_GE(game, 0);
        if (game == 0)
            SaveUntilKilled(ends[1]);

        close(ends[1]);
        char saving = 0;
        EXPECT_EQ(read(ends[0], &saving, 1), 1);
        close(ends[0]);
        EXPECT_THROW(Restart(), DataFolderInUse);
        std::this_thread::sleep_for(round * 2700us);
        kill(game, SIGKILL);
        waitpid(game, nullptr, 0);

        Restart();
        const int spent = preferences->GetInt("spent");
        EXPECT_GT(spent, std::exchange(spentBefore, spent));
        EXPECT_EQ(preferences->GetInt("wallet"), -spent);
        EXPECT_TRUE(preferences->GetString("receipt") == std::string(50'000, 'a' + spent % 26));
    }
}

} // namespace
} // namespace Engine
