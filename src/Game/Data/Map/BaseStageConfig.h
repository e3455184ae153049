#pragma once

#include "Engine/Core/Math.h"
#include "Game/Base/Prelude.h"

#include <boost/describe.hpp>

namespace Game {

/// One stage of something that can be upgraded.
struct BaseStageConfig {
    /// Where the camera looks when the stage comes for free.
    Vector3 Position;
    /// What this stage shows goes away when the next one comes.
    bool DisposeOnUpgrade = false;
};
BOOST_DESCRIBE_STRUCT(BaseStageConfig, (), (Position, DisposeOnUpgrade))

} // namespace Game
