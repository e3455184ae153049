#pragma once

#include "Game/Data/Saved/QuestsSaveModel.h"

namespace Game {

class GlobalSaveService;

/// Remembers which quests were started, completed and celebrated, and how long each took.
class QuestSaveService {
public:
    explicit QuestSaveService(GlobalSaveService& saves);

    bool WasQuestStarted(const std::string& id) const;
    void NotifyQuestStarted(const std::string& id);

    bool WasQuestRewardGranted(const std::string& id) const;
    void SetRewardGranted(const std::string& id);
    /// False if it was granted before.
    bool TryGrantReward(const std::string& id);
    int GetRewardedQuestsCount() const;

    bool WasQuestRewardShown(const std::string& id) const;
    void SetRewardShown(const std::string& id);

    /// The one change that waits for `Save`.
    void IncreaseTimeSpent(const std::string& id, int seconds);
    int GetTimeSpent(const std::string& id) const;

    void Save();

private:
    const QuestSaveModel* GetSaveDataOrNull(const std::string& id) const;
    QuestSaveModel& GetOrCreateSaveData(const std::string& id);

    GlobalSaveService& _saves;
    QuestsSaveModel _model;
};

} // namespace Game
