#include "Game/Prison/Caravan/CaravanComponents.h"

#include "Engine/Scene/ComponentTypes.h"
#include "Game/Prison/Caravan/CaravanCarView.h"
#include "Game/Prison/Caravan/CaravanHubEntity.h"

namespace Game {

void RegisterCaravanComponents()
{
    RegisterComponent<CaravanHubView, CaravanHubEndgameTooltipView, CaravanCarView, CaravanCarStageView>();
}

} // namespace Game
