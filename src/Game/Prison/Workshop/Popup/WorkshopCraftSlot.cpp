/*
 * Runs one craft slot through its states: locked, available, in progress and finished. The state
 * is derived from the timer and the unlock flag, and UpdateState shows the matching root when it
 * changes. SetRunningRecipe starts the display of a craft, the timer's updates carry it to
 * finished, and CompleteClaim empties the slot again. Unlocking goes its own way, with a separate
 * animation.
 */
#include "Game/Prison/Workshop/Popup/WorkshopCraftSlot.h"

#include "Engine/Scene/Template.h"
#include "Game/Data/Sections/CraftContent.h"
#include "Game/Data/Sections/InventoryContent.h"
#include "Game/Economy/Ads/AdsManagerService.h"
#include "Game/Economy/Inventory/InventoryService.h"
#include "Game/Economy/Shop/ConverterPresenter.h"
#include "Game/Economy/Widgets/CurrencyButtonView.h"
#include "Game/Economy/Widgets/UITimerView.h"
#include "Game/Keys/AdsPlacements.h"
#include "Game/Keys/Sounds.h"
#include "Game/Prison/Workshop/CraftSigns.h"
#include "Game/Prison/Workshop/WorkshopCraftService.h"
#include "Game/ResourceMap/Shared_VFX/UILockCrackVfx.h"
#include "Game/Services/Audio/IAudioService.h"
#include "Game/Services/Screens/ProgressBarView.h"
#include "Lumeno/Lumeno.h"

