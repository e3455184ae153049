#include "Game/Prison/Expeditions/Crew/ExpeditionItemTransferer.h"

#include "Engine/Core/Waits.h"
#include "Engine/Scene/SceneObject.h"
#include "Game/Data/Map/ProductionStationConfig.h"
#include "Game/Keys/Sounds.h"
#include "Game/Prison/Expeditions/Crew/ExpeditionWorkerLoad.h"
#include "Game/Prison/Expeditions/Crew/ExpeditionWorkersBoxEntity.h"
#include "Game/Prison/Production/Accumulators/IAccumulatorEntity.h"
#include "Game/Prison/Production/ProductionStationEntity.h"
#include "Game/Prison/Workers/Crews/IGroupWorkerView.h"
#include "Game/Services/Audio/IAudioService.h"
#include "Game/World/Characters/CurrencyGiverService.h"
#include "Game/World/Characters/NpcMoverView.h"

namespace Game {

namespace {

Pose WaitPointOf(const ProductionStationConfig& station, int workerIndex)
{
    const auto& crew = station.ExpeditionWorkersProduction;
    if (!crew || workerIndex >= std::ssize(crew->StationWaitPoints))
        throw std::runtime_error(
            fmt::format("The station '{}' has no wait point for worker {}", station.ID, workerIndex));
    return {crew->StationWaitPoints[workerIndex].Position, crew->StationWaitPoints[workerIndex].Rotation};
}

} // namespace

Task<> MoveAlignedToAsync(NpcMoverView& mover, Pose point, CancellationToken token)
{
    point.position.y = mover.Object().Position().y;
    return mover.MoveAndRotateAsync(point.position, point.rotation, token);
}

ExpeditionItemTransferer::ExpeditionItemTransferer(const GroupWorkerData& worker, NpcMoverView& mover,
                                                   ExpeditionWorkerLoad& load, ExpeditionWorkersBoxEntity& box,
                                                   ProductionStationEntity& coalStation)
    : _mover(mover),
      _load(load),
      _box(box),
      _coalStation(coalStation),
      _restPoint(worker.RestPoint),
      _coalWaitPoint(WaitPointOf(coalStation.Config(), worker.Index)),
      _ashesSpendPoint(SceneObject::Create(worker.Id + "_SpendAshesRoot"))
{
    _ashesSpendPoint->SetPosition(coalStation.Config().Accumulator.Position);
    _ashesSpendPoint->EndWith(*this);
}

Task<> ExpeditionItemTransferer::TransferAllAsync(CancellationToken token)
{
    co_await TransferToCoalMachineAsync(token);
    co_await TransferToBoxAsync(token);
}

Task<> ExpeditionItemTransferer::TransferToCoalMachineAsync(CancellationToken token)
{
    const Ref<IAccumulatorEntity> store = _coalStation->AccumulatorEntity();
    while (store && _load->CountOf(store->InputInventoryItemID()) > 0) {
        const Task<> step = store->CanAddItem() ? FeedCoalMachineAsync(store->InputInventoryItemID(), token)
                                                : MoveAlignedToAsync(*_mover, _coalWaitPoint, token);
        co_await step;
    }
}

Task<> ExpeditionItemTransferer::FeedCoalMachineAsync(std::string input, CancellationToken token)
{
    constexpr double SecondsAUnit = 0.08;
    const Task<> walk = MoveAlignedToAsync(*_mover, _ashesSpendPoint->GetPose(), token);
    co_await walk;

    const Owned<BaseDisposable> sound =
        _audio->PlaySoundDisposable(Sounds::MoneyWithdraw, _ashesSpendPoint->Position());
    while (_coalStation->AccumulatorEntity()->CanAddItem() && _load->CountOf(input) > 0) {
        _coalStation->AccumulatorEntity()->AddItem(1);
        _load->RemoveCollectedItem(input, 1, "coal_machine");
        _save->SaveInThisFrame();
        _givers->StartSpendCurrencies(_load->WorkerId(), *_ashesSpendPoint, input);
        co_await Seconds(SecondsAUnit);
    }
}

Task<> ExpeditionItemTransferer::TransferToBoxAsync(CancellationToken token)
{
    constexpr double SecondsUntilAllHasLanded = 0.5;
    const Task<> walk = MoveAlignedToAsync(*_mover, _restPoint->GetPose(), token);
    co_await walk;
    co_await Until([this] { return !_box->IsBoxFilled(); });

    const Owned<BaseDisposable> sound = _audio->PlaySoundDisposable(Sounds::MoneyWithdraw, _restPoint->Position());
    const Task<> unloading = _box->TransferItemsAsync(*_load, token);
    co_await unloading;
    co_await Seconds(SecondsUntilAllHasLanded);
}

} // namespace Game
