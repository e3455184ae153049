#include "Game/Base/BlockerService.h"
#include "Game/Data/Map/DestructibleObjectConfig.h"
#include "Game/Data/Map/LevelConfig.h"
#include "Game/Data/Sections/DestructibleObjectData.h"
#include "Game/Economy/Inventory/InventoryService.h"
#include "Game/Prison/Expeditions/Crew/ExpeditionWorkerLoad.h"
#include "Game/Prison/Expeditions/Crew/ExpeditionWorkerViews.h"
#include "Game/Prison/Expeditions/Crew/ExpeditionWorkersBoxEntity.h"
#include "Game/Prison/Expeditions/ExpeditionGlobalSaveService.h"
#include "Game/Prison/Production/Accumulators/IAccumulatorEntity.h"
#include "Game/Prison/Production/ProductionStationEntity.h"
#include "Game/Prison/Workers/Crews/GroupWorkersService.h"
#include "Game/Services/Audio/IAudioService.h"
#include "Game/Services/Saves/ExpeditionSceneSaveService.h"
#include "Game/World/Destruction/DestructibleObjectEntity.h"
#include "Game/World/Gear/ExpeditionGasService.h"
#include "Game/World/Gear/HammerService.h"
#include "Game/World/Guide/HudMarker.h"
#include "Game/World/Levels/EntitySearchService.h"
#include "Game/World/Player/PlayerView.h"
#include "Support/ExpeditionFixture.h"

#include <malloc.h>
#include <random>

namespace Game {

namespace {

struct CrewLongTest : ExpeditionFixture {
    CrewLongTest()
    {
        StartAsTraveller();
        Crew().UpgradeWorkersLevel(3);
    }

