#pragma once

#include "Engine/Core/Math.h"

#include <cstdint>
#include <string>

/// The one source of chance in the game. The same seed gives the same numbers on every machine.
/// Main thread only, and not for secrets.
namespace Engine::Random {

void Seed(uint64_t seed);

/// From 0 to just below 1.
float Value();

/// From `min` to just below `end`; `min` if there is nothing between them.
int Range(int min, int end);
int RangeInclusive(int min, int max);
float Range(float min, float max);

Vector2 InsideUnitCircle();

/// "3f2b8c1e-9a47-4d02-b5e6-0c7d1f8a2e94". Any thread may ask; it does not follow the seed, for it must never repeat.
std::string NewGuid();

} // namespace Engine::Random
