#pragma once

#include "Game/Data/Values/FeatureType.h"
#include "Game/Prison/Rooms/Supply/ShelfEntity.h"
#include "Support/PrisonFixture.h"

namespace Game {

class ItemCarryingEntity;
class SafeEntity;
struct SupplyUnitConfig;

/// The small prison, with short ways to its showers, its laundry and its safe.
class NeedsFixture : public PrisonFixture {
public:
    static constexpr const char* Showers = "1_1_Shower_1";
    static constexpr const char* ShowerShelf = "1_1_Shower_1_Shelf_1";
    static constexpr const char* ShowerPile = "1_1_Shower_1_MoneyStack_1";
    static constexpr const char* Washer = "1_Washingmachine";
    static constexpr const char* LaundryShelf = "1_Laundry_1_Shelf_1";

    /// Through all stages up to that one, at no cost.
    void Upgrade(const std::string& id, int stage);
    void Enable(FeatureType feature);
    /// Takes away every fog and all rubble.
    void ClearTheWay();

    ShelfEntity& Shelf(const std::string& id) const;
    SafeEntity& Safe() const;
    const SupplyUnitConfig& Unit(const std::string& id) const;
    int PileValue(const std::string& id) const;

    ItemCarryingEntity& Hands() const;
    void FillHands(CarryType goods, int count);
};

} // namespace Game
