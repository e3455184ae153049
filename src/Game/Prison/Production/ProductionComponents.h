/*
 * Declares the one call that registers production's component types.
 */
#pragma once

#include "Game/Base/Prelude.h"

namespace Game {

void RegisterProductionComponents();

} // namespace Game
