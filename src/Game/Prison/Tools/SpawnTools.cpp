#include "Game/Prison/Tools/SpawnTools.h"

namespace Game {

void SpawnWorkbenches(BaseDisposable&, const std::vector<WorkbenchConfig>&)
{
    // NOT BUILT YET
}

void SpawnFlamethrowerPickups(BaseDisposable&, const std::vector<FlamethrowerPickupConfig>&)
{
    // NOT BUILT YET
}

void SpawnGasStations(BaseDisposable&, const std::vector<GasStationConfig>&)
{
    // NOT BUILT YET
}

void SpawnBoosterPlaces(BaseDisposable&, const std::vector<BoosterPlaceConfig>&)
{
    // NOT BUILT YET
}

} // namespace Game
