/*
 * Ranks the goods in the main quest's cost by how much of each the player has covered. A bill is
 * picked first, from the quest's own cost data or else from the cost history. Its lines are then
 * summed per item id, with crafted items replaced by their ingredients. Each sum is set against
 * stock plus what has been paid in, and the lowest ratios come first.
 */
#include "Game/Story/InstantOffers/QuestResourceAnalyzer.h"

#include "Engine/Core/Random.h"
#include "Game/Base/SaturatingMath.h"
#include "Game/Data/Sections/CraftContent.h"
#include "Game/Data/Sections/InventoryContent.h"
#include "Game/Data/Values/QuestCostData.h"
#include "Game/Economy/Inventory/CostHistoryService.h"
#include "Game/Economy/Inventory/InventoryService.h"
#include "Game/Keys/InventoryItems.h"
#include "Game/Story/Quests/QuestService.h"

#include <algorithm>

namespace Game {
namespace {

// Only refers to costs that others own, so it must not outlive the quest's data or the history.
struct Bill {
    const Cost& total;
    /// Null if it is not paid in parts.
    const Cost* paid = nullptr;
};

Bill BillOf(const std::optional<ActiveQuest>& quest, const Cost& lastQuestCost)
{
    // Null without a quest, and also when its custom data is empty or of another kind. Either way
    // the last quest's cost is used.
    const auto* data =
        quest ? dynamic_cast<const QuestCostData*>(quest->Logic->QuestCustomData().Value().get()) : nullptr;
    if (!data)
        return {lastQuestCost};
    if (data->CostTracker)
        return {data->CostTracker->Initial(), &data->CostTracker->Spent()};
    return {*data->Cost};
}

} // namespace

QuestResourceAnalyzer::QuestResourceAnalyzer(const QuestService& quests, const CostHistoryService& costHistory,
                                             const InventoryService& inventory,
                                             const InventoryContent& inventoryContent, const CraftContent& craft)
    : _quests(quests),
      _costHistory(costHistory),
      _inventory(inventory),
      _inventoryContent(inventoryContent),
      _craft(craft)
{
}

std::vector<ResourcePriority> QuestResourceAnalyzer::GetPrioritizedItems(int count) const
{
    const Bill bill = BillOf(_quests.MainQuest(), _costHistory.GetLastQuestCost());
    std::vector<ResourcePriority> items;
    for (const auto& [id, required] : CollectRequiredResources(bill.total)) {
        // Payments count like stock: 10 held and 10 paid towards 40 give 0.5. With 60 held it
        // would be 1.5, and the item still stays in the list.
        const int covered = SaturatingAdd(_inventory.GetBalance(id), bill.paid ? bill.paid->GetValueByIdOrZero(id) : 0);
        // AddResource lets in positive amounts only, so `required` is never 0 here.
        items.push_back({.Id = id,
                         .Coefficient = static_cast<float>(covered) / static_cast<float>(required),
                         .Tiebreaker = id == InventoryItems::Dollar ? -1 : Random::Value()});
    }
    // Tiebreakers are drawn before the sort, not during it, so that comparisons stay consistent
    // while it runs.
    std::ranges::sort(items, {},
                      [](const ResourcePriority& item) { return std::pair(item.Coefficient, item.Tiebreaker); });
    items.resize(std::clamp(count, 0, static_cast<int>(items.size())));
    return items;
}

std::vector<std::string> QuestResourceAnalyzer::GetPrioritizedRewards(int count) const
{
    std::vector<std::string> ids;
    for (const ResourcePriority& item : GetPrioritizedItems(count))
        ids.push_back(item.Id);
    return ids;
}

QuestResourceAnalyzer::Amounts QuestResourceAnalyzer::CollectRequiredResources(const Cost& cost) const
{
    Amounts required;
    for (const Price& price : cost.Price) {
        // The cost may come from a save, and name an item that is gone.
        const InventoryItem* item = _inventoryContent.GetItemInfo(price.id);
        if (item && item->IsCraftable())
            DecomposeCraftItem(required, price);
        else if (item)
            AddResource(required, price);
    }
    return required;
}

void QuestResourceAnalyzer::DecomposeCraftItem(Amounts& required, const Price& crafted) const
{
    // Goes one level deep: an ingredient that is itself craftable is added as it is. Two of an
    // ingredient for each of 3 crafted items make 6. Without a recipe nothing is added.
    const auto recipe = std::ranges::find(_craft.RecipeConfigs, crafted.id, &WorkshopRecipeConfig::ResultResource);
    if (recipe != _craft.RecipeConfigs.end())
        for (const Price& ingredient : recipe->RequiredResources)
            AddResource(required, ingredient * crafted.value);
}

void QuestResourceAnalyzer::AddResource(Amounts& required, const Price& price) const
{
    const InventoryItem& item = _inventoryContent.GetItem(price.id);
    // Several lines for one item add up, since a new entry starts at 0.
    if (item.OfferInfo.UseForDynamic && item.CostInGems > 0 && price.WholeUnits() > 0)
        required[price.id] = SaturatingAdd(required[price.id], price.WholeUnits());
}

} // namespace Game
