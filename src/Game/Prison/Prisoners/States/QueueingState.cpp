/*
 * Leads a prisoner from waiting outside a queue to its front, one sub-state at a time. Each
 * sub-state asks the host for its successor through SetSubState, with the position as the
 * argument: a free position starts a walk, and an arrival starts either another wait or what the
 * route names for the front. The lists in PlacesProperties are where the waiting sub-states look
 * for free positions, and OnPrisonerReleasedOccupiable tells that one is given up.
 */
#include "Game/Prison/Prisoners/States/QueueingState.h"

namespace Game {

namespace {

class WaitingForAvailableQueuePlaceState final : public PrisonerSubState {
public:
    WaitingForAvailableQueuePlaceState(PrisonerContext& context, QueueingState& host,
                                       const WaitingForAvailableQueuePlaceInfo& wanted)
        : PrisonerSubState(context, host), _wanted(wanted)
    {
    }

    void Initialize() override
    {
        // The list is asked, not the news: somebody who has waited longer may have taken the position by now.
        _places->AvailableQueuePlaceInfo.OnAdd().Subscribe(*this, [this](const auto&) { TryToJoin(); });
        // Last, because a position that is free already ends this sub-state here, and a
        // subscription made after that would belong to an ended one.
        TryToJoin();
    }

private:
    void TryToJoin()
    {
        for (const AvailableQueuePlaceInfo& place : _places->AvailableQueuePlaceInfo)
            if (_wanted.IsValidQueuePlace(place))
                return _host.SetSubState(PrisonerStateType::MoveToQueue, place.Config);
    }

    Inject<PlacesProperties> _places;
    const WaitingForAvailableQueuePlaceInfo& _wanted;
};

/// To his first position in the queue, or to the next.
class MoveToQueueState final : public PrisonerSubState {
public:
    MoveToQueueState(PrisonerContext& context, QueueingState& host, const QueuePositionConfig& position,
                     PrisonerStateType atFront)
        : PrisonerSubState(context, host), _position(position), _atFront(atFront)
    {
    }

    void Initialize() override
    {
        _context.OccupiedQueuePlaceID = _position.ID;
        WalkTo(_position.Position, [this] {
            // No next position means the front. With positions C, B and A in a row, A has an empty
            // NextPosID: arriving at C or B he waits again, at A the route's atFront begins.
            const bool isFront = _position.NextPosID.empty();
            _host.SetSubState(isFront ? _atFront : PrisonerStateType::WaitingForAvailablePlaceInsideQueue, &_position);
        });
        _prisoners->OnPrisonerStartMoveToOccupiable.Notify(_position.ID);
    }

private:
    const QueuePositionConfig& _position;
    PrisonerStateType _atFront;
};

class WaitingForAvailablePlaceInsideQueueState final : public PrisonerSubState {
public:
    WaitingForAvailablePlaceInsideQueueState(PrisonerContext& context, QueueingState& host,
                                             const QueuePositionConfig& position)
        : PrisonerSubState(context, host), _position(position)
    {
    }

    void Initialize() override
    {
        // SatisfactionEntity reads this flag: while he is in the prison, waiting here costs
        // satisfaction.
        _context.IsInQueue.Set(true);
        _places->AvailableQueuePlaceInfoInsideQueue.OnAdd().Subscribe(*this, [this](const auto&) { TryToMoveUp(); });
        TryToMoveUp();
    }

private:
    void TryToMoveUp()
    {
        const auto& free = _places->AvailableQueuePlaceInfoInsideQueue.Items();
        const auto ahead = std::ranges::find(free, _position.NextPosID, &QueuePositionConfig::ID);
        if (ahead == free.end())
            return;
        // The positions rely on this order: first he takes the next, then he gives up his own.
        _host.SetSubState(PrisonerStateType::MoveToNextPlaceInsideQueue, *ahead);
        _prisoners->OnPrisonerReleasedOccupiable.Notify(_position.ID);
    }

    Inject<PlacesProperties> _places;
    const QueuePositionConfig& _position;
};

} // namespace

void QueueingState::SetSubState(PrisonerStateType type, PrisonerStateArgument argument)
{
    // The argument is a copy, so it outlives the sub-state that passed it and ends here.
    _subState.Reset();
    if (IsLastState(type))
        return _context.SetState(type, argument);
    _subState = CreateSubState(type, argument);
    // Stored before it is initialized, since Initialize may call SetSubState again at once, and
    // the newer sub-state must be the one that remains.
    _subState->Initialize();
}

Owned<Fsm::BaseState> QueueingState::CreateSubState(PrisonerStateType type, const PrisonerStateArgument& argument)
{
    // A lambda, so that only the cases with a position read one; std::get throws if the argument
    // holds another kind.
    const auto position = [&]() -> auto&
    {
        return *std::get<const QueuePositionConfig*>(argument);
    };
    switch (type) {
    case PrisonerStateType::WaitingForAvailableQueuePlace:
        return Make<WaitingForAvailableQueuePlaceState>(_context, *this, _route.queue);
    case PrisonerStateType::MoveToQueue:
    case PrisonerStateType::MoveToNextPlaceInsideQueue:
        return Make<MoveToQueueState>(_context, *this, position(), _route.atFront);
    case PrisonerStateType::WaitingForAvailablePlaceInsideQueue:
        return Make<WaitingForAvailablePlaceInsideQueueState>(_context, *this, position());
    default:
        throw std::logic_error(_context.Id + " has no sub-state " + std::to_string(static_cast<int>(type)) + " here.");
    }
}

} // namespace Game
