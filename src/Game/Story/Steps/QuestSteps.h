#pragma once

#include "Game/Base/Target.h"
#include "Game/Data/Sections/QuestStepConfig.h"

namespace Game {

/// Opens the main quest and leaves it to the steps that follow.
struct ActivateQuestStep final : QuestStepConfig {
    std::string GetQuestId() const override { return LegacyQuestId(); }
};
BOOST_DESCRIBE_STRUCT(ActivateQuestStep, (QuestStepConfig), ())

/// Opens the main quest and lets the player play until it is done.
struct ActivateQuestAndWaitForRewardStep final : QuestStepConfig {
    std::string GetQuestId() const override { return LegacyQuestId(); }
};
BOOST_DESCRIBE_STRUCT(ActivateQuestAndWaitForRewardStep, (QuestStepConfig), ())

/// A quest that is shown early, beside the main ones, and becomes the main quest when the line reaches this step.
struct HookGoldenQuestStep final : QuestStepConfig, IHookStep {
    /// The segment of the same chapter before which it appears.
    std::string ExecuteBeforeTutorial;

    std::string GetQuestId() const override { return LegacyQuestId(); }
    bool IsGoldenQuest() const override { return true; }
    const std::string& GetExecuteBeforeTutorial() const override { return ExecuteBeforeTutorial; }
};
BOOST_DESCRIBE_STRUCT(HookGoldenQuestStep, (QuestStepConfig), (ExecuteBeforeTutorial))

/// Leads to the main quest's target, as a tap on its card does.
struct ExecuteQuestClickBehaviourStep final : TutorialStepConfig {
    bool ShowArrow = false;
};
BOOST_DESCRIBE_STRUCT(ExecuteQuestClickBehaviourStep, (TutorialStepConfig), (ShowArrow))

/// Has the player tap the main quest's card.
struct ShowFingerOnQuestStep final : TutorialStepConfig {
    bool Fade = false;
};
BOOST_DESCRIBE_STRUCT(ShowFingerOnQuestStep, (TutorialStepConfig), (Fade))

/// Has the player tap a good that the quest lacks, and leads to where it is found.
struct ShowFingerOnQuestResourcesStep final : TutorialStepConfig {
    /// The building that needs the goods.
    Game::Target Target;
    /// From this stage on there is nothing to do.
    int TargetStage = 0;
};
BOOST_DESCRIBE_STRUCT(ShowFingerOnQuestResourcesStep, (TutorialStepConfig), (Target, TargetStage))

/// Lets the player play until the main quest is done.
struct WaitQuestForRewardStep final : TutorialStepConfig {};
BOOST_DESCRIBE_STRUCT(WaitQuestForRewardStep, (TutorialStepConfig), ())

/// The same, with an arrow over the target.
struct WaitQuestForRewardWithArrowStep final : TutorialStepConfig {
    Game::Target Target;
};
BOOST_DESCRIBE_STRUCT(WaitQuestForRewardWithArrowStep, (TutorialStepConfig), (Target))

void RegisterQuestSteps();

} // namespace Game
