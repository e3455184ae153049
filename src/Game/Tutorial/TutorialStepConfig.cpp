#include "Game/Tutorial/TutorialStepConfig.h"

#include "Engine/Records/Kinds.h"
#include "Game/Tutorial/ShowNewChapterStep.h"

namespace Game {

TutorialStepConfig::~TutorialStepConfig() = default;

void RegisterTutorialStepKinds()
{
    RegisterKind<TutorialStepConfig, ShowNewChapterStep>();
}

} // namespace Game
