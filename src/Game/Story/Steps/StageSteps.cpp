#include "Game/Story/Steps/StageSteps.h"

#include "Game/Base/BlockerService.h"
#include "Game/Data/Values/CostTracker.h"
#include "Game/Economy/Inventory/InventoryService.h"
#include "Game/Keys/InventoryItems.h"
#include "Game/Prison/Production/ProductionStationEntity.h"
#include "Game/Services/Screens/FollowLogic.h"
#include "Game/Services/Screens/UIService.h"
#include "Game/Story/Steps/KeepFinger.h"
#include "Game/Story/Steps/MoneyLead.h"
#include "Game/Story/Tutorial/StepProcessor.h"
#include "Game/World/Camera/LevelCameraService.h"
#include "Game/World/Camera/SharedFollowCamera.h"
#include "Game/World/Guide/AttentionService.h"
#include "Game/World/Guide/NavigationService.h"
#include "Game/World/Guide/TutorialArrowsService.h"
#include "Game/World/Guide/UiTutorialOverlayService.h"
#include "Game/World/Levels/ConfigSearchService.h"
#include "Game/World/Levels/EntitySearchService.h"
#include "Game/World/Stages/KeyUpgradeController.h"
#include "Game/World/Stages/KeyUpgradePresenter.h"
#include "Game/World/Stages/KeyUpgradeTooltip.h"
#include "Game/World/Stages/KeyUpgradeTooltipResourcesPanel.h"
#include "Game/World/Stages/ResourcePanelView.h"
#include "Game/World/Stages/StagesControllerEntity.h"
#include "Game/World/Stages/TooltipTrigger.h"
#include "Game/World/Stages/UpgradesService.h"

namespace Game {
namespace {

/// A step on the way of its `Target` to its `TargetStage`.
template <class Step>
class StageStepProcessor : public StepProcessor<Step> {
public:
    using StepProcessor<Step>::StepProcessor;

protected:
    const std::string& Id() const { return this->_step.Target.EntityId; }
    MapEntity& Entity() const { return _entities->GetEntity(this->_step.Target); }
    StagesControllerEntity& Stages() const { return Entity().Stages(); }
    bool IsStageReached() const { return Stages().Index().CurrentStageIndex() >= this->_step.TargetStage; }

    void UnlockUpgrade() { _upgrades->UnlockStageByTutorial({Id(), this->_step.TargetStage - 1}); }
    void RestoreStage()
    {
        UnlockUpgrade();
        _upgrades->RestoreStage(Id(), this->_step.TargetStage);
    }
    void LetPlayerAct() { _blockers->Unblock(Blocker::Tutorial, this->_lineId); }

    void EnsureStationWorks()
    {
        if (auto* station = _entities->GetEntityOrNull<ProductionStationEntity>(this->_step.Target))
            station->EnsureUnlocked();
    }

    Inject<TutorialArrowsService> _arrows;
    Inject<UpgradesService> _upgrades;

private:
    Inject<EntitySearchService> _entities;
    Inject<BlockerService> _blockers;
};

class UnlockUpgradeStageStepProcessor final : public StageStepProcessor<UnlockUpgradeStageStep> {
public:
    using StageStepProcessor::StageStepProcessor;

    Task<> ProcessAsync(CancellationToken) override
    {
        UnlockUpgrade();
        co_return;
    }

    void Skip(TutorialSkipReason reason) override
    {
        if (ShareAReason(reason, _step.UnlockOnSkip))
            UnlockUpgrade();
    }

    void Restore() override { UnlockUpgrade(); }
};

class SpawnCurrencyReceiverStepProcessor final : public StageStepProcessor<SpawnCurrencyReceiverStep> {
public:
    using StageStepProcessor::StageStepProcessor;

    Task<> ProcessAsync(CancellationToken) override
    {
        if (IsStageReached())
            co_return;

        if (_step.Behaviour != Behaviour::OnlyWait) {
            OpenPaySpot();
            // It may be meant for the steps that follow.
            if (_step.ShowArrow)
                _arrows->ShowArrow(ArrowId, Stages().CurrencyReceiverPosition());
        }
        if (_step.Behaviour == Behaviour::OnlySpawn)
            co_return;

        const Guard arrow = MakeGuard(*_arrows, [this] {
            if (_step.ShowArrow)
                _arrows->HideArrow(ArrowId);
        });
        LetPlayerAct();
        if (_step.LeadToMoney && !IsPaid() && LackingDollars() > 0)
            co_await LeadToMoneyAsync();
        if (_step.ShowNavigation) {
            co_await Until([this] { return IsPaid() || CanPay(); });
            if (!IsPaid())
                _navigation->Navigate(Stages().CurrencyReceiverPosition());
        }
        co_await Until([this] { return IsPaid(); });
    }

