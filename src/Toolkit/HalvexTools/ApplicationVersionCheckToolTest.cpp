/*
 * Runs the version check over a table of programs and minimums, then checks how many parts a
 * Version keeps and that it refuses five.
 */
#include "Toolkit/HalvexTools/ApplicationVersionCheckTool.h"

#include <gmock/gmock.h>

namespace HalvexTools::ApplicationVersionCheckTool {

TEST(ApplicationVersionCheckToolTest, AsksForTheUpdateThatTheMinimumsCallFor)
{
    using enum UpdateType;
    // Parts compare as numbers, so 1.10.0 is above 1.9.0, and a missing part is below a zero, so
    // 1.2 is below 1.2.0. Blanks and a plus sign are accepted. A lone "2", an empty or negative
    // part, a suffix or an overflowing number makes the text count as 0.0.0.
    struct {
        const char *application, *soft, *force;
        UpdateType expected;
    } const cases[] = {
        {"1.5.0", "1.6.0", "1.4.0", SoftUpdateVersion},
        {"1.5.0", "1.0.0", "1.5.1", ForceUpdateVersion},
        {"1.5.0", "1.5.0", "1.5.0", None},
        {"1.9.0", "1.10.0", "", SoftUpdateVersion},
        {"1.2", "1.2.0", "", SoftUpdateVersion},
        {"1.18.3", "1.18.3.77", "1.18.3.x", None},
        {"1.2.2", " +1. 2 .3", "", SoftUpdateVersion},
        {"1.0.0", "2", "1.2.3-beta", None},
        {"1.0.0", "1..2", "1.2147483648", None},
        {"1.0.0", "2.-1", "2.0.", None},
        {"-1.2.3", "", "0.0.1", ForceUpdateVersion},
    };
    for (const auto& [application, soft, force, expected] : cases)
        EXPECT_EQ(CheckVersionUpdateRequired(application, soft, force), expected)
            << application << " against '" << soft << "' and '" << force << "'";
}

TEST(VersionTest, KeepsAsManyPartsAsItWasGiven)
{
    for (const char* text : {"1.2", "1.2.0", "1.18.3.77"})
        EXPECT_EQ(Version::TryParse(text).value().ToString(), text);
    EXPECT_FALSE(Version::TryParse("1.2.3.4.5"));
}

} // namespace HalvexTools::ApplicationVersionCheckTool
