#pragma once

#include "Game/Base/Prelude.h"

#include <string>
#include <vector>

namespace Game {

/// What prisoners and their bookings ask of a living needs room: the map entity of the type `NeedsRoom`.
class INeedsRoom {
public:
    virtual ~INeedsRoom() = default;

    /// The places of its built stages, in the order of the stages.
    virtual std::vector<std::string> NeedsPlaceIds() const = 0;
    /// Some shelf of a built stage can still hand out an item.
    virtual bool HasItemsOnShelves() const = 0;

    /// Puts what he pays for his visit on the room's pile.
    virtual void SpawnMoneyFromPrisoner(const std::string& prisonerId) = 0;
};

} // namespace Game
