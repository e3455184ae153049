#include "Game/Story/Steps/CraftSteps.h"

#include "Game/Data/Sections/CraftContent.h"
#include "Game/Data/Values/QuestCostData.h"
#include "Game/Economy/Inventory/CostHistoryService.h"
#include "Game/Economy/Inventory/InventoryService.h"
#include "Game/Prison/Workshop/Popup/WorkshopCraftSlot.h"
#include "Game/Prison/Workshop/Popup/WorkshopPopup.h"
#include "Game/Prison/Workshop/Popup/WorkshopPopupCraftItem.h"
#include "Game/Prison/Workshop/WorkshopCraftService.h"
#include "Game/Prison/Workshop/WorkshopEntity.h"
#include "Game/Prison/Workshop/WorkshopTooltip.h"
#include "Game/Services/Screens/UIService.h"
#include "Game/Services/Timers/GameTimer.h"
#include "Game/Story/Quests/OpenQuest.h"
#include "Game/Story/Steps/KeepFinger.h"
#include "Game/Story/Tutorial/StepProcessor.h"
#include "Game/Story/Tutorial/WorkshopPopupQuestResourceService.h"
#include "Game/World/Camera/LevelCameraService.h"
#include "Game/World/Guide/TutorialArrowsService.h"
#include "Game/World/Guide/UiTutorialOverlayService.h"
#include "Game/World/Levels/ConfigSearchService.h"
#include "Game/World/Levels/EntitySearchService.h"

namespace Game {
namespace {

/// A quest about the craft of the step's `ItemId`. It can be done on any level, by the button on the HUD.
template <class Step>
class CraftStepProcessor : public StepProcessor<Step> {
public:
    using StepProcessor<Step>::StepProcessor;

protected:
    const std::string& Item() const { return this->_step.ItemId; }
    WorkshopEntity* WorkshopOrNull() const { return _entities->GetEntityOrNull<WorkshopEntity>(this->_step.Target); }

    Vector3 WayToWorkshop() const
    {
        const WorkshopEntity* workshop = WorkshopOrNull();
        return workshop ? workshop->Config().Position : _configs->GetExitPosition();
    }

    /// The popup lists its recipe first.
    [[nodiscard]] Guard MarkRecipe()
    {
        _questResource->SetTargetResource(Price{Item(), 1});
        return MakeGuard(*_questResource, [this] { _questResource->SetTargetResource(std::nullopt); });
    }

    /// Only while it stands still, and nothing lies over it.
    WorkshopPopup* PopupInFrontOrNull() const
    {
        auto* popup = dynamic_cast<WorkshopPopup*>(_ui->GetTopOpenedScreen().first);
        return popup && popup->GetAnimationState() == AnimationState::Shown ? popup : nullptr;
    }

    [[nodiscard]] Guard PointFinger(SceneObject& element, SceneObject& button)
    {
        return _overlay->ShowWhileHeld(
            {.UiToHighlight = element, .FingerPivot = button, .WithFade = true, .AddBlockers = true});
    }

    /// Else the line would wait for ever for a craft that the saves have lost.
    void ReplaceLostCraft() { _inventory->ApplyItemChange(Item(), 1, "hotfix_for_removed_timer"); }

    Inject<WorkshopCraftService> _crafts;
    Inject<InventoryService> _inventory;
    Inject<UIService> _ui;

private:
    Inject<EntitySearchService> _entities;
    Inject<ConfigSearchService> _configs;
    Inject<WorkshopPopupQuestResourceService> _questResource;
    Inject<UiTutorialOverlayService> _overlay;
};

class BuyCraftStepProcessor final : public CraftStepProcessor<BuyCraftStep> {
public:
    using CraftStepProcessor::CraftStepProcessor;

    Task<> ProcessAsync(CancellationToken token) override
    {
        const WorkshopRecipeConfig* recipe = _crafts->GetRecipeOrNull(Item());
        if (!recipe)
            throw std::runtime_error("Craft.RecipeConfigs has no recipe for '" + Item() + "'");
        _cost = Cost(recipe->RequiredResources);

        const auto quest = co_await OpenQuestAsync(_step, _lineId, token);
        quest->SetTargetPosition(WayToWorkshop());
        if (!IsStarted()) {
            quest->SetQuestCustomData(std::make_shared<QuestCostData>(_costHistory->CreateQuestCostData(_cost)));
            co_await LeadToCraftAsync(token);
        }
        quest->ForceComplete();
    }

private:
    static constexpr float FocusStay = 1.5f;

    // The player may be ahead of the line, and may even have claimed it.
    bool IsStarted() const { return _crafts->IsRunningCraft(Item()) || !_crafts->IsOnOffer(Item()); }
    bool CanPay() const { return _inventory->IsEnoughResourcesToBuy(_cost); }

    Task<> LeadToCraftAsync(CancellationToken token)
    {
        const Guard recipe = MarkRecipe();
        co_await Until([this] { return IsStarted() || CanPay(); });

        Guard arrow;
        if (WorkshopOrNull() && !IsStarted()) {
            _camera->Focus(FocusCameraCommand(WayToWorkshop(), FocusStay));
            arrow = _arrows->ShowArrowWhileHeld("BuyCraftStepProcessor", WayToWorkshop());
            if (_step.Finger)
                co_await KeepFingerOnWay(token);
        }
        if (!IsStarted())
            co_await Until([this] { return IsStarted(); });
    }

    Task<> KeepFingerOnWay(CancellationToken token)
    {
        return KeepFingerAsync({.isDone = [this] { return IsStarted(); },
                                .buttonOrNull = [this] { return NextButtonOrNull(); },
                                .pointAt =
                                    [this](SceneObject& button) {
                                        return PopupInFrontOrNull() ? PointAtRecipe(button) : PointAtTooltip(button);
                                    }},
                               token);
    }

