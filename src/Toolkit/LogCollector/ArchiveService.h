#pragma once

#include "Engine/Core/BaseDisposable.h"
#include "Toolkit/LogCollector/IDiagnosticFileProvider.h"

#include <optional>

namespace CustomLoggerCollector {

/// Zips the files of those providers that want to be `InArchive`.
class ArchiveService final : public Engine::BaseDisposable {
public:
    /// In the temporary cache.
    static constexpr std::string_view TEMP_ARCHIVE_DIR = "Archive";

    explicit ArchiveService(FileProviders fileProviders) : _fileProviders(std::move(fileProviders)) {}

    void AddProvider(IDiagnosticFileProvider& provider);
    void RemoveProvider(IDiagnosticFileProvider& provider) { std::erase(_fileProviders, &provider); }

    /// Gives its path. None if there is nothing to pack or the packing fails; a provider that fails is left out.
    Engine::Task<std::optional<std::filesystem::path>> CreateArchive(std::string archiveName = "");

    /// Removes all archives, and has every provider clean.
    void Clean();

private:
    Engine::Task<std::vector<FileInfo>> GatherFilesAsync();

    FileProviders _fileProviders;
};

/// One that fails is logged, and the others still clean.
void CleanAll(const FileProviders& providers);

} // namespace CustomLoggerCollector
