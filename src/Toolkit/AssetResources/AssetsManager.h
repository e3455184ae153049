#pragma once

#include "Engine/Container/Container.h"
#include "Engine/Core/Owned.h"
#include "Engine/Core/System.h"
#include "Toolkit/AssetResources/AssetsCacheService.h"
#include "Toolkit/AssetResources/AssetsDownloadService.h"
#include "Toolkit/AssetResources/LabelLoad.h"
#include "Toolkit/AssetResources/SingleAssetLoader.h"
#include "Toolkit/AssetResources/SpriteAtlasRegistry.h"

namespace AssetResources {

/// The one way to assets: single ones for links, and whole labels ahead of their use. Both meet in one cache.
/// Every callback here may be empty.
class AssetsManager final : public Engine::System<AssetsManager>, public Engine::IInitializable {
public:
    using Labels = std::vector<std::string>;

    explicit AssetsManager(HalvexTools::IInternetReachableProvider& internet);

    static AssetsManager& Instance() { return Current(); }

    /// Being an entry point only has it made with its scope, before any link is asked.
    void Initialize() override {}

    /// Reads the catalogue in another thread, so it never ends inside the call. Otherwise the first label load reads
    /// it.
    Engine::Task<> LoadCatalogueAsync();

    /// For links: see `AssetLinkBase::GetAsset`.
    Engine::Asset LoadAsset(const AssetLinkBase& link, const Engine::AssetLoader& loader);

    /// Fails for an unknown label and for a broken file. `progress` goes from 0 to 1.
    Engine::Task<> LoadAssetsByLabelsAsync(Labels labels, Engine::MergeMode mergeMode, LabelsCacheMode cacheMode,
                                           std::function<void()> doneCallback = {},
                                           std::function<void(float)> progress = {},
                                           Engine::CancellationToken token = {});

    /// Takes the labels and the mode of a load; for `Composite`, in the same order.
    void UnloadAssetsByLabelsIntersection(const Labels& labels, LabelsCacheMode cacheMode);

    /// Starts one attempt. A cancelled one counts as failed.
    void DownloadRemoteAssetsByLabels(Labels labels, std::function<void()> onDone,
                                      std::function<void(float)> onProgress, std::function<void()> onAttemptFailed,
                                      Engine::CancellationToken token = {});

    const AssetsCacheService& Cache() const { return _cacheService; }
    SpriteAtlasRegistry& Atlases() { return _spriteAtlasRegistry; }
    AssetsDownloadService& Downloads() { return *_downloadService; }

private:
    void OnDispose() override { _cacheService.ClearAll(); }

    std::optional<Engine::AssetCatalogue> _catalogue;
    SpriteAtlasRegistry _spriteAtlasRegistry;
    AssetsCacheService _cacheService{_spriteAtlasRegistry};
    Engine::Owned<AssetsDownloadService> _downloadService;
};

} // namespace AssetResources
