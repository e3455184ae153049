#include "Engine/Storage/DataFolder.h"

#include <fcntl.h>
#include <fmt/core.h>
#include <sys/file.h>
#include <unistd.h>

#include <cstdlib>
#include <system_error>

namespace Engine {
namespace {

namespace fs = std::filesystem;

fs::path PathInEnvironment(const char* variable)
{
    const char* value = std::getenv(variable);
    return value ? value : "";
}

[[noreturn]] void ThrowUnusable(const fs::path& folder, std::error_code reason)
{
    throw std::system_error(reason, fmt::format("Can't keep data in '{}'", folder.string()));
}

/// The kernel holds the lock for as long as the descriptor is open, so a killed program leaves none behind.
int MakeAndLock(const fs::path& folder)
{
    if (std::error_code error; !fs::create_directories(folder, error) && error)
        ThrowUnusable(folder, error);

    const int lock = open((folder / "lock").c_str(), O_RDWR | O_CREAT | O_CLOEXEC, 0600);
    if (lock < 0)
        ThrowUnusable(folder, {errno, std::generic_category()});
    if (flock(lock, LOCK_EX | LOCK_NB) == 0)
        return lock;

    const int reason = errno;
    close(lock);
    if (reason == EWOULDBLOCK)
        throw DataFolderInUse(folder);
    ThrowUnusable(folder, {reason, std::generic_category()});
}

} // namespace

DataFolderInUse::DataFolderInUse(const fs::path& folder)
    : std::runtime_error(fmt::format("The game is already running with the data in '{}'.", folder.string()))
{
}

fs::path DataFolder::UsualPlace()
{
    if (const fs::path data = PathInEnvironment("XDG_DATA_HOME"); data.is_absolute())
        return data / "warden";
    if (const fs::path home = PathInEnvironment("HOME"); home.is_absolute())
        return home / ".local/share/warden";
    throw std::runtime_error("There is no home folder for the game's data: set HOME, or name a folder with --data.");
}

DataFolder::DataFolder(const fs::path& folder) : _path(fs::absolute(folder)), _lock(MakeAndLock(_path)) {}

fs::path DataFolder::TemporaryCache() const
{
    fs::path cache = _path / "cache";
    fs::create_directories(cache);
    return cache;
}

void DataFolder::OnDispose()
{
    close(_lock);
}

} // namespace Engine
