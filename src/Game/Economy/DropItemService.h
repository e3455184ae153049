#pragma once

#include "Game/Modes/ILevelBuilder.h"

namespace Game {

/// NOT BUILT YET. Drops money and items on the ground.
class DropItemService final : public ILevelBuilder {
public:
    void BuildLevel() override {}
};

} // namespace Game
