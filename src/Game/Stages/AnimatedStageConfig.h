/*
 * Adds no fields to its base, but is described to reflection as a type of its own.
 */
#pragma once

#include "Game/Levels/BaseStageConfig.h"

namespace Game {

struct AnimatedStageConfig : BaseStageConfig {};
BOOST_DESCRIBE_STRUCT(AnimatedStageConfig, (BaseStageConfig), ())

} // namespace Game
