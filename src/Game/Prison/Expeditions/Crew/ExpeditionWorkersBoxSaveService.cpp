#include "Game/Prison/Expeditions/Crew/ExpeditionWorkersBoxSaveService.h"

#include "Game/Base/SaturatingMath.h"
#include "Game/Data/Saved/ExpeditionWorkersBoxSaveData.h"
#include "Game/Data/Sections/InventoryContent.h"
#include "Game/Services/Saves/GlobalSaveService.h"

namespace Game {

int TotalOf(const ItemCounts& items)
{
    int total = 0;
    for (const auto& [id, count] : items)
        total = SaturatingAdd(total, count);
    return total;
}

ItemCounts ExpeditionWorkersBoxSaveService::ItemsInBox() const
{
    return Sound(_saves.ExpeditionWorkersBoxSaveData().ItemsSavedInBox);
}

ItemCounts ExpeditionWorkersBoxSaveService::ItemsOfWorker(const std::string& workerId) const
{
    const auto& byWorker = _saves.ExpeditionWorkersBoxSaveData().ItemsSavedByWorker;
    return byWorker.contains(workerId) ? Sound(byWorker.at(workerId)) : ItemCounts();
}

void ExpeditionWorkersBoxSaveService::UpdateItemsInBox(const ItemCounts& items)
{
    _saves.Edit<ExpeditionWorkersBoxSaveData>().ItemsSavedInBox = items;
}

void ExpeditionWorkersBoxSaveService::UpdateItemsForWorker(const std::string& workerId, const ItemCounts& items)
{
    _saves.Edit<ExpeditionWorkersBoxSaveData>().ItemsSavedByWorker[workerId] = items;
}

ItemCounts ExpeditionWorkersBoxSaveService::Sound(const ItemCounts& saved) const
{
    ItemCounts items;
    for (const auto& [id, count] : saved)
        if (count > 0 && _inventoryContent.GetItemInfo(id))
            items.emplace(id, count);
    return items;
}

} // namespace Game
