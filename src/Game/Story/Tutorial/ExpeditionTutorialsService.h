#pragma once

#include "Engine/Container/Container.h"
#include "Game/Base/ILevelStarter.h"

namespace Game {

/// NOT BUILT YET. Starts the tutorials of an expedition.
class ExpeditionTutorialsService final : public IInitializable, public ILevelStarter {
public:
    void Initialize() override {}
};

} // namespace Game
