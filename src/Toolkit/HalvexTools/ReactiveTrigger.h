#pragma once

#include "Engine/Core/Subject.h"
#include "Toolkit/HalvexTools/AbsentCallback.h"

namespace HalvexTools {

/// A bare signal without memory. Its owner keeps it, and hands out a const reference, through which others can only
/// listen. Once it has ended it is silent.
class ReactiveTrigger : public Engine::Subject<> {
public:
    using Subject::Subject;

    void Notify() { Emit(); }

    template <std::invocable Callback>
    void Subscribe(Engine::BaseDisposable& owner, Callback callback) const
    {
        if (!IsAbsent(callback))
            Subject::Subscribe(owner, std::move(callback));
    }
};

using IReadOnlyReactiveTrigger = const ReactiveTrigger;

} // namespace HalvexTools
