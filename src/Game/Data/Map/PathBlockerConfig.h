/*
 * Describes ground that is closed to walkers, and the condition that opens it. The condition is
 * held through a pointer to its base, so that blockers can have different kinds with different
 * data. LevelConfig::Load registers these kinds before it reads a level, so a new kind must be
 * added there too.
 */
#pragma once

#include "Engine/Core/Math.h"
#include "Game/Base/Prelude.h"

#include <boost/describe.hpp>

namespace Game {

struct PathBlockerObstacleConfig {
    Bounds ObstacleBounds;
    Quaternion Rotation;
};
BOOST_DESCRIBE_STRUCT(PathBlockerObstacleConfig, (), (ObstacleBounds, Rotation))

struct PathBlockerConditionConfig {
    // Makes the type polymorphic, so that the real kind can be found behind a base pointer.
    virtual ~PathBlockerConditionConfig() = default;
};
BOOST_DESCRIBE_STRUCT(PathBlockerConditionConfig, (), ())

struct PathBlockerConditionDestructibleObjectsConfig : PathBlockerConditionConfig {
    // With two ids listed, true needs one of them and false needs both.
    bool IsOnlyOneObjectNeeded = false;
    std::vector<std::string> DestructibleObjectsIds;
};
BOOST_DESCRIBE_STRUCT(PathBlockerConditionDestructibleObjectsConfig, (PathBlockerConditionConfig),
                      (IsOnlyOneObjectNeeded, DestructibleObjectsIds))

struct PathBlockerConditionToolLevelConfig : PathBlockerConditionConfig {
    int HammerLevel = 0;
};
BOOST_DESCRIBE_STRUCT(PathBlockerConditionToolLevelConfig, (PathBlockerConditionConfig), (HammerLevel))

/// Keeps walkers out of some ground until a condition holds.
struct PathBlockerConfig {
    Vector3 Position;
    Quaternion Rotation;
    std::vector<PathBlockerObstacleConfig> Obstacles;
    // Null by default. Copies of the record share one condition.
    std::shared_ptr<PathBlockerConditionConfig> Condition;
};
BOOST_DESCRIBE_STRUCT(PathBlockerConfig, (), (Position, Rotation, Obstacles, Condition))

} // namespace Game
