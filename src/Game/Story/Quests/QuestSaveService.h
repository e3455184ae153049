#pragma once

#include "Game/Data/Saved/QuestsSaveModel.h"
#include "Game/Services/Saves/SaveRecord.h"

namespace Game {

/// Remembers which quests were started, completed and celebrated, and how long each took.
class QuestSaveService {
public:
    explicit QuestSaveService(CustomPrefs& prefs);

    bool WasQuestStarted(const std::string& id) const;
    void NotifyQuestStarted(const std::string& id);

    bool WasQuestRewardGranted(const std::string& id) const;
    void SetRewardGranted(const std::string& id);
    /// False if it was granted before.
    bool TryGrantReward(const std::string& id);
    int GetRewardedQuestsCount() const;

    bool WasQuestRewardShown(const std::string& id) const;
    void SetRewardShown(const std::string& id);

    void IncreaseTimeSpent(const std::string& id, int seconds);
    int GetTimeSpent(const std::string& id) const;

    void Save() { _save.MarkEdited(); }

private:
    const QuestSaveModel* GetSaveDataOrNull(const std::string& id) const;
    QuestSaveModel& GetOrCreateSaveData(const std::string& id);

    SaveRecord<QuestsSaveModel> _save;
};

} // namespace Game
