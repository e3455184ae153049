#include "Game/World/Player/ItemsProviderView.h"

#include "Engine/Physics/Collider.h"
#include "Game/World/Player/ItemCarryingView.h"

namespace Game {

void ItemsProviderView::BuildView(bool isNeedToShowCircle)
{
    _circle->SetActive(isNeedToShowCircle);
    Object().GetComponent<Collider>().OnTriggerStay.Subscribe(*this, [this](const Collider& other) {
        if (auto* carrier = other.Object().GetComponentOrNull<ItemCarryingView>())
            _onCharacterTriggerStay.Emit(*carrier);
    });
}

} // namespace Game
