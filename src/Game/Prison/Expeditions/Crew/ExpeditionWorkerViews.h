#pragma once

#include "Engine/Container/Inject.h"
#include "Engine/Core/Owned.h"
#include "Game/Prison/Expeditions/Crew/ExpeditionIdleWorkerLogic.h"
#include "Game/Prison/Workers/Crews/GroupWorkerBase.h"

namespace Game {

class ExpeditionWorkerLoad;
class ExpeditionWorkerLogic;
class HudMarkersService;

/// A worker of the expedition crew in a dump. While he works out of sight, a marker at the screen's edge stands for
/// him.
class ExpeditionWorkerExpedition final : public GroupWorkerBase {
public:
    ExpeditionWorkerExpedition();
    ~ExpeditionWorkerExpedition() override;

    void BuildView(GroupWorkerData workerData, const WorkersLevel& workerLevel, bool isBought) override;
    void UpdateLevel(const WorkersLevel& workerLevel) override;
    void StartWorking() override;
    void StopWorking() override;
    void SetInitialCollectedItems(const CollectedItems& items) override;
    void SetPlayerTriggerActive(bool isActive) override;

    const ExpeditionWorkerLogic& Logic() const;
    const ExpeditionWorkerLoad& Load() const;

private:
    BOOST_DESCRIBE_CLASS(ExpeditionWorkerExpedition, (GroupWorkerBase), (), (), ())

    Inject<HudMarkersService> _markers;
    Owned<ExpeditionWorkerLogic> _logic{*this};
};

/// The same worker in the prison, where he has nothing to do: he stands at the stand, or sits on the truck.
class ExpeditionWorkerLevel final : public GroupWorkerBase {
public:
    void BuildView(GroupWorkerData workerData, const WorkersLevel& workerLevel, bool isBought) override;
    void StartWorking() override { UpdateAnimationState(true); }
    void StopWorking() override { UpdateAnimationState(false); }
    void UpdateLevel(const WorkersLevel& workerLevel) override;

    void UpdateAnimationState(bool isBought) { _logic->UpdateAnimationState(isBought); }

private:
    BOOST_DESCRIBE_CLASS(ExpeditionWorkerLevel, (GroupWorkerBase), (), (), ())

    Owned<ExpeditionIdleWorkerLogic> _logic{*this};
};

} // namespace Game
