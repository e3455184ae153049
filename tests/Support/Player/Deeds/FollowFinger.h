#pragma once

#include "Support/Player/Deed.h"

namespace Game::Deeds {

/// Taps what the tutorial's finger points at.
class FollowFinger final : public Deed {
public:
    using Deed::Deed;

    bool TryMove() override
    {
        SceneObject* target = ScreenReading::FingerTargetOrNull();
        if (target)
            _body.TapAfterReading(*target);
        return target != nullptr;
    }
};

} // namespace Game::Deeds
