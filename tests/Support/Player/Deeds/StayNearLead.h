#pragma once

#include "Support/Player/Deed.h"

namespace Game::Deeds {

/// With nothing else to do, he waits where he was sent. To earn a price, he stays where his work is.
class StayNearLead final : public Deed {
public:
    using Deed::Deed;

    Use UseOfMove() const override { return Use::None; }

    bool TryMove() override
    {
        const std::optional<Vector3>& place = _lead.PointedPlace();
        const bool isSavingUp = _lead.Goal() && _lead.Goal()->kind == Spot::Kind::PaySpot;
        if (!place || isSavingUp || _body.DistanceTo(*place) <= Lead::ArrowReach)
            return false;
        _body.StandAt(*place);
        return true;
    }
};

} // namespace Game::Deeds
