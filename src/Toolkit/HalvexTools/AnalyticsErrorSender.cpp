/*
 * Hands an error message to the installed analytics sender, or to the log when there is none.
 */
#include "Toolkit/HalvexTools/AnalyticsErrorSender.h"

#include "Engine/Core/Log.h"
#include "Toolkit/HalvexTools/CallStack.h"
#include "Toolkit/HalvexTools/GeneralAnalyticsSender.h"

namespace HalvexTools {

void AnalyticsErrorSender::SendAnalyticsError(std::string_view message)
{
    // The stack skips one frame, this function's own, so it begins with whoever reported the
    // error.
    if (GeneralAnalyticsSender::Instance)
        GeneralAnalyticsSender::Instance->trackEvent("CustomError", message, CallStack(1));
    else
        Engine::Log::Warning("No analytics sender is there to report this error: {}", message);
}

} // namespace HalvexTools
