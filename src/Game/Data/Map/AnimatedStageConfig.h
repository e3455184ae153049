/*
 * Gives animated stages their own type, without fields of their own.
 */
#pragma once

#include "Game/Data/Map/BaseStageConfig.h"

namespace Game {

struct AnimatedStageConfig : BaseStageConfig {};
// The base is named so that the inherited fields stay described.
BOOST_DESCRIBE_STRUCT(AnimatedStageConfig, (BaseStageConfig), ())

} // namespace Game
