#include "Game/Assembly/MigrationService.h"

#include "Engine/Storage/DataFolder.h"
#include "Game/Services/Cloud/SessionMetaService.h"
#include "Game/Services/Saves/SavesFixture.h"

#include <sys/wait.h>
#include <unistd.h>

#include <csignal>
#include <thread>

namespace Game {
namespace {

using namespace std::chrono_literals;

struct FakeMigrator final : IMigrator {
    FakeMigrator(Version version, std::function<void()> work) : version(version), work(std::move(work)) {}

    Version ActualVersion() const override { return version; }
    void MigrateSavesToNextVersion(CustomPrefs&) override { work(); }

    Version version;
    std::function<void()> work;
};

/// One start of a game that has migrators for these minor versions.
void StartGame(CustomPrefs& prefs, Version running, std::vector<int> minors, const std::function<void(int)>& migrate)
{
    MigrationService::Migrators migrators;
    for (const int minor : minors)
        migrators.push_back(std::make_unique<FakeMigrator>(Version{1, minor, 0}, [=] { migrate(minor); }));
    SessionMetaService session(prefs);
    MigrationService(prefs, session, std::move(migrators), running).Initialize();
}

std::string SessionVersion(CustomPrefs& prefs)
{
    return SessionMetaService(prefs).ApplicationVersion().ToString();
}

using MigrationServiceTest = SavesFixture;

TEST_F(MigrationServiceTest, RunsTheMigratorsBetweenTheSavedAndTheRunningVersion)
{
    const struct {
        const char* name;
        const char* session;
        const char* local;
        const char* ran;
        const char* after;
        bool backInPrison;
    } cases[] = {
        {"first start", "{}", "", "", "1.12.3", false},
        {"update", R"({"ApplicationVersion":"1.10.5"})", "", "11 12 ", "1.12.3", true},
        {"update without a migrator", R"({"ApplicationVersion":"1.12.0"})", "", "", "1.12.3", true},
        {"restored from the cloud", R"({"ApplicationVersion":"1.11.0"})", "1.12.3", "12 ", "1.12.3", true},
        {"only the local stamp", R"({"ApplicationVersion":null})", "1.9", "9 11 12 ", "1.12.3", true},
        {"same version", R"({"ApplicationVersion":"1.12.3"})", "", "", "1.12.3", false},
        {"newer save", R"({"ApplicationVersion":"1.13.0"})", "", "", "1.13.0", false},
    };
    for (const auto& [name, session, local, ran, after, backInPrison] : cases) {
        SCOPED_TRACE(name);
        prefs.DeleteAll();
        prefs.SetString("SessionData", session);
        prefs.SetString("ApplicationVersion", local);

        std::string steps;
        StartGame(prefs, {1, 12, 3}, {9, 11, 12}, [&](int minor) { steps += std::to_string(minor) + " "; });

        EXPECT_EQ(steps, ran);
        EXPECT_EQ(SessionVersion(prefs), after);
        EXPECT_EQ(prefs.GetString("GameModeSave"), backInPrison ? R"({"GameMode":"Level","LevelId":"Prison_1"})" : "");
    }
}

TEST_F(MigrationServiceTest, AMigratorThatTheGamesVersionHasNotReachedIsRefusedAtEveryStart)
{
    const auto start = [&] { StartGame(prefs, {1, 12, 3}, {12, 13}, nullptr); };
    const char* error = "The migrator for 1.13.0 would never run, for the game is 1.12.3.";
    EXPECT_THAT(ErrorOf(start), testing::StartsWith(error));
    prefs.SetString("ApplicationVersion", "1.12.3");
    EXPECT_THAT(ErrorOf(start), testing::StartsWith(error));
}

TEST_F(MigrationServiceTest, TheSessionsRecordSurvivesAMigratorThatWipesTheSaves)
{
    StartGame(prefs, {1, 6, 2}, {}, nullptr);
    StartGame(prefs, {1, 8, 1}, {8}, [&](int) { prefs.DeleteAll(); });

    EXPECT_EQ(prefs.GetString("ApplicationVersion"), "1.8.1");
    EXPECT_THAT(prefs.GetString("SessionData"),
                testing::MatchesRegex(R"(\{"CloudSaveRequest":"0001-01-01T00:00:00(\.0+)?\+00:00",)"
                                      R"("Sessions":2,"ApplicationVersion":"1.8.1"\})"));
}

TEST_F(MigrationServiceTest, AMigratorThatFailsLeavesNothingAndRunsAgain)
{
    StartGame(prefs, {1, 6, 0}, {}, nullptr);
    bool isMended = false;
    const auto migrate = [&](int minor) {
        prefs.SetString("Steps", prefs.GetString("Steps") + std::to_string(minor));
        if (minor == 8 && !isMended)
            throw std::runtime_error("A slip");
    };

    EXPECT_EQ(ErrorOf([&] { StartGame(prefs, {1, 9, 0}, {7, 8, 9}, migrate); }), "A slip");
    EXPECT_EQ(prefs.GetString("Steps"), "7");
    EXPECT_EQ(SessionVersion(prefs), "1.7.0");

    isMended = true;
    StartGame(prefs, {1, 9, 0}, {7, 8, 9}, migrate);
    EXPECT_EQ(prefs.GetString("Steps"), "789");
}

struct MigrationKillTest : EngineTest {
    struct Disk {
        std::filesystem::path path;
        Owned<DataFolder> folder = Make<DataFolder>(path);
        Owned<Preferences> preferences = Make<Preferences>(*folder);
        Owned<CustomPrefs> prefs = Make<CustomPrefs>();
    };

