/*
 * Runs a store that is filled by pumping: the action point's callback adds one unit at a time, and
 * its interacting state is passed on as the store's own. ShowStoredValue brings each new count to
 * both tooltips and blocks the action point when the store is full. Which tooltip is seen depends
 * on two flags, one set by ShowTooltips and HideTooltips and one by the player's entering and
 * leaving the pumping place.
 */
#include "Game/Prison/Production/Accumulators/TimeAccumulatorEntity.h"

#include "Engine/Scene/Template.h"
#include "Game/Data/Map/ProductionStationConfig.h"
#include "Game/Prison/Production/Accumulators/AccumulatorViews.h"
#include "Game/Prison/Production/Tooltips/PumpTooltips.h"
#include "Game/ResourceMap/Shared_Templates/TimeAccumulator.h"
#include "Game/ResourceMap/Shared_UI/ProductionPressureTooltip.h"
#include "Game/ResourceMap/Shared_UI/ProductionPumpTooltip.h"
#include "Game/Services/Screens/SetShown.h"
#include "Game/Services/Screens/UIRoots.h"
#include "Game/World/Player/ActionPointEntity.h"
#include "Game/World/Player/PlayerTriggerable.h"

namespace Game {

TimeAccumulatorEntity::TimeAccumulatorEntity(int inputCapacity, const std::string& outputItemId,
                                             const AccumulatorConfig& config,
                                             std::shared_ptr<const ActionPointInteractionAnimationData> animationData)
    : BaseAccumulatorEntity(config.ID, inputCapacity, "")
{
    // Checked before any view is made, since the optional is dereferenced below.
    if (!config.ActionPointConfig)
        throw std::runtime_error(fmt::format("The store '{}' is pumped, but has no action point", config.ID));

    // The tooltips come first, because the trigger that CreateView subscribes to switches them.
    CreateTooltips(inputCapacity, outputItemId, config);
    CreateView(config);

    _actionPoint = Make<ActionPointEntity>(
        *config.ActionPointConfig, [this] { AddItem(1); }, std::move(animationData));
    _actionPoint->IsInteracting().Changes().Subscribe(
        *this, [this](bool isInteracting) { _onInteractionStateChanged.Emit(isInteracting); });
    _actionPoint->Activate();
    // The saved count does not pass through ShowStoredValue at the start, so a store that was
    // saved full has to be blocked here.
    _actionPoint->SetInteractingBlocked(!CanAddItem());
}

void TimeAccumulatorEntity::CreateTooltips(int inputCapacity, const std::string& outputItemId,
                                           const AccumulatorConfig& config)
{
    _pumpTooltip = Instantiate<ProductionPumpTooltip>(*this, ResourceMap::Shared_UI::ProductionPumpTooltip,
                                                      _uiRoots->IngameOverlayTooltipObjectsRoot());
    _pumpTooltip->BuildView(inputCapacity, outputItemId, {config.Position});
    _pumpTooltip->UpdateProgress(InputItems(), true);

    _pressureTooltip = Instantiate<ItemsTooltip>(*this, ResourceMap::Shared_UI::ProductionPressureTooltip,
                                                 _uiRoots->IngameTooltipObjectsRoot());
    _pressureTooltip->BuildView({config.Position});
    _pressureTooltip->UpdateCurrentValue(InputItems());
}

void TimeAccumulatorEntity::CreateView(const AccumulatorConfig& config)
{
    const auto view = Instantiate<TimeAccumulatorView>(*this, ResourceMap::Shared_Templates::TimeAccumulator,
                                                       Pose{config.Position, config.Rotation});
    _pumpingPlace = view->Object().GetComponent<PlayerTriggerable>();
    _pumpingPlace->BuildView();
    _pumpingPlace->IsTriggeredByPlayer().Subscribe(*this, [this](bool isInside) {
        _isPlayerInside = isInside;
        UpdateTooltipsVisibility();
    });
}

void TimeAccumulatorEntity::ShowTooltips()
{
    _isStationVisible = true;
    UpdateTooltipsVisibility();
}

void TimeAccumulatorEntity::HideTooltips()
{
    _isStationVisible = false;
    UpdateTooltipsVisibility();
}

void TimeAccumulatorEntity::UpdateTooltipsVisibility()
{
    // At most one is shown: with the station visible, the pump tooltip for a player inside and the
    // pressure tooltip for one outside; with the station out of sight, neither.
    SetShown(_pumpTooltip, _isStationVisible && _isPlayerInside);
    SetShown(_pressureTooltip, _isStationVisible && !_isPlayerInside);
}

void TimeAccumulatorEntity::ShowStoredValue()
{
    _pumpTooltip->UpdateProgress(InputItems(), false);
    _pressureTooltip->UpdateCurrentValue(InputItems());
    // Units taken by the station free the pump again: at 10 of 10 it is blocked, at 9 it is not.
    _actionPoint->SetInteractingBlocked(!CanAddItem());
}

} // namespace Game
