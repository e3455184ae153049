#pragma once

#include "Engine/Core/Owned.h"

namespace Engine {

/// Makes an entity in two steps, because nothing virtual works in a constructor. When the whole object exists, its
/// `Register()` makes it known; then its `Build()` makes its views and children, which can already find it. If either
/// throws, it ends.
template <class Entity, class... Args>
[[nodiscard]] Owned<Entity> Spawn(Args&&... args)
{
    Owned<Entity> entity = Make<Entity>(std::forward<Args>(args)...);
    entity->Register();
    if (!entity->Disposed())
        entity->Build();
    return entity;
}

} // namespace Engine
