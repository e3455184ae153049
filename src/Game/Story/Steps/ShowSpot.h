#pragma once

#include "Engine/Core/Math.h"
#include "Engine/Core/Task.h"
#include "Game/Base/Prelude.h"

namespace Game {

/// Lets the camera show a spot, and waits until it is there.
Task<> ShowSpotAsync(Vector3 spot, float staySeconds, CancellationToken token);

} // namespace Game
