#pragma once

#include "Engine/Core/FrameLoop.h"
#include "Engine/Core/System.h"

#include <chrono>

namespace Engine {

/// While there is one, the frame loop adds up how long each of its points takes, by the wall clock.
class FrameProfile final : public System<FrameProfile> {
public:
    using Duration = std::chrono::steady_clock::duration;

    Duration SpentAt(FramePoint point) const { return _spent[static_cast<size_t>(point)]; }
    void Add(FramePoint point, Duration time) { _spent[static_cast<size_t>(point)] += time; }

private:
    std::array<Duration, static_cast<size_t>(FramePoint::Draw) + 1> _spent{};
};

} // namespace Engine
