#pragma once

#include "Game/Data/Values/Price.h"

#include <boost/describe.hpp>

#include <string>
#include <vector>

namespace Game {

struct WorkersPathFindingSettings {
    /// A worker also claims what lies this near its first target.
    float ClaimRadius = 0;
    /// How many places round a target are tried for standing.
    int ApproachPointCount = 0;
    /// Seconds without progress after which a worker is freed.
    float StuckTimeout = 0;
    /// The cone in which a worker notices rubble on its way.
    float EnRouteConeAngle = 0;
    float EnRouteConeRange = 0;
};
BOOST_DESCRIBE_STRUCT(WorkersPathFindingSettings, (),
                      (ClaimRadius, ApproachPointCount, StuckTimeout, EnRouteConeAngle, EnRouteConeRange))

/// The section "Expeditions".
struct ExpeditionsContent {
    Price EnterPrice;
    int ExpeditionBoxCapacity = 0;
    /// Items that workers never unload into the box.
    std::vector<std::string> ExcludeFromBoxItems;
    /// Whenever burning has gathered so much of an item, `FlammableDropValue` of it drop.
    int FlammableDropAccumulationThreshold = 0;
    int FlammableDropValue = 0;
    WorkersPathFindingSettings WorkersPathFinding;
    bool DisableIntersInFirstExpedition = false;
    bool ExpeditionDoubleRewardsEnabled = false;
    int ExpeditionDoubleRewardsGemCost = 0;
};
BOOST_DESCRIBE_STRUCT(ExpeditionsContent, (),
                      (EnterPrice, ExpeditionBoxCapacity, ExcludeFromBoxItems, FlammableDropAccumulationThreshold,
                       FlammableDropValue, WorkersPathFinding, DisableIntersInFirstExpedition,
                       ExpeditionDoubleRewardsEnabled, ExpeditionDoubleRewardsGemCost))

} // namespace Game
