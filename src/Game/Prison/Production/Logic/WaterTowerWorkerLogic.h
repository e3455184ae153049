#pragma once

#include "Engine/Animation/NameHash.h"
#include "Game/Prison/Workers/BaseProductionWorkerLogic.h"

#include <functional>

namespace Game {

class StackOfMoneyEntity;
struct ProductionStationContent;

/// Pumps one unit at a time, and puts it straight onto the station's pile. He never touches its store.
class WaterTowerWorkerLogic final : public BaseProductionWorkerLogic {
public:
    using AnimatorSetter = std::function<void(const NameHash& parameter, bool value)>;

    WaterTowerWorkerLogic(StackOfMoneyEntity& itemStack, const ProductionStationContent& stationContent,
                          AnimatorSetter stationAnimatorSetter);

    Task<> StartAsync(CancellationToken token) override;

private:
    bool IsItemStackFull() const;
    Task<> WaitAtSpawnUntilStackFreeAsync(CancellationToken token);
    /// Holds a bool of his animator, and one of the station's, for so long.
    Task<> ActAsync(NameHash own, NameHash ofStation, float seconds, CancellationToken token);

    Ref<StackOfMoneyEntity> _itemStack;
    const ProductionStationContent& _stationContent;
    AnimatorSetter _stationAnimatorSetter;
};

} // namespace Game
