/*
 * Builds a mine and runs its endless cycle of trips. The cart, the miner and the building stages
 * are created in turn, and then the zones for tooltips. The cycle starts when the last stage is
 * shown and the miner is rescued. From then on it waits until the cart is empty, sends it in,
 * waits for the timer and brings it back with ore. The tooltips follow the same state: they name a
 * missing miner, or offer to skip the trip.
 */
#include "Game/Prison/Production/Mine/MineEntity.h"

#include "Engine/Core/Waits.h"
#include "Engine/Records/TypeOf.h"
#include "Engine/Scene/Template.h"
#include "Game/Base/Lookup.h"
#include "Game/Data/Sections/MineContent.h"
#include "Game/Data/Sections/ProductionStationsContent.h"
#include "Game/Keys/AdsPlacements.h"
#include "Game/ResourceMap/Prison_Templates_Level/Level1ProductionStationsCopperMineConstructor.h"
#include "Game/ResourceMap/Shared_UI/KeyUpgradeTooltip.h"
#include "Game/Services/Analytics/AnalyticsContextService.h"
#include "Game/Services/Screens/UIRoots.h"
#include "Game/Services/Timers/GameTimer.h"
#include "Game/Services/Timers/TimerService.h"
#include "Game/World/Stages/KeyUpgradeTooltip.h"
#include "Game/World/Stages/KeyUpgradeTooltipData.h"
#include "Lumeno/Lumeno.h"

