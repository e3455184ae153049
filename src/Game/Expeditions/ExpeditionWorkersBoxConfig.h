#pragma once

#include "Game/Levels/BaseConfig.h"
#include "Game/Levels/TransformConfig.h"
#include "Game/Player/ActionPointConfig.h"

namespace Game {

struct ExpeditionWorkersBoxConfig : BaseConfig {
    Game::TransformConfig TransformConfig;
    Game::ActionPointConfig ActionPointConfig;
};
BOOST_DESCRIBE_STRUCT(ExpeditionWorkersBoxConfig, (BaseConfig), (TransformConfig, ActionPointConfig))

} // namespace Game
