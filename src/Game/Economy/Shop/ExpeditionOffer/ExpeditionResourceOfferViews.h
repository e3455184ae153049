/*
 * Declares the widgets that show the expedition offer on the HUD and in popups. The popup wraps
 * the offer view, and the offer view creates the reward cells from a template; both reach the same
 * service by injection. The `Ref` fields must be set before a view is built, for the methods use
 * them unchecked. They are also named in `BOOST_DESCRIBE_CLASS`, so a field that is renamed must
 * be renamed there too; the injected ones are not listed.
 */
#pragma once

#include "Engine/Records/Decimal.h"
#include "Game/Economy/Shop/Offers/OfferPopupBase.h"
#include "Toolkit/AssetResources/AssetLink.h"

#include <memory>

namespace Engine {
class Image;
class Sprite;
class Template;
} // namespace Engine

namespace Game {

class ExpeditionResourceOfferService;
class GameTimer;
class IAPPriceLoader;
class LocalizedText;
class UITimerView;
struct ExpeditionResourceOfferConfig;
struct ProductsContent;

// Doesn't know the service, unlike the offer view: timer, discount and click handler all come from
// the caller.
class ExpeditionResourceOfferHudButton final : public Component {
public:
    // Whatever `onClick` captures must stay valid as long as the button can be clicked.
    void BuildView(const GameTimer& lifetime, Decimal discount, std::function<void()> onClick);

private:
    Ref<Button> _button;
    Ref<UITimerView> _timerView;
    Ref<LocalizedText> _discountText;
    BOOST_DESCRIBE_CLASS(ExpeditionResourceOfferHudButton, (Component), (), (), (_button, _timerView, _discountText))
};

// One good of the offer other than gems, which have a text of their own in the offer view.
class ExpeditionResourceRewardCell final : public Component {
public:
    void BuildView(const AssetLink<Sprite>& icon, std::string_view count);

private:
    Ref<Image> _icon;
    Ref<LocalizedText> _countText;
    BOOST_DESCRIBE_CLASS(ExpeditionResourceRewardCell, (Component), (), (), (_icon, _countText))
};

/// The running offer of expedition goods, for any popup that sells it: its time, discount, prices and goods, and the
/// button that buys it.
class ExpeditionResourceOfferView final : public Component {
public:
    // Call it once for an instance: a second call would add the reward cells again and subscribe
    // the buy button twice.
    void BuildView(const ExpeditionResourceOfferConfig& offer);

private:
    void BuildRewards(const std::string& productId);

    Ref<UITimerView> _timerView;
    Ref<LocalizedText> _discountText;
    Ref<IAPPriceLoader> _price;
    Ref<IAPPriceLoader> _oldPrice;
    /// Holds the text, and is hidden for an offer without gems.
    Ref<SceneObject> _gemRoot;
    Ref<LocalizedText> _gemAmountText;
    // Parent of the cells that `BuildRewards` creates.
    Ref<SceneObject> _rewardsRoot;
    std::shared_ptr<const Template> _rewardCellTemplate;
    Ref<Button> _buyButton;
    BOOST_DESCRIBE_CLASS(ExpeditionResourceOfferView, (Component), (), (),
                         (_timerView, _discountText, _price, _oldPrice, _gemRoot, _gemAmountText, _rewardsRoot,
                          _rewardCellTemplate, _buyButton))

    Inject<ExpeditionResourceOfferService> _service;
    Inject<const ProductsContent> _products;
    Inject<const InventoryContent> _inventoryContent;
};

// Adds to the offer view what a popup of its own needs: it closes after the purchase, and tells
// the service when the player closes it.
class ExpeditionResourceOfferPopup final : public OfferPopupBase {
private:
    void BuildContent(const OfferConfig& offerConfig) override;

    Ref<ExpeditionResourceOfferView> _offerView;
    BOOST_DESCRIBE_CLASS(ExpeditionResourceOfferPopup, (OfferPopupBase), (), (), (_offerView))

    Inject<ExpeditionResourceOfferService> _service;
};

} // namespace Game
