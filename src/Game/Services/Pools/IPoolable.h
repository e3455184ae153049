#pragma once

#include "Game/Base/Prelude.h"

namespace Game {

/// A component at the root of a pooled object that wants to know when that is handed out and taken back.
class IPoolable {
public:
    /// The object is active already.
    virtual void OnGet() {}
    /// The object is still active.
    virtual void OnRelease() {}

protected:
    ~IPoolable() = default;
};

} // namespace Game
