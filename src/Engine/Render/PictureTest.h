#pragma once

#include "Engine/Core/EngineTest.h"
#include "Engine/Core/Math.h"
#include "Engine/Render/Bitmap.h"

namespace Engine {

class Renderer;

/// The base of tests that look at pixels: a scene, a renderer, and a small offscreen window.
class PictureTest : public EngineTest {
public:
    explicit PictureTest(int width = 180, int height = 320);

    /// Red, green and blue from 0 to 255, at a place counted in pixels from the lower left.
    static std::array<int, 3> PixelAt(const Bitmap& picture, Vector2 place);

    /// Matches what `PixelAt` gives.
    static testing::Matcher<std::array<int, 3>> IsNear(std::array<int, 3> color, int tolerance = 8);

    Renderer& renderer;

private:
    Renderer& StartSystems(int width, int height);
};

} // namespace Engine
