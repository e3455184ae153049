#pragma once

#include "Engine/Core/BaseDisposable.h"
#include "Engine/Core/Task.h"
#include "Toolkit/LogCollector/LogEntry.h"

#include <deque>
#include <filesystem>
#include <fstream>
#include <optional>
#include <vector>

namespace CustomLoggerCollector {

class LogHeaderGenerator;

/// Writes the log of this run into a file of its own, and keeps those of the last few runs. The writing is buffered,
/// and done in batches on the main thread; a kill loses the last two seconds.
class LogSessionService final : public Engine::BaseDisposable {
public:
    static constexpr size_t SessionAmount = 5;
    static constexpr size_t BatchSize = 100;
    static constexpr double FlushIntervalSeconds = 2;
    static constexpr size_t MaxBufferSize = 200;
    static constexpr std::string_view LogFilePrefix = "session";
    static constexpr std::string_view LogFileSuffix = ".txt";

    /// Makes "SessionLogs" in the data folder.
    explicit LogSessionService(const LogHeaderGenerator& logHeaderGenerator);

    /// Throws if the file can't be made.
    void Initialize();
    void AddLog(LogEntry entry);
    /// Writes what is queued and the trailer, and closes the file. Its disposal does this too.
    void EndSession();

    const std::filesystem::path& SessionLogsDir() const { return _sessionLogsDir; }
    /// Those of all sessions in a folder, the newest first. Any thread may ask.
    static std::vector<std::filesystem::path> FindSessionFiles(const std::filesystem::path& folder);

    /// These two are none before `Initialize`.
    const std::optional<std::string>& GetCurrentSessionId() const { return _currentSessionId; }
    std::optional<std::string> GetCurrentSessionFileName() const;

    int WrittenLogsCount() const { return _writtenLogsCount; }
    int ReceivedLogsCount() const { return _receivedLogsCount; }

private:
    void OnDispose() override { EndSession(); }

    Engine::Task<> RemoveOldSessionsAsync();
    Engine::Task<> KeepWritingAsync();
    void WriteQueued();
    void WriteBatch();
    void FlushIfDue();
    void Flush();

    const LogHeaderGenerator& _logHeaderGenerator;
    std::filesystem::path _sessionLogsDir;
    std::optional<std::string> _currentSessionId;
    std::ofstream _file;
    std::deque<LogEntry> _writeQueue;
    std::string _batchText;
    int _writtenLogsCount = 0;
    int _receivedLogsCount = 0;
    /// Written since the last flush.
    size_t _bufferedCount = 0;
    double _lastFlushTime = 0;
};

} // namespace CustomLoggerCollector
