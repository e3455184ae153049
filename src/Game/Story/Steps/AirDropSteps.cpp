#include "Game/Story/Steps/AirDropSteps.h"

#include "Game/Data/Map/RadioTowerConfig.h"
#include "Game/Data/Values/QuestCostData.h"
#include "Game/Economy/Inventory/CostHistoryService.h"
#include "Game/Prison/AirDrops/AirDropOrderService.h"
#include "Game/Prison/AirDrops/AirDropOrderTooltipPresenter.h"
#include "Game/Services/Screens/FollowLogic.h"
#include "Game/Services/Screens/UIService.h"
#include "Game/Services/Timers/TimerService.h"
#include "Game/Story/Quests/OpenQuest.h"
#include "Game/Story/Steps/KeepFinger.h"
#include "Game/Story/Tutorial/StepProcessor.h"
#include "Game/World/Camera/LevelCameraService.h"
#include "Game/World/Guide/TutorialArrowsService.h"
#include "Game/World/Guide/UiTutorialOverlayService.h"
#include "Game/World/Levels/ConfigSearchService.h"
#include "Game/World/Stages/KeyUpgradeTooltip.h"

namespace Game {
namespace {

using enum AirdropOrderStateType;

/// A quest that lasts while the order is in one state. If the player is ahead of the line, it is never opened.
template <class Step>
class AirDropStepProcessor : public StepProcessor<Step> {
public:
    using StepProcessor<Step>::StepProcessor;

protected:
    static constexpr float FocusStay = 1.5f;

    bool IsIn(AirdropOrderStateType state) const { return _orders->CurrentOrderState() == state; }
    ConfigSearchResult Tower() const { return _configs->GetConfig(this->_step.Target); }

    [[nodiscard]] Guard PointAtTower()
    {
        return _arrows->ShowArrowWhileHeld(this->_step.Target.EntityId, Tower().Position);
    }

    /// Until the order has left that state: with a finger on the tooltip's button, or without.
    Task<> WaitWhileIn(AirdropOrderStateType state, bool withFinger, CancellationToken token)
    {
        const auto pointAt = [this](SceneObject& button) {
            return _overlay->ShowWhileHeld(
                {.UiToHighlight = _tooltip->TooltipOrNull()->Object(), .FingerPivot = button, .AddBlockers = true});
        };
        return KeepFingerAsync({.isDone = [this, state] { return !IsIn(state); },
                                .buttonOrNull = [this, withFinger] { return withFinger ? ButtonOrNull() : nullptr; },
                                .pointAt = pointAt},
                               token);
    }

    Inject<AirDropOrderService> _orders;
    Inject<AirDropOrderTooltipPresenter> _tooltip;
    Inject<LevelCameraService> _camera;

private:
    SceneObject* ButtonOrNull() const
    {
        const KeyUpgradeTooltip* tooltip = _tooltip->TooltipOrNull();
        SceneObject* button = tooltip && !_ui->IsShowingScreens() ? tooltip->GetTutorialPointerPivot() : nullptr;
        return button && button->IsActiveInHierarchy() ? button : nullptr;
    }

    Inject<ConfigSearchService> _configs;
    Inject<TutorialArrowsService> _arrows;
    Inject<UiTutorialOverlayService> _overlay;
    Inject<UIService> _ui;
};

/// The card leads to the tower. The last payment places the order, so no arrow or finger has anything left to show.
class OrderAirDropStepProcessor final : public AirDropStepProcessor<OrderAirDropStep> {
public:
    using AirDropStepProcessor::AirDropStepProcessor;

    Task<> ProcessAsync(CancellationToken token) override
    {
        _blockers->Unblock(Blocker::Tutorial, _lineId);
        if (!_orders->TakesPayment())
            co_return;
        const auto quest = co_await OpenQuestAsync(_step, _lineId, token);
        quest->SetTargetPosition(Tower().Position);
        quest->SetQuestCustomData(
            std::make_shared<QuestCostData>(_costHistory->CreateQuestCostData(_orders->CostTracker())));
        co_await Until([this] { return !_orders->TakesPayment(); });

        if (!_step.SkipWhenInsideCameraView ||
            !PositionInsideCameraFrustumHelper::IsInsideCamera(_camera->Camera(), Tower().Position)) {
            _camera->Focus(FocusCameraCommand(Tower().Position, FocusStay));
            co_await Seconds(_step.ArrowShowDelay);
        }
        quest->ForceComplete();
    }

