/*
 * Taps the options of the debug console in a running game and checks what each does, in the prison
 * and on expeditions. The Tap helpers group the options by subject and ask for the mode where the
 * outcome differs. TapAllThatLeaveItPlayable can be repeated, while TapWhatTakesTheGameApart has
 * to come last before a restart or the end. The fixture gathers the tapped names, which the first
 * test finally compares with the console's rows. The other two tests enter extreme numbers and
 * skip the whole tutorial.
 */
#include "Debug/DebugFixture.h"

#include "Engine/Animation/Animator.h"
#include "Engine/Canvas/Button.h"
#include "Engine/Canvas/Canvas.h"
#include "Engine/Core/FramePace.h"
#include "Engine/Navigation/NavMesh.h"
#include "Engine/Window/Clipboard.h"
#include "Engine/Window/Screen.h"
#include "Game/Base/BlockerService.h"
#include "Game/Base/CheatFlags.h"
#include "Game/Data/Map/LevelConfig.h"
#include "Game/Data/Sections/LevelsContent.h"
#include "Game/Debug/Benchmark/BenchmarkRunner.h"
#include "Game/Prison/Expeditions/Crew/ExpeditionWorkersBoxEntity.h"
#include "Game/Prison/Prisoners/PrisonerCreatorService.h"
#include "Game/Prison/Rooms/Office/SafeEntity.h"
#include "Game/Prison/Workers/Crews/GroupWorkersService.h"
#include "Game/Prison/Workers/Crews/GroupWorkersServiceLocator.h"
#include "Game/Services/Features/FeaturesService.h"
#include "Game/Services/Modes/GameModeService.h"
#include "Game/Services/Screens/UIService.h"
#include "Game/Services/Settings/VisualsSettingsService.h"
#include "Game/World/Destruction/DestructibleObjectView.h"
#include "Game/World/Gear/ExpeditionGasService.h"
#include "Game/World/Gear/HammerService.h"
#include "Game/World/Levels/EntitySearchService.h"
#include "Game/World/Player/PlayerView.h"
#include "Lumeno/Lumeno.h"

namespace Game {
namespace {

using testing::Contains;
using testing::HasSubstr;

class ConsoleLongTest : public DebugFixture {
protected:
    // The screen's size outlives a test, and DownResolution halves it. Restoring it here also
    // covers a test that ends early.
    ~ConsoleLongTest() override { Screen::SetSize(Screen::DefaultWidth, Screen::DefaultHeight); }

    bool IsInPrison() const { return Resolve<GameModeService>().GameMode() == GameMode::Level; }

    // The complaint may take some frames to appear, so the status is awaited before the log is
    // read. It may be logged more than once, hence at least one.
    void ExpectComplaint(const std::string& option, const std::string& complaint)
    {
        TapOption(option);
        RunUntil(option + " complains", [&] { return Status().find(complaint) != std::string::npos; });
        EXPECT_GE(log.Take(complaint), 1);
    }

    void ExpectPopup(const std::string& option, UIScreenType type)
    {
        TapOption(option);
        auto& ui = Resolve<UIService>();
        RunUntil(option + " opens its popup", [&] { return ui.HasOpenedScreen(type); });
        CloseConsole();
        RunSeconds(0.5);
        // Closing one popup may leave another on top, so this goes on until there is none. It
        // relies on InstantClose removing the popup at once; otherwise the loop would not end.
        while (UiPopup* popup = ui.GetTopOpenedScreen().first)
            popup->InstantClose();
    }

    void TapItems()
    {
        // Clears what was played or tapped before, so that the exact balances below hold each time
        // this is called.
        TapOption("ResetAllItems");
        TapOption("AddMoney");
        TapOption("AddHard");
        TapOption("ResId/Next");
        // Read after the step to the next resource, as this is the one that the following tap
        // adds.
        const std::string resource = ValueOf("Res");
        TapOption("AddSelectedItem");
        TapOption("AddAllItems");
        // Two taps feed each of these three balances: the option of its own and AddAllItems.
        EXPECT_EQ(Balance(), 10100);
        EXPECT_EQ(Balance("Gem"), 200);
        EXPECT_EQ(Balance(resource), 200);
        TapOption("NavigateToSelectedItem");

        if (IsInPrison()) {
            // In the prison there is no box and on an expedition no office safe, so in each mode
            // one of the two options must work and the other complain.
            ExpectComplaint("AddSelectedItemToExpeditionBox", "Box not found, you need to go to an expedition");
            const auto& safe = Resolve<EntitySearchService>().GetSingleEntity<SafeEntity>(TargetType::Safe);
            // Worked out before the tap, and capped: a safe with 950 of 1,000 ends at 1,000, not
            // at 1,050.
            const int expected = std::min(safe.CurrentAmount() + 100, safe.CurrentMaxSafeCapacity());
            TapOption("AddOfficeSafeMoney");
            EXPECT_EQ(safe.CurrentAmount(), expected);
        } else {
            TapOption("AddSelectedItemToExpeditionBox");
            const auto& entities = Resolve<EntitySearchService>();
            // At least, because the box may hold other items already.
            EXPECT_GE(
                entities.GetSingleEntity<ExpeditionWorkersBoxEntity>(TargetType::ExpeditionWorkersBox).ItemsCount(),
                100);
            ExpectComplaint("AddOfficeSafeMoney", "AddOfficeSafeMoney failed");
        }
    }

