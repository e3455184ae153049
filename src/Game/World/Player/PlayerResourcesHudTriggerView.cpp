#include "Game/World/Player/PlayerResourcesHudTriggerView.h"

#include "Engine/Physics/Collider.h"
#include "Engine/Scene/SceneObject.h"
#include "Game/Economy/Hud/InGameButtonsHudUIService.h"
#include "Game/World/Player/IResourcesHudTrigger.h"

namespace Game {

void PlayerResourcesHudTriggerView::BuildView()
{
    Object().GetComponent<Collider>().OnTriggerEnter.Subscribe(
        Disposables(), [this](const Collider& other) { ShowCountersFor(other); });
}

void PlayerResourcesHudTriggerView::ShowCountersFor(const Collider& other)
{
    if (const auto* trigger = other.Object().GetComponentInParentOrNull<IResourcesHudTrigger>())
        for (const std::string& itemId : trigger->ResourcesToTrigger())
            _hud->RequestCounterShow(itemId);
}

} // namespace Game
