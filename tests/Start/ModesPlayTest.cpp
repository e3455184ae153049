/*
 * Checks how the game enters and leaves its modes, and how the dispatcher then hands out the
 * player's attention. Probes and fakes are registered through `extras`, in the scope of the game
 * or in that of the mode inside it, and write each call into one shared diary, whose order the
 * tests compare. Some of them throw on purpose, to show what an error stops, what goes on
 * regardless and where the player ends up.
 */
#include "Engine/Container/ContainerBuilder.h"
#include "Engine/Core/Waits.h"
#include "Engine/Runtime/FatalError.h"
#include "Engine/Storage/Preferences.h"
#include "Game/Base/BlockerService.h"
#include "Game/Base/DispatchSources.h"
#include "Game/Base/ILevelBuilder.h"
#include "Game/Base/ILevelStateFixer.h"
#include "Game/Data/Map/LevelConfig.h"
#include "Game/Data/Map/ZoneConfig.h"
#include "Game/Data/Sections/LevelsContent.h"
#include "Game/Services/Modes/GameModeService.h"
#include "Game/Services/Screens/LoadingScreenService.h"
#include "Game/Services/Screens/UIService.h"
#include "Game/Services/Screens/UiPopup.h"
#include "Game/World/Dispatch/GameEventsDispatcherService.h"
#include "Support/EmptyExpedition.h"
#include "Support/GameFixture.h"

namespace Game {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;
using Diary = std::vector<std::string>;

/// Notes each call, and throws in the one that `failsIn` names.
struct Probe final : ILevelStateFixer, ILevelBuilder, ILevelStarter {
    // Keeps a reference to the fixture's diary, so notes from several probes and several entries
    // into a mode end up in one sequence.
    Probe(Diary& diary, std::string name, int priority, std::string failsIn = "")
        : diary(diary), name(std::move(name)), priority(priority), failsIn(std::move(failsIn))
    {
    }

    int Priority() const override { return priority; }
    void FixState() override { Note("fix"); }
    void BuildLevel() override { Note("build"); }
    void StartLevel() override { Note("start"); }
    void ExitLevel() override { Note("exit"); }

    void Note(const std::string& call)
    {
        // The loading screen must cover the fixing, the building and the exit, and be gone when
        // the level starts. Checking it here makes each test with a probe check it too.
        const bool covered = Container::Innermost().Resolve<LoadingScreenService>().IsLoadingScreenActive();
        EXPECT_EQ(covered, call != "start") << call;
        // Noted before the throw, so that the diary also holds the call that failed.
        diary.push_back(call + " " + name);
        if (call == failsIn)
            throw std::runtime_error(name + " is broken");
    }

    Diary& diary;
    std::string name;
    int priority;
    std::string failsIn;
};

// Shared by the tests of the modes and of the dispatcher. `extras` has to be filled before the
// start, because the scopes are built on the way to gameplay, the mode's anew with each entry.
class ModesPlayTest : public GameFixture {
protected:
    void AddProbe(ContainerBuilder& builder, std::string name, int priority, std::string failsIn = "")
    {
        // It names none of its three contracts: they are found from its bases.
        builder.Instance(std::make_shared<Probe>(diary, std::move(name), priority, std::move(failsIn)));
    }

    void ShowPopup()
    {
        // Queued rather than opened at once, so it appears only when its turn comes, and "screen"
        // in the diary tells when. It borrows the template of another popup, as only the type
        // matters to the tests.
        Resolve<UIService>().ShowScreen({
            .ScreenType = UIScreenType::ProgressWipePopup,
            .TemplateLink = AssetLink<Template>("templates/System/UI/VersionUpdatePopup.json"),
            .MultiScreenStrategy = MultiScreenStrategy::PutToQueue,
            .OnShown =
                [this](SceneObject& screen) {
                    diary.push_back("screen");
                    screen.GetComponent<UiPopup>().OnShow();
                },
        });
    }

    // Repeats the order in which the game calls the members of a contract: ascending priority and,
    // thanks to the stable sort, the container's own order among equals. The names come from the
    // dynamic types.
    template <class Contract>
    Diary ClassesInOrder()
    {
        auto members = Container::Innermost().ResolveAll<Contract>();
        std::ranges::stable_sort(members, {}, &Contract::Priority);
        Diary names;
        for (Contract* member : members)
            names.push_back(TypeName(typeid(*member)));
        return names;
    }

    GameModeService& Modes() { return Resolve<GameModeService>(); }
    static std::string SavedMode() { return Preferences::Current().GetString("GameModeSave"); }
    // Returns the entries and leaves the diary empty, so the next comparison sees only what came
    // after.
    Diary TakeDiary() { return std::exchange(diary, {}); }

