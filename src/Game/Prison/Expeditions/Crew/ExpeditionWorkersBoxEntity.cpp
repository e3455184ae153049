/*
 * Puts the crew's box into the level once the crew's stand is unlocked, and ties its goods to what
 * the player sees. Build only waits for the unlocking; Appear makes the holder, view, tooltip and
 * action point. From then on each change of the goods comes back through the holder's signal and
 * redraws the rest. A call every frame drives the unloading and closes the player's visit for
 * analytics.
 */
#include "Game/Prison/Expeditions/Crew/ExpeditionWorkersBoxEntity.h"

#include "Engine/Core/Clock.h"
#include "Engine/Core/Timers.h"
#include "Engine/Scene/Template.h"
#include "Game/Data/Map/ExpeditionWorkersBoxConfig.h"
#include "Game/Data/Sections/ExpeditionsContent.h"
#include "Game/Keys/GroupWorkerIds.h"
#include "Game/Keys/Sounds.h"
#include "Game/Prison/Expeditions/Crew/ExpeditionWorkerLoad.h"
#include "Game/Prison/Workers/Crews/GroupWorkersService.h"
#include "Game/Prison/Workers/Crews/GroupWorkersServiceLocator.h"
#include "Game/ResourceMap/Expedition_UI/ExpeditionsTooltipResourcesBoxState.h"
#include "Game/ResourceMap/Shared_Templates/ExpeditionWorkersBox.h"
#include "Game/Services/Analytics/AnalyticsContextService.h"
#include "Game/Services/Audio/IAudioService.h"
#include "Game/Services/Screens/SetShown.h"
#include "Game/Services/Screens/UIRoots.h"
#include "Game/World/Player/ActionPointEntity.h"
#include "Game/World/Player/PlayerTriggerable.h"
#include "Lumeno/Lumeno.h"

namespace Game {

ExpeditionWorkersBoxEntity::ExpeditionWorkersBoxEntity(const ExpeditionWorkersBoxConfig& config)
    : MapEntity(TargetType::ExpeditionWorkersBox, config.ID), _config(config)
{
}

ExpeditionWorkersBoxEntity::~ExpeditionWorkersBoxEntity() = default;

void ExpeditionWorkersBoxEntity::Build()
{
    _crews->Resolve(GroupWorkerIds::Expedition).WhenVisualUnlocked(*this, [this] { Appear(); });
}

bool ExpeditionWorkersBoxEntity::IsBoxFilled() const
{
    // May be asked before the box appears, hence the check of the holder. More than the capacity
    // is possible, as an unloading worker is not cut off: with room for 40, 43 is full too.
    return _holder && _holder->ItemsCount() >= _content->ExpeditionBoxCapacity;
}

void ExpeditionWorkersBoxEntity::Appear()
{
    _view =
        Instantiate<ExpeditionWorkersBoxView>(*this, ResourceMap::Shared_Templates::ExpeditionWorkersBox,
                                              Pose{_config.TransformConfig.Position, _config.TransformConfig.Rotation});
    _holder = Make<ExpeditionWorkersBoxItemsHolder>(_view->CurrencyAnimationRoot());
    // Taken from the saved goods, so that a box which was already full does not announce itself
    // again on loading.
    _wasFull = IsBoxFilled();

    _tooltip = Instantiate<ExpeditionsTooltipResourcesBoxState>(
        *this, ResourceMap::Expedition_UI::ExpeditionsTooltipResourcesBoxState,
        _uiRoots->IngameOverlayTooltipObjectsRoot());
    _tooltip->BuildView({_view->TooltipRoot().Position()}, _content->ExpeditionBoxCapacity);
    const auto wantTooltip = [this](bool isWanted) {
        // The wish is kept even when the box is empty; ShowContents then brings up the tooltip as
        // soon as goods arrive.
        _isTooltipWanted = isWanted;
        SetShown(_tooltip, isWanted && _holder->HasItems());
    };
    // Both callbacks copy wantTooltip, a local that is gone when Appear returns.
    _tooltipTrigger->Initialize(
        _view->Object().GetComponentInChildren<PlayerTriggerable>(), [=] { wantTooltip(true); },
        [=] { wantTooltip(false); });
    _actionPoint = Make<ActionPointEntity>(_config.ActionPointConfig, [this] { HandleActionCompleted(); });
    // Called by hand, because the saved goods were loaded without a signal. It needs the tooltip
    // and the action point, so both are made above.
    ShowContents();

    _holder->OnAmountChanged().Subscribe(*this, [this] { HandleItemsAmountChanged(); });
    EveryFrame(*this, [this] {
        _holder->Update();
        ReportFinishedTakeOut();
    });
}

void ExpeditionWorkersBoxEntity::ShowContents()
{
    // This also runs inside HandleActionCompleted, through the holder's signal. Taking the last
    // goods thus switches the action point off during its own callback.
    if (_holder->HasItems())
        _actionPoint->Activate();
    else
        _actionPoint->Deactivate();
    _tooltip->ShowItems(_holder->CollectedItems());
    SetShown(_tooltip, _isTooltipWanted && _holder->HasItems());
    // 30 of 40 gives 0.75. An overfull box gives more than 1, which the view clamps, and the lower
    // bound of 1 prevents a division by zero.
    _view->SetFilledPercent(static_cast<float>(ItemsCount()) /
                            static_cast<float>(std::max(_content->ExpeditionBoxCapacity, 1)));
}

void ExpeditionWorkersBoxEntity::HandleItemsAmountChanged()
{
    ShowContents();
    // The new state is stored at every change, so only the step from not full to full gets past
    // this. With room for 40, going from 38 to 41 announces it and 41 to 43 does not; after a fall
    // to 39, reaching 40 announces it again.
    if (std::exchange(_wasFull, IsBoxFilled()) || !IsBoxFilled())
        return;
    _notification->ShowNotification();
    Lumeno::trackEvent("expedition_workers_box_full", _analyticsContext->Json());
}

void ExpeditionWorkersBoxEntity::HandleActionCompleted()
{
    // The first completion opens the visit and notes the amount before anything is taken; later
    // ones only add to it.
    if (!_takeOut)
        _takeOut = TakeOut{.before = ItemsCount()};
    _takeOut->received += _holder->GiveItems();
    // Renewed even when GiveItems gave nothing, so waiting for a portion does not split the visit.
    _takeOut->lastTime = Clock::GameTime();
    _audio->PlaySound(Sounds::PickUpDefault, _view->Object().Position());
}

void ExpeditionWorkersBoxEntity::ReportFinishedTakeOut()
{
    // The ring completes with the physics, which may pass several frames by.
    constexpr double LongestPause = 0.1;
    // If the last completion was at 12.00, a frame at 12.05 keeps the visit open and one at 12.11
    // reports it.
    if (!_takeOut || Clock::GameTime() - _takeOut->lastTime < LongestPause)
        return;
    Lumeno::trackEvent("expedition_workers_box_income", _takeOut->received, _takeOut->before,
                       _analyticsContext->Json());
    _takeOut.reset();
}

} // namespace Game
