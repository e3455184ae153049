#pragma once

#include "Game/Services/Effects/LoopAnimation.h"

namespace Game {

class TutorialArrowView final : public Component {
public:
    Game::LoopAnimation& LoopAnimation() const { return *_loopAnimation; }

private:
    Ref<Game::LoopAnimation> _loopAnimation;

    BOOST_DESCRIBE_CLASS(TutorialArrowView, (Component), (), (), (_loopAnimation))
};

} // namespace Game
