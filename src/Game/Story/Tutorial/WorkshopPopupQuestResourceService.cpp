/*
 * Reads the cost of the main quest and picks from it a resource that the workshop can craft and
 * the player is short of.
 */
#include "Game/Story/Tutorial/WorkshopPopupQuestResourceService.h"

#include "Game/Data/Sections/CraftContent.h"
#include "Game/Data/Values/QuestCostData.h"
#include "Game/Economy/Inventory/InventoryService.h"
#include "Game/Story/Quests/QuestService.h"

namespace Game {

std::optional<Price> WorkshopPopupQuestResourceService::GetResourceFromQuest() const
{
    const std::optional<ActiveQuest>& quest = _quests.MainQuest();
    // Null without a main quest, and also when its data is of a kind that has no cost.
    const auto* data =
        quest ? dynamic_cast<const QuestCostData*>(quest->Logic->QuestCustomData().Value().get()) : nullptr;
    if (!data)
        return std::nullopt;
    for (const Price& price : data->Cost->Price) {
        const bool isCrafted =
            std::ranges::count(_craft.RecipeConfigs, price.id, &WorkshopRecipeConfig::ResultResource) > 0;
        // The whole price is returned, not the shortfall: 5 needed with 3 in stock gives 5, not 2.
        if (isCrafted && !_inventory.IsEnoughResourcesToBuy(price))
            return price;
    }
    return std::nullopt;
}

} // namespace Game
