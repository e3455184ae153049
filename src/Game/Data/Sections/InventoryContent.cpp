/*
 * Answers questions about the items and carried things of one inventory section by searching its
 * lists anew on every call. Questions about an item's type or reward go through GetItem, so an
 * unknown id throws there and no caller gets a default.
 */
#include "Game/Data/Sections/InventoryContent.h"

#include "Game/Base/Lookup.h"

namespace Game {

std::string CarryItem::CarryId() const
{
    return EnumName(CarryType);
}

const InventoryItem* InventoryContent::GetItemInfo(std::string_view item) const
{
    return FindEntryOrNull(Items, item, &InventoryItem::ItemId);
}

const InventoryItem& InventoryContent::GetItem(std::string_view item) const
{
    return GetEntry(Items, item, &InventoryItem::ItemId, "Inventory.Items");
}

InventoryType InventoryContent::GetRewardType(std::string_view item) const
{
    return GetItem(item).Type;
}

// Ids keep the order of Items, and the result is empty when no item has the type.
std::vector<std::string> InventoryContent::GetRewardsIdsByType(InventoryType type) const
{
    std::vector<std::string> ids;
    for (const InventoryItem& item : Items)
        if (item.Type == type)
            ids.push_back(item.ItemId);
    return ids;
}

RewardItem InventoryContent::GetRewardItem(const RewardInfo& rewardInfo) const
{
    return {rewardInfo, GetItem(rewardInfo.ID)};
}

// An unknown id throws instead of giving false.
bool InventoryContent::IsItemShownInCounters(std::string_view id) const
{
    const InventoryType type = GetRewardType(id);
    return type == InventoryType::Currency || type == InventoryType::Resource;
}

const CarryItem& InventoryContent::GetCarryItem(CarryType carryType) const
{
    return GetEntry(CarryItems, carryType, &CarryItem::CarryType, "Inventory.CarryItems");
}

// Matches the computed type name, so renaming an enumerator changes the accepted id.
const CarryItem& InventoryContent::GetCarryItem(std::string_view carryId) const
{
    return GetEntry(CarryItems, carryId, &CarryItem::CarryId, "Inventory.CarryItems");
}

} // namespace Game
