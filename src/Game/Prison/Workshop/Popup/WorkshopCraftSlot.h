/*
 * Holds the view state of one craft slot: which of five states it shows, the recipe and timer
 * behind it, and whether a claim is under way. The popup calls `BuildView` first, then
 * `SetRunningRecipe` if a craft already runs, and listens to the two subjects. A claim is
 * announced by `OnClaimStarted`, marked by `SetClaiming` while the icon flies, and settled by
 * `CompleteClaim`. The popup finds free slots through `CurrentState`, so what a slot shows decides
 * where the next craft goes.
 */
#pragma once

#include "Engine/Animation/Tween.h"
#include "Engine/Canvas/Button.h"
#include "Engine/Canvas/Image.h"
#include "Engine/Container/Inject.h"
#include "Game/Services/Screens/DisposableComponent.h"
#include "Toolkit/PendraAnimations/PendraAnimator.h"

namespace Game {

class AdsManagerService;
class ConverterPresenter;
class CurrencyButtonView;
class GameTimer;
class IAudioService;
class InventoryService;
class ProgressBarView;
class UITimerView;
class WorkshopCraftService;
struct InventoryContent;
struct Price;
struct WorkshopRecipeConfig;

enum class WorkshopCraftSlotState { NonInit, Locked, Available, InProgress, Finished };
// Reflection knows just the names listed here, so a new state has to be added to both lines.
BOOST_DESCRIBE_ENUM(WorkshopCraftSlotState, NonInit, Locked, Available, InProgress, Finished)

/// What a slot shows in one state.
struct WorkshopCraftSlotData {
    Ref<SceneObject> Root;
    WorkshopCraftSlotState State = WorkshopCraftSlotState::NonInit;
    /// With "Show" and "Hide".
    Ref<PendraAnimator> Animator;
};
BOOST_DESCRIBE_STRUCT(WorkshopCraftSlotData, (), (Root, State, Animator))

/// One slot in the `WorkshopPopup`. It lags behind the service: a craft shows when its icon has flown in.
class WorkshopCraftSlot final : public DisposableComponent {
public:
    void BuildView(int slotIndex, bool isUnlocked, const Price& priceForUnlock);
    // The popup passes true for a craft that was already running when it opened, and false when
    // the result icon has just flown in.
    void SetRunningRecipe(const WorkshopRecipeConfig& recipe, std::shared_ptr<GameTimer> timer, bool isImmediate);

    /// From the tap until the result has flown away, its buttons are dead.
    void SetClaiming(bool isClaiming);
    /// Gives the result, and empties the slot.
    void CompleteClaim();
    void HighlightBuyButton();

    WorkshopCraftSlotState CurrentState() const { return _currentState; }
    /// Empty while it shows no craft.
    std::string_view RecipeResultResource() const;
    // The state alone is not enough: a slot can still be `Finished` while its result flies, and
    // the flag then keeps a second claim from starting.
    bool CanClaim() const { return _currentState == WorkshopCraftSlotState::Finished && !_isClaiming; }
    SceneObject& ClaimTutorialFingerPivot() const { return _claimButton->Object(); }
    SceneObject& ResourceIconTransform() const { return _finishedIcon->Object(); }

    /// It was bought.
    const Subject<>& OnUnlock() const { return _onUnlock; }
    const Subject<>& OnClaimStarted() const { return _onClaimStarted; }

private:
    WorkshopCraftSlotState ChooseState() const;
    void UpdateState(bool immediate);
    void SwitchRoots();
    void UpdateButtons();
    void UpdateProgress();
    void UnlockSlot();
    const WorkshopCraftSlotData& RootOf(WorkshopCraftSlotState state) const;

    std::vector<WorkshopCraftSlotData> _roots;
    /// With "Unlocking" and "Blink".
    Ref<PendraAnimator> _animator;
    Ref<CurrencyButtonView> _buyButton;
    Ref<SceneObject> _lockIcon;
    Ref<Image> _progressIcon;
    Ref<SceneObject> _gear;
    Ref<ProgressBarView> _progressBar;
    Ref<UITimerView> _timerView;
    Ref<Button> _skipButton;
    Ref<Image> _finishedIcon;
    Ref<Button> _claimButton;
    BOOST_DESCRIBE_CLASS(WorkshopCraftSlot, (DisposableComponent), (), (),
                         (_roots, _animator, _buyButton, _lockIcon, _progressIcon, _gear, _progressBar, _timerView,
                          _skipButton, _finishedIcon, _claimButton))

    Inject<ConverterPresenter> _converter;
    Inject<const InventoryContent> _inventoryContent;
    Inject<WorkshopCraftService> _crafts;
    Inject<InventoryService> _inventory;
    Inject<AdsManagerService> _ads;
    Inject<IAudioService> _audio;

    int _slotIndex = 0;
    bool _isUnlocked = false;
    bool _isClaiming = false;
    // None of the popup's checks match `NonInit`, so a slot that is not yet built is neither free,
    // nor locked, nor counted.
    WorkshopCraftSlotState _currentState = WorkshopCraftSlotState::NonInit;
    // Not owned: the recipe must outlive its use here.
    const WorkshopRecipeConfig* _recipe = nullptr;
    // Shared, so the timer stays alive for as long as the slot holds it.
    std::shared_ptr<GameTimer> _timer;
    Owned<BaseDisposable> _timerSubscription{*this};
    Tween _stateSequence;
    Tween _blink;
    Ref<SceneObject> _crack;
    Subject<> _onUnlock{*this};
    Subject<> _onClaimStarted{*this};
};

} // namespace Game
