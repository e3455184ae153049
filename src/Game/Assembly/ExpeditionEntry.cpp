/*
 * Supplies the expedition's part of entering, building and leaving a mode. The scene save is kept
 * or cleared on entry, the level's entities are made from its configuration, and interstitials can
 * be blocked for the length of the stay.
 */
#include "Game/Assembly/ExpeditionEntry.h"

#include "Game/Base/BlockerService.h"
#include "Game/Data/Map/LevelConfig.h"
#include "Game/Data/Map/ZoneConfig.h"
#include "Game/Data/Sections/ExpeditionsContent.h"
#include "Game/Keys/LevelIds.h"
#include "Game/Prison/Expeditions/ExpeditionExitPointEntity.h"
#include "Game/Prison/Zones/AmbientEntity.h"
#include "Game/Prison/Zones/ZoneEntity.h"
#include "Game/Services/Saves/ExpeditionSceneSaveService.h"

namespace Game {

void ExpeditionEntry::StartEnter()
{
    if (!LoadFromApplicationStart())
        _sceneSave.ClearSave();
    if (KeepsAdsAway())
        _blockers.Block(Blocker::Interstitial, "ExpeditionEntry");
}

void ExpeditionEntry::BuildLevel()
{
    // What is made here goes to Disposables, so it ends together with this entry.
    for (const ZoneConfig& zone : _level.Zones)
        Disposables().AddDisposable(Spawn<ZoneEntity>(zone));
    for (const AmbientConfig& ambient : _level.Ambients)
        Disposables().AddDisposable(Make<AmbientEntity>(ambient));
    Disposables().AddDisposable(Make<ExpeditionExitPointEntity>());
}

void ExpeditionEntry::FinishExit()
{
    // Asks the same question as on entry, of configuration that does not change, so a block is
    // lifted exactly when one was set. The reason string must match too.
    if (KeepsAdsAway())
        _blockers.Unblock(Blocker::Interstitial, "ExpeditionEntry");
}

bool ExpeditionEntry::KeepsAdsAway() const
{
    return _level.Id == LevelIds::EXPEDITION_1 && _content.DisableIntersInFirstExpedition;
}

} // namespace Game