namespace Game {

void MineEntity::Build()
{
    if (!_config.Shelf || !_config.RescuableWorker)
        throw std::runtime_error("The mine '" + Id() + "' needs a Shelf for its cart, and a RescuableWorker");

    _view =
        Instantiate<MineView>(*this, ResourceMap::Prison_Templates_Level::Level1ProductionStationsCopperMineConstructor,
                              Pose{_config.Position, _config.Rotation});
    CreateCart();
    CreateWorker();
    CreateStages(*_view, _config.BuildingProcessVfx, [this](int stageIndex) { UpdateStageAsync(stageIndex).Forget(); });
    CreateTooltipZones();
}

void MineEntity::CreateCart()
{
    const std::string& input =
        GetEntry(_stationsContent->Stations, LinkedProductionStationId(), "ProductionStations.Stations").InputItemId;
    // The ore's type comes from the input item of the linked station, so that item's name must
    // also be a CarryType.
    const std::optional<CarryType> carryType = ParseEnum<CarryType>(input);
    if (!carryType)
        throw std::runtime_error("The station of the mine '" + Id() + "' takes '" + input + "', which is no CarryType");
    _cart = Make<MineCart>(_view->CartView(), *_config.Shelf, *carryType, _content->StonesInCart);
    _cart->Initialize();
}

void MineEntity::CreateWorker()
{
    _worker = Spawn<RescuableWorkerEntity>(*_config.RescuableWorker);
    // Tells a miner who was already free when the mine was built from one rescued later; only the
    // latter makes TryUnlock send its event.
    _wasWorkerRescuedAtStart = _worker->IsRescued();
    _worker->StatusChanged().Subscribe(*this, [this] { TryUnlock(); });
}

void MineEntity::CreateTooltipZones()
{
    _keyUpgradeZone = Make<InteractionTooltipZoneEntity>(
        _config.InteractionTooltipZone, [this] { ShowKeyUpgradeTooltip(); },
        [this] { KeyUpgradePresenter().CloseTooltip(); });
    // This zone passes false to the rule and the mine's own trigger passes true, so the two serve
    // opposite sides of the unlock.
    _keyUpgradeZone->TooltipTrigger().AddRuleShowOnlyWhenUnlocked(Stages(), false);

    _tooltipTrigger->Initialize(
        _view->Triggerable(), [this] { ShowMineTooltips(); }, [this] { HideMineTooltips(); });
    _tooltipTrigger->AddRuleShowOnlyWhenNoScreen();
    _tooltipTrigger->AddRuleShowOnlyWhenUnlocked(Stages(), true);
}

Task<> MineEntity::UpdateStageAsync(int stageIndex)
{
    co_await _view->SetStageAsync(stageIndex);
    // With 3 stages, indexes 0 and 1 stop here and index 2 goes on.
    if (stageIndex < Stages().Index().StageCount() - 1)
        co_return;
    _isLastStageShown = true;
    // Who has just finished it still stands here, and learns that it needs its miner.
    _tooltipTrigger->ForceTooltipReshow();
    TryUnlock();
}

// Called when the last stage is shown and when the miner's status changes, in whichever order they
// come. The flag makes sure that only one working loop is started.
void MineEntity::TryUnlock()
{
    if (_isUnlocked || !_isLastStageShown || !_worker->IsRescued())
        return;
    _isUnlocked = true;
    if (!_wasWorkerRescuedAtStart)
        Lumeno::trackEvent("mine_unlock", _analyticsContext->Json());
    _tooltipTrigger->ForceTooltipReshow();
    StartWorkingLoopAsync().Forget();
}

Task<> MineEntity::StartWorkingLoopAsync()
{
    while (true) {
        if (HasItems()) {
            // The cart still has ore, so this call does not refill it; it only lets the player at
            // what is left.
            _cart->SetWorkingStateAsync(false).Forget();
            co_await Until([this] { return !HasItems(); });
        }
        co_await MakeTripAsync();
    }
}

Task<> MineEntity::MakeTripAsync()
{
    // A timer that already exists under the mine's id belongs to a trip begun earlier, which goes
    // on instead of starting anew.
    _cartTimer = _timers->IsTimerExists(Id())
                     ? _timers->GetCreatedTimer(Id())
                     : _timers->CreateTimer(Id(), _content->MineWorkDuration, TimerMode::Offline);
    _worker->SetWorking(true, 1);
    // The cart sets off when the miner is halfway through his animation: after 1 second if that
    // lasts 2.
    co_await Seconds(_worker->WorkAnimationDuration() / 2);

    // Must come before the reshow, since ShowMineTooltips offers the skip only while the cart is
    // working.
    _cart->SetWorkingStateAsync(true).Forget();
    _tooltipTrigger->ForceTooltipReshow();
    co_await Until([this] { return _cartTimer->IsCompleted(); });

    // The timer goes and the ore comes in one frame, so that no kill finds both, or neither.
    _timers->RemoveTimer(Id());
    HideMineTooltips();
    _worker->SetWorking(false, 1);
    // Awaited, unlike the call above, so that the loop goes on only after the cart has rolled out.
    co_await _cart->SetWorkingStateAsync(false);
}

void MineEntity::ShowMineTooltips()
{
    // The hint about the miner goes first: when it is shown, no skip is offered.
    if (!Stages().Index().IsLastStage() ||
        _workerRequiredPresenter->TryToShowRequirementTooltip(_worker.Get(), TooltipPosition()))
        return;
    if (_cart->IsWorking() && !_skipTooltip)
        CreateSkipTooltip();
}

void MineEntity::HideMineTooltips()
{
    // The field is emptied before the tooltip is closed, so a call that arrives during closing
    // finds nothing to close again.
    if (const Ref<KeyUpgradeTooltip> tooltip = std::exchange(_skipTooltip, {}))
        tooltip->Close(false);
    if (_workerRequiredPresenter)
        _workerRequiredPresenter->CloseTooltip();
}

void MineEntity::CreateSkipTooltip()
{
    const AssetLink<Template>& look = ResourceMap::Shared_UI::KeyUpgradeTooltip;
    _skipTooltip = Instantiate<KeyUpgradeTooltip>(*this, look, _uiRoots->IngameOverlayTooltipObjectsRoot());
    // The timer is captured by value, so this tooltip keeps the one of its own trip even when
    // _cartTimer is replaced.
    _skipTooltip->BuildView(
        {
            .IsPurchaseAvailable = [] { return true; },
            .IsUnloadingCompleted = _isUnloadingCompleted,
            .IsUpgradingCompleted = _isUpgradingCompleted,
            .GetTimer = [timer = _cartTimer] { return timer; },
            .CostTracker = *_nothingToPay,
        },
        {look, {}, _content->IconLink}, FollowPositionData{TooltipPosition()},
        {false, "skip_mine", AdsPlacements::REWARDED_SKIP_TIMER_MINE}, [](const Price&) {}, [] {});
}

} // namespace Game
