/*
 * Drives a worker who carries loads from a pickup point to a station's store, showing each phase
 * on his view. While his cycle lasts he repeats the trip, and then he walks back to his spawn.
 */
#include "Game/Prison/Production/Logic/CarryProductionWorkerLogic.h"

#include "Engine/Core/Waits.h"
#include "Game/Prison/Production/Accumulators/IAccumulatorEntity.h"
#include "Game/Prison/Workers/ProductionWorkerView.h"

namespace Game {

CarryProductionWorkerLogic::CarryProductionWorkerLogic(IAccumulatorEntity& accumulatorEntity)
    : _accumulator(accumulatorEntity)
{
}

Task<> CarryProductionWorkerLogic::StartAsync(CancellationToken token)
{
    const auto& logic = LogicConfig<CarryProductionWorkerLogicConfig>();
    StartWorkingCycle();
    View().SetWorking(true);

    while (IsWorking()) {
        co_await WalkToPickupAsync(token);
        co_await Seconds(logic.PickupDuration);
        PlayTransferEffects();
        View().SetCarrying(true);

        co_await WalkToDropoffAsync(token);
        co_await Until([this] { return _accumulator->CanAddItem(); });
        co_await Seconds(logic.DropoffDuration);
        // The whole load goes in with one call: with a MaxCarryItems of 3, one AddItem(3) follows
        // one wait for the store.
        _accumulator->AddItem(logic.MaxCarryItems);
        PlayTransferEffects();
        View().SetCarrying(false);
    }

    co_await WalkToSpawnAsync(token);
    View().SetWorking(false);
}

} // namespace Game
