#pragma once

#include "Engine/Container/Inject.h"
#include "Game/Data/Sections/OfferConditionConfigs.h"
#include "Game/Economy/Shop/Offers/OfferConditionHandler.h"

namespace Game {

class DestructibleObjectsTrackerService;
class EntitySearchService;
class GlobalSaveService;
struct LevelConfig;

/// Holds once the fog has lifted, whether its rubble has gone or it was told to.
class FogOpenedOfferConditionHandler final : public OneShotOfferConditionHandler {
public:
    using Config = FogOpenedOfferCondition;

    explicit FogOpenedOfferConditionHandler(const Config& config);

private:
    Inject<EntitySearchService> _entities;
    Inject<DestructibleObjectsTrackerService> _tracker;
    Inject<GlobalSaveService> _saves;
    Inject<const LevelConfig> _level;
};

} // namespace Game
