#pragma once

#include "Support/Player/Deed.h"
#include "Support/Player/GoodsReading.h"

namespace Game::Deeds {

/// What he knows of supplies: he remembers machines, shelves and trash boxes, and how goods get from one to the next.
class SupplyDeed : public Deed {
public:
    using Deed::Deed;

    void Look(const std::vector<Spot>&) override;

protected:
    using GoodsSpot = ScreenReading::GoodsSpot;
    using Kind = GoodsSpot::Kind;

    /// The nearest that he can use.
    const GoodsSpot* FindOrNull(Kind kind, CarryType goods = CarryType::None) const;
    const GoodsSpot* FindAtOrNull(Vector3 place) const;

    // Each makes one move, and says false if he knows no place for it.
    bool GoTo(const GoodsSpot* spot);
    /// He makes a load first if the shelf holds none.
    bool Fetch(CarryType goods);
    bool Restock(CarryType goods);

private:
    std::vector<GoodsSpot> _spots;
};

/// Fetches and brings what an arrow asks for. Whatever else he holds, he brings to its shelf or throws away.
class CarryGoods final : public SupplyDeed {
public:
    using SupplyDeed::SupplyDeed;

    bool TryMove() override;
};

/// Refills a shelf whose counter runs out, unless a worker sees to it.
class RefillShelves final : public SupplyDeed {
public:
    using SupplyDeed::SupplyDeed;

    bool TryMove() override;
    Use UseOfMove() const override { return Use::Chore; }
};

} // namespace Game::Deeds
