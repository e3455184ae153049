/*
 * Tests tasks, waits, timers and workers on a clock that the tests move by hand, with
 * `RunSeconds`, `RunFrames` or `Finish`. The small coroutines at the top give tasks that end or
 * fail at a known time. The tests then check three things: what wakes a waiting coroutine, where
 * cancellation and failures end up, and in which frame or order the waiters go on.
 */
#include "Engine/Core/EngineTest.h"
#include "Engine/Core/ScopeExit.h"
#include "Engine/Core/Timers.h"
#include "Engine/Core/Waits.h"
#include "Engine/Core/Worker.h"

#include <atomic>
#include <thread>

namespace Engine {
namespace {

using TaskTest = EngineTest;

// Wraps any kind of wait in a task of its own, so that a test can hold it, finish it or ask
// whether it is done.
template <class AnyWait>
Task<> Await(AnyWait wait)
{
    co_await wait;
}

Task<int> FailAfter(double seconds)
{
    co_await Seconds(seconds);
    throw std::runtime_error("broken");
}

Task<int> GiveAfter(double seconds, int value)
{
    co_await Seconds(seconds);
    co_return value;
}

Task<int> ResultOf(ScopedTask<int> wait)
{
    co_return co_await wait;
}

// `Count` stays last, as it bounds the test's loop. A new kind needs its own case in `Sleep`, or
// it runs as `Worker`.
enum class Kind { Frame, Point, Seconds, RealSeconds, Until, Value, Task, Any, All, Timeout, Worker, Count };

struct Sleeper : BaseDisposable {
    Sleeper(std::string& story, Subject<>& stream) : story(story), stream(stream)
    {
        // The coroutine starts after this is added, and the test expects "unwound " before "child
        // ": it must unwind while the older clean-ups are still to come.
        AddCleanUp([&story] { story += "child "; });
    }

    // The token needs no name: the promise picks it out of the parameters, and takes the sleeper
    // itself as the object to end with.
    Task<> Sleep(Kind kind, CancellationToken)
    {
        const ScopeExit unwinding([this] { story += "unwound "; });
        const auto condition = [this] { return story.empty(); }; // touches this object as long as it is polled
        switch (kind) {
        case Kind::Frame: co_await NextFrame(); break;
        case Kind::Point: co_await Next(FramePoint::AfterLateUpdate); break;
        case Kind::Seconds: co_await Seconds(0.1); break;
        case Kind::RealSeconds: co_await RealSeconds(0.1); break;
        case Kind::Until: co_await Until(condition); break;
        case Kind::Value: co_await NextValue(stream); break;
        case Kind::Task: co_await GiveAfter(0.1, 0); break;
        case Kind::Any: co_await WhenAny(Until(condition), NextValue(stream)); break;
        case Kind::All: co_await WhenAll(Until(condition), GiveAfter(0.1, 0)); break;
        case Kind::Timeout: co_await WithTimeout(GiveAfter(0.1, 0), Seconds(1)); break;
        default: co_await OnWorker([] { return 1; });
        }
        // Reached only if the wait ended normally; a cancelled one throws, and only `unwinding`
        // still writes.
        story += "woke ";
    }