namespace Game {

using enum WorkshopCraftSlotState;

void WorkshopCraftSlot::BuildView(int slotIndex, bool isUnlocked, const Price& priceForUnlock)
{
    _slotIndex = slotIndex;
    // A price of 0 or less means that the slot is open from the start, and the buy button is then
    // left without a price or action.
    _isUnlocked = isUnlocked || priceForUnlock.value <= 0;
    if (priceForUnlock.value > 0)
        _buyButton->BuildView(
            priceForUnlock, [this] { UnlockSlot(); }, "craft_slot");
    // Nothing is granted on the click. The item is added only when CompleteClaim is called from
    // outside.
    _claimButton->OnClick().Subscribe(Disposables(), [this] { _onClaimStarted.Emit(); });
    _skipButton->OnClick().Subscribe(Disposables(), [this] {
        _converter->ShowTimeSkip(_timer, "skip_craft", AdsPlacements::REWARDED_SKIP_TIMER_CRAFTING);
    });
    UpdateState(true);
}

void WorkshopCraftSlot::SetRunningRecipe(const WorkshopRecipeConfig& recipe, std::shared_ptr<GameTimer> timer,
                                         bool isImmediate)
{
    // Only the address is kept, so the recipe must stay in place until CompleteClaim clears it.
    _recipe = &recipe;
    for (const Ref<Image>& icon : {_progressIcon, _finishedIcon})
        icon->SetSprite(_inventoryContent->GetItem(recipe.ResultResource).IconLink.Path());

    _timer = std::move(timer);
    // A fresh owner for each timer, so updates of an earlier one no longer reach this slot.
    _timerSubscription = Make<BaseDisposable>();
    _timer->OnUpdated().Subscribe(*_timerSubscription, [this] { UpdateProgress(); });
    _timerView->BuildView(*_timer);
    SpinGear(*_gear);
    Lumeno::trackRewardedOffer(AdsPlacements::REWARDED_SKIP_TIMER_CRAFTING, "", Lumeno::LMEventLimit::Enabled);

    // This comes before UpdateProgress so that isImmediate decides how the state appears. With a
    // timer that has already run out, Finished is shown here, and the UpdateState(false) in
    // UpdateProgress then finds no change and plays nothing.
    UpdateState(isImmediate);
    UpdateProgress();
}

void WorkshopCraftSlot::UpdateProgress()
{
    // With 15 of 60 seconds left, the bar stands at 0.25.
    _progressBar->SetProgress(ShareLeft(*_timer));
    UpdateButtons();
    if (!_timer->IsCompleted())
        return;
    UpdateState(false);
    Tweens::KillAll(*_gear);
}

std::string_view WorkshopCraftSlot::RecipeResultResource() const
{
    return _recipe ? _recipe->ResultResource : std::string_view();
}

void WorkshopCraftSlot::SetClaiming(bool isClaiming)
{
    _isClaiming = isClaiming;
    UpdateButtons();
}

void WorkshopCraftSlot::CompleteClaim()
{
    // Needs a recipe, so this may be called only while the slot holds a craft. The item is added
    // before _recipe is cleared, because its name is read from there.
    _inventory->ApplyItemChange(_recipe->ResultResource, 1, "Craft");
    _crafts->FinishCraft(_slotIndex, 1);
    _timerSubscription.Reset();
    _recipe = nullptr;
    // Has to be gone before UpdateState below, since ChooseState looks at the timer first and
    // would still answer Finished.
    _timer.reset();

    _ads->ShowInterstitial(AdsPlacements::INTERSTITIAL_CLAIM_CRAFTED_ITEM);
    _audio->PlaySound(Sounds::WorkshopCraftClaimItem);
    UpdateState(false);
}

WorkshopCraftSlotState WorkshopCraftSlot::ChooseState() const
{
    // A timer outweighs the unlock flag: a slot with a craft shows the craft.
    if (_timer)
        return _timer->IsCompleted() ? Finished : InProgress;
    return _isUnlocked ? Available : Locked;
}

void WorkshopCraftSlot::UpdateState(bool immediate)
{
    const WorkshopCraftSlotState state = ChooseState();
    // Stores the new state and compares it with the old one in a single step. Without a change,
    // the roots and any running animation are left alone.
    if (std::exchange(_currentState, state) == state)
        return;
    UpdateButtons();
    if (!immediate) {
        SwitchRoots();
        return;
    }
    for (const WorkshopCraftSlotData& root : _roots)
        root.Root->SetActive(root.State == state);
}

// A root that fades away still shows its button, which must do nothing.
void WorkshopCraftSlot::UpdateButtons()
{
    _claimButton->SetInteractable(CanClaim());
    _skipButton->SetInteractable(_currentState == InProgress && _timer);
    _buyButton->SetInteractable(_currentState == Locked);
}

void WorkshopCraftSlot::SwitchRoots()
{
    // Ends a switch that is still running, so that two sequences don't work on the same roots.
    _stateSequence.Complete();
    const Sequence sequence(*this);
    for (const WorkshopCraftSlotData& root : _roots) {
        // The callback refers to the element itself, so _roots must not be resized while the
        // sequence runs.
        if (root.State != _currentState && root.Root->IsActive())
            sequence.Append(root.Animator->BuildSequence(*this, "Hide")).AppendCallback([&root] {
                root.Root->SetActive(false);
            });
    }
    const WorkshopCraftSlotData& next = RootOf(_currentState);
    next.Root->SetActive(true);
    // Inserted at 0, the new root appears while the old one is still fading, not after it.
    _stateSequence = sequence.Insert(0, next.Animator->BuildSequence(*this, "Show"));
}

const WorkshopCraftSlotData& WorkshopCraftSlot::RootOf(WorkshopCraftSlotState state) const
{
    const auto root = std::ranges::find(_roots, state, &WorkshopCraftSlotData::State);
    if (root == _roots.end())
        throw std::runtime_error(Object().Path() + " needs a root for each of its states");
    return *root;
}

void WorkshopCraftSlot::UnlockSlot()
{
    constexpr float CrackTime = 0.3f;
    _isUnlocked = true;
    // Set directly, since UpdateState would play the usual Hide and Show in place of the unlocking
    // animation. The locked root stays active for now, but UpdateButtons already turns its buy
    // button off.
    _currentState = Available;
    UpdateButtons();
    _onUnlock.Emit();

    _blink.Complete();
    // Active from the beginning, so that the open slot is there while the lock breaks.
    RootOf(Available).Root->SetActive(true);
    const auto crack = [this] {
        _crack = Instantiate(*this, ResourceMap::Shared_VFX::UILockCrackVfx, Object());
        _crack->SetPosition(_lockIcon->Position());
    };
    _stateSequence =
        _animator->BuildSequence(*this, "Unlocking").InsertCallback(CrackTime, crack).OnComplete(*this, [this] {
            // The crack exists only once its callback at 0.3 seconds has run.
            if (_crack)
                _crack->Destroy();
            RootOf(Locked).Root->SetActive(false);
        });
}

void WorkshopCraftSlot::HighlightBuyButton()
{
    // Finishes an earlier blink first, so that repeated calls don't overlap.
    _blink.Complete();
    _blink = _animator->BuildSequence(*this, "Blink");
}

} // namespace Game
