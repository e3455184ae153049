#pragma once

#include "Game/Prison/Prisoners/States/QueueingState.h"

// A visit to a needs room. The prisoner keeps his bed meanwhile.

namespace Game {

class NeedsPlacesService;
struct PrisonersContent;

/// He queues, fetches an item from the room's shelf, pays, and walks to the place that was booked for him.
class MoveToNeedsRoomState final : public QueueingState {
public:
    /// Without a room he waits for ever.
    MoveToNeedsRoomState(PrisonerContext& context, std::optional<std::string> needsRoomId);

    void Initialize() override;

private:
    Owned<Fsm::BaseState> CreateSubState(PrisonerStateType type, const PrisonerStateArgument& argument) override;

    std::optional<std::string> _needsRoomId;
};

/// He showers, eats, trains or is treated, and then returns to his bed.
class UsingNeedsPlaceState final : public PrisonerState {
public:
    UsingNeedsPlaceState(PrisonerContext& context, int seconds, std::string needsPlaceId)
        : PrisonerState(context), _seconds(static_cast<float>(seconds)), _needsPlaceId(std::move(needsPlaceId))
    {
    }

    void Initialize() override;

private:
    void HandleEndUsing();
    NeedsRoomType RoomType() const;

    Inject<PrisonersContent> _content;
    Inject<NeedsPlacesService> _needsPlaces;
    float _seconds;
    std::string _needsPlaceId;
    float _timePassed = 0;
    Owned<BaseDisposable> _progress{*this, Make<BaseDisposable>()};
};

} // namespace Game
