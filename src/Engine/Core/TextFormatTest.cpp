#include "Engine/Core/TextFormat.h"

#include <gmock/gmock.h>

#include <cmath>

namespace Engine {
namespace {

TEST(TextFormatTest, NumbersFollowTheirPattern)
{
    struct {
        DecimalNumber number;
        const char* pattern;
        const char* text;
    } const cases[] = {
        {0, "", "0"},
        {1200, "", "1200"},
        {INT64_MIN, "", "-9223372036854775808"},
        {0.1f, "", "0.1"},
        {0.0001, "", "0.0001"},
        {0.00001, "", "1E-05"},
        {12345678.f, "", "1.234568E+07"},
        {0.1 + 0.2, "G29", "0.3"},
        {50.0, "G29", "50"},
        {999.9, "G3", "1E+03"},
        {2.5f, "F0", "3"},
        {-0.4f, "F0", "0"},
        {0.005, "F2", "0.01"},
        {0.0004, "F2", "0.00"},
        {-999999.5, "N0", "-1,000,000"},
        {123, "N0", "123"},
        {1.15f, "#.#", "1.2"},
        {0.5f, "#.#", ".5"},
        {0.04f, "#.#", ""},
        {9.96f, "#.#", "10"},
        {0.5f, "0.##", "0.5"},
        {3, "0.0", "3.0"},
        {-42, "0000", "-0042"},
        {12345, "#,0", "12,345"},
        {12345, "0.#e0", "1.2e4"},
        {99999, "0.#e0", "1e5"},
        {0.025, "0.#e0", "2.5e-2"},
        {0, "0.#e0", "0e0"},
        {-INFINITY, "F1", "-Infinity"},
        {NAN, "", "NaN"},
    };
    for (const auto& [number, pattern, text] : cases)
        EXPECT_EQ(FormatNumber(number, pattern), text) << pattern;

    EXPECT_EQ(FormatNumber(1234.5, "N1", {.decimalMark = ",", .groupMark = "."}), "1.234,5");
    EXPECT_THROW(FormatNumber(1, "%s"), std::invalid_argument);
}

TEST(TextFormatTest, PlaceholdersTakeArgumentsOfAnyKind)
{
    EXPECT_EQ(FormatText("{2}: {0}/{1:0.##} {3:F1} {4} {{{0}}}", 3, 2.456f, "Камера", std::string("{0}"), true),
              "Камера: 3/2.46 {0} True {3}");
    EXPECT_EQ(FormatText("100%s"), "100%s");
}

TEST(TextFormatTest, ABrokenPatternShowsAsItIs)
{
    for (const char* pattern : {"{0} {1}", "{0} {", "{0} }", "{0", "{}", "{name}", "{-1}", "{0x}", "{0:Q}", "{0:F100}",
                                "{0:0.0.0}", "{99999999999999999999999}"})
        EXPECT_EQ(FormatText(pattern, 7), pattern);
}

} // namespace
} // namespace Engine
