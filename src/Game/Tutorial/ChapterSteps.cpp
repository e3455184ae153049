/*
 * Registers the step that shows a new chapter, without naming a processor for it.
 */
#include "Game/Tutorial/ChapterSteps.h"

#include "Game/Tutorial/StepProcessor.h"

namespace Game {

void RegisterChapterSteps()
{
    RegisterStep<ShowNewChapterStep>();
}

} // namespace Game
