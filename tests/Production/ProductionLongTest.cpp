/*
 * Runs all stations with their workers for a long time while the warden is moved about at random.
 * One test keeps books of all goods and compares them after every frame and every restart, so that
 * a doubled or lost piece shows at once. The other counts deliveries and wants some from each
 * worker in every round. Both notice a delivery by a flag of the worker's animator that goes from
 * true to false.
 */
#include "Engine/Animation/Animator.h"
#include "Game/Data/Map/ZoneConfig.h"
#include "Game/Data/Saved/ProductionWorkersSaveData.h"
#include "Game/Data/Sections/ProductionStationsContent.h"
#include "Game/Prison/Rooms/Supply/ShelfEntity.h"
#include "Game/Prison/Workers/ProductionWorkerEntity.h"
#include "Game/Prison/Workers/ProductionWorkerView.h"
#include "Game/Services/Modes/GameModeService.h"
#include "Game/Services/Saves/GlobalSaveService.h"
#include "Game/World/Levels/ConfigSearchService.h"
#include "Game/World/Levels/EntitySearchService.h"
#include "Game/World/Player/ItemCarryingEntity.h"
#include "Game/World/Player/PlayerView.h"
#include "Support/ProductionFixture.h"

#include <random>

namespace Game {
namespace {

/// All stations with their workers, and a warden who turns up here and there.
class ProductionLongTest : public ProductionFixture {
protected:
    /// Sees from a worker's arms when he has put something down.
    struct Watch {
        std::string id;
        Ref<Animator> animator;
        const char* busy;
        bool wasBusy = false;

        // Also stores the new state, so it must be called at every look. The exchange returns the
        // old flag and runs before wasBusy is read again: true then false gives true once, and the
        // next false gives false.
        bool HasJustDelivered() { return std::exchange(wasBusy, animator->GetBool(busy)) && !wasBusy; }
    };

    size_t Below(size_t count) { return _chance() % count; }
    const ConfigCache& Records() const { return Resolve<ConfigSearchService>().ConfigCache(); }

    template <class Logic>
    const Logic* LogicOrNull(const std::string& worker) const
    {
        return dynamic_cast<const Logic*>(Resolve<WorkersContent>().ProductionWorkers.at(worker).Logic.get());
    }

    std::vector<Watch> WatchWorkers() const
    {
        std::vector<Watch> watches;
        for (const auto& worker :
             Resolve<EntitySearchService>().GetEntities<ProductionWorkerEntity>(TargetType::ProductionWorker)) {
            if (!worker->View())
                continue;
            // A pump worker carries no boxes, so the end of his work is watched instead.
            const bool pumps = LogicOrNull<WaterTowerWorkerLogicConfig>(worker->Id());
            watches.push_back({worker->Id(), worker->View()->Object().GetComponentInChildren<Animator>(),
                               pumps ? "IsWorking" : "HasBoxes"});
        }
        return watches;
    }

private:
    std::mt19937 _chance{7};
};

class GoodsLedgerLongTest : public ProductionLongTest {
protected:
    using Goods = std::map<std::string, int>;

    /// What is anywhere or has gone into a store, less what the machines have made. Only gifts can change that.
    Goods Count() const
    {
        Goods goods;
        for (const ProductionStationConfig* config : Records().ProductionStations) {
            const ProductionStationContent& recipe = RecipeOf(config->ID);
            const IAccumulatorEntity& store = Store(config->ID);
            // What was received and is no longer inside has been used, and in whole batches. With
            // 5 received, 1 inside and 2 to a batch, 4 were used in 2 batches.
            const int used = store.TotalReceived() - store.InputItems();
            EXPECT_EQ(used % recipe.InputItemsCount, 0) << config->ID;

            // Products on the pile are set off against those made: 2 planks from 2 batches of one
            // come to 0. A piece that moves on to a balance, backpack or store is added there, so
            // moving it leaves the sum alone.
            goods[recipe.OutputItemId] +=
                Station(config->ID).ItemStackCount() - used / recipe.InputItemsCount * recipe.OutputItemsCount;
            if (recipe.IsTimed())
                continue;
            goods[recipe.InputItemId] += store.TotalReceived();
            if (const auto& worker = config->ProductionWorker)
                goods[recipe.InputItemId] +=
                    Resolve<GlobalSaveService>().GetProductionWorkerData(worker->ID)->BackpackItemsAmount;
        }
        // Ore has no balance to add.
        for (auto& [item, count] : goods)
            count += item == "CopperOre" ? 0 : Balance(item);
        return goods;
    }

    const ProductionStationContent& RecipeOf(const std::string& station) const
    {
        return Resolve<ProductionStationsContent>().Stations.at(station);
    }

