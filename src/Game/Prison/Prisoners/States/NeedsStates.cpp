/*
 * Runs one visit to a needs room, from the queue to the moment he heads back to bed.
 * MoveToNeedsRoomState hosts the steps before the use: he waits at the front until the room can
 * take him, fetches an item from the shelf and carries it to his place. The id of that place comes
 * from reserving it and is passed on from step to step. UsingNeedsPlaceState then times the use,
 * reports the need as satisfied and frees the place.
 */
#include "Game/Prison/Prisoners/States/NeedsStates.h"

#include "Engine/Core/Clock.h"
#include "Engine/Core/Timers.h"
#include "Game/Data/Map/NeedsRoomConfig.h"
#include "Game/Data/Sections/PrisonersContent.h"
#include "Game/Prison/Rooms/Needs/INeedsRoom.h"
#include "Game/Prison/Rooms/NeedsPlacesService.h"
#include "Game/Prison/Rooms/NeedsRoomsService.h"
#include "Game/World/Characters/NpcMoverView.h"
#include "Game/World/Levels/EntitySearchService.h"
#include "Game/World/Player/ItemCarryingEntity.h"

namespace Game {

namespace {

/// A sub-state of the visit to one room.
class NeedsRoomSubState : public PrisonerSubState {
public:
    NeedsRoomSubState(PrisonerContext& context, QueueingState& host, std::string needsRoomId)
        : PrisonerSubState(context, host), _needsRoomId(std::move(needsRoomId))
    {
    }

protected:
    Inject<NeedsPlacesService> _needsPlaces;
    std::string _needsRoomId;
};

class WaitingForAvailableNeedsPlaceState final : public NeedsRoomSubState {
public:
    using NeedsRoomSubState::NeedsRoomSubState;

    void Initialize() override
    {
        _context.IsInQueue.Set(true);
        // The event does not say which room changed, so each one leads to a new question about his
        // own room.
        _needsPlaces->OnNeedPlacesAvailabilityChanged().Subscribe(*this, [this] { TryToEnter(); });
        TryToEnter();
    }

private:
    void TryToEnter()
    {
        // Until the room can take him he keeps his place in the queue.
        if (!_needsPlaces->CanMoveToShelf(_needsRoomId))
            return;
        _context.IsInQueue.Set(false);
        _host.SetSubState(PrisonerStateType::MoveToShelf);
        ReleaseQueuePlace();
    }
};

class MoveToShelfState final : public NeedsRoomSubState {
public:
    using NeedsRoomSubState::NeedsRoomSubState;

    void Initialize() override
    {
        // Shelf and place are reserved together, so whoever has fetched an item also has somewhere
        // to use it. The returned id is that of the place and is needed once he leaves the shelf.
        const std::string placeId = _needsPlaces->OccupyShelfAndPlace(_context.Id, _needsRoomId);
        // Receiving is on only during this sub-state. OnDispose turns it off again, so that he
        // picks up nothing on later walks.
        _context.ItemCarryingEntity->SetReceivingEnabled(true);
        // No callback here, because it is the item and not the arrival that ends this step.
        _context.WalkTo(FirstShelfOf(_needsPlaces->GetNeedsRoomConfig(placeId)).ItemProvider.Position);
        _entities->GetEntity<INeedsRoom>(TargetType::NeedsRoom, _needsRoomId).SpawnMoneyFromPrisoner(_context.Id);

        // The shelf hands the item over by itself, when he is near.
        _context.ItemCarryingEntity->Items().OnAdd().Subscribe(*this, [this, placeId](const CarryItemData&) {
            // The shelf is freed as soon as he has his item, so the next prisoner can come while
            // this one is still walking. The place stays occupied until HandleEndUsing.
            _needsPlaces->DeoccupyShelf(_needsRoomId);
            _host.SetSubState(PrisonerStateType::MoveToNeedsPlace, placeId);
        });
    }

private:
    void OnDispose() override
    {
        // The carrying entity may already be gone when the sub-state is torn down.
        if (_context.ItemCarryingEntity)
            _context.ItemCarryingEntity->SetReceivingEnabled(false);
    }

    Inject<EntitySearchService> _entities;
};

class MoveToNeedsPlaceState final : public PrisonerSubState {
public:
    MoveToNeedsPlaceState(PrisonerContext& context, QueueingState& host, std::string needsPlaceId)
        : PrisonerSubState(context, host), _needsPlaceId(std::move(needsPlaceId))
    {
    }

