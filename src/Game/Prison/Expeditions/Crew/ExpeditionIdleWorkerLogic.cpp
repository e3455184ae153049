#include "Game/Prison/Expeditions/Crew/ExpeditionIdleWorkerLogic.h"

#include "Game/Prison/Workers/Crews/GroupWorkerSkin.h"
#include "Game/World/Characters/DestroyerAnimationView.h"

namespace Game {

void ExpeditionIdleWorkerLogic::UpdateAnimationState(bool isBought)
{
    DestroyerAnimationView& animation = View().Skin().AnimationView();
    animation.SetIsWaitingInCar(isBought);
    animation.SetIsStandingOnPedestal(!isBought);
}

} // namespace Game
