#pragma once

#include "Engine/Core/Ref.h"
#include "Game/Base/Prelude.h"

#include <vector>

namespace Game {

struct GroupWorkersStandConfig;

// What a zone calls for its lists of these records. The entities end with `owner`.

void SpawnGroupWorkersStands(BaseDisposable& owner, const std::vector<GroupWorkersStandConfig>& configs);

} // namespace Game
