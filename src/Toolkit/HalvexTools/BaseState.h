#pragma once

#include "Engine/Core/BaseDisposable.h"

namespace HalvexTools {

/// The base of a state that whoever makes it initialises.
class BaseState : public Engine::BaseDisposable {
public:
    virtual void Initialize() = 0;
};

} // namespace HalvexTools
