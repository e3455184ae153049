/*
 * Carries a shift from its start to the return to the stand. The state is Working while the loop
 * runs, StoppingWork once a stop is asked for, and WaitingOnStand after the walk back.
 * `GroupWorkersBehaviourService` waits for that last state at the end of a try.
 */
#include "Game/Prison/Workers/Cleaners/CleanerWorkerLogic.h"

#include "Game/Base/Guard.h"
#include "Game/Prison/Workers/CleaningPointClaimService.h"
#include "Game/World/Characters/NpcMoverView.h"

namespace Game {

CleanerWorkerLogic::CleanerWorkerLogic(IGroupWorkerView& view, NpcMoverView& mover)
    : BaseGroupWorkerLogic(view), _mover(mover), _workLoop(*this, Make<CleanerWorkLoop>(mover, view.Id(), std::nullopt))
{
}

void CleanerWorkerLogic::StartWorking()
{
    // The new guard must be in place before the loop claims anything. Both shifts release under
    // the same id, so an old guard that ended later would free the new claim.
    _shift = MakeGuard(*_claims, [this, id = View().Id()] { _claims->Release(id); });
    View().SetWorkerState(GroupWorkerStateType::Working);
    WorkAsync(_shift->Token()).Forget();
}

void CleanerWorkerLogic::StopWorking()
{
    if (View().WorkerState() != GroupWorkerStateType::Working)
        return;
    View().SetWorkerState(GroupWorkerStateType::StoppingWork);
    _workLoop->RequestStop();
}

Task<> CleanerWorkerLogic::WorkAsync(CancellationToken token)
{
    const Task<> work = _workLoop->RunAsync(View().WorkerData().RestPoint->Position(), token);
    co_await work;

    // This needs a stand point, so a worker without one must not be stopped.
    const Vector3 stand = View().WorkerData().StandPoint->Position();
    const Task<> walk = _mover->MoveAndLookAtAsync(stand, stand + Axis::Forward, token);
    co_await walk;
    View().SetWorkerState(GroupWorkerStateType::WaitingOnStand);
}

} // namespace Game