    Diary diary;
};

// "early" has priority 10 and goes first although it was added last. "mode" and "game" both have
// 50, and there the inner scope wins.
TEST_F(ModesPlayTest, FixersBuildersAndStartersRunByPriorityThenFromTheInnermostScope)
{
    extras.game = [this](ContainerBuilder& builder) {
        AddProbe(builder, "game", 50);
        AddProbe(builder, "early", 10);
    };
    extras.mode = [this](ContainerBuilder& builder) { AddProbe(builder, "mode", 50, "exit"); };
    StartAndLoad();
    const Diary entry = TakeDiary();
    EXPECT_THAT(entry, ElementsAre("fix early", "fix mode", "fix game", "build early", "build mode", "build game",
                                   "start early", "start mode", "start game"));

    Modes().SwitchToLevel();
    // The exit begins with the highest priority, the inner scope still first among equals. The
    // mode's probe throws here, yet the other two get their exit as well and the new entry runs as
    // the first did.
    EXPECT_THAT(TakeDiary(), ElementsAre("exit mode", "exit game", "exit early"));
    EXPECT_EQ(log.Take("mode is broken"), 1);
    RunUntilGameplay();
    EXPECT_EQ(diary, entry);
}

// Features rely on these orders: a button is built after the roots of the buttons, a save is fixed before it is read.
TEST_F(ModesPlayTest, ThePrisonsFeaturesTakeTheirTurns)
{
    StartAndLoad();

    // Only the relative order of these fixers is fixed, and others may stand between them. The
    // builders and starters below are compared as complete lists, so adding or removing one means
    // changing the list here.
    EXPECT_THAT(ClassesInOrder<ILevelStateFixer>(),
                HasInOrder(Diary{"LevelSceneSaveService", "OfferService", "InventoryAnalyticsService", "LevelUpService",
                                 "AirDropOrderService", "GroupWorkersServiceLocator", "InventoryService"}));
    EXPECT_EQ(ClassesInOrder<ILevelBuilder>(),
              (Diary{"InGameButtonsHudUIService", "OfferHUDButtonService", "InputService", "PlayerDestroyerService",
                     "DropItemService", "LevelUpService", "FlamethrowerBoosterService", "HammerBoosterService",
                     "ToolButtonHudPresenter", "LevelCameraService", "SettingsButtonHudService", "MailButtonHudService",
                     "WorkshopButtonCreatorService", "IAPShopHudPresenter", "PrisonersButtonHudPresenter",
                     "NeedsUIPresenter", "ExpeditionsHudUIPresenter"}));
    EXPECT_EQ(ClassesInOrder<ILevelStarter>(), (Diary{"TutorialService",
                                                      "TutorialArrowsService",
                                                      "OfferService",
                                                      "ResourcesGetPopupV2Service",
                                                      "ExpeditionResourceOfferService",
                                                      "InactivityCheckerService",
                                                      "FXService",
                                                      "BackgroundBundlesLoader",
                                                      "DropItemService",
                                                      "HammerBoosterHudPresenter",
                                                      "VisualsApplyService",
                                                      "QuestHudPresenter",
                                                      "GameEventsDispatcherService",
                                                      "HudMarkersService",
                                                      "DynamicInstantOfferService",
                                                      "StaticInstantOfferService",
                                                      "PrisonerCreatorService",
                                                      "AirDropHudNotificationPresenter",
                                                      "GroupWorkersBehaviourServiceLocator",
                                                      "OffersDebugService",
                                                      "SaveTroubleService"}));
}

// A shown or waiting popup and a blocker belong to the mode in which they came up, and both must
// be gone after the switch.
TEST_F(ModesPlayTest, AnExpeditionLeavesNothingOfThePrisonAndOutlastsARestart)
{
    extras.game = RegisterEmptyExpedition;
    StartAndLoad();
    Resolve<BlockerService>().ClearAllBlocks();
    ShowPopup();
    Resolve<BlockerService>().Block(Blocker::Cinematic, "Test");

    Modes().SwitchToExpedition();
    // Comes while the first switch is still running: it is refused with a log entry, and the
    // expedition remains the target.
    Modes().SwitchToLevel();
    EXPECT_EQ(log.Take("another switch is under way"), 1);
    RunUntilGameplay();

    EXPECT_EQ(Modes().GameMode(), GameMode::Expeditions);
    EXPECT_FALSE(Resolve<UIService>().IsShowingScreens());
    EXPECT_FALSE(Resolve<BlockerService>().IsBlockedBy(Blocker::Cinematic, "Test"));
    EXPECT_EQ(SavedMode(), R"({"GameMode":"Expeditions","LevelId":"Meadow"})");

    // Killed without a chance to save at the end, so the mode must have been written during the
    // switch.
    KillAndRestart();
    EXPECT_EQ(Resolve<LevelConfig>().Id, "Meadow");
}

// The first case fails because the level doesn't exist, the others because a probe throws while
// the level is built or started. Each time the game must end up in the prison and save that, or
// the next start would run into the same error.
TEST_F(ModesPlayTest, AnExpeditionThatCannotBeEnteredLeadsBackToThePrison)
{
    struct {
        std::string levelId;
        const char* failsIn;
        const char* error;
    } const cases[] = {
        {"Gone", "", "has no level 'Gone'"},
        {"Meadow", "build", "wild is broken"},
        {"Meadow", "start", "wild is broken"},
    };
    extras.game = RegisterEmptyExpedition;
    for (const auto& [levelId, failsIn, error] : cases) {
        SCOPED_TRACE(levelId + failsIn);
        const std::string saved = R"({"GameMode":"Expeditions","LevelId":")" + levelId + "\"}";
        // Written as if the last session had ended in the expedition, so the start itself tries to
        // enter it.
        EditPreferences([&](Preferences& preferences) { preferences.SetString("GameModeSave", saved); });
        extras.mode = [this, failsIn = failsIn](ContainerBuilder& builder) {
            // Run again for each mode entered. The check keeps the probe out of the prison, where
            // it would break the way back as well.
            if (Modes().GameMode() == GameMode::Expeditions)
                AddProbe(builder, "wild", 50, failsIn);
        };

        StartAndLoad();

        EXPECT_EQ(log.Take(error), 1);
        EXPECT_EQ(Modes().GameMode(), GameMode::Level);
        EXPECT_EQ(SavedMode(), R"({"GameMode":"Level","LevelId":""})");
    }
}

