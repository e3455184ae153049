#pragma once

#include "Engine/Container/Inject.h"
#include "Engine/Physics/Footprint.h"
#include "Game/Services/Effects/LoopAnimation.h"

namespace Game {

class PlayerService;

/// Points down at a place: closely at a note or a ring, and from above at a building. While the warden stands there, it
/// does not show.
class TutorialArrowView final : public Component {
public:
    void PointAt(Vector3 place);

    Game::LoopAnimation& LoopAnimation() const { return *_loopAnimation; }

private:
    void Update() override;

    Ref<Game::LoopAnimation> _loopAnimation;
    /// Hangs at the right height below the root.
    Ref<SceneObject> _hanger;
    BOOST_DESCRIBE_CLASS(TutorialArrowView, (Component), (), (), (_loopAnimation, _hanger))

    Inject<PlayerService> _player;
    /// What the warden has to reach.
    Footprint _goal;
};

} // namespace Game
