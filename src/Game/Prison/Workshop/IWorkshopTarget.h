#pragma once

#include "Game/Data/Values/Price.h"

#include <optional>

namespace Game {

/// Tells the workshop what the player has come for.
class IWorkshopTarget {
public:
    /// The crafted item that his quest needs, if any.
    virtual std::optional<Price> GetTargetResource() const = 0;

protected:
    ~IWorkshopTarget() = default;
};

} // namespace Game
