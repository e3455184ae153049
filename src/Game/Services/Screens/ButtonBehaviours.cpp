/*
 * Adds sound, vibration and a springy scale to a button by subscribing to its events, and offers a
 * click whose action comes late. The subscriptions belong to the component or to the given owner,
 * and end with it.
 */
#include "Game/Services/Screens/ButtonBehaviours.h"

#include "Engine/Animation/Tweens.h"
#include "Engine/Canvas/PointerEvents.h"
#include "Engine/Scene/SceneObject.h"
#include "Game/Services/Audio/IAudioService.h"
#include "Game/Services/Settings/IVibrationService.h"

namespace Game {

void ButtonSoundBehaviour::OnCreated()
{
    Object().GetComponent<Button>().OnClick().Subscribe(*this, [this] {
        _audio->PlaySound("ButtonClick");
        _vibration->PlayVibration(HapticKind::Selection);
    });
}

void ButtonScaleBehaviour::OnCreated()
{
    if (!_rootTransform)
        _rootTransform = Object();

    const auto& events = Object().AddComponent<PointerEvents>();
    const auto release = [this](const PointerEvent&) {
        // One that is switched off under the finger must not stay small.
        if (Object().GetComponent<Button>().IsInteractable() || Vector2(_rootTransform->LocalScale()) != pointerUpScale)
            ScaleTo(pointerUpScale, pointerUpDuration, pointerUpEase);
    };
    events.OnUp().Subscribe(*this, release);
    // A pointer that slides off the button must release it too.
    events.OnExit().Subscribe(*this, release);
    events.OnDown().Subscribe(*this, [this](const PointerEvent&) {
        if (Object().GetComponent<Button>().IsInteractable())
            ScaleTo(pointerDownScale, pointerDownDuration, pointerDownEase);
    });
}

void ButtonScaleBehaviour::OnDestroyed()
{
    // The scaled object may be another than the component's own and outlive it, so its tweens are
    // ended here.
    if (_rootTransform)
        Tweens::KillAll(*_rootTransform);
}

void ButtonScaleBehaviour::ScaleTo(Vector2 scale, float seconds, Ease ease) const
{
    // Otherwise a press and a release in quick succession would both drive the scale.
    Tweens::KillAll(*_rootTransform);
    // Unscaled time keeps the button moving while the game's time stands still.
    Tweens::Scale(*_rootTransform, Vector3(scale, scale.x), seconds).SetEase(ease).UseUnscaledTime();
}

void OnClickDelayed(const Button& button, BaseDisposable& owner, std::function<void()> action)
{
    constexpr float Delay = 0.3f;
    // `waiting` lives in the subscription, so each call has its own. After a click at 0 s, one at
    // 0.2 s is dropped, the action runs at 0.3 s, and a later click starts a new wait.
    button.OnClick().Subscribe(owner, [&owner, action = std::move(action), waiting = Tween()]() mutable {
        if (!waiting.IsPlaying())
            waiting = Tweens::After(owner, Delay, action);
    });
}

} // namespace Game
