#include "Engine/Canvas/Text.h"
#include "Engine/Records/Json.h"
#include "Game/Data/Map/ZoneConfig.h"
#include "Game/Data/Sections/LegacyIdResolver.h"
#include "Game/Data/Sections/QuestConfigs.h"
#include "Game/Data/Sections/QuestOrder.h"
#include "Game/Data/Sections/TutorialContent.h"
#include "Game/Data/Values/QuestCostData.h"
#include "Game/Economy/Inventory/InventoryService.h"
#include "Game/Prison/Rooms/Cells/CellEntity.h"
#include "Game/Prison/Rooms/PrisonersProperties.h"
#include "Game/Services/Analytics/AnalyticsContextService.h"
#include "Game/Services/Modes/GameModeService.h"
#include "Game/Services/Screens/UIService.h"
#include "Game/Services/Timers/GameTimer.h"
#include "Game/Services/Timers/TimerService.h"
#include "Game/Story/Quests/QuestHud.h"
#include "Game/Story/Quests/QuestHudPresenter.h"
#include "Game/Story/Quests/QuestSaveService.h"
#include "Game/Story/Quests/QuestService.h"
#include "Game/Story/Quests/TutorialControlledQuest.h"
#include "Game/Story/Steps/ChapterSteps.h"
#include "Game/Story/Steps/QuestSteps.h"
#include "Game/Story/Tutorial/ChapterPopups.h"
#include "Game/Story/Tutorial/TutorialProcessorFabric.h"
#include "Game/World/Gear/HammerService.h"
#include "Game/World/Guide/NavigationService.h"
#include "Game/World/Guide/UiTutorialOverlayService.h"
#include "Game/World/Levels/ConfigSearchService.h"
#include "Game/World/Levels/EntitySearchService.h"
#include "Game/World/Stages/StagesControllerEntity.h"
#include "Game/World/Stages/UpgradesService.h"
#include "Lumeno/Local/AnalyticsLog.h"
#include "Support/GameFixture.h"

namespace Game {
namespace {

using testing::HasSubstr;
using testing::ThrowsMessage;

const Target FirstCell{"Prison_1", TargetType::Cell, "1_1_Cell_1"};

/// Opens any quest under an id that the main line has.
struct AnyQuestStep final : QuestStepConfig {
    std::string GetQuestId() const override { return id; }
    std::string id;
};

template <class Config>
std::shared_ptr<Config> NewQuest(std::string title = "quest_tutorial_start_2")
{
    auto config = std::make_shared<Config>();
    config->TitleText = std::move(title);
    config->IconLink = AssetLink<Sprite>("sprites/icons/Cell.png");
    if constexpr (std::derived_from<Config, QuestConfigWithTargetBase>)
        config->Target = FirstCell;
    return config;
}

std::shared_ptr<UpgradeRoomQuestConfig> BuildFirstCell(int level)
{
    auto config = NewQuest<UpgradeRoomQuestConfig>();
    config->TargetLevel = level;
    return config;
}

class QuestsPlayTest : public GameFixture {
public:
    QuestsPlayTest() { StartAndLoad(); }

    QuestService& Quests() const { return Resolve<QuestService>(); }
    QuestHud& MainCard() const { return *Resolve<QuestHudPresenter>().MainQuestHud(); }
    QuestHud& Card(std::string_view name) const { return FindObjectOrNull(name)->GetComponent<QuestHud>(); }
    StagesControllerEntity& Cell() const { return Resolve<EntitySearchService>().GetEntity(FirstCell).Stages(); }
    void Give(const std::string& item, int change)
    {
        Resolve<InventoryService>().ApplyItemChange(item, change, "test");
    }

    AnyQuestStep StepOf(std::shared_ptr<QuestConfigBase> config, size_t number = 0) const
    {
        AnyQuestStep step;
        step.Quest = std::move(config);
        step.id = GetQuestOrder(Resolve<TutorialContent>()).at(number);
        return step;
    }

    template <class Kind = QuestBase>
    std::shared_ptr<Kind> Open(std::shared_ptr<QuestConfigBase> config, size_t number = 0)
    {
        Quests().TriggerMainQuest(StepOf(std::move(config), number));
        return std::dynamic_pointer_cast<Kind>(Quests().MainQuest().value().Logic);
    }

    /// Its processor ends with the mode.
    ITutorialStepProcessor& ProcessorOf(const TutorialStepConfig& step) const
    {
        return Resolve<Container>().AddDisposable(TutorialProcessorFabric::GetTutorialProcessor(step, "Main"));
    }

