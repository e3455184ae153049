#include "Engine/Animation/Animator.h"
#include "Engine/Records/Json.h"
#include "Engine/Storage/Preferences.h"
#include "Game/Data/Saved/CellPlaceSaveData.h"
#include "Game/Data/Saved/UpgradesSaveState.h"
#include "Game/Economy/Purchases/PurchaseFlowService.h"
#include "Game/Economy/Shop/OfferService.h"
#include "Game/Prison/Workers/Crews/GroupWorkersStandEntity.h"
#include "Game/Prison/Workers/Offers/GroupWorkersOfferPopup.h"
#include "Game/Prison/Workers/WorkersAnalytics.h"
#include "Game/Services/Features/FeaturesService.h"
#include "Game/Services/Modes/GameModeService.h"
#include "Game/Services/Saves/GlobalSaveService.h"
#include "Game/Services/Saves/PrefsKeys.h"
#include "Support/EmptyExpedition.h"
#include "Support/WorkersFixture.h"

namespace Game {

namespace {

using testing::Each;
using testing::ElementsAre;
using testing::HasSubstr;
using enum GroupWorkerStateType;

constexpr const char* Try = "group_workers_demo_Cleaner";
constexpr const char* Cooldown = "group_workers_trial_cooldown_Cleaner";
constexpr const char* Bed = "1_1_Cell_1_CellPlace_1";

class CleaningCrewPlayTest : public WorkersFixture {
public:
    /// Restarts with one dirty bed, in a block without a cleaner of its own.
    void SoilBed()
    {
        Quit();
        EditPreferences([](Preferences& saves) {
            auto upgrades = FromJson<UpgradesSaveState>(saves.GetString(PrefsKeys::UPGRADES), "");
            upgrades.Stages["1_1_CleanerStation_1"] = 0;
            saves.SetString(PrefsKeys::UPGRADES, ToJson(upgrades));
            saves.SetString("CellPlacesSave",
                            fmt::format(R"({{"CellPlacesState": {{"{}": {{"CleaningRequired": true}}}}}})", Bed));
        });
        StartAndLoad();
    }

    bool IsBedDirty() const { return Resolve<GlobalSaveService>().GetCellPlaceState(Bed).CleaningRequired; }
    bool OffersHire() const { return Stand().HireTooltip() && IsShown(Stand().HireTooltip()->GetAnimationState()); }

    std::vector<GroupWorkerStateType> States() const
    {
        std::vector<GroupWorkerStateType> states;
        for (const auto& body : CleanerBodies())
            states.push_back(body->WorkerState());
        return states;
    }

    std::vector<float> Speeds() const
    {
        std::vector<float> speeds;
        for (const auto& body : CleanerBodies())
            speeds.push_back(body->WorkerLevel().Speed);
        return speeds;
    }

    bool IsInPose(int index, const char* pose) const
    {
        return CleanerBodies().at(index)->Object().GetComponentInChildren<Animator>().GetBool(NameHash(pose));
    }

