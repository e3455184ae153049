/*
 * Runs the two scene services against stored text, to check how the mask is fitted to the level
 * and when changes are written. `Enter` does what the start of a mode needs: it makes the service
 * and calls `FixState` before any bit is used.
 */
#include "Game/Data/Map/LevelConfig.h"
#include "Game/Data/Map/ZoneConfig.h"
#include "Game/Services/Saves/ExpeditionSceneSaveService.h"
#include "Game/Services/Saves/LevelSceneSaveService.h"
#include "Game/Services/Saves/SavesFixture.h"

namespace Game {
namespace {

struct SceneSaveServiceTest : SavesFixture {
    SceneSaveServiceTest()
    {
        // The largest index comes first, so a length taken from the last object would be wrong.
        // These two need 10 bits.
        auto& objects = level.Zones.emplace_back().ZoneStages.emplace_back().DestructibleObjectConfigs;
        for (const int bitIndex : {9, 0})
            objects.emplace_back().BitIndex = bitIndex;
    }

    template <class Service>
    Owned<Service> Enter()
    {
        auto scene = Make<Service>(prefs, level);
        scene->FixState();
        return scene;
    }

    LevelConfig level;
};

TEST_F(SceneSaveServiceTest, TheSavedMaskGrowsWithTheLevelAndNeverShrinks)
{
    // Null, an empty text and a number all load as a mask with nothing destroyed. A saved mask of
    // 24 bits keeps its length, though the level needs only 10.
    const struct {
        const char* saved;
        size_t length;
        const char* withBit9;
    } cases[] = {
        {"null", 10, "AAI="},      {R"("")", 10, "AAI="},     {"7", 10, "AAI="},
        {R"("gQ==")", 10, "gQI="}, {R"("AQD/")", 24, "AQL/"},
    };
    for (const auto& [saved, length, withBit9] : cases) {
        SCOPED_TRACE(saved);
        prefs.SetString("LevelScene", fmt::format(R"({{"DestroyedObjectsMask":{}}})", saved));
        const auto scene = Enter<LevelSceneSaveService>();
        EXPECT_FALSE(WasSaved());
        EXPECT_FALSE(scene->IsDestroyed(9));
        // The length is the first index past the end.
        EXPECT_THROW(scene->SetDestroyed(length), std::out_of_range);
        EXPECT_THROW(scene->IsDestroyed(-1), std::out_of_range);

        scene->SetDestroyed(9);
        RunFrames();

        EXPECT_EQ(prefs.GetString("LevelScene"), fmt::format(R"({{"DestroyedObjectsMask":"{}"}})", withBit9));
        // Asking also clears the dirty keys, so the next case starts with none.
        EXPECT_TRUE(WasSaved());
    }
}

TEST_F(SceneSaveServiceTest, ChangesAreWrittenAtTheEndOfTheirFrameOrOfTheMode)
{
    auto scene = Enter<ExpeditionSceneSaveService>();
    RunFrames();
    scene->SetDestroyed(0);
    scene->UpdateRewardValue("ResLog", 3);
    EXPECT_THAT(preferences.GetString("ExpeditionScene"), testing::Not(testing::HasSubstr("ResLog")));
    RunFrames();
    EXPECT_THAT(preferences.GetString("ExpeditionScene"), testing::HasSubstr("ResLog"));
    EXPECT_TRUE(WasSaved());
    RunFrames();
    EXPECT_FALSE(WasSaved());

    // Adds to the 3 from before, hence the 6 below.
    scene->UpdateRewardValue("ResLog", 3);
    scene->SetGasAmount(12);
    // No frame has run since the two changes, so it is the end of the service that writes them.
    scene.Reset();
    scene = Enter<ExpeditionSceneSaveService>();
    EXPECT_TRUE(scene->IsDestroyed(0));
    EXPECT_EQ(scene->GetRewards().at("ResLog"), 6);

    scene->ClearSave();
    // Made while the first service still lives and before another frame, yet it already finds the
    // cleared state.
    const auto nextRun = Enter<ExpeditionSceneSaveService>();
    EXPECT_FALSE(nextRun->IsDestroyed(0));
    EXPECT_EQ(nextRun->GetGasAmount(), -1);
}

} // namespace
} // namespace Game
