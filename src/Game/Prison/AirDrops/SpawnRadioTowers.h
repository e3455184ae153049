#pragma once

#include "Engine/Core/Ref.h"
#include "Game/Base/Prelude.h"

#include <vector>

namespace Game {

struct RadioTowerConfig;

// What a zone calls for its lists of these records. The entities end with `owner`.

void SpawnRadioTowers(BaseDisposable& owner, const std::vector<RadioTowerConfig>& configs);

} // namespace Game
