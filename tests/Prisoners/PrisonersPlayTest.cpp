#include "Engine/Animation/Animator.h"
#include "Engine/Canvas/CanvasGroup.h"
#include "Engine/Canvas/Image.h"
#include "Engine/Container/ContainerBuilder.h"
#include "Engine/Records/Json.h"
#include "Engine/Storage/Preferences.h"
#include "Game/Data/Map/LevelConfig.h"
#include "Game/Data/Map/ZoneConfig.h"
#include "Game/Data/Sections/CellsContent.h"
#include "Game/Data/Sections/LevelsContent.h"
#include "Game/Data/Sections/PrisonersContent.h"
#include "Game/Prison/Prisoners/PrisonerCreatorService.h"
#include "Game/Prison/Prisoners/PrisonerIndicators.h"
#include "Game/Prison/Prisoners/StayEntities.h"
#include "Game/Prison/Rooms/NeedsRoomsService.h"
#include "Game/Prison/Rooms/PhotoCameraProperties.h"
#include "Game/Prison/Rooms/PrisonersProperties.h"
#include "Game/Prison/Rooms/Queues/QueueEntity.h"
#include "Game/Services/Features/FeaturesService.h"
#include "Game/Services/Saves/PrefsKeys.h"
#include "Game/World/Camera/LevelCameraService.h"
#include "Game/World/Drops/StackOfMoneyEntity.h"
#include "Game/World/Levels/EntitySearchService.h"
#include "Game/World/Player/ItemCarryingEntity.h"
#include "Game/World/Stages/StagesControllerEntity.h"
#include "Game/World/Stages/UpgradesService.h"
#include "Support/PrisonFixture.h"

namespace Game {

namespace {

using enum PrisonerStateType;
using testing::ElementsAre;

constexpr PrisonerStateType Sick = WaitingForSendToNeedsRoomFirstAidStationBeforeItAvailable;

struct PrisonersPlayTest : PrisonFixture {
    PrisonerCreatorService& Creator() const { return Resolve<PrisonerCreatorService>(); }
    PrisonerContext& Context(int number) const { return Prisoner(number).Context(); }
    Vector3 Position(int number) const { return Context(number).Transform->Position(); }
    bool IsDirty(const std::string& bed) const { return Resolve<PlacesProperties>().NeedCleanCellsIds.Contains(bed); }

    bool Plays(int number, const char* state) const
    {
        return Context(number).Transform->GetComponentInChildren<Animator>().IsInState(state);
    }

    const RegistrationRoomConfig& RegistrationRoom() const
    {
        return Resolve<LevelConfig>().Zones[0].ZoneStages[0].RegistrationRoom[0];
    }

    int Pile() const
    {
        const std::string& id = RegistrationRoom().StackOfMoneyConfig.ID;
        return Resolve<EntitySearchService>().GetEntity<StackOfMoneyEntity>(TargetType::ItemStack, id).TotalValue();
    }

    void UpgradeTo(const std::string& id, int stage)
    {
        Resolve<EntitySearchService>().GetEntityById(id).Stages().SetStageIndex(stage);
    }

    void Enable(FeatureType feature) { Resolve<FeaturesService>().EnableFeature(feature); }

