#pragma once

#include "Toolkit/HalvexTools/StateMachine.h"

namespace HalvexTools {

/// A state of a `StateMachine`, which may have states of its own. It begins its work in an override of `SetCtx`.
template <class TCtx>
class DisposableState : public StateMachine {
public:
    virtual void SetCtx(TCtx ctx) { Ctx = std::move(ctx); }

protected:
    TCtx Ctx{};
};

} // namespace HalvexTools