    void Skip(TutorialSkipReason) override
    {
        if (IsStageReached())
            return;
        if (_step.Behaviour == Behaviour::OnlySpawn) {
            OpenPaySpot();
            return;
        }
        UnlockUpgrade();
        Stages().GiveStage(_step.TargetStage);
        EnsureStationWorks();
    }

    void Restore() override
    {
        if (_step.Behaviour == Behaviour::OnlySpawn)
            UnlockUpgrade();
        else
            RestoreStage();
    }

private:
    using Behaviour = SpawnCurrencyReceiverStep::BehaviourSelect;

    static constexpr const char* ArrowId = "SpawnCurrencyReceiverStepProcessor";

    // The spot of the next stage may take the place of the paid one at once.
    bool IsPaid() const { return !Stages().CurrencyReceiverActive() || IsStageReached(); }
    bool CanPay() const { return _inventory->IsEnoughResourcesToBuy(Stages().CostTracker()->Left()); }

    int LackingDollars() const
    {
        return Stages().CostTracker()->Left().GetValueByIdOrZero(InventoryItems::Dollar) -
               _inventory->GetBalance(InventoryItems::Dollar);
    }

    Task<> LeadToMoneyAsync()
    {
        MoneyLead lead;
        const auto isOver = [this] { return IsPaid() || LackingDollars() <= 0; };
        while (!isOver()) {
            const Vector3 place = lead.NextPlace(LackingDollars());
            _arrows->ShowArrow(ArrowId, place);
            _navigation->Navigate(place);
            co_await Until([&] { return isOver() || lead.NextPlace(LackingDollars()) != place; });
        }
        _navigation->RequestNavigationCancel();
        if (!IsPaid())
            _arrows->ShowArrow(ArrowId, Stages().CurrencyReceiverPosition());
    }

    void OpenPaySpot()
    {
        UnlockUpgrade();
        // A stage that costs nothing comes with the unlock.
        if (!IsStageReached())
            Stages().CreateCurrencyReceiver();
    }

    Inject<InventoryService> _inventory;
    Inject<NavigationService> _navigation;
};

/// One phase of a stage that is built with goods and time. The shared camera stays on the building from one phase to
/// the next, until the last phase or a skip lets it go.
template <class Step>
class KeyUpgradeStepProcessor : public StageStepProcessor<Step> {
public:
    using StageStepProcessor<Step>::StageStepProcessor;

protected:
    static constexpr float FocusStay = 1.5f;

    ActiveUpgrade* Upgrade() const { return this->Stages().KeyUpgrade().ActiveUpgrade(); }
    Vector3 Position() const { return _configs->GetConfig(this->_step.Target).GetPosition(this->_step.PositionSelect); }

    bool IsTooltipOpen() const { return this->Entity().KeyUpgradePresenter().IsKeyTooltipCreated(); }
    KeyUpgradeTooltip& Tooltip() const { return this->Entity().KeyUpgradePresenter().KeyUpgradeTooltip(); }

    /// The arrow, and the guide path if the step asks for it.
    [[nodiscard]] Guard PointAtBuilding(bool hasFocused)
    {
        Guard arrow = this->_arrows->ShowArrowWhileHeld(this->Id(), Position());
        if (this->_step.ShowNavigation && hasFocused)
            _navigation->Navigate(Position());
        else if (this->_step.ShowNavigation)
            _attention->NavigateAndFocus(Position());
        return arrow;
    }

    [[nodiscard]] Guard PointFinger(SceneObject& element, Ref<SceneObject> pivot)
    {
        _sharedCamera->FollowSharedFollowCameraCommand(Position());
        return _overlay->ShowWhileHeld({.UiToHighlight = element, .FingerPivot = pivot, .AddBlockers = true});
    }

    /// The camera holds the warden, so it lets go while he has to walk up to the tooltip.
    Task<> WaitForTooltipAsync(CancellationToken)
    {
        if (IsDone() || CanTapTooltip())
            co_return;
        ReleaseCamera();
        co_await Until([this] { return IsDone() || CanTapTooltip(); });
    }

