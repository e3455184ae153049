#include "Game/World/Stages/KeyUpgradeController.h"

#include "Engine/Records/Json.h"
#include "Game/Data/Sections/UpgradesV2Content.h"
#include "Game/Data/Values/CostTracker.h"
#include "Game/Economy/Inventory/InventoryService.h"
#include "Game/Keys/AdsPlacements.h"
#include "Game/Services/Analytics/AnalyticsContextService.h"
#include "Game/Services/Analytics/SkipUsageInfo.h"
#include "Game/Services/Timers/TimerService.h"
#include "Game/World/Stages/StagesIndexEntity.h"
#include "Game/World/Stages/UpgradesService.h"
#include "Lumeno/Lumeno.h"

namespace Game {

ActiveUpgrade::ActiveUpgrade(const StagesIndexEntity& index)
    : _id(index.Id()), _stage(index.CurrentStage()), _costTracker(_upgrades->GetCostTracker(_id))
{
    _isUnloadingCompleted.Set(_costTracker->Left().IsZero());
    _isUnloadingCompleted.Subscribe(*this, [this](bool completed) {
        if (completed)
            StartTimer();
    });
}

void ActiveUpgrade::UnloadResource(const Price& resource)
{
    _costTracker->Spent().Add(Cost{resource});
    if (_costTracker->Left().IsZero())
        _isUnloadingCompleted.Set(true);
    _inventory->Subtract(resource, "building");
}

void ActiveUpgrade::CompleteUpgrade()
{
    _timers->RemoveTimer(_id);
}

bool ActiveUpgrade::TryNoteEndReported()
{
    if (_timer->Duration() == 0)
        return false;
    _timers->CreateTimer(_id, 0, TimerMode::Offline);
    return true;
}

void ActiveUpgrade::StartTimer()
{
    if (_timers->IsTimerExists(_id))
        _timer = _timers->GetCreatedTimer(_id);
    else
        _timer = _timers->CreateTimer(_id, _stage.UpgradeDuration, TimerMode::Offline);
    _timer->OnUpdated().Subscribe(*this, [this] { HandleTimerUpgrade(); });
    HandleTimerUpgrade();
}

void ActiveUpgrade::HandleTimerUpgrade()
{
    if (_isUpgradingCompleted.Value() || !_timer->IsCompleted())
        return;
    _isUpgradingCompleted.Set(true);
    _onTimerElapsed.Emit();
}

KeyUpgradeController::KeyUpgradeController(const StagesIndexEntity& index,
                                           std::function<bool()> isUpgradeConditionFulfilled)
    : _index(index),
      _isUpgradeConditionFulfilled(std::move(isUpgradeConditionFulfilled)),
      _wasAvailable(!index.IsLastStage() && _isUpgradeConditionFulfilled())
{
}

void KeyUpgradeController::UpdateKeyUpgrade()
{
    if (!_wasAvailable && !_index.IsLastStage() && _isUpgradeConditionFulfilled()) {
        _wasAvailable = true;
        Track("building_available");
    }
    if (_activeUpgrade)
        return;

    _upgradeState = KeyUpgradeStateType::UpgradeAvailable;
    _activeUpgrade = Make<Game::ActiveUpgrade>(_index);
    Game::ActiveUpgrade& upgrade = *_activeUpgrade;
    upgrade.IsUnloadingCompleted().Subscribe(upgrade, [this](bool completed) {
        if (completed)
            HandleUnloadingCompleted();
    });
    upgrade.OnTimerElapsed().Subscribe(upgrade, [this] { HandleTimerElapsed(); });
    SetState(_upgradeState);

    // The time may have run out while the game was closed.
    if (!upgrade.Disposed() && upgrade.IsUpgradingCompleted().Value())
        HandleTimerElapsed();
}

void KeyUpgradeController::CompleteUpgrade()
{
    _activeUpgrade->CompleteUpgrade();
    _activeUpgrade.Reset();
    Track("building_finish");
    SetState(KeyUpgradeStateType::NoUpgrade);
}

void KeyUpgradeController::HandleUnloadingCompleted()
{
    Track("building_start");
    Lumeno::trackRewardedOffer(AdsPlacements::REWARDED_SKIP_TIMER_BUILDING, _analyticsContext->Json(),
                               Lumeno::LMEventLimit::Enabled);
    SetState(KeyUpgradeStateType::UpgradeInProgress);
}

void KeyUpgradeController::HandleTimerElapsed()
{
    if (_activeUpgrade->TryNoteEndReported())
        TrackEnd(*_activeUpgrade->Timer());
    SetState(KeyUpgradeStateType::UpgradeFinished);
}

void KeyUpgradeController::TrackEnd(const GameTimer& timer) const
{
    const SkipUsageInfo skips{timer.SkipsByRewardAd(), timer.HardSpentForSkip()};
    const bool wasSkipped = skips.UsedRvCount > 0 || skips.Hard > 0;
    Lumeno::trackTagEvent("building_end", Label(), wasSkipped, timer.ReallyElapsedTime(), ToJson(skips),
                          _analyticsContext->Json());
}

void KeyUpgradeController::SetState(KeyUpgradeStateType state)
{
    _upgradeState = state;
    _onUpgradeStateChanged.Emit(state);
}

void KeyUpgradeController::Track(std::string_view eventName) const
{
    Lumeno::trackEvent(eventName, Label(), _analyticsContext->Json());
}

std::string KeyUpgradeController::Label() const
{
    return fmt::format("{}_{}", _index.Id(), _index.CurrentStageIndex() + 1);
}

} // namespace Game
