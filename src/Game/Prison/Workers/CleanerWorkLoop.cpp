/*
 * Runs a worker in turns: each turn asks the claim service for a point, and the answer decides
 * between cleaning it and going home to rest. Both steps begin with a race between the walk and an
 * event that makes it pointless: the end of the claim, or dirt that turns up. Nobody reports to
 * the loop that the dirt is gone; it watches the claim instead. A stop takes effect only between
 * two turns.
 */
#include "Game/Prison/Workers/CleanerWorkLoop.h"

#include "Engine/Core/Waits.h"
#include "Engine/Scene/SceneObject.h"
#include "Game/Prison/Workers/CleaningPointClaimService.h"
#include "Game/World/Characters/NpcMoverView.h"

namespace Game {

namespace {

constexpr double IdleBackoffSeconds = 0.5;
constexpr Vector3 North{0, 0, 1};

} // namespace

CleanerWorkLoop::CleanerWorkLoop(NpcMoverView& mover, std::string workerId, std::optional<std::string> zoneId)
    : _mover(mover), _workerId(std::move(workerId)), _zoneId(std::move(zoneId))
{
}

Task<> CleanerWorkLoop::RunAsync(Vector3 restPosition, CancellationToken token)
{
    _stopRequested = false;
    // Set without a signal: a run that was broken off may have left the flag up, and `SetResting`
    // would then announce the end of that old rest.
    _isResting = false;
    while (!_stopRequested) {
        const CleaningPointConfig* point = _claims->ClaimClosest(_mover->Object().Position(), _workerId, _zoneId);
        const Task<> step = point ? CleanAsync(point, token) : RestAsync(restPosition, token);
        co_await step;
    }
    SetResting(false);
}

Task<> CleanerWorkLoop::CleanAsync(const CleaningPointConfig* point, CancellationToken token)
{
    SetResting(false);
    const bool hasArrived = co_await MoveToPointOrAbortAsync(point, token);
    if (!hasArrived)
        co_return;

    _cleaningStarted.Emit();
    co_await WaitForClaimToEndAsync(point, token);
    _cleaningStopped.Emit();
}

Task<> CleanerWorkLoop::RestAsync(Vector3 restPosition, CancellationToken token)
{
    const bool isHome = co_await WalkHomeOrInterruptAsync(restPosition, token);
    if (!isHome)
        co_return;

    SetResting(true);
    co_await Seconds(IdleBackoffSeconds);
}

// Signals only a change. While no dirt turns up, `RestAsync` passes `true` on every turn, and from
// the second on the exchange finds `true` already there.
void CleanerWorkLoop::SetResting(bool isResting)
{
    if (std::exchange(_isResting, isResting) != isResting)
        (isResting ? _restingStarted : _restingStopped).Emit();
}

Task<bool> CleanerWorkLoop::MoveToPointOrAbortAsync(const CleaningPointConfig* point, CancellationToken)
{
    const auto race = Make<BaseDisposable>();
    auto first =
        WhenAny(WalkAsync(point->InteractionPosition, race->Token()), WaitForClaimToEndAsync(point, race->Token()));
    // The winner is the index of the task that ended first: 0 is the walk, 1 the end of the claim.
    const int winner = co_await first;
    co_return winner == 0;
}

Task<bool> CleanerWorkLoop::WalkHomeOrInterruptAsync(Vector3 restPosition, CancellationToken)
{
    const auto race = Make<BaseDisposable>();
    auto first = WhenAny(WalkAsync(restPosition, race->Token()), WaitForAvailablePointAsync(race->Token()));
    const int winner = co_await first;
    co_return winner == 0;
}

Task<> CleanerWorkLoop::WalkAsync(Vector3 position, CancellationToken token)
{
    return _mover->MoveAndLookAtAsync(position, position + North, token);
}

Task<> CleanerWorkLoop::WaitForClaimToEndAsync(const CleaningPointConfig* point, CancellationToken)
{
    auto claimEnded = Until([this, point] { return !_claims->IsClaimed(*point); });
    co_await claimEnded;
}

Task<> CleanerWorkLoop::WaitForAvailablePointAsync(CancellationToken)
{
    // The first look comes after a pause, since `ClaimClosest` has found nothing just before.
    do {
        co_await Seconds(IdleBackoffSeconds);
    } while (!_claims->HasUnclaimedPoint(_zoneId));
}

} // namespace Game
