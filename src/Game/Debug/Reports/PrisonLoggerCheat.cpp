/*
 * Offers a small form in the debug menu and sends the logs with a header made from it. The button
 * starts `SendLogs`, which checks the Slack settings, tells the console that it begins, and passes
 * the text of `ReportText` to the report service. Success is told on the console as well.
 */
#include "Game/Debug/Reports/PrisonLoggerCheat.h"

#include "Engine/Core/Application.h"
#include "Engine/Core/Log.h"
#include "Engine/Storage/DeviceId.h"
#include "Game/Debug/Console/DebugConsole.h"
#include "Lumeno/Lumeno.h"
#include "Lumeno/RuntimeInfo.h"
#include "Toolkit/LogCollector/LogReportService.h"
#include "Toolkit/LogCollector/SlackConfig.h"

namespace Game {

void PrisonLoggerCheat::Describe(OptionList& list)
{
    list.In("Logger");
    list.Text("From", _from, "От кого");
    list.Text("Message", _message, "Сообщение (может быть пустым)");
    list.Text("LogName", _logName, "Название лога (может быть пустым)");
    list.Button(
        "SendLogs", [this] { SendLogs().Forget(); }, "Send Logs to Slack");
}

Task<> PrisonLoggerCheat::SendLogs()
{
    // Checked before anything is announced, so incomplete settings lead only to a warning in the
    // log.
    if (!_slack.IsComplete()) {
        Log::Warning("Nothing is sent: set WARDEN_SLACK_TOKEN and WARDEN_SLACK_CHANNEL.");
        co_return;
    }
    _console.Tell("Sending the logs...");
    const Task<bool> sending = _reports.SendLogsToSlack(ReportText());
    const bool isSent = co_await sending;
    if (isSent)
        _console.Tell("The logs are sent.");
}

std::string PrisonLoggerCheat::ReportText() const
{
    const Lumeno::RuntimeInfo runtime = Lumeno::runtimeInfo();
    // The message brings its own line only if there is one: sender "Ann" with the message "Stuck"
    // gives two lines before the device details, and without a message just the first.
    return fmt::format(
        "От: {}{}\n\n🪪 Device Name: {}\n🖥️ OS: {}\n#️⃣ App Version: {}\n#️⃣ Lumeno runtime "
        "Version: {}\n",
        _from, _message.empty() ? "" : "\nСообщение: " + _message, DeviceName(), runtime.deviceOs,
        Application::Version(), runtime.version);
}

} // namespace Game
