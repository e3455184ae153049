#pragma once

#include "Engine/Container/Inject.h"
#include "Engine/Core/Math.h"
#include "Game/Base/Prelude.h"

namespace Game {

class CleaningPointClaimService;
class ConfigSearchService;
class EntitySearchService;
class PlacesProperties;
class PrisonersProperties;
struct ActivePrisonerData;

/// Where a beginner who lacks dollars should go next: to a pile or the safe if that holds them, to the dirty beds if
/// they keep new prisoners out, else to the photo camera. Once a clerk takes the photos, he is led from pile to pile,
/// the fullest first. So he is before, while all beds are taken, and then to the next guest to leave. Ask it in every
/// frame.
class MoneyLead {
public:
    MoneyLead();

    Vector3 NextPlace(int lacking);

private:
    struct Pile {
        Vector3 place;
        int dollars;
    };

    bool HasClerk() const;
    const ActivePrisonerData* NextToLeaveOrNull() const;
    std::vector<Pile> Piles() const;
    /// The fullest place that holds so much.
    std::optional<Vector3> PileOf(int dollars);

    Inject<ConfigSearchService> _configs;
    Inject<EntitySearchService> _entities;
    Inject<PlacesProperties> _places;
    Inject<PrisonersProperties> _prisoners;
    Inject<CleaningPointClaimService> _dirt;

    Vector3 _photoCamera;
    /// What he has been sent to.
    std::optional<Vector3> _pile;
    std::optional<Vector3> _cleaning;
};

} // namespace Game
