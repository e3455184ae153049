/*
 * Checks how timers count wall-clock time, play time, skips and restarts. The fixture is itself
 * the game mode source that the service asks, and a test moves the loop and the device clock by
 * hand. A restart destroys the service and builds another on the same prefs, so whatever survives
 * has come through the save. Many tests make one timer per mode, with the mode's number as its id,
 * and compare the remaining seconds as a list in that order.
 */
#include "Game/Services/Timers/TimerService.h"

#include "Game/Services/Cloud/NetworkMonitor.h"
#include "Game/Services/Cloud/ServerTimeService.h"
#include "Game/Services/Saves/SavesFixture.h"
#include "Game/Services/Timers/ICurrentGameMode.h"

namespace Game {
namespace {

using namespace std::chrono_literals;
using testing::ElementsAre;

// Hands itself to the service as ICurrentGameMode, so assigning the gameMode field changes the
// mode that the timers see from then on.
struct TimerServiceTest : SavesFixture, ICurrentGameMode {
    TimerServiceTest() { Restart(); }

    GameMode CurrentGameMode() const override { return gameMode; }

    /// The server's clock is never set here, so it runs by real time, whatever the device's says.
    void Restart(double secondsAway = 0, std::chrono::seconds deviceClockMoved = 0s)
    {
        // The old service has to go first: if it lived on, it would take the pause and the moved
        // clock for part of its own run. On the first call, from the constructor, there is none to
        // drop.
        timers.Reset();
        Pause(secondsAway);
        Clock::SetUtcNow(Clock::UtcNow() + deviceClockMoved);
        timers = Make<TimerService>(prefs, *this, serverTime);
    }

    void Pause(double seconds)
    {
        loop.SetPaused(true);
        // The whole pause passes as one frame of that length.
        loop.RunFrame(seconds);
        loop.SetPaused(false);
    }

    void MoveDeviceClock(std::chrono::hours by) { Clock::SetUtcNow(Clock::UtcNow() + by); }

    void CreateOneOfEachMode(int duration)
    {
        // Remaining() relies on the mode's number being the id.
        for (int mode = 0; mode < 5; ++mode)
            timers->CreateTimer(std::to_string(mode), duration, TimerMode(mode));
    }

    /// Offline, Gameplay, GameplayLevel, GameplayExpeditions, ServerTime.
    std::vector<int> Remaining() const
    {
        std::vector<int> remaining;
        // GetCreatedTimer leaves a completed timer in place, so it can be read as 0 again and
        // again.
        for (int mode = 0; mode < 5; ++mode)
            remaining.push_back(timers->GetCreatedTimer(std::to_string(mode))->RemainingTime());
        return remaining;
    }

