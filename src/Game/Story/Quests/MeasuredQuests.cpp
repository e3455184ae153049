/*
 * Measures quest progress from the state and signals of the game's services. Initialize checks
 * whether the goal is already met, since the player may have got there before the quest opened,
 * and subscribes to the signals that can bring it nearer. Handlers then either look at the current
 * state again or add to a running count, and the result goes out through the base's observable
 * values. Quests about one object share a base that looks up the target and filters upgrade events
 * by its id.
 */
#include "Game/Story/Quests/MeasuredQuests.h"

#include "Game/Data/Map/CellConfig.h"
#include "Game/Data/Saved/ToolSaveData.h"
#include "Game/Data/Values/QuestCostData.h"
#include "Game/Economy/Inventory/CostHistoryService.h"
#include "Game/Economy/Inventory/InventoryService.h"
#include "Game/Prison/Prisoners/PrisonerCreatorService.h"
#include "Game/Prison/Rooms/Cells/CellEntity.h"
#include "Game/Prison/Rooms/PlacesProperties.h"
#include "Game/Prison/Workers/CleaningPointClaimService.h"
#include "Game/Prison/Zones/InventoryItemFinderService.h"
#include "Game/Services/Saves/GlobalSaveService.h"
#include "Game/Services/Timers/GameTimer.h"
#include "Game/Services/Timers/TimerService.h"
#include "Game/World/Gear/HammerService.h"
#include "Game/World/Levels/ConfigSearchService.h"
#include "Game/World/Levels/EntitySearchService.h"
#include "Game/World/Stages/CurrencyReceiverConditionHelper.h"
#include "Game/World/Stages/StagesControllerEntity.h"
#include "Game/World/Stages/UpgradesService.h"
#include "Lumeno/Lumeno.h"

