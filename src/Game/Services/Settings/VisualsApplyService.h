#pragma once

#include "Game/Base/ILevelStarter.h"

namespace Game {

/// NOT BUILT YET. Applies the quality of the picture to a level.
class VisualsApplyService final : public ILevelStarter {};

} // namespace Game
