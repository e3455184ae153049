#include "Engine/Core/Timers.h"

namespace Engine {

void After(BaseDisposable& owner, double seconds, std::function<void()> callback)
{
    const auto isDue = [due = Clock::GameTime() + seconds] { return Clock::GameTime() >= due; };
    FrameLoop::At(FramePoint::Update).SubscribeOnce(owner, isDue, std::move(callback));
}

void Every(BaseDisposable& owner, double seconds, std::function<void()> callback, FirstTick first)
{
    double due = Clock::GameTime() + (first == FirstTick::AfterOnePeriod ? seconds : 0);
    EveryFrame(owner, [due, seconds, callback = std::move(callback)]() mutable {
        const double now = Clock::GameTime();
        if (now < due)
            return;
        due = (due + seconds > now ? due : now) + seconds;
        callback();
    });
}

bool Throttle::TryPass()
{
    if (_clock() < _openFrom)
        return false;
    _openFrom = _clock() + _seconds;
    return true;
}

} // namespace Engine
