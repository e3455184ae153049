#pragma once

#include "Engine/Core/Subject.h"
#include "Engine/Scene/Component.h"
#include "Game/World/Player/Touch2DEvent.h"

#include <boost/describe.hpp>

namespace Game {

/// Lies under all else on the screen, and tells of the presses that nothing above it takes. It needs `PointerEvents` on
/// its object.
class InputView final : public Component {
public:
    /// A finger that rests gives none.
    const Subject<Touch2DEvent>& InputEvent() const { return _inputEvent; }

private:
    void OnCreated() override;
    void Update() override;
    void SetPressed(bool isPressed, Vector2 point);

    Subject<Touch2DEvent> _inputEvent{*this};
    Vector3 _lastPoint;
    bool _isPressed = false;
    BOOST_DESCRIBE_CLASS(InputView, (Component), (), (), ())
};

} // namespace Game
