#pragma once

#include "Engine/Animation/Ease.h"
#include "Engine/Canvas/Button.h"
#include "Engine/Container/Inject.h"
#include "Game/Base/Prelude.h"

namespace Game {

class IAudioService;
class IVibrationService;

/// Makes the button on its object click and buzz.
class ButtonSoundBehaviour final : public Component {
    void OnCreated() override;

private:
    RootInject<IAudioService> _audio;
    RootInject<IVibrationService> _vibration;

    BOOST_DESCRIBE_CLASS(ButtonSoundBehaviour, (Component), (), (), ())
};

/// A springier press than a button's own, for the button on its object. Switch `showsPress` off there.
class ButtonScaleBehaviour final : public Component {
    void OnCreated() override;
    void OnDestroyed() override;
    void ScaleTo(Vector2 scale, float seconds, Ease ease) const;

    Ease pointerDownEase = Ease::OutSine;
    float pointerDownDuration = 0.15f;
    Vector2 pointerDownScale{0.9f};
    Ease pointerUpEase = Ease::OutElastic;
    float pointerUpDuration = 0.5f;
    Vector2 pointerUpScale{1};
    /// What is scaled: its own object, unless the template names another.
    Ref<SceneObject> _rootTransform;

    BOOST_DESCRIBE_CLASS(ButtonScaleBehaviour, (Component), (), (),
                         (pointerDownEase, pointerDownDuration, pointerDownScale, pointerUpEase, pointerUpDuration,
                          pointerUpScale, _rootTransform))
};

/// For a button that leaves the game: the action follows 0.3 s after a click, when the press has been seen, and clicks
/// in between count for nothing.
void OnClickDelayed(const Button& button, BaseDisposable& owner, std::function<void()> action);

} // namespace Game
