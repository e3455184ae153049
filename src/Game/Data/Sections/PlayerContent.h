#pragma once

#include "Game/Base/Prelude.h"

#include <boost/describe.hpp>

namespace Game {

/// The section "Player". Times are the seconds that the player must stand at a spot of that kind.
struct PlayerContent {
    float Speed = 0;
    float RotationSpeed = 0;
    float FallSpeed = 0;
    int MaxHoldingItems = 0;
    float CleaningTime = 0;
    float FixingTime = 0;
    int RegistrationTime = 0;
    int ServingTime = 0;
    int SupplyProductionTime = 0;
    float RescueWorkerTime = 0;
};
BOOST_DESCRIBE_STRUCT(PlayerContent, (),
                      (Speed, RotationSpeed, FallSpeed, MaxHoldingItems, CleaningTime, FixingTime, RegistrationTime,
                       ServingTime, SupplyProductionTime, RescueWorkerTime))

} // namespace Game
