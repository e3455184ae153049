#pragma once

#include "Engine/Container/Inject.h"
#include "Engine/Core/Math.h"
#include "Engine/Core/Owned.h"
#include "Engine/Core/Task.h"
#include "Game/Base/Prelude.h"

namespace Engine {
class SceneObject;
} // namespace Engine

namespace Game {

class CurrencyGiverService;
class ExpeditionWorkerLoad;
class ExpeditionWorkersBoxEntity;
class ExpeditionWorkersBoxSaveService;
class IAudioService;
class NpcMoverView;
class ProductionStationEntity;
struct GroupWorkerData;

/// Walks to that spot, at the walker's own height, and turns the way that it faces.
Task<> MoveAlignedToAsync(NpcMoverView& mover, Pose point, CancellationToken token);

/// Empties a worker's hands: the ashes into the coal station, the rest into the box. Where there is no room, he waits.
class ExpeditionItemTransferer final : public BaseDisposable {
public:
    /// Throws unless the station has a wait point for him.
    ExpeditionItemTransferer(const GroupWorkerData& worker, NpcMoverView& mover, ExpeditionWorkerLoad& load,
                             ExpeditionWorkersBoxEntity& box, ProductionStationEntity& coalStation);

    Task<> TransferAllAsync(CancellationToken token);

private:
    Task<> TransferToCoalMachineAsync(CancellationToken token);
    Task<> FeedCoalMachineAsync(std::string input, CancellationToken token);
    Task<> TransferToBoxAsync(CancellationToken token);

    Inject<ExpeditionWorkersBoxSaveService> _save;
    Inject<IAudioService> _audio;
    Inject<CurrencyGiverService> _givers;

    const Ref<NpcMoverView> _mover;
    const Ref<ExpeditionWorkerLoad> _load;
    const Ref<ExpeditionWorkersBoxEntity> _box;
    const Ref<ProductionStationEntity> _coalStation;
    const Ref<SceneObject> _restPoint;
    const Pose _coalWaitPoint;
    const Ref<SceneObject> _ashesSpendPoint;
};

} // namespace Game
