#include "Toolkit/LogCollector/DiagnosticsInstaller.h"

#include "Engine/Container/ContainerBuilder.h"
#include "Toolkit/LogCollector/ArchiveService.h"
#include "Toolkit/LogCollector/LogCollectorService.h"
#include "Toolkit/LogCollector/LogReportService.h"
#include "Toolkit/LogCollector/LogSessionService.h"
#include "Toolkit/LogCollector/SlackUploadService.h"

namespace CustomLoggerCollector {

using namespace Engine;

namespace {

FileProviders WithFirst(IDiagnosticFileProvider& first, FileProviders others)
{
    others.insert(others.begin(), &first);
    return others;
}

} // namespace

void DiagnosticsInstaller::Install(ContainerBuilder& builder, SlackConfig slackConfig)
{
    builder.Factory<LogHeaderGenerator>(
        [](Container& scope) { return std::make_shared<LogHeaderGenerator>(scope.ResolveAll<ILogInfoProvider>()); });
    builder.Singleton<LogSessionService>();
    builder.Singleton<SlackUploadService>();
    builder.Singleton<LogCollectorService, IDiagnosticFileProvider>();
    builder.Factory<LogReportService>([](Container& scope) {
        auto& uploader = scope.Resolve<SlackUploadService>();
        auto& archive = scope.Resolve<ArchiveService>();
        return std::make_shared<LogReportService>(uploader, archive, scope.ResolveAll<IDiagnosticFileProvider>());
    });
    builder.Factory<ArchiveService>(
        [](Container& scope) { return std::make_shared<ArchiveService>(scope.ResolveAll<IDiagnosticFileProvider>()); });
    builder.Singleton<SessionLogsFileProvider, IDiagnosticFileProvider>();
    builder.Instance(std::make_shared<SlackConfig>(std::move(slackConfig)));
}

Owned<DiagnosticsFactory> DiagnosticsFactory::Create(const SlackConfig& slackConfig,
                                                     std::vector<ILogInfoProvider*> logInfoProviders,
                                                     const FileProviders& archiveFileProviders)
{
    auto factory = Make<DiagnosticsFactory>(slackConfig, std::move(logInfoProviders), archiveFileProviders);
    factory->_logCollectorService->Initialize();
    return factory;
}

DiagnosticsFactory::DiagnosticsFactory(const SlackConfig& slackConfig, std::vector<ILogInfoProvider*> logInfoProviders,
                                       const FileProviders& archiveFileProviders)
    : _logHeaderGenerator(std::move(logInfoProviders)),
      _logSessionService(*this, Make<LogSessionService>(_logHeaderGenerator)),
      _slackUploadService(*this, Make<SlackUploadService>(slackConfig)),
      _logCollectorService(*this, Make<LogCollectorService>(_logHeaderGenerator, *_logSessionService)),
      _sessionLogsFileProvider(*_logSessionService),
      _archiveService(*this, Make<ArchiveService>(WithFirst(_sessionLogsFileProvider, archiveFileProviders))),
      _logReportService(*this, Make<LogReportService>(*_slackUploadService, *_archiveService, archiveFileProviders))
{
}

DiagnosticsFactory::~DiagnosticsFactory() = default;

LogReportService& DiagnosticsFactory::LOGReportService() const
{
    return *_logReportService;
}

void DiagnosticsFactory::BeforeDispose()
{
    _archiveService->Clean();
}

} // namespace CustomLoggerCollector
