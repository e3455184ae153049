#pragma once

#include "Game/Modes/ILevelBuilder.h"
#include "Game/Modes/ILevelStateFixer.h"
#include "Game/Stages/IPrisonLevel.h"

namespace Game {

/// NOT BUILT YET. The prison's level and its rewards.
class LevelUpService final : public ILevelStateFixer, public ILevelBuilder, public IPrisonLevel {
public:
    void FixState() override {}
    void BuildLevel() override {}
    int Level() const override { return 1; }
};

} // namespace Game
