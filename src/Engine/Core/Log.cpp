/*
 * Log calls end in Write, which prints on the calling thread and then hands the message to the
 * listeners, directly if that is the main thread and by a posted function if not. Failure turns an
 * exception into an error message that takes the same path. What a listener itself logs can still
 * reach the console, but not the listeners.
 */
#include "Engine/Core/Log.h"

#include "Engine/Core/Cancelled.h"
#include "Engine/Core/ConfidentialError.h"
#include "Engine/Core/MainThread.h"
#include "Engine/Core/Subject.h"

#include <atomic>
#include <cstdio>

namespace Engine::Log {
namespace {

// Atomic because Write reads it on whatever thread logs.
std::atomic<LogLevel> consoleLevel = LogLevel::Info;

Subject<LogMessage>& Messages()
{
    static Subject<LogMessage> messages;
    return messages;
}

const char* PrefixOf(LogLevel level)
{
    switch (level) {
    case LogLevel::Warning: return "warning: ";
    case LogLevel::Error: return "error: ";
    default: return "";
    }
}

void TellListeners(const LogMessage& message)
{
    // What a listener logs, or its failure, would come back to it without end.
    static bool telling = false;
    // A plain flag will do, since Write brings each message to the main thread first.
    if (std::exchange(telling, true))
        return;
    Messages().Emit(message);
    telling = false;
}

} // namespace

void Write(LogLevel level, std::string text)
{
    if (level >= consoleLevel)
        std::fprintf(stderr, "%s%s\n", PrefixOf(level), text.c_str());

    LogMessage message{level, std::move(text)};
    if (MainThread::IsCurrent())
        TellListeners(message);
    else
        MainThread::Post([message = std::move(message)] { TellListeners(message); });
}

void Failure(std::string_view what, const std::exception_ptr& error)
{
    try {
        // Thrown again so that the handlers can sort it by type; the pointer must not be null.
        std::rethrow_exception(error);
    } catch (const Cancelled&) {
    } catch (const ConfidentialError& failure) {
        Error("{} failed: {}", what, failure.TextForLog);
    } catch (const std::exception& failure) {
        Error("{} failed: {}", what, failure.what());
    } catch (...) {
        Error("{} failed with something that is no std::exception", what);
    }
}

const Subject<LogMessage>& OnMessage()
{
    return Messages();
}

void SetConsoleLevel(LogLevel level)
{
    consoleLevel = level;
}

} // namespace Engine::Log
