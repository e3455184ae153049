#include "Game/World/Characters/CurrencyCollectorView.h"

#include "Engine/Physics/Collider.h"
#include "Engine/Scene/SceneObject.h"
#include "Game/World/Characters/DropItemView.h"

namespace Game {

void CurrencyCollectorView::BuildView()
{
    Object().GetComponent<Collider>().OnTriggerEnter.Subscribe(Disposables(), [this](Collider& other) {
        if (auto* item = other.Object().GetComponentOrNull<DropItemView>())
            _onTouchDropItem.Emit(*item);
    });
}

} // namespace Game
