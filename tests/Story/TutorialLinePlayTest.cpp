#include "Engine/Container/ContainerBuilder.h"
#include "Game/Base/BlockerService.h"
#include "Game/Base/Target.h"
#include "Game/Data/Sections/TutorialContent.h"
#include "Game/Economy/Inventory/InventoryService.h"
#include "Game/Keys/InventoryItems.h"
#include "Game/Keys/TutorialLines.h"
#include "Game/Services/Modes/GameModeService.h"
#include "Game/Services/Saves/TutorialSaveService.h"
#include "Game/Story/Quests/QuestSaveService.h"
#include "Game/Story/Quests/QuestService.h"
#include "Game/Story/Steps/QuestSteps.h"
#include "Game/Story/Tutorial/StepProcessor.h"
#include "Game/Story/Tutorial/TutorialService.h"
#include "Game/World/Guide/TutorialArrowsService.h"
#include "Support/GameFixture.h"

namespace Game {
namespace {

using Diary = std::vector<std::string>;
using Step = std::shared_ptr<TutorialStepConfig>;

/// Writes into a diary what is done with it, and then does what the test says.
struct ProbeStep : TutorialStepConfig {
    Diary* diary = nullptr;
    std::string name;
    std::function<Task<>()> play;
};

struct LastingProbeStep final : ProbeStep, IAlwaysSkipStep {};

struct AimedProbeStep final : ProbeStep, IStepTarget {
    const Target& GetTarget() const override { return target; }

    Target target;
};

class ProbeStepProcessor final : public StepProcessor<ProbeStep> {
public:
    using StepProcessor::StepProcessor;

    Task<> ProcessAsync(CancellationToken) override
    {
        _step.diary->push_back(_step.name);
        if (_step.play)
            co_await _step.play();
    }

    void Skip(TutorialSkipReason reason) override { _step.diary->push_back(_step.name + " " + EnumName(reason)); }
};

Owned<ITutorialStepProcessor> MakeProbeProcessor(const TutorialStepConfig& step, const std::string& lineId)
{
    return Make<ProbeStepProcessor>(static_cast<const ProbeStep&>(step), lineId);
}

Task<> Nothing()
{
    co_return;
}

Task<> Throw()
{
    throw std::runtime_error("The well is dry");
    co_return;
}

Task<> WaitWith(BaseDisposable&)
{
    co_await Forever();
}

template <class Kind>
std::shared_ptr<Kind> QuestFor(const char* item, GameMode mode = GameMode::Level)
{
    const auto quest = std::make_shared<ReceiveInventoryItemQuestConfig>();
    quest->GameMode = mode;
    quest->InventoryItemID = item;
    quest->Amount = 1;
    quest->TitleText = "quest_collect_ice";
    const auto step = std::make_shared<Kind>();
    step->Quest = quest;
    return step;
}

/// Plays a main line of the test's own.
class TutorialLinePlayTest : public GameFixture {
protected:
    TutorialLinePlayTest()
    {
        for (const std::type_info* kind : {&typeid(ProbeStep), &typeid(LastingProbeStep), &typeid(AimedProbeStep)})
            TutorialProcessorFabric::Add(*kind, MakeProbeProcessor);
        PlayTutorial();
    }

    void Play(std::vector<TutorialSegmentConfig> segments)
    {
        const auto content = std::make_shared<TutorialContent>();
        content->Lines[TutorialLines::Main].Chapters = {{"test", std::move(segments)}};
        extras.game = [content](ContainerBuilder& builder) { builder.Instance(content); };
        StartAndLoad();
        RunFrames(10);
    }

    void KillAndPlayOn()
    {
        KillAndRestart();
        RunFrames(10);
    }

    template <class Kind = ProbeStep>
    std::shared_ptr<Kind> Probe(std::string name, std::function<Task<>()> play = {})
    {
        const auto step = std::make_shared<Kind>();
        step->diary = &_diary;
        step->name = std::move(name);
        step->play = std::move(play);
        return step;
    }

    /// Waits for as long as something of the running mode lasts.
    Step Endless(std::string name)
    {
        return Probe(std::move(name), [this] { return WaitWith(Resolve<QuestService>()); });
    }

