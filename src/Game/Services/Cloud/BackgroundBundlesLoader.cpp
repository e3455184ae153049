/*
 * Starts a download for each bundle rule when the tutorial step named in it is completed, or at
 * once if it already is. The object `_level` owns the waits, retries and downloads, so resetting
 * it at the level's exit ends them together. The rules are captured by reference, so the content
 * must outlive the level.
 */
#include "Game/Services/Cloud/BackgroundBundlesLoader.h"

#include "Engine/Core/Timers.h"
#include "Game/Data/Sections/BundlesContent.h"
#include "Game/Keys/TutorialLines.h"
#include "Game/Services/Saves/TutorialSaveService.h"
#include "Toolkit/AssetResources/AssetsManager.h"

namespace Game {

BackgroundBundlesLoader::BackgroundBundlesLoader(AssetsManager& assetsManager, const TutorialSaveService& tutorial,
                                                 const BundlesContent& bundlesContent)
    : _assetsManager(assetsManager), _tutorial(tutorial), _bundlesContent(bundlesContent)
{
}

void BackgroundBundlesLoader::StartLevel()
{
    _level = Make<BaseDisposable>();
    for (const BundleDownloadRule& rule : _bundlesContent.Rules) {
        const auto isItsStep = [&rule](const std::string& id) { return id == rule.DownloadAfterTutorialStep; };
        // Checked first, for a step that is already behind the player needs no wait for the event.
        if (_tutorial.IsTutorialSegmentCompleted(TutorialLines::Main, rule.DownloadAfterTutorialStep))
            StartDownload(rule);
        else
            _tutorial.OnTutorialSegmentCompleted().SubscribeOnce(
                *_level, isItsStep, [this, &rule](const std::string&) { StartDownload(rule); });
    }
}

void BackgroundBundlesLoader::StartDownload(const BundleDownloadRule& rule)
{
    // An attempt that is cancelled by the level's end counts as failed too.
    const auto retry = [this, &rule, level = Ref<BaseDisposable>(*_level)] {
        // Without this check, a download cancelled by the level's end would plan its own retry.
        if (level)
            After(*level, _bundlesContent.RetryDelaySeconds, [this, &rule] { StartDownload(rule); });
    };
    _assetsManager.DownloadRemoteAssetsByLabels(rule.LoadLabels, {}, {}, retry, _level->Token());
}

} // namespace Game
