#pragma once

#include "Engine/Canvas/RectTransform.h"
#include "Game/Base/Prelude.h"

namespace Game {

/// Moves its object of a screen canvas just so far that `_content`, which lies below it, is seen whole.
class KeepOnScreen final : public Component {
private:
    void LateUpdate() override;

    Ref<RectTransform> _content;
    /// The share of the screen's height that it leaves to the HUD above.
    float _headroom = 0;
    BOOST_DESCRIBE_CLASS(KeepOnScreen, (Component), (), (), (_content, _headroom))

    /// In pixels, from where it would be.
    Vector2 _shift{};
};

} // namespace Game
