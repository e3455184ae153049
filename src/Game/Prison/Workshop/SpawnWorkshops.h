#pragma once

#include "Engine/Core/Ref.h"
#include "Game/Base/Prelude.h"

#include <vector>

namespace Game {

struct WorkshopConfig;

// What a zone calls for its lists of these records. The entities end with `owner`.

void SpawnWorkshops(BaseDisposable& owner, const std::vector<WorkshopConfig>& configs);

} // namespace Game
