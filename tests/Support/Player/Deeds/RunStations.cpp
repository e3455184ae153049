#include "Support/Player/Deeds/RunStations.h"

#include "Engine/Container/Container.h"
#include "Game/Data/Map/ShelfConfig.h"
#include "Game/Data/Sections/ProductionStationsContent.h"
#include "Game/Economy/Inventory/InventoryService.h"
#include "Game/Prison/Production/Accumulators/IAccumulatorEntity.h"
#include "Game/Prison/Production/ProductionStationEntity.h"
#include "Game/Prison/Rooms/Supply/ShelfEntity.h"
#include "Game/World/Levels/EntitySearchService.h"
#include "Support/Player/CardReading.h"
#include "Support/Player/GoodsReading.h"
#include "Support/Player/Resolve.h"

namespace Game::Deeds {

namespace {

constexpr float SameStation = 0.1f;
/// He leaves a working machine alone for so long.
constexpr double ComeBackAfter = 20;

int Balance(const std::string& item)
{
    return Resolve<InventoryService>().GetBalance(item);
}

} // namespace

void RunStations::Look(const std::vector<Spot>&)
{
    _lacking = ScreenReading::LackingWithOrder();
    for (const auto& entity :
         Resolve<EntitySearchService>().GetEntities<ProductionStationEntity>(TargetType::ProductionStation)) {
        const IAccumulatorEntity* store = entity->AccumulatorEntity();
        if (!store || !ScreenReading::IsInView(entity->Config().Position))
            continue;
        const ProductionStationContent& recipe = Resolve<ProductionStationsContent>().Stations.at(entity->Id());
        _stations[recipe.OutputItemId] = {.input = entity->Config().Accumulator.Position,
                                          .pile = entity->Config().ItemStack->Position,
                                          .takenItem = store->InputInventoryItemID(),
                                          .takes = recipe.InputItemsCount,
                                          .stored = store->InputItems(),
                                          .piled = entity->ItemStackCount(),
                                          .isFull = !store->CanAddItem(),
                                          .seenAt = _body.Now(),
                                          .isFedByHand = recipe.Type == ProductionStationType::Carry};
    }
    for (const auto& shelf : Resolve<EntitySearchService>().GetEntities<ShelfEntity>(TargetType::Shelf)) {
        const Vector3 spot = shelf->Config().ItemProvider.Position;
        if (shelf->CarryType() == CarryType::CopperOre && ScreenReading::IsInView(spot))
            _cart = {spot, !shelf->IsEmpty(), _body.Now()};
    }
}

bool RunStations::TryMove()
{
    return TryFeedPointedStation() ||
           std::ranges::any_of(_lacking, [this](const auto& line) { return TryGet(line.first, line.second); });
}

bool RunStations::TryFeedPointedStation()
{
    const std::optional<Vector3>& place = _lead.PointedPlace();
    if (place && _cart && PlayerBody::Distance(*place, _cart->spot) < SameStation) {
        _body.StandAt(*place);
        return true;
    }
    for (const auto& [item, station] : _stations) {
        if (!place || PlayerBody::Distance(*place, station.input) > SameStation)
            continue;
        // A full store takes more only when its pile has room.
        return station.isFull ? TryGet(item, 1) : TryFeed(station, 1);
    }
    return false;
}

bool RunStations::TryGet(const std::string& item, int amount)
{
    const auto known = _stations.find(item);
    if (known == _stations.end())
        return false;

    const Station& station = known->second;
    const int unitsShort = (amount - station.piled) * station.takes - station.stored;
    if (unitsShort > 0 && !station.isFull && TryFeed(station, unitsShort))
        return true;

    const bool isOverdue = station.stored >= station.takes && _body.Now() - station.seenAt > ComeBackAfter;
    if (station.piled == 0 && !isOverdue)
        return false;
    _body.StandAt(station.pile);
    return true;
}

bool RunStations::TryCarryOre(const Station& station)
{
    const bool holdsOre = std::ranges::count(ScreenReading::GoodsInHands(), CarryType::CopperOre) > 0;
    const bool isCartWorthIt = _cart && (_cart->isLoaded || _body.Now() - _cart->seenAt > ComeBackAfter);
    const bool isLoading = isCartWorthIt && _body.DistanceTo(_cart->spot) < 1 && !ScreenReading::AreHandsFull();
    if (holdsOre && !isLoading)
        _body.StandAt(station.input);
    else if (isCartWorthIt)
        _body.StandAt(_cart->spot);
    return holdsOre || isCartWorthIt;
}

bool RunStations::TryFeed(const Station& station, int units)
{
    if (station.isFedByHand)
        return TryCarryOre(station);
    if (!station.takenItem.empty()) {
        // He fetches all that is wanted before he goes over, but empties his pockets once he is there.
        const int balance = Balance(station.takenItem);
        const bool isFeeding = balance > 0 && _body.DistanceTo(station.input) < 1;
        if (balance < units && !isFeeding && TryGet(station.takenItem, units - balance))
            return true;
        if (balance == 0)
            return false;
    }
    _body.StandAt(station.input);
    return true;
}

} // namespace Game::Deeds