    void Give(const char* item)
    {
        Resolve<InventoryService>().ApplyItemChange(item, 1, "Test");
        RunFrames(10);
    }

    Diary TakeDiary() { return std::exchange(_diary, {}); }
    bool IsBlocked() const { return Resolve<BlockerService>().IsBlocked(Blocker::Tutorial); }
    bool IsRewarded(const std::string& quest) const { return Resolve<QuestSaveService>().WasQuestRewardGranted(quest); }

    SegmentState StateOf(std::string_view segment) const
    {
        return Resolve<TutorialSaveService>().GetSegmentState(TutorialLines::Main, segment);
    }

    std::string MainQuestId() const
    {
        const std::optional<ActiveQuest>& quest = Resolve<QuestService>().MainQuest();
        return quest ? quest->Id : "";
    }

private:
    Diary _diary;
};

TEST_F(TutorialLinePlayTest, ARestartRestoresWhatLastsAndPlaysTheBrokenOffSegmentFromItsStart)
{
    const auto elsewhere = Probe<AimedProbeStep>("elsewhere");
    elsewhere->target.Level = CurrentLevel::AnyExpedition;
    Play({{.ManualId = "one", .Steps = {Probe("a"), Probe<LastingProbeStep>("b"), elsewhere}},
          {.ManualId = "two", .Steps = {Probe<LastingProbeStep>("c"), Endless("d"), Probe("e")}}});
    EXPECT_EQ(TakeDiary(), (Diary{"a", "b", "c", "d"}));
    EXPECT_TRUE(IsBlocked());

    KillAndPlayOn();
    EXPECT_EQ(TakeDiary(), (Diary{"b Migration", "c", "d"}));
    EXPECT_EQ(StateOf("one"), SegmentState::Completed);
    EXPECT_EQ(StateOf("two"), SegmentState::Started);

    // Leaving takes away what the step waits for, and that is no error.
    Resolve<GameModeService>().SwitchToExpedition();
    RunUntilGameplay();
    RunFrames(10);
    EXPECT_EQ(TakeDiary(), (Diary{"b Migration", "c", "d"}));
}

TEST_F(TutorialLinePlayTest, ASegmentWaitsForTheDispatcherAndTheLineEndsWithoutItsBlocker)
{
    const Step offer = Probe("a", [this] {
        Resolve<BlockerService>().Block(Blocker::Dispatcher, "Offer");
        return Nothing();
    });
    Play({{.ManualId = "one", .Steps = {offer}}, {.ManualId = "two", .Steps = {Probe("b")}}});
    EXPECT_EQ(StateOf("two"), SegmentState::NotStarted);

    Resolve<BlockerService>().Unblock(Blocker::Dispatcher, "Offer");
    RunFrames();
    EXPECT_EQ(StateOf("two"), SegmentState::Completed);
    RunFrames();
    EXPECT_FALSE(IsBlocked());
}

TEST_F(TutorialLinePlayTest, AStepThatFailsOrIsCancelledFreesThePlayerAndIsPlayedAgain)
{
    Owned<BaseDisposable> foreign = Make<BaseDisposable>();
    std::function<Task<>()> trouble = Throw;
    const Step step = Probe("a", [&] { return trouble(); });
    Play({{.Steps = {QuestFor<ActivateQuestStep>(InventoryItems::ResIce), step, Probe("b")}},
          {.ManualId = "two", .Steps = {Probe("c")}}});
    const auto expectGivenUp = [this](std::string why) {
        EXPECT_EQ(log.Take("line 'Main' failed in segment 'receive_ResIce' at its ProbeStep: " + why), 1);
        EXPECT_EQ(TakeDiary(), Diary{"a"});
        EXPECT_EQ(StateOf("receive_ResIce"), SegmentState::Started);
        EXPECT_FALSE(IsBlocked());
    };
    expectGivenUp("The well is dry");

    trouble = [&] { return WaitWith(*foreign); };
    KillAndPlayOn();
    foreign->Dispose();
    RunFrames(2);
    expectGivenUp("What it waited for was cancelled");

    trouble = Nothing;
    KillAndPlayOn();
    EXPECT_EQ(TakeDiary(), (Diary{"a", "b", "c"}));
}

TEST_F(TutorialLinePlayTest, AQuestOfAnotherLevelIsOpenedWithItsOtherSteps)
{
    Play({{.Steps = {QuestFor<ActivateQuestStep>(InventoryItems::ResIce, GameMode::Expeditions), Probe("there")},
           .WrongLevelSteps = {Probe("here")}},
          {.ManualId = "two", .Steps = {Probe("next")}}});
    EXPECT_EQ(TakeDiary(), Diary{"here"});
    EXPECT_EQ(MainQuestId(), "receive_ResIce");
    EXPECT_FALSE(IsBlocked());

    Give(InventoryItems::ResIce);
    EXPECT_EQ(TakeDiary(), Diary{"next"});
}

TEST_F(TutorialLinePlayTest, ASkipCompletesThePrisonsQuestsOnItsWayAndPlaysOn)
{
    using Kind = ActivateQuestAndWaitForRewardStep;
    Play({{.ManualId = "done", .Steps = {Probe("a"), Probe<LastingProbeStep>("b")}},
          {.Steps = {QuestFor<Kind>(InventoryItems::ResIce), Probe("c")}},
          {.Steps = {QuestFor<Kind>(InventoryItems::ResOil, GameMode::Expeditions)}},
          {.Steps = {QuestFor<Kind>(InventoryItems::ResLog)}},
          {.Steps = {Probe("d"), QuestFor<Kind>(InventoryItems::ResCoal)}},
          {.Steps = {QuestFor<Kind>(InventoryItems::ResTape, GameMode::Expeditions)}},
          {.Steps = {QuestFor<Kind>(InventoryItems::ResCork)}}});
    TakeDiary();

    SkipTutorialThrough("done"); // it is behind us
    RunFrames(10);
    EXPECT_EQ(MainQuestId(), "receive_ResIce");
    EXPECT_FALSE(IsRewarded("receive_ResIce"));
    TakeDiary();

    SkipTutorialThrough("receive_ResLog");
    RunFrames(10);
    EXPECT_EQ(TakeDiary(), (Diary{"b Migration", "c Migration", "b Migration", "d"}));
    EXPECT_TRUE(IsRewarded("receive_ResIce"));
    EXPECT_TRUE(IsRewarded("receive_ResLog"));
    EXPECT_FALSE(IsRewarded("receive_ResOil"));
    EXPECT_EQ(StateOf("receive_ResOil"), SegmentState::Completed);
    EXPECT_EQ(MainQuestId(), "receive_ResCoal");

    Give(InventoryItems::ResCoal);
    SkipTutorialThrough("receive_ResTape"); // its quest is open, though of another level
    RunFrames(10);
    EXPECT_EQ(MainQuestId(), "receive_ResCork");
}

TEST_F(TutorialLinePlayTest, AGoldenQuestDoneEarlyOvertakesTheSegmentsBeforeIt)
{
    const auto golden = QuestFor<HookGoldenQuestStep>(InventoryItems::ResOil);
    golden->ExecuteBeforeTutorial = "receive_ResLog";
    Play({{.Steps = {QuestFor<ActivateQuestAndWaitForRewardStep>(InventoryItems::ResIce)}},
          {.Steps = {QuestFor<ActivateQuestAndWaitForRewardStep>(InventoryItems::ResLog), Probe("a")}},
          {.Steps = {golden, std::make_shared<WaitQuestForRewardStep>()}},
          {.ManualId = "last", .Steps = {Endless("b")}}});
    EXPECT_FALSE(Resolve<QuestService>().GoldenQuest());

    Give(InventoryItems::ResIce);
    EXPECT_TRUE(Resolve<QuestService>().GoldenQuest());

    auto& arrows = Resolve<TutorialArrowsService>();
    arrows.ShowArrow("for the whole segment", {});
    Give(InventoryItems::ResOil);
    EXPECT_EQ(TakeDiary(), (Diary{"a GoldenQuest", "b"}));
    EXPECT_TRUE(arrows.ShownArrows().empty());
    EXPECT_TRUE(IsRewarded("receive_ResLog"));
    EXPECT_TRUE(IsRewarded("receive_ResOil"));
    EXPECT_FALSE(Resolve<QuestService>().GoldenQuest());
    EXPECT_EQ(MainQuestId(), "");
}

} // namespace
} // namespace Game
