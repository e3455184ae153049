/*
 * Registers the tutorial's quest steps with the step processor: those that activate a quest, those
 * that wait for its reward, and those that point at it or act on its click.
 */
#include "Game/Quests/QuestSteps.h"

#include "Game/Tutorial/StepProcessor.h"

namespace Game {

void RegisterQuestSteps()
{
    RegisterStep<ActivateQuestStep>();
    RegisterStep<ActivateQuestAndWaitForRewardStep>();
    RegisterStep<HookGoldenQuestStep>();
    RegisterStep<ExecuteQuestClickBehaviourStep>();
    RegisterStep<ShowFingerOnQuestStep>();
    RegisterStep<ShowFingerOnQuestResourcesStep>();
    RegisterStep<WaitQuestForRewardStep>();
    RegisterStep<WaitQuestForRewardWithArrowStep>();
}

} // namespace Game
