/*
 * Sends the events in an offer's life to Lumeno and keeps in the save what later events must
 * repeat. The reports on activation, showing and purchase meet in `Send`, which adds the gems that
 * the product pays out and the analytics context. `TrackOfferShown` stores the source of the
 * showing, and the purchase events read it back, so a showing has to be reported before the
 * purchase that follows from it. The activation count is raised here too, and `OfferService` reads
 * it at the next start.
 */
#include "Game/Economy/Shop/OfferAnalyticsService.h"

#include "Engine/Records/Json.h"
#include "Game/Base/Lookup.h"
#include "Game/Base/SaturatingMath.h"
#include "Game/Data/Sections/ProductsContent.h"
#include "Game/Economy/Shop/OfferSaveService.h"
#include "Game/Keys/InventoryItems.h"
#include "Game/Services/Analytics/AnalyticsContextService.h"
#include "Game/Services/Screens/UIService.h"
#include "Lumeno/Lumeno.h"

namespace Game {

// `BOOST_DESCRIBE_STRUCT` lists the members by hand, so a new member has to be added there too
// before reflection can see it.
struct PopupOpenJson {
    std::string ProductId;
    std::string Source;
};
BOOST_DESCRIBE_STRUCT(PopupOpenJson, (), (ProductId, Source))

OfferAnalyticsService::OfferAnalyticsService(AnalyticsContextService& analyticsContext, const ProductsContent& products,
                                             const UIService& ui, OfferSaveService& save)
    : _analyticsContext(analyticsContext), _products(products), _ui(ui), _save(save)
{
}

void OfferAnalyticsService::TrackOfferAvailable(const std::string& offerId, bool isInit, int durationMinutes)
{
    Send("offer_available", offerId, isInit ? 1 : 0, durationMinutes);
    // A mode that begins anew does not raise the count. `OfferService` takes a count above 0 as
    // proof that the offer was active before.
    if (!isInit)
        _save.SetOfferActivatedTimes(offerId, SaturatingAdd(_save.GetOfferActivatedTimes(offerId), 1));
}

void OfferAnalyticsService::TrackOfferPurchaseUnavailable(const std::string& offerId, int reason)
{
    // Goes past `Send`: the reason takes the number's place, and no gem income is looked up.
    Lumeno::trackTagEvent("offer_unavailable", offerId, reason, 0, offerId, _analyticsContext.Json());
}

void OfferAnalyticsService::TrackPopupOpen(const std::string& offerId, bool isOpenByUser, OfferSource source)
{
    // An offer that was active from the start is reported with `isInit` and never counted, so its
    // count can still be 0 here. It is then sent as 1.
    Lumeno::trackEvent("popup_open", isOpenByUser ? 0 : 1, std::max(1, _save.GetOfferActivatedTimes(offerId)),
                       ToJson(PopupOpenJson{offerId, std::string(EnumName(source))}), _analyticsContext.Json());
}

void OfferAnalyticsService::TrackOfferShown(const std::string& offerId, OfferSource source, int remainingMinutes)
{
    // Must come before the report, which reads the source back from the save.
    _save.SetLastOfferUnlockedSource(offerId, source);
    SendWithLastSource("offer_shown", offerId, remainingMinutes);
}

void OfferAnalyticsService::TrackScreen(const std::string& offerId)
{
    Lumeno::trackScreen(offerId + "_popup");
}

void OfferAnalyticsService::TrackOfferPurchaseAttempt(const std::string& offerId, int remainingMinutes)
{
    // An open or queued shop takes the credit. An offer shown by `PopupAlert` and then bought with
    // the shop open reports `Shop` here, and again on success or failure, since the stored source
    // is overwritten.
    if (_ui.HasOpenedOrQueuedScreen(UIScreenType::IAPShopPopup))
        _save.SetLastOfferUnlockedSource(offerId, OfferSource::Shop);
    SendWithLastSource("offer_purchase_attempt", offerId, remainingMinutes);
}

void OfferAnalyticsService::TrackOfferPurchaseSuccess(const std::string& offerId, int remainingMinutes)
{
    SendWithLastSource("offer_purchase_success", offerId, remainingMinutes);
}

void OfferAnalyticsService::TrackOfferPurchaseFail(const std::string& offerId, int remainingMinutes)
{
    SendWithLastSource("offer_purchase_fail", offerId, remainingMinutes);
}

void OfferAnalyticsService::Send(std::string_view event, const std::string& offerId, int number, int minutes)
{
    Lumeno::trackTagEvent(event, offerId, number, minutes, HardIncomeOf(offerId), offerId, _analyticsContext.Json());
}

void OfferAnalyticsService::SendWithLastSource(std::string_view event, const std::string& offerId, int minutes)
{
    // Sends the number behind the enum value, so reordering `OfferSource` would change what the
    // events mean.
    Send(event, offerId, static_cast<int>(_save.GetLastOfferUnlockedSource(offerId)), minutes);
}

int OfferAnalyticsService::HardIncomeOf(const std::string& offerId) const
{
    const PurchaseProduct* product = _products.GetProductOrNull(offerId);
    // Income is 0 for an id without a product and for a product without gems.
    const RewardInfo* gems =
        product ? FindEntryOrNull(product->Rewards, InventoryItems::Gem, &RewardInfo::ID) : nullptr;
    return gems ? gems->Value : 0;
}

} // namespace Game
