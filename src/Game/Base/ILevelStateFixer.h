#pragma once

#include "Game/Base/Prelude.h"

namespace Game {

/// Loads or repairs saved state when a mode is entered, before anything of the level exists.
class ILevelStateFixer {
public:
    virtual ~ILevelStateFixer() = default;

    /// The lower ones come first; equal ones in their order of registration.
    virtual int Priority() const { return 50; }

    virtual void FixState() = 0;
};

} // namespace Game
