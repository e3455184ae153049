#include "Game/Story/Quests/OpeningGoals.h"

#include "Game/Data/Sections/QuestConfigs.h"
#include "Game/Story/Quests/QuestHudPresenter.h"
#include "Game/Story/Quests/QuestService.h"
#include "Game/World/Stages/UpgradesService.h"
#include "Lumeno/Lumeno.h"

namespace Game {

OpeningGoals::OpeningGoals(const TutorialContent& tutorial, const UpgradesService& upgrades, const QuestService& quests,
                           QuestHudPresenter& cards)
    : _upgrades(upgrades), _quests(quests), _cards(cards), _titles(tutorial)
{
    quests.OnQuestEventHappened().Subscribe(*this, [this](const QuestEvent& event) {
        if (event.EventType == QuestEventType::NewMainQuest)
            _onGoalChanged.Emit();
    });
}

OpeningGoal OpeningGoals::GoalOf(const StepTitle& step) const
{
    // A building can be finished long before the main line comes to that.
    const bool isDone = step.Stage && _upgrades.GetStageIndex(step.Stage->ID) >= step.Stage->StageIndex;
    const std::optional<ActiveQuest>& quest = _quests.MainQuest();
    if (!step.Title.empty() && !isDone && !(quest && quest->Config->TitleText == step.Title))
        return {.Title = Lumeno::getLocalizedString(step.Title)};
    if (!quest)
        return {};
    return {quest->Title(), quest->Config->IconLink, [this, quest = *quest] { _cards.Follow(quest); }};
}

} // namespace Game
