#pragma once

#include "Engine/Assets/Asset.h"
#include "Engine/Assets/AssetCatalogue.h"
#include "Engine/Core/Task.h"

#include <functional>
#include <unordered_map>

namespace AssetResources {

class AssetsCacheService;

enum class LabelsCacheMode {
    /// All under one label: the labels joined by "&".
    Composite,
    /// Each asset under every one of the labels that it bears.
    PerLabel,
};

/// The labels that a load of these is cached under.
std::vector<std::string> CacheLabelsOf(const std::vector<std::string>& labels, LabelsCacheMode cacheMode);

/// One load of labels into the cache. What is cached already is left as it is, and gains no label.
class LabelLoad final : public Engine::BaseDisposable {
public:
    static constexpr size_t MaxAssetsPerBatch = 30;

    LabelLoad(AssetsCacheService& cache, const Engine::AssetCatalogue& catalogue,
              const std::vector<std::string>& labels, Engine::MergeMode mergeMode, LabelsCacheMode cacheMode);

    /// The batches decode side by side, and are cached in their order: waiting a frame for each would take longer than
    /// the work. After a failure or a cancellation, those that were cached stay.
    Engine::Task<> RunAsync(std::function<void(float)> progress, Engine::CancellationToken token);

private:
    struct Batch {
        const Engine::AssetKind* kind;
        std::vector<std::string> paths;
    };

    void Add(const std::vector<Engine::AssetLocation>& locations, const std::string& label);
    std::vector<Batch> BatchesOfUncached() const;
    void Cache(const Batch& batch, const std::vector<Engine::Asset>& assets);

    AssetsCacheService& _cache;
    std::vector<Engine::AssetLocation> _locations;
    std::unordered_map<std::string, std::vector<std::string>> _locationToLabels;
};

} // namespace AssetResources
