#pragma once

#include "Game/Base/Prelude.h"

#include <string>
#include <vector>

namespace Game {

/// Of a component on or above a collider on the layer "ResHudTrigger": when the player comes near, the counters of
/// these items move to the top of the HUD.
class IResourcesHudTrigger {
public:
    virtual std::vector<std::string> ResourcesToTrigger() const = 0;

protected:
    ~IResourcesHudTrigger() = default;
};

} // namespace Game
