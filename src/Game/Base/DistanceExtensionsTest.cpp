/*
 * Checks the searches on plain numbers laid out along the x axis, where distances are easy to work
 * out.
 */
#include "Game/Base/DistanceExtensions.h"

#include <gmock/gmock.h>

namespace Game {
namespace {

using namespace DistanceExtensions;

TEST(DistanceExtensionsTest, FindsTheNearestStrictlyWithinRange)
{
    const std::vector<int> items = {9, -5, 5, 7};
    const auto onAxis = [](int x) { return Vector3(x, 0, 0); };

    // Both -5 and 5 have a squared distance of 25, and the earlier one stays.
    EXPECT_EQ(GetClosest(items, onAxis, {}), -5);
    // Fails at the limit itself, as 25 < 25 is false.
    EXPECT_EQ(GetClosest(items, onAxis, {}, 5), std::nullopt);
    EXPECT_EQ(GetClosest(items | std::views::filter([](int x) { return x > 5; }), onAxis, {}, 7.01f), 7);
    EXPECT_EQ(GetClosest(items, onAxis, {}, AnyRange, [](int x) { return x > 5; }), 7);
    EXPECT_THAT(GetClosestN(items, onAxis, {6.5f, 0, 0}, 2), testing::ElementsAre(7, 5));
    EXPECT_THAT(GetClosestN(items, onAxis, {6.5f, 0, 0}, 10), testing::ElementsAre(7, 5, 9, -5));
}

} // namespace
} // namespace Game
