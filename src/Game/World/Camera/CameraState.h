#pragma once

#include "Game/Base/Prelude.h"

#include <boost/describe.hpp>

namespace Game {

enum class CameraState { FollowPlayer, Focusing, FollowNpc };
BOOST_DESCRIBE_ENUM(CameraState, FollowPlayer, Focusing, FollowNpc)

} // namespace Game
