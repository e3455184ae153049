#pragma once

#include "Engine/Animation/Tween.h"
#include "Engine/Scene/Component.h"
#include "Game/Base/Prelude.h"

#include <boost/describe.hpp>

namespace Game {

/// Plays the first animation of the `PendraAnimator` beside it forth and back, for as long as it is enabled.
class LoopAnimation final : public Component {
public:
    /// Seconds since it was enabled.
    float Elapsed() const { return _loop.Elapsed(); }
    void SetElapsed(float seconds) { _loop.SetElapsed(seconds); }

private:
    void OnEnabled() override;
    void OnDisabled() override { _loop.Kill(); }

    Tween _loop;

    BOOST_DESCRIBE_CLASS(LoopAnimation, (Component), (), (), ())
};

} // namespace Game
