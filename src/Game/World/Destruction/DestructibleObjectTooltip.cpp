/*
 * Shows a health bar, a message about the hammer level and flying damage numbers over one piece.
 * Each of the three switches its own object on when it has something to show and off when it is
 * done, and DestructibleObjectTooltip reads only that active state to decide whether to follow the
 * piece. BuildView() has to come first, since the bar and the following need the position.
 */
#include "Game/World/Destruction/DestructibleObjectTooltip.h"

#include "Engine/Animation/CanvasTweens.h"
#include "Engine/Canvas/CanvasGroup.h"
#include "Engine/Canvas/Image.h"
#include "Engine/Canvas/RectTransform.h"
#include "Engine/Canvas/Text.h"
#include "Engine/Core/Random.h"
#include "Engine/Core/Rounding.h"
#include "Game/Data/Sections/DestructibleContent.h"
#include "Game/Data/Sections/DestructibleObjectData.h"
#include "Game/Services/Screens/FollowLogic.h"
#include "Game/Services/Screens/LocalizedText.h"
#include "Game/World/Player/PlayerService.h"
#include "Game/World/Player/PlayerView.h"

namespace Game {

namespace {

constexpr float MessageSeconds = 1;
constexpr float MessageFadeSeconds = 1;

bool IsActive(const Component& component)
{
    return component.Object().IsActive();
}

} // namespace

void DestructibleObjectHealthTooltip::BuildView(Vector3 position)
{
    _position = position;
}

void DestructibleObjectHealthTooltip::OnProgressUpdated(float progress)
{
    // The main bar jumps while the white one trails after it, so the loss can be seen. The old
    // tween is killed, or two would pull on one bar.
    _mainBarMaskImage->SetFillAmount(progress);
    _whiteBar.Kill();
    if (progress <= 0 || progress >= 1) {
        Object().SetActive(false);
        return;
    }
    _whiteBar = Tweens::FillAmount(*_additionalBarMaskImage, progress, _whiteBarAnimationDuration);
    if (!Object().IsActive()) {
        // Shrunk to nothing before it is switched on, so it grows in. A bar that is already there
        // skips this and does not pop up anew with each hit.
        Object().SetLocalScale(Vector3(0));
        Object().SetActive(true);
        Tweens::Scale(Object(), 1.f, _showAnimationDuration);
    }
}

void DestructibleObjectHealthTooltip::Update()
{
    const float distance = glm::distance(_player->PlayerView()->Object().Position(), _position);
    // The outer radius comes first, so alpha grows as the player comes nearer: with radii of 10
    // and 6, a distance of 8 gives (8 - 10) / (6 - 10) = 0.5.
    _canvasGroup->SetAlpha(InverseLerp(_content->HealthBarOuterRadius, _content->HealthBarInnerRadius, distance));
}

void DestructibleObjectConditionTooltip::BuildView(const DestructibleObjectData& data)
{
    _text->SetValue("notific_low_level_hammer", {data.MinLevelTool});
}

void DestructibleObjectConditionTooltip::ShowConditionTooltip()
{
    _showSequence.Kill();
    // The killed sequence may have stopped halfway through its fade, so full alpha has to be set
    // again.
    _canvasGroup->SetAlpha(1);
    Object().SetActive(true);
    _showSequence = Sequence(*this)
                        .AppendInterval(MessageSeconds)
                        .Append(Tweens::Fade(*_canvasGroup, 0, MessageFadeSeconds))
                        .AppendCallback([this] { Object().SetActive(false); });
}

void DestructibleObjectNumbersTooltip::ShowNumbers(float damage, bool isCritical)
{
    const auto isFlying = [](const Ref<Text>& text) { return IsActive(*text); };
    const auto free = std::ranges::find_if_not(_numbersTexts, isFlying);
    // When every text is in the air, this number is not shown at all.
    if (free == _numbersTexts.end())
        return;

    Text& number = **free;
    // The sideways shift is drawn once, in the capture, so the number keeps to one column for its
    // whole flight.
    const auto fly = [this, &number, x = Random::Range(-_shiftByX, _shiftByX)](float share) {
        number.Object().GetComponent<RectTransform>().SetAnchoredPosition({x, _flyByY.Evaluate(share)});
    };
    const auto grow = [this, &number, extra = isCritical ? _criticalAdditionalSize : 0](float share) {
        number.Object().SetLocalScale(
            Vector3(_scaleCurveX.Evaluate(share), _scaleCurveY.Evaluate(share), _scaleCurveZ.Evaluate(share)) + extra);
    };
    // Rounded down, so 12.7 shows as 12 and a hit below 1 as 0.
    number.SetText(std::to_string(FloorToInt(damage)));
    // A text that is used again still has the clear colour, place and size its last flight ended
    // with, so all three are set before it is switched on.
    number.SetColor({});
    fly(0);
    grow(0);
    number.Object().SetActive(true);
    Object().SetActive(true);

    Sequence(*this)
        .Append(Tweens::Between(number, 0.f, 1.f, _flyDuration, fly).SetEase(Ease::Linear))
        .Join(Tweens::Between(number, 0.f, 1.f, _scaleDuration, grow).SetEase(Ease::Linear))
        .Append(Tweens::Tint(number, {0, 0, 0, 0}, _hideDuration))
        .AppendCallback([this, &number, isFlying] {
            // This one goes off first, or it would count as still flying and keep the whole object
            // on.
            number.Object().SetActive(false);
            Object().SetActive(std::ranges::any_of(_numbersTexts, isFlying));
        });
}

void DestructibleObjectTooltip::BuildView(const DestructibleObjectData& data, Vector3 position)
{
    _position = position;
    _healthTooltip->BuildView(position);
    _conditionTooltip->BuildView(data);
}

void DestructibleObjectTooltip::ShowCondition()
{
    // Every tooltip under the same parent, this one too, loses its message, so one at most is seen
    // at a time. It works across pieces because SpawnTooltip() puts them all under one root.
    for (SceneObject* other : Object().Parent()->Children())
        if (const auto* tooltip = other->GetComponentOrNull<DestructibleObjectTooltip>())
            tooltip->_conditionTooltip->Object().SetActive(false);
    _conditionTooltip->ShowConditionTooltip();
}

// Most pieces show nothing most of the time, and whatever moves has the whole canvas worked out again.
void DestructibleObjectTooltip::LateUpdate()
{
    // The follower is made once when something begins to show and kept until all three parts are
    // off.
    if (!IsActive(*_healthTooltip) && !IsActive(*_conditionTooltip) && !IsActive(*_numbersTooltip))
        _follow.Reset();
    else if (!_follow)
        _follow = Make<FollowLogic>(FollowPositionData{_position}, *_root);
}

} // namespace Game
