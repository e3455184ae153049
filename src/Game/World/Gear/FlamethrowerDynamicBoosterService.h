#pragma once

#include "Game/Base/ILevelStarter.h"

namespace Game {

/// NOT BUILT YET. Offers the booster when the gas runs low.
class FlamethrowerDynamicBoosterService final : public ILevelStarter {};

} // namespace Game
