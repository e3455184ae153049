#pragma once

#include "Engine/Container/Container.h"
#include "Toolkit/LogCollector/IDiagnosticFileProvider.h"
#include "Toolkit/LogCollector/LogEntry.h"

#include <optional>

namespace CustomLoggerCollector {

class LogHeaderGenerator;
class LogSessionService;

/// Hears all that is logged, keeps it for the run, and hands it on to the session's file. To a report it gives a
/// snapshot of all so far.
class LogCollectorService final : public Engine::BaseDisposable,
                                  public Engine::IInitializable,
                                  public IDiagnosticFileProvider {
public:
    LogCollectorService(const LogHeaderGenerator& logHeaderGenerator, LogSessionService& logSessionService)
        : _logHeaderGenerator(logHeaderGenerator), _logSessionService(logSessionService)
    {
    }

    void Initialize() override;

    void StartCollecting();
    void StopCollecting() { _collecting.Reset(); }
    bool IsCollecting() const { return static_cast<bool>(_collecting); }

    std::vector<LogEntry> GetLogs() const { return _logs; }
    int LogCount() const { return static_cast<int>(_logs.size()); }
    /// The session's file keeps them.
    void Clear() { _logs.clear(); }

    /// Writes the snapshot into "LastLogs" in the data folder. None if nothing was logged.
    Engine::Task<std::optional<FileInfo>> SaveLogsAsync(std::string customName = "");

    bool InArchive() const override { return false; }
    Engine::Task<std::vector<FileInfo>> GetFiles() override;
    /// Only the last snapshot.
    void Clean() override;

private:
    void OnDispose() override;

    const LogHeaderGenerator& _logHeaderGenerator;
    LogSessionService& _logSessionService;
    std::vector<LogEntry> _logs;
    Engine::Owned<Engine::BaseDisposable> _collecting{*this};
    std::filesystem::path _lastSavedLogPath;
};

} // namespace CustomLoggerCollector
