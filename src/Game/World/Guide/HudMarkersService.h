#pragma once

#include "Game/Base/ILevelStarter.h"

namespace Game {

/// NOT BUILT YET. Points from the edge of the screen to places out of sight.
class HudMarkersService final : public ILevelStarter {};

} // namespace Game
