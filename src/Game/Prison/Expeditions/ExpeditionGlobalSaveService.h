#pragma once

#include "Game/Data/Saved/ExpeditionGlobalSaveModel.h"
#include "Game/Services/Saves/SaveRecord.h"

namespace Game {

class FeaturesService;

/// Counts the expeditions, and so chooses the next.
class ExpeditionGlobalSaveService final {
public:
    ExpeditionGlobalSaveService(CustomPrefs& prefs, const FeaturesService& features);

    int EnterCount() const { return _save.Read().EnterCount; }
    /// The index of the next level: the first one until the feature is on, then all the others in turn.
    int GetLevelNumber(int totalLevels) const;

    /// Once for each trip, after its level was chosen.
    void NotifyExpeditionStarted();
    /// True only the first time for a group.
    bool UnlockExpedition(const std::string& groupName);

private:
    const FeaturesService& _features;
    SaveRecord<ExpeditionGlobalSaveModel> _save;
};

} // namespace Game
