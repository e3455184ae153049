#pragma once

#include "Engine/Container/Inject.h"
#include "Game/Data/Sections/OfferConditionConfigs.h"
#include "Game/Economy/Shop/Offers/OfferConditionHandler.h"

namespace Game {

class EntitySearchService;
class GlobalSaveService;
struct LevelConfig;

class FogOpenedOfferConditionHandler final : public OneShotOfferConditionHandler {
public:
    using Config = FogOpenedOfferCondition;

    explicit FogOpenedOfferConditionHandler(const Config& config);

private:
    Inject<EntitySearchService> _entities;
    Inject<GlobalSaveService> _saves;
    Inject<const LevelConfig> _level;
};

} // namespace Game
