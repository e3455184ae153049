/*
 * Builds a needs room from its config: a money pile, a view, stages and, where one is configured,
 * a worker to rescue. Each stage makes its own places, queues and shelves, and the room answers
 * questions about them by walking the stages built so far. The order in Build matters: both
 * tooltips take their rules from the stages, and the worker must exist before his tooltip reads
 * his position. Prisoners who start or finish in a room of this type switch the worker on and off.
 */
#include "Game/Prison/Rooms/Needs/NeedsRoomEntity.h"

#include "Game/Base/Lookup.h"
#include "Game/Data/Saved/ActivePrisonerData.h"
#include "Game/Data/Sections/NeedsRoomsContent.h"
#include "Game/Data/Sections/PrisonersContent.h"
#include "Game/Keys/InventoryItems.h"
#include "Game/Prison/Rooms/CameraViewChangerEntity.h"
#include "Game/Prison/Rooms/Needs/NeedsPlaceEntity.h"
#include "Game/Prison/Rooms/PayInBills.h"
#include "Game/Prison/Rooms/PrisonersProperties.h"
#include "Game/Prison/Rooms/Queues/QueueEntity.h"
#include "Game/Prison/Rooms/Supply/ShelfEntity.h"
#include "Game/Prison/Workers/RequirementNotMetWorkerPresenter.h"
#include "Game/Prison/Workers/RescuableWorkerEntity.h"
#include "Game/World/Drops/StackOfMoneyEntity.h"
#include "Game/World/Player/PlayerTriggerable.h"
#include "Game/World/Stages/CurrencyReceiverConditionHelper.h"
#include "Game/World/Stages/InteractionTooltipZoneEntity.h"
#include "Game/World/Stages/KeyUpgradeController.h"
#include "Game/World/Stages/KeyUpgradePresenter.h"
#include "Lumeno/Lumeno.h"

