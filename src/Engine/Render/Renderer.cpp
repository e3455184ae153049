#include "Engine/Render/Renderer.h"

#include "Engine/Core/FrameLoop.h"
#include "Engine/Core/FramePace.h"
#include "Engine/Core/Log.h"
#include "Engine/Render/Camera.h"
#include "Engine/Render/GlState.h"
#include "Engine/Render/NightLights.h"
#include "Engine/Render/WorldPass.h"
#include "Engine/Window/Window.h"

#include <epoxy/gl.h>

namespace Engine {
namespace {

/// Enough for a bar that fills.
constexpr double SecondsBetweenHurriedPictures = 0.05;

/// The processor pays for every triangle, sample and tap. A single picture has the time; a running game has not.
RenderQuality WithoutGraphicsChip(RenderQuality quality)
{
    quality.samples = 1;
    quality.coarseMeshes = true;
    quality.shadows = std::min(quality.shadows, ShadowKind::Hard);
    return quality;
}

} // namespace

struct Renderer::Passes {
    WorldPass world;
    /// Pictures are not read from the window, whose pixels are undefined where something covers it.
    RenderTarget picture{RenderTarget::Holds::Both};
};

Renderer::Renderer() : _passes(std::make_unique<Passes>())
{
    const Window* window = Window::CurrentOrNull();
    _drawsEveryFrame = window && !window->IsOffscreen();
    AddDisposable(Make<NightLights>());
    FrameLoop::At(FramePoint::Draw).Subscribe(*this, [this] { DrawFrame(); });
}

Renderer::~Renderer() = default;

void Renderer::DrawFrame()
{
    Window* window = Window::CurrentOrNull();
    if (!_drawsEveryFrame || !window)
        return;
    if (FramePace::Current().IsHurried() && Clock::RealTime() < _nextHurriedPicture)
        return;
    _nextHurriedPicture = Clock::RealTime() + SecondsBetweenHurriedPictures;

    Draw(window->DrawsInSoftware() ? WithoutGraphicsChip(_quality) : _quality);
    glBindFramebuffer(GL_FRAMEBUFFER, 0);
    _passes->picture.CopyColor();
    window->Present();
    window->RefreshSize(); // now, so that the whole next frame lays out for the size that it is drawn in
}

void Renderer::Draw(const RenderQuality& quality)
{
    const Camera* camera = Camera::MainOrNull();
    RenderTarget* world = camera ? &_passes->world.Draw(*camera, quality, _onDrawInWorld) : nullptr;

    _passes->picture.Use(Screen::Size());
    ClearTarget({0, 0, 0, 1});
    if (world)
        world->CopyColor();

    GlState{.blend = true}.Apply();
    _onDrawOverlay.Emit();
    GlState{}.Apply();
    _passes->picture.Use(Screen::Size());
}

Bitmap Renderer::TakePicture()
{
    if (!Window::CurrentOrNull())
        throw std::logic_error("Taking a picture needs a Window, which may be an offscreen one");
    Draw(_quality);

    Bitmap bitmap(Screen::Width(), Screen::Height());
    const std::span<uint8_t> bytes = bitmap.Bytes();
    glReadPixels(0, 0, bitmap.Width(), bitmap.Height(), GL_RGBA, GL_UNSIGNED_BYTE, bytes.data());
    for (size_t alpha = 3; alpha < bytes.size(); alpha += 4)
        bytes[alpha] = 255;

    if (const GLenum error = glGetError())
        Log::Error("OpenGL reported error {:#x} while drawing", error);
    return bitmap;
}

void Renderer::WarmUpShaders()
{
    if (Window::CurrentOrNull())
        _passes->world.WarmUp();
}

} // namespace Engine