    void Skip(TutorialSkipReason) override { _orders->ForceOrder(); }

private:
    Inject<BlockerService> _blockers;
    Inject<CostHistoryService> _costHistory;
};

class WaitAirDropStepProcessor final : public AirDropStepProcessor<WaitAirDropStep> {
public:
    using AirDropStepProcessor::AirDropStepProcessor;

    Task<> ProcessAsync(CancellationToken token) override
    {
        if (!IsIn(Waiting))
            co_return;
        const std::shared_ptr<GameTimer> timer = _orders->Timer();
        const auto quest = co_await OpenQuestAsync(_step, _lineId, token);
        quest->SetTargetPosition(Tower().Position);
        quest->SetQuestCustomData(std::make_shared<QuestTimerData>(timer));

        _tooltip->SetFreeSkip(_step.CanSkipTimer);
        const Guard freeSkip = MakeGuard(*_tooltip, [this] { _tooltip->SetFreeSkip(false); });
        const Guard arrow = _step.UseArrow ? PointAtTower() : Guard();
        co_await WaitWhileIn(Waiting, _step.CanSkipTimer, token);
        quest->ForceComplete();
    }

    void Skip(TutorialSkipReason) override { _orders->SkipTime(true); }
};

class FinishAirDropOrderStepProcessor final : public AirDropStepProcessor<FinishAirDropOrderStep> {
public:
    using AirDropStepProcessor::AirDropStepProcessor;

    Task<> ProcessAsync(CancellationToken token) override
    {
        if (!IsIn(Arrived))
            co_return;
        const auto quest = co_await OpenQuestAsync(_step, _lineId, token);
        quest->SetTargetPosition(Tower().Position);

        if (!_tooltip->IsTooltipCreated()) {
            _camera->Focus(FocusCameraCommand(LandingPlace(), FocusStay));
            co_await Seconds(1);
        }
        const Guard arrow = PointAtTower();
        co_await WaitWhileIn(Arrived, _step.Finger, token);
        quest->ForceComplete();
    }

    void Skip(TutorialSkipReason) override { _orders->ClaimReward(); }

private:
    Vector3 LandingPlace() const
    {
        const ConfigSearchResult tower = Tower();
        if (!tower.ConfigClass || *tower.ConfigClass != typeid(RadioTowerConfig))
            throw std::runtime_error("'" + _step.Target.EntityId + "' is no radio tower");
        return static_cast<const RadioTowerConfig*>(tower.Config)->BoxPositionConfig.Position;
    }
};

/// Only the prison has the service of orders, so this goes by the timer.
class WaitAirDropWrongLevelStepProcessor final : public StepProcessor<WaitAirDropWrongLevelStep> {
public:
    using StepProcessor::StepProcessor;

    Task<> ProcessAsync(CancellationToken) override
    {
        _blockers->Unblock(Blocker::Tutorial, _lineId);
        auto* quest =
            _quests->MainQuest() ? dynamic_cast<TutorialControlledQuest*>(_quests->MainQuest()->Logic.get()) : nullptr;
        if (!quest)
            throw std::runtime_error("The countdown of an air drop needs a main quest that its step drives");
        if (_timers->IsTimerExists(AirDropOrderService::TimerId))
            quest->SetQuestCustomData(
                std::make_shared<QuestTimerData>(_timers->GetCreatedTimer(AirDropOrderService::TimerId)));
        co_return;
    }

private:
    Inject<QuestService> _quests;
    Inject<TimerService> _timers;
    Inject<BlockerService> _blockers;
};

} // namespace

void RegisterAirDropSteps()
{
    RegisterStep<OrderAirDropStep, OrderAirDropStepProcessor>();
    RegisterStep<WaitAirDropStep, WaitAirDropStepProcessor>();
    RegisterStep<FinishAirDropOrderStep, FinishAirDropOrderStepProcessor>();
    RegisterStep<WaitAirDropWrongLevelStep, WaitAirDropWrongLevelStepProcessor>();
}

} // namespace Game
