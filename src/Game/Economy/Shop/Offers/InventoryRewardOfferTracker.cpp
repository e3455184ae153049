/*
 * Looks up the offer's product once, in the constructor, and keeps its non-consumable reward for
 * the purchase check.
 */
#include "Game/Economy/Shop/Offers/InventoryRewardOfferTracker.h"

#include "Game/Data/Sections/ProductsContent.h"
#include "Game/Economy/Inventory/InventoryService.h"

namespace Game {

InventoryRewardOfferTracker::InventoryRewardOfferTracker(const OfferConfig& config) : BaseOfferTracker(config)
{
    if (const PurchaseProduct* product = _products->GetProductOrNull(config.OfferID()))
        _lastingReward = product->GetRewardOrNull(Lumeno::LMProductType::NonConsumable);
    RecheckOn(_inventory->OnBalanceChanged());
}

bool InventoryRewardOfferTracker::WasOfferPurchased() const
{
    // With no product or no such reward the pointer is null, and the inventory is not asked.
    return _lastingReward && _inventory->WasItemEverReceived(_lastingReward->ID);
}

} // namespace Game
