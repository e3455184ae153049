#pragma once

#include "Engine/Core/Ref.h"
#include "Game/Base/Prelude.h"

#include <vector>

namespace Game {

struct ExpeditionCarConfig;
struct ExpeditionWorkersBoxConfig;

// What a zone calls for its lists of these records. The entities end with `owner`.

void SpawnExpeditionCars(BaseDisposable& owner, const std::vector<ExpeditionCarConfig>& configs);
void SpawnExpeditionWorkersBoxes(BaseDisposable& owner, const std::vector<ExpeditionWorkersBoxConfig>& configs);

} // namespace Game
