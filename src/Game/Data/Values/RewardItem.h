#pragma once

#include "Game/Data/Values/InventoryItem.h"
#include "Game/Data/Values/RewardInfo.h"
#include "Toolkit/AssetResources/AssetLink.h"

#include <string>

namespace Game {

/// A reward together with its item, ready to be shown. The item's section must outlive it.
class RewardItem {
public:
    RewardItem(RewardInfo reward, const InventoryItem& item) : _reward(std::move(reward)), _item(&item) {}

    const std::string& ID() const { return _reward.ID; }
    int Value() const { return _reward.Value; }
    Game::InventoryType InventoryType() const { return _item->Type; }
    const AssetLink<Sprite>& IconLink() const { return _item->IconLink; }
    const AssetLink<Template>& RewardCellTemplateLink() const { return _item->RewardCellTemplateLink; }

    /// In the player's language.
    std::string Name() const;
    std::string FormattedValue() const;

private:
    RewardInfo _reward;
    const InventoryItem* _item;
};

} // namespace Game
