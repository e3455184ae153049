#pragma once

#include "Engine/Container/Container.h"
#include "Game/Base/Prelude.h"

namespace Game {

/// NOT BUILT YET. Holds ads back after the installation and after a purchase.
class DisableInterstitialService final : public IInitializable {
public:
    void Initialize() override {}
};

} // namespace Game
