#pragma once

#include "Engine/Core/Task.h"
#include "Toolkit/AssetResources/DownloadingBundleInfo.h"

#include <map>
#include <vector>

namespace Engine {
class IBundleSource;
}
namespace HalvexTools {
class IInternetReachableProvider;
}

namespace AssetResources {

/// Brings the bundles of labels onto the device. Each call is one attempt: trying again, and waiting for the network,
/// is up to the caller.
class AssetsDownloadService final : public Engine::BaseDisposable {
public:
    using Progress = std::function<void(float)>;

    explicit AssetsDownloadService(HalvexTools::IInternetReachableProvider& internet) : _internet(internet) {}

    /// Without one, all content is shipped with the program and nothing needs a download.
    void SetBundleSource(std::shared_ptr<Engine::IBundleSource> source) { _source = std::move(source); }

    /// True if all the labels are on the device at the end; false when offline, failed or cancelled. A label whose
    /// download runs already is waited for. `onProgress` may be empty.
    Engine::Task<bool> DownloadAssetsAsync(std::vector<std::string> labels, Progress onProgress = {},
                                           Engine::CancellationToken token = {});

    bool IsDownloaded(const std::string& label) const;

    /// Makes the record if there is none yet. It lasts as long as the service.
    const DownloadingBundleInfo& GetDownloadInfo(const std::string& label) { return GetOrCreateBundleInfo(label); }

private:
    using Records = std::vector<DownloadingBundleInfo*>;

    DownloadingBundleInfo& GetOrCreateBundleInfo(const std::string& label);
    Engine::Task<bool> Attempt(std::vector<std::string> labels, Progress onProgress, Engine::CancellationToken token);
    Engine::Task<bool> WaitForDownload(const DownloadingBundleInfo* info, Engine::CancellationToken token);
    Engine::Task<bool> PerformBatchDownload(Records records, Progress onProgress, Engine::CancellationToken token);
    static void Report(const Records& records, const Progress& onProgress, float percent);

    HalvexTools::IInternetReachableProvider& _internet;
    std::shared_ptr<Engine::IBundleSource> _source;
    std::map<std::string, DownloadingBundleInfo> _downloadingBundles;
};

} // namespace AssetResources
