#pragma once

#include "Game/Base/Prelude.h"

#include <string>

namespace Game {

struct InventoryChangeInfo {
    std::string ItemId;
    int OldValue = 0;
    int NewValue = 0;
    /// What really happened, which may be less than was asked for, or 0.
    int Change = 0;
    std::string Placement;

    bool operator==(const InventoryChangeInfo&) const = default;
};

} // namespace Game
