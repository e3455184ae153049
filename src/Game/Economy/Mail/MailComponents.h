/*
 * Declares the one call that registers the mail's component types.
 */
#pragma once

#include "Game/Base/Prelude.h"

namespace Game {

void RegisterMailComponents();

} // namespace Game
