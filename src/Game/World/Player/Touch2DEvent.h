#pragma once

#include "Engine/Core/Math.h"
#include "Engine/Window/Screen.h"
#include "Game/Base/Prelude.h"

namespace Game {

/// Something that the steering finger has done. In pixels, from the lower left.
struct Touch2DEvent {
    /// Only down, up and move occur.
    enum class TypeOfEvent { Unknown, TouchDown, TouchUp, TouchMove, TouchMoveBegin, TouchMoveEnd, Tap };

    TypeOfEvent type = TypeOfEvent::Unknown;
    Vector3 TouchPoint{};
    /// Since the event before. Zero unless it is a move.
    Vector3 TouchDelta{};
    float TouchDuration = 0;

    Vector2 TouchViewportPoint() const { return Vector2(TouchPoint) / Screen::Size(); }
    Vector2 TouchViewportDelta() const { return Vector2(TouchDelta) / Screen::Size(); }
};

} // namespace Game
