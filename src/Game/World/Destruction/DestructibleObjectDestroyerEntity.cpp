/*
 * Runs a fixed order in each frame: the selector finds targets, the wanted tool is derived from
 * them, the logic is exchanged if need be, and then it acts. The list of failed objects links the
 * steps: the hammer's logic receives it, the selector reads it, and walking empties it.
 */
#include "Game/World/Destruction/DestructibleObjectDestroyerEntity.h"

#include "Engine/Core/Timers.h"
#include "Game/Services/Features/FeaturesService.h"
#include "Game/Services/Modes/GameModeService.h"
#include "Game/World/Characters/IDestroyer.h"
#include "Game/World/Characters/IDestroyerMover.h"
#include "Game/World/Destruction/DestructibleObjectView.h"
#include "Game/World/Destruction/DestructibleObjectsSpawnService.h"
#include "Game/World/Destruction/FlamethrowerDestroyerLogic.h"
#include "Game/World/Destruction/FlammableDropService.h"
#include "Game/World/Destruction/HammerDestroyerLogic.h"

namespace Game {

DestructibleObjectDestroyerEntity::DestructibleObjectDestroyerEntity(IDestroyer& destroyer, IGasProvider& gas)
    : _destroyer(destroyer),
      _gas(gas),
      _flamethrowerAllowed(_modes->GameMode() == GameMode::Expeditions),
      _selector(destroyer)
{
    // There must be a logic before the first tick, which asks it for its tool.
    TakeUp(ToolType::Hammer);
    _flammableDrops->RegisterDestroyer(destroyer.Id(), destroyer);
    if (!destroyer.IsPlayer())
        _spawner->AddWorker(destroyer.Transform());
    EveryFrame(*this, [this] { Tick(); });
    EndWith(LifetimeOf(destroyer));
}

void DestructibleObjectDestroyerEntity::Tick()
{
    // Comes first, because `WantedTool` and the logic both use the data it refreshes.
    _selector.Tick(_failObjectsToDestroy);

    // A swing gives way to the flame at once. A flame burns on until it has nothing before it.
    const ToolType wanted = WantedTool();
    if (wanted != _logic->ToolType() && (wanted == ToolType::Flamethrower || !_logic->IsDestroying())) {
        // The old logic undoes its changes on the destroyer before the new one is made.
        _logic->FinishLogic();
        TakeUp(wanted);
    }
    _logic->Tick(_selector.Data());

    if (IsWalking())
        _failObjectsToDestroy.clear();
}

bool DestructibleObjectDestroyerEntity::IsWalking() const
{
    return _destroyer.Mover().Speed().Value() > DESTROYER_MAX_SPEED_THRESHOLD;
}

ToolType DestructibleObjectDestroyerEntity::WantedTool() const
{
    if (!_flamethrowerAllowed || !_features->IsFeatureEnabled(FeatureType::Flamethrower))
        return ToolType::Hammer;
    const Ref<DestructibleObjectView>& target = _selector.Data().MainObjectToDestroy;
    // The hammer needs a target that won't burn and a destroyer who isn't walking. With no target,
    // or at a speed of 0.5, above the threshold of 0.3, he holds the flamethrower.
    return target && !target->IsFlammable() && !IsWalking() ? ToolType::Hammer : ToolType::Flamethrower;
}

void DestructibleObjectDestroyerEntity::TakeUp(ToolType tool)
{
    if (tool == ToolType::Hammer)
        _logic = Make<HammerDestroyerLogic>(_selector.Data(), _failObjectsToDestroy, _destroyer);
    else
        _logic = Make<FlamethrowerDestroyerLogic>(_destroyer, _gas);
    _destroyer.ToolsView().SetActiveTool(tool);
}

} // namespace Game
