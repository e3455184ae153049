#pragma once

#include "Game/Base/Prelude.h"

#include <boost/describe.hpp>
#include <tsl/ordered_map.h>

#include <string>

namespace Game {

struct InventoryItemData {
    int Amount = 0;
    /// In Unix seconds of server time. For energy, restoring counts from here. For other items it is the last change,
    /// and 0 if the item was never received.
    int64_t TimeStampLastRestore = 0;
};
BOOST_DESCRIBE_STRUCT(InventoryItemData, (), (Amount, TimeStampLastRestore))

struct InventorySaveData {
    /// Every item that was ever changed, also those that the content no longer lists.
    tsl::ordered_map<std::string, InventoryItemData> Items;
};
BOOST_DESCRIBE_STRUCT(InventorySaveData, (), (Items))

} // namespace Game
