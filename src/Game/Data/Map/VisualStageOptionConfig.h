#pragma once

#include "Game/Data/Map/BaseConfig.h"

namespace Game {

/// One of the looks that the player may choose for a stage.
struct VisualStageOptionConfig : BaseConfig {};
BOOST_DESCRIBE_STRUCT(VisualStageOptionConfig, (BaseConfig), ())

} // namespace Game
