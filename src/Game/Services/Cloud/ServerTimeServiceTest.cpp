/*
 * Runs the service against a simulated network and a real SDK object, moves the device's clock by
 * an hour and looks whether the service's time has followed. Between questions the service runs on
 * by real time, so a time that has not followed means that no new answer came. The waits are
 * chosen around the ticks at each full minute after the start.
 */
#include "Game/Services/Cloud/ServerTimeService.h"

#include "Engine/Core/EngineTest.h"
#include "Engine/Net/Reachability.h"
#include "Game/Services/Cloud/NetworkMonitor.h"
#include "Lumeno/Lumeno.h"
#include "Lumeno/LumenoApp.h"

namespace Game {
namespace {

using namespace std::chrono_literals;

// Without a host, the SDK answers with the device's clock: so a moved clock shows when it was asked.
struct ServerTimeServiceTest : EngineTest {
    ServerTimeServiceTest()
    {
        monitor.Initialize();
        time.Initialize();
    }

    void MoveDeviceClock() { Clock::SetUtcNow(Clock::UtcNow() + 1h); }
    // The hour of `MoveDeviceClock` is far outside this tolerance, while an answer in whole
    // seconds, up to one second behind, stays within it.
    bool FollowsDeviceClock() const { return std::chrono::abs(time.DateTime() - Clock::UtcNow()) < 2s; }

    SimulatedNetwork& network = Start<SimulatedNetwork>();
    Owned<Lumeno::LumenoApp> sdk{owner, Make<Lumeno::LumenoApp>()};
    NetworkMonitor& monitor = Start<NetworkMonitor>();
    ServerTimeService& time = Start<ServerTimeService>(monitor);
};

TEST_F(ServerTimeServiceTest, AsksOnceTheSdkIsReadyAndThenEveryMinute)
{
    RunFrames();
    ASSERT_FALSE(Lumeno::isInitialized());
    MoveDeviceClock();
    RunSeconds(5);
    EXPECT_TRUE(FollowsDeviceClock());

    const int64_t before = time.TimeStamp();
    MoveDeviceClock();
    // This ends about 55 seconds after the start, before the second tick: the stamp has grown by
    // 50 and not by 3650. The six seconds below pass the full minute.
    RunSeconds(50);
    EXPECT_NEAR(time.TimeStamp() - before, 50, 1);

    RunSeconds(6);
    EXPECT_TRUE(FollowsDeviceClock());
}

TEST_F(ServerTimeServiceTest, AQuestionThatIsNeverAnsweredDoesNotStopTheLaterOnes)
{
    RunSeconds(10);
    network.reachable = false;
    RunFrames();
    network.reachable = true;
    MoveDeviceClock();
    RunFrames();
    // The question ends with the SDK, and its answer would have come in the next frame.
    sdk.Reset();
    RunFrames();
    sdk = Make<Lumeno::LumenoApp>();

    // Now about 55 seconds have passed. The lost question was given up after 20 of them, but
    // nothing has asked again; the tick at 60 does, within the next ten.
    RunSeconds(45);
    EXPECT_FALSE(FollowsDeviceClock());
    RunSeconds(10);
    EXPECT_TRUE(FollowsDeviceClock());
}

TEST_F(ServerTimeServiceTest, AsksAsSoonAsTheNetworkIsBack)
{
    std::vector<bool> changes;
    monitor.OnlineChanged().Subscribe(owner, [&](bool online) { changes.push_back(online); });
    RunSeconds(10);
    network.reachable = false;
    MoveDeviceClock();
    RunSeconds(1);
    // Losing the network asks nothing and leaves the reference alone, so the time runs on from the
    // last answer.
    EXPECT_FALSE(FollowsDeviceClock());

    network.reachable = true;
    // Some eleven seconds after the start no tick is due, so only the network's return can have
    // caused the question.
    RunFrames(3);

    EXPECT_TRUE(FollowsDeviceClock());
    EXPECT_THAT(changes, testing::ElementsAre(false, true));
}

} // namespace
} // namespace Game
