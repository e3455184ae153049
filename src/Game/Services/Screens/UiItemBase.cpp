/*
 * Moves an item through Showing, Shown, Hiding and Hidden, and reports its closing once. OnShow
 * and OnHide set the state, start an animation through Animate and leave the final state to a
 * completion hook, which runs at once if nothing plays. Closing is a hide with _closed set
 * beforehand, which is how the hook tells it from a mere hide.
 */
#include "Game/Services/Screens/UiItemBase.h"

#include "Engine/Scene/SceneObject.h"
#include "Game/Services/Screens/DynamicElementsSequence.h"
#include "Toolkit/PendraAnimations/PendraAnimator.h"

namespace Game {

void UiItemBase::OnCreated()
{
    if (!_canvasGroup)
        _canvasGroup = Object().GetComponentOrNull<CanvasGroup>();
    for (DynamicElementsSequence* sequence : Object().GetComponentsInChildren<DynamicElementsSequence>()) {
        if (sequence->SequenceType() == DynamicSequenceType::Show)
            _showSequence = sequence;
        else if (sequence->SequenceType() == DynamicSequenceType::Hide)
            _hideSequence = sequence;
    }
    // The animator fills in for whichever sequence is missing, so an item may show with one and
    // hide with the other.
    if (!_showSequence || !_hideSequence)
        _pendraAnimator = Object().GetComponentInChildrenOrNull<PendraAnimator>();
}

void UiItemBase::OnShow()
{
    if (_closed)
        throw std::logic_error("Trying to show closed UiItemBase");

    // Must come before the new state: completing a running hide calls its hook, which would
    // otherwise overwrite Showing with Hidden.
    CompleteHideSequence();
    SetAnimationState(AnimationState::Showing);
    if (Animate(_activeShowSequence, _showSequence.Get(), ShowAnimationName))
        _activeShowSequence.OnComplete(*this, [this] { OnShowAnimationCompleted(); });
    else
        OnShowAnimationCompleted();
}

void UiItemBase::OnHide()
{
    CompleteShowSequence();
    SetAnimationState(AnimationState::Hiding);
    if (Animate(_activeHideSequence, _hideSequence.Get(), HideAnimationName))
        _activeHideSequence.OnComplete(*this, [this] { OnHideAnimationCompleted(); });
    else
        OnHideAnimationCompleted();
}

void UiItemBase::Close(bool)
{
    // The flag is set first because without an animation the hook runs inside OnHide and must
    // already see it.
    if (!std::exchange(_closed, true))
        OnHide();
}

void UiItemBase::InstantClose()
{
    if (!std::exchange(_closed, true))
        OnHideAnimationCompleted();
}

void UiItemBase::HideImmediately()
{
    CompleteShowSequence();
    // Somebody may wait for the end of a closing that is under way.
    CompleteHideSequence();
    // A listener of that closing may have destroyed the item.
    if (Disposed())
        return;

    SetAnimationState(AnimationState::Hidden);
    // Played only to be completed at once, which gives the hidden look. No hook is attached, so no
    // closing is reported.
    if (Animate(_activeHideSequence, _hideSequence.Get(), HideAnimationName))
        _activeHideSequence.Complete();
}

void UiItemBase::OnShowAnimationCompleted()
{
    _activeShowSequence = {};
    SetAnimationState(AnimationState::Shown);
}

void UiItemBase::OnHideAnimationCompleted()
{
    _activeHideSequence = {};
    SetAnimationState(AnimationState::Hidden);
    // Emitting comes last, as a listener may destroy the item.
    if (_closed && !std::exchange(_closeReported, true))
        _onClose.Emit();
}

void UiItemBase::SetAnimationState(AnimationState state)
{
    _animationState = state;
    if (_canvasGroup)
        _canvasGroup->SetBlocksTouches(IsShown(state));
}

bool UiItemBase::Animate(Tween& active, DynamicElementsSequence* sequence, std::string_view animationName)
{
    // Killed, not completed: its end would be taken for that of the new one.
    active.Kill();
    if (sequence) {
        sequence->RunSequence();
        active = sequence->AnimationSequence();
    } else if (_pendraAnimator) {
        active = _pendraAnimator->BuildSequence(*this, animationName);
    }
    // On false the caller runs the hook itself instead of waiting for an end that would not come.
    return sequence ? sequence->IsAnimating() : static_cast<bool>(_pendraAnimator);
}

} // namespace Game
