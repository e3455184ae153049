#pragma once

#include "Engine/Container/Inject.h"
#include "Engine/Core/Task.h"
#include "Game/Prison/Expeditions/Crew/ExpeditionWorkersTargetService.h"

namespace Game {

class NpcMoverView;

/// Brings a worker to a piece and watches it lose its health. The blows are his destroyer's business.
class ExpeditionTargetChaser final : public BaseDisposable {
public:
    explicit ExpeditionTargetChaser(NpcMoverView& mover);

    /// True if the main target has ended up broken.
    Task<bool> DestroyMainTargetAndAnyTargetsOnTheWayAsync(ExpeditionTarget mainTarget, CancellationToken token);

private:
    /// A piece that takes no harm for a while is given up.
    Task<bool> TryDestroyTargetAsync(ExpeditionTarget target, CancellationToken token);
    Task<bool> WaitForDestructionAsync(Ref<DestructibleObjectEntity> entity, CancellationToken token);

    Inject<ExpeditionWorkersTargetService> _targets;
    Inject<const ExpeditionsContent> _content;
    const Ref<NpcMoverView> _mover;
};

} // namespace Game
