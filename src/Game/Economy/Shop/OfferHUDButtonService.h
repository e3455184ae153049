#pragma once

#include "Game/Base/ILevelBuilder.h"

namespace Game {

/// NOT BUILT YET. The buttons of the open offers.
class OfferHUDButtonService final : public ILevelBuilder {
public:
    void BuildLevel() override {}
};

} // namespace Game
