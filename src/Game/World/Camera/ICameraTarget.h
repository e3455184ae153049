#pragma once

#include "Engine/Core/Math.h"
#include "Game/Base/Prelude.h"

namespace Game {

/// Whom the camera follows while it has nothing else to show.
class ICameraTarget {
public:
    virtual Vector3 FollowedPosition() const = 0;

protected:
    ~ICameraTarget() = default;
};

} // namespace Game
