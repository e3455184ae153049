#pragma once

#include "Game/Base/Prelude.h"

namespace Engine {
class SceneObject;
}

namespace Game {

/// Says where the guide path begins.
class INavigationTransformProvider {
public:
    virtual ~INavigationTransformProvider() = default;

    virtual SceneObject& Transform() const = 0;
};

} // namespace Game
