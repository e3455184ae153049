#pragma once

#include "Game/Base/Prelude.h"

#include <string>
#include <tsl/ordered_map.h>

namespace Game {

class GlobalSaveService;
struct InventoryContent;

/// Amounts by item id, in the order in which the items came. None is 0.
using ItemCounts = tsl::ordered_map<std::string, int>;

int TotalOf(const ItemCounts& items);

/// Saves what lies in the crew's box and what each worker carries, from one expedition to the next. A change is written
/// in its own frame, together with the inventory or the station that the goods went to.
class ExpeditionWorkersBoxSaveService final {
public:
    ExpeditionWorkersBoxSaveService(GlobalSaveService& saves, const InventoryContent& inventoryContent)
        : _saves(saves), _inventoryContent(inventoryContent)
    {
    }

    /// These two leave out what is no item, or no amount.
    ItemCounts ItemsInBox() const;
    ItemCounts ItemsOfWorker(const std::string& workerId) const;

    void UpdateItemsInBox(const ItemCounts& items);
    void UpdateItemsForWorker(const std::string& workerId, const ItemCounts& items);

private:
    ItemCounts Sound(const ItemCounts& saved) const;

    GlobalSaveService& _saves;
    const InventoryContent& _inventoryContent;
};

} // namespace Game
