#include "Toolkit/LogCollector/LogEntry.h"

#include "Engine/Core/DateFormat.h"

#include <fmt/core.h>

#include <array>

namespace CustomLoggerCollector {

std::string LogEntry::ToStringNoStack() const
{
    constexpr std::array TypeNames{"Error", "Assert", "Warning", "Log", "Exception"};
    return fmt::format("[{}] [{}] {}", TimeForLog(Timestamp), TypeNames.at(static_cast<size_t>(Type)), Message);
}

std::string LogEntry::ToFullString() const
{
    return StackTrace.empty() ? ToStringNoStack() : ToStringNoStack() + "\n" + StackTrace;
}

void LogEntry::AppendTo(std::string& text) const
{
    text += ToFullString();
    text += "\n\n";
}

std::string TimeForLog(Engine::UtcTime time)
{
    return Engine::FormatShortDate(time, {.shortDate = "%Y-%m-%d %H:%M:%S"});
}

std::string TimeForFileName(Engine::UtcTime time)
{
    return Engine::FormatShortDate(time, {.shortDate = "%Y%m%d_%H%M%S"});
}

} // namespace CustomLoggerCollector
