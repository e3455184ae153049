#pragma once

#include "Game/Base/ILevelStarter.h"

namespace Game {

/// NOT BUILT YET. Shows how much gas is left.
class FlamethrowerGasAmountTooltipPresenter final : public ILevelStarter {
public:
    void SetFlamethrowerTooltipActive(bool) {}
};

} // namespace Game
