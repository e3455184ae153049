#include "Game/World/Destruction/FogOpenedOfferConditionHandler.h"

#include "Game/Data/Map/LevelConfig.h"
#include "Game/Data/Saved/FogOfDestructibleSaveData.h"
#include "Game/Services/Saves/GlobalSaveService.h"
#include "Game/World/Destruction/DestructibleObjectsTrackerService.h"
#include "Game/World/Destruction/FogOfDestructibleEntity.h"
#include "Game/World/Levels/EntitySearchService.h"

namespace Game {

FogOpenedOfferConditionHandler::FogOpenedOfferConditionHandler(const Config& config)
{
    const Target& target = config.FogTarget;
    const auto* fog = _entities->GetEntityOrNull<FogOfDestructibleEntity>(target);
    const auto isOpen = [this, &target] { return _saves->GetFogState(target.EntityId).IsHidden; };

    // One that has lifted has no entity any more.
    if ((fog || target.Level == _level->Id) && isOpen()) {
        _isFulfilled = !config.IsOneTimeConditionOnly;
    } else if (fog) {
        fog->OnHide().Subscribe(*_listening, [this] { _isFulfilled = true; });
        // The fog is older than we are, and so has heard of the piece already.
        _tracker->OnDestroyed().Subscribe(*_listening,
                                          [this, isOpen](const DestructibleObjectConfig&) { _isFulfilled = isOpen(); });
    }
}

} // namespace Game
