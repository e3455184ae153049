#pragma once

#include "Engine/Core/Subject.h"
#include "Game/Base/Prelude.h"

#include <string>

namespace Game {

class PlayerTriggerable;

/// A station's store of input. The player, workers and the tutorial fill it, and the station takes from it.
class IAccumulatorEntity : public BaseDisposable {
public:
    /// The units that have just been added.
    virtual const Subject<int>& OnItemsReceived() const = 0;
    /// The player begins or stops feeding it. The same value may come again and again.
    virtual const Subject<bool>& OnInteractionStateChanged() const = 0;

    virtual int InputItems() const = 0;
    /// Over all time.
    virtual int TotalReceived() const = 0;
    /// An item's id or the name of a `CarryType`. Empty for a pump.
    virtual const std::string& InputInventoryItemID() const = 0;
    virtual bool CanAddItem() const = 0;

    /// Only a store of inventory items stops at its capacity.
    virtual void AddItem(int amount) = 0;
    /// The caller sees to it that they are there.
    virtual void RemoveItem(int amount) = 0;

    /// Where the player feeds it.
    virtual PlayerTriggerable& FeedingPlace() const = 0;

    /// The player sees the station's tooltips, or no longer.
    virtual void ShowTooltips() {}
    virtual void HideTooltips() {}
};

} // namespace Game
