#pragma once

#include "Game/Base/Prelude.h"

namespace Game {

/// What stages need to know of the tutorial: while it is being skipped, no camera shows them.
class ITutorialSkipping {
public:
    virtual bool IsMainLineSkipping() const = 0;

protected:
    ~ITutorialSkipping() = default;
};

} // namespace Game
