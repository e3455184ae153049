#include "Game/Story/Steps/ItemSteps.h"

#include "Game/Base/BlockerService.h"
#include "Game/Data/Values/CostTracker.h"
#include "Game/Economy/Inventory/InventoryService.h"
#include "Game/Story/Steps/KeepFinger.h"
#include "Game/Story/Tutorial/StepProcessor.h"
#include "Game/World/Guide/UiTutorialOverlayService.h"
#include "Game/World/Levels/EntitySearchService.h"
#include "Game/World/Stages/KeyUpgradeController.h"
#include "Game/World/Stages/KeyUpgradePresenter.h"
#include "Game/World/Stages/KeyUpgradeTooltip.h"
#include "Game/World/Stages/KeyUpgradeTooltipResourcesPanel.h"
#include "Game/World/Stages/ResourcePanelView.h"
#include "Game/World/Stages/StagesControllerEntity.h"

namespace Game {
namespace {

class WaitUntilHaveItemStepProcessor final : public StepProcessor<WaitUntilHaveItemStep> {
public:
    using StepProcessor::StepProcessor;

    Task<> ProcessAsync(CancellationToken) override
    {
        co_await Until([this] { return _inventory->GetBalance(_step.ItemId) >= _step.Amount; });
    }

private:
    Inject<InventoryService> _inventory;
};

/// A step that waits on what is left to pay for its `Target`'s next stage.
template <class Step>
class UpgradeCostStepProcessor : public StepProcessor<Step> {
public:
    using StepProcessor<Step>::StepProcessor;

protected:
    bool IsStageReached() const { return Stages().Index().CurrentStageIndex() >= this->_step.TargetStage; }
    ActiveUpgrade* KeyUpgrade() const { return Stages().KeyUpgrade().ActiveUpgrade(); }
    bool UsesHint() const { return this->_step.UseHintOnUpgrade && KeyUpgrade(); }

    /// A key upgrade keeps its count in the same tracker as a pay spot.
    const Cost& CostLeft() const { return Stages().CostTracker()->Left(); }
    bool CanPayAll() const { return _inventory->IsEnoughResourcesToBuy(CostLeft()); }

    bool CanPayAnyLine() const
    {
        return std::ranges::any_of(CostLeft().Price, [this](const Price& price) {
            return price.value > 0 && _inventory->IsEnoughResourcesToBuy(price);
        });
    }

    KeyUpgradeTooltip* TooltipOrNull() const
    {
        const KeyUpgradePresenter& presenter = Entity().KeyUpgradePresenter();
        return presenter.IsKeyTooltipCreated() ? &presenter.KeyUpgradeTooltip() : nullptr;
    }

    /// Under the finger he can't walk. So it points only at a button that takes goods which he has.
    SceneObject* ButtonToGiveOrNull() const
    {
        const KeyUpgradeTooltip* tooltip = TooltipOrNull();
        if (!tooltip || tooltip->CurrentViewState() != KeyUpgradeViewState::UpgradeAvailable)
            return nullptr;
        const ResourcePanelView* row = tooltip->ResourcesPanel().GetNextAvailableResourcePanel();
        return row && row->State() == ResourcePanelState::Add ? &row->ButtonTransform() : nullptr;
    }

    /// Points at one such button after the other, whenever there is one, until the step is done.
    Task<> GuideThroughTooltipAsync(CancellationToken token)
    {
        return KeepFingerAsync({.isDone = [this] { return IsDone(); },
                                .buttonOrNull = [this] { return ButtonToGiveOrNull(); },
                                .pointAt = [this](SceneObject& button) { return PointAt(button); }},
                               token);
    }

    /// Only the highlighted part of the tooltip answers to touches meanwhile.
    Guard ShowFinger(SceneObject& highlighted, SceneObject& button)
    {
        return _overlay->ShowWhileHeld({.UiToHighlight = highlighted, .FingerPivot = button, .AddBlockers = true});
    }

    virtual bool IsDone() const = 0;
    virtual Guard PointAt(SceneObject& button) = 0;

    Inject<BlockerService> _blockers;

private:
    MapEntity& Entity() const { return _entities->GetEntity(this->_step.Target); }
    StagesControllerEntity& Stages() const { return Entity().Stages(); }

    Inject<EntitySearchService> _entities;
    Inject<InventoryService> _inventory;
    Inject<UiTutorialOverlayService> _overlay;
};

class WaitUntilItemsEnoughForUpgradeStepProcessor final
    : public UpgradeCostStepProcessor<WaitUntilItemsEnoughForUpgradeStep> {
public:
    using UpgradeCostStepProcessor::UpgradeCostStepProcessor;

    Task<> ProcessAsync(CancellationToken token) override
    {
        if (IsStageReached())
            co_return;

        _blockers->Unblock(Blocker::Tutorial, _lineId);
        if (UsesHint())
            co_await GuideThroughTooltipAsync(token);
        else
            co_await Until([this] { return IsDone(); });
    }

private:
    bool IsDone() const override { return IsStageReached() || CanPayAll(); }
    Guard PointAt(SceneObject& button) override { return ShowFinger(TooltipOrNull()->Object(), button); }
};

class WaitUntilPlayerHasNoItemsForUpgradeStepProcessor final
    : public UpgradeCostStepProcessor<WaitUntilPlayerHasNoItemsForUpgradeStep> {
public:
    using UpgradeCostStepProcessor::UpgradeCostStepProcessor;

    Task<> ProcessAsync(CancellationToken token) override
    {
        if (IsAlreadyBought() || CanPayAll())
            co_return;
        if (!UsesHint()) {
            co_await Until([this] { return IsDone(); });
            co_return;
        }

        _blockers->Unblock(Blocker::Tutorial, _lineId);
        co_await GuideThroughTooltipAsync(token);
        _blockers->Block(Blocker::Tutorial, _lineId);
    }

private:
    bool IsAlreadyBought() const
    {
        return IsStageReached() || (KeyUpgrade() && KeyUpgrade()->IsUnloadingCompleted().Value());
    }

    bool IsDone() const override { return IsAlreadyBought() || !CanPayAnyLine(); }

    /// No popup opens behind the finger. It goes when he glides out of the tooltip's reach, and then they all may.
    Guard PointAt(SceneObject& button) override
    {
        _blockers->Block(Blocker::Tutorial, _lineId);
        Guard finger = ShowFinger(button, button);
        finger->AddCleanUp([this] { _blockers->Unblock(Blocker::Tutorial, _lineId); });
        return finger;
    }
};

} // namespace

void RegisterItemSteps()
{
    RegisterStep<WaitUntilHaveItemStep, WaitUntilHaveItemStepProcessor>();
    RegisterStep<WaitUntilItemsEnoughForUpgradeStep, WaitUntilItemsEnoughForUpgradeStepProcessor>();
    RegisterStep<WaitUntilPlayerHasNoItemsForUpgradeStep, WaitUntilPlayerHasNoItemsForUpgradeStepProcessor>();
}

} // namespace Game
