#pragma once

#include "KorvaneServices/Middleware/IStaticCacheProvider.h"

#include <filesystem>
#include <map>
#include <set>

namespace KorvaneServices {

class EngineEventsHandler;

/// Keeps answers in memory, and in one file each under "KorvaneServices/Cache" of the data folder: read when it is
/// made; what is new is written whenever the application is paused, and when it ends. Without a data folder there are
/// no files.
class EngineStaticCacheProvider final : public Engine::BaseDisposable, public IStaticCacheProvider {
public:
    struct CacheItem {
        OptionalText ETag;
        OptionalText Object;
    };

    explicit EngineStaticCacheProvider(const EngineEventsHandler& events);

    OptionalText GetETag(const AnyRequest& request) const override { return ItemOf(request).ETag; }
    OptionalText GetCachedValue(const AnyRequest& request) const override { return ItemOf(request).Object; }
    void SaveToCache(const AnyRequest& request, const HttpResponseBase& response) override;

private:
    void OnDispose() override;

    /// An empty one if there is none.
    const CacheItem& ItemOf(const AnyRequest& request) const;
    void Load();
    void LoadFile(const std::filesystem::path& file);
    void Save();

    std::filesystem::path _cacheLocation;
    std::map<std::string, CacheItem> _cache;
    std::set<std::string> _unsaved;
};

BOOST_DESCRIBE_STRUCT(EngineStaticCacheProvider::CacheItem, (), (ETag, Object))

} // namespace KorvaneServices
