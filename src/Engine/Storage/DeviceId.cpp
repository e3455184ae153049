#include "Engine/Storage/DeviceId.h"

#include "Engine/Core/Files.h"
#include "Engine/Core/PrivateFile.h"
#include "Engine/Core/Random.h"
#include "Engine/Net/Digest.h"
#include "Engine/Storage/DataFolder.h"

#include <fmt/core.h>
#include <sys/utsname.h>
#include <unistd.h>

namespace Engine {
namespace {

namespace fs = std::filesystem;

constexpr size_t Digits = 32;

/// Empty if there is no such file, or too little in it to be an id.
std::string IdIn(const fs::path& file)
{
    const std::string id = access(file.c_str(), R_OK) == 0 ? ReadFile(file) : "";
    return id.size() >= Digits ? id : "";
}

std::string MachineId()
{
    if (const std::string id = IdIn("/etc/machine-id"); !id.empty())
        return id;

    static const std::string forThisRun = Random::NewGuid();
    const DataFolder* folder = DataFolder::CurrentOrNull();
    if (!folder)
        return forThisRun;
    const fs::path file = folder->Path() / "device-id";
    if (IdIn(file).empty())
        WritePrivateFile(file, Random::NewGuid());
    std::error_code ignored; // an earlier version left it readable by all
    fs::permissions(file, fs::perms::owner_read | fs::perms::owner_write, ignored);
    return ReadFile(file);
}

} // namespace

std::string DeviceId()
{
    // Other programs know the machine's id too, so it must not leave as it is.
    return Hexadecimal(Sha1(fmt::format("warden {} {}", getuid(), MachineId()))).substr(0, Digits);
}

std::string DeviceName()
{
    utsname system{};
    uname(&system);
    return system.nodename;
}

} // namespace Engine
