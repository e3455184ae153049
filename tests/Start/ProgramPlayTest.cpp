#include "Engine/Container/ContainerBuilder.h"
#include "Engine/Core/Culture.h"
#include "Engine/Core/DateFormat.h"
#include "Engine/Core/ScopeExit.h"
#include "Engine/Storage/DataFolder.h"
#include "Engine/Storage/Preferences.h"
#include "Game/Assembly/IMigrator.h"
#include "Game/Assembly/MigrationService.h"
#include "Game/Base/ILevelStateFixer.h"
#include "Game/Services/Cloud/SessionMetaService.h"
#include "Game/Services/Saves/CustomPrefs.h"
#include "Support/GameFixture.h"

#include <sys/resource.h>

#include <csignal>

namespace Game {
namespace {

struct BrokenMigrator final : IMigrator {
    Version ActualVersion() const override { return {1, 1, 0}; }
    void MigrateSavesToNextVersion(CustomPrefs&) override { throw std::runtime_error("the migrator is broken"); }
};

struct BrokenPrison final : ILevelStateFixer {
    void FixState() override { throw std::runtime_error("the prison is broken"); }
};

struct LostFile final : ILevelStateFixer {
    void FixState() override
    {
        const std::filesystem::path folder = DataFolder::Current().Path();
        std::filesystem::create_directories(folder / "preferences.sqlite.new-copy/in-the-way");
        std::filesystem::remove(folder / "preferences.sqlite");
    }
};

/// As by `ulimit -f`.
struct FilesThatMayNotGrow final : ILevelStateFixer {
    void FixState() override
    {
        rlimit limit{};
        getrlimit(RLIMIT_FSIZE, &limit);
        limit.rlim_cur = 0;
        setrlimit(RLIMIT_FSIZE, &limit);
    }
};

struct ProgramPlayTest : GameFixture {
    /// Of a run without a window, as from the command line.
    int ExitStatus()
    {
        // What the program sets for the whole process must not reach the other tests.
        const ScopeExit restore([culture = Culture::Current(), patterns = DatePatterns::Current()] {
            Culture::SetCurrent(culture);
            DatePatterns::SetCurrent(patterns);
            for (const int signal : {SIGINT, SIGTERM, SIGHUP})
                std::signal(signal, SIG_DFL);
        });
        std::string words[] = {"warden", "--headless", "--speed", "max", "--seconds", "2", "--data", Data().string()};
        std::vector<char*> arguments;
        for (std::string& word : words)
            arguments.push_back(word.data());
        return App::Main(static_cast<int>(arguments.size()), arguments.data(), [this] { return StartGame(extras); });
    }
};

TEST_F(ProgramPlayTest, TheStatusTellsWhetherThePrisonCouldBeEntered)
{
    EXPECT_EQ(ExitStatus(), 0);

    extras.mode = [](ContainerBuilder& builder) { builder.Singleton<BrokenPrison>(); };
    EXPECT_EQ(ExitStatus(), 1);
    EXPECT_EQ(log.Take("the prison is broken"), 2) << "where it failed, and as the program's last word";
}

TEST_F(ProgramPlayTest, TheStatusTellsWhetherAllWasSaved)
{
    extras.mode = [](ContainerBuilder& builder) { builder.Singleton<LostFile>(); };
    EXPECT_EQ(ExitStatus(), 1);
    EXPECT_EQ(log.Take("could not be written"), 1);
    EXPECT_EQ(log.Take("are lost"), 1) << "the program's last word";
    log.Take("could not be saved");
}

TEST_F(ProgramPlayTest, AFileThatMayGrowNoFurtherDoesNotEndTheGameWithoutAWord)
{
    rlimit usual{};
    getrlimit(RLIMIT_FSIZE, &usual);
    const ScopeExit restore([usual] { setrlimit(RLIMIT_FSIZE, &usual); });

    extras.mode = [](ContainerBuilder& builder) { builder.Singleton<FilesThatMayNotGrow>(); };
    EXPECT_EQ(ExitStatus(), 1);
    EXPECT_EQ(log.Take("changes to the saves are lost"), 1) << "the program's last word";
    log.Take("");
}

TEST_F(ProgramPlayTest, AMigratorThatFailsEndsTheProgramWithItsError)
{
    EditPreferences([](Preferences& preferences) { preferences.SetString("ApplicationVersion", "1.0.0"); });
    extras.root = [](ContainerBuilder& builder) {
        builder.Factory<MigrationService>([](Container& scope) {
            MigrationService::Migrators migrators;
            migrators.push_back(std::make_unique<BrokenMigrator>());
            return std::make_shared<MigrationService>(scope.Resolve<CustomPrefs>(), scope.Resolve<SessionMetaService>(),
                                                      std::move(migrators), Version{1, 1, 0});
        });
    };

    EXPECT_EQ(ExitStatus(), 1);
    EXPECT_EQ(log.Take("the migrator is broken"), 2) << "where it failed, and as the program's last word";
}

} // namespace
} // namespace Game