    void TapTools()
    {
        // One above the present level, so that the tap has a visible effect however often this
        // runs.
        const int level = Resolve<HammerService>().Level() + 1;
        TypeOption("HammerLevel", std::to_string(level));
        TapOption("SetHammerLevel");
        EXPECT_EQ(Resolve<HammerService>().Level(), level);

        // Empties the real supply on an expedition, so that any gas found after the next tap comes
        // from the cheat.
        if (!IsInPrison())
            Resolve<ExpeditionGasService>().UpdateGasAmount(0);
        TapOption("EnableInfiniteFlamethrower");
        EXPECT_TRUE(Resolve<IGasProvider>().HasGas());
        TapOption("DisableInfiniteFlamethrower");
        // Without the cheat the prison still has gas, while the expedition is back to its emptied
        // supply.
        EXPECT_EQ(Resolve<IGasProvider>().HasGas(), IsInPrison());

        TypeOption("AoESize", "1");
        for (const char* jump : {"Teleport", "TeleportAndDestroy"}) {
            // The goal lies one unit ahead. As he must end within 0.7 of it, a jump that does not
            // happen fails.
            const Vector3 goal = Warden().Object().Position() + Warden().Object().Forward();
            TapOption(jump);
            EXPECT_LT(glm::distance(Warden().Object().Position(), goal), 0.7f);
        }
        const auto pieces = Scene::Current().FindComponents<DestructibleObjectView>();
        // The pieces are held by Ref because the blast may remove their objects. An empty Ref
        // afterwards counts as destroyed, just like a piece that is still there and says so.
        const std::vector<Ref<DestructibleObjectView>> seen(pieces.begin(), pieces.end());
        TypeOption("AoESize", "200");
        TapOption("DestroyAOE");
        for (const auto& piece : seen)
            EXPECT_TRUE(!piece || piece->IsDestroyed());
    }

    void TapSaves()
    {
        EXPECT_EQ(ValueOf("Server"), server.Url() + "/");
        TapOption("Copy");
        EXPECT_EQ(Clipboard::GetText(), UserId());
        ExpectPopup("CreateSave", UIScreenType::DebugSaveCreatePopup);
        ExpectPopup("LoadSave", UIScreenType::DebugLoadSavePopup);
        ExpectPopup("CreateCustomSave", UIScreenType::DebugSaveCreatePopup);
        ExpectPopup("LoadCustomSave", UIScreenType::DebugLoadSavePopup);
        ExpectComplaint("LoadBenchmarkSave", "could not be loaded");
        ExpectComplaint("SendLogs", "WARDEN_SLACK_TOKEN");

        TapOption("SaveChangesToCloud");
        // The cloud may still be empty at first, and its balance can be read only once there are
        // saves.
        RunUntil("the money is uploaded",
                 [&] { return !CloudSaves().empty() && BalanceIn(CloudSaves()) == Balance(); });
        // With the cloud emptied, an upload of the latest changes alone would not do: as many
        // records must arrive as the device holds.
        server.SetObjects(UserId(), cloudFeatures.Collection, {});
        TapOption("SaveFullStateToCloud");
        RunUntil("all is uploaded", [&] { return CloudSaves().size() == LocalSaves().size(); });
    }

