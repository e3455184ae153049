#pragma once

#include "Engine/Canvas/Layout.h"

#include <vector>

namespace Engine {

struct LayoutPadding {
    float left = 0;
    float top = 0;
    float right = 0;
    float bottom = 0;
};

/// Places the active children of its object, in their order. It anchors them to its upper left corner.
class LayoutGroup : public LayoutController, public IHasPreferredSize {
public:
    LayoutPadding Padding() const { return {_padding[0], _padding[1], _padding[2], _padding[3]}; }
    void SetPadding(LayoutPadding padding);

    /// Between two children.
    float Spacing() const { return _spacing; }
    void SetSpacing(float spacing);

protected:
    std::vector<RectTransform*> Members() const;

    float PaddingAlong(int axis) const { return _padding[axis] + _padding[axis + 2]; }
    /// Inside the padding.
    float Room(int axis) const;
    /// Where something of that size begins, counted from the left or from the top.
    float AlignedStart(int axis, float size) const;
    /// Of all gaps between so many children.
    float Gaps(size_t count) const { return count > 1 ? _spacing * static_cast<float>(count - 1) : 0; }

    static void Put(RectTransform& member, int axis, float start, float size);

private:
    friend class Layout;

    virtual void Arrange(int axis) = 0;
    void OnChildrenChanged() override { Layout::Invalidate(Object()); }

    /// Left, top, right, bottom.
    Vector4 _padding;
    float _spacing = 0;
    HorizontalAlignment _align = HorizontalAlignment::Center;
    VerticalAlignment _verticalAlign = VerticalAlignment::Middle;

    BOOST_DESCRIBE_CLASS(LayoutGroup, (LayoutController), (), (), (_padding, _spacing, _align, _verticalAlign))
};

/// A row or a column. A child keeps its size, unless a layout element or a size fitter of its own gives it another.
class LineLayout : public LayoutGroup {
public:
    float PreferredSize(int axis) const override;

protected:
    explicit LineLayout(int axis) : _axis(axis) {}

private:
    struct Wish {
        float size = 0;
        bool givesWay = false;
        float flexibility = 0;
    };

    Wish WishOf(const RectTransform& member, int axis) const;
    void Arrange(int axis) override;
    void ArrangeAlong();
    void ArrangeAcross(int axis);

    int _axis;
    /// Texts and groups in it are as long as their content, and give way when the line is too short for all.
    bool _fitsChildren = false;
    /// The children of a column are as wide as it, those of a row as high.
    bool _stretchesChildren = false;

    BOOST_DESCRIBE_CLASS(LineLayout, (LayoutGroup), (), (), (_fitsChildren, _stretchesChildren))
};

class HorizontalLayout final : public LineLayout {
public:
    HorizontalLayout() : LineLayout(0) {}

    BOOST_DESCRIBE_CLASS(HorizontalLayout, (LineLayout), (), (), ())
};

class VerticalLayout final : public LineLayout {
public:
    VerticalLayout() : LineLayout(1) {}

    BOOST_DESCRIBE_CLASS(VerticalLayout, (LineLayout), (), (), ())
};

/// Cells of one size, row by row.
class GridLayout final : public LayoutGroup {
public:
    float PreferredSize(int axis) const override;

private:
    void Arrange(int axis) override;
    size_t ColumnsFor(size_t members) const;
    /// Of all cells, without the padding.
    float Extent(int axis, size_t members) const;

    Vector2 _cellSize{100};
    /// Zero for as many as fit.
    int _columns = 0;

    BOOST_DESCRIBE_CLASS(GridLayout, (LayoutGroup), (), (), (_cellSize, _columns))
};

} // namespace Engine
