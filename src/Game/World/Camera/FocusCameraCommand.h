#pragma once

#include "Engine/Core/Math.h"
#include "Game/Base/Prelude.h"

#include <functional>

namespace Game {

/// Shows a spot for a moment. Times are in seconds.
struct FocusCameraCommand {
    explicit FocusCameraCommand(Vector3 targetPosition, float stayInFocusDurationSec = 0.3f,
                                std::function<void()> onFocus = {}, float delayBeforeStart = 0)
        : TargetPosition(targetPosition),
          StayInFocusDurationSec(stayInFocusDurationSec),
          DelayBeforeStart(delayBeforeStart),
          OnFocus(std::move(onFocus))
    {
    }

    Vector3 TargetPosition;
    float StayInFocusDurationSec;
    float DelayBeforeStart;
    /// Called when the camera has arrived. That may be long after the command was given: let it hold a `Ref`.
    std::function<void()> OnFocus;
};

} // namespace Game
