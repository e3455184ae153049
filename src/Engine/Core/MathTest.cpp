/*
 * Pins down the directions of turns, and checks that Euler and EulerAnglesOf undo each other.
 */
#include "Engine/Core/Math.h"

#include <gtest/gtest.h>

namespace Engine {
namespace {

TEST(MathTest, TurnsGoTheWayTheWorldIsLaidOut)
{
    EXPECT_TRUE(Approximately(Euler({0, 90, 0}) * Axis::Forward, Axis::Right));
    EXPECT_TRUE(Approximately(Euler({90, 0, 0}) * Axis::Forward, -Axis::Up));
    EXPECT_LT(AngleBetween(LookRotation({1, -1.4142135f, 1}), Euler({45, 45, 0})), 0.01f);
    EXPECT_TRUE(Approximately(LookRotation(Axis::Up) * Axis::Forward, Axis::Up));
    // The short way to 270 goes backwards, so 30 degrees of it end at 330.
    EXPECT_NEAR(EulerAnglesOf(RotateTowards({}, Euler({0, 270, 0}), 30)).y, 330, 0.01f);
}

TEST(MathTest, EulerAnglesComeBackAsTheSameTurn)
{
    // Turns are compared, not angles, since -50 comes back as 310. The last two look straight down
    // and up.
    for (const Vector3& angles :
         {Vector3(10, 200, 30), Vector3(-50, -20, 170), Vector3(90, 40, 15), Vector3(-90, 5, 80)})
        EXPECT_LT(AngleBetween(Euler(EulerAnglesOf(Euler(angles))), Euler(angles)), 0.05f) << angles.x;
}

} // namespace
} // namespace Engine
