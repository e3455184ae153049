#pragma once

#include "Game/World/Gear/BaseBoosterService.h"

namespace Game {

/// NOT BUILT YET. Makes the hammer stronger for a while.
class HammerBoosterService final : public BaseBoosterService {
public:
    void BuildLevel() override {}
    float DamageScaler() const { return 1; }
};

} // namespace Game
