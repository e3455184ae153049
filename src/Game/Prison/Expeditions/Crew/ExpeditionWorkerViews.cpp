/*
 * Shows a crew worker in two places, and leaves what he does to a logic object made in BuildView.
 * That call must therefore come first, since the other methods use the logic without a check. In a
 * dump the worker's calls go on to that logic, with the screen marker kept beside it; in the
 * prison only his pose changes.
 */
#include "Game/Prison/Expeditions/Crew/ExpeditionWorkerViews.h"

#include "Engine/Scene/SceneObject.h"
#include "Game/Data/Sections/WorkersContent.h"
#include "Game/Prison/Expeditions/Crew/ExpeditionWorkerLogic.h"
#include "Game/Prison/Workers/Crews/GroupWorkerSkin.h"
#include "Game/World/Characters/DestroyerAnimationView.h"
#include "Game/World/Characters/NpcMoverView.h"
#include "Game/World/Guide/HudMarkersService.h"
#include "Game/World/Player/PlayerTriggerable.h"

namespace Game {

ExpeditionWorkerExpedition::ExpeditionWorkerExpedition() = default;
ExpeditionWorkerExpedition::~ExpeditionWorkerExpedition() = default;

void ExpeditionWorkerExpedition::BuildView(GroupWorkerData workerData, const WorkersLevel& workerLevel, bool isBought)
{
    GroupWorkerBase::BuildView(std::move(workerData), workerLevel, isBought);
    // The logic may only be built when the skin is on, so this comes before it.
    CreateSkinInner(workerLevel);

    auto& mover = Object().GetComponent<NpcMoverView>();
    mover.Init(workerLevel.Speed);
    // Skin() is asked anew at each change of speed, so a replaced skin is animated too.
    mover.Speed().Subscribe(*this, [this](float speed) { Skin().AnimationView().SetPlayerSpeed(speed); });

    _logic = Make<ExpeditionWorkerLogic>(*this, mover);
    _logic->Build(Object().GetComponentInChildren<PlayerTriggerable>());
}

void ExpeditionWorkerExpedition::UpdateLevel(const WorkersLevel& workerLevel)
{
    // The base goes first, because the logic expects the new skin to be on already.
    GroupWorkerBase::UpdateLevel(workerLevel);
    _logic->UpdateLevel(workerLevel);
    _markers->AddMarker(Object(), workerLevel.HudMarkerIcon);
}

void ExpeditionWorkerExpedition::StartWorking()
{
    _logic->StartWorking();
    _markers->AddMarker(Object(), WorkerLevel().HudMarkerIcon);
}

void ExpeditionWorkerExpedition::StopWorking()
{
    _logic->StopWorking();
    // The marker goes at once, though he heeds the stop only when he has finished what he is at.
    _markers->RemoveMarker(Object());
}

void ExpeditionWorkerExpedition::SetInitialCollectedItems(const CollectedItems& items)
{
    _logic->SetInitialCollectedItems(items);
}

void ExpeditionWorkerExpedition::SetPlayerTriggerActive(bool isActive)
{
    _logic->SetPlayerTriggerActive(isActive);
}

const ExpeditionWorkerLogic& ExpeditionWorkerExpedition::Logic() const
{
    return *_logic;
}

const ExpeditionWorkerLoad& ExpeditionWorkerExpedition::Load() const
{
    return _logic->Load();
}

void ExpeditionWorkerLevel::BuildView(GroupWorkerData workerData, const WorkersLevel& workerLevel, bool isBought)
{
    GroupWorkerBase::BuildView(std::move(workerData), workerLevel, isBought);
    CreateSkinInner(workerLevel);
    _logic = Make<ExpeditionIdleWorkerLogic>(*this);
    UpdateAnimationState(isBought);
}

void ExpeditionWorkerLevel::UpdateLevel(const WorkersLevel& workerLevel)
{
    GroupWorkerBase::UpdateLevel(workerLevel);
    UpdateAnimationState(true); // only who is hired gets a new level
}

} // namespace Game
