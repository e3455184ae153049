#pragma once

#include "Engine/Container/Inject.h"
#include "Engine/Core/Math.h"
#include "Engine/Core/ReactiveProperty.h"
#include "Engine/Core/Task.h"
#include "Game/Base/Prelude.h"
#include "Game/World/Stages/ReceiverLockData.h"

#include <functional>
#include <string>
#include <vector>

namespace Game {

class DestructibleObjectEntity;
class DestructibleObjectsTrackerService;
class EntitySearchService;
class LevelCameraService;
class LevelUpService;
class PlayerService;
class TutorialArrowsService;
class UpgradesService;
struct DestructibleObjectConfig;
struct UpgradesV2Content;

/// Tells whether a room's pay spot is locked: by the prison level that its first stage asks for, or by the rubble that
/// lies in it before it was ever bought. It belongs to the room, and outlives the pay spots of its stages.
class CurrencyReceiverConditionHelper final : public BaseDisposable {
public:
    using Obstacles = std::vector<const DestructibleObjectConfig*>;

    /// By its id. Null for one that doesn't stand.
    using FindObstacle = std::function<DestructibleObjectEntity*(const std::string&)>;

    /// Never locks.
    CurrencyReceiverConditionHelper() = default;
    CurrencyReceiverConditionHelper(std::string id, Vector3 roomPosition, const Obstacles& obstacles,
                                    FindObstacle findObstacle = {});

    /// The `DestructibleObjectConfigs` of all these stage records.
    template <class Stage>
    static Obstacles ObstaclesOf(const std::vector<Stage>& stages)
    {
        Obstacles obstacles;
        for (const Stage& stage : stages) {
            for (const DestructibleObjectConfig& obstacle : stage.DestructibleObjectConfigs)
                obstacles.push_back(&obstacle);
        }
        return obstacles;
    }

    const ReactiveProperty<bool>& ReceivingBlocked() const { return _receivingBlocked; }
    const ReactiveProperty<ReceiverLockData>& UnlockCondition() const { return _unlockCondition; }

    /// The camera goes to the nearest obstacle, and arrows point at all that are left.
    void ShowRoomAndObjects() { ShowRoomAndObjectsAsync().Forget(); }

private:
    ReceiverLockData CurrentLock() const;
    void SetState();
    Vector3 FocusTarget() const;
    Task<> ShowRoomAndObjectsAsync();

    Inject<TutorialArrowsService> _arrows;
    Inject<DestructibleObjectsTrackerService> _tracker;
    Inject<LevelCameraService> _camera;
    Inject<LevelUpService> _levelUp;
    Inject<UpgradesV2Content> _content;
    Inject<UpgradesService> _upgrades;
    Inject<PlayerService> _player;

    Inject<EntitySearchService> _entities;
    std::string _id;
    Vector3 _roomPosition{};
    Obstacles _alive;
    FindObstacle _findObstacle;
    ReactiveProperty<bool> _receivingBlocked{*this, false};
    ReactiveProperty<ReceiverLockData> _unlockCondition{*this};
};

} // namespace Game
