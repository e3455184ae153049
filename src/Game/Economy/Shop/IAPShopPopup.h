#pragma once

#include "Engine/Canvas/ScrollArea.h"
#include "Game/Economy/Hud/PopupWithCounters.h"

namespace Game {

class InventoryService;
class OfferService;
struct BankContent;
struct IAPShopCardConfigBase;
struct ProductsContent;

/// The cards of the section "Bank" in one list. What is owned, or not on offer, is left out.
class IAPShopPopup final : public PopupWithCounters {
public:
    /// Once it is shown, it scrolls to the card that sells the item, if it has one.
    void Initialize(const std::string& targetItemId, const std::string& placement);

private:
    void PlaceCard(const IAPShopCardConfigBase& cardConfig, const std::string& placement);

    template <class View>
    View& AddCard(const IAPShopCardConfigBase& cardConfig, std::string_view itemId);

    void ShrinkToCards();
    bool IsForSale(std::string_view itemId, const std::string& productId) const;
    void OnShowAnimationCompleted() override;
    void ScrollToSection(const SceneObject& card);

    Ref<RectTransform> _panel;
    Ref<ScrollArea> _scroll;

    Inject<const BankContent> _bank;
    Inject<const ProductsContent> _products;
    Inject<InventoryService> _inventory;
    Inject<OfferService> _offers;

    std::string _targetItemId;
    /// Until it has been scrolled to.
    Ref<SceneObject> _targetCard;

    BOOST_DESCRIBE_CLASS(IAPShopPopup, (PopupWithCounters), (), (), (_panel, _scroll))
};

} // namespace Game
