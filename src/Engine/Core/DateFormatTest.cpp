/*
 * Checks the default and custom patterns in a zone where the date differs.
 */
#include "Engine/Core/DateFormat.h"

#include "Engine/Core/ScopeExit.h"

#include <gmock/gmock.h>

#include <cstdlib>

namespace Engine {

TEST(DateFormatTest, TimeAndDateAreThoseOfTheDevicesZone)
{
    using namespace std::chrono;
    // POSIX counts offsets westward, so "-9" is nine hours ahead: 17:05:59 becomes 02:05 the next
    // day.
    setenv("TZ", "EAST-9", true);
    const ScopeExit restore([] { unsetenv("TZ"); });
    const UtcTime evening = sys_days(2024y / March / 9) + 17h + 5min + 59s;

    EXPECT_EQ(FormatShortTime(evening), "02:05");
    EXPECT_EQ(FormatShortDate(evening), "03/10/2024");
    EXPECT_EQ(FormatShortDate(evening, {.shortDate = "%d.%m.%Y"}), "10.03.2024");
}

} // namespace Engine
