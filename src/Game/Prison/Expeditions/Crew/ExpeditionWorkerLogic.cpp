#include "Game/Prison/Expeditions/Crew/ExpeditionWorkerLogic.h"

#include "Engine/Core/Waits.h"
#include "Game/Data/Sections/WorkersContent.h"
#include "Game/Data/Values/Price.h"
#include "Game/Keys/GroupWorkerIds.h"
#include "Game/Prison/Expeditions/Crew/ExpeditionWorkersBoxEntity.h"
#include "Game/Prison/Production/ProductionStationEntity.h"
#include "Game/Prison/Workers/Crews/GroupWorkerSkin.h"
#include "Game/Prison/Workers/Crews/GroupWorkersService.h"
#include "Game/Prison/Workers/Crews/GroupWorkersServiceLocator.h"
#include "Game/World/Characters/CurrencyGiverService.h"
#include "Game/World/Characters/NpcMoverView.h"
#include "Game/World/Destruction/DestructibleObjectDestroyerEntity.h"
#include "Game/World/Levels/EntitySearchService.h"
#include "Game/World/Player/PlayerTriggerable.h"
#include "Game/World/Stages/TooltipTrigger.h"

namespace Game {

ExpeditionWorkerLogic::ExpeditionWorkerLogic(IGroupWorkerView& view, NpcMoverView& mover)
    : BaseGroupWorkerLogic(view), _mover(mover)
{
}

ExpeditionWorkerLogic::~ExpeditionWorkerLogic() = default;

void ExpeditionWorkerLogic::Build(PlayerTriggerable& playerTriggerable)
{
    auto& box = _entities->GetSingleEntity<ExpeditionWorkersBoxEntity>(TargetType::ExpeditionWorkersBox);
    ProductionStationEntity& coalStation = FindCoalStation();

    _playerTriggerable = playerTriggerable;
    _tooltipTrigger = Make<TooltipTrigger>();
    _tooltipTrigger->Initialize(
        playerTriggerable, [this] { _playerTriggerStateChanged.Emit(true); },
        [this] { _playerTriggerStateChanged.Emit(false); });
    SetPlayerTriggerActive(false);

    _destroyer = Make<DestructibleObjectDestroyerEntity>(*this, _gas);
    _givers->CreateCurrencyGiver(Id(), Transform(), CurrencyGiveAnimationType::Expedition);
    _load = Make<ExpeditionWorkerLoad>(Id(), coalStation);
    _chaser = Make<ExpeditionTargetChaser>(*_mover);
    _transferer = Make<ExpeditionItemTransferer>(View().WorkerData(), *_mover, *_load, box, coalStation);
    const ItemCounts saved = _save->ItemsOfWorker(Id());
    SetInitialCollectedItems({saved.begin(), saved.end()});
    WorkLoopAsync().Forget();
}

void ExpeditionWorkerLogic::SetPlayerTriggerActive(bool isActive)
{
    _playerTriggerable->Object().SetActive(isActive);
}

ProductionStationEntity& ExpeditionWorkerLogic::FindCoalStation() const
{
    for (const auto& station : _entities->GetEntities<ProductionStationEntity>(TargetType::ProductionStation)) {
        if (station->Id() == "Level_StationCoal_1" || station->Id() == "Expedition_StationCoal_1")
            return *station;
    }
    throw std::runtime_error("This level has no coal station for the ashes of '" + Id() + "'");
}

void ExpeditionWorkerLogic::UpdateLevel(const WorkersLevel& level)
{
    _destroyer->TriggerViewUpdated();
    _mover->ChangeSpeed(level.Speed);
}

Task<> ExpeditionWorkerLogic::WorkLoopAsync()
{
    while (true) {
        co_await Until([this] { return View().WorkerState() != GroupWorkerStateType::WaitingOnStand; });
        const Task<> pass = View().WorkerState() == GroupWorkerStateType::Working ? WorkAsync() : ReturnToStandAsync();
        co_await pass;
    }
}

Task<> ExpeditionWorkerLogic::WorkAsync()
{
    const CancellationToken token = Token();
    if (TotalOf(_load->Items()) > _crews->Resolve(GroupWorkerIds::Expedition).CurrentWorkersLevel().Capacity)
        co_await _transferer->TransferAllAsync(token);

    if (const std::optional<ExpeditionTarget> target = _targets->GetTarget(Id(), Transform().Position())) {
        const Task<bool> chase = _chaser->DestroyMainTargetAndAnyTargetsOnTheWayAsync(*target, token);
        co_await chase;
    } else {
        const Task<> rest = UnloadAndGoToAsync(View().WorkerData().RestPoint);
        co_await rest;
    }
}

Task<> ExpeditionWorkerLogic::ReturnToStandAsync()
{
    const Task<> walk = UnloadAndGoToAsync(View().WorkerData().StandPoint);
    co_await walk;
    // He may have been hired on his way.
    if (View().WorkerState() == GroupWorkerStateType::StoppingWork)
        View().SetWorkerState(GroupWorkerStateType::WaitingOnStand);
}

Task<> ExpeditionWorkerLogic::UnloadAndGoToAsync(Ref<SceneObject> point)
{
    const CancellationToken token = Token();
    if (!_load->Items().empty())
        co_await _transferer->TransferAllAsync(token);
    if (!point)
        co_return;
    const Task<> walk = MoveAlignedToAsync(*_mover, point->GetPose(), token);
    co_await walk;
}

void ExpeditionWorkerLogic::CollectDropItem(const Price& price, std::string_view analyticsPlacement)
{
    _load->Add(price.id, price.WholeUnits(), analyticsPlacement);
}

ToolsView& ExpeditionWorkerLogic::ToolsView() const
{
    return View().Skin().ToolsView();
}

DestroyerAnimationView& ExpeditionWorkerLogic::AnimationView() const
{
    return View().Skin().AnimationView();
}

IDestroyerMover& ExpeditionWorkerLogic::Mover() const
{
    return *_mover;
}

} // namespace Game
