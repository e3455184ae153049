#pragma once

#include "Engine/Core/Task.h"
#include "Engine/Scene/Component.h"
#include "Game/Base/Prelude.h"

#include <boost/describe.hpp>

namespace Game {

/// One look of a building. The `PendraAnimator` on its object has the sequences "Show" and "Hide".
class AnimatedStageView final : public Component {
public:
    /// They end with their sequence. Cancelling kills that.
    Task<> Show(CancellationToken token) { return Play("Show", token); }
    Task<> Hide(CancellationToken token) { return Play("Hide", token); }

private:
    Task<> Play(std::string_view name, CancellationToken token);

    BOOST_DESCRIBE_CLASS(AnimatedStageView, (Component), (), (), ())
};

} // namespace Game
