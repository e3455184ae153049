/*
 * Hands out two parts of the environment, whose references are described by member name.
 */
#pragma once

#include "Game/World/Levels/BussArivingAnimation.h"

namespace Game {

/// On the root of the prison's environment.
class LevelEnvironmentView final : public Component {
public:
    // The type needs `Game::` here, because the method of the same name hides it.
    Game::BussArivingAnimation& BussArivingAnimation() const { return *_bussArivingAnimation; }
    SceneObject& BusTransform() const { return *_busTransform; }

private:
    Ref<Game::BussArivingAnimation> _bussArivingAnimation;
    Ref<SceneObject> _busTransform;
    BOOST_DESCRIBE_CLASS(LevelEnvironmentView, (Component), (), (), (_bussArivingAnimation, _busTransform))
};

} // namespace Game
