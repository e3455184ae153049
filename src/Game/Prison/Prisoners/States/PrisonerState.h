#pragma once

#include "Engine/Container/Inject.h"
#include "Engine/Core/Owned.h"
#include "Game/Base/BaseState.h"
#include "Game/Prison/Prisoners/PrisonerContext.h"
#include "Game/Prison/Rooms/PrisonersProperties.h"

namespace Game {

/// The base of all states and sub-states of a prisoner. Whatever a state waits for ends with it.
class PrisonerState : public Fsm::BaseState {
protected:
    explicit PrisonerState(PrisonerContext& context) : _context(context) {}

    /// The arrival never comes inside this call.
    void WalkTo(Vector3 position, std::function<void()> onArrival)
    {
        _context.WalkTo(position);
        _context.OnDestinationReached.SubscribeOnce(*this, std::move(onArrival));
    }

    /// At once if he is on his feet already.
    void WhenOnHisFeet(std::function<void()> goOn)
    {
        if (_context.IsMovingAnimationActive.Value())
            goOn();
        else
            _context.IsMovingAnimationActive.Changes().SubscribeOnce(*this, [goOn](bool) { goOn(); });
    }

    /// A restored prisoner may hold none.
    void ReleaseQueuePlace()
    {
        if (const auto id = std::exchange(_context.OccupiedQueuePlaceID, std::nullopt))
            _prisoners->OnPrisonerReleasedOccupiable.Notify(*id);
    }

    PrisonerContext& _context;
    Inject<PrisonersProperties> _prisoners;
};

} // namespace Game
