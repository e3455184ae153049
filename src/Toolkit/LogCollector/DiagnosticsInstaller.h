#pragma once

#include "Engine/Core/Owned.h"
#include "Toolkit/LogCollector/IDiagnosticFileProvider.h"
#include "Toolkit/LogCollector/LogHeaderGenerator.h"
#include "Toolkit/LogCollector/SessionLogsFileProvider.h"
#include "Toolkit/LogCollector/SlackConfig.h"

// The two ways to put the collector together.
namespace Engine {
class ContainerBuilder;
}

namespace CustomLoggerCollector {

class ArchiveService;
class LogCollectorService;
class LogReportService;
class SlackUploadService;

namespace DiagnosticsInstaller {

/// It starts with the scope, and uses every `ILogInfoProvider` and `IDiagnosticFileProvider` of that.
void Install(Engine::ContainerBuilder& builder, SlackConfig slackConfig);

} // namespace DiagnosticsInstaller

/// The collector without a scope. Its reports hold no snapshot of this run.
class DiagnosticsFactory final : public Engine::BaseDisposable {
public:
    /// It collects from now on. The providers outlive it.
    static Engine::Owned<DiagnosticsFactory> Create(const SlackConfig& slackConfig,
                                                    std::vector<ILogInfoProvider*> logInfoProviders = {},
                                                    const FileProviders& archiveFileProviders = {});

    DiagnosticsFactory(const SlackConfig& slackConfig, std::vector<ILogInfoProvider*> logInfoProviders,
                       const FileProviders& archiveFileProviders);
    ~DiagnosticsFactory() override;

    LogReportService& LOGReportService() const;

private:
    void BeforeDispose() override;

    LogHeaderGenerator _logHeaderGenerator;
    Engine::Owned<LogSessionService> _logSessionService;
    Engine::Owned<SlackUploadService> _slackUploadService;
    Engine::Owned<LogCollectorService> _logCollectorService;
    SessionLogsFileProvider _sessionLogsFileProvider;
    Engine::Owned<ArchiveService> _archiveService;
    Engine::Owned<LogReportService> _logReportService;
};

} // namespace CustomLoggerCollector
