#include "Debug/DebugFixture.h"

#include "Engine/Canvas/Canvas.h"
#include "Engine/Canvas/RectTransform.h"
#include "Engine/Window/Screen.h"
#include "Game/Base/BlockerService.h"
#include "Game/Debug/PlayTest/PlayTestFingers.h"
#include "Game/Debug/PlayTest/TestInput.h"
#include "Game/Services/Modes/GameModeService.h"
#include "Game/Story/Tutorial/ChapterPopups.h"
#include "Game/World/Player/PlayerView.h"

namespace Game {
namespace {

using testing::HasSubstr;
using ConsolePlayTest = DebugFixture;

TEST_F(ConsolePlayTest, ItWorksUnderEveryBlockerWhileTimeStandsStill)
{
    StartAndLoad();
    TakePicture("closed");
    const int money = Balance();
    for (const Blocker blocker : BlockerService::All)
        Resolve<BlockerService>().Block(blocker, "Test");
    Clock::SetTimeScale(0);

    Tap("ConsoleTab");
    TakePicture("open");
    // Without Enter: the tap on the button takes what was typed.
    TapOption("Money/Field");
    Type("7");
    TapOption("AddMoney");

    EXPECT_EQ(Balance(), money + 100007);
    EXPECT_EQ(Status(), "Dollar is now " + std::to_string(Balance()));
    TapOption("CreateSave");
    Tap("DebugSaveCreatePopup/Panel/CloseButton");
    EXPECT_FALSE(FindObjectOrNull("DebugSaveCreatePopup"));
}

TEST_F(ConsolePlayTest, NoTouchPassesThroughIt)
{
    StartAndLoad();
    const Vector3 before = Warden().Object().Position();
    OpenConsole();

    Press({3, Screen::Size().y / 2});
    MoveTo(Screen::Size() / 2.f);
    RunSeconds(0.5);
    Release();

    EXPECT_LT(glm::distance(Warden().Object().Position(), before), 0.01f);
}

TEST_F(ConsolePlayTest, WhatIsTypedIsBroughtIntoRangeOrRefused)
{
    StartAndLoad();
    struct {
        const char *option, *typed, *shown, *error;
    } const cases[] = {
        {"ResId", "-3", "0", nullptr},
        {"ExpeditionIndex", "99", "10", nullptr},
        {"Timescale", "-1", "0", nullptr},
        {"Timescale", "nan", "nan", "is no number"},
        {"Hard", "99999999999", "99999999999", "is out of range"},
        {"Hard", "20,000", "20,000", "is no whole number"},
    };
    for (const auto& [option, typed, shown, error] : cases) {
        SCOPED_TRACE(typed);

        TypeOption(option, typed);

        EXPECT_EQ(ValueOf(option), shown);
        if (error) {
            EXPECT_THAT(Status(), HasSubstr(error));
            EXPECT_EQ(log.Take(error), 1);
        }
    }
    TakePicture("error");

    const int gems = Balance("Gem");
    TapOption("AddHard");
    EXPECT_EQ(Balance("Gem"), gems);
    EXPECT_EQ(log.Take("is no whole number"), 1);
    TypeOption("Hard", "20");
    EXPECT_EQ(Status(), "Hard: 20");
    TapOption("AddHard");
    EXPECT_EQ(Balance("Gem"), gems + 20);

    TapOption("Message/Field");
    TakePicture("middle");
    TapOption("Shadows/Next");
    TakePicture("end");
}

TEST_F(ConsolePlayTest, ShortcutsRestWhileItOrAFieldIsShown)
{
    StartAndLoad();
    const Vector3 start = Warden().Object().Position();

    OpenConsole();
    Type("5t");
    TapOption("CreateSave");
    Type("test/5");
    PressKey(Key::Enter);
    EXPECT_EQ(log.Take("A name can't be empty, or hold a slash"), 1);
    Type("t5");
    EXPECT_THAT(TextsOf("DebugSaveCreatePopup"), testing::Contains("test/5t5"));
    Tap("DebugSaveCreatePopup/Panel"); // takes the keyboard away
    Type("t5");
    EXPECT_EQ(Clock::TimeScale(), 1);
    EXPECT_LT(glm::distance(Warden().Object().Position(), start), 0.01f);

    Tap("CloseButton");
    Type("73t");
    EXPECT_EQ(ValueOf("Timescale"), "7");
    EXPECT_GT(glm::distance(Warden().Object().Position(), start), 3);
}

TEST_F(ConsolePlayTest, ASkipTakesTheOpeningDialogWithItAndTheOverlayBearsTheCrewInThePrison)
{
    PlayTutorial();
    StartAndLoad();
    WaitFor<CharacterDialogPopup>();

    TapOption("SkipTutorialWithStep");
    TapOption("ToggleFlammableDropDebug");
    CloseConsole();
    RunSeconds(1);
    TakePicture("skipped");

    EXPECT_FALSE(FindOrNull<CharacterDialogPopup>() || FindOrNull<ChapterPopup>());
    EXPECT_THAT(TextsOf("ExpeditionOverlay"), testing::Contains("Items: 0"));
}

TEST_F(ConsolePlayTest, ASkipOnAnExpeditionDrivesHomeAndIsDoneThere)
{
    PlayTutorial();
    StartAndLoad();
    Resolve<GameModeService>().SwitchToExpedition("Expedition_2");
    RunUntilGameplay();

    TapOption("SkipTutorialWithStep");
    RunUntilGameplay();
    RunSeconds(1);

    EXPECT_EQ(Resolve<GameModeService>().GameMode(), GameMode::Level);
    EXPECT_THAT(Status(), HasSubstr("The tutorial is done through"));
}

TEST_F(ConsolePlayTest, AFakeFingerTapsLikeARealOne)
{
    StartAndLoad();
    SceneObject& harness = SceneObject::Create("Harness");
    harness.AddComponent<Canvas>();
    const TestInput& input = harness.AddComponent<TestInput>();
    PlayTestFingers& fingers = harness.AddComponent<PlayTestFingers>();
    const Vector2 tab = FindObjectOrNull("ConsoleTab/Label")->GetComponent<RectTransform>().ScreenRect().Center();

    const Task<> tap = fingers.TapAsync(tab, 0.2f);
    RunFrames(5);
    EXPECT_EQ(input.GetTouch(0).phase, TestTouch::Phase::Stationary);
    EXPECT_TRUE(Input::Current().IsTouching());
    EXPECT_TRUE(FindObjectOrNull("FakeFinger"));
    RunUntil("the tap is over", [&] { return tap.IsDone(); });

    EXPECT_TRUE(IsConsoleOpen());
    EXPECT_EQ(input.touchCount(), 0);
    EXPECT_FALSE(FindObjectOrNull("FakeFinger"));
}

using PlayersProgramPlayTest = GameFixture;

TEST_F(PlayersProgramPlayTest, ItHasNoneOfTheTools)
{
    StartAndLoad();
    const Vector3 start = Warden().Object().Position();

    for (const Key key : {Key::F1, Key{'5'}, Key{'T'}})
        Input::Current().Push(key);
    RunFrames(2);

    EXPECT_FALSE(FindObjectOrNull("Console"));
    EXPECT_FALSE(FindObjectOrNull("OffersDebugScreen"));
    EXPECT_EQ(Clock::TimeScale(), 1);
    EXPECT_LT(glm::distance(Warden().Object().Position(), start), 0.01f);
    EXPECT_FALSE(std::filesystem::exists(Data() / "SessionLogs"));
    EXPECT_TRUE(std::filesystem::is_empty(Data() / "CustomPrefs/Current"));
}

} // namespace
} // namespace Game
