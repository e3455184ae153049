/*
 * Fills the widgets of the expedition offer from its config. The popup passes the config to the
 * offer view, which sets time, discount and prices and then looks up the product to lay out its
 * rewards. Clicks go the other way, to the service that runs the chain, while the HUD button
 * passes its click to the handler it was given.
 */
#include "Game/Economy/Shop/ExpeditionOffer/ExpeditionResourceOfferViews.h"

#include "Engine/Canvas/Button.h"
#include "Engine/Canvas/Image.h"
#include "Engine/Scene/Template.h"
#include "Game/Data/Sections/InventoryContent.h"
#include "Game/Data/Sections/OfferConfig.h"
#include "Game/Data/Sections/ProductsContent.h"
#include "Game/Economy/Shop/ExpeditionOffer/ExpeditionResourceOfferService.h"
#include "Game/Economy/Widgets/OfferButtons.h"
#include "Game/Economy/Widgets/UITimerView.h"
#include "Game/Keys/InventoryItems.h"
#include "Game/Services/Screens/LocalizedText.h"
#include "Toolkit/HalvexTools/IntExtends.h"

namespace Game {

void ExpeditionResourceOfferHudButton::BuildView(const GameTimer& lifetime, Decimal discount,
                                                 std::function<void()> onClick)
{
    _button->OnClick().Subscribe(*this, std::move(onClick));
    _timerView->BuildView(lifetime);
    _discountText->SetValue(discount.ToString());
}

void ExpeditionResourceRewardCell::BuildView(const AssetLink<Sprite>& icon, std::string_view count)
{
    _icon->SetSprite(icon.Path());
    _countText->SetValue(count);
}

void ExpeditionResourceOfferView::BuildView(const ExpeditionResourceOfferConfig& offer)
{
    // Without a running lifetime there is no timer to follow, so the display is set to zero.
    if (const std::shared_ptr<GameTimer> lifetime = _service->LifetimeTimer())
        _timerView->BuildView(*lifetime);
    else
        _timerView->UpdateTimerUi(0);
    _discountText->SetValue(offer.Discount.ToString());
    _price->BuildView(offer.ProductID);
    _oldPrice->BuildView(offer.ProductID, offer.Discount);
    BuildRewards(offer.ProductID);
    // No product goes along: the service knows which offer is current.
    _buyButton->OnClick().Subscribe(*this, [this] { _service->RequestPurchase(); });
}

void ExpeditionResourceOfferView::BuildRewards(const std::string& productId)
{
    // Hidden until a gem reward turns up in the loop. A product with 500 gems and two other goods
    // shows the gem text and two cells.
    _gemRoot->SetActive(false);
    for (const RewardInfo& reward : _products->GetProduct(productId).Rewards) {
        const std::string amount = IntExtends::ToFormatNumber(static_cast<float>(reward.Value));
        if (reward.ID == InventoryItems::Gem) {
            _gemRoot->SetActive(true);
            _gemAmountText->SetValue(amount);
        } else {
            Instantiate<ExpeditionResourceRewardCell>(*this, _rewardCellTemplate, *_rewardsRoot)
                ->BuildView(_inventoryContent->GetItem(reward.ID).IconLink, amount);
        }
    }
}

void ExpeditionResourceOfferPopup::BuildContent(const OfferConfig& offerConfig)
{
    // Throws `std::bad_cast` for a config of another type, so this popup must be opened with the
    // expedition offer.
    const auto& offer = dynamic_cast<const ExpeditionResourceOfferConfig&>(offerConfig);
    _offerView->BuildView(offer);
    CloseWhenPurchased(offer.ProductID);
    _closeButton->OnClick().Subscribe(*this, [this] { _service->HandleOfferClosed(); });
}

} // namespace Game
