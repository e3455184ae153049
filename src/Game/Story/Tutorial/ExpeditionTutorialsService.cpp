#include "Game/Story/Tutorial/ExpeditionTutorialsService.h"

#include "Game/Keys/GroupWorkerIds.h"
#include "Game/Keys/TutorialLines.h"
#include "Game/Prison/Workers/Crews/GroupWorkersStandEntity.h"
#include "Game/Services/Saves/TutorialOptions.h"

namespace Game {

void ExpeditionTutorialsService::StartLevel()
{
    if (!_options.IsOn || !GroupWorkersStandEntity::FindOrNull(_entities, GroupWorkerIds::Expedition))
        return;
    _run = Make<BaseDisposable>();
    _line.emplace(TutorialLines::ExpeditionWorkers).StartTutorialAsync(_run->Token()).Forget();
}

} // namespace Game
