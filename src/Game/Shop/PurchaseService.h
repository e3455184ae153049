#pragma once

#include "Game/Prelude.h"

namespace Game {

/// NOT BUILT YET. Talks to the store.
class PurchaseService final {
public:
    void Initialize() {}
};

} // namespace Game
