#pragma once

#include "Support/Player/Deed.h"

namespace Game::Deeds {

/// Sits through an ad, and closes it.
class CloseAd final : public Deed {
public:
    using Deed::Deed;

    bool TryMove() override
    {
        SceneObject* button = ScreenReading::AdButtonOrNull();
        if (button)
            _body.TapAfterReading(*button);
        return button != nullptr;
    }
};

} // namespace Game::Deeds
