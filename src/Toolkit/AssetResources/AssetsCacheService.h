#pragma once

#include "Engine/Assets/Asset.h"

#include <cstdint>
#include <set>
#include <unordered_map>

namespace AssetResources {

class SpriteAtlasRegistry;

/// Keeps assets by key, and counts who wants each: one for every label that it was loaded under, and one for every hit.
/// Only unloading a label counts down. So what was ever fetched through a link stays until the end, and the rest leaves
/// with its last label. An asset that has left lives on for those who hold it.
class AssetsCacheService {
public:
    static constexpr const char* DefaultLabel = "default";

    /// Atlases are registered as they come, and unregistered as they leave.
    explicit AssetsCacheService(SpriteAtlasRegistry& atlases) : _atlases(atlases) {}

    bool IsCached(const std::string& key) const { return _cache.contains(key); }
    /// Zero for what is not cached.
    int64_t ReferenceCount(const std::string& key) const;

    /// Empty if there is none. Else it counts as a hit.
    Engine::Asset TryGet(const std::string& key);

    /// A key that is cached already keeps its asset, and only gains the label.
    void CacheAsset(const std::string& key, const Engine::Asset& asset, const std::string& label);

    void Clear(const std::string& label);
    void ClearAll();

private:
    struct CachedAsset {
        Engine::Asset asset;
        std::set<std::string> labels;
        int64_t referenceCount = 0;
    };
    using Entries = std::unordered_map<std::string, CachedAsset>;

    Entries::iterator RemoveFromCache(Entries::iterator entry);

    SpriteAtlasRegistry& _atlases;
    Entries _cache;
};

} // namespace AssetResources
