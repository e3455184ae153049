#pragma once

#include "Support/Player/Deed.h"

namespace Game::Deeds {

/// Walks up to a worker or a crew's stand that he is sent to. There is no spot on the floor for that.
class MeetWorker final : public Deed {
public:
    using Deed::Deed;

    bool TryMove() override
    {
        if (!_lead.IsSomebodyForHire())
            return false;
        _body.StandAt(*_lead.PointedPlace());
        return true;
    }
};

} // namespace Game::Deeds
