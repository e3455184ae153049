/*
 * Plays one player's game on two devices against the same test server and checks that the cloud's
 * saves cross over whole, and only when the player asks for them. The first test is a fixed
 * journey from device A to B and back. The second draws its rounds from a seed: a device starts,
 * answers the popups, plays and is killed or quit while the server's faults change. In a round the
 * cloud is noted first, then the start records its stamp and the player's choice, and the checks
 * after the played frames rely on all three, so that order must stay.
 */
#include "Cloud/CloudSaveFixture.h"
#include "Engine/Records/Json.h"
#include "Game/Assembly/InitializationQueue.h"
#include "Game/Data/Saved/SafeSaveData.h"
#include "Game/Services/Cloud/SaveConflictPopup.h"
#include "Game/Services/Cloud/SessionMetaService.h"
#include "Game/Services/Saves/GlobalSaveService.h"
#include "Game/Services/Screens/SystemPopups.h"
#include "Game/Services/Settings/SettingsService.h"
#include "Game/World/Stages/UpgradesService.h"

#include <random>

namespace Game {
namespace {

using testing::Each;
using testing::Range;
using testing::WithParamInterface;

class SecondDeviceLongTest : public CloudSaveFixture {};

TEST_F(SecondDeviceLongTest, APrisonGoesToASecondDeviceAndComesBack)
{
    PlayTutorial();
    cloudFeatures.SaveEachSeconds = 10;
    Configure();
    const auto isAllowed = [&] {
        return Resolve<TutorialSaveService>().IsTutorialSegmentCompleted(TutorialLines::Main,
                                                                         cloudFeatures.SaveAfterTutorial);
    };
    // The goal is counted from the moment of the call: with three uploads already made, it waits
    // for the fifth.
    const auto playForTwoUploads = [&] {
        const int enough = server.Count(Route::WriteObjects) + 2;
        player.PlayUntil(
            "two uploads are done", [&] { return server.Count(Route::WriteObjects) >= enough; }, 30);
    };
    // The haptic setting is switched once on A, so finding it off on either device shows that the
    // settings came along with the balance, the tutorial and the upgrade.
    const auto expectTheGameOf = [&](const Saves& saves) {
        EXPECT_EQ(Balance(), BalanceIn(saves));
        EXPECT_TRUE(isAllowed());
        EXPECT_TRUE(Resolve<UpgradesService>().IsUnlocked("1_1_Cell_1"));
        EXPECT_FALSE(Resolve<SettingsService>().IsOn(SettingsType::Haptic));
    };

    StartAndLoad();
    Resolve<SettingsService>().Switch(SettingsType::Haptic);
    // An early upload ends the wait too. The condition is then still false, and the assertion
    // below reports it at once instead of after 600 seconds.
    player.PlayUntil(
        "saving is allowed", [&] { return isAllowed() || server.Count(Route::WriteObjects) > 0; }, 600);
    ASSERT_TRUE(isAllowed()) << "An upload came too early";
    playForTwoUploads();
    const std::vector<std::string> openOnA = OpenSegments();
    const std::string questOfA = ScreenReading::QuestTitle();
    const Saves ofA = CloudSaves();

    ChangeTo(Device::B);
    StartUntilConflict();
    Load();
    RunUntilGameplay();
    expectTheGameOf(ofA);
    EXPECT_EQ(OpenSegments(), openOnA);
    RunUntil(
        "the quest is shown", [&] { return ScreenReading::QuestTitle() == questOfA; }, 10);
    playForTwoUploads();
    const Saves ofB = CloudSaves();
    // If B had changed nothing in the cloud, A's own saves could pass for those of B in the last
    // check.
    EXPECT_NE(ofB, ofA);

    ChangeTo(Device::A);
    StartUntilConflict();
    RunSeconds(0.6);
    TakePicture("asked-in-turn");
    Load();
    RunUntilGameplay();
    expectTheGameOf(ofB);
}

/// Two devices take turns, while the server and the processes fail at random. Each frame takes a dollar at its start
/// and puts it into the safe at its end, so the two records add up only if they are of one finished frame.
class TwoDevicesLongTest : public CloudSaveFixture, public WithParamInterface<unsigned> {
protected:
    static constexpr int Wealth = 1'000'000;

    // The remainder gives 0 to count - 1, so count must not be 0. Each call advances the seeded
    // generator, so adding or removing a draw changes all later choices of a run.
    size_t Below(size_t count) { return _chance() % count; }

    // Mends first, so that faults do not pile up. Of the eight equally likely draws, 4 to 7 match
    // no case and leave the server working.
    void ChangeTheWeather()
    {
        constexpr Route Routes[] = {Route::SignIn, Route::ReadObjects, Route::WriteObjects, Route::DeleteObjects};
        server.Mend();
        switch (Below(8)) {
        case 0: return server.GoDown();
        case 1: return server.Fail(Routes[Below(std::size(Routes))]);
        case 2: return server.LoseAnswers(Routes[Below(std::size(Routes))]);
        case 3: return server.ForgetTokens();
        }
    }

