#pragma once

#include "Engine/Canvas/Image.h"
#include "Engine/Canvas/RectTransform.h"
#include "Game/Base/Prelude.h"

namespace Game {

/// The bar of the template `Base/Bar`: a fill, and a shine that is as long.
class ProgressBarView final : public Component {
public:
    /// From 0 to 1.
    float Progress() const { return _fill->FillAmount(); }
    void SetProgress(float progress)
    {
        _fill->SetFillAmount(progress);
        _shine->SetAnchors({0, 0}, {Progress(), 1});
    }

    void SetColor(Color color) { _fill->SetColor(color); }

private:
    Ref<Image> _fill;
    Ref<RectTransform> _shine;

    BOOST_DESCRIBE_CLASS(ProgressBarView, (Component), (), (), (_fill, _shine))
};

} // namespace Game
