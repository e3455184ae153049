#pragma once

#include "Support/Player/Deed.h"

namespace Game::Deeds {

/// With nothing else to do, he waits where he was sent.
class StayNearLead final : public Deed {
public:
    using Deed::Deed;

    Use UseOfMove() const override { return Use::None; }

    bool TryMove() override
    {
        const std::optional<Vector3>& place = _lead.PointedPlace();
        if (!place || _body.DistanceTo(*place) <= Lead::ArrowReach)
            return false;
        _body.StandAt(*place);
        return true;
    }
};

} // namespace Game::Deeds
