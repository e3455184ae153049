#include "Game/Prison/Workers/WorkerComponents.h"

#include "Engine/Scene/ComponentTypes.h"
#include "Game/Prison/Workers/Offers/WorkerOffers.h"
#include "Game/Prison/Workers/ProductionWorkerView.h"
#include "Game/Prison/Workers/RescuableWorkerView.h"
#include "Game/World/Characters/CurrencyCollectorView.h"
#include "Game/World/Player/ItemCarryingView.h"

namespace Game {

void RegisterWorkerComponents()
{
    RegisterComponent<ProductionWorkerView, RescuableWorkerView>();
    // NOT BUILT YET: the crews and their stands.
    RegisterWorkerOffers();
}

} // namespace Game
