#include "Toolkit/LogCollector/LogReportService.h"

#include "Engine/Core/Log.h"
#include "Toolkit/LogCollector/ArchiveService.h"
#include "Toolkit/LogCollector/LogEntry.h"
#include "Toolkit/LogCollector/SlackUploadService.h"

namespace CustomLoggerCollector {

using namespace Engine;
namespace fs = std::filesystem;

Task<bool> LogReportService::SendLogsToSlack(std::optional<std::string> message)
{
    try {
        std::vector<SlackFile> files;
        for (IDiagnosticFileProvider* provider : _fileProviders) {
            if (provider->InArchive())
                continue;
            const auto listing = provider->GetFiles();
            const std::vector<FileInfo> offered = co_await listing;
            for (const FileInfo& file : offered)
                files.emplace_back(file.Path, file.FileName + file.Extension);
        }
        const auto packing = _archiveService.CreateArchive("SessionArtifacts_" + TimeForFileName());
        const std::optional<fs::path> archive = co_await packing;
        if (archive)
            files.emplace_back(*archive);

        const Task<bool> sending =
            _slackUploader.SendFilesAsync(std::move(files), message.value_or("Application logs with session history"));
        const bool isSent = co_await sending;
        if (isSent)
            CleanupDiagnosticFiles();
        co_return isSent;
    } catch (const Cancelled&) {
        throw;
    } catch (const std::exception&) {
        Log::Failure("The report of the logs");
    }
    co_return false;
}

Task<bool> LogReportService::SendCustomFilesToSlack(std::vector<fs::path> filePaths, std::string message)
{
    std::vector<SlackFile> files;
    for (const fs::path& path : filePaths)
        if (fs::is_regular_file(path))
            files.emplace_back(path);
    const auto packing = _archiveService.CreateArchive("SessionLogs_" + TimeForFileName());
    const std::optional<fs::path> archive = co_await packing;
    if (archive)
        files.emplace_back(*archive);

    const Task<bool> sending = _slackUploader.SendFilesAsync(std::move(files), std::move(message));
    const bool isSent = co_await sending;
    if (isSent && archive)
        CleanupDiagnosticFiles();
    co_return isSent;
}

void LogReportService::CleanupDiagnosticFiles()
{
    CleanAll(_fileProviders);
    _archiveService.Clean();
}

} // namespace CustomLoggerCollector
