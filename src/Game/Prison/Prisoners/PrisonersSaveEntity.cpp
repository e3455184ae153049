#include "Game/Prison/Prisoners/PrisonersSaveEntity.h"

#include "Engine/Core/Timers.h"
#include "Game/Services/Saves/GlobalSaveService.h"
#include "Game/Services/Saves/PrefsKeys.h"

namespace Game {

namespace {

constexpr float SavePeriod = 3;

} // namespace

PrisonersSaveEntity::PrisonersSaveEntity() : _data(_saves->GetObject<PrisonersSaveData>(PrefsKeys::PRISONERS))
{
    Every(*this, SavePeriod, [this] { UpdateSaves(); });
}

bool PrisonersSaveEntity::IsBedOfAnyone(const std::string& bedId) const
{
    return std::ranges::any_of(_data.Prisoners, [&](const auto& entry) {
        return entry.second && entry.second->LastSavedStateTarget == bedId;
    });
}

void PrisonersSaveEntity::EnableAutoSpawn()
{
    _data.AutoSpawnEnabled = true;
    Save();
}

void PrisonersSaveEntity::Save()
{
    _saves->SetObject(PrefsKeys::PRISONERS, _data);
}

void PrisonersSaveEntity::UpdateSaves()
{
    _onWillSave.Emit();
    Save();
}

} // namespace Game
