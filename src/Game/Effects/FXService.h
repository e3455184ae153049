#pragma once

#include "Game/Modes/ILevelStarter.h"

namespace Game {

/// NOT BUILT YET. Shows effects from their pools.
class FXService final : public ILevelStarter {};

} // namespace Game
