#pragma once

#include "Engine/Container/Container.h"
#include "Game/Base/Prelude.h"

namespace Game {

/// NOT BUILT YET. Knows which production workers are hired.
class ProductionWorkersService final : public IInitializable {
public:
    void Initialize() override {}
};

} // namespace Game
