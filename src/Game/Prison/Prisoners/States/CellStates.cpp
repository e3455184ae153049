/*
 * Takes an inmate to his bed, through his rest, and out again to a needs room or the prison exit.
 * While he rests, each frame checks for a need or the end of the rest, and the queue at the cell
 * door then gets its target from whether a need is open. The bed in the context must stay set all
 * the way, because walking, resting and queueing read it; WaitingForReleaseState announces that it
 * is given up.
 */
#include "Game/Prison/Prisoners/States/CellStates.h"

#include "Engine/Animation/Tweens.h"
#include "Engine/Core/Timers.h"
#include "Engine/Scene/SceneObject.h"
#include "Game/Data/Map/LevelConfig.h"
#include "Game/Prison/Prisoners/PrisonersSaveEntity.h"
#include "Game/Services/Features/FeaturesService.h"

namespace Game {

namespace {

constexpr float TurnAtBedSeconds = 0.4f;
constexpr float LyingDownSeconds = 1.5f;

} // namespace

void MoveToCellPlaceState::Initialize()
{
    WalkTo(_context.Bed().PrisonerInteractionPosition, [this] { TurnAndLieDown().Forget(); });
    _prisoners->OnPrisonerStartMoveToOccupiable.Notify(_context.Bed().ID);
    // This state also follows a visit to a needs room, so the bed is remembered on each return and
    // not only after registration.
    _context.RememberBed();
}

Task<> MoveToCellPlaceState::TurnAndLieDown()
{
    const Tween turn =
        Tweens::Rotate(*_context.Transform, _context.Bed().PrisonerInteractionRotation, TurnAtBedSeconds);
    // Initialize does not wait for this task, so the task itself has to change the state once the
    // turn is over.
    co_await turn;
    _context.SetState(PrisonerStateType::RestingInCell);
}

void RestingInCellState::Initialize()
{
    // This starts the hop of PrisonerView at once, while IsResting turns true only 1.5 seconds
    // later. Until then no need and no finished rest can get him up, so the hop of 0.45 seconds is
    // not cut short.
    _context.OnPrisonerResting.Notify(true);
    After(*this, LyingDownSeconds, [this] {
        _context.IsResting.Set(true);
        EveryFrame(*this, [this] { Tick(); });
    });
    _context.CurrentIndicatorType.Set(PrisonerIndicatorType::Default);
}

void RestingInCellState::Tick()
{
    // The frame timer runs until the state ends, so frames in which he no longer rests must do
    // nothing.
    if (!_context.IsResting.Value())
        return;
    // A need comes first, even in the last moment of the rest: he will be back, so the bed must stay his.
    if (!_context.HasRequirement()) {
        // Without a need, 10 seconds left keep him in bed, and 0 announces the end of the rest.
        // With a need he gets up in both cases and nothing is announced.
        if (_context.RestingTimeLeft.Value() > 0)
            return;
        _prisoners->OnPrisonerStopRestingInCell.Notify(_context.Bed().ID);
    }
    _context.GetUp();
    WhenOnHisFeet([this] { Leave(); });
}

void RestingInCellState::Leave()
{
    // Only a first-aid need whose feature is still locked keeps him in the cell. Other needs and a
    // finished rest lead to the queue at the door.
    const bool mustWait = _context.CurrentRequirement.Value() == NeedsRoomType::FirstAidStation &&
                          !_features->IsFeatureEnabled(FeatureType::SendPrisonerToFirstAidStation);
    _context.SetState(mustWait ? PrisonerStateType::WaitingForSendToNeedsRoomFirstAidStationBeforeItAvailable
                               : PrisonerStateType::MoveToCellExit);
}

MoveToCellExitState::MoveToCellExitState(PrisonerContext& context) : QueueingState(context, RouteFor(context)) {}

// Static because it runs before the base class is constructed. The target is therefore chosen
// once, on creation, and value() throws if he holds no bed.
QueueingState::Route MoveToCellExitState::RouteFor(const PrisonerContext& context)
{
    const PrisonerStateType target =
        context.HasRequirement() ? PrisonerStateType::MoveToNeedsRoom : PrisonerStateType::WaitingForRelease;
    return {.queue = {QueueType::Exit, context.OccupiedCellPlace.value().CellID}, .atFront = target, .last = target};
}

void WaitingForReleaseState::Initialize()
{
    _saves.IncrementPrisonersReleasedCount();
    _context.IsInQueue.Set(false);
    _prisoners->OnPrisonerReleasedOccupiable.Notify(_context.Bed().ID);
    ReleaseQueuePlace();
    _context.ShouldBounce.Set(false);
    _context.SetState(PrisonerStateType::MoveToExit);
}

void MoveToExitState::Initialize()
{
    _context.IsInPrison.Set(false);
    _context.IsLeavingPrison.Set(true);
    _context.CurrentIndicatorType.Set(PrisonerIndicatorType::None);
    WalkTo(_level->PrisonerExitPosition, [this] { _context.OnExitReached.Emit(); });
}

void WaitingForSendToNeedsRoomFirstAidStationBeforeItAvailableState::Initialize()
{
    _context.Save->LastSavedState = PrisonerStateType::WaitingForSendToNeedsRoomFirstAidStationBeforeItAvailable;
    _context.CurrentIndicatorType.Set(PrisonerIndicatorType::Default);
    _context.ShouldBounce.Set(true);
    _context.IsSick.Set(true);

    // The station may have opened since he was saved.
    const auto goIfAllowed = [this] {
        if (_features->IsFeatureEnabled(FeatureType::SendPrisonerToFirstAidStation))
            MarkReadyForSending();
    };
    // The event may concern another feature, so the lambda asks again for its own. The direct call
    // below covers a feature that is already enabled.
    _features->OnFeatureEnabled().Subscribe(*this, [goIfAllowed](FeatureType) { goIfAllowed(); });
    goIfAllowed();
}

void WaitingForSendToNeedsRoomFirstAidStationBeforeItAvailableState::MarkReadyForSending()
{
    // His need is left as it is, so MoveToCellExitState will route him to the needs room and not
    // to his release.
    _context.IsSick.Set(false);
    _context.SetState(PrisonerStateType::MoveToCellExit);
}

} // namespace Game
