#pragma once

#include "Game/Base/ILevelBuilder.h"

namespace Game {

/// NOT BUILT YET. The button that opens the shop.
class IAPShopHudPresenter final : public ILevelBuilder {
public:
    void BuildLevel() override {}
};

} // namespace Game