    static constexpr std::array Records = {"First", "Second", "Third"};

    /// Long, so that writing it takes a while.
    static std::string FormOf(int minor) { return std::to_string(minor) + std::string(30'000, '.'); }

    /// Update after update. Each migrator does its worst: it asks for the disk after every record.
    [[noreturn]] void MigrateUntilKilled(int from, int signalPipe)
    {
        Disk disk{Folder()};
        const auto migrate = [&](int minor) {
            for (const char* key : Records) {
                disk.prefs->SetString(key, FormOf(minor));
                disk.preferences->Flush();
            }
        };
        for (int minor = from + 1;; ++minor) {
            StartGame(*disk.prefs, {1, minor, 0}, {minor}, migrate);
            RunFrames();
            if (minor == from + 2 && write(signalPipe, "!", 1) != 1)
                _exit(1);
        }
    }
};

TEST_F(MigrationKillTest, AKillAtAnyMomentLeavesTheSavesOfOneVersion)
{
    {
        Disk disk{Folder()};
        StartGame(*disk.prefs, {1, 0, 0}, {}, nullptr);
    }
    int reached = 0;
    for (int round = 0; round < 30; ++round) {
        SCOPED_TRACE(round);
        int ends[2];
        ASSERT_EQ(pipe(ends), 0);
        const pid_t game = fork();
        ASSERT_GE(game, 0);
        if (game == 0)
            MigrateUntilKilled(reached, ends[1]);

        close(ends[1]);
        char migrating = 0;
        EXPECT_EQ(read(ends[0], &migrating, 1), 1);
        close(ends[0]);
        std::this_thread::sleep_for(round * 370us);
        kill(game, SIGKILL);
        waitpid(game, nullptr, 0);

        Disk disk{Folder()};
        const Version stamp = SessionMetaService(*disk.prefs).ApplicationVersion();
        EXPECT_GT(stamp.Minor, std::exchange(reached, stamp.Minor));
        EXPECT_EQ(disk.prefs->GetString("ApplicationVersion"), stamp.ToString());
        for (const char* key : Records)
            EXPECT_TRUE(disk.prefs->GetString(key) == FormOf(stamp.Minor)) << key;
    }
}

} // namespace
} // namespace Game
