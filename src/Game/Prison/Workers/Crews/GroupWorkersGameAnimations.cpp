/*
 * Plays the camera scenes that show a crew's new levels, as coroutines that share one pattern. A
 * scene takes the blocker through BeginScene, waits for the camera to arrive, starts the effect,
 * changes the workers while it hides them, and waits for the camera to return to the player.
 * Workers are looked up by index in the shared map after each wait, so they must stay in it until
 * the scene ends. A missing index throws.
 */
#include "Game/Prison/Workers/Crews/GroupWorkersGameAnimations.h"

#include "Engine/Core/Waits.h"
#include "Game/Base/BlockerService.h"
#include "Game/Data/Sections/WorkersContent.h"
#include "Game/Keys/Sounds.h"
#include "Game/ResourceMap/Shared_VFX/VFXWorkerUpgradePremium.h"
#include "Game/Services/Audio/IAudioService.h"
#include "Game/Services/Effects/FXService.h"
#include "Game/World/Camera/LevelCameraService.h"

namespace Game {

namespace {

using ResourceMap::Shared_VFX::VFXWorkerUpgradePremium;

// Block and Unblock must pass the same id, or the blocker would stay in place after a scene.
constexpr std::string_view BlockerId = "GroupWorkersGameAnimations";
constexpr float FocusSeconds = 0.15f;
/// The effect hides a worker by then, who can change unseen.
constexpr double EffectSeconds = 0.15;
constexpr double SecondsBeforeSending = 0.1;
constexpr double SecondsBetweenWorkers = 0.3;

} // namespace

// The camera visits only the first worker's stand and the first target, while the whole group
// vanishes and reappears together. The positions are taken by value, so they stay valid across the
// waits.
Task<> GroupWorkersGameAnimations::PlayWorkersTeleportAnimationAsync(int startIndex, int endIndex,
                                                                     CrewPositions targetPositions,
                                                                     CancellationToken token)
{
    const Guard scene = BeginScene();
    const Task<> toStand = FocusCameraAsync(Worker(startIndex).Object().Position());
    co_await toStand;
    PlayFanfare();
    // The effect is placed in the world and not on the workers, whose objects are switched off
    // while it plays.
    for (int index = startIndex; index <= endIndex; ++index)
        _fx->ShowFX(VFXWorkerUpgradePremium, Worker(index).Object().Position(), Worker(index).Object().Rotation());
    co_await Seconds(EffectSeconds);
    for (int index = startIndex; index <= endIndex; ++index)
        Worker(index).Object().SetActive(false);

    const Task<> toPlaces = FocusCameraAsync(targetPositions.at(startIndex)->Position());
    co_await toPlaces;
    PlayFanfare();
    for (int index = startIndex; index <= endIndex; ++index)
        _fx->ShowFX(VFXWorkerUpgradePremium, targetPositions.at(index)->Position(), targetPositions[index]->Rotation());
    co_await Seconds(EffectSeconds);
    for (int index = startIndex; index <= endIndex; ++index) {
        // Pose and scale are set while the body is still inactive, so the worker is never seen at
        // the old spot or jumping to the new one.
        SceneObject& body = Worker(index).Object();
        body.SetPose(targetPositions[index]->GetPose());
        body.SetLocalScale(targetPositions[index]->LocalScale());
        body.SetActive(true);
    }
    SetToWork(startIndex, endIndex);
    co_await ReturnCameraAsync(token);
}

Task<> GroupWorkersGameAnimations::SendWorkersToWorkAfterLevelUpgradeAsync(int startIndex, int endIndex,
                                                                           CancellationToken token)
{
    const Guard scene = BeginScene();
    co_await Seconds(SecondsBeforeSending);
    const Task<> toWorkers = FocusCameraAsync(Worker(startIndex).Object().Position());
    co_await toWorkers;
    PlayFanfare();
    for (int index = startIndex; index <= endIndex; ++index)
        ShowEffectOn(Worker(index).Object());
    co_await Seconds(EffectSeconds);
    SetToWork(startIndex, endIndex);
    co_await ReturnCameraAsync(token);
}

Task<> GroupWorkersGameAnimations::ShowWorkerLevelUpAsync(int workerIndex, int levelIndex, WorkerAction onLevelUpdate,
                                                          CancellationToken token)
{
    // The guard lives in the coroutine, so the blocker is held until the camera is back with the
    // player.
    const Guard scene = BeginScene();
    const Task<> levelUp = ShowChainedWorkerLevelUpAsync(workerIndex, levelIndex, onLevelUpdate, token);
    co_await levelUp;
    co_await ReturnCameraAsync(token);
}

// Goes through the whole crew, so the map must hold every index from 0 to endIndex. All of them
// take the level of endIndex.
Task<> GroupWorkersGameAnimations::ShowWorkersLevelUpChainAsync(int startIndex, int endIndex, CancellationToken token)
{
    const Guard scene = BeginScene();
    const int count = endIndex + 1;
    for (int turn = 0; turn < count; ++turn) {
        // Wraps round after the new workers: with startIndex 3 and endIndex 4 the count is 5, and
        // the order is 3, 4, 0, 1, 2.
        const int index = (startIndex + turn) % count;
        // Only the new workers are told to start. The older ones get an empty action, and just
        // their level changes.
        const WorkerAction action = index >= startIndex ? WorkerAction(&GroupWorkerBase::StartWorking) : nullptr;
        const Task<> levelUp = ShowChainedWorkerLevelUpAsync(index, endIndex, action, token);
        co_await levelUp;
        co_await Seconds(SecondsBetweenWorkers);
    }
    co_await ReturnCameraAsync(token);
}

// The caller must keep the returned guard in a local variable; dropping it would end the scene at
// once. The clean-up also runs when a scene leaves by an exception, and lets go of a camera that
// is still following a worker. It captures this, so the object must outlive the guard.
Guard GroupWorkersGameAnimations::BeginScene()
{
    _blockers->Block(Blocker::Cinematic, BlockerId);
    Guard scene = Make<BaseDisposable>();
    scene->AddCleanUp([this] {
        _following.Reset();
        _blockers->Unblock(Blocker::Cinematic, BlockerId);
    });
    return scene;
}

Task<> GroupWorkersGameAnimations::ShowChainedWorkerLevelUpAsync(int workerIndex, int levelIndex,
                                                                 WorkerAction onLevelUpdate, CancellationToken)
{
    const Task<> toWorker = FollowAsync(Worker(workerIndex).Object());
    co_await toWorker;
    ShowEffectOn(Worker(workerIndex).Object());
    PlayFanfare();
    co_await Seconds(EffectSeconds);
    // The level is set before the action runs, so a worker who starts here already has the new
    // one.
    Worker(workerIndex).UpdateLevel(_content.Workers.at(levelIndex));
    if (onLevelUpdate)
        onLevelUpdate(Worker(workerIndex));
}

// Aims at a fixed point, so a worker who walks on is not tracked. The callback holds its own copy
// of the completion, which lets the task finish after this function has returned.
Task<> GroupWorkersGameAnimations::FocusCameraAsync(Vector3 position)
{
    const Completion<> arrival;
    _camera->Focus(FocusCameraCommand(position, FocusSeconds, [arrival] { arrival.Complete(); }));
    return arrival.GetTask();
}

// The hold outlasts the returned task: the camera stays on the worker until the next call replaces
// `_following` or something resets it.
Task<> GroupWorkersGameAnimations::FollowAsync(SceneObject& worker)
{
    const Completion<> arrival;
    // The next is queued before the last is revoked, so the camera does not go back to the player in between.
    _following =
        _camera->FollowWhileHeld(std::make_shared<FollowCameraCommand>(worker, [arrival] { arrival.Complete(); }));
    return arrival.GetTask();
}

Task<> GroupWorkersGameAnimations::ReturnCameraAsync(CancellationToken)
{
    // Does nothing useful after a scene that only used FocusCameraAsync, where no hold is taken;
    // the wait below covers both kinds.
    _following.Reset();
    co_await Until([this] { return _camera->CameraState() == CameraState::FollowPlayer; }, FramePoint::AfterLateUpdate);
}

// Each worker takes the top new level, not the one of their own index: for 2 to 4, all three get
// entry 4.
void GroupWorkersGameAnimations::SetToWork(int startIndex, int endIndex)
{
    for (int index = startIndex; index <= endIndex; ++index) {
        Worker(index).UpdateLevel(_content.Workers.at(endIndex));
        Worker(index).StartWorking();
    }
}

// Parented to the worker, so the effect moves along with one who is walking.
void GroupWorkersGameAnimations::ShowEffectOn(SceneObject& worker)
{
    _fx->ShowFXWithParent(VFXWorkerUpgradePremium, worker, worker.Position(), worker.Rotation());
}

void GroupWorkersGameAnimations::PlayFanfare()
{
    _audio->PlaySound(Sounds::CrewUpgrade);
}

} // namespace Game
