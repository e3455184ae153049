#pragma once

#include "Game/Base/ILevelStarter.h"

namespace Game {

/// NOT BUILT YET. The button of the hammer's booster.
class HammerBoosterHudPresenter final : public ILevelStarter {};

} // namespace Game
