#include "Engine/Storage/SignInId.h"

#include "Engine/Core/Files.h"
#include "Engine/Core/Log.h"
#include "Engine/Core/PrivateFile.h"
#include "Engine/Net/Digest.h"
#include "Engine/Storage/DataFolder.h"

#include <fcntl.h>
#include <fmt/format.h>
#include <unistd.h>

#include <cstdlib>
#include <regex>

namespace Engine {
namespace {

namespace fs = std::filesystem;

constexpr int Bytes = 16;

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

/// Empty if the file holds none. An editor may have put a line end or a byte order mark beside it.
std::string SecretIn(const fs::path& file)
{
    std::string text = ReadFile(file);
    std::erase(text, '\0'); // of two-byte letters
    std::smatch id;
    std::regex_search(text, id, std::regex(fmt::format("\\b[0-9a-f]{{{}}}\\b", 2 * Bytes)));
    return id.str();
}

void KeepAside(const fs::path& file)
{
    const fs::path aside = PlaceAside(file);
    fs::rename(file, aside);
    Log::Warning("'{}' holds no id to sign in by, so there is a new one. The file is kept as '{}'.", file.string(),
                 aside.string());
}

} // namespace

std::string SignInId()
{
    const fs::path file = PlaceOfId();
    if (fs::exists(fs::symlink_status(file))) { // also a link whose disk is missing
        std::error_code refusal;
        fs::permissions(file, fs::perms::owner_read | fs::perms::owner_write, refusal); // whoever may have copied it
        const std::string id = SecretIn(file);
        if (refusal)
            Log::Warning("'{}' belongs to another user. See that nobody else can read it.", file.string());
        if (!id.empty())
            return id;
        KeepAside(file);
    }
    const std::string id = Hexadecimal(SecureRandomBytes(Bytes));
    WritePrivateFile(file, id);
    BringToDisk(file);
    BringToDisk(file.parent_path());
    return id;
}

} // namespace Engine
