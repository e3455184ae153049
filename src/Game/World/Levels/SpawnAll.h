#pragma once

#include "Engine/Container/Spawn.h"
#include "Engine/Core/Ref.h"
#include "Game/Base/Prelude.h"

#include <vector>

namespace Game {

/// One entity for each record, which comes after `leading` among its arguments. Some have ended by the time they stand.
template <class Entity, class Config, class... Leading>
std::vector<Ref<Entity>> SpawnAll(BaseDisposable& owner, const std::vector<Config>& configs, const Leading&... leading)
{
    std::vector<Ref<Entity>> entities;
    for (const Config& config : configs)
        entities.emplace_back(owner.AddDisposable(Spawn<Entity>(leading..., config)));
    return entities;
}

} // namespace Game
