#include "Game/World/Player/CarrierSpotView.h"

#include "Engine/Physics/Collider.h"
#include "Game/World/Player/ItemCarryingView.h"

namespace Game {

void CarrierSpotView::BeginToServe(bool isNeedToShowCircle)
{
    _circle->SetActive(isNeedToShowCircle);
    Object().GetComponent<Collider>().OnTriggerStay.Subscribe(*this, [this](const Collider& other) {
        auto* carrier = other.Object().GetComponentOrNull<ItemCarryingView>();
        if (carrier && (_servesPlayerHere || carrier->ItemCarrierType() != ItemCarrierType::Player))
            HandleStay(*carrier);
    });
}

void CarrierSpotView::ServePlayerIn(const Collider& area)
{
    _servesPlayerHere = false;
    area.OnTriggerStay.Subscribe(*this, [this](const Collider& other) {
        auto* carrier = other.Object().GetComponentOrNull<ItemCarryingView>();
        if (IsRunning() && carrier && carrier->ItemCarrierType() == ItemCarrierType::Player)
            HandleStay(*carrier);
    });
}

} // namespace Game
