#pragma once

#include "Game/Data/Values/Price.h"

#include <string_view>

namespace Game {

class CostHistoryService;
struct AdsContent;
struct InventoryContent;

/// The rates between gems, videos and goods. Money is priced by the dearest pay spot so far, so it gets cheaper as the
/// prison grows.
class ResourceConverterService final {
public:
    ResourceConverterService(const CostHistoryService& costHistory, const InventoryContent& inventoryContent,
                             const AdsContent& ads)
        : _costHistory(costHistory), _inventoryContent(inventoryContent), _ads(ads)
    {
    }

    /// Of one unit; for money, of the dearest pay spot. 0 for what can't be bought. Throws for an unknown item.
    float CostInGemsOf(std::string_view resourceID) const;

    /// Rounded up.
    int CalculateGemsAmount(std::string_view resourceID, float amount) const;

    /// What one video brings of that item: at least one unit, and perhaps more than is needed.
    Price CalculateAdReward(const Price& needed) const;

private:
    /// How many units `CostInGemsOf` buys.
    float LotSize(std::string_view resourceID, float asked) const;

    const CostHistoryService& _costHistory;
    const InventoryContent& _inventoryContent;
    const AdsContent& _ads;
};

} // namespace Game
