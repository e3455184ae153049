#pragma once

#include "Support/Player/Deed.h"

namespace Game::Deeds {

/// On an expedition he walks right up to where he is sent. He stops to hammer what he can break on the way, walks into
/// thorns until they have burnt, and with an empty tank goes back to the gas station until it is full.
class CrossDump final : public Deed {
public:
    using Deed::Deed;

    void Look(const std::vector<Spot>& spots) override;
    bool TryMove() override;

private:
    /// The ring before it, once he has seen that.
    std::optional<Vector3> _gasStation;
    bool _needsGas = false;
};

} // namespace Game::Deeds
