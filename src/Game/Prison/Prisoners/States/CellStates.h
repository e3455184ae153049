#pragma once

#include "Engine/Core/Task.h"
#include "Game/Prison/Prisoners/States/QueueingState.h"

// An inmate in his cell, and his way out of the prison.

namespace Game {

class FeaturesService;
class PrisonersSaveEntity;
struct LevelConfig;

/// He walks to the bed that he holds.
class MoveToCellPlaceState final : public PrisonerState {
public:
    explicit MoveToCellPlaceState(PrisonerContext& context) : PrisonerState(context) {}

    void Initialize() override;

private:
    Task<> TurnAndLieDown();
};

/// He lies in his bed until a need arises or the rest is over. Only the end of the rest leaves the bed dirty.
class RestingInCellState final : public PrisonerState {
public:
    explicit RestingInCellState(PrisonerContext& context) : PrisonerState(context) {}

    void Initialize() override;

private:
    void Tick();
    void Leave();

    Inject<FeaturesService> _features;
};

/// He queues at the door of his cell: for a needs room, or for his release.
class MoveToCellExitState final : public QueueingState {
public:
    explicit MoveToCellExitState(PrisonerContext& context);

private:
    static Route RouteFor(const PrisonerContext& context);
};

/// He gives up his places, and goes on at once.
class WaitingForReleaseState final : public PrisonerState {
public:
    WaitingForReleaseState(PrisonerContext& context, PrisonersSaveEntity& saves) : PrisonerState(context), _saves(saves)
    {
    }

    void Initialize() override;

private:
    PrisonersSaveEntity& _saves;
};

class MoveToExitState final : public PrisonerState {
public:
    explicit MoveToExitState(PrisonerContext& context) : PrisonerState(context) {}

    void Initialize() override;

private:
    Inject<LevelConfig> _level;
};

/// He is sick, and stays in his cell until prisoners may go to the first-aid station.
class WaitingForSendToNeedsRoomFirstAidStationBeforeItAvailableState final : public PrisonerState {
public:
    explicit WaitingForSendToNeedsRoomFirstAidStationBeforeItAvailableState(PrisonerContext& context)
        : PrisonerState(context)
    {
    }

    void Initialize() override;

    /// Sends him there now.
    void MarkReadyForSending();

private:
    Inject<FeaturesService> _features;
};

} // namespace Game
