#pragma once

#include "Engine/Container/Container.h"
#include "Game/Base/Prelude.h"

namespace Game {

/// NOT BUILT YET. Counts the boosters used on an expedition.
class ExpeditionBoosterTrackingService final : public IInitializable {
public:
    void Initialize() override {}
};

} // namespace Game
