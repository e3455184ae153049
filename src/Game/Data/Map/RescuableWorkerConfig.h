#pragma once

#include "Game/Data/Map/ActionPointConfig.h"
#include "Game/Data/Map/BaseConfig.h"

namespace Game {

/// Somebody who waits to be freed, and then goes to work.
struct RescuableWorkerConfig : BaseConfig {
    Vector3 StartPosition;
    Quaternion StartRotation;
    Vector3 WorkPosition;
    Quaternion WorkRotation;
    /// His key in `WorkersContent::RescuableWorkers`.
    std::string WorkerType;
    ActionPointConfig ActionPoint;
};
BOOST_DESCRIBE_STRUCT(RescuableWorkerConfig, (BaseConfig),
                      (StartPosition, StartRotation, WorkPosition, WorkRotation, WorkerType, ActionPoint))

} // namespace Game
