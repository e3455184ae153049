#pragma once

#include "Engine/Container/Inject.h"
#include "Engine/Core/Owned.h"
#include "Game/Base/DispatchSources.h"
#include "Game/Base/ILevelStarter.h"
#include "Game/Data/Saved/ExpeditionResourceOfferSaveData.h"
#include "Game/Services/Saves/SaveRecord.h"

#include <memory>

namespace Game {

class ConverterPresenter;
class Cost;
class ExpeditionResourceOfferHudPresenter;
class ExpeditionResourceOfferPresenter;
class GameModeService;
class GameTimer;
class ITutorialProgress;
class InventoryService;
class OfferAnalyticsService;
class PurchaseFlowService;
class TimerService;
struct ExpeditionResourceOfferConfig;
struct OffersContent;
struct ResourcesGetContent;

/// Answers a lack of expedition goods with a chain of offers, each for a limited time. Buying one brings the next. The
/// last purchase, or an offer that runs out, ends the chain and begins a cooldown. The shop hands out the goods.
///
/// | The chain | is active | has a timer | `LifetimeActive` | until |
/// |---|---|---|---|---|
/// | rests | no | none | no | a cost lacks its goods |
/// | offers one | yes | lifetime | yes | it is bought, or the timer ends |
/// | has run out, with the popup open | yes | none | yes | the player closes it |
/// | cools down | no | cooldown | no | the timer ends |
///
/// The record and the timers outlast the mode, and the flags don't: `RestoreChain` works them out. If it finds a
/// `LifetimeActive` without a timer, the offer ran out while the game was closed, and the cooldown begins.
class ExpeditionResourceOfferService final : public BaseDisposable, public ILevelStarter, public IStartupOffer {
public:
    ExpeditionResourceOfferService(CustomPrefs& prefs, const OffersContent& offers,
                                   const ResourcesGetContent& resourcesGet, TimerService& timers,
                                   const InventoryService& inventory, const ITutorialProgress& tutorial,
                                   const GameModeService& modes, ConverterPresenter& converter,
                                   PurchaseFlowService& purchases, OfferAnalyticsService& analytics,
                                   ExpeditionResourceOfferPresenter& presenter,
                                   ExpeditionResourceOfferHudPresenter& hud);

    void StartLevel() override;

    /// Begins a chain if the cost calls for one. True if the offer's popup has taken the converter's place.
    bool TryLaunchForCost(const Cost& cost);
    /// Null while no chain runs.
    const ExpeditionResourceOfferConfig* ActiveOffer() const
    {
        return _offerChainCurrentlyActive ? CurrentOffer() : nullptr;
    }
    /// Null if none runs.
    std::shared_ptr<GameTimer> LifetimeTimer() const;

    /// An offer that ran when the game was closed is shown once at the start.
    bool ReadyToDispatch() const override { return _startupOfferPending && _offerChainCurrentlyActive; }
    void ShowStartupOffer() override;

    void ShowActiveOffer();
    void TrackActiveOfferShown();
    void RequestPurchase();
    /// The player has closed the offer's own popup.
    void HandleOfferClosed();
    /// He has closed a converter that held the offer: its own popup follows, once in a chain.
    void HandleConverterClosed();
    /// A converter that held this offer is gone, however he has left it.
    void HandleConverterGone(const ExpeditionResourceOfferConfig& offer);

    /// For developers.
    void ForceLaunch();
    void ForceLaunchNextOffer();

private:
    const ExpeditionResourceOfferConfig* CurrentOffer() const;
    std::string CurrentOfferId() const;
    int ChainLength() const;
    int RemainingMinutes() const;
    bool IsTriggering(const Cost& cost) const;

    void RestoreChain();
    void StartChain();
    void ActivateOffer(int index);
    void SetCurrentOfferIndex(int index);
    void EnsureLifetimeTimer();
    void FollowLifetime(const GameTimer& timer);
    void RemoveLifetimeTimer();
    void HandleLifetimeCompleted();
    void HandlePurchased();
    void HandlePurchaseFailed();
    void ShowHud();
    void Expire();
    void StartCooldown();

    const OffersContent& _offers;
    const ResourcesGetContent& _resourcesGet;
    TimerService& _timers;
    const InventoryService& _inventory;
    const ITutorialProgress& _tutorial;
    const GameModeService& _modes;
    ConverterPresenter& _converter;
    PurchaseFlowService& _purchases;
    OfferAnalyticsService& _analytics;
    ExpeditionResourceOfferPresenter& _presenter;
    ExpeditionResourceOfferHudPresenter& _hud;

    SaveRecord<ExpeditionResourceOfferSaveData> _save;
    /// As long as the lifetime's timer.
    Owned<BaseDisposable> _lifetimeSubscription{*this};
    bool _offerChainCurrentlyActive = false;
    /// While the popup was open, which then stays until he closes it. The next offer clears it.
    bool _lifetimeExpired = false;
    /// Once in a chain, and never for one that an earlier mode has begun.
    bool _converterCloseOfferShown = false;
    /// The chain was running when the game started: the first quiet moment opens its popup, and until then it has no
    /// button on the HUD. A purchase calls that off.
    bool _startupOfferPending = false;
};

} // namespace Game
