#pragma once

#include "Engine/Canvas/Graphic.h"
#include "Game/Services/Screens/BaseTooltip.h"
#include "Toolkit/AssetResources/AssetLink.h"

namespace Engine {
class Image;
class RectTransform;
class Sprite;
} // namespace Engine

namespace Game {

class LocalizedText;

/// The gauge of the tank, beside the gas station.
class GasStationTooltip final : public BaseTooltip {
public:
    void BuildView(int maxValue, FollowPositionData data);
    void UpdateProgress(int currentValue);

private:
    /// Covers the empty part of the bar.
    Ref<Image> _progressBarDarkFill;
    /// A child of the bar, along which it moves.
    Ref<RectTransform> _arrow;
    Ref<LocalizedText> _progressText;
    Ref<LocalizedText> _topLetterText;
    Color _textGoodColor;
    Ref<Image> _topDash;
    AssetLink<Sprite> _filledDashSprite;
    AssetLink<Sprite> _defaultDashSprite;
    BOOST_DESCRIBE_CLASS(GasStationTooltip, (BaseTooltip), (), (),
                         (_progressBarDarkFill, _arrow, _progressText, _topLetterText, _textGoodColor, _topDash,
                          _filledDashSprite, _defaultDashSprite))

    Color _progressTextDefaultColor;
    Color _topLetterDefaultColor;
    int _maxBarValue = 0;
};

} // namespace Game
