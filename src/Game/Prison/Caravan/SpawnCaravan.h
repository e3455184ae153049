#pragma once

#include "Engine/Core/Ref.h"
#include "Game/Base/Prelude.h"

#include <vector>

namespace Game {

struct CaravanCarConfig;
struct CaravanHubConfig;

// What a zone calls for its lists of these records. The entities end with `owner`.

void SpawnCaravanCars(BaseDisposable& owner, const std::vector<CaravanCarConfig>& configs);
void SpawnCaravanHubs(BaseDisposable& owner, const std::vector<CaravanHubConfig>& configs);

} // namespace Game
