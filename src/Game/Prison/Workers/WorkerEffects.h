#pragma once

#include "Game/Base/Prelude.h"

namespace Engine {
class SceneObject;
}

namespace Game {

/// The puff in which a worker appears.
void PlayWorkerAddEffect(SceneObject& worker);

/// Stars and a fanfare for a free worker who was hired or has got better.
void PlayWorkerUpgradeEffect(SceneObject& worker);

} // namespace Game
