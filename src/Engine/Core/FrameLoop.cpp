#include "Engine/Core/FrameLoop.h"

#include "Engine/Core/FramePace.h"
#include "Engine/Core/FrameProfile.h"
#include "Engine/Core/MainThread.h"
#include "Engine/Core/Owned.h"
#include "Engine/Core/Waits.h"
#include "Engine/Core/Worker.h"

#include <algorithm>
#include <stdexcept>

namespace Engine {
namespace {

using namespace std::chrono_literals;

FrameLoop* currentLoop = nullptr;

// Frames go on while a server takes long, though without time, so that the request can be cancelled.
constexpr auto PatienceWithServers = 50ms;

// The machine has slept through a frame that took longer. That counts as a pause, so that countdowns catch up.
constexpr double LongestHitch = 10;

} // namespace

FrameLoop::FrameLoop(UtcTime start)
{
    if (currentLoop)
        throw std::logic_error("There is a FrameLoop already");
    currentLoop = this;
    Clock::_now = {.utc = start};
    FramePace::Current() = {};
}

FrameLoop::~FrameLoop()
{
    // Coroutines that belong to nobody unwind now. They may not wait again, for there is no next frame.
    currentLoop = nullptr;
    for (Point& point : _points)
        while (!point.waits.IsAlone())
            static_cast<Wait&>(point.waits.Next()).Cancel();
    StopWorkers();
    MainThread::DropPosted();
    FreeEndedObjects();
}

FrameLoop& FrameLoop::Current()
{
    if (!currentLoop)
        throw std::logic_error("There is no FrameLoop");
    return *currentLoop;
}

void FrameLoop::RunFrame(double seconds)
{
    const bool hasSlept = seconds > LongestHitch && !_paused;
    if (hasSlept)
        SetPaused(true);
    Clock::_now.realTime += seconds;
    Clock::_now.utc += std::chrono::round<UtcTime::duration>(std::chrono::duration<double>(seconds));
    if (hasSlept)
        SetPaused(false);
    if (_paused)
        return;
    AdvanceGameTime(std::min<double>(seconds, LongestFrame));

    using enum FramePoint;
    MainThread::RunPosted();
    Pass(Input);
    RunPhysicsSteps();
    for (const FramePoint point :
         {Tweens, Update, EndOfUpdate, Navigation, Animation, PreLateUpdate, LateUpdate, Camera, AfterLateUpdate})
        Pass(point);
    FreeEndedObjects();
    Pass(Save);
    Pass(Commit);
    Pass(Draw);
}

void FrameLoop::SimulateFrame(double seconds)
{
    WaitForWorkers();
    RunFrame(BackgroundWork::WaitForAll(PatienceWithServers) ? seconds : 0);
}

void FrameLoop::SetPaused(bool paused)
{
    if (std::exchange(_paused, paused) == paused)
        return;
    _onPause.Emit(paused);

    // There may never be another frame, and the listeners have just saved their last.
    if (paused) {
        PassSavePoint();
        PointOf(FramePoint::Commit).stream.Emit();
    }
}

void FrameLoop::SetFocused(bool focused)
{
    if (std::exchange(_focused, focused) != focused)
        _onFocus.Emit(focused);
}

void FrameLoop::AdvanceGameTime(double seconds)
{
    Clock::State& now = Clock::_now;
    ++now.frameNumber;
    now.unscaledDelta = static_cast<float>(seconds);
    now.unscaledTime += seconds;
    now.delta = static_cast<float>(seconds * now.timeScale);
    now.gameTime += seconds * now.timeScale;
}

void FrameLoop::RunPhysicsSteps()
{
    if (FramePace::Current().physicsOnceAFrame) {
        if (std::exchange(_physicsTime, Clock::GameTime()) < Clock::GameTime())
            Pass(FramePoint::Physics);
        return;
    }
    const float frameDelta = std::exchange(Clock::_now.delta, PhysicsStep);
    while (_physicsTime + PhysicsStep <= Clock::GameTime()) {
        _physicsTime += PhysicsStep;
        Pass(FramePoint::Physics);
    }
    Clock::_now.delta = frameDelta;
}

void FrameLoop::Pass(FramePoint at)
{
    using Stopwatch = std::chrono::steady_clock;
    const bool isTimed = FrameProfile::CurrentOrNull() != nullptr;
    const Stopwatch::time_point start = isTimed ? Stopwatch::now() : Stopwatch::time_point();

    Point& point = PointOf(at);

    // Who begins to wait for this point while it is being passed waits for the next time.
    Link earlier, stillWaiting;
    point.waits.MoveAllBefore(earlier);
    point.stream.Emit();
    while (!earlier.IsAlone()) {
        auto& wait = static_cast<FrameWait&>(earlier.Next());
        wait.JoinBefore(stillWaiting);
        wait.ResumeIfOver();
    }
    stillWaiting.MoveAllBefore(point.waits.Next());

    if (FrameProfile* profile = FrameProfile::CurrentOrNull(); profile && isTimed)
        profile->Add(at, Stopwatch::now() - start);
}

} // namespace Engine
