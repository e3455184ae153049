/*
 * Keeps a working copy of what the box and the workers hold, and writes it to the global save when
 * it has changed. Updates alter only the copy and mark it; the timer, callers in a hurry and the
 * disposal all write through SaveInThisFrame.
 */
#include "Game/Prison/Expeditions/Crew/ExpeditionWorkersBoxSaveService.h"

#include "Engine/Core/Timers.h"
#include "Game/Base/SaturatingMath.h"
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

ExpeditionWorkersBoxSaveService::ExpeditionWorkersBoxSaveService(GlobalSaveService& saves,
                                                                 const InventoryContent& inventoryContent)
    : _saves(saves), _inventoryContent(inventoryContent), _data(saves.ExpeditionWorkersBoxSaveData())
{
    constexpr double SecondsBetweenSaves = 0.5;
    Every(*this, SecondsBetweenSaves, [this] { SaveInThisFrame(); });
}

ItemCounts ExpeditionWorkersBoxSaveService::ItemsInBox() const
{
    return Sound(_data.ItemsSavedInBox);
}

ItemCounts ExpeditionWorkersBoxSaveService::ItemsOfWorker(const std::string& workerId) const
{
    const auto& byWorker = _data.ItemsSavedByWorker;
    // Asked first, because at() throws for a worker who has no record yet.
    return byWorker.contains(workerId) ? Sound(byWorker.at(workerId)) : ItemCounts();
}

void ExpeditionWorkersBoxSaveService::UpdateItemsInBox(const ItemCounts& items)
{
    _data.ItemsSavedInBox = items;
    _isDirty = true;
}

void ExpeditionWorkersBoxSaveService::UpdateItemsForWorker(const std::string& workerId, const ItemCounts& items)
{
    _data.ItemsSavedByWorker[workerId] = items;
    _isDirty = true;
}

void ExpeditionWorkersBoxSaveService::SaveInThisFrame()
{
    // Reading the flag also clears it, so a tick of the timer without changes writes nothing.
    if (std::exchange(_isDirty, false))
        _saves.Edit<ExpeditionWorkersBoxSaveData>() = _data;
}

ItemCounts ExpeditionWorkersBoxSaveService::Sound(const ItemCounts& saved) const
{
    ItemCounts items;
    // Of 3 of a known item, 0 of another and 5 of an id no longer in the content, only the 3 come
    // back. The record itself stays as it was until the next update.
    for (const auto& [id, count] : saved)
        if (count > 0 && _inventoryContent.GetItemInfo(id))
            items.emplace(id, count);
    return items;
}

} // namespace Game
