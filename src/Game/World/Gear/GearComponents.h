/*
 * Declares the one call that registers the gear's types.
 */
#pragma once

#include "Game/Base/Prelude.h"

namespace Game {

void RegisterGearComponents();

} // namespace Game
