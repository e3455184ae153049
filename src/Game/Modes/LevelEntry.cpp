/*
 * Builds the level from its LevelConfig: first the environment, then the warning about wiped
 * progress, then the entities, with one for each configured zone and ambient. It relies on
 * LevelScope having bound the config.
 */
#include "Game/Modes/LevelEntry.h"

#include "Engine/Container/Container.h"
#include "Engine/Container/Spawn.h"
#include "Game/Boot/ProgressWipeWarningService.h"
#include "Game/Hud/RateUsEntity.h"
#include "Game/Levels/LevelConfig.h"
#include "Game/Levels/LevelEnvironmentService.h"
#include "Game/Stages/CellRepeatCleaningEntity.h"
#include "Game/Zones/AmbientEntity.h"
#include "Game/Zones/ZoneEntity.h"

namespace Game {

void LevelEntry::BuildLevel()
{
    const auto& level = Scope().Resolve<LevelConfig>();
    Scope().Resolve<LevelEnvironmentService>().SpawnEnvironment();
    Scope().Resolve<ProgressWipeWarningService>().TryShowProgressWipeWarning();

    // Disposables takes over what is made here and below, so the entities end with this entry.
    Disposables().AddDisposable(Make<RateUsEntity>());
    Disposables().AddDisposable(Make<CellRepeatCleaningEntity>());
    for (const ZoneConfig& zone : level.Zones)
        Disposables().AddDisposable(Spawn<ZoneEntity>(zone));
    for (const AmbientConfig& ambient : level.Ambients)
        Disposables().AddDisposable(Make<AmbientEntity>(ambient));
}

} // namespace Game
