#pragma once

#include "Engine/Container/Inject.h"
#include "Engine/Core/Math.h"
#include "Engine/Core/Subject.h"
#include "Engine/Core/Task.h"
#include "Game/Base/Prelude.h"

#include <optional>

namespace Game {

class CleaningPointClaimService;
class NpcMoverView;
struct CleaningPointConfig;

/// What one cleaner does all day: he claims the nearest dirt, walks there and stands in it until its action point has
/// removed it. When there is none, he walks home and rests.
class CleanerWorkLoop final : public BaseDisposable {
public:
    /// Without a zone he serves all of them.
    CleanerWorkLoop(NpcMoverView& mover, std::string workerId, std::optional<std::string> zoneId);

    /// Ends when a stop was requested. Cancelled, it signals nothing more, and the caller releases the worker's claim.
    Task<> RunAsync(Vector3 restPosition, CancellationToken token);
    /// He first finishes the dirt, the walk or the pause that he is at.
    void RequestStop() { _stopRequested = true; }

    const Subject<>& OnCleaningStarted() const { return _cleaningStarted; }
    const Subject<>& OnCleaningStopped() const { return _cleaningStopped; }
    const Subject<>& OnRestingStarted() const { return _restingStarted; }
    const Subject<>& OnRestingStopped() const { return _restingStopped; }

private:
    Task<> CleanAsync(const CleaningPointConfig* point, CancellationToken token);
    Task<> RestAsync(Vector3 restPosition, CancellationToken token);
    void SetResting(bool isResting);

    /// These two say whether he has arrived.
    Task<bool> MoveToPointOrAbortAsync(const CleaningPointConfig* point, CancellationToken token);
    Task<bool> WalkHomeOrInterruptAsync(Vector3 restPosition, CancellationToken token);

    Task<> WalkAsync(Vector3 position, CancellationToken token);
    Task<> WaitForClaimToEndAsync(const CleaningPointConfig* point, CancellationToken token);
    Task<> WaitForAvailablePointAsync(CancellationToken token);

    Inject<CleaningPointClaimService> _claims;
    Ref<NpcMoverView> _mover;
    std::string _workerId;
    std::optional<std::string> _zoneId;
    bool _stopRequested = false;
    bool _isResting = false;

    Subject<> _cleaningStarted{*this};
    Subject<> _cleaningStopped{*this};
    Subject<> _restingStarted{*this};
    Subject<> _restingStopped{*this};
};

} // namespace Game
