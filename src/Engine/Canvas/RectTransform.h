#pragma once

#include "Engine/Canvas/Rect.h"
#include "Engine/Scene/Component.h"

#include <boost/describe.hpp>

#include <array>

namespace Engine {

/// The rectangle of an object on a canvas. Two anchors, as shares of the parent's rectangle, span a box; the rectangle
/// is larger than that by its size delta, and its pivot lies the anchored position away from the box's own pivot.
///
/// The object stands at the pivot. Moving the object, locally or in the world, moves the rectangle. On a screen canvas
/// the world is measured in the screen's pixels. What is read here is up to date with all layout groups.
class RectTransform final : public Component {
public:
    Vector2 AnchorMin() const;
    Vector2 AnchorMax() const;
    void SetAnchors(Vector2 min, Vector2 max);

    void SetPivot(Vector2 pivot);

    Vector2 AnchoredPosition() const;
    void SetAnchoredPosition(Vector2 position);

    Vector2 SizeDelta() const;
    void SetSizeDelta(Vector2 sizeDelta);

    /// From the lower left anchor to the lower left corner, and from the upper right anchor to the upper right corner.
    Vector2 OffsetMin() const;
    Vector2 OffsetMax() const;
    void SetOffsetMin(Vector2 offset);
    void SetOffsetMax(Vector2 offset);

    /// The real width and height. Setting them keeps the anchors.
    Vector2 Size() const { return GetRect().Size(); }
    void SetSize(Vector2 size);

    /// Anchors it to the parent's upper left corner, and puts its own so far to the right and down from there.
    void Place(Vector2 fromUpperLeft, Vector2 size);

    /// Makes it follow the parent's sides, at these distances: left, top, right, bottom.
    void Stretch(Vector4 margins = {});

    /// In the object's own space: around the pivot.
    Rect GetRect() const;

    /// Lower left, upper left, upper right, lower right.
    std::array<Vector3, 4> WorldCorners() const;

    /// Where it is seen, in pixels.
    Rect ScreenRect() const;

    /// Nothing if it is scaled to nothing, or seen from the side.
    std::optional<Vector2> ScreenPointToLocal(Vector2 pixel) const;
    bool ContainsScreenPoint(Vector2 pixel) const;

private:
    void OnEnabled() override;
    void OnParentChanged() override;
    void OnChildrenChanged() override;

    /// Finishes pending layout, and takes in what happened to the object without this knowing.
    const RectTransform& Current() const;
    void CatchUp();
    void ApplyShortForms();
    void Refresh();
    void TellResized();
    Rect ParentRect() const;
    Vector2 AnchorPoint(const Rect& parent) const;
    void SetOffsets(Vector2 min, Vector2 max);

    Vector2 _anchorMin{0.5f};
    Vector2 _anchorMax{0.5f};
    Vector2 _pivot{0.5f};
    Vector2 _anchoredPosition;
    Vector2 _sizeDelta{100};

    // Short forms for templates. They are turned into the five above, once.

    /// x, y, width, height: to the right and down from `_from`.
    std::optional<Vector4> _rect;
    /// The point of the parent that `_rect` is anchored to.
    Vector2 _from{0, 1};
    /// As `Stretch`.
    std::optional<Vector4> _stretch;

    Rect _localRect;
    Vector2 _anchorPoint;
    /// Where this has put the object. If it is elsewhere, somebody has moved it.
    Vector2 _objectPosition;
    /// The instance id of the parent for which the three above were worked out: 0 for none, -1 before the first time.
    int _placedIn = -1;

    BOOST_DESCRIBE_CLASS(RectTransform, (Component), (), (),
                         (_anchorMin, _anchorMax, _pivot, _anchoredPosition, _sizeDelta, _rect, _from, _stretch))
};

} // namespace Engine
