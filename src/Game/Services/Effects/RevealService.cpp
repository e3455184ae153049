/*
 * Merges overlapping reveals into one span of game time, which `UntilSeen` checks once a frame.
 */
#include "Game/Services/Effects/RevealService.h"

#include "Engine/Core/Clock.h"
#include "Engine/Core/Waits.h"

namespace Game {

void RevealService::Begin(double seconds)
{
    const double now = Clock::GameTime();
    if (!IsShowing())
        _beganAt = now;
    // Two seconds begun at 10 and two more at 11.5 would end at 13.5, but the limit counts from
    // the first and gives 13.
    _endsAt = std::min(std::max(_endsAt, now + seconds), _beganAt + Longest);
}

bool RevealService::IsShowing() const
{
    return Clock::GameTime() < _endsAt;
}

Task<> RevealService::UntilSeen(CancellationToken) const
{
    while (IsShowing())
        co_await NextFrame();
}

} // namespace Game
