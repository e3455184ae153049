#pragma once

#include "Game/Base/ILevelStarter.h"

namespace Game {

/// NOT BUILT YET. The button of the flamethrower's booster.
class FlamethrowerBoosterHudPresenter final : public ILevelStarter {};

} // namespace Game
