#include "Game/Services/Saves/ExpeditionSceneSaveService.h"

#include "Game/Base/SaturatingMath.h"

namespace Game {

ExpeditionSceneSaveService::ExpeditionSceneSaveService(CustomPrefs& customPrefs, const LevelConfig& level)
    : SceneSaveService(level), _save(customPrefs, SaveId)
{
}

void ExpeditionSceneSaveService::Add(int& counter, int amount)
{
    counter = SaturatingAdd(counter, amount);
}

} // namespace Game
