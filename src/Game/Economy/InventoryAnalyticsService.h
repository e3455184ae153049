#pragma once

#include "Game/Modes/ILevelStateFixer.h"

namespace Game {

/// NOT BUILT YET. Reports changes of the balances.
class InventoryAnalyticsService final : public ILevelStateFixer {
public:
    void FixState() override {}
};

} // namespace Game
