#include "Game/Services/Saves/ExpeditionSceneSaveService.h"

#include "Game/Base/SaturatingMath.h"
#include "Game/Services/Saves/CustomPrefs.h"

namespace Game {

ExpeditionSceneSaveService::ExpeditionSceneSaveService(CustomPrefs& customPrefs, const LevelConfig& level)
    : SceneSaveService(level), _customPrefs(customPrefs)
{
}

void ExpeditionSceneSaveService::SetRewardWasDoubled(bool wasDoubled)
{
    _state.WasRewardDoubled = wasDoubled;
    MarkDirty();
}

void ExpeditionSceneSaveService::SetGasAmount(float gasAmount)
{
    _state.GasAmount = gasAmount;
    MarkDirty();
}

void ExpeditionSceneSaveService::LoadSaves()
{
    _state = _customPrefs.GetObject<ExpeditionSceneSaveState>(SaveId);
}

void ExpeditionSceneSaveService::ResetSave()
{
    _state = ExpeditionSceneSaveState();
}

void ExpeditionSceneSaveService::WriteSave()
{
    _customPrefs.SetObject(SaveId, _state);
}

void ExpeditionSceneSaveService::Add(int& counter, int amount)
{
    counter = SaturatingAdd(counter, amount);
    MarkDirty();
}

} // namespace Game
