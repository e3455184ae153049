#pragma once

#include "Engine/Core/ReactiveProperty.h"
#include "Game/Data/Map/MineConfig.h"
#include "Game/Data/Values/CostTracker.h"
#include "Game/Prison/Production/Mine/MineCart.h"
#include "Game/Prison/Workers/RequirementNotMetWorkerPresenter.h"
#include "Game/Prison/Workers/RescuableWorkerEntity.h"
#include "Game/World/Stages/AnimatedBuildingEntity.h"
#include "Game/World/Stages/InteractionTooltipZoneEntity.h"

namespace Game {

class AnalyticsContextService;
class GameTimer;
class TimerService;
struct ProductionStationsContent;

class MineView final : public AnimatedBuildingView {
public:
    MineCartView& CartView() const { return *_cartView; }
    /// Where the player sees the mine's own tooltips.
    PlayerTriggerable& Triggerable() const { return *_triggerable; }

private:
    Ref<MineCartView> _cartView;
    Ref<PlayerTriggerable> _triggerable;
    BOOST_DESCRIBE_CLASS(MineView, (AnimatedBuildingView), (), (), (_cartView, _triggerable))
};

/// Once it is built and its miner is rescued, its cart goes in whenever it is empty, and comes back full when a timer
/// with the mine's id has run out. That runs on while the game is closed.
class MineEntity final : public AnimatedBuildingEntity {
public:
    explicit MineEntity(const MineConfig& config) : AnimatedBuildingEntity(TargetType::Mine, config.ID), _config(config)
    {
    }

    void Build() override;

    bool HasItems() const { return _cart->HasItems(); }
    bool IsCartArrived() const { return _cart->IsArrived(); }
    bool TryTakeStone() { return _cart->TryTakeStone(); }
    const std::string& LinkedProductionStationId() const { return _config.LinkedProductionStation; }

    TooltipTrigger& KeyUpgradeTooltipTrigger() const override { return _keyUpgradeZone->TooltipTrigger(); }

private:
    void CreateCart();
    void CreateWorker();
    void CreateTooltipZones();
    Task<> UpdateStageAsync(int stageIndex);
    void TryUnlock();
    Task<> StartWorkingLoopAsync();
    Task<> MakeTripAsync();

    void ShowMineTooltips();
    void HideMineTooltips();
    void CreateSkipTooltip();

    Inject<UIRoots> _uiRoots;
    Inject<const ProductionStationsContent> _stationsContent;
    Inject<const MineContent> _content;
    Inject<TimerService> _timers;
    Inject<AnalyticsContextService> _analyticsContext;

    const MineConfig& _config;
    Ref<MineView> _view;
    Owned<MineCart> _cart{*this};
    Owned<RescuableWorkerEntity> _worker{*this};
    Owned<RequirementNotMetWorkerPresenter> _workerRequiredPresenter{*this, Make<RequirementNotMetWorkerPresenter>()};
    Owned<TooltipTrigger> _tooltipTrigger{*this, Make<TooltipTrigger>()};
    Owned<InteractionTooltipZoneEntity> _keyUpgradeZone{*this};

    bool _wasWorkerRescuedAtStart = false;
    bool _isLastStageShown = false;
    bool _isUnlocked = false;
    /// Of the trip that is under way.
    std::shared_ptr<GameTimer> _cartTimer;

    // The skip tooltip is that of a key upgrade which is paid, and never gets finished.
    Ref<KeyUpgradeTooltip> _skipTooltip;
    ReactiveProperty<bool> _isUnloadingCompleted{*this, true};
    ReactiveProperty<bool> _isUpgradingCompleted{*this, false};
    Owned<CostTracker> _nothingToPay{*this, Make<CostTracker>(std::make_shared<Cost>(), std::make_shared<Cost>())};
};

} // namespace Game
