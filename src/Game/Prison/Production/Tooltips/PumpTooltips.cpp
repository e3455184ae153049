/*
 * Turns a pump's count into the look of a dial: an arrow, a mask over the scale, numbers that
 * light up, and a line of text. UpdateProgress computes the targets, then either writes them at
 * once or puts them into one shared sequence, to which UpdateNumbers and LightUp add their parts.
 * The arrow's angle and the last scale position are kept between calls, so that an animated update
 * starts from what is on show. The second tooltip is a plain number that changes colours at zero.
 */
#include "Game/Prison/Production/Tooltips/PumpTooltips.h"

#include "Engine/Animation/CanvasTweens.h"
#include "Engine/Core/TextFormat.h"
#include "Game/Prison/Production/Tooltips/GoodsLabels.h"

namespace Game {

namespace {

// Fill amounts of the mask. It shrinks as the count grows, and the ends stop short of 1 and 0:
// half a load gives 0.5.
constexpr float MaskWhenEmpty = 0.95f;
constexpr float MaskWhenFull = 0.05f;

} // namespace

void ProductionPumpTooltip::BuildView(int maxValue, const std::string& outputItemId, FollowPositionData data)
{
    AddFollowLogic(data);
    _resourceIcon->SetSprite(GoodsIcon(*_inventoryContent, outputItemId));
    // UpdateProgress divides by this, so it is kept at 1 or more.
    _maxValue = std::max(maxValue, 1);
}

void ProductionPumpTooltip::UpdateProgress(int currentValue, bool immediate)
{
    // Comes first, or the tweens of the last call would go on writing over the new values.
    _arrowSequence.Kill();

    // In steps between numbers: with 7 numbers and a maximum of 60, a count of 30 gives 30 * 6 /
    // 60 = 3, the fourth number. Unlike the share below, it is not clamped.
    const float scalePosition =
        static_cast<float>(currentValue) * static_cast<float>(std::ssize(_numbers) - 1) / static_cast<float>(_maxValue);
    const float share = Clamp01(static_cast<float>(currentValue) / static_cast<float>(_maxValue));
    const float angle = Lerp(ARROW_ROTATION_START, ARROW_ROTATION_END, share);
    const float mask = Lerp(MaskWhenEmpty, MaskWhenFull, share);
    const auto describe = [this, scalePosition, currentValue] {
        _description->SetText(FormatText("{0:#.#} BAR = {1}", scalePosition, currentValue));
    };

    if (immediate) {
        TurnArrow(angle);
        _progressMask->SetFillAmount(mask);
        describe();
    } else {
        // By its angle: the short way from empty to full would lead through the gap of the scale.
        const auto turn = [this](float degrees) { TurnArrow(degrees); };
        _arrowSequence = Sequence(*this);
        _arrowSequence.Insert(0, Tweens::Between(*this, _arrowAngle, angle, _arrowDuration, turn).SetEase(_arrowCurve))
            .Insert(_maskDelay, Tweens::FillAmount(*_progressMask, mask, _maskDuration).SetEase(Ease::Linear))
            .InsertCallback(_numberScaleDelay + _numberSwitchDelay, describe);
    }
    // Has to follow the building of the sequence, since LightUp inserts into it.
    UpdateNumbers(scalePosition, immediate);
}

void ProductionPumpTooltip::TurnArrow(float degrees)
{
    _arrowAngle = degrees;
    _arrow->SetLocalRotation(Euler({0, 0, degrees}));
}

void ProductionPumpTooltip::UpdateNumbers(float scalePosition, bool immediate)
{
    for (size_t index = 0; index < _numbers.size(); ++index) {
        Text& number = *_numbers[index];
        const auto place = static_cast<float>(index);
        const bool isReached = place <= scalePosition;
        // Animates just the numbers passed since the last call: going from 2 to 4 lights those at
        // places 3 and 4.
        if (isReached && !immediate && place > _previousScalePosition) {
            LightUp(number);
        } else {
            // Also settles a number whose growth was cut short by the next update, as its place is
            // then no longer above the previous position.
            number.SetFontSize(isReached ? NUMBER_MAX_FONT_SIZE : NUMBER_MIN_FONT_SIZE);
            number.SetColor(isReached ? _correctColor : _defaultColor);
        }
    }
    _previousScalePosition = scalePosition;
}

void ProductionPumpTooltip::LightUp(Text& number)
{
    const auto resize = [&number](int64_t size) { number.SetFontSize(static_cast<float>(size)); };
    const Tween growth =
        Tweens::Count(number, NUMBER_MIN_FONT_SIZE, NUMBER_MAX_FONT_SIZE, _numberScaleDuration, resize);
    // The colour changes at the same moment as the text in UpdateProgress, both counted from the
    // start of the sequence.
    _arrowSequence.Insert(_numberScaleDelay, growth.SetEase(_numberScaleCurve))
        .InsertCallback(_numberScaleDelay + _numberSwitchDelay, [this, &number] { number.SetColor(_correctColor); });
}

void ItemsTooltip::UpdateCurrentValue(int value)
{
    const Color white{1, 1, 1, 1};
    const bool isEmpty = value == 0;
    _warningIcon->SetActive(isEmpty);
    _value->SetText(std::to_string(value));
    _value->SetColor(isEmpty ? _textWarningColor : white);
    _background->SetColor(isEmpty ? _backgroundWarningColor : white);
}

} // namespace Game