    GameMode gameMode = GameMode::Level;
    ServerTimeService& serverTime = Start<ServerTimeService>(Start<NetworkMonitor>());
    Owned<TimerService> timers{owner};
};

TEST_F(TimerServiceTest, EachModeCountsItsOwnTimeThroughPausesAndRestarts)
{
    CreateOneOfEachMode(1000);
    Pause(0.25); // off the whole seconds, where the two clocks' rounding would decide

    RunSeconds(10.2);
    EXPECT_THAT(Remaining(), ElementsAre(990, 990, 990, 1000, 989));

    // From here the level timer stands still at 990, and the expeditions timer, which has stood at
    // 1000, begins to count.
    gameMode = GameMode::Expeditions;
    RunSeconds(5);
    EXPECT_THAT(Remaining(), ElementsAre(985, 985, 990, 995, 984));

    // A pause costs the two wall-clock timers alone: 985 falls to 895 and 984 to 893.
    Pause(90.7);
    EXPECT_THAT(Remaining(), ElementsAre(895, 985, 990, 995, 893));

    // The offline timer has lost the time away as soon as the service is built. The server timer
    // still shows the saved 893 and catches up with the next tick, at 792.
    Restart(100);
    EXPECT_THAT(Remaining(), ElementsAre(793, 985, 990, 995, 893));
    RunSeconds(1.2);
    EXPECT_THAT(Remaining(), ElementsAre(792, 984, 990, 994, 792));

    // The hour's jump of the device clock ends the offline timer, which stops at 0. The server
    // timer goes by another clock and loses one second, from 792 to 791.
    Restart(0, 1h);
    RunSeconds(1.2);
    EXPECT_THAT(Remaining(), ElementsAre(0, 983, 990, 993, 791));
}

TEST_F(TimerServiceTest, AClockThatWasAheadCostsNoTimeAndGivesNone)
{
    const struct {
        const char* name;
        bool isSetRightInTheGame;
    } cases[] = {{"set right while the game is closed", false}, {"set right in the middle of the game", true}};
    network.reachable = false; // so the server's clock is the device's
    serverTime.Initialize();
    // The second pass creates timers with the same ids, which replace those left by the first.
    for (const auto& [name, isSetRightInTheGame] : cases) {
        SCOPED_TRACE(name);
        // Ten years ahead. The same amount is taken back below, either during the run or between
        // two runs, and neither way may finish a timer or give it time.
        MoveDeviceClock(87'600h);
        RunSeconds(60.5);
        CreateOneOfEachMode(1000);
        RunSeconds(100.2);
        // Skipped in the offline timer alone, so the two end up 100 apart: 1000 - 100 run - 100
        // skipped - 60 run = 740, against 840 for the server timer.
        timers->GetCreatedTimer("0")->SkipTimer(100, false, 0);
        if (isSetRightInTheGame)
            MoveDeviceClock(-87'600h);
        else
            Restart(0, -87'600h);
        RunSeconds(60.2);
        const std::vector<int> before = Remaining();
        EXPECT_NEAR(before[0], 740, 1);
        EXPECT_NEAR(before[4], 840, 1);

        // Another restart shows that the correction was saved too: 300 seconds away and one of
        // running cost 301, not ten years.
        Restart(300);
        RunSeconds(1.2);
        EXPECT_NEAR(Remaining()[0], before[0] - 301, 2);
        EXPECT_NEAR(Remaining()[4], before[4] - 301, 2);
    }
}

TEST_F(TimerServiceTest, AClockThatWasBehindAtTheStartFinishesNothing)
{
    timers->CreateTimer("Craft_0", 1000, TimerMode::Offline);
    Restart(0, -87'600h);
    RunSeconds(60.2);
    MoveDeviceClock(87'600h); // by the network, a minute after the machine was switched on
    RunSeconds(60.2);
    Restart(100);
    // 1000 less 60 before the clock is put right, 60 after it and 100 away makes 780. The jumps
    // themselves count for nothing.
    EXPECT_NEAR(timers->GetCreatedTimer("Craft_0")->RemainingTime(), 780, 2);
}

TEST_F(TimerServiceTest, APauseThatEndsBeforeItBeganAddsNothing)
{
    const auto timer = timers->CreateTimer("Craft_0", 1000, TimerMode::Offline);
    // No frame runs during this pause, so the clock's step back is all that happens in it. A pause
    // of minus three hours must not raise the remaining time.
    loop.SetPaused(true);
    MoveDeviceClock(-3h);
    loop.SetPaused(false);
    EXPECT_EQ(timer->RemainingTime(), 1000);
}

TEST_F(TimerServiceTest, TheNightThatTheMachineSleepsCounts)
{
    CreateOneOfEachMode(1000);
    // One frame of 600 seconds without a pause. The wall-clock timers lose all of it, while the
    // play timers don't take so long a frame for play.
    loop.RunFrame(600);
    EXPECT_THAT(Remaining(), ElementsAre(400, 1000, 1000, 1000, 400));
}

TEST_F(TimerServiceTest, ASkipCountsInEveryModeAndOutlastsTheRun)
{
    CreateOneOfEachMode(1000);
    // A price of -1 must not be booked, so the sum spent is still 0 after the restart.
    for (int mode = 0; mode < 5; ++mode)
        timers->GetCreatedTimer(std::to_string(mode))->SkipTimer(300, false, -1);

    Restart();

    EXPECT_THAT(Remaining(), testing::Each(700));
    EXPECT_EQ(timers->GetCreatedTimer("0")->HardSpentForSkip(), 0);
}

TEST_F(TimerServiceTest, ASkipIsSavedInTheFrameInWhichItIsPaid)
{
    // The skip itself has to bring about the save: 1000 - 300 = 700 must be stored as soon as the
    // frame has run.
    timers->CreateTimer("wall", 1000, TimerMode::Gameplay)->SkipTimer(300, false, 50);
    RunFrames();

    EXPECT_EQ(saves.GetObject<std::vector<TimerSaveData>>(PrefsKeys::TIMERS).at(0).RemainingTime, 700);
}

TEST_F(TimerServiceTest, ATimerCompletesOnceAndStaysUntilItIsAskedFor)
{
    // A fixed time with half a second in it, so that the StartTime in the JSON below is known to
    // the fraction.
    Clock::SetUtcNow(std::chrono::sys_days(2030y / 3 / 4) + 500ms);
    timers->CreateTimer("Craft_0", 5, TimerMode::Offline);
    // Takes the place of the five-second timer of the same id, which is why the JSON has a single
    // entry, of 300 seconds.
    const auto timer = timers->CreateTimer("Craft_0", 300, TimerMode::Gameplay);
    std::string heard;
    timer->OnCompleted().Subscribe(owner, [&] { heard += "completed "; });
    timer->OnUpdated().Subscribe(owner, [&] { heard += "updated "; });

    // A skip is cut to the time left, so 1000 counts as 300. The second call finds the timer
    // completed and changes nothing: one ad, 50 spent, and both events heard once.
    timer->SkipTimer(1000, true, 50);
    timer->SkipTimer(1000, true, 50);
    RunSeconds(2);

    EXPECT_EQ(heard, "completed updated ");
    EXPECT_EQ(prefs.GetString("Game_Timers"),
              R"([{"ID":"Craft_0","Duration":300,"RemainingTime":0,"StartTime":"2030-03-04T00:00:00.5000000+00:00",)"
              R"("Skipped":300,"SkipsByRewardAd":1,"HardSpentForSkip":50,"Mode":1}])");
    // Asking for an active timer drops the completed one, from the save as well.
    EXPECT_FALSE(timers->GetActiveTimerOrNull("Craft_0"));
    EXPECT_EQ(prefs.GetString("Game_Timers"), "[]");
    EXPECT_THROW(timers->GetCreatedTimer("Craft_0"), std::out_of_range);
}

TEST_F(TimerServiceTest, AListenerMayReplaceItsTimer)
{
    timers->CreateTimer("Drop", 1, TimerMode::Gameplay)->OnCompleted().Subscribe(owner, [&] {
        timers->RemoveTimer("Drop");
        timers->CreateTimer("Drop", 60, TimerMode::Gameplay);
    });
    // The timer completes at the first tick, while the service is busy ticking. The replacement
    // still has its full 60 seconds, so it must not be ticked in that same pass.
    RunSeconds(1.5);
    EXPECT_EQ(timers->GetCreatedTimer("Drop")->RemainingTime(), 60);
}

TEST_F(TimerServiceTest, AbsurdSavedNumbersStopAtTheLimits)
{
    // Timer 0 stays within the range of int and loses one second, to 2147483646. Timer 1 is raised
    // to 0. Timer 2 is cut to its duration of 5, and its unknown mode 77 counts nothing down.
    // Timer 3, with a negative duration, reads 0. Timer 4 goes by the server's clock but has no
    // start time, and ends at once.
    prefs.SetString("Game_Timers", R"([
        {"ID": "0", "Duration": 2147483647, "RemainingTime": 2147483647, "Skipped": -2147483648,
         "StartTime": "9999-01-01"},
        {"ID": "1", "RemainingTime": -2147483648, "Mode": 1},
        {"ID": "2", "Duration": 5, "RemainingTime": 7, "Mode": 77},
        {"ID": "3", "Duration": -2147483648, "Skipped": 2147483647},
        {"ID": "4", "Duration": 9, "RemainingTime": 9, "Mode": 4}])");
    Restart();
    RunSeconds(1.5);
    EXPECT_THAT(Remaining(), ElementsAre(2147483646, 0, 5, 0, 0));
}

} // namespace
} // namespace Game
