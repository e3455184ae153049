#include "Game/Economy/Shop/Converters/ResourcesGetBuyHard.h"

#include "Engine/Scene/SceneObject.h"
#include "Game/Data/Sections/ProductsContent.h"
#include "Game/Data/Sections/ResourcesGetContent.h"
#include "Game/Economy/Purchases/PurchaseFlowService.h"
#include "Game/Economy/Shop/IAPShopService.h"
#include "Game/Economy/Shop/OfferAnalyticsService.h"
#include "Game/Economy/Shop/ResourcesGetPopupV2Service.h"

namespace Game {

void ResourcesGetBuyHard::BuildView()
{
    const std::string& productId = _content->ProductID;
    _amountText->SetValue(std::to_string(_products->GetProduct(productId).Rewards.at(0).Value));
    _discountText->SetValue(_content->Discount.ToString());
    _priceLoader->BuildView(productId);
    _oldPriceLoader->BuildView(productId, _content->Discount);
    _buyButton->OnClick().Subscribe(*this,
                                    [this] { _shop->PurchaseIAP(_content->ProductID, "get_resources_buy_hard"); });
    _purchases->OnPurchased().Subscribe(*this, [this](const PurchaseStatusInfo& purchase) {
        if (purchase.ProductId == _content->ProductID)
            Hide();
    });
    if (_service->IsOfferAvailable())
        Show();
    else
        Hide();
}

void ResourcesGetBuyHard::Show()
{
    _isActive = true;
    Object().SetActive(true);
    _analytics->TrackOfferShown(_content->ProductID, OfferSource::PopupAlert);
}

void ResourcesGetBuyHard::Hide()
{
    _isActive = false;
    Object().SetActive(false);
}

} // namespace Game
