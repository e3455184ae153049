#pragma once

#include "Game/Base/Prelude.h"

namespace Game {

struct PlayTestEnvironment {
    /// For a harness that plays against a real server with nobody to answer questions. The game then goes by the
    /// device's clock, and keeps the local save in a conflict: that deletes the cloud's copy unasked. So nothing sets
    /// it by default, and our own play tests don't.
    static inline bool IsRunning = false;
};

} // namespace Game
