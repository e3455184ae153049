#pragma once

#include "Game/World/Gear/BaseBoosterService.h"

namespace Game {

/// NOT BUILT YET. Makes the flamethrower stronger for a while.
class FlamethrowerBoosterService final : public BaseBoosterService {
public:
    void BuildLevel() override {}
};

} // namespace Game
