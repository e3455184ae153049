/*
 * Drives a worker through a loop that picks one task at a time: fill his own shelf, carry goods to
 * another, or wait at his spawn. The tasks do not move items themselves; they switch receiving or
 * providing on in the carrying entity and wait until the counts are right. Init has to run before
 * StartAsync, for it creates that entity. The waits on counts also end when work ends, so that the
 * loop can finish and he walks back to his spawn.
 */
#include "Game/Prison/Rooms/Supply/SupplyProductionWorkerLogic.h"

#include "Engine/Core/Random.h"
#include "Engine/Core/Waits.h"
#include "Game/Data/Map/ShelfConfig.h"
#include "Game/Prison/Rooms/Supply/ShelvesService.h"
#include "Game/Prison/Workers/ProductionWorkerView.h"
#include "Game/World/Player/ItemCarryingEntity.h"

namespace Game {

SupplyProductionWorkerLogic::SupplyProductionWorkerLogic(const ShelfConfig& shelf, Vector3 workPosition,
                                                         Vector3 workLookAt)
    : _shelf(shelf), _workPosition(workPosition), _workLookAt(workLookAt)
{
}

void SupplyProductionWorkerLogic::Init(ProductionWorkerView& view, const ProductionWorkerConfig& config,
                                       const ProductionWorkerContent& content)
{
    BaseProductionWorkerLogic::Init(view, config, content);
    _maxCarryItems = LogicConfig<SupplyProductionWorkerLogicConfig>().MaxCarryItems;
    // Starts with both directions off. CollectItemsAsync and HandOverItemsAsync open one each and
    // close it again, so he does not swap items while he walks past a spot.
    _carrying = Make<ItemCarryingEntity>(view.ItemCarryingView(), _maxCarryItems, ItemCarrierType::Worker,
                                         /*receiving*/ false, /*providing*/ false);
    view.SetCarryItems(_carrying->Items());
}

Task<> SupplyProductionWorkerLogic::StartAsync(CancellationToken token)
{
    StartWorkingCycle();
    while (IsWorking()) {
        // His own shelf comes first, so a trip starts only while it is full and there is something
        // to collect.
        if (!_shelves->IsFull(_shelf))
            co_await FillOwnShelfAsync(token);
        else if (const ShelfConfig* target = FindTargetShelf())
            co_await SupplyAsync(target, token);
        else
            co_await WaitUntilNextTaskAvailableAsync(token);
    }
    co_await WalkToSpawnAsync(token);
}

Task<> SupplyProductionWorkerLogic::FillOwnShelfAsync(CancellationToken token)
{
    // The unit's action point does the rest, for he stands in it.
    co_await View().NpcMoverView().MoveAndLookAtAsync(_workPosition, _workLookAt, token);
    View().SetWorking(true);
    // Leaves the filling to the action point and only watches the shelf, which may also be filled
    // by others.
    co_await Until([this] { return _shelves->IsFull(_shelf) || !IsWorking(); });
    View().SetWorking(false);
}

Task<> SupplyProductionWorkerLogic::WaitUntilNextTaskAvailableAsync(CancellationToken token)
{
    co_await WalkToSpawnAsync(token);
    // Wakes on the same conditions by which StartAsync picks a task or ends, so he does not have
    // to wait again without cause.
    co_await Until([this] { return FindTargetShelf() || !_shelves->IsFull(_shelf) || !IsWorking(); });
}

Task<> SupplyProductionWorkerLogic::SupplyAsync(const ShelfConfig* target, CancellationToken token)
{
    NpcMoverView& mover = View().NpcMoverView();
    // Takes no more than the target has room for at this moment. If he can carry 4 and it lacks 2,
    // he collects 2. Others may fill it while he walks, which is why some can be left over.
    const int count = std::min(_maxCarryItems, _shelves->GetItemsCountToCollect(*target));

    co_await mover.MoveToAsync(_shelf.ItemProvider.Position, token);
    co_await CollectItemsAsync(count, token);
    // Happens if others emptied the shelf before he got there, or if work ended. The loop then
    // chooses anew.
    if (CarriedCount() == 0)
        co_return;

    co_await mover.MoveToAsync(target->ItemReceiverConfig.Position, token);
    PlayTransferEffects();
    co_await HandOverItemsAsync(target, token);
    if (CarriedCount() == 0)
        co_return;

    // What his own shelf has no room for either, he keeps for his next trip.
    co_await mover.MoveToAsync(_shelf.ItemProvider.Position, token);
    co_await HandOverItemsAsync(&_shelf, token);
}

Task<> SupplyProductionWorkerLogic::CollectItemsAsync(int count, CancellationToken)
{
    // He may still hold items from the last trip. With 3 in hand and a count of 2, receiving stays
    // off and the wait below ends at once.
    _carrying->SetReceivingEnabled(CarriedCount() < count);
    PlayTransferEffects();
    // Others take from his shelf too, and nobody but he would fill it again.
    co_await Until(
        [this, count] { return CarriedCount() >= count || _shelves->GetState(_shelf).Current <= 0 || !IsWorking(); });
    _carrying->SetReceivingEnabled(false);
}

Task<> SupplyProductionWorkerLogic::HandOverItemsAsync(const ShelfConfig* shelf, CancellationToken)
{
    _carrying->SetProvidingEnabled(true);
    // A full shelf ends the wait with items still in hand; SupplyAsync checks for that and carries
    // them back.
    co_await Until([this, shelf] { return CarriedCount() == 0 || _shelves->IsFull(*shelf) || !IsWorking(); });
    _carrying->SetProvidingEnabled(false);
}

const ShelfConfig* SupplyProductionWorkerLogic::FindTargetShelf()
{
    _candidates.clear();
    int fewest = std::numeric_limits<int>::max();
    for (const auto& [shelf, state] : _shelves->ShelvesFullness()) {
        // Shelves with as many items as the fewest so far pass, as they are equally good targets.
        if (state.Current >= state.Total || state.Current > fewest || !TakesOurGoods(*shelf))
            continue;
        // Only a strictly lower count starts the list anew. For counts 5, 3, 3 the first shelf is
        // listed, the second replaces it, and the third joins the second.
        if (state.Current < std::exchange(fewest, state.Current))
            _candidates.clear();
        _candidates.push_back(shelf);
    }
    return _candidates.empty() ? nullptr : _candidates[Random::Range(0, static_cast<int>(_candidates.size()))];
}

bool SupplyProductionWorkerLogic::TakesOurGoods(const ShelfConfig& shelf) const
{
    const NeedsRoomType need = shelf.NeedsTypes.empty() ? NeedsRoomType::None : shelf.NeedsTypes.front();
    // Only the first need of the other shelf counts, but it may match any need of his own. None is
    // ruled out first, or two shelves that both list it would seem to match.
    return &shelf != &_shelf && need != NeedsRoomType::None && std::ranges::count(_shelf.NeedsTypes, need) > 0;
}

int SupplyProductionWorkerLogic::CarriedCount() const
{
    return _carrying->Items().Count();
}

} // namespace Game
