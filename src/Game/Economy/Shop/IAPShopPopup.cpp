/*
 * Builds the shop's list of cards from the bank's configs and scrolls to the one that was asked
 * for. `Initialize` goes through the configs in order; `PlaceCard` picks the view by the config's
 * type, and `AddCard` creates it and notes whether it is the target. The panel is then fitted to
 * the list, and the scrolling waits until the show animation has ended.
 */
#include "Game/Economy/Shop/IAPShopPopup.h"

#include "Engine/Animation/Tweens.h"
#include "Engine/Canvas/LayoutGroup.h"
#include "Engine/Scene/Template.h"
#include "Game/Data/Sections/BankContent.h"
#include "Game/Data/Sections/ProductsContent.h"
#include "Game/Economy/Inventory/InventoryService.h"
#include "Game/Economy/Shop/Cards/IAPShopCardViews.h"
#include "Game/Economy/Shop/OfferService.h"
#include "Game/Keys/InventoryItems.h"

namespace Game {

void IAPShopPopup::Initialize(const std::string& targetItemId, const std::string& placement)
{
    // Must be set before the cards are placed, since `AddCard` compares each one's item with it.
    _targetItemId = targetItemId;
    BuildFrame();
    for (const auto& card : _bank->ShopCards)
        PlaceCard(*card, placement);
    // Needs the height of the finished list, so it follows the last card.
    ShrinkToCards();
    OnShow();
}

void IAPShopPopup::ShrinkToCards()
{
    // With a scroll area 900 high and cards of 700, the panel loses 200. With cards of 1200 the
    // result is -300, so the panel keeps its size and the list scrolls.
    const float spare = _scroll->Object().GetComponent<RectTransform>().Size().y - _scroll->GetContent().Size().y;
    if (spare > 0)
        _panel->SetSizeDelta(_panel->SizeDelta() - Vector2(0, spare));
}

// Returns the view still unfilled, for the caller to build. If several cards sell the target item,
// the last one becomes the target.
template <class View>
View& IAPShopPopup::AddCard(const IAPShopCardConfigBase& cardConfig, std::string_view itemId)
{
    View& view = *Instantiate<View>(*this, cardConfig.CardTemplate(), _scroll->GetContent().Object());
    if (itemId == _targetItemId)
        _targetCard = view.Object();
    return view;
}

// A new type of card needs a branch here, or the shop throws while it is being built. Groups are
// placed without a test, while single products must pass `IsForSale`.
void IAPShopPopup::PlaceCard(const IAPShopCardConfigBase& cardConfig, const std::string& placement)
{
    if (const auto* gems = dynamic_cast<const IAPShopCardConfigGroupHard*>(&cardConfig)) {
        AddCard<IAPShopCardViewGroup>(cardConfig, InventoryItems::Gem)
            .BuildView("popup_shop_gems_head", placement, gems->NestedCards);
    } else if (const auto* money = dynamic_cast<const IAPShopCardConfigGroupSoft*>(&cardConfig)) {
        AddCard<IAPShopCardViewGroup>(cardConfig, InventoryItems::Dollar)
            .BuildView("popup_shop_soft_head", money->NestedCards);
    } else if (const auto* noAds = dynamic_cast<const IAPShopCardConfigNoAds*>(&cardConfig)) {
        if (IsForSale(InventoryItems::NoAds, noAds->ProductID))
            AddCard<IAPShopCardViewNoAds>(cardConfig, InventoryItems::NoAds).BuildView(*noAds, placement);
    } else if (const auto* booster = dynamic_cast<const IAPShopCardConfigToolBooster*>(&cardConfig)) {
        // The booster's item is the product's non-consumable reward, and owning that takes the
        // card out of the shop.
        const std::string& item =
            _products->GetProduct(booster->ProductID).GetReward(Lumeno::LMProductType::NonConsumable).ID;
        if (IsForSale(item, booster->ProductID))
            AddCard<IAPShopCardViewToolBooster>(cardConfig, item).BuildView(*booster, placement);
    } else {
        throw std::out_of_range("cardConfig: The shop has no card for " + cardConfig.Id());
    }
}

bool IAPShopPopup::IsForSale(std::string_view itemId, const std::string& productId) const
{
    return !_inventory->HasItem(itemId) && _offers->IsOfferAvailable(productId);
}

void IAPShopPopup::OnShowAnimationCompleted()
{
    PopupWithCounters::OnShowAnimationCompleted();
    // Emptying the field first means that the animation, should it complete again, doesn't scroll
    // a second time.
    if (const Ref<SceneObject> card = std::exchange(_targetCard, nullptr))
        ScrollToSection(*card);
}

void IAPShopPopup::ScrollToSection(const SceneObject& card)
{
    constexpr float ScrollSeconds = 0.75f;

    const SceneObject& list = _scroll->GetContent().Object();
    const auto& layout = list.GetComponent<VerticalLayout>();
    // Adds up the cards before the target. With a top padding of 20, a spacing of 10 and cards of
    // 300 and 200 before it, that is 20 + 300 + 10 + 200 = 530. The spacing right before the
    // target isn't counted, so it stays visible above the card. For the first card the sum is 0,
    // the top of the list.
    float above = 0;
    for (const SceneObject* other : list.Children()) {
        if (other == &card)
            break;
        above += (above == 0 ? layout.Padding().top : layout.Spacing()) + other->GetComponent<RectTransform>().Size().y;
    }
    // Capped at the scroll range, so a card near the end may come to rest below the top.
    Tweens::Between(*this, _scroll->Offset().y, std::min(above, _scroll->Range().y), ScrollSeconds, [this](float y) {
        _scroll->ScrollTo({0, y});
    }).SetEase(Ease::OutCubic);
}

} // namespace Game
