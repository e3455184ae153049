#pragma once

#include "Support/Player/Deed.h"

namespace Game::Deeds {

/// Keeps his finger off while the game shows him something or holds the warden.
class Watch final : public Deed {
public:
    using Deed::Deed;

    bool TryMove() override
    {
        if (!ScreenReading::IsCameraAway() && _body.CanSteer())
            return false;
        _body.Wait();
        return true;
    }
};

} // namespace Game::Deeds
