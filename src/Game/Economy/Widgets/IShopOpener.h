#pragma once

#include "Game/Base/Prelude.h"

#include <string_view>

namespace Game {

/// Where a counter's plus, or a price that the player can't pay, leads him.
class IShopOpener {
public:
    /// `placement` is for analytics.
    virtual void TryShowPopup(std::string_view itemId, std::string_view placement) = 0;

protected:
    ~IShopOpener() = default;
};

} // namespace Game
