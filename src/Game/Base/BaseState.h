#pragma once

#include "Engine/Core/BaseDisposable.h"
#include "Game/Base/Prelude.h"

namespace Game::Fsm {

/// A state of a prisoner, a queue place or a cell place. Its owner makes it, initialises it, and ends it by replacing
/// it.
class BaseState : public BaseDisposable {
public:
    virtual void Initialize() = 0;
};

} // namespace Game::Fsm
