#include "Game/Assembly/ModeAssembler.h"

#include "Engine/Container/Container.h"
#include "Game/Assembly/ModeEntry.h"
#include "Game/Assembly/ModeScopes.h"
#include "Game/Assembly/StartGame.h"
#include "Game/Economy/Ads/AdsManagerService.h"
#include "Game/Prison/Expeditions/ExpeditionAnalyticsService.h"
#include "Game/Prison/Expeditions/ExpeditionGlobalSaveService.h"

namespace Game {

int ModeAssembler::NextExpeditionIndex(int expeditionCount)
{
    return _expeditions.GetLevelNumber(expeditionCount);
}

void ModeAssembler::Configure(ContainerBuilder& builder, GameMode mode)
{
    if (mode == GameMode::Level)
        LevelScope::Configure(builder);
    else
        ExpeditionScope::Configure(builder);
    _extras.mode(builder);
}

IModeEntry& ModeAssembler::EntryOf(Container& modeScope)
{
    return modeScope.Resolve<ModeEntry>();
}

void ModeAssembler::NotifyExpeditionStarted(Container& modeScope)
{
    _expeditions.NotifyExpeditionStarted();
    modeScope.Resolve<ExpeditionAnalyticsService>().TrackExpeditionStart();
}

void ModeAssembler::NotifySwitched(GameMode mode)
{
    _ads.ShowInterstitial(mode == GameMode::Expeditions ? "ad_interstitial_expedition_entry"
                                                        : "ad_interstitial_expedition_exit");
}

} // namespace Game
