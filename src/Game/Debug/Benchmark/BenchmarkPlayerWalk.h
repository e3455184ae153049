#pragma once

#include "Engine/Core/Subject.h"
#include "Game/World/Player/Touch2DEvent.h"

namespace Game {

class InputService;

/// A finger that walks the warden five seconds one way and five seconds back, again and again.
class BenchmarkPlayerWalk final : public BaseDisposable {
public:
    explicit BenchmarkPlayerWalk(InputService& input);

    void Begin();
    void Tick();
    void Stop();

private:
    Subject<Touch2DEvent> _onMove{*this};
    float _elapsed = 0;
};

} // namespace Game
