/*
 * Saves a full prison with a factory, and finds the parts of a station in the running game. The
 * lookups take the id of the station and go through Station(), also for its store and its pile of
 * money. They need a started game, so a test that calls Prepare alone must start it itself.
 */
#include "Support/ProductionFixture.h"

#include "Game/Economy/Inventory/InventoryService.h"
#include "Game/World/Drops/StackOfMoneyEntity.h"
#include "Game/World/Levels/EntitySearchService.h"
#include "Game/World/Player/PlayerView.h"
#include "Support/FullPrison.h"

namespace Game {

void ProductionFixture::Prepare(const FactorySave& factory)
{
    EditPreferences([&](Preferences& preferences) {
        SaveFullPrison(preferences);
        SaveFactory(preferences, factory);
    });
}

void ProductionFixture::Open(const FactorySave& factory)
{
    Prepare(factory);
    StartAndLoad();
}

ProductionStationEntity& ProductionFixture::Station(const std::string& id) const
{
    return Resolve<EntitySearchService>().GetEntity<ProductionStationEntity>(TargetType::ProductionStation, id);
}

IAccumulatorEntity& ProductionFixture::Store(const std::string& id) const
{
    if (IAccumulatorEntity* store = Station(id).AccumulatorEntity())
        return *store;
    throw std::runtime_error("'" + id + "' is not unlocked");
}

StackOfMoneyEntity& ProductionFixture::Pile(const std::string& id) const
{
    // The pile has an id of its own, which the station's config names, so the station must have an
    // item stack.
    return Resolve<EntitySearchService>().GetEntity<StackOfMoneyEntity>(TargetType::ItemStack,
                                                                        Station(id).Config().ItemStack->ID);
}

void ProductionFixture::GoBefore(const std::string& id)
{
    Warden().Object().SetPosition(Station(id).Config().Position - Axis::Forward * 3.f);
    // A camera ride may begin only after he has arrived. Without this pause, the wait below could
    // end before the ride starts.
    RunSeconds(2);
    RunUntil("the camera is with him", [this] { return !IsCameraAway(); });
}

} // namespace Game