    void RunUntilResting(int number)
    {
        RunUntil("he rests", [&] { return Context(number).IsResting.Value(); });
    }
};

} // namespace

TEST_F(PrisonersPlayTest, AWholeStay)
{
    OpenPrison();
    RunUntilState(1, Registration);
    const Ref<PrisonerEntity> first = Prisoner(1);
    EXPECT_TRUE(Saved().Prisoners.empty());

    const PhotoCameraConfig& camera =
        RegistrationRoom().RegistrationRoomStageConfig[0].RegistrationPlaceConfigs[0].StageConfigs[1].PhotoCameras[0];
    WalkTo(camera.ActionPointConfig.Position + Vector3(0, 0, -2.2f));
    Steer(Axis::Forward);
    RunUntil("he poses", [&] { return Plays(1, "Photo"); });
    StandStill();
    TakePicture("photo");
    RunUntilState(1, MoveToCellPlace);
    const int reward = Context(1).Content.RewardRelease;
    EXPECT_THAT(payments, ElementsAre(reward));
    EXPECT_EQ(Saved().Prisoners.at("Prisoner_1")->LastSavedStateTarget, FirstBed);
    EXPECT_EQ(Pile(), reward);

    WalkTo({0, 0, 13});
    RunUntilResting(1);
    TakePicture("rest");
    EXPECT_TRUE(Plays(1, "Rest"));
    EXPECT_TRUE(Approximately(Position(1), Context(1).Bed().Position));
    ASSERT_TRUE(FindOrNull<PrisonerIndicatorDefaultView>());
    const auto& pin = FindOrNull<PrisonerIndicatorDefaultView>()->Object().Find("Root").GetComponent<CanvasGroup>();
    EXPECT_EQ(pin.Alpha(), 1);
    PutWardenAt(Position(1) + Axis::Forward);
    TakePicture("behind-his-pin");
    EXPECT_LT(pin.Alpha(), 0.5f) << "The warden shows through";

    RunSeconds(Context(1).RestingTimeLeft.Value() - 0.1);
    EXPECT_FALSE(IsDirty(FirstBed));
    RunUntilState(1, MoveToExit);
    TakePicture("leave");
    EXPECT_TRUE(IsDirty(FirstBed));
    EXPECT_FALSE(FindOrNull<PrisonerIndicatorDefaultView>());
    EXPECT_FALSE(Prisoners().ActivePrisoners.Contains(Context(1).ActivePrisonerData));
    EXPECT_TRUE(Saved().Prisoners.empty());
    EXPECT_EQ(Saved().PrisonersReleased, 1);

    RunUntil("he has left", [&] { return !first; });
    EXPECT_FALSE(FindObjectOrNull("Prisoner_1"));
    Photograph(2);
    RunUntilState(1, MoveToRegistration); // a newcomer has his id
    EXPECT_EQ(payments.size(), 2u);
}

TEST_F(PrisonersPlayTest, TheyComeOneASecondUntilTheQueueIsFullAndTheFirstAreThoseOfTheTutorial)
{
    OpenPrison();
    Creator().StartSpawnPrisoners();
    RunSeconds(2.5);
    EXPECT_EQ(Creator().Prisoners().size(), 3u) << "A second call must not double the pace";

    RunSeconds(30);
    const auto& positions = RegistrationRoom().QueueConfigs[0].QueuePositions;
    std::set<std::string> taken;
    for (const auto& [id, prisoner] : Creator().Prisoners())
        taken.insert(prisoner->Context().OccupiedQueuePlaceID.value_or("at the camera"));
    EXPECT_EQ(taken.size(), Creator().Prisoners().size());
    EXPECT_EQ(taken.size(), positions.size() + 1);
    EXPECT_EQ(Context(3).Save->PrisonerType, PrisonerType::Tutorial);
    EXPECT_EQ(Context(4).Save->PrisonerType, PrisonerType::Default);
    EXPECT_EQ(Context(4).Satisfaction.Value(), Resolve<PrisonersContent>().StartSatisfaction);
    WalkTo({2, 0, 2});
    TakePicture("queue");
}

TEST_F(PrisonersPlayTest, NobodyComesBeforeItIsSwitchedOnAndAKillDoesNotSwitchItOff)
{
    StartAndLoad();
    RunSeconds(2);
    EXPECT_TRUE(Creator().Prisoners().empty());

    Creator().EnableAutoSpawn();
    RunFrames();
    KillAndRestart();
    EXPECT_EQ(Creator().Prisoners().size(), 1u);
}

TEST_F(PrisonersPlayTest, ARegistrationPaysByTheStageOfTheBedAndSurvivesAKillInItsFrame)
{
    OpenPrison({Inmate(FirstBed)});
    Photograph(2);
    const auto reward = static_cast<float>(Context(2).Content.RewardRelease);
    EXPECT_THAT(payments, ElementsAre(reward * Resolve<CellsContent>().PayByLevel[1].PayMultiplier));
    const PrisonerSaveData before = *Context(2).Save;
    const Vector3 beside = Context(2).Bed().PrisonerInteractionPosition;
    RunFrames();

    KillAndRestart();
    EXPECT_EQ(ToJson(*Context(2).Save), ToJson(before));
    EXPECT_EQ(Prisoner(2).State(), MoveToCellPlace);
    EXPECT_EQ(Context(2).Bed().ID, SecondBed);
    EXPECT_LT(glm::distance(Position(2), beside), 0.1f);
    EXPECT_EQ(FreeBeds(), 1);
}

TEST_F(PrisonersPlayTest, TheRestGoesOnAfterARestart)
{
    PrisonerSaveData inmate = Inmate(SecondBed);
    inmate.Name = "a_name_of_older_content";
    inmate.SkinID = "Gone";
    OpenPrison({inmate, Inmate(FirstBed), Inmate("1_1_Cell_2_CellPlace_1")});
    WalkTo({0, 0, 14.5f});
    RunSeconds(10);
    TakePicture("beds");
    const float left = Context(1).RestingTimeLeft.Value();
    const float satisfaction = Context(1).Satisfaction.Value();
    const std::string name = Context(1).ActivePrisonerData->Name;
    ASSERT_LT(left, inmate.RestingTimeLeft - 5);
    ASSERT_LT(satisfaction, inmate.Satisfaction - 1);
    EXPECT_EQ(name.find('_'), std::string::npos);

    Restart();
    EXPECT_NEAR(Context(1).RestingTimeLeft.Value(), left, 3.1);
    EXPECT_NEAR(Context(1).Satisfaction.Value(), satisfaction, 1);
    EXPECT_EQ(Context(1).ActivePrisonerData->Name, name);
    EXPECT_EQ(FreeBeds(), 0);
    EXPECT_THAT(
        Preferences::Current().GetString(PrefsKeys::PRISONERS),
        testing::ContainsRegex(
            R"("PrisonerType":1,"RequirementType":0,"LastSavedStateTarget":"1_1_Cell_1_CellPlace_2","LastSavedState":4,"NeedsCompletedCount":0)"));
}

TEST_F(PrisonersPlayTest, EachSavedStateGoesOn)
{
    const auto none = NeedsRoomType::None;
    const auto aid = NeedsRoomType::FirstAidStation;
    const struct {
        const char* name;
        PrisonerStateType saved;
        NeedsRoomType need;
        std::optional<FeatureType> unlocked;
        const char* bed;
        PrisonerStateType resumed;
    } cases[] = {
        {"a need while there are none", MoveToNeedsRoom, NeedsRoomType::Gym, {}, SecondBed, MoveToCellPlace},
        {"sick while there are no needs", Sick, aid, {}, SecondBed, MoveToCellPlace},
        {"saved before his first state", MoveToRegistration, none, {}, SecondBed, MoveToCellPlace},
        {"resting, as old saves have it", RestingInCell, none, {}, SecondBed, RestingInCell},
        {"his bed is gone", MoveToCellPlace, none, {}, "1_1_Cell_1_CellPlace_9", MoveToCellPlace},
        {"his cell is shut", MoveToCellPlace, none, {}, "1_1_Cell_3_CellPlace_1", MoveToRegistration},
        {"on his way to a room", MoveToNeedsRoom, NeedsRoomType::ShowerRoom, FeatureType::SendPrisonerToNeeds,
         SecondBed, MoveToNeedsRoom},
        {"sick", Sick, aid, {}, SecondBed, Sick},
        {"sick, and the station has opened", Sick, aid, FeatureType::SendPrisonerToFirstAidStation, SecondBed,
         MoveToCellExit},
    };
    for (const auto& [name, saved, need, unlocked, bed, resumed] : cases) {
        SCOPED_TRACE(name);
        if (unlocked)
            Enable(*unlocked); // and stays so
        PrisonerSaveData inmate = Inmate(bed);
        inmate.LastSavedState = saved;
        inmate.RequirementType = need;
        OpenPrison({inmate});

        EXPECT_EQ(Prisoner(1).State(), resumed);
        const bool hasBed = resumed != MoveToRegistration;
        EXPECT_EQ(Context(1).IsInPrison.Value(), hasBed);
        EXPECT_EQ(FreeBeds(), hasBed ? 2 : 3);
        EXPECT_EQ(Pile(), 0);
        EXPECT_EQ(Creator().Prisoners().size(), 2u) << "The queue takes newcomers";
    }
}

TEST_F(PrisonersPlayTest, WhoComesBackWithoutABedLeavesHisCellMateHis)
{
    OpenPrison({Inmate(FirstBed), Inmate("1_1_Cell_1_CellPlace_9"), Inmate(SecondBed)});
    EXPECT_EQ(Prisoner(2).State(), MoveToRegistration);
    EXPECT_EQ(Prisoner(1).State(), MoveToCellPlace);
}

TEST_F(PrisonersPlayTest, AnUnknownKindOfPrisonerDoesNotKeepTheOthersAway)
{
    PrisonerSaveData stranger = Inmate(SecondBed);
    stranger.PrisonLevelWhenArrived = 999;
    OpenPrison({Inmate(FirstBed), stranger});
    EXPECT_EQ(log.Take("Prisoner_2 is saved as a kind"), 1);
    EXPECT_TRUE(Context(1).IsInPrison.Value());
}

TEST_F(PrisonersPlayTest, TwoQueueFrontsDoNotTakeTheSameCamera)
{
    OpenPrison();
    QueueConfig second = RegistrationRoom().QueueConfigs[0];
    second.QueuePositions.resize(1);
    second.QueuePositions[0].ID = "SecondFront";
    second.QueuePositions[0].PreviousPosID = second.QueuePositions[0].NextPosID = "";
    second.QueuePositions[0].Position.x += 1.5f;
    Owned<QueueEntity> queue = Make<QueueEntity>(std::nullopt, second);
    RunSeconds(20);

    Photograph(1);
    RunSeconds(6);
    const auto atCamera = [](const auto& entry) {
        return entry.second->Context().OccupiedRegistrationPhotoCameraID.has_value();
    };
    EXPECT_EQ(std::ranges::count_if(Creator().Prisoners(), atCamera), 1);

    // Who stands in a queue that goes away joins another.
    const auto isInSecond = [](const auto& entry) {
        return entry.second->Context().OccupiedQueuePlaceID == "SecondFront";
    };
    ASSERT_EQ(std::ranges::count_if(Creator().Prisoners(), isInSecond), 1);
    const Ref<PrisonerEntity> homeless = std::ranges::find_if(Creator().Prisoners(), isInSecond)->second;
    queue.Reset();
    RunFrames(2);
    EXPECT_NE(homeless->Context().OccupiedQueuePlaceID, "SecondFront");
    UpgradeTo(Desk, 2); // its clerk keeps the queue moving
    RunUntil("he has a place again", [&] { return homeless->Context().OccupiedQueuePlaceID.has_value(); });
}

TEST_F(PrisonersPlayTest, WhoLosesHisCameraOrHisBedQueuesAgain)
{
    OpenPrison({Inmate(FirstBed)});
    RunUntilState(2, Registration);

    UpgradeTo(Desk, 2);
    Prisoners().OnOccupiableWithdrawn.Notify(FirstBed);
    RunFrames(2);
    EXPECT_EQ(Prisoner(1).State(), MoveToRegistration);
    EXPECT_EQ(Prisoner(2).State(), MoveToRegistration);
    EXPECT_TRUE(Saved().Prisoners.empty());
    RunUntil("both are in the queue, on their feet", [&] {
        return Context(1).OccupiedQueuePlaceID && Context(2).OccupiedQueuePlaceID && Plays(1, "Movement");
    });
}

TEST_F(PrisonersPlayTest, WhoLosesHisPlaceInTheQueueTakesAnother)
{
    OpenPrison();
    RunUntil("the first walks to the queue", [&] { return Context(1).OccupiedQueuePlaceID.has_value(); });
    const std::string lost = *Context(1).OccupiedQueuePlaceID;

    Prisoners().OnOccupiableWithdrawn.Notify(lost);

    RunUntil("he has another place", [&] { return Context(1).OccupiedQueuePlaceID.value_or(lost) != lost; });
    EXPECT_EQ(Prisoner(1).State(), MoveToRegistration);
}

TEST_F(PrisonersPlayTest, ANeedInTheLastMomentOfTheRestKeepsTheBedAndTheSickWaitForTheirStation)
{
    OpenPrison({Inmate(FirstBed), Inmate(SecondBed)});
    const Task<Ref<PrisonerEntity>> search = Creator().SearchSuitablePrisonerForTutorialAsync({});
    EXPECT_FALSE(search.IsDone());
    RunUntilResting(1);
    RunUntilResting(2);
    RunFrames();
    EXPECT_TRUE(search.IsDone());

    Context(1).RestingTimeLeft.Set(-0.01f);
    Prisoner(1).Requirement().SelectRequirement(NeedsRoomType::FirstAidStation);
    Prisoner(1).Satisfaction().SetSatisfactionToZero();
    RunUntilState(1, Sick);
    RunSeconds(1);
    TakePicture("sick");
    EXPECT_FALSE(IsDirty(FirstBed));
    EXPECT_TRUE(Plays(1, "Sick"));
    EXPECT_EQ(Context(1).CurrentSatisfactionLevel.Value(), SatisfactionLevel::Awfully);
    EXPECT_EQ(Creator().SearchSuitablePrisonerForTutorialAsync({}).Result(), &Prisoner(1));

    Enable(FeatureType::SendPrisonerToNeeds);
    EXPECT_EQ(Prisoner(1).State(), Sick);
    Enable(FeatureType::SendPrisonerToFirstAidStation);
    RunUntilState(1, MoveToNeedsRoom);
}

} // namespace Game
