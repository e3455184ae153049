/*
 * Runs the benchmark inside a real game and checks its reports, its hold on the frame rate, the
 * blocker and the warden, and that it lets go of them whether it ends by itself or is destroyed.
 * The last test feeds the metrics collector by hand, without a runner, so that each number in the
 * report can be worked out.
 */
#include "Debug/DebugFixture.h"

#include "Engine/Core/Files.h"
#include "Engine/Core/HeapUse.h"
#include "Game/Base/BlockerService.h"
#include "Game/Debug/Benchmark/BenchmarkOverlay.h"
#include "Game/Debug/Benchmark/BenchmarkRunner.h"
#include "Game/World/Player/PlayerView.h"

namespace Game {
namespace {

using testing::Contains;
using testing::ContainsRegex;
using testing::HasSubstr;
using BenchmarkPlayTest = DebugFixture;

TEST_F(BenchmarkPlayTest, ItWalksTheWardenWritesBothReportsAndLeavesTheFrameRate)
{
    StartAndLoad();
    // An unusual rate, so that a runner that merely put back the defaults would be found out.
    FramePace::Current().targetFrameRate = 30;
    const FramePace pace = FramePace::Current();
    const Vector3 start = Warden().Object().Position();

    BenchmarkRunner::Run(0.2f, 1, 1);
    RunSeconds(1);
    EXPECT_EQ(FramePace::Current().targetFrameRate, 1000);
    // Asks for a second run while the first goes on; it must be refused with a message.
    TapOption("RunBenchmark");
    EXPECT_EQ(log.Take("is running already"), 1);
    CloseConsole();
    RunUntil("it is over", [&] { return !FindOrNull<BenchmarkRunner>(); });
    RunFrames();

    TakePicture("result");
    EXPECT_GT(glm::distance(Warden().Object().Position(), start), 2);
    EXPECT_EQ(FramePace::Current(), pace);
    EXPECT_FALSE(Resolve<BlockerService>().IsBlocked(Blocker::Tutorial));
    // Each phase samples one second, which at 60 frames a second makes 60 or 61 frames, depending
    // on where its edges fall.
    EXPECT_THAT(ReadFile(Data() / "benchmark_report.txt"),
                ContainsRegex(R"(^\[ STATIC \]  6[01] frames.fps avg +60.*Render.*\[ WALK \]  6[01] frames.*Render)"));
    EXPECT_THAT(TextsOf("BenchmarkOverlay"), Contains(HasSubstr("[ WALK ]")));
}

TEST_F(BenchmarkPlayTest, ARunThatIsBrokenOffLetsGoOfEverything)
{
    StartAndLoad();
    BenchmarkRunner& runner = BenchmarkRunner::Run(0, 0, 15);
    RunSeconds(0.5);

    // The runner gets no chance to finish, so its destruction alone must undo what it has set.
    runner.Object().Destroy();

    // This test has set no pace of its own, so the one to come back is the default.
    EXPECT_EQ(FramePace::Current(), FramePace());
    EXPECT_FALSE(Resolve<BlockerService>().IsBlocked(Blocker::Tutorial));
    EXPECT_FALSE(FindOrNull<BenchmarkOverlay>());
    RunUntil(
        "he stands", [&] { return Warden().CurrentSpeed() == 0; }, 3);
    BenchmarkRunner::Run(1, 1, 1); // and one that the program's end breaks off
}

TEST_F(BenchmarkPlayTest, TheReportTellsPercentilesAndWhatWasAllocated)
{
    Start();
    const auto collector = Make<BenchmarkMetricsCollector>();
    collector->Begin("idle");
    EXPECT_EQ(collector->BuildReport(), "[ IDLE ]  no frames sampled\n\n");

    collector->Begin("ten");
    // The times add up to 545 ms, so the average is 54.5 ms or 18 frames a second, and the slowest
    // frame gives 1000 / 500 = 2. In ascending order the fifth is 5 ms, the ninth 9 ms and the
    // tenth 500 ms, which are the percentiles 50, 90 and 99.
    for (const int milliseconds : {500, 9, 8, 7, 6, 5, 4, 3, 2, 1})
        collector->Sample(static_cast<float>(milliseconds) / 1000);
    // Spread over ten frames this is 7.5 KB each, which the report cuts to 7. The 25 ms below
    // become 2.5 in the AI row.
    heapUseOfThisThread.bytes += 75 * 1024;
    FrameProfile::Current().Add(FramePoint::Navigation, std::chrono::milliseconds(25));

    EXPECT_EQ(collector->BuildReport(), "[ TEN ]  10 frames\n"
                                        "fps avg          18\n"
                                        "fps 1%low         2\n"
                                        "ms avg         54.5\n"
                                        "ms p50          5.0\n"
                                        "ms p90          9.0\n"
                                        "ms p99        500.0\n"
                                        "ms max        500.0\n"
                                        "GC KB/frame       7\n"
                                        "GC collects       0\n"
                                        "-- phases ms --\n"
                                        "Anim            0.0\n"
                                        "AnimEnd         0.0\n"
                                        "Physics         0.0\n"
                                        "Streams         0.0\n"
                                        "AI              2.5\n"
                                        "Scripts         0.0\n"
                                        "Render          0.0\n\n");
}

} // namespace
} // namespace Game
