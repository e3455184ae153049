#include "Game/Prison/Tools/SpawnTools.h"

#include "Game/Data/Map/BoosterPlaceConfig.h"
#include "Game/Data/Map/FlamethrowerPickupConfig.h"
#include "Game/Data/Map/GasStationConfig.h"
#include "Game/Data/Map/WorkbenchConfig.h"
#include "Game/Prison/Tools/BoosterPlaceEntity.h"
#include "Game/Prison/Tools/FlamethrowerPickupEntity.h"
#include "Game/Prison/Tools/GasStationEntity.h"
#include "Game/Prison/Tools/WorkbenchEntity.h"
#include "Game/World/Levels/SpawnAll.h"

namespace Game {

void SpawnWorkbenches(BaseDisposable& owner, const std::vector<WorkbenchConfig>& configs)
{
    SpawnAll<WorkbenchEntity>(owner, configs);
}

void SpawnFlamethrowerPickups(BaseDisposable& owner, const std::vector<FlamethrowerPickupConfig>& configs)
{
    SpawnAll<FlamethrowerPickupEntity>(owner, configs);
}

void SpawnGasStations(BaseDisposable& owner, const std::vector<GasStationConfig>& configs)
{
    SpawnAll<GasStationEntity>(owner, configs);
}

void SpawnBoosterPlaces(BaseDisposable& owner, const std::vector<BoosterPlaceConfig>& configs,
                        const std::vector<Ref<FogOfDestructibleEntity>>& fogs)
{
    SpawnAll<BoosterPlaceEntity>(owner, configs, fogs);
}

} // namespace Game
