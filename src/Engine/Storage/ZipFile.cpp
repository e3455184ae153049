/*
 * Packs files into a new zip archive with libzip. Adding an entry only notes its source; the data
 * is read and written by `zip_close`, so an unreadable file may not show before then.
 */
#include "Engine/Storage/ZipFile.h"

#include <fmt/core.h>
#include <zip.h>

#include <memory>
#include <stdexcept>

namespace Engine {

namespace {

[[noreturn]] void ThrowFailure(const std::filesystem::path& archive, std::string_view reason)
{
    throw std::runtime_error(fmt::format("Can't write the archive '{}': {}", archive.string(), reason));
}

std::string TextOfError(int code)
{
    zip_error_t error;
    zip_error_init_with_code(&error, code);
    std::string text = zip_error_strerror(&error);
    zip_error_fini(&error);
    return text;
}

} // namespace

void WriteZipFile(const std::filesystem::path& archive, const std::vector<ZipEntry>& entries)
{
    int code = 0;
    // With ZIP_EXCL an existing archive is an error, not something to add to. Until the release
    // below, any throw discards the unfinished archive.
    std::unique_ptr<zip_t, void (*)(zip_t*)> zip(zip_open(archive.c_str(), ZIP_CREATE | ZIP_EXCL, &code), zip_discard);
    if (!zip)
        ThrowFailure(archive, TextOfError(code));

    for (const auto& [name, file] : entries) {
        zip_source_t* source = zip_source_file(zip.get(), file.c_str(), 0, 0);
        if (!source || zip_file_add(zip.get(), name.c_str(), source, ZIP_FL_ENC_UTF_8) < 0) {
            // libzip takes over the source only when adding succeeds, so it is still ours here.
            zip_source_free(source);
            ThrowFailure(archive, fmt::format("{}: {}", file.string(), zip_strerror(zip.get())));
        }
    }
    if (zip_close(zip.get()) != 0)
        ThrowFailure(archive, zip_strerror(zip.get()));
    (void)zip.release(); // closing has freed it
}

} // namespace Engine
