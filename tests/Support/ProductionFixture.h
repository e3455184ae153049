#pragma once

#include "Game/Prison/Production/Accumulators/IAccumulatorEntity.h"
#include "Game/Prison/Production/ProductionStationEntity.h"
#include "Support/Factory.h"
#include "Support/StepsFixture.h"

namespace Game {

/// A finished prison without prisoners, with its halls and stations.
class ProductionFixture : public StepsFixture {
public:
    static constexpr const char* Sawmill = "1_StationSawmill_1";
    static constexpr const char* Debarker = "1_StationDebarker_1";
    static constexpr const char* Furnace = "1_StationStonecrasher_1";
    static constexpr const char* PressStation = "1_StationBrickmaker_1";
    static constexpr const char* WaterTower = "WaterTower_1";
    static constexpr const char* Crusher = "1_StationCrusher_1";

    /// Only saves it.
    void Prepare(const FactorySave& factory = {});
    /// Saves it, and starts the game.
    void Open(const FactorySave& factory = {});

    ProductionStationEntity& Station(const std::string& id) const;
    IAccumulatorEntity& Store(const std::string& id) const;
    StackOfMoneyEntity& Pile(const std::string& id) const;
    Vector3 InputOf(const std::string& id) const { return Station(id).Config().Accumulator.Position; }
    Vector3 PileOf(const std::string& id) const { return Station(id).Config().ItemStack->Position; }

    /// Spares the warden the way: puts him in front of the station, and waits for the camera.
    void GoBefore(const std::string& id);

    /// The one of that class which is shown now, or null.
    template <class Tooltip>
    Tooltip* ShownOrNull() const
    {
        for (Tooltip* tooltip : Scene::Current().FindComponents<Tooltip>())
            if (IsShown(tooltip->GetAnimationState()))
                return tooltip;
        return nullptr;
    }
};

} // namespace Game
