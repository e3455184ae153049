#pragma once

#include "Engine/Core/Timers.h"

namespace HalvexTools::ReactiveExtensions {

/// Runs the action once after so much game time, unless the owner ends first. Without a delay it runs inside this call.
inline void DelayedCall(Engine::BaseDisposable& owner, std::function<void()> action, float delaySec)
{
    if (!action)
        return;
    if (delaySec > 0)
        Engine::After(owner, delaySec, std::move(action));
    else
        action();
}

inline void DelayedCall(Engine::BaseDisposable& owner, std::function<void()> action, std::chrono::duration<float> delay)
{
    DelayedCall(owner, std::move(action), delay.count());
}

} // namespace HalvexTools::ReactiveExtensions
