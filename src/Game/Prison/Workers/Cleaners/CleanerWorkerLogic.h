#pragma once

#include "Game/Prison/Workers/CleanerWorkLoop.h"
#include "Game/Prison/Workers/Crews/BaseGroupWorkerLogic.h"

namespace Game {

/// A shift of a crew's cleaner: he cleans in all zones until he is stopped, and then walks back to the stand.
class CleanerWorkerLogic final : public BaseGroupWorkerLogic {
public:
    CleanerWorkerLogic(IGroupWorkerView& view, NpcMoverView& mover);

    /// In place of the shift that he is in, whose loop signals nothing more.
    void StartWorking();
    /// Does nothing unless he works.
    void StopWorking();

    const CleanerWorkLoop& WorkLoop() const { return *_workLoop; }

private:
    Task<> WorkAsync(CancellationToken token);

    Inject<CleaningPointClaimService> _claims;
    Ref<NpcMoverView> _mover;
    Owned<CleanerWorkLoop> _workLoop;
    /// Its end frees the dirt that he has claimed.
    Owned<BaseDisposable> _shift{*this};
};

} // namespace Game
