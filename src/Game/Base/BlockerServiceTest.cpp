/*
 * Follows two owners through overlapping holds, to check that each blocker is freed by its last
 * owner or by clearing everything.
 */
#include "Game/Base/BlockerService.h"

#include <gmock/gmock.h>

namespace Game {
namespace {

TEST(BlockerServiceTest, ABlockerIsSetWhileAnyOwnerHoldsIt)
{
    BlockerService blockers;
    blockers.Block(Blocker::Cinematic | Blocker::Interstitial, "Overlay");
    blockers.Block(Blocker::Cinematic, "Camera");
    // The second hold leaves the set as it was, so one `Unblock` is enough below.
    blockers.Block(Blocker::Cinematic, "Camera");

    // Overlay holds no Tutorial, which is passed over, and keeps its Interstitial.
    blockers.Unblock(Blocker::Cinematic | Blocker::Tutorial, "Overlay");
    EXPECT_THAT(blockers.GetBlockerIds(Blocker::Cinematic), testing::ElementsAre("Camera"));
    EXPECT_TRUE(blockers.IsBlockedBy(Blocker::Interstitial, "Overlay"));

    blockers.Unblock(Blocker::Cinematic, "Camera");
    EXPECT_FALSE(blockers.IsBlocked(Blocker::Cinematic));

    blockers.ClearAllBlocks();
    EXPECT_FALSE(blockers.IsBlocked(Blocker::Interstitial));
    EXPECT_THROW(blockers.IsBlocked(Blocker::Cinematic | Blocker::Tutorial), std::invalid_argument);
}

} // namespace
} // namespace Game
