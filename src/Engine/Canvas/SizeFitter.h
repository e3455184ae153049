#pragma once

#include "Engine/Canvas/Layout.h"

namespace Engine {

/// Keeps its object as large as its text or its layout group would like. It grows away from its pivot.
class SizeFitter final : public LayoutController {
public:
    explicit SizeFitter(bool width = false, bool height = false) : _width(width), _height(height) {}

    bool Fits(int axis) const { return axis == 0 ? _width : _height; }

private:
    friend class Layout;

    void Fit(int axis);

    bool _width;
    bool _height;

    BOOST_DESCRIBE_CLASS(SizeFitter, (LayoutController), (), (), (_width, _height))
};

} // namespace Engine
