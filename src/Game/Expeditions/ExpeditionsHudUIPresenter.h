#pragma once

#include "Game/Modes/ILevelBuilder.h"

namespace Game {

/// NOT BUILT YET. The button that leads to the expeditions.
class ExpeditionsHudUIPresenter final : public ILevelBuilder {
public:
    void BuildLevel() override {}
};

} // namespace Game
