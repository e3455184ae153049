#pragma once

#include "Support/Player/Deed.h"

namespace Game::Deeds {

/// Goes where an arrow or the guide path leads, and stands on the spot there. If nothing leads, he taps the quest card.
class FollowLead final : public Deed {
public:
    using Deed::Deed;

    bool TryMove() override
    {
        const std::optional<Vector3>& place = _lead.PointedPlace();
        // `Build` decides when a site is worth the way.
        if (_lead.IsBuildingSite())
            return false;
        if (const std::optional<Spot>& goal = _lead.Goal()) {
            if (!goal->isUsable)
                return false;
            _body.StandAt(goal->position);
        } else if (place && !ScreenReading::IsInView(*place)) {
            _body.StandAt(*place);
        } else if (SceneObject* card = ScreenReading::QuestCardOrNull(); card && !place) {
            _body.TapAfterReading(*card);
        } else {
            return false;
        }
        return true;
    }
};

} // namespace Game::Deeds
