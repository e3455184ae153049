#pragma once

#include "Support/Player/Deed.h"

namespace Game::Deeds {

/// In the workshop's popup, he claims what is ready and crafts the recipe that pulses.
class Craft final : public Deed {
public:
    using Deed::Deed;

    bool TryMove() override;
};

/// He opens the workshop by its tooltip when he is sent there with the goods, and by the HUD when that shows a tick.
class OpenWorkshop final : public Deed {
public:
    using Deed::Deed;

    bool TryMove() override;
};

} // namespace Game::Deeds
