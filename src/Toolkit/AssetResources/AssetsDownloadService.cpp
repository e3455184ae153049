/*
 * Downloads the bundles of several labels as one batch and keeps one lasting record per label,
 * which overlapping calls share. `DownloadAssetsAsync` wraps an `Attempt`, which waits for labels
 * already on their way, drops those that are loaded, and hands the rest to `PerformBatchDownload`.
 * The started flag of a record keeps two attempts from fetching the same label.
 */
#include "Toolkit/AssetResources/AssetsDownloadService.h"

#include "Engine/Assets/IBundleSource.h"
#include "Engine/Core/ScopeExit.h"
#include "Engine/Core/Waits.h"
#include "Toolkit/HalvexTools/IInternetReachableProvider.h"

namespace AssetResources {

using namespace Engine;

namespace {

// Cancellation becomes a plain false here, while other exceptions still reach the caller.
Task<bool> FalseIfCancelled(Task<bool> attempt)
{
    try {
        co_return co_await attempt;
    } catch (const Cancelled&) {
        co_return false;
    }
}

} // namespace

Task<bool> AssetsDownloadService::DownloadAssetsAsync(std::vector<std::string> labels, Progress onProgress,
                                                      CancellationToken token)
{
    if (Disposed())
        throw std::logic_error("Cannot access a disposed object: AssetsDownloadService");
    if (!onProgress)
        onProgress = [](float) {};
    return FalseIfCancelled(Attempt(std::move(labels), std::move(onProgress), token));
}

bool AssetsDownloadService::IsDownloaded(const std::string& label) const
{
    const auto record = _downloadingBundles.find(label);
    return record != _downloadingBundles.end() && record->second.Loaded();
}

DownloadingBundleInfo& AssetsDownloadService::GetOrCreateBundleInfo(const std::string& label)
{
    // Map nodes do not move, so the record pointers held across waits stay valid while other
    // labels are added.
    return _downloadingBundles.try_emplace(label, label).first->second;
}

Task<bool> AssetsDownloadService::Attempt(std::vector<std::string> labels, Progress onProgress, CancellationToken token)
{
    Records missing;
    // A label given twice yields one record. Otherwise it would skew the equal shares of the size
    // and announce `OnLoaded` twice.
    for (const std::string& label : labels)
        if (DownloadingBundleInfo* record = &GetOrCreateBundleInfo(label); std::ranges::count(missing, record) == 0)
            missing.push_back(record);

    // Looked for anew after each wait, during which somebody else may have begun another of the labels.
    const auto findRunning = [&] {
        return std::ranges::find_if(missing, &DownloadingBundleInfo::IsStartedDownloading);
    };
    for (auto running = findRunning(); running != missing.end(); running = findRunning()) {
        const bool arrived = co_await WaitForDownload(*running, token);
        if (!arrived)
            co_return false;
    }

    // This has to follow the waits: a label that another attempt has just brought is loaded by now
    // and needs no second download.
    std::erase_if(missing, [](const DownloadingBundleInfo* record) { return record->Loaded(); });
    if (missing.empty()) {
        onProgress(1);
        co_return true;
    }

    // No wait lies between the last search for running records and this marking, so no other
    // attempt can claim them in between.
    for (DownloadingBundleInfo* record : missing)
        record->_isStartedDownloading = true;
    // Runs on success, failure and cancellation alike. A flag left set would keep later calls for
    // the label waiting forever. On success `_loaded` is set before this, so those who wait see
    // the result.
    const ScopeExit stop([&] {
        for (DownloadingBundleInfo* record : missing)
            record->_isStartedDownloading = false;
    });

    const Task<bool> download = PerformBatchDownload(missing, onProgress, token);
    const bool succeeded = co_await download;
    if (!succeeded)
        co_return false;
    for (DownloadingBundleInfo* record : missing) {
        record->_loaded = true;
        record->OnLoaded.Emit();
    }
    co_return true;
}

Task<bool> AssetsDownloadService::WaitForDownload(const DownloadingBundleInfo* info, CancellationToken)
{
    // The flag falls however the other attempt ends, so `Loaded` has to tell success from failure.
    while (info->IsStartedDownloading())
        co_await NextFrame();
    co_return info->Loaded();
}

Task<bool> AssetsDownloadService::PerformBatchDownload(Records records, Progress onProgress, CancellationToken token)
{
    token.ThrowIfCancelled();
    std::vector<std::string> labels;
    for (const DownloadingBundleInfo* record : records)
        labels.push_back(record->Label());

    // Stays zero without a source, which skips the network checks and goes straight to full
    // progress.
    std::optional<int64_t> size = 0;
    if (_source) {
        const Task<std::optional<int64_t>> query = _source->GetDownloadSizeAsync(labels);
        size = co_await query;
    }
    if (!size)
        co_return false;

    if (*size > 0) {
        // `Attempt` never passes an empty batch, so the divisor is not zero. The division drops
        // the remainder: 10 bytes over three labels give 3 each.
        for (DownloadingBundleInfo* record : records)
            record->_downloadSize = *size / std::ssize(records);
        if (!_internet.IsOnline())
            co_return false;

        // Owned by this coroutine, so leaving early destroys the download object.
        const std::unique_ptr<IBundleDownload> download = _source->StartDownload(labels);
        while (!download->IsDone()) {
            if (!_internet.IsOnline())
                co_return false;
            Report(records, onProgress, download->Progress());
            co_await NextFrame();
        }
        if (!download->Succeeded())
            co_return false;
    }
    Report(records, onProgress, 1);
    co_return true;
}

void AssetsDownloadService::Report(const Records& records, const Progress& onProgress, float percent)
{
    // The records are updated before the callback, which can therefore read the new value from
    // them.
    for (DownloadingBundleInfo* record : records) {
        record->_percent = percent;
        record->OnProgressChanged.Emit(percent);
    }
    onProgress(percent);
}

} // namespace AssetResources
