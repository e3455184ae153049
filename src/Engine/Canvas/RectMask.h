#pragma once

#include "Engine/Canvas/CanvasElement.h"

namespace Engine {

/// What reaches out of its rectangle, on its object or below, is neither seen nor touched.
class RectMask final : public CanvasElement {
public:
    /// Cuts off so much more: left, bottom, right, top.
    Vector4 Padding() const { return _padding; }
    void SetPadding(Vector4 padding) { Change(_padding, padding); }

private:
    void Affect(CanvasState& state) const override;

    Vector4 _padding;

    BOOST_DESCRIBE_CLASS(RectMask, (CanvasElement), (), (), (_padding))
};

} // namespace Engine
