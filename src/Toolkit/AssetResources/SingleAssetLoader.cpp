/*
 * Turns a link into the text that identifies its asset, and loads the asset by it.
 */
#include "Toolkit/AssetResources/SingleAssetLoader.h"

#include "Toolkit/AssetResources/AssetLink.h"

#include <fmt/core.h>

namespace AssetResources {

const std::string& GetCacheKey(const AssetLinkBase& link)
{
    if (!link.IsValid())
        throw std::invalid_argument("Invalid AssetLink: " + link.Path());
    return link.Path().empty() ? link.AssetKey() : link.Path();
}

Engine::Asset LoadUncached(const AssetLinkBase& link, const Engine::AssetLoader& loader)
{
    // Taken outside the try, so an invalid link's std::invalid_argument reaches the caller
    // unwrapped, while a failure below becomes a std::runtime_error that names the key.
    const std::string& key = GetCacheKey(link);
    try {
        // The key of a link without a path is not a path itself and has to be mapped to one first.
        return loader.load(link.Path().empty() ? Engine::AssetPathOf(key) : key);
    } catch (const std::exception& error) {
        throw std::runtime_error(fmt::format("Failed to load asset {}: {}", key, error.what()));
    }
}

} // namespace AssetResources
