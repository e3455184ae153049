/*
 * Wraps the saved record and runs a repeating timer, started in the constructor, that calls
 * UpdateSaves every three seconds.
 */
#include "Game/Prison/Prisoners/PrisonersSaveEntity.h"

#include "Engine/Core/Timers.h"

namespace Game {

namespace {

constexpr float SavePeriod = 3;

} // namespace

PrisonersSaveEntity::PrisonersSaveEntity()
{
    Every(*this, SavePeriod, [this] { UpdateSaves(); });
}

bool PrisonersSaveEntity::IsBedOfAnyone(const std::string& bedId) const
{
    // An entry may hold a null pointer, which counts as no bed.
    return std::ranges::any_of(
        Prisoners(), [&](const auto& entry) { return entry.second && entry.second->LastSavedStateTarget == bedId; });
}

void PrisonersSaveEntity::UpdateSaves()
{
    _onWillSave.Emit();
    // Marked by hand, since prisoners change their records through shared pointers, without
    // passing through Edit.
    _save.MarkEdited();
}

} // namespace Game
