#pragma once

#include "Game/Data/Values/CarryType.h"
#include "Game/Data/Values/InventoryItem.h"
#include "Game/Data/Values/RewardInfo.h"
#include "Game/Data/Values/RewardItem.h"
#include "Toolkit/AssetResources/AssetLink.h"

#include <boost/describe.hpp>

#include <string>
#include <string_view>
#include <tuple>
#include <vector>

namespace Game {

struct CarryItem {
    Game::CarryType CarryType = Game::CarryType::ShowerRobe;
    AssetLink<Sprite> SpriteLink;
    /// What is held in the hands and lies on shelves.
    AssetLink<Template> TemplateLink;

    /// The name of its type: "Towel".
    std::string CarryId() const;
};
BOOST_DESCRIBE_STRUCT(CarryItem, (), (CarryType, SpriteLink, TemplateLink))

/// The section "Inventory": all that the player can own or carry. Code names the ids through `InventoryItems`.
struct InventoryContent {
    std::vector<InventoryItem> Items;
    std::vector<CarryItem> CarryItems;
    /// Item ids, in the order of the counters in the HUD and in popups.
    std::vector<std::string> ItemsCounterSorting;
    /// Item ids, in the order of the rewards in the popups of expeditions.
    std::vector<std::string> ItemsExpeditionSorting;

    /// Both orders under one heading, for a tool that edits the section.
    auto CounterSorting() { return std::tie(ItemsCounterSorting, ItemsExpeditionSorting); }

    /// Null for an unknown id. All other lookups throw.
    const InventoryItem* GetItemInfo(std::string_view item) const;
    const InventoryItem& GetItem(std::string_view item) const;

    InventoryType GetRewardType(std::string_view item) const;
    std::vector<std::string> GetRewardsIdsByType(InventoryType type) const;
    RewardItem GetRewardItem(const RewardInfo& rewardInfo) const;
    bool IsItemShownInCounters(std::string_view id) const;

    const CarryItem& GetCarryItem(CarryType carryType) const;
    const CarryItem& GetCarryItem(std::string_view carryId) const;
};
BOOST_DESCRIBE_STRUCT(InventoryContent, (), (Items, CarryItems, ItemsCounterSorting, ItemsExpeditionSorting))

} // namespace Game
