#pragma once

#include "Engine/Canvas/Button.h"
#include "Engine/Canvas/Image.h"
#include "Game/Prison/Workshop/Popup/WorkshopPopupCraftItemAnimations.h"
#include "Game/Services/Screens/UiItemBase.h"

namespace Game {

class ConverterPresenter;
class UpgradesService;
struct InventoryContent;

/// One recipe in the `WorkshopPopup`. Of its four buttons it shows the one that fits the player's goods and slots.
/// A recipe that has become craftable is still locked when it is first shown, and cracks open.
class WorkshopPopupCraftItem final : public UiItemBase {
public:
    struct Handlers {
        std::function<void(const std::string& itemId)> onItemSearch;
        std::function<void()> onCraftStarted;
        std::function<void()> onWillBeDestroyed;
        std::function<void()> onNonAvailableClick;
    };

    void BuildView(const WorkshopRecipeConfig& config, SceneObject& resourceFlightRoot, SceneObject& counterRoot,
                   Handlers handlers);
    void OnShow() override;

    const WorkshopRecipeConfig& Config() const { return *_config; }
    bool IsLocked() const;
    bool PurchaseAvailable() const;
    bool IsHighlighted() const { return _highlightAnimation->IsPlaying(); }
    void UpdateAvailability(bool isSlotsAvailable);

    /// From when its price is paid until its result has reached the slot, it takes no taps and shows no balances.
    void SetCrafting(bool isCrafting);
    WorkshopPopupCraftItemFlightAnimation& Flights() const { return *_flightAnimation; }
    /// A one-time recipe shrinks away.
    void HandlePostCraftEffects();

    // For the tutorial.
    void SetCellsBlockRaycasts(bool blocks) { _resourceCellsGroup->SetBlocksTouches(blocks); }
    SceneObject& CraftTutorialFingerPivot() const { return _craftButton->Object(); }
    /// Whether a tap there would start the craft.
    bool CanCraft() const { return _craftButton->CanBeClicked() && !_stateAnimation->IsCovered(); }

private:
    void OnShowAnimationCompleted() override;
    void CreateResourceCells();
    void UpdateCraftButtons(bool isSlotsAvailable);
    void UpdateResourceCellsValues();
    void HandleCraft();
    void ShowResourcesGet();
    Task<> DestroyWhenShrunkAsync();

    Ref<Image> _resultIcon;
    Ref<CanvasGroup> _resourceCellsGroup;
    Ref<Button> _craftButton;
    Ref<Button> _getButton;
    Ref<Button> _notSlotsButton;
    Ref<Button> _getNotSlotsButton;
    Ref<WorkshopPopupCraftItemStateAnimation> _stateAnimation;
    Ref<WorkshopPopupCraftItemHighLightAnimation> _highlightAnimation;
    Ref<WorkshopPopupCraftItemFlightAnimation> _flightAnimation;
    BOOST_DESCRIBE_CLASS(WorkshopPopupCraftItem, (UiItemBase), (), (),
                         (_resultIcon, _resourceCellsGroup, _craftButton, _getButton, _notSlotsButton,
                          _getNotSlotsButton, _stateAnimation, _highlightAnimation, _flightAnimation))

    Inject<const InventoryContent> _inventoryContent;
    Inject<InventoryService> _inventory;
    Inject<UpgradesService> _upgrades;
    Inject<ConverterPresenter> _converter;

    const WorkshopRecipeConfig* _config = nullptr;
    Handlers _handlers;
    WorkshopResourceCells _resourceCells;
    bool _isCrafting = false;
};

} // namespace Game
