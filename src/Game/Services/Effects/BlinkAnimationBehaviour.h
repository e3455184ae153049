#pragma once

#include "Engine/Animation/Tween.h"
#include "Engine/Core/Math.h"
#include "Engine/Scene/Component.h"
#include "Game/Base/Prelude.h"

#include <boost/describe.hpp>
#include <vector>

namespace Engine {
class ModelView;
}

namespace Game {

/// Lets models flash a few times, to draw the eye.
class BlinkAnimationBehaviour final : public Component {
public:
    /// Begins anew if it is running.
    void PlayBlinkAnimation();
    bool IsAnimationInProgress() const { return _animation.IsPlaying(); }

private:
    Tween Flash(ModelView& model) const;

    float _durationForOneBlink = 0.7f;
    Color _highlightColor{1, 0.8f, 0};
    float _highlightIntensity = 0.8f;
    int _numberOfBlinks = 2;
    /// Left out: all the models that show on or below its object.
    std::vector<Ref<ModelView>> _renderers;
    BOOST_DESCRIBE_CLASS(BlinkAnimationBehaviour, (Component), (), (),
                         (_durationForOneBlink, _highlightColor, _highlightIntensity, _numberOfBlinks, _renderers))

    Tween _animation;
};

} // namespace Game
