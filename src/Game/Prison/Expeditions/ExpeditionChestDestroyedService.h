#pragma once

#include "Engine/Container/Container.h"
#include "Game/Base/Prelude.h"

namespace Game {

/// NOT BUILT YET. Notices that the chest is opened.
class ExpeditionChestDestroyedService final : public IInitializable {
public:
    void Initialize() override {}
};

} // namespace Game
