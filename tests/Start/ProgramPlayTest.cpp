#include "Engine/Container/ContainerBuilder.h"
#include "Engine/Core/EngineTest.h"
#include "Engine/Storage/Preferences.h"
#include "Game/Assembly/IMigrator.h"
#include "Game/Assembly/MigrationService.h"
#include "Game/Services/Cloud/SessionMetaService.h"
#include "Game/Services/Saves/CustomPrefs.h"
#include "Support/GameFixture.h"

namespace Game {
namespace {

struct BrokenMigrator final : IMigrator {
    Version ActualVersion() const override { return {1, 1, 0}; }
    void MigrateSavesToNextVersion(CustomPrefs&) override { throw std::runtime_error("the migrator is broken"); }
};

using ProgramPlayTest = GameFixture;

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
    App::Options options;
    options.headless = options.maxSpeed = true;
    options.data = Data();
    options.seconds = 30;

    const std::string error = ErrorOf([&] { App::Program(options, [this] { return StartGame(extras); }).Run(); });

    EXPECT_THAT(error, testing::HasSubstr("the migrator is broken"));
    EXPECT_EQ(log.Take("the migrator is broken"), 1);
}

} // namespace
} // namespace Game
