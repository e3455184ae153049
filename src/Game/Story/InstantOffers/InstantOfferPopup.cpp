/*
 * Dresses the popup for one reward and wires its two ways to pay. Both buttons end in the opener's
 * one handler, and differ in the word they hand it. The amount is rounded once, for the reward
 * cell and the ad's data alike.
 */
#include "Game/Story/InstantOffers/InstantOfferPopup.h"

#include "Engine/Core/Rounding.h"
#include "Engine/Scene/Template.h"
#include "Game/Data/Sections/AdsContent.h"
#include "Game/Data/Sections/InventoryContent.h"
#include "Game/Economy/Widgets/RewardItemCell.h"
#include "Game/Keys/InventoryItems.h"
#include "Game/ResourceMap/Shared_UI/RewardItemCellInstantOffer.h"
#include "Toolkit/HalvexTools/IntExtends.h"

namespace Game {

void InstantOfferPopup::BuildView(const Price& rewardPrice, const std::string& placement,
                                  const std::string& analyticsShortName, const ClaimHandler& onRewardClaimed)
{
    const InventoryItem& item = _inventoryContent->GetItem(rewardPrice.id);
    const int amount = RoundToInt(rewardPrice.value);
    BuildFrame();
    _rewardIcon->SetSprite(item.OfferInfo.IconLink.Path());
    _header->SetValue(item.OfferInfo.OfferNameLocalization);
    Instantiate<RewardItemCell>(*this, ResourceMap::Shared_UI::RewardItemCellInstantOffer, *_rewardRoot)
        ->BuildView(item.IconLink, IntExtends::ToFormatNumber(amount));

    // The same setting sizes goods other than money in
    // InstantOfferPopupService::CalculateRewardAmount, so price and contents move together.
    const Price gems{InventoryItems::Gem, static_cast<float>(_adsContent->SkipRewardAdsPriceInGems)};
    // The handler is captured by copy: the parameter is only a reference, and a tap comes after
    // this call has returned.
    _gemsButton->BuildView(
        gems, [onRewardClaimed] { onRewardClaimed("hard"); }, "instant_" + analyticsShortName);
    _rewardedButton->BuildView([onRewardClaimed] { onRewardClaimed("ad"); },
                               {placement, "ad_rewarded_instant_" + analyticsShortName, amount});
    OnShow();
}

} // namespace Game
