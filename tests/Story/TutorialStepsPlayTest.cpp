#include "Game/Base/BlockerService.h"
#include "Game/Data/Map/LevelConfig.h"
#include "Game/Data/Map/OfficeRoomConfig.h"
#include "Game/Data/Map/RescuableWorkerConfig.h"
#include "Game/Data/Map/ZoneConfig.h"
#include "Game/Data/Saved/ActivePrisonerData.h"
#include "Game/Data/Sections/TutorialContent.h"
#include "Game/Data/Values/CostTracker.h"
#include "Game/Data/Values/Price.h"
#include "Game/Economy/Inventory/InventoryService.h"
#include "Game/Economy/Shop/ConverterPresenter.h"
#include "Game/Keys/TutorialLines.h"
#include "Game/Prison/Prisoners/PrisonerCreatorService.h"
#include "Game/Prison/Prisoners/PrisonerEntity.h"
#include "Game/Prison/Rooms/Office/SafeEntity.h"
#include "Game/Prison/Rooms/PhotoCameraProperties.h"
#include "Game/Prison/Rooms/PrisonersProperties.h"
#include "Game/Prison/Rooms/Supply/CapacityBubble.h"
#include "Game/Prison/Rooms/Supply/ShelfEntity.h"
#include "Game/Prison/Workers/RescuableWorkerEntity.h"
#include "Game/Services/Saves/TutorialSaveService.h"
#include "Game/Services/Screens/UIService.h"
#include "Game/Services/Timers/GameTimer.h"
#include "Game/Story/Quests/QuestSaveService.h"
#include "Game/Story/Quests/QuestService.h"
#include "Game/World/Camera/LevelCameraService.h"
#include "Game/World/Drops/StackOfMoneyEntity.h"
#include "Game/World/Guide/NavigationService.h"
#include "Game/World/Guide/TutorialArrowsService.h"
#include "Game/World/Guide/UiTutorialOverlayService.h"
#include "Game/World/Levels/ConfigSearchService.h"
#include "Game/World/Levels/EntitySearchService.h"
#include "Game/World/Player/ItemCarryingEntity.h"
#include "Game/World/Player/PlayerView.h"
#include "Game/World/Stages/KeyUpgradeController.h"
#include "Game/World/Stages/StagesControllerEntity.h"
#include "Game/World/Stages/TooltipTrigger.h"
#include "Game/World/Stages/UpgradesService.h"
#include "Lumeno/Local/AnalyticsLog.h"
#include "Support/Player/ScreenReading.h"
#include "Support/StepsFixture.h"

namespace Game {
namespace {

constexpr const char* Desk = "1_RegistrationPlace_1";
constexpr const char* Cell = "1_1_Cell_1";
constexpr const char* Shelf = "1_Laundry_1_Shelf_1";
constexpr const char* Gate = "EntranceGates";
constexpr const char* LobbyPile = "Registration_Level1_Zone1_RegistrationRoom1_MoneyStack_1";

struct TutorialStepsPlayTest : StepsFixture {
    StagesControllerEntity& StagesOf(const std::string& id) const
    {
        return Resolve<EntitySearchService>().GetEntityById(id).Stages();
    }

    void AddSleeper(const std::string& cell, float seconds) const
    {
        const auto sleeper = std::make_shared<ActivePrisonerData>(Resolve<ModeEntry>());
        sleeper->Save = std::make_shared<PrisonerSaveData>(PrisonerSaveData{.CellID = cell});
        sleeper->IsInPrison.Set(true);
        sleeper->RestingTimeLeft.Set(seconds);
        Resolve<PrisonersProperties>().ActivePrisoners.Add(sleeper);
    }

    template <class Entity>
    Entity& The(const std::string& id) const
    {
        return dynamic_cast<Entity&>(Resolve<EntitySearchService>().GetEntityById(id));
    }

