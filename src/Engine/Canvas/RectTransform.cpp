/*
 * Keeps a rectangle and the local position of its object in step, whichever of the two changes.
 * Reads go through Current, which finishes pending layout and lets CatchUp compare the object with
 * what Refresh last noted. Setters catch up first, so that a move from outside is not lost, then
 * change their values and call Refresh, which works out the rectangle from the parent's and puts
 * the object in place. If the rectangle has changed, the children that were placed before are
 * refreshed in turn.
 */
#include "Engine/Canvas/RectTransform.h"

#include "Engine/Canvas/Canvas.h"
#include "Engine/Canvas/Layout.h"
#include "Engine/Scene/SceneObject.h"

namespace Engine {

namespace {

int ParentId(const SceneObject& object)
{
    return object.Parent() ? object.Parent()->InstanceId() : 0;
}

} // namespace

Vector2 RectTransform::AnchorMin() const
{
    return Current()._anchorMin;
}

Vector2 RectTransform::AnchorMax() const
{
    return Current()._anchorMax;
}

void RectTransform::SetAnchors(Vector2 min, Vector2 max)
{
    CatchUp();
    _anchorMin = min;
    _anchorMax = max;
    Refresh();
}

void RectTransform::SetPivot(Vector2 pivot)
{
    CatchUp();
    _pivot = pivot;
    Refresh();
}

Vector2 RectTransform::AnchoredPosition() const
{
    return Current()._anchoredPosition;
}

void RectTransform::SetAnchoredPosition(Vector2 position)
{
    CatchUp();
    if (std::exchange(_anchoredPosition, position) != position)
        Refresh();
}

Vector2 RectTransform::SizeDelta() const
{
    return Current()._sizeDelta;
}

void RectTransform::SetSizeDelta(Vector2 sizeDelta)
{
    CatchUp();
    if (std::exchange(_sizeDelta, sizeDelta) != sizeDelta)
        Refresh();
}

Vector2 RectTransform::OffsetMin() const
{
    Current();
    // With a size delta of 100, a pivot of 0.5 and a position of 0 this is -50, and OffsetMax is
    // 50.
    return _anchoredPosition - _sizeDelta * _pivot;
}

Vector2 RectTransform::OffsetMax() const
{
    const Vector2 min = OffsetMin();
    return min + _sizeDelta;
}

void RectTransform::SetOffsetMin(Vector2 offset)
{
    SetOffsets(offset, OffsetMax());
}

void RectTransform::SetOffsetMax(Vector2 offset)
{
    SetOffsets(OffsetMin(), offset);
}

// Needs no CatchUp of its own, as both callers have just read the other offset, which does it.
void RectTransform::SetOffsets(Vector2 min, Vector2 max)
{
    _sizeDelta = max - min;
    _anchoredPosition = min + _sizeDelta * _pivot;
    Refresh();
}

void RectTransform::SetSize(Vector2 size)
{
    Current();
    // Solves the size formula in Refresh for the size delta. In a parent 600 wide, with anchors at
    // 0 and 1, a width of 500 takes a delta of -100.
    SetSizeDelta(size - ParentRect().Size() * (_anchorMax - _anchorMin));
}

void RectTransform::Place(Vector2 fromUpperLeft, Vector2 size)
{
    CatchUp();
    // Only noted here. Refresh turns it into anchors, size delta and position, using the pivot of
    // that moment.
    _from = {0, 1};
    _rect = Vector4(fromUpperLeft, size);
    Refresh();
}

void RectTransform::Stretch(Vector4 margins)
{
    CatchUp();
    _stretch = margins;
    Refresh();
}

Rect RectTransform::GetRect() const
{
    return Current()._localRect;
}

std::array<Vector3, 4> RectTransform::WorldCorners() const
{
    const Rect rect = GetRect();
    const Sheet sheet = Sheet::Of(Object().LocalToWorld());
    return {sheet.ToWorld(rect.min), sheet.ToWorld(rect.At({0, 1})), sheet.ToWorld(rect.max),
            sheet.ToWorld(rect.At({1, 0}))};
}

Rect RectTransform::ScreenRect() const
{
    const Canvas* canvas = Canvas::RootOfOrNull(Object());
    Rect seen{Vector2(INFINITY), Vector2(-INFINITY)};
    for (const Vector3& corner : WorldCorners()) {
        const Vector2 pixel = canvas ? canvas->ToScreen(corner) : Vector2(corner);
        seen = {glm::min(seen.min, pixel), glm::max(seen.max, pixel)};
    }
    return seen;
}

std::optional<Vector2> RectTransform::ScreenPointToLocal(Vector2 pixel) const
{
    // Must come before LocalToWorld is read, since layout may still move the object.
    // ContainsScreenPoint also relies on it for _localRect.
    Current();
    const Sheet sheet = Sheet::Of(Object().LocalToWorld());
    const Canvas* canvas = Canvas::RootOfOrNull(Object());
    return canvas ? canvas->FromScreen(pixel, sheet) : sheet.Meet(Vector3(pixel, 0), Axis::Forward);
}

bool RectTransform::ContainsScreenPoint(Vector2 pixel) const
{
    const std::optional<Vector2> local = ScreenPointToLocal(pixel);
    return local && _localRect.Contains(*local);
}

void RectTransform::OnEnabled()
{
    CatchUp();
}

void RectTransform::OnParentChanged()
{
    CatchUp();
}

void RectTransform::OnChildrenChanged()
{
    Canvas::TellRestructured(Object());
}

const RectTransform& RectTransform::Current() const
{
    Layout::FinishPending();
    const_cast<RectTransform*>(this)->CatchUp();
    return *this;
}

void RectTransform::CatchUp()
{
    const Vector2 position(Object().LocalPosition());
    const bool moved = position != _objectPosition;
    const bool hasNewParent = _placedIn != ParentId(Object());
    if (!moved && !hasNewParent)
        return;

    ApplyShortForms();
    if (moved) {
        // If the object stood at an anchor point of 300 and was moved to 340, the anchored
        // position becomes 40. Under a new parent the stored anchor point no longer applies, so it
        // is worked out anew.
        _anchoredPosition = position - (hasNewParent ? AnchorPoint(ParentRect()) : _anchorPoint);
        _objectPosition = position;
    }
    // A mere move needs no Refresh: the rectangle is measured around the pivot, which moves with
    // the object.
    if (hasNewParent)
        Refresh();
}

void RectTransform::ApplyShortForms()
{
    if (const auto rect = std::exchange(_rect, std::nullopt)) {
        _anchorMin = _anchorMax = _from;
        _sizeDelta = {rect->z, rect->w};
        // For a rect of 10, 20, 100, 50 and a pivot of 0.5 this gives (10, -70) + (50, 25) = (60,
        // -45), so the upper edge lies at -20.
        _anchoredPosition = Vector2(rect->x, -rect->y - rect->w) + _sizeDelta * _pivot;
    }
    if (const auto margins = std::exchange(_stretch, std::nullopt)) {
        // Margins of 10 on all sides turn the empty rectangle into one from 10 to -10, which makes
        // the size delta -20.
        const Rect offsets = Rect().Inset(*margins);
        _anchorMin = Vector2(0);
        _anchorMax = Vector2(1);
        _sizeDelta = offsets.Size();
        _anchoredPosition = offsets.At(_pivot);
    }
}

void RectTransform::Refresh()
{
    ApplyShortForms();
    const Rect parent = ParentRect();
    _placedIn = ParentId(Object());
    _anchorPoint = AnchorPoint(parent);
    // Noted as well as set, so that CatchUp does not take it for a move by somebody else.
    _objectPosition = _anchorPoint + _anchoredPosition;
    Object().SetLocalPosition(Vector3(_objectPosition, Object().LocalPosition().z));

    const Vector2 size = parent.Size() * (_anchorMax - _anchorMin) + _sizeDelta;
    const Rect rect{-size * _pivot, size * (1.f - _pivot)};
    // The new rectangle is stored before the children are told, because they read it through
    // ParentRect.
    if (std::exchange(_localRect, rect) != rect)
        TellResized();
}

void RectTransform::TellResized()
{
    for (SceneObject* child : Object().Children()) {
        // One that was never placed asks when its time comes.
        if (auto* rect = child->GetComponentOrNull<RectTransform>(); rect && rect->_placedIn >= 0) {
            // Takes in a move of the child against its old anchor point, which Refresh is about to
            // replace along with the position.
            rect->CatchUp();
            rect->Refresh();
        }
    }
    if (IsRunning()) {
        Layout::Invalidate(Object());
        Canvas::TellChanged(Object());
    }
}

Rect RectTransform::ParentRect() const
{
    auto* parent = Object().Parent() ? Object().Parent()->GetComponentOrNull<RectTransform>() : nullptr;
    // The anchors then span nothing, and the size is the size delta alone.
    if (!parent)
        return {};
    parent->CatchUp();
    return parent->_localRect;
}

Vector2 RectTransform::AnchorPoint(const Rect& parent) const
{
    return parent.At(_anchorMin + (_anchorMax - _anchorMin) * _pivot);
}

} // namespace Engine
