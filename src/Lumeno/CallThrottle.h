#pragma once

#include "Engine/Core/Clock.h"

#include <cmath>
#include <optional>

namespace Lumeno {

/// Lets a call through, and then none for some milliseconds of real time, which no player can set back.
class CallThrottle {
public:
    explicit CallThrottle(std::chrono::milliseconds pause) : _pause(pause) {}

    bool TryPass()
    {
        const std::chrono::milliseconds now(std::llround(Engine::Clock::RealTime() * 1000));
        if (_last && now - *_last < _pause)
            return false;
        _last = now;
        return true;
    }

private:
    std::chrono::milliseconds _pause;
    std::optional<std::chrono::milliseconds> _last;
};

} // namespace Lumeno
