#include "Engine/Storage/SignInId.h"

#include "Engine/Core/Files.h"
#include "Engine/Core/Log.h"
#include "Engine/Core/PrivateFile.h"
#include "Engine/Net/Digest.h"
#include "Engine/Storage/DataFolder.h"

#include <fcntl.h>
#include <unistd.h>

#include <cstdlib>

namespace Engine {
namespace {

namespace fs = std::filesystem;

constexpr int Bytes = 16;
/// Follows the id in the file.
constexpr std::string_view AloneMark = " alone";

/// The desktop's usual place for what is set up once. Without a home it is the data folder.
fs::path PlaceOfId()
{
    for (const auto& [variable, folder] : {std::pair("XDG_CONFIG_HOME", "warden"), std::pair("HOME", ".config/warden")})
        if (const char* value = std::getenv(variable); value && fs::path(value).is_absolute())
            return fs::path(value) / folder / "sign-in-id";
    return DataFolder::Current().Path() / "sign-in-id";
}

/// Else a power failure could take what the server already knows.
void BringToDisk(const fs::path& path)
{
    const int descriptor = open(path.c_str(), O_RDONLY | O_CLOEXEC);
    if (descriptor < 0)
        return;
    fsync(descriptor);
    close(descriptor);
}

} // namespace

SignInId SignInId::LoadOrMake()
{
    SignInId id;
    const fs::path file = PlaceOfId();
    if (fs::exists(file)) {
        fs::permissions(file, fs::perms::owner_read | fs::perms::owner_write); // whoever may have copied it
        const std::string stored = ReadFile(file);
        id._text = stored.substr(0, stored.find_first_of(" \n"));
        id._isAlone = stored.find(AloneMark) != stored.npos;
    }
    if (id._text.size() != 2 * Bytes) {
        id._text = Hexadecimal(SecureRandomBytes(Bytes));
        id._isAlone = false;
        id.Save();
    }
    return id;
}

void SignInId::NotifyAlone()
{
    _isAlone = true;
    try {
        Save();
    } catch (const std::exception& error) {
        Log::Warning("{}", error.what());
    }
}

void SignInId::Save() const
{
    const fs::path file = PlaceOfId();
    WritePrivateFile(file, _text + std::string(_isAlone ? AloneMark : ""));
    BringToDisk(file);
    BringToDisk(file.parent_path());
}

} // namespace Engine
