/*
 * Lets the player choose between ads and the offer to remove them, after the first attempt at an
 * interstitial. The constructor finds that offer and waits for the attempt, whose placement it
 * notes. `ShowScreenAsync` then shows the choice, waits until it and the offer it may lead to are
 * gone, and shows the ad unless the player now owns the removal. Meanwhile it holds two blocks, on
 * the offer's own appearance and on interstitials, which end at different times.
 */
#include "Game/Economy/Shop/NoAdsChooseService.h"

#include "Engine/Core/Waits.h"
#include "Game/Base/BlockerService.h"
#include "Game/Base/Guard.h"
#include "Game/Data/Sections/OffersContent.h"
#include "Game/Economy/Ads/AdsManagerService.h"
#include "Game/Economy/Inventory/InventoryService.h"
#include "Game/Economy/Shop/OfferService.h"
#include "Game/Economy/Shop/Offers/NoAdsChoosePopup.h"
#include "Game/Keys/InventoryItems.h"
#include "Game/ResourceMap/Shared_UI/NoAdsChoosePopup.h"
#include "Game/Services/Screens/UIService.h"

namespace Game {
namespace {

// Runs in the constructor, so content with no such offer, or with two, stops the service from
// being created. The result refers into `content`, which must outlive the service.
const OfferConfig& NoAdsOfferOf(const OffersContent& content)
{
    const auto isIt = [](const std::shared_ptr<OfferConfig>& offer) {
        return dynamic_cast<const NoAdsOfferConfig*>(offer.get()) &&
               !offer->ActiveConditions.HasAlwaysLockedCondition();
    };
    if (std::ranges::count_if(content.Offers, isIt) != 1)
        throw std::invalid_argument("Offers: There must be exactly one NoAdsOfferConfig that is not always locked.");
    return **std::ranges::find_if(content.Offers, isIt);
}

} // namespace

NoAdsChooseService::NoAdsChooseService(UIService& ui, AdsManagerService& ads, BlockerService& blockers,
                                       OfferService& offers, const OffersContent& offersContent,
                                       const InventoryService& inventory)
    : _ui(ui),
      _ads(ads),
      _blockers(blockers),
      _offers(offers),
      _inventory(inventory),
      _noAdsOffer(NoAdsOfferOf(offersContent))
{
    _ads.OnFirstInterstitialAttempt().SubscribeOnce(*this,
                                                    [this](const std::string& placement) { _placement = placement; });
}

Task<> NoAdsChooseService::ShowScreenAsync(CancellationToken token)
{
    // Throws `std::bad_optional_access` if no attempt has been noted. The placement is used up
    // here, and the subscription fires once, so this method can't run through twice.
    const std::string placement = std::exchange(_placement, std::nullopt).value();

    _offers.BlockOfferShowByCondition(_noAdsOffer.OfferID());
    const Guard offerBlock = MakeGuard(_offers, [this] { _offers.UnblockOfferShowByCondition(_noAdsOffer.OfferID()); });
    _blockers.Block(Blocker::Interstitial, BlockerId);
    Guard adsBlock = MakeGuard(*this, [this] { _blockers.Unblock(Blocker::Interstitial, BlockerId); });

    ShowChoice();
    co_await SeeThrough(UIScreenType::NoAdsChoosePopup, token);
    // Returns at once if the player didn't choose the offer, as its screen is then neither open
    // nor queued.
    co_await SeeThrough(_noAdsOffer.UIScreenType, token);
    // Released by hand before the end of the scope, or our own block would still stand when the ad
    // is shown below.
    adsBlock.Reset();

    if (_inventory.HasItem(InventoryItems::NoAds))
        co_return;
    _ads.ShowInterstitial(placement);
    // That ad activates the offer, which the player has only just turned down.
    co_await NextValue(_offers.OffersUpdateTick());
}

void NoAdsChooseService::ShowChoice()
{
    _ui.Show<NoAdsChoosePopup>(*this, {UIScreenType::NoAdsChoosePopup, ResourceMap::Shared_UI::NoAdsChoosePopup},
                               [this](NoAdsChoosePopup& popup) {
                                   popup.BuildView([this](PopupCloseResult result) {
                                       // Other results open nothing, and the wait for the offer's
                                       // screen then ends immediately.
                                       if (result == PopupCloseResult::ShowNoAdsOffer)
                                           _offers.ForceShowOffer(_noAdsOffer, false, OfferSource::NoAdsChoosePopup);
                                   });
                                   _ads.SetAdsChoosePopupShown();
                               });
}

/// Until it is neither open nor queued. The dispatcher, who else empties the queue, waits for us meanwhile.
Task<> NoAdsChooseService::SeeThrough(UIScreenType screen, CancellationToken)
{
    // Looks again after each frame. A screen that is still queued is pushed forward here,
    // otherwise the loop could wait for it forever.
    while (_ui.HasOpenedOrQueuedScreen(screen)) {
        co_await NextFrame();
        if (_ui.HasQueuedScreen(screen))
            _ui.TryShowScreensFromQueue();
    }
}

} // namespace Game
