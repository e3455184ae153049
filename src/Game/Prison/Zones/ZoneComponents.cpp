/*
 * Makes the component types of the zones known to the scene engine in a single call.
 */
#include "Game/Prison/Zones/ZoneComponents.h"

#include "Engine/Animation/Animator.h"
#include "Engine/Physics/Collider.h"
#include "Engine/Render/ParticleSystem.h"
#include "Engine/Scene/ComponentTypes.h"
#include "Game/Prison/Zones/AutomaticDoor.h"
#include "Game/Prison/Zones/BusStopEntity.h"
#include "Game/Prison/Zones/GatesEntity.h"
#include "Game/Prison/Zones/ItemPickupEntity.h"
#include "Game/Prison/Zones/ZoneEntity.h"

namespace Game {

void RegisterZoneComponents()
{
    // A new zone component has to be added to this list, as nothing else here registers it.
    RegisterComponent<AutomaticDoor, BusStopView, GatesView, ItemPickupView, ZoneView>();
}

} // namespace Game
