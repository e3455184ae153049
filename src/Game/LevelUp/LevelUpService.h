/*
 * Keeps the prison's level as one reactive number that starts at 1. SetLevel writes it, Level
 * reads it, and OnLevelChanged exposes its changes to subscribers; FixState and BuildLevel leave
 * it untouched.
 */
#pragma once

#include "Engine/Core/ReactiveProperty.h"
#include "Game/Modes/ILevelBuilder.h"
#include "Game/Modes/ILevelStateFixer.h"
#include "Game/Prelude.h"
#include "Game/Stages/IPrisonLevel.h"

namespace Game {

/// NOT BUILT YET. The prison's level and its rewards.
class LevelUpService final : public ILevelStateFixer, public ILevelBuilder, public IPrisonLevel {
public:
    void FixState() override {}
    void BuildLevel() override {}
    int Level() const override { return _level.Value(); }
    void SetLevel(int level) { _level.Set(level); }
    const Subject<int>& OnLevelChanged() const { return _level.Changes(); }

private:
    ReactiveProperty<int> _level{1};
};

} // namespace Game
