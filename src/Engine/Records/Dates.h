#pragma once

#include "Engine/Core/Clock.h"
#include "Engine/Records/TypeOf.h"

namespace Engine {

/// The start of the year 1, which stands for "never". Any date minus it still fits.
inline constexpr UtcTime EarliestTime = std::chrono::sys_days(std::chrono::year(1) / 1 / 1);

/// A moment, and how far ahead of UTC the clock was that told it. Only the moment counts in comparisons.
struct OffsetTime {
    UtcTime utc = EarliestTime;
    std::chrono::minutes offset{0};

    bool operator==(const OffsetTime& other) const { return utc == other.utc; }
    auto operator<=>(const OffsetTime& other) const { return utc <=> other.utc; }
};

/// ISO 8601: "2024-03-09", "2024-03-09T17:05", "2024-03-09T17:05:00.25+02:00". Without an offset it is UTC. Digits
/// beyond the microsecond are dropped.
std::optional<OffsetTime> ParseIsoTime(std::string_view text);

/// "2024-03-09T15:05:00.25Z"
std::string FormatIsoTime(UtcTime time);

/// "2024-03-09T17:05:00.2500000+02:00"
std::string FormatIsoTime(const OffsetTime& time);

template <>
struct StoredForm<OffsetTime> {
    using Stored = std::string;
    static OffsetTime Read(const std::string& text);
    static std::string Write(const OffsetTime& time) { return FormatIsoTime(time); }
};

template <>
struct StoredForm<UtcTime> {
    using Stored = std::string;
    static UtcTime Read(const std::string& text) { return StoredForm<OffsetTime>::Read(text).utc; }
    static std::string Write(UtcTime time) { return FormatIsoTime(time); }
};

} // namespace Engine
