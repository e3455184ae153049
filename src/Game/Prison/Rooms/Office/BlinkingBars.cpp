/*
 * Tints the bars back and forth with endless tweens that live as long as the _blinking object.
 */
#include "Game/Prison/Rooms/Office/BlinkingBars.h"

#include "Engine/Animation/CanvasTweens.h"

namespace Game {

void BlinkingBars::SetBlinking(bool blinks)
{
    constexpr float BlinkSeconds = 0.4f;

    // A repeated call would otherwise restart the blinking from the default colours.
    if (blinks && _blinking)
        return;
    // The tweens end first, or they would tint over the default colours.
    _blinking.Reset();
    for (const ProgressBarColorInfo& bar : _bars)
        bar.Image->SetColor(bar.DefaultColor);
    if (!blinks)
        return;

    _blinking = Make<BaseDisposable>();
    for (const ProgressBarColorInfo& bar : _bars)
        Tweens::Tint(*bar.Image, bar.HighlightColor, BlinkSeconds)
            .SetEase(Ease::InOutSine)
            .SetLoops(Tween::Endless, LoopType::Yoyo)
            .EndWith(*_blinking);
}

} // namespace Game
