#pragma once

#include "Engine/Core/Math.h"
#include "Game/Base/Prelude.h"

#include <string>

namespace Game {

/// Knows where on this level an item can be had.
class IItemFinder {
public:
    virtual Vector3 GetWorldPositionByItemID(const std::string& itemId) const = 0;

protected:
    ~IItemFinder() = default;
};

} // namespace Game
