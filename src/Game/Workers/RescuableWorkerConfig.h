#pragma once

#include "Game/Levels/BaseConfig.h"
#include "Game/Player/ActionPointConfig.h"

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
