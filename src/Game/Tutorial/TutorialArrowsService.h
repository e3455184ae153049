#pragma once

#include "Game/Modes/ILevelStarter.h"

namespace Game {

/// NOT BUILT YET. Points at things on the map.
class TutorialArrowsService final : public ILevelStarter {};

} // namespace Game
