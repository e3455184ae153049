#pragma once

#include "Engine/Animation/Timeline.h"
#include "Engine/Core/Task.h"
#include "Game/Base/Prelude.h"

namespace Game {

/// The drive of the bus to its stop.
class BussArivingAnimation final : public Component {
public:
    void Play();
    /// Plays it to its end.
    Task<> PlayAsync(CancellationToken token);
    void Stop();
    /// Shows its last moment at once.
    void Complete();

private:
    void SetCulling(AnimatorCulling culling);

    Ref<Timeline> _playableDirector;
    std::vector<Ref<Animator>> _animators;
    BOOST_DESCRIBE_CLASS(BussArivingAnimation, (Component), (), (), (_playableDirector, _animators))
};

} // namespace Game
