#include "Game/Economy/Shop/Converters/ResourcesGetPopupV3.h"

#include "Game/Data/Sections/OfferConfig.h"
#include "Game/Economy/Purchases/PurchaseFlowService.h"
#include "Game/Economy/Shop/ExpeditionOffer/ExpeditionResourceOfferService.h"
#include "Game/Economy/Shop/ExpeditionOffer/ExpeditionResourceOfferViews.h"
#include "Game/Services/Timers/GameTimer.h"

namespace Game {

void ResourcesGetPopupV3::BuildExtras()
{
    _closeButton->OnClick().Subscribe(*this, [this] { _offerService->HandleConverterClosed(); });
    BuildOffer();
}

// An offer that runs out, while the popup waits or is open, can't be bought any more. The rows can.
void ResourcesGetPopupV3::BuildOffer()
{
    const ExpeditionResourceOfferConfig* offer = _offerService->ActiveOffer();
    const std::shared_ptr<GameTimer> lifetime = _offerService->LifetimeTimer();
    if (!offer || !lifetime) {
        _offerView->Object().SetActive(false);
        return;
    }
    _offerView->BuildView(*offer);
    OnClose().Subscribe(*_offerService, [&offers = *_offerService, offer] { offers.HandleConverterGone(*offer); });
    lifetime->OnCompleted().Subscribe(*this, [this] { _offerView->Object().SetActive(false); });
    _purchases->OnPurchased().Subscribe(*this, [this, offer](const PurchaseStatusInfo& purchase) {
        if (purchase.ProductId == offer->ProductID)
            Close(false);
    });
    _offerService->TrackActiveOfferShown();
}

} // namespace Game
