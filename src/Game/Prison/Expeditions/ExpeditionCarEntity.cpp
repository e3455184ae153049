#include "Game/Prison/Expeditions/ExpeditionCarEntity.h"

#include "Engine/Core/Waits.h"
#include "Engine/Scene/Template.h"
#include "Game/Data/Map/ExpeditionCarConfig.h"
#include "Game/Data/Sections/LevelsContent.h"
#include "Game/Economy/Widgets/Tooltips.h"
#include "Game/Keys/Sounds.h"
#include "Game/Prison/Expeditions/ExpeditionGlobalSaveService.h"
#include "Game/Prison/Expeditions/Popups/ExpeditionsEnterPopup.h"
#include "Game/ResourceMap/Shared_UI/ExpeditionsTooltipWithButtonTravel.h"
#include "Game/Services/Analytics/AnalyticsContextService.h"
#include "Game/Services/Audio/IAudioService.h"
#include "Game/Services/Screens/SetShown.h"
#include "Game/Services/Screens/UIRoots.h"
#include "Game/World/Player/ActionPointEntity.h"
#include "Game/World/Player/PlayerTriggerable.h"
#include "Lumeno/Lumeno.h"

namespace Game {

ExpeditionCarEntity::ExpeditionCarEntity(const ExpeditionCarConfig& config)
    : UpgradableEntity(TargetType::ExpeditionCar, config.ID), _config(config)
{
}

ExpeditionCarEntity::~ExpeditionCarEntity() = default;

void ExpeditionCarEntity::Build()
{
    _actionPoint = Make<ActionPointEntity>(_config.ActionPointConfig, [this] { ShowPopup(); });
    _view = Instantiate<ExpeditionCarView>(*this, _config.TemplateLink, Pose{_config.Position, _config.Rotation});
    _view->BuildView();
    CreateGoTooltip();
    CreateStagesController({.stages = _view->StageConfigs(),
                            .createStage = [this](int index) { SetStage(index); },
                            .disposeStage = [this](int index) { _view->HideStage(index); }});
    CreateTooltipTriggers();
    FollowBuildingWork(
        *this, Stages().KeyUpgrade(), [this] { StartConstruction(); }, [this] { _buildingEffects->TakeDown(); });
}

void ExpeditionCarEntity::CreateGoTooltip()
{
    _goTooltip = Instantiate<TooltipWithButtonAndMarker>(
        *this, ResourceMap::Shared_UI::ExpeditionsTooltipWithButtonTravel, _uiRoots->IngameOverlayTooltipObjectsRoot());
    _goTooltip->BuildView([this] { ShowPopup(); }, {_view->TooltipPosition().Position()});
}

void ExpeditionCarEntity::CreateTooltipTriggers()
{
    auto& surroundings = _view->Object().GetComponentInChildren<PlayerTriggerable>();
    _tooltipTrigger->Initialize(
        surroundings, [this] { SetShown(_goTooltip, Stages().Index().IsLastStage()); },
        [this] { SetShown(_goTooltip, false); });
    _tooltipTrigger->AddRuleShowOnlyWhenNoScreen();
    _tooltipTrigger->AddRuleShowOnlyWhenUnlocked(Stages(), true);
    surroundings.IsTriggeredByPlayer().Subscribe(*this, [this](bool) { _visit.Reset(); });

    _tooltipZone = Make<InteractionTooltipZoneEntity>(
        _config.InteractionTooltipZone,
        [this] { _keyUpgradePresenter->ShowTooltipDefault(Stages(), _view->BuildingTooltipSpawnPoint().Position()); },
        [this] { _keyUpgradePresenter->CloseTooltip(); });
    _tooltipZone->TooltipTrigger().AddRuleShowOnlyWhenNoScreen();
    _tooltipZone->TooltipTrigger().AddRuleShowOnlyWhenUnlocked(Stages(), false);
}

void ExpeditionCarEntity::StartConstruction()
{
    _view->StartBuilding();
    _buildingEffects->PutUp(_config.BuildingProcessVfx, {_view->BuildingVfxSpawnPoint()});
}

void ExpeditionCarEntity::SetStage(int index)
{
    _view->SetStageAsync(index).Forget();
    if (!Stages().Index().IsLastStage())
        return;
    EnableIndicationAsync().Forget();
    if (_expeditions->UnlockExpedition(_levelGroup->Id))
        Lumeno::trackEvent("expedition_unlock", _levelGroup->Id, _analyticsContext->Json());
}

Task<> ExpeditionCarEntity::EnableIndicationAsync()
{
    co_await Until([this] { return !_view->IsBuildingInProgress(); });
    if (!_idleSound)
        _idleSound = _audio->PlaySoundDisposable(Sounds::ExpeditionVehicleIdle, _config.Position);
    _actionPoint->Activate();
    _tooltipTrigger->ForceTooltipReshow();
}

void ExpeditionCarEntity::ShowPopup()
{
    // A popup that can't open at once waits no longer than he does.
    _visit = Make<BaseDisposable>();
    ExpeditionsEnterPopup::Open(*_ui, *_visit);
}

} // namespace Game
