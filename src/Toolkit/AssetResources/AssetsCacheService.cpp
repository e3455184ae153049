/*
 * Maps keys to assets and keeps one count per entry, which labels and hits share. Entries go
 * through `RemoveFromCache`, so a cached atlas is unregistered whichever way it leaves.
 */
#include "Toolkit/AssetResources/AssetsCacheService.h"

#include "Engine/Assets/SpriteSet.h"
#include "Toolkit/AssetResources/SpriteAtlasRegistry.h"

namespace AssetResources {

using namespace Engine;

int64_t AssetsCacheService::ReferenceCount(const std::string& key) const
{
    const auto entry = _cache.find(key);
    return entry != _cache.end() ? entry->second.referenceCount : 0;
}

Asset AssetsCacheService::TryGet(const std::string& key)
{
    const auto entry = _cache.find(key);
    if (entry == _cache.end())
        return {};
    // The hit counts even if the caller then rejects the asset for its type.
    ++entry->second.referenceCount;
    return entry->second.asset;
}

void AssetsCacheService::CacheAsset(const std::string& key, const Asset& asset, const std::string& label)
{
    if (!asset)
        return;
    CachedAsset& entry = _cache.try_emplace(key, CachedAsset{asset}).first->second;
    // A repeated label counts once. Cached under "A" twice and hit once, an entry stands at 2, so
    // clearing "A" leaves it at 1 and it stays.
    if (entry.labels.insert(label.empty() ? DefaultLabel : label).second)
        ++entry.referenceCount;
    _atlases.RegisterAtlas(asset.AsOrNull<SpriteSet>());
}

void AssetsCacheService::Clear(const std::string& label)
{
    for (auto entry = _cache.begin(); entry != _cache.end();) {
        // The count drops only where the label was really borne, so unknown or repeated labels
        // change nothing.
        const bool unwanted = entry->second.labels.erase(label) > 0 && --entry->second.referenceCount == 0;
        entry = unwanted ? RemoveFromCache(entry) : std::next(entry);
    }
}

void AssetsCacheService::ClearAll()
{
    while (!_cache.empty())
        RemoveFromCache(_cache.begin());
}

AssetsCacheService::Entries::iterator AssetsCacheService::RemoveFromCache(Entries::iterator entry)
{
    if (const auto atlas = entry->second.asset.AsOrNull<SpriteSet>())
        _atlases.UnregisterAtlas(atlas->Name());
    return _cache.erase(entry);
}

} // namespace AssetResources