    void TapViews()
    {
        const bool hadOutline = Resolve<VisualsSettingsService>().OutlineEnabled();
        TapOption("Outline/Toggle");
        EXPECT_NE(Resolve<VisualsSettingsService>().OutlineEnabled(), hadOutline);
        TapOption("CurrentLanguage/Next");
        TapOption("ApplyLanguage");
        EXPECT_NE(Lumeno::getCurrentLanguage(), Lumeno::LumenoLanguage::English);
        // Steps back to the language from before, so that the rest of the test and the next call
        // start from it.
        TapOption("CurrentLanguage/Previous");
        TapOption("ApplyLanguage");

        TapOption("ToggleBlockerOverlay");
        TapOption("ToggleFlammableDropDebug");
        // The benchmark sets a blocker of its own, which gives the blocker overlay a known name to
        // show.
        TapOption("RunBenchmark");
        EXPECT_THAT(TextsOf("BlockerOverlay"), Contains(HasSubstr(BenchmarkRunner::BlockerId)));
        EXPECT_THAT(TextsOf("ExpeditionOverlay"), Contains(HasSubstr("player Score: ")));
        TakePicture(IsInPrison() ? "overlays-prison" : "overlays-expedition");
        // The runner must still be at work here, for the pointer is used unchecked. Destroying it
        // breaks the run off.
        FindOrNull<BenchmarkRunner>()->Object().Destroy();
        TapOption("ToggleBlockerOverlay");
        // Only the blocker overlay is switched off again. The one for flammable drops stays on,
        // which callers that toggle it must reckon with.
        EXPECT_FALSE(FindObjectOrNull("BlockerOverlay"));
    }

    void TapOffersAndStory()
    {
        if (IsInPrison()) {
            TapOption("ShowAllOffers");
            EXPECT_TRUE(FindObjectOrNull("OffersDebugScreen"));
        } else {
            ExpectComplaint("ShowAllOffers", "OffersDebugService");
        }
        ExpectPopup("StartOfferChain", UIScreenType::ExpeditionResourceOfferPopup);
        ExpectPopup("OpenExpeditionEnterPopup", UIScreenType::ExpeditionEnterPopup);

        // A skip would drive him home.
        if (!IsInPrison())
            return;
        TapOption("TutorialIndex/Previous");
        // The typed index replaces the one that the step back has led to. The segment checked
        // below is the one the console shows for it.
        TypeOption("TutorialIndex", "3");
        TapOption("SkipTutorialWithStep");
        EXPECT_TRUE(
            Resolve<TutorialSaveService>().IsTutorialSegmentCompleted(TutorialLines::Main, ValueOf("TutorialId")));
    }

    /// Nothing can be played after these.
    void TapWhatTakesTheGameApart()
    {
        // Sending stops together with the clearing, so no later upload may fill the cloud again
        // while the wait goes on.
        TapOption("StopSendingSavesAndClearCloudSave");
        RunUntil("the cloud is empty", [&] { return CloudSaves().empty(); });
        for (const char* option : {"DisableAllAnimators", "DisableAllCanvases", "DisableAllPhysics",
                                   "DisableSpawnDestructibleObjects", "DisableNavMesh", "DownResolution"})
            TapOption(option);
        // The game has to go on for three seconds without its animators, canvases, physics and
        // paths before the effects are checked.
        RunSeconds(3);

        EXPECT_FALSE(FindOrNull<Animator>()->IsEnabled());
        EXPECT_FALSE(FindObjectOrNull("ScreensRoot")->GetComponent<Canvas>().IsEnabled());
        EXPECT_TRUE(FramePace::Current().physicsOnceAFrame);
        // A search within 10 units of the warden finds nothing, so the mesh is really gone and not
        // just unused.
        EXPECT_FALSE(NavMesh::Current().NearestPoint(Warden().Object().Position(), 10));
        EXPECT_EQ(Screen::Width(), Screen::DefaultWidth / 2);
        // Put back at once, for the test goes on with a restart that needs the full size.
        Screen::SetSize(Screen::DefaultWidth, Screen::DefaultHeight);
    }

    void TapAllThatLeaveItPlayable()
    {
        TapOffersAndStory();
        TapItems();
        TapTools();
        TapSaves();
        TapViews();
    }

    // The features and the crew must be there before the expedition is entered, so that its
    // workers come along and carry loads for the overlay to show.
    void HireTheCrew()
    {
        for (const FeatureType feature : {FeatureType::Flamethrower, FeatureType::Expeditions})
            Resolve<FeaturesService>().EnableFeature(feature);
        Resolve<GroupWorkersServiceLocator>().Resolve("Expedition").UpgradeWorkersLevel(3);
    }

