#pragma once

#include "Engine/Container/Container.h"
#include "Game/Base/Prelude.h"

namespace Game {

/// NOT BUILT YET. Measures how long an expedition takes.
class ExpeditionTimeSpentService final : public IInitializable {
public:
    void Initialize() override {}
};

} // namespace Game
