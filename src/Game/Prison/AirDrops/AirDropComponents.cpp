/*
 * Registers the radio tower's three views and the arrival banner, which
 * AirDropHudNotificationPresenter instantiates, as scene components.
 */
#include "Game/Prison/AirDrops/AirDropComponents.h"

#include "Engine/Scene/ComponentTypes.h"
#include "Game/Prison/AirDrops/AirDropHudNotificationPresenter.h"
#include "Game/Prison/AirDrops/RadioTowerEntity.h"

namespace Game {

void RegisterAirDropComponents()
{
    RegisterComponent<RadioTowerView, RadioTowerStageView, RadioTowerBoxView, AirDropHudNotificationView>();
}

} // namespace Game
