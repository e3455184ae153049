#include "Game/Services/Cloud/CloudSaveService.h"

#include "Engine/Core/Log.h"
#include "Engine/Core/ScopeExit.h"
#include "Engine/Core/Waits.h"
#include "Game/Keys/TutorialLines.h"
#include "Game/Services/Analytics/AnalyticsContextService.h"
#include "Game/Services/Cloud/AuthService.h"
#include "Game/Services/Cloud/CloudCopyService.h"
#include "Game/Services/Cloud/IPurchaseNotices.h"
#include "Game/Services/Saves/CustomPrefs.h"
#include "Game/Services/Saves/TutorialSaveService.h"
#include "Lumeno/Lumeno.h"

namespace Game {

CloudSaveService::CloudSaveService(AuthService& auth, CloudCopyService& cloudCopy, CustomPrefs& prefs,
                                   AnalyticsContextService& analyticsContext, TutorialSaveService& tutorial,
                                   IPurchaseNotices& purchases)
    : _auth(auth),
      _cloudCopy(cloudCopy),
      _prefs(prefs),
      _analyticsContext(analyticsContext),
      _tutorial(tutorial),
      _cloudFeatures(auth.CloudFeatures())
{
    purchases.NotifyOfPurchases(*this, [this] { _forceImportantEvent = true; });
    FrameLoop::OnPause().Subscribe(
        *this, [this](bool paused) { _forceImportantEvent |= !paused && !_cloudCopy.HasSentNothingSinceLoad(); });
    tutorial.OnTutorialSegmentCompleted().Subscribe(*this, [this](const std::string& segmentId) {
        _forceImportantEvent |= segmentId == _cloudFeatures.SaveAfterTutorial;
    });
}

void CloudSaveService::Initialize()
{
    if (!_auth.HasServer())
        return;
    _prefs.MarkKeysDirty(PrefsKeys::Keys); // nobody knows what the last run has left unsent
    StartInfiniteSaveAsync(_working->Token()).Forget();
}

Task<> CloudSaveService::StartInfiniteSaveAsync(CancellationToken token)
{
    // Whoever only looks at a game from the cloud has nothing to tell. Its upload would look like play on this device.
    if (_cloudCopy.HasSentNothingSinceLoad())
        co_await WaitForNextRoundAsync(token);
    while (true) {
        // What happens during a round may be too late for it, and asks for another.
        const bool isForced = std::exchange(_forceDebugSaveSignal, false);
        _forceImportantEvent = false;
        try {
            if (isForced || IsSaveAllowed())
                co_await RunRoundAsync(token);
        } catch (...) {
            Log::Failure("Saving to the cloud");
        }
        co_await WaitForNextRoundAsync(token);
    }
}

Task<> CloudSaveService::WaitForNextRoundAsync(CancellationToken)
{
    // A section that names no period must not send a request in every frame.
    const double nextRound = Clock::GameTime() + std::max(_cloudFeatures.SaveEachSeconds, 1);
    co_await Until([&] { return _forceDebugSaveSignal || _forceImportantEvent || Clock::GameTime() >= nextRound; });
}

bool CloudSaveService::IsSaveAllowed() const
{
    return _cloudFeatures.IsCloudSaveEnabled &&
           _tutorial.IsTutorialSegmentCompleted(TutorialLines::Main, _cloudFeatures.SaveAfterTutorial);
}

Task<> CloudSaveService::RunRoundAsync(CancellationToken token)
{
    const Nakama::SessionPtr session = co_await _auth.GetCachedOrCreateNewSessionAsync(false);
    if (session) {
        const Task<> saving = SaveToCloudAsync(session, token);
        co_await saving;
    }
}

Task<> CloudSaveService::SaveToCloudAsync(Nakama::SessionPtr session, CancellationToken token)
{
    const auto taking = _cloudCopy.TakeUploadAsync(session, token);
    auto objects = co_await taking;
    if (!objects)
        co_return;
    std::vector<std::string> keys;
    for (const Nakama::WriteStorageObject& object : *objects)
        keys.push_back(object.Key);
    // However this ends, the keys that have not arrived go with the next round.
    const ScopeExit keepUnsent([&] { _prefs.MarkKeysDirty(keys); });

    const auto writing = CloudSaveHelper::WriteStorageObjectsAsync(_auth.Client(), session, std::move(*objects), token);
    const StorageWriteResult written = co_await writing;
    if (written.Result)
        keys.clear();
    const std::string outcome = written.Result ? "success" : "failed: " + _auth.MaskSecrets(written.Message, *session);
    Lumeno::trackEvent("cloud_save", outcome, _analyticsContext.Json());
}

} // namespace Game