    void RunUntilDone(const Task<>& task)
    {
        RunUntil(
            "the step is over", [&] { return task.IsDone(); }, 10);
        task.Result();
    }

    std::string Shown(std::string_view pathEnd) const
    {
        const SceneObject* object = FindObjectOrNull(pathEnd);
        return object ? TextsOf(*object) : "";
    }
};

TEST(LegacyIdResolverTest, IdsAreThoseThatSavesHold)
{
    RegisterQuestKinds();
    const auto idOf = [](const std::string& kind, const std::string& members) {
        const std::string json = R"({"$type": ")" + kind + R"(QuestConfig", )" + members + "}";
        return LegacyIdResolver::GetIdByQuest(*FromJson<std::shared_ptr<QuestConfigBase>>(json, "test"));
    };
    const std::string hammer = R"("Target": {"EntityId": "1_ToolUpgradePoint_1"}, "TargetLevel": 2)";

    EXPECT_EQ(idOf("AwaitUpgradeTimer", hammer), "wait_Hammer_2");
    EXPECT_EQ(idOf("CollectResources", hammer), "upgrade_Hammer_2");
    EXPECT_EQ(idOf("UpgradeTool", hammer), "unlock_Hammer_2");
    EXPECT_EQ(idOf("UpgradeRoom", hammer), "unlock_1_ToolUpgradePoint_1_2");
    EXPECT_EQ(idOf("CleanCell", hammer), "clear_1_ToolUpgradePoint_1");
    EXPECT_EQ(idOf("ReceiveInventoryItem", R"("InventoryItemID": "ResLog")"), "receive_ResLog");
    EXPECT_EQ(idOf("TutorialControlledWithTarget", hammer), "controlled");
    EXPECT_THROW(idOf("TutorialControlled", hammer), std::out_of_range);
}

TEST_F(QuestsPlayTest, ARoomQuestCountsTheStagesGainedAndItsStarsFlyOnce)
{
    Cell().SetStageIndex(1);
    const auto quest = Open(BuildFirstCell(3));
    const std::string id = Quests().MainQuest()->Id;
    RunSeconds(2);
    TakePicture("open");
    EXPECT_EQ(Shown("QuestHudMain/Card/Details/Lines/ProgressBar"), "0/2");
    EXPECT_NE(Shown("StatusBarResourceCellMain"), "") << "The price";

    Tap("QuestHudMain/Card");
    EXPECT_TRUE(Resolve<NavigationService>().IsNavigationInProgress());

    Cell().SetStageIndex(2);
    EXPECT_EQ(Shown("QuestHudMain/Card/Details/Lines/ProgressBar"), "1/2");
    Cell().SetStageIndex(3);
    EXPECT_EQ(Shown("QuestHudMain/Card/Details/Lines/ProgressBar"), "2/2");
    EXPECT_FALSE(Quests().MainQuest());
    EXPECT_FALSE(Resolve<NavigationService>().IsNavigationInProgress());
    RunSeconds(0.7);
    TakePicture("done");
    EXPECT_TRUE(FindObjectOrNull("FlightItemXP"));
    RunSeconds(2);
    EXPECT_EQ(MainCard().State(), QuestHudStateType::Hidden);

    KillAndRestart();
    EXPECT_TRUE(Resolve<QuestSaveService>().WasQuestRewardGranted(id));
    Quests().TriggerMainQuest(StepOf(BuildFirstCell(3)));
    EXPECT_FALSE(Quests().MainQuest()) << "Its goal was met";
    for (int frame = 0; frame < 180; ++frame) {
        RunFrames();
        ASSERT_FALSE(FindObjectOrNull("FlightItemXP"));
    }
}

TEST_F(QuestsPlayTest, EachKindEndsAtItsGoal)
{
    const auto receive = NewQuest<ReceiveInventoryItemQuestConfig>();
    receive->InventoryItemID = "ResLog";
    receive->Amount = 10;
    Give("ResLog", 2);
    const auto logs = Open(receive);
    Give("ResLog", 5);
    Give("ResLog", -3);
    Give("ResPlank", 9);
    EXPECT_EQ(logs->CurrentValue().Value(), 7) << "Spending takes nothing off";
    Give("ResLog", 3);
    ASSERT_FALSE(Quests().MainQuest());

    const auto collect = NewQuest<CollectResourcesQuestConfig>();
    collect->TargetLevel = 1;
    Open(collect);
    Cell().CostTracker()->Spent().Add(Cell().CostTracker()->Initial());
    ASSERT_FALSE(Quests().MainQuest());

    const auto tool = NewQuest<UpgradeToolQuestConfig>();
    tool->TargetLevel = 2;
    Open(tool);
    Resolve<HammerService>().UpgradeHammerToLevel(1);
    EXPECT_TRUE(Quests().MainQuest());
    Resolve<HammerService>().UpgradeHammerToLevel(2);
    ASSERT_FALSE(Quests().MainQuest());

    Resolve<TimerService>().CreateTimer(FirstCell.EntityId, 90, TimerMode{});
    Open(NewQuest<AwaitUpgradeTimerQuestConfig>());
    RunSeconds(8);
    TakePicture("timer");
    EXPECT_THAT(Shown("QuestHudMain/StatusBar"), HasSubstr("01m"));
    Resolve<TimerService>().RemoveTimer(FirstCell.EntityId);
    Cell().SetStageIndex(1);
    EXPECT_FALSE(Quests().MainQuest()) << "The building was finished early";
}

TEST_F(QuestsPlayTest, ACleaningQuestLeadsFromSpotToSpot)
{
    const Target cell{"Prison_1", TargetType::Cell, "1_1_Cell_2"};
    auto& entity = Resolve<EntitySearchService>().GetEntity<CellEntity>(cell);
    const CellPlaceConfig& bed = entity.Config().CellStages.at(1).CellPlaces.at(0);
    entity.Stages().SetStageIndex(1);
    const auto config = NewQuest<CleanCellQuestConfig>();
    config->Target = cell;
    const auto quest = Open(config);
    EXPECT_EQ(quest->TargetPosition(), bed.Position) << "Nothing is dirty yet";

    auto& prisoners = Resolve<PrisonersProperties>();
    prisoners.OnPrisonerStartOccupiable.Notify(bed.ID);
    prisoners.OnPrisonerStartMoveToOccupiable.Notify(bed.ID);
    prisoners.OnPrisonerStopRestingInCell.Notify(bed.ID);
    for (size_t spot = 0; spot < bed.CleaningPoints.size(); ++spot) {
        ASSERT_TRUE(Quests().MainQuest());
        WalkTo(quest->TargetPosition());
        RunUntil(
            "the spot is clean", [&] { return quest->CurrentValue().Value() > static_cast<float>(spot); }, 5);
    }
    EXPECT_FALSE(Quests().MainQuest());
}

TEST_F(QuestsPlayTest, DirtThatGoesWithTheLevelWasNotCleaned)
{
    Cell().SetStageIndex(1);
    const CellConfig& cell = Resolve<EntitySearchService>().GetEntity<CellEntity>(FirstCell).Config();
    const std::string bed = cell.CellStages.at(1).CellPlaces.at(0).ID;
    Resolve<PrisonersProperties>().OnPrisonerStartOccupiable.Notify(bed);
    Resolve<PrisonersProperties>().OnPrisonerStopRestingInCell.Notify(bed);
    Open(NewQuest<CleanCellQuestConfig>());
    const std::string id = Quests().MainQuest()->Id;

    Resolve<GameModeService>().SwitchToExpedition();
    RunUntilGameplay();
    EXPECT_FALSE(Resolve<QuestSaveService>().WasQuestRewardGranted(id));
}

TEST_F(QuestsPlayTest, AQuestStartsOnceForAnalyticsAndItsTimeCountsOnAfterARestart)
{
    const auto events = [this](const char* name) { return Make<Lumeno::AnalyticsLog>(Data() / "Lumeno")->Read(name); };
    Open(BuildFirstCell(1), 1);
    RunSeconds(4);
    Restart();
    Open(BuildFirstCell(1), 1);
    RunSeconds(2);
    Cell().SetStageIndex(1);
    RunFrames();

    EXPECT_EQ(events("quest_start").size(), 1u);
    ASSERT_EQ(events("quest_end").size(), 1u);
    EXPECT_EQ(events("quest_end")[0].param1, 2) << "Its number";
    EXPECT_EQ(events("quest_end")[0].param2, 6) << "Its seconds";
}

TEST_F(QuestsPlayTest, ThePanelFollowsWhatTheQuestNeeds)
{
    const auto quest = Open<TutorialControlledQuest>(NewQuest<TutorialControlledQuestConfig>("quest_car_wait"));
    const Cost cost{{"ResPlank", 10}, {"Dollar", 1500.7f}, {"ResScrap", 0}};
    Give("ResPlank", 4);
    quest->SetQuestCustomData(std::make_shared<QuestCostData>(cost));
    RunSeconds(1);
    TakePicture("resources");
    EXPECT_THAT(Shown("QuestHudMain/StatusBar"), testing::MatchesRegex("[0-9]+ 10 1.5K")) << "The logs come first";
    Give("ResPlank", 6);
    EXPECT_EQ(Shown("QuestHudMain/StatusBar"), "10 1.5K");

    // Changes that come while it slides leave no cells behind.
    for (int round = 0; round < 2; ++round) {
        quest->SetQuestCustomData(std::make_shared<QuestMessageData>("quest_clear_area"));
        RunFrames(3);
        quest->SetQuestCustomData(std::make_shared<QuestCostData>(Cost{{"Gem", 7}}));
        RunFrames(3);
    }
    RunSeconds(1);
    EXPECT_EQ(Shown("QuestHudMain/StatusBar"), "7");

    quest->SetQuestCustomData(std::make_shared<QuestMessageData>("quest_clear_area"));
    RunSeconds(1);
    TakePicture("message");
    EXPECT_EQ(Shown("QuestHudMain/StatusBar"), "Clear the rubble");
}

TEST_F(QuestsPlayTest, AGoldenQuestWaitsBesideTheMainOneAndTakesItsPlace)
{
    int early = 0;
    Quests().OnGoldenQuestCompletedEarly().Subscribe(Resolve<Container>(), [&](const ActiveQuest&) { ++early; });
    EXPECT_THROW(Quests().UpgradeGoldenToMain(true), std::logic_error);
    Quests().TriggerGoldenQuest(StepOf(BuildFirstCell(1), 1));
    const auto first = Open(NewQuest<TutorialControlledQuestConfig>("quest_clear_parking"));
    EXPECT_THAT([&] { Open(BuildFirstCell(1)); },
                ThrowsMessage<std::logic_error>("Can't create new main quest while other not finished"));
    RunSeconds(3);
    TakePicture("main");
    EXPECT_EQ(Card("QuestHudGold").State(), QuestHudStateType::Minimized);

    Tap("QuestHudGold/Card");
    RunSeconds(1);
    TakePicture("golden");
    EXPECT_EQ(Card("QuestHudGold").State(), QuestHudStateType::Shown);
    EXPECT_EQ(Card("QuestHudMain").State(), QuestHudStateType::Minimized);

    first->ForceComplete();
    Quests().UpgradeGoldenToMain(true);
    RunSeconds(3);
    TakePicture("promoted");
    EXPECT_EQ(&MainCard(), &Card("QuestHudGold"));
    EXPECT_EQ(MainCard().State(), QuestHudStateType::Shown);
    EXPECT_NE(Shown("QuestHudGold/StatusBar"), "");

    Cell().SetStageIndex(1);
    RunSeconds(3);
    EXPECT_EQ(&MainCard(), &Card("QuestHudMain"));
    EXPECT_EQ(early, 0);

    Quests().TriggerGoldenQuest(StepOf(BuildFirstCell(2), 2));
    Cell().SetStageIndex(2);
    EXPECT_EQ(early, 1);
    EXPECT_TRUE(Quests().GoldenQuest());
}

TEST_F(QuestsPlayTest, AReplayedQuestHoldsItsStepUntilItIsDoneAgain)
{
    ActivateQuestAndWaitForRewardStep step;
    step.Quest = BuildFirstCell(1);
    Resolve<QuestSaveService>().SetRewardGranted(step.GetQuestId());

    const Task<> playing = ProcessorOf(step).ProcessAsync({});
    RunSeconds(1);
    EXPECT_FALSE(playing.IsDone());

    Cell().SetStageIndex(1);
    RunUntilDone(playing);
}

TEST_F(QuestsPlayTest, SkippingARoomQuestBuildsTheRoom)
{
    ActivateQuestAndWaitForRewardStep step;
    step.Quest = BuildFirstCell(2);
    Cell().CreateCurrencyReceiver();

    ProcessorOf(step).Skip({});

    EXPECT_EQ(Cell().Index().CurrentStageIndex(), 2);
    EXPECT_TRUE(Resolve<UpgradesService>().IsStageUnlockedByTutorial({FirstCell.EntityId, 1}));
}

TEST_F(QuestsPlayTest, TheFingerStaysOnTheCardUntilItIsTappedOrTheQuestIsOver)
{
    const ShowFingerOnQuestStep step;
    Open(BuildFirstCell(1));
    const Task<> tapped = ProcessorOf(step).ProcessAsync({});
    RunSeconds(2);
    TakePicture("finger");
    EXPECT_TRUE(Resolve<UiTutorialOverlayService>().HasOverlay());
    Tap("QuestHudMain/Card");
    RunUntilDone(tapped);
    EXPECT_FALSE(Resolve<UiTutorialOverlayService>().HasOverlay());

    Cell().SetStageIndex(1);
    RunUntilDone(ProcessorOf(step).ProcessAsync({}));
}

TEST_F(QuestsPlayTest, TheFingerOnAMissingGoodGoesAtTheTapAndGivesTheCardBack)
{
    Give("Dollar", -Resolve<InventoryService>().GetBalance("Dollar"));
    Open(BuildFirstCell(1));
    ShowFingerOnQuestResourcesStep step;
    step.Target = FirstCell;
    step.TargetStage = 1;

    const Task<> playing = ProcessorOf(step).ProcessAsync({});
    RunSeconds(2);
    TakePicture("finger");
    Tap("StatusBarResourceCellMain");
    RunFrames(2);
    EXPECT_FALSE(Resolve<UiTutorialOverlayService>().HasOverlay());

    Give("Dollar", 1000);
    RunUntilDone(playing);
    EXPECT_FALSE(Resolve<NavigationService>().IsNavigationInProgress());
    Tap("QuestHudMain/Card");
    EXPECT_TRUE(Resolve<NavigationService>().IsNavigationInProgress());
}

TEST_F(QuestsPlayTest, TheFingerPassesOverAGoodThatCannotBeSearchedForYet)
{
    ASSERT_FALSE(Resolve<InventoryService>().IsSearchable("ResScrap"));
    const auto quest = Open<TutorialControlledQuest>(NewQuest<TutorialControlledQuestConfig>("quest_car_wait"));
    quest->SetQuestCustomData(std::make_shared<QuestCostData>(Cost{{"ResScrap", 5}, {"Dollar", 1500}}));
    ShowFingerOnQuestResourcesStep step;
    step.Target = FirstCell;
    step.TargetStage = 1;

    const Task<> playing = ProcessorOf(step).ProcessAsync({});
    RunSeconds(2);
    EXPECT_TRUE(Resolve<UiTutorialOverlayService>().HasOverlay());

    Give("Dollar", 1500);
    RunUntilDone(playing);
    EXPECT_FALSE(Resolve<UiTutorialOverlayService>().HasOverlay());
}

TEST_F(QuestsPlayTest, APriceThatIsTooHighLeadsToThePhotoCamera)
{
    Give("Dollar", -Resolve<InventoryService>().GetBalance("Dollar"));
    Resolve<EntitySearchService>().GetEntityById("1_RegistrationPlace_1").Stages().SetStageIndex(1);
    Open(BuildFirstCell(1));
    RunSeconds(2);

    Tap("StatusBarResourceCellMain");
    const RegistrationPlaceConfig& desk = *Resolve<ConfigSearchService>().ConfigCache().RegistrationPlaces.at(0);
    EXPECT_EQ(Resolve<NavigationService>().Target(),
              desk.StageConfigs.at(1).PhotoCameras.at(0).ActionPointConfig.Position);
    RunSeconds(1);
    TakePicture("led");
}

TEST_F(QuestsPlayTest, AChapterOpensWithTheWardensWordsAndThenItsCard)
{
    ShowNewChapterStep step;
    step.Behaviour = ShowNewChapterStep::BehaviourSelect::All;
    step.Chapter = 3;
    step.DialogLocalization = "chapter_4_dialog";
    step.ChapterLocalization = "popup_chapter_subtitle_4";
    step.ChapterImageLink = AssetLink<Sprite>("sprites/ui/canteen.png");
    const Task<> playing = ProcessorOf(step).ProcessAsync({});

    RunSeconds(1);
    Tap(Vector2(300, 900));
    RunSeconds(2);
    TakePicture("dialog");
    ASSERT_TRUE(FindOrNull<CharacterDialogPopup>()) << "He was still speaking at the tap";
    EXPECT_EQ(Resolve<AnalyticsContextService>().GetChapter(), 0);

    Tap(Vector2(300, 900));
    RunSeconds(2);
    TakePicture("card");
    EXPECT_THAT(Shown("ChapterPopup"), HasSubstr("Chapter 3 Planks and soup"));
    EXPECT_EQ(Resolve<AnalyticsContextService>().GetChapter(), 3);

    RunUntilDone(playing);
    EXPECT_FALSE(Resolve<UIService>().IsShowingScreens());
}

} // namespace
} // namespace Game
