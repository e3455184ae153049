/*
 * Announces the rising fill of the safe in a banner. The entity lets a reading through when it
 * reaches a further milestone during gameplay, makes the view on the first such occasion and hands
 * it the numbers. The view plays one sequence per showing, which pops in, counts, waits, fades and
 * at its end switches the banner off.
 */
#include "Game/Prison/Rooms/Office/SafeNotificationHud.h"

#include "Engine/Animation/CanvasTweens.h"
#include "Engine/Canvas/CanvasGroup.h"
#include "Engine/Scene/Template.h"
#include "Game/Economy/Hud/InGameButtonsHudUIService.h"
#include "Game/Economy/Widgets/UIExtensions.h"
#include "Game/Prison/Rooms/Office/BlinkingBars.h"
#include "Game/ResourceMap/Shared_UI/SafeNotificationHud.h"
#include "Game/Services/Modes/GameModeService.h"
#include "Game/Services/Screens/LocalizedText.h"
#include "Toolkit/HalvexTools/IntExtends.h"

namespace Game {

namespace {

constexpr float SHOW_ANIM_DURATION = 0.5f;
constexpr float COUNT_ANIM_DURATION = 1.5f;
constexpr float WAIT_ANIM_DURATION = 2;
constexpr float HIDE_ANIM_DURATION = 1;

constexpr float Milestones[] = {0.5f, 0.75f, 1};

} // namespace

void SafeNotificationHudUIView::StartShowNotification(float progress, float currentValue, float incomeValue)
{
    // A full safe shows its warning instead of an income: with income 0 the counter starts at its
    // final value.
    const bool isSafeFull = progress >= 1;
    const float income = isSafeFull ? 0 : std::max(incomeValue, 0.f);
    const float before = currentValue - income;

    // Left running, the sequence of an earlier showing would hide the banner in the middle of this
    // one.
    _showSequence.Kill();
    InitPreAnimation(isSafeFull);
    _currentValueText->SetText(IntExtends::ToFormatNumber(before));
    _incomeText->SetText("+" + IntExtends::ToFormatNumber(income));
    _incomeText->Object().SetActive(income >= 1);
    // The bar starts where it stood before the income: at progress 0.5, with 500 in the safe and
    // 100 of it new, at 0.5 * 400 / 500 = 0.4. An empty safe must not divide by 0.
    _maskImage->SetFillAmount(currentValue > 0 ? progress * before / currentValue : 0);

    _showSequence = Sequence(*this);
    _showSequence.Append(Tweens::Scale(_rootGroup->Object(), 1, SHOW_ANIM_DURATION).SetEase(Ease::InBounce))
        .Append(TweenExtensions::DOFormattedCounter(*_currentValueText, before, currentValue, COUNT_ANIM_DURATION))
        .Join(TweenExtensions::DOFormattedCounter(*_incomeText, income, 0, COUNT_ANIM_DURATION, "+"))
        .Join(Tweens::FillAmount(*_maskImage, progress, COUNT_ANIM_DURATION))
        .AppendCallback([this] { _incomeText->Object().SetActive(false); })
        .AppendInterval(WAIT_ANIM_DURATION)
        .Append(Tweens::Fade(*_rootGroup, 0, HIDE_ANIM_DURATION))
        .AppendCallback([this] { Disappear(); });
}

void SafeNotificationHudUIView::InitPreAnimation(bool isSafeFull)
{
    Object().SetActive(true);
    // The last showing left the group faded out, or part of the way there if it was killed.
    _rootGroup->Object().SetLocalScale(Vector3(0));
    _rootGroup->SetAlpha(1);
    _warningIcon->SetActive(isSafeFull);
    _header->SetValue(isSafeFull ? "safe_notific_full" : "safe_notific_funding");
    _bars->SetBlinking(isSafeFull);
}

void SafeNotificationHudUIView::Disappear()
{
    _bars->SetBlinking(false);
    Object().SetActive(false);
}

void SafeNotificationHudUIEntity::OnProgressUpdated(float progress, float currentValue, float incomeValue)
{
    // The milestone is tested first because the test also records it. One reached outside gameplay
    // is thus used up, not shown late.
    if (!TryToUpdateMilestone(progress) || _gameMode->LoadingState() != LoadingState::Gameplay)
        return;
    if (!_view)
        _view = Instantiate<SafeNotificationHudUIView>(*this, ResourceMap::Shared_UI::SafeNotificationHud,
                                                       _hud->GetRootByType(HudRootType::TopNotification));
    _view->StartShowNotification(progress, currentValue, incomeValue);
}

bool SafeNotificationHudUIEntity::TryToUpdateMilestone(float progress)
{
    if (progress <= 0)
        _milestonesReached = 0;
    const auto reached = std::ranges::count_if(Milestones, [progress](float share) { return share <= progress; });
    // A jump from 0.4 to 0.8 raises the count from 0 to 2 and gives one banner. A fall to 0.6
    // keeps the 2, so 0.75 is not announced again before the progress has been at 0.
    if (reached <= _milestonesReached)
        return false;
    _milestonesReached = static_cast<int>(reached);
    return true;
}

} // namespace Game
