/*
 * Sets up input, a scene and the canvases for a test, shows a canvas from a template written on
 * the spot, and plays touches on it. Show comes first, for the lookups search what it made last.
 */
#include "Engine/Canvas/CanvasFixture.h"

#include "Engine/Canvas/CanvasComponents.h"
#include "Engine/Scene/Scene.h"
#include "Engine/Scene/Template.h"
#include "Engine/Window/Screen.h"

namespace Engine {

CanvasFixture::CanvasFixture() : input(Start<Input>()), canvases(StartCanvases()) {}

CanvasFixture::~CanvasFixture()
{
    // The size is static and would otherwise carry over to the next test.
    Screen::SetSize(Screen::DefaultWidth, Screen::DefaultHeight);
}

CanvasSystem& CanvasFixture::StartCanvases()
{
    Screen::SetSize(1080, 1920);
    RegisterCanvasComponents();
    Start<Scene>();
    return Start<CanvasSystem>();
}

SceneObject& CanvasFixture::Show(std::string_view children)
{
    // The count gives every call a file name of its own.
    const std::string file = fmt::format("templates/Shown{}.json", ++_shownCount);
    WriteContent(file, fmt::format(R"({{"Canvas": {{}}, "children": {{{}}}}})", children));
    _shown = Instantiate(owner, file);
    return *_shown;
}

SceneObject& CanvasFixture::Find(std::string_view name) const
{
    SceneObject* found = _shown->FindDescendantOrNull(name);
    return found ? *found : _shown->Find(name);
}

std::array<int, 4> CanvasFixture::BoxOf(std::string_view name) const
{
    const Rect rect = Get<RectTransform>(name).ScreenRect();
    // Screen rectangles count y from below: a top edge at 1900 on a screen 1920 high gives a y of
    // 20.
    const glm::ivec4 box(glm::round(Vector4(rect.min.x, Screen::Size().y - rect.max.y, rect.Size())));
    return {box.x, box.y, box.z, box.w};
}

void CanvasFixture::Finger(TouchPhase phase, Vector2 pixel)
{
    input.Push(Touch{phase, pixel});
    RunFrames();
}

void CanvasFixture::Tap(Vector2 pixel)
{
    // Both touches arrive within the one frame that Finger runs.
    input.Push(Touch{TouchPhase::Down, pixel});
    Finger(TouchPhase::Up, pixel);
}

} // namespace Engine