namespace Game {

namespace {

constexpr float RequirementTooltipHeight = 3;

// The cast is unchecked. It holds because CreateStage, which makes the room's stages, returns
// nothing but a NeedsRoomStageEntity.
const NeedsRoomStageEntity& AsRoomStage(const Owned<StageEntity>& stage)
{
    return static_cast<const NeedsRoomStageEntity&>(*stage);
}

} // namespace

NeedsRoomStageEntity::NeedsRoomStageEntity(SceneObject& view, const NeedsRoomConfig& room,
                                           const NeedsRoomStageConfig& config)
    : StageEntity(view), _config(config)
{
    for (const NeedsPlaceConfig& place : config.Places)
        AddDisposable(Make<NeedsPlaceEntity>(place));
    for (const QueueConfig& queue : config.Queues)
        AddDisposable(Make<QueueEntity>(room.ID, queue));
    // The first need of a shelf decides both how much one item provides and how it is carried. The
    // stage owns the shelves through AddDisposable, and _shelves only refers to them, for
    // HasItemsOnShelves.
    for (const ShelfConfig& shelf : config.Shelves) {
        const NeedsRoomType need = FirstNeedOf(shelf);
        const int provides = GetEntry(_content->AmountOfProvidesPerItem, need, "NeedsRooms.AmountOfProvidesPerItem");
        _shelves.emplace_back(
            AddDisposable(Spawn<ShelfEntity>(shelf, provides, _content->GetNeedsRoomByType(need).CarryingCarryType)));
    }
}

NeedsRoomEntity::NeedsRoomEntity(const NeedsRoomConfig& config)
    : StagedEntity(TargetType::NeedsRoom, config.ID), _config(config)
{
}

void NeedsRoomEntity::Build()
{
    _stackOfMoney = Spawn<StackOfMoneyEntity>(InventoryItems::Dollar, "needs_room", _config.StackOfMoneyConfig);
    AddDisposable(Make<CameraViewChangerEntity>(_config.CameraViewChanger));
    CreateView<StagedView>(_config.TemplateLink, {_config.Position, _config.Rotation});
    // The rubble is looked up when the condition asks for it, because CreateStage spawns it stage
    // by stage, after this helper is made.
    auto& condition = AddDisposable(Make<CurrencyReceiverConditionHelper>(
        Id(), _config.Position, CurrencyReceiverConditionHelper::ObstaclesOf(_config.NeedsRoomStageConfigs),
        [this](const std::string& id) { return _rubble.FindOrNull(id); }));
    CreateStages({.stages = _config.NeedsRoomStageConfigs,
                  .currencyReceiverPlace = _config.CurrencyReceiverPlace,
                  .conditionHelper = condition});
    SetUpKeyUpgrade();

    // A configured worker with an empty id counts as no worker.
    if (_config.RescuableWorker && !_config.RescuableWorker->ID.empty()) {
        CreateRescuableWorker(*_config.RescuableWorker);
        SetUpRequirementTooltip();
    }
}

// The index must lie within the configured stages, or at() throws. The rubble goes into the room's
// own _rubble and not into the stage, since the condition helper searches there.
Owned<StageEntity> NeedsRoomEntity::CreateStage(int stageIndex, SceneObject& view)
{
    const NeedsRoomStageConfig& config = _config.NeedsRoomStageConfigs.at(stageIndex);
    auto stage = Make<NeedsRoomStageEntity>(view, _config, config);
    _rubble.Spawn(config.DestructibleObjectConfigs);
    Celebrate(_config.Position);
    return stage;
}

// NeedsPlacesService takes the first free id of this list, so the order here decides which place
// fills first.
std::vector<std::string> NeedsRoomEntity::NeedsPlaceIds() const
{
    std::vector<std::string> ids;
    for (const auto& [index, stage] : BuiltStages())
        for (const NeedsPlaceConfig& place : AsRoomStage(stage).Config().Places)
            ids.push_back(place.ID);
    return ids;
}

bool NeedsRoomEntity::HasItemsOnShelves() const
{
    for (const auto& [index, stage] : BuiltStages())
        for (const Ref<ShelfEntity>& shelf : AsRoomStage(stage).Shelves())
            if (!shelf->IsEmpty())
                return true;
    return false;
}

// Both lookups come before the payment, so a prisoner who is not active, or has no price for this
// type, throws before any money appears.
void NeedsRoomEntity::SpawnMoneyFromPrisoner(const std::string& prisonerId)
{
    const auto idOf = [](const auto& prisoner) -> const std::string& { return prisoner->PrisonerID; };
    const auto& prisoner = GetEntry(_prisoners->ActivePrisoners.Items(), prisonerId, idOf, "The active prisoners");
    const auto& reward = GetEntry(_prisonersContent->GetPrisoner(*prisoner->Save).RewardForNeedsRooms,
                                  _config.NeedsRoomType, &PriceByNeedsContent::NeedsRoomType, "RewardForNeedsRooms");
    PayInBills(*_stackOfMoney, static_cast<float>(reward.Price), prisoner->Transform->Position() + Axis::Up);
}

TooltipTrigger& NeedsRoomEntity::KeyUpgradeTooltipTrigger() const
{
    return _tooltipZone->TooltipTrigger();
}

void NeedsRoomEntity::SetUpKeyUpgrade()
{
    // The zone's callbacks use the presenter, so it is made first.
    _keyUpgradePresenter = Make<Game::KeyUpgradePresenter>();
    _tooltipZone = Make<InteractionTooltipZoneEntity>(
        _config.InteractionTooltipZone,
        [this] { _keyUpgradePresenter->ShowTooltipDefault(Stages(), _config.Position); },
        [this] { _keyUpgradePresenter->CloseTooltip(); });
    _tooltipZone->TooltipTrigger().AddRuleShowOnlyWhenUnlocked(Stages(), false);

    FollowBuildingWork(
        *this, Stages().KeyUpgrade(), [this] { ShowBuildingEffect(); }, [this] { _buildingEffects->TakeDown(); });
}

void NeedsRoomEntity::ShowBuildingEffect()
{
    // At least one stage must be built, since the first entry is read without a check. That stage
    // alone is asked for the spawn point, and without one no effect is shown.
    const auto* stage = BuiltStages().begin()->second->View()->GetComponentOrNull<NeedsRoomStageView>();
    if (stage && stage->BuildingVfxSpawnPoint())
        _buildingEffects->PutUp(_config.BuildingProcessVfx, {stage->BuildingVfxSpawnPoint()});
}

void NeedsRoomEntity::CreateRescuableWorker(const RescuableWorkerConfig& config)
{
    _rescuableWorker = Spawn<RescuableWorkerEntity>(config);

    // Nobody counts the patients: the first to finish stops him.
    const auto setWorking = [this](bool isWorking) {
        // The outer call fixes the flag and returns the handler, so both signals share one filter.
        // Events for another type of room are ignored.
        return [this, isWorking](const auto& info) {
            if (info.NeedsRoomType == _config.NeedsRoomType)
                _rescuableWorker->SetWorking(isWorking, 1);
        };
    };
    _prisoners->OnStartUsingNeedsPlace().Subscribe(*_rescuableWorker, setWorking(true));
    _prisoners->OnFinishedUsingNeedsPlace().Subscribe(*_rescuableWorker, setWorking(false));

    // A worker who is rescued by now gets no subscription, so an earlier rescue is not tracked
    // again.
    if (_config.NeedsRoomType == NeedsRoomType::FirstAidStation && !_rescuableWorker->IsRescued()) {
        _rescuableWorker->StatusChanged().Subscribe(*this, [this] {
            if (_rescuableWorker->IsRescued())
                Lumeno::trackEvent("first_aid_unlock");
        });
    }
}

void NeedsRoomEntity::SetUpRequirementTooltip()
{
    // Without a PlayerTriggerable on the view there is nothing to trigger the tooltip, and the
    // room goes without it.
    auto* triggerable = RootObject().GetComponentOrNull<PlayerTriggerable>();
    if (!triggerable)
        return;
    // For a work position at height 0 the tooltip appears at height 3.
    const Vector3 position = _rescuableWorker->Config().WorkPosition + Axis::Up * RequirementTooltipHeight;
    auto& trigger = AddDisposable(Make<TooltipTrigger>());
    const Ref<RequirementNotMetWorkerPresenter> presenter = AddDisposable(Make<RequirementNotMetWorkerPresenter>());
    trigger.Initialize(
        *triggerable,
        [this, presenter, position] { presenter->TryToShowRequirementTooltip(_rescuableWorker.Get(), position); },
        [presenter] {
            // The trigger may still close after the presenter is gone.
            if (presenter)
                presenter->CloseTooltip();
        });
    trigger.AddRuleShowOnlyWhenLastStage(Stages());
}

} // namespace Game
