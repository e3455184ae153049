#include "Game/Prison/Tools/GasStationTooltip.h"

#include "Engine/Canvas/Image.h"
#include "Engine/Canvas/RectTransform.h"
#include "Game/Services/Screens/LocalizedText.h"

namespace Game {

void GasStationTooltip::BuildView(int maxValue, FollowPositionData data)
{
    AddFollowLogic(data);
    _maxBarValue = maxValue;
    _progressTextDefaultColor = _progressText->GetColor();
    _topLetterDefaultColor = _topLetterText->GetColor();
}

void GasStationTooltip::UpdateProgress(int currentValue)
{
    const bool isFull = currentValue >= _maxBarValue;
    const float level = isFull ? 1 : static_cast<float>(currentValue) / static_cast<float>(_maxBarValue);
    _progressBarDarkFill->SetFillAmount(1 - level);
    const Vector2 anchor{_arrow->AnchorMin().x, level};
    _arrow->SetAnchors(anchor, anchor);

    if (isFull)
        _progressText->SetValue("ui_full");
    else
        _progressText->SetValue("{0}/{1}", {currentValue, _maxBarValue});
    _progressText->SetColor(isFull ? _textGoodColor : _progressTextDefaultColor);
    _topLetterText->SetColor(isFull ? _textGoodColor : _topLetterDefaultColor);
    _topDash->SetSprite((isFull ? _filledDashSprite : _defaultDashSprite).Path());
}

} // namespace Game
