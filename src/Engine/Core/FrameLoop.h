#pragma once

#include "Engine/Core/Clock.h"
#include "Engine/Core/Subject.h"

#include <array>

namespace Engine {

/// The points of a frame, in their order. At each, first its stream is emitted, then its waits end.
enum class FramePoint {
    /// Touches and keys. What other threads have posted has just run.
    Input,
    /// Once for each fixed step: several times in a frame, or not at all.
    Physics,
    Tweens,
    /// Components, then per-frame streams, then waits.
    Update,
    EndOfUpdate,
    /// Agents walk.
    Navigation,
    /// Animators, timelines and their events.
    Animation,
    PreLateUpdate,
    LateUpdate,
    Camera,
    AfterLateUpdate,
    /// The game has had its say, and what ended is freed: the records that it edited become preferences. No task can
    /// wait for this point, so nothing changes between it and the commit.
    Save,
    /// The preferences are written.
    Commit,
    Draw,
};

/// Runs frames and moves the clocks. There is one at a time, made before everything else and freed after it.
class FrameLoop {
public:
    static constexpr float PhysicsStep = 0.02f;
    /// After a longer hitch the game goes on as if only this much had passed.
    static constexpr float LongestFrame = 1 / 3.f;

    explicit FrameLoop(UtcTime start);
    ~FrameLoop();

    static FrameLoop& Current();

    /// Emitted once a frame, at that point.
    static const Subject<>& At(FramePoint point) { return Current().PointOf(point).stream; }

    /// True when the program goes to the background, false when it comes back.
    static const Subject<bool>& OnPause() { return Current()._onPause; }
    static const Subject<bool>& OnFocus() { return Current()._onFocus; }

    /// Passes `FramePoint::Save` out of turn, before something ends that has edited records.
    static void PassSavePoint() { Current().PointOf(FramePoint::Save).stream.Emit(); }

    /// Lets real time pass and, unless paused, runs a frame.
    void RunFrame(double seconds);

    /// `RunFrame` for a simulated clock, which stands still while another thread has work outstanding.
    void SimulateFrame(double seconds);

    bool IsPaused() const { return _paused; }
    void SetPaused(bool paused);
    void SetFocused(bool focused);

private:
    friend class FrameWait;

    struct Point {
        Subject<> stream;
        Link waits;
    };

    Point& PointOf(FramePoint point) { return _points[static_cast<size_t>(point)]; }
    void AdvanceGameTime(double seconds);
    void RunPhysicsSteps();
    void Pass(FramePoint point);

    std::array<Point, static_cast<size_t>(FramePoint::Draw) + 1> _points;
    Subject<bool> _onPause;
    Subject<bool> _onFocus;
    double _physicsTime = 0;
    bool _paused = false;
    bool _focused = true;
};

} // namespace Engine
