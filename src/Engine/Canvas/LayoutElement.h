#pragma once

#include "Engine/Canvas/Layout.h"

namespace Engine {

/// Tells the parent's layout group, or a size fitter, how to treat its object.
class LayoutElement final : public LayoutController {
public:
    /// A negative number leaves that side to the content.
    Vector2 PreferredSize() const { return _preferredSize; }
    void SetPreferredSize(Vector2 size);

    /// Its weight when the spare room of a row or a column is shared out.
    float Flexibility() const { return _flexibility; }

    /// If so, the group leaves it where it is: a background, a badge.
    bool IsIgnored() const { return _ignored; }

private:
    Vector2 _preferredSize{-1};
    float _flexibility = 0;
    bool _ignored = false;

    BOOST_DESCRIBE_CLASS(LayoutElement, (LayoutController), (), (), (_preferredSize, _flexibility, _ignored))
};

} // namespace Engine
