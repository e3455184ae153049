#pragma once

#include "Engine/Container/Inject.h"
#include "Game/Services/Screens/DisposableComponent.h"

namespace Engine {
class Collider;
}

namespace Game {

class InGameButtonsHudUIService;

/// Brings the counters of the items that matter nearby to the top of the HUD, when the trigger on its object meets an
/// `IResourcesHudTrigger`.
class PlayerResourcesHudTriggerView final : public DisposableComponent {
public:
    void BuildView();

private:
    void ShowCountersFor(const Collider& other);

    Inject<InGameButtonsHudUIService> _hud;
    BOOST_DESCRIBE_CLASS(PlayerResourcesHudTriggerView, (DisposableComponent), (), (), ())
};

} // namespace Game
