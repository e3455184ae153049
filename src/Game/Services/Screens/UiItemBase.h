#pragma once

#include "Engine/Animation/Tween.h"
#include "Engine/Canvas/CanvasGroup.h"
#include "Engine/Core/Subject.h"
#include "Game/Services/Screens/DisposableComponent.h"

namespace PendraAnimations {
class PendraAnimator;
}

namespace Game {

class DynamicElementsSequence;

enum class AnimationState { Showing = 1, Shown, Hiding, Hidden };

inline bool IsShown(AnimationState state)
{
    return state == AnimationState::Showing || state == AnimationState::Shown;
}

inline bool IsHidden(AnimationState state)
{
    return !IsShown(state);
}

/// A piece of the interface that is shown and hidden with an animation, any number of times, and closed once.
///
/// The animations are the `DynamicElementsSequence`s of its template, or else "Show" and "Hide" of its
/// `PendraAnimator`. With neither, it changes its state at once. Whoever overrides a hook calls that of the base.
class UiItemBase : public DisposableComponent {
public:
    static constexpr std::string_view ShowAnimationName = "Show";
    static constexpr std::string_view HideAnimationName = "Hide";

    /// Once, when it is closed and has finished hiding. A popup is destroyed by the time that others than `UIService`
    /// hear.
    const Subject<>& OnClose() const { return _onClose; }

    bool Closed() const { return _closed; }
    AnimationState GetAnimationState() const { return _animationState; }
    bool IsAnimationInProgress() const { return _activeShowSequence.IsPlaying() || _activeHideSequence.IsPlaying(); }

    /// Throws if it is closed.
    virtual void OnShow();
    virtual void OnHide();

    /// Hides it for good. `manually` says that the player did it. Does nothing the second time.
    virtual void Close(bool manually);
    /// The same without the animation.
    void InstantClose();

    /// Takes its hidden look at once, and stays open.
    void HideImmediately();

    void CompleteShowSequence() { _activeShowSequence.Complete(); }
    void CompleteHideSequence() { _activeHideSequence.Complete(); }

protected:
    void OnCreated() override;
    virtual void OnShowAnimationCompleted();
    virtual void OnHideAnimationCompleted();

    /// That of its own object, unless the template names another. Through it, an item that hides takes no touches.
    Ref<CanvasGroup> _canvasGroup;

private:
    void SetAnimationState(AnimationState state);

    /// Starts the one of the two that the item has, in place of `active`. Says whether anything plays.
    bool Animate(Tween& active, DynamicElementsSequence* sequence, std::string_view animationName);

    /// Without an owner: the first listener mostly destroys the item, and the others must still hear.
    Subject<> _onClose;
    Ref<DynamicElementsSequence> _showSequence;
    Ref<DynamicElementsSequence> _hideSequence;
    Ref<PendraAnimator> _pendraAnimator;
    Tween _activeShowSequence;
    Tween _activeHideSequence;
    AnimationState _animationState = AnimationState::Hidden;
    bool _closed = false;
    bool _closeReported = false;

    BOOST_DESCRIBE_CLASS(UiItemBase, (DisposableComponent), (), (_canvasGroup), ())
};

} // namespace Game
