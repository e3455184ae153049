/*
 * Checks single steps of the workers' lessons, above all when the pointing finger appears, when it
 * leaves and whether steering is locked under it. BeginLesson must come first, as it clears the
 * way until the lesson's quest is open; then the warden is placed by hand, and the finger's
 * targets are tapped one after another. Some tests alter the remote config or buy a worker
 * beforehand, so that the usual button is not there to point at.
 */
#include "Game/Prison/Workers/Crews/GroupWorkersStandEntity.h"
#include "Game/Services/Screens/UIService.h"
#include "Game/Story/Quests/QuestService.h"
#include "Game/Story/Tutorial/TutorialService.h"
#include "Game/World/Guide/UiTutorialOverlayService.h"
#include "Game/World/Player/PlayerView.h"
#include "Support/Player/ScreenReading.h"
#include "Support/Player/TutorialPlayer.h"
#include "Support/WorkersFixture.h"

namespace Game {

namespace {

constexpr const char* CrewsLesson = "reach_1_CleanersStand_1";
constexpr const char* SawyersLesson = "reach_SawmillWorker";

class WorkerStepsPlayTest : public WorkersFixture {
public:
    bool HasFinger() const { return Resolve<UiTutorialOverlayService>().HasOverlay(); }

    // The lesson counts as begun when the main quest has the segment's id. There may be no main
    // quest for a while, hence the check for null.
    void BeginLesson(const std::string& segmentId)
    {
        // He closes the popups that come first.
        TutorialPlayer(*this).PlayUntil(
            "its quest is open",
            [&] {
                const auto& quest = Resolve<QuestService>().MainQuest();
                return quest && quest->Id == segmentId;
            },
            60);
        RunUntilFree();
    }

    // Moves him there at once instead of steering, then gives the finger 0.6 seconds to settle
    // before it is read or followed.
    void StepUpTo(Vector3 spot)
    {
        Warden().Object().SetPosition(spot);
        RunUntil(
            "the finger has come", [this] { return HasFinger(); }, 5);
        RunSeconds(0.6);
    }

    // Taps whatever the finger points at. The assertion keeps a missing target from being
    // dereferenced, but it ends only this method, and the test goes on.
    void FollowFinger()
    {
        TakePicture("finger" + std::to_string(++_taps));
        ASSERT_TRUE(ScreenReading::FingerTargetOrNull());
        Tap(*ScreenReading::FingerTargetOrNull());
        RunSeconds(0.7);
    }

    /// He is carried out of reach under the finger, as by his last glide.
    void PassByAndComeBack(Vector3 spot, Vector3 away)
    {
        StepUpTo(spot);
        EXPECT_FALSE(CanSteer());
        // Steering is locked under the finger, so his position is set directly. Finger and lock
        // must both go, or he could not walk back.
        Warden().Object().SetPosition(spot + away);
        RunSeconds(0.5);
        EXPECT_FALSE(HasFinger());
        EXPECT_TRUE(CanSteer());
        StepUpTo(spot);
    }

    Vector3 BeforeSawyer() const { return Worker("SawmillWorker").SpawnPosition() - Axis::Forward; }
    Vector3 BeforeStand() const { return Stand().View()->Object().Position(); }

private:
    int _taps = 0;
};

TEST_F(WorkerStepsPlayTest, TheFingerGoesAndComesWithAWorkersTooltip)
{
    OpenAtLesson(SawyersLesson);
    BeginLesson(SawyersLesson);
    // The spot is already 1 in front of the sawyer, so this takes him 3 away, out of the tooltip's
    // reach.
    PassByAndComeBack(BeforeSawyer(), {0, 0, -2});
    // The first tap follows the finger to the tooltip, the second into the popup that it opens.
    FollowFinger();
    FollowFinger();
    RunUntil("the lesson is over", [this] { return IsCompleted(SawyersLesson); });
    EXPECT_GT(SecondsLeft("demo_worker_SawmillWorker"), 0);
}

TEST_F(WorkerStepsPlayTest, TheFingerGoesAndComesWithTheStandsTooltipAndGoesWithItsStep)
{
    OpenAtLesson(CrewsLesson);
    BeginLesson(CrewsLesson);
    PassByAndComeBack(BeforeStand(), {4, 0, 0});
    Resolve<TutorialService>().Skip(CrewsLesson);
    // No frame runs after the skip, so the finger must go within the call itself.
    EXPECT_FALSE(HasFinger());
}

TEST_F(WorkerStepsPlayTest, WithoutAFreeTryNoFingerPointsIntoAWorkersPopup)
{
    // Has to be set before the game opens, so that the lesson starts with trial and demo switched
    // off.
    SetRemoteConfig(R"({"game_settings": {"ABTests": {"WorkersTrialEnabled": false, "WorkersDemoEnabled": false}}})");
    OpenAtLesson(SawyersLesson);
    BeginLesson(SawyersLesson);
    StepUpTo(BeforeSawyer());
    // Only one finger is followed here. The popup is then closed by its own button, and that alone
    // has to end the lesson.
    FollowFinger();
    TakePicture("purchase");
    Tap("Panel/CloseButton");
    RunUntil(
        "the lesson is over", [this] { return IsCompleted(SawyersLesson); }, 5);
}

TEST_F(WorkerStepsPlayTest, WhoOwnsACleanerAlreadyIsNotLeftUnderAFingerWithoutAButton)
{
    Open();
    // Bought in an earlier session that is then quit, so the lesson meets a player who already
    // owns the cleaner.
    Purchase("crew_cleaner_1");
    Quit();
    OpenAtLesson(CrewsLesson);
    BeginLesson(CrewsLesson);
    StepUpTo(BeforeStand());
    FollowFinger();
    Tap("Panel/CloseButton");
    RunUntil(
        "the lesson is over", [this] { return IsCompleted(CrewsLesson); }, 5);
}

} // namespace

} // namespace Game
