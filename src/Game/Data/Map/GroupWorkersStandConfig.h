/*
 * Places a hiring stand and its trigger volume, each with a transform of its own, so one can move
 * without the other.
 */
#pragma once

#include "Game/Data/Map/BaseConfig.h"
#include "Game/Data/Map/TransformConfig.h"

namespace Game {

/// Where a crew is hired.
struct GroupWorkersStandConfig : BaseConfig {
    std::string GroupWorkerId;
    TransformConfig StandTransform;
    TransformConfig TriggerColliderTransform;
    // Center and size shape the trigger; TriggerColliderTransform places it.
    Vector3 TriggerColliderCenter;
    Vector3 TriggerColliderSize;
};
BOOST_DESCRIBE_STRUCT(GroupWorkersStandConfig, (BaseConfig),
                      (GroupWorkerId, StandTransform, TriggerColliderTransform, TriggerColliderCenter,
                       TriggerColliderSize))

} // namespace Game
