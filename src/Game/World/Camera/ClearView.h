#pragma once

#include "Engine/Render/Camera.h"
#include "Game/Services/Screens/FollowLogic.h"

namespace Game {

/// Whether the player can see a goal: it is in view, and not under the counters and the quest card, nor is its arrow.
inline bool IsInClearView(const Camera& camera, Vector3 goal)
{
    constexpr float HighestGoal = 0.72f;
    return PositionInsideCameraFrustumHelper::IsInsideCamera(camera, goal) &&
           camera.WorldToViewportPoint(goal).y <= HighestGoal;
}

} // namespace Game
