/*
 * Describes a fuel flight between two scene objects and hands it to the shared flight service,
 * feeding the counter through the callback given to BuildView. The floating text runs by itself:
 * it shows, waits, closes, and is destroyed once its hide animation is done.
 */
#include "Game/Prison/Expeditions/Popups/ExpeditionEnterPopupAnimation.h"

#include "Engine/Animation/Tweens.h"
#include "Engine/Core/Waits.h"
#include "Game/Economy/Hud/OwnFlight.h"
#include "Game/Economy/Hud/UIItemsFlightService.h"
#include "Game/Keys/InventoryItems.h"

namespace Game {

Task<> ExpeditionEnterPopupAnimation::LaunchFuelFlightAsync(int valueBefore, int additionalValue,
                                                            Ref<SceneObject> rootFrom, Ref<SceneObject> rootTo,
                                                            bool withValueChangeAnim)
{
    // The instance id keeps this receiver apart from others, and is also part of the sequence id
    // below.
    FlightItemReceiverData receiver{.ReceiverId = std::to_string(Object().InstanceId()),
                                    .TargetItemId = InventoryItems::EnergyGasoline,
                                    .ItemFlightRoot = rootTo,
                                    .ItemFlightSettings = _flightSettings};
    // Without this tween the flight leaves the counter alone, so the caller has to set the number.
    if (withValueChangeAnim) {
        receiver.OnCreateValueChangeTween = [this](int from, int to, float duration) -> Tween {
            return Tweens::Between(*this, static_cast<float>(from), static_cast<float>(to), duration, _setFuelAmount);
        };
    }
    const UIItemFlightData flight{.ItemId = receiver.TargetItemId,
                                  .AdditionalValue = additionalValue,
                                  .ValueBefore = valueBefore,
                                  .StartPointPosition = rootFrom->Position(),
                                  .FlightSequenceId = receiver.ReceiverId + receiver.TargetItemId};
    return FlyAllAsync(*_flights, {{receiver, flight}}, Token());
}

Task<> NotEnoughFuelFloatingText::ShowForAWhile()
{
    OnShow();
    co_await RealSeconds(_lifetime);
    Close(false);
}

void NotEnoughFuelFloatingText::OnHideAnimationCompleted()
{
    UiItemBase::OnHideAnimationCompleted();
    // Destroying it earlier would cut off the hide animation that Close starts.
    Object().Destroy();
}

} // namespace Game
