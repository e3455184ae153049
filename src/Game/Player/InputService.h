#pragma once

#include "Game/Modes/ILevelBuilder.h"

namespace Game {

/// NOT BUILT YET. Turns touches into steering.
class InputService final : public ILevelBuilder {
public:
    void BuildLevel() override {}
};

} // namespace Game
