/*
 * Remembers the production stations the test player has seen, and follows each item he lacks back
 * through them to the goods that start the chain. Look first refreshes the stations in view and
 * then works out the missing goods anew, with WorkBack going from a station's output to its input.
 * Stations out of view keep their last seen state, so the result can rest on older numbers.
 */
#include "Support/Player/Chains.h"

#include "Game/Data/Sections/ProductionStationsContent.h"
#include "Game/Keys/InventoryItems.h"
#include "Game/Prison/Production/Accumulators/IAccumulatorEntity.h"
#include "Game/Prison/Production/ProductionStationEntity.h"
#include "Game/World/Levels/EntitySearchService.h"
#include "Support/Player/Resolve.h"
#include "Support/Player/ScreenReading.h"

namespace Game {

void Chains::Look(double now)
{
    const auto& entities = Resolve<EntitySearchService>();
    const auto& recipes = Resolve<ProductionStationsContent>().Stations;
    for (const auto& entity : entities.GetEntities<ProductionStationEntity>(TargetType::ProductionStation)) {
        const IAccumulatorEntity* store = entity->AccumulatorEntity();
        if (!store || !ScreenReading::IsInView(entity->Config().Position))
            continue;
        const ProductionStationContent& recipe = recipes.at(entity->Id());
        // Keyed by what it makes, so of two stations in view with the same output the later one in
        // the loop stays.
        _stations[recipe.OutputItemId] = {.input = entity->Config().Accumulator.Position,
                                          .pile = entity->Config().ItemStack->Position,
                                          .takenItem = store->InputInventoryItemID(),
                                          .takes = recipe.InputItemsCount,
                                          .stored = store->InputItems(),
                                          .piled = entity->ItemStackCount(),
                                          .isFull = !store->CanAddItem(),
                                          .seenAt = now,
                                          .isFedByHand = recipe.Type == ProductionStationType::Carry};
    }

    _lacking = ScreenReading::LackingWithOrder();
    _rawGoodsLacking.clear();
    _lacksOre = false;
    for (const auto& [item, amount] : _lacking) {
        // A card that asks for one thing without a price leads to it by itself.
        const bool isFound = _stations.contains(item) || ScreenReading::CardShowsPrice();
        // Dollars and items that can be ordered by air are not traced, as no station has to make
        // them.
        if (isFound && item != InventoryItems::Dollar && !ScreenReading::FallsFromTheSky(item))
            WorkBack(item, amount);
    }
}

void Chains::WorkBack(const std::string& item, int amount)
{
    const auto maker = _stations.find(item);
    if (maker == _stations.end()) {
        _rawGoodsLacking.push_back(item);
        return;
    }
    const Station& station = maker->second;
    // For 10 wanted with 2 piled, 3 taken for each and 4 stored, this is (10 - 2) * 3 - 4 = 20.
    // With a balance of 5 of the taken item, the next call asks for 15. A pile that covers the
    // amount gives 0 or less, and the walk ends.
    const int units = station.UnitsShortOf(amount);
    // Keeps a true that an earlier item has set.
    if (station.isFedByHand)
        _lacksOre |= units > 0;
    else if (!station.takenItem.empty() && units > ScreenReading::Balance(station.takenItem))
        WorkBack(station.takenItem, units - ScreenReading::Balance(station.takenItem));
}

} // namespace Game