    /// Returns where it lies.
    Vector3 FillPile(const std::string& id, int dollars) const
    {
        auto& pile = The<StackOfMoneyEntity>(id);
        pile.CreateMoney(static_cast<float>(dollars), pile.Config().Position);
        return pile.Config().Position;
    }

    void MoveWardenTo(Vector3 position) const { Warden().Object().SetPosition(position); }

    PrisonerEntity& FirstPrisoner() const { return *Resolve<PrisonerCreatorService>().Prisoners().front().second; }
    bool IsRewarded(const std::string& quest) const { return Resolve<QuestSaveService>().WasQuestRewardGranted(quest); }

    void CallCamera(PhotoCameraEvent event, const std::string& id = "Any")
    {
        Resolve<PhotoCameraProperties>().PhotoCameraCalls.Notify(event, id);
    }
};

} // namespace

TEST_F(TutorialStepsPlayTest, AStepAboutTheFirstPrisonerWaitsUntilThereIsOne)
{
    StartWith({Step("FollowPrisonerToCell"), Step("SpawnPrisoners")});
    StagesOf(Desk).SetStageIndex(1);
    StagesOf(Cell).SetStageIndex(1);

    const Task<> following = Play(0);
    RunSeconds(2);
    EXPECT_FALSE(following.IsDone());
    EXPECT_FALSE(IsCameraAway());

    const Task<> spawning = Play(1);
    RunUntilDone(spawning);
    EXPECT_EQ(FirstPrisoner().State(), PrisonerStateType::Registration);
    EXPECT_TRUE(Resolve<PrisonerCreatorService>().AutoSpawnEnabled());
    EXPECT_EQ(FirstPrisoner().Context().RestingTimeLeft.Value(), 5);

    CallCamera(PhotoCameraEvent::TakeRegistrationPhoto, *FirstPrisoner().Context().OccupiedRegistrationPhotoCameraID);
    RunUntilDone(following);
    EXPECT_EQ(FirstPrisoner().State(), PrisonerStateType::MoveToExit);
    RunUntilCameraIsBack();

    Restart();
    EXPECT_TRUE(Play(1).IsDone()) << "he has seen them come";
}

TEST_F(TutorialStepsPlayTest, AStepThatIsCutShortGivesThePlayerBackHisCameraAndLeavesNoArrow)
{
    const std::vector steps = {
        Step("SpawnPrisoners"),
        Step("ShowShelf", TargetOf("Shelf", Shelf)),
        Step("SpawnCurrencyReceiver", TargetOf("Cell", Cell)),
        Step("ShowRegistratorHire", TargetOf("RegistrationPlace", Desk)),
        QuestStep("PhotoCameraInteraction"),
    };
    StartWith(steps);
    StagesOf(Desk).SetStageIndex(1);
    StagesOf(Desk).SetStageIndex(2);

    for (size_t index = 0; index < steps.size(); ++index) {
        SCOPED_TRACE(steps[index]);
        const Task<> step = Play(index);
        RunSeconds(1);
        EXPECT_FALSE(step.IsDone());
        EXPECT_TRUE(IsCameraAway() || HasArrow());

        CancelSteps();
        RunUntilCameraIsBack();
        RunSeconds(0.5); // a bubble shrinks before it goes
        EXPECT_FALSE(HasArrow());
        EXPECT_FALSE(FindOrNull<CapacityBubbleView>());
    }
    EXPECT_FALSE(Resolve<PrisonerCreatorService>().AutoSpawnEnabled());
}

TEST_F(TutorialStepsPlayTest, ThePhotoAndTheSafeCountOnlyOnceTheirQuestIsOpen)
{
    StartWith({QuestStep("PhotoCameraInteraction", R"("ManualId": "first")"), QuestStep("SafeInteraction")});
    CallCamera(PhotoCameraEvent::TakeRegistrationPhoto);

    const Task<> photo = Play(0);
    RunSeconds(1);
    CallCamera(PhotoCameraEvent::StartInteractWithActionPoint);
    RunSeconds(1);
    EXPECT_FALSE(photo.IsDone());
    EXPECT_FALSE(HoldsPlayer());
    CallCamera(PhotoCameraEvent::TakeRegistrationPhoto);
    EXPECT_TRUE(IsRewarded("register_first")) << "In the frame of the photo";

    const auto& safe = The<SafeEntity>("1_Safe_1");
    const Task<> claim = Play(1);
    RunSeconds(1);
    EXPECT_EQ(safe.CurrentAmount(), 20);
    EXPECT_TRUE(HasArrow());
    MoveWardenTo(safe.Config().ActionPointConfig.Position);
    RunUntil("he has emptied it", [&] { return safe.CurrentAmount() == 0; });
    EXPECT_TRUE(IsRewarded("interact_safe"));
    EXPECT_FALSE(HasArrow());
}

TEST_F(TutorialStepsPlayTest, TheSafeGetsItsGiftOnceHoweverOftenTheStepBegins)
{
    StartWith({QuestStep("SafeInteraction")});
    const auto safe = [this]() -> SafeEntity& { return The<SafeEntity>("1_Safe_1"); };
    for (int start = 0; start < 2; ++start) {
        const Task<> step = Play(0);
        RunSeconds(1);
        EXPECT_EQ(safe().CurrentAmount(), 20);
        EXPECT_FALSE(step.IsDone());
        KillAndRestart();
    }

    MoveWardenTo(safe().Config().ActionPointConfig.Position);
    RunUntil("he has emptied it", [&] { return safe().CurrentAmount() == 0; });
    RunUntilDone(Play(0));
    EXPECT_EQ(safe().CurrentAmount(), 0);
}

TEST_F(TutorialStepsPlayTest, AShelfQuestEndsWithItsAmountOrWhenThereIsNoRoomLeft)
{
    const struct {
        const char* name;
        const char* behaviour;
        int itemsBefore, inHands, deeds, itemsAfterSkip;
    } cases[] = {
        {"put on an empty shelf", "PutOnShelfFromPlayer", 0, 0, 3, 3},
        {"put on, after a restart", "PutOnShelfFromPlayer", 7, 0, 1, 8},
        {"full from the start", "PutOnShelfFromPlayer", 8, 0, 0, 8},
        {"taken from a full shelf", "GetFromShelf", 8, 0, 3, 5},
        {"taken until his hands are full", "GetFromShelf", 8, 2, 2, 5},
        {"taken, after a restart that emptied his hands", "GetFromShelf", 2, 0, 2, 0},
    };
    for (const auto& [name, behaviour, itemsBefore, inHands, deeds, itemsAfterSkip] : cases) {
        SCOPED_TRACE(name);
        StartWith({QuestStep("InteractShelf", fmt::format(R"("Amount": 3, "Behaviour": "{}", {})", behaviour,
                                                          TargetOf("Shelf", Shelf)))});
        auto& shelf = The<ShelfEntity>(Shelf);
        const auto stock = [&shelf](int items) {
            while (!shelf.IsEmpty())
                shelf.ProvideItem();
            shelf.ReceiveItems(items);
        };
        const auto take = [&] {
            Warden().ItemCarryingEntity().TryGetItemFromSource({{}, [&] { shelf.ProvideItem(); }, shelf.CarryType()});
        };
        for (int held = 0; held < inHands; ++held)
            take();
        stock(itemsBefore);

        const Task<> step = Play(0);
        for (int done = 0; done < deeds; ++done) {
            RunFrames(3);
            ASSERT_FALSE(step.IsDone());
            EXPECT_EQ(Resolve<QuestService>().MainQuest()->Logic->CurrentValue().Value(), done);
            behaviour == std::string("GetFromShelf") ? take() : shelf.ReceiveItem();
        }
        RunUntilDone(step);
        EXPECT_FALSE(Resolve<QuestService>().MainQuest());

        stock(itemsBefore);
        Skip(0);
        EXPECT_EQ(shelf.ItemsCount().Value(), itemsAfterSkip);
    }
}

TEST_F(TutorialStepsPlayTest, ARescuedWorkerIsFollowedForALimitedTimeAndStaysRescued)
{
    StartWith({QuestStep("RescueWorker", TargetOf("RescuableWorker", "Nurse_1") + R"(, "MaximumFollowTime": 1)")});
    StagesOf("FirstAidStation_1").SetStageIndex(1);
    const auto nurse = [this]() -> auto&
    {
        return The<RescuableWorkerEntity>("Nurse_1");
    };

    const Task<> step = Play(0);
    RunSeconds(1);
    EXPECT_TRUE(HasArrow());

    MoveWardenTo(nurse().Config().ActionPoint.Position);
    RunUntil("she is freed", [&] { return nurse().WorkerStatus() == RescuableWorkerEntity::Status::GoingToWork; });
    RunSeconds(0.8);
    EXPECT_FALSE(HasArrow());
    EXPECT_TRUE(IsCameraAway());
    EXPECT_FALSE(IsRewarded("save_Nurse_1"));

    RunUntilDone(step);
    EXPECT_TRUE(IsRewarded("save_Nurse_1"));
    Restart();
    EXPECT_TRUE(nurse().IsRescued());
    EXPECT_EQ(nurse().Transform().Position(), nurse().Config().WorkPosition);
}

TEST_F(TutorialStepsPlayTest, NoFingerHoldsAPlayerWhoLacksTheGoods)
{
    const std::string gate = TargetOf("EntranceGates", Gate);
    StartWith({Step("ShowKeyUpgradePopup", gate + R"(, "ShowDuration": 600)"),
               Step("BuyKeyUpgrade", gate + R"(, "TargetStage": 1, "CanSkipTimer": true)")});
    Resolve<InventoryService>().ApplyItemChange("Dollar", 2000, "test");
    const Task<> tooltip = Play(0);
    const Task<> delivery = Play(1);
    RunUntil("a finger points", [] { return ScreenReading::FingerTargetOrNull(); });

    Resolve<InventoryService>().ApplyItemChange("Dollar", -2000, "test");
    RunUntilCameraIsBack();
    EXPECT_FALSE(ScreenReading::FingerTargetOrNull());
    EXPECT_TRUE(CanSteer());
    EXPECT_FALSE(HoldsPlayer()) << "No popup would open, not even a parcel's";
    EXPECT_FALSE(delivery.IsDone());
}

TEST_F(TutorialStepsPlayTest, NoFingerLiesOverThePopupInWhichHeBuysTheGoods)
{
    const std::string gate = TargetOf("EntranceGates", Gate);
    StartWith({Step("ShowKeyUpgradePopup", gate + R"(, "ShowDuration": 600)"),
               Step("BuyKeyUpgrade", gate + R"(, "TargetStage": 1, "CanSkipTimer": true)")});
    const Task<> tooltip = Play(0);
    const Task<> delivery = Play(1);
    const UIService& ui = Resolve<UIService>();
    Resolve<ConverterPresenter>().ShowResourcesGet({{"Dollar", 2000}});
    RunUntil("the popup is open", [&] { return ui.HasOpenedScreen(UIScreenType::ResourcesGetPopup); });

    Resolve<InventoryService>().ApplyItemChange("Dollar", 2000, "test");
    RunSeconds(3);
    EXPECT_FALSE(ScreenReading::FingerTargetOrNull());

    Tap(ui.GetTopOpenedScreen().first->CloseButtonTransformOrNull()->Object());
    RunUntil("the finger is back", [] { return ScreenReading::FingerTargetOrNull(); });
    EXPECT_FALSE(ui.IsShowingScreens());
}

TEST_F(TutorialStepsPlayTest, WhoLacksMoneyIsLedFromPileToPile)
{
    StartWith({Step("SpawnCurrencyReceiver", TargetOf("Cell", Cell) + R"(, "LeadToMoney": true)")});
    StagesOf(Desk).SetStageIndex(2);
    SetBalance("Dollar", 0);
    const int price = StagesOf(Cell).CostTracker()->Initial().GetValueByIdOrZero("Dollar");
    const Vector3 lobby = FillPile(LobbyPile, price - 1);
    const Vector3 showers = FillPile("1_1_Shower_1_MoneyStack_1", 1);
    const auto arrow = [this] { return Resolve<TutorialArrowsService>().ShownArrows().back().Position; };

    const Task<> paying = Play(0);
    RunSeconds(0.5);
    EXPECT_EQ(arrow(), lobby);
    WalkTo(lobby);
    RunUntil("the other pile is shown", [&] { return arrow() == showers; });
    SetBalance("Dollar", price);
    RunUntil("the pay spot is shown", [&] { return arrow() == StagesOf(Cell).CurrencyReceiverPosition(); });
    WalkTo(StagesOf(Cell).CurrencyReceiverPosition());
    RunUntilDone(paying);
}

TEST_F(TutorialStepsPlayTest, WithoutAClerkHeFetchesSmallChangeAndAwaitsTheNextBedOnlyWhileNoneIsFree)
{
    StartWith({Step("SpawnCurrencyReceiver", TargetOf("Cell", Cell) + R"(, "LeadToMoney": true)")});
    StagesOf(Desk).SetStageIndex(1);
    SetBalance("Dollar", 0);
    const Vector3 change = FillPile(LobbyPile, 1);
    const auto arrow = [this] { return Resolve<TutorialArrowsService>().ShownArrows().back().Position; };

    const Task<> paying = Play(0);
    RunSeconds(0.5);
    EXPECT_EQ(arrow(), change);
    WalkTo(change);
    AddSleeper("1_1_Cell_3", 20);
    AddSleeper(Cell, 10);
    const Vector3 nextCell = Resolve<ConfigSearchService>().GetConfig(TargetType::Cell, Cell).Position;
    RunUntil("the next bed to become free is shown", [&] { return arrow() == nextCell; });
    StagesOf("1_1_Cell_2").SetStageIndex(1);
    const PhotoCameraConfig& camera = *Resolve<ConfigSearchService>().ConfigCache().FirstPhotoCameraOrNull();
    RunUntil("the photo camera is shown", [&] { return arrow() == camera.ActionPointConfig.Position; });
}

TEST_F(TutorialStepsPlayTest, WhoLacksLogsIsNotLedToDollars)
{
    StartWith({Step("SpawnCurrencyReceiver", TargetOf("Workbench", "1_Workbench_1") + R"(, "LeadToMoney": true)")});
    StagesOf(Desk).SetStageIndex(2);
    SetBalance("Dollar", 500);
    const Vector3 lobby = FillPile(LobbyPile, 7);
    const Task<> paying = Play(0);
    RunSeconds(0.5);
    EXPECT_NE(Resolve<TutorialArrowsService>().ShownArrows().back().Position, lobby);
}

TEST_F(TutorialStepsPlayTest, HeEmptiesThePileThatHeWasSentTo)
{
    StartWith({Step("SpawnCurrencyReceiver", TargetOf("Cell", Cell) + R"(, "LeadToMoney": true)")});
    StagesOf(Desk).SetStageIndex(1);
    SetBalance("Dollar", 0);
    const Vector3 lobby = FillPile(LobbyPile, 22); // the cell costs 25
    const Task<> paying = Play(0);
    RunSeconds(0.5);
    FillPile("1_1_Shower_1_MoneyStack_1", 23);
    RunSeconds(0.5);
    EXPECT_EQ(Resolve<TutorialArrowsService>().ShownArrows().back().Position, lobby);
}

TEST_F(TutorialStepsPlayTest, ThePathLeadsToThePaySpotOnceHeHasTheMoney)
{
    StartWith({Step("SpawnCurrencyReceiver", TargetOf("Cell", Cell) + R"(, "ShowNavigation": true)")});
    SetBalance("Dollar", 0);
    const NavigationService& navigation = Resolve<NavigationService>();

    const Task<> paying = Play(0);
    RunSeconds(0.5);
    EXPECT_FALSE(navigation.Target());
    SetBalance("Dollar", StagesOf(Cell).CostTracker()->Initial().GetValueByIdOrZero("Dollar"));
    RunUntil("it is there", [&] { return navigation.Target() == StagesOf(Cell).CurrencyReceiverPosition(); });
}

TEST_F(TutorialStepsPlayTest, APaySpotIsOpenedByOneStepAndAwaitedByAnother)
{
    const std::string desk = TargetOf("RegistrationPlace", Desk);
    StartWith({Step("SpawnCurrencyReceiver", desk + R"(, "Behaviour": "OnlySpawn")"),
               Step("SpawnCurrencyReceiver", desk + R"(, "Behaviour": "OnlyWait")"),
               Step("SpawnCurrencyReceiver", TargetOf("Cell", Cell))});

    EXPECT_TRUE(Play(0).IsDone());
    EXPECT_TRUE(HoldsPlayer());
    EXPECT_TRUE(HasArrow());

    const Task<> waiting = Play(1);
    EXPECT_FALSE(HoldsPlayer());
    WalkTo(StagesOf(Desk).CurrencyReceiverPosition());
    RunUntilDone(waiting);
    EXPECT_EQ(StagesOf(Desk).Index().CurrentStageIndex(), 1);
    EXPECT_FALSE(HasArrow());

    EXPECT_TRUE(Play(0).IsDone());
    EXPECT_FALSE(StagesOf(Desk).CurrencyReceiverActive()) << "A replay must not sell the next stage";

    Skip(2);
    EXPECT_EQ(StagesOf(Cell).Index().CurrentStageIndex(), 1);
    EXPECT_FALSE(StagesOf(Cell).CurrencyReceiverActive());
}

TEST_F(TutorialStepsPlayTest, AFingerLeadsThroughTheThreePhasesOfABuilding)
{
    const std::string gate = TargetOf("EntranceGates", Gate) + R"(, "TargetStage": 1, "CanSkipTimer": true)";
    StartWith({Step("BuyKeyUpgrade", gate), Step("WaitKeyUpgrade", gate),
               Step("FinishKeyUpgrade", TargetOf("EntranceGates", Gate) + R"(, "TargetStage": 1, "Finger": true)"),
               Step("ShowKeyUpgradePopup", TargetOf("EntranceGates", Gate) + R"(, "ShowDuration": 600)")});
    Resolve<InventoryService>().Add(Price{"Dollar", 2000}, "test");
    const KeyUpgradeController& upgrade = StagesOf(Gate).KeyUpgrade();
    const auto tapAtFinger = [this] {
        RunUntil("a finger points", [] { return ScreenReading::FingerTargetOrNull(); });
        RunSeconds(3);
        Tap(*ScreenReading::FingerTargetOrNull());
    };

    const Task<> tooltip = Play(3);
    const Task<> delivery = Play(0);
    tapAtFinger();
    RunUntilDone(delivery);
    EXPECT_EQ(upgrade.UpgradeState(), KeyUpgradeStateType::UpgradeInProgress);
    EXPECT_TRUE(Play(0).IsDone()) << "A replay has nothing to do";

    const Task<> waiting = Play(1);
    RunSeconds(3);
    EXPECT_TRUE(ScreenReading::FingerTargetOrNull());
    EXPECT_FALSE(HoldsPlayer());
    upgrade.ActiveUpgrade()->Timer()->SkipTimer(300, true, 0);
    RunUntilDone(waiting);
    RunSeconds(3);
    EXPECT_TRUE(IsCameraAway()) << "It stays for the next phase";

    const Task<> finishing = Play(2);
    tapAtFinger();
    RunUntilDone(finishing);
    EXPECT_EQ(StagesOf(Gate).Index().CurrentStageIndex(), 1);
    EXPECT_FALSE(HasArrow() || ScreenReading::FingerTargetOrNull());
    RunUntilCameraIsBack();
}

TEST_F(TutorialStepsPlayTest, TheFingerOnABuildingLetsGoOfAWardenWhoHasLeftItsTooltip)
{
    const std::string gate = TargetOf("EntranceGates", Gate) + R"(, "TargetStage": 1)";
    StartWith({Step("BuyKeyUpgrade", gate), Step("WaitKeyUpgrade", gate + R"(, "CanSkipTimer": true)"),
               Step("FinishKeyUpgrade", gate + R"(, "Finger": true)")});
    TooltipTrigger& zone = The<MapEntity>(Gate).KeyUpgradeTooltipTrigger();
    const auto passByAndReturn = [&] {
        zone.AddPopupTrigger("warden");
        RunUntil("a finger points", [] { return ScreenReading::FingerTargetOrNull(); });
        zone.RemovePopupTrigger("warden");
        RunSeconds(5);
        EXPECT_FALSE(Resolve<UiTutorialOverlayService>().HasOverlay());
        EXPECT_TRUE(CanSteer());
        EXPECT_FALSE(HoldsPlayer());

        zone.AddPopupTrigger("warden");
        RunSeconds(3);
    };
    Skip(0);

    const Task<> waiting = Play(1);
    passByAndReturn();
    EXPECT_TRUE(ScreenReading::FingerTargetOrNull());
    StagesOf(Gate).KeyUpgrade().ActiveUpgrade()->Timer()->SkipTimer(300, true, 0);
    RunUntilDone(waiting);

    const Task<> finishing = Play(2);
    passByAndReturn();
    ASSERT_TRUE(ScreenReading::FingerTargetOrNull());
    Tap(*ScreenReading::FingerTargetOrNull());
    RunUntilDone(finishing);
}

TEST_F(TutorialStepsPlayTest, AChapterThatBeginsBehindAPopupOpensWhenThatHasClosed)
{
    StartWith({Step("ShowSupplyPopup"),
               Step("ShowNewChapter", R"("Behaviour": "DialogOnly", "DialogLocalization": "ui_full")")});
    const UIService& ui = Resolve<UIService>();
    const Task<> lesson = Play(0);
    const Task<> chapter = Play(1);
    RunSeconds(1);
    EXPECT_FALSE(ui.HasOpenedScreen(UIScreenType::CharacterDialogPopup));

    ui.GetScreen(UIScreenType::SupplyTutorialPopup)->Close(true);
    RunSeconds(2);
    EXPECT_TRUE(ui.HasOpenedScreen(UIScreenType::CharacterDialogPopup));
}

TEST_F(TutorialStepsPlayTest, ABuildingThatWasFinishedWhileHeWasAwayIsReportedOnce)
{
    StartWith({Step("SpawnPrisoners")});
    const Cost goods = StagesOf(Gate).KeyUpgrade().ActiveUpgrade()->CostTracker().Left();
    for (const Price& price : goods.Price)
        StagesOf(Gate).KeyUpgrade().ActiveUpgrade()->UnloadResource(price);
    Quit();
    StayAway(std::chrono::hours(24));

    for (int start = 0; start < 2; ++start) {
        StartAndLoad();
        EXPECT_EQ(StagesOf(Gate).KeyUpgrade().UpgradeState(), KeyUpgradeStateType::UpgradeFinished);
        EXPECT_EQ(Make<Lumeno::AnalyticsLog>(Data() / "Lumeno")->Read("building_end").size(), 1u);
    }
}

TEST_F(TutorialStepsPlayTest, SkippingThePhasesOfABuildingBuildsItForNothing)
{
    const std::string gate = TargetOf("EntranceGates", Gate) + R"(, "TargetStage": 1)";
    StartWith({Step("UnlockUpgradeStage", gate + R"(, "UnlockOnSkip": "Migration")"), Step("BuyKeyUpgrade", gate),
               Step("FinishKeyUpgrade", gate)});

    Skip(0, TutorialSkipReason::GoldenQuest);
    EXPECT_FALSE(StagesOf(Gate).IsUpgradeConditionFulfilled());
    Skip(0, TutorialSkipReason::All);
    EXPECT_TRUE(StagesOf(Gate).IsUpgradeConditionFulfilled());

    Skip(1);
    EXPECT_EQ(StagesOf(Gate).KeyUpgrade().UpgradeState(), KeyUpgradeStateType::UpgradeInProgress);
    Skip(2);
    Skip(2);
    EXPECT_EQ(StagesOf(Gate).Index().CurrentStageIndex(), 1);
    EXPECT_EQ(Resolve<InventoryService>().GetBalance("Dollar"), 50);
}

TEST_F(TutorialStepsPlayTest, AStationsWorkerIsAwaitedUntilItsScaffoldIsDown)
{
    StartAndLoad();
    const KeyUpgradeController& site = StagesOf("Level_StationCoal_1").KeyUpgrade();
    const Cost goods = site.ActiveUpgrade()->CostTracker().Left();
    for (const Price& price : goods.Price)
        site.ActiveUpgrade()->UnloadResource(price);
    RunFrames(2);
    StagesOf("Level_StationCoal_1").KeyUpgrade().CompleteUpgrade();

    const Task<> lesson = PlaySegment("reach_LoaderWorker");
    RunUntil("he is introduced", [&] { return lesson.IsDone() || Resolve<QuestService>().MainQuest(); });
    EXPECT_FALSE(lesson.IsDone());
}

TEST_F(TutorialStepsPlayTest, ALostStartPositionComesBackAsItWasLast)
{
    StartWith({Step("SetPlayerSpawnPosition", R"("PlayerSpawnPosition": "Usual")"),
               Step("SetPlayerSpawnPosition", R"("PlayerSpawnPosition": "Tutorial")")});
    for (const TutorialSegmentConfig* segment : Resolve<TutorialContent>().Lines.at(TutorialLines::Main).Segments())
        Resolve<TutorialSaveService>().SetTutorialSegmentCompleted(TutorialLines::Main, segment->SaveId());
    Restart();
    EXPECT_EQ(Warden().Object().Position(), Resolve<LevelConfig>().PlayerTutorialStartPosition);
}

TEST_F(TutorialStepsPlayTest, AZoneLosesItsFogAndBearsAReplay)
{
    StartAndLoad();
    const auto& zones = Resolve<LevelConfig>().Zones;
    const auto zone = std::ranges::find_if(zones, [](const ZoneConfig& each) {
        return !each.FogOfDestructibleConfigs.empty() &&
               each.FogOfDestructibleConfigs.front().DestructibleObjectsToHide.empty();
    });
    ASSERT_NE(zone, zones.end());
    const std::string fog = zone->FogOfDestructibleConfigs.front().ID;
    const auto isFoggy = [&] {
        return Resolve<EntitySearchService>().GetEntityOrNull(TargetType::FogOfDestructible, fog) != nullptr;
    };
    const std::vector steps = {Step("ShowZoneUnblocked", fmt::format(R"("ZoneID": "{}")", zone->ID))};

    for (const bool isReplay : {false, true}) {
        StartWith(steps);
        EXPECT_EQ(isFoggy(), !isReplay);
        RunUntilDone(Play(0));
        EXPECT_TRUE(IsCameraAway());
        RunUntil("the fog has lifted", [&] { return !isFoggy(); });
    }
}

} // namespace Game
