/*
 * Builds the recipe items and slots, and runs the two animated flows between them. A craft goes
 * from an item's handler to `HandleCraftAsync`, which pays, starts it in the service, and lets the
 * slot show it after the flights. A claim goes from a slot to `HandleSlotClaimAsync`, which hands
 * over the result after its flight. Both hold a guard from `HoldOpen`, whose shared count governs
 * the close button. Balance changes, unlocks and finished flows all lead to
 * `UpdateCraftItemsAvailability`, which reads the slots and balances afresh.
 */
#include "Game/Prison/Workshop/Popup/WorkshopPopup.h"

#include "Engine/Animation/CanvasTweens.h"
#include "Engine/Canvas/LayoutGroup.h"
#include "Engine/Canvas/RectTransform.h"
#include "Engine/Canvas/ScrollArea.h"
#include "Engine/Canvas/SizeFitter.h"
#include "Engine/Scene/Template.h"
#include "Game/Data/Sections/CraftContent.h"
#include "Game/Data/Sections/InventoryContent.h"
#include "Game/Economy/Hud/OwnFlight.h"
#include "Game/Economy/Hud/UICountersFactory.h"
#include "Game/Economy/Hud/UIItemsFlightService.h"
#include "Game/Economy/Inventory/InventoryService.h"
#include "Game/Prison/Workshop/IWorkshopTarget.h"
#include "Game/Prison/Workshop/Popup/WorkshopCraftSlot.h"
#include "Game/Prison/Workshop/Popup/WorkshopPopupCraftItem.h"
#include "Game/Prison/Workshop/WorkshopCraftAnalyticsService.h"
#include "Game/Prison/Workshop/WorkshopCraftService.h"
#include "Game/ResourceMap/Shared_UI/WorkshopPopupCraftItem.h"
#include "Game/Services/Screens/DynamicElementsSequence.h"
#include "Game/World/Guide/AttentionService.h"

