#pragma once

#include "Engine/Core/Task.h"
#include "Engine/Render/ModelView.h"
#include "Game/Base/Prelude.h"

namespace Game {

/// The clouds over closed ground, with the wall that keeps the player out.
class FogOfDestructibleView final : public Component {
public:
    Task<> FadeAway();

private:
    std::vector<Ref<ModelView>> _stageRenderers;
    /// Seconds.
    float _hideAnimationDuration = 0.3f;
    BOOST_DESCRIBE_CLASS(FogOfDestructibleView, (Component), (), (), (_stageRenderers, _hideAnimationDuration))
};

} // namespace Game
