#include "Game/Prison/Tools/SpawnTools.h"

#include "Game/Data/Map/BoosterPlaceConfig.h"
#include "Game/Data/Map/WorkbenchConfig.h"
#include "Game/Prison/Tools/BoosterPlaceEntity.h"
#include "Game/Prison/Tools/WorkbenchEntity.h"
#include "Game/World/Levels/SpawnAll.h"

namespace Game {

void SpawnWorkbenches(BaseDisposable& owner, const std::vector<WorkbenchConfig>& configs)
{
    SpawnAll<WorkbenchEntity>(owner, configs);
}

void SpawnFlamethrowerPickups(BaseDisposable&, const std::vector<FlamethrowerPickupConfig>&)
{
    // NOT BUILT YET
}

void SpawnGasStations(BaseDisposable&, const std::vector<GasStationConfig>&)
{
    // NOT BUILT YET
}

void SpawnBoosterPlaces(BaseDisposable& owner, const std::vector<BoosterPlaceConfig>& configs,
                        const std::vector<Ref<FogOfDestructibleEntity>>& fogs)
{
    SpawnAll<BoosterPlaceEntity>(owner, configs, fogs);
}

} // namespace Game
