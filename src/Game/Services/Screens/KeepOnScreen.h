#pragma once

#include "Engine/Canvas/RectTransform.h"
#include "Game/Base/Prelude.h"

namespace Game {

/// Moves its object of a screen canvas just so far that `_content`, which lies below it, is seen whole.
class KeepOnScreen final : public Component {
private:
    void LateUpdate() override;

    Ref<RectTransform> _content;
    BOOST_DESCRIBE_CLASS(KeepOnScreen, (Component), (), (), (_content))

    /// In pixels, from where it would be.
    Vector2 _shift{};
};

} // namespace Game