// The prison is the last resort, so there is nothing to fall back on: one attempt, one log entry,
// then a fatal error that carries the cause.
TEST_F(ModesPlayTest, APrisonThatCannotBeEnteredIsTriedOnceAndEndsTheProgram)
{
    extras.mode = [this](ContainerBuilder& builder) { AddProbe(builder, "prison", 50, "fix"); };
    Start();
    RunSeconds(5);

    EXPECT_EQ(log.Take("Entering the prison failed: prison is broken"), 1);
    EXPECT_FALSE(IsInGameplay());
    EXPECT_THAT(FatalError::Current().Message(), testing::Optional(testing::HasSubstr("prison is broken")));
}

TEST_F(ModesPlayTest, AStartThatFailedLeavesNoScreenOrBlockerToTheNextAttempt)
{
    // With remote settings at hand a failed start is tried a second time without them, and that
    // second attempt is what this test needs.
    SetRemoteConfig(R"({"game_settings": {"ABTests": {}}})");
    bool isFirstAttempt = true;
    extras.mode = [&](ContainerBuilder& builder) {
        // The exchange lets only the first build pass. It gets a probe that throws on "start", a
        // blocker and a popup; the second build gets a sound probe and must find neither of the
        // other two.
        if (!std::exchange(isFirstAttempt, false))
            return AddProbe(builder, "second", 50);
        AddProbe(builder, "first", 50, "start");
        Resolve<BlockerService>().Block(Blocker::Cinematic, "First");
        ShowPopup();
    };

    StartAndLoad();

    EXPECT_EQ(log.Take("first is broken"), 1);
    EXPECT_EQ(log.Take("did not start with the remote ones"), 1);
    EXPECT_FALSE(Resolve<UIService>().HasOpenedOrQueuedScreen(UIScreenType::ProgressWipePopup));
    EXPECT_FALSE(Resolve<BlockerService>().IsBlockedBy(Blocker::Cinematic, "First"));
}

/// Entries that wait for the dispatcher. Each is noted when it is shown; "broken" then throws.
struct Waiting {
    // Takes the entry out before it throws. If it stayed in front, the same one would fail again
    // on every turn and hold up those behind it. Must not be called with no entries, as front() of
    // an empty deque is undefined.
    void ShowNext()
    {
        diary.push_back(entries.front());
        entries.pop_front();
        if (diary.back() == "broken")
            throw std::runtime_error("An entry is broken");
    }

    Diary& diary;
    std::deque<std::string> entries;
};

// Processes the whole queue in one call. An entry that throws ends that call, and what is left
// waits for the next one.
struct FakePurchases final : IPurchaseQueue, Waiting {
    explicit FakePurchases(Diary& diary) : Waiting{diary} {}
    bool HasCompletedInQueue() const override { return !entries.empty(); }
    void ProcessCompletedQueue() override
    {
        while (!entries.empty())
            ShowNext();
    }
};

