/*
 * Drives one bed through a cycle of available, occupied and in need of cleaning. SetState is the
 * one way to change state: it drops the old state's subscriptions, runs the matching Enter method,
 * then publishes the result to the board, the save and the lamps. Prisoner events keyed by the
 * bed's id lead out of the first two states, and the last cleaned point leads out of the third.
 * The bed also keeps the shared lists of free and dirty places in step.
 */
#include "Game/Prison/Rooms/Cells/CellPlaceEntity.h"

#include "Game/Data/Saved/CellPlaceSaveData.h"
#include "Game/Prison/Rooms/Cells/CellPlaceLampIndicatorView.h"
#include "Game/Prison/Rooms/Cleaning/CleaningPointEntity.h"
#include "Game/Prison/Rooms/PrisonersProperties.h"
#include "Game/Services/Saves/GlobalSaveService.h"
#include "Game/World/Stages/StagedEntity.h"

namespace Game {

using enum CellPlaceStateType;

CellPlaceEntity::CellPlaceEntity(CellPlaceInfo info, CellBoard& placesStates)
    : _info(std::move(info)), _placesStates(placesStates)
{
    // Checked before anything is created or counted, as cleaning is the only way out of the dirty
    // state.
    if (Config().CleaningPoints.empty())
        throw std::runtime_error("The bed '" + Config().ID +
                                 "' needs a cleaning point, or it would stay dirty for ever");

    PopUp(*Instantiate(*this, Config().TemplateLink, Pose{Config().Position, Config().Rotation}));
    CreateCleaningPoints();
    CreateLamps();

    // Each bed adds one place; OnDispose takes it back.
    _prisoners->MaxPrisonersCount.Set(_prisoners->MaxPrisonersCount.Value() + 1);
    // Comes last because entering a state uses the points and the lamps made above.
    SetState(_saves->GetCellPlaceState(Config().ID).CleaningRequired ? CleaningRequired : Available);
}

void CellPlaceEntity::CreateCleaningPoints()
{
    for (const CleaningPointConfig& point : Config().CleaningPoints) {
        // All points get the same counter, which this class itself only reads, in OnPointCleaned.
        _cleaningPoints.emplace_back(AddDisposable(
            Make<CleaningPointEntity>([this] { OnPointCleaned(); }, _activeCleaningPoints, _info.ZoneID, point)));
    }
}

void CellPlaceEntity::CreateLamps()
{
    for (const CellPlaceLampIndicatorConfig& config : Config().LampIndicators) {
        CellPlaceLampIndicatorView& lamp = *Instantiate<CellPlaceLampIndicatorView>(
            *this, config.TemplateLink, Pose{config.Position, config.Rotation});
        // Tied to the lamp, so the handler doesn't outlive the reference it captures.
        _prisoners->OnPrisonerStartMoveToOccupiable.SubscribeTo(Config().ID, lamp,
                                                                [&lamp] { lamp.NotifyPrisonerStartedMoving(); });
        _lamps.emplace_back(lamp);
    }
}

void CellPlaceEntity::SetState(CellPlaceStateType state)
{
    // Replacing the owner ends what the previous state listened to. It has to happen before the
    // Enter methods, which subscribe on the new one.
    _state = Make<BaseDisposable>();
    _stateType = state;
    switch (state) {
    case Available: EnterAvailable(); break;
    case Occupied: EnterOccupied(); break;
    case CleaningRequired: EnterCleaningRequired(); break;
    }
    ShowAndSaveState();
}

void CellPlaceEntity::EnterAvailable()
{
    // Listens before the bed goes on offer, so that a prisoner who takes it straight away isn't
    // missed.
    _prisoners->OnPrisonerStartOccupiable.SubscribeTo(Config().ID, *_state, [this] { SetState(Occupied); });
    _places->NeedCleanCellsIds.Remove(Config().ID);
    _places->AvailableCellPlacesInfos.AddIfMissing(_info);
}

void CellPlaceEntity::EnterOccupied()
{
    _prisoners->OnPrisonerStopRestingInCell.SubscribeTo(Config().ID, *_state, [this] { SetState(CleaningRequired); });
    _places->AvailableCellPlacesInfos.Remove(_info);
}

void CellPlaceEntity::EnterCleaningRequired()
{
    // Nothing is subscribed in this state: the points report through the callback they were built
    // with.
    for (const Ref<CleaningPointEntity>& point : _cleaningPoints)
        point->Activate();
    _places->NeedCleanCellsIds.AddIfMissing(Config().ID);
}

void CellPlaceEntity::OnPointCleaned()
{
    // With three points, the calls that find 2 and 1 left do nothing, and the one that finds 0
    // frees the bed.
    if (_activeCleaningPoints == 0)
        SetState(Available);
}

void CellPlaceEntity::ShowAndSaveState()
{
    _placesStates.Set(Config().ID, _stateType);
    // Occupied is saved as not dirty, so the constructor brings such a bed back as available.
    _saves->SetCellPlaceState(Config().ID, {.CleaningRequired = _stateType == CleaningRequired});
    for (const Ref<CellPlaceLampIndicatorView>& lamp : _lamps)
        lamp->SetState(_stateType);
}

void CellPlaceEntity::OnDispose()
{
    // Clears both lists whatever the state was. The save is left alone, so a dirty bed is still
    // dirty when it is built again.
    _places->AvailableCellPlacesInfos.Remove(_info);
    _places->NeedCleanCellsIds.Remove(Config().ID);
    _placesStates.Remove(Config().ID);
    _prisoners->MaxPrisonersCount.Set(_prisoners->MaxPrisonersCount.Value() - 1);
    // Sent last, when the bed is already off the lists and out of the count.
    _prisoners->OnOccupiableWithdrawn.Notify(Config().ID);
}

} // namespace Game
