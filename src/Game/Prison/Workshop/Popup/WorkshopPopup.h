#pragma once

#include "Engine/Core/Task.h"
#include "Game/Base/Guard.h"
#include "Game/Economy/Hud/FlightData.h"
#include "Game/Services/Screens/UiPopup.h"

namespace Engine {
class ScrollArea;
class SizeFitter;
class VerticalLayout;
} // namespace Engine

namespace Game {

class AttentionService;
class IWorkshopTarget;
class InventoryService;
class UICountersFactory;
class UIItemsFlightService;
class WorkshopCraftService;
class WorkshopCraftSlot;
class WorkshopPopupCraftItem;
struct InventoryContent;
struct WorkshopRecipeConfig;

/// The slots, and below them the recipes on offer, the one that the quest needs first.
///
/// A craft is paid and started at the tap, and the flights only show that. A claim is given when its flight has landed.
/// Each is done within one frame, so the game may end at any moment. One craft flies at a time, beside any claims.
class WorkshopPopup final : public UiPopup {
public:
    void BuildView();
    void OnShow() override;

    const std::vector<Ref<WorkshopCraftSlot>>& CraftSlots() const { return _craftSlots; }
    /// From the top.
    const std::vector<Ref<WorkshopPopupCraftItem>>& CraftItems() const { return _craftItems; }
    WorkshopPopupCraftItem* GetCraftItemOrNull(std::string_view itemId) const;

    // For the tutorial.
    void SetScrollInteractive(bool isInteractive);
    void ScrollTo(const WorkshopPopupCraftItem& item);

private:
    void CreateCraftItems();
    void CreateCraftItem(const WorkshopRecipeConfig& recipe);
    void BuildSlots();
    void TrackOpen() const;

    Task<> HandleCraftAsync(Ref<WorkshopPopupCraftItem> item, CancellationToken token);
    Task<> HandleSlotClaimAsync(Ref<WorkshopCraftSlot> slot, CancellationToken token);
    void HandleNonAvailableClick();
    void StartRemovingAnimation(const WorkshopPopupCraftItem& item);

    void UpdateCraftItemsAvailability();
    std::optional<int> FirstAvailableSlot() const;
    /// The close button is dead while any of these is held. `undo` is left out once the popup has ended.
    [[nodiscard]] Guard HoldOpen(std::function<void()> undo);

    Ref<ScrollArea> _list;
    /// Both on the parent of the recipes.
    Ref<VerticalLayout> _listLayout;
    Ref<SizeFitter> _listFitter;
    Ref<SceneObject> _counterRoot;
    Ref<SceneObject> _resourceFlightRoot;
    std::vector<Ref<WorkshopCraftSlot>> _craftSlots;
    Ref<CanvasGroup> _unavailableMessage;
    float _delayBetweenCells = 0.07f;
    float _delayBeforeCellsShow = 0;
    /// Of a claim.
    FlyAwayFlightSettings _itemFlightSettings;
    BOOST_DESCRIBE_CLASS(WorkshopPopup, (UiPopup), (), (),
                         (_list, _listLayout, _listFitter, _counterRoot, _resourceFlightRoot, _craftSlots,
                          _unavailableMessage, _delayBetweenCells, _delayBeforeCellsShow, _itemFlightSettings))

    Inject<WorkshopCraftService> _crafts;
    Inject<AttentionService> _attention;
    Inject<UICountersFactory> _countersFactory;
    Inject<const InventoryContent> _inventoryContent;
    Inject<InventoryService> _inventory;
    Inject<UIItemsFlightService> _flights;
    Inject<IWorkshopTarget> _questResource;

    std::vector<Ref<WorkshopPopupCraftItem>> _craftItems;
    bool _isCraftInProgress = false;
    int _flowsInProgress = 0;
    Tween _messageSequence;
    Tween _removingSequence;
};

} // namespace Game
