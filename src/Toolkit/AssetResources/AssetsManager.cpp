/*
 * Routes requests for assets to the parts that serve them. Links go through the cache and load at
 * once on a miss. Label loads need the catalogue and run as a `LabelLoad`, which fills the same
 * cache. Downloads go to the download service, and their outcome comes back through callbacks.
 */
#include "Toolkit/AssetResources/AssetsManager.h"

#include "Engine/Assets/AssetLoader.h"
#include "Engine/Core/Worker.h"

namespace AssetResources {

using namespace Engine;

namespace {

// Takes the callbacks by value, since it goes on after the call that started it has returned.
Task<> TellOutcome(Task<bool> attempt, std::function<void()> onDone, std::function<void()> onAttemptFailed)
{
    const bool succeeded = co_await attempt;
    if (const auto& callback = succeeded ? onDone : onAttemptFailed)
        callback();
}

} // namespace

AssetsManager::AssetsManager(HalvexTools::IInternetReachableProvider& internet)
    : _downloadService(*this, Make<AssetsDownloadService>(internet))
{
}

Task<> AssetsManager::LoadCatalogueAsync()
{
    const Task<AssetCatalogue> reading = OnWorker([] { return AssetCatalogue(); });
    _catalogue = co_await reading;
}

Asset AssetsManager::LoadAsset(const AssetLinkBase& link, const AssetLoader& loader)
{
    const std::string& key = GetCacheKey(link);
    // A cached asset of another type does not serve the link, but the lookup has already counted
    // as a hit.
    if (const Asset cached = _cacheService.TryGet(key); cached.Is(loader.type))
        return cached;

    const Asset asset = LoadUncached(link, loader);
    // If the key is taken by an asset of another type, that one stays cached and the new one is
    // merely returned.
    _cacheService.CacheAsset(key, asset, AssetsCacheService::DefaultLabel);
    return asset;
}

Task<> AssetsManager::LoadAssetsByLabelsAsync(Labels labels, MergeMode mergeMode, LabelsCacheMode cacheMode,
                                              std::function<void()> doneCallback, std::function<void(float)> progress,
                                              CancellationToken token)
{
    if (!_catalogue)
        _catalogue.emplace();
    if (!progress)
        progress = [](float) {};

    const Owned<LabelLoad> load = Make<LabelLoad>(_cacheService, *_catalogue, labels, mergeMode, cacheMode);
    const Task<> loading = load->RunAsync(std::move(progress), token);
    // A failure or cancellation is thrown here, so `doneCallback` is not reached.
    co_await loading;
    if (doneCallback)
        doneCallback();
}

void AssetsManager::UnloadAssetsByLabelsIntersection(const Labels& labels, LabelsCacheMode cacheMode)
{
    // The labels are derived just as for the load, so the same labels and mode find the same
    // entries.
    for (const std::string& label : CacheLabelsOf(labels, cacheMode))
        _cacheService.Clear(label);
}

void AssetsManager::DownloadRemoteAssetsByLabels(Labels labels, std::function<void()> onDone,
                                                 std::function<void(float)> onProgress,
                                                 std::function<void()> onAttemptFailed, CancellationToken token)
{
    const Task<bool> attempt = _downloadService->DownloadAssetsAsync(std::move(labels), std::move(onProgress), token);
    // Nobody awaits this task, so the callbacks are how the caller learns the result.
    TellOutcome(attempt, std::move(onDone), std::move(onAttemptFailed)).Forget();
}

} // namespace AssetResources
