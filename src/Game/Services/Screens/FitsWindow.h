#pragma once

#include "Engine/Canvas/RectTransform.h"
#include "Engine/Scene/SceneObject.h"
#include "Game/Base/Prelude.h"

namespace Game {

/// Shrinks a screen just so far that its `Panel` is seen whole: a wide window is lower than most panels are made for.
class FitsWindow final : public Component {
private:
    void LateUpdate() override;
    /// The panel, with the buttons that hang outside.
    Rect Content() const;
    void ScaleTo(float scale);

    Ref<RectTransform> _panel;
    BOOST_DESCRIBE_CLASS(FitsWindow, (Component), (), (), (_panel))
};

} // namespace Game
