#pragma once

#include "Game/Base/ILevelStateFixer.h"

namespace Game {

/// NOT BUILT YET. Counts what an expedition has brought in.
class ExpeditionRewardsController final : public ILevelStateFixer {
public:
    void FixState() override {}
};

} // namespace Game
