#pragma once

#include "Game/Base/Prelude.h"

namespace Game {

/// Acts while the player sees the level.
class ILevelStarter {
public:
    virtual ~ILevelStarter() = default;

    /// The lower ones start first and exit last. Equal ones do both in their order of registration.
    virtual int Priority() const { return 50; }

    /// The loading screen has just gone.
    virtual void StartLevel() {}

    /// The mode is left for another. Not called when the program ends.
    virtual void ExitLevel() {}
};

} // namespace Game
