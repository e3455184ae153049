#pragma once

#include "Engine/Core/Ref.h"
#include "Game/Base/Prelude.h"

#include <vector>

namespace Game {

class DestructibleObjectEntity;
struct DestructibleObjectConfig;
struct PathBlockerConfig;

// What a zone calls for its lists of these records. The entities end with `owner`.

void SpawnPathBlockers(BaseDisposable& owner, const std::vector<PathBlockerConfig>& configs);
std::vector<Ref<DestructibleObjectEntity>>
SpawnDestructibleObjects(BaseDisposable& owner, const std::vector<DestructibleObjectConfig>& configs);

} // namespace Game
