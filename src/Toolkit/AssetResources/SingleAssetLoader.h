#pragma once

#include "Engine/Assets/Asset.h"

namespace Engine {
struct AssetLoader;
}

namespace AssetResources {

class AssetLinkBase;

/// The key of a link's asset in the cache: its path, which labels use too, or the GUID of a link that has none.
/// Throws for an invalid link.
const std::string& GetCacheKey(const AssetLinkBase& link);

/// Throws for an invalid link, and for a file that is missing or broken.
Engine::Asset LoadUncached(const AssetLinkBase& link, const Engine::AssetLoader& loader);

} // namespace AssetResources
