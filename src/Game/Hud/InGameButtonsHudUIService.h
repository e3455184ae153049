#pragma once

#include "Game/Modes/ILevelBuilder.h"

namespace Game {

/// NOT BUILT YET. The roots of the buttons around the screen.
class InGameButtonsHudUIService final : public ILevelBuilder {
public:
    void BuildLevel() override {}
    int Priority() const override { return 10; }
    void DisposeScreen() {}
};

} // namespace Game
