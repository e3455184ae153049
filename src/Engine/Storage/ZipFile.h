#pragma once

#include <filesystem>
#include <string>
#include <vector>

namespace Engine {

struct ZipEntry {
    /// Inside the archive.
    std::string name;
    std::filesystem::path source;
};

/// Packs files into a new archive, on any thread. Throws if that exists already, or a source can't be read.
void WriteZipFile(const std::filesystem::path& archive, const std::vector<ZipEntry>& entries);

} // namespace Engine
