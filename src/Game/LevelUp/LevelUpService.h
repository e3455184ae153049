#pragma once

#include "Game/Modes/ILevelBuilder.h"
#include "Game/Modes/ILevelStateFixer.h"

namespace Game {

/// NOT BUILT YET. The prison's level and its rewards.
class LevelUpService final : public ILevelStateFixer, public ILevelBuilder {
public:
    void FixState() override {}
    void BuildLevel() override {}
};

} // namespace Game
