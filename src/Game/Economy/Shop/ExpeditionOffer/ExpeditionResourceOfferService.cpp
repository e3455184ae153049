#include "Game/Economy/Shop/ExpeditionOffer/ExpeditionResourceOfferService.h"

#include "Game/Data/Sections/OffersContent.h"
#include "Game/Data/Sections/ResourcesGetContent.h"
#include "Game/Data/Values/Cost.h"
#include "Game/Economy/Inventory/InventoryService.h"
#include "Game/Economy/Purchases/PurchaseFlowService.h"
#include "Game/Economy/Shop/ConverterPresenter.h"
#include "Game/Economy/Shop/ExpeditionOffer/ExpeditionResourceOfferPresenters.h"
#include "Game/Economy/Shop/OfferAnalyticsService.h"
#include "Game/Keys/TutorialLines.h"
#include "Game/Services/Modes/GameModeService.h"
#include "Game/Services/Saves/ITutorialProgress.h"
#include "Game/Services/Saves/PrefsKeys.h"
#include "Game/Services/Timers/TimerService.h"
#include "Lumeno/Lumeno.h"
#include "Lumeno/LumenoGameConfig.h"

namespace Game {

namespace {

constexpr const char* LifetimeTimerId = "expedition_resource_offer_lifetime";
constexpr const char* CooldownTimerId = "expedition_resource_offer_cooldown";

} // namespace

ExpeditionResourceOfferService::ExpeditionResourceOfferService(
    CustomPrefs& prefs, const OffersContent& offers, const ResourcesGetContent& resourcesGet, TimerService& timers,
    const InventoryService& inventory, const ITutorialProgress& tutorial, const GameModeService& modes,
    ConverterPresenter& converter, PurchaseFlowService& purchases, OfferAnalyticsService& analytics,
    ExpeditionResourceOfferPresenter& presenter, ExpeditionResourceOfferHudPresenter& hud)
    : _offers(offers),
      _resourcesGet(resourcesGet),
      _timers(timers),
      _inventory(inventory),
      _tutorial(tutorial),
      _modes(modes),
      _converter(converter),
      _purchases(purchases),
      _analytics(analytics),
      _presenter(presenter),
      _hud(hud),
      _save(prefs, PrefsKeys::EXPEDITION_RESOURCE_OFFER)
{
}

void ExpeditionResourceOfferService::StartLevel()
{
    RestoreChain();

    _converter.SetResourcesGetGate([this](const Cost& cost) { return TryLaunchForCost(cost); });
    _converter.SetActiveOfferProvider([this] { return ActiveOffer(); });
    AddCleanUp([this] {
        _converter.SetResourcesGetGate({});
        _converter.SetActiveOfferProvider({});
    });

    const auto isActiveOffer = [this](const PurchaseStatusInfo& purchase) {
        return ActiveOffer() && ActiveOffer()->ProductID == purchase.ProductId;
    };
    _purchases.OnPurchased().Subscribe(*this, [=, this](const PurchaseStatusInfo& purchase) {
        if (isActiveOffer(purchase))
            HandlePurchased();
    });
    _purchases.OnPurchaseFailed().Subscribe(*this, [=, this](const PurchaseStatusInfo& purchase) {
        if (isActiveOffer(purchase))
            HandlePurchaseFailed();
    });
}

void ExpeditionResourceOfferService::RestoreChain()
{
    if (_timers.GetActiveTimerOrNull(CooldownTimerId))
        return;

    const std::shared_ptr<GameTimer> lifetime = LifetimeTimer();
    if (!lifetime) {
        if (_save.Read().LifetimeActive)
            Expire();
        else if (_save.Read().CurrentOfferIndex != 0)
            SetCurrentOfferIndex(0);
        return;
    }

    FollowLifetime(*lifetime);
    _offerChainCurrentlyActive = true;
    _converterCloseOfferShown = true;
    if (_modes.IsApplicationStart())
        _startupOfferPending = true;
    else
        ShowHud();
}

// What is on offer

const ExpeditionResourceOfferConfig* ExpeditionResourceOfferService::CurrentOffer() const
{
    const std::string id = CurrentOfferId();
    const auto found = std::ranges::find(_offers.Offers, id, &OfferConfig::OfferID);
    return found != _offers.Offers.end() ? dynamic_cast<const ExpeditionResourceOfferConfig*>(found->get()) : nullptr;
}

std::string ExpeditionResourceOfferService::CurrentOfferId() const
{
    const int index = _save.Read().CurrentOfferIndex;
    return index >= 0 && index < ChainLength() ? _offers.ExpeditionResourceOffer.ExpeditionResourceOfferChain[index]
                                               : "";
}

int ExpeditionResourceOfferService::ChainLength() const
{
    return static_cast<int>(_offers.ExpeditionResourceOffer.ExpeditionResourceOfferChain.size());
}

std::shared_ptr<GameTimer> ExpeditionResourceOfferService::LifetimeTimer() const
{
    return _timers.GetActiveTimerOrNull(LifetimeTimerId);
}

int ExpeditionResourceOfferService::RemainingMinutes() const
{
    const std::shared_ptr<GameTimer> lifetime = LifetimeTimer();
    const int64_t seconds = lifetime ? lifetime->RemainingTime() : _offers.ExpeditionResourceOffer.OfferLifetimeSeconds;
    return static_cast<int>((seconds + 30) / 60);
}

// The beginning of a chain, and of each offer

bool ExpeditionResourceOfferService::TryLaunchForCost(const Cost& cost)
{
    if (!IsTriggering(cost) || _offerChainCurrentlyActive || _timers.GetActiveTimerOrNull(CooldownTimerId) ||
        !CurrentOffer() ||
        !_tutorial.IsTutorialSegmentCompleted(TutorialLines::Main,
                                              _offers.ExpeditionResourceOffer.EnableAfterTutorialStep))
        return false;

    StartChain();
    // That version shows the offer itself.
    if (_resourcesGet.UseResourceGetPopupV3)
        return false;
    ShowActiveOffer();
    return true;
}

bool ExpeditionResourceOfferService::IsTriggering(const Cost& cost) const
{
    return std::ranges::any_of(cost.Price, [this](const Price& price) {
        return std::ranges::count(_offers.ExpeditionResourceOffer.TriggerResourceIds, price.id) > 0 &&
               !_inventory.IsEnoughResourcesToBuy(price);
    });
}

void ExpeditionResourceOfferService::StartChain()
{
    _offerChainCurrentlyActive = true;
    _converterCloseOfferShown = false;
    ActivateOffer(0);
    _analytics.TrackOfferAvailable(CurrentOfferId(), false, RemainingMinutes());
}

void ExpeditionResourceOfferService::ActivateOffer(int index)
{
    SetCurrentOfferIndex(index);
    _lifetimeExpired = false;
    EnsureLifetimeTimer();
}

void ExpeditionResourceOfferService::SetCurrentOfferIndex(int index)
{
    _save.Edit() = {.CurrentOfferIndex = index, .LifetimeActive = false};
}

// Its time

void ExpeditionResourceOfferService::EnsureLifetimeTimer()
{
    if (LifetimeTimer())
        return;
    FollowLifetime(*_timers.CreateTimer(LifetimeTimerId, _offers.ExpeditionResourceOffer.OfferLifetimeSeconds,
                                        TimerMode::Offline));
    _timers.SaveTimers();
    _save.Edit().LifetimeActive = true;
}

void ExpeditionResourceOfferService::FollowLifetime(const GameTimer& timer)
{
    _lifetimeSubscription = Make<BaseDisposable>();
    timer.OnCompleted().Subscribe(*_lifetimeSubscription, [this] { HandleLifetimeCompleted(); });
}

void ExpeditionResourceOfferService::RemoveLifetimeTimer()
{
    _lifetimeSubscription.Reset();
    _timers.RemoveTimer(LifetimeTimerId);
    _timers.SaveTimers();
}

void ExpeditionResourceOfferService::HandleLifetimeCompleted()
{
    RemoveLifetimeTimer();
    if (_presenter.IsOfferShown())
        _lifetimeExpired = true;
    else
        Expire();
}

void ExpeditionResourceOfferService::Expire()
{
    _analytics.TrackOfferPurchaseUnavailable(CurrentOfferId(), OfferAnalyticsService::Expired);
    StartCooldown();
}

void ExpeditionResourceOfferService::StartCooldown()
{
    _presenter.HideOffer();
    _hud.HideHud();
    _offerChainCurrentlyActive = false;
    SetCurrentOfferIndex(0);
    _timers.CreateTimer(CooldownTimerId, _offers.ExpeditionResourceOffer.CooldownSeconds, TimerMode::Offline);
    _timers.SaveTimers();
}

// Showing it

void ExpeditionResourceOfferService::ShowStartupOffer()
{
    _startupOfferPending = false;
    ShowActiveOffer();
}

void ExpeditionResourceOfferService::ShowActiveOffer()
{
    _presenter.ShowOffer(CurrentOffer());
    TrackActiveOfferShown();
}

void ExpeditionResourceOfferService::TrackActiveOfferShown()
{
    _analytics.TrackOfferShown(CurrentOfferId(), OfferSource::PopupAlert, RemainingMinutes());
}

void ExpeditionResourceOfferService::ShowHud()
{
    if (const ExpeditionResourceOfferConfig* offer = CurrentOffer())
        _hud.ShowHud(*LifetimeTimer(), offer->Discount, [this] { ShowActiveOffer(); });
}

void ExpeditionResourceOfferService::HandleOfferClosed()
{
    if (!_offerChainCurrentlyActive)
        return;
    if (_lifetimeExpired || !LifetimeTimer())
        Expire();
    else
        ShowHud();
}

void ExpeditionResourceOfferService::HandleConverterClosed()
{
    if (_offerChainCurrentlyActive && !std::exchange(_converterCloseOfferShown, true))
        ShowActiveOffer();
}

void ExpeditionResourceOfferService::HandleConverterGone(const ExpeditionResourceOfferConfig& offer)
{
    if (ActiveOffer() == &offer && !_presenter.IsOfferShown())
        ShowHud();
}

// Buying it

void ExpeditionResourceOfferService::RequestPurchase()
{
    const ExpeditionResourceOfferConfig* offer = ActiveOffer();
    if (!offer)
        return;
    _purchases.TryPurchase(PurchaseRequestData::From(offer->ProductID, "expedition_resource_offer"));
    _analytics.TrackOfferPurchaseAttempt(offer->OfferID(), RemainingMinutes());
}

void ExpeditionResourceOfferService::HandlePurchased()
{
    _analytics.TrackOfferPurchaseSuccess(CurrentOfferId(), RemainingMinutes());
    _analytics.TrackOfferPurchaseUnavailable(CurrentOfferId(), OfferAnalyticsService::Bought);
    RemoveLifetimeTimer();
    _startupOfferPending = false;

    const int next = _save.Read().CurrentOfferIndex + 1;
    if (next >= ChainLength())
        return StartCooldown();
    ActivateOffer(next);
    _analytics.TrackOfferAvailable(CurrentOfferId(), false, RemainingMinutes());
    _presenter.ShowOfferAfterScreensClosed(CurrentOffer(), [this] { TrackActiveOfferShown(); });
}

void ExpeditionResourceOfferService::HandlePurchaseFailed()
{
    _analytics.TrackOfferPurchaseFail(CurrentOfferId(), RemainingMinutes());
    if (Lumeno::gameConfig().OffersDebugOn)
        HandlePurchased();
}

// For developers

void ExpeditionResourceOfferService::ForceLaunch()
{
    RemoveLifetimeTimer();
    _timers.RemoveTimer(CooldownTimerId);
    StartChain();
    ShowActiveOffer();
}

void ExpeditionResourceOfferService::ForceLaunchNextOffer()
{
    if (!ActiveOffer())
        return ForceLaunch();
    RemoveLifetimeTimer();
    ActivateOffer((_save.Read().CurrentOfferIndex + 1) % ChainLength());
    ShowActiveOffer();
}

} // namespace Game
