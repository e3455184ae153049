/*
 * Places the expedition workers' box through a TransformConfig instead of separate fields, and
 * joins an action point to it.
 */
#pragma once

#include "Game/Data/Map/ActionPointConfig.h"
#include "Game/Data/Map/BaseConfig.h"
#include "Game/Data/Map/TransformConfig.h"

namespace Game {

struct ExpeditionWorkersBoxConfig : BaseConfig {
    Game::TransformConfig TransformConfig;
    Game::ActionPointConfig ActionPointConfig;
};
BOOST_DESCRIBE_STRUCT(ExpeditionWorkersBoxConfig, (BaseConfig), (TransformConfig, ActionPointConfig))

} // namespace Game
