#pragma once

#include "Game/World/Destruction/BaseToolDestroyerLogic.h"
#include "Game/World/Destruction/DestructibleObjectSelector.h"

namespace Game {

class DestructibleObjectsSpawnService;
class FeaturesService;
class FlammableDropService;
class GameModeService;
class IGasProvider;

/// Lets a character break what is within his reach: in every frame it finds his targets, chooses his tool and uses it.
class DestructibleObjectDestroyerEntity final : public BaseDisposable {
public:
    /// It ends with the destroyer at the latest. His views must be built, and the gas must outlast it.
    DestructibleObjectDestroyerEntity(IDestroyer& destroyer, IGasProvider& gas);

    const BaseToolDestroyerLogic& CurrentToolDestroyerLogic() const { return *_logic; }

    /// To be called when his model was replaced.
    void TriggerViewUpdated() { _logic->NotifyViewChanged(); }

private:
    void Tick();
    bool IsWalking() const;
    ToolType WantedTool() const;
    void TakeUp(ToolType tool);

    Inject<FeaturesService> _features;
    Inject<GameModeService> _modes;
    Inject<FlammableDropService> _flammableDrops;
    Inject<DestructibleObjectsSpawnService> _spawner;
    IDestroyer& _destroyer;
    IGasProvider& _gas;
    const bool _flamethrowerAllowed;
    /// Too hard for his hammer. He leaves them alone until he walks again.
    DestructibleViews _failObjectsToDestroy;
    DestructibleObjectSelector _selector;
    Owned<BaseToolDestroyerLogic> _logic{*this};
};

} // namespace Game
