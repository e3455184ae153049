/*
 * Fixes the order in which an offer popup is built, and gives the concrete popups the wiring for
 * buying a product and for closing after the purchase.
 */
#include "Game/Economy/Shop/Offers/OfferPopupBase.h"

#include "Engine/Scene/SceneObject.h"
#include "Game/Economy/Purchases/PurchaseFlowService.h"
#include "Game/Economy/Widgets/OfferButtons.h"

namespace Game {

void OfferPopupBase::BuildView(const OfferConfig& offerConfig, const OfferConfig* reroutedFrom)
{
    // Set first, so that BuildContent can already ask ReroutedFrom.
    _reroutedFrom = reroutedFrom;
    BuildFrame();
    BuildContent(offerConfig);
    OnShow();
}

void OfferPopupBase::SellWith(Button& button, const std::string& productId)
{
    button.Object().GetComponent<IAPPriceLoader>().BuildView(productId);
    // The id is captured by value, because the click comes long after this call has returned.
    button.OnClick().Subscribe(
        *this, [this, productId] { _purchases->TryPurchase(PurchaseRequestData::From(productId, "popup")); });
}

void OfferPopupBase::CloseWhenPurchased(const std::string& productId)
{
    _purchases->OnPurchased().Subscribe(*this, [this, productId](const PurchaseStatusInfo& purchase) {
        // The event reports other products too, so they are filtered out here.
        if (purchase.ProductId == productId)
            Close(false);
    });
}

} // namespace Game
