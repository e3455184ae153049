/*
 * Feeds made-up touch events to the input, so that the player walks without a finger. Begin
 * presses, each Tick moves, and Stop releases.
 */
#include "Game/Debug/Benchmark/BenchmarkPlayerWalk.h"

#include "Engine/Core/Clock.h"
#include "Game/World/Player/InputService.h"

#include <array>

namespace Game {

using enum Touch2DEvent::TypeOfEvent;

namespace {

constexpr float SecondsPerDirection = 2.5f;
// Each entry lasts 2.5 seconds, so the walk goes 5 seconds one way and 5 back.
const std::array<Vector3, 4> Directions{{{0, 0, -1}, {0, 0, -1}, {0, 0, 1}, {0, 0, 1}}};

} // namespace

BenchmarkPlayerWalk::BenchmarkPlayerWalk(InputService& input)
{
    input.RegisterNewInputEvent(_onMove);
}

void BenchmarkPlayerWalk::Begin()
{
    _elapsed = 0;
    _onMove.Emit({.type = TouchDown});
}

void BenchmarkPlayerWalk::Tick()
{
    _elapsed += Clock::UnscaledDelta();
    // After 6 seconds the index is 2, the first step back; after 10 it starts over.
    const Vector3 direction = Directions[static_cast<size_t>(_elapsed / SecondsPerDirection) % Directions.size()];
    _onMove.Emit({.type = TouchMove, .TouchPoint = {-direction.x, -direction.z, 0}, .TouchDelta = direction});
}

void BenchmarkPlayerWalk::Stop()
{
    _onMove.Emit({.type = TouchUp});
}

} // namespace Game
