#pragma once

#include "Engine/Core/Math.h"
#include "Game/Base/Prelude.h"

#include <boost/describe.hpp>

namespace Game {

struct AmbientTriggerData {
    Vector3 Position;
    Quaternion Rotation;
    Vector3 BoxSize;
    Vector3 BoxCenter;
};
BOOST_DESCRIBE_STRUCT(AmbientTriggerData, (), (Position, Rotation, BoxSize, BoxCenter))

/// A sound that plays while the player is in one of the boxes.
struct AmbientConfig {
    std::string Sound;
    std::vector<AmbientTriggerData> Triggers;
};
BOOST_DESCRIBE_STRUCT(AmbientConfig, (), (Sound, Triggers))

} // namespace Game
