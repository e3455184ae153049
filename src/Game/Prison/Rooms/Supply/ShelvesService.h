#pragma once

#include "Engine/Core/Subject.h"
#include "Game/Data/Values/NeedsRoomType.h"

namespace Game {

struct ShelfConfig;

/// NOT BUILT YET. Knows what lies on the shelves.
class ShelvesService final {
public:
    /// Asks the first shelf that serves this need and no other.
    bool IsShelfEmpty(NeedsRoomType) const { return false; }
    const Subject<const ShelfConfig*>& ShelvesFullnessChanged() const { return _shelvesFullnessChanged; }

private:
    Subject<const ShelfConfig*> _shelvesFullnessChanged;
};

} // namespace Game
