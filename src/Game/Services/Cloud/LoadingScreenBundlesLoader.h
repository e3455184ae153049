#pragma once

#include "Engine/Core/Task.h"
#include "Game/Base/Prelude.h"

namespace AssetResources {
class AssetsDownloadService;
}

namespace Game {

class LoadingScreenService;
class ProgressReporter;
class UIRoots;
struct BundlesContent;

/// Downloads, behind the loading screen, what a level needs and the device lacks.
class LoadingScreenBundlesLoader final : public BaseDisposable {
public:
    using Labels = std::vector<std::string>;

    LoadingScreenBundlesLoader(AssetsDownloadService& downloadService, const BundlesContent& bundlesContent,
                               LoadingScreenService& loadingScreen, const UIRoots& uiRoots);

    /// Done when all is there. After a failure the player can only try again.
    Task<> DownloadRequiredBundlesAsync(Labels levelLabels, std::shared_ptr<ProgressReporter> progress,
                                        CancellationToken token);

private:
    Labels CollectRequiredRemoteLabels(Labels levelLabels) const;
    Task<bool> DownloadAttemptAsync(Labels required, std::shared_ptr<ProgressReporter> progress,
                                    CancellationToken token);
    void ReportDownloadProgress(const Labels& required, ProgressReporter& progress);
    Task<> ShowFailurePopupAsync(CancellationToken token);

    AssetsDownloadService& _downloadService;
    const BundlesContent& _bundlesContent;
    LoadingScreenService& _loadingScreen;
    const UIRoots& _uiRoots;
};

} // namespace Game
