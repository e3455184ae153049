/*
 * Fills the cards that sell workers. The shared base sets the header, pictures, price and stat
 * lines; the small card adds its locked, available and bought looks, and the main card its
 * discount. A click on the purchase button hands the product to `PurchaseFlowService`, and the
 * cards themselves grant nothing.
 */
#include "Game/Prison/Workers/Offers/GroupWorkersOfferPopupSlots.h"

#include "Engine/Scene/Template.h"
#include "Game/Economy/Purchases/PurchaseFlowService.h"
#include "Game/ResourceMap/Shared_UI/GroupWorkersStat_SingleLine.h"
#include "Game/ResourceMap/Shared_UI/GroupWorkersStat_TwoLines.h"

namespace Game {

using ResourceMap::Shared_UI::GroupWorkersStat_SingleLine;
using ResourceMap::Shared_UI::GroupWorkersStat_TwoLines;

void GroupWorkersOfferPopupSlot::BuildCard(std::string_view header, const AssetSpriteInAtlasLink& icon,
                                           const std::string& productId)
{
    _header->SetValue(header);
    for (const Ref<Image>& image : _icons)
        image->SetSprite(icon.Path());
    _purchaseButton->Object().GetComponent<IAPPriceLoader>().BuildView(productId);
    // The product id is captured by value, so a later click does not depend on the caller's
    // string.
    _purchaseButton->OnClick().Subscribe(
        *this, [this, productId] { _purchases->TryPurchase(PurchaseRequestData::From(productId, "offer_popup")); });
}

void GroupWorkersOfferPopupSlot::AddStats(const std::vector<OfferSlotStat>& stats, const WorkersLevel* level,
                                          const AssetLink<Template>& line)
{
    for (const OfferSlotStat& stat : stats) {
        // Without a level, only a `CustomValue` can be told, as it stands in the stat itself. For
        // the others the line is still made, with an empty value.
        const std::string value = level                                ? stat.ResolveValue(*level)
                                  : stat.Mode == UseValue::CustomValue ? stat.Value
                                                                       : "";
        Instantiate<LocalizedText>(*this, line, *_statsRoot)->SetValue(stat.LocalizationKey, {value});
    }
}

void GroupWorkersOfferPopupSlotSmall::BuildView(const OfferSlotInfoSmall& slotInfo, const WorkersLevel* level,
                                                OfferSlotState state, std::function<void()> onLockedSlotClick)
{
    BuildCard(slotInfo.SlotName, slotInfo.IconLink, slotInfo.ProductID);
    AddStats(slotInfo.Stats, level, GroupWorkersStat_SingleLine);
    _lockedRootButton->OnClick().Subscribe(*this, std::move(onLockedSlotClick));
    UpdateRoots(state);
}

void GroupWorkersOfferPopupSlotSmall::UpdateRoots(OfferSlotState state)
{
    // A locked card keeps its available root on, beneath or beside the locked one, with the
    // purchase button disabled. So `Locked` gives locked and available, `Available` just
    // available, and `Bought` just bought.
    _lockedRoot->SetActive(state == OfferSlotState::Locked);
    _availableRoot->SetActive(state != OfferSlotState::Bought);
    _boughtRoot->SetActive(state == OfferSlotState::Bought);
    _purchaseButton->SetInteractable(state == OfferSlotState::Available);
}

void GroupWorkersOfferPopupSlotSmall::SetHeadCount(int count)
{
    // The count drops by one with each picture. With 2 and three pictures the tests are 2 > 0, 1 >
    // 0 and 0 > 0, so the third is hidden. Zero hides them all, and a count above the number of
    // pictures shows them all.
    for (const Ref<Image>& icon : _icons)
        icon->Object().SetActive(count-- > 0);
}

void GroupWorkersOfferPopupSlotMain::BuildView(const OfferSlotInfoBig& slotInfo, const WorkersLevel* level)
{
    BuildCard(slotInfo.Header, slotInfo.IconLink, slotInfo.ProductID);
    // A lone stat gets the template with two lines; several get a single line each.
    AddStats(slotInfo.Stats, level,
             slotInfo.Stats.size() == 1 ? GroupWorkersStat_TwoLines : GroupWorkersStat_SingleLine);
    _priceBeforeDiscount->BuildView(slotInfo.ProductID, slotInfo.Discount);
    _discountText->SetValue(slotInfo.Discount.ToString());
}

} // namespace Game
