/*
 * Declares the one call that registers the zones' component types.
 */
#pragma once

#include "Game/Base/Prelude.h"

namespace Game {

void RegisterZoneComponents();

} // namespace Game
