#pragma once

#include "Game/Modes/ILevelStarter.h"

namespace Game {

/// NOT BUILT YET. Runs the tutorials.
class TutorialService final : public ILevelStarter {
public:
    bool IsMainLineSkipping() const { return false; }
};

} // namespace Game
