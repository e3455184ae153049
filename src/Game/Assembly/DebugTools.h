#pragma once

#include "Game/Assembly/StartGame.h"
#include "Game/Debug/DebugSettings.h"

namespace Game {

/// What makes `warden-debug` of the game: see docs/debugging.md. `others` are registered after it.
ExtraRegistrations WithDebugTools(DebugSettings settings, ExtraRegistrations others = {});

} // namespace Game
