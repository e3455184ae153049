#pragma once

#include "Engine/Container/Inject.h"
#include "Engine/Core/Owned.h"
#include "Engine/Core/Subject.h"
#include "Engine/Core/Task.h"
#include "Game/Prison/Expeditions/Crew/ExpeditionItemTransferer.h"
#include "Game/Prison/Expeditions/Crew/ExpeditionTargetChaser.h"
#include "Game/Prison/Expeditions/Crew/ExpeditionWorkerLoad.h"
#include "Game/Prison/Workers/Crews/BaseGroupWorkerLogic.h"
#include "Game/World/Characters/IDestroyer.h"
#include "Game/World/Gear/IGasProvider.h"

namespace Game {

class DestructibleObjectDestroyerEntity;
class EntitySearchService;
class GroupWorkersServiceLocator;
class PlayerTriggerable;
class TooltipTrigger;
struct WorkersLevel;

/// What one worker does in a dump: he breaks rubble with the warden's tools until his hands are full, empties them, and
/// rests by the box when nothing is left. His gas never runs out.
class ExpeditionWorkerLogic final : public BaseGroupWorkerLogic, public IDestroyer {
public:
    ExpeditionWorkerLogic(IGroupWorkerView& view, NpcMoverView& mover);
    ~ExpeditionWorkerLogic() override;

    /// His skin must be on. Throws unless the level has a box and a coal station.
    void Build(PlayerTriggerable& playerTriggerable);
    /// His skin was replaced.
    void UpdateLevel(const WorkersLevel& level);

    /// He heeds these two when he has finished what he is at.
    void StartWorking() { View().SetWorkerState(GroupWorkerStateType::Working); }
    void StopWorking() { View().SetWorkerState(GroupWorkerStateType::StoppingWork); }

    void SetInitialCollectedItems(const CollectedItems& items) override { _load->AddInitialItems(items); }
    const ExpeditionWorkerLoad& Load() const { return *_load; }

    /// The trigger is off at first; the crew has it on during a try.
    void SetPlayerTriggerActive(bool isActive);
    /// True when the player comes near him, false when he is gone or the trigger goes off.
    const Subject<bool>& PlayerTriggerStateChanged() const { return _playerTriggerStateChanged; }

    std::string Id() const override { return View().Id(); }
    Game::ToolsView& ToolsView() const override;
    DestroyerAnimationView& AnimationView() const override;
    IDestroyerMover& Mover() const override;
    bool IsPlayer() const override { return false; }
    bool CanDestroy() const override { return true; }
    SceneObject& Transform() const override { return View().Transform(); }
    void CollectDropItem(const Price& price, std::string_view analyticsPlacement) override;

private:
    ProductionStationEntity& FindCoalStation() const;
    Task<> WorkLoopAsync();
    Task<> WorkAsync();
    Task<> ReturnToStandAsync();
    Task<> UnloadAndGoToAsync(Ref<SceneObject> point);

    Inject<EntitySearchService> _entities;
    Inject<CurrencyGiverService> _givers;
    Inject<GroupWorkersServiceLocator> _crews;
    Inject<ExpeditionWorkersTargetService> _targets;
    Inject<ExpeditionWorkersBoxSaveService> _save;

    const Ref<NpcMoverView> _mover;
    Ref<PlayerTriggerable> _playerTriggerable;
    Subject<bool> _playerTriggerStateChanged{*this};
    Owned<TooltipTrigger> _tooltipTrigger{*this};
    InfiniteGasProvider _gas;
    Owned<DestructibleObjectDestroyerEntity> _destroyer{*this};
    Owned<ExpeditionWorkerLoad> _load{*this};
    Owned<ExpeditionTargetChaser> _chaser{*this};
    Owned<ExpeditionItemTransferer> _transferer{*this};
};

} // namespace Game