    void EnterExpedition(int index)
    {
        TypeOption("ExpeditionIndex", std::to_string(index));
        TapOption("EnterExpeditionWithIndex");
        RunUntilGameplay();
        RunFrames();
        // The typed index counts in the list of expeditions from 0, so 2 leads to the third one.
        EXPECT_EQ(ValueOf("CurrentLevel"), Resolve<LevelsContent>().Expeditions().at(index)->Id);
    }
};

TEST_F(ConsoleLongTest, EveryButtonHasItsEffectInBothModes)
{
    StartAndLoad();
    TapAllThatLeaveItPlayable();

    HireTheCrew();
    EnterExpedition(2);
    // TapViews left this overlay on in the prison. It must not survive the change of level, so the
    // next tap switches it on and not off.
    EXPECT_FALSE(FindObjectOrNull("ExpeditionOverlay"));
    TapOption("ToggleFlammableDropDebug");
    CloseConsole();
    RunUntil("the overlay shows a load", [&] {
        // Waits until a worker carries something. A text such as "Items: 12 (Wood: 12)" fits the
        // pattern.
        return testing::Value(TextsOf("ExpeditionOverlay"),
                              Contains(testing::MatchesRegex(R"(Items: [0-9]+ \(.+: [0-9]+\))")));
    });
    TakePicture("crew");
    // Switched off again, because TapViews toggles it and then expects to read its text.
    TapOption("ToggleFlammableDropDebug");
    TapAllThatLeaveItPlayable();
    EnterExpedition(3);
    TapWhatTakesTheGameApart();

    // The taps before have left nothing playable, so a new start is needed before the prison gets
    // its turn.
    Restart();
    Resolve<GameModeService>().SwitchToLevel();
    RunUntilGameplay();
    TapAllThatLeaveItPlayable();
    TapWhatTakesTheGameApart();

    // Each row that is a button must have been tapped in this test, so a new console option
    // without a tap here fails by its name. Rows without a button are passed over.
    for (const SceneObject* row : FindObjectOrNull("ConsolePanel/Column/List/Content")->Children())
        EXPECT_TRUE(!row->GetComponentOrNull<Button>() || tapped.contains(row->Name())) << row->Name();
}

TEST_F(ConsoleLongTest, NoNumberHangsTheGameOrSpoilsTheNextStart)
{
    StartAndLoad();
    // The last two are the limits of a 32-bit int, where adding to a balance or negating the
    // number would overflow.
    for (const char* number : {"999", "2147483647", "-2147483648"}) {
        SCOPED_TRACE(number);
        for (const char* option : {"Money", "Hard", "ResValue", "OfficeSafeMoney", "HammerLevel", "AoESize"})
            TypeOption(option, number);
        for (const char* option : {"AddMoney", "AddHard", "AddAllItems", "AddOfficeSafeMoney", "SetHammerLevel",
                                   "DestroyAOE", "TeleportAndDestroy"})
            TapOption(option);
        // At this scale a second of play would stand for a billion, so anything that catches up
        // step by step would hang here.
        TypeOption("Timescale", "1e9");
        CloseConsole();
        RunSeconds(1);

        Restart();
        // The restart reads back what the taps have saved: a sum that wrapped around would show as
        // a negative balance, and a spoiled position or level would keep him from walking.
        EXPECT_GE(Balance(), 0);
        WalkTo(Warden().Object().Position() + Axis::Right);
    }

    HireTheCrew();
    EnterExpedition(1);
    TypeOption("ResValue", "2147483647");
    // Two different resources, each with the greatest amount, go into the same box, so their total
    // no longer fits an int.
    for (const char* option : {"AddSelectedItemToExpeditionBox", "ResId/Next", "AddSelectedItemToExpeditionBox"})
        TapOption(option);
    Restart();
    RunSeconds(1);
}

TEST_F(ConsoleLongTest, SkippingTheWholeTutorialLeavesAPrisonThatPlays)
{
    PlayTutorial();
    StartAndLoad();

    TapOption("SkipTutorialWithStep");
    CloseConsole();

    // The first pass looks at the game in which the tutorial was skipped, the second at the one
    // loaded from its saves.
    for (int start = 0; start < 2; ++start) {
        EXPECT_THAT(OpenSegments(), testing::IsEmpty());
        // Counted anew in each pass, so that prisoners who are there already do not pass for new
        // arrivals.
        const size_t inmates = Resolve<PrisonerCreatorService>().Prisoners().size();
        player.PlayUntil(
            "prisoners come, and he may walk",
            [&] { return Resolve<PrisonerCreatorService>().Prisoners().size() > inmates && CanSteer(); }, 120);
        TakePicture(fmt::format("start{}", start));
        Restart();
    }
}

} // namespace
} // namespace Game
