/*
 * Moves a content rectangle within a view, following a finger or gliding by itself. The offset is
 * not stored but read from where the content stands, so moves made elsewhere count too. BeginDrag
 * must come before Drag, as it fixes the distance between finger and offset. While that grab
 * lasts, LateUpdate only measures the velocity; afterwards Glide uses it up, one axis at a time.
 */
#include "Engine/Canvas/ScrollArea.h"

#include "Engine/Canvas/RectTransform.h"
#include "Engine/Core/Clock.h"
#include "Engine/Scene/SceneObject.h"

namespace Engine {

namespace {

// Rates are per second, speeds in units a second.
constexpr float Friction = 2.4f;
constexpr float Spring = 16;
constexpr float VelocitySmoothing = 20;
constexpr float RestingSpeed = 8;
constexpr float RestingDistance = 0.1f;
constexpr float FastSpeed = 250;
constexpr float UnitsPerNotch = 120;

/// The further it is pulled beyond an end, the less it follows, and never by more than the view.
float Resisted(float pull, float view)
{
    // The lower limit of 1 keeps the divisor from being 0 when the view has no size.
    constexpr float Give = 0.55f;
    return pull * Give * view / std::max(view + std::abs(pull) * Give, 1.f);
}

} // namespace

Rect ScrollArea::ContentRect() const
{
    // Not by way of the world: a popup may be scaled to nothing while it is filled.
    Rect rect = _content->GetRect();
    for (const SceneObject* object = &_content->Object(); object && object != &Object(); object = object->Parent()) {
        const Vector2 position(object->LocalPosition()), scale(object->LocalScale());
        rect = {position + rect.min * scale, position + rect.max * scale};
    }
    return rect;
}

Vector2 ScrollArea::Offset() const
{
    const Rect view = GetRectTransform().GetRect(), content = ContentRect();
    // Grows as the content moves left and up. With the view's top at 300 and the content's at 500,
    // y is 200.
    return {view.min.x - content.min.x, content.max.y - view.max.y};
}

Vector2 ScrollArea::Range() const
{
    return glm::max(ContentRect().Size() - GetRectTransform().Size(), 0.f);
}

void ScrollArea::ScrollTo(Vector2 offset)
{
    _velocity = Vector2(0);
    MoveTo(glm::clamp(offset, Vector2(0), Range()));
}

void ScrollArea::MoveTo(Vector2 offset)
{
    // An axis that doesn't scroll is multiplied by 0 and stays where it is.
    const Vector2 step = (offset - Offset()) * Vector2(Scrolls(0), Scrolls(1));
    _content->SetAnchoredPosition(_content->AnchoredPosition() + Vector2(-step.x, step.y));
}

Vector2 ScrollArea::FingerAt(Vector2 pixel) const
{
    const Vector2 local = GetRectTransform().ScreenPointToLocal(pixel).value_or(Vector2(0));
    // Turned the same way as the offset: a finger that goes 10 to the left adds 10.
    return {-local.x, local.y};
}

bool ScrollArea::Halt()
{
    // Stops any glide, but answers true only for a fast one, so a touch on a slowly moving list
    // can still press.
    return glm::length(std::exchange(_velocity, Vector2(0))) > FastSpeed;
}

void ScrollArea::BeginDrag(Vector2 pixel)
{
    _lastOffset = Offset();
    _grabbed = _lastOffset - FingerAt(pixel);
}

void ScrollArea::Drag(Vector2 pixel)
{
    if (!_grabbed || !_content)
        return;
    const Vector2 wanted = *_grabbed + FingerAt(pixel);
    // Only the part beyond an end is resisted; up to there the content follows the finger exactly.
    const Vector2 inside = glm::clamp(wanted, Vector2(0), Range());
    const Vector2 view = GetRectTransform().Size();
    MoveTo(inside + Vector2(Resisted(wanted.x - inside.x, view.x), Resisted(wanted.y - inside.y, view.y)));
}

void ScrollArea::Turn(float notches)
{
    Vector2 offset = Offset();
    offset[Scrolls(1) ? 1 : 0] -= notches * UnitsPerNotch;
    ScrollTo(offset);
}

void ScrollArea::OnDisabled()
{
    CanvasElement::OnDisabled();
    _grabbed.reset();
    _velocity = Vector2(0);
}

void ScrollArea::LateUpdate()
{
    const float seconds = Clock::UnscaledDelta();
    if (!_content || seconds <= 0)
        return;
    const Vector2 offset = Offset();
    if (_grabbed) {
        const Vector2 velocity = (offset - std::exchange(_lastOffset, offset)) / seconds;
        // At 60 frames a second about 72 percent of the old velocity stays, so a single uneven
        // frame does not decide the glide.
        _velocity = Lerp(velocity, _velocity, std::exp(-VelocitySmoothing * seconds));
        return;
    }
    const Vector2 range = Range();
    const Vector2 next(Glide(0, offset.x, range.x, seconds), Glide(1, offset.y, range.y, seconds));
    if (next != offset)
        MoveTo(next);
}

float ScrollArea::Glide(int axis, float offset, float range, float seconds)
{
    float& velocity = _velocity[axis];
    const float end = std::clamp(offset, 0.f, range);
    const float beyond = offset - end;
    // Both must be small: a list passing its end slowly may still be far out, and one near its end
    // may still be fast.
    if (!Scrolls(axis) || (std::abs(velocity) < RestingSpeed && std::abs(beyond) < RestingDistance)) {
        velocity = 0;
        return offset;
    }
    if (beyond == 0) {
        velocity *= std::exp(-Friction * seconds);
        return offset + velocity * seconds;
    }
    // A critically damped spring, solved exactly, so that a long frame can't make it swing.
    const float drift = (velocity + Spring * beyond) * seconds;
    // From rest at 100 beyond the end, after 0.1 seconds: the drift is 160, the decay about 0.2,
    // and some 52 of the 100 are left.
    const float decay = std::exp(-Spring * seconds);
    velocity = (velocity - Spring * drift) * decay;
    return end + (beyond + drift) * decay;
}

} // namespace Engine
