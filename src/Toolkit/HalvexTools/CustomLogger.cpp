/*
 * Passes messages to the handlers of the logger in force and drops those below its level.
 * Constructing a logger puts it in force, and without one Instance falls back on a built-in
 * logger. Level and handlers are reached through Instance, so a change applies to the logger in
 * force at that moment. EngineDebugLogHandler is a handler that writes to the engine's log.
 */
#include "Toolkit/HalvexTools/CustomLogger.h"

#include "Engine/Core/Log.h"

#include <algorithm>

namespace HalvexTools {

CustomLogger::CustomLogger()
{
    _instance = this;
}

CustomLogger::~CustomLogger()
{
    // A logger that was superseded must not clear the pointer to its successor. When the one in
    // force ends, the built-in logger follows at the next use, not an earlier one.
    if (_instance == this)
        _instance = nullptr;
}

CustomLogger& CustomLogger::Instance()
{
    if (!_instance) {
        static CustomLogger builtIn;
        // At first use the constructor has already done this. It matters later, when the static
        // exists but another logger has taken its place and cleared the pointer.
        _instance = &builtIn;
    }
    return *_instance;
}

void CustomLogger::SetLogLevel(LogLevel level)
{
    Instance()._currentLogLevel = level;
}

void CustomLogger::AddLogHandler(std::shared_ptr<ILogHandler> handler)
{
    auto& handlers = Instance()._logHandlers;
    // A handler is kept once, so adding it again doesn't double its messages.
    if (std::ranges::find(handlers, handler) == handlers.end())
        handlers.push_back(std::move(handler));
}

void CustomLogger::RemoveLogHandler(const std::shared_ptr<ILogHandler>& handler)
{
    std::erase(Instance()._logHandlers, handler);
}

void CustomLogger::LogDebug(std::string_view message, std::string_view tag)
{
    Write(LogLevel::Debug, tag, message);
}

void CustomLogger::Log(std::string_view message, std::string_view tag)
{
    Write(LogLevel::Info, tag, message);
}

void CustomLogger::LogWarning(std::string_view message, std::string_view tag)
{
    Write(LogLevel::Warning, tag, message);
}

void CustomLogger::LogError(std::string_view message, std::string_view tag)
{
    Write(LogLevel::Error, tag, message);
}

void CustomLogger::LogException(const std::exception_ptr& exception, std::string_view tag)
{
    // No level is compared here, so exceptions pass at any setting. The list is copied for the
    // same reason as in Write.
    for (const auto& handler : std::vector(Instance()._logHandlers))
        handler->LogException(exception, tag);
}

void CustomLogger::Write(LogLevel level, std::string_view tag, std::string_view message)
{
    if (level < Instance()._currentLogLevel)
        return;
    // A copy, for a handler may add or remove handlers.
    for (const auto& handler : std::vector(Instance()._logHandlers))
        handler->Log(level, tag, message);
}

void EngineDebugLogHandler::Log(LogLevel level, std::string_view tag, std::string_view message)
{
    switch (level) {
    case LogLevel::Debug: return Engine::Log::Info("[Debug] [{}] {}", tag, message);
    case LogLevel::Info: return Engine::Log::Info("[Info] [{}] {}", tag, message);
    case LogLevel::Warning: return Engine::Log::Warning("[Warning] [{}] {}", tag, message);
    case LogLevel::Error: return Engine::Log::Error("[Error] [{}] {}", tag, message);
    // Nothing is written, since exceptions arrive through LogException.
    case LogLevel::Exception: return;
    }
}

void EngineDebugLogHandler::LogException(const std::exception_ptr& exception, std::string_view)
{
    Engine::Log::Failure("An operation", exception);
}

} // namespace HalvexTools
