/*
 * Runs a production worker on the map, from his first appearance through tries to being hired for
 * good. AppearInternal creates his view and starts him if he is hired or a try's timer is still
 * active. A try takes two steps: CommitDemoData creates the timer, then BeginDemoView follows it
 * until FinishDemo ends the try. Working is one coroutine that repeats his logic while he is hired
 * or being tried, and the hire bubble is refreshed whenever that, the player's nearness or the
 * suppression changes.
 */
#include "Game/Prison/Workers/ProductionWorkerEntity.h"

#include "Engine/Core/ScopeExit.h"
#include "Engine/Scene/Template.h"
#include "Game/Base/Lookup.h"
#include "Game/Data/Saved/ProductionWorkersSaveData.h"
#include "Game/Data/Sections/ABTestsContent.h"
#include "Game/Economy/Shop/OfferService.h"
#include "Game/Prison/Workers/ProductionWorkerTooltip.h"
#include "Game/Prison/Workers/ProductionWorkerView.h"
#include "Game/Prison/Workers/WorkerCountdown.h"
#include "Game/Prison/Workers/WorkerEffects.h"
#include "Game/Prison/Workers/WorkersAnalytics.h"
#include "Game/ResourceMap/Prison_UI/PaidProductionWorkerTooltip.h"
#include "Game/Services/Saves/GlobalSaveService.h"
#include "Game/Services/Screens/SetShown.h"
#include "Game/Services/Screens/UIRoots.h"
#include "Game/Services/Timers/TimerService.h"
#include "Game/World/Player/PlayerTriggerable.h"
#include "Game/World/Stages/TooltipTrigger.h"

