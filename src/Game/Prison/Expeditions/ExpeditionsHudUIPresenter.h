#pragma once

#include "Game/Base/ILevelBuilder.h"

namespace Game {

/// NOT BUILT YET. The button that leads to the expeditions.
class ExpeditionsHudUIPresenter final : public ILevelBuilder {
public:
    void BuildLevel() override {}
};

} // namespace Game
