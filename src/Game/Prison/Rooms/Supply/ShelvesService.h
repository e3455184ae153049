#pragma once

#include "Engine/Core/Subject.h"
#include "Game/Data/Values/NeedsRoomType.h"

#include <vector>

namespace Game {

struct ShelfConfig;

/// In items.
struct ShelfState {
    int Current = 0;
    int Total = 0;
};

struct ShelfFullness {
    const ShelfConfig* Shelf;
    ShelfState State;
};

/// Prisoners take from it. Such a shelf is in trouble when it is empty, any other when it is full.
bool IsNeedsRoomShelf(const ShelfConfig& shelf);

/// Knows how full each shelf is, for workers, counters and bubbles. A shelf stays listed after it has gone.
class ShelvesService final {
public:
    void Set(const ShelfConfig& shelf, ShelfState state);

    /// These two throw for a shelf that was never set.
    ShelfState GetState(const ShelfConfig& shelf) const;
    int GetItemsCountToCollect(const ShelfConfig& shelf) const;
    bool IsFull(const ShelfConfig& shelf) const;
    /// Asks the first shelf from which prisoners with this need take. False if there is none.
    bool IsShelfEmpty(NeedsRoomType need) const;

    /// In the order in which they were first set.
    const std::vector<ShelfFullness>& ShelvesFullness() const { return _shelvesFullness; }
    const Subject<const ShelfConfig*>& ShelvesFullnessChanged() const { return _shelvesFullnessChanged; }

private:
    const ShelfState* FindStateOrNull(const ShelfConfig& shelf) const;

    std::vector<ShelfFullness> _shelvesFullness;
    Subject<const ShelfConfig*> _shelvesFullnessChanged;
};

} // namespace Game
