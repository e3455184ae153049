#pragma once

#include "Engine/Container/Inject.h"
#include "Engine/Core/ReactiveProperty.h"
#include "Game/Data/Sections/WorkersContent.h"
#include "Game/Prison/Workers/Crews/GroupWorkersSaveService.h"

namespace Game {

class FeaturesService;
class GameTimer;
class ICurrentGameMode;
class TimerService;
class WorkersAnalytics;
struct ABTestsContent;
struct GroupWorkersOfferConfig;
struct LevelConfig;

/// Where a crew is with its tries. A trial leads from `Used` to `InProgress` again.
enum class FirstTryState { Available, InProgress, WaitingForWorkersReturn, Used };

/// Of one worker, or one level, in a popup. It is `Locked` until the one before it is bought.
enum class OfferSlotState { Available, Bought, Locked };

/// What the player has of one crew: how many of its levels he has bought, and whether he is trying it out. Each level
/// brings one more worker, and makes them all better.
class GroupWorkersService final : public BaseDisposable {
public:
    GroupWorkersService(std::string groupType, GlobalSaveService& saves, const GroupWorkersContent& content,
                        const GroupWorkersOfferConfig& offerConfig);

    /// Takes up the saved try and cooldown: now, or when the crew's feature is enabled.
    void FixState();

    const std::string& GroupType() const { return _groupType; }
    const GroupWorkersContent& Content() const { return _content; }
    const GroupWorkersOfferConfig& OfferConfig() const { return _offerConfig; }

    /// Whether its stand and its workers may be seen on this level.
    bool IsFeatureVisualUnlocked() const;
    /// Calls `show` once: now if they may, else as soon as they may.
    void WhenVisualUnlocked(BaseDisposable& owner, std::function<void()> show) const;

    // Levels

    /// How many are bought.
    int WorkersLevel() const;
    int LevelCount() const { return static_cast<int>(_content.Workers.size()); }
    /// The first while none is bought.
    const Game::WorkersLevel& CurrentWorkersLevel() const;
    bool CanUpgradeWorkers() const { return WorkersLevel() < LevelCount(); }
    OfferSlotState GetSlotState(int slotIndex) const;
    /// A lower level is ignored. The same one is announced again.
    void UpgradeWorkersLevel(int newLevel);
    const Subject<>& OnLevelUpdated() const { return _onLevelUpdated; }

    // Tries

    /// `InProgress` is announced again when one try replaces another.
    const ReactiveProperty<Game::FirstTryState>& FirstTryState() const { return _firstTryState; }
    /// Whether the first try is free.
    bool IsDemoEnabled() const;
    /// A trial can be had, and the stand is to say so.
    bool CanShowTooltipNotification() const;
    /// `WorkerSource::FirstTry` starts the free try. Any other source starts a trial, and its cooldown.
    void StartTrial(std::string_view source);
    void NotifyWorkersReturnedToStation() { _firstTryState.Set(Game::FirstTryState::Used); }

    /// These two are null unless they run.
    const std::shared_ptr<GameTimer>& DemoTimer() const { return _demoTimer; }
    const std::shared_ptr<GameTimer>& TrialCooldownTimer() const { return _trialCooldownTimer; }

private:
    void Enable();
    void FollowDemo(std::shared_ptr<GameTimer> timer);
    void FollowCooldown(std::shared_ptr<GameTimer> timer);
    std::string DemoTimerId() const { return "group_workers_demo_" + _groupType; }
    std::string CooldownTimerId() const { return "group_workers_trial_cooldown_" + _groupType; }

    Inject<FeaturesService> _features;
    Inject<const LevelConfig> _level;
    Inject<ICurrentGameMode> _mode;
    Inject<WorkersAnalytics> _analytics;
    Inject<TimerService> _timers;
    Inject<const ABTestsContent> _abTests;

    std::string _groupType;
    GroupWorkersSaveService _save;
    const GroupWorkersContent& _content;
    const GroupWorkersOfferConfig& _offerConfig;
    std::shared_ptr<GameTimer> _demoTimer;
    std::shared_ptr<GameTimer> _trialCooldownTimer;
    ReactiveProperty<Game::FirstTryState> _firstTryState{*this};
    Subject<> _onLevelUpdated{*this};
};

} // namespace Game
