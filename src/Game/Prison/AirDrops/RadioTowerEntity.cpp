/*
 * Builds the radio tower and switches it from a building site to a place for orders. At stage 0
 * its zone opens the default upgrade tooltip, and from stage 1 on the order tooltip. CreateStage
 * fetches the view of each new stage and calls InitializeOrder above stage 0, which sets up the
 * crate and the order subscription once. Order updates then drive the working animation and the
 * idle sound.
 */
#include "Game/Prison/AirDrops/RadioTowerEntity.h"

#include "Game/Keys/Sounds.h"
#include "Game/Prison/AirDrops/AirDropOrderService.h"
#include "Game/Prison/AirDrops/AirDropOrderTooltipPresenter.h"
#include "Game/Services/Audio/IAudioService.h"

namespace Game {

void RadioTowerEntity::Build()
{
    _constructionSound = Make<StartIdleFinishComplexSound>(Sounds::ConstructionStart, Sounds::ConstructionIdle,
                                                           Sounds::ConstructionFinish);
    CreateView<RadioTowerView>(_config.TemplateLink, {_config.Position, _config.Rotation});
    CreateStages({.stages = _config.Stages});

    // Comes after CreateStages, so a stage made in that call finds no zone yet, which is why
    // InitializeOrder checks for it.
    _tooltipZone = Make<InteractionTooltipZoneEntity>(
        _config.InteractionTooltipZone, [this] { ShowTooltip(); }, [this] { HideTooltip(); });
    _tooltipZone->TooltipTrigger().AddRuleShowOnlyWhenUnlocked(Stages(), true);
    FollowBuildingWork(
        *this, Stages().KeyUpgrade(), [this] { StartConstruction(); }, [this] { FinishConstruction(); });
}

Owned<StageEntity> RadioTowerEntity::CreateStage(int stageIndex, SceneObject& view)
{
    auto stage = Make<StageEntity>(view);
    _stageView = view.GetComponent<RadioTowerStageView>();
    if (stageIndex > 0)
        InitializeOrder();
    return stage;
}

void RadioTowerEntity::InitializeOrder()
{
    std::vector<std::string> rewards;
    for (const AirDropRewardContent& reward : _orders->GetAirDropRewards())
        rewards.push_back(reward.RewardId);
    _stageView->BuildView(std::move(rewards));

    _orderTooltip->BuildView(_config.Position);
    // The box doubles as the mark that this has run, so a further stage adds no second
    // subscription or crate.
    if (!_box) {
        _orders->OnOrderStateUpdated().Subscribe(*this, [this] { HandleOrderStateUpdated(); });
        _box = Make<RadioTowerBoxEntity>();
        _box->Initialize(_config.BoxPositionConfig);
    }
    // A new stage view knows nothing of an order that is already under way, so the state is
    // applied at once.
    HandleOrderStateUpdated();
    // Lets a player who already stands in the zone get the order tooltip in place of the upgrade
    // one.
    if (_tooltipZone)
        _tooltipZone->TooltipTrigger().ForceTooltipReshow();
}

void RadioTowerEntity::HandleOrderStateUpdated()
{
    const bool isWaiting = _orders->CurrentOrderState() == AirdropOrderStateType::Waiting;
    _stageView->SetWorkingState(isWaiting);
    if (!isWaiting)
        _idleSound.Reset();
    else if (!_idleSound)
        _idleSound = _audio->PlaySoundDisposable(Sounds::RadioTowerIdle, _config.Position);
}

void RadioTowerEntity::StartConstruction()
{
    _constructionSound->Play(_config.Position);
    _buildingEffects->PutUp(_config.BuildingProcessVfx, {_stageView->BuildingVfxSpawnPoint()});
}

void RadioTowerEntity::FinishConstruction()
{
    _constructionSound->Stop(_config.Position);
    _buildingEffects->TakeDown();
}

void RadioTowerEntity::ShowTooltip()
{
    if (Stages().Index().CurrentStageIndex() == 0)
        _presenter->ShowTooltipDefault(Stages(), _config.Position);
    else
        _orderTooltip->TriggerTooltipShow();
}

void RadioTowerEntity::HideTooltip()
{
    // Both are closed, as the stage may have changed since the tooltip was opened.
    _presenter->CloseTooltip();
    _orderTooltip->TriggerTooltipClose();
}

} // namespace Game
