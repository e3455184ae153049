/*
 * Filters the level's spawn points by type and by the fog that covers them at the moment of the
 * call.
 */
#include "Game/Story/InstantOffers/InstantOfferPlaces.h"

#include "Game/World/Destruction/FogOfDestructibleEntity.h"
#include "Game/World/Levels/EntitySearchService.h"

#include <algorithm>

namespace Game {

std::vector<const InstantOfferPlaces::Place*> InstantOfferPlaces::OpenPlaces(PlaceForSpawnInGameOfferType type) const
{
    // Fetched anew on each call, so a place opens up once no fog found here covers it.
    const auto fogs = _entities.GetEntities<FogOfDestructibleEntity>(TargetType::FogOfDestructible);
    std::vector<const Place*> open;
    for (const Place* place : _places) {
        const auto covers = [place](const auto& fog) { return fog->Covers(place->Position); };
        // A single covering fog is enough to rule the place out; with no fogs at all, the type
        // alone decides.
        if (place->Type == type && std::ranges::none_of(fogs, covers))
            open.push_back(place);
    }
    return open;
}

} // namespace Game
