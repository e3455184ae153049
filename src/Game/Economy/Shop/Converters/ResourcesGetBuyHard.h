#pragma once

#include "Game/Economy/Widgets/OfferButtons.h"

namespace Game {

class IAPShopService;
class OfferAnalyticsService;
class PurchaseFlowService;
class ResourcesGetPopupV2Service;
struct ProductsContent;
struct ResourcesGetContent;

/// The pack of gems below the rows. It is gone once it is bought, and during its pause.
class ResourcesGetBuyHard final : public Component {
public:
    void BuildView();
    bool IsActive() const { return _isActive; }

private:
    void Show();
    void Hide();

    Ref<LocalizedText> _amountText;
    Ref<LocalizedText> _discountText;
    Ref<Button> _buyButton;
    Ref<IAPPriceLoader> _priceLoader;
    Ref<IAPPriceLoader> _oldPriceLoader;

    Inject<const ResourcesGetContent> _content;
    Inject<const ProductsContent> _products;
    Inject<IAPShopService> _shop;
    Inject<PurchaseFlowService> _purchases;
    Inject<OfferAnalyticsService> _analytics;
    Inject<ResourcesGetPopupV2Service> _service;
    bool _isActive = false;

    BOOST_DESCRIBE_CLASS(ResourcesGetBuyHard, (Component), (), (),
                         (_amountText, _discountText, _buyButton, _priceLoader, _oldPriceLoader))
};

} // namespace Game
