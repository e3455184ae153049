/*
 * Delivers what the shop has sold. The constructor collects the products it answers for, and
 * `Initialize` subscribes to the purchases, so nothing bought in the store is delivered before
 * that call. A finished purchase is checked against the collected ids, turned into the rewards
 * that are due, shown and then claimed. Goods that aren't paid for through the store skip those
 * checks.
 */
#include "Game/Economy/Shop/IAPShopService.h"

#include "Engine/Core/Log.h"
#include "Game/Data/Sections/BankContent.h"
#include "Game/Data/Sections/OffersContent.h"
#include "Game/Data/Sections/ProductsContent.h"
#include "Game/Data/Sections/ResourcesGetContent.h"
#include "Game/Economy/Hud/RewardClaimUIPresenter.h"
#include "Game/Economy/Inventory/InventoryService.h"
#include "Game/Economy/Purchases/PurchaseFlowService.h"
#include "Game/Economy/Shop/IAPShopPopupPresenter.h"

namespace Game {

IAPShopService::IAPShopService(InventoryService& inventory, PurchaseFlowService& purchases,
                               RewardClaimUIPresenter& rewardClaim, IAPShopPopupPresenter& shopPopup,
                               const BankContent& bank, const ProductsContent& products,
                               const ResourcesGetContent& resourcesGet, const OffersContent& offers)
    : _inventory(inventory),
      _purchases(purchases),
      _rewardClaim(rewardClaim),
      _shopPopup(shopPopup),
      _products(products)
{
    // Cards may name several products, or the same one as another source; the set keeps each id
    // once.
    for (const auto& card : bank.ShopCards)
        for (const std::string& id : card->GetIAPIds())
            _productIDs.insert(id);
    _productIDs.insert(resourcesGet.ProductID);
    for (const std::string& id : offers.ExpeditionResourceOffer.ExpeditionResourceOfferChain)
        _productIDs.insert(id);
}

void IAPShopService::Initialize()
{
    _purchases.OnPurchased().Subscribe(*this, [this](const PurchaseStatusInfo& info) { HandlePurchased(info); });
}

void IAPShopService::PurchaseIAP(const std::string& id, const std::string& placement)
{
    _purchases.TryPurchase(PurchaseRequestData::From(id, placement));
}

// The rewards are applied one by one without asking whether the item is owned, so the caller must
// have settled that.
void IAPShopService::PurchaseNonIAP(const std::vector<RewardItem>& rewards, std::string_view placement)
{
    Guarded("Showing what was bought", [&] { _rewardClaim.ShowRewardsScreen(rewards); });
    for (const RewardItem& reward : rewards)
        _inventory.ApplyItemChange(reward.ID(), reward.Value(), placement);
    _shopPopup.TryHidePopup();
}

void IAPShopService::HandlePurchased(const PurchaseStatusInfo& purchase)
{
    // `OnPurchased` also reports products that others hand out; claiming those here as well would
    // give them twice.
    if (!_productIDs.contains(purchase.ProductId))
        return;
    if (const std::vector<RewardInfo> rewards = RewardsDueFor(purchase); !rewards.empty()) {
        // First, for the popup notes the balances from which the counters will count up.
        Guarded("Showing what was bought", [&] { _rewardClaim.ShowRewardsScreen(rewards); });
        _inventory.ClaimRewards(rewards, "iap");
    }
    // The shop closes even if a restored purchase had nothing left to give.
    _shopPopup.TryHidePopup();
}

// Empty for an unknown product. Works on a copy, since a restored purchase may strike out some of
// the rewards.
std::vector<RewardInfo> IAPShopService::RewardsDueFor(const PurchaseStatusInfo& purchase) const
{
    const PurchaseProduct* product = _products.GetProductOrNull(purchase.ProductId);
    if (!product)
        return {};
    std::vector<RewardInfo> rewards = product->Rewards;
    if (purchase.Restored) {
        // Consumables are not given again on a restore. Of a product with 500 gems and a lasting
        // item, only the item remains.
        std::erase_if(rewards,
                      [](const RewardInfo& reward) { return reward.ProductType == Lumeno::LMProductType::Consumable; });
        // If all that remains is owned, nothing is due. If one of two lasting items is missing,
        // both stay in the list.
        if (std::ranges::all_of(rewards, [this](const RewardInfo& reward) { return _inventory.HasItem(reward.ID); }))
            rewards.clear();
    }
    return rewards;
}

} // namespace Game
