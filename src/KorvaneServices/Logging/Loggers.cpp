/*
 * Passes log lines to the engine's log, or puts a service name before them on their way to another
 * logger. GetServiceLogger joins the two: it wraps whatever logger the application has at that
 * moment.
 */
#include "KorvaneServices/Logging/Loggers.h"

#include "Engine/Core/Log.h"
#include "KorvaneServices/Common/KorvaneAppInfo.h"

namespace KorvaneServices {

using Engine::LogLevel;

void DebugEngineLogger::LogDebug(const std::string& message)
{
    // Debug lines go out at Info, the same level as LogInfo, so the engine's log can't tell them
    // apart.
    Engine::Log::Write(LogLevel::Info, message);
}

void DebugEngineLogger::LogInfo(const std::string& message)
{
    Engine::Log::Write(LogLevel::Info, message);
}

void DebugEngineLogger::LogWarning(const std::string& message)
{
    Engine::Log::Write(LogLevel::Warning, message);
}

void DebugEngineLogger::LogError(const std::string& message)
{
    Engine::Log::Write(LogLevel::Error, message);
}

void DebugEngineLogger::LogException(const std::exception_ptr& exception)
{
    Engine::Log::Failure("A request to the backend", exception);
}

ServiceLogger::ServiceLogger(std::shared_ptr<ILogger> internalLogger, const std::string& serviceName)
    : _internalLogger(std::move(internalLogger)), _prefix(serviceName + ": ")
{
}

ServiceLogger LoggerFactory::GetServiceLogger(const std::string& serviceName)
{
    const std::shared_ptr<ILogger>& logger = KorvaneAppInfo::Instance().Logger();
    // The wrapper calls its inner logger without a null check, so a silent logger stands in when
    // the application has none. That one also answers false to IsListening, which saves callers
    // the work of describing requests.
    return {logger ? logger : std::make_shared<NullLogger>(), serviceName};
}

} // namespace KorvaneServices
