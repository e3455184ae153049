/*
 * Moves each offer through its states: waiting in `_waiting`, for sale in `_active`, and gone once
 * its tracker says that it is used up. `StartLevel` builds trackers and conditions, and then a
 * loop checks the conditions frame by frame. Force-shows do not open a popup directly: they go
 * into `_showQueue`, from which `ShowNextOffer` takes one entry for the mode that asks. Popups
 * asked for by `ForceShowOffer` skip the queue, and both ways end in `Show`, which opens the popup
 * and reports it.
 */
#include "Game/Economy/Shop/OfferService.h"

#include "Engine/Core/Waits.h"
#include "Game/Base/Lookup.h"
#include "Game/Data/Sections/OffersContent.h"
#include "Game/Economy/Purchases/PurchaseFlowService.h"
#include "Game/Economy/Shop/OfferAnalyticsService.h"
#include "Game/Economy/Shop/OfferSaveService.h"
#include "Game/Economy/Shop/Offers/BaseOfferTracker.h"
#include "Game/Economy/Shop/Offers/OfferConditionsChecker.h"
#include "Game/Economy/Shop/Offers/OfferPopupBase.h"
#include "Game/Services/Features/RemoteDataService.h"
#include "Game/Services/Screens/UIService.h"
#include "Game/Services/Timers/ICurrentGameMode.h"

namespace Game {
namespace {

// Compares the exact class, so a class derived from `Config` does not match.
template <class Config>
bool Is(const OfferConfig& offer)
{
    return typeid(offer) == typeid(Config);
}

// Any mode other than `Level` counts as `Expeditions`.
bool Matches(OfferActivationMode activation, GameMode mode)
{
    return activation == (mode == GameMode::Level ? OfferActivationMode::Level : OfferActivationMode::Expeditions);
}

} // namespace

// The state of one offer in this mode. It lives behind a `unique_ptr`, so the pointers in
// `_waiting`, `_active` and `_showQueue` stay good while `_offers` grows.
struct OfferService::Offer {
    Offer(BaseDisposable& owner, const OfferConfig& offerConfig)
        : config(offerConfig),
          id(offerConfig.OfferID()),
          tracker(owner, OfferTrackersFactory::CreateTracker(offerConfig)),
          activation(owner),
          forceShow(owner)
    {
    }

