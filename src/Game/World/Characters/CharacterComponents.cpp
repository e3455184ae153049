#include "Game/World/Characters/CharacterComponents.h"

#include "Engine/Navigation/NavAgent.h"
#include "Engine/Physics/Collider.h"
#include "Engine/Scene/ComponentTypes.h"
#include "Engine/Scene/Template.h"
#include "Game/World/Characters/CurrencyCollectorView.h"
#include "Game/World/Characters/CurrencyGiverView.h"
#include "Game/World/Characters/DestroyerAnimationView.h"
#include "Game/World/Characters/DropItemView.h"
#include "Game/World/Characters/NpcMoverView.h"

namespace Game {

void RegisterCharacterComponents()
{
    RegisterComponent<DestroyerAnimationView, NpcMoverView>();
    RegisterComponent<CurrencyCollectorView, CurrencyGiverView, DropItemHolderView, DropItemView>();
}

} // namespace Game
