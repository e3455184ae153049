#pragma once

#include "Game/Modes/ILevelStarter.h"

namespace Game {

/// NOT BUILT YET. Notices that the player has stopped playing.
class InactivityCheckerService final : public ILevelStarter {};

} // namespace Game
