#pragma once

#include "Engine/Core/Clock.h"

#include <string>

namespace Engine {

/// How a country writes times and dates, as patterns of `strftime`. It is to them what `Culture` is to numbers.
struct DatePatterns {
    std::string shortTime = "%H:%M";
    std::string shortDate = "%m/%d/%Y";

    /// What the user has chosen in the system's settings.
    static DatePatterns OfDevice();

    /// The defaults until the program sets them. Main thread only.
    static const DatePatterns& Current();
    static void SetCurrent(DatePatterns patterns);
};

/// These two are in the device's time zone: "17:05", "03/09/2024".
std::string FormatShortTime(UtcTime time, const DatePatterns& patterns = DatePatterns::Current());
std::string FormatShortDate(UtcTime time, const DatePatterns& patterns = DatePatterns::Current());

} // namespace Engine
