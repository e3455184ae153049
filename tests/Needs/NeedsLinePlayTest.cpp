/*
 * Plays single segments of the tutorial line in a nearly complete prison and checks what they
 * leave behind: stages, workers, shelves, arrows and popups. StartWithout takes away just the
 * places that a test is about, and Give hands out what they cost. PlayThrough then lets the test
 * player do one segment after the other, each with its own time limit. The last test plays lesson
 * steps instead and reads their labels at set moments.
 */
#include "Engine/Canvas/Text.h"
#include "Engine/Storage/Preferences.h"
#include "Game/Economy/Inventory/InventoryService.h"
#include "Game/Prison/Rooms/Supply/ShelfEntity.h"
#include "Game/Prison/Rooms/Supply/SupplyUnitEntity.h"
#include "Game/Prison/Workers/ProductionWorkerEntity.h"
#include "Game/Prison/Workers/RescuableWorkerEntity.h"
#include "Game/Services/Features/FeaturesService.h"
#include "Game/Story/Tutorial/LessonPopups.h"
#include "Game/World/Guide/TutorialArrowsService.h"
#include "Game/World/Levels/EntitySearchService.h"
#include "Game/World/Player/ItemCarryingEntity.h"
#include "Game/World/Player/PlayerView.h"
#include "Game/World/Stages/UpgradesService.h"
#include "Support/FullPrison.h"
#include "Support/Player/TutorialPlayer.h"
#include "Support/StepsFixture.h"

namespace Game {
namespace {

/// Single segments of the shipped line, played by the test player.
struct NeedsLinePlayTest : StepsFixture {
    /// In a prison that lacks only these.
    void StartWithout(const std::vector<std::string>& ids)
    {
        // The full prison is written to the save before the game starts. The places are then set
        // back to stage 0 in the running game, and the restart builds the level without them.
        EditPreferences([](Preferences& preferences) { SaveFullPrison(preferences); });
        StartAndLoad();
        for (const std::string& id : ids)
            Resolve<UpgradesService>().SetStageIndex(id, 0);
        Restart();
    }

    void Give(const std::map<std::string, int>& items)
    {
        for (const auto& [item, amount] : items)
            Resolve<InventoryService>().ApplyItemChange(item, amount, "test");
    }

    void PlayThrough(const std::vector<std::string>& segments)
    {
        // A segment starts only after the one before it is done, so their order in the list is the
        // order of play.
        for (const std::string& segment : segments) {
            const Task<> task = PlaySegment(segment);
            player.PlayUntil(
                "'" + segment + "' is done", [&] { return task.IsDone(); }, 330);
            task.Result();
        }
    }

    template <class Entity>
    Entity& The(const std::string& id) const
    {
        // The cast is to a reference, so an entity of another type throws instead of giving null.
        return dynamic_cast<Entity&>(Resolve<EntitySearchService>().GetEntityById(id));
    }

    int StageOf(const std::string& id) const { return Resolve<UpgradesService>().GetStageIndex(id); }
    std::string TextOf(std::string_view path) const { return FindObjectOrNull(path)->GetComponent<Text>().GetText(); }

