#pragma once

#include "Game/Base/Prelude.h"

namespace Game {

/// Makes known to templates what any character may have: legs, an animator, tools.
void RegisterCharacterComponents();

} // namespace Game