    SceneObject* NextButtonOrNull() const
    {
        if (const WorkshopPopup* popup = PopupInFrontOrNull()) {
            const WorkshopPopupCraftItem* item = popup->GetCraftItemOrNull(Item());
            return item && item->CanCraft() ? &item->CraftTutorialFingerPivot() : nullptr;
        }
        // Who can do nothing in the popup must be free to walk away.
        const WorkshopTooltip* tooltip = WorkshopOrNull()->Tooltip().Get();
        const bool isReady = tooltip && tooltip->IsInView() && !tooltip->InAnimation() && !_ui->IsShowingScreens();
        return isReady && CanPay() && _crafts->HasAvailableSlot() ? &tooltip->TutorialFingerPivot() : nullptr;
    }

    Guard PointAtTooltip(SceneObject& button)
    {
        const WorkshopEntity& workshop = *WorkshopOrNull();
        Guard held = Make<BaseDisposable>();
        held->AddDisposable(_camera->FollowWhileHeld(std::make_shared<FollowCameraCommand>(workshop.View().Object())));
        held->AddDisposable(PointFinger(workshop.Tooltip()->Object(), button));
        _ui->WhitelistPopup(UIScreenType::WorkshopPopup);
        return held;
    }

    Guard PointAtRecipe(SceneObject& button)
    {
        WorkshopPopup& popup = *PopupInFrontOrNull();
        const Ref<WorkshopPopupCraftItem> item = popup.GetCraftItemOrNull(Item());
        popup.ScrollTo(*item);
        popup.SetScrollInteractive(false);
        item->SetCellsBlockRaycasts(false);
        Guard held = MakeGuard(popup, [&popup, item] {
            popup.SetScrollInteractive(true);
            if (item)
                item->SetCellsBlockRaycasts(true);
        });
        held->AddDisposable(PointFinger(item->Object(), button));
        return held;
    }

    Inject<LevelCameraService> _camera;
    Inject<TutorialArrowsService> _arrows;
    Inject<CostHistoryService> _costHistory;
    Cost _cost;
};

class WaitCraftStepProcessor final : public CraftStepProcessor<WaitCraftStep> {
public:
    using CraftStepProcessor::CraftStepProcessor;

    Task<> ProcessAsync(CancellationToken token) override
    {
        if (_inventory->WasItemEverReceived(Item()))
            co_return;
        const auto quest = co_await OpenQuestAsync(_step, _lineId, token);
        quest->SetTargetPosition(WayToWorkshop());

        if (const std::shared_ptr<GameTimer> timer = _crafts->GetRunningCraftByResource(Item())) {
            const Guard recipe = MarkRecipe();
            quest->SetQuestCustomData(std::make_shared<QuestTimerData>(timer));
            co_await Until([&] { return timer->IsCompleted(); });
        } else if (!_inventory->WasItemEverReceived(Item())) { // a claim may have landed while the quest opened
            ReplaceLostCraft();
        }
        quest->ForceComplete();
    }
};

class FinishCraftStepProcessor final : public CraftStepProcessor<FinishCraftStep> {
public:
    using CraftStepProcessor::CraftStepProcessor;

    Task<> ProcessAsync(CancellationToken token) override
    {
        const auto quest = co_await OpenQuestAsync(_step, _lineId, token);
        quest->SetTargetPosition(WayToWorkshop());

        const bool canStillCome = _crafts->IsRunningCraft(Item()) || _crafts->IsOnOffer(Item());
        if (!canStillCome && !_inventory->WasItemEverReceived(Item()))
            ReplaceLostCraft();
        if (HasArrived() || !canStillCome) {
            quest->ForceComplete();
            co_return;
        }

        co_await WaitForClaimAsync(token);
        quest->ForceComplete();
        co_await Until([this] { return !_ui->HasOpenedScreen(UIScreenType::WorkshopPopup); });
    }

    void Skip(TutorialSkipReason) override { _inventory->ApplyItemChange(Item(), 1, "TutorialSkip"); }

private:
    bool HasArrived() const { return _inventory->HasItem(Item()); }

    Task<> WaitForClaimAsync(CancellationToken token)
    {
        const Guard recipe = MarkRecipe();
        if (_step.Finger)
            co_await KeepFingerOnClaim(token);
        else
            co_await Until([this] { return HasArrived(); });
    }

    Task<> KeepFingerOnClaim(CancellationToken token)
    {
        const auto buttonOrNull = [this] {
            const WorkshopCraftSlot* slot = SlotOrNull();
            return slot && slot->CanClaim() ? &slot->ClaimTutorialFingerPivot() : nullptr;
        };
        return KeepFingerAsync(
            {.isDone = [this] { return HasArrived(); },
             .buttonOrNull = buttonOrNull,
             .pointAt = [this](SceneObject& button) { return PointFinger(SlotOrNull()->Object(), button); }},
            token);
    }

    WorkshopCraftSlot* SlotOrNull() const
    {
        if (const WorkshopPopup* popup = PopupInFrontOrNull())
            for (const Ref<WorkshopCraftSlot>& slot : popup->CraftSlots())
                if (slot->RecipeResultResource() == Item())
                    return slot.Get();
        return nullptr;
    }
};

} // namespace

void RegisterCraftSteps()
{
    RegisterStep<BuyCraftStep, BuyCraftStepProcessor>();
    RegisterStep<WaitCraftStep, WaitCraftStepProcessor>();
    RegisterStep<FinishCraftStep, FinishCraftStepProcessor>();
}

} // namespace Game
