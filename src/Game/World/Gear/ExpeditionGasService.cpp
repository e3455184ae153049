/*
 * Reads and writes the gas amount in the scene save, with a running booster laid over it. Spending
 * and filling both start from GasAmount and end in UpdateGasAmount, which clamps, saves and then
 * tells the subscribers.
 */
#include "Game/World/Gear/ExpeditionGasService.h"

#include "Game/Base/CheatFlags.h"
#include "Game/Data/Sections/ToolsContent.h"
#include "Game/Keys/Sounds.h"
#include "Game/Services/Audio/IAudioService.h"
#include "Game/Services/Saves/ExpeditionSceneSaveService.h"
#include "Game/World/Gear/FlamethrowerBoosterService.h"

namespace Game {

float ExpeditionGasService::GasAmount() const
{
    const float saved = _sceneSave.GetGasAmount();
    // UpdateGasAmount never stores less than 0, so a negative amount stands for a tank not yet
    // used, which reads as full.
    const bool isUntouched = saved < 0;
    return isUntouched || _booster.IsBoosterActive() ? GasMaxAmount() : std::min(saved, GasMaxAmount());
}

float ExpeditionGasService::GasMaxAmount() const
{
    return std::max(_content.FlamethrowerContent.GasMaxAmount, 0.f);
}

bool ExpeditionGasService::HasGas() const
{
    return CheatFlags::InfiniteFlamethrower || GasAmount() > 0;
}

void ExpeditionGasService::FillGas()
{
    UpdateGasAmount(GasAmount() + _content.FlamethrowerContent.GasFillPerFill);
}

void ExpeditionGasService::UpdateGasAmount(float gasAmount)
{
    // A write during a run would start from the full reading and overwrite the amount that has to
    // come back afterwards.
    if (_booster.IsBoosterActive())
        return;
    _sceneSave.SetGasAmount(std::clamp(gasAmount, 0.f, GasMaxAmount()));
    _onGasChanged.Emit();
}

void ExpeditionGasService::StartFilling()
{
    _audio.PlaySound(Sounds::FlamethrowerFillStart);
    _audio.PlaySound(Sounds::FlamethrowerFillLoop);
}

void ExpeditionGasService::StopFilling()
{
    _audio.StopAllSounds(Sounds::FlamethrowerFillLoop);
    _audio.PlaySound(Sounds::FlamethrowerFillFinish);
}

} // namespace Game
