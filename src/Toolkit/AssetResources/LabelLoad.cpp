/*
 * Loads the assets of some labels in batches and caches them under those labels. The constructor
 * turns the labels into a list of distinct locations and notes which cache labels each one bears.
 * `RunAsync` then leaves out what is cached, starts a load for every batch, and awaits and caches
 * them in order, reporting the share done.
 */
#include "Toolkit/AssetResources/LabelLoad.h"

#include "Engine/Assets/AssetKinds.h"
#include "Toolkit/AssetResources/AssetsCacheService.h"

#include <fmt/format.h>

#include <algorithm>

namespace AssetResources {

using namespace Engine;

std::vector<std::string> CacheLabelsOf(const std::vector<std::string>& labels, LabelsCacheMode cacheMode)
{
    // With no labels there is nothing to join, and joining would yield one empty label instead of
    // none.
    if (cacheMode == LabelsCacheMode::PerLabel || labels.empty())
        return labels;
    // The order is part of the label: A, B gives "A&B" and B, A gives "B&A".
    return {fmt::to_string(fmt::join(labels, "&"))};
}

LabelLoad::LabelLoad(AssetsCacheService& cache, const AssetCatalogue& catalogue, const std::vector<std::string>& labels,
                     MergeMode mergeMode, LabelsCacheMode cacheMode)
    : _cache(cache)
{
    for (const std::string& label : CacheLabelsOf(labels, cacheMode))
        Add(cacheMode == LabelsCacheMode::PerLabel ? catalogue.Locate(label) : catalogue.Locate(labels, mergeMode),
            label);
}

Task<> LabelLoad::RunAsync(std::function<void(float)> progress, CancellationToken token)
{
    token.ThrowIfCancelled();
    const std::vector<Batch> batches = BatchesOfUncached();

    // Starts at the total and loses the size of each batch, which leaves the number cached
    // already: of 65 with 40 to load, 25.
    size_t loaded = _locations.size();
    std::vector<Task<std::vector<Asset>>> loads;
    for (const Batch& batch : batches) {
        loaded -= batch.paths.size();
        loads.push_back(LoadAssetsAsync(*batch.kind, batch.paths));
    }

    // Also keeps an empty load from dividing by zero, since `loaded` is then 0 and there are no
    // batches.
    if (loaded > 0)
        progress(static_cast<float>(loaded) / _locations.size());
    for (size_t index = 0; index < batches.size(); ++index) {
        const std::vector<Asset> assets = co_await loads[index];
        Cache(batches[index], assets);
        loaded += assets.size();
        progress(static_cast<float>(loaded) / _locations.size());
    }
    // Reached even when there was nothing to load, so a finished load always ends on 1.
    progress(1);
}

void LabelLoad::Add(const std::vector<AssetLocation>& locations, const std::string& label)
{
    for (const AssetLocation& location : locations) {
        std::vector<std::string>& labels = _locationToLabels[location.path];
        // No labels yet means that the path is new. A path under both "A" and "B" is listed once,
        // with two labels.
        if (labels.empty())
            _locations.push_back(location);
        labels.push_back(label);
    }
}

std::vector<LabelLoad::Batch> LabelLoad::BatchesOfUncached() const
{
    std::vector<Batch> batches;
    for (const auto& [path, kind] : _locations) {
        if (_cache.IsCached(path))
            continue;
        const auto hasRoom = [&](const Batch& batch) {
            return batch.kind == kind && batch.paths.size() < MaxAssetsPerBatch;
        };
        // Full batches are passed over, so 65 assets of one kind fill 30, 30 and 5. Kinds are
        // never mixed, because a batch is loaded as one kind.
        const auto batch = std::ranges::find_if(batches, hasRoom);
        if (batch != batches.end())
            batch->paths.push_back(path);
        else
            batches.push_back({kind, {path}});
    }
    // The other threads get their work before the main thread does its own.
    std::ranges::stable_partition(batches, [](const Batch& batch) { return batch.kind->loadsOnAnyThread; });
    return batches;
}

void LabelLoad::Cache(const Batch& batch, const std::vector<Asset>& assets)
{
    // Pairs assets with paths by index, so the results must be in the order of the paths. The
    // first label creates the entry, and further ones add to its count.
    for (size_t index = 0; index < assets.size(); ++index)
        for (const std::string& label : _locationToLabels.at(batch.paths[index]))
            _cache.CacheAsset(batch.paths[index], assets[index], label);
}

} // namespace AssetResources
