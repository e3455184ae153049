#pragma once

#include "Game/Base/Prelude.h"

#include <string>

namespace Game {

/// Shows the player where on the map an item can be had.
class IItemSearch {
public:
    virtual void FindWithHidingPopups(const std::string& itemId) = 0;

protected:
    ~IItemSearch() = default;
};

} // namespace Game
