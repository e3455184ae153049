#pragma once

#include "Support/Player/Deed.h"

namespace Game::Deeds {

/// Reads a popup, and leaves it by the button that costs nothing.
class ClosePopup final : public Deed {
public:
    using Deed::Deed;

    bool TryMove() override
    {
        SceneObject* button = ScreenReading::PopupButtonOrNull();
        if (button)
            _body.TapAfterReading(*button);
        return button != nullptr;
    }
};

} // namespace Game::Deeds
