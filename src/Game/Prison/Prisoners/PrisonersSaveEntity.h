#pragma once

#include "Engine/Container/Inject.h"
#include "Engine/Core/Subject.h"
#include "Game/Data/Saved/PrisonersSaveData.h"

namespace Game {

class GlobalSaveService;

/// Keeps the record of the prisoners, and writes it every few seconds.
class PrisonersSaveEntity final : public BaseDisposable {
public:
    PrisonersSaveEntity();

    const auto& Prisoners() const { return _data.Prisoners; }
    int PrisonersReleased() const { return _data.PrisonersReleased; }
    bool AutoSpawnEnabled() const { return _data.AutoSpawnEnabled; }
    /// Also of an inmate who is not restored yet.
    bool IsBedOfAnyone(const std::string& bedId) const;

    // These three wait for the next write.
    void Add(const std::string& id, std::shared_ptr<PrisonerSaveData> data) { _data.Prisoners[id] = std::move(data); }
    void Remove(const std::string& id) { _data.Prisoners.erase(id); }
    void IncrementPrisonersReleasedCount() { ++_data.PrisonersReleased; }

    /// Written at once: whoever switches it on does so only once.
    void EnableAutoSpawn();

    void Save();
    /// Lets the prisoners bring their records up to date, then writes.
    void UpdateSaves();
    const Subject<>& OnWillSave() const { return _onWillSave; }

private:
    Inject<GlobalSaveService> _saves;
    PrisonersSaveData _data;
    Subject<> _onWillSave{*this};
};

} // namespace Game
