/*
 * Turns labels into lists of assets with their kinds. The constructor reads the table of labels
 * once; each lookup then expands a label's entries into files, drops those of no known kind, and
 * removes repeats. The lookup for several labels builds on the one for a single label and merges
 * the results in label order.
 */
#include "Engine/Assets/AssetCatalogue.h"

#include "Engine/Assets/AssetKinds.h"
#include "Engine/Core/Files.h"
#include "Engine/Core/Suggestions.h"
#include "Engine/Records/Json.h"

#include <fmt/core.h>

#include <fnmatch.h>
#include <unordered_set>

namespace Engine {
namespace {

std::vector<std::string> FilesOf(const std::string& entry)
{
    // Only the part before the first wildcard can name a folder: "models/wild/rock_*" lists
    // "models/wild". Without a wildcard the search runs back from the end of the entry, and
    // without a slash the whole content is listed.
    const size_t lastFixedSlash = entry.rfind('/', entry.find_first_of("*?["));
    std::vector<std::string> files = Content::List(lastFixedSlash == entry.npos ? "" : entry.substr(0, lastFixedSlash));
    if (!entry.ends_with('/'))
        std::erase_if(files, [&](const std::string& file) { return fnmatch(entry.c_str(), file.c_str(), 0) != 0; });
    return files;
}

void RemoveRepeats(std::vector<AssetLocation>& locations)
{
    // The first of equal paths stays, which keeps the order.
    std::unordered_set<std::string> seen;
    std::erase_if(locations, [&](const AssetLocation& location) { return !seen.insert(location.path).second; });
}

} // namespace

AssetCatalogue::AssetCatalogue()
    : _entries(FromJson<decltype(_entries)>(Content::Read(File), File, ReadSettings::Authored()))
{
}

std::vector<std::string> AssetCatalogue::Labels() const
{
    std::vector<std::string> labels;
    for (const auto& [label, entries] : _entries)
        labels.push_back(label);
    return labels;
}

std::vector<AssetLocation> AssetCatalogue::Locate(const std::string& label) const
{
    const auto entries = _entries.find(label);
    if (entries == _entries.end())
        throw std::runtime_error(fmt::format("{} has no label '{}'. {}", File, label, Suggest(label, Labels())));

    std::vector<AssetLocation> locations;
    for (const std::string& entry : entries->second)
        for (const std::string& file : FilesOf(entry))
            if (const AssetKind* kind = FindAssetKindOrNull(file))
                locations.push_back({file, kind});
    RemoveRepeats(locations);
    return locations;
}

std::vector<AssetLocation> AssetCatalogue::Locate(const std::vector<std::string>& labels, MergeMode mode) const
{
    if (labels.empty())
        return {};

    std::vector<AssetLocation> merged = Locate(labels.front());
    // UseFirst never looks up the later labels, so an unknown one among them doesn't throw. From
    // [a, b] and [b, c], Union makes [a, b, c] once the repeats are gone, and Intersection makes
    // [b].
    for (size_t index = 1; index < labels.size() && mode != MergeMode::UseFirst; ++index) {
        const std::vector<AssetLocation> next = Locate(labels[index]);
        if (mode == MergeMode::Union)
            merged.insert(merged.end(), next.begin(), next.end());
        else
            std::erase_if(merged, [&](const AssetLocation& kept) { return std::ranges::count(next, kept) == 0; });
    }
    RemoveRepeats(merged);
    return merged;
}

} // namespace Engine
