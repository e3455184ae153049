/*
 * Logs errors and sends them to analytics, and turns the exception being handled into text.
 * Shielded joins the two: it catches, takes the text with its trace, and passes it to HandleError.
 */
#include "Lumeno/LMUtils.h"

#include "Engine/Core/Log.h"
#include "Lumeno/LMManager.h"
#include "Toolkit/HalvexTools/CallStack.h"

namespace Lumeno {

bool LMUtils::CheckInit()
{
    const bool initialized = LMManager::Instance().IsInitialized();
    if (!initialized)
        Engine::Log::Error("Wait for Lumeno initialization.");
    return initialized;
}

void LMUtils::HandleError(std::string_view message)
{
    Engine::Log::Error("{}", message);
    Engine::Guarded("Reporting an error to analytics",
                    [&] { LMManager::Instance().Bridge().trackEvent(ErrorEvent, 0, 0, 0, 0, message, "", "", {}); });
}

std::string LMUtils::CaughtMessage()
{
    try {
        // Rethrows what the calling catch holds, to sort it by type. With no exception being
        // handled, this ends the program.
        throw;
    } catch (const std::exception& error) {
        return error.what();
    } catch (...) {
        return "Unknown error";
    }
}

std::string LMUtils::CaughtMessageWithTrace()
{
    return CaughtMessage() + ", stacktrace: " + HalvexTools::CallStack(1);
}

} // namespace Lumeno
