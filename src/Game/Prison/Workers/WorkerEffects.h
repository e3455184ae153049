#pragma once

#include "Game/Base/Prelude.h"

namespace Engine {
class SceneObject;
}

namespace Game {

/// The puff in which a worker appears.
void PlayWorkerAddEffect(SceneObject& worker);

/// Stars and a fanfare for a worker who sets to work or has got better. Crews have their own.
void PlayWorkerUpgradeEffect(SceneObject& worker);

} // namespace Game
