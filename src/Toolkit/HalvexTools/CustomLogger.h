#pragma once

#include <fmt/core.h>

#include <exception>
#include <memory>
#include <string_view>
#include <vector>

namespace HalvexTools {

enum class LogLevel { Debug, Info, Warning, Error, Exception };

class ILogHandler {
public:
    virtual ~ILogHandler() = default;

    virtual void Log(LogLevel level, std::string_view tag, std::string_view message) = 0;
    virtual void LogException(const std::exception_ptr& exception, std::string_view tag) = 0;
};

/// A log for libraries that should not decide where their messages go: it hands them to its handlers, in the order in
/// which those were added. Without a handler they go nowhere. The game itself writes to `Engine::Log`. Main thread
/// only.
class CustomLogger {
public:
    static constexpr std::string_view NoTag = "empty";

    /// Takes over from the logger before it, without handlers and at the level `Debug`. Until one is made, and after it
    /// has gone, a built-in one serves.
    CustomLogger();
    CustomLogger(const CustomLogger&) = delete;
    ~CustomLogger();

    /// Messages below this level are dropped.
    static void SetLogLevel(LogLevel level);

    /// Adding a handler again changes nothing.
    static void AddLogHandler(std::shared_ptr<ILogHandler> handler);
    static void RemoveLogHandler(const std::shared_ptr<ILogHandler>& handler);

    static void LogDebug(std::string_view message, std::string_view tag = NoTag);
    static void Log(std::string_view message, std::string_view tag = NoTag);
    static void LogWarning(std::string_view message, std::string_view tag = NoTag);
    static void LogError(std::string_view message, std::string_view tag = NoTag);
    static void LogException(const std::exception_ptr& exception, std::string_view tag = NoTag);

    /// `LogFormat(LogLevel::Info, "Audio", "{0} of {1} voices", used, all)`
    template <class... Args>
    static void LogFormat(LogLevel level, std::string_view tag, fmt::format_string<Args...> format, Args&&... args)
    {
        Write(level, tag, fmt::vformat(format, fmt::make_format_args(args...)));
    }

private:
    static CustomLogger& Instance();
    static void Write(LogLevel level, std::string_view tag, std::string_view message);

    static inline CustomLogger* _instance = nullptr;
    std::vector<std::shared_ptr<ILogHandler>> _logHandlers;
    LogLevel _currentLogLevel = LogLevel::Debug;
};

/// Writes to the engine's log: "[Warning] [Audio] The message".
class EngineDebugLogHandler final : public ILogHandler {
public:
    void Log(LogLevel level, std::string_view tag, std::string_view message) override;
    void LogException(const std::exception_ptr& exception, std::string_view tag) override;
};

} // namespace HalvexTools
