#pragma once

#include "Game/Base/Prelude.h"

namespace Game {

/// Makes known to templates what effects consist of, and the small behaviours that bring a level to life.
void RegisterEffectComponents();

} // namespace Game