    /// Fails unless the goods have changed by no more than workers have just brought from outside.
    void CloseFrame()
    {
        Goods allowance;
        for (Watch& watch : watches) {
            if (!watch.HasJustDelivered())
                continue;
            for (const ProductionStationConfig* station : Records().ProductionStations) {
                if (!station->ProductionWorker || station->ProductionWorker->ID != watch.id)
                    continue;
                // A carrier brings input from outside, at most one load. A pump worker adds one
                // product straight to the pile without using the store, so it appears as a gain
                // too.
                if (const auto* carrier = LogicOrNull<CarryProductionWorkerLogicConfig>(watch.id))
                    allowance[RecipeOf(station->ID).InputItemId] += carrier->MaxCarryItems;
                else if (LogicOrNull<WaterTowerWorkerLogicConfig>(watch.id))
                    allowance[RecipeOf(station->ID).OutputItemId] += 1;
            }
        }

        // A load is cut short by a full store or a full pile.
        for (const auto& [item, count] : Count()) {
            // The new count replaces the old one here, so the next frame is compared with this
            // one. An item that nobody brought has an allowance of 0 and must not change at all.
            const int gained = count - std::exchange(books[item], count);
            ASSERT_GE(gained, 0) << item;
            ASSERT_LE(gained, allowance[item]) << item;
        }
    }

    Goods books;
    std::vector<Watch> watches;
};

TEST_F(GoodsLedgerLongTest, GoodsAddUpByTheRecipesInEveryFrameWhateverKillsTheGame)
{
    Open({.hasWorkers = true});
    for (const char* item : {"ResLog", "ResScrap", "ResPlastic", "ResRubber", "ResAshes"})
        SetBalance(item, 300);
    // Taken after the balances are set, or the 300 would count as a gain.
    books = Count();

    for (int life = 0; life < 50; ++life) {
        // Watches hold animators and flags of one run, so they are made anew after each restart.
        watches = WatchWorkers();
        for (size_t errands = 1 + Below(8); errands > 0; --errands) {
            const ProductionStationConfig& station = *Records().ProductionStations[Below(12)];
            Warden().Object().SetPosition(Below(2) == 0 ? station.Accumulator.Position : station.ItemStack->Position);
            // Half of the stays last under 30 frames and the others up to 599, so kills fall both
            // into the middle of a move and into settled work. A stay can also have no frames.
            for (size_t frames = Below(Below(2) == 0 ? 30 : 600); frames > 0; --frames) {
                RunFrames();
                // A fatal assertion leaves just CloseFrame, so it has to be passed on to end the
                // test here.
                ASSERT_NO_FATAL_FAILURE(CloseFrame()) << "in life " << life;
            }
        }
        if (Below(5) == 0)
            Restart();
        else
            KillAndRestart();
        // What is loaded must equal the books of the last frame, to the piece.
        ASSERT_EQ(Count(), books) << "after life " << life;
    }
    // Books would also balance if nothing ran, so each machine must have used something.
    for (const ProductionStationConfig* station : Records().ProductionStations)
        EXPECT_GT(Store(station->ID).TotalReceived() - Store(station->ID).InputItems(), 0) << station->ID;
}

TEST_F(ProductionLongTest, EachOfTheSeventeenWorkersDeliversForAnHour)
{
    // Long enough for piles, stores and shelves to fill up between the warden's rounds.
    constexpr int RoundMinutes = 6;
    Open({.hasWorkers = true});
    std::vector<Watch> watches = WatchWorkers();
    ASSERT_EQ(watches.size(), 17u);
    const auto shelves = Resolve<EntitySearchService>().GetEntities<ShelfEntity>(TargetType::Shelf);

    std::map<std::string, int> deliveries;
    const auto play = [&](size_t seconds) {
        // A delivery takes longer than this.
        constexpr int FramesBetweenLooks = 6;
        for (size_t look = 0; look < seconds * 60 / FramesBetweenLooks; ++look) {
            RunFrames(FramesBetweenLooks);
            // Adding a false still creates the entry, so an idle worker is in the map with 0 and
            // fails the check after the round.
            for (Watch& watch : watches)
                deliveries[watch.id] += watch.HasJustDelivered();
        }
    };

    for (int minute = 0; minute < 60; minute += RoundMinutes) {
        // The tour of the piles below is part of the round's 360 seconds. It makes room on them,
        // so that machines and pump workers can go on.
        const double end = Clock::GameTime() + RoundMinutes * 60;
        deliveries.clear();
        for (const ProductionStationConfig* station : Records().ProductionStations) {
            Warden().Object().SetPosition(station->ItemStack->Position);
            play(2);
        }
        while (Clock::GameTime() < end) {
            // He takes from one shelf and puts onto another, and prisoners would empty some.
            Warden().Object().SetPosition(shelves[Below(shelves.size())]->Config().ItemProvider.Position);
            play(1 + Below(4));
            Warden().Object().SetPosition(shelves[Below(shelves.size())]->Config().ItemReceiverConfig.Position);
            play(1 + Below(4));
            Warden().ItemCarryingEntity().ClearItems();
            // The shelf is drawn once and then emptied, so that carriers find room again.
            for (ShelfEntity& emptied = *shelves[Below(shelves.size())]; !emptied.IsEmpty();)
                emptied.ProvideItem();
        }
        for (const auto& [worker, count] : deliveries)
            EXPECT_GT(count, 0) << worker << " from minute " << minute;
    }
}

} // namespace
} // namespace Game
