#pragma once

#include "Engine/Container/Inject.h"
#include "Engine/Core/Math.h"
#include "Game/Base/Prelude.h"

namespace Game {

class CleaningPointClaimService;
class ConfigSearchService;
class EntitySearchService;
class InventoryItemFinderService;
class PlacesProperties;

/// Where a beginner who lacks dollars should go next: to the registration's pile if that holds them, to the dirty beds
/// if they keep him from taking photos, else to the photo camera. Ask it in every frame.
class MoneyLead {
public:
    MoneyLead();

    Vector3 NextPlace(int lacking);

private:
    Inject<InventoryItemFinderService> _finder;
    Inject<ConfigSearchService> _configs;
    Inject<EntitySearchService> _entities;
    Inject<PlacesProperties> _places;
    Inject<CleaningPointClaimService> _dirt;

    Vector3 _photoCamera;
    /// The dirt that he has been sent to.
    std::optional<Vector3> _cleaning;
};

} // namespace Game
