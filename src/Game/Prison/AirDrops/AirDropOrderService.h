#pragma once

#include "Game/Base/ILevelStateFixer.h"

namespace Game {

/// NOT BUILT YET. Takes orders for air drops.
class AirDropOrderService final : public ILevelStateFixer {
public:
    void FixState() override {}
};

} // namespace Game
