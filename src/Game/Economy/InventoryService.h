#pragma once

#include "Game/Modes/ILevelStateFixer.h"

namespace Game {

/// NOT BUILT YET. Owns every balance.
class InventoryService final : public ILevelStateFixer {
public:
    void FixState() override {}
};

} // namespace Game
