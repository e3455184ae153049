/*
 * Stores answers with their entity tags in a map and mirrors them to files, whose names are the
 * keys of the map. The constructor loads the files first and then subscribes to the pause event.
 * SaveToCache changes only the map and notes the name; the writing is left to Save, on a pause or
 * on disposal.
 */
#include "KorvaneServices/Middleware/EngineStaticCacheProvider.h"

#include "Engine/Core/Files.h"
#include "Engine/Net/Url.h"
#include "Engine/Storage/DataFolder.h"
#include "KorvaneServices/Common/EngineEventsHandler.h"
#include "KorvaneServices/Common/KVSUtil.h"
#include "KorvaneServices/Http/HttpRequestParser.h"

namespace KorvaneServices {
namespace {

std::string ItemName(const AnyRequest& request)
{
    // The host and the encoded path with its query make one flat file name, since encoding leaves
    // no slash from the path. Requests that differ only in their query get separate items. A
    // request without ServerInfo makes value() throw.
    return request.Settings().ServerInfo.value().Host + "+" +
           Engine::PercentEncode(HttpRequestParser::GetPathAndQuery(request));
}

} // namespace

EngineStaticCacheProvider::EngineStaticCacheProvider(const EngineEventsHandler& events)
{
    const Engine::DataFolder* folder = Engine::DataFolder::CurrentOrNull();
    // The location stays empty then, so SaveToCache marks nothing as unsaved and Save has nothing
    // to write.
    if (!folder)
        return;
    _cacheLocation = folder->Path() / "KorvaneServices/Cache";
    Load();
    events.AppPause.Subscribe(*this, [this] { Save(); });
}

void EngineStaticCacheProvider::SaveToCache(const AnyRequest& request, const HttpResponseBase& response)
{
    const std::string name = ItemName(request);
    _cache[name] = {KVSUtil::GetETag(response.Message), response.Content};
    if (!_cacheLocation.empty())
        _unsaved.insert(name);
}

void EngineStaticCacheProvider::OnDispose()
{
    Save(); // on a desktop, one quits without a pause
}

const EngineStaticCacheProvider::CacheItem& EngineStaticCacheProvider::ItemOf(const AnyRequest& request) const
{
    // Static, because the function returns a reference that has to outlive the call.
    static const CacheItem none;
    const auto item = _cache.find(ItemName(request));
    return item == _cache.end() ? none : item->second;
}

void EngineStaticCacheProvider::Load()
{
    // With an error code, a folder that doesn't exist yet gives an empty loop instead of an
    // exception.
    std::error_code noFolder;
    for (const auto& entry : std::filesystem::directory_iterator(_cacheLocation, noFolder))
        if (std::error_code ignored; !entry.is_directory(ignored))
            LoadFile(entry.path());
}

void EngineStaticCacheProvider::LoadFile(const std::filesystem::path& file)
{
    try {
        CacheItem item = Engine::FromJson<CacheItem>(Engine::ReadFile(file), file.native());
        // The stored tag will be sent as a header later. Checking it now makes a damaged file fail
        // here, where it is removed, and not in a later request.
        Engine::CheckHeaders({{"If-None-Match", item.ETag.value_or("")}});
        _cache[file.filename()] = std::move(item);
    } catch (const std::exception&) {
        // Nothing is lost: the server will send it again.
        std::error_code ignored;
        std::filesystem::remove(file, ignored);
    }
}

void EngineStaticCacheProvider::Save()
{
    // After a failure, the rest waits for the next time.
    for (auto name = _unsaved.begin(); name != _unsaved.end(); name = _unsaved.erase(name))
        Engine::WriteFile(_cacheLocation / *name, Engine::ToJson(_cache.at(*name)));
}

} // namespace KorvaneServices
