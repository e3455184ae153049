/*
 * Registers the scene components of the workers in one call, grouped by kind: production and
 * rescuable workers, then crews, then cleaners. The offers are left to RegisterWorkerOffers, which
 * is called last, so a caller needs no second call for them. A new component of these kinds has to
 * be added to its group here.
 */
#include "Game/Prison/Workers/WorkerComponents.h"

#include "Engine/Scene/ComponentTypes.h"
#include "Game/Prison/Workers/Cleaners/CleanerWorkerAnimationView.h"
#include "Game/Prison/Workers/Cleaners/CleanerWorkerView.h"
#include "Game/Prison/Workers/Crews/GroupWorkersNameView.h"
#include "Game/Prison/Workers/Crews/GroupWorkersStandView.h"
#include "Game/Prison/Workers/Offers/WorkerOffers.h"
#include "Game/Prison/Workers/ProductionWorkerTooltip.h"
#include "Game/Prison/Workers/ProductionWorkerView.h"
#include "Game/Prison/Workers/RescuableWorkerView.h"
#include "Game/World/Characters/CurrencyCollectorView.h"
#include "Game/World/Player/ItemCarryingView.h"

namespace Game {

void RegisterWorkerComponents()
{
    RegisterComponent<ProductionWorkerView, ProductionWorkerTooltip, RescuableWorkerView>();
    RegisterComponent<GroupWorkersStandView, GroupWorkersNameView, GroupWorkerSkin>();
    RegisterComponent<CleanerWorkerView, CleanerWorkerAnimationView>();
    RegisterWorkerOffers();
}

} // namespace Game
