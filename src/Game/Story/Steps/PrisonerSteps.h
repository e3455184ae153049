#pragma once

#include "Game/Base/Target.h"
#include "Game/Data/Sections/QuestStepConfig.h"

namespace Game {

/// Lets the prisoners come, and follows the first to the registration.
struct SpawnPrisonersStep final : TutorialStepConfig, IPrisonStep {};
BOOST_DESCRIBE_STRUCT(SpawnPrisonersStep, (TutorialStepConfig), ())

/// Follows the first prisoner to his cell and, after a short rest, out again.
struct FollowPrisonerToCellStep final : TutorialStepConfig, IPrisonStep {};
BOOST_DESCRIBE_STRUCT(FollowPrisonerToCellStep, (TutorialStepConfig), ())

/// Shows a prisoner who falls ill.
struct PreparePrisonerToNeedsStep final : TutorialStepConfig, IPrisonStep {
    /// The first-aid station.
    Game::Target Target;
};
BOOST_DESCRIBE_STRUCT(PreparePrisonerToNeedsStep, (TutorialStepConfig), (Target))

/// Sends a prisoner to a room that is supplied, and follows him.
struct SendPrisonerToNeedsStep final : TutorialStepConfig, IPrisonStep {
    /// The room.
    Game::Target Target;
    /// No limit unless it is above 0.
    float MaximumFollowTime = -1;
};
BOOST_DESCRIBE_STRUCT(SendPrisonerToNeedsStep, (TutorialStepConfig), (Target, MaximumFollowTime))

/// The quest to free a worker, who is then followed to his work.
struct RescueWorkerStep final : QuestStepConfig {
    Game::Target Target;
    /// No limit unless it is above 0.
    float MaximumFollowTime = -1;
    bool FocusCamera = false;

    std::string GetQuestId() const override { return "save_" + Target.EntityId; }
    std::string GetLevel(const CurrentLevel&) const override { return Target.Level; }
};
BOOST_DESCRIBE_STRUCT(RescueWorkerStep, (QuestStepConfig), (Target, MaximumFollowTime, FocusCamera))

/// Celebrates a cleaner.
struct ShowCleanerUpgradeStep final : TutorialStepConfig, IPrisonStep {
    /// His station.
    Game::Target Target;
};
BOOST_DESCRIBE_STRUCT(ShowCleanerUpgradeStep, (TutorialStepConfig), (Target))

/// Celebrates a clerk.
struct ShowRegistratorHireStep final : TutorialStepConfig, IPrisonStep {
    /// His desk.
    Game::Target Target;
};
BOOST_DESCRIBE_STRUCT(ShowRegistratorHireStep, (TutorialStepConfig), (Target))

void RegisterPrisonerSteps();

} // namespace Game
