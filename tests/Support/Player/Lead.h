#pragma once

#include "Support/Player/ScreenReading.h"

namespace Game {

/// Where the test player was sent for the quest on the card. He remembers it when the arrow is out of view.
class Lead {
public:
    using Spot = ScreenReading::Spot;

    /// An arrow may stand over a piece of furniture or a room, and mean the spot beside it or in it.
    static constexpr float ArrowReach = 2.5f;

    void Look(const std::vector<Spot>& spots);

    /// The guide path that leads there is his own search for an item, and not the quest's.
    void PassOver(Vector3 place) { _passedOver = place; }

    /// Its title, or empty.
    const std::string& Quest() const { return _quest; }
    const std::optional<Vector3>& PointedPlace() const { return _pointedPlace; }
    /// What stands at that place.
    bool IsBuildingSite() const { return _isBuildingSite; }
    bool IsSomebodyForHire() const { return _isSomebodyForHire; }
    /// The spot that he has found there.
    const std::optional<Spot>& Goal() const { return _goal; }

private:
    std::string _quest;
    std::optional<Vector3> _pointedPlace;
    std::optional<Vector3> _passedOver;
    std::optional<Spot> _goal;
    bool _isBuildingSite = false;
    bool _isSomebodyForHire = false;
};

} // namespace Game
