/*
 * Carries a worker from waiting, through his walk, to his place of work, and tells listeners of
 * each step. Build picks the starting pose from the tutorial's progress and creates the view and
 * action point that the other methods rely on. Rescue then starts the walk, whose end completes
 * the change, while ForceMoveToRescue skips the walk.
 */
#include "Game/Prison/Workers/RescuableWorkerEntity.h"

#include "Engine/Scene/Template.h"
#include "Game/Base/Lookup.h"
#include "Game/Data/Sections/WorkersContent.h"
#include "Game/Prison/Workers/RescuableWorkerView.h"
#include "Game/World/Player/ActionPointEntity.h"
#include "Game/World/Stages/UpgradesService.h"

namespace Game {

RescuableWorkerEntity::RescuableWorkerEntity(const RescuableWorkerConfig& config)
    : MapEntity(TargetType::RescuableWorker, config.ID), _config(config)
{
}

void RescuableWorkerEntity::Build()
{
    const bool isFreed = _upgrades->IsWorkerUnlockedByTutorial(Id());

    const auto& content = GetEntry(_workersContent->RescuableWorkers, _config.WorkerType, "Workers.RescuableWorkers");
    const Pose pose =
        isFreed ? Pose{_config.WorkPosition, _config.WorkRotation} : Pose{_config.StartPosition, _config.StartRotation};
    _view = Instantiate<RescuableWorkerView>(*this, content.TemplateLink, pose);
    _view->BuildView(isFreed);

    _actionPoint = Make<ActionPointEntity>(_config.ActionPoint, [this] { Rescue(); });
    // A station elsewhere may be waiting for him already.
    SetStatus(isFreed ? Status::Rescued : Status::NonRescued);
}

SceneObject& RescuableWorkerEntity::Transform() const
{
    return _view->Object();
}

void RescuableWorkerEntity::ActivateActionPoint()
{
    // Once he is on his way or rescued, the point stays off, so Rescue can't be started again from
    // here.
    if (_status == Status::NonRescued)
        _actionPoint->Activate();
}

void RescuableWorkerEntity::Rescue()
{
    SetStatus(Status::GoingToWork);
    _actionPoint->Deactivate();
    _view->SetSaved(true);

    // Owns the arrival subscription, so that dropping it cancels what arrival would do.
    _walk = Make<BaseDisposable>();
    _view->Mover().ChangeDestinationPosition(_config.WorkPosition);
    _view->Mover().OnDestinationReached().SubscribeOnce(*_walk, [this] {
        Transform().SetRotation(_config.WorkRotation);
        SetStatus(Status::Rescued);
    });
}

void RescuableWorkerEntity::ForceMoveToRescue()
{
    _actionPoint->Deactivate();
    // Without this, a walk under way could still report its arrival and emit Rescued a second
    // time.
    _walk.Reset();
    Transform().SetPose({_config.WorkPosition, _config.WorkRotation});
    _view->SetSaved(true);
    // Listeners hear nothing if he was rescued already.
    if (!IsRescued())
        SetStatus(Status::Rescued);
}

void RescuableWorkerEntity::SetWorking(bool isWorking, float animationSpeed)
{
    _view->SetWorking(isWorking, animationSpeed);
}

float RescuableWorkerEntity::WorkAnimationDuration() const
{
    return _view->WorkAnimationDuration();
}

void RescuableWorkerEntity::SetStatus(Status status)
{
    // Stored before the event, so listeners that ask for the status get the new one.
    _status = status;
    _statusChanged.Emit();
}

} // namespace Game
