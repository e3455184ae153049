#pragma once

#include <chrono>
#include <cstdint>

namespace Engine {

using UtcTime = std::chrono::sys_time<std::chrono::microseconds>;

/// The four clocks, in seconds. They move between frames, by what the frame loop is told, and stand still within one:
/// so a test can drive them. Main thread only.
class Clock {
public:
    /// Game time follows the time scale, and stands still while the program is paused.
    static double GameTime() { return _now.gameTime; }
    /// The game time of this frame; inside a physics step, of that step. Zero when the time scale is.
    static float Delta() { return _now.delta; }

    /// Frame time ignores the time scale, and stands still while the program is paused.
    static double UnscaledTime() { return _now.unscaledTime; }
    static float UnscaledDelta() { return _now.unscaledDelta; }

    /// Since the start. It runs on while the program is paused, and never goes back.
    static double RealTime() { return _now.realTime; }

    /// The device's calendar, which its user may set to anything.
    static UtcTime UtcNow() { return _now.utc; }
    static void SetUtcNow(UtcTime time) { _now.utc = time; }

    static float TimeScale() { return _now.timeScale; }
    /// Counts from the next frame on.
    static void SetTimeScale(float scale) { _now.timeScale = scale > 0 ? scale : 0; }

    /// 1 in the first frame.
    static int64_t FrameNumber() { return _now.frameNumber; }

private:
    friend class FrameLoop;

    struct State {
        double gameTime = 0;
        double unscaledTime = 0;
        double realTime = 0;
        UtcTime utc;
        float delta = 0;
        float unscaledDelta = 0;
        float timeScale = 1;
        int64_t frameNumber = 0;
    };
    static State _now;
};

inline Clock::State Clock::_now;

} // namespace Engine
