#pragma once

#include "Engine/Core/Task.h"
#include "Game/Base/Prelude.h"

namespace AssetResources {
class AssetsManager;
}

namespace Game {

class ProgressGroupReporter;
class ProgressReporter;

/// Decides which labels of content/catalogue.json are in memory: the system's and the shared ones for the whole run, a
/// level's until the next level is entered. Labels load one after the other, and the first failure ends the load.
class ResourcesService final : public BaseDisposable {
public:
    using Labels = std::vector<std::string>;

    explicit ResourcesService(AssetsManager& assets) : _assets(assets) {}

    Task<> LoadSystemAssetsAsync(CancellationToken token);
    Task<> LoadSharedAssetsAsync(CancellationToken token);

    /// In place of the labels of the last call. Each gets one reporter in the group.
    Task<> LoadAssetsAsync(Labels labels, std::shared_ptr<ProgressGroupReporter> group, CancellationToken token);

    /// `progress` may be null.
    Task<> LoadLabelAsync(std::string label, std::shared_ptr<ProgressReporter> progress, CancellationToken token);

private:
    Task<> LoadEach(Labels labels, CancellationToken token);

    AssetsManager& _assets;
    Labels _lastLoadedLabels;
};

} // namespace Game
