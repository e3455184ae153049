#pragma once

#include "Game/Base/Prelude.h"

namespace Game {

/// Adds its part to a level whose own objects stand, while the loading screen still covers it.
class ILevelBuilder {
public:
    virtual ~ILevelBuilder() = default;

    /// The lower ones come first; equal ones in their order of registration.
    virtual int Priority() const { return 50; }

    virtual void BuildLevel() = 0;
};

} // namespace Game
