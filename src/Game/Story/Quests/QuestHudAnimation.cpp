/*
 * Starts the named animations of a quest card together with their sounds and lets callers await
 * the end. For a completion, the caller's action is stored first and run by a call from within the
 * animation, so the reward falls in the middle of it.
 */
#include "Game/Story/Quests/QuestHudAnimation.h"

#include "Engine/Canvas/Graphic.h"
#include "Engine/Scene/SceneObject.h"
#include "Game/Keys/Sounds.h"
#include "Game/Services/Audio/IAudioService.h"
#include "Game/Story/Quests/QuestHudPanelStatusBar.h"
#include "Toolkit/PendraAnimations/PendraAnimator.h"

namespace Game {

void QuestHudAnimation::BuildView()
{
    // Completing the sequence at once jumps to its end without playing it.
    _animator->BuildSequence(*this, "Hide").Complete();
}

Task<> QuestHudAnimation::PlayAppearAsync()
{
    // The last quest has left the card with its tick on.
    _completeIconImage->SetAlpha(0);
    _completeBgImage->SetAlpha(0);
    _lookImage->Object().SetLocalScale(Vector3(1));

    _audioService->PlaySound(Sounds::QuestAppear);
    return PlayAsync("Show");
}

Task<> QuestHudAnimation::PlayFromCompleteToInProgressAsync()
{
    _audioService->PlaySound(Sounds::QuestAppear);
    return PlayAsync("FromCompleteToInProgress");
}

Task<> QuestHudAnimation::FromInProgressToCompleteAsync(std::function<void()> onScaleUp)
{
    // Stored before playing, as the animation will come to fetch it.
    _cachedCompleteScaleUpAction = std::move(onScaleUp);
    _audioService->PlaySound(Sounds::QuestDoneTick);
    return PlayAsync("FromInProgressToComplete");
}

Task<> QuestHudAnimation::PlayAsync(const char* name)
{
    const Sequence animation = _animator->BuildSequence(*this, name);
    co_await animation;
}

void QuestHudAnimation::PlayCachedCompleteScaleUpAnimation()
{
    // Emptied before it runs, so a repeated call plays no sound and does nothing.
    if (const auto action = std::exchange(_cachedCompleteScaleUpAction, {})) {
        _audioService->PlaySound(Sounds::QuestDoneXP);
        action();
    }
}

void QuestHudAnimation::SetPanelShown(bool isShown)
{
    // Not awaited: the animation goes on while the panel moves.
    _statusBar->ChangeParentPanelShownAsync(isShown).Forget();
}

} // namespace Game