namespace Game {
namespace {

RectTransform& RectOf(const WorkshopPopupCraftItem& item)
{
    return item.Object().GetComponent<RectTransform>();
}

} // namespace

// The order matters: `TrackOpen` counts both items and slots, and availability depends on a free
// slot, so both must be built before either runs.
void WorkshopPopup::BuildView()
{
    CloseOnClick(*_closeButton);
    CreateCraftItems();
    _countersFactory->CreatePopupCounters(*_counterRoot,
                                          _inventoryContent->GetRewardsIdsByType(InventoryType::Currency));
    // Paying for a craft may land here in the middle of `HandleCraftAsync`, which is why that
    // marks its item as crafting before it pays.
    _inventory->OnBalanceChanged().Subscribe(Disposables(),
                                             [this](const InventoryChangeInfo&) { UpdateCraftItemsAvailability(); });
    BuildSlots();
    TrackOpen();
    UpdateCraftItemsAvailability();
    OnShow();
}

void WorkshopPopup::CreateCraftItems()
{
    std::vector<const WorkshopRecipeConfig*> recipes = _crafts->ActiveRecipes();
    // Stable, so the other recipes keep their order: with A, B, C and a quest for C, the list
    // becomes C, A, B. Without a quest target the service's order stands.
    if (const std::optional<Price> target = _questResource->GetTargetResource())
        std::ranges::stable_partition(recipes,
                                      [&](const auto* recipe) { return recipe->ResultResource == target->id; });
    for (const WorkshopRecipeConfig* recipe : recipes)
        CreateCraftItem(*recipe);
}

// The item keeps a pointer to `recipe`, so the config must outlive it.
void WorkshopPopup::CreateCraftItem(const WorkshopRecipeConfig& recipe)
{
    const auto item = Instantiate<WorkshopPopupCraftItem>(*this, ResourceMap::Shared_UI::WorkshopPopupCraftItem,
                                                          _listLayout->Object());
    item->BuildView(recipe, *_resourceFlightRoot, *_counterRoot,
                    {
                        .onItemSearch = [this](const std::string& itemId) { _attention->FindWithHidingPopups(itemId); },
                        .onCraftStarted = [this, item] { HandleCraftAsync(item, DisposeToken()).Forget(); },
                        .onWillBeDestroyed = [this, item] { StartRemovingAnimation(*item); },
                        .onNonAvailableClick = [this] { HandleNonAvailableClick(); },
                    });
    // Items are added from the top down, and `StartRemovingAnimation` relies on that order to know
    // which ones lie below.
    _craftItems.push_back(item);
}

// A slot's place in `_craftSlots` is also its index in the service, so reordering the list would
// show crafts in the wrong slots.
void WorkshopPopup::BuildSlots()
{
    for (int index = 0; index < std::ssize(_craftSlots); ++index) {
        const Ref<WorkshopCraftSlot> slot = _craftSlots[index];
        slot->BuildView(index, _crafts->IsSlotUnlocked(index), _crafts->GetSlotBuyPrice(index));
        if (const WorkshopRecipeConfig* recipe = _crafts->GetSlotCurrentRecipe(index))
            slot->SetRunningRecipe(*recipe, _crafts->GetSlotCurrentTimer(index), true);

        slot->OnClaimStarted().Subscribe(Disposables(),
                                         [this, slot] { HandleSlotClaimAsync(slot, DisposeToken()).Forget(); });
        // The service learns of the unlock first. The refresh follows because one more free slot
        // can change which button an item shows.
        slot->OnUnlock().Subscribe(Disposables(), [this, index] {
            _crafts->HandleSlotUnlocked(index);
            UpdateCraftItemsAvailability();
        });
    }
}

// Items are counted by price alone, so a locked recipe or a lack of slots makes no difference.
// With three recipes, two of them affordable, this gives 2 ready and 1 failed. Slots that are free
// or locked are in neither count.
void WorkshopPopup::TrackOpen() const
{
    CraftPopupOpenAnalyticsInfo info;
    for (const Ref<WorkshopPopupCraftItem>& item : _craftItems)
        ++(item->PurchaseAvailable() ? info.ReadyToCraftCount : info.FailedCount);
    for (const Ref<WorkshopCraftSlot>& slot : _craftSlots) {
        info.InProgressCount += slot->CurrentState() == WorkshopCraftSlotState::InProgress;
        info.DoneCount += slot->CurrentState() == WorkshopCraftSlotState::Finished;
    }
    _crafts->Analytics().TrackCraftOpen(info);
}

// Each item starts a little after the one above it. With a first delay of 0 and a step of 0.07,
// they begin at 0, 0.07 and 0.14 seconds.
void WorkshopPopup::OnShow()
{
    UiPopup::OnShow();
    const Sequence oneByOne(*this);
    float delay = _delayBeforeCellsShow;
    for (const Ref<WorkshopPopupCraftItem>& item : _craftItems) {
        item->OnShow();
        oneByOne.Insert(delay, item->Object().GetComponent<DynamicElementsSequence>().AnimationSequence());
        delay += _delayBetweenCells;
    }
}

Task<> WorkshopPopup::HandleCraftAsync(Ref<WorkshopPopupCraftItem> item, CancellationToken token)
{
    const WorkshopRecipeConfig& recipe = item->Config();
    const std::optional<int> slotIndex = FirstAvailableSlot();
    // While an earlier craft's icon still flies, its slot shows as available, so without the flag
    // a second craft would pick the same slot. The rest is checked again because things may have
    // changed since the button was drawn.
    if (_isCraftInProgress || !slotIndex || !item->PurchaseAvailable() || !_crafts->IsOnOffer(recipe.ResultResource))
        co_return;

    _isCraftInProgress = true;
    // Before the payment, so that a refresh set off by the balance leaves this item's buttons and
    // cells alone.
    item->SetCrafting(true);
    for (const Price& price : recipe.RequiredResources)
        _inventory->Subtract(price, "Craft");
    // Nothing is awaited between payment and start, so the two cannot be split by a closing popup.
    _crafts->StartCraft(recipe.ResultResource, *slotIndex);
    UpdateCraftItemsAvailability();

    // Also if a flight fails: the craft runs, and its slot must not pass for a free one.
    const Guard flow = HoldOpen([this, item, &recipe, index = *slotIndex] {
        _isCraftInProgress = false;
        _craftSlots[index]->SetRunningRecipe(recipe, _crafts->GetSlotCurrentTimer(index), false);
        // Must come before `HandlePostCraftEffects`: this makes the item tappable again, and that
        // call turns a one-time recipe off for good.
        item->SetCrafting(false);
        item->HandlePostCraftEffects();
    });
    // One after the other: the ingredients reach their cells before the result leaves for the
    // slot. The guard lets go after both.
    co_await item->Flights().LaunchResourcesWithdrawAsync(token);
    co_await item->Flights().LaunchResultFlightToSlotAsync(_craftSlots[*slotIndex]->Object(), token);
}

// If the flight throws, `CompleteClaim` is skipped but the guard still ends the claiming, so the
// result is not given and the slot leaves its claiming mode.
Task<> WorkshopPopup::HandleSlotClaimAsync(Ref<WorkshopCraftSlot> slot, CancellationToken token)
{
    slot->SetClaiming(true);
    const Guard flow = HoldOpen([slot] { slot->SetClaiming(false); });

    // By the slot's id, for several claims may fly at once.
    std::vector<OwnFlight> result{OneIconFlight("craft_to_counter_" + std::to_string(slot->InstanceId()),
                                                std::string(slot->RecipeResultResource()),
                                                slot->ResourceIconTransform(), *_counterRoot, _itemFlightSettings)};
    result.front().flight.SoundType = FlightSoundType::Receive;
    const Task<> flight = FlyAllAsync(*_flights, std::move(result), token);
    co_await flight;
    slot->CompleteClaim();
}

// Counts the flows instead of using a flag, since a craft and claims can overlap. With one of each
// the count is 2; the first to end leaves 1 and the button stays dead, the second leaves 0 and
// revives it.
Guard WorkshopPopup::HoldOpen(std::function<void()> undo)
{
    ++_flowsInProgress;
    _closeButton->SetInteractable(false);
    return MakeGuard(Disposables(), [this, undo = std::move(undo)] {
        _closeButton->SetInteractable(--_flowsInProgress == 0);
        // Before the refresh, because `undo` can change a slot's state, and the refresh reads it.
        undo();
        UpdateCraftItemsAvailability();
    });
}

void WorkshopPopup::HandleNonAvailableClick()
{
    // Brings a message still on screen to its end, so that repeated taps don't run two fades on
    // the same group. A full message takes 3 seconds: 0.5 in, 1 held, 1.5 out.
    _messageSequence.Complete();
    _messageSequence = Sequence(*this)
                           .Append(Tweens::Fade(*_unavailableMessage, 1, 0.5f))
                           .AppendInterval(1)
                           .Append(Tweens::Fade(*_unavailableMessage, 0, 1.5f).SetEase(Ease::OutSine));
    for (const Ref<WorkshopCraftSlot>& slot : _craftSlots)
        if (slot->CurrentState() == WorkshopCraftSlotState::Locked)
            slot->HighlightBuyButton();
}

// Each recipe below it moves up in its turn, which the layout would do at a stroke.
void WorkshopPopup::StartRemovingAnimation(const WorkshopPopupCraftItem& item)
{
    constexpr float MoveSeconds = 0.4f;
    constexpr float DelayPerPlace = 0.2f;
    // Both are switched off for the moves, since an active layout would set the positions itself
    // and fight the tweens.
    const auto setArranged = [this](bool isArranged) {
        _listFitter->SetEnabled(isArranged);
        _listLayout->SetEnabled(isArranged);
    };
    // Finishes an earlier removal first, so that the heights read below are resting places and not
    // points on the way.
    _removingSequence.Complete();

    const Sequence moves(*this);
    // Compares addresses. The item must still be in the list, for the loop starts one past it.
    const auto removed = std::ranges::find(_craftItems, &item, &Ref<WorkshopPopupCraftItem>::Get);
    // Each item takes the height of its upper neighbour, read before anything moves: at 0, -100
    // and -200 with the first removed, the others go to 0 and -100. The delay counts from the top
    // of the list, so after removing index 1 of four, the items at 2 and 3 start at 0.4 and 0.6
    // seconds.
    for (auto below = removed + 1; below != _craftItems.end(); ++below) {
        const float above = RectOf(**(below - 1)).AnchoredPosition().y;
        moves.Insert(DelayPerPlace * static_cast<float>(below - _craftItems.begin()),
                     Tweens::AnchoredPosition(RectOf(**below), Tweens::Y, above, MoveSeconds).SetEase(Ease::InOutBack));
    }
    setArranged(false);
    _removingSequence = moves.OnComplete(*this, [setArranged] { setArranged(true); });
    // Last, as it invalidates the iterators used above. The object itself lives on until it has
    // shrunk, but refreshes no longer reach it.
    _craftItems.erase(removed);
}

// Locked items are passed over, so their buttons stay as they are.
void WorkshopPopup::UpdateCraftItemsAvailability()
{
    const bool isAnySlotAvailable = FirstAvailableSlot().has_value();
    for (const Ref<WorkshopPopupCraftItem>& item : _craftItems)
        if (!item->IsLocked())
            item->UpdateAvailability(isAnySlotAvailable);
}

// Asks the slot views and not the service, so a slot whose craft is still flying in counts as
// free. The lowest index wins.
std::optional<int> WorkshopPopup::FirstAvailableSlot() const
{
    for (int index = 0; index < std::ssize(_craftSlots); ++index)
        if (_craftSlots[index]->CurrentState() == WorkshopCraftSlotState::Available)
            return index;
    return std::nullopt;
}

// Null for an unknown id, and also for a one-time recipe as soon as its removal begins.
WorkshopPopupCraftItem* WorkshopPopup::GetCraftItemOrNull(std::string_view itemId) const
{
    for (const Ref<WorkshopPopupCraftItem>& item : _craftItems)
        if (item->Config().ResultResource == itemId)
            return item.Get();
    return nullptr;
}

void WorkshopPopup::SetScrollInteractive(bool isInteractive)
{
    _list->SetScrollsVertically(isInteractive);
}

void WorkshopPopup::ScrollTo(const WorkshopPopupCraftItem& item)
{
    // The offset below is right only once the items have stopped moving.
    _removingSequence.Complete();
    // Tops lie below zero, so the sign is turned to get a distance down. With a padding of 10, an
    // item whose top is at -310 scrolls to 300, and the first one, at -10, to 0.
    _list->ScrollTo({0, -RectOf(item).OffsetMax().y - _listLayout->Padding().top});
}

} // namespace Game
