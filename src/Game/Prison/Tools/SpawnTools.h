#pragma once

#include "Engine/Core/Ref.h"
#include "Game/Base/Prelude.h"

#include <vector>

namespace Game {

class FogOfDestructibleEntity;
struct BoosterPlaceConfig;
struct FlamethrowerPickupConfig;
struct GasStationConfig;
struct WorkbenchConfig;

// What a zone calls for its lists of these records. The entities end with `owner`.

void SpawnWorkbenches(BaseDisposable& owner, const std::vector<WorkbenchConfig>& configs);
void SpawnFlamethrowerPickups(BaseDisposable& owner, const std::vector<FlamethrowerPickupConfig>& configs);
void SpawnGasStations(BaseDisposable& owner, const std::vector<GasStationConfig>& configs);
void SpawnBoosterPlaces(BaseDisposable& owner, const std::vector<BoosterPlaceConfig>& configs,
                        const std::vector<Ref<FogOfDestructibleEntity>>& fogs);

} // namespace Game
