/*
 * Puts off the view and the tooltip of each piece of rubble by means of two queues, looked through
 * once a frame. A created piece waits in the first until the camera or a worker comes upon it,
 * gets its view, and moves on to the second unless it is flammable. There it waits for the player
 * to come within range. The queues only refer to the pieces; the service owns them as its
 * disposables.
 */
#include "Game/World/Destruction/DestructibleObjectsSpawnService.h"

#include "Engine/Render/Camera.h"
#include "Game/Data/Sections/DestructibleContent.h"
#include "Game/World/Camera/LevelCameraService.h"
#include "Game/World/Destruction/DestructibleObjectEntity.h"
#include "Game/World/Destruction/DestructibleObjectsTrackerService.h"
#include "Game/World/Player/PlayerService.h"
#include "Game/World/Player/PlayerView.h"

namespace Game {

namespace {

// Compares squares and so needs no root. The edge counts as within: an offset of (3, 0, 4) gives
// 25, which passes for a distance of 5.
bool IsWithin(float distance, Vector3 a, Vector3 b)
{
    return SquaredLength(a - b) <= distance * distance;
}

bool IsGone(const Ref<DestructibleObjectEntity>& piece)
{
    return !piece || piece->CurrentHealth() <= 0;
}

/// Its position is its foot, and its shadow reaches further than its box.
Bounds SeenBoundsOf(const DestructibleObjectConfig& config)
{
    constexpr float Margin = 1;
    // The extents are half sizes: with the foot at height 0 and extents of 2, the centre lies at 2
    // and the height is 2 * (2 + 1) = 6, so the box reaches from -1 to 5.
    return {config.Position + Axis::Up * config.BoundsExtents.y, 2.f * (config.BoundsExtents + Margin)};
}

} // namespace

DestructibleObjectsSpawnService::DestructibleObjectsSpawnService(const DestructibleContent& content,
                                                                 PlayerService& player,
                                                                 DestructibleObjectsTrackerService& tracker,
                                                                 LevelCameraService& camera)
    : _content(content), _player(player), _tracker(tracker), _camera(camera)
{
    EveryFrame(*_spawning, [this] {
        SpawnViews();
        SpawnOneTooltip();
    });
}

Ref<DestructibleObjectEntity>
DestructibleObjectsSpawnService::CreateDestructibleObject(const DestructibleObjectConfig& config)
{
    // Comes before the check, so that a piece destroyed earlier can be asked for by its id too.
    _tracker.RegisterConfig(config);
    if (_tracker.IsDestroyed(config.BitIndex))
        return {};
    return _viewQueue.emplace_back(AddDisposable(Spawn<DestructibleObjectEntity>(config)));
}

void DestructibleObjectsSpawnService::AddWorker(SceneObject& worker)
{
    std::erase_if(_workers, [](const Ref<SceneObject>& known) { return !known; });
    _workers.emplace_back(worker);
}

void DestructibleObjectsSpawnService::SpawnViews()
{
    const Camera* camera = _camera.CameraOrNull();
    if (!camera)
        return;

    const Frustum view = camera->GetFrustum();
    // Backwards, so that an erase moves only entries already visited. The signed size lets an
    // empty queue start at -1 and skip the loop.
    for (auto place = std::ssize(_viewQueue) - 1; place >= 0; --place) {
        DestructibleObjectEntity* piece = _viewQueue[place].Get();
        // A piece may be destroyed while it waits. If the pointer is null, the first test fails
        // and keeps it from being used.
        const bool stands = !IsGone(_viewQueue[place]) && !_tracker.IsDestroyed(piece->Config().BitIndex);
        if (stands && !view.Touches(SeenBoundsOf(piece->Config())) && !IsNearAWorker(piece->Config().Position))
            continue;

        _viewQueue.erase(_viewQueue.begin() + place);
        if (!stands)
            continue;
        piece->SpawnView();
        if (!piece->DestructibleObjectData().IsFlammable)
            _tooltipQueue.emplace_back(piece);
    }
}

void DestructibleObjectsSpawnService::SpawnOneTooltip()
{
    if (_tooltipQueue.empty())
        return;

    const Vector3 player = _player.PlayerView()->Object().Position();
    const float range = _content.DistanceToPlayerEffectsVisibilityRangeInMetres;
    // Discards the gone pieces it meets and stops at the first near one, so at most one tooltip is
    // made in a frame.
    for (auto place = std::ssize(_tooltipQueue) - 1; place >= 0; --place) {
        const bool isGone = IsGone(_tooltipQueue[place]);
        DestructibleObjectEntity* piece = _tooltipQueue[place].Get();
        if (!isGone && !IsWithin(range, piece->Config().Position, player))
            continue;

        _tooltipQueue.erase(_tooltipQueue.begin() + place);
        if (!isGone)
            return piece->SpawnTooltip();
    }
}

bool DestructibleObjectsSpawnService::IsNearAWorker(Vector3 position) const
{
    return std::ranges::any_of(_workers, [&](const Ref<SceneObject>& worker) {
        return worker && IsWithin(_content.WorkerSpawnDistanceInMetres, worker->Position(), position);
    });
}

} // namespace Game
