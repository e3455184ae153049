#pragma once

#include "Engine/Core/Math.h"
#include "Engine/Core/Task.h"
#include "Game/Base/Prelude.h"

namespace Game {

/// Lets the camera show a spot, and waits until it is there. The camera takes nobody away from his walk. So whoever
/// keeps walking sees the spot when he stops, and what comes next does not wait for that.
Task<> ShowSpotAsync(Vector3 spot, float staySeconds, CancellationToken token);

} // namespace Game
