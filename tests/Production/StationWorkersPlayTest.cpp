/*
 * Tests the workers who carry, collect and pump at the stations. Piles and stores are filled to
 * chosen levels so that a worker is soon stopped by a full store or pile, and then room is made
 * and he has to go on. Exact counts show that no piece is doubled or lost, also over a kill.
 */
#include "Game/Data/Saved/ProductionWorkersSaveData.h"
#include "Game/Prison/Workers/ProductionWorkerEntity.h"
#include "Game/Prison/Workers/ProductionWorkerView.h"
#include "Game/Services/Saves/GlobalSaveService.h"
#include "Game/World/Drops/StackOfMoneyEntity.h"
#include "Game/World/Levels/EntitySearchService.h"
#include "Support/ProductionFixture.h"

namespace Game {
namespace {

class StationWorkersPlayTest : public ProductionFixture {
protected:
    const ProductionWorkerConfig& WorkerOf(const std::string& station) const
    {
        return *Station(station).Config().ProductionWorker;
    }

    bool StandsAt(const std::string& station, Vector3 ProductionWorkerConfig::*spot) const
    {
        const ProductionWorkerConfig& config = WorkerOf(station);
        const auto& worker =
            Resolve<EntitySearchService>().GetEntity<ProductionWorkerEntity>(TargetType::ProductionWorker, config.ID);
        return glm::distance(worker.View()->Object().Position(), config.*spot) < 0.2f;
    }

    // Reads the saved data of the foundry worker, so it shows what a restart would bring back.
    int Backpack() const
    {
        return Resolve<GlobalSaveService>().GetProductionWorkerData("FoundryWorker")->BackpackItemsAmount;
    }

    // Tops the pile up piece by piece and leaves it alone if it already has enough.
    void Fill(const std::string& station, int pieces)
    {
        while (Pile(station).TotalValue() < pieces)
            Pile(station).CreateMoney(1, PileOf(station));
    }
};

TEST_F(StationWorkersPlayTest, ACarrierFeedsHisMachineAtNoCostAndWaitsAtAFullStore)
{
    Open({.hasWorkers = true});
    SetBalance("ResLog", 7);
    GoBefore(Sawmill);
    RunSeconds(0.6);
    TakePicture("carrying");
    RunUntil(
        "he has brought a load", [this] { return Store(Sawmill).TotalReceived() > 0; }, 10);
    EXPECT_EQ(Store(Sawmill).TotalReceived(), 2);
    EXPECT_EQ(Balance("ResLog"), 7);

    // The full pile stops the saw, so the logs added next stay in the store and leave the carrier
    // no room. The count is read after that, as AddItem raises it too.
    Fill(Sawmill, 20);
    RunSeconds(3);
    Store(Sawmill).AddItem(40);
    const int received = Store(Sawmill).TotalReceived();
    RunSeconds(15);
    EXPECT_TRUE(StandsAt(Sawmill, &ProductionWorkerConfig::DropoffPosition));
    EXPECT_EQ(Store(Sawmill).TotalReceived(), received);

    // Taking the planks lets the saw use logs again, which makes room. A load is 2, so 4 more
    // means that he has come twice.
    WalkTo(PileOf(Sawmill));
    RunUntil(
        "he goes on", [&] { return Store(Sawmill).TotalReceived() >= received + 4; }, 20);
}

TEST_F(StationWorkersPlayTest, ACollectorTakesABackpackFullAndKeepsWhatTheStoreHasNoRoomFor)
{
    Open({.hasWorkers = true});
    Fill(PressStation, 20);
    // The press is stopped by its full pile, so of 40 places 3 stay free. The worker takes 10 of
    // the 14 ingots, leaves 4, unloads 3 and keeps 7.
    Store(PressStation).AddItem(37);
    Fill(Furnace, 14);
    RunUntil(
        "his backpack is full", [this] { return Backpack() == 10; }, 10);
    EXPECT_EQ(Pile(Furnace).TotalValue(), 4);

    GoBefore(PressStation);
    RunSeconds(3);
    TakePicture("waiting");
    EXPECT_EQ(Store(PressStation).InputItems(), 40);
    EXPECT_EQ(Backpack(), 7);
    EXPECT_EQ(Balance("ResIngot"), 0);

    // After a restart he unloads first, and then finds the pieces that he had no room for.
    KillAndRestart();
    // With 20 left in the store, his 7 bring it to 27.
    Store(PressStation).RemoveItem(20);
    RunUntil(
        "he has unloaded", [this] { return Backpack() == 0; }, 10);
    EXPECT_EQ(Store(PressStation).InputItems(), 27);
    RunUntil(
        "he has taken the rest", [this] { return Backpack() >= 4; }, 10);
}

TEST_F(StationWorkersPlayTest, APieceOnItsWayToACollectorIsNeitherDoubledNorLost)
{
    Open({.hasWorkers = true});
    const auto ingots = [this] { return Pile(Furnace).TotalValue() + Backpack(); };
    Fill(Furnace, 6);
    RunUntil(
        "the first has arrived", [this] { return Backpack() > 0; }, 10);
    // Some ingots must still lie there, so that the kill comes in the middle of the collecting.
    ASSERT_GT(Pile(Furnace).TotalValue(), 0);

    KillAndRestart();
    EXPECT_EQ(ingots() + Store(PressStation).TotalReceived(), 6);
}

TEST_F(StationWorkersPlayTest, APumpWorkerFillsThePileAloneAndRestsWhileItIsFull)
{
    Open({.hasWorkers = true});
    Fill(WaterTower, 18);
    // Or the courier would empty it.
    Resolve<EntitySearchService>().GetEntity(TargetType::ProductionWorker, "CourierWorker").Dispose();
    GoBefore(WaterTower);
    TakePicture("pumping");
    // He adds the 2 that are missing from 20 and stops. The store has received nothing, as his
    // work goes straight to the pile.
    RunSeconds(20);
    EXPECT_EQ(Station(WaterTower).ItemStackCount(), 20);
    EXPECT_EQ(Store(WaterTower).TotalReceived(), 0);
    EXPECT_TRUE(StandsAt(WaterTower, &ProductionWorkerConfig::SpawnPosition));

    WalkTo(PileOf(WaterTower));
    // The 20 from the pile and 2 new ones.
    RunUntil(
        "he goes on", [this] { return Balance("ResWater") == 22; }, 20);
}

} // namespace
} // namespace Game
