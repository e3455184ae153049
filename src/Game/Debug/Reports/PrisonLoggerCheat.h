#pragma once

#include "Engine/Core/Task.h"
#include "Game/Debug/Console/DebugOptions.h"

namespace CustomLoggerCollector {
class LogReportService;
struct SlackConfig;
} // namespace CustomLoggerCollector

namespace Game {

class DebugConsole;

/// Sends the logs to the team's channel, with a note from the tester and what he plays on.
class PrisonLoggerCheat final : public BaseDisposable, public IDebugOptions {
public:
    PrisonLoggerCheat(CustomLoggerCollector::LogReportService& reports, const CustomLoggerCollector::SlackConfig& slack,
                      DebugConsole& console)
        : _reports(reports), _slack(slack), _console(console)
    {
    }

    void Describe(OptionList& list) override;

private:
    Task<> SendLogs();
    std::string ReportText() const;

    CustomLoggerCollector::LogReportService& _reports;
    const CustomLoggerCollector::SlackConfig& _slack;
    DebugConsole& _console;
    std::string _from;
    std::string _message;
    /// It goes nowhere.
    std::string _logName;
};

} // namespace Game
