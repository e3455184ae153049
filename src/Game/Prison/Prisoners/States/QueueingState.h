#pragma once

#include "Game/Prison/Prisoners/States/PrisonerState.h"

namespace Game {

/// Which queue a prisoner wants.
struct WaitingForAvailableQueuePlaceInfo {
    Game::QueueType QueueType{};
    /// None for the registration.
    std::optional<std::string> RoomID;

    bool IsValidQueuePlace(const AvailableQueuePlaceInfo& place) const
    {
        return place.QueueType == QueueType && place.RoomID == RoomID;
    }
};

/// A state that leads a prisoner through a queue, by sub-states: he waits for a free position, walks there, and moves
/// up until he is at the front. What comes then is up to the derived class.
class QueueingState : public PrisonerState {
public:
    /// Ends the sub-state that calls it. The last type becomes the prisoner's state, which ends this one too.
    void SetSubState(PrisonerStateType type, PrisonerStateArgument argument = {});
    bool IsLastState(PrisonerStateType type) const { return type == _route.last; }

    void Initialize() override { SetSubState(PrisonerStateType::WaitingForAvailableQueuePlace); }

protected:
    struct Route {
        WaitingForAvailableQueuePlaceInfo queue;
        /// Begins when he stands at the front, which he still holds.
        PrisonerStateType atFront;
        PrisonerStateType last;
    };

    QueueingState(PrisonerContext& context, Route route) : PrisonerState(context), _route(std::move(route)) {}

    /// Knows those of the queue, and throws for others.
    virtual Owned<Fsm::BaseState> CreateSubState(PrisonerStateType type, const PrisonerStateArgument& argument);

private:
    const Route _route;
    Owned<Fsm::BaseState> _subState{*this};
};

class PrisonerSubState : public PrisonerState {
protected:
    PrisonerSubState(PrisonerContext& context, QueueingState& host) : PrisonerState(context), _host(host) {}

    QueueingState& _host;
};

} // namespace Game
