#include "Engine/Canvas/CanvasGroup.h"
#include "Engine/Canvas/RectTransform.h"
#include "Engine/Window/Screen.h"
#include "Game/Data/Map/LevelConfig.h"
#include "Game/Data/Map/ZoneConfig.h"
#include "Game/Economy/Inventory/InventoryService.h"
#include "Game/Prison/Rooms/Cells/CellEntity.h"
#include "Game/Prison/Rooms/Cells/UpgradeRoomPopup.h"
#include "Game/Prison/Rooms/PhotoCameraProperties.h"
#include "Game/Prison/Rooms/PrisonersProperties.h"
#include "Game/Prison/Rooms/Registration/RegistrationPlaceEntity.h"
#include "Game/Prison/Workers/CleaningPointClaimService.h"
#include "Game/Services/Screens/LocalizedText.h"
#include "Game/World/Camera/LevelCameraService.h"
#include "Game/World/Destruction/FogOfDestructibleEntity.h"
#include "Game/World/Drops/StackOfMoneyEntity.h"
#include "Game/World/Levels/EntitySearchService.h"
#include "Game/World/Stages/UpgradesService.h"
#include "Game/World/Stages/VisualStageOptionEntity.h"
#include "Support/GameFixture.h"

namespace Game {

namespace {

// The tests speak for the prisoners. None comes by himself, for the first cell stays shut.
const std::string DeskId = "1_RegistrationPlace_2";
const std::string CellId = "1_1_Cell_2";
const std::string StationId = "1_1_CleanerStation_1";

struct RoomsPlayTest : GameFixture {
    RoomsPlayTest() { StartAndLoad(); }

    template <class Entity = MapEntity>
    Entity& Get(const std::string& id) const
    {
        return dynamic_cast<Entity&>(Resolve<EntitySearchService>().GetEntityById(id));
    }

    CellEntity& Cell() const { return Get<CellEntity>(CellId); }
    PrisonersProperties& Prisoners() const { return Resolve<PrisonersProperties>(); }
    int Stage(const std::string& id) const { return Get(id).Stages().Index().CurrentStageIndex(); }
    int FreeBeds() const { return Resolve<PlacesProperties>().AvailableCellPlacesInfos.Count(); }
    const auto& FreeCameras() const { return Resolve<PhotoCameraProperties>().AvailablePhotoCameraPlaceInfo; }

    void Upgrade(const std::string& id, int stage)
    {
        while (Stage(id) < stage)
            Get(id).Stages().SetStageIndex(Stage(id) + 1);
    }

    const CellPlaceConfig& Bed(int number) const { return Cell().Config().CellStages.at(number).CellPlaces.at(0); }

    void Occupy(const CellPlaceConfig& bed)
    {
        Prisoners().OnPrisonerStartOccupiable.Notify(bed.ID);
        Prisoners().OnPrisonerStartMoveToOccupiable.Notify(bed.ID);
    }

    void Dirty(const CellPlaceConfig& bed)
    {
        Occupy(bed);
        Prisoners().OnPrisonerStopRestingInCell.Notify(bed.ID);
    }

    /// Counts the photos from now on.
    const PhotoCameraConfig& StepBeforeCamera()
    {
        const PhotoCameraConfig& camera = *FreeCameras()[0];
        Resolve<PhotoCameraProperties>().PhotoCameraCalls.SubscribeWithSkip(
            Prisoners(), [this, &camera](PhotoCameraEvent event, const std::string& id) {
                photos += event == PhotoCameraEvent::TakeRegistrationPhoto && id == camera.ID;
            });
        Prisoners().OnPrisonerStartMoveToOccupiable.Notify(camera.ID);
        Prisoners().OnPrisonerReadyForRegistration.Notify(camera.ID);
        return camera;
    }

    std::string Hint() const
    {
        const SceneObject* hint = FindObjectOrNull("InteractionBlockedBubbleText");
        return hint ? hint->GetComponent<Text>().GetText() : "";
    }

    /// As when its price has just been paid.
    void OpenChoiceOfWashroom()
    {
        Upgrade(CellId, 2);
        WalkTo(Cell().Config().CurrencyReceiverPlace->Position);
        Cell().Stages().UpgradeStage(true);
        WaitFor<UpgradeRoomPopup>();
        RunSeconds(2);
    }

    static int ShownLooks()
    {
        return static_cast<int>(Scene::Current().FindComponents<VisualStageOptionView>().size());
    }

