/*
 * Runs a station from its building site to endless production. Build makes the view, the stages
 * and the helpers, then tries to unlock; while something is lacking, one set of subscriptions to
 * upgrades and rescues leads back to TryUnlockStation. UnlockStation makes the store, the pile,
 * the tooltips and the worker once, and starts a coroutine that turns input into output batch by
 * batch. A store that exists marks the station as unlocked, and a building effect that is still
 * held keeps it locked.
 */
#include "Game/Prison/Production/ProductionStationEntity.h"

#include "Engine/Core/Waits.h"
#include "Game/Base/Lookup.h"
#include "Game/Data/Sections/ProductionStationsContent.h"
#include "Game/Keys/Sounds.h"
#include "Game/Prison/Production/Accumulators/IAccumulatorEntity.h"
#include "Game/Prison/Production/ProductionStationCreator.h"
#include "Game/Prison/Production/ProductionStationView.h"
#include "Game/Prison/Production/Tooltips/StationTooltips.h"
#include "Game/Prison/Workers/ProductionWorkerEntity.h"
#include "Game/Prison/Workers/RequirementNotMetWorkerPresenter.h"
#include "Game/Prison/Workers/RescuableWorkerEntity.h"
#include "Game/ResourceMap/Shared_VFX/ProductionStationUpgrade.h"
#include "Game/Services/Audio/IAudioService.h"
#include "Game/Services/Audio/StartIdleFinishComplexSound.h"
#include "Game/Services/Effects/FXService.h"
#include "Game/Services/Screens/SetShown.h"
#include "Game/World/Drops/StackOfMoneyEntity.h"
#include "Game/World/Levels/EntitySearchService.h"
#include "Game/World/Player/PlayerTriggerable.h"
#include "Game/World/Stages/BuildingWork.h"
#include "Game/World/Stages/InteractionTooltipZoneEntity.h"
#include "Game/World/Stages/KeyUpgradeController.h"
#include "Game/World/Stages/KeyUpgradePresenter.h"
#include "Game/World/Stages/UpgradesService.h"
#include "Lumeno/Lumeno.h"

