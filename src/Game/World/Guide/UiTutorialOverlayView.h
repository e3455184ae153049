#pragma once

#include "Game/World/Guide/UiTutorialOverlayService.h"

#include <boost/describe.hpp>

namespace Engine {
class Canvas;
class Image;
} // namespace Engine

namespace Game {

/// The darkness, and the finger over it. When it ends, the highlighted element is as it was.
class UiTutorialOverlayView final : public Component {
public:
    void BuildView(const UiTutorialOverlayInfo& info);

private:
    void Lift(SceneObject& element);
    void FollowPivot();

    Ref<Canvas> _canvas;
    Ref<Image> _dim;
    Ref<SceneObject> _finger;
    Ref<SceneObject> _fingerPivot;

    BOOST_DESCRIBE_CLASS(UiTutorialOverlayView, (Component), (), (), (_canvas, _dim))
};

} // namespace Game
