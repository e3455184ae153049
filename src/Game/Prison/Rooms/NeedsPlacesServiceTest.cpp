/*
 * Leads three prisoners through one room with two places. The listener asks CanMoveToShelf from
 * within the signal, so the checks also show that the state has changed by then.
 */
#include "Game/Prison/Rooms/NeedsPlacesService.h"

#include "Engine/Container/ContainerBuilder.h"
#include "Engine/Core/EngineTest.h"
#include "Game/Data/Map/LevelConfig.h"
#include "Game/Data/Map/ZoneConfig.h"
#include "Game/Prison/Rooms/Needs/INeedsRoom.h"
#include "Game/World/Levels/EntitySearchService.h"

namespace Game {
namespace {

// Takes the place of a built room, found under the id Showers. The level config is a default one,
// so the places come from here alone.
struct FakeShowers final : MapEntity, INeedsRoom {
    FakeShowers() : MapEntity(TargetType::NeedsRoom, "Showers") {}
    void Build() override {}
    std::vector<std::string> NeedsPlaceIds() const override { return {"Left", "Right"}; }
    bool HasItemsOnShelves() const override { return hasRobes; }
    void SpawnMoneyFromPrisoner(const std::string&) override {}

    bool hasRobes = false;
};

using NeedsPlacesServiceTest = EngineTest;

TEST_F(NeedsPlacesServiceTest, APrisonerNeedsAnItemAFreeWayToTheShelvesAndAPlace)
{
    ContainerBuilder builder;
    builder.Instance(std::make_shared<const LevelConfig>());
    builder.Singleton<EntitySearchService>();
    builder.Singleton<NeedsPlacesService>();
    auto& service = owner.AddDisposable(builder.Build()).Resolve<NeedsPlacesService>();
    const Owned<FakeShowers> showers = Spawn<FakeShowers>();
    bool mayGo = false;
    service.OnNeedPlacesAvailabilityChanged().Subscribe(owner, [&] { mayGo = service.CanMoveToShelf("Showers"); });
    EXPECT_FALSE(service.CanMoveToShelf("Showers"));

    showers->hasRobes = true;
    service.NotifyShelfItemsAmountChanged();
    EXPECT_TRUE(mayGo);

    // Al takes the shelves along with Left, so the free place Right is not enough to let another
    // go.
    EXPECT_EQ(service.OccupyShelfAndPlace("Al", "Showers"), "Left");
    EXPECT_FALSE(mayGo);
    service.DeoccupyShelf("Showers");
    EXPECT_TRUE(mayGo);

    // Shelves and Right are free here, so it is Al's own booking that makes this throw.
    EXPECT_THROW(service.OccupyShelfAndPlace("Al", "Showers"), std::logic_error);
    EXPECT_EQ(service.OccupyShelfAndPlace("Bo", "Showers"), "Right");
    service.DeoccupyShelf("Showers");
    // The shelves are free again, but both places are taken.
    EXPECT_FALSE(mayGo);

    service.DeoccupyPlace("Al");
    EXPECT_TRUE(mayGo);
    EXPECT_EQ(service.OccupyShelfAndPlace("Cy", "Showers"), "Left");
}

} // namespace
} // namespace Game