    TutorialPlayer player{*this};
};

TEST_F(NeedsLinePlayTest, HeOpensTheCanteenThrowsAwayHisRobesAndBringsPots)
{
    StartWithout({"1_3_CanteenRoom_1", "2_CookingPlace", "4_CookingPlace", "1_1_Shower_1"});
    // The shower starts at its first stage, so the segment that ends in "_2" has its second one
    // left to buy.
    The<MapEntity>("1_1_Shower_1").Stages().SetStageIndex(1);
    The<ShelfEntity>("1_1_Shower_1_Shelf_1").ReceiveItems(8);
    // 3880 dollars in all, for the four unlocks played in this test.
    Give({{"Dollar", 370 + 300 + 710 + 2500}});
    PlayThrough({"unlock_1_3_CanteenRoom_1_1", "unlock_2_CookingPlace_1"});

    // His hands hold four robes as the supply segment begins. They are of no use for the canteen's
    // shelf, so he has to get rid of them before he can bring the four items it ends up with.
    for (int robe = 0; robe < 4; ++robe)
        Warden().ItemCarryingEntity().TryGetItemFromSource({{}, [] {}, CarryType::ShowerRobe});
    PlayThrough({"supply_PutOnShelfFromPlayer_1_3_CanteenRoom_1_Shelf_1"});
    EXPECT_EQ(The<ShelfEntity>("1_3_CanteenRoom_1_Shelf_1").ItemsCount().Value(), 4);

    PlayThrough({"unlock_2_CookingPlace_2", "unlock_1_1_Shower_1_2"});
    // The second stage of the cooking place brings the first worker into the canteen, but not yet
    // the paid one.
    EXPECT_TRUE(The<ProductionWorkerEntity>("CanteenWorker").View());
    EXPECT_FALSE(The<ProductionWorkerEntity>("CanteenPaidWorker").View());
    EXPECT_EQ(StageOf("1_1_Shower_1"), 2);
}

TEST_F(NeedsLinePlayTest, TheArrowLeadsEmptyHandsToTheWasherAndItsStoreBeforeTheShowersShelf)
{
    StartWithout({"1_Washingmachine"});
    The<MapEntity>("1_Washingmachine").Stages().SetStageIndex(1);
    auto& store = The<ShelfEntity>("1_Laundry_1_Shelf_1");
    // The wait gives the arrow time to move to its next goal. At least one arrow has to be shown,
    // as the first is read without a check.
    const auto arrowAfterAMoment = [this] {
        RunSeconds(1.5);
        return Resolve<TutorialArrowsService>().ShownArrows().front().Position;
    };

    // Nobody plays this segment and its end is not awaited. It is kept in a variable so that it
    // stays open while the test changes the world around it.
    const Task<> quest = PlaySegment("supply_PutOnShelfFromPlayer_1_1_Shower_1_Shelf_1");
    EXPECT_EQ(arrowAfterAMoment(), The<SupplyUnitEntity>("1_Washingmachine").Config().ActionPoint.Position);
    // With four items in the store the arrow leaves the washer for the store's taking side. Once
    // he carries a robe, it points to the receiving side of the shower's shelf.
    store.ReceiveItems(4);
    EXPECT_EQ(arrowAfterAMoment(), store.Config().ItemProvider.Position);
    Warden().ItemCarryingEntity().TryGetItemFromSource({{}, [] {}, CarryType::ShowerRobe});
    EXPECT_EQ(arrowAfterAMoment(), The<ShelfEntity>("1_1_Shower_1_Shelf_1").Config().ItemReceiverConfig.Position);
}

TEST_F(NeedsLinePlayTest, HeBuildsTheGymAndItsTowelPress)
{
    StartWithout({"1_4_Gym_1", "3_Washingmachine"});
    Give({{"Dollar", 410 + 3300}, {"CraftTrowel", 1}, {"ResLog", 15}});
    // Building the gym takes time, so the towel press is unlocked between its start and the wait.
    // The gym itself is opened last.
    PlayThrough({"upgrade_1_4_Gym_1_1", "unlock_3_Washingmachine_1", "wait_1_4_Gym_1_1", "unlock_1_4_Gym_1_1"});
    EXPECT_EQ(StageOf("1_4_Gym_1"), 1);
    EXPECT_EQ(StageOf("3_Washingmachine"), 1);
}

TEST_F(NeedsLinePlayTest, HeBuildsFirstAidFreesTheNurseAndBringsMedkits)
{
    StartWithout({"FirstAidStation_1", "5_Laboratory", "6_Laboratory"});
    Give({{"Dollar", 1200 + 9400}, {"AirDropBrick", 6}, {"ResIngot", 8}, {"ResFabric", 10}});
    PlayThrough({"upgrade_FirstAidStation_1_1"});
    // The building goes on while the game is closed. After 290 s away the wait segment has to cope
    // with whatever time is left.
    Quit();
    StayAway(std::chrono::seconds(290));
    StartAndLoad();

    PlayThrough({"wait_FirstAidStation_1_1", "unlock_FirstAidStation_1_1", "save_Nurse_1", "unlock_5_Laboratory_1",
                 "supply_PutOnShelfFromPlayer_FirstAidStations_Shelf_1"});
    EXPECT_TRUE(The<RescuableWorkerEntity>("Nurse_1").IsRescued());
    EXPECT_GE(The<ShelfEntity>("FirstAidStations_Shelf_1").ItemsCount().Value(), 3);
    EXPECT_TRUE(Resolve<FeaturesService>().IsFeatureEnabled(FeatureType::SendPrisonerToFirstAidStation));
}

TEST_F(NeedsLinePlayTest, EachLessonPlaysItsSceneUntilItIsClosed)
{
    // The first two labels stay the same, while the funding rises from 130 to 150 and "Rent" turns
    // into "No rent". The later reading thus shows that the scene has moved on.
    const struct {
        const char* step;
        /// What a label says after 1.8 s, and after 3.9 s.
        const char *label, *early, *late;
    } cases[] = {
        {"ShowSupplyPopup", "Panel/Title", "Fill the shelf", "Fill the shelf"},
        {"ShowSupplyWorkerPopup", "Panel/Title", "No more carrying", "No more carrying"},
        {"ShowRegularFundingPopup", "SafeNotifText", "130", "150"},
        {"ShowPrisonerSendPopup", "FundingHeader", "Rent", "No rent"},
    };
    // Built in the order of the cases, so that one index fits both the step and its expected
    // texts.
    std::vector<std::string> steps;
    for (const auto& each : cases)
        steps.push_back(Step(each.step));
    StartWith(steps);

    for (size_t index = 0; index < steps.size(); ++index) {
        const auto& [step, label, early, late] = cases[index];
        SCOPED_TRACE(step);
        const Task<> lesson = Play(index);
        WaitFor<LessonPopup>();
        RunSeconds(1.8);
        TakePicture(fmt::format("{}-early", step));
        EXPECT_EQ(TextOf(label), early);
        // 1.8 s and 2.1 s make the 3.9 s of the later reading.
        RunSeconds(2.1);
        TakePicture(fmt::format("{}-late", step));
        EXPECT_EQ(TextOf(label), late);
        // Only this popup has a payment label. Seeing "10/min" after "No rent" shows that its
        // scene starts over instead of stopping at the end.
        if (FindOrNull<PrisonerSendTutorialPopup>())
            RunUntil(
                "he pays again", [&] { return TextOf("FundingPayment") == "10/min"; }, 4);

        // However long the scene has played, the lesson has to stay open until the button is
        // tapped.
        EXPECT_FALSE(lesson.IsDone());
        Tap("OkButton");
        RunUntilDone(lesson);
    }
}

} // namespace
} // namespace Game
