#pragma once

#include "Engine/Container/Container.h"
#include "Game/Base/Prelude.h"

namespace Game {

/// NOT BUILT YET. Uploads the saves that have changed.
class CloudSaveService final : public IInitializable {
public:
    void Initialize() override {}
};

} // namespace Game
