#pragma once

#include "Engine/Container/Container.h"
#include "Game/Base/Prelude.h"

namespace Game {

/// NOT BUILT YET. What the shop sells.
class IAPShopService final : public IInitializable {
public:
    void Initialize() override {}
};

} // namespace Game
