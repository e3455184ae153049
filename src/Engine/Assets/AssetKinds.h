#pragma once

#include "Engine/Assets/Asset.h"
#include "Engine/Core/Task.h"

#include <vector>

namespace Engine {

struct AssetLoader;

/// What a file is loaded as when nobody names a type, as in a label.
struct AssetKind {
    /// "*" stands for anything, also for folders.
    const char* pattern;
    const AssetLoader& loader;
    bool loadsOnAnyThread;
};

/// Null for a file that is no asset by itself, like the table of the sprites' borders.
const AssetKind* FindAssetKindOrNull(const std::string& path);

/// Loads files of one kind, in another thread if the kind allows it, else inside the call. The results are in the order
/// of the paths. One file that fails makes all fail.
Task<std::vector<Asset>> LoadAssetsAsync(const AssetKind& kind, std::vector<std::string> paths);

} // namespace Engine
