/*
 * Turns the raw output of one shared generator into numbers, so each draw moves the sequence on
 * for all later ones. The GUIDs come from the system's random device instead.
 */
#include "Engine/Core/Random.h"

#include <fmt/core.h>

#include <random>

namespace Engine::Random {
namespace {

// The standard fixes what this generator gives, but not what its distributions make of it.
std::mt19937_64 generator;

int Below(int min, int64_t end)
{
    return end <= min ? min : static_cast<int>(min + static_cast<int64_t>(generator() % (end - min)));
}

} // namespace

void Seed(uint64_t seed)
{
    generator.seed(seed);
}

float Value()
{
    // Keeps the top 24 bits, as many as a float holds exactly, so nothing rounds up to 1.
    return static_cast<float>(generator() >> 40) * 0x1p-24f;
}

int Range(int min, int end)
{
    return Below(min, end);
}

int RangeInclusive(int min, int max)
{
    // Widened before adding, since `max` may be the largest int.
    return Below(min, int64_t{max} + 1);
}

float Range(float min, float max)
{
    return Lerp(min, max, Value());
}

Vector2 InsideUnitCircle()
{
    const float angle = Range(0.f, glm::two_pi<float>());
    // Without the root the points would crowd at the centre.
    return Vector2(std::cos(angle), std::sin(angle)) * std::sqrt(Value());
}

std::string NewGuid()
{
    thread_local std::random_device device;
    const uint32_t a = device(), b = device(), c = device(), d = device();
    // Sets the version digit to 4 and the top two bits of the fourth group to binary 10.
    return fmt::format("{:08x}-{:04x}-4{:03x}-{:04x}-{:04x}{:08x}", a, b >> 16, b & 0xfff, (c >> 18) | 0x8000,
                       c & 0xffff, d);
}

} // namespace Engine::Random
