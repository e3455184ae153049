#include "Game/Prison/Workshop/WorkshopEntity.h"

#include "Engine/Animation/Animator.h"
#include "Game/Keys/Sounds.h"
#include "Game/Prison/Workshop/WorkshopCraftService.h"
#include "Game/Prison/Workshop/WorkshopTooltip.h"
#include "Game/ResourceMap/Shared_UI/WorkshopTooltip.h"
#include "Game/Services/Audio/IAudioService.h"
#include "Game/Services/Features/FeaturesService.h"
#include "Game/Services/Screens/UIRoots.h"
#include "Game/World/Stages/BuildingWork.h"

namespace Game {

void WorkshopStageView::Init()
{
    Dispose();
    _crafts->OnCraftStarted().Subscribe(Disposables(), [this] { UpdateCraftAnimation(); });
    _crafts->OnCraftFinished().Subscribe(Disposables(), [this] { UpdateCraftAnimation(); });
    UpdateCraftAnimation();
}

void WorkshopStageView::UpdateCraftAnimation()
{
    SetCraftAnimation(!_crafts->GetAllRunningCrafts().empty());
}

void WorkshopStageView::SetCraftAnimation(bool isCrafting)
{
    _animator->SetBool("IsUnloadingCompleted", isCrafting);
}

void WorkshopEntity::Build()
{
    _view = CreateView<WorkshopView>(_config.TemplateLink, {_config.Position, _config.Rotation});
    CreateStages({.stages = _config.Stages});
    CreateInteractionTooltipZones();
    FollowBuildingWork(
        *this, Stages().KeyUpgrade(), [this] { StartConstruction(); }, [this] { FinishConstruction(); });
}

Owned<StageEntity> WorkshopEntity::CreateStage(int stageIndex, SceneObject& view)
{
    auto stage = Make<StageEntity>(view);
    view.GetComponent<WorkshopStageView>().Init();
    if (stageIndex == 1 && !_features->IsFeatureEnabled(FeatureType::Workshop))
        _features->EnableFeature(FeatureType::Workshop);
    return stage;
}

void WorkshopEntity::CreateInteractionTooltipZones()
{
    _keyUpgradeZone = Make<InteractionTooltipZoneEntity>(
        _config.KeyUpgradeInteractionTooltipZone,
        [this] { _presenter->ShowTooltipDefault(Stages(), _view->UiPositionKeyUpgrade()); },
        [this] { _presenter->CloseTooltip(); });
    _keyUpgradeZone->TooltipTrigger().AddRuleShowOnlyWhenUnlocked(Stages(), false);
    _keyUpgradeZone->TooltipTrigger().AddRuleShowOnlyWhenNoScreen();

    _craftZone = Make<InteractionTooltipZoneEntity>(
        _config.CraftInteractionTooltipZone, [this] { ShowCraftTooltip(); }, [this] { HideCraftTooltip(); });
    _craftZone->TooltipTrigger().AddRuleShowOnlyWhenLastStage(Stages());
    _craftZone->TooltipTrigger().AddRuleShowOnlyWhenNoScreen();
}

void WorkshopEntity::StartConstruction()
{
    BuiltStages().begin()->second->View()->GetComponent<WorkshopStageView>().SetCraftAnimation(true);
    _constructionSound = _audio->PlaySoundDisposable(Sounds::WorkshopCraftConstructionIdle, _config.Position);
}

void WorkshopEntity::FinishConstruction()
{
    _constructionSound.Reset();
    _audio->PlaySound(Sounds::WorkshopCraftConstructionFinish, _config.Position);
}

void WorkshopEntity::ShowCraftTooltip()
{
    if (_tooltip)
        _tooltip->Object().Destroy();
    _tooltip = Instantiate<WorkshopTooltip>(*this, ResourceMap::Shared_UI::WorkshopTooltip,
                                            _uiRoots->IngameOverlayTooltipObjectsRoot());
    _tooltip->BuildView(_view->UiPositionCraft());
}

void WorkshopEntity::HideCraftTooltip()
{
    if (const Ref<WorkshopTooltip> tooltip = std::exchange(_tooltip, {}))
        tooltip->Hide([tooltip] { tooltip->Object().Destroy(); });
}

} // namespace Game
