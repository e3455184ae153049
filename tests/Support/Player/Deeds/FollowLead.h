#pragma once

#include "Support/Player/CardReading.h"
#include "Support/Player/Deed.h"

namespace Game::Deeds {

/// Goes where an arrow or the guide path leads, and stands on the spot there. If nothing leads, he taps the quest card.
class FollowLead final : public Deed {
public:
    using Deed::Deed;

    void Look(const std::vector<Spot>&) override
    {
        if (_lead.PointedPlace() || _lead.Quest().empty())
            _nextTap = 0;
    }

    bool TryMove() override
    {
        const std::optional<Vector3>& place = _lead.PointedPlace();
        if (place && !ScreenReading::IsInView(*place))
            _walksOnUntil = _body.Now() + SecondsInView;
        // `Build` decides when a site is worth the way, and a countdown ends without him.
        if (_lead.IsBuildingSite() || ScreenReading::SecondsToWait() > 0)
            return false;
        if (const std::optional<Spot>& goal = _lead.Goal()) {
            if (!goal->isUsable)
                return false;
            _body.StandAt(goal->position);
        } else if (place && _body.Now() < _walksOnUntil) {
            _body.StandAt(*place);
        } else if (SceneObject* card = ScreenReading::QuestCardOrNull(); card && !place && _body.Now() >= _nextTap) {
            if (_body.TapAfterReading(*card))
                _nextTap = _body.Now() + SecondsBetweenTaps;
        } else {
            return false;
        }
        return true;
    }

private:
    /// A tap shows no way to what is near already.
    static constexpr double SecondsBetweenTaps = 10;
    /// What comes into view may still lie under a button at the edge of the screen, and the spot that an arrow points
    /// at beyond it.
    static constexpr double SecondsInView = 2;

    double _nextTap = 0;
    double _walksOnUntil = 0;
};

} // namespace Game::Deeds
