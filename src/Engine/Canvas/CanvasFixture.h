#pragma once

#include "Engine/Canvas/CanvasSystem.h"
#include "Engine/Canvas/RectTransform.h"
#include "Engine/Core/EngineTest.h"
#include "Engine/Input/Input.h"
#include "Engine/Scene/SceneObject.h"

namespace Engine {

/// The base of tests with a canvas. The screen is 1080 x 1920 pixels, so that a pixel is a unit. Nothing is drawn.
class CanvasFixture : public EngineTest {
public:
    CanvasFixture();
    ~CanvasFixture() override;

    /// Makes a screen canvas with these children, written as in a template.
    SceneObject& Show(std::string_view children);

    /// By its name, at any depth of the canvas that was shown last.
    SceneObject& Find(std::string_view name) const;

    template <class T>
    T& Get(std::string_view name) const
    {
        return Find(name).GetComponent<T>();
    }

    /// x, y, width and height in whole pixels, from the upper left of the screen.
    std::array<int, 4> BoxOf(std::string_view name) const;
    Vector2 MiddleOf(std::string_view name) const { return Get<RectTransform>(name).ScreenRect().Center(); }

    /// These two take a frame.
    void Finger(TouchPhase phase, Vector2 pixel);
    void Tap(Vector2 pixel);

    Input& input;
    CanvasSystem& canvases;

private:
    CanvasSystem& StartCanvases();

    Ref<SceneObject> _shown;
    int _shownCount = 0;
};

} // namespace Engine
