/*
 * Tracks one crew's bought levels, its free try, its trials and the trial cooldown. Levels are
 * kept in the save record, while tries and cooldowns run on named timers. FixState picks up timers
 * that are already running and StartTrial creates new ones; both hand them to FollowDemo and
 * FollowCooldown, so they end the same way. A finished try waits for
 * NotifyWorkersReturnedToStation before it counts as used.
 */
#include "Game/Prison/Workers/Crews/GroupWorkersService.h"

#include "Game/Data/Map/LevelConfig.h"
#include "Game/Data/Saved/GroupWorkersAllSaveData.h"
#include "Game/Data/Sections/ABTestsContent.h"
#include "Game/Keys/GroupWorkerIds.h"
#include "Game/Keys/LevelIds.h"
#include "Game/Prison/Workers/WorkersAnalytics.h"
#include "Game/Services/Features/FeaturesService.h"
#include "Game/Services/Timers/ICurrentGameMode.h"
#include "Game/Services/Timers/TimerService.h"
#include "Lumeno/Lumeno.h"
#include "Lumeno/LumenoGameConfig.h"

namespace Game {

// `_groupType` is declared before `_save`, so it is already filled when `_save` copies it; the
// parameter has been moved from by then. The content and the offer are held by reference and must
// outlive the service.
GroupWorkersService::GroupWorkersService(std::string groupType, GlobalSaveService& saves,
                                         const GroupWorkersContent& content, const GroupWorkersOfferConfig& offerConfig)
    : _groupType(std::move(groupType)), _save(saves, _groupType), _content(content), _offerConfig(offerConfig)
{
}

void GroupWorkersService::FixState()
{
    if (_features->IsFeatureEnabled(_content.RequiredFeature))
        return Enable();
    _features->OnFeatureEnabled().SubscribeOnce(
        *this, [this](FeatureType feature) { return feature == _content.RequiredFeature; },
        [this](FeatureType) { Enable(); });
}

void GroupWorkersService::Enable()
{
    // Taken up before the state is set, so a listener to the state already finds the cooldown.
    if (auto cooldown = _timers->GetActiveTimerOrNull(CooldownTimerId()))
        FollowCooldown(std::move(cooldown));
    // A running timer outranks the saved flag, which StartTrial sets at the very start of a try.
    // Without a timer the flag decides, so a load during the workers' return gives `Used`.
    if (auto demo = _timers->GetActiveTimerOrNull(DemoTimerId()))
        FollowDemo(std::move(demo));
    else
        _firstTryState.Set(_save.SaveData().WasFirstTryUsed ? FirstTryState::Used : FirstTryState::Available);
}

// Separate from the content's RequiredFeature, which FixState waits for, so the two can unlock at
// different moments.
bool GroupWorkersService::IsFeatureVisualUnlocked() const
{
    if (_groupType == GroupWorkerIds::Cleaner)
        return _features->IsFeatureEnabled(FeatureType::CleanerWorkers);
    if (_level->Id == LevelIds::EXPEDITION_1)
        return false;
    const bool isAway = _mode->CurrentGameMode() == GameMode::Expeditions;
    return _features->IsFeatureEnabled(isAway ? FeatureType::Flamethrower : FeatureType::ExpeditionWorkers);
}

void GroupWorkersService::WhenVisualUnlocked(BaseDisposable& owner, std::function<void()> show) const
{
    if (IsFeatureVisualUnlocked())
        return show();
    // Any enabled feature triggers a fresh check of the whole condition, because the feature that
    // matters depends on crew and mode.
    _features->OnFeatureEnabled().SubscribeOnce(
        owner, [this](FeatureType) { return IsFeatureVisualUnlocked(); },
        [show = std::move(show)](FeatureType) { show(); });
}

int GroupWorkersService::WorkersLevel() const
{
    // The save may come from a content with more levels.
    return std::clamp(_save.SaveData().WorkersLevel, 0, LevelCount());
}

const WorkersLevel& GroupWorkersService::CurrentWorkersLevel() const
{
    // Level n is entry n - 1: level 3 reads entry 2, and level 0 falls back to entry 0. Content
    // without levels throws.
    return _content.Workers.at(std::max(WorkersLevel() - 1, 0));
}

OfferSlotState GroupWorkersService::GetSlotState(int slotIndex) const
{
    // The slot equal to the level is the next to buy. With 2 bought, slots 0 and 1 are `Bought`, 2
    // is `Available` and 3 onwards are `Locked`. The debug switch makes even bought slots
    // available.
    if (Lumeno::gameConfig().OffersDebugOn || slotIndex == WorkersLevel())
        return OfferSlotState::Available;
    return slotIndex < WorkersLevel() ? OfferSlotState::Bought : OfferSlotState::Locked;
}

void GroupWorkersService::UpgradeWorkersLevel(int newLevel)
{
    // Saved before it is announced, so listeners read the new level.
    if (_save.UpgradeWorkersLevel(newLevel))
        _onLevelUpdated.Emit();
}

bool GroupWorkersService::IsDemoEnabled() const
{
    return _groupType == GroupWorkerIds::Expedition || _abTests->WorkersDemoEnabled;
}

bool GroupWorkersService::CanShowTooltipNotification() const
{
    // A free try that is disabled for this crew does not count as left, even in the state
    // `Available`.
    const bool isFreeTryLeft = _firstTryState.Value() == FirstTryState::Available && IsDemoEnabled();
    return _abTests->WorkersTrialTooltipNotificationEnabled && _abTests->WorkersTrialEnabled && !isFreeTryLeft &&
           !_trialCooldownTimer;
}

void GroupWorkersService::StartTrial(std::string_view source)
{
    const TrialContent& trial = _content.Trial;
    const bool isFree = source == WorkerSource::FirstTry;
    // A paid-for or rewarded trial uses up the free try as well, since the flag is set for any
    // source.
    _save.SetFirstTryUsed();
    if (isFree)
        _analytics->TrackWorkerFirstTry(trial.AnalyticsName);
    else
        _analytics->TrackWorkerGet(trial.AnalyticsName, WorkersAnalytics::WholeCrew, WorkersLevel(), source);

    const int seconds = isFree ? trial.FirstTryDurationSeconds : trial.TrialDurationSeconds;
    FollowDemo(_timers->CreateTimer(DemoTimerId(), seconds, TimerMode::Gameplay));
    // A timer of no length would never complete.
    if (!isFree && trial.CooldownSeconds > 0)
        FollowCooldown(_timers->CreateTimer(CooldownTimerId(), trial.CooldownSeconds, TimerMode::Offline));
}

void GroupWorkersService::FollowDemo(std::shared_ptr<GameTimer> timer)
{
    _demoTimer = std::move(timer);
    _demoTimer->OnCompleted().Subscribe(*this, [this] {
        // Timer and pointer are cleared before the state changes, so listeners to the new state
        // find no running try.
        _timers->RemoveTimer(DemoTimerId());
        _demoTimer.reset();
        _firstTryState.Set(FirstTryState::WaitingForWorkersReturn);
    });
    // The state may already be `InProgress` when a new try replaces another; the forced notice
    // lets listeners pick up the new timer, which is in place by now.
    _firstTryState.SetAndForceNotify(FirstTryState::InProgress);
}

void GroupWorkersService::FollowCooldown(std::shared_ptr<GameTimer> timer)
{
    _trialCooldownTimer = std::move(timer);
    // The end of a cooldown is not announced here; readers see it when the pointer becomes null.
    _trialCooldownTimer->OnCompleted().Subscribe(*this, [this] {
        _timers->RemoveTimer(CooldownTimerId());
        _trialCooldownTimer.reset();
    });
}

} // namespace Game