    const OfferConfig& config;
    std::string id;
    Owned<BaseOfferTracker> tracker;
    /// Both are empty for an offer that is bought, or switched off.
    Owned<OfferConditionsChecker> activation;
    Owned<OfferConditionsChecker> forceShow;
};

OfferService::OfferService(const OffersContent& content, UIService& ui, PurchaseFlowService& purchases,
                           const RemoteDataService& remoteData, OfferSaveService& save,
                           OfferAnalyticsService& analytics, const ICurrentGameMode& mode)
    : _content(content),
      _ui(ui),
      _purchases(purchases),
      _remoteData(remoteData),
      _save(save),
      _analytics(analytics),
      _mode(mode)
{
}

// Defined here because `Offer` is incomplete in the header, and the `unique_ptr`s need its
// destructor.
OfferService::~OfferService() = default;

void OfferService::Initialize()
{
    // Products are matched through the trackers, which `StartLevel` creates. A product that
    // belongs to no offer is passed over, as is one bought before that.
    _purchases.OnPurchaseAttempt().Subscribe(*this, [this](const std::string& productId) {
        if (const Offer* offer = OfferOfProductOrNull(productId))
            _analytics.TrackOfferPurchaseAttempt(offer->id);
    });
    _purchases.OnPurchased().Subscribe(*this, [this](const PurchaseStatusInfo& purchase) {
        if (const Offer* offer = OfferOfProductOrNull(purchase.ProductId))
            _analytics.TrackOfferPurchaseSuccess(offer->id);
    });
    _purchases.OnPurchaseFailed().Subscribe(*this, [this](const PurchaseStatusInfo& purchase) {
        if (const Offer* offer = OfferOfProductOrNull(purchase.ProductId))
            _analytics.TrackOfferPurchaseFail(offer->id);
    });
}

void OfferService::FixState()
{
    _save.LoadSave();
}

void OfferService::StartLevel()
{
    // All of them first: a condition may ask for an offer that is listed later.
    CreateTrackers();
    // An offer that is switched off or bought keeps its tracker, so `WasOfferPurchased` still
    // answers for it, but it enters none of the lists.
    for (const auto& offer : _offers)
        if (IsOfferAvailableFromRemote(offer->id) && !offer->tracker->WasOfferPurchased())
            CreateConditions(*offer);
    CheckConditionsLoop().Forget();
}

bool OfferService::IsOfferAvailableFromRemote(const std::string& offerId) const
{
    const auto isOn = _remoteData.OffersAvailability().find(offerId);
    return isOn != _remoteData.OffersAvailability().end() && isOn->second;
}

void OfferService::CreateTrackers()
{
    for (const auto& config : _content.Offers) {
        // `_offers` is never cleared, so a second `StartLevel` on the same service would throw
        // here as well.
        if (GetOfferOrNull(config->OfferID()))
            throw std::invalid_argument("Offers: '" + config->OfferID() + "' is listed twice.");
        const Offer& offer = *_offers.emplace_back(std::make_unique<Offer>(*this, *config));
        offer.tracker->OnOfferUsedObservable().Subscribe(*this, [this] { DeactivateBought(); });
    }
}

void OfferService::CreateConditions(Offer& offer)
{
    offer.activation = Make<OfferConditionsChecker>(offer.id, offer.config.ActiveConditions);
    offer.forceShow = Make<OfferConditionsChecker>(offer.id, offer.config.ForceShowConditions);

    const bool holds = offer.activation->IsConditionFulfilled();
    if (const OfferActivationMode onEnter = offer.config.ActivateOnEnterGameMode;
        onEnter != OfferActivationMode::None) {
        // An offer that was once active comes back in any mode, as long as its conditions hold.
        // With `onEnter` at `Level` and a count of 0 it starts in a level alone; with a count of 2
        // it also starts in an expedition. If it does not start here, it is not put into
        // `_waiting`, so it stays off until the next start.
        const bool wasActiveBefore = _save.GetOfferActivatedTimes(offer.id) > 0;
        if (holds && (wasActiveBefore || Matches(onEnter, _mode.CurrentGameMode())))
            Activate(offer, wasActiveBefore);
    } else if (holds) {
        // Conditions that hold from the start count as initialization: no raised count, and no
        // popup through `ForceShowOfferOnActivate`.
        Activate(offer, true);
    } else {
        _waiting.push_back(&offer);
    }

    // If `Activate` has just queued the offer as `FirstUnlock`, that source stays, because
    // `Enqueue` ignores the second request.
    if (offer.forceShow->IsConditionFulfilled()) {
        Enqueue(offer, OfferSource::AppStart);
        offer.forceShow->ResetConditions();
    }
}

Task<> OfferService::CheckConditionsLoop()
{
    while (true) {
        CheckConditions();
        co_await NextFrame();
    }
}

void OfferService::CheckConditions()
{
    for (auto waiting = _waiting.begin(); waiting != _waiting.end();) {
        // Refers to the offer itself, not to its place in the list, so it survives the `erase`
        // below.
        if (Offer& offer = **waiting; offer.activation->IsConditionFulfilled()) {
            // Leaves the list before `Activate`, whose listeners then no longer find the offer
            // waiting.
            waiting = _waiting.erase(waiting);
            Activate(offer, false);
        } else {
            ++waiting;
        }
    }
    // The conditions are not reset here, so they may hold for many frames. `Enqueue` keeps that to
    // one entry, and `ShowNextOffer` resets them.
    for (Offer* offer : _active)
        if (offer && offer->forceShow->IsConditionFulfilled())
            Enqueue(*offer, OfferSource::PopupAlert);
    // Comes last, so listeners see the lists as this frame left them.
    _offersUpdateTick.Emit();
}

void OfferService::Activate(Offer& offer, bool fromInitialization)
{
    offer.activation->ResetConditions();
    // The offer may have been used up while it waited, as `DeactivateBought` looks through
    // `_active` alone. It then drops out without an event.
    if (offer.tracker->WasOfferPurchased())
        return;

    if (_gaps.empty()) {
        _active.push_back(&offer);
    } else {
        // With A, B and C active and B bought, place 1 is empty and `_gaps` holds 1. D then goes
        // to place 1, and A and C stay where they were.
        _active[_gaps.back()] = &offer;
        _gaps.pop_back();
    }
    if (!Is<SoftOfferConfig>(offer.config))
        _analytics.TrackOfferAvailable(offer.id, fromInitialization);
    // A block affects this queueing alone: the offer still goes on sale, and its
    // `ForceShowConditions` can still queue it.
    if (offer.config.ForceShowOfferOnActivate && !fromInitialization && !_forceShowBlock.contains(offer.id))
        Enqueue(offer, OfferSource::FirstUnlock);
    _onOfferActivate.Emit(&offer.config);
}

void OfferService::DeactivateBought()
{
    // The tracker's event does not say which offer was used up, so each active one is asked. One
    // purchase may therefore close several.
    for (size_t place = 0; place < _active.size(); ++place) {
        Offer* offer = _active[place];
        if (!offer || !offer->tracker->WasOfferPurchased())
            continue;
        // Emptied, not erased, because `_gaps` holds indices that a shift would spoil. It also
        // happens before the event, so listeners already find the offer unavailable.
        _active[place] = nullptr;
        _gaps.push_back(place);
        offer->activation.Reset();
        // A popup may still be queued for this offer. `ShowNextOffer` recognizes it by the missing
        // checker.
        offer->forceShow.Reset();
        _onOfferDeactivate.Emit(&offer->config);
        _analytics.TrackOfferPurchaseUnavailable(offer->id, OfferAnalyticsService::Bought);
    }
}

bool OfferService::IsOfferAvailable(std::string_view offerId) const
{
    const OfferConfig& config = GetConfig(offerId);
    // Compared by address, as each `Offer` refers to its config in the content.
    return std::ranges::any_of(_active, [&](const Offer* offer) { return offer && &offer->config == &config; });
}

bool OfferService::WasOfferPurchased(std::string_view offerId) const
{
    const Offer* offer = GetOfferOrNull(offerId);
    return offer && offer->tracker->WasOfferPurchased();
}

bool OfferService::IsOfferDisabled(const std::string& offerId) const
{
    return _save.IsOfferDisabled(offerId);
}

void OfferService::DisableOffer(const std::string& offerId)
{
    _save.DisableOffer(offerId);
}

OffsetTime OfferService::GetLastTimeForceOfferShown(const std::string& offerId) const
{
    return _save.GetLastTimeForceOfferShown(offerId);
}

void OfferService::Enqueue(Offer& offer, OfferSource source)
{
    // One entry per offer, and the first source wins.
    if (std::ranges::count(_showQueue, &offer, &QueueData::offer) == 0)
        _showQueue.push_back({&offer, source});
}

bool OfferService::HasOffersForLevel(GameMode gameMode) const
{
    return std::ranges::any_of(_showQueue,
                               [=](const QueueData& entry) { return entry.offer->config.TargetGameMode == gameMode; });
}

void OfferService::ShowNextOffer(GameMode gameMode)
{
    // Takes the oldest entry for this mode; entries for other modes keep their place.
    const auto next = std::ranges::find(_showQueue, gameMode,
                                        [](const QueueData& entry) { return entry.offer->config.TargetGameMode; });
    if (next == _showQueue.end())
        return;
    // Copied, since the `erase` below would leave a reference dangling.
    const auto [offer, source] = *next;
    _showQueue.erase(next);
    // A bought offer uses up this call: its entry is gone, and nothing is shown in its stead.
    if (!offer->forceShow || offer->tracker->WasOfferPurchased())
        return;
    // Without this, conditions that still hold would queue the same popup again in the next frame.
    offer->forceShow->ResetConditions();
    Show(offer->config, nullptr, false, source);
}

void OfferService::ForceShowOffer(std::string_view offerId, bool isOpenByUser, OfferSource source)
{
    const OfferConfig& requested = GetConfig(offerId);
    // The checkers are made for this one question, so a condition that counts from its creation,
    // such as a cooldown, starts afresh. The first match wins, and the reroutes of the target
    // itself are not followed.
    for (const OfferReroute& reroute : requested.Reroutes)
        if (Make<OfferConditionsChecker>(requested.OfferID(), reroute.Conditions)->IsConditionFulfilled())
            return Show(GetConfig(reroute.TargetOfferId), &requested, isOpenByUser, source);
    Show(requested, nullptr, isOpenByUser, source);
}

void OfferService::ForceShowOffer(const OfferConfig& offerConfig, bool isOpenByUser, OfferSource source)
{
    Show(offerConfig, nullptr, isOpenByUser, source);
}

void OfferService::Show(const OfferConfig& offer, const OfferConfig* reroutedFrom, bool isOpenByUser,
                        OfferSource source)
{
    // After a reroute this is the target's id, so the save and the reports name the offer that is
    // shown, not the one asked for.
    const std::string id = offer.OfferID();
    _ui.Show<OfferPopupBase>(*this,
                             {offer.UIScreenType, offer.PopupTemplateLink, MultiScreenStrategy::ShowNowHideOthers},
                             [=, this, &offer](OfferPopupBase& popup) {
                                 // `reroutedFrom` is null unless a reroute led here. The time
                                 // written below feeds the force-show cooldown, which popups
                                 // opened by the player therefore do not restart.
                                 popup.BuildView(offer, reroutedFrom);
                                 if (!isOpenByUser)
                                     _save.SetLastTimeForceOfferShown(id, {Clock::UtcNow()});
                             });

    _analytics.TrackPopupOpen(id, isOpenByUser, source);
    // These two report it themselves.
    if (!Is<SoftOfferConfig>(offer) && !Is<ExpeditionResourceOfferConfig>(offer))
        _analytics.TrackOfferShown(id, source);
    _analytics.TrackScreen(id);
}

const OfferConfig& OfferService::GetConfig(std::string_view offerId) const
{
    // Searches the content, not `_offers`, so it also works before the level starts.
    return *GetEntry(
        _content.Offers, offerId, [](const auto& offer) { return offer->OfferID(); }, "Offers.Offers");
}

const OfferService::Offer* OfferService::GetOfferOrNull(std::string_view offerId) const
{
    const auto offer = std::ranges::find(_offers, offerId, &Offer::id);
    return offer == _offers.end() ? nullptr : offer->get();
}

const OfferService::Offer* OfferService::OfferOfProductOrNull(const std::string& productId) const
{
    // If several offers list the same product, the first in the order of the content gets the
    // report.
    for (const auto& offer : _offers)
        if (std::ranges::count(offer->tracker->GetAllProductIds(), productId) > 0)
            return offer.get();
    return nullptr;
}

} // namespace Game
