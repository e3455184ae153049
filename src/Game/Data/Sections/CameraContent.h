#pragma once

#include "Game/Base/Prelude.h"

#include <boost/describe.hpp>

namespace Game {

/// The section "Camera". Times are in seconds.
struct CameraContent {
    /// Of the way to a target, and of the way back.
    float MoveOnFocusDuration = 0;
    /// The pause between one focus and the next.
    float MoveToNextFocusDelay = 0;
    /// How long the camera stays on what a "find" button has shown.
    float FindFocusDuration = 0;
    /// How far north of the player the camera aims: up on the screen, but along z in the world.
    float OffsetFromPlayerY = 0;
};
BOOST_DESCRIBE_STRUCT(CameraContent, (),
                      (MoveOnFocusDuration, MoveToNextFocusDelay, FindFocusDuration, OffsetFromPlayerY))

} // namespace Game
