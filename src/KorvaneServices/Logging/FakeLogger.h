/*
 * Turns each log call into one text line and appends it to a list in call order, so that the lines
 * can be read back.
 */
#pragma once

#include "KorvaneServices/Exceptions.h"
#include "KorvaneServices/Logging/ILogger.h"

namespace KorvaneServices {

/// Keeps every line, behind its level: "warning: Idfa not specified."
class FakeLogger final : public ILogger {
public:
    void LogDebug(const std::string& message) override { lines.push_back("debug: " + message); }
    void LogInfo(const std::string& message) override { lines.push_back("info: " + message); }
    void LogWarning(const std::string& message) override { lines.push_back("warning: " + message); }
    void LogError(const std::string& message) override { lines.push_back("error: " + message); }
    // MessageOf turns the exception into text here, so the line outlives the exception.
    void LogException(const std::exception_ptr& error) override { lines.push_back("exception: " + MessageOf(error)); }

    // Only grows here; a reader that wants a fresh start clears it.
    std::vector<std::string> lines;
};

} // namespace KorvaneServices
