#pragma once

#include "Engine/Container/Container.h"
#include "Game/Story/Quests/ActiveQuest.h"

#include <optional>

namespace Game {

class AnalyticsContextService;
class QuestSaveService;

/// Reports the main quests, measures how long each takes, and lets every other event carry the number of the current
/// one.
class QuestAnalyticsService final : public BaseDisposable, public IInitializable {
public:
    QuestAnalyticsService(QuestSaveService& saves, AnalyticsContextService& context) : _saves(saves), _context(context)
    {
    }

    void Initialize() override;

    /// Reported once for each id. Its time counts on whenever it is opened again.
    void QuestStarted(const ActiveQuest& quest);
    /// Before its reward is granted.
    void QuestEnded(const ActiveQuest& quest);
    void SendQuestTap();

private:
    void CountTime();
    /// To the publisher, each quest is a level.
    int LevelNumber() const;

    QuestSaveService& _saves;
    AnalyticsContextService& _context;
    std::optional<ActiveQuest> _activeQuest;
};

} // namespace Game
