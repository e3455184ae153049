#pragma once

#include <string_view>

namespace HalvexTools::AnalyticsErrorSender {

/// Sends the event "CustomError" with the message and the caller's call stack. While no `GeneralAnalyticsSender` is
/// installed, the message goes to the log as a warning.
void SendAnalyticsError(std::string_view message);

} // namespace HalvexTools::AnalyticsErrorSender
