#include "Game/Prison/Workers/WorkerComponents.h"

namespace Game {

void RegisterWorkerComponents()
{
    // NOT BUILT YET: the workers and their stands.
}

} // namespace Game
