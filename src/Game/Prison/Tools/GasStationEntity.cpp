/*
 * Runs a gas station from the ring to the tank and on to the analytics. Standing on the ring
 * starts the filling, each completed action adds a portion through the gas service, and stepping
 * off stops it and reports the whole stay as one event. The service holds the amount, and its
 * changes come back through HandleGasChanged to switch the ring and redraw the tooltip. The
 * booster's start and end refresh the ring too, but by a path that asks for no ad.
 */
#include "Game/Prison/Tools/GasStationEntity.h"

#include "Engine/Animation/Animator.h"
#include "Engine/Scene/Template.h"
#include "Game/Data/Map/GasStationConfig.h"
#include "Game/Data/Map/LevelConfig.h"
#include "Game/Data/Sections/ToolsContent.h"
#include "Game/Economy/Ads/AdsManagerService.h"
#include "Game/Keys/AdsPlacements.h"
#include "Game/Prison/Tools/GasStationTooltip.h"
#include "Game/ResourceMap/Expedition_UI/GasSationTooltip.h"
#include "Game/Services/Analytics/AnalyticsContextService.h"
#include "Game/Services/Features/FeaturesService.h"
#include "Game/Services/Saves/ExpeditionSceneSaveService.h"
#include "Game/Services/Screens/UIRoots.h"
#include "Game/World/Gear/ExpeditionGasService.h"
#include "Game/World/Gear/FlamethrowerBoosterService.h"
#include "Game/World/Player/ActionPointEntity.h"
#include "Game/World/Player/PlayerTriggerable.h"
#include "Lumeno/Lumeno.h"

namespace Game {

void GasStationView::SetWorkingState(bool isWorking)
{
    constexpr NameHash IsWorking("IsWorking");
    _animator->SetBool(IsWorking, isWorking);
}

GasStationEntity::GasStationEntity(const GasStationConfig& config)
    : MapEntity(TargetType::GasStation, config.ID), _config(config)
{
}

GasStationEntity::~GasStationEntity() = default;

void GasStationEntity::Build()
{
    _view = Instantiate<GasStationView>(*this, _config.TemplateLink, Pose{_config.Position, _config.Rotation});
    // Needs the view, for its tooltip root and trigger, and must come before UpdateActionPoint,
    // which reads the tooltip's state.
    CreateTooltip();
    _actionPoint = Make<ActionPointEntity>(_config.ActionPointConfig, [this] { ActionPointActionCompleted(); });
    _actionPoint->IsInteracting().Changes().Subscribe(*this, [this](bool isWorking) { UpdateWorkingState(isWorking); });

    _gas->OnGasChanged().Subscribe(*this, [this] { HandleGasChanged(); });
    // The tank reads as full while the booster runs, and nobody is told of that as a change.
    _booster->OnBoosterStarted().Subscribe(*this, [this] { UpdateActionPoint(); });
    _booster->OnBoosterEnded().Subscribe(*this, [this] { UpdateActionPoint(); });
    // Sets the ring for the tank as it is now, since the subscriptions report only later changes.
    UpdateActionPoint();
}

bool GasStationEntity::CanShowTooltip() const
{
    return _features->IsFeatureEnabled(FeatureType::Flamethrower);
}

void GasStationEntity::CreateTooltip()
{
    _tooltip = Instantiate<GasStationTooltip>(*this, ResourceMap::Expedition_UI::GasSationTooltip,
                                              _uiRoots->IngameTooltipObjectsRoot());
    _tooltip->BuildView(static_cast<int>(_gas->GasMaxAmount()), {_view->TooltipRoot().Position()});
    _tooltip->HideImmediately();
    _tooltipTrigger->Initialize(
        _view->Object().GetComponentInChildren<PlayerTriggerable>(), [this] { SetTooltipShown(true); },
        [this] { SetTooltipShown(false); });
}

void GasStationEntity::SetTooltipShown(bool shown)
{
    if (!CanShowTooltip())
        return;
    if (shown) {
        // Changes are not drawn while the tooltip is hidden, so it has to catch up before it
        // appears.
        RedrawTooltip();
        _tooltip->OnShow();
    } else {
        _tooltip->OnHide();
    }
}

void GasStationEntity::RedrawTooltip()
{
    // Rounded up, so a last remainder still shows: 0.2 reads as 1, and 0 appears only for an empty
    // tank.
    _tooltip->UpdateProgress(static_cast<int>(std::ceil(_gas->GasAmount())));
}

bool GasStationEntity::IsTankFull() const
{
    // The amounts are floats, and a tank filled by portions may miss the maximum by a rounding
    // error.
    return Approximately(_gas->GasAmount(), _gas->GasMaxAmount());
}

void GasStationEntity::UpdateActionPoint()
{
    if (IsTankFull())
        _actionPoint->Deactivate();
    else
        _actionPoint->Activate();
    if (IsShown(_tooltip->GetAnimationState()))
        RedrawTooltip();
}

void GasStationEntity::HandleGasChanged()
{
    UpdateActionPoint();
    // Asked for only on a change of gas that leaves the tank full, not when the booster makes it
    // read as full.
    if (IsTankFull())
        _ads->ShowInterstitial(AdsPlacements::INTERSTITIAL_FLAMETHROWER_FULL);
}

void GasStationEntity::ActionPointActionCompleted()
{
    // Counted before the fill, so that a report sent while FillGas runs would already include this
    // portion.
    ++_fills;
    _gas->FillGas();
}

void GasStationEntity::UpdateWorkingState(bool isWorking)
{
    if (isWorking) {
        _gas->StartFilling();
    } else {
        _gas->StopFilling();
        // The exchange empties the counter as it hands it over, so the next stay starts from 0.
        SendAnalyticsForFilling(std::exchange(_fills, 0));
    }
    _view->SetWorkingState(isWorking);
}

void GasStationEntity::SendAnalyticsForFilling(int fills)
{
    // Stepping on and off without a completed portion sends no event and doesn't raise the refuel
    // count.
    if (fills == 0)
        return;
    _sceneSave->IncreaseRefuelCount();
    const float after = _gas->GasAmount();
    // The amount at the start isn't stored but worked back from the end: with portions of 20,
    // three fills and 70 now, it gives 70 - 60 = 10. The casts below then drop the fractions.
    const float before = after - _content->FlamethrowerContent.GasFillPerFill * static_cast<float>(fills);
    Lumeno::trackEvent("flame_refuel", static_cast<int64_t>(before), static_cast<int64_t>(after), _level->Id,
                       _analyticsContext->Json());
}

} // namespace Game
