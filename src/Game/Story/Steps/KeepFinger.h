#pragma once

#include "Engine/Core/Task.h"
#include "Game/Base/Guard.h"

namespace Engine {
class SceneObject;
}

namespace Game {

/// Where a finger belongs, asked anew in every frame.
struct FingerLesson {
    std::function<bool()> isDone;
    /// Null while there is none that can be tapped.
    std::function<SceneObject*()> buttonOrNull;
    /// Shows the finger there, and holds whatever goes with it.
    std::function<Guard(SceneObject& button)> pointAt;
};

/// A finger blocks all other input, so it must not outlast its button, nor lie over a popup that covers it. This one
/// goes and comes back with its button, until the lesson is done.
Task<> KeepFingerAsync(FingerLesson lesson, CancellationToken token);

} // namespace Game
