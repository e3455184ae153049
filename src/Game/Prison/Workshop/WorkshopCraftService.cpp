#include "Game/Prison/Workshop/WorkshopCraftService.h"

#include "Game/Data/Saved/WorkshopSlotsSaveData.h"
#include "Game/Data/Sections/CraftContent.h"
#include "Game/Prison/Workshop/Popup/WorkshopPopup.h"
#include "Game/Prison/Workshop/WorkshopCraftAnalyticsService.h"
#include "Game/ResourceMap/Shared_UI/WorkshopPopup.h"
#include "Game/Services/Saves/GlobalSaveService.h"
#include "Game/Services/Saves/PrefsKeys.h"
#include "Game/Services/Screens/UIService.h"
#include "Game/Services/Timers/TimerService.h"

namespace Game {

WorkshopCraftService::WorkshopCraftService(GlobalSaveService& saves, CustomPrefs& prefs, TimerService& timers,
                                           UIService& ui, const CraftContent& content,
                                           WorkshopCraftAnalyticsService& analytics)
    : _saves(saves),
      _ui(ui),
      _content(content),
      _analytics(analytics),
      _craftedRecipes(prefs, PrefsKeys::RECIPES_CRAFTED)
{
    LoadAllCrafts();
    for (int index = 0; index < SlotCount; ++index) {
        WorkshopCraftSlotLogic& slot = AddDisposable(Make<WorkshopCraftSlotLogic>(index, saves, timers));
        slot.OnCraftReadyToClaim().Subscribe(*this, [this, &slot] { HandleCraftReadyToClaim(slot); });
        _slots.emplace_back(slot);
    }
    RestoreSavedCrafts(timers);
}

void WorkshopCraftService::LoadAllCrafts()
{
    for (const WorkshopRecipeConfig& recipe : _content.RecipeConfigs)
        if (!recipe.IsDisposable || std::ranges::count(_craftedRecipes.Read(), recipe.ResultResource) == 0)
            _activeRecipes.push_back(&recipe);
}

// What names no recipe or no slot is dropped, and so is a second craft in one slot.
void WorkshopCraftService::RestoreSavedCrafts(TimerService& timers)
{
    const auto isSlot = [](int index) { return index >= 0 && index < SlotCount; };
    std::vector<SlotWithRecipe> kept;
    std::vector<int> dropped;
    for (const SlotWithRecipe& saved : _saves.WorkshopSaveData().SlotsWithRecipe) {
        const WorkshopRecipeConfig* recipe = GetRecipeOrNull(saved.ResultResource);
        if (recipe && isSlot(saved.SlotIndex) && !GetSlotCurrentRecipe(saved.SlotIndex)) {
            Slot(saved.SlotIndex).RestoreCraft(*recipe);
            kept.push_back(saved);
        } else {
            dropped.push_back(saved.SlotIndex);
        }
    }
    if (dropped.empty())
        return;
    _saves.Edit<WorkshopSlotsSaveData>().SlotsWithRecipe = std::move(kept);
    for (const int index : dropped)
        if (!isSlot(index) || !GetSlotCurrentRecipe(index))
            timers.RemoveTimer(WorkshopCraftSlotLogic::TimerIdOf(index));
}

bool WorkshopCraftService::IsOnOffer(std::string_view resource) const
{
    return std::ranges::count(_activeRecipes, resource, &WorkshopRecipeConfig::ResultResource) > 0;
}

const WorkshopRecipeConfig* WorkshopCraftService::GetRecipeOrNull(std::string_view resource) const
{
    const auto found = std::ranges::find(_content.RecipeConfigs, resource, &WorkshopRecipeConfig::ResultResource);
    return found != _content.RecipeConfigs.end() ? &*found : nullptr;
}

void WorkshopCraftService::StartCraft(const std::string& resource, int slotIndex)
{
    const auto offered = std::ranges::find(_activeRecipes, resource, &WorkshopRecipeConfig::ResultResource);
    if (offered == _activeRecipes.end())
        throw std::logic_error("The workshop has no recipe for '" + resource + "' on offer");
    const WorkshopRecipeConfig& recipe = **offered;

    Slot(slotIndex).StartCraft(recipe);
    _onCraftStarted.Emit();
    if (recipe.IsDisposable) {
        std::erase(_activeRecipes, &recipe);
        _craftedRecipes.Edit().push_back(resource);
    }
    _analytics.TrackCraftStart(resource);
}

void WorkshopCraftService::HandleCraftReadyToClaim(const WorkshopCraftSlotLogic& slot)
{
    _analytics.TrackCraftEnd(slot.CurrentRecipe()->ResultResource, *slot.CurrentTimer());
    _onCraftReadyToClaim.Emit();
}

void WorkshopCraftService::FinishCraft(int slotIndex, int value)
{
    WorkshopCraftSlotLogic& slot = Slot(slotIndex);
    if (!slot.CurrentRecipe())
        throw std::logic_error("The slot '" + slot.ID() + "' holds no craft to finish");
    _analytics.TrackCraftClaim(slot.CurrentRecipe()->ResultResource, value);
    slot.FinishCraft();
    _onCraftFinished.Emit();
}

std::shared_ptr<GameTimer> WorkshopCraftService::GetRunningCraftByResource(std::string_view resource) const
{
    for (const Ref<WorkshopCraftSlotLogic>& slot : _slots)
        if (slot->CurrentRecipe() && slot->CurrentRecipe()->ResultResource == resource)
            return slot->CurrentTimer();
    return nullptr;
}

std::vector<const WorkshopCraftSlotLogic*> WorkshopCraftService::GetAllRunningCrafts() const
{
    std::vector<const WorkshopCraftSlotLogic*> running;
    for (const Ref<WorkshopCraftSlotLogic>& slot : _slots)
        if (slot->CurrentTimer())
            running.push_back(slot.Get());
    return running;
}

bool WorkshopCraftService::IsSlotUnlocked(int slotIndex) const
{
    return std::ranges::count(_saves.WorkshopSaveData().UnlockedSlots, slotIndex) > 0;
}

const Price& WorkshopCraftService::GetSlotBuyPrice(int slotIndex) const
{
    if (slotIndex < 0 || slotIndex >= std::ssize(_content.SlotConfigs))
        throw std::out_of_range("Craft.SlotConfigs has no entry for the slot " + std::to_string(slotIndex));
    return _content.SlotConfigs[slotIndex].BuyPrice;
}

void WorkshopCraftService::HandleSlotUnlocked(int slotIndex)
{
    _saves.Edit<WorkshopSlotsSaveData>().UnlockedSlots.push_back(slotIndex);
}

bool WorkshopCraftService::HasAvailableSlot() const
{
    for (int index = 0; index < SlotCount; ++index)
        if (!GetSlotCurrentRecipe(index) && (IsSlotUnlocked(index) || GetSlotBuyPrice(index).value <= 0))
            return true;
    return false;
}

void WorkshopCraftService::OpenShowCraftPopup()
{
    _ui.Show<WorkshopPopup>(*this, {UIScreenType::WorkshopPopup, ResourceMap::Shared_UI::WorkshopPopup},
                            [](WorkshopPopup& popup) { popup.BuildView(); });
}

} // namespace Game
