#pragma once

#include "Game/Base/Prelude.h"

namespace Game {

struct PlaceForSpawnInstantOfferConfig;

/// Is told where on the map a parcel may appear.
class IInstantOfferPlaces {
public:
    /// The place is part of the level's record, and counts for the rest of the mode.
    virtual void AddInstantOfferSpawnPoint(const PlaceForSpawnInstantOfferConfig& place) = 0;

protected:
    ~IInstantOfferPlaces() = default;
};

} // namespace Game
