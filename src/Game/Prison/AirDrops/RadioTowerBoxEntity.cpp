/*
 * Shows the crate of an air drop in step with its order. The entity listens to the order state
 * and, only while the order is waiting, to its timer, and it tells the view when to start, finish
 * or hide the descent. The view's _flightInProgress stays set from the start until the hide
 * animation ends, which keeps timer ticks from starting the descent again.
 */
#include "Game/Prison/AirDrops/RadioTowerBoxEntity.h"

#include "Engine/Animation/Tweens.h"
#include "Engine/Render/ModelClip.h"
#include "Engine/Scene/Template.h"
#include "Game/Data/Map/TransformConfig.h"
#include "Game/Prison/AirDrops/AirDropOrderService.h"
#include "Game/ResourceMap/Shared_Templates/RadioTowerParachuteBox.h"
#include "Game/Services/Timers/GameTimer.h"

namespace Game {

void RadioTowerBoxView::Initialize()
{
    for (const ModelClip* clip : _animator->Clips()) {
        // A length of 0 means that none is found yet, so the first matching clip with a duration
        // counts.
        if (_animationLength == 0 && clip->name.find("Parachute") != std::string::npos)
            _animationLength = clip->duration;
    }
    _parachuteBox->SetActive(false);
}

void RadioTowerBoxView::StartFlight(float remaining)
{
    // A running hide is ended first, as its completion handler would otherwise switch the crate
    // off in mid-flight.
    _hiding.Complete();
    _flightInProgress = true;
    _parachuteBox->SetActive(true);
    _animator->SetBool("IsFlying", true);
    // Turns the time left into a position in the clip: with a length of 10 and 4 seconds left it
    // starts at 0.6, and with 0 left at 1, the landed pose.
    _animator->Play("Parachute", InverseLerp(_animationLength, 0, remaining));
    _animator->Advance(0);
}

void RadioTowerBoxView::LaunchHideAnimation()
{
    _hiding.Kill();
    // Flattens the crate to zero height. The handler then restores the scale to 1 for the next
    // flight.
    _hiding = Tweens::Scale(Object(), Object().LocalScale() * Vector3(1, 0, 1), _hideDuration)
                  .SetEase(_hideEase)
                  .OnComplete(*this, [this] {
                      _animator->SetBool("IsFlying", false);
                      _parachuteBox->SetActive(false);
                      _flightInProgress = false;
                      Object().SetLocalScale(Vector3(1));
                  });
}

void RadioTowerBoxEntity::Initialize(const TransformConfig& place)
{
    _view = Instantiate<RadioTowerBoxView>(*this, ResourceMap::Shared_Templates::RadioTowerParachuteBox,
                                           Pose{place.Position, place.Rotation});
    _view->Initialize();
    _orders->OnOrderStateUpdated().SubscribeStartingWith(*this, [this] { OnOrderStateUpdated(); });
}

void RadioTowerBoxEntity::OnOrderStateUpdated()
{
    // Each state starts without a timer subscription, so repeated updates while waiting do not
    // stack up handlers.
    _timerSubscription.Reset();
    switch (_orders->CurrentOrderState()) {
    case AirdropOrderStateType::NoOrder:
        // This state also comes up when no crate has flown, and then there is nothing to hide.
        if (_view->FlightInProgress())
            _view->LaunchHideAnimation();
        break;
    case AirdropOrderStateType::CollectingMoney: break;
    case AirdropOrderStateType::Waiting:
        _timerSubscription = Make<BaseDisposable>();
        _orders->Timer()->OnUpdated().Subscribe(*_timerSubscription, [this] { OnTimerUpdate(); });
        break;
    case AirdropOrderStateType::Arrived: _view->ForceCompleteFlight(); break;
    }
}

void RadioTowerBoxEntity::OnTimerUpdate()
{
    const auto remaining = static_cast<float>(_orders->Timer()->RemainingTime());
    // A descent of 10 seconds begins once 10 or fewer remain. If less is left at the first tick,
    // the flight is joined partway.
    if (remaining <= _view->AnimationLenght() && !_view->FlightInProgress())
        _view->StartFlight(remaining);
}

} // namespace Game