namespace Game {

// The lookup uses the injected `_targets`, so that field must stay declared above `_target`. The
// entity id is kept as a reference into the config, which therefore has to outlive the quest.
QuestWithTarget::QuestWithTarget(const QuestConfigWithTargetBase& config)
    : _entityId(config.Target.EntityId),
      _target(_targets->GetConfig(config.Target)),
      _positionSelect(config.PositionSelect)
{
}

void QuestWithTarget::OnTargetUpgraded(std::function<void()> handler)
{
    _upgrades->OnUpgraded().Subscribe(*this, [this, handler](const std::string& id) {
        if (id == _entityId)
            handler();
    });
}

int QuestWithTarget::StageIndex() const
{
    return _upgrades->GetStageIndex(_entityId);
}

void QuestWithTarget::ShowCost(std::shared_ptr<CostTracker> tracker)
{
    _customData.Set(std::make_shared<QuestCostData>(_costs->CreateQuestCostData(tracker)));
}

void AwaitUpgradeTimerQuest::Initialize()
{
    if (TryComplete())
        return;

    const auto timer = _timers->GetCreatedTimer(_entityId);
    _customData.Set(std::make_shared<QuestTimerData>(timer));
    timer->OnCompleted().Subscribe(*this, [this] { TryComplete(); });
    // A building that is finished early takes its timer away.
    OnTargetUpgraded([this] { TryComplete(); });
}

bool AwaitUpgradeTimerQuest::TryComplete()
{
    // A missing timer counts as finished, and is tested first so that GetCreatedTimer is only
    // asked for one that exists.
    if (!_timers->IsTimerExists(_entityId) || _timers->GetCreatedTimer(_entityId)->IsCompleted())
        _isCompleted.Set(true);
    return _isCompleted.Value();
}

void CleanCellQuest::Initialize()
{
    if (_target.WrongLevel)
        return;

    SetMaxValue(static_cast<float>(FirstPlace().CleaningPoints.size()));
    const auto* cell = _entities->GetEntityOrNull<CellEntity>(_config.Target);
    if (!cell)
        return;

    _zoneId = cell->ZoneId();
    // A zone that ends takes its dirt with it, and that is nobody's merit.
    const Ref<MapEntity> zone = _entities->GetEntity<MapEntity>(TargetType::Zone, *_zoneId);
    _cleaningPoints->OnPointDeactivated().Subscribe(*this, [this, zone](const std::string& zoneId) {
        if (zone && zoneId == _zoneId)
            SetProgress(_currentValue.Value() + 1);
    });
    CompleteIfBedIsClean();
}

/// Else he would stand at a clean bed, with no hint that it takes another guest to make it dirty.
void CleanCellQuest::CompleteIfBedIsClean()
{
    const auto isTheBed = [this](const CellPlaceInfo& bed) { return bed.Config->ID == FirstPlace().ID; };
    const ObservableList<CellPlaceInfo>& freeBeds = _places->AvailableCellPlacesInfos;

    // A bed that is free from the start proves nothing until a prisoner has been released.
    // Otherwise the quest waits for this very bed to join the free ones, and then completes
    // whatever the count.
    if (_prisoners->PrisonersReleased() > 0 && std::ranges::any_of(freeBeds, isTheBed))
        ForceComplete();
    else
        freeBeds.OnAdd().SubscribeOnce(*this, isTheBed, [this](const CellPlaceInfo&) { ForceComplete(); });
}

Vector3 CleanCellQuest::TargetPosition() const
{
    // Comes first, because on another level the cleaning service may be lacking.
    if (_target.WrongLevel)
        return _target.Position;

    for (const CleaningPointConfig& point : FirstPlace().CleaningPoints) {
        // While `_zoneId` is empty, before Initialize has found the cell, no spot is asked about
        // and the bed is the answer.
        if (_zoneId && _cleaningPoints->IsPointActive(*_zoneId, point))
            return point.InteractionPosition;
    }
    return FirstPlace().Position;
}

const CellPlaceConfig& CleanCellQuest::FirstPlace() const
{
    const auto* cell = _target.ConfigOrNull<CellConfig>();
    // Stage 1 is the second entry, so a cell with a single stage throws, as does a target that is
    // no cell.
    if (!cell || cell->CellStages.size() < 2 || cell->CellStages[1].CellPlaces.empty())
        throw std::invalid_argument("A cleaning quest needs a cell with a bed at stage 1, but has " +
                                    _config.Target.ToString() + ".");
    return cell->CellStages[1].CellPlaces.front();
}

void CollectResourcesQuest::Initialize()
{
    if (TryComplete())
        return;

    const auto tracker = _upgrades->GetCostTracker(_entityId);
    OnTargetUpgraded([this] { TryComplete(); });
    tracker->Left().OnCostChanged().Subscribe(*this, [this] { TryComplete(); });
    ShowCost(tracker);
}

bool CollectResourcesQuest::TryComplete()
{
    // Paying in full is enough, even before the stage changes. The stage is tested first, so a
    // level already reached needs no cost tracker.
    if (StageIndex() >= _config.TargetLevel || _upgrades->GetCostTracker(_entityId)->Left().IsZero())
        _isCompleted.Set(true);
    return _isCompleted.Value();
}

ReceiveItemQuestBase::ReceiveItemQuestBase(std::string itemId, int amount) : _itemId(std::move(itemId))
{
    SetMaxValue(static_cast<float>(amount));
}

void ReceiveItemQuestBase::Initialize()
{
    // The balance is read once as a start, and after that only gains count: with 4 held and 10
    // wanted, gaining 3 makes 7, spending 5 leaves 7, and gaining 3 more makes 10.
    SetProgress(static_cast<float>(_inventory->GetBalance(_itemId)));
    if (_isCompleted.Value())
        return;

    _inventory->OnBalanceChanged().Subscribe(*this, [this](const InventoryChangeInfo& change) {
        if (change.ItemId == _itemId && change.Change > 0)
            SetProgress(_currentValue.Value() + static_cast<float>(change.Change));
    });
}

Vector3 ReceiveInventoryItemQuest::TargetPosition() const
{
    return _finder->GetWorldPositionByItemID(_itemId);
}

Vector3 ReceiveInventoryItemWithTargetQuest::TargetPosition() const
{
    return _configs->GetConfig(_config.Target).GetPosition(_config.PositionSelect);
}

void UpgradeRoomQuest::Initialize()
{
    // Must be set before UpdateProgress, which counts from it.
    _startIndex = StageIndex();
    // From stage 1 to a target of 3 the maximum is 2, and stage 2 shows as 1. The floor of 1 keeps
    // the maximum above zero when the target is already reached.
    SetMaxValue(static_cast<float>(std::max(_config.TargetLevel - _startIndex, 1)));
    UpdateProgress();
    if (_isCompleted.Value())
        return;

    OnTargetUpgraded([this] { UpdateProgress(); });
    if (_target.WrongLevel || !TryShowBlock())
        ShowPrice();
}

void UpgradeRoomQuest::UpdateProgress()
{
    if (StageIndex() >= _config.TargetLevel)
        ForceComplete();
    else
        _currentValue.Set(static_cast<float>(StageIndex() - _startIndex));
}

bool UpgradeRoomQuest::TryShowBlock()
{
    // Without a room, a condition or a block, the caller shows the price at once. With a block,
    // the message stands until the first change to unblocked, and the price follows then.
    const MapEntity* room = _entities->GetEntityOrNull(_config.Target);
    const CurrencyReceiverConditionHelper* condition = room ? room->Stages().ConditionHelperOrNull() : nullptr;
    if (!condition || !condition->ReceivingBlocked().Value())
        return false;

    _customData.Set(std::make_shared<QuestMessageData>(Lumeno::getLocalizedString("quest_clear_area")));
    condition->ReceivingBlocked().Changes().SubscribeOnce(
        *this, [](bool isBlocked) { return !isBlocked; }, [this](bool) { ShowPrice(); });
    return true;
}

void UpgradeRoomQuest::ShowPrice()
{
    const auto tracker = _upgrades->GetCostTracker(_entityId);
    // Once all is paid there is no cost to show, but the quest stays open: only the stage
    // completes it.
    if (tracker->Left().IsZero()) {
        _customData.Set(nullptr);
        return;
    }

    ShowCost(tracker);
    tracker->Left().OnCostChanged().Subscribe(*this, [this, tracker] {
        if (tracker->Left().IsZero())
            _customData.Set(nullptr);
    });
}

void UpgradeToolQuest::Initialize()
{
    TryComplete();
    _hammer->OnHammerLevelUpdated().Subscribe(*this, [this] { TryComplete(); });
}

std::string UpgradeToolQuest::DescriptionTextOverride() const
{
    // The first hammer is bought, not improved: its title names no level.
    if (_config.TargetLevel < 2)
        return Lumeno::getLocalizedString(_config.TitleText);
    return Lumeno::getLocalizedString(_config.TitleText, std::to_string(_config.TargetLevel));
}

void UpgradeToolQuest::TryComplete()
{
    // Reads the saved level, not the event, so the same check serves at the start and after each
    // improvement. A hammer past the target counts too: level 5 meets a target of 3.
    if (_saves->ToolSaveData().HammerLevel >= _config.TargetLevel)
        ForceComplete();
}

} // namespace Game
