/*
 * Declares the call that registers the component types for destruction.
 */
#pragma once

#include "Game/Base/Prelude.h"

namespace Game {

void RegisterDestructionComponents();

} // namespace Game
