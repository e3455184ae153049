#pragma once

#include "Game/Prison/Workers/BaseProductionWorkerLogic.h"
#include "Game/World/Levels/MapEntity.h"

namespace Game {

class GameTimer;
class GlobalSaveService;
class OfferService;
class PlayerTriggerable;
class ProductionWorkerTooltip;
class TimerService;
class UIRoots;
class WorkerCountdown;
class WorkersAnalytics;
struct ABTestsContent;
struct ProductionWorkerInstanceSaveData;

/// The worker of one machine. He is hidden until the tutorial has shown him. From then on he follows his logic if he is
/// free, bought, or being tried. Else he stands at his spot, and offers himself to whoever comes near.
class ProductionWorkerEntity final : public MapEntity {
public:
    /// Throws for a worker type that the content lacks.
    ProductionWorkerEntity(const ProductionWorkerConfig& config, Owned<BaseProductionWorkerLogic> logic);
    ~ProductionWorkerEntity() override;

    void Build() override;

    const std::string& WorkerType() const { return _config.Worker; }
    const ProductionWorkerContent& Content() const { return _content; }
    Vector3 SpawnPosition() const { return _config.SpawnPosition; }
    /// Null while he is hidden.
    ProductionWorkerView* View() const { return _view.Get(); }
    /// Null while he is hidden, and for one who was hired before he appeared.
    ProductionWorkerTooltip* HireTooltip() const { return _hireTooltip.Get(); }

    bool IsPurchased() const;
    /// Free or bought: he works for good.
    bool IsHired() const { return _content.IsFree || IsPurchased(); }
    bool IsDemoUsed() const;
    /// His free try can be had.
    bool IsDemoAvailable() const;
    /// Null unless the next trial must be waited for.
    std::shared_ptr<GameTimer> TrialCooldownTimer() const;

    /// Places him if the tutorial has shown him before.
    void TryToRestore();
    /// Places him with a fanfare, now and at every later start. A skip also uses up his free try.
    void AppearFromTutorial(bool skip);

    /// Saves that a try has begun, and starts its timer. Without the argument it is the free one if that is left.
    void CommitDemoData() { CommitDemoData(IsDemoAvailable()); }
    void CommitDemoData(bool isFirstTry);
    /// Sets him to work until that timer completes.
    void BeginDemoView();
    /// Sets him to work for good, once his purchase is saved.
    void HandlePurchase();

    void SuppressHireTooltip() { SetHireTooltipSuppressed(true); }
    void UnsuppressHireTooltip() { SetHireTooltipSuppressed(false); }

private:
    void AppearInternal();
    void SaveState();

    /// If a run is still ending, the new one follows it.
    void StartWorking();
    Task<> RunLogicAsync();

    /// False if no try is running.
    bool TryFollowDemoTimer();
    void FinishDemo();
    std::string DemoTimerId() const { return "demo_worker_" + WorkerType(); }
    std::string TrialCooldownTimerId() const { return "demo_worker_cooldown_" + Id(); }

    void CreateTooltip();
    void SetPlayerNear(bool isNear);
    void SetHireTooltipSuppressed(bool isSuppressed);
    void RefreshHireTooltip();
    bool IsTrialAttemptAvailable() const;

    Inject<const WorkersContent> _workersContent;
    Inject<const ABTestsContent> _abTests;
    Inject<GlobalSaveService> _saves;
    Inject<UIRoots> _uiRoots;
    Inject<OfferService> _offers;
    Inject<TimerService> _timers;
    Inject<WorkersAnalytics> _analytics;

    const ProductionWorkerConfig& _config;
    const ProductionWorkerContent& _content;
    std::shared_ptr<ProductionWorkerInstanceSaveData> _save;
    Owned<BaseProductionWorkerLogic> _logic;
    Ref<ProductionWorkerView> _view;
    Ref<PlayerTriggerable> _trigger;
    Ref<ProductionWorkerTooltip> _hireTooltip;
    Owned<WorkerCountdown> _countdown;

    /// From the start of his logic until he is back at his spot.
    bool _isLogicRunning = false;
    bool _isDemoActive = false;
    bool _isPlayerNear = false;
    bool _isHireTooltipSuppressed = false;
};

} // namespace Game
