#pragma once

#include "Engine/Container/ContainerBuilder.h"
#include "Game/Base/Prelude.h"

namespace Game {

/// The entry point for cheats that act from the start of the program on. There are none, so nobody registers it.
class CheatService final : public IInitializable {
public:
    void Initialize() override {}
};

namespace CheatInstaller {

/// The place for such cheats in the root scope.
inline void Install(ContainerBuilder&) {}

} // namespace CheatInstaller

} // namespace Game
