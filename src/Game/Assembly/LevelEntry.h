#pragma once

#include "Game/Assembly/ModeEntry.h"

namespace Game {

/// Builds the prison: its environment, its zones in their order, and its ambient sounds.
class LevelEntry final : public ModeEntry {
public:
    explicit LevelEntry(Container& scope) : ModeEntry(scope) {}

private:
    void BuildLevel() override;
};

} // namespace Game
