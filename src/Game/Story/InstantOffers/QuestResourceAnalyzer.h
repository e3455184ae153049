#pragma once

#include "Game/Base/Prelude.h"

#include <map>
#include <string>
#include <vector>

namespace Game {

class Cost;
class CostHistoryService;
class InventoryService;
class QuestService;
struct CraftContent;
struct InventoryContent;
struct Price;

struct ResourcePriority {
    std::string Id;
    /// How much of the need is covered: 1 is all of it.
    float Coefficient = 0;
    /// Decides between equals. Money goes first, the rest by chance.
    float Tiebreaker = 0;
};

/// Works out what the main quest lacks most. While that asks for no goods, the last one that did counts.
class QuestResourceAnalyzer final {
public:
    QuestResourceAnalyzer(const QuestService& quests, const CostHistoryService& costHistory,
                          const InventoryService& inventory, const InventoryContent& inventoryContent,
                          const CraftContent& craft);

    /// At most so many, the least covered first. Only items that a parcel near the warden may hold.
    std::vector<ResourcePriority> GetPrioritizedItems(int count) const;
    /// Their ids.
    std::vector<std::string> GetPrioritizedRewards(int count) const;

private:
    using Amounts = std::map<std::string, int>;

    Amounts CollectRequiredResources(const Cost& cost) const;
    void DecomposeCraftItem(Amounts& required, const Price& crafted) const;
    void AddResource(Amounts& required, const Price& price) const;

    const QuestService& _quests;
    const CostHistoryService& _costHistory;
    const InventoryService& _inventory;
    const InventoryContent& _inventoryContent;
    const CraftContent& _craft;
};

} // namespace Game
