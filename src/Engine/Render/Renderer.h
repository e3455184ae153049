#pragma once

#include "Engine/Core/Subject.h"
#include "Engine/Core/System.h"
#include "Engine/Render/Bitmap.h"
#include "Engine/Render/RenderQuality.h"

#include <memory>

namespace Engine {

class Camera;

/// Draws what the main camera sees. It exists in every run, but only touches OpenGL when it draws, which needs a
/// `Window`: every frame in a window that is shown, else only when a picture is asked for.
class Renderer final : public System<Renderer> {
public:
    Renderer();
    ~Renderer() override;

    const RenderQuality& Quality() const { return _quality; }
    void SetQuality(const RenderQuality& quality) { _quality = quality; }

    /// On in a window that is shown. Switch it off to simulate faster than can be drawn.
    void SetDrawsEveryFrame(bool draws) { _drawsEveryFrame = draws; }

    /// Draws the scene as it is now. Call these between frames, or at `FramePoint::Draw`.
    Bitmap TakePicture();
    void SaveScreenshot(const std::filesystem::path& file) { TakePicture().SavePng(file); }

    /// Compiles the world's shaders now, which would else hold up the first picture. Nothing without a window.
    void WarmUpShaders();

    // Further passes. Each finds the screen's size as its viewport, blending for colours with alpha multiplied in, no
    // face culling, no scissor and a cleared stencil buffer. Colours are written as they are shown, in sRGB. It may
    // leave OpenGL in any state.

    /// After the solid world and before particles, with the depth test on and depth writes off. Only with a camera.
    const Subject<Camera>& OnDrawInWorld() const { return _onDrawInWorld; }
    /// On top of everything, without a depth test.
    const Subject<>& OnDrawOverlay() const { return _onDrawOverlay; }

private:
    struct Passes;

    void DrawFrame();
    void Draw(const RenderQuality& quality);

    RenderQuality _quality;
    bool _drawsEveryFrame = false;
    /// In real time.
    double _nextHurriedPicture = 0;
    std::unique_ptr<Passes> _passes;
    Subject<Camera> _onDrawInWorld{*this};
    Subject<> _onDrawOverlay{*this};
};

} // namespace Engine
