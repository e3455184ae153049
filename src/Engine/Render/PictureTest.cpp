/*
 * Starts the systems that a picture needs and offers the means to compare single pixels with some
 * tolerance.
 */
#include "Engine/Render/PictureTest.h"

#include "Engine/Render/Renderer.h"
#include "Engine/Scene/Scene.h"
#include "Engine/Window/Window.h"

namespace Engine {

// `renderer` is a reference, so the systems have to start in the initializer that binds it.
PictureTest::PictureTest(int width, int height) : renderer(StartSystems(width, height)) {}

Renderer& PictureTest::StartSystems(int width, int height)
{
    Start<Window>(WindowOptions{.width = width, .height = height, .offscreen = true});
    Start<Scene>();
    // Last, because the renderer's constructor looks up the current window.
    return Start<Renderer>();
}

std::array<int, 3> PictureTest::PixelAt(const Bitmap& picture, Vector2 place)
{
    const auto pixel = picture.At(static_cast<int>(place.x), static_cast<int>(place.y));
    return {pixel[0], pixel[1], pixel[2]};
}

testing::Matcher<std::array<int, 3>> PictureTest::IsNear(std::array<int, 3> color, int tolerance)
{
    using namespace testing;
    // Both ends count: 139 with a tolerance of 8 accepts 131 to 147.
    const auto near = [&](int value) { return AllOf(Ge(value - tolerance), Le(value + tolerance)); };
    return ElementsAre(near(color[0]), near(color[1]), near(color[2]));
}

} // namespace Engine