namespace Game {

namespace {

constexpr int SiteStage = 0;
constexpr int MachineStage = 1;

} // namespace

// The creator and the resource list read _content, which is looked up in the injected
// _stationsContent, so the header must keep declaring these members in this order. The list starts
// with the output alone; the input may join it at the unlock.
ProductionStationEntity::ProductionStationEntity(const ProductionStationConfig& config)
    : StagedEntity(TargetType::ProductionStation, config.ID),
      _config(config),
      _content(GetEntry(_stationsContent->Stations, config.ID, "ProductionStations.Stations")),
      _creator(ProductionStationCreator::For(config, _content)),
      _stationResources{_content.OutputItemId}
{
}

// Defined here, where the creator's type is complete, as its unique_ptr needs that to destroy it.
ProductionStationEntity::~ProductionStationEntity() = default;

void ProductionStationEntity::Build()
{
    // The helpers come before the view and the stages: the tooltip callbacks use the requirement
    // presenter, and CreateStage calls the tooltip trigger.
    _keyUpgradePresenter = Make<Game::KeyUpgradePresenter>();
    _workerRequiredPresenter = Make<RequirementNotMetWorkerPresenter>();
    _tooltipTrigger = Make<TooltipTrigger>();
    _constructionSound = Make<StartIdleFinishComplexSound>(Sounds::ConstructionStart, Sounds::ConstructionIdle,
                                                           Sounds::ConstructionFinish);

    CreateView<ProductionStationView>(_config.TemplateLink, {_config.Position, _config.Rotation});
    _tooltipTrigger->Initialize(
        RootObject().GetComponentInChildren<PlayerTriggerable>(), [this] { ShowStationTooltips(); },
        [this] { HideStationTooltips(); });
    CreateStages({.stages = _config.Stages, .currencyReceiverPlace = _config.CurrencyReceiverPlace});
    _tooltipTrigger->AddRuleShowOnlyWhenUnlocked(Stages(), true);

    CreateKeyUpgradeZone();
    FollowBuildingWork(
        *this, Stages().KeyUpgrade(), [this] { StartBuildingAnimation(); },
        [this] { FinishBuildingAnimationAsync().Forget(); });
    // The station's own worker must exist before the first try, since CanUnlock takes an empty
    // _rescuableWorker to mean that none is needed and would open the station too early.
    _rescuableWorker = _creator->TryCreateRescuableWorker();
    TryUnlockStation();
}

IAccumulatorEntity* ProductionStationEntity::AccumulatorEntity() const
{
    return _accumulator.Get();
}

int ProductionStationEntity::ItemStackCount() const
{
    return _itemStack ? _itemStack->TotalValue() : 0;
}

std::vector<Ref<SceneObject>> ProductionStationEntity::AllViews() const
{
    std::vector<Ref<SceneObject>> views;
    for (const auto& [index, stage] : BuiltStages())
        views.push_back(stage->View());
    return views;
}

KeyUpgradePresenter& ProductionStationEntity::KeyUpgradePresenter() const
{
    return *_keyUpgradePresenter;
}

TooltipTrigger& ProductionStationEntity::KeyUpgradeTooltipTrigger() const
{
    return _keyUpgradeZone->TooltipTrigger();
}

Owned<StageEntity> ProductionStationEntity::CreateStage(int stageIndex, SceneObject& view)
{
    auto stage = Make<StageEntity>(view);
    if (stageIndex == SiteStage)
        _site = view.GetComponent<ProductionStationStage0View>();
    if (stageIndex != MachineStage)
        return stage;

    _machine = view.GetComponent<ProductionStationStage1View>();
    // The list is read anew at each request, because the machine can be built while a worker still
    // waits for rescue, and UnlockStation may add the input id only after that.
    _machine->BuildView({[this] { return _stationResources; }}, _content.CraftTime);
    if (const ProductionStationStageConfig& config = _config.Stages[stageIndex]; config.SpawnVfxOnUpgrade) {
        const Ref<DisposableFX> effect =
            _fx->ShowFX(ResourceMap::Shared_VFX::ProductionStationUpgrade, config.Position, config.SpawnVfxRotation);
        effect->EndWith(*this);
    }
    _tooltipTrigger->ForceTooltipReshow();
    return stage;
}

void ProductionStationEntity::CreateKeyUpgradeZone()
{
    _keyUpgradeZone = Make<InteractionTooltipZoneEntity>(
        _config.InteractionTooltipZone,
        [this] { _keyUpgradePresenter->ShowTooltipDefault(Stages(), _config.Position); },
        [this] { _keyUpgradePresenter->CloseTooltip(); });
    _keyUpgradeZone->TooltipTrigger().AddRuleShowOnlyWhenUnlocked(Stages(), false);
}

void ProductionStationEntity::StartBuildingAnimation()
{
    // A repeated start stops here; it would otherwise play the sound again and replace the running
    // effect.
    if (std::exchange(_isUnderConstruction, true))
        return;
    // Without a spawn point on the site there is only the sound. _buildingEffect then stays empty,
    // and CanUnlock has no closing animation to wait for.
    if (_site && _site->HasBuildingView()) {
        const Pose place = _site->BuildingVfxSpawnPoint().GetPose();
        const BuildingProcessVfxConfig& effect = _config.BuildingProcessVfx;
        _buildingEffect =
            _fx->ShowFXWithCustomLifetime(effect.VfxTemplate, place.position, place.rotation, effect.Scale);
    }
    _constructionSound->Play(_config.Position);
}

Task<> ProductionStationEntity::FinishBuildingAnimationAsync()
{
    constexpr NameHash IsBuildingCompleted("IsBuildingCompleted");

    if (!std::exchange(_isUnderConstruction, false))
        co_return;
    _constructionSound->Stop(_config.Position);
    if (!_buildingEffect)
        co_return;
    const Task<> takenDown =
        _buildingEffect->DisposeWithAnimationAsync(IsBuildingCompleted, REVERSE_ANIMATION_DURATION, Token());
    co_await takenDown;
    // CanUnlock refuses while the effect is held, so it must be let go before the new try. An
    // upgrade or rescue reported during the animation was turned down for that reason, and this
    // try makes up for it.
    _buildingEffect.Reset();
    TryUnlockStation();
}

bool ProductionStationEntity::CanUnlock() const
{
    const RescuableWorkerEntity* outer = OuterWorkerOrNull();
    // An empty id means that no outer worker is needed, but one who is named and not found yet
    // counts as not rescued.
    const bool isOuterRescued = _config.OuterRescuableWorkerId.empty() || (outer && outer->IsRescued());
    const bool isOwnRescued = !_rescuableWorker || _rescuableWorker->IsRescued();
    return _upgrades->IsUnlocked(Id()) && isOwnRescued && isOuterRescued && !_buildingEffect;
}

RescuableWorkerEntity* ProductionStationEntity::OuterWorkerOrNull() const
{
    return _entitySearch->GetEntityOrNull<RescuableWorkerEntity>(TargetType::RescuableWorker,
                                                                 _config.OuterRescuableWorkerId);
}

void ProductionStationEntity::TryUnlockStation()
{
    // Each awaited event leads here. The first failed try makes the subscriptions and later ones
    // keep them, so no event is listened to twice.
    if (CanUnlock()) {
        _unlockSubscriptions.Reset();
        UnlockStation();
    } else if (!_unlockSubscriptions) {
        SubscribeOnEvents();
    }
}

void ProductionStationEntity::SubscribeOnEvents()
{
    _unlockSubscriptions = Make<BaseDisposable>();
    _upgrades->OnUpgraded().Subscribe(*_unlockSubscriptions, [this](const auto&...) { TryUnlockStation(); });
    if (_rescuableWorker)
        WaitForRescue(*_rescuableWorker);

    if (const RescuableWorkerEntity* outer = OuterWorkerOrNull()) {
        WaitForRescue(*outer);
    } else if (!_config.OuterRescuableWorkerId.empty()) {
        // His zone may be built after ours.
        _entitySearch->OnEntityRegistered().Subscribe(*_unlockSubscriptions, [this](const Ref<MapEntity>& entity) {
            // The search by id is repeated for each newcomer, so other entities that register
            // meanwhile are passed over.
            if (entity.Get() == OuterWorkerOrNull())
                WaitForRescue(*OuterWorkerOrNull());
        });
    }
}

void ProductionStationEntity::WaitForRescue(const RescuableWorkerEntity& worker)
{
    worker.StatusChanged().Subscribe(*_unlockSubscriptions, [this] { TryUnlockStation(); });
}

void ProductionStationEntity::UnlockStation()
{
    // EnsureUnlocked can open the station while the subscriptions still wait. Without this check a
    // later event would make a second store and pile and start a second production loop.
    if (_accumulator)
        return;
    if (_unlockSubscriptions && Id() == WATER_TOWER_ID)
        Lumeno::trackEvent("water_tower_unlock");

    // The order matters: the capacity tooltip needs the pile, and the production worker needs both
    // the pile and the store.
    _itemStack = _creator->CreateItemStack();
    _accumulator = _creator->CreateAccumulator(_stationResources);
    if (_content.HasAccumulatorAnimation) {
        _accumulator->OnInteractionStateChanged().Subscribe(
            *this, [this](bool isInteracting) { HandleAccumulatorInteractionChanged(isInteracting); });
    }
    _capacityTooltip = _creator->CreateCapacityTooltip(*this, *_itemStack);
    _progressTooltip = _creator->CreateProgressTooltip(*this);
    _productionWorker =
        _creator->TryCreateProductionWorker(*_accumulator, *_itemStack, [this](const NameHash& parameter, bool value) {
            SetStationAnimatorBool(parameter, value);
        });

    // The loop uses the store, the pile and both tooltips without null checks, so it starts only
    // after they are made.
    InfiniteProduceAsync().Forget();
    // Whoever sees the bubbles is served. Until now, all around learned whom the station lacks.
    RootObject().GetComponentInChildren<PlayerTriggerable>().Object().SetActive(false);
    _tooltipTrigger->AddPlace(_accumulator->FeedingPlace());
    _tooltipTrigger->AddPlace(_itemStack->View().GetComponent<PlayerTriggerable>());
}

Task<> ProductionStationEntity::InfiniteProduceAsync()
{
    while (true) {
        // Input and space are polled once a frame. ShowWorking(false) has to be repeated in each
        // of these frames, since a machine posed from time moves its idle animation only when it
        // is called.
        while (!UpdateTooltipsAndReturnCanWork()) {
            ShowWorking(false);
            co_await NextFrame();
        }

        // Called once for a whole run of batches, so the work sound isn't started again for each
        // of them.
        ShowWorking(true);
        do {
            // At least a frame for each batch, however short the content makes it.
            float seconds = 0;
            do {
                // The time is shown before it grows, so a batch starts at 0. With a CraftTime of 1
                // and frames of 0.4 seconds it shows 0, 0.4 and 0.8, then ends at 1.2. The extra
                // 0.2 is dropped, as the next batch counts from 0 again.
                ShowBatchTime(seconds);
                co_await NextFrame();
                seconds += Clock::Delta();
            } while (seconds < _content.CraftTime);

            // In one frame, so that no kill finds the batch in both places, or in neither.
            _accumulator->RemoveItem(_content.InputItemsCount);
            _itemStack->CreateMoney(static_cast<float>(_content.OutputItemsCount), _config.ItemsSpawnPosition);
        } while (UpdateTooltipsAndReturnCanWork());
    }
}

bool ProductionStationEntity::UpdateTooltipsAndReturnCanWork()
{
    // Any room at all is enough to start. With a capacity of 10 and 3 goods a batch, a pile of 9
    // still gets its batch, while a pile of 10 stops the work.
    const bool hasSpace = _itemStack->TotalValue() < _content.OutputCapacity;
    const bool hasInput = _accumulator->InputItems() >= _content.InputItemsCount;
    _capacityTooltip->UpdateState(hasSpace);
    _progressTooltip->UpdateState(hasInput);
    return hasSpace && hasInput;
}

void ProductionStationEntity::ShowWorking(bool isWorking)
{
    _progressTooltip->UpdateProductionTime(0);
    if (!isWorking)
        _workSound.Reset();
    else if (_content.NeedWorkSound)
        _workSound = _audio->PlaySoundDisposable(_content.WorkSound, _config.Position);
    if (_machine)
        _machine->UpdateWorkAnimation(isWorking);
    // The rescued worker keeps pace with the machine; at rest, or without a machine view, his
    // speed is 1.
    if (_rescuableWorker)
        _rescuableWorker->SetWorking(isWorking, isWorking && _machine ? _machine->GetWorkingAnimationSpeed() : 1);
}

void ProductionStationEntity::ShowBatchTime(float seconds)
{
    _progressTooltip->UpdateProductionTime(seconds);
    if (_machine)
        _machine->UpdateCraftProgress(seconds);
}

void ProductionStationEntity::HandleAccumulatorInteractionChanged(bool isInteracting)
{
    if (_machine)
        _machine->UpdateInteractionAnimation(isInteracting);
    // The old sound is dropped in both cases, so it ends with the interaction and doesn't overlap
    // with the next one.
    _interactionSound.Reset();
    if (isInteracting && !_content.PlayerInteractionSound.empty())
        _interactionSound = _audio->PlaySoundDisposable(_content.PlayerInteractionSound);
}

void ProductionStationEntity::SetStationAnimatorBool(const NameHash& parameter, bool value)
{
    if (_machine)
        _machine->SetAnimatorBool(parameter, value);
}

void ProductionStationEntity::ShowStationTooltips()
{
    // Nothing is shown before the last stage. After that, a requirement to rescue the station's
    // own worker takes the place of all the other tooltips.
    if (!Stages().Index().IsLastStage())
        return;
    if (_workerRequiredPresenter->TryToShowRequirementTooltip(_rescuableWorker.Get(), _config.TooltipSpawnPosition))
        return;
    SetShown(_capacityTooltip, true);
    SetShown(_progressTooltip, true);
    if (_accumulator)
        _accumulator->ShowTooltips();
}

void ProductionStationEntity::HideStationTooltips()
{
    // Closes everything without asking what was open, because the station may unlock between the
    // show and the hide, and what is shown then changes.
    if (_workerRequiredPresenter)
        _workerRequiredPresenter->CloseTooltip();
    SetShown(_capacityTooltip, false);
    SetShown(_progressTooltip, false);
    if (_accumulator)
        _accumulator->HideTooltips();
}

} // namespace Game