    int photos = 0;
};

} // namespace

TEST_F(RoomsPlayTest, TheWardenTakesAPhotoOnlyWhileABedIsFreeAndIsToldWhyNot)
{
    Upgrade(DeskId, 1);
    Upgrade(CellId, 1);
    Occupy(Bed(1));
    const PhotoCameraConfig& camera = StepBeforeCamera();
    EXPECT_TRUE(FreeCameras().IsEmpty());

    WalkTo(camera.ActionPointConfig.Position);
    RunSeconds(4);
    EXPECT_EQ(photos, 0);
    EXPECT_EQ(Hint(), "All beds are booked");
    Prisoners().OnPrisonerStopRestingInCell.Notify(Bed(1).ID);
    EXPECT_EQ(Hint(), "Clean a cell first");
    TakePicture("blocked");

    const auto& bubble = FindObjectOrNull("InteractionBlockedBubble")->GetComponent<CanvasGroup>();
    WalkTo(camera.ActionPointConfig.Position + Vector3(5.8f, 0, 0));
    RunSeconds(1);
    TakePicture("edge");
    EXPECT_EQ(bubble.Alpha(), 0) << "The screen's edge cuts the ring";
    WalkTo(camera.ActionPointConfig.Position);
    RunSeconds(1);
    EXPECT_EQ(bubble.Alpha(), 1);

    Upgrade(CellId, 2);
    RunUntil(
        "the photo is taken", [&] { return photos == 1; }, 4);
    RunFrames(4);
    TakePicture("flash");
    Prisoners().OnPrisonerReleasedOccupiable.Notify(camera.ID);
    EXPECT_EQ(FreeCameras().Count(), 1);
}

TEST_F(RoomsPlayTest, TheClerksCameraReplacesTheOldOneAndWorksWithoutTheWarden)
{
    Upgrade(CellId, 1);
    Upgrade(DeskId, 1);
    std::string withdrawn;
    const auto listening = Make<BaseDisposable>();
    Prisoners().OnOccupiableWithdrawn.SubscribeWithSkip(*listening, [&](const std::string& id) { withdrawn += id; });

    Upgrade(DeskId, 2);
    EXPECT_EQ(withdrawn, DeskId + "_PhotoCamera_1");
    ASSERT_EQ(FreeCameras().Count(), 1);
    EXPECT_TRUE(Get<RegistrationPlaceEntity>(DeskId).Registrator());

    EXPECT_EQ(StepBeforeCamera().ID, DeskId + "_PhotoCamera_2");
    RunSeconds(1);
    TakePicture("clerk");
    RunSeconds(8);
    EXPECT_EQ(photos, 1);
}

TEST_F(RoomsPlayTest, ARegistrationIsPaidOntoThePile)
{
    const auto& level = Resolve<LevelConfig>();
    const auto& pile = Get<StackOfMoneyEntity>(level.Zones[0].ZoneStages[0].RegistrationRoom[0].StackOfMoneyConfig.ID);
    int bills = 0;
    const auto listening = Make<BaseDisposable>();
    pile.OnValueChanged().Subscribe(*listening, [&] { ++bills; });

    for (const float dollars : {25.f, 10.f, 0.f, -5.f, std::numeric_limits<float>::infinity()})
        Prisoners().ReceivePrisonerReleaseRewardTrigger.Notify({"Dollar", dollars});

    EXPECT_EQ(pile.TotalValue(), 35);
    EXPECT_EQ(bills, 4);

    Prisoners().ReceivePrisonerReleaseRewardTrigger.Notify({"Dollar", 2e9f});
    EXPECT_NEAR(pile.TotalValue(), 2e9, 200) << "Large sums are not exact in a float";
    EXPECT_LE(bills, 204);
}

TEST_F(RoomsPlayTest, ABedStaysDirtyOverARestartUntilTheWardenHasCleanedIt)
{
    Upgrade(CellId, 2);
    EXPECT_FALSE(FindObjectOrNull("CleaningSign"));
    Dirty(Bed(1));
    Occupy(Bed(2));
    EXPECT_EQ(FreeBeds(), 0);
    RunFrames();

    KillAndRestart();
    EXPECT_EQ(FreeBeds(), 1) << "A bed is taken anew by its prisoner";
    EXPECT_EQ(Prisoners().MaxPrisonersCount.Value(), 2);
    EXPECT_TRUE(FindObjectOrNull("CleaningSign"));
    EXPECT_TRUE(FindObjectOrNull("BedLamp/dirty"));

    WalkTo(Cell().Config().CurrencyReceiverPlace->Position - Vector3(1, 0, 0));
    RunSeconds(1);
    TakePicture("dirty");
    WalkTo(Bed(1).CleaningPoints[0].InteractionPosition);
    TakePicture("cleaning");
    RunUntil(
        "the bed is clean", [&] { return FreeBeds() == 2; }, 4);
    EXPECT_FALSE(FindObjectOrNull("CleaningSign"));
    EXPECT_FALSE(FindObjectOrNull("BedLamp/dirty"));
}

TEST_F(RoomsPlayTest, TheCleanerCleansHisBlockAndGetsQuickerWithHisStation)
{
    Upgrade(CellId, 2);
    WalkTo({0, 0, 12});
    const auto secondsForTwoBeds = [&] {
        RunSeconds(6);
        Dirty(Bed(1));
        Dirty(Bed(2));
        const double start = Clock::GameTime();
        RunSeconds(5);
        TakePicture("mopping");
        RunUntil("both beds are clean", [&] { return FreeBeds() == 2; });
        return Clock::GameTime() - start;
    };

    Upgrade(StationId, 1);
    const double atFirst = secondsForTwoBeds();
    Upgrade(StationId, 2);
    EXPECT_LT(secondsForTwoBeds(), atFirst - 2);
}

TEST_F(RoomsPlayTest, ACellThatEndsTakesItsBedsWithIt)
{
    Upgrade(CellId, 2);
    Upgrade(StationId, 1);
    Dirty(Bed(2));
    RunSeconds(1.5);

    Cell().Dispose();
    RunSeconds(3);

    EXPECT_EQ(FreeBeds(), 0);
    EXPECT_TRUE(Resolve<PlacesProperties>().NeedCleanCellsIds.IsEmpty());
    EXPECT_EQ(Prisoners().MaxPrisonersCount.Value(), 0);
    EXPECT_FALSE(Resolve<CleaningPointClaimService>().HasUnclaimedPoint(std::nullopt));
}

TEST_F(RoomsPlayTest, AFreeLookIsPreviewedChosenAndKept)
{
    OpenChoiceOfWashroom();
    EXPECT_EQ(ShownLooks(), 1);
    EXPECT_FALSE(FindObjectOrNull("SelectionMarker"));
    EXPECT_NEAR(FindObjectOrNull("UpgradeRoomPopup/Panel")->GetComponent<RectTransform>().ScreenRect().Width(),
                Screen::Width(), 1);

    Tap("UpgradeRoomOptionWithGems/Background");
    RunSeconds(0.5);
    EXPECT_TRUE(FindObjectOrNull("Washroom3"));
    EXPECT_TRUE(FindObjectOrNull("UpgradeRoomOptionWithGems/SelectionMarker"));
    TakePicture("popup");

    Tap("CreateButton");
    EXPECT_EQ(Stage(CellId), 2);
    RunSeconds(1.2);
    EXPECT_EQ(Stage(CellId), 3);
    EXPECT_FALSE(FindOrNull<UpgradeRoomPopup>());
    EXPECT_FALSE(Cell().IsPremium());

    Restart();
    EXPECT_EQ(ShownLooks(), 1);
    EXPECT_TRUE(FindObjectOrNull("Washroom1"));
}

TEST_F(RoomsPlayTest, ALookThatIsPaidWhileTheCameraIsAwayIsChosenAfterwards)
{
    auto& camera = Resolve<LevelCameraService>();
    Upgrade(CellId, 2);
    camera.Focus(FocusCameraCommand({0, 0, 30}, 1));
    RunFrames(2);

    Cell().Stages().UpgradeStage(true);
    WaitFor<UpgradeRoomPopup>();
    RunUntil("the camera shows the cell", [&] { return camera.CameraState() == CameraState::FollowNpc; });

    Tap("CreateButton");
    RunUntil("the camera is back", [&] { return camera.CameraState() == CameraState::FollowPlayer; });
    EXPECT_EQ(Stage(CellId), 3);
}

TEST_F(RoomsPlayTest, AChoiceThatASkipHasOvertakenBringsNoFurtherStage)
{
    OpenChoiceOfWashroom();
    Cell().Stages().SetStageIndex(3);

    Tap("CreateButton");
    RunSeconds(3);

    EXPECT_EQ(Stage(CellId), 3);
    EXPECT_EQ(Resolve<LevelCameraService>().CameraState(), CameraState::FollowPlayer);
}

TEST_F(RoomsPlayTest, AVideoBringsThePremiumLook)
{
    OpenChoiceOfWashroom();
    Tap("RewardedButton");
    RunSeconds(3);
    EXPECT_EQ(Stage(CellId), 3);
    EXPECT_TRUE(Cell().IsPremium());
}

TEST_F(RoomsPlayTest, AKillRightAfterPayingForAPremiumLookLosesNothing)
{
    Resolve<InventoryService>().Add({"Gem", 100}, "test");
    OpenChoiceOfWashroom();
    Resolve<UpgradesService>().UnlockStageByTutorial({CellId, 2});
    Tap("GemsButton");
    RunFrames(2);
    ASSERT_EQ(Stage(CellId), 2);

    KillAndRestart();

    EXPECT_EQ(Stage(CellId), 3);
    EXPECT_FALSE(Cell().Stages().CurrencyReceiverActive()) << "The spot of the paid stage would sell the next one";
    EXPECT_TRUE(Cell().IsPremium());
    EXPECT_TRUE(FindObjectOrNull("Washroom3"));
    RunSeconds(1);
    EXPECT_FALSE(FindOrNull<UpgradeRoomPopup>());
}

} // namespace Game
