#include "Game/Prison/Expeditions/Crew/ExpeditionTargetChaser.h"

#include "Engine/Core/Clock.h"
#include "Engine/Core/Waits.h"
#include "Engine/Scene/SceneObject.h"
#include "Game/Data/Map/DestructibleObjectConfig.h"
#include "Game/Data/Sections/ExpeditionsContent.h"
#include "Game/World/Characters/NpcMoverView.h"
#include "Game/World/Destruction/DestructibleObjectEntity.h"

namespace Game {

namespace {

float HealthOf(const Ref<DestructibleObjectEntity>& entity)
{
    return entity ? entity->CurrentHealth() : 0;
}

} // namespace

ExpeditionTargetChaser::ExpeditionTargetChaser(NpcMoverView& mover) : _mover(mover) {}

Task<bool> ExpeditionTargetChaser::DestroyMainTargetAndAnyTargetsOnTheWayAsync(ExpeditionTarget mainTarget,
                                                                               CancellationToken token)
{
    const Vector3 goal = mainTarget.Entity->Config().Position;
    _mover->ChangeDestinationPosition(mainTarget.ApproachPosition);
    while (_mover->IsMovementInProgress()) {
        co_await NextFrame();
        const Vector3 here = _mover->Object().Position();
        const std::optional<ExpeditionTarget> inTheWay = _targets->FindTargetInForwardCone(here, goal - here);
        if (!inTheWay)
            continue;
        const Task<bool> breaking = TryDestroyTargetAsync(*inTheWay, token);
        co_await breaking;
        if (HealthOf(mainTarget.Entity) <= 0)
            co_return true;
        _mover->ChangeDestinationPosition(mainTarget.ApproachPosition);
    }
    if (HealthOf(mainTarget.Entity) <= 0)
        co_return true;
    const Task<bool> breaking = TryDestroyTargetAsync(mainTarget, token);
    co_return co_await breaking;
}

Task<bool> ExpeditionTargetChaser::TryDestroyTargetAsync(ExpeditionTarget target, CancellationToken token)
{
    const Task<> walk = _mover->MoveAndLookAtAsync(target.ApproachPosition, target.Entity->Config().Position, token);
    co_await walk;
    const Task<bool> waiting = WaitForDestructionAsync(target.Entity, token);
    const bool isBroken = co_await waiting;
    if (!isBroken)
        _targets->MarkUnreachable(*target.Entity);
    co_return isBroken;
}

Task<bool> ExpeditionTargetChaser::WaitForDestructionAsync(Ref<DestructibleObjectEntity> entity, CancellationToken)
{
    float last = HealthOf(entity);
    float elapsed = 0;
    while (HealthOf(entity) > 0) {
        co_await NextFrame();
        const float health = HealthOf(entity);
        elapsed = health < std::exchange(last, health) ? 0 : elapsed + Clock::Delta();
        if (health > 0 && elapsed >= _content->WorkersPathFinding.StuckTimeout)
            co_return false;
    }
    co_return true;
}

} // namespace Game
