#pragma once

#include "Support/Player/Deed.h"

namespace Game {
class WorkshopButtonView;
}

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

    void Look(const std::vector<Spot>&) override;
    bool TryMove() override;

private:
    Ref<WorkshopButtonView> _hudButton;
};

} // namespace Game::Deeds
