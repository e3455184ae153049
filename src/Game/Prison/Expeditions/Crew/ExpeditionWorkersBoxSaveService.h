#pragma once

#include "Engine/Core/BaseDisposable.h"
#include "Game/Data/Saved/ExpeditionWorkersBoxSaveData.h"

#include <string>
#include <tsl/ordered_map.h>

namespace Game {

class GlobalSaveService;
struct InventoryContent;

/// Amounts by item id, in the order in which the items came. None is 0.
using ItemCounts = tsl::ordered_map<std::string, int>;

int TotalOf(const ItemCounts& items);

/// Saves what lies in the crew's box and what each worker carries, from one expedition to the next. Changes are written
/// every half second, and when the mode ends.
class ExpeditionWorkersBoxSaveService final : public BaseDisposable {
public:
    ExpeditionWorkersBoxSaveService(GlobalSaveService& saves, const InventoryContent& inventoryContent);

    /// These two leave out what is no item, or no amount.
    ItemCounts ItemsInBox() const;
    ItemCounts ItemsOfWorker(const std::string& workerId) const;

    void UpdateItemsInBox(const ItemCounts& items);
    void UpdateItemsForWorker(const std::string& workerId, const ItemCounts& items);

    /// For who has moved goods into another record, the inventory's or a station's: a kill must not find them in both.
    void SaveInThisFrame();

private:
    void OnDispose() override { SaveInThisFrame(); }
    ItemCounts Sound(const ItemCounts& saved) const;

    GlobalSaveService& _saves;
    const InventoryContent& _inventoryContent;
    ExpeditionWorkersBoxSaveData _data;
    bool _isDirty = false;
};

} // namespace Game
