#include "Game/Prison/Prisoners/PrisonerEntity.h"

#include "Engine/Core/Timers.h"
#include "Engine/Scene/Template.h"
#include "Game/Data/Map/LevelConfig.h"
#include "Game/Data/Sections/CellsContent.h"
#include "Game/Data/Sections/PrisonersContent.h"
#include "Game/Keys/InventoryItems.h"
#include "Game/Prison/Prisoners/PrisonerAnimationEntity.h"
#include "Game/Prison/Prisoners/PrisonerIndicators.h"
#include "Game/Prison/Prisoners/PrisonerView.h"
#include "Game/Prison/Prisoners/PrisonersSaveEntity.h"
#include "Game/Prison/Prisoners/States/ArrivalStates.h"
#include "Game/Prison/Prisoners/States/CellStates.h"
#include "Game/Prison/Prisoners/States/NeedsStates.h"
#include "Game/Prison/Prisoners/StayEntities.h"
#include "Game/Prison/Rooms/Cells/CellEntity.h"
#include "Game/Prison/Rooms/NeedsRoomsService.h"
#include "Game/World/Levels/EntitySearchService.h"
#include "Game/World/Player/ItemCarryingEntity.h"
#include "Lumeno/Lumeno.h"

namespace Game {

namespace {

constexpr int NeedsPlaceSeconds = 8;
constexpr int MaxCarriedItems = 1;

} // namespace

PrisonerEntity::PrisonerEntity(std::string id, std::shared_ptr<PrisonerSaveData> save, bool isLoaded,
                               PrisonersSaveEntity& saves)
    : _saves(saves),
      _context(AddDisposable(Make<PrisonerContext>(
          std::move(id), save, _content->GetPrisoner(*save), isLoaded,
          [this](PrisonerStateType type, const PrisonerStateArgument& argument) { SetState(type, argument); })))
{
    const PrisonerView& view = CreateView();
    _context.ItemCarryingEntity = AddDisposable(Make<ItemCarryingEntity>(
        view.CarryingView(), MaxCarriedItems, ItemCarrierType::Prisoner, /*receiving*/ false, /*providing*/ true));
    AddDisposable(Make<PrisonerIndicationEntity>(_context));
    AddDisposable(Make<PrisonerAnimationEntity>(_context));
    _satisfaction = Make<SatisfactionEntity>(_context);
    AddDisposable(Make<PrisonerRestingEntity>(_context));
    _requirement = Make<RequirementEntity>(_context);
    StartPrisonerLogic();
}

PrisonerView& PrisonerEntity::CreateView()
{
    const PrisonerSaveData& save = *_context.Save;
    const PrisonerSkinContent& skin = _content->Skins.GetSkin(save.SkinID);
    const Vector3 position =
        _context.IsPrisonerLoaded ? Vector3(save.XPosition, 0, save.ZPosition) : _level->PrisonerSpawnPosition;
    PrisonerView& view =
        *Instantiate<PrisonerView>(*this, skin.TemplateLink, Pose{position, _level->PrisonerSpawnRotation});
    view.Object().SetName(_context.Id);
    _context.Transform = view.Object();
    view.BuildView(_context);
    return view;
}

void PrisonerEntity::StartPrisonerLogic()
{
    _context.IsLeavingPrison.Changes().Subscribe(
        *this, [this](bool) { _prisoners->ActivePrisoners.Remove(_context.ActivePrisonerData); });
    _context.IsInPrison.Changes().Subscribe(*this, [this](bool isInPrison) { OnIsInPrisonChanged(isInPrison); });
    _saves.OnWillSave().Subscribe(*this, [this] {
        if (_context.IsInPrison.Value())
            UpdateRecord();
    });
    _prisoners->OnOccupiableWithdrawn.SubscribeWithSkip(*this, [this](const std::string& placeId) {
        // Places are also withdrawn when the level is taken down. Then there is no next frame, and his record stays.
        if (Holds(placeId))
            After(*this, 0, [this, placeId] { OnPlaceLost(placeId); });
    });

    ActivePrisonerData& data = *_context.ActivePrisonerData;
    data.PrisonerID = _context.Id;
    data.Name =
        Lumeno::getLocalizedString(_context.Save->Name) + " " + Lumeno::getLocalizedString(_context.Save->Surname);
    data.Save = _context.Save;
    _prisoners->ActivePrisoners.Add(_context.ActivePrisonerData);

    if (_context.IsPrisonerLoaded)
        SetLastSavedState();
    else
        SetState(PrisonerStateType::MoveToRegistration);
}

void PrisonerEntity::SetState(PrisonerStateType type, const PrisonerStateArgument& argument)
{
    if (type == PrisonerStateType::MoveToCellPlace && _hasLostBed)
        return GiveUpLostBed();
    Owned<Fsm::BaseState> next = CreateState(type, argument);
    _state = type;
    _stateObject = std::move(next);
    _stateObject->Initialize();
}

Owned<Fsm::BaseState> PrisonerEntity::CreateState(PrisonerStateType type, const PrisonerStateArgument& argument)
{
    switch (type) {
    case PrisonerStateType::MoveToRegistration: return Make<MoveToRegistrationState>(_context);
    case PrisonerStateType::Registration: return Make<RegistrationState>(_context);
    case PrisonerStateType::MoveToCellPlace: return Make<MoveToCellPlaceState>(_context);
    case PrisonerStateType::RestingInCell: return Make<RestingInCellState>(_context);
    case PrisonerStateType::MoveToCellExit: return Make<MoveToCellExitState>(_context);
    case PrisonerStateType::WaitingForRelease: return Make<WaitingForReleaseState>(_context, _saves);
    case PrisonerStateType::MoveToExit: return Make<MoveToExitState>(_context);
    case PrisonerStateType::MoveToNeedsRoom:
        return Make<MoveToNeedsRoomState>(_context, _needsRooms->GetNeedsRoomID(_context.CurrentRequirement.Value()));
    case PrisonerStateType::UsingNeedsPlace:
        return Make<UsingNeedsPlaceState>(_context, NeedsPlaceSeconds, std::get<std::string>(argument));
    case PrisonerStateType::WaitingForSendToNeedsRoomFirstAidStationBeforeItAvailable:
        return Make<WaitingForSendToNeedsRoomFirstAidStationBeforeItAvailableState>(_context);
    default:
        throw std::logic_error(_context.Id + " can't enter the state " + std::to_string(static_cast<int>(type)) +
                               ", which only runs inside another.");
    }
}

void PrisonerEntity::SetLastSavedState()
{
    const PrisonerStateType saved = _context.Save->LastSavedState;
    // An older version wrote him once before he knew his way, and so without a position.
    const bool hasNoPosition = saved == PrisonerStateType::MoveToRegistration;

    _context.OccupiedCellPlace = GetSavedCell();
    if (!_context.OccupiedCellPlace) {
        if (hasNoPosition)
            _context.Transform->SetPosition(_level->PrisonerSpawnPosition);
        _saves.Remove(_context.Id);
        return SetState(PrisonerStateType::MoveToRegistration);
    }

    if (hasNoPosition)
        _context.Transform->SetPosition(_context.Bed().PrisonerInteractionPosition);
    _prisoners->OnPrisonerStartOccupiable.Notify(_context.Bed().ID);
    _prisoners->OnPrisonerStartMoveToOccupiable.Notify(_context.Bed().ID);
    _isBeingRestored = true;
    _context.IsInPrison.Set(true);

    const bool wasAboutANeed = saved == PrisonerStateType::MoveToNeedsRoom ||
                               saved == PrisonerStateType::WaitingForSendToNeedsRoomFirstAidStationBeforeItAvailable;
    const bool goesOn = saved == PrisonerStateType::RestingInCell || (wasAboutANeed && _context.HasRequirement());
    SetState(goesOn ? saved : PrisonerStateType::MoveToCellPlace);
}

std::optional<CellPlaceInfo> PrisonerEntity::GetSavedCell() const
{
    std::optional<CellPlaceInfo> another;
    for (const CellPlaceInfo& bed : _places->AvailableCellPlacesInfos) {
        if (bed.CellID != _context.Save->CellID)
            continue;
        if (bed.Config->ID == _context.Save->LastSavedStateTarget)
            return bed;
        if (!another && !_saves.IsBedOfAnyone(bed.Config->ID))
            another = bed;
    }
    return another;
}

void PrisonerEntity::OnIsInPrisonChanged(bool isInPrison)
{
    if (isInPrison) {
        if (!std::exchange(_isBeingRestored, false))
            PayForRegistration();
        _saves.Add(_context.Id, _context.Save);
        UpdateRecord();
    } else {
        _saves.Remove(_context.Id);
    }
}

void PrisonerEntity::PayForRegistration()
{
    const CellPlaceInfo& bed = _context.OccupiedCellPlace.value();
    const int lastRow = static_cast<int>(_cellsContent->PayByLevel.size()) - 1;
    const CellUpgradeConfig& row = _cellsContent->PayByLevel.at(std::max(0, std::min(bed.CellStageIndex - 1, lastRow)));
    const bool isPremium = _entities->GetEntity<CellEntity>(TargetType::Cell, bed.CellID).IsPremium();

    const Price reward{InventoryItems::Dollar, static_cast<float>(_context.Content.RewardRelease)};
    const Price price = reward * (isPremium ? row.PayMultiplierRv : row.PayMultiplier);
    if (price.value > 0)
        _prisoners->ReceivePrisonerReleaseRewardTrigger.Notify(price);
}

void PrisonerEntity::UpdateRecord()
{
    PrisonerSaveData& save = *_context.Save;
    save.Satisfaction = _context.Satisfaction.Value();
    save.RestingTimeLeft = _context.RestingTimeLeft.Value();
    save.CellID = _context.OccupiedCellPlace.value().CellID;
    save.RequirementType = _context.CurrentRequirement.Value();
}

bool PrisonerEntity::Holds(const std::string& placeId) const
{
    return placeId == _context.OccupiedQueuePlaceID || placeId == _context.OccupiedRegistrationPhotoCameraID ||
           (_context.IsInPrison.Value() && placeId == _context.Bed().ID);
}

void PrisonerEntity::OnPlaceLost(const std::string& placeId)
{
    if (placeId == _context.OccupiedQueuePlaceID) {
        _context.OccupiedQueuePlaceID.reset();
        _context.DestinationPosition.Set(std::nullopt);
        SetState(_state);
    } else if (placeId == _context.OccupiedRegistrationPhotoCameraID) {
        _context.OccupiedRegistrationPhotoCameraID.reset();
        _context.DestinationPosition.Set(std::nullopt);
        _context.TakingPhoto.Notify(false);
        SetState(PrisonerStateType::MoveToRegistration);
    } else if (Holds(placeId)) {
        // Who is elsewhere finds out when he wants to return.
        _hasLostBed = true;
        if (_state == PrisonerStateType::MoveToCellPlace || _state == PrisonerStateType::RestingInCell)
            GiveUpLostBed();
    }
}

void PrisonerEntity::GiveUpLostBed()
{
    _hasLostBed = false;
    _context.GetUp();
    _context.DestinationPosition.Set(std::nullopt);
    _context.CurrentIndicatorType.Set(PrisonerIndicatorType::None);
    _context.IsInPrison.Set(false);
    _context.OccupiedCellPlace.reset();
    SetState(PrisonerStateType::MoveToRegistration);
}

} // namespace Game
