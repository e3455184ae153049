#pragma once

#include "Game/Base/Prelude.h"

namespace Game {

/// Marks the component of a character whom no wall may hide: see `MeshDissolveBehaviour`.
class IMeshDissolvingActor {
public:
    virtual ~IMeshDissolvingActor() = default;
};

} // namespace Game