    std::string& story;
    Subject<>& stream;
};

TEST_F(TaskTest, EveryKindOfWaitEndsByItselfByItsObjectOrByItsToken)
{
    for (int kind = 0; kind < int(Kind::Count); ++kind)
        for (const std::string_view end : {"itself", "object", "token"}) {
            SCOPED_TRACE(fmt::format("kind {} ends by {}", kind, end));
            std::string story;
            Subject<> stream;
            auto visit = Make<BaseDisposable>();
            auto sleeper = Make<Sleeper>(story, stream);
            const Task<> task = sleeper->Sleep(Kind(kind), visit->Token());
            // Whatever the kind, the call must come back still waiting, even for `Until`, whose
            // condition holds from the start.
            ASSERT_EQ(story, "");

            if (end == "object")
                sleeper.Reset();
            if (end == "token")
                visit.Reset();
            // Cancelling throws inside `Reset`, so the task is done before another frame has run.
            EXPECT_EQ(task.IsDone(), end != "itself");
            // Wakes the kinds that wait for a value; the 0.2 seconds then outlast the waits of
            // 0.1.
            stream.Emit();
            RunSeconds(0.2);
            // Ends the sleeper in the remaining cases too, so that every story closes with "child
            // ".
            sleeper.Reset();

            EXPECT_EQ(story, end == "itself" ? "woke unwound child " : "unwound child ");
        }
}

Task<> EndAndGoOn(BaseDisposable& object, int& steps)
{
    const Task<int> finished = GiveAfter(0, 1);
    co_await Seconds(0.1);
    // The coroutine is running, not waiting, so nothing can throw here and the next line still
    // counts.
    object.Dispose();
    ++steps;
    // Throws although `finished` has long been done: a cancelled coroutine gets past no further
    // wait. So `steps` stays at 1.
    co_await finished;
    ++steps;
}

TEST_F(TaskTest, ACoroutineThatEndsItsOwnObjectRunsToItsNextWait)
{
    int steps = 0;
    EXPECT_THROW(Finish(EndAndGoOn(owner, steps)), Cancelled);
    EXPECT_EQ(steps, 1);
}

TEST_F(TaskTest, AFailureReachesAllWhoWaitOrElseTheLog)
{
    {
        const Task<int> failing = FailAfter(0.1);
        // Two tasks wait for the same failure, and each must rethrow it to its own waiter.
        const Task<> first = Await(failing), second = Await(failing);
        EXPECT_EQ(ErrorOf([&] { Finish(first); }), "broken");
        EXPECT_EQ(ErrorOf([&] { Finish(second); }), "broken");
        EXPECT_EQ(ErrorOf([&] { Finish(Await(Until([]() -> bool { throw std::runtime_error("test"); }))); }), "test");
        EXPECT_EQ(ErrorOf([&] { Finish(OnWorker([] { throw std::runtime_error("worker"); })); }), "worker");
    }
    EXPECT_EQ(log.Take(""), 0);

    // Nobody holds this task, so its outcome is freed with the error unseen and reports it.
    FailAfter(0.1).Forget();
    RunSeconds(0.2);
    EXPECT_EQ(log.Take("broken"), 1);
}

TEST_F(TaskTest, RacesNameTheirWinnerAndLetOtherTasksGoOn)
{
    // Outlives two races: the first ends at 0.5 seconds and the second times out at 1, yet it
    // still gives its 7 at 2.
    const Task<int> slow = GiveAfter(2, 7);
    // The winner is named by its place, counted from 0, so `Seconds` is 1.
    EXPECT_EQ(Finish(ResultOf(WhenAny(slow, Seconds(0.5), Forever()))), 1);
    EXPECT_THROW(Finish(WithTimeout(slow, Seconds(0.5))), TimeoutError);
    EXPECT_EQ(Finish(WithTimeout(slow, Seconds(5))), 7);

    // The first failure ends the wait at once, or `Forever` would hold it up; the second has
    // nobody left to see it and goes to the log.
    EXPECT_EQ(ErrorOf([&] { Finish(Await(WhenAll(FailAfter(0.1), FailAfter(0.1), Forever()))); }), "broken");
    EXPECT_EQ(log.Take("broken"), 1) << "the second failure is not lost";
    EXPECT_TRUE(Await(WhenAll(std::vector<Task<>>())).IsDone());
}

TEST_F(TaskTest, WhoWaitsForSomethingThatIsGoneIsCancelled)
{
    Subject<int> stream;
    // Of 3 and 8 only the 8 passes here, and nothing passes the filter of `huge`, which therefore
    // still waits when the stream ends.
    const Task<int> big = ResultOf(NextValue(stream, [](int value) { return value > 5; }));
    const Task<int> huge = ResultOf(NextValue(stream, [](int value) { return value > 50; }));
    stream.Emit(3);
    stream.Emit(8);
    stream.Dispose();

    EXPECT_EQ(big.Result(), 8);
    EXPECT_THROW(huge.Result(), Cancelled);
}

Task<> NoteFrames(std::vector<int64_t>& frames)
{
    using enum FramePoint;
    for (const FramePoint point : {Update, AfterLateUpdate, AfterLateUpdate, Update, Update}) {
        co_await Next(point);
        frames.push_back(Clock::FrameNumber());
    }
}

TEST_F(TaskTest, AWaitEndsInThisFrameOnlyIfItsPointIsStillAhead)
{
    std::vector<int64_t> frames;
    After(owner, 0, [&] { NoteFrames(frames).Forget(); });

    RunFrames(5);

    // The second wait's point is still ahead in frame 2, so it ends there. The third asks for that
    // same point again and gets it in frame 3, when Update has passed; the last two take a frame
    // each.
    EXPECT_THAT(frames, testing::ElementsAre(2, 2, 3, 4, 5));
}

TEST_F(TaskTest, EachClockRunsByItsOwnRule)
{
    const UtcTime start = Clock::UtcNow();
    int steps = 0, ticks = 0;
    // Adds 1 only if the clock shows exactly the fixed step during physics.
    FrameLoop::At(FramePoint::Physics).Subscribe(owner, [&] { steps += Clock::Delta() == FrameLoop::PhysicsStep; });
    Every(owner, 0.05, [&] { ++ticks; });

    Clock::SetTimeScale(0.5f);
    loop.RunFrame(0.25);
    loop.SetPaused(true);
    // While paused, these 100 seconds reach only the real and the UTC clock.
    loop.RunFrame(100);
    loop.SetPaused(false);
    loop.RunFrame(0);

    // Half of 0.25, as the time scale is 0.5.
    EXPECT_EQ(Clock::GameTime(), 0.125);
    EXPECT_EQ(Clock::UnscaledTime(), 0.25);
    EXPECT_EQ(Clock::RealTime(), 100.25);
    EXPECT_EQ(Clock::UtcNow() - start, std::chrono::milliseconds(100'250));
    EXPECT_EQ(steps, 6);
    // In 0.125 seconds of game time ticks were due at 0.05 and 0.1, but a single frame covered
    // both.
    EXPECT_EQ(ticks, 1) << "missed ticks come in no burst";
}

Task<> Note(Task<std::string> work, std::vector<std::string>& done)
{
    const std::string result = co_await work;
    done.push_back(result);
}

TEST_F(TaskTest, HowLongWorkersTakeChangesNothingOnASimulatedClock)
{
    std::atomic<bool> quickHasRun = false;
    std::vector<std::string> done;
    const Task<> slow = Note(OnWorker([&] {
                                 // Holds the first job back until the second has run, so both must
                                 // be on threads at the same time. The sleep then makes it finish
                                 // clearly last.
                                 quickHasRun.wait(false);
                                 std::this_thread::sleep_for(std::chrono::milliseconds(100));
                                 Log::Warning("from afar");
                                 return std::string("slow");
                             }),
                             done);
    const Task<> quick = Note(OnWorker([&] {
                                  // Set before the notice, because the waiting thread looks at the
                                  // value again when it wakes.
                                  quickHasRun = true;
                                  quickHasRun.notify_one();
                                  return std::string("quick");
                              }),
                              done);

    // One frame must bring both results, however long the workers really take.
    RunFrames(1);

    EXPECT_THAT(done, testing::ElementsAre("slow", "quick")) << "as they were started";
    EXPECT_EQ(log.Take("from afar"), 1);
}

} // namespace
} // namespace Engine
