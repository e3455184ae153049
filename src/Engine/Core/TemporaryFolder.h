#pragma once

#include <filesystem>

namespace Engine {

/// A new, empty folder, removed with all that is in it when this object goes.
class TemporaryFolder {
public:
    TemporaryFolder();
    TemporaryFolder(const TemporaryFolder&) = delete;
    ~TemporaryFolder();

    const std::filesystem::path& Path() const { return _path; }

private:
    std::filesystem::path _path;
};

} // namespace Engine
