#pragma once

#include "Game/Base/ILevelBuilder.h"

namespace Game {

/// NOT BUILT YET. Counts on the screen what prisoners are waiting for.
class NeedsUIPresenter final : public ILevelBuilder {
public:
    void BuildLevel() override {}
};

} // namespace Game
