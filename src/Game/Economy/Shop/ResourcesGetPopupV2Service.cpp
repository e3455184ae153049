/*
 * Follows one product through its sale and reports each step to the analytics. StartLevel picks up
 * a running cooldown, reports the offer if it is open and subscribes to the tutorial and purchase
 * events. A purchase then either disables the offer for good or starts a cooldown, whose end
 * reports the offer again. The cooldown is not stored here: it is looked up among the timers by
 * its id, so that timer is the shared state behind IsOfferAvailable.
 */
#include "Game/Economy/Shop/ResourcesGetPopupV2Service.h"

#include "Game/Base/SaturatingMath.h"
#include "Game/Data/Sections/GeneralContent.h"
#include "Game/Data/Sections/ResourcesGetContent.h"
#include "Game/Economy/Purchases/PurchaseFlowService.h"
#include "Game/Economy/Shop/OfferAnalyticsService.h"
#include "Game/Economy/Shop/OfferService.h"
#include "Game/Keys/TutorialLines.h"
#include "Game/Services/Saves/TutorialSaveService.h"
#include "Game/Services/Timers/GameTimer.h"
#include "Game/Services/Timers/TimerService.h"

namespace Game {

ResourcesGetPopupV2Service::ResourcesGetPopupV2Service(const ResourcesGetContent& content,
                                                       const GeneralContent& general, OfferAnalyticsService& analytics,
                                                       OfferService& offers, TimerService& timers,
                                                       const PurchaseFlowService& purchases,
                                                       const TutorialSaveService& tutorial)
    : _content(content),
      _general(general),
      _analytics(analytics),
      _offers(offers),
      _timers(timers),
      _purchases(purchases),
      _tutorial(tutorial)
{
}

void ResourcesGetPopupV2Service::StartLevel()
{
    // Leaves before any subscription, so nothing is tracked and no cooldown starts while the
    // version is off.
    if (!_content.UseResourceGetPopupV2)
        return;
    // A cooldown may already be running when the level starts, and its end still has to be
    // reported.
    if (const auto cooldown = _timers.GetActiveTimerOrNull(CooldownTimerId))
        SubscribeCooldown(*cooldown);
    TryTrackOfferAvailable(true);
    // Covers a player who reaches that segment during this level; the call above reports nothing
    // for them, since the segment was not complete yet.
    _tutorial.OnTutorialSegmentCompleted().Subscribe(*this, [this](const std::string& segmentId) {
        if (segmentId == _general.NotEnoughTooltipVisibleAfter)
            TryTrackOfferAvailable(false);
    });
    FollowPurchases();
}

bool ResourcesGetPopupV2Service::IsOfferAvailable() const
{
    // Both must hold: disabling is the lasting stop, the timer the temporary one.
    return !_offers.IsOfferDisabled(_content.ProductID) && !_timers.GetActiveTimerOrNull(CooldownTimerId);
}

void ResourcesGetPopupV2Service::TryTrackOfferAvailable(bool isInit)
{
    // Before that segment nothing leads to the popup.
    if (IsOfferAvailable() &&
        _tutorial.IsTutorialSegmentCompleted(TutorialLines::Main, _general.NotEnoughTooltipVisibleAfter))
        _analytics.TrackOfferAvailable(_content.ProductID, isInit);
}

void ResourcesGetPopupV2Service::SubscribeCooldown(const GameTimer& cooldown)
{
    // The report checks IsOfferAvailable again, so the timer must no longer count as active when
    // it signals its completion. The subscription belongs to this one timer, which is why each new
    // cooldown has to come through here.
    cooldown.OnCompleted().Subscribe(*this, [this] { TryTrackOfferAvailable(false); });
}

void ResourcesGetPopupV2Service::FollowPurchases()
{
    // All three events cover every product in the game, so each handler first compares the id with
    // the one this service keeps.
    _purchases.OnPurchaseAttempt().Subscribe(*this, [this](const std::string& productId) {
        if (productId == _content.ProductID)
            _analytics.TrackOfferPurchaseAttempt(productId);
    });
    _purchases.OnPurchased().Subscribe(*this, [this](const PurchaseStatusInfo& purchase) {
        if (purchase.ProductId == _content.ProductID)
            HandlePurchased();
    });
    _purchases.OnPurchaseFailed().Subscribe(*this, [this](const PurchaseStatusInfo& purchase) {
        if (purchase.ProductId == _content.ProductID)
            _analytics.TrackOfferPurchaseFail(purchase.ProductId);
    });
}

// Reports the success and then that the offer is gone, before choosing how long it stays away.
void ResourcesGetPopupV2Service::HandlePurchased()
{
    _analytics.TrackOfferPurchaseSuccess(_content.ProductID);
    _analytics.TrackOfferPurchaseUnavailable(_content.ProductID, OfferAnalyticsService::Bought);
    // A negative number of minutes means that the product is sold once; no timer is made.
    if (_content.BuyHardCooldownMinutes < 0) {
        _offers.DisableOffer(_content.ProductID);
        return;
    }
    // Multiplied in 64 bits, since the seconds may not fit an int: 36,000,000 minutes are
    // 2,160,000,000 seconds, above the limit of 2,147,483,647.
    const int seconds = SaturateToInt(int64_t{_content.BuyHardCooldownMinutes} * 60);
    SubscribeCooldown(*_timers.CreateTimer(CooldownTimerId, seconds, TimerMode::ServerTime));
}

} // namespace Game
