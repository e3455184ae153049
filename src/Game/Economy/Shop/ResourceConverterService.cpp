/*
 * Converts between gems, ad videos and goods by way of lots: a lot is the number of units that an
 * item's gem cost pays for. Both calculations take the lot from LotSize, so they agree on the
 * rate.
 */
#include "Game/Economy/Shop/ResourceConverterService.h"

#include "Engine/Core/Rounding.h"
#include "Game/Data/Sections/AdsContent.h"
#include "Game/Data/Sections/InventoryContent.h"
#include "Game/Economy/Inventory/CostHistoryService.h"
#include "Game/Keys/InventoryItems.h"

#include <cmath>

namespace Game {

float ResourceConverterService::CostInGemsOf(std::string_view resourceID) const
{
    return _inventoryContent.GetItem(resourceID).CostInGems;
}

int ResourceConverterService::CalculateGemsAmount(std::string_view resourceID, float amount) const
{
    // With a lot of 200 and a cost of 3 gems, 500 units are 2.5 lots, or 7.5 gems, which becomes
    // 8.
    const float lots = amount / LotSize(resourceID, amount);
    return CeilToInt(CostInGemsOf(resourceID) * lots);
}

Price ResourceConverterService::CalculateAdReward(const Price& needed) const
{
    const float lots = static_cast<float>(_ads.SkipRewardAdsPriceInGems) / CostInGemsOf(needed.id);
    // The floor of 1 comes before the fraction is cut: 2.5 units give 2, and 0.4 gives 1, not 0.
    return {needed.id, std::trunc(std::max(lots * LotSize(needed.id, needed.value), 1.f))};
}

float ResourceConverterService::LotSize(std::string_view resourceID, float asked) const
{
    if (resourceID != InventoryItems::Dollar)
        return 1;
    const auto& highestPrices = _costHistory.MaxCostCurrencyReceivers();
    const auto highest = highestPrices.find(std::string(resourceID));
    // Without a recorded price the whole amount asked for is one lot. The minimum of 1 keeps
    // CalculateGemsAmount from dividing by zero.
    return highest != highestPrices.end() && highest->second > 0 ? highest->second : std::max(asked, 1.f);
}

} // namespace Game
