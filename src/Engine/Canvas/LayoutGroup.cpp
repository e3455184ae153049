/*
 * Computes sizes and positions for the children of rows, columns and grids, one axis per call.
 * `Members` picks the children that take part, the layouts work out a start and a size for each,
 * and `Put` writes them. `PreferredSize` adds up the same wishes or cells without moving anything,
 * so that a fitter or an outer group can size the object first. Positions run from the left and
 * from the top.
 */
#include "Engine/Canvas/LayoutGroup.h"

#include "Engine/Canvas/LayoutElement.h"
#include "Engine/Canvas/RectTransform.h"
#include "Engine/Canvas/SizeFitter.h"
#include "Engine/Scene/SceneObject.h"

namespace Engine {

void LayoutGroup::SetPadding(LayoutPadding padding)
{
    // The order matters: `_padding[axis]` has to be the side before the content and `_padding[axis
    // + 2]` the side after it.
    _padding = {padding.left, padding.top, padding.right, padding.bottom};
    Layout::Invalidate(Object());
}

void LayoutGroup::SetSpacing(float spacing)
{
    _spacing = spacing;
    Layout::Invalidate(Object());
}

std::vector<RectTransform*> LayoutGroup::Members() const
{
    std::vector<RectTransform*> members;
    for (const SceneObject* child : Object().Children()) {
        const auto* element = EnabledOrNull<LayoutElement>(*child);
        if (!child->IsActive() || (element && element->IsIgnored()))
            continue;
        if (auto* rect = child->GetComponentOrNull<RectTransform>())
            members.push_back(rect);
        else if (const auto* any = child->GetComponentOrNull<CanvasElement>())
            members.push_back(&any->GetRectTransform());
    }
    return members;
}

float LayoutGroup::Room(int axis) const
{
    return GetRectTransform().Size()[axis] - PaddingAlong(axis);
}

float LayoutGroup::AlignedStart(int axis, float size) const
{
    // With a padding of 10, a room of 300 and a size of 100, centring gives 10 + 200 * 0.5 = 110.
    // A size beyond the room makes the spare part negative, and the content then sticks out on
    // both sides when centred.
    return _padding[axis] + (Room(axis) - size) * ShareBefore(_align, _verticalAlign)[axis];
}

void LayoutGroup::Put(RectTransform& member, int axis, float start, float size)
{
    // `Place` takes both axes, so the other one is passed on from the member's present numbers.
    // The vertical offset grows upwards and the corner counts downwards, hence the sign.
    Vector2 corner(member.OffsetMin().x, -member.OffsetMax().y);
    Vector2 sizes = member.Size();
    corner[axis] = start;
    sizes[axis] = size;
    member.Place(corner, sizes);
}

LineLayout::Wish LineLayout::WishOf(const RectTransform& member, int axis) const
{
    const SceneObject& object = member.Object();
    const auto* element = EnabledOrNull<LayoutElement>(object);
    const auto* fitter = EnabledOrNull<SizeFitter>(object);
    const float flexibility = element && axis == _axis ? element->Flexibility() : 0;

    // A size set by an element or a fitter is firm: it may grow by its flexibility, but it does
    // not give way when room is missing.
    if ((element && element->PreferredSize()[axis] >= 0) || (fitter && fitter->Fits(axis)))
        return {Layout::PreferredSize(object, axis), false, flexibility};
    if (_fitsChildren && axis == _axis && EnabledOrNull<IHasPreferredSize>(object))
        return {Layout::PreferredSize(object, axis), true, flexibility};
    // The size of a flexible child is what it was given last time, and says nothing.
    return {flexibility > 0 ? 0 : member.Size()[axis], false, flexibility};
}

float LineLayout::PreferredSize(int axis) const
{
    const std::vector<RectTransform*> members = Members();
    float size = axis == _axis ? Gaps(members.size()) : 0;
    for (const RectTransform* member : members) {
        const float wish = WishOf(*member, axis).size;
        // Sizes add up along the line, while across it the largest child decides.
        size = axis == _axis ? size + wish : std::max(size, wish);
    }
    return size + PaddingAlong(axis);
}

void LineLayout::Arrange(int axis)
{
    if (axis == _axis)
        ArrangeAlong();
    else
        ArrangeAcross(axis);
}

void LineLayout::ArrangeAlong()
{
    const std::vector<RectTransform*> members = Members();
    std::vector<Wish> wishes;
    float length = Gaps(members.size());
    for (const RectTransform* member : members)
        length += wishes.emplace_back(WishOf(*member, _axis)).size;

    // Spare room goes to the flexible; missing room is taken from those that give way, by their size.
    const float spare = Room(_axis) - length;
    const auto weightOf = [&](const Wish& wish) { return spare > 0 ? wish.flexibility : wish.givesWay * wish.size; };
    float weights = 0;
    for (const Wish& wish : wishes)
        weights += weightOf(wish);
    // Room of 400 for an icon of 60, a gap of 10 and a text of 400 is 70 short. Shared over the
    // text's weight of 400 that is -0.175, which leaves the text 330. The bound of -1 stops a
    // child at zero when even that is not enough.
    const float perWeight = weights > 0 ? std::max(spare / weights, -1.f) : 0;

    // Where weights took up all the spare room, the line fills the room exactly and the alignment
    // has no effect. It matters when no child is flexible, or when the line is still too long.
    float start = AlignedStart(_axis, length + perWeight * weights);
    for (size_t i = 0; i < members.size(); ++i) {
        const float size = wishes[i].size + perWeight * weightOf(wishes[i]);
        Put(*members[i], _axis, start, size);
        start += size + Spacing();
    }
}

void LineLayout::ArrangeAcross(int axis)
{
    for (RectTransform* member : Members()) {
        const float size = _stretchesChildren ? Room(axis) : WishOf(*member, axis).size;
        Put(*member, axis, AlignedStart(axis, size), size);
    }
}

size_t GridLayout::ColumnsFor(size_t members) const
{
    constexpr float Tolerance = 0.01f;
    // A row of n cells has n - 1 gaps, so one spacing is added to the room before dividing: (320 +
    // 10) / (100 + 10) gives 3 columns. The tolerance keeps a rounding error from costing the last
    // one.
    const float fitting = (Room(0) + Spacing() + Tolerance) / std::max(_cellSize.x + Spacing(), 1.f);
    const size_t columns = _columns > 0 ? _columns : static_cast<size_t>(std::max(fitting, 0.f));
    // At least one column, even without members, because callers divide by the result.
    return std::max<size_t>(std::min(columns, members), 1);
}

float GridLayout::Extent(int axis, size_t members) const
{
    const size_t columns = ColumnsFor(members);
    // Rows are rounded up: 4 members in 3 columns make (4 + 2) / 3 = 2. Without members both
    // counts are zero.
    const size_t count = axis == 0 ? std::min(columns, members) : (members + columns - 1) / columns;
    return _cellSize[axis] * static_cast<float>(count) + Gaps(count);
}

float GridLayout::PreferredSize(int axis) const
{
    // With no fixed number of columns, even the preferred width depends on the present width,
    // through `ColumnsFor`.
    return Extent(axis, Members().size()) + PaddingAlong(axis);
}

void GridLayout::Arrange(int axis)
{
    const std::vector<RectTransform*> members = Members();
    const size_t columns = ColumnsFor(members.size());
    // The whole block is aligned, not each row, so a last row that is not full starts at the first
    // column.
    const float start = AlignedStart(axis, Extent(axis, members.size()));
    for (size_t i = 0; i < members.size(); ++i) {
        const auto step = static_cast<float>(axis == 0 ? i % columns : i / columns);
        Put(*members[i], axis, start + step * (_cellSize[axis] + Spacing()), _cellSize[axis]);
    }
}

} // namespace Engine
