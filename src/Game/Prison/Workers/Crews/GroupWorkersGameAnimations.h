#pragma once

#include "Engine/Container/Inject.h"
#include "Engine/Core/Task.h"
#include "Game/Base/Guard.h"
#include "Game/Prison/Workers/Crews/GroupWorkerBase.h"
#include "Game/Prison/Workers/Crews/IGroupWorkerEnvironment.h"

namespace Game {

class BlockerService;
class FXService;
class IAudioService;
class LevelCameraService;
struct GroupWorkersContent;

/// The workers of a crew, by the index of the level that brings them.
using CrewWorkers = std::map<int, Ref<GroupWorkerBase>>;

/// The scenes in which a crew gets new levels. One plays at a time. Each holds `Blocker::Cinematic` and the camera, and
/// gives both back however it ends. The new workers are those from `startIndex` to `endIndex`, both included; the level
/// that they take is `endIndex` too.
class GroupWorkersGameAnimations final : public BaseDisposable {
public:
    using WorkerAction = std::function<void(GroupWorkerBase&)>;

    /// It reads the workers when it needs them.
    GroupWorkersGameAnimations(const GroupWorkersContent& content, const CrewWorkers& workers)
        : _content(content), _workers(workers)
    {
    }

    /// They vanish from the stand, and appear at their places.
    Task<> PlayWorkersTeleportAnimationAsync(int startIndex, int endIndex, CrewPositions targetPositions,
                                             CancellationToken token);
    /// They set off from where they stand.
    Task<> SendWorkersToWorkAfterLevelUpgradeAsync(int startIndex, int endIndex, CancellationToken token);
    /// One who was bought before takes the level of that index. The action may be empty.
    Task<> ShowWorkerLevelUpAsync(int workerIndex, int levelIndex, WorkerAction onLevelUpdate, CancellationToken token);
    /// The camera hops from one to the next: first the new ones, then the old.
    Task<> ShowWorkersLevelUpChainAsync(int startIndex, int endIndex, CancellationToken token);

private:
    [[nodiscard]] Guard BeginScene();
    Task<> ShowChainedWorkerLevelUpAsync(int workerIndex, int levelIndex, WorkerAction onLevelUpdate,
                                         CancellationToken token);
    /// These two end when the camera has arrived.
    Task<> FocusCameraAsync(Vector3 position);
    Task<> FollowAsync(SceneObject& worker);
    Task<> ReturnCameraAsync(CancellationToken token);

    void SetToWork(int startIndex, int endIndex);
    void ShowEffectOn(SceneObject& worker);
    void PlayFanfare();
    GroupWorkerBase& Worker(int index) const { return *_workers.at(index); }

    Inject<LevelCameraService> _camera;
    Inject<FXService> _fx;
    Inject<BlockerService> _blockers;
    Inject<IAudioService> _audio;

    const GroupWorkersContent& _content;
    const CrewWorkers& _workers;
    Guard _following{*this};
};

} // namespace Game
