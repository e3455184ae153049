#pragma once

#include "Engine/Core/Ref.h"
#include "Engine/Core/Subject.h"
#include "Engine/Core/Task.h"
#include "Game/Data/Saved/AdsSaveData.h"
#include "Game/Economy/Ads/RewardedRequest.h"
#include "Game/Services/Saves/SaveRecord.h"

namespace Game {

class AnalyticsContextService;
class BlockerService;
class EditorAdOverlay;
class InventoryService;
class UIRoots;
struct AdsContent;
struct AdsOptions;

/// The game's one way to ads: those that break in, and the videos that the player asks for.
class AdsManagerService final : public BaseDisposable {
public:
    AdsManagerService(AnalyticsContextService& analyticsContext, const BlockerService& blockers, CustomPrefs& prefs,
                      const AdsContent& content, const InventoryService& inventory, const UIRoots& uiRoots,
                      const AdsOptions& options);

    /// Tells of a good moment. Nothing comes of it under `Blocker::Interstitial`, during another ad, for a player who
    /// has bought ads off, or if the SDK has none.
    void ShowInterstitial(std::string_view placement);

    /// Waits for a video, shows it, and says whether it was watched up to its reward. The caller grants that.
    Task<bool> ShowRewardedAsync(RewardedRequest rewardedRequest, CancellationToken token);

    int InterstitialsWatched() const { return _save.Read().InterstitialsWatched; }
    const Subject<>& OnInterstitialShown() const { return _onInterstitialShown; }

    /// Until the player has been asked whether he wants ads, their placements go to `OnFirstInterstitialAttempt`.
    bool ShouldShowAdsChooseWindow() const;
    const Subject<std::string>& OnFirstInterstitialAttempt() const { return _onFirstInterstitialAttempt; }
    void SetAdsChoosePopupShown() { _save.Edit().WasAdsChoosePopupShown = true; }

private:
    EditorAdOverlay& OpenOverlay();
    Task<bool> PlayRewarded(const RewardedRequest& request);
    void UpdateInterstitialCounter();

    AnalyticsContextService& _analyticsContext;
    const BlockerService& _blockers;
    const AdsContent& _content;
    const InventoryService& _inventory;
    const UIRoots& _uiRoots;
    const AdsOptions& _options;

    SaveRecord<AdsSaveData> _save;
    Ref<EditorAdOverlay> _overlay;
    Subject<std::string> _onFirstInterstitialAttempt{*this};
    Subject<> _onInterstitialShown{*this};
};

} // namespace Game
