#pragma once

#include "Game/Base/Prelude.h"

namespace Game {

void RegisterToolComponents();

} // namespace Game
