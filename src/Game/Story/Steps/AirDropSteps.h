#pragma once

#include "Game/Base/Target.h"
#include "Game/Data/Sections/QuestStepConfig.h"

namespace Game {

/// The quest to pay for an air drop.
struct OrderAirDropStep final : QuestStepConfig {
    /// The radio tower.
    Game::Target Target;
    /// Without effect: it would come when all is paid, and then the order has left.
    bool Finger = false;
    float ArrowShowDelay = 0.5f;
    bool SkipWhenInsideCameraView = false;

    std::string GetQuestId() const override { return "start_order_" + Target.EntityId; }
    std::string GetLevel(const CurrentLevel&) const override { return Target.Level; }
};
BOOST_DESCRIBE_STRUCT(OrderAirDropStep, (QuestStepConfig), (Target, Finger, ArrowShowDelay, SkipWhenInsideCameraView))

/// The quest to wait for it.
struct WaitAirDropStep final : QuestStepConfig {
    /// The radio tower.
    Game::Target Target;
    /// Skipping the time is free, and a finger says so.
    bool CanSkipTimer = false;
    bool UseArrow = false;

    std::string GetQuestId() const override { return "wait_order_" + Target.EntityId; }
    std::string GetLevel(const CurrentLevel&) const override { return Target.Level; }
};
BOOST_DESCRIBE_STRUCT(WaitAirDropStep, (QuestStepConfig), (Target, CanSkipTimer, UseArrow))

/// The quest to collect it.
struct FinishAirDropOrderStep final : QuestStepConfig {
    /// The radio tower.
    Game::Target Target;
    bool Finger = false;

    std::string GetQuestId() const override { return "collect_order_" + Target.EntityId; }
    std::string GetLevel(const CurrentLevel&) const override { return Target.Level; }
};
BOOST_DESCRIBE_STRUCT(FinishAirDropOrderStep, (QuestStepConfig), (Target, Finger))

/// Keeps the countdown on the quest's card while the player is on another level.
struct WaitAirDropWrongLevelStep final : TutorialStepConfig {};
BOOST_DESCRIBE_STRUCT(WaitAirDropWrongLevelStep, (TutorialStepConfig), ())

void RegisterAirDropSteps();

} // namespace Game
