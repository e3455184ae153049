#pragma once

#include "Engine/Core/Task.h"

#include <filesystem>
#include <string>
#include <vector>

namespace CustomLoggerCollector {

/// A file for a report.
struct FileInfo {
    explicit FileInfo(const std::filesystem::path& path) : FileInfo(path, path.stem(), path.extension()) {}
    FileInfo(std::filesystem::path path, std::string fileName, std::string extension)
        : Path(std::move(path)), FileName(std::move(fileName)), Extension(std::move(extension))
    {
    }

    std::filesystem::path Path;
    /// "session_20250131_140509", and ".txt".
    std::string FileName;
    std::string Extension;
};

/// A source of files for a report.
class IDiagnosticFileProvider {
public:
    virtual ~IDiagnosticFileProvider() = default;

    /// Else each is posted by itself.
    virtual bool InArchive() const = 0;
    virtual Engine::Task<std::vector<FileInfo>> GetFiles() = 0;
    /// Removes what `GetFiles` has made.
    virtual void Clean() = 0;
};

/// They outlive whoever is given the list.
using FileProviders = std::vector<IDiagnosticFileProvider*>;

} // namespace CustomLoggerCollector
