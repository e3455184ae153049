/*
 * Answers what the player should do before a building stage or for a segment, by finding the
 * step's title and weighing it against stages, balances and the main quest. Both questions pass
 * through one private method, so they follow the same rules.
 */
#pragma once

#include "Game/Data/Sections/StepTitles.h"
#include "Game/World/Stages/IOpeningGoals.h"

namespace Game {

class InventoryService;
class QuestHudPresenter;
class QuestService;
class UpgradesService;

class OpeningGoals final : public BaseDisposable, public IOpeningGoals {
public:
    OpeningGoals(const TutorialContent& tutorial, const UpgradesService& upgrades, const InventoryService& inventory,
                 const QuestService& quests, QuestHudPresenter& cards);

    OpeningGoal BeforeStage(const std::string& entityId, int stage) const override
    {
        return GoalOf(_titles.OfStepBefore(entityId, stage));
    }
    OpeningGoal OfSegment(const std::string& segmentId) const override { return GoalOf(_titles.OfSegment(segmentId)); }
    const Subject<>& OnGoalChanged() const override { return _onGoalChanged; }

private:
    OpeningGoal GoalOf(const StepTitle& step) const;
    bool IsSurelyOpen(const StepTitle& step) const;

    // The services are held by reference and must outlive this object.
    const UpgradesService& _upgrades;
    const InventoryService& _inventory;
    const QuestService& _quests;
    QuestHudPresenter& _cards;
    // Built once in the constructor; later lookups read from it.
    const StepTitles _titles;
    Subject<> _onGoalChanged{*this};
};

} // namespace Game
