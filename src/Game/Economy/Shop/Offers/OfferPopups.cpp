/*
 * Fills three offer popups with their content; the base calls each BuildContent once the frame is
 * built and before the popup shows. The no-ads and booster popups sell a single product and close
 * when it is bought. The money popup has no buy button of its own: it lists a cell for each pack
 * and watches the inventory instead.
 */
#include "Game/Economy/Shop/Offers/OfferPopups.h"

#include "Engine/Scene/Template.h"
#include "Game/Data/Sections/BankContent.h"
#include "Game/Data/Sections/InventoryContent.h"
#include "Game/Data/Sections/OfferConfig.h"
#include "Game/Data/Sections/ProductsContent.h"
#include "Game/Economy/Inventory/InventoryService.h"
#include "Game/Economy/Shop/Cards/IAPShopCardViewMini.h"
#include "Game/Economy/Widgets/RewardItemCell.h"
#include "Game/Keys/InventoryItems.h"

namespace Game {

void NoAdsOfferPopup::BuildContent(const OfferConfig& offerConfig)
{
    const std::string id = offerConfig.OfferID();
    const RewardItem gift =
        _inventoryContent->GetRewardItem(_products->GetProduct(id).GetReward(Lumeno::LMProductType::Consumable));
    _rewardIcon->SetSprite(gift.IconLink().Path());
    _rewardDescription->SetValue(gift.FormattedValue());
    _rewardName->SetValue(gift.Name());
    SellWith(*_buyButton, id);
    CloseWhenPurchased(id);
}

void ToolBoosterOfferPopup::BuildContent(const OfferConfig& offerConfig)
{
    // Casting to a reference throws std::bad_cast if the popup is opened with another kind of
    // offer.
    const auto& offer = dynamic_cast<const ToolBoosterOfferConfig&>(offerConfig);
    _title->SetValue(offer.LocalizedName);
    _illustration->SetSprite(offer.MainIllustration.Path());
    _description->SetValue(offer.LocalizedDescription);
    Instantiate<IRewardItemCell>(*this, offer.ToolCellTemplate, *_toolIconRoot)->BuildView({});
    // The button and the closing must use the same product id, or a purchase would leave the popup
    // open.
    SellWith(*_buyButton, offer.ProductID);
    CloseWhenPurchased(offer.ProductID);
}

void SoftOfferPopup::BuildContent(const OfferConfig&)
{
    // Takes the first group of this class; the packs of a later one would not be shown.
    const auto group = std::ranges::find_if(_bank->ShopCards, [](const auto& card) {
        return dynamic_cast<const IAPShopCardConfigGroupSoft*>(card.get()) != nullptr;
    });
    if (group == _bank->ShopCards.end())
        throw std::out_of_range("Bank.ShopCards has no IAPShopCardConfigGroupSoft for the offer of money.");

    int number = 0;
    // The search has already proved the class, so a static cast is enough. The cells are numbered
    // from 1, so the first pack gets "1".
    for (const auto& pack : static_cast<const IAPShopCardConfigGroupSoft&>(**group).NestedCards)
        Instantiate<IAPShopCardViewMiniSoft>(*this, _cellTemplate, *_cellsRoot)
            ->BuildView(pack, "soft_offer_popup", std::to_string(++number));

    // Reacts to a rise in money from whatever source, not just from these packs. Spending has a
    // negative change and leaves the popup open.
    _inventory->OnBalanceChanged().Subscribe(*this, [this](const InventoryChangeInfo& change) {
        if (change.ItemId == InventoryItems::Dollar && change.Change > 0)
            Close(false);
    });
}

} // namespace Game
