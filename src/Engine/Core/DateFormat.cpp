/*
 * Formats UTC times in the device's time zone with `strftime` patterns, taken from the caller or
 * from one process-wide set that starts with the defaults.
 */
#include "Engine/Core/DateFormat.h"

#include <langinfo.h>

#include <array>
#include <clocale>
#include <ctime>

namespace Engine {
namespace {

DatePatterns currentPatterns;

/// The system knows only a pattern with seconds. All that it tells us is whether the hours go to 12.
bool CountsTwelveHours(std::string_view timePattern)
{
    return timePattern.find("%r") != timePattern.npos || timePattern.find("%p") != timePattern.npos;
}

std::string FormatLocalTime(UtcTime time, const std::string& pattern)
{
    // Rounding down keeps times before 1970 in their own second: -0.5 s becomes -1, where a cast
    // would give 0.
    const std::time_t seconds = std::chrono::floor<std::chrono::seconds>(time).time_since_epoch().count();
    std::tm local{};
    // `localtime_r` need not look at `TZ` itself, so a changed zone is picked up here.
    tzset();
    localtime_r(&seconds, &local);
    std::array<char, 64> text;
    // `strftime` returns 0 if the text and its closing null don't fit in 64 characters, which
    // gives an empty string.
    return {text.data(), std::strftime(text.data(), text.size(), pattern.c_str(), &local)};
}

} // namespace

DatePatterns DatePatterns::OfDevice()
{
    DatePatterns patterns;
    if (const locale_t locale = newlocale(LC_TIME_MASK, "", nullptr)) {
        patterns.shortDate = nl_langinfo_l(D_FMT, locale);
        if (CountsTwelveHours(nl_langinfo_l(T_FMT, locale)))
            patterns.shortTime = "%-I:%M %p";
        freelocale(locale);
    }
    return patterns;
}

const DatePatterns& DatePatterns::Current()
{
    return currentPatterns;
}

void DatePatterns::SetCurrent(DatePatterns patterns)
{
    currentPatterns = std::move(patterns);
}

std::string FormatShortTime(UtcTime time, const DatePatterns& patterns)
{
    return FormatLocalTime(time, patterns.shortTime);
}

std::string FormatShortDate(UtcTime time, const DatePatterns& patterns)
{
    return FormatLocalTime(time, patterns.shortDate);
}

} // namespace Engine
