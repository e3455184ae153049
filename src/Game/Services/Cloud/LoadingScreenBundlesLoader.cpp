/*
 * Fetches the remote bundles of a level before it starts. The level's labels are first cut down to
 * those that are worth a download, and these are then requested in attempts until one succeeds.
 * During an attempt a loop asks the download service for its state once a frame, and passes it to
 * the loading screen as text and to the reporter as a fraction. After a failed attempt a popup
 * holds things up until it is closed.
 */
#include "Game/Services/Cloud/LoadingScreenBundlesLoader.h"

#include "Engine/Core/Waits.h"
#include "Game/Data/Sections/BundlesContent.h"
#include "Game/ResourceMap/System_UI/NoInternetPopup.h"
#include "Game/Services/Screens/LoadingScreenService.h"
#include "Game/Services/Screens/PopupWithoutMode.h"
#include "Game/Services/Screens/SystemPopups.h"
#include "Toolkit/AssetResources/AssetsDownloadService.h"

namespace Game {
namespace {

constexpr double BYTES_IN_MEGABYTE = 1 << 20;

std::string FormatMegabytes(int64_t downloadedBytes, int64_t totalBytes)
{
    // The divisor is a double, so fractions survive: 1572864 of 3145728 bytes gives "1.5/3.0 MB".
    return fmt::format("{:.1f}/{:.1f} MB", downloadedBytes / BYTES_IN_MEGABYTE, totalBytes / BYTES_IN_MEGABYTE);
}

float CalculateProgressFraction(int64_t downloadedBytes, int64_t totalBytes)
{
    // Without a known size there is nothing to divide by, and the progress stays at zero.
    return totalBytes <= 0 ? 0 : static_cast<float>(downloadedBytes) / static_cast<float>(totalBytes);
}

} // namespace

LoadingScreenBundlesLoader::LoadingScreenBundlesLoader(AssetsDownloadService& downloadService,
                                                       const BundlesContent& bundlesContent,
                                                       LoadingScreenService& loadingScreen, const UIRoots& uiRoots)
    : _downloadService(downloadService),
      _bundlesContent(bundlesContent),
      _loadingScreen(loadingScreen),
      _uiRoots(uiRoots)
{
}

Task<> LoadingScreenBundlesLoader::DownloadRequiredBundlesAsync(Labels levelLabels,
                                                                std::shared_ptr<ProgressReporter> progress,
                                                                CancellationToken token)
{
    // Drawn up once, so each retry asks for the whole list again. If it is empty, the method ends
    // without any report of progress.
    const Labels required = CollectRequiredRemoteLabels(std::move(levelLabels));
    while (!required.empty()) {
        const Task<bool> attempt = DownloadAttemptAsync(required, progress, token);
        const bool arrived = co_await attempt;
        // Goes away after success and failure alike, before the popup opens.
        _loadingScreen.HideDownloadProgress();
        if (arrived)
            co_return;
        co_await ShowFailurePopupAsync(token);
    }
}

LoadingScreenBundlesLoader::Labels LoadingScreenBundlesLoader::CollectRequiredRemoteLabels(Labels levelLabels) const
{
    std::erase_if(levelLabels, [this](const std::string& label) {
        const auto lists = [&](const BundleDownloadRule& rule) {
            return std::ranges::count(rule.LoadLabels, label) > 0;
        };
        // A label is dropped if no rule lists it, or if it is already here. Of A, B and C, with
        // rules for A and B and with B downloaded, only A is left.
        return std::ranges::none_of(_bundlesContent.Rules, lists) || _downloadService.IsDownloaded(label);
    });
    return levelLabels;
}

Task<bool> LoadingScreenBundlesLoader::DownloadAttemptAsync(Labels required, std::shared_ptr<ProgressReporter> progress,
                                                            CancellationToken token)
{
    // Not awaited here, so that the loop below can report while it runs.
    const Task<bool> download = _downloadService.DownloadAssetsAsync(required, {}, token);
    // The state is reported before the check for the end, so the last report shows the finished
    // download, even one that was done at once.
    do {
        co_await NextFrame();
        ReportDownloadProgress(required, *progress);
    } while (!download.IsDone());
    co_return download.Result();
}

void LoadingScreenBundlesLoader::ReportDownloadProgress(const Labels& required, ProgressReporter& progress)
{
    int64_t total = 0;
    int64_t downloaded = 0;
    for (const std::string& label : required) {
        const DownloadingBundleInfo& info = _downloadService.GetDownloadInfo(label);
        total += info.DownloadSize();
        // `Percent()` is taken as a fraction of one, and weighted by size: half of a bundle of
        // 4000 bytes adds 2000, so large bundles count for more than small ones.
        downloaded += static_cast<int64_t>(info.Percent() * static_cast<float>(info.DownloadSize()));
    }
    // While no size is known, the text is left alone instead of showing "0.0/0.0 MB".
    if (total > 0)
        _loadingScreen.SetDownloadProgress(FormatMegabytes(downloaded, total));
    progress.Report(CalculateProgressFraction(downloaded, total));
}

Task<> LoadingScreenBundlesLoader::ShowFailurePopupAsync(CancellationToken)
{
    const PopupWithoutMode<NoInternetPopup> popup(_uiRoots, ResourceMap::System_UI::NoInternetPopup);
    popup->BuildView("ui_no_internet_title", "ui_retry", false);
    co_await popup.Closed();
}

} // namespace Game
