/*
 * Pins down how numbers, durations and multiples are rounded and turned into short texts. The
 * styles share one table of cases, whose texts show where each style rounds, cuts off or leaves a
 * number whole. The culture has a test of its own because it changes a setting that the other
 * cases rely on.
 */
#include "Toolkit/HalvexTools/IntExtends.h"

#include "Engine/Core/Culture.h"
#include "Engine/Core/ScopeExit.h"

#include <gmock/gmock.h>

namespace HalvexTools {
namespace {

using namespace IntExtends;
using enum NumberFormatType;

// The suffix is chosen before rounding: 999'999 gives 1000K by default, not 1M. WithoutDot rounds
// down instead, hence 999.9K, and -1.6K for -1550.
TEST(IntExtendsTest, NumbersAreShortenedByTheirStyle)
{
    struct {
        NumberFormatType style;
        float value;
        const char* text;
        // Rows without a fourth entry use this. With 10'000, the value 1500 stays whole and 15'000
        // becomes 15K.
        int threshold = 1000;
    } const cases[] = {
        {Default, 0, "0"},
        {Default, 1.5f, "2"},
        {Default, 2.5f, "2"},
        {Default, 999, "999"},
        {Default, 1000, "1K"},
        {Default, 1250, "1.3K"},
        {Default, 999'999, "1000K"},
        {Default, 2'500'000, "2.5M"},
        {Default, 1e9f, "1B"},
        {Default, -5000, "-5000"},
        {Default, 1500, "1500", 10'000},
        {Default, 15'000, "15K", 10'000},
        {WithoutDot, 1999, "1.9K"},
        {WithoutDot, 999'999, "999.9K"},
        {WithoutDot, -1550, "-1.6K"},
        {WithoutDot, 999.7f, "999"},
        {Full, 1'234'567.9f, "1234567"},
        {WithSpaces, 1'234'567, "1\u00A0234\u00A0567"},
        {Scientific, 12'345, "1.2e4"},
        {Scientific, 500, "500"},
    };
    for (const auto& [style, value, text, threshold] : cases)
        EXPECT_EQ(ToFormatNumber(value, style, threshold), text);
}

TEST(IntExtendsTest, OnlyTheDefaultStyleFollowsTheCulture)
{
    Engine::Culture::SetCurrent({.decimalMark = ","});
    // Puts the default culture back when the test ends, so that the comma does not reach other
    // tests.
    const Engine::ScopeExit restore([] { Engine::Culture::SetCurrent({}); });

    EXPECT_EQ(ToFormatNumber(1500), "1,5K");
    EXPECT_EQ(ToFormatNumber(1500, WithoutDot), "1.5K");
}

TEST(IntExtendsTest, MinutesRoundHalvesToEvenAndMultiplesDown)
{
    EXPECT_EQ(SecondsToMinutes(90, true), "2 min");
    EXPECT_EQ(SecondsToMinutes(150, true), "2 min");
    EXPECT_EQ(SecondsToMinutes(30, false), ".5 min");
    EXPECT_EQ(SecondsToMinutes(0, false, false), "");

    EXPECT_EQ(RoundToMultiple(12, 5), 10);
    EXPECT_EQ(RoundToMultiple(13, 5), 15);
    // 15 lies midway between 10 and 20. Halves to even would give 2 * 10 = 20, but a tie goes down
    // here.
    EXPECT_EQ(RoundToMultiple(15, 10), 10);
    EXPECT_THROW(RoundToMultiple(1, 0), std::invalid_argument);
}

} // namespace
} // namespace HalvexTools
