#pragma once

#include "Engine/Core/System.h"

#include <filesystem>

namespace Engine {

/// Another copy of the program uses the data folder. The text is meant for the player.
class DataFolderInUse : public std::runtime_error {
public:
    explicit DataFolderInUse(const std::filesystem::path& folder);
};

/// Where the program keeps what outlasts a run. It has the folder to itself until this object ends or the process does,
/// in whatever way.
class DataFolder final : public System<DataFolder> {
public:
    /// The desktop's usual place: "warden" in $XDG_DATA_HOME, else in ~/.local/share.
    static std::filesystem::path UsualPlace();

    /// Makes the folder if need be. Throws `DataFolderInUse`.
    explicit DataFolder(const std::filesystem::path& folder);

    const std::filesystem::path& Path() const { return _path; }

    /// A folder for files that nobody will miss. It exists when this returns.
    std::filesystem::path TemporaryCache() const;

private:
    void OnDispose() override;

    std::filesystem::path _path;
    int _lock;
};

} // namespace Engine
