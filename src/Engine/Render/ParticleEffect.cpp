/*
 * Turns down effects whose rounds, models or bursts `ParticleEmitter` could not work with.
 */
#include "Engine/Render/ParticleEffect.h"

#include <fmt/core.h>

#include <stdexcept>

namespace Engine {

void ParticleEffect::AfterRead() const
{
    constexpr float ShortestRound = 0.01f;
    // Written as a negation so that NaN fails too. A looping round of length 0 would keep
    // `SendFor` from ever using up its time.
    if (!(Duration >= ShortestRound))
        throw std::runtime_error(fmt::format("Duration is {}, but must be at least {} s", Duration, ShortestRound));
    if (std::ranges::count(Models, nullptr) > 0)
        throw std::runtime_error("One of the Models has no name");
    // A burst at exactly `Duration` is refused as well, because `SendFor` leaves out the end of a
    // round.
    for (const ParticleBurst& burst : Bursts)
        if (burst.Time < 0 || burst.Time >= Duration)
            throw std::runtime_error(
                fmt::format("A burst at {} s would never come: a round lasts from 0 to {} s", burst.Time, Duration));
}

} // namespace Engine
