#pragma once

#include "Game/Base/Prelude.h"

#include <boost/describe.hpp>

namespace Game {

/// What the player unlocks over time. Saves and sections hold these numbers: never change or reuse one.
enum class FeatureType {
    SendPrisonerToNeeds = 1,
    Prisoners = 4,
    CellRepeatingCleaning = 7,
    Safe = 10,
    ToolBooster = 11,
    SendPrisonerToFirstAidStation = 12,
    Expeditions = 13,
    FlamethrowerBooster = 14,
    Flamethrower = 15,
    ExpeditionWorkers = 16,
    Workshop = 17,
    CleanerWorkers = 18
};
BOOST_DESCRIBE_ENUM(FeatureType, SendPrisonerToNeeds, Prisoners, CellRepeatingCleaning, Safe, ToolBooster,
                    SendPrisonerToFirstAidStation, Expeditions, FlamethrowerBooster, Flamethrower, ExpeditionWorkers,
                    Workshop, CleanerWorkers)

} // namespace Game
