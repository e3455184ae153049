/*
 * Runs a machine that produces items for one shelf, by hand or through a worker. The stages first
 * bring the machine with its action point, then the worker. Each finished action sends an item
 * flying to the shelf, and the shelf's fullness in turn switches the action point off and on. That
 * check runs after each stage and whenever the state of a shelf is set, so the two stay in step.
 */
#include "Game/Prison/Rooms/Supply/SupplyUnitEntity.h"

#include "Engine/Animation/Animator.h"
#include "Game/Base/Lookup.h"
#include "Game/Prison/Rooms/Supply/ShelfEntity.h"
#include "Game/Prison/Rooms/Supply/ShelvesService.h"
#include "Game/Prison/Rooms/Supply/SupplyProductionWorkerLogic.h"
#include "Game/Prison/Workers/ProductionWorkerEntity.h"
#include "Game/Services/Analytics/AnalyticsContextService.h"
#include "Game/World/Player/ActionPointEntity.h"
#include "Lumeno/Lumeno.h"

namespace Game {

namespace {

constexpr int MachineStage = 1;
constexpr int WorkerStage = 2;

} // namespace

void SupplyUnitView::SetVisible(bool isVisible)
{
    // Switched on before the pop-up plays on it.
    _visibleObject->SetActive(isVisible);
    if (isVisible)
        PopUp(*_visibleObject);
}

void SupplyUnitView::SetWorking(bool isWorking)
{
    if (_animator)
        _animator->SetBool("IsWork", isWorking);
}

SupplyUnitEntity::SupplyUnitEntity(const SupplyUnitConfig& config, ShelfEntity& shelf)
    : UpgradableEntity(TargetType::SupplyUnit, config.ID), _config(config), _shelf(shelf)
{
}

void SupplyUnitEntity::Build()
{
    _view = Instantiate<SupplyUnitView>(*this, _config.TemplateLink, Pose{_config.Position, _config.Rotation});
    _view->BuildView();
    // Has to come before the stages controller, since creating a stage may already activate the
    // worker. He stands at the action point and faces the position of the unit.
    if (_config.ProductionWorker) {
        _worker = Spawn<ProductionWorkerEntity>(
            *_config.ProductionWorker,
            Make<SupplyProductionWorkerLogic>(_shelf->Config(), _config.ActionPoint.Position, _config.Position));
    }
    CreateStagesController({.stages = _config.Stages,
                            .initialStageIndex = _config.InitialStageIndex,
                            .createStage = [this](int stageIndex) { CreateStage(stageIndex); },
                            .currencyReceiverPlace = _config.CurrencyReceiverPlace});
    // Hears of every shelf, not just its own. CheckShelf looks only at its own, so a change
    // elsewhere merely repeats the same result.
    _shelves->ShelvesFullnessChanged().Subscribe(*this, [this](const ShelfConfig*) { CheckShelf(); });
}

void SupplyUnitEntity::CreateStage(int stageIndex)
{
    // Tests for this stage or a later one, so the machine is also set up when the unit starts
    // further on; the second test keeps it from being made twice. It has to precede
    // ActivateWorker, which uses the action point. The worker's stage is capped by the last one:
    // with 3 stages it is min(2, 2) = 2, with 2 stages min(2, 1) = 1.
    if (stageIndex >= MachineStage && !_actionPoint)
        SetUpMachine();
    // The unit of a paid worker has no stage that brings him. Once he has been shown, he comes with the machine.
    if (_worker && stageIndex == std::min(WorkerStage, Stages().Index().StageCount() - 1))
        ActivateWorker();
    CheckShelf();
}

void SupplyUnitEntity::SetUpMachine()
{
    _view->SetVisible(true);
    _actionPoint = Make<ActionPointEntity>(_config.ActionPoint, [this] { FinishItem(); });
    _actionPoint->IsInteracting().Subscribe(*_view, [this](bool isWorking) { _view->SetWorking(isWorking); });
}

void SupplyUnitEntity::ActivateWorker()
{
    _worker->TryToRestore();
    // Asked only after TryToRestore. Without a hired worker the action point keeps its need for
    // the player.
    if (_worker->IsHired())
        _actionPoint->SetNeedToInteractWithPlayer(false);
}

void SupplyUnitEntity::CheckShelf()
{
    // Before the machine's stage there is no action point yet, and the shelf may have gone before
    // the unit.
    if (!_actionPoint || !_shelf)
        return;
    // Reads the shelf itself, whose count is already new when the news arrives, as ShelfEntity
    // changes it before it tells the service.
    if (_shelf->IsFull())
        _actionPoint->Deactivate();
    else
        _actionPoint->Activate();
}

void SupplyUnitEntity::FinishItem()
{
    // Only items made while the player takes part are tracked, not those of the worker alone.
    if (_actionPoint->IsPlayerInteracting())
        Lumeno::trackEvent("supply_complete", 1, EnumName(_shelf->CarryType()), _analyticsContext->Json());
    // Starts at the action point. The shelf's count changes on landing, and only then can it
    // switch this unit off.
    _shelf->StartFlight(_config.ActionPoint.Position);
}

} // namespace Game
