/*
 * Declares the popups for the no-ads, booster and money offers. Each overrides only BuildContent,
 * which the base's BuildView calls, so callers open them all in the same way. The Ref members are
 * the parts of the view that BuildContent fills; the Inject members are where it reads its data.
 */
#pragma once

#include "Engine/Canvas/Image.h"
#include "Game/Economy/Shop/Offers/OfferPopupBase.h"
#include "Game/Services/Screens/LocalizedText.h"

namespace Engine {
class Template;
}

namespace Game {

class InventoryService;
struct BankContent;
struct ProductsContent;

/// Sells an end to ads, and shows the gift that comes with it.
class NoAdsOfferPopup final : public OfferPopupBase {
    void BuildContent(const OfferConfig& offerConfig) override;

    Ref<Button> _buyButton;
    Ref<Image> _rewardIcon;
    Ref<LocalizedText> _rewardDescription;
    Ref<LocalizedText> _rewardName;
    Inject<const ProductsContent> _products;

    BOOST_DESCRIBE_CLASS(NoAdsOfferPopup, (OfferPopupBase), (), (),
                         (_buyButton, _rewardIcon, _rewardDescription, _rewardName))
};

/// Sells a booster for good.
class ToolBoosterOfferPopup final : public OfferPopupBase {
    void BuildContent(const OfferConfig& offerConfig) override;

    Ref<Button> _buyButton;
    Ref<Image> _illustration;
    Ref<LocalizedText> _title;
    Ref<LocalizedText> _description;
    // The parent of the reward cell, which is made from the template that the offer's config
    // names.
    Ref<SceneObject> _toolIconRoot;

    BOOST_DESCRIBE_CLASS(ToolBoosterOfferPopup, (OfferPopupBase), (), (),
                         (_buyButton, _illustration, _title, _description, _toolIconRoot))
};

/// Shows the shop's packs of money, until some money arrives.
class SoftOfferPopup final : public OfferPopupBase {
    void BuildContent(const OfferConfig& offerConfig) override;

    // Instantiated once for each pack, under _cellsRoot.
    std::shared_ptr<const Template> _cellTemplate;
    Ref<SceneObject> _cellsRoot;
    Inject<const BankContent> _bank;
    // Watched for incoming money, which closes the popup.
    Inject<InventoryService> _inventory;

    BOOST_DESCRIBE_CLASS(SoftOfferPopup, (OfferPopupBase), (), (), (_cellTemplate, _cellsRoot))
};

} // namespace Game
