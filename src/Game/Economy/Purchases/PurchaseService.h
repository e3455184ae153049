#pragma once

#include "Game/Base/Prelude.h"

#include <string_view>

namespace Lumeno {
struct LMProduct;
}

namespace Game {

/// NOT BUILT YET. Talks to the store.
class PurchaseService final {
public:
    void Initialize() {}
    /// Null until the store has told of it.
    const Lumeno::LMProduct* GetProduct(std::string_view /*productId*/) const { return nullptr; }
};

} // namespace Game
