#pragma once

#include "Engine/Container/Container.h"
#include "Game/Prelude.h"

namespace Game {

/// NOT BUILT YET. Decides from where the world is heard.
class AudioListenerStackService final : public IInitializable {
public:
    void Initialize() override {}
};

} // namespace Game
