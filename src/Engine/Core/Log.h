#pragma once

#include <fmt/core.h>

#include <exception>
#include <string>
#include <string_view>

namespace Engine {

template <class... T>
class Subject;

enum class LogLevel { Info, Warning, Error };

struct LogMessage {
    LogLevel level;
    std::string text;
};

/// Any thread may write. Messages go to standard error at once, and to the listeners on the main thread.
namespace Log {

void Write(LogLevel level, std::string text);

template <class... Args>
void Info(fmt::format_string<Args...> format, Args&&... args)
{
    Write(LogLevel::Info, fmt::vformat(format, fmt::make_format_args(args...)));
}

template <class... Args>
void Warning(fmt::format_string<Args...> format, Args&&... args)
{
    Write(LogLevel::Warning, fmt::vformat(format, fmt::make_format_args(args...)));
}

template <class... Args>
void Error(fmt::format_string<Args...> format, Args&&... args)
{
    Write(LogLevel::Error, fmt::vformat(format, fmt::make_format_args(args...)));
}

/// Writes "`what` failed: " and the error's text. A cancellation is no failure, and passes in silence.
void Failure(std::string_view what, const std::exception_ptr& error = std::current_exception());

const Subject<LogMessage>& OnMessage();

/// Messages below this level reach only the listeners.
void SetConsoleLevel(LogLevel level);

} // namespace Log

/// For code that others must not suffer from: its error goes to the log, and they go on.
template <class Code>
void Guarded(std::string_view what, Code&& code)
{
    try {
        code();
    } catch (...) {
        Log::Failure(what);
    }
}

} // namespace Engine
