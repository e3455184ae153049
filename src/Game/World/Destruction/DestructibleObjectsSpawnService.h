#pragma once

#include "Engine/Core/Math.h"
#include "Engine/Core/Owned.h"
#include "Engine/Core/Ref.h"
#include "Game/Base/Prelude.h"

#include <vector>

namespace Engine {
class SceneObject;
}

namespace Game {

class DestructibleObjectEntity;
class DestructibleObjectsTrackerService;
class LevelCameraService;
class PlayerService;
struct DestructibleContent;
struct DestructibleObjectConfig;

/// Places and owns the rubble of a level. A piece gets its model and collider only when it is first seen, and its
/// tooltip when the player comes near.
class DestructibleObjectsSpawnService final : public BaseDisposable {
public:
    DestructibleObjectsSpawnService(const DestructibleContent& content, PlayerService& player,
                                    DestructibleObjectsTrackerService& tracker, LevelCameraService& camera);

    /// Empty for a piece that was destroyed before. The record must last as long as the mode.
    Ref<DestructibleObjectEntity> CreateDestructibleObject(const DestructibleObjectConfig& config);

    /// Somebody who breaks rubble out of the camera's sight: the pieces near him appear too.
    void AddWorker(SceneObject& worker);

    /// For measuring: no further piece appears in this mode. Those that stand stay.
    void StopSpawning() { _spawning.Reset(); }

private:
    void SpawnViews();
    void SpawnOneTooltip();
    bool IsNearAWorker(Vector3 position) const;

    const DestructibleContent& _content;
    PlayerService& _player;
    DestructibleObjectsTrackerService& _tracker;
    LevelCameraService& _camera;
    std::vector<Ref<DestructibleObjectEntity>> _viewQueue;
    std::vector<Ref<DestructibleObjectEntity>> _tooltipQueue;
    std::vector<Ref<SceneObject>> _workers;
    Owned<BaseDisposable> _spawning{*this, Make<BaseDisposable>()};
};

} // namespace Game
