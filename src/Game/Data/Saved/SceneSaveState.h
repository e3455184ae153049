#pragma once

#include "Game/Data/Values/Bitmask.h"

#include <tsl/ordered_map.h>

namespace Game {

struct SceneSaveState {
    /// By the objects' `BitIndex`.
    Bitmask DestroyedObjectsMask;
};
BOOST_DESCRIBE_STRUCT(SceneSaveState, (), (DestroyedObjectsMask))

struct LevelSceneSaveState : SceneSaveState {};
BOOST_DESCRIBE_STRUCT(LevelSceneSaveState, (SceneSaveState), ())

/// The run that is under way.
struct ExpeditionSceneSaveState : SceneSaveState {
    bool WasRewardDoubled = false;
    /// -1 until it is set.
    float GasAmount = -1;
    tsl::ordered_map<std::string, int> CollectedRewards;
    int ChestsCount = 0;
    int SecondsSpent = 0;
    int HammerBoosterCount = 0;
    int FlamethrowerBoosterCount = 0;
    int RefuelCount = 0;
};
BOOST_DESCRIBE_STRUCT(ExpeditionSceneSaveState, (SceneSaveState),
                      (WasRewardDoubled, GasAmount, CollectedRewards, ChestsCount, SecondsSpent, HammerBoosterCount,
                       FlamethrowerBoosterCount, RefuelCount))

} // namespace Game
