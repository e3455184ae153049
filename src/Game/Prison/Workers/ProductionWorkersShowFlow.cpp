/*
 * Hands the dispatcher a camera event that plays the visits in order as a coroutine. The visits
 * are moved into the event and then passed by value, so they survive the wait. Two visits with
 * actions take four waits of 1 second.
 */
#include "Game/Prison/Workers/ProductionWorkersShowFlow.h"

#include "Engine/Core/Waits.h"
#include "Game/Prison/Workers/ProductionWorkerEntity.h"
#include "Game/Prison/Workers/ProductionWorkerView.h"
#include "Game/World/Camera/LevelCameraService.h"
#include "Game/World/Dispatch/GameEventsDispatcherService.h"

namespace Game {

void ProductionWorkersShowFlow::Enqueue(std::vector<Visit> visits)
{
    _dispatcher.EnqueueCameraEvent(
        [this, visits = std::move(visits)](CancellationToken token) { return ShowAsync(visits, token); });
}

Task<> ProductionWorkersShowFlow::ShowAsync(std::vector<Visit> visits, CancellationToken)
{
    constexpr double SecondsBeforeAndAfter = 1;

    // Checked when the show starts, since a worker may have lost his view while the event was
    // queued.
    std::erase_if(visits, [](const Visit& visit) { return !visit.worker || !visit.worker->View(); });
    std::vector<Guard> hiddenTooltips;
    for (const Visit& visit : visits) {
        visit.worker->SuppressHireTooltip();
        // The guards last until the coroutine ends, so the tooltips also stay hidden between
        // visits.
        hiddenTooltips.push_back(
            MakeGuard(*visit.worker, [worker = visit.worker] { worker->UnsuppressHireTooltip(); }));
    }

    for (const Visit& visit : visits) {
        if (!visit.onCameraReached)
            continue;
        // Released at the end of each round, before the next worker is followed.
        const Guard following =
            _camera.FollowWhileHeld(std::make_shared<FollowCameraCommand>(visit.worker->View()->Object()));
        co_await Seconds(SecondsBeforeAndAfter);
        visit.onCameraReached();
        co_await Seconds(SecondsBeforeAndAfter);
    }
}

} // namespace Game
