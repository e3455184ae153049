#pragma once

#include "Engine/Animation/Animator.h"
#include "Engine/Animation/Tween.h"
#include "Engine/Container/Inject.h"
#include "Game/Base/Prelude.h"

namespace Game {

class AirDropOrderService;
struct TransformConfig;

/// The crate on its parachute. Its descent is the clip whose name contains "Parachute", in the state of that name.
class RadioTowerBoxView final : public Component {
public:
    /// Hides the crate.
    void Initialize();

    /// Of the descent, in seconds.
    float AnimationLenght() const { return _animationLength; }
    /// Also once it has landed, until it is gone.
    bool FlightInProgress() const { return _flightInProgress; }

    /// Joins the descent so many seconds before its end.
    void StartFlight(float remaining);
    void ForceCompleteFlight() { StartFlight(0); }
    void LaunchHideAnimation();

private:
    Ref<SceneObject> _parachuteBox;
    Ref<Animator> _animator;
    float _hideDuration = 0.33f;
    Ease _hideEase = Ease::InBack;
    BOOST_DESCRIBE_CLASS(RadioTowerBoxView, (Component), (), (), (_parachuteBox, _animator, _hideDuration, _hideEase))

    float _animationLength = 0;
    bool _flightInProgress = false;
    Tween _hiding;
};

/// Lets the crate land as the order's time ends, and takes it away with the claim.
class RadioTowerBoxEntity final : public BaseDisposable {
public:
    void Initialize(const TransformConfig& place);

private:
    void OnOrderStateUpdated();
    void OnTimerUpdate();

    Inject<AirDropOrderService> _orders;
    Ref<RadioTowerBoxView> _view;
    Owned<BaseDisposable> _timerSubscription{*this};
};

} // namespace Game
