#pragma once

#include "Engine/Core/Subject.h"
#include "Engine/Core/Task.h"
#include "Engine/Core/Timers.h"
#include "Game/Data/Map/DestructibleObjectConfig.h"
#include "Game/Data/Sections/DestructibleObjectData.h"
#include "Game/World/Destruction/DamageInfo.h"
#include "Game/World/Levels/MapEntity.h"

namespace Game {

class DestructibleObjectTooltip;
class DestructibleObjectView;
class DestructibleObjectsTrackerService;
class DropItemService;
class FlammableDropService;
class GameModeService;
class HammerService;
class IAudioService;
class IVibrationService;
class RemoteDataService;
class TutorialArrowsService;
class UIRoots;
struct InventoryContent;

/// A piece of rubble that can be smashed or burnt. It crumbles in stages and gives its goods to whoever breaks it. Only
/// its end is saved: after a restart, a piece that still stands is whole again.
class DestructibleObjectEntity final : public MapEntity {
public:
    /// It lasts so many seconds beyond its destruction, for the numbers that still fly.
    static constexpr float DESTROY_DELAY = 3;
    /// With this share of its health left, a burning piece burns down by itself, in so many seconds.
    static constexpr float AUTO_BURN_HEALTH_THRESHOLD = 0.2f;
    static constexpr float AUTO_BURN_DURATION = 0.1f;

    explicit DestructibleObjectEntity(const DestructibleObjectConfig& config);
    /// Nothing is to be seen yet: `DestructibleObjectsSpawnService` calls the next two when they are needed.
    void Build() override {}
    void SpawnView();
    void SpawnTooltip();

    const DestructibleObjectConfig& Config() const { return _config; }
    const Game::DestructibleObjectData& DestructibleObjectData() const { return _data; }
    float CurrentHealth() const { return _health; }

    /// Nothing lies on it or before it any more.
    bool IsBlockedObjectsDestroyed() const;
    /// It stands, and the tools that the player has now can hurt it.
    bool IsDestroyable() const;

    void ApplyDamage(const DamageInfo& info);
    /// At once, with all its rewards.
    void Destroy(IDestroyer& destroyer);
    /// At once, without rewards or effects.
    void SilentDestroy();

    /// Draws the player's eye to it.
    void PlayShowEffect();

    /// Also a blow of a hammer that is too weak.
    const Subject<>& OnAnyHit() const { return _onAnyHit; }
    /// Just before it ends. The tracker tells of the destruction itself.
    const Subject<>& OnDestroyed() const { return _onDestroyed; }

private:
    bool IsTooHard() const;
    float Progress() const { return _health / _data.MaxHealth; }
    int StageCount() const;
    int StageByHealth() const;

    void PlayNegativeFeedback();
    void PlayDamageFeedback(const DamageInfo& info);
    void Vibrate();

    void ApplyHealthChange();
    void ShowProgress();
    void ShowStageByHealth();
    Task<> AutoBurn();
    void HandleDestruction();
    /// Says whether it still stood.
    bool RecordDestruction();
    void End();

    void PayStageRewardsUpTo(int stage);
    void Pay(const std::vector<ResourceReward>& rewards);

    Inject<DestructibleObjectsTrackerService> _tracker;
    Inject<RemoteDataService> _remoteData;
    Inject<IAudioService> _audio;
    Inject<IVibrationService> _vibration;
    Inject<TutorialArrowsService> _arrows;
    Inject<InventoryContent> _inventoryContent;
    Inject<HammerService> _hammer;
    Inject<DropItemService> _drops;
    Inject<FlammableDropService> _flammableDrops;
    Inject<UIRoots> _uiRoots;
    Inject<GameModeService> _modes;

    const DestructibleObjectConfig& _config;
    const Game::DestructibleObjectData& _data;
    float _health;
    int _stage = 0;
    bool _isAutoBurning = false;
    bool _isDestructionLaunched = false;
    Throttle _burnPulses;
    Ref<IDestroyer> _lastDestroyer;
    Ref<DestructibleObjectView> _view;
    Ref<DestructibleObjectTooltip> _tooltip;
    Subject<> _onAnyHit{*this};
    Subject<> _onDestroyed{*this};
};

} // namespace Game
