/*
 * Declares the two tooltips of a pump: an animated dial and a plain count with a warning. Both are
 * placed by BuildView, which passes the follow data to the base, and are then fed new counts by
 * their update methods. The dial keeps its maximum, arrow angle and last scale position from one
 * update to the next.
 */
#pragma once

#include "Engine/Canvas/Image.h"
#include "Engine/Canvas/Text.h"
#include "Engine/Container/Inject.h"
#include "Engine/Records/Curve.h"
#include "Game/Services/Screens/BaseTooltip.h"

namespace Game {

struct InventoryContent;

/// The dial that the player watches while he pumps.
class ProductionPumpTooltip final : public BaseTooltip {
public:
    // Degrees around z. The arrow sweeps 330 of them, through 0 at half load and -82.5 at three
    // quarters, which leaves a gap of 30.
    static constexpr float ARROW_ROTATION_START = 165;
    static constexpr float ARROW_ROTATION_END = -165;
    static constexpr int NUMBER_MIN_FONT_SIZE = 55;
    static constexpr int NUMBER_MAX_FONT_SIZE = 66;

    // Call it before UpdateProgress: until then the maximum is 1, and a count of 1 already shows
    // as full.
    void BuildView(int maxValue, const std::string& outputItemId, FollowPositionData data);
    void UpdateProgress(int currentValue, bool immediate);

private:
    void TurnArrow(float degrees);
    void UpdateNumbers(float scalePosition, bool immediate);
    void LightUp(Text& number);

    Ref<SceneObject> _arrow;
    /// Of the scale, the lowest first.
    std::vector<Ref<Text>> _numbers;
    Ref<Text> _description;
    /// Covers the part of the scale that is not reached.
    Ref<Image> _progressMask;
    Ref<Image> _resourceIcon;
    Color _defaultColor;
    Color _correctColor;
    float _arrowDuration = 0;
    Curve _arrowCurve;
    float _maskDuration = 0;
    // The delays run from the start of the sequence, not from the end of another tween.
    float _maskDelay = 0;
    Curve _numberScaleCurve;
    float _numberScaleDuration = 0;
    float _numberScaleDelay = 0;
    // Counted on top of _numberScaleDelay.
    float _numberSwitchDelay = 0;
    BOOST_DESCRIBE_CLASS(ProductionPumpTooltip, (BaseTooltip), (), (),
                         (_arrow, _numbers, _description, _progressMask, _resourceIcon, _defaultColor, _correctColor,
                          _arrowDuration, _arrowCurve, _maskDuration, _maskDelay, _numberScaleCurve,
                          _numberScaleDuration, _numberScaleDelay, _numberSwitchDelay))

    Inject<InventoryContent> _inventoryContent;
    int _maxValue = 1;
    // In the units of the numbers' indices; it decides which of them are newly reached.
    float _previousScalePosition = 0;
    // Starts at the empty end, so a first animated update sweeps up from there.
    float _arrowAngle = ARROW_ROTATION_START;
    Sequence _arrowSequence;
};

/// The pressure that a pump holds, as a number. It warns when there is none.
class ItemsTooltip final : public BaseTooltip {
public:
    void BuildView(FollowPositionData data) { AddFollowLogic(data); }
    void UpdateCurrentValue(int value);

private:
    Ref<Text> _value;
    Ref<SceneObject> _warningIcon;
    Ref<Image> _background;
    Color _textWarningColor;
    Color _backgroundWarningColor;
    BOOST_DESCRIBE_CLASS(ItemsTooltip, (BaseTooltip), (), (),
                         (_value, _warningIcon, _background, _textWarningColor, _backgroundWarningColor))
};

} // namespace Game
