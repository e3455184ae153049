#pragma once

#include "Game/Base/Prelude.h"

namespace Game {

/// What the conditions of stages need to know of the prison's level.
class IPrisonLevel {
public:
    virtual ~IPrisonLevel() = default;

    /// From 1 on.
    virtual int Level() const = 0;
};

} // namespace Game