    /// Until the phase is over. If he glides out of the tooltip's reach, the finger goes and comes back with it.
    Task<> KeepFingerOnTooltipAsync(CancellationToken token)
    {
        const FingerLesson lesson{
            .isDone = [this] { return IsDone() || !CanTapTooltip(); },
            .buttonOrNull = [this] { return Tooltip().GetTutorialPointerPivot(); },
            .pointAt = [this](SceneObject& button) { return PointFinger(Tooltip().Object(), button); }};
        while (!IsDone()) {
            co_await KeepFingerAsync(lesson, token);
            co_await WaitForTooltipAsync(token);
        }
    }

    void ReleaseCamera() { _sharedCamera->RevokeSharedFollowCameraCommandIfExist(); }

    /// The player has done what this phase asks of him.
    virtual bool IsDone() const = 0;

    Inject<LevelCameraService> _camera;
    Inject<SharedFollowCamera> _sharedCamera;

private:
    bool CanTapTooltip() const { return IsTooltipOpen() && !_ui->IsShowingScreens(); }

    Inject<UIService> _ui;
    Inject<ConfigSearchService> _configs;
    Inject<UiTutorialOverlayService> _overlay;
    Inject<AttentionService> _attention;
    Inject<NavigationService> _navigation;
};

class BuyKeyUpgradeStepProcessor final : public KeyUpgradeStepProcessor<BuyKeyUpgradeStep> {
public:
    using KeyUpgradeStepProcessor::KeyUpgradeStepProcessor;

    Task<> ProcessAsync(CancellationToken token) override
    {
        if (CanSkipStep())
            co_return;
        UnlockUpgrade();

        const bool needsFocus = !_step.SkipWhenInsideCameraView ||
                                !PositionInsideCameraFrustumHelper::IsInsideCamera(_camera->Camera(), Position());
        if (needsFocus) {
            _camera->Focus(FocusCameraCommand(Position(), FocusStay));
            co_await Seconds(_step.ArrowShowDelay);
        }
        const Guard arrow = PointAtBuilding(needsFocus);
        LetPlayerAct();
        if (_step.CanSkipTimer)
            co_await ShowFingerTutorialAsync(token);
        co_await Until([this] { return IsDone(); });
    }

    void Skip(TutorialSkipReason) override
    {
        ReleaseCamera();
        if (IsStageReached())
            return;
        UnlockUpgrade();
        if (ActiveUpgrade* upgrade = Upgrade()) {
            // The goods count as delivered. Else the next start would ask for them, under a step that only waits.
            upgrade->CostTracker().Spent().Add(upgrade->CostTracker().Left());
            upgrade->StartUpgrade();
        }
    }

    /// The building is at work if the next segment, which waits for it, is still to come.
    void Restore() override
    {
        UnlockUpgrade();
        _upgrades->RestoreStage(Id(), _step.TargetStage - 1);
        if (_upgrades->GetStageIndex(Id()) >= _step.TargetStage)
            return;
        const std::shared_ptr<CostTracker> price = _upgrades->GetCostTracker(Id());
        if (!price->Left().IsZero())
            price->Spent().Add(price->Left());
    }

private:
    bool CanSkipStep() const { return IsStageReached() || (Upgrade() && Upgrade()->IsUnloadingCompleted().Value()); }
    bool IsDone() const override { return !Upgrade() || CanSkipStep(); }

    Task<> ShowFingerTutorialAsync(CancellationToken token)
    {
        const FingerLesson lesson{
            .isDone = [this] { return !ChooseRow(); },
            .buttonOrNull = [this] { return ChooseRow() ? &_row->ButtonTransform() : nullptr; },
            .pointAt = [this](SceneObject& button) { return PointFinger(_row->Object(), button); }};
        while (!IsDone()) {
            co_await Until([this] { return IsDone() || ChooseRow(); });
            co_await KeepFingerAsync(lesson, token);
            if (!CanSkipStep())
                ReleaseCamera();
        }
    }

    /// The finger stays on a row until its goods have flown.
    bool ChooseRow()
    {
        if (!_row || !NeedsFinger(*_row))
            _row = NextRow();
        return static_cast<bool>(_row);
    }

    /// Under the finger he can't walk. So who lacks the goods gets none, even if gems would buy them.
    static bool NeedsFinger(const ResourcePanelView& row)
    {
        return row.State() == ResourcePanelState::Add || row.AnimationInProgress();
    }

