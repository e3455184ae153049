#pragma once

#include "Engine/Canvas/RectTransform.h"
#include "Engine/Scene/SceneObject.h"
#include "Game/Base/Prelude.h"

namespace Game {

/// Shrinks a screen just so far that this panel of it is seen whole: a wide window is lower than most are made for.
class FitsWindow final : public Component {
private:
    void OnEnabled() override { _isMeasured = false; }
    void OnChildrenChanged() override { _isMeasured = false; }
    void LateUpdate() override;

    /// The panel, with the buttons that hang outside.
    Rect Content() const;
    void ScaleTo(float scale);

    Ref<RectTransform> _screen;
    BOOST_DESCRIBE_CLASS(FitsWindow, (Component), (), (), (_screen))

    bool _isMeasured = false;
    /// When it was measured.
    Rect _panel;
    float _windowHeight = 0;
};

} // namespace Game
