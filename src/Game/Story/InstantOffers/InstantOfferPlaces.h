#pragma once

#include "Game/Data/Map/PlaceForSpawnInstantOfferConfig.h"
#include "Game/Prison/Zones/IInstantOfferPlaces.h"

#include <vector>

namespace Game {

class EntitySearchService;

/// Where on this level a parcel may appear.
class InstantOfferPlaces final : public IInstantOfferPlaces {
public:
    using Place = PlaceForSpawnInstantOfferConfig;

    explicit InstantOfferPlaces(const EntitySearchService& entities) : _entities(entities) {}

    void AddInstantOfferSpawnPoint(const Place& place) override { _places.push_back(&place); }

    /// Those that no fog covers, in the order of their coming.
    std::vector<const Place*> OpenPlaces(PlaceForSpawnInGameOfferType type) const;

private:
    const EntitySearchService& _entities;
    std::vector<const Place*> _places;
};

} // namespace Game
