#pragma once

#include "Engine/Animation/Tween.h"
#include "Engine/Container/Inject.h"
#include "Engine/Core/Math.h"
#include "Engine/Core/ReactiveProperty.h"
#include "Engine/Render/Roster.h"
#include "Game/Services/Screens/DisposableComponent.h"

#include <string>

namespace Engine {
class Image;
}

namespace Game {

class FollowLogic;
class LocalizedText;
class UIRoots;

/// A bubble over an action point, which fills and throbs as the work goes on. It is hidden at first.
class ActionPointIndicatorView final : public DisposableComponent {
public:
    /// `position` is the spot in the world that it stays over.
    void BuildView(const ReactiveProperty<float>& progress, Vector3 position);

    /// Both empty it. It also hides by itself when it is full.
    void Show();
    void Hide();

    void SetUnlockText(std::string textKey) { _unlockText = std::move(textKey); }
    void SetInteractingStatus(bool isBlocked);

private:
    /// Says why the work is blocked, where that can be read.
    void FadeWords();
    /// Of several side by side that say the same, only the one nearest to the warden speaks.
    bool IsNearestToSayThis(Vector3 warden) const;
    bool SaysWhy() const;
    void OnEnabled() override { _roster.Join(); }
    void OnDisabled() override { _roster.Leave(); }

    void SetProgress(float progress);
    void PlayHideAnimation();
    void Shake();
    void Pulse(float direction);
    void StopShaking();
    Tween ScaleRoot(Vector3 scale, float seconds, Ease ease);

    Ref<SceneObject> _root;
    Ref<Image> _maskImage;
    Vector3 _size{1};
    /// May be left out, and then the two below as well.
    Ref<SceneObject> _interactionBlocked;
    Ref<SceneObject> _interactionBlockedBubble;
    Ref<LocalizedText> _interactionBlockedBubbleText;
    float _growDuration = 1;
    float _pulseDuration = 0.5f;
    float _startScaleDelta = 0.01f;
    float _maxScaleDelta = 0.02f;
    BOOST_DESCRIBE_CLASS(ActionPointIndicatorView, (DisposableComponent), (), (),
                         (_root, _maskImage, _size, _interactionBlocked, _interactionBlockedBubble,
                          _interactionBlockedBubbleText, _growDuration, _pulseDuration, _startScaleDelta,
                          _maxScaleDelta))

    Inject<UIRoots> _uiRoots;
    Vector3 _position;
    std::string _unlockText;
    Owned<FollowLogic> _follow{*this};
    /// Owns the tweens of the throbbing, while that goes on.
    Owned<BaseDisposable> _shaking{*this};
    double _shakesUntil = 0;
    float _currentScaleDelta = 0;
    bool _isShown = false;
    Roster<ActionPointIndicatorView> _roster{*this};
};

} // namespace Game
