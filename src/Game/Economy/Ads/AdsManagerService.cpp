/*
 * Decides whether an ad may run and plays it, either through the Lumeno SDK or, if the options say
 * so, through an overlay that stands in for it. An interstitial is tried once and dropped if it
 * can't run, while a rewarded ad is waited for and its result handed back as a task. Both ways
 * share one overlay, which has to be gone before the next ad opens. Interstitials are counted in
 * the save, and that count also decides whether the choice window is still due.
 */
#include "Game/Economy/Ads/AdsManagerService.h"

#include "Engine/Core/Completion.h"
#include "Engine/Core/Log.h"
#include "Engine/Core/Waits.h"
#include "Engine/Scene/Template.h"
#include "Game/Base/BlockerService.h"
#include "Game/Base/SaturatingMath.h"
#include "Game/Data/Sections/AdsContent.h"
#include "Game/Economy/Ads/AdsOptions.h"
#include "Game/Economy/Ads/EditorAdOverlay.h"
#include "Game/Economy/Inventory/InventoryService.h"
#include "Game/Keys/InventoryItems.h"
#include "Game/ResourceMap/System_UI/EditorAdOverlay.h"
#include "Game/Services/Analytics/AnalyticsContextService.h"
#include "Game/Services/Saves/PrefsKeys.h"
#include "Game/Services/Screens/UIRoots.h"
#include "Lumeno/Lumeno.h"
#include "Lumeno/StandInAds.h"

namespace Game {

AdsManagerService::AdsManagerService(AnalyticsContextService& analyticsContext, const BlockerService& blockers,
                                     CustomPrefs& prefs, const AdsContent& content, const InventoryService& inventory,
                                     const UIRoots& uiRoots, const AdsOptions& options)
    : _analyticsContext(analyticsContext),
      _blockers(blockers),
      _content(content),
      _inventory(inventory),
      _uiRoots(uiRoots),
      _options(options),
      _save(prefs, PrefsKeys::ADS)
{
}

void AdsManagerService::ShowInterstitial(std::string_view placement)
{
    if (_blockers.IsBlocked(Blocker::Interstitial) || _overlay || _inventory.HasItem(InventoryItems::NoAds))
        return;

    // Tracked before the availability is known, so offers that end without an ad are counted too.
    Lumeno::trackInterstitialOffer(placement, _analyticsContext.Json());
    // The SDK has none while one of its own ads runs.
    if (!Lumeno::isInterstitialAvailable(placement, 0)) {
        Log::Warning("Interstitial ad isn't available. [{}]", placement);
    } else if (ShouldShowAdsChooseWindow()) {
        _onFirstInterstitialAttempt.Emit(std::string(placement));
    } else if (_options.UsesOverlay) {
        OpenOverlay().ShowInterstitial(placement, [this] {
            Lumeno::NoteStandInAd(Lumeno::AdKind::Interstitial);
            UpdateInterstitialCounter();
        });
    } else if (Lumeno::showInterstitial(placement)) {
        // Counted only if the SDK accepts the ad. With the overlay, the count waits for its
        // callback instead.
        UpdateInterstitialCounter();
    }
}

// Waits without a time limit until an ad is available, or until the open overlay is gone. Unlike
// ShowInterstitial, it asks neither the blockers nor the inventory for NoAds.
Task<bool> AdsManagerService::ShowRewardedAsync(RewardedRequest rewardedRequest, CancellationToken)
{
    // Asked more often, the SDK only repeats itself.
    constexpr double AskingPeriod = 0.5;
    while (_options.UsesOverlay ? bool(_overlay) : !Lumeno::isRewardedAvailable(rewardedRequest.Placement))
        co_await RealSeconds(AskingPeriod);

    const Task<bool> ad = PlayRewarded(rewardedRequest);
    const bool isEarned = co_await ad;
    co_return isEarned;
}

bool AdsManagerService::ShouldShowAdsChooseWindow() const
{
    // Stays true until the flag is set or an interstitial has been counted. Until then each
    // attempt with an ad at hand only emits the event, and no interstitial plays.
    return _content.EnableADSChoiceWindow && !_save.Read().WasAdsChoosePopupShown && InterstitialsWatched() == 0;
}

EditorAdOverlay& AdsManagerService::OpenOverlay()
{
    // Replaces the reference to any earlier overlay, so callers first make sure that none is open.
    _overlay = Instantiate<EditorAdOverlay>(*this, ResourceMap::System_UI::EditorAdOverlay, _uiRoots.SystemRoot());
    return *_overlay;
}

Task<bool> AdsManagerService::PlayRewarded(const RewardedRequest& request)
{
    const Completion<bool> result;
    // Holds copies of the request and of the completion, as the ad may close after this method has
    // returned. Completing the copy finishes the task returned below. The reward event is sent
    // only on success, and before the waiting caller is told.
    const auto onClose = [this, request, result](bool success) {
        if (success)
            Lumeno::trackEvent("rewarded_offer_get", request.RewardValue, request.AnalyticsPlacement,
                               _analyticsContext.Json());
        result.Complete(success);
    };
    if (_options.UsesOverlay) {
        OpenOverlay().ShowRewarded(request.Placement, [onClose](bool success) {
            Lumeno::NoteStandInAd(Lumeno::AdKind::Rewarded);
            onClose(success);
        });
    } else {
        Lumeno::showRewarded(*this, request.Placement, onClose);
    }
    return result.GetTask();
}

void AdsManagerService::UpdateInterstitialCounter()
{
    // At the largest number the count stays put instead of wrapping round. It is stored before the
    // event, so listeners read the new value.
    _save.Edit().InterstitialsWatched = SaturatingAdd(InterstitialsWatched(), 1);
    _onInterstitialShown.Emit();
}

} // namespace Game