    void ExpectSaved(int level) const
    {
        EXPECT_THAT(Saved("GroupWorkers"),
                    HasSubstr(fmt::format(R"("Cleaner":{{"WorkersLevel":{},"WasFirstTryUsed":true}})", level)));
    }
};

TEST_F(CleaningCrewPlayTest, TheFreeTryCleansABedAndEndsWithAllBackOnTheStand)
{
    OpenWithStand();
    SoilBed();
    RunSeconds(1.5);
    EXPECT_EQ(CleanerBodies().size(), 1u);
    PutWardenAt(Stand().View()->Object().Position() + Axis::Right);
    RunSeconds(1.5);
    TakePicture("stand");
    EXPECT_EQ(TextOf("Bubble/CrewName"), "Cleaning crew");
    AskForCleaners();
    TakePicture("first");
    EXPECT_EQ(TextOf("FirstTryText"), "Try out for 3 min");
    Tap(WaitFor<GroupWorkersOfferPopup>().PivotFreeButton());
    RunSeconds(1.5);
    TakePicture("trying");
    EXPECT_THAT(States(), ElementsAre(Working, Working, Working));
    EXPECT_EQ(Countdowns(), 4);
    EXPECT_FALSE(OffersHire());
    EXPECT_EQ(SecondsLeft(Cooldown), -1);
    ExpectSaved(0);

    const int left = SecondsLeft(Try);
    Kill();
    StayAway(std::chrono::hours(1));
    StartAndLoad();
    EXPECT_NEAR(SecondsLeft(Try), left, 2);
    EXPECT_THAT(States(), ElementsAre(Working, Working, Working));
    PutWardenAt(Stand().View()->Object().Position());
    RunUntil("the bed is clean", [this] { return !IsBedDirty(); });

    RunDown(Try, 0);
    RunSeconds(1);
    EXPECT_EQ(Countdowns(), 0);
    EXPECT_FALSE(OffersHire());
    RunUntil("they can be hired again", [this] { return OffersHire(); });
    EXPECT_THAT(States(), Each(WaitingOnStand));
}

TEST_F(CleaningCrewPlayTest, ATrialCostsGemsOrAVideoAndItsCooldownRunsWhileTheGameIsClosed)
{
    OpenWithStand();
    Cleaners().StartTrial(WorkerSource::FirstTry);
    const auto endTry = [this] {
        RunDown(Try, 0);
        RunUntil("they are back", [this] { return Cleaners().FirstTryState().Value() == FirstTryState::Used; });
    };
    endTry();
    SetBalance("Gem", 25);
    EXPECT_TRUE(Cleaners().CanShowTooltipNotification());
    AskForCleaners();
    TakePicture("trial");
    EXPECT_EQ(TextOf("TrialText"), "Try out for 5 min");
    Tap("GemsButton");
    Kill();
    StayAway(std::chrono::seconds(500));
    StartAndLoad();
    EXPECT_EQ(Balance("Gem"), 15);
    EXPECT_NEAR(SecondsLeft(Try), 300, 2);
    EXPECT_NEAR(SecondsLeft(Cooldown), 100, 3);

    endTry();
    EXPECT_FALSE(Cleaners().CanShowTooltipNotification());
    AskForCleaners();
    TakePicture("cooling");
    EXPECT_FALSE(FindObjectOrNull("RewardedButton"));
    RunDown(Cooldown);
    RunSeconds(1.1);
    Tap("RewardedButton");
    RunUntil("the video is over", [this] { return SecondsLeft(Try) > 0; });
    RunFrames();
    EXPECT_EQ(Events("workers_get").back().extra1, R"({"name":"cleaner_crew","place":"level","source":"rv"})");
}

TEST_F(CleaningCrewPlayTest, TheSwitchesAndACooldownOfNoLengthDecideWhatIsOffered)
{
    SetRemoteConfig(R"({"game_settings": {"ABTests": {"WorkersTrialEnabled": false, "WorkersDemoEnabled": false}}})");
    OpenWithStand();
    AskForCleaners();
    TakePicture("none");
    EXPECT_TRUE(FindObjectOrNull("DescriptionFull"));
    EXPECT_FALSE(FindObjectOrNull("TryButton") || FindObjectOrNull("GemsButton"));

    Resolve<WorkersContent>().GroupWorkers.at("Cleaner").Trial.CooldownSeconds = 0;
    Cleaners().StartTrial(WorkerSource::Gems);
    EXPECT_EQ(Cleaners().TrialCooldownTimer(), nullptr);
}

TEST_F(CleaningCrewPlayTest, LevelsAreBoughtInOrderAndAFullCrewWorksAfterARestart)
{
    OpenWithStand();
    RunSeconds(3);
    AskForCleaners();
    TapSlot(0);
    RunUntilFree();
    EXPECT_THAT(States(), ElementsAre(Working, WaitingOnStand, WaitingOnStand));
    ExpectSaved(1);

    AskForCleaners();
    TakePicture("one");
    TapSlot(1);
    RunUntilFree();
    EXPECT_THAT(Speeds(), ElementsAre(3.5f, 3.5f, 4));
    EXPECT_TRUE(Resolve<OfferService>().IsOfferAvailable("crew_cleaner"));

    AskForCleaners();
    Tap("MainSlot/PurchaseButton");
    RunSeconds(1.3);
    TakePicture("fanfare");
    RunUntilFree();
    RunSeconds(2);
    TakePicture("resting");
    ExpectSaved(3);
    EXPECT_EQ(Stand().HireTooltip(), nullptr);
    EXPECT_FALSE(Resolve<OfferService>().IsOfferAvailable("crew_cleaner"));
    std::vector<std::pair<int64_t, int64_t>> slotsAndLevels;
    for (const auto& event : Events("workers_get"))
        slotsAndLevels.emplace_back(event.param1, event.param2);
    EXPECT_THAT(slotsAndLevels, ElementsAre(std::pair(1, 0), std::pair(2, 1), std::pair(4, 2)));

    SoilBed();
    EXPECT_THAT(States(), ElementsAre(Working, Working, Working));
    EXPECT_THAT(Speeds(), Each(4));
    RunUntil("the bed is clean", [this] { return !IsBedDirty(); });
}

TEST_F(CleaningCrewPlayTest, PurchasesInAHeapAndInTheFirstSecondArePlayedOneAfterAnother)
{
    OpenWithStand();
    for (const char* product : {"crew_cleaner_2", "crew_cleaner_all", "crew_cleaner_1", "crew_cleaner_3"})
        Purchase(product);
    RunUntilFree();
    Resolve<PurchaseFlowService>().RestorePurchases();
    RunSeconds(2);
    RunUntilFree();

    ExpectSaved(3);
    EXPECT_THAT(States(), ElementsAre(Working, Working, Working));
    EXPECT_THAT(Speeds(), Each(4));
    EXPECT_EQ(Scene::Current().FindComponents<GroupWorkerBase>().size(), 3u);
}

TEST_F(CleaningCrewPlayTest, WhoIsBoughtDuringATryLosesHisCountdownAndStaysAtWork)
{
    OpenWithStand();
    Cleaners().StartTrial(WorkerSource::FirstTry);
    RunUntil("he dozes", [this] { return IsInPose(0, "IsResting"); });
    Purchase("crew_cleaner_1");
    EXPECT_EQ(Countdowns(), 2);
    RunUntil(
        "he is woken", [this] { return !IsInPose(0, "IsResting"); }, 3);
    RunUntilFree();

    // The second is bought on his way back.
    RunDown(Try, 0);
    Cleaners().UpgradeWorkersLevel(2);
    RunUntilFree();
    EXPECT_EQ(Cleaners().FirstTryState().Value(), FirstTryState::Used);
    EXPECT_THAT(States(), ElementsAre(Working, Working, WaitingOnStand));
}

TEST_F(CleaningCrewPlayTest, OnAnExpeditionPurchasesAreSavedAndOnlyACrewsTryRunsOn)
{
    extras.game = RegisterEmptyExpedition;
    OpenWithStand();
    Worker("SawmillWorker").CommitDemoData();
    Cleaners().StartTrial(WorkerSource::FirstTry);
    Resolve<GameModeService>().SwitchToExpedition();
    RunUntilGameplay();
    RunSeconds(5);
    EXPECT_LE(SecondsLeft(Try), 176);
    EXPECT_EQ(SecondsLeft("demo_worker_SawmillWorker"), 180);

    Purchase("crew_cleaner_2");
    Purchase("worker_chef");
    RunFrames();
    ExpectSaved(2);
    EXPECT_EQ(Events("workers_get").at(1).extra1,
              R"({"name":"CanteenPaidWorker","place":"expedition","source":"iap"})");
}

} // namespace

} // namespace Game
