/*
 * Reads and writes whole files, and finds content by name in up to three folders. Writing goes
 * through `Replace`, which fills a draft and renames it over the target. Content lookups go
 * through `FindOrEmpty`, where the first folder that has the file wins: the overlay, then
 * `content`, then `generated`. `PathOf` turns a miss into an error with suggestions drawn from
 * `List`.
 */
#include "Engine/Core/Files.h"

#include "Engine/Core/PrivateFile.h"
#include "Engine/Core/Suggestions.h"

#include <fcntl.h>
#include <fmt/format.h>
#include <unistd.h>

#include <array>
#include <cerrno>
#include <cstdio>
#include <memory>
#include <set>
#include <system_error>

namespace Engine {
namespace {

namespace fs = std::filesystem;

using File = std::unique_ptr<std::FILE, int (*)(std::FILE*)>;

// Takes the reason from `errno`, so it must be called before anything else can change that.
[[noreturn]] void ThrowFileError(std::string_view action, const fs::path& file)
{
    throw std::system_error(errno, std::generic_category(), fmt::format("Can't {} '{}'", action, file.string()));
}

void Replace(const fs::path& path, std::string_view bytes, mode_t permissions)
{
    if (path.has_parent_path())
        fs::create_directories(path.parent_path());

    // The draft lies beside the target because a rename can't cross file systems. The thread's id
    // in its name keeps two threads that write the same file from sharing a draft.
    const fs::path draft = fmt::format("{}.{}.draft", path.string(), gettid());
    const int descriptor = open(draft.c_str(), O_WRONLY | O_CREAT | O_TRUNC | O_CLOEXEC, permissions);
    const File file(descriptor < 0 ? nullptr : fdopen(descriptor, "wb"), std::fclose);
    // The order matters: the buffer must be flushed before the rename, or the new name could stand
    // for a file that is still incomplete. Empty input skips `fwrite`, which would return 0 for it
    // and look like a failure.
    const bool written = file && (bytes.empty() || std::fwrite(bytes.data(), bytes.size(), 1, file.get()) == 1) &&
                         std::fflush(file.get()) == 0 && std::rename(draft.c_str(), path.c_str()) == 0;
    if (!written) {
        // `std::remove` may overwrite `errno`, so the reason for the failure is saved around it.
        const int reason = errno;
        std::remove(draft.c_str());
        errno = reason;
        ThrowFileError("write", path);
    }
}

fs::path overlay;

std::vector<fs::path> ContentFolders()
{
    std::vector folders{ProgramFolder() / "content", ProgramFolder() / "generated"};
    if (!overlay.empty())
        folders.insert(folders.begin(), overlay);
    return folders;
}

/// Names may come from remote configuration, and must not lead out of the content.
bool StaysInside(const fs::path& name)
{
    // Joining a folder with an absolute path gives that path alone, hence the first test. The
    // second compares whole parts, so "a/../b" is refused and "a..b" passes.
    return name.is_relative() && std::find(name.begin(), name.end(), "..") == name.end();
}

fs::path FindOrEmpty(std::string_view name)
{
    if (StaysInside(name))
        for (const fs::path& folder : ContentFolders())
            if (std::error_code ignored; fs::is_regular_file(folder / name, ignored))
                return folder / name;
    return {};
}

} // namespace

std::string ReadFile(const fs::path& path)
{
    const File file(std::fopen(path.c_str(), "rb"), std::fclose);
    if (!file)
        ThrowFileError("read", path);

    std::string bytes;
    std::array<char, 65536> buffer;
    while (const size_t count = std::fread(buffer.data(), 1, buffer.size(), file.get()))
        bytes.append(buffer.data(), count);
    // `fread` returns 0 both at the end and on an error; only this tells them apart.
    if (std::ferror(file.get()))
        ThrowFileError("read", path);
    return bytes;
}

void WriteFile(const fs::path& path, std::string_view bytes)
{
    Replace(path, bytes, 0666);
}

void WritePrivateFile(const fs::path& path, std::string_view bytes)
{
    Replace(path, bytes, 0600);
}

fs::path PlaceAside(const fs::path& file)
{
    fs::path place;
    // The empty place forces the first round. If "a.kept-1" exists, the result is "a.kept-2".
    for (int number = 1; place.empty() || fs::exists(place); ++number)
        place = fmt::format("{}.kept-{}", file.string(), number);
    return place;
}

const fs::path& ProgramFolder()
{
    static const fs::path folder = fs::read_symlink("/proc/self/exe").parent_path();
    return folder;
}

void Content::SetOverlay(fs::path folder)
{
    overlay = std::move(folder);
}

bool Content::Exists(std::string_view name)
{
    return !FindOrEmpty(name).empty();
}

fs::path Content::PathOf(std::string_view name)
{
    fs::path path = FindOrEmpty(name);
    if (!path.empty())
        return path;

    // Suggestions come from the name's first folder: "things/prop/x.txt" lists "things". Without a
    // slash, `find` gives `npos` and the whole name is taken as the folder.
    std::vector<std::string> known = List(name.substr(0, name.find('/')));
    if (known.empty()) // the folder is what is wrong, or was left out
        known = List("");
    throw std::runtime_error(fmt::format("The content has no file '{}'. {}", name, Suggest(name, known)));
}

std::string Content::Read(std::string_view name)
{
    return ReadFile(PathOf(name));
}

std::vector<std::string> Content::List(std::string_view folder)
{
    if (!StaysInside(folder))
        return {};
    // The set sorts the names and merges a file that several roots have into one entry.
    std::set<std::string> names;
    for (const fs::path& root : ContentFolders()) {
        std::error_code missing;
        // With the error code, a root that lacks the folder gives an empty walk instead of an
        // exception.
        for (const auto& entry : fs::recursive_directory_iterator(root / folder, missing))
            if (entry.is_regular_file())
                names.insert(entry.path().lexically_relative(root).string());
    }
    return {names.begin(), names.end()};
}

} // namespace Engine
