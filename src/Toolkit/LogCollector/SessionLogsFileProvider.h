#pragma once

#include "Toolkit/LogCollector/IDiagnosticFileProvider.h"

namespace CustomLoggerCollector {

class LogSessionService;

/// Offers the logs of the earlier runs, and leaves them where they are.
class SessionLogsFileProvider final : public IDiagnosticFileProvider {
public:
    explicit SessionLogsFileProvider(const LogSessionService& logSessionService) : _logSessionService(logSessionService)
    {
    }

    bool InArchive() const override { return true; }
    Engine::Task<std::vector<FileInfo>> GetFiles() override;
    void Clean() override {}

private:
    const LogSessionService& _logSessionService;
};

} // namespace CustomLoggerCollector
