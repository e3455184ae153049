#pragma once

#include "Game/Base/Target.h"
#include "Game/Data/Sections/QuestStepConfig.h"

namespace Game {

/// The quest to load a station.
struct SpendItemsToAccumulatorStep final : QuestStepConfig {
    Game::Target Target;
    /// What the station must have received in all.
    int AmountToLoad = 0;

    std::string GetQuestId() const override { return "produce_" + Target.EntityId; }
    std::string GetLevel(const CurrentLevel& here) const override { return here.Id; }
};
BOOST_DESCRIBE_STRUCT(SpendItemsToAccumulatorStep, (QuestStepConfig), (Target, AmountToLoad))

/// The quest to carry items from a shelf to a station.
struct SpendItemsFromShelfToAccumulatorStep final : QuestStepConfig {
    Game::Target ShelfTarget;
    Game::Target AccumulatorTarget;
    /// To be taken from the shelf.
    int Amount = 0;
    /// What the station must have received in all.
    int AmountToLoad = 0;

    std::string GetQuestId() const override { return "produce_" + AccumulatorTarget.EntityId; }
    std::string GetLevel(const CurrentLevel& here) const override { return here.Id; }
};
BOOST_DESCRIBE_STRUCT(SpendItemsFromShelfToAccumulatorStep, (QuestStepConfig),
                      (ShelfTarget, AccumulatorTarget, Amount, AmountToLoad))

/// Has the player load a station.
struct SpendItemsToAccumulatorNoQuestStep final : TutorialStepConfig {
    Game::Target Target;
    /// Counted from the start of the step.
    int AmountToLoad = 0;
};
BOOST_DESCRIBE_STRUCT(SpendItemsToAccumulatorNoQuestStep, (TutorialStepConfig), (Target, AmountToLoad))

/// The quest to wait for the mine's cart.
struct WaitMineTimerStep final : QuestStepConfig {
    Game::Target Target;
    int ShowTargetSecondsBeforeEnd = 0;

    std::string GetQuestId() const override { return "wait_timer_" + Target.EntityId; }
    std::string GetLevel(const CurrentLevel&) const override { return Target.Level; }
};
BOOST_DESCRIBE_STRUCT(WaitMineTimerStep, (QuestStepConfig), (Target, ShowTargetSecondsBeforeEnd))

void RegisterProductionSteps();

} // namespace Game
