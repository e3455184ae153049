#pragma once

#include "Engine/Core/Ref.h"
#include "Game/Prison/Workshop/WorkshopCraftSlotLogic.h"
#include "Game/Services/Saves/SaveRecord.h"

#include <vector>

namespace Game {

class UIService;
class WorkshopCraftAnalyticsService;
struct CraftContent;
struct Price;

/// The recipes on offer, and the slots in which they are crafted, also while the game is closed. It moves no goods:
/// whoever starts a craft has taken the price, and whoever finishes it has given the result, in the same frame.
class WorkshopCraftService final : public BaseDisposable {
public:
    static constexpr int SlotCount = 4;

    WorkshopCraftService(GlobalSaveService& saves, CustomPrefs& prefs, TimerService& timers, UIService& ui,
                         const CraftContent& content, WorkshopCraftAnalyticsService& analytics);

    /// In the content's order. A one-time recipe leaves for good when its craft starts.
    const std::vector<const WorkshopRecipeConfig*>& ActiveRecipes() const { return _activeRecipes; }
    bool IsOnOffer(std::string_view resource) const;
    /// On offer or not.
    const WorkshopRecipeConfig* GetRecipeOrNull(std::string_view resource) const;

    /// Throws, and changes nothing, unless the recipe is on offer and the slot is empty.
    void StartCraft(const std::string& resource, int slotIndex);
    /// `value` is the amount that was given. Throws for an empty slot.
    void FinishCraft(int slotIndex, int value);

    // A craft counts as running until it is claimed.
    /// Of the first slot that makes it, or null.
    std::shared_ptr<GameTimer> GetRunningCraftByResource(std::string_view resource) const;
    bool IsRunningCraft(std::string_view resource) const { return GetRunningCraftByResource(resource) != nullptr; }
    /// In the order of the slots.
    std::vector<const WorkshopCraftSlotLogic*> GetAllRunningCrafts() const;

    /// Whether it was bought. A free one never is.
    bool IsSlotUnlocked(int slotIndex) const;
    const Price& GetSlotBuyPrice(int slotIndex) const;
    void HandleSlotUnlocked(int slotIndex);
    /// Whether one is empty, and free or bought.
    bool HasAvailableSlot() const;
    const WorkshopRecipeConfig* GetSlotCurrentRecipe(int slotIndex) const { return Slot(slotIndex).CurrentRecipe(); }
    std::shared_ptr<GameTimer> GetSlotCurrentTimer(int slotIndex) const { return Slot(slotIndex).CurrentTimer(); }

    void OpenShowCraftPopup();

    WorkshopCraftAnalyticsService& Analytics() const { return _analytics; }
    const Subject<>& OnCraftStarted() const { return _onCraftStarted; }
    const Subject<>& OnCraftReadyToClaim() const { return _onCraftReadyToClaim; }
    const Subject<>& OnCraftFinished() const { return _onCraftFinished; }

private:
    void LoadAllCrafts();
    void RestoreSavedCrafts(TimerService& timers);
    void HandleCraftReadyToClaim(const WorkshopCraftSlotLogic& slot);
    WorkshopCraftSlotLogic& Slot(int slotIndex) const { return *_slots.at(slotIndex); }

    GlobalSaveService& _saves;
    UIService& _ui;
    const CraftContent& _content;
    WorkshopCraftAnalyticsService& _analytics;
    /// The one-time recipes that were started.
    SaveRecord<std::vector<std::string>> _craftedRecipes;
    std::vector<const WorkshopRecipeConfig*> _activeRecipes;
    std::vector<Ref<WorkshopCraftSlotLogic>> _slots;
    Subject<> _onCraftStarted{*this};
    Subject<> _onCraftReadyToClaim{*this};
    Subject<> _onCraftFinished{*this};
};

} // namespace Game
