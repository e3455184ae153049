#pragma once

#include <map>
#include <string>
#include <vector>

namespace Engine {

struct AssetKind;

struct AssetLocation {
    /// Inside the content.
    std::string path;
    const AssetKind* kind;

    bool operator==(const AssetLocation&) const = default;
};

/// How the assets of several labels are combined.
enum class MergeMode { UseFirst, Union, Intersection };

/// Which assets bear which label. Each label has a list of folders ("sprites/icons/"), files and patterns
/// ("models/wild/rock_*"), so a new file usually needs no entry.
class AssetCatalogue {
public:
    static constexpr const char* File = "catalogue.json";

    /// Reads the file. Any thread may.
    AssetCatalogue();

    std::vector<std::string> Labels() const;

    /// Each asset once, in the order of the labels and their entries. Throws for a label that is not in the catalogue.
    std::vector<AssetLocation> Locate(const std::string& label) const;
    std::vector<AssetLocation> Locate(const std::vector<std::string>& labels, MergeMode mode) const;

private:
    std::map<std::string, std::vector<std::string>> _entries;
};

} // namespace Engine
