/*
 * Starts a list of particle systems in one call. List and method are both described by Boost, so
 * code that goes by their names can reach them.
 */
#pragma once

#include "Engine/Render/ParticleSystem.h"
#include "Game/Base/Prelude.h"

namespace Game {

/// Plays several particle systems together.
class VfxView final : public Component {
public:
    void PlayAllVfx()
    {
        for (const Ref<ParticleSystem>& system : _particleSystems)
            system->Play();
    }

private:
    std::vector<Ref<ParticleSystem>> _particleSystems;
    BOOST_DESCRIBE_CLASS(VfxView, (Component), (), (), (_particleSystems, PlayAllVfx))
};

} // namespace Game
