/*
 * Reports the start and end of main quests and adds up the time spent on the active one, in steps
 * of a fixed period. The saved data decides whether a start is new, while the active quest kept
 * here steers the timer and the index in the analytics context.
 */
#include "Game/Story/Quests/QuestAnalyticsService.h"

#include "Engine/Core/Timers.h"
#include "Game/Services/Analytics/AnalyticsContextService.h"
#include "Game/Story/Quests/QuestSaveService.h"
#include "Lumeno/Lumeno.h"

namespace Game {

constexpr int QUEST_TIME_UPDATE_PERIOD = 2;

void QuestAnalyticsService::Initialize()
{
    // Without an active quest the index is 0.
    _context.UpdateAnalyticsContext().Subscribe(
        *this, [this] { _context.SetQuestIndex(_activeQuest ? _activeQuest->Index : 0); });
    Every(*this, QUEST_TIME_UPDATE_PERIOD, [this] { CountTime(); });
}

void QuestAnalyticsService::QuestStarted(const ActiveQuest& quest)
{
    // Set before the early return, so that a quest opened again still gathers time.
    _activeQuest = quest;
    if (_saves.WasQuestStarted(quest.Id))
        return;
    _saves.NotifyQuestStarted(quest.Id);

    const std::string json = _context.Json();
    Lumeno::trackLevelStarted("", LevelNumber(), 0, quest.Id, 0, json);
    Lumeno::trackTagEvent("level_started_custom", quest.Id, 0, 0, "", json);
    Lumeno::trackEvent("quest_start", quest.Index, quest.Id, json);
}

void QuestAnalyticsService::QuestEnded(const ActiveQuest& quest)
{
    const std::string json = _context.Json();
    Lumeno::trackLevelCompleted("", LevelNumber(), 0, quest.Id, 0, json);
    Lumeno::trackTagEvent("level_completed_custom", quest.Id, 0, 0, "", json);
    Lumeno::trackEvent("quest_end", quest.Index, _saves.GetTimeSpent(quest.Id), quest.Id, json);
    // Cleared last; from here on the timer adds nothing.
    _activeQuest.reset();
}

void QuestAnalyticsService::SendQuestTap()
{
    Lumeno::trackEvent("quest_tap", _context.Json());
}

void QuestAnalyticsService::CountTime()
{
    // Each tick adds the whole period: three ticks make 6 seconds.
    if (_activeQuest)
        _saves.IncreaseTimeSpent(_activeQuest->Id, QUEST_TIME_UPDATE_PERIOD);
}

// With three quests rewarded, the number is 4.
int QuestAnalyticsService::LevelNumber() const
{
    return _saves.GetRewardedQuestsCount() + 1;
}

} // namespace Game
