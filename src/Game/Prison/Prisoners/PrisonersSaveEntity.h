#pragma once

#include "Engine/Container/Inject.h"
#include "Engine/Core/Subject.h"
#include "Game/Data/Saved/PrisonersSaveData.h"
#include "Game/Services/Saves/SaveRecord.h"

namespace Game {

/// Keeps the record of the prisoners. Who comes and goes is saved with his frame, where they stand every few seconds.
class PrisonersSaveEntity final : public BaseDisposable {
public:
    PrisonersSaveEntity();

    const auto& Prisoners() const { return _save.Read().Prisoners; }
    int PrisonersReleased() const { return _save.Read().PrisonersReleased; }
    bool AutoSpawnEnabled() const { return _save.Read().AutoSpawnEnabled; }
    /// Also of an inmate who is not restored yet.
    bool IsBedOfAnyone(const std::string& bedId) const;

    void Add(const std::string& id, std::shared_ptr<PrisonerSaveData> data)
    {
        _save.Edit().Prisoners[id] = std::move(data);
    }
    void Remove(const std::string& id) { _save.Edit().Prisoners.erase(id); }
    void IncrementPrisonersReleasedCount() { ++_save.Edit().PrisonersReleased; }
    void EnableAutoSpawn() { _save.Edit().AutoSpawnEnabled = true; }

    /// Lets the prisoners bring their records up to date, then writes.
    void UpdateSaves();
    const Subject<>& OnWillSave() const { return _onWillSave; }

private:
    Inject<CustomPrefs> _prefs;
    SaveRecord<PrisonersSaveData> _save{*_prefs, PrefsKeys::PRISONERS};
    Subject<> _onWillSave{*this};
};

} // namespace Game
