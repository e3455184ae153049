#pragma once

#include "Engine/Core/Clock.h"
#include "Engine/Scene/SceneObject.h"
#include "Game/Base/Prelude.h"

#include <boost/describe.hpp>

namespace Game {

/// Turns its object clockwise on the canvas while it is shown: the sign for waiting, the rays behind a prize.
class Spinner final : public Component {
    void Update() override
    {
        const float radians = glm::radians(-_degreesPerSecond * Clock::UnscaledDelta());
        Object().SetLocalRotation(glm::normalize(Object().LocalRotation() * glm::angleAxis(radians, Axis::Forward)));
    }

    float _degreesPerSecond = 360;

    BOOST_DESCRIBE_CLASS(Spinner, (Component), (), (), (_degreesPerSecond))
};

} // namespace Game
