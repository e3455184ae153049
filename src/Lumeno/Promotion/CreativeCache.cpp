/*
 * Keeps creatives as files in one folder and uses their names as the only index: what is stored is
 * found by listing names with a given prefix and suffix. `ExternalIds` and `Remove` must therefore
 * build names just as `CrossPromoResponseLine::GetLocalName` does.
 */
#include "Lumeno/Promotion/CreativeCache.h"

#include "Engine/Core/Files.h"
#include "Engine/Core/Worker.h"
#include "Lumeno/Promotion/CrossPromoResponse.h"

#include <fmt/core.h>

#include <algorithm>

namespace Lumeno {

namespace {

constexpr std::string_view Prefix = "crosspromo_";
constexpr std::string_view VideoSuffix = ".mp4";

} // namespace

bool CreativeCache::IsSafeId(std::string_view externalId)
{
    // A slash would make the id a path into another folder.
    return std::ranges::none_of(externalId,
                                [](unsigned char letter) { return letter == '/' || letter < ' ' || letter == 0x7F; });
}

void CreativeCache::RemoveLeftovers() const
{
    for (const auto& names : {Names("korvpromo_", ""), Names(Prefix, ".draft")})
        for (const std::string& name : names)
            std::filesystem::remove(_folder / name);
}

std::vector<std::string> CreativeCache::ExternalIds() const
{
    std::vector<std::string> ids;
    // Cuts the id out of the name: "crosspromo_A1.mp4" has 17 letters, less 11 and 4 leaves "A1".
    for (const std::string& name : Names(Prefix, VideoSuffix))
        ids.push_back(name.substr(Prefix.size(), name.size() - Prefix.size() - VideoSuffix.size()));
    return ids;
}

void CreativeCache::Remove(const std::string& externalId) const
{
    std::filesystem::remove(_folder / fmt::format("{}{}{}", Prefix, externalId, VideoSuffix));
}

std::filesystem::path CreativeCache::FileOf(const CrossPromoResponseLine& line) const
{
    return _folder / line.GetLocalName();
}

bool CreativeCache::Has(const CrossPromoResponseLine& line) const
{
    // With an error code, a name that the file system rejects counts as absent instead of
    // throwing.
    std::error_code unusableName;
    return std::filesystem::is_regular_file(FileOf(line), unusableName);
}

Engine::Task<> CreativeCache::WriteAsync(const CrossPromoResponseLine& line, std::string bytes) const
{
    // The path and the bytes are captured by value, so the worker needs neither `line` nor this
    // object.
    return Engine::OnWorker([file = FileOf(line), bytes = std::move(bytes)] { Engine::WriteFile(file, bytes); });
}

std::vector<std::string> CreativeCache::Names(std::string_view prefix, std::string_view suffix) const
{
    std::vector<std::string> names;
    for (const auto& entry : std::filesystem::directory_iterator(_folder))
        if (std::string name = entry.path().filename(); name.starts_with(prefix) && name.ends_with(suffix))
            names.push_back(std::move(name));
    std::ranges::sort(names);
    return names;
}

} // namespace Lumeno
