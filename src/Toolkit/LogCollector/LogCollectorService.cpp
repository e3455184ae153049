#include "Toolkit/LogCollector/LogCollectorService.h"

#include "Engine/Core/Files.h"
#include "Engine/Core/Log.h"
#include "Engine/Core/Subject.h"
#include "Engine/Core/Worker.h"
#include "Engine/Storage/DataFolder.h"
#include "Toolkit/LogCollector/LogHeaderGenerator.h"
#include "Toolkit/LogCollector/LogSessionService.h"

namespace CustomLoggerCollector {

using namespace Engine;

namespace {

LogType TypeOf(LogLevel level)
{
    switch (level) {
    case LogLevel::Warning: return LogType::Warning;
    case LogLevel::Error: return LogType::Error;
    default: return LogType::Log;
    }
}

} // namespace

void LogCollectorService::Initialize()
{
    StartCollecting();
    _logSessionService.Initialize();
}

void LogCollectorService::OnDispose()
{
    _logSessionService.Dispose();
}

void LogCollectorService::StartCollecting()
{
    if (IsCollecting())
        return;
    _collecting = Make<BaseDisposable>();
    Log::OnMessage().Subscribe(*_collecting, [this](const LogMessage& message) {
        _logs.push_back({.Message = message.text, .Type = TypeOf(message.level)});
        _logSessionService.AddLog(_logs.back());
    });
}

Task<std::optional<FileInfo>> LogCollectorService::SaveLogsAsync(std::string customName)
{
    if (_logs.empty())
        co_return std::nullopt;
    const std::filesystem::path path =
        DataFolder::Current().Path() / "LastLogs" /
        fmt::format("{}_full_{}.txt", customName.empty() ? "logs" : customName, TimeForFileName());
    std::string text = _logHeaderGenerator.GenerateLogHeader();
    for (const LogEntry& entry : _logs)
        entry.AppendTo(text);

    const Task<> writing = OnWorker([path, text = std::move(text)] { WriteFile(path, text); });
    co_await writing;
    _lastSavedLogPath = path;
    co_return FileInfo(path);
}

Task<std::vector<FileInfo>> LogCollectorService::GetFiles()
{
    const auto saving = SaveLogsAsync();
    const std::optional<FileInfo> snapshot = co_await saving;
    std::vector<FileInfo> files;
    if (snapshot)
        files.push_back(*snapshot);
    co_return files;
}

void LogCollectorService::Clean()
{
    std::error_code ignored;
    std::filesystem::remove(std::exchange(_lastSavedLogPath, {}), ignored);
}

} // namespace CustomLoggerCollector
