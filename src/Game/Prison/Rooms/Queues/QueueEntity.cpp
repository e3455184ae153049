/*
 * Runs a queue as a set of positions that each keep their own state and react to what prisoners
 * announce. A position is offered either to newcomers or to those already behind it, becomes
 * occupied when somebody sets out for it, and is empty for a while after he leaves. The positions
 * look at each other only through the board of the queue, which holds the current state of each by
 * its id.
 */
#include "Game/Prison/Rooms/Queues/QueueEntity.h"

#include "Engine/Core/Timers.h"
#include "Engine/Scene/Template.h"
#include "Game/Prison/Rooms/PrisonersProperties.h"

namespace Game {

namespace {

// A queue moves up one after the other, not as a block.
constexpr double SecondsEmptyBeforeOffer = 0.3;

} // namespace

QueueEntity::QueueEntity(std::optional<std::string> roomId, const QueueConfig& config)
    : _roomId(std::move(roomId)), _config(config)
{
    // The front comes last, for a waiting prisoner takes it at once, and those behind must hear of that.
    for (const bool isFront : {false, true}) {
        for (const QueuePositionConfig& position : config.QueuePositions) {
            if (position.NextPosID.empty() == isFront)
                AddDisposable(Make<QueuePositionEntity>(position, *this));
        }
    }
    Instantiate(*this, config.TemplateLink, Pose{config.Position, config.Rotation});
}

bool QueueEntity::IsOccupied(const std::string& positionId) const
{
    const auto found = _board.find(positionId);
    if (found == _board.end())
        throw std::runtime_error("The queue '" + _config.ID + "' has no position '" + positionId + "'");
    return found->second == QueuePositionStateType::Occupied;
}

// A higher number stands further back. The position itself does not count.
bool QueueEntity::IsOccupiedBehind(const QueuePositionConfig& position) const
{
    return std::ranges::any_of(_config.QueuePositions, [&](const QueuePositionConfig& other) {
        return other.NumberInQueue > position.NumberInQueue && IsOccupied(other.ID);
    });
}

QueuePositionEntity::QueuePositionEntity(const QueuePositionConfig& config, QueueEntity& queue)
    : _config(config), _queue(queue)
{
    Instantiate(*this, config.TemplateLink, Pose{config.Position, config.Rotation});
    SetState(IsFront() ? QueuePositionStateType::Available : QueuePositionStateType::EmptyPlace);
}

void QueuePositionEntity::SetState(QueuePositionStateType state)
{
    // Replacing this ends the subscriptions and the timer of the former state. The board follows
    // before the new state is entered, because entering can set off announcements that make other
    // positions read it.
    _state = Make<BaseDisposable>();
    _queue._board[_config.ID] = state;
    switch (state) {
    case QueuePositionStateType::Available: return EnterAvailable();
    case QueuePositionStateType::AvailableInsideQueue: return EnterAvailableInsideQueue();
    case QueuePositionStateType::Occupied: return EnterOccupied();
    case QueuePositionStateType::EmptyPlace: return EnterEmptyPlace();
    case QueuePositionStateType::None: break;
    }
    throw std::out_of_range("The queue position '" + _config.ID + "' was given no state");
}

// Both offers are listed last: a waiting prisoner may answer inside the call.
void QueuePositionEntity::EnterAvailable()
{
    OccupyWhenChosen();
    // This place is open to newcomers only while the one ahead is taken. If that is released, the
    // offer is withdrawn, so that nobody joins behind a gap.
    if (!IsFront())
        _prisoners->OnPrisonerReleasedOccupiable.SubscribeTo(_config.NextPosID, *_state,
                                                             [this] { SetState(QueuePositionStateType::EmptyPlace); });
    _places->AvailableQueuePlaceInfo.AddIfMissing(Info());
}

void QueuePositionEntity::EnterAvailableInsideQueue()
{
    OccupyWhenChosen();
    _places->AvailableQueuePlaceInfoInsideQueue.AddIfMissing(&_config);
}

void QueuePositionEntity::EnterOccupied()
{
    _prisoners->OnPrisonerReleasedOccupiable.SubscribeTo(_config.ID, *_state,
                                                         [this] { SetState(QueuePositionStateType::EmptyPlace); });
    Unlist();
}

void QueuePositionEntity::EnterEmptyPlace()
{
    const auto offer = [this] { OfferBehindTakenPosition(); };
    // Once the place ahead is taken, this one is next in line and is offered without waiting for
    // the pause to end.
    if (!IsFront())
        _prisoners->OnPrisonerStartMoveToOccupiable.SubscribeTo(_config.NextPosID, *_state, offer);
    _prisoners->OnPrisonerReleasedOccupiable.SubscribeTo(_config.ID, *_state, offer);
    After(*_state, SecondsEmptyBeforeOffer, [this] { OfferAfterPause(); });
    Unlist();
}

void QueuePositionEntity::OccupyWhenChosen()
{
    _prisoners->OnPrisonerStartMoveToOccupiable.SubscribeTo(_config.ID, *_state,
                                                            [this] { SetState(QueuePositionStateType::Occupied); });
}

// The order of the cases decides who may come. A tail behind a taken place is open to newcomers.
// If the front is empty and the second place occupied, the front goes to those inside the queue,
// and to newcomers only when nobody stands behind. If no case fits, the place stays empty and
// keeps listening.
void QueuePositionEntity::OfferAfterPause()
{
    if (IsTail() && !IsFront() && _queue.IsOccupied(_config.NextPosID))
        SetState(QueuePositionStateType::Available);
    else if (_queue.IsOccupiedBehind(_config))
        SetState(QueuePositionStateType::AvailableInsideQueue);
    else if (IsFront())
        SetState(QueuePositionStateType::Available);
}

void QueuePositionEntity::OfferBehindTakenPosition()
{
    // Those waiting further back go before newcomers, who would otherwise jump the queue.
    SetState(!IsTail() && _queue.IsOccupiedBehind(_config) ? QueuePositionStateType::AvailableInsideQueue
                                                           : QueuePositionStateType::Available);
}

void QueuePositionEntity::Unlist()
{
    // A position can stand in either list, depending on its last offer, so both are cleared.
    _places->AvailableQueuePlaceInfo.Remove(Info());
    _places->AvailableQueuePlaceInfoInsideQueue.Remove(&_config);
}

void QueuePositionEntity::OnDispose()
{
    // Unlisted before the notice, so that a prisoner who queues again on hearing it cannot pick
    // this place.
    Unlist();
    _prisoners->OnOccupiableWithdrawn.Notify(_config.ID);
}

} // namespace Game
