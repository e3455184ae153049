#pragma once

#include "Engine/Animation/Tween.h"
#include "Engine/Canvas/Image.h"
#include "Engine/Scene/Component.h"
#include "Game/Base/Prelude.h"

#include <vector>

namespace Game {

/// The images of a fill bar, which blink while the safe is full.
class BlinkingBars final : public Component {
public:
    struct ProgressBarColorInfo {
        Ref<Engine::Image> Image;
        Color HighlightColor;
        Color DefaultColor;
        BOOST_DESCRIBE_CLASS(ProgressBarColorInfo, (), (Image, HighlightColor, DefaultColor), (), ())
    };

    /// Off, they have their default colours.
    void SetBlinking(bool blinks);

private:
    std::vector<ProgressBarColorInfo> _bars;
    BOOST_DESCRIBE_CLASS(BlinkingBars, (Component), (), (), (_bars))

    Owned<BaseDisposable> _blinking{*this};
};

} // namespace Game