    /// The device's saves must be those that it was left with, or after a confirmed Load those of the cloud.
    void StartAndAnswer(const Saves& left)
    {
        Start();
        std::optional<Saves> settled;
        const auto listening = Make<BaseDisposable>();
        // The saves are copied at the moment the step ends, before the rest of the start can
        // change them.
        Resolve<InitializationQueue>().OnStepDone().Subscribe(*listening, [&](const std::string& step) {
            if (step == "SaveConflict")
                settled = LocalSaves();
        });

        Saves expected = left;
        _hasGivenUpTheCloud = false;
        // One pass answers one popup. The server may fail again after a retry or a load and bring
        // up another, so the expectation is worked out anew in each pass.
        while (true) {
            RunUntil(
                "the check is done",
                [&] { return settled || FindOrNull<SaveConflictPopup>() || FindOrNull<NoInternetPopup>(); }, 5);
            if (settled)
                break;
            // The change comes between the question and the answer, so a Load can meet a server
            // that has failed since the popup opened.
            ChangeTheWeather();
            const bool hasFailed = FindOrNull<NoInternetPopup>();
            // Two of the three draws load. For the popup about the missing connection nothing is
            // drawn, as there is only a retry to tap.
            const bool loads = !hasFailed && Below(3) > 0;
            expected = loads ? CloudSaves() : left;
            _hasGivenUpTheCloud = !hasFailed && !loads;
            hasFailed ? Tap("RetryButton") : loads ? Load() : Keep();
            RunSeconds(0.3);
            // A load counts only if the step has ended within the 0.3 seconds; one that leads to
            // another popup adds nothing.
            loadsDone += loads && settled;
        }
        EXPECT_EQ(Lasting(*settled), Lasting(expected));
        _stampAtStart = Resolve<SessionMetaService>().CloudSaveRequest();
        RunUntilGameplay();
    }

    void Play()
    {
        // A new game does not hold the sum yet. With an empty safe the balance becomes 1,000,000.
        // Uploads are allowed only afterwards, for one with another total would fail
        // CheckTheCloud.
        if (Balance() + InSafe() != Wealth) {
            SetBalance(Wealth - InSafe());
            AllowUploads();
        }
        const auto playing = Make<BaseDisposable>();
        // Between the two callbacks the sum is 999,999, so saves taken in the middle of a frame
        // give themselves away.
        FrameLoop::At(FramePoint::Input).Subscribe(*playing, [this] { SetBalance(Balance() - 1); });
        FrameLoop::At(FramePoint::AfterLateUpdate).Subscribe(*playing, [this] {
            Resolve<GlobalSaveService>().SetSafeCurrentAmount(InSafe() + 1);
        });
        // One to four spells of 0 to 239 frames, with a change of the server after each.
        for (size_t spells = 1 + Below(4); spells > 0; --spells) {
            for (size_t frames = Below(240); frames > 0; --frames) {
                RunFrames();
                CheckTheCloud();
            }
            ChangeTheWeather();
        }
    }

    /// Notes, before a start, what must not be lost unasked.
    void LookAtTheCloud() { _cloudAtStart = CloudSaves(); }

    int loadsDone = 0;
    int framesWithALaterCloud = 0;

private:
    /// Every start changes these two.
    static Saves Lasting(Saves saves)
    {
        saves.erase("SessionData");
        saves.erase("AnalyticsContext");
        return saves;
    }

    static int InSafe(const Saves& saves)
    {
        // A cloud without this record counts as an empty safe, so the balance alone must then make
        // up the wealth.
        return saves.contains("Safe") ? FromJson<SafeSaveData>(saves.at("Safe"), "Safe").Amount : 0;
    }

    int InSafe() const { return Resolve<GlobalSaveService>().SafeSaveData().Amount; }

    void CheckTheCloud()
    {
        const Saves cloud = CloudSaves();
        if (!cloud.empty()) {
            ASSERT_EQ(BalanceIn(cloud) + InSafe(cloud), Wealth);
        }
        // The cloud was ahead of this game at its start and the player has not chosen to keep his
        // own, so no upload may touch it. Equal stamps do not count as ahead.
        if (!_hasGivenUpTheCloud && !_cloudAtStart.empty() &&
            FromJson<SessionMetaSave>(_cloudAtStart.at("SessionData"), "").CloudSaveRequest > _stampAtStart) {
            ++framesWithALaterCloud;
            ASSERT_EQ(cloud, _cloudAtStart);
        }
    }

    std::mt19937 _chance{GetParam()};
    Saves _cloudAtStart;
    OffsetTime _stampAtStart;
    bool _hasGivenUpTheCloud = false;
};

TEST_P(TwoDevicesLongTest, NoGameIsReplacedUnaskedOrInPart)
{
    constexpr int Runs = 60;
    cloudFeatures.SaveEachSeconds = 1;
    Configure();
    std::map<Device, Saves> left;
    // A failed assertion in a helper leaves only that helper, so the loop itself asks for failures
    // before it begins another run.
    for (int run = 0; run < Runs && !HasFailure(); ++run) {
        SCOPED_TRACE(run);
        const Device device = Below(2) == 0 ? Device::A : Device::B;
        ChangeTo(device);
        ChangeTheWeather();
        LookAtTheCloud();
        // A device that has not played yet gets an empty entry here, so its first start is
        // expected to find no saves.
        StartAndAnswer(left[device]);
        Play();
        Below(2) == 0 ? Kill() : Quit();
        // Read after the process has ended, so this is what the kill or the quit really left
        // behind for the next start on this device.
        EditPreferences([&](Preferences&) { left[device] = LocalSaves(); });
    }
    // Without enough loads and frames with a later cloud, the checks above could pass without
    // having tested anything.
    EXPECT_GT(loadsDone, 3);
    EXPECT_GT(framesWithALaterCloud, 0);
}

// The end is excluded, so the seeds are 1, 2 and 3.
INSTANTIATE_TEST_SUITE_P(Seeds, TwoDevicesLongTest, Range(1u, 4u));

} // namespace
} // namespace Game
