/*
 * Feeds corners straight into the path, so no navigation mesh is needed, and checks which corners
 * survive, how long the sampled path is, how it bends and when it is empty.
 */
#include "Game/World/Guide/NavigationPath.h"

#include <gtest/gtest.h>

namespace Game {
namespace {

TEST(NavigationPathTest, CornersThatCrowdALaterOneAreDroppedAndTheLastStepIsLeftOut)
{
    // A curve slows down toward the end of its path, so its last step is short.
    struct {
        const char* name;
        std::vector<Vector3> corners;
        // It is 1.5 in the second case, for the corner at 0 lies within 2 of the one at 1.5. In
        // the third, 0 survives because it is measured against 3, not against the dropped 1.5.
        float startX;
        float length;
    } const cases[] = {
        {"straight", {{0, 0, 0}, {10, 0, 0}}, 0, 9.72f},
        {"the player is near the next corner", {{0, 0, 0}, {1.5f, 0, 0}, {11.5f, 0, 0}}, 1.5f, 9.72f},
        {"a dropped corner drops no other", {{0, 0, 0}, {1.5f, 0, 0}, {3, 0, 0}}, 0, 2.22f},
    };
    for (const auto& [name, corners, startX, length] : cases) {
        SCOPED_TRACE(name);
        NavigationPath path;
        path.SetCorners(corners);
        EXPECT_FLOAT_EQ(path.PathList().at(0).From.x, startX);
        EXPECT_NEAR(path.PathLength(), length, 0.01f);
    }
}

TEST(NavigationPathTest, ItCurvesThroughItsCornersAndIsEmptyAtTheGoal)
{
    NavigationPath path;
    path.SetCorners(std::vector<Vector3>{{0, 0, 0}, {4, 0, 0}, {4, 0, 4}});
    // Two stretches of 4 give four steps each. Index 4 is the first sample of the second curve,
    // which is the corner itself.
    ASSERT_EQ(path.PathList().size(), 8u);
    EXPECT_LT(path.PathList()[3].To.z, -0.1f) << "it swings out before the corner";
    EXPECT_TRUE(Approximately(path.PathList()[4].To, {4, 0, 0}));

    path.SetCorners(std::vector<Vector3>{{3, 0, 4}, {4, 0, 4}});
    // These corners are only 1 apart, so the goal alone is left, and the segments of the earlier
    // call must be gone.
    EXPECT_TRUE(path.PathList().empty());
    EXPECT_EQ(path.PathLength(), 0);
}

} // namespace
} // namespace Game
