#pragma once

#include "Engine/Core/BaseDisposable.h"
#include "Toolkit/LogCollector/IDiagnosticFileProvider.h"

#include <optional>

namespace CustomLoggerCollector {

class ArchiveService;
class SlackUploadService;

/// Posts a report: some files by themselves, and the archive. What was made for it is removed once it is posted, and
/// stays if that fails.
class LogReportService final : public Engine::BaseDisposable {
public:
    LogReportService(SlackUploadService& slackUploader, ArchiveService& archiveService, FileProviders fileProviders)
        : _slackUploader(slackUploader), _archiveService(archiveService), _fileProviders(std::move(fileProviders))
    {
    }

    /// With the files of the providers. Any failure is logged, and gives false.
    Engine::Task<bool> SendLogsToSlack(std::optional<std::string> message = {});
    /// With those of these files that exist.
    Engine::Task<bool> SendCustomFilesToSlack(std::vector<std::filesystem::path> filePaths, std::string message);

private:
    void CleanupDiagnosticFiles();

    SlackUploadService& _slackUploader;
    ArchiveService& _archiveService;
    FileProviders _fileProviders;
};

} // namespace CustomLoggerCollector
