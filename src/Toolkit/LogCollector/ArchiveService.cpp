#include "Toolkit/LogCollector/ArchiveService.h"

#include "Engine/Core/Log.h"
#include "Engine/Core/Worker.h"
#include "Engine/Storage/DataFolder.h"
#include "Engine/Storage/ZipFile.h"
#include "Toolkit/LogCollector/LogEntry.h"

#include <algorithm>

namespace CustomLoggerCollector {

using namespace Engine;
namespace fs = std::filesystem;

namespace {

fs::path ArchiveFolder()
{
    return DataFolder::Current().TemporaryCache() / ArchiveService::TEMP_ARCHIVE_DIR;
}

/// Of those that still exist. A name that is taken gets a number.
std::vector<ZipEntry> EntriesFor(const std::vector<FileInfo>& files)
{
    std::vector<ZipEntry> entries;
    for (const FileInfo& file : files) {
        if (!fs::exists(file.Path))
            continue;
        std::string name = file.FileName + file.Extension;
        for (int counter = 1; std::ranges::count(entries, name, &ZipEntry::name) > 0; ++counter)
            name = fmt::format("{}_{}{}", file.FileName, counter, file.Extension);
        entries.push_back({name, file.Path});
    }
    return entries;
}

} // namespace

void ArchiveService::AddProvider(IDiagnosticFileProvider& provider)
{
    if (std::ranges::count(_fileProviders, &provider) == 0)
        _fileProviders.push_back(&provider);
}

Task<std::optional<fs::path>> ArchiveService::CreateArchive(std::string archiveName)
{
    if (archiveName.empty())
        archiveName = "Archive_" + TimeForFileName();
    if (!archiveName.ends_with(".zip"))
        archiveName += ".zip";

    try {
        const auto gathering = GatherFilesAsync();
        const std::vector<FileInfo> files = co_await gathering;
        const std::vector<ZipEntry> entries = EntriesFor(files);
        if (entries.empty())
            co_return std::nullopt;

        const fs::path archive = ArchiveFolder() / archiveName;
        fs::create_directories(archive.parent_path());
        const Task<> packing = OnWorker([archive, entries] { WriteZipFile(archive, entries); });
        co_await packing;
        co_return archive;
    } catch (const Cancelled&) {
        throw;
    } catch (const std::exception& error) {
        Log::Warning("No archive was made. {}", error.what());
    }
    co_return std::nullopt;
}

Task<std::vector<FileInfo>> ArchiveService::GatherFilesAsync()
{
    const FileProviders providers = _fileProviders;
    std::vector<FileInfo> files;
    for (IDiagnosticFileProvider* provider : providers) {
        if (!provider->InArchive())
            continue;
        try {
            const auto listing = provider->GetFiles();
            const std::vector<FileInfo> offered = co_await listing;
            files.insert(files.end(), offered.begin(), offered.end());
        } catch (const Cancelled&) {
            throw;
        } catch (const std::exception& error) {
            Log::Warning("Some files are left out of the archive: {}", error.what());
        }
    }
    co_return files;
}

void ArchiveService::Clean()
{
    std::error_code ignored;
    fs::remove_all(ArchiveFolder(), ignored);
    CleanAll(_fileProviders);
}

void CleanAll(const FileProviders& providers)
{
    for (IDiagnosticFileProvider* provider : providers)
        Guarded("Removing the files of a report", [provider] { provider->Clean(); });
}

} // namespace CustomLoggerCollector
