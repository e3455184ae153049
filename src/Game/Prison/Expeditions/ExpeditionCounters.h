#pragma once

#include "Engine/Container/Container.h"
#include "Game/Base/Prelude.h"

namespace Game {

// What counts along for the report at an expedition's end. The numbers lie in the scene's save.

class AdsManagerService;
class DestructibleObjectsTrackerService;
class ExpeditionAnalyticsService;
class ExpeditionSceneSaveService;
class FlamethrowerBoosterService;
class HammerBoosterService;
class RemoteDataService;
struct DestructibleObjectConfig;

class ExpeditionTimeSpentService final : public BaseDisposable, public IInitializable {
public:
    explicit ExpeditionTimeSpentService(ExpeditionSceneSaveService& sceneSave) : _sceneSave(sceneSave) {}

    void Initialize() override;

private:
    ExpeditionSceneSaveService& _sceneSave;
};

class ExpeditionBoosterTrackingService final : public BaseDisposable, public IInitializable {
public:
    ExpeditionBoosterTrackingService(ExpeditionSceneSaveService& sceneSave, const HammerBoosterService& hammer,
                                     const FlamethrowerBoosterService& flamethrower)
        : _sceneSave(sceneSave), _hammer(hammer), _flamethrower(flamethrower)
    {
    }

    void Initialize() override;

private:
    ExpeditionSceneSaveService& _sceneSave;
    const HammerBoosterService& _hammer;
    const FlamethrowerBoosterService& _flamethrower;
};

/// A broken chest is also a moment for an ad.
class ExpeditionChestDestroyedService final : public BaseDisposable, public IInitializable {
public:
    ExpeditionChestDestroyedService(ExpeditionSceneSaveService& sceneSave,
                                    const DestructibleObjectsTrackerService& tracker, RemoteDataService& remoteData,
                                    ExpeditionAnalyticsService& analytics, AdsManagerService& ads)
        : _sceneSave(sceneSave), _tracker(tracker), _remoteData(remoteData), _analytics(analytics), _ads(ads)
    {
    }

    void Initialize() override;

private:
    void HandleDestroyed(const DestructibleObjectConfig& object);

    ExpeditionSceneSaveService& _sceneSave;
    const DestructibleObjectsTrackerService& _tracker;
    RemoteDataService& _remoteData;
    ExpeditionAnalyticsService& _analytics;
    AdsManagerService& _ads;
};

} // namespace Game
