#pragma once

#include "Engine/Core/Clock.h"

#include <string>

namespace CustomLoggerCollector {

enum class LogType { Error, Assert, Warning, Log, Exception };

struct LogEntry {
    std::string Message;
    std::string StackTrace;
    LogType Type = LogType::Log;
    Engine::UtcTime Timestamp = Engine::Clock::UtcNow();

    /// "[2025-01-31 14:05:09] [Warning] The gate is open"
    std::string ToStringNoStack() const;
    std::string ToFullString() const;
    /// As it stands in a file: with an empty line after it.
    void AppendTo(std::string& text) const;
};

/// These two are in the device's time zone: "2025-01-31 14:05:09", and "20250131_140509".
std::string TimeForLog(Engine::UtcTime time = Engine::Clock::UtcNow());
std::string TimeForFileName(Engine::UtcTime time = Engine::Clock::UtcNow());

} // namespace CustomLoggerCollector
