#pragma once

#include "Engine/Core/FrameLoop.h"

#include <functional>

// Callbacks by game time. They run in the update, and end with their owner.

namespace Engine {

template <class Callback>
void EveryFrame(BaseDisposable& owner, Callback callback)
{
    FrameLoop::At(FramePoint::Update).Subscribe(owner, std::move(callback));
}

/// Once, and never inside this call.
void After(BaseDisposable& owner, double seconds, std::function<void()> callback);

enum class FirstTick { AfterOnePeriod, NextUpdate };

/// Again and again, without drifting. At most once a frame: ticks that were missed are not made up for.
void Every(BaseDisposable& owner, double seconds, std::function<void()> callback,
           FirstTick first = FirstTick::AfterOnePeriod);

/// Lets the first through, and then nothing for a while.
class Throttle {
public:
    explicit Throttle(double seconds, double (*clock)() = Clock::GameTime) : _seconds(seconds), _clock(clock) {}

    bool TryPass();

private:
    double _seconds;
    double (*_clock)();
    double _openFrom = 0;
};

} // namespace Engine
