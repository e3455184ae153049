#include "Support/TutorialFixture.h"

#include "Engine/Render/Camera.h"
#include "Game/Base/BlockerService.h"
#include "Game/Data/Values/CostTracker.h"
#include "Game/Economy/Inventory/InventoryService.h"
#include "Game/Prison/Rooms/Cells/CellEntity.h"
#include "Game/Prison/Workers/CleaningPointClaimService.h"
#include "Game/World/Guide/TutorialArrowsService.h"
#include "Game/World/LevelUp/LevelUpService.h"
#include "Game/World/Levels/EntitySearchService.h"
#include "Game/World/Stages/UpgradesService.h"

namespace Game {

using TutorialPlayTest = TutorialFixture;

TEST_F(TutorialPlayTest, ANewPlayerIsLedToHisFirstShowers)
{
    StartAndLoad();
    EXPECT_THAT(OpenSegments(),
                HasInOrder(std::vector<std::string>{"show_chapter_1", "register_first", "show_chapter_2"}));

    // He takes a break while the first cell is part paid.
    const auto paid = [&] {
        return Resolve<UpgradesService>().GetCostTracker("1_1_Cell_1")->Spent().GetValueByIdOrZero("Dollar");
    };
    const auto dollars = [&] { return Resolve<InventoryService>().GetBalance("Dollar"); };
    player.PlayUntil(
        "he has begun to pay", [&] { return paid() > 0; }, 180);
    const std::pair before(paid(), dollars());
    Restart();
    EXPECT_FALSE(Resolve<UpgradesService>().IsUnlocked("1_1_Cell_1"));
    EXPECT_EQ(std::pair(paid(), dollars()), before);

    PlayThrough("supply_PutOnShelfFromPlayer_1_1_Shower_1_Shelf_1");

    EXPECT_LT(player.LongestWithoutLead(), 3);
    EXPECT_TRUE(Resolve<UpgradesService>().IsUnlocked("1_1_CleanerStation_1"));
    EXPECT_GE(Resolve<LevelUpService>().Level(), 2);
}

TEST_F(TutorialPlayTest, InTheFirstChapterNoArrowIsUnderTheHudOrOverASpotThatCannotBePaid)
{
    StartAndLoad();
    const auto isOverAfterALook = [&] {
        for (const auto& arrow : Resolve<TutorialArrowsService>().ShownArrows()) {
            if (ScreenReading::IsCameraAway() || !CanSteer() || !ScreenReading::IsInView(arrow.Position))
                continue;
            EXPECT_LT(Camera::Main().WorldToViewportPoint(arrow.Position).y, 0.8f) << OpenSegments().front();
            for (const ScreenReading::Spot& spot : ScreenReading::Spots()) {
                const bool isPointedAt = glm::distance(spot.position, arrow.Position) < 0.5f;
                if (isPointedAt && spot.kind == ScreenReading::Spot::Kind::PaySpot) {
                    EXPECT_TRUE(spot.isUsable) << OpenSegments().front();
                }
            }
        }
        return HasFailure() || OpenSegments().front() == "show_chapter_2";
    };
    player.PlayUntil("the chapter is over", isOverAfterALook, 240);
}

TEST_F(TutorialPlayTest, WhoOnlyFollowsTheArrowEarnsWhatTheFirstChapterAsks)
{
    StartAndLoad();
    PlayThrough("unlock_1_1_Cell_1_2");

    // Without the camera, the dirty beds and the pile, each in its turn, he would stand at one of them for ever.
    const double end = Clock::GameTime() + 180;
    while (!Resolve<UpgradesService>().IsUnlocked("1_1_Cell_3")) {
        ASSERT_LT(Clock::GameTime(), end) << OpenSegments().front();
        const auto& arrows = Resolve<TutorialArrowsService>().ShownArrows();
        if (arrows.empty() || !CanSteer())
            LiftFinger();
        else
            StepToward(arrows.front().Position);
    }
}

/// With how many spots he leaves for the quest.
struct TidyPlayerTest : TutorialFixture, testing::WithParamInterface<size_t> {};

TEST_P(TidyPlayerTest, WhoCleansBeforeHeIsAskedNeedsNoSecondGuest)
{
    StartAndLoad();
    SkipTutorialThrough("unlock_1_1_Cell_1_1");
    const auto& entities = Resolve<EntitySearchService>();
    const auto& cell = entities.GetEntity<CellEntity>(TargetType::Cell, "1_1_Cell_1");
    const auto& spots = cell.Config().CellStages.at(1).CellPlaces.at(0).CleaningPoints;
    const auto isDirty = [&](size_t spot) {
        return Resolve<CleaningPointClaimService>().IsPointActive(cell.ZoneId(), spots.at(spot));
    };
    const auto wipe = [&](size_t spot) {
        WalkTo(spots.at(spot).ActionPointConfig.Position);
        RunUntil("the spot is clean", [&] { return !isDirty(spot); });
    };

    player.PlayUntil(
        "the photo is taken", [&] { return OpenSegments().front() == "unlock_1_1_Cell_2_1"; }, 60);
    LiftFinger();
    RunUntil("the guest has got up", [&] { return isDirty(0); });
    for (size_t spot = GetParam(); spot < spots.size(); ++spot)
        wipe(spot);
    RunSeconds(5);
    ASSERT_EQ(OpenSegments().front(), "unlock_1_1_Cell_2_1");

    SkipTutorialThrough("unlock_1_1_Cell_2_1");
    RunSeconds(1);
    for (size_t spot = 0; spot < GetParam(); ++spot) {
        EXPECT_EQ(OpenSegments().front(), "clear_1_1_Cell_1");
        wipe(spot);
    }
    RunSeconds(1);
    EXPECT_EQ(OpenSegments().front(), "unlock_1_1_Cell_1_2");
}

INSTANTIATE_TEST_SUITE_P(SpotsLeft, TidyPlayerTest, testing::Values(0, 1));

} // namespace Game
