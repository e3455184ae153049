/*
 * Fills the level when BuildLevel is called: it takes the LevelConfig from the scope, has the
 * environment spawned, then makes the entities. Each entity goes to Disposables, which takes over
 * its disposal.
 */
#include "Game/Assembly/LevelEntry.h"

#include "Engine/Container/Container.h"
#include "Engine/Container/Spawn.h"
#include "Game/Assembly/ProgressWipeWarningService.h"
#include "Game/Data/Map/LevelConfig.h"
#include "Game/Data/Map/ZoneConfig.h"
#include "Game/Prison/Zones/AmbientEntity.h"
#include "Game/Prison/Zones/LevelEnvironmentService.h"
#include "Game/Prison/Zones/RateUsEntity.h"
#include "Game/Prison/Zones/ZoneEntity.h"
#include "Game/World/Stages/CellRepeatCleaningEntity.h"

namespace Game {

void LevelEntry::BuildLevel()
{
    const auto& level = Scope().Resolve<LevelConfig>();
    Scope().Resolve<LevelEnvironmentService>().SpawnEnvironment();
    Scope().Resolve<ProgressWipeWarningService>().TryShowProgressWipeWarning();

    Disposables().AddDisposable(Make<RateUsEntity>());
    Disposables().AddDisposable(Make<CellRepeatCleaningEntity>());
    // Zones are spawned in the order of the config, so reordering them there changes the order of
    // creation here.
    for (const ZoneConfig& zone : level.Zones)
        Disposables().AddDisposable(Spawn<ZoneEntity>(zone));
    for (const AmbientConfig& ambient : level.Ambients)
        Disposables().AddDisposable(Make<AmbientEntity>(ambient));
}

} // namespace Game
