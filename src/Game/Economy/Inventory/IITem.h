#pragma once

#include "Game/Data/Saved/InventorySaveData.h"

#include <memory>

namespace Game {

class ServerTimeService;
struct InventoryItem;

/// How the balance of one item behaves. Only `InventoryService` uses it.
class IITem {
public:
    /// Energy comes back by itself; all other items keep their amounts.
    static std::unique_ptr<IITem> Create(const InventoryItem& config, InventoryItemData data,
                                         const ServerTimeService& serverTime);

    virtual ~IITem() = default;

    virtual int Balance() const = 0;
    virtual bool WasItemEverReceived() const = 0;
    virtual int64_t NextRestore() const = 0;

    /// These two give what is to be saved.
    virtual InventoryItemData Apply(int64_t change) = 0;
    virtual InventoryItemData ResetReceivedStatus() = 0;
};

} // namespace Game
