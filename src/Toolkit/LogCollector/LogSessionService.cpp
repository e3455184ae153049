#include "Toolkit/LogCollector/LogSessionService.h"

#include "Engine/Core/Waits.h"
#include "Engine/Core/Worker.h"
#include "Engine/Storage/DataFolder.h"
#include "Toolkit/LogCollector/LogHeaderGenerator.h"

#include <fmt/core.h>

#include <algorithm>

namespace CustomLoggerCollector {

using namespace Engine;
namespace fs = std::filesystem;

namespace {

constexpr std::string_view ByteOrderMark = "\xEF\xBB\xBF";
constexpr double IdleSeconds = 0.05;

} // namespace

LogSessionService::LogSessionService(const LogHeaderGenerator& logHeaderGenerator)
    : _logHeaderGenerator(logHeaderGenerator), _sessionLogsDir(DataFolder::Current().Path() / "SessionLogs")
{
    fs::create_directories(_sessionLogsDir);
}

void LogSessionService::Initialize()
{
    _currentSessionId = TimeForFileName();
    const fs::path path = _sessionLogsDir / *GetCurrentSessionFileName();
    _file.open(path, std::ios::binary | std::ios::trunc);
    if (!_file)
        throw std::runtime_error(fmt::format("Can't create the session's log '{}'", path.string()));
    _writtenLogsCount = _receivedLogsCount = 0;
    _file << ByteOrderMark << _logHeaderGenerator.GenerateLogHeader();
    Flush();

    RemoveOldSessionsAsync().Forget();
    KeepWritingAsync().Forget();
}

void LogSessionService::AddLog(LogEntry entry)
{
    if (Disposed())
        return;
    _writeQueue.push_back(std::move(entry));
    ++_receivedLogsCount;
}

void LogSessionService::EndSession()
{
    if (!_file.is_open())
        return;
    WriteQueued();
    _file << "\n=== Session Ended ===\nEnd Time: " << TimeForLog() << "\n" << LogHeaderGenerator::Rule;
    _file.close();
}

std::optional<std::string> LogSessionService::GetCurrentSessionFileName() const
{
    if (!_currentSessionId)
        return std::nullopt;
    return fmt::format("{}_{}{}", LogFilePrefix, *_currentSessionId, LogFileSuffix);
}

std::vector<fs::path> LogSessionService::FindSessionFiles(const fs::path& folder)
{
    // A data folder serves one run at a time, so the last writes are in the order of the making.
    std::vector<std::pair<fs::file_time_type, fs::path>> dated;
    for (const fs::directory_entry& entry : fs::directory_iterator(folder)) {
        const std::string name = entry.path().filename();
        if (name.starts_with(fmt::format("{}_", LogFilePrefix)) && name.ends_with(LogFileSuffix))
            dated.emplace_back(entry.last_write_time(), entry.path());
    }
    std::ranges::sort(dated, std::greater());

    std::vector<fs::path> files;
    for (const auto& [time, path] : dated)
        files.push_back(path);
    return files;
}

Task<> LogSessionService::RemoveOldSessionsAsync()
{
    const auto listing = OnWorker([folder = _sessionLogsDir] { return FindSessionFiles(folder); });
    std::vector<fs::path> earlier = co_await listing;
    std::erase(earlier, _sessionLogsDir / *GetCurrentSessionFileName());
    for (size_t old = SessionAmount - 1; old < earlier.size(); ++old) {
        fs::remove(earlier[old]);
        co_await NextFrame();
    }
}

Task<> LogSessionService::KeepWritingAsync()
{
    while (_file.is_open()) {
        WriteQueued();
        FlushIfDue();
        co_await Seconds(IdleSeconds);
    }
}

void LogSessionService::WriteQueued()
{
    while (!_writeQueue.empty()) {
        WriteBatch();
        FlushIfDue();
    }
}

void LogSessionService::WriteBatch()
{
    _batchText.clear();
    for (size_t taken = 0; taken < BatchSize && !_writeQueue.empty(); ++taken) {
        _writeQueue.front().AppendTo(_batchText);
        _writeQueue.pop_front();
        ++_writtenLogsCount;
        ++_bufferedCount;
    }
    // A batch that fails is lost in silence: a complaint would only come back here. The next one gets its chance.
    _file << _batchText;
    _file.clear();
}

void LogSessionService::FlushIfDue()
{
    const bool isTime = Clock::RealTime() - _lastFlushTime >= FlushIntervalSeconds;
    if (_bufferedCount >= MaxBufferSize || (_bufferedCount > 0 && isTime))
        Flush();
}

void LogSessionService::Flush()
{
    _file.flush();
    _file.clear();
    _lastFlushTime = Clock::RealTime();
    _bufferedCount = 0;
}

} // namespace CustomLoggerCollector