namespace Game {

namespace {

// How near the player must be for a bubble. The countdown is to be seen by whoever watches him walk about.
constexpr float HireReach = 1.8f;
constexpr float CountdownReach = 9;
constexpr Vector3 ReachCenter{0, 0.5f, 0};

} // namespace

// _content is found through _workersContent, so the injected field must stay declared before it.
// The config is kept by reference and must outlive the worker.
ProductionWorkerEntity::ProductionWorkerEntity(const ProductionWorkerConfig& config,
                                               Owned<BaseProductionWorkerLogic> logic)
    : MapEntity(TargetType::ProductionWorker, config.ID),
      _config(config),
      _content(GetEntry(_workersContent->ProductionWorkers, config.Worker, "Workers.ProductionWorkers")),
      _logic(*this, std::move(logic)),
      _countdown(*this)
{
}

ProductionWorkerEntity::~ProductionWorkerEntity() = default;

void ProductionWorkerEntity::Build()
{
    // Must run before the worker is shown or asked about his try, since those methods dereference
    // _save.
    _save = _saves->GetProductionWorkerData(Id());
}

bool ProductionWorkerEntity::IsPurchased() const
{
    // Read from the saves at each call and not cached, so the loop in RunLogicAsync and FinishDemo
    // notice a purchase as soon as it is saved.
    return _saves->GetProductionWorkerTypeData(WorkerType()).IsPurchased;
}

bool ProductionWorkerEntity::IsDemoUsed() const
{
    return _save->IsDemoUsed;
}

bool ProductionWorkerEntity::IsDemoAvailable() const
{
    return _abTests->WorkersDemoEnabled && !_isDemoActive && !IsDemoUsed() && !IsHired();
}

std::shared_ptr<GameTimer> ProductionWorkerEntity::TrialCooldownTimer() const
{
    return _timers->GetActiveTimerOrNull(TrialCooldownTimerId());
}

void ProductionWorkerEntity::TryToRestore()
{
    if (_save->IsShownByTutorial)
        AppearInternal();
}

void ProductionWorkerEntity::AppearFromTutorial(bool skip)
{
    // Saves only if something changes: he was never shown, or a skip finds his free try unused. If
    // he was shown, the try is unused and skip is true, the try becomes used. A second such call
    // writes nothing.
    if (!_save->IsShownByTutorial || (skip && !_save->IsDemoUsed)) {
        _save->IsShownByTutorial = true;
        _save->IsDemoUsed |= skip;
        SaveState();
    }
    AppearInternal();
    if (!skip) // each start skips the lessons of the past anew
        PlayWorkerUpgradeEffect(_view->Object());
    if (IsPurchased())
        HandlePurchase();
}

void ProductionWorkerEntity::AppearInternal()
{
    // A second call leaves the placed worker as he is, so restoring and the tutorial may both ask
    // for him.
    if (_view)
        return;
    _view = Instantiate<ProductionWorkerView>(*this, _content.TemplateLink,
                                              Pose{_config.SpawnPosition, _config.SpawnRotation});
    _view->BuildView(_content.MoveSpeed, _content.WorkerProducingTime);
    _logic->Init(*_view, _config, _content);
    // Must come before TryFollowDemoTimer, which uses the _trigger that CreateTooltip finds. A
    // hired worker gets neither, and the test below then skips the timer.
    if (!IsHired())
        CreateTooltip();
    if (IsHired() || TryFollowDemoTimer())
        StartWorking();
}

void ProductionWorkerEntity::SaveState()
{
    _saves->SetProductionWorkerData(WorkerType(), _save);
}

// Work

void ProductionWorkerEntity::HandlePurchase()
{
    if (!_view)
        return;
    // A purchase during a try removes the countdown at once. If he is already working he carries
    // on without a second effect, because the loop in RunLogicAsync now sees him as hired.
    _countdown.Reset();
    if (_logic->IsWorking())
        return;
    StartWorking();
    PlayWorkerUpgradeEffect(_view->Object());
}

void ProductionWorkerEntity::StartWorking()
{
    // Keeps a second loop from starting beside the first. If the old run is still ending, its loop
    // condition sees the new state and goes round again.
    if (!_isLogicRunning)
        RunLogicAsync().Forget();
    RefreshHireTooltip();
}

Task<> ProductionWorkerEntity::RunLogicAsync()
{
    {
        _isLogicRunning = true;
        // Clears the flag also when the run ends by an exception. The inner block makes this
        // happen before the refresh below, which would otherwise still take him for working and
        // keep the bubble hidden.
        const ScopeExit stopped([this] { _isLogicRunning = false; });
        do {
            const Task<> run = _logic->StartAsync(Token());
            // Tested after each run, so a purchase or a new try made meanwhile leads to another
            // run.
            co_await run;
        } while (IsHired() || _isDemoActive);
    }
    RefreshHireTooltip();
}

// Tries

void ProductionWorkerEntity::CommitDemoData(bool isFirstTry)
{
    if (IsPurchased())
        return;
    const TrialContent& trial = _content.Trial;
    _timers->CreateTimer(DemoTimerId(), isFirstTry ? trial.FirstTryDurationSeconds : trial.TrialDurationSeconds,
                         TimerMode::GameplayLevel);
    // The wait is counted from the start of the trial, not from its end. If both timers keep the
    // same pace, a trial of 120 seconds with a cooldown of 600 leaves 480 to wait. A free try
    // starts no cooldown.
    if (!isFirstTry && trial.CooldownSeconds > 0)
        _timers->CreateTimer(TrialCooldownTimerId(), trial.CooldownSeconds, TimerMode::Offline);
    // std::exchange sets the flag and returns the old one, so saving and tracking happen at the
    // first try and not again.
    if (!std::exchange(_save->IsDemoUsed, true)) {
        SaveState();
        _analytics->TrackWorkerFirstTry(WorkerType());
    }
    // One of a pair may be in a try already, whose timer is gone now.
    if (_isDemoActive)
        TryFollowDemoTimer();
}

void ProductionWorkerEntity::BeginDemoView()
{
    // TryFollowDemoTimer stands last because it changes state when it succeeds. It fails without a
    // timer, so CommitDemoData has to come first.
    if (!_view || IsPurchased() || _isDemoActive || !TryFollowDemoTimer())
        return;
    StartWorking();
    PlayWorkerUpgradeEffect(_view->Object());
}

bool ProductionWorkerEntity::TryFollowDemoTimer()
{
    const std::shared_ptr<GameTimer> timer = _timers->GetActiveTimerOrNull(DemoTimerId());
    if (!timer)
        return false;
    // Set before the caller reaches StartWorking, as the loop in RunLogicAsync relies on it to go
    // on.
    _isDemoActive = true;
    _countdown = Make<WorkerCountdown>(*timer, _view->Object());
    // The wider reach lets the countdown be seen from afar. While it lasts, _isPlayerNear means
    // within 9 and not within 1.8.
    _trigger->BuildView(CountdownReach, ReachCenter);
    timer->OnCompleted().Subscribe(*this, [this] { FinishDemo(); });
    return true;
}

void ProductionWorkerEntity::FinishDemo()
{
    // If he was bought during the try, the timer still completes, but his work must not be
    // stopped.
    if (!IsPurchased())
        _logic->StopWorkingCycle();
    _isDemoActive = false;
    _timers->RemoveTimer(DemoTimerId());
    _countdown.Reset();
    // Back to the short reach, so that the bubble asks for a player close by again.
    _trigger->BuildView(HireReach, ReachCenter);
}

// Bubbles

void ProductionWorkerEntity::CreateTooltip()
{
    _hireTooltip = Instantiate<ProductionWorkerTooltip>(*this, ResourceMap::Prison_UI::PaidProductionWorkerTooltip,
                                                        _uiRoots->IngameTooltipObjectsRoot());
    _hireTooltip->BuildView(FollowPositionData{SpawnPosition() + OverWorker}, _content.TooltipText, [this] {
        _offers->ForceShowOffer(_content.OfferId, true, OfferSource::ProductionWorkerTooltip);
    });

    // Searched among the children of the view, which must therefore exist already.
    _trigger = _view->Object().GetComponentInChildren<PlayerTriggerable>();
    _trigger->BuildView(HireReach, ReachCenter);
    AddDisposable(Make<TooltipTrigger>())
        .Initialize(
            *_trigger, [this] { SetPlayerNear(true); }, [this] { SetPlayerNear(false); });
}

void ProductionWorkerEntity::SetPlayerNear(bool isNear)
{
    // Remembered even if the bubble cannot show now, so that it can appear later without the
    // player stepping out and in again.
    _isPlayerNear = isNear;
    RefreshHireTooltip();
    if (_countdown)
        _countdown->SetVisible(isNear);
}

void ProductionWorkerEntity::SetHireTooltipSuppressed(bool isSuppressed)
{
    // Lifting the suppression does not force the bubble to show; the other conditions still apply.
    _isHireTooltipSuppressed = isSuppressed;
    RefreshHireTooltip();
}

void ProductionWorkerEntity::RefreshHireTooltip()
{
    if (!_hireTooltip)
        return;
    // After a try the bubble stays away until _isLogicRunning is cleared, not just until the timer
    // completes.
    const bool isForHire = _isPlayerNear && !_isHireTooltipSuppressed && !_isLogicRunning && !IsHired();
    // The mark is worked out just before showing, so it reflects the cooldown at that moment. It
    // is not updated while the bubble merely stays open.
    if (isForHire)
        _hireTooltip->SetNotificationActive(IsTrialAttemptAvailable());
    SetShown(_hireTooltip, isForHire);
}

bool ProductionWorkerEntity::IsTrialAttemptAvailable() const
{
    // Marks a trial that can be had now: both switches are on, no free try is on offer, and no
    // cooldown is running.
    return _abTests->WorkersTrialEnabled && _abTests->WorkersTrialTooltipNotificationEnabled && !IsDemoAvailable() &&
           !TrialCooldownTimer();
}

} // namespace Game
