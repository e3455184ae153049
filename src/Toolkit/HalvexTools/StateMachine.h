#pragma once

#include "Engine/Core/Owned.h"

namespace HalvexTools {

/// The base of an object that is in one `DisposableState` at a time, which ends with it.
class StateMachine : public Engine::BaseDisposable {
protected:
    StateMachine() = default;

    /// The old state ends before the new one gets its context. A state may ask for this while its own code runs.
    template <class TState, class TCtx>
    void SetState(TCtx ctx)
    {
        Engine::Owned<TState> next = Engine::Make<TState>();
        TState& state = *next;
        _currentState = std::move(next);
        state.SetCtx(std::move(ctx));
    }

    void DisposeState() { _currentState.Reset(); }

private:
    Engine::Owned<Engine::BaseDisposable> _currentState{*this};
};

} // namespace HalvexTools
