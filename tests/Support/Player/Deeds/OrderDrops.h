#pragma once

#include "Support/Player/Deed.h"

namespace Game::Deeds {

/// When he is sent to the radio tower, or the card asks for what falls from the sky, he pays what he can of an order,
/// and claims the drop when it has landed.
class OrderDrops final : public Deed {
public:
    using Deed::Deed;

    bool TryMove() override;
};

} // namespace Game::Deeds