// One class for four contracts, each of which shows a single entry per call. The fixture makes
// four objects and registers each under one contract only, so their entries don't mix.
struct FakeSource final : INoAdsChoice, IStartupOffer, IOfferQueue, IMailAutoShow, Waiting {
    explicit FakeSource(Diary& diary) : Waiting{diary} {}
    bool ReadyToDispatch() const override { return !entries.empty(); }
    bool HasOffersForLevel(GameMode) const override { return !entries.empty(); }
    void ShowStartupOffer() override { ShowNext(); }
    void ShowNextOffer(GameMode) override { ShowNext(); }
    void TryShowMailPopup() override { ShowNext(); }
    Task<> ShowScreenAsync(CancellationToken) override { co_return ShowNext(); }
};

class DispatcherPlayTest : public ModesPlayTest {
protected:
    void SetUp() override
    {
        // Naming the contract registers an object under that one alone, unlike the probe above,
        // which is found from all its bases.
        extras.mode = [this](ContainerBuilder& builder) {
            builder.Instance<IPurchaseQueue>(purchases);
            builder.Instance<INoAdsChoice>(noAds);
            builder.Instance<IStartupOffer>(startupOffer);
            builder.Instance<IOfferQueue>(offers);
            builder.Instance<IMailAutoShow>(mail);
        };
        StartAndLoad();
        // The start may still be showing things of its own. Entries are added only once the
        // dispatcher is free, so the diary holds nothing but what a test has put in.
        RunUntil("nothing has the player's attention",
                 [this] { return Resolve<GameEventsDispatcherService>().IsItPossibleToDispatch() && !IsBusy(); });
    }

    // A static function with parameters and not a coroutine lambda: its frame keeps its own copies
    // of the pointer and the name across the wait, whereas captures would go with the lambda.
    static Task<> CameraEvent(Diary* diary, std::string name, CancellationToken)
    {
        co_await Seconds(0.1);
        Waiting{*diary, {name}}.ShowNext();
    }

    void EnqueueCameraEvent(std::string name)
    {
        Resolve<GameEventsDispatcherService>().EnqueueCameraEvent(
            [this, name](CancellationToken token) { return CameraEvent(&diary, name, token); });
    }

    // True while the dispatcher itself holds its blocker, that is, while something it has shown
    // isn't finished.
    bool IsBusy() { return Resolve<BlockerService>().IsBlocked(Blocker::Dispatcher); }

    FakePurchases purchases{diary};
    FakeSource noAds{diary};
    FakeSource startupOffer{diary};
    FakeSource offers{diary};
    FakeSource mail{diary};
};

// The entries are added in the exact reverse of the expected order, so the order can only come
// from the dispatcher. The tutorial's blocker holds everything back until all are waiting.
TEST_F(DispatcherPlayTest, OneThingAtATimeGetsThePlayersAttention)
{
    Resolve<BlockerService>().Block(Blocker::Tutorial, "Test");
    mail.entries = {"mail"};
    offers.entries = {"offer"};
    startupOffer.entries = {"startup offer"};
    noAds.entries = {"no ads"};
    ShowPopup();
    EnqueueCameraEvent("camera");
    purchases.entries = {"purchase"};
    RunSeconds(0.5);
    EXPECT_THAT(diary, IsEmpty());

    Resolve<BlockerService>().Unblock(Blocker::Tutorial, "Test");
    RunSeconds(1);
    // The popup stays open until somebody closes it, so it stops the row here and the offers and
    // the mail have to wait behind it.
    EXPECT_THAT(TakeDiary(), ElementsAre("purchase", "camera", "screen"));
    EXPECT_TRUE(IsBusy());

    // Closing the popup frees the dispatcher, and the remaining four follow within a second
    // without another nudge.
    Resolve<UIService>().GetTopOpenedScreen().first->Close(true);
    RunSeconds(1);
    EXPECT_THAT(diary, ElementsAre("no ads", "startup offer", "offer", "mail"));
    EXPECT_FALSE(IsBusy());
}

// Two entries throw, one purchase and one camera event. Each costs only itself: the next of its
// own kind and the mail still get their turn, two errors are logged, and the blocker is released
// in the end.
TEST_F(DispatcherPlayTest, AnEntryThatFailsIsDroppedAlone)
{
    purchases.entries = {"broken", "purchase"};
    EnqueueCameraEvent("broken");
    EnqueueCameraEvent("camera");
    mail.entries = {"mail"};
    RunSeconds(1);

    EXPECT_THAT(diary, ElementsAre("broken", "purchase", "broken", "camera", "mail"));
    EXPECT_EQ(log.Take("An entry is broken"), 2);
    EXPECT_FALSE(IsBusy());
}

} // namespace
} // namespace Game