    void Initialize() override
    {
        _context.IsInQueue.Set(false);
        WalkTo(_needsPlaces->GetNeedsPlaceConfig(_needsPlaceId).PrisonerPosition,
               [this] { _host.SetSubState(PrisonerStateType::UsingNeedsPlace, _needsPlaceId); });
    }

private:
    Inject<NeedsPlacesService> _needsPlaces;
    std::string _needsPlaceId;
};

} // namespace

// The base class is initialised before the member, so the route reads the id before it is moved
// away.
MoveToNeedsRoomState::MoveToNeedsRoomState(PrisonerContext& context, std::optional<std::string> needsRoomId)
    : QueueingState(context, {.queue = {QueueType::NeedsRoom, needsRoomId},
                              .atFront = PrisonerStateType::WaitingForAvailableNeedsPlaceState,
                              .last = PrisonerStateType::UsingNeedsPlace}),
      _needsRoomId(std::move(needsRoomId))
{
}

void MoveToNeedsRoomState::Initialize()
{
    // He may come from the queue at his cell door, and that place must be given up before the base
    // class queues him for the room.
    ReleaseQueuePlace();
    _context.Save->LastSavedState = PrisonerStateType::MoveToNeedsRoom;
    _context.CurrentIndicatorType.Set(PrisonerIndicatorType::Default);
    _context.ShouldBounce.Set(true);
    QueueingState::Initialize();
}

Owned<Fsm::BaseState> MoveToNeedsRoomState::CreateSubState(PrisonerStateType type,
                                                           const PrisonerStateArgument& argument)
{
    switch (type) {
    case PrisonerStateType::WaitingForAvailableNeedsPlaceState:
        // The id is optional at construction, but from the front of the queue on it has to be set,
        // as value() throws without it.
        return Make<WaitingForAvailableNeedsPlaceState>(_context, *this, _needsRoomId.value());
    case PrisonerStateType::MoveToShelf: return Make<MoveToShelfState>(_context, *this, _needsRoomId.value());
    case PrisonerStateType::MoveToNeedsPlace:
        return Make<MoveToNeedsPlaceState>(_context, *this, std::get<std::string>(argument));
    default: return QueueingState::CreateSubState(type, argument);
    }
}

void UsingNeedsPlaceState::Initialize()
{
    // This timer alone ends the use. The one on _progress only feeds the progress display, so it
    // can be stopped separately.
    After(*this, _seconds, [this] { HandleEndUsing(); });
    EveryFrame(*_progress, [this] {
        _timePassed += Clock::Delta();
        // After 2 of 8 seconds this is 0.25. The duration has to be above zero for the division to
        // make sense.
        _context.CustomProgress.Set(_timePassed / _seconds);
    });
    _context.CurrentIndicatorType.Set(PrisonerIndicatorType::Activity);
    // The carried item goes before the start is announced, because PrisonerView then shows the one
    // that belongs to this kind of place.
    _context.ItemCarryingEntity->ClearItems();

    const NeedsPlaceConfig& place = _needsPlaces->GetNeedsPlaceConfig(_needsPlaceId);
    _prisoners->StartUsingNeedsPlace({_context.Id, RoomType(), place.NeedsPlaceType, _needsPlaceId});
    // Nothing waits for this movement, so the time of use already runs while he takes his exact
    // position.
    _context.NpcMover->MoveAndRotateAsync(place.PrisonerPosition, place.PrisonerRotation, Token()).Forget();
}

void UsingNeedsPlaceState::HandleEndUsing()
{
    // Stopped first, or its next frame would overwrite the 0 set below if he is still in this
    // state.
    _progress.Reset();
    _context.OnRequirementSatisfied.Emit();
    _context.ChangeSatisfactionTrigger.Notify(_content->StartSatisfaction);
    // Frees the place by his id, which is also what it was reserved under in MoveToShelfState.
    _needsPlaces->DeoccupyPlace(_context.Id);
    _context.CurrentIndicatorType.Set(PrisonerIndicatorType::None);
    _context.CustomProgress.Set(0);
    // The walk back to bed has to wait until he stands, since a new destination would cut a hop
    // short.
    WhenOnHisFeet([this] { _context.SetState(PrisonerStateType::MoveToCellPlace); });
    // On this signal PrisonerView removes his item and lowers the model again.
    _prisoners->FinishUsingNeedsPlace({_context.Id, RoomType(), _needsPlaceId});
}

// The room's config can be looked up by the id of a place, so this state does not need the room
// id.
NeedsRoomType UsingNeedsPlaceState::RoomType() const
{
    return _needsPlaces->GetNeedsRoomConfig(_needsPlaceId).NeedsRoomType;
}

} // namespace Game
