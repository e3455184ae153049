#pragma once

#include "Engine/Animation/Tween.h"
#include "Engine/Core/Math.h"
#include "Engine/Scene/Component.h"
#include "Game/Base/Prelude.h"

#include <boost/describe.hpp>

namespace Engine {
class CanvasGroup;
}

namespace Game {

/// Shows where the finger went down, and which way it steers.
class JoystickView final : public Component {
public:
    /// Both in pixels.
    void Show(Vector2 origin, Vector2 finger);
    void Hide() { SetShown(false); }

private:
    void SetShown(bool isShown);

    Ref<CanvasGroup> _stick;
    Ref<SceneObject> _knob;
    /// How far the knob can leave the middle, in units of the canvas.
    float _reach = 84;
    BOOST_DESCRIBE_CLASS(JoystickView, (Component), (), (), (_stick, _knob, _reach))

    Tween _fade;
    bool _isShown = false;
};

} // namespace Game
