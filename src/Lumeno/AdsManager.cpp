/*
 * Puts the game's questions about interstitial and rewarded ads to the bridge, and keeps one last
 * answer and one waiting callback for each kind. Availability checks and shows go through the same
 * throttled queries, so within half a second of a query that passed they work from the stored
 * answer. A show stores its callback before it asks the bridge to begin, and the close event later
 * takes the callback out and runs it.
 */
#include "Lumeno/AdsManager.h"

#include "Engine/Core/Log.h"
#include "Lumeno/ILumenoBridge.h"
#include "Lumeno/LMUtils.h"

#include <utility>

namespace Lumeno {

using namespace Engine;
using LMUtils::Shielded;

bool AdsManager::IsInterstitialAvailable(std::string_view place, int countdown)
{
    if (!TryQueryInterstitial(place, countdown))
        Log::Warning("Method IsInterstitialAvailable is called more than once within 500 ms.");
    return _hasInterstitialAd;
}

bool AdsManager::IsRewardedAvailable(std::string_view place)
{
    if (!TryQueryRewarded(place))
        Log::Warning("Method IsRewardedAvailable is called more than once within 500 ms.");
    return _hasRewardedAd;
}

// The answer is kept per kind, not per place or countdown: a question about another place within
// the pause gets the answer to the earlier one.
bool AdsManager::TryQueryInterstitial(std::string_view place, int countdown)
{
    if (!_interstitialQueries.TryPass())
        return false;
    _hasInterstitialAd = Shielded([&] { return _bridge.isInterstitialAvailable(place, countdown); });
    return true;
}

bool AdsManager::TryQueryRewarded(std::string_view place)
{
    if (!_rewardedQueries.TryPass())
        return false;
    _hasRewardedAd = Shielded([&] { return _bridge.isRewardedAvailable(place); });
    return true;
}

bool AdsManager::ShowInterstitial(std::string_view place, std::function<void()> onClose)
{
    TryQueryInterstitial(place, 0);
    if (!_hasInterstitialAd)
        return false;

    _interstitialCloseCallback = std::move(onClose);
    // Cleared before the attempt, so after a failed start a repeat within the pause returns false
    // without reaching the bridge.
    _hasInterstitialAd = false;
    const bool started = Shielded([&] { return _bridge.showInterstitial(place, 0); });
    // A failed start drops onClose uncalled; the caller learns of it from the returned false.
    if (!started)
        _interstitialCloseCallback = nullptr;
    return started;
}

void AdsManager::ShowRewarded(std::string_view place, std::function<void(bool)> callback)
{
    TryQueryRewarded(place);
    if (!_hasRewardedAd)
        return callback(false);

    _rewardedCallback = std::move(callback);
    // A refused rewarded ad keeps its flag, so the next call may try again at once, and this
    // caller hears false through the callback.
    if (Shielded([&] { return _bridge.showRewarded(place); }))
        _hasRewardedAd = false;
    else
        AnswerRewarded(false);
}

void AdsManager::NoteStandInAd(bool rewarded)
{
    _hasInterstitialAd = false;
    Shielded([&] { _bridge.noteStandInAd(rewarded); });
}

void AdsManager::OnInterstitialClosed()
{
    Log::Info("AdsManager.OnInterstitialClosed");
    // The member is emptied before the call, so onClose may start another interstitial without
    // losing the new callback, and a second close event runs nothing.
    if (const auto callback = std::exchange(_interstitialCloseCallback, nullptr))
        callback();
}

void AdsManager::OnRewardedClosed(bool rewarded)
{
    Log::Info("AdsManager.OnRewardedClosed: rewarded={}", rewarded);
    AnswerRewarded(rewarded);
}

void AdsManager::AnswerRewarded(bool rewarded)
{
    // Taken out first, for the callback may show the next ad.
    if (const auto callback = std::exchange(_rewardedCallback, nullptr))
        callback(rewarded);
}

} // namespace Lumeno
