#pragma once

#include "Game/Base/Prelude.h"
#include "Toolkit/AssetResources/AssetLink.h"

#include <boost/describe.hpp>

#include <optional>
#include <string>

namespace Game {

enum class InventoryType { Currency = 1, Resource = 2, IAP = 3, Energy = 4, Experience = 5 };
BOOST_DESCRIBE_ENUM(InventoryType, Currency, Resource, IAP, Energy, Experience)

/// How an item appears in instant offers.
struct OfferRewardItemInfo {
    /// Whether offers that are placed near the player may give it.
    bool UseForDynamic = false;
    AssetLink<Sprite> IconLink;
    std::string OfferNameLocalization;
    /// What stands at the offer's place.
    AssetLink<Template> IngameTemplateLink;
};
BOOST_DESCRIBE_STRUCT(OfferRewardItemInfo, (), (UseForDynamic, IconLink, OfferNameLocalization, IngameTemplateLink))

struct EnergyInventoryItem {
    /// One unit comes back in so many seconds of server time, up to the item's `MaxAmount`.
    int RestoreSeconds = 0;
};
BOOST_DESCRIBE_STRUCT(EnergyInventoryItem, (), (RestoreSeconds))

/// One kind of thing that the player can own.
struct InventoryItem {
    /// Its key in saves, prices and rewards.
    std::string ItemId;
    InventoryType Type{};
    AssetLink<Sprite> IconLink;
    /// Its cell in the popup that hands out rewards.
    AssetLink<Template> RewardCellTemplateLink;
    /// What lies in the world when it drops.
    AssetLink<Template> DropItemTemplateLink;
    std::string NameLocalization;
    OfferRewardItemInfo OfferInfo;
    std::string PickUpSound = "PickUpDefault";
    /// Of rubble that mostly drops this item.
    std::string HitSound = "HitCommon";
    std::string AnalyticsShortName;

    /// The segment of the main line after which the item can be searched for. Empty for always.
    std::string SearchableAfter;
    /// The same for crafting it. Empty for never.
    std::string CraftableAfter;
    /// The same for buying it with gems. Empty for always.
    std::string ConvertableAfter;

    /// Of one unit.
    float CostInGems = 0;
    /// 0 for no limit.
    int MaxAmount = 0;
    std::optional<EnergyInventoryItem> Energy;
    /// Larger amounts are shortened: "1.5K".
    int MaxValueWithoutFormat = 0;
    /// Its counter stays when the balance is back at zero.
    bool ShowWhenZero = true;
    /// A building that needs it explains where it comes from, until the first has been received.
    bool TooltipNotMetResourceOnFirstUse = false;
    bool CanBeDoubledInExpeditions = false;

    bool IsCraftable() const { return ItemId.starts_with("Craft"); }
};
BOOST_DESCRIBE_STRUCT(InventoryItem, (),
                      (ItemId, Type, IconLink, RewardCellTemplateLink, DropItemTemplateLink, NameLocalization,
                       OfferInfo, PickUpSound, HitSound, AnalyticsShortName, SearchableAfter, CraftableAfter,
                       ConvertableAfter, CostInGems, MaxAmount, Energy, MaxValueWithoutFormat, ShowWhenZero,
                       TooltipNotMetResourceOnFirstUse, CanBeDoubledInExpeditions))

} // namespace Game