    /// Empty unless the tooltip asks for goods that he has.
    Ref<ResourcePanelView> NextRow() const
    {
        if (!IsTooltipOpen() || !IsShown(Tooltip().GetAnimationState()) ||
            Tooltip().CurrentViewState() != KeyUpgradeViewState::UpgradeAvailable)
            return {};
        ResourcePanelView* row = Tooltip().ResourcesPanel().GetNextAvailableResourcePanel();
        return row && NeedsFinger(*row) ? row : nullptr;
    }

    Ref<ResourcePanelView> _row;
};

class ShowKeyUpgradePopupStepProcessor final : public StepProcessor<ShowKeyUpgradePopupStep> {
public:
    using StepProcessor::StepProcessor;

    Task<> ProcessAsync(CancellationToken) override
    {
        static constexpr const char* TriggerId = "ShowKeyUpgradePopupStepProcessor";
        TooltipTrigger& trigger = _entities->GetEntity(_step.Target).KeyUpgradeTooltipTrigger();
        trigger.AddPopupTrigger(TriggerId);
        const Guard held = MakeGuard(trigger, [&trigger] { trigger.RemovePopupTrigger(TriggerId); });
        co_await Seconds(_step.ShowDuration);
    }

private:
    Inject<EntitySearchService> _entities;
};

class WaitKeyUpgradeStepProcessor final : public KeyUpgradeStepProcessor<WaitKeyUpgradeStep> {
public:
    using KeyUpgradeStepProcessor::KeyUpgradeStepProcessor;

    Task<> ProcessAsync(CancellationToken token) override
    {
        if (IsStageReached())
            co_return;

        LetPlayerAct();
        if (_step.CanSkipTimer)
            co_await WaitForTooltipAsync(token);
        Guard arrow;
        if (_step.UseArrow)
            arrow = _arrows->ShowArrowWhileHeld("WaitKeyUpgradeStepProcessor", Position());

        if (_step.CanSkipTimer)
            co_await KeepFingerOnTooltipAsync(token);
        else
            co_await Until([this] { return IsDone(); });
    }

    void Skip(TutorialSkipReason) override { ReleaseCamera(); }

private:
    bool IsDone() const override { return !Upgrade() || Upgrade()->IsUpgradingCompleted().Value() || IsStageReached(); }
};

class FinishKeyUpgradeStepProcessor final : public KeyUpgradeStepProcessor<FinishKeyUpgradeStep> {
public:
    using KeyUpgradeStepProcessor::KeyUpgradeStepProcessor;

    Task<> ProcessAsync(CancellationToken token) override
    {
        const Guard camera = MakeGuard(*_sharedCamera, [this] { ReleaseCamera(); });
        if (IsDone())
            co_return;

        const bool needsFocus = !IsTooltipOpen();
        if (needsFocus) {
            _camera->Focus(FocusCameraCommand(Position(), FocusStay));
            co_await Seconds(1);
        }
        const Guard arrow = PointAtBuilding(needsFocus);

        LetPlayerAct();
        if (_step.Finger)
            co_await WaitForTooltipAsync(token);
        if (_step.Finger)
            co_await KeepFingerOnTooltipAsync(token);
        else
            co_await Until([this] { return IsDone(); });
    }

    void Skip(TutorialSkipReason) override
    {
        ReleaseCamera();
        if (IsStageReached())
            return;
        if (Upgrade())
            Stages().KeyUpgrade().CompleteUpgrade();
        else
            Stages().GiveStage(_step.TargetStage);
        EnsureStationWorks();
    }

    void Restore() override { RestoreStage(); }

private:
    bool IsDone() const override { return !Upgrade() || IsStageReached(); }
};

} // namespace

void RegisterStageSteps()
{
    RegisterStep<SpawnCurrencyReceiverStep, SpawnCurrencyReceiverStepProcessor>();
    RegisterStep<UnlockUpgradeStageStep, UnlockUpgradeStageStepProcessor>();
    RegisterStep<BuyKeyUpgradeStep, BuyKeyUpgradeStepProcessor>();
    RegisterStep<ShowKeyUpgradePopupStep, ShowKeyUpgradePopupStepProcessor>();
    RegisterStep<WaitKeyUpgradeStep, WaitKeyUpgradeStepProcessor>();
    RegisterStep<FinishKeyUpgradeStep, FinishKeyUpgradeStepProcessor>();
}

} // namespace Game
