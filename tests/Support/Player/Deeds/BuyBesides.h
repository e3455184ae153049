#pragma once

#include "Support/Player/Deed.h"

namespace Game::Deeds {

/// Of the pay spots that he has seen and no quest asks for, he pays the cheapest if it takes little of his dollars.
class BuyBesides final : public Deed {
public:
    using Deed::Deed;

    void Look(const std::vector<Spot>& spots) override;
    bool TryMove() override;
    Use UseOfMove() const override { return Use::Chore; }

private:
    struct Offer {
        Vector3 place;
        float dollars;
    };

    std::vector<Offer> _offers;
    std::optional<Vector3> _chosen;
};

} // namespace Game::Deeds
