#pragma once

#include "Game/Base/Target.h"
#include "Game/Data/Sections/QuestStepConfig.h"

namespace Game {

/// Brings in a worker who costs nothing.
struct ShowFreeProductionWorkerStep final : TutorialStepConfig, IAlwaysSkipStep {
    Game::Target Target;
};
BOOST_DESCRIBE_STRUCT(ShowFreeProductionWorkerStep, (TutorialStepConfig), (Target))

/// Brings in the worker that its quest names, and leads to his free try.
struct ShowPaidProductionWorkerStep final : QuestStepConfig, IAlwaysSkipStep {
    std::string GetQuestId() const override { return "reach_" + QuestTarget().EntityId; }
};
BOOST_DESCRIBE_STRUCT(ShowPaidProductionWorkerStep, (QuestStepConfig), ())

/// Opens the stand of the cleaning crew, and leads to its free try.
struct StartDemoCleanerGroupWorkersStep final : QuestStepConfig {
    std::string GetQuestId() const override { return "reach_" + (Quest ? QuestTarget().EntityId : ""); }
};
BOOST_DESCRIBE_STRUCT(StartDemoCleanerGroupWorkersStep, (QuestStepConfig), ())

void RegisterWorkerSteps();

} // namespace Game