    ProductionStationEntity& CoalStation() const
    {
        return Resolve<EntitySearchService>().GetSingleEntity<ProductionStationEntity>(TargetType::ProductionStation);
    }
    std::vector<std::string> WorkLeft() const
    {
        std::vector<std::string> ids;
        for (const auto& piece : StandingRubble())
            if (piece->IsDestroyable() && !piece->DestructibleObjectData().IsChest)
                ids.push_back(piece->Id());
        return ids;
    }
    int Carried() const
    {
        int total = 0;
        for (const ExpeditionWorkerExpedition* worker : Workers())
            total += TotalOf(worker->Load().Items());
        return total;
    }
    /// Until they have nothing more to do, or get no further.
    void LetThemWork()
    {
        constexpr double LongestPause = 30;
        for (auto state = std::pair(size_t{0}, -1);
             std::exchange(state, {WorkLeft().size(), Carried()}) != std::pair(WorkLeft().size(), Carried());)
            RunSeconds(LongestPause);
    }
    void TakeCoal()
    {
        PutWardenAt({18.7f, 0, 6.5f});
        PutWardenAt(BoxRing);
    }
};

} // namespace

TEST_F(CrewLongTest, ThreeWorkersClearAllThatTheyCanBreakInEveryLevel)
{
    for (int number = 2; number <= 11; ++number) {
        GoTo();
        SCOPED_TRACE(Level().Id);
        Resolve<HammerService>().UpgradeHammerToLevel(number / 2 + 2);
        TakeCoal();
        for (int second = 0; second < 400 && (!WorkLeft().empty() || Carried() > 0); second += 5) {
            RunSeconds(5);
            RecordProperty(Level().Id, second);
        }
        EXPECT_THAT(WorkLeft(), testing::IsEmpty());
        EXPECT_EQ(Carried(), 0);
        GoHome();
    }
}

TEST_F(CrewLongTest, TheBoxHoldsWhatAFreeTryBringsAndIsFullByItsEnd)
{
    Resolve<HammerService>().UpgradeHammerToLevel(7); // as when the crew's stand opens
    for (const char* level : {"Expedition_6", "Expedition_7", "Expedition_8", "Expedition_9"}) {
        GoTo(level);
        SCOPED_TRACE(level);
        int secondsUntilFull = 0;
        Crew().StartTrial("first_try");
        for (; Crew().DemoTimer() && !Box().IsBoxFilled(); ++secondsUntilFull)
            RunSeconds(1);
        RecordProperty(level, secondsUntilFull);
        EXPECT_TRUE(Box().IsBoxFilled()) << Box().ItemsCount();
        EXPECT_GT(secondsUntilFull, 60);
        PutWardenAt(BoxRing);
        RunSeconds(5);
        GoHome();
    }
}

TEST_F(CrewLongTest, TheyWaitAtAFullBoxAndAFullStationAndGoOnWhenThoseAreEmptied)
{
    GoTo();
    while (CoalStation().ItemStackCount() < 20 || CoalStation().AccumulatorEntity()->CanAddItem()) {
        CoalStation().AccumulatorEntity()->AddItem(40);
        RunSeconds(5);
    }
    Box().ForceAddItem("ResRubber", 200);
    GoHome();
    GoTo();
    const int inTheBox = Box().ItemsCount();
    LetThemWork();
    TakePicture("waiting");
    EXPECT_EQ(Box().ItemsCount(), inTheBox);
    EXPECT_FALSE(WorkLeft().empty());

    PutWardenAt(BoxRing);
    LetThemWork();
    EXPECT_GT(Carried(), 0);
    EXPECT_EQ(Box().ItemsCount(), 0);

    TakeCoal();
    LetThemWork();
    EXPECT_THAT(WorkLeft(), testing::IsEmpty());
    EXPECT_EQ(Carried(), 0);
}

TEST_F(CrewLongTest, AfterTwentyTripsNothingOfThemIsLeft)
{
    constexpr double MemorySwing = 500'000;
    const auto bytesInUse = [] {
        const struct mallinfo2 heap = mallinfo2();
        return static_cast<double>(heap.uordblks + heap.hblkhd);
    };
    double afterTwo = 0;
    for (int trip = 1; trip <= 20; ++trip) {
        GoTo("Expedition_2");
        Gas().UpdateGasAmount(0);
        PutWardenAt(GasRing());
        GoHome();
        RunSeconds(1);
        if (trip == 2)
            afterTwo = bytesInUse();
    }
    EXPECT_LT(bytesInUse(), afterTwo + MemorySwing);

    for (const char* sound : {"FlamethrowerFillLoop", "FlamethrowerFire", "MoneyWithdraw", "Dump"})
        EXPECT_FALSE(Resolve<IAudioService>().IsSoundPlaying(sound)) << sound;
    EXPECT_FALSE(FindOrNull<HudMarker>());
    for (const Blocker blocker : {Blocker::Cinematic, Blocker::Tutorial, Blocker::Dispatcher})
        EXPECT_FALSE(Resolve<BlockerService>().IsBlocked(blocker));
}

TEST_F(CrewLongTest, KilledAtAnyMomentHeLosesNoFuelOrGemsAndGainsNoGoods)
{
    std::mt19937 random(1);
    // Begins something, is killed a moment later, and says whether he is on an expedition then.
    const auto killWithin = [&](int frames) {
        RunFrames(static_cast<int>(random() % frames));
        KillAndRestart();
        return Level().Id != "Prison_1";
    };
    const auto scrapAnywhere = [this] {
        const auto& save = Resolve<ExpeditionWorkersBoxSaveService>();
        ItemCounts box = save.ItemsInBox();
        int scrap = Balance("ResScrap") + box["ResScrap"];
        for (const ExpeditionWorkerExpedition* worker : Workers())
            scrap += worker->Load().CountOf("ResScrap");
        for (const auto& piece : StandingRubble())
            for (const ResourceReward& reward : piece->DestructibleObjectData().RewardForDestroy)
                scrap += reward.ResourceItem == "ResScrap" ? reward.Count : 0;
        return scrap;
    };

    for (int trip = 1; trip <= 4; ++trip) {
        SetBalance("EnergyGasoline", 30);
        SetBalance("Gem", 100);
        do {
            ASSERT_EQ(Balance("EnergyGasoline"), 30);
            Tap("MapButton/MapButton");
            RunUntilOpen(UIScreenType::ExpeditionEnterPopup);
            Tap("GoButton");
        } while (!killWithin(100));
        ASSERT_EQ(Balance("EnergyGasoline"), 20);
        ASSERT_EQ(Level().Id, fmt::format("Expedition_{}", trip + 1));

        // What still flies to a worker is lost by a kill, but nothing may ever be there twice.
        int scrap = scrapAnywhere();
        Break("Thorns");
        for (int kill = 0; kill < 5; ++kill) {
            PutWardenAt(kill % 2 == 0 ? BoxRing : BeforeThorns());
            RunFrames(static_cast<int>(random() % 900));
            const float gas = Gas().GasAmount();
            const size_t standing = StandingRubble().size();
            ASSERT_TRUE(killWithin(1));
            EXPECT_EQ(Gas().GasAmount(), gas);
            EXPECT_EQ(StandingRubble().size(), standing);
            EXPECT_LE(scrapAnywhere(), scrap);
            scrap = scrapAnywhere();
        }

        Box().ForceAddItem("ResLog", 4);
        PutWardenAt(BoxRing);
        WalkIntoExit();
        const int gems = Balance("Gem");
        const int logs = Balance("ResLog") + SceneSave().GetRewards().at("ResLog");
        Tap("GemButton");
        ASSERT_TRUE(killWithin(30));
        WalkIntoExit();
        Tap("ExitButton");
        ASSERT_FALSE(killWithin(30));
        EXPECT_EQ(Balance("Gem"), gems - 15);
        EXPECT_EQ(Balance("ResLog"), logs);
    }
    EXPECT_EQ(Resolve<ExpeditionGlobalSaveService>().EnterCount(), 4);
}

} // namespace Game
