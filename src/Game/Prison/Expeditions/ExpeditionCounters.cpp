#include "Game/Prison/Expeditions/ExpeditionCounters.h"

#include "Engine/Core/Timers.h"
#include "Game/Economy/Ads/AdsManagerService.h"
#include "Game/Keys/AdsPlacements.h"
#include "Game/Prison/Expeditions/ExpeditionAnalyticsService.h"
#include "Game/Services/Features/RemoteDataService.h"
#include "Game/Services/Saves/ExpeditionSceneSaveService.h"
#include "Game/World/Destruction/DestructibleObjectsTrackerService.h"
#include "Game/World/Gear/FlamethrowerBoosterService.h"
#include "Game/World/Gear/HammerBoosterService.h"

namespace Game {

void ExpeditionTimeSpentService::Initialize()
{
    Every(*this, 1, [this] { _sceneSave.IncreaseSecondsSpent(); });
}

void ExpeditionBoosterTrackingService::Initialize()
{
    _hammer.OnBoosterUsed().Subscribe(*this, [this] { _sceneSave.IncreaseHammerBoosterCount(); });
    _flamethrower.OnBoosterUsed().Subscribe(*this, [this] { _sceneSave.IncreaseFlamethrowerBoosterCount(); });
}

void ExpeditionChestDestroyedService::Initialize()
{
    _tracker.OnDestroyed().Subscribe(*this,
                                     [this](const DestructibleObjectConfig& object) { HandleDestroyed(object); });
}

void ExpeditionChestDestroyedService::HandleDestroyed(const DestructibleObjectConfig& object)
{
    if (!_remoteData.GetDestructibleObject(object.OriginalObjectID).IsChest)
        return;
    _sceneSave.IncreaseChestsCount();
    _analytics.TrackExpeditionChest(object.OriginalObjectID);
    _ads.ShowInterstitial(AdsPlacements::INTERSTITIAL_BREAK_CHEST);
}

} // namespace Game
