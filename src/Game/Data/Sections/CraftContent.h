#pragma once

#include "Game/Data/Values/Price.h"

#include <boost/describe.hpp>

#include <string>
#include <vector>

namespace Game {

struct WorkshopRecipeConfig {
    /// The item that is made. A running craft is saved by it.
    std::string ResultResource;
    /// In seconds.
    int CraftTime = 0;
    /// It can be crafted only once.
    bool IsDisposable = false;
    std::vector<Price> RequiredResources;
};
BOOST_DESCRIBE_STRUCT(WorkshopRecipeConfig, (), (ResultResource, CraftTime, IsDisposable, RequiredResources))

struct WorkshopSlotConfig {
    Price BuyPrice;
};
BOOST_DESCRIBE_STRUCT(WorkshopSlotConfig, (), (BuyPrice))

/// The section "Craft".
struct CraftContent {
    /// In the order in which they are offered.
    std::vector<WorkshopRecipeConfig> RecipeConfigs;
    std::vector<WorkshopSlotConfig> SlotConfigs;
};
BOOST_DESCRIBE_STRUCT(CraftContent, (), (RecipeConfigs, SlotConfigs))

} // namespace Game
