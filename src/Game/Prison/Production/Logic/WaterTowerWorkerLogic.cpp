/*
 * Runs a worker who pumps at one place, finishes the unit at another and adds it to a pile of
 * limited size. Before each round he looks at the pile, and while that is full he waits at his
 * spawn. During both actions his own animator and the station's are switched together, the latter
 * through a function handed in by the owner.
 */
#include "Game/Prison/Production/Logic/WaterTowerWorkerLogic.h"

#include "Engine/Core/Waits.h"
#include "Game/Data/Sections/ProductionStationsContent.h"
#include "Game/Prison/Workers/ProductionWorkerView.h"
#include "Game/World/Drops/StackOfMoneyEntity.h"

namespace Game {

namespace {

constexpr NameHash PumpHash("Pump");
constexpr NameHash IsWorkingHash("IsWorking");
constexpr NameHash IsInteractingWithProductionWorkerHash("IsInteractingWithProductionWorker");
constexpr NameHash IsProductionWorkerFinishingHash("IsProductionWorkerFinishing");

} // namespace

WaterTowerWorkerLogic::WaterTowerWorkerLogic(StackOfMoneyEntity& itemStack,
                                             const ProductionStationContent& stationContent,
                                             AnimatorSetter stationAnimatorSetter)
    : _itemStack(itemStack), _stationContent(stationContent), _stationAnimatorSetter(std::move(stationAnimatorSetter))
{
}

Task<> WaterTowerWorkerLogic::StartAsync(CancellationToken token)
{
    const auto& logic = LogicConfig<WaterTowerWorkerLogicConfig>();
    StartWorkingCycle();

    while (IsWorking()) {
        if (!IsItemStackFull())
            co_await WalkToPickupAsync(token);
        // It may have filled up while he walked.
        if (IsItemStackFull()) {
            co_await WaitAtSpawnUntilStackFreeAsync(token);
            // Back to the loop's condition, because the wait may have ended with his work and not
            // with a free pile.
            continue;
        }

        co_await ActAsync(PumpHash, IsInteractingWithProductionWorkerHash, logic.PickupDuration, token);
        co_await WalkToDropoffAsync(token);
        co_await ActAsync(IsWorkingHash, IsProductionWorkerFinishingHash, logic.DropoffDuration, token);
        // Asked again, as the pile may have changed during the round. If it is full now, the round
        // ends without a new unit.
        if (!IsItemStackFull())
            _itemStack->CreateMoney(1, Config().DropoffPosition);
    }
    co_await WalkToSpawnAsync(token);
}

// A pile above its capacity is full too: with an OutputCapacity of 10, 9 leaves room, 10 and 12 do
// not.
bool WaterTowerWorkerLogic::IsItemStackFull() const
{
    return _itemStack->TotalValue() >= _stationContent.OutputCapacity;
}

Task<> WaterTowerWorkerLogic::WaitAtSpawnUntilStackFreeAsync(CancellationToken token)
{
    co_await WalkToSpawnAsync(token);
    co_await Until([this] { return !IsItemStackFull() || !IsWorking(); });
}

Task<> WaterTowerWorkerLogic::ActAsync(NameHash own, NameHash ofStation, float seconds, CancellationToken)
{
    View().SetAnimatorBool(own, true);
    _stationAnimatorSetter(ofStation, true);
    co_await Seconds(seconds);
    View().SetAnimatorBool(own, false);
    _stationAnimatorSetter(ofStation, false);
}

} // namespace Game
