#pragma once

#include "Game/Base/Prelude.h"

#include <boost/describe.hpp>

#include <string>
#include <vector>

namespace Game {

struct ResourceReward {
    std::string ResourceItem;
    int Count = 0;
};
BOOST_DESCRIBE_STRUCT(ResourceReward, (), (ResourceItem, Count))

/// The numbers of one kind of rubble. They come from the remote configuration.
struct DestructibleObjectData {
    std::string ID;
    float MaxHealth = 0;
    /// Each time it crumbles to its next stage.
    std::vector<ResourceReward> RewardForStage;
    std::vector<ResourceReward> RewardForDestroy;
    /// The hammer level that it takes.
    int MinLevelTool = 0;
    std::string IconGroup;
    /// Workers leave it to the player.
    bool IsChest = false;
    bool IsFlammable = false;
    /// On the speed of whoever is burning it.
    float PlayerSpeedMultiplier = 0;
};
BOOST_DESCRIBE_STRUCT(DestructibleObjectData, (),
                      (ID, MaxHealth, RewardForStage, RewardForDestroy, MinLevelTool, IconGroup, IsChest, IsFlammable,
                       PlayerSpeedMultiplier))

} // namespace Game
