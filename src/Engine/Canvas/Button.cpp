/*
 * Follows the finger with a held flag, emits the click, and plays the press as a depth between
 * rest and sunk in. SetHeld notes where the depth stands and subscribes Animate to the frame's
 * update. Animate moves the depth and drops the subscription when it arrives, and Affect turns the
 * depth into the tint and zoom that the canvas draws with.
 */
#include "Engine/Canvas/Button.h"

#include "Engine/Canvas/CanvasGroup.h"
#include "Engine/Canvas/RectTransform.h"
#include "Engine/Core/FrameLoop.h"
#include "Engine/Scene/SceneObject.h"

namespace Engine {

namespace {

constexpr float PressSeconds = 0.06f;
constexpr float ReleaseSeconds = 0.15f;
constexpr float PressedZoom = 0.95f;
constexpr float SpringZoom = 1.03f;
// The depth at which Affect's zoom comes out as SpringZoom: -0.03 / 0.05 = -0.6, and 1 - 0.05 *
// -0.6 = 1.03.
constexpr float SpringDepth = (1 - SpringZoom) / (1 - PressedZoom);
constexpr Color PressedTint{0xCF / 255.f, 0xD8 / 255.f, 0xE6 / 255.f};

} // namespace

bool Button::CanBeClicked() const
{
    return IsRunning() && _interactable && CanvasGroup::AllowInteraction(Object());
}

void Button::PointerClick(const PointerEvent&)
{
    if (CanBeClicked())
        _onClick.Emit();
}

void Button::OnDisabled()
{
    PointerTarget::OnDisabled();
    _animation.Reset();
    _held = false;
    _depth = 0;
}

void Button::SetHeld(bool held)
{
    if (std::exchange(_held, held) == held || !_showsPress)
        return;
    // Starts from wherever the last movement had got to, so a quick release does not jump.
    _depthAtChange = _depth;
    _sinceChange = 0;
    _animation = Make<BaseDisposable>();
    FrameLoop::At(FramePoint::Update).Subscribe(*_animation, [this] { Animate(); });
}

void Button::Animate()
{
    _sinceChange += Clock::UnscaledDelta();
    const float progress = Clamp01(_sinceChange / (_held ? PressSeconds : ReleaseSeconds));
    if (_held)
        _depth = Lerp(_depthAtChange, 1.f, progress);
    else if (progress < 0.5f)
        _depth = Lerp(_depthAtChange, SpringDepth, glm::smoothstep(0.f, 0.5f, progress));
    else
        _depth = Lerp(SpringDepth, 0.f, glm::smoothstep(0.5f, 1.f, progress));

    Redraw();
    if (progress == 1)
        _animation.Reset();
}

void Button::Affect(CanvasState& state) const
{
    state.greyed |= _looksGrey || (_turnsGrey && !_interactable);
    if (_depth == 0)
        return;

    // Clamped, or the negative depth of the spring would brighten the button.
    const Color tint = Lerp(Color(), PressedTint, Clamp01(_depth));
    state.tint = {state.tint.r * tint.r, state.tint.g * tint.g, state.tint.b * tint.b, state.tint.a};

    const float zoom = Lerp(1.f, PressedZoom, _depth);
    const Vector3 middle = Object().TransformPoint(Vector3(GetRectTransform().GetRect().Center(), 0));
    // Zooms about the middle: with a middle at 100 and a zoom of 0.95 the shift grows by 5, and 95
    // + 5 stays at 100. It needs the zoom from above, so it comes before the next line.
    state.shift += middle * (1 - zoom) * state.zoom;
    state.zoom *= zoom;
}

} // namespace Engine
