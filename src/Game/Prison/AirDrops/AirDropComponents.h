/*
 * Declares the one call that registers the air drop's components.
 */
#pragma once

#include "Game/Base/Prelude.h"

namespace Game {

void RegisterAirDropComponents();

} // namespace Game
