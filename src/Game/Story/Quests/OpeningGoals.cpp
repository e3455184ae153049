/*
 * Works out which goal to show for a tutorial step: the step's own title while its building or
 * goods are still lacking, otherwise the current main quest with an action that follows its card.
 * Nothing is cached, so whoever shows a goal has to ask again after the change signal, which is
 * raised for a new main quest.
 */
#include "Game/Story/Quests/OpeningGoals.h"

#include "Game/Data/Sections/QuestConfigs.h"
#include "Game/Economy/Inventory/InventoryService.h"
#include "Game/Story/Quests/QuestHudPresenter.h"
#include "Game/Story/Quests/QuestService.h"
#include "Game/World/Stages/UpgradesService.h"
#include "Lumeno/Lumeno.h"

namespace Game {

OpeningGoals::OpeningGoals(const TutorialContent& tutorial, const UpgradesService& upgrades,
                           const InventoryService& inventory, const QuestService& quests, QuestHudPresenter& cards)
    : _upgrades(upgrades), _inventory(inventory), _quests(quests), _cards(cards), _titles(tutorial)
{
    quests.OnQuestEventHappened().Subscribe(*this, [this](const QuestEvent& event) {
        if (event.EventType == QuestEventType::NewMainQuest)
            _onGoalChanged.Emit();
    });
}

OpeningGoal OpeningGoals::GoalOf(const StepTitle& step) const
{
    const std::optional<ActiveQuest>& quest = _quests.MainQuest();
    // If the main quest bears the same title, the quest is returned instead, as it adds an icon
    // and an action.
    if (!step.Title.empty() && IsSurelyOpen(step) && !(quest && quest->Config->TitleText == step.Title))
        return {.Title = Lumeno::getLocalizedString(step.Title)};
    if (!quest)
        return {};
    // The quest is copied into the action, which therefore keeps following this one after the main
    // quest has changed.
    return {quest->Title(), quest->Config->IconLink, [this, quest = *quest] { _cards.Follow(quest); }};
}

/// What a step asks for can be there long before its turn. Only of buildings and goods that is known here.
bool OpeningGoals::IsSurelyOpen(const StepTitle& step) const
{
    // A step for stage 3 counts as open at index 2, but not at 3.
    return (step.Stage && _upgrades.GetStageIndex(step.Stage->ID) < step.Stage->StageIndex) ||
           (step.Goods && _inventory.GetBalance(step.Goods->id) < step.Goods->WholeUnits());
}

} // namespace Game
